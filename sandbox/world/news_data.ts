/** What happens to companies. The title follows the company's name. */
export const stories = [
  {
    title: {
      ru: 'результаты лучше ожиданий',
      en: 'results are better than expected',
      hy: 'արդյունքները սպասվածից լավն են',
    },
    text: {
      ru: 'За квартал продажи выросли на 8%. Прогноз на год прежний.',
      en: 'Sales rose by 8% in the last quarter. The forecast for the year stays.',
      hy: 'Եռամսյակում վաճառքն աճել է 8%-ով։ Տարվա կանխատեսումը նույնն է։',
    },
  },
  {
    title: {
      ru: 'аналитики повышают целевую цену',
      en: 'analysts raise their target',
      hy: 'վերլուծաբանները բարձրացնում են թիրախային գինը',
    },
    text: {
      ru: 'Три банка видят для цены ещё место для роста.',
      en: 'Three banks see more room for the price.',
      hy: 'Երեք բանկ գնի համար աճի տեղ է տեսնում։',
    },
  },
  {
    title: {
      ru: 'назначен новый финансовый директор',
      en: 'a new head of finance is named',
      hy: 'նշանակվել է նոր ֆինանսական տնօրեն',
    },
    text: {
      ru: 'Место пустовало с лета. Директор приступит к работе в следующем месяце.',
      en: 'The post was vacant since the summer. The change takes effect next month.',
      hy: 'Պաշտոնը թափուր էր ամառվանից։ Տնօրենն աշխատանքի կանցնի հաջորդ ամիս։',
    },
  },
  {
    title: {
      ru: 'план обратного выкупа акций',
      en: 'a plan to buy back shares',
      hy: 'բաժնետոմսերի հետգնման ծրագիր',
    },
    text: {
      ru: 'Программа рассчитана на год. Её должны одобрить акционеры.',
      en: 'The programme runs for a year and needs the approval of the shareholders.',
      hy: 'Ծրագիրը նախատեսված է մեկ տարվա համար։ Այն պետք է հաստատեն բաժնետերերը։',
    },
  },
  {
    title: { ru: 'новый офис в Ереване', en: 'a new office in Yerevan', hy: 'նոր գրասենյակ Երևանում' },
    text: {
      ru: 'К концу года там будут работать сорок человек.',
      en: 'Forty people will work there by the end of the year.',
      hy: 'Տարեվերջին այնտեղ կաշխատի քառասուն մարդ։',
    },
  },
  {
    title: { ru: 'контракт на пять лет', en: 'a contract for five years', hy: 'պայմանագիր հինգ տարով' },
    text: {
      ru: 'Цену стороны не раскрывают.',
      en: 'The partners did not tell the price.',
      hy: 'Կողմերը գինը չեն հայտնում։',
    },
  },
  {
    title: {
      ru: 'дивиденды через две недели',
      en: 'dividends in two weeks',
      hy: 'շահաբաժիններ երկու շաբաթից',
    },
    text: {
      ru: 'Их получат те, у кого акции будут в пятницу.',
      en: 'Those who hold the shares on Friday will receive them.',
      hy: 'Դրանք կստանան նրանք, ովքեր ուրբաթ օրը բաժնետոմսեր կունենան։',
    },
  },
] as const;
