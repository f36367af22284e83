import { expect, it } from 'vitest';
import { operate } from '~/platform/testing/wire';
import { QuestionRequest } from '~/trading_app/quenna_invest/modules/invest_profile/data/models/question_request';
import { QuestionOption } from '~/trading_app/quenna_invest/modules/invest_profile/data/models/risk_profile';
import {
  MoneyTransferBetweenAccounts,
  MoneyTransferWithdraw,
} from '~/trading_app/quenna_invest/modules/withdrawal/data/models/money_transfer';
import { CabinApiService } from './cabin_api_service';

const page = {
  currentPage: 1,
  totalPages: 1,
  pageSize: 20,
  totalCount: 0,
  hasPrevious: false,
  hasNext: false,
  list: [],
};
const verification = {
  clientVerificationId: 1,
  regulaCheckedPassLoaded: true,
  passDataMatchesIdDocument: true,
  regulaLivenessCheckedPassed: true,
  passFaceMatchesCam: true,
  emailIsVerified: true,
  clientSignedPolicy: true,
  clientSignedAgreement: true,
  addressProofLoaded: true,
  sourceOfFundsLoaded: true,
  allowKycActions: true,
};
const client = {
  clientId: 5,
  code: 'C5',
  clientStatus: 'Active',
  person: { contacts: [], documents: [] },
  clientDisposalOfFundsId: 'Own',
  clientVerification: verification,
};
/** The answers that are more than an empty object or a list of one. */
const answers: Readonly<Record<string, unknown>> = {
  BanksResponse: page,
  ClientModel: client,
  RiskProfile: { profileId: 1, profileTypeId: 'Retail', name: 'Risk', questions: [] },
  ServiceActivationResponse: { isSuccess: true },
  ServiceListResponse: page,
};

const bareTexts = ['token', 'https://pay.example/', 'Calm'];

