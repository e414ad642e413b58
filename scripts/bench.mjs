/** `npm run bench`: measures and prints a table, or with `-- --json` one line a figure. A word picks files by name. */
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { needBrowser, needPackages, root, run } from './tools.mjs';

const FLAGS = ['--expose-gc', '--max-semi-space-size=128'];

if (!process.execArgv.includes(FLAGS[0])) {
  await needPackages();
  process.exit(await run(process.execPath, [...FLAGS, ...process.argv.slice(1)], { CHROMIUM: await needBrowser() }));
}

// Built as for players: the module runner would slow down every call of an import.
const { build } = await import('vite');
const outDir = join(root, '.cache/bench');
await build({
  root,
  logLevel: 'error',
  publicDir: false,
  build: { ssr: 'test/bench.ts', outDir, rollupOptions: { input: 'test/bench.ts' } },
});
const module = await import(pathToFileURL(join(outDir, 'bench.js')).href);

const words = process.argv.slice(2);
const json = words.includes('--json');
if (!json) console.log(`${'ratio'.padStart(8)} ${'at most'.padStart(8)}`);
await module.measureAll(words.find(word => !word.startsWith('-')) ?? '', ({ name, ratio, aim }) => {
  if (json) console.log(JSON.stringify({ name, ratio, aim }));
  else console.log(`${ratio.toFixed(2).padStart(8)} ${String(aim ?? '').padStart(8)}  ${name}${ratio > aim ? '  ← too slow' : ''}`);
});
process.exit(0);
