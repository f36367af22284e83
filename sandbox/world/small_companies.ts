import { round, seeded } from './random.ts';

const names = (joined: string) => joined.split(' ');
const beginnings = names('Bel Cas Dal Fen Gal Hal Jor Kel Lor Mil Nel Or Pel Quin Ros Sel Tal Ul Vil Wen Yor Zan');
const endings = names(
  'avia bridge court denza esta field gard holm ixa kirk land mere nova ora port quest ridge stead tane umbra vale wick',
);
const trades = {
  Systems: 'Technology',
  Digital: 'Technology',
  Health: 'Healthcare',
  Finance: 'Financials',
  Energy: 'Energy',
  Grocers: 'Consumer',
  Industries: 'Industrials',
  Metals: 'Materials',
  Telecom: 'Telecom',
  Residences: 'Real Estate',
  Utilities: 'Utilities',
};

/**
 * Thousands of invented companies, so that lists are as long as a real market's. The lines are like those of
 * `instrumentLines`. A ticker is made of the initials of two syllables and a trade.
 */
export const smallCompanyLines = Object.entries(trades)
  .flatMap(([trade, sector]) => {
    const companies = beginnings.flatMap((beginning) =>
      endings.map((ending) => {
        const ticker = [beginning, ending, trade].map((part) => part.charAt(0).toUpperCase()).join('');
        const price = round(5 + seeded(ticker)() ** 2 * 250);
        return `${ticker} ${price} ${beginning}${ending} ${trade}`;
      }),
    );
    return [`# GTN XNYS USD Stock ${sector}`, ...companies];
  })
  .join('\n');
