import { startSandbox } from '../sandbox/server';
import { launch } from './launch';
import { type Figure, figures } from './measure';
import { visits } from './visit';

const inNode = import.meta.glob(['../src/**/*.bench.ts', '!../src/**/*.page.bench.ts']);
const inPage = import.meta.glob('../src/**/*.page.bench.ts');
/** Where the whole game is played in this process, its clock stands still from then on. */
const inWorld = import.meta.glob('../sandbox/*.bench.ts');

const SHUT_OFF = { 'cross-origin-opener-policy': 'same-origin', 'cross-origin-embedder-policy': 'require-corp' };

/** Measures everything whose file name contains `wanted`, and hands out each figure as soon as it is known. */
export async function measureAll(wanted: string, show: (figure: Figure) => void): Promise<void> {
  const chosen = (files: Record<string, unknown>) => Object.keys(files).filter(file => file.includes(wanted));
  const measure = async (files: Record<string, () => Promise<unknown>>) => {
    for (const file of chosen(files)) for (const figure of await figures(file, (await files[file]()) as object as never)) show(figure);
  };
  await measure(inNode);

  if ('visit'.includes(wanted)) {
    const phone = await launch();
    await visits(phone, show);
    await phone.close();
  }

  const pages = chosen(inPage);
  if (pages.length) await measurePages(pages, show);
  await measure(inWorld);
}

async function measurePages(pages: string[], show: (figure: Figure) => void): Promise<void> {
  const sandbox = await startSandbox({});
  const browser = await launch();
  for (const file of pages) {
    const page = await browser.newPage({ viewport: { width: 1136, height: 640 }, bypassCSP: true });
    page.on('pageerror', error => console.error(error.stack));
    // Only a page that is shut off from others gets an exact clock; it takes workers that are shut off, too.
    await page.route(/empty\.html|worker_file/, async route => {
      const response = await route.fetch();
      await route.fulfill({ response, headers: { ...response.headers(), ...SHUT_OFF } });
    });
    // An empty page of the same server: the case brings everything that it needs.
    await page.goto(`${sandbox.address}test/empty.html`);
    const found = await page.evaluate(
      async path => {
        const [{ figures }, module] = await Promise.all([
          import(/* @vite-ignore */ '/test/measure.ts' as string),
          import(/* @vite-ignore */ path),
        ]);
        return figures(path, module) as Promise<Figure[]>;
      },
      file.replace('..', ''),
    );
    for (const figure of found) show(figure);
    await page.close();
  }
  await browser.close();
  await sandbox.close();
}
