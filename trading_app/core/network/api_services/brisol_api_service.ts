import { Token } from '~/core/src/common/data/models/session/token';
import { ApiService } from '~/core/src/common/data/network/api_service';
import { boolean, integer, list } from '~/platform/fields';
import { path } from '~/platform/http/address';
import type { HttpAnswer } from '~/platform/http/client';
import { encodeJson, type JsonObject } from '~/platform/json';
import type { Id } from '~/platform/numbers';
import { BrisolTopUpLink } from '~/trading_app/modules/home/data/models/brisol_top_up_link/brisol_top_up_link';
import { BrisolUserModel } from '~/trading_app/modules/home/data/models/brisol_user/brisol_user_model';
import { OperationModel } from '~/trading_app/modules/home/data/models/operation/operation_model';
import { PortfolioRequisitesModel } from '~/trading_app/modules/home/data/models/portfolio_requisites/portfolio_requisites_model';
import { ReportDates } from '~/trading_app/modules/home/data/models/report_dates/report_dates';
import { UserAccountModel } from '~/trading_app/modules/home/data/models/user_account/user_account_model';
import { EdoCodeModel } from '~/trading_app/modules/open_account/data/models/edo_code/edo_code_model';
import { EsiaNameEqualsModel } from '~/trading_app/modules/open_account/data/models/esia_name_equals/esia_name_equals_model';
import { LeadDocumentsModel } from '~/trading_app/modules/open_account/data/models/lead_documents/lead_documents_model';
import { LeadSmsModel, LeadSmsStatus } from '~/trading_app/modules/open_account/data/models/lead_sms/lead_sms_model';
import type { LeadSmsRequest } from '~/trading_app/modules/open_account/data/models/lead_sms_request/lead_sms_request';
import { LeadStatusModel } from '~/trading_app/modules/open_account/data/models/lead_status/lead_status_model';
import { LeadModel } from '~/trading_app/modules/open_account/data/models/leads/lead_model';
import type { LeadRequest } from '~/trading_app/modules/open_account/data/models/leads_request/lead_request';
import type { SaveLeadRequest } from '~/trading_app/modules/open_account/data/models/save_lead_request/save_lead_request';
import { SuggestionList } from '~/trading_app/modules/open_account/data/models/suggestion/suggestion_model';
import type { UpdateLeadRequest } from '~/trading_app/modules/open_account/data/models/update_lead_request/update_lead_request';
import { BrisolAgreementModel } from '~/trading_app/modules/profile/data/models/brisol_agreement/brisol_agreement_model';
import {
  CategoryQuizModel,
  QuestionModel,
} from '~/trading_app/modules/profile/data/models/category_quiz/category_quiz_model';
import { InvestAssetsModel } from '~/trading_app/modules/profile/data/models/invest_assets/invest_assets_model';
import { OperationTestingModel } from '~/trading_app/modules/profile/data/models/operation_testing/operation_testing_model';
import { PrepareModel } from '~/trading_app/modules/profile/data/models/prepare/prepare_model';
import type { PrepareTestingRequest } from '~/trading_app/modules/profile/data/models/prepare/prepare_testing_request';
import {
  TestingCategoriesProfileModel,
  TestingCategoryModel,
} from '~/trading_app/modules/profile/data/models/testing_category/testing_category_model';
import { AskQuestionTopicList } from '~/trading_app/modules/support/data/models/ask_question/ask_question_topic_list';

/** The partner broker's API. A parameter named `body` has the fields that the broker expects. */
export class BrisolApiService extends ApiService {
  // Signing in

  login(body: {
    credentials: { login: string; password: string };
    /** The services that the token shall open. */
    requiredServices: readonly string[];
  }): Promise<Token> {
    return this.record(Token, { method: 'POST', path: '/auth/actions/login', body });
  }

  ssoAuth(body: {
    credentials: { login: string; password: string; twoFactorPin: string | null };
    client_id: string;
    /** Begins with "//". */
    redirect_url: string;
  }): Promise<Token> {
    return this.record(Token, { method: 'POST', path: '/sso-auth/client', body });
  }

