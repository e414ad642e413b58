import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, statSync } from 'node:fs';
import { join, relative, resolve } from 'node:path';
import { build, normalizePath, type Plugin } from 'vite';
import type { Vitest } from 'vitest/node';

const root = process.cwd();
/** One folder a run, since several may go on at once. */
const folder = join(root, '.cache/unit');
const outDir = join(folder, String(process.pid));

const IMPORT = /\b(?:from|import|import\() ?'(\.[^']*)'/g;
/** The renderer needs a page: it stays outside, and no unit test asks for it. */
const WITHOUT_PAGE = /^(?!.*\/engine\/(page|pixi))/;

/** The module that an import names, when it is one of ours. */
const moduleAt = (path: string): string | undefined =>
  [path, `${path}.ts`, `${path}/index.ts`].find(file => file.endsWith('.ts') && existsSync(file) && statSync(file).isFile());

const importsOf = (test: string): string[] =>
  [...readFileSync(test, 'utf8').matchAll(IMPORT)].flatMap(([, path]) => moduleAt(resolve(test, '..', path)) ?? []);

/** Runs that were killed couldn't tidy up. */
function tidyUp(): void {
  mkdirSync(folder, { recursive: true });
  for (const run of readdirSync(folder))
    try {
      process.kill(Number.parseInt(run, 10), 0); // its copies are called after it
    } catch {
      rmSync(join(folder, run), { recursive: true, force: true });
    }
}

/** Builds whatever these test files import, and answers the modules that they name. */
async function bundle(tests: string[]): Promise<Set<string>> {
  const modules = new Set(tests.flatMap(importsOf));
  tidyUp();
  process.on('exit', () => rmSync(outDir, { recursive: true, force: true }));
  await build({
    root,
    configFile: false,
    logLevel: 'error',
    publicDir: false,
    mode: 'test',
    build: {
      ssr: true,
      outDir,
      target: 'esnext',
      minify: false,
      sourcemap: true,
      rolldownOptions: {
        input: Object.fromEntries([...modules].map(file => [relative(root, file).slice(0, -3), file])),
        treeshake: false,
        preserveEntrySignatures: 'strict',
        output: {
          entryFileNames: '[name].js',
          codeSplitting: { groups: [{ name: 'program', test: WITHOUT_PAGE }] },
          strictExecutionOrder: true,
        },
      },
    },
  });
  return modules;
}

/**
 * Unit tests take the program from one file: to load it module by module takes several times as long as to test it. Each test
 * file still gets a program of its own, in which only those modules run that it asks for.
 */
export function wholeProgram(): Plugin {
  let vitest: Vitest | undefined;
  let bundled: Promise<Set<string>> | undefined;
  return {
    name: 'whole-program',
    enforce: 'pre',
    configureVitest(context) {
      vitest = context.vitest;
    },
    async resolveId(source, importer) {
      if (!vitest || vitest.config.watch || !source.startsWith('.') || !importer?.endsWith('.test.ts')) return;
      bundled ??= bundle(vitest.state.getPaths());
      const file = moduleAt(resolve(importer, '..', source));
      if (file && (await bundled).has(file)) return normalizePath(join(outDir, `${relative(root, file).slice(0, -3)}.js`));
    },
  };
}
