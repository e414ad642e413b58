import { startSandbox } from '../../sandbox/server';
import { browserTest } from '../runner';

browserTest('a bundle looks like an ordinary group, whatever happens to it', async ({ page }) => {
  const { address, close } = await startSandbox({});
  await page.goto(`${address}test/empty.html`);
  const different = await page.evaluate<string[]>(`import('/test/inPage/bundles.ts').then(page => page.compareBundles(500))`);
  await close();
  if (different.length) throw new Error(`after these changes it doesn't:\n${different.join('\n')}`);
});
