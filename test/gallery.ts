import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { buildClient, type ClientFiles } from '../sandbox/buildClient';
import { startSandbox } from '../sandbox/server';
import { launch } from './launch';

declare const gallery: {
  check(
    words: string[],
    measured: boolean,
    part: number,
    parts: number,
  ): Promise<{ count: number; faults: Record<string, string[]>; openedIn: Record<string, number>; sheets: string[] }>;
};

let client: Promise<ClientFiles> | undefined;

/**
 * Opens all windows and scenes of the gallery, or those whose names hold one of the words. Saves pictures of them in a folder, and
 * answers how many there were and what is wrong with which. Several pages can share the work: each does one part of so many.
 */
export async function checkGallery(
  page: Page,
  layout: string,
  folder: string,
  words: string[] = [],
  measured = false,
  part = 0,
  parts = 1,
) {
  client ??= buildClient(['gallery/windows.html']);
  const { address, close } = await startSandbox({ client: await client });
  page.setDefaultTimeout(120_000);
  await page.goto(`${address}gallery/windows.html?show=none&layout=${layout}`);
  await page.waitForFunction('globalThis.gallery');
  const { count, faults, openedIn, sheets } = await page.evaluate(asked => gallery.check(...asked), [
    words,
    measured,
    part,
    parts,
  ] as const);
  await close();
  rmSync(folder, { recursive: true, force: true });
  mkdirSync(folder, { recursive: true });
  for (const [at, sheet] of sheets.entries())
    writeFileSync(join(folder, `${String(at + 1).padStart(3, '0')}.png`), Buffer.from(sheet.split(',')[1], 'base64'));
  return { count, openedIn, pictures: sheets.length, faults: Object.entries(faults).map(([name, found]) => [name, ...found].join('\n  ')) };
}

/** The same in a browser of its own, for the command line; and presses everything, for which nobody needs to see it. */
export async function checkAlone(layout: string, folder: string, words: string[], measured: boolean) {
  const browser = await launch();
  const page = await browser.newPage({ viewport: { width: 1136, height: 640 }, bypassCSP: true });
  page.on('pageerror', error => console.error(error.stack));
  const result = await checkGallery(page, layout, folder, words, measured);
  await browser.close();
  const { pressEverything } = await import('../gallery/press');
  const pressed = Object.entries(await pressEverything(words)).map(([name, found]) => [`${name}, pressed`, ...found].join('\n  '));
  return { ...result, faults: [...result.faults, ...pressed] };
}
