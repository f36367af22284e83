// @vitest-environment happy-dom
import { expect, it } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { draw } from '~/platform/testing/page';
import { InstrumentsTab } from './instruments_tab';
import { segmentColors } from './segments';

it('gives each kind of security the colour of its segment, also after one with a share of 0%', async () => {
  await CoreL10n.load('en');
  const positions = [
    { securitytype: 'Stock', size: 90 },
    { securitytype: 'Currency', size: 0 },
  ];
  await draw(<InstrumentsTab account={AccountModel.fromJson({ value: 100, positions })} />);
  const segments = [...document.querySelectorAll('circle[stroke]')].filter(
    (segment) => Number.parseFloat(segment.getAttribute('stroke-dasharray') ?? '') > 0,
  );
  expect(segments.map((segment) => segment.getAttribute('stroke'))).toEqual([segmentColors[0], segmentColors[2]]);
});
