import { ApiService } from '~/core/src/common/data/network/api_service';
import { boolean, id, object, text } from '~/platform/fields';
import { path, present } from '~/platform/http/address';
import type { HttpCall } from '~/platform/http/client';
import { decodeJson, type JsonObject } from '~/platform/json';
import { type Id, realText } from '~/platform/numbers';
import {
  ServiceActionDoc,
  ServiceActivationResponse,
} from '~/trading_app/modules/strategy/data/models/service_activation';
import { BanksResponse } from '~/trading_app/quenna_invest/modules/add_bank_details/data/models/banks_response';
import { ConfirmSmsCodeResponse } from '~/trading_app/quenna_invest/modules/auth/data/models/confirm_sms_code_response';
import { PasswordChangeRequiredResponse } from '~/trading_app/quenna_invest/modules/auth/data/models/password_change_required_response';
import { ConversionCurrenciesModel } from '~/trading_app/quenna_invest/modules/convert/data/models/conversion_currencies_model';
import { CurrencyPairRateModel } from '~/trading_app/quenna_invest/modules/convert/data/models/currency_pair_rate_model';
import { CurrencyRateList } from '~/trading_app/quenna_invest/modules/convert/data/models/currency_rate_model';
import { LivenessCheckResponse } from '~/trading_app/quenna_invest/modules/create_account_new/data/models/liveness_check_response';
import { RegisterLoginResponse } from '~/trading_app/quenna_invest/modules/create_account_new/data/models/register_login_response';
import { UploadPassportResponse } from '~/trading_app/quenna_invest/modules/create_account_new/data/models/upload_passport_response';
import { ClientFileResponse } from '~/trading_app/quenna_invest/modules/invest_profile/data/models/client_file_response';
import { Portfolio } from '~/trading_app/quenna_invest/modules/invest_profile/data/models/portfolio';
import type { QuestionRequest } from '~/trading_app/quenna_invest/modules/invest_profile/data/models/question_request';
import { RiskProfile } from '~/trading_app/quenna_invest/modules/invest_profile/data/models/risk_profile';
import { RiskProfilingProcessingResponse } from '~/trading_app/quenna_invest/modules/invest_profile/data/models/risk_profiling_processing_response';
import { ServiceListResponse } from '~/trading_app/quenna_invest/modules/strategy/data/models/service_list_response';
import {
  CashInCommissions,
  TariffCommissions,
} from '~/trading_app/quenna_invest/modules/top_up/data/top_up_commissions/top_up_commissions';
import { VelkorRequisites } from '~/trading_app/quenna_invest/modules/top_up/data/velkor_requisites/velkor_requisites';
import { ClientModel } from '~/trading_app/quenna_invest/modules/withdrawal/data/models/client_model';
import { CurrencyAsset } from '~/trading_app/quenna_invest/modules/withdrawal/data/models/currency_asset';
import type { MoneyTransfer } from '~/trading_app/quenna_invest/modules/withdrawal/data/models/money_transfer';

interface ServiceCompletion {
  readonly portfolioCode: string;
  readonly serviceActionId: string;
  readonly confirmationCode: string;
  readonly confirmationToken: string;
}

/** The text that stands in JSON, perhaps encoded twice. One that is no JSON stays as it is. */
function withoutJson(text: string): string {
  if (!text.startsWith('"')) return text;
  try {
    return withoutJson(String(decodeJson(text)));
  } catch {
    return text;
  }
}

/**
 * The home broker's cabinet, where its clients open accounts, move money and choose services. A parameter named `body`
 * has the fields that the cabinet expects.
 */
export class CabinApiService extends ApiService {
  /** A text as it came, with its quotes. */
  private async quotedText(call: HttpCall): Promise<string> {
    const { data } = await this.send({ ...call, answerAs: 'text' });
    if (data === '') throw new TypeError('The cabinet answered with nothing');
    return data as string;
  }

