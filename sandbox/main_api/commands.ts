import type { Client } from '../world/client.ts';
import { now } from '../world/dates.ts';
import type { Command } from '../world/world.ts';

const statusIds = { Progress: 1, Completed: 2, Error: 3 };

export function writeCommand(client: Client, { commandId, kind, account, portfolio, status, message }: Command) {
  return {
    commandId,
    accountId: account?.accountId,
    account: account?.code,
    userId: client.userId,
    userLogin: `+${client.phone}`,
    strategyId: portfolio?.strategy.strategyId,
    type: kind,
    parameters: portfolio === null ? null : { autofollow: String(portfolio.autofollow) },
    message,
    status,
    statusId: statusIds[status],
    commandDate: now(),
    timestamp: now(),
  };
}
