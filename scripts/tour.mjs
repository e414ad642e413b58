/**
 * `npm run tour`: enters the sample world with a new character and taps every control, window after window, on the phone layout and on
 * the desktop layout. Tells what leads nowhere, with the road of taps to it. `--short` goes one window deep on the phone layout only,
 * `--pages` through all pages of the activities.
 */
import { fork } from 'node:child_process';
import { needPackages } from './tools.mjs';
import { importTypeScript } from './typescript.mjs';

const [layout] = process.argv.slice(2).filter(word => !word.startsWith('--'));
const short = process.argv.includes('--short');
const pages = process.argv.includes('--pages');

if (layout) {
  const { module } = await importTypeScript('sandbox/tour.ts');
  const { taps, windows, faults, lost, late } = module.tour(layout === 'phone', short || pages ? 2 : 6, short ? 170 : 1800, pages);
  if (lost.length) console.log(`closed before they were tapped:\n  ${lost.join('\n  ')}`);
  console.log(
    `${layout}: ${taps} taps, ${windows} windows opened, ${faults.size} faults${late ? '; time was up before everything was tapped' : ''}`,
  );
  process.exit(faults.size || !taps ? 1 : 0);
}

// Each layout gets a process of its own, as the game starts once in each.
await needPackages();
const codes = [];
for (const one of short ? ['phone'] : ['phone', 'desktop'])
  codes.push(await new Promise(done => fork(import.meta.filename, [one, ...process.argv.slice(2)]).on('exit', done)));
process.exit(codes.some(Boolean) ? 1 : 0);
