import type { Backend, SandboxAnswer } from '../backend.ts';
import { issueTokens } from '../credentials.ts';
import type { World } from '../world/world.ts';

const escaped = (text: string) => text.replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`);

function page(returnUrl: string, login = '', problem = ''): SandboxAnswer {
  const body = `<!doctype html>
<html lang="en">
  <meta charset="utf-8" />
  <meta name="viewport" content="width=device-width, initial-scale=1" />
  <title>Brisol</title>
  <style>
    body { display: grid; gap: 16px; margin: 0; padding: 40px 24px; color: #1b2437; font: 16px/1.4 sans-serif; }
    h1 { margin: 0; font-size: 24px; }
    form, label { display: grid; gap: 6px; }
    form { gap: 16px; }
    input, button { padding: 14px; border: 1px solid #c6ccd8; border-radius: 8px; font: inherit; }
    button { border: 0; background: #1d4fd7; color: #fff; font-weight: 600; }
    p { margin: 0; }
    [role=alert] { color: #b3261e; }
  </style>
  <h1>Brisol</h1>
  <p>Sign in to let Velkor Invest trade for you.</p>
  <form action="/" method="post">
    <input type="hidden" name="url" value="${escaped(returnUrl)}" />
    <label>Phone number <input name="login" type="tel" value="${escaped(login)}" required /></label>
    <label>Password <input name="password" type="password" required /></label>
    ${problem && `<p role="alert">${problem}</p>`}
    <button>Sign in</button>
  </form>
  <p>Need help? <a href="tel:+37460000000">+374 60 000000</a></p>
</html>`;
  return { status: 200, headers: { 'content-type': 'text/html; charset=utf-8' }, body: Buffer.from(body) };
}

/** Where clients of the partner broker sign in by themselves. It leads them back with a token in the address. */
export const loginPage = (world: World): Backend => ({
  'GET /': ({ url }) => page(url.searchParams.get('url') ?? ''),

  'POST /': ({ body }) => {
    const form = new URLSearchParams(body.toString());
    const [login = '', password, returnUrl = ''] = ['login', 'password', 'url'].map((name) => form.get(name) ?? '');
    const client = world.clientByPhone(login);
    if (client === null || client.password !== password) {
      return page(returnUrl, login, 'Wrong phone number or password');
    }
    const address = new URL(returnUrl);
    address.searchParams.set('refreshToken', issueTokens(client).refreshToken);
    return { status: 302, headers: { location: address.href }, body: Buffer.alloc(0) };
  },
});
