import { beforeEach, describe, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { locator } from '~/platform/locator';
import { HeldOperation } from '~/platform/testing/held_operation';
import { HomeRepository } from '~/trading_app/modules/home/data/repository/home_repository';
import { AgreementCreatedTap, ShowAccountTap, ShowConversionReceive } from '~/trading_app/navigation/push/push_events';
import { BriefcaseBloc } from './briefcase_bloc';

const pushes = await vi.hoisted(async () => {
  const { Subject } = await import('rxjs');
  return { taps: new Subject(), receipts: new Subject() };
});
vi.mock('~/trading_app/navigation/push/firebase_messaging_service', () => ({
  FirebaseMessagingService: { pushTapStream: pushes.taps, pushReceiveStream: pushes.receipts },
}));

/** Accounts by what they are worth: 'A5 B0' are A with 5 and B with 0. */
function accountsOf(texts: string): AccountModel[] {
  return texts.split(' ').map((text) => {
    const account = text.charAt(0);
    return new AccountModel({
      accountId: account.charCodeAt(0),
      agreementId: 1,
      account,
      value: Number(text.slice(1)),
    });
  });
}

let loading: HeldOperation<[], readonly AccountModel[]>;
const stored = { hideZeroAccounts: false };
let bloc: BriefcaseBloc;

/** The pages, with the current account in brackets, or the status where there are none. */
function shown(): string {
  const { status, pages, accounts, currentIndex } = bloc.state;
  if (status !== 'accounts') return status;
  const texts = pages.map((index) => `${accounts[index]?.account}${accounts[index]?.value}`);
  return texts.map((text, page) => (pages[page] === currentIndex ? `[${text}]` : text)).join(' ');
}

/** Answers a load with the accounts, or fails it where none are given. */
function end(index: number, accounts?: string): Promise<void> {
  if (accounts === undefined) return loading.end(index, new Error('offline'));
  return loading.end(index, accounts === '' ? [] : accountsOf(accounts));
}

async function load(accounts?: string): Promise<void> {
  void bloc.getAccounts();
  await end(-1, accounts);
}

function update(account: string): void {
  bloc.update(accountsOf(account)[0] as AccountModel);
}

beforeEach(async () => {
  await CoreL10n.load('en');
  loading = new HeldOperation();
  stored.hideZeroAccounts = false;
  locator.standIn(HomeRepository, { getAccounts: loading.execute });
  locator.standIn(CoreAppStorage, {
    getHideZeroAccounts: async () => stored.hideZeroAccounts,
    setHideZeroAccounts: async (hideZeroAccounts: boolean) => void Object.assign(stored, { hideZeroAccounts }),
  });
  bloc = new BriefcaseBloc();
});

describe('loading', () => {
  it('keeps what is shown until there is something newer', async () => {
    await load();
    expect(shown()).toBe('error');
    await load('A5 B3');
    void bloc.getAccounts();
    expect(shown()).toBe('[A5] B3');
    await end(-1);
    expect([shown(), bloc.state.message]).toEqual(['[A5] B3', CoreL10n.current.unknownError]);
    await load('');
    expect([shown(), bloc.state.message]).toEqual(['inactive', '']);
    await load();
    expect([shown(), bloc.state.message]).toEqual(['inactive', CoreL10n.current.unknownError]);
  });

  it('shows the answer to the newest load alone', async () => {
    void bloc.getAccounts();
    void bloc.getAccounts();
    void bloc.getAccounts();
    await end(0);
    await end(1, 'A1');
    expect(shown()).toBe('loading');
    await end(2, 'A3');
    expect(shown()).toBe('[A3]');
  });

  it('loses neither the load nor what the stream brought meanwhile', async () => {
    void bloc.getAccounts();
    update('B4');
    await end(0, 'A5 B3');
    expect(shown()).toBe('[A5] B4');
    void bloc.getAccounts();
    update('A6');
    expect(shown()).toBe('[A6] B4');
    await end(1, 'A5 B4 C1');
    expect(shown()).toBe('[A6] B4 C1');
    await load('A7 B4 C1');
    expect(shown()).toBe('[A7] B4 C1');
  });
});

it('tells accounts without a number apart by their code and client', async () => {
  await load('A5 B3');
  const [account] = accountsOf('B9') as [AccountModel];
  bloc.update(account.copyWith({ accountId: null, userId: 2 }));
  expect(shown()).toBe('[A5] B3');
  bloc.update(account.copyWith({ accountId: null }));
  expect(shown()).toBe('[A5] B9');
});

describe('the current account', () => {
  it.each([
    ['stays when accounts change places', 'A5 B3 C1', 'C9 A5 B3', '[C9] A5 B3'],
    ['gives way to what takes its page', 'A5 B3 C1 D1', 'A5 B3 D1', 'A5 B3 [D1]'],
    ['gives way to the last one of a shorter list', 'A5 B3 C1', 'A5 B3', 'A5 [B3]'],
  ])('%s', async (_case, before, after, expected) => {
    await load(before);
    bloc.onIndexChanged(2);
    await load(after);
    expect(shown()).toBe(expected);
  });

  it('stays while empty accounts are hidden, and others become empty or get money', async () => {
    stored.hideZeroAccounts = true;
    await load('Z0 A5 Y0 B3 C1');
    expect(shown()).toBe('[A5] B3 C1');
    bloc.onIndexChanged(bloc.state.pages[1] as number);
    expect([shown(), bloc.state.currentAccountOrNull?.account]).toEqual(['A5 [B3] C1', 'B']);
    update('Z7');
    update('A0');
    expect(shown()).toBe('Z7 [B3] C1');
    update('B0');
    expect(shown()).toBe('Z7 [C1]');
  });

  it('is the first one after hiding accounts, or showing them again', async () => {
    await load('Z0 A5 B3');
    bloc.onIndexChanged(2);
    await bloc.toggleHidden();
    expect([shown(), stored.hideZeroAccounts]).toEqual(['[A5] B3', true]);
    await bloc.toggleHidden();
    expect([shown(), stored.hideZeroAccounts]).toEqual(['[Z0] A5 B3', false]);
  });

  it('stays when a new account makes the empty ones appear', async () => {
    stored.hideZeroAccounts = true;
    await load('Z0 A5 B3');
    bloc.onIndexChanged(2);
    await bloc.showEmptyAccounts();
    await load('Z0 A5 B3 C0');
    expect([shown(), stored.hideZeroAccounts]).toEqual(['Z0 A5 [B3] C0', false]);
  });
});

describe('pushes', () => {
  it('show the account that they are about, once the accounts have loaded', async () => {
    pushes.taps.next(new ShowAccountTap('66'));
    await load('A5 B3');
    expect(shown()).toBe('A5 [B3]');
    bloc.onIndexChanged(0);
    await load('A6 B3');
    pushes.taps.next(new ShowAccountTap('1'));
    expect(shown()).toBe('[A6] B3');
    pushes.taps.next(new ShowAccountTap('66'));
    pushes.taps.next(new AgreementCreatedTap('A-1', '1'));
    expect(shown()).toBe('[A6] B3');
  });

  it('load the accounts anew after a conversion', () => {
    pushes.receipts.next(new ShowConversionReceive());
    expect(loading.given).not.toEqual([]);
  });
});
