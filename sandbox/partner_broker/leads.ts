import { type Backend, bodyOf, empty, json, type SandboxRequest } from '../backend.ts';
import { escaped, htmlPage, leadTo } from '../html_page.ts';
import { itemBy } from '../lookup.ts';
import { pdf } from '../pdf.ts';
import { Refusal } from '../refusal.ts';
import { isSmsCode } from '../sms.ts';
import type { Client } from '../world/client.ts';
import { now } from '../world/dates.ts';
import { openAccount } from '../world/demo_accounts.ts';
import { newClient } from '../world/demo_clients.ts';
import type { World } from '../world/world.ts';
import { checkCode, judged, type OperationBook } from './operation_book.ts';
import type { UnsignedOperation } from './operation_kind.ts';

interface Application {
  readonly firstName: string | null;
  readonly lastName: string | null;
  readonly secondName: string | null;
  readonly phone: string;
  readonly email: string;
}

interface Passport {
  readonly passportSeries: string;
  readonly passportNumber: string;
  readonly passportIssueDate: string;
  readonly passportIssuedBy: string;
  readonly passportIssueId: string;
}

/** Someone who opens an account. */
interface Lead {
  readonly uid: string;
  readonly application: Application;
  readonly confirmedEmails: Set<string>;
  status: string;
  stepUOS: string | null;
  /** What the state services say. */
  fullName: string;
  passport: Passport;
  client: Client | null;
}

const demoPassport: Passport = {
  passportSeries: '4510',
  passportNumber: '482211',
  passportIssueDate: '2015-03-02T00:00:00',
  passportIssuedBy: 'ОВД Тверского района г. Москвы',
  passportIssueId: '770-001',
};

const nameOf = ({ lastName, firstName, secondName }: Partial<Application>) =>
  [lastName, firstName, secondName].filter(Boolean).join(' ');

function writeLead({ uid, application, fullName, passport, status, stepUOS }: Lead) {
  return {
    ...application,
    ...passport,
    uid,
    status,
    stepUOS,
    fullName,
    esiaNameEquals: fullName === nameOf(application),
    regFullName: nameOf(application),
    login: `+${application.phone}`,
  };
}

const toSign = (name: string, titles: readonly string[]): UnsignedOperation => ({
  name,
  data: { success: true },
  documents: titles.map((title) => ({
    title,
    body: `<h2>${title}</h2><p>Документ составлен в электронной форме и подписывается кодом из SMS.</p>`,
  })),
  sign() {},
});
const review = toSign('Ознакомление с информацией', ['Уведомление об ознакомлении']);
const contract = toSign('Договор о брокерском обслуживании', [
  'Заявление на брокерское обслуживание',
  'Заявление на депозитарное обслуживание',
]);

/** Opening an account at the partner broker by phone number, and the state services that tell it who the client is. */
export class Leads {
  private readonly leads: Lead[] = [];

  constructor(
    private readonly world: World,
    private readonly book: OperationBook,
  ) {}

  get routes(): Backend {
    const lead = '/client/v1.0/leads/:uid';
    return {
      'POST /client/v1.0/leads': (request) => this.answer(() => ({ uid: this.open(bodyOf<Application>(request)).uid })),

      [`GET ${lead}/status`]: (request) => {
        const { status, application } = this.of(request);
        return json({ status, direction: null, uosType: 0, parameters: null, login: `+${application.phone}` });
      },
      [`GET ${lead}`]: (request) => json(writeLead(this.of(request))),
      [`PUT ${lead}/actions/notifyDirection`]: (request) => empty(this.of(request) && 204),

      [`PUT ${lead}/actions/sendRegisterCode`]: (request) => this.sendCode(request),
      [`PUT ${lead}/actions/register`]: (request) => this.answer(() => this.register(request)),

      [`GET ${lead}/actions/:email/check-email`]: (request) =>
        json(this.of(request).confirmedEmails.has(request.params.email ?? '')),
      [`GET ${lead}/actions/email-verify/:email/request-code`]: (request) => empty(this.of(request) && 204),
      [`POST ${lead}/actions/email-verify`]: (request) => {
        const { email = '', code } = bodyOf<{ email: string; code: string }>(request);
        const isValid = isSmsCode(code);
        if (isValid) this.of(request).confirmedEmails.add(email);
        return json({ isValid });
      },

      [`PUT ${lead}/esia/actions/saveLeadInfo`]: (request) => this.goOn(request, { status: 'checked' }),
      [`PUT ${lead}/actions/dev/updateLeadEsiaInfo`]: (request) => {
        const { lastName, firstName, secondName, ...passport } = bodyOf<Application & Passport>(request);
        const fullName = nameOf({ lastName, firstName, secondName } as Partial<Application>);
        const [day, month, year] = (passport.passportIssueDate ?? '').split('.');
        const passportIssueDate = `${year}-${month}-${day}T00:00:00`;
        return this.goOn(request, { fullName, passport: { ...demoPassport, ...passport, passportIssueDate } });
      },
      [`PUT ${lead}/actions/createClient`]: (request) => this.goOn(request, {}),

      [`PUT ${lead}/edo/actions/sendCode`]: (request) => this.sendCode(request),
      [`PUT ${lead}/edo/actions/sign`]: (request) =>
        this.sign(request, { status: 'edoSigned', stepUOS: 'review_information' }),

      [`POST ${lead}/reviewDocuments/create`]: (request) => this.prepare(request, review),
      [`PUT ${lead}/reviewDocuments/code`]: (request) => this.sendCode(request),
      [`PUT ${lead}/reviewDocuments/sign`]: (request) => this.sign(request, { stepUOS: 'sign_agreement' }),

      [`POST ${lead}/documents`]: (request) => this.prepare(request, contract),
      [`PUT ${lead}/documents/actions/code`]: (request) => this.sendCode(request),
      [`PUT ${lead}/documents/actions/sign`]: (request) =>
        this.sign(request, { status: 'documentSigned' }, (client) => this.openAccount(client)),
    };
  }

