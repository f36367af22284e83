import { readFile } from 'node:fs/promises';
import type DOMPurify from 'dompurify';
import { expect, it } from 'vitest';
import { textMarkup } from '~/core/src/common/presentation/layout/text_markup';
import { openApp, serveApp } from './app';

serveApp();

const fromOutside = `<p style="position:fixed" onclick="steal()">Hello <b>you</b></p><img src="https://velkor.example/a.png" onload="steal()"><form>
<script>steal()</script><a href="javascript:steal()">bad</a><a href="https://velkor.example/" target="_top">good</a>
<table><tbody><tr><td colspan="2" onclick="steal()">wide</td></tr></tbody></table>`;

it('keeps the allowed markup of a text, and removes everything else', async () => {
  const page = await openApp();
  // Outside the app, whose content policy would forbid most of it anyway.
  await page.goto('about:blank');
  await page.evaluate(await readFile('node_modules/dompurify/dist/purify.min.js', 'utf8'));
  const left = await page.evaluate(
    ([html, rules]) => (globalThis as unknown as { DOMPurify: typeof DOMPurify }).DOMPurify.sanitize(html, rules),
    [fromOutside, textMarkup] as const,
  );
  expect(left.split('\n')).toEqual([
    '<p>Hello <b>you</b></p><img src="https://velkor.example/a.png">',
    '<a>bad</a><a href="https://velkor.example/">good</a>',
    '<table><tbody><tr><td colspan="2">wide</td></tr></tbody></table>',
  ]);
});
