import { bodyOf, empty, json, type RoutesFor } from '../backend.ts';
import type { Faces } from '../faces.ts';
import { pdfBytes } from '../pdf.ts';
import { Refusal } from '../refusal.ts';
import type { Client } from '../world/client.ts';
import { dateOf, now } from '../world/dates.ts';
import { openAccount } from '../world/demo_accounts.ts';
import type { Address, Identity, Passport } from '../world/identity.ts';
import { openAnother } from '../world/new_accounts.ts';
import type { World } from '../world/world.ts';
import { Confirmations } from './confirmations.ts';
import { countriesFor } from './countries.ts';

/** The issuer that is read from every photo of a passport. Clients who enter another one have to correct it. */
const AUTHORITY = '001';

interface Profile extends Omit<Identity, 'income' | 'passport'> {
  readonly firstName: string;
  readonly lastName: string;
  readonly clientIdDocument: Passport;
  readonly incomeVolume: string;
  readonly residentialAddress: Address | null;
}

interface Signature {
  readonly code: string;
  readonly token: string;
}

const documents = ['AccountOpeningApplication', 'ApplicationAgreement', 'PersonalDataProcessingConsent'] as const;

function writeDocument(client: Client, fileTypeId: (typeof documents)[number]) {
  return {
    clientFileId: documents.indexOf(fileTypeId) + 1,
    fileTypeId,
    clientId: client.clientId,
    fileName: fileTypeId,
    extension: 'pdf',
    data: pdfBytes(`${fileTypeId} of client ${client.clientId}`).toString('base64'),
    updatedAt: now(),
  };
}

/** The steps by which a client who has signed in opens their first account. */
export function openingRoutes(world: World, faces: Faces): RoutesFor<Client> {
  const confirmations = new Confirmations();

  const identityOf = ({ identity }: Client) => {
    if (identity === null) throw new Refusal(212, 'Tell who you are first');
    return identity;
  };

  const checkExpiry = ({ expiryDate }: Passport) => {
    if (expiryDate < dateOf(Date.now())) {
      throw new Refusal(210, 'The document has expired', { type: 'IdDocumentExpired' });
    }
  };

  const belongsToOther = (client: Client, { number }: Passport) =>
    world.clients.some((other) => other !== client && other.identity?.passport.number === number);

  /** Compares what the client has typed with what the photo of their passport says. */
  const readPassport = (client: Client) => {
    const { issuedBy } = identityOf(client).passport;
    const isRight = issuedBy === AUTHORITY;
    client.checks.isPassportRead = true;
    client.checks.isPassportRight = isRight;
    const mismatch = { propertyName: 'Issued by', enteredValue: issuedBy, parsedValue: AUTHORITY };
    return json({ parsingOk: true, dataMatchOk: isRight, parsingErrors: [], mismatches: isRight ? [] : [mismatch] });
  };

  /** Opens an account without money. The main API shows it once the client has a connection. */
  const openFirstAccount = (client: Client) => {
    const agreementId = world.nextId();
    client.agreements.push({
      agreementId,
      number: `BR${client.clientId}`,
      openedAt: now(),
      status: 'Active',
      isMarginEnabled: false,
      service: null,
    });
    const code = `V${client.clientId}01`;
    const place = { accountId: world.nextId(), code, agreementId, market: 'GTN', currency: 'USD' };
    client.accounts.push(openAccount({ ...place, cash: {}, bought: [] }));
  };

  return {
    'GET /Common/countries': (_request, client) => json(countriesFor(client)),

    'POST /ClientRegistration/create-profile': (request, client) => {
      const { firstName, lastName, clientIdDocument, incomeVolume, ...told } = bodyOf<Profile>(request) as Profile;
      if (client.identity !== null) throw new Refusal(213, 'There is a profile already');
      checkExpiry(clientIdDocument);
      client.identity = { ...told, income: incomeVolume, passport: clientIdDocument };
      client.firstName = firstName;
      client.lastName = lastName;
      client.clientId = world.nextId();
      return empty();
    },

    'POST /Client/:id/files': (request, client) => {
      if (!bodyOf<{ data: string }>(request).data) throw new Refusal(214, 'The picture is empty');
      return readPassport(client);
    },

    'PATCH /ClientRegistration/update-profile': (request, client) => {
      const told = bodyOf<Profile>(request) as Profile;
      const identity = identityOf(client);
      checkExpiry(told.clientIdDocument);
      client.firstName = told.firstName;
      client.lastName = told.lastName;
      identity.secondName = told.secondName;
      identity.dateOfBirth = told.dateOfBirth;
      Object.assign(identity.passport, told.clientIdDocument);
      return readPassport(client);
    },

    'POST /ClientRegistration/:id/liveness-check': ({ url }, client) => {
      const matchSuccess = faces.hasChecked(url.searchParams.get('transactionId'));
      client.checks.isFaceRight = matchSuccess;
      return json({ livenessCheckSuccess: matchSuccess, code: 0, message: null, matchSuccess, matchInfoMsg: null });
    },

    'POST /ClientRegistration/:id/verification/id-document-uniqueness': (_request, client) =>
      json(!belongsToOther(client, identityOf(client).passport)),

    'POST /clientregistration/:id/portfolio': (_request, client) => {
      const [agreement] = client.agreements;
      if (agreement === undefined) throw new Refusal(212, 'Tell who you are first');
      openAnother(world, client, { agreementId: agreement.agreementId, market: 'GTN', currency: 'USD', iis: false });
      return empty();
    },

    'PATCH /Client/:id/language': ({ url }, client) => {
      client.culture = url.searchParams.get('language')?.replace('am', 'hy') ?? client.culture;
      return empty();
    },

    'POST /Client/:id/contact': (request, client) => {
      client.email = bodyOf<{ value: string }>(request).value ?? null;
      return json(world.nextId());
    },

    'POST /ClientRegistration/email-get-code': ({ url }) =>
      json(confirmations.send(url.searchParams.get('email') ?? '')),

    'PUT /ClientRegistration/:id/email-confirmation': (request, client) => {
      const { email = '', code, token } = bodyOf<Signature & { email: string }>(request);
      confirmations.check(email, token, code);
      client.checks.isEmailConfirmed = true;
      return empty();
    },

    'GET /Client/:id/opening-application': (_request, client) =>
      json(writeDocument(client, 'AccountOpeningApplication')),
    'GET /ClientRegistration/:id/application-agreement': (_request, client) =>
      json(writeDocument(client, 'ApplicationAgreement')),
    'GET /Client/:id/document': (_request, client) => json(writeDocument(client, 'PersonalDataProcessingConsent')),

    'GET /Client/:id/sign/multiple': (_request, client) => json(confirmations.send(client.phone)),

    'POST /Client/:id/sign/multiple': (request, client) => {
      const { token, code } = bodyOf<Signature>(request);
      confirmations.check(client.phone, token, code);
      if (!client.checks.isAgreementSigned) openFirstAccount(client);
      client.checks.isAgreementSigned = true;
      return empty();
    },
  };
}
