import { serverClock } from '~/core/src/common/data/network/server_clock';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { StaleAnswer } from '~/core/src/common/data/storage/session_end';
import type { DateTime } from '~/platform/date_time';
import { dateTime, id, real } from '~/platform/fields';
import { sl, UseCase } from '~/platform/locator';
import type { Id } from '~/platform/numbers';
import { record } from '~/platform/record';
import { HomeRepository } from '~/trading_app/modules/home/data/repository/home_repository';

/**
 * A card payment whose page is open. It is stored, since the phone may end the app while the client looks for the
 * bank's code, and the money moves all the same.
 */
export class CardPayment extends record('CardPayment', {
  accountId: id('accountId').required(),
  /** In drams. */
  amount: real('amount').required(),
  openedAt: dateTime('openedAt').required(),
}) {}

/** Stores a payment whose page is opening. `amount` is in drams. */
export async function rememberPayment(accountId: Id, amount: number): Promise<void> {
  const payment = new CardPayment({ accountId, amount, openedAt: serverClock.now().toUtc() });
  // The client can pay even where the storage of the phone is full.
  await sl(CoreAppStorage)
    .setBegun('cardPayment', payment.toJson())
    .catch(() => {});
}

interface PaymentEnd {
  readonly payment: CardPayment;
  /** False where nobody knows yet. */
  readonly isPaid: boolean;
}

/** If the phone closed the app during a card payment, finds out how that payment ended. Otherwise null. */
export class FindLostPaymentUseCase extends UseCase {
  private readonly storage = sl(CoreAppStorage);
  private readonly repository = sl(HomeRepository);

  async execute(): Promise<PaymentEnd | null> {
    const stored = await this.storage.getBegun('cardPayment');
    if (stored === null) return null;
    const payment = CardPayment.fromJson(stored);
    const { accountId, amount, openedAt } = payment;
    // Told as unknown where the list fails to load: a client who hears nothing would pay again.
    const { items } = await this.repository.getTransactionsByAccountPaginated(String(accountId), 1).catch((failure) => {
      if (StaleAnswer.isBehind(failure)) throw failure;
      return { items: [] };
    });
    const latest = await this.storage.getBegun('cardPayment');
    // The client may have begun another payment meanwhile.
    if (latest?.openedAt === stored.openedAt) await this.storage.forgetBegun('cardPayment');
    const isSince = (time: DateTime | null) => time !== null && time >= openedAt;
    const isPaid = items.some((one) => one.type === 'deposit' && one.amount === amount && isSince(one.timestamp));
    return { payment, isPaid };
  }
}
