import { type Backend, json, type SandboxAnswer, type SandboxRequest } from './backend.ts';
import { escaped, htmlPage, leadTo } from './html_page.ts';
import { type Texts, textIn } from './languages.ts';
import { pdf } from './pdf.ts';
import { Refusal } from './refusal.ts';

const FILES = 'https://files.orvane.example';

const title: Texts = { ru: 'Поддержка', en: 'Support', hy: 'Աջակցություն' };
const greeting: Texts = {
  ru: 'Здравствуйте! Чем помочь?',
  en: 'Hello! How can we help?',
  hy: 'Բարև Ձեզ։ Ինչո՞վ կարող ենք օգնել։',
};
const reply: Texts = {
  ru: 'Всё, что нужно знать, здесь:',
  en: 'All you need to know is here:',
  hy: 'Այն ամենը, ինչ պետք է իմանալ, այստեղ է․',
};
const links: readonly (readonly [address: string, label: Texts])[] = [
  ['/omnichannel/download/1', { ru: 'Тарифы', en: 'Rates', hy: 'Սակագներ' }],
  ['/statement', { ru: 'Ваша справка', en: 'Your statement', hy: 'Ձեր տեղեկանքը' }],
];
const send: Texts = { ru: 'Отправить', en: 'Send', hy: 'Ուղարկել' };
const message: Texts = { ru: 'Сообщение', en: 'Message', hy: 'Հաղորդագրություն' };

const style = `<style>
  .own { justify-self: end; background: #1d4fd7; color: #fff; }
  .own, .theirs { padding: 10px 14px; border-radius: 14px; overflow-wrap: anywhere; }
  .theirs { justify-self: start; background: #eef1f6; }
  .theirs a { display: block; margin-top: 8px; color: #1d4fd7; }
</style>`;

function chatPage(address: URL, language: string, said: readonly string[]): SandboxAnswer {
  const culture = language === 'arm' ? 'hy' : language;
  const sent = links.map(([href, label]) => `<a href="${href}">${textIn(culture, label)}</a>`).join('');
  const answer = `<p class="theirs">${textIn(culture, reply)}${sent}</p>`;
  const page = htmlPage(
    textIn(culture, title),
    `${style}<p class="theirs">${textIn(culture, greeting)}</p>
  ${said.map((text) => `<p class="own">${escaped(text)}</p>${answer}`).join('')}
  <form action="${escaped(address.pathname + address.search)}" method="post">
    <input name="text" aria-label="${textIn(culture, message)}" placeholder="${textIn(culture, message)}" required />
    <button>${textIn(culture, send)}</button>
  </form>
  <script>scrollTo(0, document.body.scrollHeight);</script>`,
  );
  return { ...page, headers: { ...page.headers, 'set-cookie': 'visitor=known; Path=/; Secure; HttpOnly' } };
}

/** The chat with support: its page, and the API to which the app announces a client by its own `account`. */
export function helpdesk(account: string): Backend {
  /** What each visitor has said. */
  const chats = new Map<string, string[]>();
  const chatOf = ({ url }: SandboxRequest) => {
    const chat = chats.get(url.searchParams.get('id') ?? '');
    if (chat === undefined) throw new Refusal(404, 'There is no such chat', { status: 404 });
    return chat;
  };
  const show = (request: SandboxRequest) => chatPage(request.url, request.params.language ?? '', chatOf(request));
  const take = (request: SandboxRequest) => {
    chatOf(request).push(new URLSearchParams(request.body.toString()).get('text') ?? '');
    return show(request);
  };
  const known = (give: () => SandboxAnswer) => (request: SandboxRequest) =>
    request.headers.cookie === 'visitor=known' ? give() : htmlPage('Sign in', '');

  return {
    'POST /api/v2/chat/visitor/id': ({ headers, body }) => {
      const [, credentials = ''] = headers.authorization?.split(' ') ?? [];
      if (Buffer.from(credentials, 'base64').toString() !== account) throw new Refusal(401, '', { status: 401 });
      const id = `${new URLSearchParams(body.toString()).get('email')}#1`;
      if (!chats.has(id)) chats.set(id, []);
      return json({ data: { id } });
    },
    'GET /:language/omnichannel/chat/': show,
    'POST /:language/omnichannel/chat/': take,
    'GET /chat/:language/omnichannel/chat/': show,
    'POST /chat/:language/omnichannel/chat/': take,
    'GET /omnichannel/download/:file': known(() => leadTo(`${FILES}/rates`)),
    'GET /statement': known(() => {
      const file = pdf('Statement');
      return { ...file, headers: { ...file.headers, 'content-disposition': 'attachment; filename="statement.pdf"' } };
    }),
  };
}

/** The host of the helpdesks' files. It must not get the cookie of the chat. */
export const helpdeskFiles: Backend = {
  'GET /rates': ({ headers }) => {
    if (headers.cookie !== undefined) throw new Refusal(400, 'This cookie is for another host', { status: 400 });
    return pdf('Rates');
  },
};
