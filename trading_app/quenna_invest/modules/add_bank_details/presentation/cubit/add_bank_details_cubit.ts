import { CoreL10n } from '~/core/generated/l10n';
import { value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import type { Id } from '~/platform/numbers';
import { record } from '~/platform/record';
import { orLookUp } from '~/trading_app/core/common/is_answered';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import { CabinApiService } from '~/trading_app/core/network/api_services/cabin_api_service';
import type { BankInfo } from '~/trading_app/quenna_invest/modules/add_bank_details/data/models/banks_response';
import type { Requisite } from '~/trading_app/quenna_invest/modules/withdrawal/data/models/client_model';
import { GetUserClientUseCase } from '~/trading_app/quenna_invest/modules/withdrawal/domain/use_cases/withdrawal_use_cases';

type BankDetails = Parameters<CabinApiService['addBankDetails']>[0];

const plain = (text: string) => text.replace(/\s/g, '').toUpperCase();

const noErrors = { error: '', bankError: '', currencyError: '', accountNumberError: '', fullNameError: '' };

export class VelkorAddBankDetailsState extends record('VelkorAddBankDetailsState', {
  loading: value(false),
  /** The cabinet is saving the account. */
  isAdding: value(false),
  /** Why the account was not saved, or the list of banks did not load. */
  error: value(''),
  bankError: value(''),
  currencyError: value(''),
  accountNumberError: value(''),
  fullNameError: value(''),
  success: value(false),
  banks: value<readonly BankInfo[]>([]),
  selectedBank: value<BankInfo | null>(null),
  selectedCurrency: value<string | null>(null),
}) {}

/** Saves another bank account of the client. */
export class VelkorAddBankDetailsCubit extends SessionCubit<VelkorAddBankDetailsState> {
  private readonly api = sl(CabinApiService);
  private readonly getClient = sl(GetUserClientUseCase);

  constructor(private readonly clientId: Id) {
    super(new VelkorAddBankDetailsState());
    void this.loadBanks();
  }

  async loadBanks(): Promise<void> {
    this.change({ error: '' });
    await this.launch(this.api.getBanks(), {
      loading: (loading) => this.change({ loading }),
      resultData: ({ list }) => this.change({ banks: list }),
      errorData: (error) => this.change({ error }),
    });
  }

  selectBank(selectedBank: BankInfo): void {
    this.change({ selectedBank, bankError: '' });
  }

  selectCurrency(selectedCurrency: string): void {
    this.change({ selectedCurrency, currencyError: '' });
  }

  /** Reports the first field that is missing, or sends the form. */
  async addBankDetails(accountNumber: string, fullName: string): Promise<void> {
    const { selectedBank, selectedCurrency } = this.state;
    const { pleaseSelectBank, pleaseSelectAccountCurrency, accountNumberIsRequired, fullNameIsRequired } =
      CoreL10n.current;
    const beneficiary = fullName.trim();
    const beneficiaryAccount = accountNumber.trim();
    this.change(noErrors);
    if (selectedBank === null) this.change({ bankError: pleaseSelectBank });
    else if (selectedCurrency === null) this.change({ currencyError: pleaseSelectAccountCurrency });
    else if (beneficiaryAccount === '') this.change({ accountNumberError: accountNumberIsRequired });
    else if (beneficiary === '') this.change({ fullNameError: fullNameIsRequired });
    else {
      const beneficiaryBankId = selectedBank.bankId;
      const details = { beneficiary, beneficiaryAccount, beneficiaryBankId, currencyId: selectedCurrency };
      await this.once('add', () =>
        // Looks the account up after a lost answer: a retry would save it twice.
        this.launch(
          orLookUp(
            () => this.api.addBankDetails(details, this.clientId),
            () => this.has(details),
          ),
          {
            loading: (isAdding) => this.change({ isAdding, loading: isAdding }),
            resultData: () => this.change({ success: true }),
            errorData: (error) => this.change({ error }),
          },
        ),
      );
    }
  }

  /** Not true for an account whose bank or name the client has corrected since its answer was lost. */
  private async has({ beneficiary, beneficiaryAccount, beneficiaryBankId, currencyId }: BankDetails): Promise<boolean> {
    const { requisites } = await this.getClient.execute();
    const isSame = (saved: Requisite) =>
      !saved.isDeleted &&
      plain(saved.beneficiaryAccount) === plain(beneficiaryAccount) &&
      plain(saved.beneficiary) === plain(beneficiary) &&
      (saved.beneficiaryBank?.bankId ?? beneficiaryBankId) === beneficiaryBankId &&
      saved.matchesWithdrawalCurrency(currencyId);
    return requisites?.some(isSame) ?? false;
  }
}
