// @vitest-environment happy-dom
import { act } from 'react';
import { beforeAll, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { draw, typeText } from '~/platform/testing/page';
import { QuestionOption } from '~/trading_app/quenna_invest/modules/invest_profile/data/models/risk_profile';
import { QuestionOptionCheckboxWidget } from './question_option_checkbox_widget';

beforeAll(() => CoreL10n.load('en'));

const options = ['A', 'B', 'Other '].map(
  (name, index) => new QuestionOption({ questionOptionId: 9 - index, name, isOther: name === 'Other ' }),
);

async function tick(name: string): Promise<void> {
  const label = [...document.querySelectorAll('label')].find(({ textContent }) => textContent === name);
  await act(async () => label?.click());
}

it.each([
  [true, ['B', 'A', 'B'], ['B', 'BA', 'A']],
  [true, ['A', 'B', 'Other', '"x"', 'A'], ['A', 'AB', 'Other ', 'Other x', 'A']],
  [true, ['Other', '"x"', 'Other', 'Other'], ['Other ', 'Other x', '', 'Other ']],
  [false, ['A', 'A', 'Other', '"x"', 'Other', 'B'], ['A', 'Other ', 'Other x', 'B']],
])('with `isMultiSelect` %s, the taps %j report %j', async (isMultiSelect, taps, expected) => {
  const onChanged = vi.fn<(chosen: readonly QuestionOption[]) => void>();
  await draw(<QuestionOptionCheckboxWidget options={options} isMultiSelect={isMultiSelect} onChanged={onChanged} />);
  for (const tap of taps) await (tap.startsWith('"') ? typeText(JSON.parse(tap)) : tick(tap));
  const told = onChanged.mock.calls.map(([chosen]) =>
    chosen.map(({ name, answerText }) => name + (answerText ?? '')).join(''),
  );
  expect(told).toEqual(expected);
  expect(document.querySelectorAll('input:not([type=checkbox])')).toHaveLength(told.at(-1)?.includes('Other') ? 1 : 0);
});
