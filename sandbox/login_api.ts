import { type Backend, bodyOf, empty, guarded, json, type RoutesFor } from './backend.ts';
import { apiKeyOf } from './credentials.ts';
import { writeUser } from './main_api/client.ts';
import { Refusal } from './refusal.ts';
import { isSmsCode } from './sms.ts';
import type { Stage } from './world/client.ts';
import { newClient } from './world/demo_clients.ts';
import type { World } from './world/world.ts';

const TRIES = 5;

interface Credentials {
  readonly login: string;
  readonly password: string;
  readonly otp: string;
  readonly culture: string;
}

/** The status that answers a right code. It tells the app which page comes next. */
const answerByStage: Readonly<Record<Stage | 'stranger', number>> = {
  member: 200,
  stranger: 204,
  bankClient: 205,
  bankClientWithPassword: 206,
};

/** Signing in by phone, SMS code and password. Calls come with the token of a guest. */
export function loginApi(world: World, guestToken: string): Backend {
  /** The tries left for the code that was sent to a phone. */
  const triesLeft = new Map<string, number>();

  const checkCode = (login: string, otp: string | undefined) => {
    const left = triesLeft.get(login) ?? 0;
    if (left === 0) throw new Refusal(1005, 'Too many attempts. Request a new code');
    if (isSmsCode(otp)) return;
    triesLeft.set(login, left - 1);
    throw new Refusal(1002, 'Invalid code');
  };

  const checkNewPassword = (password = '') => {
    if (password.length < 10) throw new Refusal(1006, 'The password is too short');
    return password;
  };

  const routes: RoutesFor<string> = {
    'POST /client/users/otp/send': (request) => {
      const { login = '', culture = world.culture } = bodyOf<Credentials>(request);
      world.culture = culture;
      const client = world.clientByPhone(login);
      if (client !== null) client.culture = culture;
      const captcha = request.headers['cf-turnstile-response'];
      if (captcha === undefined || ['expired', 'failed'].includes(captcha)) {
        throw new Refusal(1008, 'The captcha was not passed');
      }
      triesLeft.set(login, TRIES);
      return empty();
    },

    'POST /client/users/otp/verify': (request) => {
      const { login = '', otp } = bodyOf<Credentials>(request);
      checkCode(login, otp);
      return empty(answerByStage[world.clientByPhone(login)?.stage ?? 'stranger']);
    },

    /** Ignores the culture: the app's page for the password sends Russian, whatever the phone's language. */
    'POST /client/users/login': (request) => {
      const { login = '', password, otp } = bodyOf<Credentials>(request);
      if (otp !== undefined) checkCode(login, otp);
      const client = world.clientByPhone(login);
      if (client === null || client.password === null || client.password !== password) {
        throw new Refusal(1003, 'Wrong phone number or password');
      }
      client.stage = 'member';
      return json({ ...writeUser(client), apiKey: apiKeyOf(client) });
    },

    'POST /client/users': (request) => {
      const { login = '', password, otp, culture } = bodyOf<Credentials>(request);
      checkCode(login, otp);
      const accepted = checkNewPassword(password);
      const known = world.clientByPhone(login);
      if (known?.stage === 'member') throw new Refusal(1004, 'The phone number is registered already');
      const client = known ?? newClient({ userId: world.nextId(), phone: login.replace(/\D/g, '') });
      if (known === null) world.clients.push(client);
      client.password = accepted;
      client.culture = culture ?? client.culture;
      return json({ userId: client.userId, apiKey: apiKeyOf(client) });
    },

    'POST /client/users/otp/reset': (request) => {
      const { login = '', password, otp } = bodyOf<Credentials>(request);
      checkCode(login, otp);
      const client = world.clientByPhone(login);
      if (client === null) throw new Refusal(1007, 'The phone number is not registered');
      client.password = checkNewPassword(password);
      return empty();
    },
  };

  return guarded(({ headers }) => (headers.authorization === guestToken ? guestToken : null), routes);
}
