import type { Text } from '../languages.ts';

export const categories = {
  economy: { ru: 'Экономика', en: 'Economics', hy: 'Տնտեսություն' },
  politics: { ru: 'Геополитика', en: 'Geopolitics', hy: 'Աշխարհաքաղաքականություն' },
  technology: { ru: 'Технологии', en: 'Technology', hy: 'Տեխնոլոգիաներ' },
  energy: { ru: 'Энергетика', en: 'Energy', hy: 'Էներգետիկա' },
  health: { ru: 'Здоровье', en: 'Health', hy: 'Առողջություն' },
  crypto: { ru: 'Криптовалюты', en: 'Crypto', hy: 'Կրիպտոարժույթներ' },
} satisfies Readonly<Record<string, Text>>;

export interface Theme {
  readonly id: string;
  readonly category: keyof typeof categories;
  readonly question: Text;
  /** What prediction markets make of a yes: its probability, and for how many dollars they trade it. */
  readonly market?: readonly [probability: number, volume: number];
  /** The sectors that rise (+) or fall (-) with a yes, the most affected first. */
  readonly yes: readonly string[];
  readonly no: readonly string[];
}

/** Questions about the year ahead. Whatever the answer, something rises with it. */
export const themes: readonly Theme[] = [
  {
    id: 'rates',
    category: 'economy',
    question: {
      ru: 'Снизит ли центральный банк США ставку хотя бы дважды за год?',
      en: 'Will the US central bank cut its rate at least twice within a year?',
      hy: 'ԱՄՆ կենտրոնական բանկը մեկ տարում առնվազն երկու անգամ կնվազեցնի՞ տոկոսադրույքը։',
    },
    market: [0.64, 48_200_000],
    yes: ['+Real Estate', '+Utilities', '-Financials'],
    no: ['+Financials', '-Real Estate'],
  },
  {
    id: 'data-centres',
    category: 'technology',
    question: {
      ru: 'Удвоятся ли за год расходы на центры обработки данных?',
      en: 'Will spending on data centres double within a year?',
      hy: 'Տվյալների կենտրոնների ծախսերը մեկ տարում կկրկնապատկվե՞ն։',
    },
    market: [0.37, 88_400_000],
    yes: ['+Technology', '+Utilities', '+Real Estate'],
    no: ['+Healthcare', '-Technology'],
  },
  {
    id: 'oil',
    category: 'energy',
    question: {
      ru: 'Поднимется ли нефть выше 90 долларов за баррель в ближайшие полгода?',
      en: 'Will oil rise above $90 a barrel in the next six months?',
      hy: 'Առաջիկա վեց ամսում նավթը կգերազանցի՞ 90 դոլարը մեկ բարելի դիմաց։',
    },
    market: [0.29, 12_400_000],
    yes: ['+Energy', '-Industrials', '-Consumer'],
    no: ['+Industrials', '+Consumer', '-Energy'],
  },
  {
    id: 'tariffs',
    category: 'politics',
    question: {
      ru: 'Снизят ли США и Китай взаимные пошлины в этом году?',
      en: 'Will the US and China lower their tariffs this year?',
      hy: 'ԱՄՆ-ն և Չինաստանը այս տարի կնվազեցնե՞ն փոխադարձ մաքսատուրքերը։',
    },
    market: [0.42, 61_900_000],
    yes: ['+Industrials', '+Technology', '+Materials'],
    no: ['+Utilities', '-Industrials', '-Technology'],
  },
  {
    id: 'pill',
    category: 'health',
    question: {
      ru: 'Разрешат ли в этом году таблетки от ожирения вместо уколов?',
      en: 'Will a pill against obesity replace injections this year?',
      hy: 'Այս տարի ճարպակալման դեմ հաբերը կփոխարինե՞ն ներարկումներին։',
    },
    market: [0.77, 9_300_000],
    yes: ['+Healthcare', '-Consumer'],
    no: ['+Consumer', '-Healthcare'],
  },
  {
    id: 'bitcoin',
    category: 'crypto',
    question: {
      ru: 'Обновит ли биткоин исторический максимум в ближайшие полгода?',
      en: 'Will bitcoin reach a new record in the next six months?',
      hy: 'Առաջիկա վեց ամսում բիթքոինը նոր ռեկորդ կսահմանի՞։',
    },
    market: [0.55, 1_240_000_000],
    yes: ['+Technology', '+Financials'],
    no: ['+Utilities', '+Consumer', '-Technology'],
  },
  {
    id: 'recession',
    category: 'economy',
    question: {
      ru: 'Будет ли экономика США сокращаться два квартала подряд?',
      en: 'Will the US economy shrink for two quarters in a row?',
      hy: 'ԱՄՆ տնտեսությունը երկու եռամսյակ անընդմեջ կկրճատվի՞։',
    },
    market: [0.22, 31_500_000],
    yes: ['+Utilities', '+Healthcare', '-Consumer', '-Industrials'],
    no: ['+Consumer', '+Industrials'],
  },
  {
    id: 'check-ups',
    category: 'health',
    question: {
      ru: 'Станут ли страховщики оплачивать ежегодный полный осмотр?',
      en: 'Will insurers begin to pay for a full checkup every year?',
      hy: 'Ապահովագրողները կսկսե՞ն վճարել ամենամյա ամբողջական հետազոտության համար։',
    },
    yes: ['+Healthcare', '-Financials'],
    no: ['+Financials'],
  },
  {
    id: 'taxis',
    category: 'technology',
    question: {
      ru: 'Появятся ли такси без водителей ещё в десяти крупных городах за год?',
      en: 'Will taxis without drivers come to ten more large cities within a year?',
      hy: 'Մեկ տարում առանց վարորդի տաքսիներ կհայտնվե՞ն ևս տասը մեծ քաղաքում։',
    },
    market: [0.49, 5_100_000],
    yes: ['+Technology', '+Telecom'],
    no: ['+Industrials'],
  },
  {
    id: 'copper',
    category: 'economy',
    question: {
      ru: 'Подорожает ли медь до нового рекорда в этом году?',
      en: 'Will copper cost more than ever this year?',
      hy: 'Այս տարի պղնձի գինը նոր ռեկորդ կսահմանի՞։',
    },
    market: [0.53, 3_700_000],
    yes: ['+Materials', '-Industrials'],
    no: ['+Industrials', '-Materials'],
  },
  {
    id: 'sun',
    category: 'energy',
    question: {
      ru: 'Даст ли солнце Европе больше электричества, чем уголь?',
      en: 'Will Europe get more electricity from the sun than from coal?',
      hy: 'Եվրոպան արևից ավելի շատ էլեկտրաէներգիա կստանա՞, քան ածխից։',
    },
    market: [0.71, 860_000],
    yes: ['+Utilities', '+Materials', '-Energy'],
    no: ['+Energy', '-Utilities'],
  },
  {
    id: 'stablecoins',
    category: 'crypto',
    question: {
      ru: 'Начнут ли крупные магазины принимать цифровые доллары?',
      en: 'Will large shops begin to take digital dollars?',
      hy: 'Խոշոր խանութները կսկսե՞ն ընդունել թվային դոլարներ։',
    },
    market: [0.34, 2_200_000],
    yes: ['+Consumer', '-Financials'],
    no: ['+Financials'],
  },
];
