import type { Strategy } from './strategies.ts';

const smallStart = { en: 'With a minimum amount', ru: 'С минимальной суммой', hy: 'Նվազագույն գումարով' };
const bonds = { en: 'Bonds', ru: 'Облигационные', hy: 'Պարտատոմսային' };
const highYield = { en: 'High Yield', ru: 'Высокая доходность', hy: 'Բարձր եկամտաբերություն' };
const premium = { en: 'Premium', ru: 'Премиум', hy: 'Պրեմիում' };
const ideasTag = { en: 'Investment ideas', ru: 'Инвестидеи', hy: 'Ներդրումային գաղափարներ' };

export const authors = [
  {
    userId: 301,
    firstName: { ru: 'Анаит', en: 'Anahit', hy: 'Անահիտ' },
    lastName: { ru: 'Саркисова', en: 'Sarkisova', hy: 'Սարկիսովա' },
    comments: {
      ru: 'Облигации и осторожные портфели',
      en: 'Bonds and careful portfolios',
      hy: 'Պարտատոմսեր և զգուշավոր պորտֆելներ',
    },
  },
  {
    userId: 302,
    firstName: { ru: 'Давид', en: 'David', hy: 'Դավիթ' },
    lastName: { ru: 'Меликов', en: 'Melikov', hy: 'Մելիքով' },
    comments: {
      ru: 'Акции растущих компаний',
      en: 'Shares of growing companies',
      hy: 'Աճող ընկերությունների բաժնետոմսեր',
    },
  },
  {
    userId: 303,
    firstName: { ru: 'Ирина', en: 'Irina', hy: 'Իրինա' },
    lastName: { ru: 'Левченко', en: 'Levchenko', hy: 'Լևչենկո' },
    comments: { ru: 'Дивиденды и фонды', en: 'Dividends and funds', hy: 'Շահաբաժիններ և ֆոնդեր' },
  },
] as const;

const [anahit, david, irina] = authors;

/** What the authors of strategies write to their followers, newest first. */
export const authorsComments = [
  {
    title: { ru: 'Коротко о месяце', en: 'The month in brief', hy: 'Ամիսը՝ համառոտ' },
    content: {
      ru: 'Портфель держит курс. После сильного роста мы сократили одну позицию.',
      en: 'The portfolio kept its course. We reduced one position after a strong rise.',
      hy: 'Պորտֆելը պահում է իր ուղին։ Ուժեղ աճից հետո կրճատել ենք մեկ դիրք։',
    },
  },
  {
    title: { ru: 'На что смотрим сейчас', en: 'What we look at now', hy: 'Ինչին ենք հետևում հիմա' },
    content: {
      ru: 'В ближайшие недели выйдут отчёты за квартал. Держим чуть больше денег, чем обычно.',
      en: 'Results of the quarter arrive in the next weeks. We keep a little more cash than usual.',
      hy: 'Առաջիկա շաբաթներին կհրապարակվեն եռամսյակի արդյունքները։ Սովորականից մի փոքր շատ կանխիկ ենք պահում։',
    },
  },
] as const;

const published = { market: 'GTN', currency: 'USD', margin: false, status: 'published' } as const;

