import { beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { UserModel } from '~/core/src/common/data/models/user/user_model';
import { locator } from '~/platform/locator';
import { readSettings } from '~/platform/settings';
import { HeldOperation } from '~/platform/testing/held_operation';
import { settle } from '~/platform/testing/settle';
import { FakeWire } from '~/platform/testing/wire';
import exampleSettings from '~/settings.example.json';
import { Analytics } from '~/trading_app/core/logging/analytics';
import { GetInvestProfileUseCase } from '~/trading_app/modules/strategy/domain/use_cases/get_invest_profile_use_case';
import { type Helpdesk, SupportRepository } from '~/trading_app/modules/support/data/repository/support_repository';
import { SupportChatFileHandler } from '~/trading_app/modules/support/presentation/chat/ui/support_chat_file_handler';
import { SupportChatCubit } from './support_chat_cubit';

vi.mock(import('~/platform/http/transport'), async (original) => ({
  ...(await original()),
  platformTransport: (request) => wire.transport(request),
}));

let wire: FakeWire;
let user: UserModel;

beforeEach(async () => {
  await CoreL10n.load('hy');
  readSettings(exampleSettings);
  wire = new FakeWire('200 {"data":{"id":"a#1"}}');
  user = new UserModel({ userId: 5, email: 'a+b@mail.example' });
  locator.standIn(GetInvestProfileUseCase, { execute: async () => user });
  locator.standIn(Analytics, { setUserId: () => {} });
  locator.singleton(SupportRepository, new SupportRepository());
});

async function open(helpdesk: Helpdesk) {
  const cubit = new SupportChatCubit(helpdesk);
  await settle();
  const { link, error } = cubit.state;
  return { link, error };
}

it.each<[Helpdesk, string]>([
  ['helpdesk', 'https://help.orvane.example/arm/omnichannel/chat/?id=a%231'],
  ['brisolHelpdesk', 'https://help.brisol.example/chat/ru/omnichannel/chat/?id=a%231'],
])('announces the client to the %s, and opens their chat', async (helpdesk, link) => {
  expect(await open(helpdesk)).toEqual({ link, error: null });
  const { url, userName, apiKey } = exampleSettings[helpdesk];
  expect(await wire.lines()).toEqual([`POST ${url}/api/v2/chat/visitor/id email=a%2Bb%40mail.example&name=&phone=`]);
  const { Authorization = '' } = wire.sent[0]?.headers ?? {};
  expect(atob(Authorization.replace('Basic ', ''))).toBe(`${userName}:${apiKey}`);
});

it('asks for nothing without an e-mail address, or without an account at the helpdesk', async () => {
  user = new UserModel({ userId: 5 });
  expect(await open('helpdesk')).toEqual({ link: null, error: '' });
  expect(await open('brisolHelpdesk')).toEqual({ link: null, error: 'User has no email' });
  user = user.copyWith({ email: 'a@mail.example' });
  readSettings({ ...exampleSettings, helpdesk: { url: 'https://help.orvane.example' }, brisolHelpdesk: null });
  const { unknownError } = CoreL10n.current;
  for (const helpdesk of ['helpdesk', 'brisolHelpdesk'] as const) {
    expect(await open(helpdesk)).toEqual({ link: null, error: unknownError });
  }
  expect(wire.sent).toEqual([]);
});

it.each([
  ['200 "ok"', null],
  ['200 {"data":{}}', null],
  ['200 {}', 'unknownError'],
  ['500 ', 'badResponse'],
] as const)('keeps waiting, or says why there is no chat, after %s', async (answer, error) => {
  wire = new FakeWire(answer);
  expect(await open('helpdesk')).toEqual({ link: null, error: error && CoreL10n.current[error] });
});

it('opens a failed chat again, and leaves any other as it is', async () => {
  wire = new FakeWire('500 ', '200 {"data":{"id":"a#1"}}');
  const cubit = new SupportChatCubit('helpdesk');
  for (let returns = 0; returns < 2; returns++) {
    await settle();
    cubit.retry();
  }
  expect([cubit.state.error, cubit.state.link?.slice(-6), wire.sent.length]).toEqual([null, '=a%231', 2]);
});

it('opens a chat again whose request was cut off by sleep', async () => {
  const profile = new HeldOperation<[], UserModel>();
  const session = new HeldOperation<[Helpdesk, object], string>();
  locator.standIn(GetInvestProfileUseCase, { execute: profile.execute });
  locator.standIn(SupportRepository, { getSessionId: session.execute });
  const cubit = new SupportChatCubit('helpdesk');
  cubit.retry();
  await profile.end(0, new Error('offline'));
  await profile.end(1, user);
  cubit.retry();
  await session.end(0, new Error('offline'));
  await profile.end(2, user);
  await session.end(1, 'a#1');
  expect([cubit.state.error, cubit.state.link?.slice(-6)]).toEqual([null, '=a%231']);
});

it('shows that an attachment is on its way until it has come, also when another one is tapped', async () => {
  const opening = new HeldOperation<[string, object?], void>();
  vi.spyOn(SupportChatFileHandler, 'downloadAndOpen').mockImplementation(opening.execute);
  const cubit = new SupportChatCubit('helpdesk');
  for (const url of ['a.pdf', 'b.pdf']) void cubit.openFile({ url });
  await settle();
  expect([cubit.state.isOpeningFile, opening.given.length]).toEqual([true, 1]);
  await opening.end(0, undefined);
  expect(cubit.state.isOpeningFile).toBe(false);
});
