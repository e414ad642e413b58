/**
 * `npm run gallery -- WORD …`: opens the windows and scenes of the gallery whose names hold one of the words (a window's name is
 * its number), saves a picture of each in .cache/gallery, and tells what is wrong with them and which take
 * longest to open. `--pc` shows them as on a desktop.
 * `--look` also measures the pictures: small and faint texts, controls that are hard to hit, what covers what, and empty windows.
 */
import { needBrowser, needPackages } from './tools.mjs';
import { importTypeScript } from './typescript.mjs';

const words = process.argv.slice(2).filter(word => !word.startsWith('--'));
const layout = process.argv.includes('--pc') ? 'pc' : 'phone';

await needPackages();
process.env.CHROMIUM = await needBrowser();
const { module, close } = await importTypeScript('test/gallery.ts');
const { count, pictures, faults, openedIn } = await module.checkAlone(layout, '.cache/gallery', words, process.argv.includes('--look'));
await close();
for (const fault of faults) console.log(fault);
const slowest = Object.entries(openedIn)
  .sort(([, one], [, other]) => other - one)
  .slice(0, 10);
console.log(`opened in ms: ${slowest.map(([name, ms]) => `${name} ${ms.toFixed(0)}`).join(', ')}`);
console.log(`${count} opened, ${faults.length} with faults; ${pictures} pictures in .cache/gallery`);
process.exit(faults.length || !count ? 1 : 0);