export const strategies: readonly Strategy[] = [
  {
    ...published,
    strategyId: 11,
    name: { ru: 'Первые шаги', en: 'First Steps', hy: 'Առաջին քայլեր' },
    authorId: irina.userId,
    description: {
      ru: 'Широкие фонды, которые повторяют мировые рынки. Спокойное начало для первых ста долларов.',
      en: 'Broad funds that follow the markets of the world. A calm start for the first hundred dollars.',
      hy: 'Լայն ֆոնդեր, որոնք կրկնում են համաշխարհային շուկաները։ Հանգիստ սկիզբ առաջին հարյուր դոլարի համար։',
    },
    apr: 9,
    drawdown: 12,
    riskLevel: 1,
    minimumInvestment: 100,
    tags: [smallStart],
    symbols: ['XNAS:WLDX', 'XNAS:LOWX', 'XNAS:TRSX', 'XNAS:GLDX'],
  },
  {
    ...published,
    strategyId: 12,
    name: { ru: 'Тихая гавань', en: 'Safe Harbour', hy: 'Հանգիստ նավահանգիստ' },
    authorId: anahit.userId,
    description: {
      ru: 'Облигации государств и компаний с хорошим рейтингом. Купоны вкладываются снова.',
      en: 'Government and company bonds with a good rating. Coupons are invested again.',
      hy: 'Լավ վարկանիշով պետական և կորպորատիվ պարտատոմսեր։ Արժեկտրոնները նորից ներդրվում են։',
    },
    apr: 6,
    drawdown: 4,
    riskLevel: 1,
    minimumInvestment: 5000,
    tags: [bonds],
    symbols: ['XNYS:TR35', 'XNYS:TR31', 'XNYS:AS31', 'XNYS:HN30'],
  },
  {
    ...published,
    strategyId: 13,
    name: { ru: 'Лестница облигаций', en: 'Bond Ladder', hy: 'Պարտատոմսերի սանդուղք' },
    authorId: anahit.userId,
    description: {
      ru: 'Фонды облигаций с разными сроками: каждый год часть денег освобождается.',
      en: 'Funds of bonds that come due one after another, so that a part of the money is free every year.',
      hy: 'Տարբեր ժամկետների պարտատոմսերի ֆոնդեր. ամեն տարի գումարի մի մասն ազատվում է։',
    },
    apr: 7,
    drawdown: 5,
    riskLevel: 1,
    minimumInvestment: 1000,
    tags: [bonds, smallStart],
    symbols: ['XNAS:CRPX', 'XNAS:INFX', 'XNAS:HYLX', 'XNAS:TRSX'],
  },
  {
    ...published,
    strategyId: 14,
    name: { ru: 'Дивидендный сад', en: 'Dividend Garden', hy: 'Եկամտի այգի' },
    authorId: irina.userId,
    description: {
      ru: 'Компании, которые повышают дивиденды десять лет и дольше.',
      en: 'Companies that have raised their dividends for ten years and more.',
      hy: 'Ընկերություններ, որոնք տասը և ավելի տարի բարձրացնում են շահաբաժինները։',
    },
    apr: 11,
    drawdown: 15,
    riskLevel: 2,
    minimumInvestment: 2500,
    tags: [],
    symbols: ['XNYS:ASCL', 'XNYS:NRTB', 'XNYS:PWRS', 'XNYS:WLDW', 'XNAS:DVDX', 'XNYS:STRG'],
  },
  {
    ...published,
    strategyId: 15,
    name: { ru: 'Цифровое десятилетие', en: 'Digital Decade', hy: 'Թվային տասնամյակ' },
    authorId: david.userId,
    description: {
      ru: 'Компании, которые создают чипы, роботов и облачные сервисы. Их продажи растут на 20% в год.',
      en: 'Makers of chips, robots and clouds whose sales grow by a fifth every year.',
      hy: 'Չիպերի, ռոբոտների և ամպային ծառայությունների արտադրողներ, որոնց վաճառքը տարեկան աճում է մեկ հինգերորդով։',
    },
    apr: 24,
    drawdown: 32,
    riskLevel: 3,
    minimumInvestment: 3000,
    tags: [highYield],
    symbols: ['XNAS:QVTA', 'XNAS:VEXL', 'XNAS:MRDN', 'XNAS:CDNZ', 'XNAS:ALTQ'],
  },
  {
    ...published,
    strategyId: 16,
    name: { ru: 'Чистая энергия', en: 'Clean Energy', hy: 'Մաքուր էներգիա' },
    authorId: david.userId,
    description: {
      ru: 'Ветер, солнце, вода и сети, которые несут их энергию.',
      en: 'Wind, sun, water and the grids that carry them.',
      hy: 'Քամի, արև, ջուր և դրանց էներգիան փոխանցող ցանցեր։',
    },
    apr: 18,
    drawdown: 28,
    riskLevel: 3,
    minimumInvestment: 500,
    tags: [highYield, smallStart],
    symbols: ['XNYS:SOLR', 'XNYS:MSTR', 'XNYS:GRNV', 'XNAS:GRNX'],
  },
  {
    ...published,
    strategyId: 17,
    name: { ru: 'Закрытый круг', en: 'Private Circle', hy: 'Փակ շրջանակ' },
    authorId: david.userId,
    description: {
      ru: 'Лучшие идеи в одном портфеле, за которым следят каждый день.',
      en: 'A concentrated portfolio of the best ideas, managed every day.',
      hy: 'Լավագույն գաղափարների կենտրոնացված պորտֆել՝ ամենօրյա կառավարմամբ։',
    },
    apr: 31,
    drawdown: 38,
    riskLevel: 3,
    minimumInvestment: 50_000,
    tags: [premium, highYield],
    margin: true,
    symbols: ['XNAS:ALTQ', 'XNYS:HNGR', 'XNYS:MNTG', 'XNYS:LMDR', 'XNAS:NLUM'],
  },
  {
    ...published,
    strategyId: 18,
    name: { ru: 'Семейный капитал', en: 'Family Capital', hy: 'Ընտանեկան կապիտալ' },
    authorId: anahit.userId,
    description: {
      ru: 'Половина акций, половина облигаций, редкие сделки. На десять лет и дольше.',
      en: 'Half shares, half bonds, with little trading. For ten years and longer.',
      hy: 'Կեսը՝ բաժնետոմսեր, կեսը՝ պարտատոմսեր, հազվադեպ գործարքներ։ Տասը և ավելի տարվա համար։',
    },
    apr: 10,
    drawdown: 11,
    riskLevel: 1,
    minimumInvestment: 25_000,
    tags: [premium],
    symbols: ['XNAS:USLX', 'XNAS:EURX', 'XNYS:TR35', 'XNYS:MD30', 'XNAS:GLDX'],
  },
  {
    ...published,
    strategyId: 19,
    name: { ru: 'Драмовый купон', en: 'Dram Coupon', hy: 'Դրամային արժեկտրոն' },
    authorId: anahit.userId,
    description: {
      ru: 'Облигации Армении и армянских компаний. Купоны приходят в драмах.',
      en: 'Armenian government and company bonds. Coupons arrive in drams.',
      hy: 'Հայաստանի պետական և կորպորատիվ պարտատոմսեր։ Արժեկտրոնները վճարվում են դրամով։',
    },
    apr: 10,
    drawdown: 3,
    riskLevel: 1,
    minimumInvestment: 500_000,
    market: 'OTC',
    currency: 'AMD',
    tags: [bonds],
    symbols: ['XARM:AM30', 'XARM:AM33', 'XARM:SVNB'],
  },
  {
    ...published,
    strategyId: 20,
    name: { ru: 'Разворот', en: 'Turnaround', hy: 'Շրջադարձ' },
    authorId: david.userId,
    description: {
      ru: 'Компании, которые рынок списал слишком рано. Новые деньги не принимаются.',
      en: 'Companies that the market has written off too early. Closed to new money.',
      hy: 'Ընկերություններ, որոնք շուկան շատ շուտ է դուրս գրել։ Նոր գումարներ չեն ընդունվում։',
    },
    apr: 15,
    drawdown: 26,
    riskLevel: 3,
    minimumInvestment: 2000,
    tags: [],
    symbols: ['XNYS:FNCY', 'XNYS:MALL', 'XNYS:NWSR'],
    status: 'closed',
  },
  {
    ...published,
    strategyId: 90,
    name: { ru: 'Инвестидеи', en: 'Investment ideas', hy: 'Ներդրումային գաղափարներ' },
    authorId: irina.userId,
    description: {
      ru: 'Наш взгляд на отдельные компании.',
      en: 'The house’s view on single companies.',
      hy: 'Մեր հայացքն առանձին ընկերություններին։',
    },
    apr: 20,
    drawdown: 25,
    riskLevel: 2,
    minimumInvestment: 0,
    tags: [ideasTag],
    symbols: [],
    status: 'internal',
  },
];
