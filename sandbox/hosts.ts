import type { Backend } from './backend.ts';
import { brokerSite } from './broker_site.ts';
import { cabinet } from './cabinet/cabinet.ts';
import { Captcha } from './captcha.ts';
import { addressesOf, environments } from './environments.ts';
import { Faces } from './faces.ts';
import { helpdesk, helpdeskFiles } from './helpdesk.ts';
import { textIn } from './languages.ts';
import { Live } from './live.ts';
import { loginApi } from './login_api.ts';
import { mainApi } from './main_api/main_api.ts';
import { Leads, partnerDocuments } from './partner_broker/leads.ts';
import { loginPage } from './partner_broker/login_page.ts';
import { OperationBook } from './partner_broker/operation_book.ts';
import { partnerBroker } from './partner_broker/partner_broker.ts';
import { cardGateway, Payments, wallet } from './payments.ts';
import type { PhoneMessages } from './phone_messages.ts';
import { remoteConfig } from './remote_config/remote_config.ts';
import { research } from './research.ts';
import type { Stream } from './streams.ts';
import { testPage } from './test_page.ts';
import type { Notice } from './world/client.ts';
import { World } from './world/world.ts';

interface Hosts {
  readonly world: World;
  readonly captcha: Captcha;
  readonly live: Live;
  readonly backends: Readonly<Record<string, Backend>>;
  readonly streams: Readonly<Record<string, Stream>>;
}

/** The stand-ins for everything outside the phone, by host name. */
export function openHosts(phones: PhoneMessages): Hosts {
  const world = new World();
  world.onChange((client, _channel, kind, subject) => {
    const { push, message } = subject as Notice;
    if (kind === 'notification' && push) phones.send({ ...push, body: textIn(client.culture, message) });
  });
  const live = new Live(world);
  const payments = new Payments(world);
  const captcha = new Captcha();
  const faces = new Faces();
  const book = new OperationBook(world);
  const leads = new Leads(world, book);
  const partner = partnerBroker(world, payments, leads, book);
  const clientCabinet = cabinet(world, payments, faces);
  const environmentAddresses = environments.map(addressesOf);
  const hostOf = (address: string) => new URL(address).host;
  return {
    world,
    captcha,
    live,
    backends: {
      'config.velkor.example': remoteConfig,
      'captcha.velkor.example': captcha.service,
      'test.velkor.example': testPage,
      'faces.velkor.example': faces.service,
      'faces-dev.velkor.example': faces.service,
      ...Object.fromEntries(
        environmentAddresses.flatMap(({ api, login, guestToken }) => [
          [hostOf(api), mainApi(world)],
          [hostOf(login), loginApi(world, guestToken)],
        ]),
      ),
      'api.orvane.example': partner,
      'api-dev.orvane.example': partner,
      'gateway.brisol.example': leads.stateServices,
      'docs.brisol.example': partnerDocuments,
      'brisol-login.example': loginPage(world),
      'dev.brisol-login.example': loginPage(world),
      'cabin.orvane.example': clientCabinet,
      'cabin-dev.orvane.example': clientCabinet,
      'www.orvane.example': brokerSite,
      'help.orvane.example': helpdesk('app@orvane.example:00000000-0000-0000-0000-000000000001'),
      'help.brisol.example': helpdesk('app@brisol.example:00000000-0000-0000-0000-000000000002'),
      'files.orvane.example': helpdeskFiles,
      'api.kestor.example': research(world),
      'banking.tamblo.example': wallet(payments),
      'www.payanyway.example': cardGateway(payments),
    },
    streams: Object.fromEntries(
      environmentAddresses.flatMap(({ notifications, market }) => [
        [notifications, live.notifications.accept],
        [market, live.market.accept],
      ]),
    ),
  };
}
