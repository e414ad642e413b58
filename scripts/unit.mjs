/**
 * `npm run unit -- WORD …`: runs the unit tests whose files hold one of the words, or all. Each file loads the game anew; from
 * thousands of sources that takes longer than the tests, so they are bundled first. `npx vitest run FILE` shows the line of a fault.
 */
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { needPackages, root, run } from './tools.mjs';

const FOLDER = '.cache/units';
const GAME = 'game';
const isTest = id => id.endsWith('.test.ts');

await needPackages();
const { build } = await import('vite');
const tests = ['src', 'sandbox', 'gallery'].flatMap(folder =>
  readdirSync(join(root, folder), { recursive: true }).flatMap(file => (isTest(file) ? [join(folder, file)] : [])),
);

/** A test that reads files finds them beside its source. */
const places = {
  name: 'places',
  transform: {
    filter: { id: /\.ts$/, code: 'import.meta.url' },
    handler: (code, id) => ({ code: code.replaceAll('import.meta.url', JSON.stringify(pathToFileURL(id).href)), map: null }),
  },
};

await build({
  root,
  configFile: false,
  logLevel: 'error',
  plugins: [places],
  ssr: { noExternal: true, external: ['vitest', 'vite', 'ws'] },
  build: {
    ssr: true,
    outDir: FOLDER,
    emptyOutDir: true,
    target: 'node20',
    rollupOptions: {
      input: Object.fromEntries(tests.map(file => [file.replace(/\.ts$/, ''), join(root, file)])),
      output: {
        entryFileNames: '[name].mjs',
        chunkFileNames: '[name].mjs',
        // All of the game in one file, of which a test wakes only what it imports.
        strictExecutionOrder: true,
        codeSplitting: { groups: [{ name: GAME, test: id => /[/](src|pixi\.js)[/]/.test(id) && !isTest(id) && !id.includes('?') }] },
        minify: { compress: false, mangle: false, codegen: true },
      },
    },
  },
});

// Plain letters are read in half the time.
const game = join(root, FOLDER, `${GAME}.mjs`);
const escaped = sign => `\\u${sign.charCodeAt(0).toString(16).padStart(4, '0')}`;
writeFileSync(game, readFileSync(game, 'utf8').replace(/[\u0080-\uffff]/g, escaped));

process.exitCode = await run(join(root, 'node_modules/.bin/vitest'), ['run', ...process.argv.slice(2)], { BUNDLED_TESTS: FOLDER });