  // Opening an account, step by step

  getLeads(request: LeadRequest): Promise<LeadModel> {
    return this.record(LeadModel, { method: 'POST', path: '/client/v1.0/leads', body: request });
  }

  getLeadsStatus(leadId: string): Promise<LeadStatusModel> {
    return this.record(LeadStatusModel, { path: path`/client/v1.0/leads/${leadId}/status` });
  }

  esiaNameEquals(leadId: string): Promise<EsiaNameEqualsModel> {
    return this.record(EsiaNameEqualsModel, { path: path`/client/v1.0/leads/${leadId}` });
  }

  notifyDirection(leadId: string, direction: string): Promise<void> {
    return this.nothing({
      method: 'PUT',
      path: path`/client/v1.0/leads/${leadId}/actions/notifyDirection`,
      body: { direction },
    });
  }

  saveLeadInfo(leadId: string, request: SaveLeadRequest): Promise<LeadModel> {
    return this.record(LeadModel, {
      method: 'PUT',
      path: path`/client/v1.0/leads/${leadId}/esia/actions/saveLeadInfo`,
      body: request,
    });
  }

  /** The production environment has no such call. */
  updateLeadOnlyDev(leadId: string, request: UpdateLeadRequest): Promise<LeadModel> {
    return this.record(LeadModel, {
      method: 'PUT',
      path: path`/client/v1.0/leads/${leadId}/actions/dev/updateLeadEsiaInfo`,
      body: request,
    });
  }

  moveFromInfo(leadId: string): Promise<LeadModel> {
    return this.record(LeadModel, { method: 'PUT', path: path`/client/v1.0/leads/${leadId}/actions/moveFromInfo` });
  }

  createClient(leadId: string): Promise<LeadModel> {
    return this.record(LeadModel, {
      method: 'PUT',
      path: path`/client/v1.0/leads/${leadId}/actions/createClient`,
      body: {},
    });
  }

  checkEmail(leadId: string, email: string): Promise<boolean> {
    const check = path`/client/v1.0/leads/${leadId}/actions/${email}/check-email`;
    return this.value(boolean().required(), { path: check });
  }

  sendEmailCode(leadId: string, email: string): Promise<void> {
    return this.nothing({ path: path`/client/v1.0/leads/${leadId}/actions/email-verify/${email}/request-code` });
  }

  verifyEmail(leadId: string, body: { email: string; code: string }): Promise<HttpAnswer> {
    return this.send({ method: 'POST', path: path`/client/v1.0/leads/${leadId}/actions/email-verify`, body });
  }

  sendRegisterCode(leadId: string): Promise<LeadSmsModel> {
    return this.record(LeadSmsModel, {
      method: 'PUT',
      path: path`/client/v1.0/leads/${leadId}/actions/sendRegisterCode`,
    });
  }

  registerCode(leadId: string, request: LeadSmsRequest): Promise<LeadSmsStatus> {
    return this.record(LeadSmsStatus, {
      method: 'PUT',
      path: path`/client/v1.0/leads/${leadId}/actions/register`,
      body: request,
    });
  }

  getDocuments(leadId: string): Promise<LeadDocumentsModel> {
    return this.record(LeadDocumentsModel, { method: 'POST', path: path`/client/v1.0/leads/${leadId}/documents` });
  }

  documentSendCode(leadId: string, operationId: Id): Promise<EdoCodeModel> {
    return this.record(EdoCodeModel, {
      method: 'PUT',
      path: path`/client/v1.0/leads/${leadId}/documents/actions/code`,
      body: { operationId },
    });
  }

  signDocument(leadId: string, body: { id: string; code: string; codeword: string }): Promise<LeadModel> {
    return this.record(LeadModel, {
      method: 'PUT',
      path: path`/client/v1.0/leads/${leadId}/documents/actions/sign`,
      body,
    });
  }

  edoSendCode(leadId: string): Promise<EdoCodeModel> {
    return this.record(EdoCodeModel, { method: 'PUT', path: path`/client/v1.0/leads/${leadId}/edo/actions/sendCode` });
  }

