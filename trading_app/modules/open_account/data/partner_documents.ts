import type { Messages } from '~/core/generated/l10n';
import { settings } from '~/platform/settings';

const file = (folder: string, name: string) => `${settings().brisolDocumentsUrl}${folder}${encodeURIComponent(name)}`;
const page = (path: string) => settings().brisolSiteUrl + path;

/** Where the partner broker publishes what its clients have to know. */
export const partnerDocuments = {
  openingTerms: () => file('/openinfo/', 'Условия открытия счета онлайн.pdf'),
  questionnaire: () => file('/upload/docs/', 'Опросный лист ФЛ.pdf'),
  publicOfficials: () => file('/upload/docs/', 'Пояснение по ИПДЛ.pdf'),
  documentExchangeOffer: () => file('/openinfo-reglaments/', 'Оферта.pdf'),
  keyInformation: () => file('/openinfo/', 'Ключевая информация о договоре о брокерском обслуживании.pdf'),
  regulations: () => page('/openinfo/regulations-brokerage-services'),
  tariffs: () => page('/openinfo/tariffs-brokerage-services'),
};

type TitleName = { [Name in keyof Messages]: Messages[Name] extends string ? Name : never }[keyof Messages];

const declarations: readonly (readonly [title: TitleName, name: string])[] = [
  ['riskSecuritiesMarket', 'Декларация о рисках, связанных с совершением операций на рынке ценных бумаг'],
  [
    'riskBrokerUseOfClientFunds',
    'Декларация о рисках использования брокером в своих интересах денежных средств и (или) ценных бумаг клиента',
  ],
  ['riskMarginUnsecuredTrades', 'Декларация о рисках, связанных с совершением маржинальных и необеспеченных сделок'],
  [
    'riskDerivativeContracts',
    'Декларация о рисках, связанных с заключением договоров, являющихся производными финансовыми инструментами',
  ],
  ['riskForeignSecurities', 'Декларация о рисках, связанных с приобретением иностранных ценных бумаг'],
  ['riskIPOshares', 'Декларация о рисках приобретения акций в процессе их первичного публичного предложения'],
  ['riskIIS', 'Декларация о рисках, связанных с индивидуальными инвестиционными счетами'],
  ['riskCurrencyExchange', 'Декларация о рисках, связанных с совершением операций на валютной бирже'],
  ['riskSoftwareUse', 'Декларация о рисках, связанных с использованием программного обеспечения'],
  [
    'riskInvestmentConsultingSoftware',
    'Декларация о рисках, связанных с использованием программ для оказания услуг по инвестиционному консультированию',
  ],
  [
    'riskAutoFollowInvestmentAgreement',
    'Декларация о рисках, связанных с исполнением Соглашения об инвестиционном консультировании_Автоследования_Автоконсультирования',
  ],
  ['marketManipulationNotice', 'Уведомление о запрете манипулирования и инсайде'],
];

/** What the client has to know about risks. */
export function riskDeclarations(messages: Messages): readonly { title: string; address: string }[] {
  return declarations.map(([title, name]) => ({ title: messages[title], address: file('/openinfo/', `${name}.pdf`) }));
}
