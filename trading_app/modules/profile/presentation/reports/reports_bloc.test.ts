import { beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { DateTime } from '~/platform/date_time';
import { locator } from '~/platform/locator';
import { HeldOperation } from '~/platform/testing/held_operation';
import { settle } from '~/platform/testing/settle';
import { refusal } from '~/platform/testing/wire';
import { BrisolApiService } from '~/trading_app/core/network/api_services/brisol_api_service';
import { BrisolUserModel } from '~/trading_app/modules/home/data/models/brisol_user/brisol_user_model';
import { ReportDates } from '~/trading_app/modules/home/data/models/report_dates/report_dates';
import { HomeRepository } from '~/trading_app/modules/home/data/repository/home_repository';
import { GetBrisolUserUseCase } from '~/trading_app/modules/home/domain/use_cases/get_brisol_user_use_case';
import { ProfileRepository } from '~/trading_app/modules/profile/data/repository/profile_repository';
import { ReportsBloc } from './reports_bloc';

const openFile = vi.hoisted(() => vi.fn(async (_file: File) => {}));
vi.mock('~/platform/files', () => ({ openFile }));

const bytes = new Uint8Array([1]);
const dates = new HeldOperation<[string, object], ReportDates>();
const advices = new HeldOperation<[object], Uint8Array>();
const [first, second, bare] = ['A1', 'A2', null].map(
  (agreement, index) => new AccountModel({ accountId: index + 1, agreement }),
) as [AccountModel, AccountModel, AccountModel];
let downloaded: unknown[];

beforeEach(async () => {
  await CoreL10n.load('en');
  for (const given of [dates.given, advices.given]) given.length = 0;
  openFile.mockClear();
  downloaded = [];
  const note = async (...given: unknown[]) => {
    downloaded.push(given);
    return bytes;
  };
  const reports = { reportDates: dates.execute, downloadPdfReport: note, downloadTaxReport: note };
  const mainApi = { getAccounts: async () => [first, second, bare], loadReportAdvices: advices.execute };
  const taxes = { getTaxReportList: async () => [2022, 2023] };
  locator.standIn(MainApiService, mainApi);
  locator.standIn(BrisolApiService, { ...reports, ...taxes });
  locator.singleton(HomeRepository, new HomeRepository(mainApi as never));
  locator.singleton(ProfileRepository, new ProfileRepository(mainApi as never, {} as never));
  locator.standIn(GetBrisolUserUseCase, { execute: async () => new BrisolUserModel({ clientId: 5 }) });
});

async function open(): Promise<ReportsBloc> {
  const bloc = new ReportsBloc();
  await settle();
  return bloc;
}
const answered = (list: readonly string[]) => new ReportDates({ list });

it('asks for the latest reports that the chosen agreement has', async () => {
  const bloc = await open();
  bloc.changeType('brokerMonth');
  expect(bloc.state.isEnabled).toBe(false);
  bloc.changeAccount(second);
  await dates.end(2, answered(['202403', '202401']));
  await dates.end(3, answered(['20240305', '20240302']));
  for (const late of [0, 1]) await dates.end(late, answered(['20190101']));
  expect([bloc.state.monthlyDates.length, bloc.state.dailyDates.length]).toEqual([2, 2]);
  await bloc.load();
  bloc.changeType('brokerDay');
  await bloc.load();
  bloc.changeType('tax');
  await bloc.downloadTaxReport();
  expect(downloaded).toEqual([
    ['A2', '202403'],
    ['A2', '20240305'],
    [5, { year: 2023, company: 'AP' }],
  ]);
  expect(openFile.mock.calls.map(([{ type }]) => type)).toEqual(Array(3).fill('application/pdf'));

  bloc.changeType('brokerDay');
  bloc.changeAccount(bare);
  expect([bloc.state.isEnabled, dates.given.length]).toEqual([false, 4]);
});

it('sends a report by e-mail once, and tells how that went', async () => {
  const bloc = await open();
  const told: string[] = [];
  bloc.stream.subscribe(({ status, error }) =>
    [status === 'success' ? status : '', error].map((it) => it && told.push(it)),
  );
  const range = { start: DateTime.local(2024, 3, 1), end: DateTime.local(2024, 3, 7) };
  bloc.changePeriod({ period: 'custom', range });
  void bloc.load({ sendToEmail: true });
  void bloc.load({ sendToEmail: true });
  expect(advices.given).toEqual([[{ accountId: 1, from: '2024-03-01', to: '2024-03-07', contentType: 'email' }]]);
  await advices.end(0, bytes);
  void bloc.load({ sendToEmail: true });
  await advices.end(1, refusal(new TextEncoder().encode('{"message":"No address"}')));
  expect([told, openFile.mock.calls, bloc.state.isLoadingEmail]).toEqual([['success', 'No address'], [], false]);
  bloc.changePeriod({ period: 'custom', range: null });
  await bloc.load();
  expect(advices.given).toHaveLength(2);
});
