import { CoreL10n } from '~/core/generated/l10n';
import { SecurityType, XSecureType } from '~/core/src/common/data/enums/security_type';
import { currencySign } from '~/core/src/extensions/num_extension';
import { boolean, dateTime, enumOf, id, integer, list, number, real, text, untyped, value } from '~/platform/fields';
import { roundTo, withoutNoise } from '~/platform/numbers';
import { isUnknown, record } from '~/platform/record';
import { wireEnum } from '~/platform/wire_enum';
import { PositionModel, shareText } from './position_model';

export const AccountStatus = wireEnum('AccountStatus', {
  active: 'Active',
  pending: 'Pending',
  blocked: 'Blocked',
  closed: 'Closed',
});
export type AccountStatus = keyof typeof AccountStatus.members;

/** Sizes in percent come rounded; each may be off by this much. */
const ROUNDING = 0.005;

/** A brokerage account of the client. */
export class AccountModel extends record('AccountModel', {
  accountId: id('accountId'),
  userId: id('userId'),
  userLogin: text('userLogin'),
  sessionId: id('sessionId'),
  marketName: text('marketName'),
  type: text('type'),
  typeId: integer('typeId'),
  status: enumOf('status', AccountStatus),
  statusId: integer('statusId'),
  currency: text('currency'),
  currencyId: integer('currencyId'),
  account: text('account'),
  value: real('value'),
  cash: real('cash'),
  blocked: real('blocked'),
  change: number('change'),
  changePercent: number('changePercent'),
  profitLoss: number('profitLoss'),
  profitLossPct: number('profitLossPct'),
  leverage: integer('leverage'),
  marginLevel: real('marginLevel'),
  positions: list('positions', PositionModel),
  timestamp: dateTime('timestamp'),
  comments: untyped('comments'),
  demo: boolean('demo'),
  iis: boolean('iis'),
  agreement: text('agreement'),
  agreementId: id('agreementId'),
  equity: value<null>(null),
  /** Why the account cannot be chosen for a transfer; empty when it can. */
  error: value(''),
}) {
  get currencySymbol(): string {
    return currencySign(this.currency);
  }

  get isMoex(): boolean {
    return this.marketName?.toUpperCase() === 'MOEX';
  }

  get isForts(): boolean {
    return this.marketName?.toUpperCase() === 'FORTS';
  }

  /** Whether instruments of a market can be ordered with it. Never with a status that this version does not know. */
  tradesOn(marketName: string | null): boolean {
    return this.marketName === marketName && !isUnknown(this, 'status');
  }

  get isAccountDisabled(): boolean {
    return this.error !== '';
  }

  /**
   * How much it has of a currency, given by its code. Its own currency is in `cash`, others are positions. Without
   * rounding, the sum could be a little less than the client reads, and they could not withdraw all of it.
   */
  moneyIn(currency: string): number {
    const code = currency.toUpperCase();
    const position = this.held.find(({ symbol }) => symbol?.toUpperCase() === code);
    return withoutNoise((code === this.currency?.toUpperCase() ? this.cash : position?.shares) ?? 0);
  }

  get positionsIsNotEmpty(): boolean {
    return this.held.length > 0;
  }

  get velkorCurrencies(): readonly PositionModel[] {
    return this.held.filter(({ securityType }) => securityType === SecurityType.currency);
  }

  /** The parts of the account by kind of security, and the free funds last. */
  get sizePercentagesBySecurityType(): readonly number[] {
    if (!this.positionsIsNotEmpty) return [1];
    const sizes = [...this.sizesByType.values(), Math.max(this.availableSize, 0)];
    return sizes.map((size) => roundTo(size / 100, 4)).filter((share) => share !== 0);
  }

  /**
   * Positions by their part of the account, the largest first, free funds last. Of several equal parts, one is kept.
   */
  get byPositions(): ReadonlyMap<number, PositionModel> {
    if (!this.positionsIsNotEmpty) return new Map([[1, PositionModel.defaultModel()]]);
    const shares = this.held.map((position) => [roundTo((position.size ?? 0) / 100, 4), position] as const);
    const free = roundTo(this.availableSize / 100, 4);
    const largestFirst = new Map([...new Map(shares)].sort(([a], [b]) => b - a));
    if (free <= 0) return largestFirst;
    const symbolName = CoreL10n.current.availableFunds;
    return largestFirst.set(free, PositionModel.defaultModel({ symbolName, size: free * 100 }));
  }

  /** Percent of the account by kind of security, with what is free. */
  get groupBySecurityType(): ReadonlyMap<SecurityType | null, number> {
    if (this.positions === null) return new Map();
    const sizes = this.sizesByType;
    return this.availableSize > 0 ? sizes.set(SecurityType.availableFunds, this.availableSize) : sizes;
  }

  /** Without currencies; the largest position of a kind first. Null stands for all kinds that are not known here. */
  get getGroupedPositions(): ReadonlyMap<SecurityType | null, readonly PositionModel[]> {
    const groups = new Map<SecurityType | null, PositionModel[]>();
    for (const position of this.held) {
      const { securityType } = position;
      if (securityType === SecurityType.currency) continue;
      groups.set(securityType, [...(groups.get(securityType) ?? []), position]);
    }
    for (const group of groups.values()) group.sort((a, b) => (b.size ?? 0) - (a.size ?? 0));
    return groups;
  }

  instrumentsPercent(index: number): string {
    return shareText([...this.groupBySecurityType.values()][index] as number);
  }

  instrumentsSecurityType(index: number): string {
    const type = [...this.groupBySecurityType.keys()][index];
    return type === undefined ? '' : XSecureType.getName(type);
  }

  /** Only counts that end in 1 to 4, or in 11 to 19, have a text. */
  get portfolioAmountText(): string | null {
    if (this.positions === null) return null;
    const count = this.positions.length;
    const isTeen = count % 100 >= 11 && count % 100 <= 19;
    const hasText = isTeen || (count % 10 >= 1 && count % 10 <= 4);
    return hasText ? CoreL10n.current.nAssets(count) : null;
  }

  /** The free part of the account in percent; below 0 for one that trades on credit. */
  get availableSize(): number {
    const taken = this.held.reduce((sum, { size }) => sum + (size ?? 0), 0);
    const free = roundTo(100 - taken, 2);
    return Math.abs(free) > ROUNDING * this.held.length ? free : 0;
  }

  private get held(): readonly PositionModel[] {
    return this.positions ?? [];
  }

  private get sizesByType(): Map<SecurityType | null, number> {
    const sizes = new Map<SecurityType | null, number>();
    for (const { securityType, size } of this.held) {
      sizes.set(securityType, (sizes.get(securityType) ?? 0) + (size ?? 0));
    }
    return sizes;
  }
}
