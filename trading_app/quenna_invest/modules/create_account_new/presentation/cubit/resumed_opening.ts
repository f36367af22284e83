import { CoreL10n } from '~/core/generated/l10n';
import { orSay } from '~/core/src/common/config/launch';
import { isRefusal, refusalType } from '~/core/src/extensions/response_extension';
import { sl } from '~/platform/locator';
import type { Id } from '~/platform/numbers';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import { RecentSet, untilSeen } from '~/trading_app/core/common/settled';
import { l } from '~/trading_app/core/logging/log_service';
import { CabinApiService } from '~/trading_app/core/network/api_services/cabin_api_service';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { turnstileSiteKey } from '~/trading_app/core/widgets/turnstile_site_key';
import { QuennaInvestAuthUseCase } from '~/trading_app/modules/authorization/domain/use_cases/quenna_invest_auth_use_case';
import type { Signing } from '~/trading_app/modules/common/presentation/signing/docs_signing_cubit';
import {
  contactOf,
  identityDocument,
} from '~/trading_app/quenna_invest/modules/create_account_new/data/models/client_forms';
import { OpenAccountDrafts } from '~/trading_app/quenna_invest/modules/create_account_new/data/repository/open_account_drafts';
import { CheckPassportUseCase } from '~/trading_app/quenna_invest/modules/create_account_new/domain/use_cases/check_passport_use_case';
import { LearnClientCodeUseCase } from '~/trading_app/quenna_invest/modules/create_account_new/domain/use_cases/client_code_use_cases';
import { OpeningDocumentsUseCase } from '~/trading_app/quenna_invest/modules/create_account_new/domain/use_cases/opening_documents_use_case';
import type { ClientModel } from '~/trading_app/quenna_invest/modules/withdrawal/data/models/client_model';
import { GetUserClientUseCase } from '~/trading_app/quenna_invest/modules/withdrawal/domain/use_cases/withdrawal_use_cases';
import type { VelkorOpenAccountState } from './velkor_open_account_state';

export type Changes = Parameters<VelkorOpenAccountState['copyWith']>[0];

/** Refusals of the client's document after which they cannot go on in the app. */
const finalRefusals = ['IdDocumentExpired', 'IdDocumentAlreadyRegistered'];

/** Clients who have just signed. A stale answer of the cabinet would have them sign again. */
const signed = new RecentSet<Id>();

/**
 * Finds the step at which a returning client left off. The cabinet knows what it has checked, and the phone what the
 * client has typed.
 */
export abstract class ResumedOpening extends SessionCubit<VelkorOpenAccountState> {
  protected readonly api = sl(CabinApiService);
  protected readonly drafts = sl(OpenAccountDrafts);
  protected readonly learnClientCode = sl(LearnClientCodeUseCase);
  protected readonly checkPassport = sl(CheckPassportUseCase);
  private readonly secureStorage = sl(SecureStorage);
  private readonly signIn = sl(QuennaInvestAuthUseCase);
  private readonly getClient = sl(GetUserClientUseCase);
  private readonly getDocuments = sl(OpeningDocumentsUseCase);

  protected async start(): Promise<void> {
    this.change({ turnstileSiteKey: await turnstileSiteKey() });
    await this.resume();
  }

  /** Finds the step to go on with, also as the retry after a failure. */
  async resume(): Promise<void> {
    this.change({ step: 'loading' });
    let isRefused = false;
    const signingIn = this.signInAgain().catch((failure) => {
      isRefused = isRefusal(failure);
      throw failure;
    });
    await this.launch(signingIn);
    await this.launch(this.findStep(), {
      resultData: (changes) => this.change(changes),
      // Where the stored password was refused, the client confirms the phone again, and can change the password there.
      errorData: () => this.change({ step: isRefused ? 'step1Phone' : 'unknown' }),
    });
  }

  /** Renews the access token, which may name a client code that the phone does not have yet. */
  private async signInAgain(): Promise<void> {
    const login = await this.secureStorage.getLogin();
    const password = await this.secureStorage.getPassword();
    if (!login || !password) return;
    await this.signIn.execute({ login, password });
    await this.learnClientCode.execute();
  }