  edoSign(leadId: string, body: { code: string; id: string; sessionId: string }): Promise<LeadModel> {
    return this.record(LeadModel, { method: 'PUT', path: path`/client/v1.0/leads/${leadId}/edo/actions/sign`, body });
  }

  createReviewDocuments(leadId: string): Promise<LeadDocumentsModel> {
    return this.record(LeadDocumentsModel, {
      method: 'POST',
      path: path`/client/v1.0/leads/${leadId}/reviewDocuments/create`,
    });
  }

  reviewSendCode(leadId: string): Promise<PrepareModel> {
    return this.record(PrepareModel, { method: 'PUT', path: path`/client/v1.0/leads/${leadId}/reviewDocuments/code` });
  }

  reviewSignCode(leadId: string, body: { code: string; id: string }): Promise<LeadModel> {
    return this.record(LeadModel, {
      method: 'PUT',
      path: path`/client/v1.0/leads/${leadId}/reviewDocuments/sign`,
      body,
    });
  }

  suggestAddresses(body: { count: number; query: string }): Promise<SuggestionList> {
    return this.record(SuggestionList, { method: 'POST', path: '/dadata/v1/suggest', body });
  }

  // Operations: prepared or created, then signed with a code

  prepare(request: PrepareTestingRequest): Promise<PrepareModel> {
    return this.record(PrepareModel, {
      method: 'POST',
      path: '/client/v2.0/operations/prepare',
      body: request,
    });
  }

  createOperation(given: {
    agreementNumber: string;
    data: JsonObject | null;
    operationType: string;
  }): Promise<PrepareModel> {
    const body = new FormData();
    body.set('agreementNumber', given.agreementNumber);
    body.set('data', encodeJson(given.data));
    body.set('operationType', given.operationType);
    return this.record(PrepareModel, { method: 'POST', path: '/client/v2.0/operations/create', body });
  }

  createJson(body: { operationType: string; data: JsonObject; agreementNumber: string }): Promise<PrepareModel> {
    return this.record(PrepareModel, { method: 'POST', path: '/client/v2.0/operations/create/json', body });
  }

  sendOperationCode(agreementNumber: string, operationId: Id): Promise<void> {
    return this.nothing({
      method: 'PUT',
      path: '/client/v2.0/operations/code',
      body: { agreementNumber, operationId },
    });
  }

  signOtpOperation(body: {
    agreementNumber: string;
    confirmationCode: string;
    operationId: Id;
  }): Promise<PrepareModel> {
    return this.record(PrepareModel, { method: 'PUT', path: '/client/v2.0/operations/sign', body });
  }

  executeOperation(operationId: Id): Promise<OperationTestingModel> {
    return this.record(OperationTestingModel, { path: path`/client/v2.0/operations/${operationId}` });
  }

  // Agreements

  getBrisolAgreement(agreementNumber: string): Promise<BrisolAgreementModel> {
    return this.record(BrisolAgreementModel, { path: path`/client/v2.0/agreements/${agreementNumber}` });
  }

  createIis(agreementNumber: string, body: { data: { type: string } }): Promise<PrepareModel> {
    return this.record(PrepareModel, {
      method: 'PUT',
      path: path`/client/v1.0/agreements/${agreementNumber}/actions/create-iis`,
      body,
    });
  }

  createIisOperation(agreementNumber: string): Promise<PrepareModel> {
    return this.record(PrepareModel, {
      method: 'PUT',
      path: path`/client/v1.0/agreements/${agreementNumber}/actions/create-iis-operation`,
    });
  }

  signIisOtpOperation(agreementNumber: string, body: { code: string; operationId: Id }): Promise<PrepareModel> {
    return this.record(PrepareModel, {
      method: 'PUT',
      path: path`/client/v1.0/agreements/${agreementNumber}/actions/sign-iis`,
      body,
    });
  }

  getPortfolioRequisites(agreementNumber: string): Promise<readonly PortfolioRequisitesModel[]> {
    const requisites = path`/client/v2.0/agreements/${agreementNumber}/requisites`;
    return this.records(PortfolioRequisitesModel, { path: requisites });
  }

