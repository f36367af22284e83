import { json, type RoutesFor } from '../backend.ts';
import { itemBy } from '../lookup.ts';
import type { Agreement, Client } from '../world/client.ts';

const fullName = ({ firstName, lastName }: Client) => `${lastName} ${firstName}`;

function writeAgreement(client: Client, { agreementId, number, openedAt, status }: Agreement) {
  const accounts = client.accounts.filter((account) => account.agreementId === agreementId);
  return {
    cid: String(client.clientId),
    agreementNumber: number,
    agreementType: 'brokerage',
    agreementDate: openedAt,
    agreementCloseDate: null,
    investmentProfile: { date: openedAt, investorType: 'moderate', version: 1 },
    portfolios: accounts.map(({ code, currency, market }) => ({
      accountNumber: code,
      service: 'trading',
      currencies: [currency],
      registered: openedAt,
      marketType: market,
    })),
    status: status === 'Active' ? 1 : 0,
    statusName: status,
    isIis: accounts.some(({ iis }) => iis),
    isIis3: false,
    isActive: status === 'Active',
  };
}

function writeClient(client: Client) {
  return {
    clientId: client.clientId,
    phoneLogin: `+${client.phone}`,
    fullName: fullName(client),
    type: 'individual',
    registrationDate: client.registeredAt,
    kvalInvestor: false,
    nonResident: false,
    hasIis: client.accounts.some(({ iis }) => iis),
    phones: [{ value: `+${client.phone}`, type: 1, typeCode: 'mobile', typeName: 'Mobile' }],
    addresses: [],
    agreements: client.agreements.map((agreement) => writeAgreement(client, agreement)),
    emails: client.email === null ? [] : [client.email],
    lastName: client.lastName,
    firstName: client.firstName,
    birthDate: '1988-04-17',
    citizenship: 'Armenia',
  };
}

/** How far a client is with opening an account. Here all have finished; `Leads` has the others. */
function writeStatus(client: Client) {
  return {
    isEmailVerified: client.email !== null,
    registerStatus: 'finished',
    uid: null,
    registrationDate: client.registeredAt,
    fullName: fullName(client),
    phone: `+${client.phone}`,
    email: client.email,
    login: `+${client.phone}`,
    status: 'finished',
    agreementNumber: client.agreements[0]?.number,
    hasAgreement: client.agreements.length > 0,
    hasIIS: client.accounts.some(({ iis }) => iis),
    clientId: client.clientId,
    lastName: client.lastName,
    firstName: client.firstName,
  };
}

export const partnerClientRoutes: RoutesFor<Client> = {
  /** `:who` is "P0" and the number of an agreement for the client's record, or a phone number for `writeStatus`. */
  'GET /client/v2.0/users/:who': ({ params: { who = '' } }, client) =>
    json(who.startsWith('P0') ? writeClient(client) : writeStatus(client)),

  'GET /client/v2.0/agreements/:number': ({ params }, client) =>
    json(writeAgreement(client, itemBy(client.agreements, 'number', params.number))),
};
