import { readdirSync, readFileSync } from 'node:fs';
import { basename, dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { beforeAll, expect, it } from 'vitest';
import { ARPGEntityControl } from '../control/ARPGEntityControl';
import { ARPGFightControl } from '../control/ARPGFightControl';
import { featured } from '../core/features';
import { gd } from '../core/live';
import { DataManager } from '../data/DataManager';
import { isOpen } from '../net/defineModel';
import { type AnyModel, allModels } from '../net/models';
import './features';

const source = fileURLToPath(new URL('..', import.meta.url));
/** The client without its tests, by file. */
const sources = new Map(
  readdirSync(source, { recursive: true, encoding: 'utf8' })
    .filter(file => /^(?!.*\.(test|bench)\.ts$).*\.ts$/.test(file))
    .map(file => [file, readFileSync(join(source, file), 'utf8').replace(/(\d)_(?=\d)/g, '$1')]),
);
/** All of it but the tables of messages. */
const client = [...sources].flatMap(([file, text]) => (/^net\b/.test(file) ? [] : text)).join('\n');

beforeAll(() => DataManager.Instance.init());

/** The client reads them, and has no use for what they say. */
const NEEDLESS = [
  ...[4023, 4024, 4026, 4043, 4045, 4046, 4048, 4049, 4053, 4054, 4055, 4058, 4059, 4061, 4089, 4091, 4171],
  ...[26004, 26005, 26007, 31002, 39008, 39013, 57002, 73018, 92001, 93004, 93006, 93011, 93013, 162006, 326078],
];
/** The home screen and the settings answer these, for developers and hosts: nothing here tells them. */
const FROM_OUTSIDE = [
  ...['panels', 'giftCodes', 'menuGuide', 'keyMarked', 'keyUnmarked', 'fullView', 'bareView', 'emptyView'].map(name => `player.${name}`),
  'asuram.applications', // no known message brings them
  'arpgInst.countdownEnds',
];

it('takes every message whose layout is known', () => {
  const controls = [ARPGEntityControl, ARPGFightControl, ...Object.values(featured('controls')).filter(one => one !== undefined)];
  const taken = new Set(controls.flatMap(({ routes }) => Object.keys(routes)));
  // A window that hears a module itself names the message.
  const named = new Set([...client.matchAll(/[=:] (\d{4,6})\b/g)].map(([, id]) => id!));
  const untaken = Object.values<AnyModel>(allModels).flatMap(model =>
    Object.entries(model.in).flatMap(([id, layout]) => (isOpen(layout) || taken.has(id) || named.has(id) ? [] : Number(id))),
  );
  expect(untaken.sort((a, b) => a - b)).toEqual(NEEDLESS);
});

/** A store's own files: its class, what it derives from, the operations beside it, and those that features bring. */
function filesOf(className: string): string {
  const file = [...sources.keys()].find(path => new RegExp(`class ${className}\\b`).test(sources.get(path)!))!;
  const brought = [...sources.keys()].filter(path => new RegExp(`interface ${className} extends (?!Parts)`).test(sources.get(path)!));
  const found = new Set([file, ...brought]);
  for (const path of found) {
    for (const [, from] of sources.get(path)!.matchAll(/from '(\.[^']+)'/g)) {
      const next = join(path, '..', `${from}.ts`);
      if (sources.has(next) && (dirname(next).startsWith(dirname(file)) || /Data|Store|Levels/.test(basename(next)))) found.add(next);
    }
  }
  return [...found].map(path => sources.get(path)).join('\n');
}

it('tells all news that a store has', () => {
  const untold = Object.entries(gd).flatMap(([field, store]) => {
    const own = filesOf(store.constructor.name);
    const routes = new RegExp(`(keep|notif|notifWith)\\('${field}', '(\\w+)'`, 'g');
    const routed = new Set([...client.matchAll(routes)].map(([, , name]) => name));
    const { news = [] } = store as { news?: readonly string[] };
    return news
      .filter(name => !routed.has(name) && own.split(`'${name}'`).length < 3 && !client.includes(`tells: '${name}'`))
      .map(name => `${field}.${name}`);
  });
  expect(untold).toEqual(FROM_OUTSIDE);
});
