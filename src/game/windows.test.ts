import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { expect, it } from 'vitest';
import { featured } from '../core/features';
import { shiningPlaces } from '../ui/hints/hint';
import './features';

const root = fileURLToPath(new URL('../..', import.meta.url));
const sourcesIn = (folder: string): string[] =>
  readdirSync(join(root, folder), { recursive: true, encoding: 'utf8' })
    .filter(file => file.endsWith('.ts') && !/\.(test|bench)\.ts$/.test(file))
    .map(file => readFileSync(join(root, folder, file), 'utf8').replace(/(\d)_(?=\d)/g, '$1'));

const client = sourcesIn('src');
const sample = sourcesIn('sandbox/content');
const registered = new Set(Object.keys(featured('windows')).map(Number));

/** The numbers that stand for windows in a text: `{ team: 687 }.team` is 687 in the file that says so. */
function constantsIn(text: string): Map<string, number> {
  const found = new Map<string, number>();
  for (const [, name, value] of text.matchAll(/const (\w+) = (\d+)\b/g)) found.set(name!, Number(value));
  for (const [, name, body] of text.matchAll(/const (\w+) = \{([^{}]*)\}/g))
    for (const [, key, value] of body!.matchAll(/(\w+): (\d+)\b/g)) found.set(`${name}.${key}`, Number(value));
  return found;
}

/** The doors of a text that declares them, by name: each with its window. */
const doorsIn = (text: string): [name: string, type: number][] =>
  [...text.matchAll(/const (\w+) = new (?:Door|Brief)(?:<[\s\S]*?>)?\((\d+)\);/g)].map(([, name, type]) => [name!, Number(type)]);
const doors = new Map(client.flatMap(doorsIn));
/** The doors that a text has or imports, and does more with than to read or to close their windows. */
function doorsOpenedIn(text: string): string[] {
  const imported = [...text.matchAll(/import \{([^}]*)\} from '[./\w]*\bdoors'/g)].flatMap(([, names]) => names!.match(/\w+/g) ?? []);
  const own = doorsIn(text).map(([name]) => name);
  const body = text.replace(/^import [^;]*;|const \w+ = new (?:Door|Brief)\b/gm, '');
  return [...imported, ...own].filter(name =>
    new RegExp(`(?<![\\w.'])${name}\\b(?!\\.(?:toldTo|tell|close|window)\\b|\\.type\\]:)`).test(body),
  );
}

const CALL = /uim\.(?:show|showOrHide)\(\s*([\w.]+)/g;
/** Windows that the program opens by a call, each with what names it there. */
const called = new Map<number, string>();
for (const text of client) {
  const constants = constantsIn(text);
  for (const [call, name] of text.matchAll(CALL)) {
    const type = /^\d+$/.test(name!) ? Number(name) : constants.get(name!);
    if (type !== undefined) called.set(type, call.replace(/\s+/g, ' '));
  }
  for (const name of doorsOpenedIn(text)) if (doors.has(name)) called.set(doors.get(name)!, `the door ${name}`);
}

/** Types that are asked for and stand for no window. */
const NO_WINDOW = [508, 803, 816, 859, 860];

it('registers every window that is opened', () => {
  const missing = [...called].filter(([type]) => !registered.has(type) && !NO_WINDOW.includes(type));
  expect(missing).toEqual([]);
  expect(called.size).toBeGreaterThan(300);
});

/** What leads to windows beside calls: tables of buttons and of windows, links, and rows of the home screen, of people and of guides. */
const ROADS = [
  /(?:window|dialog|panel|uiType|others|ranking)\w*(?::| =) (\d+)/gi,
  /['`](?:\d#)?(\d{3,5})(?:#[^'`]*)?['`]/g,
  /region\((\d+)\)/g,
  /\[bar\.\w+, (\d+)\]/g,
  /\['\w+', (?:'[^']*', )+(\d+(?:, \d+)?)/g,
  /\[(\d{3,5}), '/g,
  /\b(?:id|data): '?(\d{3,5})/g,
  /\? (\d+) : (\d+)/g,
  /\[\w+\.\w+\]: (\d+)/g,
];
/** Windows that nothing opens, neither the game nor any row that is known: an operator's rows may. */
const OPERATORS_ONLY = [498, 738, 806, 809, 902, 5771, 5772, 5774];
/** Windows whose page stands in another window too, where players find it. */
const ELSEWHERE = [554, 684, 690];

it('has a road to every window', () => {
  const reached = new Set(called.keys());
  for (const text of [...client, ...sample]) {
    for (const type of constantsIn(text).values()) reached.add(type);
    for (const road of ROADS)
      for (const [, ...parts] of text.matchAll(road)) for (const number of parts.join().match(/\d+/g) ?? []) reached.add(Number(number));
  }
  expect([...registered].filter(type => !reached.has(type) && ![...OPERATORS_ONLY, ...ELSEWHERE].includes(type))).toEqual([]);
});

it('announces the page of every tab', () => {
  const pages = featured('pages');
  const named = client.flatMap(text => [...text.matchAll(/\bpage(?:: |\()'([A-Z]\w+)'/g)].map(([, name]) => name!));
  expect([...new Set(named)].filter(name => !(name in pages))).toEqual([]);
  expect(named.length).toBeGreaterThan(50);
});

it('lights red dots only where there is a window or a page', () => {
  const places = { ...featured('windows'), ...featured('pages') };
  expect(shiningPlaces().filter(place => !(place in places))).toEqual([]);
});
