/*
 * Checks the import rules on short sources written here, so that no real file has to break one.
 * `importsOf` parses a text into a list of imports, and `broken` and `shipped` judge such lists,
 * while `numbersIn` searches the bare text. The path given with a text decides its folder, and so
 * which rules apply.
 */
import { expect, it } from 'vitest';
// @ts-expect-error: a plain script
import { broken, importsOf, numbersIn, shipped } from './imports.mjs';

it.each([
  ['engine/a.ts', "import { gd } from '../core/live';", 'engine/ imports nothing of ours'],
  ['ui/a.ts', "import { Sprite } from 'pixi.js';", 'only engine/ imports the renderer'],
  ['ui/a.ts', "import '../bag/BagPop';", 'only game/ imports a feature'],
  ['boss/a.ts', "export { x } from '../bag/x';", 'no feature imports another feature'],
  ['boss/a.ts', "const { x } = await import('../bag/x');", 'no feature imports another feature'],
  ['game/a.ts', "import '../bag/BagPop';", null],
  ['boss/a.ts', "import type { X } from '../bag/x';\nimport { type Y } from '../bag/y';\nimport './z';", null],
])('%s: %s', (file, text, rule) => {
  const faults = broken(importsOf(file, text));
  // Exactly one fault: an import that broke two rules at once would be reported twice and fail
  // here.
  expect(faults).toHaveLength(rule ? 1 : 0);
  if (rule) expect(faults[0]).toMatch(new RegExp(`^src/${file}:1 .*${rule}$`));
});

it('finds a cycle between folders, but lets a folder load another later', () => {
  const files = (back: string) => [
    ...importsOf('util/a.ts', "\nimport { b } from '../data/b';"),
    ...importsOf('data/b.ts', "import { c } from '../control/c';"),
    ...importsOf('control/c.ts', back),
  ];
  expect(broken(files("import { a } from '../util/a';"))).toHaveLength(3);
  expect(broken(files("import { a } from '../util/a';"))[0]).toMatch('src/util/a.ts:2 ');
  expect(broken(files("const a = import('../util/a');"))).toEqual([]);
});

it('leaves out tests and what only tests import', () => {
  const files = [
    ...importsOf('ui/a.test.ts', "import { world } from './world';"),
    ...importsOf('ui/world.ts', "import { more } from './more';\nimport '../game/features';"),
    ...importsOf('ui/more.ts', "import '../bag/BagPop';"),
    ...importsOf('ui/b.ts', "import '../boss/BossPop';"),
  ];
  // The test brings in world.ts, which brings in more.ts, so both drop out in turn. ui/b.ts stays,
  // since a file without importers isn't taken for a helper.
  expect(shipped(files).map((one: { file: string }) => one.file)).toEqual(['ui/b.ts']);
});

it('finds windows and news that are called by their number', () => {
  // The pattern ends at the first digit, so 854 is shown as 8. `tell` isn't among the calls it
  // looks for.
  expect(numbersIn('bag/a.ts', 'uim.show(854);\ngd.bag.tell(14);\nthis.sendNotif(14, bag);')).toEqual([
    'src/bag/a.ts:1 uim.show(8…: windows and news are called by name',
    'src/bag/a.ts:3 sendNotif(1…: windows and news are called by name',
  ]);
});
