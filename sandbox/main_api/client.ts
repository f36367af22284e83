import { empty, json, type RoutesFor } from '../backend.ts';
import { textIn } from '../languages.ts';
import { itemBy } from '../lookup.ts';
import { page } from '../paging.ts';
import { pdf } from '../pdf.ts';
import type { Agreement, Client, Notice } from '../world/client.ts';
import { riskProfiles } from '../world/risk_profiles.ts';
import type { World } from '../world/world.ts';

export function writeUser(client: Client) {
  return {
    userId: client.userId,
    login: `+${client.phone}`,
    twoFactor: false,
    mobilePhone: `+${client.phone}`,
    firstName: client.firstName,
    lastName: client.lastName,
    middleName: null,
    countryId: 51,
    isMobileConfirmed: true,
    status: 'Active',
    statusId: 1,
    avatar: null,
    currencyId: 840,
    riskProfileId: client.riskProfileId || null,
    riskProfileName: textIn(client.culture, riskProfiles[client.riskProfileId]?.name ?? ''),
    passedTests: client.passedTests,
    isQualified: false,
    isServiceEnabled: client.agreements.some(({ service }) => service !== null),
    isMarginEnabled: client.agreements.some(({ isMarginEnabled }) => isMarginEnabled),
    role: 'Client',
    roleId: 2,
    externalId: client.clientId,
    isAgreementAccepted: true,
    regDate: client.registeredAt,
    connectionStatus: client.connections.length > 0 ? 'Connected' : 'None',
    culture: client.culture,
    eMail: client.email,
  };
}

function writeAgreement(client: Client, agreement: Agreement) {
  return {
    agreementId: agreement.agreementId,
    userId: client.userId,
    agreement: agreement.number,
    openDate: agreement.openedAt,
    userLogin: `+${client.phone}`,
    closeDate: null,
    status: agreement.status,
    isAfServiceEnabled: agreement.service === 'autofollow',
    isAcServiceEnabled: agreement.service === 'autoconsult',
    isMarginEnabled: agreement.isMarginEnabled,
  };
}

export function writeNotification(client: Client, { notificationId, at, kind, message }: Notice) {
  return {
    notificationId,
    userId: client.userId,
    timestamp: at,
    type: kind,
    severity: 'Info',
    message: textIn(client.culture, message),
  };
}

/** Refuses clients who ask about another user. */
const own = (client: Client, userId: string | undefined) => itemBy([client], 'userId', userId);

const agreementsOf = (client: Client, statuses: readonly string[]) =>
  client.connections.length === 0
    ? []
    : client.agreements
        .filter(({ status }) => statuses.includes(status.toLowerCase()))
        .map((agreement) => writeAgreement(client, agreement));

export const clientRoutes = (world: World): RoutesFor<Client> => ({
  'GET /client/users/:id': ({ params }, client) => json(writeUser(own(client, params.id))),

  'GET /client/agreements': ({ url }, client) => json(agreementsOf(client, url.searchParams.getAll('statuses'))),

  'GET /client/users/:id/agreements': ({ url, params }, client) =>
    json(agreementsOf(own(client, params.id), url.searchParams.getAll('statuses'))),

  'GET /client/agreements/:id': ({ params }, client) =>
    json(writeAgreement(client, itemBy(client.agreements, 'agreementId', params.id))),

  'GET /client/notifications': (request, client) =>
    page(
      request,
      client.notices.map((notice) => writeNotification(client, notice)),
    ),

  'PUT /client/users/:id/applypromocode': ({ params }, client) => {
    own(client, params.id);
    return empty();
  },

  'PUT /client/users/:id/culture': ({ url, params }, client) => {
    const { culture } = own(client, params.id);
    client.culture = url.searchParams.get('culture') ?? culture;
    world.culture = client.culture;
    return empty();
  },

  'GET /report/trades': ({ url }) =>
    pdf(`Trades from ${url.searchParams.get('from')} to ${url.searchParams.get('to')}`),
  'GET /report/advices': ({ url }) =>
    pdf(`Advices from ${url.searchParams.get('from')} to ${url.searchParams.get('to')}`),
});
