import { toBase64 } from '~/platform/base64';
import { one, text } from '~/platform/fields';
import { HttpClient } from '~/platform/http/client';
import { record } from '~/platform/record';
import { settings } from '~/platform/settings';

/** Whose support the client chats with. Its settings have the same name. */
export type Helpdesk = 'helpdesk' | 'brisolHelpdesk';

/** What a helpdesk is told of a client who wants to chat. */
interface Visitor {
  readonly email: string;
  readonly name: string;
  readonly phone: string;
}

class VisitorModel extends record('VisitorModel', { id: text('id') }) {}
class VisitorAnswer extends record('VisitorAnswer', { data: one('data', VisitorModel).required() }) {}

export class SupportRepository {
  /** Announces a client to a helpdesk, and answers with the identifier of their chat. */
  async getSessionId(helpdesk: Helpdesk, { email, name, phone }: Visitor): Promise<string | null> {
    const { url, userName, apiKey } = settings()[helpdesk] ?? {};
    if (!url || !userName || !apiKey) throw new Error(`The settings name no account for the ${helpdesk}`);
    const account = toBase64(new TextEncoder().encode(`${userName}:${apiKey}`));
    const http = new HttpClient({
      baseUrl: `${url}/api`,
      // Failures are logged with their requests, and the log must not show the key.
      interceptors: [{ onError: ({ request }) => void delete request.headers.Authorization }],
    });
    const { data } = await http.send({
      method: 'POST',
      path: '/v2/chat/visitor/id',
      headers: { Authorization: `Basic ${account}`, 'Content-Type': 'application/x-www-form-urlencoded' },
      body: new URLSearchParams({ email, name, phone }).toString(),
    });
    const isObject = typeof data === 'object' && data !== null && !Array.isArray(data);
    return isObject ? VisitorAnswer.fromJson(data).data.id : null;
  }
}
