import { expect, it } from 'vitest';
import { DateTime } from '~/platform/date_time';
import { operate } from '~/platform/testing/wire';
import { LeadSmsRequest } from '~/trading_app/modules/open_account/data/models/lead_sms_request/lead_sms_request';
import { LeadRequest } from '~/trading_app/modules/open_account/data/models/leads_request/lead_request';
import { SaveLeadRequest } from '~/trading_app/modules/open_account/data/models/save_lead_request/save_lead_request';
import { UpdateLeadRequest } from '~/trading_app/modules/open_account/data/models/update_lead_request/update_lead_request';
import { PrepareTestingRequest } from '~/trading_app/modules/profile/data/models/prepare/prepare_testing_request';
import { BrisolApiService } from './brisol_api_service';

const question = new FormData();
question.set('text', 'Why?');
question.set('files', new File(['x'], 'a.txt'));

const lead = new LeadRequest({ email: 'a@b.ru', firstName: 'Анна', phone: '79001112233', regFullName: 'Анна Ли' });
const personalData = new SaveLeadRequest({ birthDate: DateTime.local(1990, 2, 1, 12), gender: 'F', id: 'u1' });
const registration = new LeadSmsRequest({ code: '1', confirmPassword: 'p', password: 'p', id: 'u1', sessionId: 's' });

