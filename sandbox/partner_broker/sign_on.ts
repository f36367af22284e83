import { type Backend, bodyOf, json, type SandboxAnswer, type SandboxRequest } from '../backend.ts';
import { clientByToken, issueTokens } from '../credentials.ts';
import { Refusal } from '../refusal.ts';
import type { World } from '../world/world.ts';

interface SignOn {
  readonly credentials: { readonly login: string; readonly password: string };
}

function signIn(world: World, request: SandboxRequest): SandboxAnswer {
  const { login = '', password = '' } = bodyOf<SignOn>(request).credentials ?? {};
  const client = world.clientByPhone(login);
  if (client === null || !client.isKnownToCabinet || client.password !== password) {
    throw new Refusal(101, 'Wrong phone number or password');
  }
  return json(issueTokens(client));
}

export const signOnRoutes = (world: World): Backend => ({
  'POST /sso-auth/client': (request) => signIn(world, request),
  'POST /auth/actions/login': (request) => signIn(world, request),

  'POST /auth/actions/refresh': (request) => {
    const client = clientByToken(world, bodyOf<{ refreshToken: string }>(request).refreshToken, 'refresh');
    if (client === null) throw new Refusal(102, 'Sign in again', { status: 401 });
    return json(issueTokens(client));
  },
});
