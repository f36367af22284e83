import { bodyOf, json, type RoutesFor } from '../backend.ts';
import { type Text, type Texts, textIn } from '../languages.ts';
import { itemBy } from '../lookup.ts';
import { onePage } from '../paging.ts';
import { pdfBytes } from '../pdf.ts';
import { Refusal } from '../refusal.ts';
import type { Agreement, Client } from '../world/client.ts';
import { now } from '../world/dates.ts';
import { followingCost } from '../world/strategies.ts';
import type { World } from '../world/world.ts';
import { Confirmations } from './confirmations.ts';

interface Service {
  readonly serviceId: number;
  readonly name: Texts;
  /** HTML. */
  readonly description: Text;
  readonly switch: (agreement: Agreement, isOn: boolean) => void;
}

const following = (serviceId: number, name: Texts, service: Agreement['service']): Service => ({
  serviceId,
  name,
  description: followingCost,
  switch: (agreement, isOn) => {
    agreement.service = isOn ? service : null;
  },
});

const margin = (serviceId: number): Service => ({
  serviceId,
  name: { ru: 'Маржинальная торговля', en: 'Margin trading', hy: 'Մարժինալ առևտուր' },
  description: {
    ru: '<p>Покупайте на сумму больше своей. Заём стоит <b>12%</b> годовых, проценты считаются по дням.</p>',
    en: '<p>Buy for more than you have. Borrowed money costs <b>12%</b> a year, counted by the day.</p>',
    hy: '<p>Գնեք ձեր ունեցածից ավելի գումարով։ Փոխառությունն արժե տարեկան <b>12%</b>՝ օրական հաշվարկով։</p>',
  },
  switch: (agreement, isOn) => {
    agreement.isMarginEnabled = isOn;
  },
});

/** Margin trading has another number in the development environment. */
const services = [
  following(41, { ru: 'Автоследование', en: 'Auto-following', hy: 'Ավտոհետևում' }, 'autofollow'),
  following(42, { ru: 'Автоконсультирование', en: 'Auto-consulting', hy: 'Ավտոխորհրդատվություն' }, 'autoconsult'),
  margin(34),
  margin(74),
];

const documentOf = (serviceActionId: string) => ({ clientFileId: Number(serviceActionId), extension: 'pdf' });

interface StartRequest {
  readonly portfolioCode: string;
  readonly serviceId: number;
}

interface CompleteRequest {
  readonly serviceActionId: string;
  readonly confirmationCode: string;
  readonly confirmationToken: string;
}

/** Switching paid services on and off: start, read the documents, confirm by SMS code. */
export function serviceRoutes(world: World): RoutesFor<Client> {
  const confirmations = new Confirmations();
  const started = new Map<string, { readonly service: Service; readonly agreement: Agreement }>();

  const start: RoutesFor<Client>[string] = (request, client) => {
    const { portfolioCode, serviceId } = bodyOf<StartRequest>(request);
    const service = itemBy(services, 'serviceId', serviceId);
    const { agreementId } = itemBy(client.accounts, 'code', portfolioCode);
    const agreement = itemBy(client.agreements, 'agreementId', agreementId);
    const serviceActionId = String(world.nextId());
    started.set(serviceActionId, { service, agreement });
    const names = {
      name: `Agreement on the service “${service.name.en}”`,
      nameRu: `Соглашение об услуге «${service.name.ru}»`,
      nameAm: `«${service.name.hy}» ծառայության համաձայնագիր`,
    };
    const documents = [{ ...documentOf(serviceActionId), ...names, description: null }];
    return json({ isSuccess: true, serviceId, serviceActionId, unfulfilledRequirements: [], documents });
  };

  const complete =
    (isOn: boolean): RoutesFor<Client>[string] =>
    (request, client) => {
      const { serviceActionId = '', confirmationToken = '', confirmationCode } = bodyOf<CompleteRequest>(request);
      const action = started.get(serviceActionId);
      if (action === undefined) throw new Refusal(209, 'Start anew');
      // The app sends this token back as it came, with the quotes of a JSON string.
      confirmations.check(client.phone, confirmationToken.slice(1, -1), confirmationCode);
      action.service.switch(action.agreement, isOn);
      return json({ isSuccess: true, serviceId: action.service.serviceId, serviceActionId });
    };

  return {
    'GET /service': (_request, { culture }) =>
      onePage(
        services.map(({ serviceId, name, description }) => ({
          serviceId,
          name: textIn(culture, name),
          shortDescription: textIn(culture, name),
          description: textIn(culture, description),
          hasActivationDocuments: true,
          hasDeactivationDocuments: true,
        })),
      ),

    'GET /service/confirmation': (_request, client) => json(confirmations.send(client.phone)),

    'GET /service/action/:action/documents/:file': ({ params }, client) =>
      json({
        ...documentOf(params.file ?? ''),
        clientId: client.clientId,
        fileName: `service-${params.action}`,
        data: pdfBytes('Velkor Invest').toString('base64'),
        updatedAt: now(),
      }),

    'POST /service/activation/start': start,
    'POST /service/deactivation/start': start,
    'POST /service/activation/complete': complete(true),
    'POST /service/deactivation/complete': complete(false),
  };
}