function answerFor(result: string): string {
  if (/^[{"\d]|^false$/.test(result)) return result;
  if (bareTexts.includes(result)) return JSON.stringify(result);
  return JSON.stringify(answers[result] ?? (result.endsWith('[]') ? [{}] : {}));
}

const money = { amount: 10.5, currencyId: 'USD', portfolioCode: 'P1' };
const completion = { portfolioCode: 'P1', serviceActionId: 'a1', confirmationCode: '1', confirmationToken: 't' };
const other = new QuestionOption({ questionOptionId: 3, name: 'Other', isOther: true, answerText: 'Art' });
const answer = new QuestionRequest({ questionId: 2, answerText: '', questionOptions: [other] });

it.each<[result: string, request: string, call: (api: CabinApiService) => Promise<unknown>]>([
  // Opening an account
  [
    'token',
    'POST /ClientRegistration/register-phone {"phoneNumber":"+374","userActionSource":"Lunava","turnstileToken":"c"}',
    (api) => api.registerPhone('+374', 'c'),
  ],
  [
    'token',
    'POST /ClientRegistration/confirm-login {"login":"+374","confirmationCode":"1","token":"t"}',
    (api) => api.confirmLogin({ login: '+374', confirmationCode: '1', token: 't' }),
  ],
  [
    'RegisterLoginResponse',
    'POST /ClientRegistration/register-login {"login":"+374","password":"p","token":"t","languageId":"am","clientSourceId":"Lunava"}',
    (api) => api.registerLogin({ login: '+374', password: 'p', token: 't', languageId: 'am' }),
  ],
  ['{"AM":"Armenia"}', 'GET /Common/countries', (api) => api.getCountries()],
  ['ClientModel', 'GET /Client/C5', (api) => api.getUserClient('C5')],
  ['nothing', 'POST /ClientRegistration/create-profile {"login":"l"}', (api) => api.createProfile({ login: 'l' })],
  ['UploadPassportResponse', 'POST /Client/5/files {"data":"QQ=="}', (api) => api.uploadFile({ data: 'QQ==' }, 5)],
  [
    'UploadPassportResponse',
    'PATCH /ClientRegistration/update-profile {"clientId":5}',
    (api) => api.updateProfilePassport({ clientId: 5 }),
  ],
  [
    'LivenessCheckResponse',
    'POST /ClientRegistration/5/liveness-check?transactionId=x {"data":"QQ=="}',
    (api) => api.livenessCheck({ body: { data: 'QQ==' }, clientId: 5, transactionId: 'x' }),
  ],
  ['false', 'POST /ClientRegistration/5/verification/id-document-uniqueness', (api) => api.checkDocumentUniqueness(5)],
  ['token', 'POST /ClientRegistration/email-get-code?email=a%40b.am', (api) => api.emailGetCode('a@b.am')],
  ['12', 'POST /Client/5/contact {"value":"a@b.am"}', (api) => api.addEmailContact({ value: 'a@b.am' }, 5)],
  ['nothing', 'PUT /ClientRegistration/5/email-confirmation {"code":"1"}', (api) => api.confirmEmail({ code: '1' }, 5)],
  ['nothing', 'PATCH /Client/5/language?language=am', (api) => api.updateLanguage(5, 'am')],
  ['ClientFileResponse', 'GET /Client/5/document?fileType=Consent', (api) => api.getClientDocument(5, 'Consent')],
  ['ClientFileResponse', 'GET /ClientRegistration/5/application-agreement', (api) => api.getApplicationAgreement(5)],
  ['ClientFileResponse', 'GET /Client/5/opening-application', (api) => api.getOpeningApplication(5)],
  ['token', 'GET /Client/5/sign/multiple?docIds=5&docIds=7', (api) => api.getMultiSignToken(5, [5, 7])],
  [
    'nothing',
    'POST /Client/5/sign/multiple {"docIds":[5,7]}',
    (api) => api.signMultipleDocuments({ docIds: [5, 7] }, 5),
  ],
  [
    'nothing',
    'POST /clientregistration/5/portfolio {"marketProviderId":"DUV"}',
    (api) => api.createAdditionalAccount('5'),
  ],
  // Changing the password
  ['token', 'GET /reset-password/lunava/sms-code/+374', (api) => api.getResetPasswordSmsCode('+374')],
  [
    'ConfirmSmsCodeResponse',
    'POST /reset-password/lunava/sms-code/+374 {"confirmationCode":"1","token":"t"}',
    (api) => api.confirmResetPassword('+374', { confirmationCode: '1', token: 't' }),
  ],
  [
    'nothing',
    'PATCH /reset-password/lunava/change-password {"login":"+374","sessionToken":"s","newPassword":"p"}',
    (api) => api.changePassword({ login: '+374', sessionToken: 's', newPassword: 'p' }),
  ],
  ['nothing', 'POST /reset-password/lunava/cancel/+374', (api) => api.cancelResetPassword('+374')],
  [
    'PasswordChangeRequiredResponse',
    'POST /reset-password/lunava/password-change-required/+374',
    (api) => api.checkPasswordChangeRequired('+374'),
  ],
  // Services
  ['ServiceListResponse', 'GET /service?pageSize=1000&pageNum=1&language=ru', (api) => api.getServices('ru')],
  [
    'ServiceActivationResponse',
    'POST /service/activation/start {"portfolioCode":"","serviceId":74}',
    (api) => api.startServiceActivation('', 74),
  ],
  [
    '"token"',
    'GET /service/confirmation?portfolioCode=P1&serviceActionId=a1',
    (api) => api.getServiceConfirmation('P1', 'a1'),
  ],
  [
    'ServiceActionDoc',
    'GET /service/action/a1/documents/9?portfolioCode=P1',
    (api) => api.getServiceActionDoc({ docId: 9, portfolioCode: 'P1', serviceActionId: 'a1' }),
  ],
  [
    'ServiceActivationResponse',
    `POST /service/activation/complete ${JSON.stringify(completion)}`,
    (api) => api.completeServiceActivation(completion),
  ],
  [
    'ServiceActivationResponse',
    'POST /service/deactivation/start {"portfolioCode":"P1","serviceId":74}',
    (api) => api.startServiceDeactivation('P1', 74),
  ],
  [
    'ServiceActivationResponse',
    `POST /service/deactivation/complete ${JSON.stringify(completion)}`,
    (api) => api.completeServiceDeactivation(completion),
  ],
  // Money
  [
    '12',
    'POST /tamblo/replenishment/order?amount=1500.0&portfolioId=8',
    (api) => api.getReplenishmentOrder({ portfolioId: 8, amount: 1500 }),
  ],
  [
    'https://pay.example/',
    'GET /Replenishment/form?portfolioId=8&amount=1500&currency=AMD',
    (api) => api.replenishment({ amount: '1500', currency: 'AMD', portfolioId: 8 }),
  ],
  ['TariffCommissions', 'GET /Tariff?portfolioId=8', (api) => api.getTariffCommissions(8)],
  ['CashInCommissions', 'GET /marvex/cash-in-commissions?portfolioId=8', (api) => api.getCashInCommissions(8)],
  ['VelkorRequisites[]', 'GET /bankdetails', (api) => api.getRequisites()],
  [
    'BanksResponse',
    'GET /Common/banks?query=&page=1&pageSize=20&sortString=&onlyArmenianBanks=true',
    (api) => api.getBanks(),
  ],
  [
    'nothing',
    'POST /Client/5/requisite {"beneficiary":"A B","beneficiaryAccount":"1","beneficiaryBankId":2,"currencyId":"AMD"}',
    (api) =>
      api.addBankDetails({ beneficiary: 'A B', beneficiaryAccount: '1', beneficiaryBankId: 2, currencyId: 'AMD' }, 5),
  ],
  [
    'CurrencyAsset[]',
    'GET /ClientOperations/portfolio/P1/positions?currency=USD',
    (api) => api.getWithdrawCurrencies('P1', 'USD'),
  ],
  [
    'token',
    'GET /clientoperations/confirmation?source=VelkorInvest&operationId=Conversion',
    (api) => api.confirmationWithdraw('Conversion', 'VelkorInvest'),
  ],
  ['token', 'GET /clientoperations/confirmation', (api) => api.confirmationWithdraw(null, null)],
  [
    'nothing',
    'POST /ClientOperations/moneytransfer {"amountNumber":10.5,"currencyId":"USD","portfolioCode":"P1","recipientINN":"","requisiteId":3,"confirmationToken":"t","confirmationCode":"1"}',
    (api) =>
      api.moneyTransfer(
        new MoneyTransferWithdraw({ ...money, requisiteId: 3, confirmationToken: 't', confirmationCode: '1' }),
      ),
  ],
  [
    'nothing',
    'POST /ClientOperations/moneytransfer {"amountNumber":10.5,"currencyId":"USD","portfolioCode":"P1","recipientPortfolioCode":"P2"}',
    (api) => api.moneyTransfer(new MoneyTransferBetweenAccounts({ ...money, recipientPortfolioCode: 'P2' })),
  ],
  [
    'nothing',
    'POST /clientoperations/portfolio/P1/conversions {"confirmationCode":"1","confirmationToken":"t","currencyToBuy":"USD","currencyToSell":"AMD","totalValueToSell":"1000.0"}',
    (api) =>
      api.makeConversation('P1', {
        confirmationCode: '1',
        confirmationToken: 't',
        currencyToBuy: 'USD',
        currencyToSell: 'AMD',
        totalValueToSell: '1000.0',
      }),
  ],
  ['ConversionCurrenciesModel', 'GET /marvex/conversion-currencies', (api) => api.conversionCurrencies()],
  [
    'CurrencyPairRateModel',
    'GET /marvex/rate?sellCurrency=AMD&buyCurrency=USD',
    (api) => api.currencyPairRate({ buyCurrency: 'USD', sellCurrency: 'AMD' }),
  ],
  ['CurrencyRateList', 'GET /marvex/rates', (api) => api.rates()],
  // The investor profile and reports
  ['RiskProfile', 'GET /Profiling/riskProfiling?clientId=5&languageId=am', (api) => api.getRiskProfile(5, 'am')],
  ['RiskProfile', 'GET /Profiling/riskProfiling?clientId=5', (api) => api.getRiskProfile(5, null)],
  ['Calm', 'GET /Client/5/risk-profile?languageId=am', (api) => api.getRiskProfileDescription(5, 'am')],
  [
    'RiskProfilingProcessingResponse',
    'POST /Profiling/riskProfiling/processing {"clientId":5,"answers":[{"questionId":2,"answerText":"","questionOptions":[{"questionOptionId":3,"isOther":true,"answerText":"Art"}]}]}',
    (api) => api.processRiskProfile([answer], 5),
  ],
  ['token', 'GET /Profiling/sign', (api) => api.getProfilingSignToken()],
  [
    'nothing',
    'POST /Profiling/riskProfiling/complete {"clientId":5,"profileResultId":6,"confirmationCode":"1","token":"t"}',
    (api) => api.completeProfiling({ clientId: 5, profileResultId: 6, confirmationCode: '1', token: 't' }),
  ],
  ['ClientFileResponse', 'GET /Client/5/files/6', (api) => api.getClientFile(5, 6)],
  [
    'nothing',
    'GET /client-report/P1/account-statement-v2?from=2024-03-01&to=2024-03-31&email=a%40b.am',
    (api) => api.requestAccountStatementV2({ portfolio: 'P1', email: 'a@b.am', from: '2024-03-01', to: '2024-03-31' }),
  ],
  ['Portfolio[]', 'GET /Client/portfolios', (api) => api.getPortfolios()],
])('reads %s from %s', async (result, request, call) => {
  expect(await operate(CabinApiService, answerFor(result), call)).toEqual({ result, requests: [request] });
});

it.each([
  ['"t"', 't'],
  ['t', 't'],
  ['"\\"t\\""', 't'],
  ['"https:\\/\\/pay.example"', 'https://pay.example'],
  ['"https://pay.example/?sum=1\\u0026to=2\\u002B3"', 'https://pay.example/?sum=1&to=2+3'],
  ['"Calm\\r\\nand steady"\n', 'Calm\r\nand steady'],
  ['"Calm\\\\nand steady"', 'Calm\nand steady'],
])('takes the bare text from %s', async (body, text) => {
  expect(await operate(CabinApiService, body, (api) => api.getProfilingSignToken())).toMatchObject({ result: text });
});

it('refuses a country without a name, and empty answers', async () => {
  const countries = operate(CabinApiService, '{"AM":null}', (api) => api.getCountries());
  await expect(countries).rejects.toThrow('expected a text');
  const uniqueness = operate(CabinApiService, '', (api) => api.checkDocumentUniqueness(5));
  await expect(uniqueness).rejects.toThrow('expected true or false');
  const token = operate(CabinApiService, '', (api) => api.getProfilingSignToken());
  await expect(token).rejects.toThrow('answered with nothing');
});
