/**
 * `npm run gallery -- WORD …`: opens the windows and scenes of the gallery whose names hold one of the words (a window's name is
 * its number), saves a picture of each in .cache/gallery, and tells what is wrong with them. `--pc` shows them as on a desktop.
 */
import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { chromium } from 'playwright-core';
import { createServer } from 'vite';
import { needBrowser, root } from './tools.mjs';

const words = process.argv.slice(2).filter(word => word !== '--pc');
const layout = process.argv.includes('--pc') ? 'pc' : 'phone';
const folder = join(root, '.cache/gallery');

const executablePath = await needBrowser();
const server = await createServer({ root, logLevel: 'warn', server: { port: 0, watch: null, ws: false, hmr: false } });
await server.listen();
const browser = await chromium.launch({ executablePath, args: ['--no-sandbox', '--use-angle=swiftshader', '--enable-unsafe-swiftshader'] });
const page = await browser.newPage({ viewport: { width: 1136, height: 640 } });
page.on('pageerror', error => console.error(error.stack));
await page.goto(`${server.resolvedUrls.local[0]}gallery/windows.html?show=none&layout=${layout}`);
await page.waitForFunction('globalThis.gallery', undefined, { timeout: 120_000 });
const { count, faults, sheets } = await page.evaluate(wanted => globalThis.gallery.check(wanted), words);

rmSync(folder, { recursive: true, force: true });
mkdirSync(folder, { recursive: true });
for (const [at, sheet] of sheets.entries()) {
  const file = join(folder, `${String(at + 1).padStart(3, '0')}.png`);
  writeFileSync(file, Buffer.from(sheet.split(',')[1], 'base64'));
}
for (const [name, found] of Object.entries(faults)) console.log([name, ...found].join('\n  '));
console.log(`${count} opened, ${Object.keys(faults).length} with faults; ${sheets.length} pictures in .cache/gallery`);
await browser.close();
await server.close();
process.exitCode = Object.keys(faults).length || !count ? 1 : 0;