  /** A text without its quotes: the cabinet sends some of them as JSON. */
  private async text(call: HttpCall): Promise<string> {
    const plain = withoutJson((await this.quotedText(call)).trim());
    return plain.replaceAll('\\n', '\n').replace(/["\\]/g, '');
  }

  // Opening an account

  /** Answers with the token that confirms the login. */
  registerPhone(phoneNumber: string, turnstileToken: string): Promise<string> {
    return this.text({
      method: 'POST',
      path: '/ClientRegistration/register-phone',
      body: { phoneNumber, userActionSource: 'Lunava', turnstileToken },
    });
  }

  /** Answers with the token that registers the login. */
  confirmLogin(body: { login: string; confirmationCode: string; token: string }): Promise<string> {
    return this.text({ method: 'POST', path: '/ClientRegistration/confirm-login', body });
  }

  registerLogin(given: {
    login: string;
    password: string;
    token: string;
    languageId: string;
  }): Promise<RegisterLoginResponse> {
    return this.record(RegisterLoginResponse, {
      method: 'POST',
      path: '/ClientRegistration/register-login',
      body: { ...given, clientSourceId: 'Lunava' },
    });
  }

  /** The names of countries, by their keys. */
  async getCountries(): Promise<Readonly<Record<string, string>>> {
    const countries = await this.value(object().required(), { path: '/Common/countries' });
    const { read } = text().required();
    return Object.fromEntries(Object.entries(countries).map(([key, name]) => [key, read(name)]));
  }

  getUserClient(clientId: string): Promise<ClientModel> {
    return this.record(ClientModel, { path: path`/Client/${clientId}` });
  }

  createProfile(body: JsonObject): Promise<void> {
    return this.nothing({ method: 'POST', path: '/ClientRegistration/create-profile', body });
  }

  uploadFile(body: JsonObject, clientId: Id): Promise<UploadPassportResponse> {
    return this.record(UploadPassportResponse, { method: 'POST', path: path`/Client/${clientId}/files`, body });
  }

  updateProfilePassport(body: JsonObject): Promise<UploadPassportResponse> {
    return this.record(UploadPassportResponse, {
      method: 'PATCH',
      path: '/ClientRegistration/update-profile',
      body,
    });
  }

  livenessCheck(given: { body: JsonObject; clientId: Id; transactionId: string }): Promise<LivenessCheckResponse> {
    const { body, clientId, transactionId } = given;
    return this.record(LivenessCheckResponse, {
      method: 'POST',
      path: path`/ClientRegistration/${clientId}/liveness-check`,
      query: { transactionId },
      body,
    });
  }

  checkDocumentUniqueness(clientId: Id): Promise<boolean> {
    return this.value(boolean().required(), {
      method: 'POST',
      path: path`/ClientRegistration/${clientId}/verification/id-document-uniqueness`,
    });
  }

  /** Has a code sent by e-mail, and answers with the token that goes with it. */
  emailGetCode(email: string): Promise<string> {
    return this.text({ method: 'POST', path: '/ClientRegistration/email-get-code', query: { email } });
  }

  /** Answers with the contact's identifier. */
  addEmailContact(body: JsonObject, clientId: Id): Promise<Id> {
    return this.value(id().required(), { method: 'POST', path: path`/Client/${clientId}/contact`, body });
  }

  confirmEmail(body: JsonObject, clientId: Id): Promise<void> {
    return this.nothing({ method: 'PUT', path: path`/ClientRegistration/${clientId}/email-confirmation`, body });
  }

  updateLanguage(clientId: Id, language: string): Promise<void> {
    return this.nothing({ method: 'PATCH', path: path`/Client/${clientId}/language`, query: { language } });
  }

  getClientDocument(clientId: Id, fileType: string): Promise<ClientFileResponse> {
    return this.record(ClientFileResponse, { path: path`/Client/${clientId}/document`, query: { fileType } });
  }

  getApplicationAgreement(clientId: Id): Promise<ClientFileResponse> {
    return this.record(ClientFileResponse, { path: path`/ClientRegistration/${clientId}/application-agreement` });
  }

  getOpeningApplication(clientId: Id): Promise<ClientFileResponse> {
    return this.record(ClientFileResponse, { path: path`/Client/${clientId}/opening-application` });
  }

  getMultiSignToken(clientId: Id, docIds: readonly Id[]): Promise<string> {
    return this.text({ path: path`/Client/${clientId}/sign/multiple`, query: { docIds } });
  }

  signMultipleDocuments(body: JsonObject, clientId: Id): Promise<void> {
    return this.nothing({ method: 'POST', path: path`/Client/${clientId}/sign/multiple`, body });
  }

  createAdditionalAccount(clientId: string): Promise<void> {
    return this.nothing({
      method: 'POST',
      path: path`/clientregistration/${clientId}/portfolio`,
      body: { marketProviderId: 'DUV' },
    });
  }

  // Changing the password

  /** Answers with the token that confirms the code. */
  getResetPasswordSmsCode(login: string): Promise<string> {
    return this.text({ path: path`/reset-password/lunava/sms-code/${login}` });
  }

  confirmResetPassword(
    login: string,
    body: { confirmationCode: string; token: string },
  ): Promise<ConfirmSmsCodeResponse> {
    return this.record(ConfirmSmsCodeResponse, {
      method: 'POST',
      path: path`/reset-password/lunava/sms-code/${login}`,
      body,
    });
  }

  changePassword(body: { login: string; sessionToken: string; newPassword: string }): Promise<void> {
    return this.nothing({ method: 'PATCH', path: '/reset-password/lunava/change-password', body });
  }

  /** Ends a change that is still open, so that another can begin. */
  cancelResetPassword(login: string): Promise<void> {
    return this.nothing({ method: 'POST', path: path`/reset-password/lunava/cancel/${login}` });
  }

  checkPasswordChangeRequired(login: string): Promise<PasswordChangeRequiredResponse> {
    return this.record(PasswordChangeRequiredResponse, {
      method: 'POST',
      path: path`/reset-password/lunava/password-change-required/${login}`,
    });
  }

  // Services: started, then completed with a code

  getServices(language: string): Promise<ServiceListResponse> {
    return this.record(ServiceListResponse, { path: '/service', query: { pageSize: 1000, pageNum: 1, language } });
  }

  startServiceActivation(portfolioCode: string, serviceId: Id): Promise<ServiceActivationResponse> {
    return this.record(ServiceActivationResponse, {
      method: 'POST',
      path: '/service/activation/start',
      body: { portfolioCode, serviceId },
    });
  }

  /** Has a code sent to the client, and answers with its token, which goes back in the quotes that it came in. */
  getServiceConfirmation(portfolioCode: string, serviceActionId: string): Promise<string> {
    return this.quotedText({ path: '/service/confirmation', query: { portfolioCode, serviceActionId } });
  }

  getServiceActionDoc(given: { docId: Id; portfolioCode: string; serviceActionId: string }): Promise<ServiceActionDoc> {
    return this.record(ServiceActionDoc, {
      path: path`/service/action/${given.serviceActionId}/documents/${given.docId}`,
      query: { portfolioCode: given.portfolioCode },
    });
  }

  completeServiceActivation(body: ServiceCompletion): Promise<ServiceActivationResponse> {
    return this.record(ServiceActivationResponse, { method: 'POST', path: '/service/activation/complete', body });
  }

  startServiceDeactivation(portfolioCode: string, serviceId: Id): Promise<ServiceActivationResponse> {
    return this.record(ServiceActivationResponse, {
      method: 'POST',
      path: '/service/deactivation/start',
      body: { portfolioCode, serviceId },
    });
  }

  completeServiceDeactivation(body: ServiceCompletion): Promise<ServiceActivationResponse> {
    return this.record(ServiceActivationResponse, { method: 'POST', path: '/service/deactivation/complete', body });
  }

  // Money

  /** Answers with the number of the order that the wallet is to pay. */
  getReplenishmentOrder({ portfolioId, amount }: { portfolioId: Id; amount: number }): Promise<Id> {
    return this.value(id().required(), {
      method: 'POST',
      path: '/tamblo/replenishment/order',
      query: { amount: realText(amount), portfolioId },
    });
  }

  /** Answers with the address where the client pays by card. */
  replenishment(given: { portfolioId: Id; amount: string; currency: string }): Promise<string> {
    const { portfolioId, amount, currency } = given;
    return this.text({ path: '/Replenishment/form', query: { portfolioId, amount, currency } });
  }

  getTariffCommissions(portfolioId: Id): Promise<TariffCommissions> {
    return this.record(TariffCommissions, { path: '/Tariff', query: { portfolioId } });
  }

  getCashInCommissions(portfolioId: Id): Promise<CashInCommissions> {
    return this.record(CashInCommissions, { path: '/marvex/cash-in-commissions', query: { portfolioId } });
  }

  getRequisites(): Promise<readonly VelkorRequisites[]> {
    return this.records(VelkorRequisites, { path: '/bankdetails' });
  }

  /** The first twenty banks of Armenia. */
  getBanks(): Promise<BanksResponse> {
    return this.record(BanksResponse, {
      path: '/Common/banks',
      query: { query: '', page: 1, pageSize: 20, sortString: '', onlyArmenianBanks: true },
    });
  }

  addBankDetails(
    body: { beneficiary: string; beneficiaryAccount: string; beneficiaryBankId: Id; currencyId: string },
    clientId: Id,
  ): Promise<void> {
    return this.nothing({ method: 'POST', path: path`/Client/${clientId}/requisite`, body });
  }

  getWithdrawCurrencies(portfolioCode: string, currency: string): Promise<readonly CurrencyAsset[]> {
    return this.records(CurrencyAsset, {
      path: path`/ClientOperations/portfolio/${portfolioCode}/positions`,
      query: { currency },
    });
  }

  /** Has a code sent to the client, and answers with the token that goes with it. */
  confirmationWithdraw(operationId: string | null, source: string | null): Promise<string> {
    return this.text({ path: '/clientoperations/confirmation', query: present({ source, operationId }) });
  }

  moneyTransfer(transfer: MoneyTransfer): Promise<void> {
    return this.nothing({ method: 'POST', path: '/ClientOperations/moneytransfer', body: transfer });
  }

  makeConversation(
    portfolioCode: string,
    body: {
      confirmationCode: string;
      confirmationToken: string;
      currencyToBuy: string;
      currencyToSell: string;
      totalValueToSell: string;
    },
  ): Promise<void> {
    return this.nothing({
      method: 'POST',
      path: path`/clientoperations/portfolio/${portfolioCode}/conversions`,
      body,
    });
  }

  conversionCurrencies(): Promise<ConversionCurrenciesModel> {
    return this.record(ConversionCurrenciesModel, { path: '/marvex/conversion-currencies' });
  }

  currencyPairRate(given: { sellCurrency: string; buyCurrency: string }): Promise<CurrencyPairRateModel> {
    const { sellCurrency, buyCurrency } = given;
    return this.record(CurrencyPairRateModel, { path: '/marvex/rate', query: { sellCurrency, buyCurrency } });
  }

  rates(): Promise<CurrencyRateList> {
    return this.record(CurrencyRateList, { path: '/marvex/rates' });
  }

  // The investor profile and reports

  getRiskProfile(clientId: Id, languageId: string | null): Promise<RiskProfile> {
    const query = present({ clientId, languageId });
    return this.record(RiskProfile, { path: '/Profiling/riskProfiling', query });
  }

  getRiskProfileDescription(clientId: Id, languageId: string): Promise<string> {
    return this.text({ path: path`/Client/${clientId}/risk-profile`, query: { languageId } });
  }

  processRiskProfile(answers: readonly QuestionRequest[], clientId: Id): Promise<RiskProfilingProcessingResponse> {
    return this.record(RiskProfilingProcessingResponse, {
      method: 'POST',
      path: '/Profiling/riskProfiling/processing',
      body: { clientId, answers: answers.map((answer) => answer.toJson()) },
    });
  }

  /** Has a code sent to the client, and answers with the token that goes with it. */
  getProfilingSignToken(): Promise<string> {
    return this.text({ path: '/Profiling/sign' });
  }

  completeProfiling(body: {
    clientId: Id;
    profileResultId: Id;
    confirmationCode: string;
    token: string;
  }): Promise<void> {
    return this.nothing({ method: 'POST', path: '/Profiling/riskProfiling/complete', body });
  }

  getClientFile(clientId: Id, fileId: Id): Promise<ClientFileResponse> {
    return this.record(ClientFileResponse, { path: path`/Client/${clientId}/files/${fileId}` });
  }

  /** Has the statement sent by e-mail. */
  requestAccountStatementV2(given: { portfolio: string; from: string; to: string; email: string }): Promise<void> {
    const { portfolio, from, to, email } = given;
    return this.nothing({
      path: path`/client-report/${portfolio}/account-statement-v2`,
      query: { from, to, email },
    });
  }

  getPortfolios(): Promise<readonly Portfolio[]> {
    return this.records(Portfolio, { path: '/Client/portfolios' });
  }
}
