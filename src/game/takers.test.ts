import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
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
/** The client without its tests and without the tables of messages. */
const client = readdirSync(source, { recursive: true, encoding: 'utf8' })
  .filter(file => file.endsWith('.ts') && !/\.(test|bench)\.ts$|^net\b/.test(file))
  .map(file => readFileSync(join(source, file), 'utf8').replace(/(\d)_(?=\d)/g, '$1'))
  .join('\n');

beforeAll(() => DataManager.Instance.init());

/** The client reads them, and has no use for what they say. */
const NEEDLESS = [
  ...[4023, 4024, 4026, 4043, 4045, 4046, 4048, 4049, 4053, 4054, 4055, 4058, 4059, 4061, 4089, 4091, 4171],
  ...[26004, 26005, 26007, 39008, 39013, 57002, 92001, 93004, 93006, 93011, 93013, 162006, 326078],
];
/** The home screen and the settings answer these, for developers and hosts: nothing here tells them. */
const FROM_OUTSIDE = ['panels', 'giftCodes', 'menuGuide', 'keyMarked', 'keyUnmarked', 'fullView', 'bareView', 'emptyView', 'countdownEnds'];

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

it('tells all news that a store has', () => {
  const news = Object.values(gd).flatMap(store => Object.keys((store as { news?: object }).news ?? {}));
  expect(news.filter(name => !client.includes(`'${name}'`))).toEqual(FROM_OUTSIDE);
  expect(news.length).toBeGreaterThan(500);
});
