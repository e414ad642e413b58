/**
 * Holds the import rules of src/, and that windows and news are called by name: prints whatever breaks a rule, and fails when there
 * is any. Only imports that remain when the program runs count: types may come from anywhere.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join, sep } from 'node:path';
import { fileURLToPath } from 'node:url';
import { parseSync } from 'vite';

/** Every other folder of src/ is a feature. */
const LAYERS = new Set('engine art core shell config util net data control ui tips scene map hud game'.split(' '));

const RULES = {
  engine: 'engine/ imports nothing of ours',
  renderer: 'only engine/ imports the renderer',
  feature: 'only game/ imports a feature',
  features: 'no feature imports another feature',
  cycle: 'no import cycle between folders',
};

/** The imports of one file: {file, line, target, lazy}; `target` is a path below src/ or a package name. */
export function importsOf(file, text) {
  const { staticImports, staticExports, dynamicImports } = parseSync(file, text).module;
  const all = [
    ...staticImports
      .filter(each => !each.entries.length || each.entries.some(entry => !entry.isType))
      .map(each => ({ at: each.start, name: each.moduleRequest.value })),
    ...staticExports.flatMap(each => {
      const entry = each.entries.find(one => one.moduleRequest && !one.isType);
      return entry ? [{ at: each.start, name: entry.moduleRequest.value }] : [];
    }),
    ...dynamicImports.map(({ start, moduleRequest: name }) => ({
      at: start,
      name: text.slice(name.start, name.end).replace(/^['"`]|['"`]$/g, ''),
      lazy: true,
    })),
  ];
  return all.map(({ at, name, lazy = false }) => ({
    file,
    line: text.slice(0, at).split('\n').length,
    target: name.startsWith('.') ? join(dirname(file), name).split(sep).join('/') : name,
    own: name.startsWith('.'),
    lazy,
  }));
}

const folderOf = path => (path.includes('/') ? path.slice(0, path.indexOf('/')) : path);
const isFeature = path => path.includes('/') && !LAYERS.has(folderOf(path));

/** What is wrong with a list of imports, one text each. */
export function broken(imports) {
  const faults = [];
  const fault = (rule, { file, line, target }) => faults.push(`src/${file}:${line} imports ${target}: ${RULES[rule]}`);
  const links = new Map(); // folder -> folder -> the first import that ties them
  for (const one of imports) {
    const from = folderOf(one.file);
    if (!one.own) {
      if (/^(pixi\.js|@pixi\/)/.test(one.target) && from !== 'engine') fault('renderer', one);
      continue;
    }
    const to = folderOf(one.target);
    if (from === to) continue;
    if (from === 'engine') fault('engine', one);
    else if (isFeature(one.target) && isFeature(one.file)) fault('features', one);
    else if (isFeature(one.target) && from !== 'game') fault('feature', one);
    // What is loaded later finds both folders ready, so it can't make a cycle.
    if (one.lazy) continue;
    if (!links.has(from)) links.set(from, new Map());
    if (!links.get(from).has(to)) links.get(from).set(to, one);
  }
  for (const cycle of cyclesIn(links)) for (const one of cycle) fault('cycle', one);
  return faults;
}

/** The cycles of the folder graph, each as the imports that close it; every folder is reported once. */
function cyclesIn(links) {
  const cycles = [];
  const done = new Set();
  const walk = (folder, road) => {
    const start = road.findIndex(one => folderOf(one.file) === folder);
    if (start >= 0) return void cycles.push(road.slice(start));
    if (done.has(folder)) return;
    for (const [to, one] of links.get(folder) ?? []) walk(to, [...road, one]);
    done.add(folder);
  };
  for (const folder of links.keys()) walk(folder, []);
  return cycles;
}

const NUMBERED = /\b(?:uim\.\w+|sendNotif|gd\.\w+\.update|(?:this|super)\.update)\(\d/g;

/** Where a file calls a window or a piece of news by its number, one text each. */
export const numbersIn = (file, text) =>
  [...text.matchAll(NUMBERED)].map(
    ({ index, 0: call }) => `src/${file}:${text.slice(0, index).split('\n').length} ${call}…: windows and news are called by name`,
  );

/** The imports of what players get: without tests, and without the helpers that only tests import. */
export function shipped(imports) {
  const importers = new Map();
  for (const { file, target } of imports) importers.set(target, (importers.get(target) ?? new Set()).add(file));
  const forTests = new Set(imports.map(one => one.file).filter(file => /\.(test|bench)\.ts$/.test(file)));
  for (let before = -1; before < forTests.size; ) {
    before = forTests.size;
    for (const [target, files] of importers) {
      // A folder's index.ts is collected by the game without an import.
      if (!target.endsWith('/index') && [...files].every(file => forTests.has(file))) forTests.add(`${target}.ts`);
    }
  }
  return imports.filter(one => !forTests.has(one.file));
}

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  const src = fileURLToPath(new URL('../src', import.meta.url));
  const files = readdirSync(src, { recursive: true })
    .map(file => file.split(sep).join('/'))
    .filter(file => file.endsWith('.ts') && !file.endsWith('.d.ts'));
  const texts = files.map(file => [file, readFileSync(join(src, file), 'utf8')]);
  const faults = [
    ...broken(shipped(texts.flatMap(([file, text]) => importsOf(file, text)))),
    ...texts.flatMap(([file, text]) => (/\.(test|bench)\.ts$/.test(file) ? [] : numbersIn(file, text))),
  ];
  for (const fault of faults) console.error(fault);
  console.log(`import rules: ${files.length} files, ${faults.length} broken`);
  process.exitCode = faults.length ? 1 : 0;
}
