import type { Account } from './accounts.ts';
import type { Client } from './client.ts';
import { openAccount } from './demo_accounts.ts';
import { notify } from './notices.ts';
import type { World } from './world.ts';

const OPENED_AFTER = 2000;

/** Opens one more account, without money. The client hears of it once it is there. */
export function openAnother(
  world: World,
  client: Client,
  place: Pick<Account, 'agreementId' | 'market' | 'currency' | 'iis'>,
): void {
  world.later(OPENED_AFTER, () => {
    const accountId = world.nextId();
    const account = openAccount({
      ...place,
      accountId,
      code: `V${10_000_000 + Number(accountId)}`,
      cash: {},
      bought: [],
    });
    client.accounts.push(account);
    world.announce(client, 'AccountCreated', 'account', account);
    const text = {
      ru: `Открыт счёт №${account.code}`,
      en: `Account №${account.code} is open`,
      hy: `№${account.code} հաշիվը բացված է`,
    };
    const data = { action: 'agreementCreated', agreementId: String(place.agreementId) };
    notify(world, client, 'AccountCreated', text, { title: 'Velkor Invest', data });
  });
}
