/**
 * Names the methods that nobody calls, and fails when there is any: whose name stands nowhere in the program but where they are written.
 * Tests don't count. The component kit is spared, and what the page around the game calls.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join, sep } from 'node:path';
import { fileURLToPath } from 'node:url';
import { parseSync } from 'vite';

const SPARED = /^src\/(engine|shell)\/|^src\/game\/(PlatformManager|hostObjects)\.ts/;
const FOR_THE_PAGE = /The page around the game calls it/;

/** The methods of a file by name, and its text without comments. */
function methodsOf(file, text) {
  const { program, comments } = parseSync(file, text);
  const names = [];
  const visit = node => {
    if (!node || typeof node !== 'object') return;
    const { type, kind, key, value, start } = node;
    const isMethod = type === 'MethodDefinition' ? kind !== 'constructor' : /^Property/.test(type) && /Function/.test(value?.type);
    const said = comments.findLast(({ end }) => end <= start && !text.slice(end, start).trim());
    if (isMethod && key.type === 'Identifier' && !FOR_THE_PAGE.test(said?.value)) names.push(key.name);
    for (const part of Object.values(node)) visit(part);
  };
  visit(program.body);
  return { names, code: comments.reduceRight((code, { start, end }) => code.slice(0, start) + code.slice(end), text) };
}

/** The methods of `files` ([path, text] pairs) that nobody calls, one text each. */
export function uncalled(files) {
  const places = new Map();
  const seen = new Map();
  for (const [file, text] of files) {
    const { names, code } = methodsOf(file, text);
    for (const [word] of code.matchAll(/[\w$]+/g)) seen.set(word, (seen.get(word) ?? 0) + 1);
    for (const name of names) places.set(name, [...(places.get(name) ?? []), file]);
  }
  return [...places].flatMap(([name, [file, ...others]]) =>
    seen.get(name) === 1 + others.length && !SPARED.test(file) ? [`${file}: nobody calls ${name}`] : [],
  );
}

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  const root = fileURLToPath(new URL('..', import.meta.url));
  const files = ['src', 'gallery'].flatMap(folder =>
    readdirSync(join(root, folder), { recursive: true })
      .map(file => `${folder}/${file.split(sep).join('/')}`)
      .filter(file => /(?<!\.(test|bench|d))\.ts$/.test(file)),
  );
  const faults = uncalled(files.map(file => [file, readFileSync(join(root, file), 'utf8')]));
  for (const fault of faults) console.error(fault);
  console.log(`methods that nobody calls: ${faults.length}`);
  process.exitCode = faults.length ? 1 : 0;
}
