import type { Backend, SandboxAnswer } from '../backend.ts';
import { issueTokens } from '../credentials.ts';
import { escaped, htmlPage, leadTo } from '../html_page.ts';
import type { World } from '../world/world.ts';

function page(returnUrl: string, login = '', problem = ''): SandboxAnswer {
  return htmlPage(
    'Brisol',
    `<p>Sign in to let Velkor Invest trade for you.</p>
  <form action="/" method="post">
    <input type="hidden" name="url" value="${escaped(returnUrl)}" />
    <label>Phone number <input name="login" type="tel" value="${escaped(login)}" required /></label>
    <label>Password <input name="password" type="password" required /></label>
    ${problem && `<p role="alert">${problem}</p>`}
    <button>Sign in</button>
  </form>
  <p>Need help? <a href="tel:+37460000000">+374 60 000000</a></p>`,
  );
}

/** The partner broker's own page for signing in. It leads back to the app with a token in the address. */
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
    return leadTo(address.href);
  },
});
