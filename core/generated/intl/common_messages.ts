import { contacts } from './contacts';

/** The messages that read the same in every language. Some are Russian everywhere: they concern Russian clients alone. */
export const commonMessages = {
  accountStatementEmailRequiredLink: `${contacts.clientCabinet}/profile`,
  addressNotFound: 'Такого адреса нет в базе',
  allowGosuslugiAccess: 'Разрешите доступ к аккаунту Госуслуг, чтобы мы могли получить ваши персональные данные',
  assetIpo: 'IPO',
  assetUnknown: '—',
  confirmGosuslugiInfo: 'Если информация, полученная с сайта «Госуслуги», верная, нажмите «Продолжить»',
  edoAgreementRequirement:
    'Для продолжения оформления вам необходимо заключить соглашение об использовании электронной подписи и обмене электронными документами (об ЭДО)',
  edoConclusion: 'Заключение ЭДО',
  edoOffer:
    'ОФЕРТА о присоединении к Соглашению об использовании электронной подписи и обмене электронными документами',
  emailRequirements:
    'Разрешена регистрация только с использованием российской электронной почты (домены .ru, .su, .рф)',
  enLanguage: 'English',
  enterSecurityCode: 'Укажите кодовое слово, которое будет использоваться при вашем обращении в клиентскую службу',
  faceId: 'Face ID',
  highRiskTests: 'Тесты для операций со сложными финансовыми инструментами',
  highYieldSecuritiesTestRequirement:
    'В соответствии с законодательством требуется прохождение тестирования. Количество попыток не ограничено.',
  hyLanguage: 'Հայերեն',
  incorrectGosuslugiInfo:
    'Если информация, полученная на сайте «Госуслуги», некорректная, внесите изменения на сайте «Госуслуги» и продолжите открытие.',
  isin: 'ISIN',
  kpp: 'КПП',
  marketManipulationNotice:
    'Уведомление о запрете на осуществление действий, относящихся к манипулированию рынком, и ограничениях на использование инсайдерской информации и (или) манипулированием рынком',
  nonPublicOfficialStatement:
    'Не являюсь публичным должностным лицом и/или его родственником, не осуществляю операции от имени публичных должностных лиц, их родственников',
  offerAgreementAcknowledgement: 'Ознакомлен(а) и согласен с условиями Оферты',
  onlineContractViaGosuslugi: 'Заключение договора онлайн с помощью сервиса Госуслуги',
  p: 'п.',
  receivedFromGosuslugi: 'Получено с сайта «Госуслуги»',
  registrationDataMismatch:
    'Данные, введённые при регистрации, и данные, полученные с сайта «Госуслуги», не совпадают.',
  riskAnnouncing: (keyInformation: string, regulations: string, tariffs: string) =>
    `<strong>Перед заключением договора изучите следующий документ </strong><br/><a href="${keyInformation}">Ключевая информация о договоре о брокерском обслуживании</a><br/><br/><strong>Прочтите важную информацию </strong><br/><br/>• Денежные средства, переданные брокеру и зачисляемые брокером на специальный брокерский счет, не подлежат страхованию в соответствии с Федеральным законом от 23 декабря 2003 года № 177-ФЗ “О страховании вкладов в банках Российской Федерации”.<br/><br/>• Вы имеете право подать заявление брокеру об отказе от предоставления права использования в своих интересах денежных средств и (или) ценных бумаг. Последствием такого отказа является обслуживание на условиях 100% обеспечения. Наличие задолженности по Вашему счету перед брокером не допускается. Заявление подается в письменной форме в адрес Центрального офиса ООО “БРИСОЛ +” по форме, предусмотренной Приложением 38 к <a href="${regulations}">Регламенту брокерского обслуживания</a>. Стоимость услуги указана в <a href="${tariffs}">Тарифах брокерского обслуживания</a>.<br/><br/>• Вы имеете право получить от Брокера по запросу информацию в отношении предлагаемых к приобретению инвестиционных паев и договоров, являющихся производными финансовыми инструментами.`,
  riskBrokerUseOfClientFunds:
    'Декларация о рисках, связанных с использованием брокером в своих интересах денежных средств и (или) ценных бумаг клиента',
  riskCurrencyExchange: 'Декларация о рисках, связанных с совершением операций на валютном рынке',
  riskDerivativeContracts:
    'Декларация о рисках, связанных с заключением договоров, являющихся производными финансовыми инструментами',
  riskForeignSecurities: 'Декларация о рисках, связанных с приобретением иностранных ценных бумаг',
  riskIIS: 'Декларация о рисках, связанных с индивидуальными инвестиционными счетами',
  riskIPOshares: 'Декларация о рисках приобретения акций в процессе их первичного публичного предложения',
  riskInvestmentConsultingSoftware:
    'Декларация о рисках, связанных с использованием программ для оказания услуг по инвестиционному консультированию',
  riskSoftwareUse: 'Декларация о рисках, связанных с использованием программного обеспечения',
  ruLanguage: 'Русский',
  securityCode: 'Кодовое слово',
  swift: 'swift',
  tapToDownloadQr: 'Нажмите на картинку, чтобы скачать QR-код с реквизитами, и загрузите в банковское приложение',
  taxResidentStatement:
    'Являюсь налоговым резидентом Российской Федерации, налоговое резидентство других стран отсутствует',
  touchId: 'Touch ID',
  transfersToAndFromIISNotAllowed: 'Нельзя переводить с ИИС и на ИИС',
  velkorBannerTitle: 'VELKOR.INVEST',
  velkorForecastsBasketPriceQty: (price: string, quantity: string) => `${price} × ${quantity}`,
  velkorForecastsBenchmarkLegend: (name: string, gain: string, drawdown: string) => `${name} ${gain} ${drawdown}`,
  velkorForecastsFactPe: 'P/E',
  velkorForecastsGroupTrendDown: (value: string) => `↓ ${value}`,
  velkorForecastsGroupTrendUp: (value: string) => `↑ ${value}`,
  velkorForecastsResearchForwardPe: (value: string) => `Forward ${value}`,
  velkorForecastsResearchReturnYtd: (value: string) => `YTD ${value}`,
  velkorOpenAccountIncomeBetween1mAnd5m: '$1,000,000 - $5,000,000',
  velkorOpenAccountIncomeBetween500kAnd1m: '$500,000 - $1,000,000',
  velkorOpenAccountIncomeBetween50kAnd500k: '$50,000 - $500,000',
};
