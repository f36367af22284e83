import type { SandboxAnswer } from './backend.ts';

export const escaped = (text: string) => text.replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`);

/** A page from elsewhere that the app shows, such as a partner's. */
export function htmlPage(title: string, content: string): SandboxAnswer {
  const body = `<!doctype html>
<html lang="en">
  <meta charset="utf-8" />
  <meta name="viewport" content="width=device-width, initial-scale=1" />
  <title>${title}</title>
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
  <h1>${title}</h1>
  ${content}
</html>`;
  return { status: 200, headers: { 'content-type': 'text/html; charset=utf-8' }, body: Buffer.from(body) };
}

export const leadTo = (location: string): SandboxAnswer => ({
  status: 302,
  headers: { location },
  body: Buffer.alloc(0),
});
