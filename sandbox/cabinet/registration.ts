import { type Backend, bodyOf, json } from '../backend.ts';
import { Refusal } from '../refusal.ts';
import { refusalText } from '../refusal_texts.ts';
import type { World } from '../world/world.ts';
import { Confirmations } from './confirmations.ts';

interface Registration {
  readonly phoneNumber: string;
  readonly turnstileToken: string;
  readonly login: string;
  readonly password: string;
  readonly token: string;
  readonly confirmationCode: string;
}

/** Registers a client of the app with the cabinet, by phone and SMS code. */
export function registrationRoutes(world: World): Backend {
  const confirmations = new Confirmations();
  /** The confirmed phone numbers, by the token that was given for each. */
  const confirmed = new Map<string, string>();
  const digits = (phone = '') => phone.replace(/\D/g, '');

  return {
    'POST /ClientRegistration/register-phone': (request) => {
      const { phoneNumber, turnstileToken } = bodyOf<Registration>(request);
      if (turnstileToken !== 'passed') throw new Refusal(1008, 'The captcha was not passed');
      return json(confirmations.send(digits(phoneNumber)));
    },

    'POST /ClientRegistration/confirm-login': (request) => {
      const { login, token, confirmationCode } = bodyOf<Registration>(request);
      confirmations.check(digits(login), token, confirmationCode);
      const confirmation = `login-${world.nextId()}`;
      confirmed.set(confirmation, digits(login));
      return json(confirmation);
    },

    'POST /ClientRegistration/register-login': (request) => {
      const { login = '', password, token = '' } = bodyOf<Registration>(request);
      const client = world.clientByPhone(login);
      if (client === null || confirmed.get(token) !== client.phone) throw new Refusal(204, 'Confirm your number first');
      client.isKnownToCabinet = client.password === password;
      const warning = refusalText(client.culture, 'This is not the password of the app');
      return json(client.isKnownToCabinet ? { passwordAccepted: true } : { passwordAccepted: false, warning });
    },
  };
}