it.each<[result: string, request: string, call: (api: BrisolApiService) => Promise<unknown>]>([
  // Signing in
  [
    'Token',
    'POST /auth/actions/login {"credentials":{"login":"l","password":"p"},"requiredServices":["client","Zave"]}',
    (api) => api.login({ credentials: { login: 'l', password: 'p' }, requiredServices: ['client', 'Zave'] }),
  ],
  [
    'Token',
    'POST /sso-auth/client {"credentials":{"login":"l","password":"p","twoFactorPin":null},"client_id":"SingleSignOn","redirect_url":"//b.example/"}',
    (api) =>
      api.ssoAuth({
        credentials: { login: 'l', password: 'p', twoFactorPin: null },
        client_id: 'SingleSignOn',
        redirect_url: '//b.example/',
      }),
  ],
  // Opening an account
  [
    'LeadModel',
    'POST /client/v1.0/leads {"assent":true,"email":"a@b.ru","firstName":"Анна","lastName":null,"secondName":null,"phone":"79001112233","promo":null,"reglament":true,"site":"lunava","uosType":0,"city":null}',
    (api) => api.getLeads(lead),
  ],
  ['LeadStatusModel', 'GET /client/v1.0/leads/u1/status', (api) => api.getLeadsStatus('u1')],
  ['EsiaNameEqualsModel', 'GET /client/v1.0/leads/u1', (api) => api.esiaNameEquals('u1')],
  [
    'nothing',
    'PUT /client/v1.0/leads/u1/actions/notifyDirection {"direction":"esia"}',
    (api) => api.notifyDirection('u1', 'esia'),
  ],
  [
    'LeadModel',
    'PUT /client/v1.0/leads/u1/esia/actions/saveLeadInfo {"birthDate":"1990-02-01","birthPlace":null,"email":null,"gender":"F","inn":null,"liveAddressStr":null,"regAddressStr":null,"id":"u1"}',
    (api) => api.saveLeadInfo('u1', personalData),
  ],
  [
    'LeadModel',
    'PUT /client/v1.0/leads/u1/actions/dev/updateLeadEsiaInfo {"lastName":"Ли","firstName":null,"secondName":null,"passportSeries":null,"passportNumber":null,"passportIssueId":null,"passportIssueDate":null,"passportIssuedBy":null}',
    (api) => api.updateLeadOnlyDev('u1', new UpdateLeadRequest({ lastName: 'Ли' })),
  ],
  ['LeadModel', 'PUT /client/v1.0/leads/u1/actions/moveFromInfo', (api) => api.moveFromInfo('u1')],
  ['LeadModel', 'PUT /client/v1.0/leads/u1/actions/createClient {}', (api) => api.createClient('u1')],
  ['true', 'GET /client/v1.0/leads/u1/actions/a+b@c.ru/check-email', (api) => api.checkEmail('u1', 'a+b@c.ru')],
  [
    'nothing',
    'GET /client/v1.0/leads/u1/actions/email-verify/a%2Fb@c.ru/request-code',
    (api) => api.sendEmailCode('u1', 'a/b@c.ru'),
  ],
  [
    'answer',
    'POST /client/v1.0/leads/u1/actions/email-verify {"email":"a@b.ru","code":"1"}',
    (api) => api.verifyEmail('u1', { email: 'a@b.ru', code: '1' }),
  ],
  ['LeadSmsModel', 'PUT /client/v1.0/leads/u1/actions/sendRegisterCode', (api) => api.sendRegisterCode('u1')],
  [
    'LeadSmsStatus',
    'PUT /client/v1.0/leads/u1/actions/register {"code":"1","confirmPassword":"p","password":"p","id":"u1","sessionId":"s"}',
    (api) => api.registerCode('u1', registration),
  ],
  ['LeadDocumentsModel', 'POST /client/v1.0/leads/u1/documents', (api) => api.getDocuments('u1')],
  [
    'EdoCodeModel',
    'PUT /client/v1.0/leads/u1/documents/actions/code {"operationId":7}',
    (api) => api.documentSendCode('u1', 7),
  ],
  [
    'LeadModel',
    'PUT /client/v1.0/leads/u1/documents/actions/sign {"id":"u1","code":"1","codeword":"w"}',
    (api) => api.signDocument('u1', { id: 'u1', code: '1', codeword: 'w' }),
  ],
  ['EdoCodeModel', 'PUT /client/v1.0/leads/u1/edo/actions/sendCode', (api) => api.edoSendCode('u1')],
  [
    'LeadModel',
    'PUT /client/v1.0/leads/u1/edo/actions/sign {"code":"1","id":"u1","sessionId":"s"}',
    (api) => api.edoSign('u1', { code: '1', id: 'u1', sessionId: 's' }),
  ],
  ['LeadDocumentsModel', 'POST /client/v1.0/leads/u1/reviewDocuments/create', (api) => api.createReviewDocuments('u1')],
  ['PrepareModel', 'PUT /client/v1.0/leads/u1/reviewDocuments/code', (api) => api.reviewSendCode('u1')],
  [
    'LeadModel',
    'PUT /client/v1.0/leads/u1/reviewDocuments/sign {"code":"1","id":"u1"}',
    (api) => api.reviewSignCode('u1', { code: '1', id: 'u1' }),
  ],
  [
    'SuggestionList',
    'POST /dadata/v1/suggest {"count":10,"query":"Мира 5"}',
    (api) => api.suggestAddresses({ count: 10, query: 'Мира 5' }),
  ],
  // Operations
  [
    'PrepareModel',
    'POST /client/v2.0/operations/prepare {"operationType":"money_input"}',
    (api) => api.prepare(new PrepareTestingRequest({ operationType: 'money_input' })),
  ],
  [
    'PrepareModel',
    'POST /client/v2.0/operations/create agreementNumber=A-1 data={"answers":["1"]} operationType=categorization',
    (api) => api.createOperation({ operationType: 'categorization', data: { answers: ['1'] }, agreementNumber: 'A-1' }),
  ],
  [
    'PrepareModel',
    'POST /client/v2.0/operations/create/json {"operationType":"agreement_open","data":{"edp":false},"agreementNumber":"A-1"}',
    (api) => api.createJson({ operationType: 'agreement_open', data: { edp: false }, agreementNumber: 'A-1' }),
  ],
  [
    'nothing',
    'PUT /client/v2.0/operations/code {"agreementNumber":"1","operationId":7}',
    (api) => api.sendOperationCode('1', 7),
  ],
  [
    'PrepareModel',
    'PUT /client/v2.0/operations/sign {"agreementNumber":"1","confirmationCode":"0042","operationId":9007199254740993}',
    (api) => api.signOtpOperation({ agreementNumber: '1', confirmationCode: '0042', operationId: 9007199254740993n }),
  ],
  ['OperationTestingModel', 'GET /client/v2.0/operations/7', (api) => api.executeOperation(7)],
  // Agreements
  ['BrisolAgreementModel', 'GET /client/v2.0/agreements/A-1', (api) => api.getBrisolAgreement('A-1')],
  [
    'PrepareModel',
    'PUT /client/v1.0/agreements/A-1/actions/create-iis {"data":{"type":"iis-3"}}',
    (api) => api.createIis('A-1', { data: { type: 'iis-3' } }),
  ],
  [
    'PrepareModel',
    'PUT /client/v1.0/agreements/A-1/actions/create-iis-operation',
    (api) => api.createIisOperation('A-1'),
  ],
  [
    'PrepareModel',
    'PUT /client/v1.0/agreements/A-1/actions/sign-iis {"code":"1","operationId":7}',
    (api) => api.signIisOtpOperation('A-1', { code: '1', operationId: 7 }),
  ],
  [
    'PortfolioRequisitesModel[]',
    'GET /client/v2.0/agreements/A-1/requisites',
    (api) => api.getPortfolioRequisites('A-1'),
  ],
  // Tests and the investor profile
  ['TestingCategoryModel[]', 'GET /client/v2.0/categorization/categories', (api) => api.getTestingCategories()],
  ['TestingCategoriesProfileModel', 'GET /client/v2.0/categorization/c1/profile', (api) => api.getTestingProfile('c1')],
  ['CategoryQuizModel', 'GET /client/v2.0/categorization/c1/questions/3', (api) => api.getCategoryQuiz('c1', 3)],
  ['QuestionModel[]', 'GET /client/v1.0/investments/A-1/questions', (api) => api.getInvestmentQuestions('A-1')],
  ['InvestAssetsModel[]', 'GET /client/v1.0/investments/A-1/assets', (api) => api.getInvestAssets('A-1')],
  [
    'nothing',
    'POST /client/v2.0/investments/A-1/validate-test {"answers":["1","2"]}',
    (api) => api.validateTest('A-1', { answers: ['1', '2'] }),
  ],
  // The client
  ['BrisolUserModel', 'GET /client/v2.0/users/P012345', (api) => api.getBrisolUser('12345')],
  ['UserAccountModel', 'GET /client/v2.0/users/79001112233', (api) => api.checkUserStatus('79001112233')],
  [
    'OperationModel[]',
    'GET /client/v1.0/history/A-1/operations?loadDocuments=false&limit=100',
    (api) => api.loadOperationHistory('A-1'),
  ],
  // Top-ups
  [
    'PrepareModel',
    'PUT /client/v1.0/validation/check-money-input {"agreementNumber":"A-1","account":"S1","amount":"1500"}',
    (api) => api.validateTopUp({ agreementNumber: 'A-1', account: 'S1', amount: '1500' }),
  ],
  ['BrisolTopUpLink', 'GET /client/v2.0/operations/7/actions/get-money-input', (api) => api.topUpLink(7)],
  // Reports
  [
    'ReportDates',
    'GET /client/v1.0/agreements/A-1/reports?market=united&timeRange=daily',
    (api) => api.reportDates('A-1', { market: 'united', timeRange: 'daily' }),
  ],
  [
    'bytes',
    'GET /client/v1.0/agreements/A-1/report/united/202403/action/download/pdf',
    (api) => api.downloadPdfReport('A-1', '202403'),
  ],
  ['2023[]', 'GET /client/v1.0/clients/5/get-tax-report-list?company=AP', (api) => api.getTaxReportList(5)],
  [
    'bytes',
    'GET /client/v1.0/clients/5/get-tax-report?year=2023&company=AP',
    (api) => api.downloadTaxReport(5, { year: 2023, company: 'AP' }),
  ],
  // Support
  ['AskQuestionTopicList', 'GET /messagesapi/v1/client/topictypes', (api) => api.topicTypes()],
  ['nothing', 'POST /messagesapi/v2.1/client/topics text=Why? files=a.txt', (api) => api.askQuestion(question)],
])('reads %s from %s', async (result, request, call) => {
  const json = { true: 'true', '2023[]': '[2023]' }[result] ?? (result.endsWith('[]') ? '[{}]' : '{}');
  expect(await operate(BrisolApiService, json, call)).toEqual({ result, requests: [request] });
});

it.each(['', '{}', '"true"'])('refuses %j as the check of an e-mail', async (json) => {
  const check = operate(BrisolApiService, json, (api) => api.checkEmail('u1', 'a@b.ru'));
  await expect(check).rejects.toBeInstanceOf(TypeError);
});
