import { homeFrames } from './home';
import { marketFrames } from './market';
import { firstScreen } from './page';
import { recordReading } from './records';
import { unlocking } from './unlock';

export async function run(): Promise<void> {
  const { paint, button, scriptKilobytes } = await firstScreen();
  const rows = [
    ['first contentful paint, against a bare React page with a button', paint, 1],
    ['first button on a processor four times slower, against the same page', button, 4],
    ['script before the first screen, in units of 150 kB compressed', scriptKilobytes / 150, 1],
    [
      'late frames of the home page with 1,000 messages a second about 200 accounts, per frame, beyond those of an idle page',
      await homeFrames(),
      0.05,
    ],
    [
      'late frames of 5,000 instruments flung from end to end with 500 quotes a second, beyond those of an idle page',
      await marketFrames(),
      0.05,
    ],
    [
      'from the last digit of the PIN to the figures of the home, against one answer of a slow network',
      await unlocking(),
      1.5,
    ],
    ['reading 2,000 accounts of 20 positions, against Zod 4', recordReading(), 1],
  ] as const;
  for (const [what, ratio, limit] of rows) {
    console.log(`${ratio.toFixed(2).padStart(6)}  (at most ${limit})  ${what}`);
  }
}
