import type { Backend } from './backend.ts';

/** How a check ends. */
type Outcome = 'pass' | 'fail' | 'expire';

/** Runs in the page that shows the check, as the real service's script does. */
const script = (outcome: Outcome) => `window.turnstile = {
  render(place, options) {
    const [busy, done] = {
      ru: ['Проверяем, что вы человек…', 'Проверка пройдена'],
      en: ['Checking that you are human…', 'Verified'],
    }[options.language];
    document.querySelector(place).innerHTML = \`
      <style>
        p { display: flex; align-items: center; gap: 12px; box-sizing: border-box; height: 65px; margin: 0;
          padding: 0 16px; border: 1px solid #333; border-radius: 12px; background: #141414; color: #ededed;
          font: 14px sans-serif; }
        i { box-sizing: border-box; width: 18px; height: 18px; border: 3px solid #ff6632;
          border-top-color: transparent; border-radius: 50%; animation: turn 900ms linear infinite; }
        .done i { width: 9px; height: 16px; margin: 0 5px 4px 4px; border: solid #87e66e; border-width: 0 3px 3px 0;
          border-radius: 0; rotate: 45deg; animation: none; }
        @keyframes turn { to { rotate: 1turn; } }
      </style>
      <p role="status"><i></i><span>\${busy}</span></p>\`;
    const row = document.querySelector('p');
    setTimeout(() => {
      if (${outcome === 'fail'}) {
        options['error-callback']();
        return;
      }
      row.className = 'done';
      row.lastElementChild.textContent = done;
      options.callback('passed');
      if (${outcome === 'expire'}) setTimeout(options['expired-callback'], 2000);
    }, 600);
  },
};`;

/** Stands in for the captcha service. Checks pass unless a test sets another `outcome`. */
export class Captcha {
  outcome: Outcome = 'pass';

  readonly service: Backend = {
    'GET /api.js': () => ({
      status: 200,
      headers: { 'content-type': 'text/javascript; charset=utf-8' },
      body: Buffer.from(script(this.outcome)),
    }),
  };
}
