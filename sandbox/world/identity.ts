export interface Passport {
  number: string;
  issuedBy: string;
  issueDate: string;
  expiryDate: string;
}

export interface Address {
  readonly country: string | null;
  readonly region: string;
  readonly city: string;
  readonly streetName: string;
  readonly houseNumber: string;
  readonly flatNumber: string | null;
  readonly postalIndex: string;
}

/** Who someone is, as they have told the cabinet. */
export interface Identity {
  secondName: string | null;
  dateOfBirth: string;
  readonly citizenship: string;
  readonly taxNumber: string | null;
  readonly taxResidenceCountry: string | null;
  readonly occupation: string | null;
  readonly profession: string | null;
  readonly income: string | null;
  readonly registrationAddress: Address | null;
  readonly residentialAddress: Address | null;
  readonly passport: Passport;
}

/** What the cabinet has checked before someone gets an account. */
export interface Checks {
  isPassportRead: boolean;
  isPassportRight: boolean;
  isFaceRight: boolean;
  isEmailConfirmed: boolean;
  isAgreementSigned: boolean;
}

const every = (isPassed: boolean): Checks => ({
  isPassportRead: isPassed,
  isPassportRight: isPassed,
  isFaceRight: isPassed,
  isEmailConfirmed: isPassed,
  isAgreementSigned: isPassed,
});

export const nothingChecked = () => every(false);
export const allChecked = () => every(true);

export const demoIdentity: Identity = {
  secondName: null,
  dateOfBirth: '1988-04-17',
  citizenship: 'AM',
  taxNumber: null,
  taxResidenceCountry: null,
  occupation: null,
  profession: null,
  income: null,
  registrationAddress: null,
  residentialAddress: null,
  passport: { number: 'AN0482211', issuedBy: '001', issueDate: '2019-03-02', expiryDate: '2039-03-02' },
};
