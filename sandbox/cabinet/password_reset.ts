import { type Backend, bodyOf, empty, json } from '../backend.ts';
import { Refusal } from '../refusal.ts';
import type { Client } from '../world/client.ts';
import type { World } from '../world/world.ts';
import { Confirmations } from './confirmations.ts';

interface PasswordChange {
  readonly login: string;
  readonly sessionToken: string;
  readonly newPassword: string;
}

/** Lets a client of the partner bank set a password before they have signed in. */
export function passwordResetRoutes(world: World): Backend {
  const confirmations = new Confirmations();
  /** The clients whose code was right, by the token with which they may now set a password. */
  const sessions = new Map<string, Client>();

  const clientOf = (login = '') => {
    const client = world.clientByPhone(login);
    if (client === null || client.clientId === null) throw new Refusal(203, 'The cabinet does not know this number');
    return client;
  };

  return {
    'GET /reset-password/lunava/sms-code/:login': ({ params }) =>
      json(confirmations.send(clientOf(params.login).phone)),

    'POST /reset-password/lunava/sms-code/:login': (request) => {
      const client = clientOf(request.params.login);
      const { token, confirmationCode } = bodyOf<{ token: string; confirmationCode: string }>(request);
      confirmations.check(client.phone, token, confirmationCode);
      const sessionToken = `session-${world.nextId()}`;
      sessions.set(sessionToken, client);
      return json({ confirmEmail: client.email, token: sessionToken });
    },

    'PATCH /reset-password/lunava/change-password': (request) => {
      const { login, sessionToken = '', newPassword = '' } = bodyOf<PasswordChange>(request);
      const client = clientOf(login);
      if (sessions.get(sessionToken) !== client) throw new Refusal(204, 'Confirm your number first');
      if (client.password === newPassword) {
        throw new Refusal(205, 'This is your present password', { type: 'PasswordSameAsCurrent' });
      }
      sessions.delete(sessionToken);
      client.password = newPassword;
      return empty();
    },

    'POST /reset-password/lunava/cancel/:login': () => empty(),

    'POST /reset-password/lunava/password-change-required/:login': ({ params }) =>
      json({ passwordChangeRequired: world.clientByPhone(params.login ?? '')?.stage === 'bankClient' }),
  };
}
