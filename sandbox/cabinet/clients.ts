import { bodyOf, empty, json, type RoutesFor } from '../backend.ts';
import { clientCodeOf } from '../credentials.ts';
import { itemBy } from '../lookup.ts';
import { onePage } from '../paging.ts';
import { Refusal } from '../refusal.ts';
import type { Client, Requisite } from '../world/client.ts';
import { currencies } from '../world/currencies.ts';
import { dateOf, now } from '../world/dates.ts';
import type { Identity } from '../world/identity.ts';
import type { World } from '../world/world.ts';

const banks = [
  { bankId: 1, name: 'Marvex Bank', nameOfficial: 'Marvex Bank CJSC', bic: 'MRVXAM22', inn: '00045671' },
  { bankId: 2, name: 'Sevan Bank', nameOfficial: 'Sevan Bank OJSC', bic: 'SVBKAM22', inn: '00031842' },
  { bankId: 3, name: 'Ararat Savings', nameOfficial: 'Ararat Savings Bank CJSC', bic: 'ARSBAM22', inn: '00072210' },
];

const correspondent = {
  name: 'Northbridge Correspondent',
  address: '40 Harbour street, Rotterdam',
  swift: 'NRTBNL2R',
  tin: '814207753',
  bic: 'NRTBNL2R',
};

function writeRequisite(requisite: Requisite) {
  return {
    externalRequisiteId: requisite.requisiteId,
    beneficiary: requisite.beneficiary,
    beneficiaryAccount: requisite.account,
    beneficiaryBank: banks.find(({ bankId }) => bankId === requisite.bankId) ?? null,
    intermediaryBank: null,
    lastUsed: requisite.addedAt,
    isDeleted: false,
    currencyId: requisite.currency,
  };
}

const contact = (contactId: number, contactTypeId: string, value: string) => ({
  contactId,
  contactTypeId,
  value,
  priority: 0,
  isDeleted: false,
  isApproved: true,
});

function writePerson({ firstName, lastName, phone, email }: Client, { passport, ...known }: Identity) {
  return {
    firstName,
    lastName,
    secondName: known.secondName,
    dateOfBirth: known.dateOfBirth,
    residency: known.citizenship,
    citizenship: known.citizenship,
    taxNumber: known.taxNumber,
    taxResidenceCountry: known.taxResidenceCountry,
    registrationAddress: known.registrationAddress,
    residentalAddress: known.residentialAddress,
    contacts: [contact(1, 'phone', `+${phone}`), ...(email === null ? [] : [contact(2, 'email', email)])],
    documents: [{ idDocumentId: 1, idDocumentTypeId: 'passport', ...passport, priority: 1 }],
  };
}

function writeClient(client: Client) {
  const { identity, checks } = client;
  if (identity === null) throw new Refusal(203, 'The cabinet does not know this number', { status: 404 });
  return {
    clientId: client.clientId,
    code: clientCodeOf(client),
    clientStatus: 'Active',
    person: writePerson(client, identity),
    clientProfile: {
      occupation: identity.occupation,
      profession: identity.profession,
      annualIncomeMaxBoundary: identity.income,
      authorizedRepresentatives: [],
      turnOvers: [],
    },
    isIndividual: true,
    isResident: true,
    clientDisposalOfFundsId: 'own',
    clientVerification: {
      clientVerificationId: client.clientId,
      regulaCheckedPassLoaded: checks.isPassportRead,
      passDataMatchesIdDocument: checks.isPassportRight,
      regulaLivenessCheckedPassed: checks.isFaceRight,
      passFaceMatchesCam: checks.isFaceRight,
      emailIsVerified: checks.isEmailConfirmed,
      kycApproved: checks.isEmailConfirmed,
      clientSignedPolicy: checks.isAgreementSigned,
      clientSignedAgreement: checks.isAgreementSigned,
      addressProofLoaded: true,
      sourceOfFundsLoaded: true,
      allowKycActions: true,
    },
    requisites: client.requisites.map(writeRequisite),
    riskLevelId: client.riskProfileId,
    profilingLastPassingDateTime: client.profiledAt,
  };
}

interface NewRequisite {
  readonly beneficiary: string;
  readonly beneficiaryAccount: string;
  readonly beneficiaryBankId: number;
  readonly currencyId: string;
}

export const cabinetClientRoutes = (world: World): RoutesFor<Client> => ({
  'GET /Client/portfolios': (_request, client) =>
    json(
      client.accounts.map(({ portfolioId, code, status }) => ({
        portfolioId,
        code,
        marketProviderId: 'DUV',
        date: client.registeredAt,
        tariff: { tariffId: 3, code: 'START', conditions: [], tariffTypeId: 'Basic', name: 'Start', description: '' },
        portfolioStatusId: status,
      })),
    ),

  /** Ignores the code in the path: the token tells who the client is. */
  'GET /Client/:name': (_request, client) => json(writeClient(client)),

  'POST /Client/:id/requisite': (request, client) => {
    const { beneficiary, beneficiaryAccount, beneficiaryBankId, currencyId } = bodyOf<NewRequisite>(request);
    if (!beneficiary || !beneficiaryAccount) throw new Refusal(207, 'Fill in the name and the account');
    client.requisites.push({
      requisiteId: world.nextId(),
      beneficiary,
      account: beneficiaryAccount,
      bankId: beneficiaryBankId ?? 0,
      currency: currencyId ?? '',
      addedAt: now(),
    });
    return empty();
  },

  /** The statement itself goes out by e-mail. */
  'GET /client-report/:portfolio/account-statement-v2': ({ params, url }, client) => {
    itemBy(client.accounts, 'code', params.portfolio);
    const [from = '', to = '', email] = ['from', 'to', 'email'].map((name) => url.searchParams.get(name) ?? '');
    if (from > to || to >= dateOf(Date.now()) || !email)
      throw new Refusal(214, 'There is no statement for this period');
    return empty();
  },

  'GET /Common/banks': () => onePage(banks),

  /** The broker's own bank accounts, to which a client transfers money. */
  'GET /bankdetails': () =>
    json(
      currencies.map((currencyId, index) => ({
        currencyId,
        // Transfers in drams stay in the country, and need no correspondent bank.
        correspondentBank: currencyId === 'AMD' ? null : { ...correspondent, account: `40078${index}` },
        recipientBank: {
          name: 'Marvex Bank CJSC',
          address: '12 Abovyan street, Yerevan',
          swift: 'MRVXAM22',
          recipient: 'Orvane Investments CJSC',
          recipientAccount: `1660 0450 7712 0${index}00`,
          recipientAddress: '3 Northern avenue, Yerevan',
        },
      })),
    ),
});