  /** The page where a client lets the partner broker read their data. The name can be changed, to try a mismatch. */
  get stateServices(): Backend {
    const back = 'https://client.brisol.example/open';
    return {
      'GET /request': ({ url }) => {
        const { uid, application } = itemBy(this.leads, 'uid', url.searchParams.get('uid'));
        return htmlPage(
          'Госуслуги',
          `<p>Брокер запрашивает ваши имя, паспорт и ИНН.</p>
  <form action="/request" method="post">
    <input type="hidden" name="uid" value="${uid}" />
    <label>Фамилия, имя, отчество <input name="name" value="${escaped(nameOf(application))}" required /></label>
    <button>Разрешить</button>
  </form>
  <p><a href="${back}?error_code=ESIA-007">Отказать</a></p>`,
        );
      },

      'POST /request': ({ body }) => {
        const form = new URLSearchParams(body.toString());
        const lead = itemBy(this.leads, 'uid', form.get('uid'));
        lead.fullName = form.get('name') ?? '';
        lead.status = 'verified';
        return leadTo(`${back}?uid=${lead.uid}`);
      },
    };
  }

  private open(application: Partial<Application>): Lead {
    const { phone = '', email = '', firstName = null, lastName = null, secondName = null } = application;
    const known = { phone, email, firstName, lastName, secondName };
    const lead: Lead = {
      uid: `lead-${this.world.nextId()}`,
      application: known,
      confirmedEmails: new Set(),
      status: 'new',
      stepUOS: null,
      fullName: nameOf(known),
      passport: demoPassport,
      client: null,
    };
    this.leads.push(lead);
    return lead;
  }

  private of({ params }: SandboxRequest): Lead {
    return itemBy(this.leads, 'uid', params.uid);
  }

  private answer(decide: () => object) {
    return judged(this.world, decide);
  }

  private goOn(request: SandboxRequest, changes: Partial<Lead>) {
    return this.answer(() => ({ uid: Object.assign(this.of(request), changes).uid }));
  }

  private sendCode(request: SandboxRequest) {
    return this.answer(() => ({ sessionId: `session of ${this.of(request).uid}`, repeatTime: 60 }));
  }

  private sign(request: SandboxRequest, changes: Partial<Lead>, make: (client: Client) => void = () => {}) {
    const lead = this.of(request);
    return this.answer(() => {
      checkCode(bodyOf<{ code: string }>(request).code);
      make(this.clientOf(lead));
      return { uid: Object.assign(lead, changes).uid };
    });
  }

  private prepare(request: SandboxRequest, unsigned: UnsignedOperation) {
    const client = this.clientOf(this.of(request));
    const key = this.book.add({ client, agreementNumber: null, operationType: 'agreement_open', unsigned });
    return json({ key, validations: [], hasError: false });
  }

  private clientOf({ client }: Lead): Client {
    if (client === null) throw new Refusal(1003, 'Sign in again');
    return client;
  }

  /** The login is the phone number. If a client already has it, the password has to be theirs. */
  private register(request: SandboxRequest) {
    const lead = this.of(request);
    const { code, password = '' } = bodyOf<{ code: string; password: string }>(request);
    checkCode(code);
    const { phone } = lead.application;
    const known = this.world.clientByPhone(phone);
    if (known !== null && known.password !== password)
      throw new Refusal(1004, 'The phone number is registered already');
    lead.client = known ?? newClient({ userId: this.world.nextId(), phone, password });
    if (known === null) this.world.clients.push(lead.client);
    lead.client.isKnownToCabinet = true;
    lead.status = 'registered';
    return { login: `+${phone}` };
  }

  /** The account stays "Pending": the exchange takes a day to register it. */
  private openAccount(client: Client): void {
    const [agreementId, accountId] = [this.world.nextId(), this.world.nextId()];
    const number = `BR${agreementId}`;
    const agreement = { agreementId, number, openedAt: now(), isMarginEnabled: false, service: null };
    client.agreements.push({ ...agreement, status: 'Active' });
    const place = { accountId, code: `B${accountId}`, agreementId, market: 'MOEX', currency: 'RUB' };
    client.accounts.push(openAccount({ ...place, status: 'Pending', cash: {}, bought: [] }));
  }
}

/** The partner broker's published documents. Any file name is answered. */
export const partnerDocuments: Backend = {
  'GET /openinfo/:file': () => pdf('Disclosure'),
  'GET /openinfo-reglaments/:file': () => pdf('Offer'),
  'GET /upload/docs/:file': () => pdf('Form'),
};
