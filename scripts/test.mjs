/** `npm test`: installs what is missing, runs every check and test, and counts them in its last line. */
import { existsSync, mkdirSync, readFileSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { needBrowser, needPackages, root, run, wantOtherBrowsers } from './tools.mjs';

await needPackages();
const browser = await needBrowser();
await wantOtherBrowsers();

const results = join(root, '.cache/tests');
rmSync(results, { recursive: true, force: true });
mkdirSync(results, { recursive: true });

/** Each step is a check of its own; a step that runs tests leaves their counts in a file. */
const steps = [
  { name: 'types', command: 'tsc --noEmit' },
  { name: 'format and lint', command: 'biome check' },
  { name: 'import rules', command: 'node scripts/imports.mjs' },
  { name: 'methods that nobody calls', command: 'node scripts/uncalled.mjs' },
  { name: 'what nobody uses', command: 'knip --no-progress' },
  {
    name: 'unit tests',
    command: 'vitest run --reporter=default --reporter=json --outputFile.json=.cache/tests/unit.json',
    counts: 'unit.json',
  },
  { name: 'production build', command: 'node scripts/build.mjs' },
  { name: 'browser tests', command: 'node scripts/browser.mjs', counts: 'browser.json' },
];

let passed = 0;
let failed = 0;
const broken = [];
for (const { name, command, counts } of steps) {
  console.log(`\n── ${name} ──`);
  const start = performance.now();
  const [program, ...args] = command.split(' ');
  const own = join(root, 'node_modules/.bin', program);
  const code = await run(existsSync(own) ? own : program, args, { CHROMIUM: browser });
  const file = counts && join(results, counts);
  const tests = file && existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')) : { numPassedTests: 0, numFailedTests: 0 };
  passed += tests.numPassedTests + (counts || code ? 0 : 1);
  failed += tests.numFailedTests + (code && !tests.numFailedTests ? 1 : 0);
  if (code) broken.push(name);
  console.log(`${code ? 'FAILED' : 'ok'} after ${((performance.now() - start) / 1000).toFixed(1)} s`);
}
if (broken.length) console.log(`\nFailed: ${broken.join(', ')}. The lines above say why.`);
console.log(`\n${passed} passed, ${failed} failed`);
process.exitCode = failed ? 1 : 0;
