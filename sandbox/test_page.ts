import type { Backend } from './backend.ts';
import { htmlPage } from './html_page.ts';

/** Links by which developers try how the app opens other apps (`testPageUrl` in the app's settings). */
export const testPage: Backend = {
  'GET /': () =>
    htmlPage(
      'Links',
      `<a href="intent://www.velkor.example/app?from=link#Intent;scheme=https;end">Into another app</a>
  <a href="https://test.velkor.example/">To this page</a>`,
    ),
};
