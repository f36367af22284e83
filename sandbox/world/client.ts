import type { Text } from '../languages.ts';
import type { Account } from './accounts.ts';
import type { Checks, Identity } from './identity.ts';
import type { Instrument } from './instruments.ts';
import type { Strategy } from './strategies.ts';

/** How far someone is with signing up. The answer to a right SMS code tells it to the app. */
export type Stage =
  /** Signs in with a password. */
  | 'member'
  /** A client of the partner bank who has no password yet. */
  | 'bankClient'
  /** A client of the partner bank whose password is known, but not to the app. */
  | 'bankClientWithPassword';

export interface Agreement {
  readonly agreementId: number;
  readonly number: string;
  readonly openedAt: string;
  readonly status: 'Active' | 'Pending' | 'Blocked';
  isMarginEnabled: boolean;
  /** The service that a followed strategy needs. */
  service: 'autofollow' | 'autoconsult' | null;
}

export interface Order {
  readonly orderId: number;
  readonly commandId: number;
  readonly adviceId: number | null;
  readonly account: Account;
  readonly instrument: Instrument;
  readonly kind: 'Limit' | 'Market';
  readonly buy: boolean;
  readonly shares: number;
  /** The price that was asked for; once the order is filled, the one that was paid. */
  price: number;
  readonly at: string;
  status: 'Active' | 'PartialFill' | 'Filled' | 'Canceled' | 'Error';
  message: string | null;
}

export type TransactionKind = 'Deposit' | 'Withdrawal' | 'Dividend' | 'Coupon' | 'Commission' | 'Tax';

export interface Transaction {
  readonly transactionId: number;
  readonly account: Account;
  readonly kind: TransactionKind;
  readonly amount: number;
  readonly currency: string;
  readonly at: string;
  readonly comment: Text;
}

export interface Notice {
  readonly notificationId: number;
  readonly at: string;
  readonly kind: string;
  readonly message: Text;
  /** Given where the phone also gets a push message: its title, and the data that tell the app what to open. */
  readonly push?: { readonly title: string; readonly data: Readonly<Record<string, string>> };
}

/** An account that follows a strategy. */
export interface Portfolio {
  readonly portfolioId: number;
  readonly account: Account;
  readonly strategy: Strategy;
  readonly autofollow: boolean;
  readonly startedAt: string;
  readonly startingValue: number;
  status: 'Active' | 'Stopped';
}

export interface Advice {
  readonly adviceId: number;
  readonly portfolio: Portfolio;
  readonly instrument: Instrument;
  readonly buy: boolean;
  readonly shares: number;
  /** The market's when the advice was given; once the advice is filled, the one that was paid. */
  price: number;
  /** In percent of what the account was worth then. */
  readonly size: number;
  readonly at: string;
  readonly validTo: string;
  readonly comment: Text;
  status: 'Pending' | 'Accepted' | 'Filled' | 'Declined' | 'Expired';
}

export interface Watchlist {
  readonly watchlistId: number;
  readonly createdAt: string;
  name: string;
  symbols: readonly string[];
}

export interface PriceAlert {
  readonly priceAlertId: number;
  readonly instrument: Instrument;
  readonly price: number;
  readonly createPrice: number;
  readonly createdAt: string;
  updatedAt: string;
  active: boolean;
}

/** A bank account to which the client's money may go. */
export interface Requisite {
  readonly requisiteId: number;
  readonly beneficiary: string;
  readonly account: string;
  readonly bankId: number;
  readonly currency: string;
  readonly addedAt: string;
}

export interface Session {
  readonly sessionId: number;
  readonly at: string;
}

export interface Connection {
  readonly connectionId: number;
  readonly sessionId: number;
  readonly createdAt: string;
  connectionString: string;
}

export interface Client {
  readonly userId: number;
  /** The client's number in the cabinet and at the partner broker; null until they have told who they are. */
  clientId: number | null;
  /** With its country's code, digits alone. */
  readonly phone: string;
  firstName: string;
  lastName: string;
  email: string | null;
  readonly registeredAt: string;
  password: string | null;
  /** Whether the password opens the cabinet, too. */
  isKnownToCabinet: boolean;
  identity: Identity | null;
  readonly checks: Checks;
  stage: Stage;
  culture: string;
  riskProfileId: number;
  /** When they last signed for a risk profile. */
  profiledAt: string | null;
  /** The categories of complex instruments that the client may trade. */
  readonly passedTests: number[];
  readonly agreements: Agreement[];
  /** The main API shows them once the client has a connection (`tradedAccounts`). */
  readonly accounts: Account[];
  readonly sessions: Session[];
  readonly connections: Connection[];
  readonly orders: Order[];
  readonly transactions: Transaction[];
  readonly notices: Notice[];
  readonly portfolios: Portfolio[];
  readonly advices: Advice[];
  readonly watchlists: Watchlist[];
  readonly priceAlerts: PriceAlert[];
  readonly requisites: Requisite[];
}

/** The accounts that can be traded. */
export function tradedAccounts({ accounts, connections }: Client): readonly Account[] {
  return connections.length === 0 ? [] : accounts;
}
