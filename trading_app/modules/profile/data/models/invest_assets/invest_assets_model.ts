import { id, integer, one, text } from '~/platform/fields';
import { record } from '~/platform/record';

/** In percent; the horizon in years. */
export class InvestAssetsParamsModel extends record('InvestAssetsParamsModel', {
  expectedYieldRUBLow: integer('expectedYieldRUBLow'),
  expectedYieldRUBHigh: integer('expectedYieldRUBHigh'),
  expectedYieldRUB: integer('expectedYieldRUB'),
  acceptableRiskRUB: integer('acceptableRiskRUB'),
  expectedYieldUSD: integer('expectedYieldUSD'),
  expectedYieldUSDLow: integer('expectedYieldUSDLow'),
  expectedYieldUSDHigh: integer('expectedYieldUSDHigh'),
  acceptableRiskUSD: integer('acceptableRiskUSD'),
  investmentHorizon: integer('investmentHorizon'),
}) {}

/** What the partner broker offers to one type of investor. */
export class InvestAssetsModel extends record('InvestAssetsModel', {
  id: id('id'),
  minRatio: integer('minRatio'),
  maxRatio: integer('maxRatio'),
  /** HTML. */
  text: text('text'),
  template: text('template'),
  investorType: text('investorType'),
  version: integer('version'),
  params: one('params', InvestAssetsParamsModel),
}) {
  /** The yearly return in roubles: "4-10%". */
  get expectedRub(): string {
    if (this.params === null) return '';
    const { expectedYieldRUBLow: low, expectedYieldRUBHigh: high, expectedYieldRUB } = this.params;
    if (low !== null && high !== null) return `${low}-${high}%`;
    const single = expectedYieldRUB ?? low ?? high;
    return single === null ? '' : `${single}%`;
  }

  get extractFirstSentence(): string | null {
    return this.text?.split('<br/>')[0] ?? null;
  }
}
