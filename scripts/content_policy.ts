import { createHash } from 'node:crypto';
import type { Plugin } from 'vite';

const INLINE_SCRIPT = /<script>([\s\S]*?)<\/script>/g;

/** What a page may load and run: its own files and inline scripts, pictures from anywhere, live streams. */
function policyOf(html: string): string {
  const scripts = [...html.matchAll(INLINE_SCRIPT)].map(
    ([, source = '']) => `'sha256-${createHash('sha256').update(source).digest('base64')}'`,
  );
  return [
    "default-src 'self'",
    `script-src 'self' ${scripts.join(' ')}`,
    "img-src 'self' https: data: blob:",
    "connect-src 'self' wss:",
    // In a browser, pages from elsewhere stand in a frame of the app's own (`browser_frame.htm`).
    "frame-src 'self'",
    "object-src 'none'",
    "base-uri 'none'",
    "form-action 'none'",
  ].join('; ');
}

/** Puts the policy first in the built page: it does not apply to scripts and styles above it. */
export function contentPolicyPlugin(): Plugin {
  return {
    name: 'content policy',
    apply: 'build',
    transformIndexHtml: {
      order: 'post',
      handler: (html) =>
        html.replace('<head>', `$&\n    <meta http-equiv="Content-Security-Policy" content="${policyOf(html)}" />`),
    },
  };
}
