import type { Texts } from '../languages.ts';

interface RiskProfile {
  readonly name: Texts;
  readonly description: Texts;
}

/** How much risk suits a client, by the number of their profile. They have none before they have answered questions. */
export const riskProfiles: readonly RiskProfile[] = [
  {
    name: { ru: 'Не определён', en: 'Unknown', hy: 'Անորոշ' },
    description: {
      ru: 'Ответьте на несколько вопросов, и мы подскажем, какие инвестиции вам подходят.',
      en: 'Answer a few questions, and we will tell which investments suit you.',
      hy: 'Պատասխանեք մի քանի հարցի, և մենք կհուշենք, թե որ ներդրումներն են ձեզ հարմար։',
    },
  },
  {
    name: { ru: 'Консервативный', en: 'Conservative', hy: 'Պահպանողական' },
    description: {
      ru: 'Сохранить деньги вам важнее, чем приумножить.\\nПодойдут облигации и стратегии с низким риском.',
      en: 'You would rather keep your money than multiply it.\\nBonds and strategies of low risk suit you.',
      hy: 'Ձեզ համար գումարը պահպանելն ավելի կարևոր է, քան բազմապատկելը։\\nՀարմար են պարտատոմսերը և ցածր ռիսկով ռազմավարությունները։',
    },
  },
  {
    name: { ru: 'Сбалансированный', en: 'Balanced', hy: 'Հավասարակշռված' },
    description: {
      ru: 'Вы готовы к небольшим потерям ради роста.\\nПодойдёт сочетание акций и облигаций.',
      en: 'You accept small losses for the sake of growth.\\nA mix of shares and bonds suits you.',
      hy: 'Դուք պատրաստ եք փոքր կորուստների՝ հանուն աճի։\\nՀարմար է բաժնետոմսերի և պարտատոմսերի համադրությունը։',
    },
  },
  {
    name: { ru: 'Агрессивный', en: 'Aggressive', hy: 'Ագրեսիվ' },
    description: {
      ru: 'Ради высокого дохода вы готовы к заметным потерям.\\nПодойдут акции и стратегии с высоким риском.',
      en: 'You accept large losses for a high return.\\nShares and strategies of high risk suit you.',
      hy: 'Բարձր եկամտի համար դուք պատրաստ եք զգալի կորուստների։\\nՀարմար են բաժնետոմսերը և բարձր ռիսկով ռազմավարությունները։',
    },
  },
];
