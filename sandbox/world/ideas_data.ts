import type { Text } from '../languages.ts';

export interface Idea {
  readonly symbol: string;
  readonly type: 'Buy' | 'Cover' | 'Sell' | 'Short';
  /** The goal, in percent of the price at which the idea was published. */
  readonly goal: number;
  readonly comment: Text;
}

/** The broker's trading ideas, newest first. */
export const ideas: readonly Idea[] = [
  {
    symbol: 'XNAS:VEXL',
    type: 'Buy',
    goal: 18,
    comment: {
      ru: 'Заказов на новые чипы вдвое больше, чем год назад. Весной откроется завод, и маржа вырастет.',
      en: 'Orders for the new generation of chips are double those of last year. The factory in the north opens in spring and lifts the margin by four points.',
      hy: 'Նոր չիպերի պատվերները մեկ տարում կրկնապատկվել են։ Գարնանը կբացվի նոր գործարան։',
    },
  },
  {
    symbol: 'XARM:SVBK',
    type: 'Buy',
    goal: 14,
    comment: {
      ru: 'Банк открывает по два отделения в месяц, а доля просроченных кредитов снижается третий квартал подряд.',
      en: 'The bank opens two branches a month, and fewer of its loans are overdue for the third quarter in a row.',
      hy: 'Բանկն ամսական երկու մասնաճյուղ է բացում, իսկ ժամկետանց վարկերը նվազում են։',
    },
  },
  {
    symbol: 'XNYS:PX33',
    type: 'Buy',
    goal: 5,
    comment: {
      ru: 'Компания досрочно гасит старые долги. Рейтинг повысят, и скидка к номиналу уйдёт.',
      en: 'The company repays its old debts early. A better rating will close the gap to the face value.',
      hy: 'Ընկերությունը վաղաժամկետ մարում է պարտքերը։ Վարկանիշը կբարձրանա, գինը՝ նույնպես։',
    },
  },
  {
    symbol: 'XNYS:MALL',
    type: 'Short',
    goal: -15,
    comment: {
      ru: 'Каждый восьмой магазин пустует, а крупный кредит придётся продлевать под более высокую ставку.',
      en: 'Every eighth shop stands empty, and a large loan has to be renewed at a higher rate.',
      hy: 'Յուրաքանչյուր ութերորդ խանութը դատարկ է, իսկ խոշոր վարկը պետք է երկարաձգվի ավելի բարձր տոկոսով։',
    },
  },
  {
    symbol: 'XNYS:SOLR',
    type: 'Buy',
    goal: 24,
    comment: {
      ru: 'Два штата продлили поддержку солнечных крыш до 2032 года. В цене акции этого ещё нет.',
      en: 'Two states have extended their support for solar roofs until 2032. The share has not followed yet.',
      hy: 'Երկու նահանգ երկարաձգել են արևային տանիքների աջակցությունը։ Գինը դա դեռ չի արտացոլում։',
    },
  },
  {
    symbol: 'XNYS:ASCL',
    type: 'Buy',
    goal: 12,
    comment: {
      ru: 'Спокойный бизнес с дивидендами, которые растут 14 лет. Отчёт выйдет через три недели.',
      en: 'A calm business with a dividend that has grown for 14 years. Results are due in three weeks.',
      hy: 'Հանգիստ բիզնես՝ 14 տարի աճող շահաբաժիններով։ Հաշվետվությունը կհրապարակվի երեք շաբաթից։',
    },
  },
  {
    symbol: 'XNAS:GLDX',
    type: 'Buy',
    goal: 9,
    comment: {
      ru: 'Центральные банки продолжают покупать золото, а ставки снижаются.',
      en: 'Central banks go on buying gold while interest rates fall.',
      hy: 'Կենտրոնական բանկերը շարունակում են ոսկի գնել, իսկ տոկոսադրույքները նվազում են։',
    },
  },
  {
    symbol: 'XNYS:NWSR',
    type: 'Sell',
    goal: -11,
    comment: {
      ru: 'Рекламодатели уходят быстрее читателей. Фиксируем прибыль последних месяцев.',
      en: 'Advertisers leave faster than readers. We take the profit of the last months.',
      hy: 'Գովազդատուներն ավելի արագ են հեռանում, քան ընթերցողները։ Ամրագրում ենք վերջին ամիսների շահույթը։',
    },
  },
  {
    symbol: 'XNYS:CRGO',
    type: 'Buy',
    goal: 16,
    comment: {
      ru: 'Ставки на перевозки пошли вверх, а флот компании — самый молодой в отрасли.',
      en: 'Freight rates have turned, and the fleet is the youngest of the industry.',
      hy: 'Փոխադրումների սակագները սկսել են աճել, իսկ ընկերության նավատորմը ոլորտում ամենաերիտասարդն է։',
    },
  },
  {
    symbol: 'XNAS:MRDN',
    type: 'Buy',
    goal: 27,
    comment: {
      ru: 'Склады заказывают роботов на три года вперёд. Компания поставляет их раньше конкурентов.',
      en: 'Warehouses order robots for three years ahead. The company delivers before its rivals.',
      hy: 'Պահեստները ռոբոտներ են պատվիրում երեք տարվա համար։ Ընկերությունը դրանք մատակարարում է մրցակիցներից շուտ։',
    },
  },
  {
    symbol: 'XNYS:TRBN',
    type: 'Cover',
    goal: 8,
    comment: {
      ru: 'Плохие новости уже в цене. Закрываем короткую позицию и ждём.',
      en: 'The bad news is in the price. We close the short position and wait.',
      hy: 'Վատ լուրերն արդեն արտացոլված են գնում։ Փակում ենք կարճ դիրքը և սպասում։',
    },
  },
  {
    symbol: 'XNYS:WLDW',
    type: 'Buy',
    goal: 10,
    comment: {
      ru: 'Жаркое лето и два новых бренда. Пока мы ждём, акция платит 2,4% в год.',
      en: 'A hot summer and two new brands. The share pays 2.4% while we wait.',
      hy: 'Շոգ ամառ և երկու նոր բրենդ։ Մինչ սպասում ենք, բաժնետոմսը տարեկան վճարում է 2,4%։',
    },
  },
];
