// @vitest-environment happy-dom
import { useState } from 'react';
import { expect, it } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { drawPage, tap } from '~/platform/testing/page';
import { ResultScreen } from './result_screen';

function LastStep() {
  const [isOver, setOver] = useState(false);
  if (isOver) return <ResultScreen status="fail" title="An error occurred" />;
  return (
    <>
      <h1>Step 5</h1>
      <button type="button" onClick={() => setOver(true)}>
        Next
      </button>
    </>
  );
}

it('is read out by screen readers also where it takes the place of a step', async () => {
  await CoreL10n.load('en');
  await drawPage(<LastStep />);
  // As after a request, during which the button can't keep the focus.
  (document.activeElement as HTMLElement).blur();
  await tap('Next');
  expect(document.activeElement?.getAttribute('aria-label')).toBe('An error occurred');
});
