import { CoreL10n } from '~/core/generated/l10n';
import { XString } from '~/core/src/extensions/string_extension';
import { sl } from '~/platform/locator';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import { BrisolApiService } from '~/trading_app/core/network/api_services/brisol_api_service';
import type { Suggestion } from '~/trading_app/modules/open_account/data/models/suggestion/suggestion_model';
import { type AddressState, PersonalDataState } from './personal_data_state';

export type AddressName = 'passportAddress' | 'realAddress';
type Changes = Parameters<PersonalDataState['copyWith']>[0];

/** What an address lacks, or an empty text. Only one without a house number keeps the client from going on. */
function complaint(address: Suggestion | null): string {
  const { fillTheField, streetNotSpecified, houseNotSpecified, noPostalCode } = CoreL10n.current;
  if (address === null) return fillTheField;
  if (address.streetNotSpecified) return streetNotSpecified;
  if (!address.isHouse) return houseNotSpecified;
  return address.hasPostalCode ? '' : noPostalCode;
}

/** The client's personal data. The partner broker checks the e-mail address and suggests addresses meanwhile. */
export class PersonalDataCubit extends SessionCubit<PersonalDataState> {
  private readonly api = sl(BrisolApiService);

  /** `getLead` answers with the identifier of the client's lead. */
  constructor(private readonly getLead: () => string) {
    super(new PersonalDataState());
  }

  edit(changes: Changes): void {
    this.change(changes);
  }

  /** The partner broker knows some addresses already: these need no code. */
  setEmail(email: string): void {
    this.change({ email });
    this.dropLoad('email');
    if (!XString.isValidEmail(email)) return;
    void this.launch(this.api.checkEmail(this.getLead(), email), {
      load: 'email',
      resultData: (isEmailVerified) => this.change({ isEmailVerified }),
    });
  }

  emailVerified(): void {
    this.dropLoad('email');
    this.change({ isEmailVerified: true });
  }

  /** Clears the second address, so that none is sent that the client does not see. */
  setSameAddress(sameAddress: boolean): void {
    this.change({ sameAddress });
    this.changeAddress('realAddress', { chosen: null, error: '' });
  }

  async searchAddress(name: AddressName, query: string): Promise<void> {
    await this.launch(this.api.suggestAddresses({ count: 10, query }), {
      load: name,
      resultData: ({ suggestions }) => this.changeAddress(name, { suggestions: suggestions ?? [] }),
    });
  }

  /** Null clears the address. */
  setAddress(name: AddressName, chosen: Suggestion | null): void {
    this.changeAddress(name, { chosen, error: complaint(chosen) });
  }

  /** Says what is wrong with the addresses. True when nothing is. */
  checkAddresses(): boolean {
    const names: AddressName[] = this.state.sameAddress ? ['passportAddress'] : ['passportAddress', 'realAddress'];
    return names.map((name) => this.checkAddress(name)).every(Boolean);
  }

  private checkAddress(name: AddressName): boolean {
    const { chosen } = this.state[name];
    if (chosen?.isHouse) return true;
    const { fillTheField, addressNotFound } = CoreL10n.current;
    this.changeAddress(name, { error: chosen === null ? fillTheField : addressNotFound });
    return false;
  }

  private changeAddress(name: AddressName, changes: Parameters<AddressState['copyWith']>[0]): void {
    this.change({ [name]: this.state[name].copyWith(changes) });
  }
}
