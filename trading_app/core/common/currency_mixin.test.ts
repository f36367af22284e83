import { beforeAll, expect, it } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { CurrencyMixin } from './currency_mixin';

beforeAll(() => CoreL10n.load('en'));

it.each([
  ['usd', 'US Dollar', true],
  ['$', 'US Dollar', true],
  [' usd ', 'US Dollar', false],
  ['AED', 'UAE Dirham', true],
  [' gbp', ' gbp', false],
  ['', '', false],
])('names the currency "%s" %s', (codeOrSign, name, hasFlag) => {
  expect(CurrencyMixin.getCurrencyName(codeOrSign)).toBe(name);
  expect(CurrencyMixin.getCurrencyFlag(codeOrSign) !== null).toBe(hasFlag);
});
