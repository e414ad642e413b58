import { mkdirSync, writeFileSync } from 'node:fs';
import { buildClient, type ClientFiles } from '../../sandbox/buildClient';
import { startSandbox } from '../../sandbox/server';
import { browserTest } from '../runner';

declare const gallery: { check(): Promise<{ count: number; faults: Record<string, string[]>; sheets: string[] }> };

let client: Promise<ClientFiles> | undefined;

/** Every window opens with its sample, has nothing cut, missing or covered, and leaves nothing behind. */
for (const layout of ['phone', 'pc'])
  browserTest(
    `every window of the gallery is sound: ${layout}`,
    async ({ page }) => {
      client ??= buildClient(['gallery/windows.html']);
      const { address, close } = await startSandbox({ client: await client });
      await page.goto(`${address}gallery/windows.html?show=none&layout=${layout}`);
      await page.waitForFunction('globalThis.gallery');
      const { faults, sheets } = await page.evaluate(() => gallery.check());
      await close();
      mkdirSync('.cache/shots', { recursive: true });
      for (const [at, sheet] of sheets.entries())
        writeFileSync(`.cache/shots/gallery-${layout}-${at + 1}.png`, Buffer.from(sheet.split(',')[1], 'base64'));
      const lines = Object.entries(faults).map(([name, found]) => [name, ...found].join('\n  '));
      if (lines.length) throw new Error(lines.join('\n'));
    },
    600,
  );