  // Tests and the investor profile

  getTestingCategories(): Promise<readonly TestingCategoryModel[]> {
    return this.records(TestingCategoryModel, { path: '/client/v2.0/categorization/categories' });
  }

  getTestingProfile(clientId: string): Promise<TestingCategoriesProfileModel> {
    const profile = path`/client/v2.0/categorization/${clientId}/profile`;
    return this.record(TestingCategoriesProfileModel, { path: profile });
  }

  getCategoryQuiz(clientId: string, categoryId: Id): Promise<CategoryQuizModel> {
    const questions = path`/client/v2.0/categorization/${clientId}/questions/${categoryId}`;
    return this.record(CategoryQuizModel, { path: questions });
  }

  getInvestmentQuestions(agreementNumber: string): Promise<readonly QuestionModel[]> {
    return this.records(QuestionModel, { path: path`/client/v1.0/investments/${agreementNumber}/questions` });
  }

  getInvestAssets(agreementNumber: string): Promise<readonly InvestAssetsModel[]> {
    return this.records(InvestAssetsModel, { path: path`/client/v1.0/investments/${agreementNumber}/assets` });
  }

  validateTest(agreementNumber: string, body: { answers: readonly string[] }): Promise<void> {
    return this.nothing({
      method: 'POST',
      path: path`/client/v2.0/investments/${agreementNumber}/validate-test`,
      body,
    });
  }

  // The client

  getBrisolUser(agreementNumber: string): Promise<BrisolUserModel> {
    return this.record(BrisolUserModel, { path: path`/client/v2.0/users/P0${agreementNumber}` });
  }

  checkUserStatus(login: string): Promise<UserAccountModel> {
    return this.record(UserAccountModel, { path: path`/client/v2.0/users/${login}` });
  }

  /** The last hundred operations, without their documents. */
  loadOperationHistory(agreementNumber: string): Promise<readonly OperationModel[]> {
    return this.records(OperationModel, {
      path: path`/client/v1.0/history/${agreementNumber}/operations`,
      query: { loadDocuments: false, limit: 100 },
    });
  }

  // Top-ups by card

  validateTopUp(body: { agreementNumber: string; account: string; amount: string }): Promise<PrepareModel> {
    return this.record(PrepareModel, { method: 'PUT', path: '/client/v1.0/validation/check-money-input', body });
  }

  topUpLink(operationId: Id): Promise<BrisolTopUpLink> {
    return this.record(BrisolTopUpLink, {
      path: path`/client/v2.0/operations/${operationId}/actions/get-money-input`,
    });
  }

  // Reports

  reportDates(agreementNumber: string, query: { market: string; timeRange: string }): Promise<ReportDates> {
    return this.record(ReportDates, { path: path`/client/v1.0/agreements/${agreementNumber}/reports`, query });
  }

  /** Takes a month as in "202403", or a day as in "20240301". */
  downloadPdfReport(agreementNumber: string, date: string): Promise<Uint8Array<ArrayBuffer>> {
    return this.bytes({
      path: path`/client/v1.0/agreements/${agreementNumber}/report/united/${date}/action/download/pdf`,
    });
  }

  /** The years that have a tax report. */
  getTaxReportList(clientId: Id): Promise<readonly number[]> {
    const years = path`/client/v1.0/clients/${clientId}/get-tax-report-list?company=AP`;
    return this.value(list(null, integer()).required(), { path: years });
  }

  downloadTaxReport(clientId: Id, query: { year: number; company: string }): Promise<Uint8Array<ArrayBuffer>> {
    return this.bytes({ path: path`/client/v1.0/clients/${clientId}/get-tax-report`, query });
  }

  // Support

  topicTypes(): Promise<AskQuestionTopicList> {
    return this.record(AskQuestionTopicList, { path: '/messagesapi/v1/client/topictypes' });
  }

  askQuestion(body: FormData): Promise<void> {
    return this.nothing({ method: 'POST', path: '/messagesapi/v2.1/client/topics', body });
  }
}
