import { startSandbox } from '../../sandbox/server';
import { browserTest } from '../runner';

browserTest('a frame that fails costs one frame', async ({ page }) => {
  const { address, close } = await startSandbox({});
  await page.goto(`${address}test/empty.html`);
  const seen = await page.evaluate<{ failed: boolean; before: number[]; after: number[] }>(
    `import('/test/inPage/failedFrame.ts').then(page => page.afterFailure())`,
  );
  await close();
  if (!seen.failed || String(seen.after) !== String(seen.before)) throw new Error(JSON.stringify(seen));
});
