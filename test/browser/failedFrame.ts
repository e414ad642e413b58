import { startSandbox } from '../../sandbox/server';
import { browserTest } from '../runner';

browserTest('a frame that fails costs one frame, and what comes back onto the stage fails none', async ({ page }) => {
  const { address, close } = await startSandbox({});
  await page.goto(`${address}test/empty.html`);
  const faults = await page.evaluate<string[]>(
    `import('/test/inPage/failedFrame.ts').then(page => page.shownAgain().then(() => page.afterFailures()))`,
  );
  await close();
  if (faults.length) throw new Error(faults.join('\n'));
});
