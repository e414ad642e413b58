/**
 * `npm run tour`: enters the sample world with a new character and taps every control, window after window, on the phone layout and on
 * the desktop layout. Tells what leads nowhere, with the road of taps to it. `--short` goes one window deep on the phone layout only,
 * `--pages` through all pages of the activities. `--career` lets a newcomer of each career follow the story to level 60 instead.
 */
import { fork } from 'node:child_process';
import { needPackages } from './tools.mjs';
import { importTypeScript } from './typescript.mjs';

const [layout] = process.argv.slice(2).filter(word => !word.startsWith('--'));
const short = process.argv.includes('--short');
const pages = process.argv.includes('--pages');
const careers = process.argv.includes('--career');
const GOAL = 60;

if (careers && layout) {
  const { log } = console;
  const { module } = await importTypeScript('sandbox/career.ts');
  const job = Number(layout);
  process.exit(module.career(1 + (job % 2), job, GOAL, line => log(`career ${job}: ${line}`)) ? 0 : 1);
}
if (layout) {
  const { module } = await importTypeScript('sandbox/tour.ts');
  const { taps, windows, faults, lost, late } = module.tour(layout === 'phone', short || pages ? 2 : 6, short ? 170 : 1800, pages);
  if (lost.length) console.log(`closed before they were tapped:\n  ${lost.join('\n  ')}`);
  console.log(
    `${layout}: ${taps} taps, ${windows} windows opened, ${faults.size} faults${late ? '; time was up before everything was tapped' : ''}`,
  );
  process.exit(faults.size || !taps ? 1 : 0);
}

// Each layout or career gets a process of its own, as the game starts once in each.
await needPackages();
const codes = [];
for (const one of careers ? ['1', '2', '3'] : short ? ['phone'] : ['phone', 'desktop'])
  codes.push(await new Promise(done => fork(import.meta.filename, [one, ...process.argv.slice(2)]).on('exit', done)));
process.exit(codes.some(Boolean) ? 1 : 0);
