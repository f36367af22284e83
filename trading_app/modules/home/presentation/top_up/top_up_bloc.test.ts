import { beforeEach, expect, it } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { locator } from '~/platform/locator';
import { settle } from '~/platform/testing/settle';
import { BrisolApiService } from '~/trading_app/core/network/api_services/brisol_api_service';
import { PayanywayApiService } from '~/trading_app/core/network/api_services/payanyway_api_service';
import { BrisolTopUpLink } from '~/trading_app/modules/home/data/models/brisol_top_up_link/brisol_top_up_link';
import { HomeRepository } from '~/trading_app/modules/home/data/repository/home_repository';
import { HomeDataSource } from '~/trading_app/modules/home/data/source/home_data_source';
import { PrepareModel } from '~/trading_app/modules/profile/data/models/prepare/prepare_model';
import { TopUpBloc } from './top_up_bloc';

const accounts = [
  new AccountModel({ accountId: 1, account: 'A1', agreement: 'BR1', currency: 'RUB' }),
  new AccountModel({ accountId: 2, account: 'A2', currency: 'RUB' }),
];
const methods = [
  { code: 'card', hidden: false },
  { code: 'sbp', hidden: false, comission: 0.012, minAmount: 100, maxAmount: 50_000 },
  { code: 'bill', hidden: true },
  { code: 'cash' },
];

let own: readonly AccountModel[];
let isValid: boolean;
let created: PrepareModel;
let sent: unknown[];

beforeEach(async () => {
  await CoreL10n.load('en');
  [own, isValid, created, sent] = [accounts, true, new PrepareModel({ operationId: 7 }), []];
  const say = (...what: unknown[]) => void sent.push(what.join(' '));
  locator.standIn(HomeDataSource, {
    getAgreement: async () => 'ACTIVE',
    requireAgreement: async (_caller: string, given: string | null = null) => given ?? 'ACTIVE',
  });
  locator.standIn(BrisolApiService, {
    prepare: async () => new PrepareModel({ success: true, data: { paymentMethods: methods } }),
    createOperation: async (given: object) => {
      say('create', JSON.stringify(given));
      return created;
    },
    validateTopUp: async (given: object) => {
      say('validate', JSON.stringify(given));
      return new PrepareModel({ success: isValid });
    },
    topUpLink: async (id: number) => linkTo(`${id}`),
  });
  locator.standIn(PayanywayApiService, {
    topUpPay: async (form: Record<string, string>) => ({
      headers: { location: `https://pay.example/${form.MNT_ID}?script=${form.javascriptEnabled}` },
    }),
  });
  locator.standIn(HomeRepository, { getAccounts: async () => own });
});

/** Has every field, as the gateway wants it. */
function linkTo(id: string): BrisolTopUpLink {
  const texts = Object.keys(new BrisolTopUpLink().toJson()).map((key) => [key, id]);
  return BrisolTopUpLink.fromJson({ ...Object.fromEntries(texts), javascriptEnabled: true, followup: false });
}

async function open(account: AccountModel | null = null, amount: number | null = null): Promise<TopUpBloc> {
  const bloc = new TopUpBloc(account, amount);
  await settle();
  return bloc;
}

it('offers the ways to pay that are meant for the client, and asks for what the preset amount costs', async () => {
  const bloc = await open(null, 10_000);
  expect(bloc.state.getPayments.map(({ code }) => code)).toEqual(['sbp', 'requisites']);
  expect(bloc.state).toMatchObject({
    selectedAccount: accounts[0],
    amountText: '10 121 ₽',
    amount: 10_121,
  });
  bloc.changeAccount(accounts[1] as AccountModel);
  expect(bloc.state.getPayments.map(({ code }) => code)).toEqual(['sbp']);
});

it('takes an amount within the limits, for a confirmed account', async () => {
  const bloc = await open(accounts[0]);
  const enabled = ['99', '100', '50000', '50000.01'].map((amount) => {
    bloc.setAmount(amount);
    return bloc.state.isEnabled;
  });
  bloc.selectAccount();
  const confirmed = ['99', '100', '50000', '50000.01'].map((amount) => {
    bloc.setAmount(amount);
    return bloc.state.isEnabled;
  });
  expect([enabled.some(Boolean), confirmed]).toEqual([false, [false, true, true, false]]);
});

it('orders a payment once, in whole amounts, and leads to where it is paid', async () => {
  const bloc = await open(accounts[0]);
  const links: unknown[] = [];
  bloc.stream.subscribe(({ link }) => link && links.push(link));
  bloc.setAmount('1500,75');
  void bloc.topUp();
  void bloc.topUp();
  await settle();
  expect(sent).toEqual([
    'validate {"agreementNumber":"ACTIVE","account":"A1","amount":"1500"}',
    'create {"agreementNumber":"BR1","operationType":"money_input","data":{"paymentMethod":"sbp","account":"A1","amount":"1500"}}',
  ]);
  expect([links, bloc.state.status]).toEqual([['https://pay.example/7?script=true'], 'initial']);
});

it('tells what the broker has against an amount, and ends where there is no way to pay', async () => {
  const bloc = await open(accounts[0]);
  bloc.setAmount('500');
  created = new PrepareModel({ errorMessage: 'Too often' });
  await bloc.topUp();
  expect(bloc.state).toMatchObject({ error: 'Too often', status: 'initial' });
  isValid = false;
  await bloc.topUp();
  expect(bloc.state.status).toBe('error');
  own = [];
  expect((await open()).state.status).toBe('error');
});
