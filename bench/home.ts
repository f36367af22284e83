import { atHome, lateFrames, SECONDS } from './frames';

/** How many more of the home page's frames are late while 1,000 messages a second change 200 accounts. */
export function homeFrames(): Promise<number> {
  return atHome(
    async (page, callSandbox) => {
      const idle = await lateFrames(page);
      await callSandbox('rush', { perSecond: 1000, seconds: SECONDS + 1 });
      return Math.max((await lateFrames(page)) - idle, 0);
    },
    (callSandbox) => callSandbox('accounts', { phone: '+37477123456', count: 200 }),
  );
}