  protected async findStep(): Promise<Changes> {
    const phoneNumber = (await this.secureStorage.getLogin()) ?? '';
    this.change({ phoneNumber, ...(await this.drafts.read()) });
    if (await this.secureStorage.getOrvaneClientCode()) return this.findCheck(await this.reloadClient());
    const isRegistered = Boolean(await this.secureStorage.quennaInvestToken());
    return { step: 'step1Phone', step1Phase: isRegistered ? 'verificationMessage' : 'phoneInput' };
  }

  /** The first thing that the cabinet still has to check. */
  private async findCheck(client: ClientModel): Promise<Changes> {
    const { clientId, clientVerification: passed } = client;
    if (passed.clientSignedAgreement || signed.has(clientId)) return { step: 'step9Success' };
    if (passed.emailIsVerified) return this.prepareSigning(client);
    if (passed.passFaceMatchesCam) {
      // Checks again: a client who was refused here could otherwise go on by leaving and coming back.
      return { step: (await this.api.checkDocumentUniqueness(clientId)) ? 'step6Email' : 'error' };
    }
    if (!passed.regulaCheckedPassLoaded) return { step: 'step4Document' };
    return passed.passDataMatchesIdDocument ? { step: 'step5Liveness' } : this.resumeWithMismatches();
  }

  /** Asks the cabinet again where the photo of the passport differs from what the client has entered. */
  private async resumeWithMismatches(): Promise<Changes> {
    const { client } = this;
    if (identityDocument(client.person) === null) return { step: 'step4Document' };
    this.change({ step: 'step4Document', isFetchingMismatches: true });
    const checking = this.orEnd(this.checkPassport.repeat(client));
    const answer = await this.launch(checking, { errorData: (error) => this.fail(error) });
    const mismatches = answer?.mismatches ?? [];
    const isRight = answer !== undefined && mismatches.length === 0;
    return { isFetchingMismatches: false, mismatches, ...(isRight && { step: 'step5Liveness' }) };
  }

  /** Only those whom the broker has approved may sign. */
  protected async prepareSigning({ clientId, clientVerification }: ClientModel): Promise<Changes> {
    if (!clientVerification.kycApproved && !clientVerification.polixisApproved) return { step: 'error' };
    const { velkorOpenAccountDocumentsNotLoaded } = CoreL10n.current;
    const documents = await orSay(this.getDocuments.execute(clientId), velkorOpenAccountDocumentsNotLoaded);
    const { sign, ...signing } = documents.signing;
    const signOnce: Signing['sign'] = async (code) => {
      await this.orEnd(sign(code));
      signed.add(clientId);
    };
    return { ...documents, step: 'step7Sign', signing: { ...signing, sign: signOnce } };
  }

  protected reloadClient(): Promise<ClientModel> {
    return orSay(this.readClient(), CoreL10n.current.velkorOpenAccountClientNotReloaded);
  }

  /**
   * Reloads the client after a step until `isTold` finds its result: at first, some servers still answer with the
   * client as they were before it.
   */
  protected async reloadClientAfterStep(isTold: (client: ClientModel) => boolean = () => true): Promise<ClientModel> {
    const reading = untilSeen(async () => isTold(await this.readClient()));
    await orSay(reading, CoreL10n.current.velkorOpenAccountClientNotReloaded);
    return this.client;
  }

  private async readClient(): Promise<ClientModel> {
    const clientModel = await this.getClient.execute();
    l('VelkorOpenAccountCubit', `clientId: ${clientModel.clientId}`);
    this.change({ clientModel, phoneNumber: contactOf(clientModel, 'phone') ?? this.state.phoneNumber });
    return clientModel;
  }

  /** Fails before the client has a profile: only the steps after that need it. */
  protected get client(): ClientModel {
    const { clientModel } = this.state;
    if (clientModel === null) throw new Error('The client has no profile yet');
    return clientModel;
  }

  /** Reports an error, unless the `error` step says already that the client cannot go on. */
  protected fail(error: string): void {
    if (this.state.step === 'error') return;
    this.tellOnce({ error });
  }

  /** Shows the `error` step after a refusal that is final. */
  protected async orEnd<T>(request: Promise<T>): Promise<T> {
    try {
      return await request;
    } catch (failure) {
      if (finalRefusals.includes(refusalType(failure) ?? '')) this.change({ step: 'error' });
      throw failure;
    }
  }
}
