import { empty, formOf, json, type RoutesFor } from '../backend.ts';
import { type Texts, textIn } from '../languages.ts';
import { Refusal } from '../refusal.ts';
import type { Client } from '../world/client.ts';

const topics: Readonly<Record<string, Texts>> = {
  trading: { ru: 'Торговля', en: 'Trading', hy: 'Առևտուր' },
  money: { ru: 'Ввод и вывод денег', en: 'Paying in and out', hy: 'Գումարի մուտք և ելք' },
  documents: { ru: 'Документы и отчёты', en: 'Documents and reports', hy: 'Փաստաթղթեր և հաշվետվություններ' },
};

/** Questions to the partner broker's support, which answers by e-mail. */
export const supportRoutes: RoutesFor<Client> = {
  'GET /messagesapi/v1/client/topictypes': (_request, { culture }) => {
    const list = Object.entries(topics).map(([name, text], index) => ({
      id: index + 1,
      name,
      displayName: textIn(culture, text),
    }));
    return json({ list, total: list.length });
  },

  'POST /messagesapi/v2.1/client/topics': async (request) => {
    const form = await formOf(request);
    const [topic, text] = [form.get('topicType'), form.get('text')];
    if (typeof topic !== 'string' || !(topic in topics) || !text) throw new Refusal(3003, 'Write what it is about');
    return empty();
  },
};
