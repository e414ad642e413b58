import { afterAll, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { alerts, cm, gd, goLive, ncm, uim } from '../src/core/live';
import { clock } from '../src/engine/clock';
import type { DisplayObject } from '../src/engine/DisplayObject';
import { Group } from '../src/engine/Group';
import { Image } from '../src/engine/Image';
import { Label } from '../src/engine/Label';
import type { Stage } from '../src/engine/Stage';
import { isOpen } from '../src/net/defineModel';
import { type AnyModel, allModels } from '../src/net/models';
import { writeMessage } from '../src/net/zone';
import { AlertDlgManager } from '../src/ui/AlertDialog';
import { hideAllPopup } from '../src/util/logic/links';
import { oneOfEach, valueFor } from '../test/valueFor';
import { joinGame, pass, receive } from './joined';
import type { Zone } from './zone/Zone';

/** Messages that open something and that the sample zone never sends, with the reason. */
const UNSENT: Record<string, number[]> = {
  'words of the operator: its console sends them': [7003, 7004, 7005],
  'battles and treasures that are not held': [71053, 73026, 126038, 126040, 335003],
  'calls for help, for which a guild needs more people': [23052],
  'draws and boxes that nothing in the sample holds': [4311, 10041, 11035],
  'money that is counted by the day': [8040, 67091, 67118],
};

/** These end the session, or are the login itself. */
const SESSION = [1002, 1040, 1041, 8002];
/** Numbers that mean something to some message: nothing, one of it, an item, a map. */
const NUMBERS = [0, 1, 2, 404, 1001];

/** Everything that a layout holds, filled with one number. */
function filled(layout: unknown, number: number): unknown {
  const isOdd = number % 2 === 1;
  const fields = { v: number, f: number && 1, y: number & 255, L: isOdd ? gd.player.uid : 0, s: `甲${number}`, b: isOdd };
  return valueFor(layout, kind => fields[kind as 'v'], oneOfEach);
}

let zone: Zone;
let stage: Stage;
const quiet = () => {
  for (const kind of ['log', 'warn', 'error', 'info'] as const) vi.spyOn(console, kind).mockReturnValue();
};
beforeAll(() => {
  quiet();
  ({ zone, stage } = joinGame(true));
  zone.level(60);
  pass(100, stage);
});
beforeEach(() => {
  quiet();
  // What the game asks for isn't answered: only the message itself counts.
  vi.spyOn(zone, 'handle').mockReturnValue();
});
afterAll(() => clock.release());

it('lets the sample zone send every message that opens a window or a notice', () => {
  let opens = false;
  const noticed = <T extends object>(teller: T, names: RegExp): T =>
    new Proxy(teller, {
      get(target, name, self) {
        if (names.test(String(name))) opens = true;
        return Reflect.get(target, name, self);
      },
    });
  const plain = { uim, ncm, alerts };
  const sources = import.meta.glob<string>(['./zone/*.ts', '!./zone/*.test.ts'], { query: '?raw', import: 'default', eager: true });
  const numbers = Object.values(sources).flatMap(source => [...source.matchAll(/(?<![\d_])(\d[\d_]{3,})\b(?!:)/g)]);
  const sent = new Set(numbers.map(([digits]) => Number(digits!.replaceAll('_', ''))));

  const unsent: number[] = [];
  for (const { in: layouts } of Object.values<AnyModel>(allModels))
    for (const [id, layout] of Object.entries(layouts).map(([key, layout]) => [Number(key), layout] as const)) {
      if (isOpen(layout) || SESSION.includes(id) || sent.has(id)) continue;
      opens = false;
      goLive({ uim: noticed(uim, /^show/), ncm: noticed(ncm, /^(show|err)/), alerts: noticed(alerts, /^show/) });
      for (const number of layout === null ? [0] : NUMBERS)
        receive(writeMessage(id, (layout === null ? undefined : filled(layout, number)) as never)!);
      goLive(plain);
      if (opens) unsent.push(id);
      AlertDlgManager.ins.destroy();
      hideAllPopup();
    }
  expect(unsent.sort((a, b) => a - b)).toEqual(
    Object.values(UNSENT)
      .flat()
      .sort((a, b) => a - b),
  );
}, 600_000);

/** These close when their message comes again. */
const TOGGLED = [620, 666, 792, 3028];
/** Results come up a moment after their message. */
const MOMENT = 1000;

/** All words and pictures that a window shows, each with its place in the window. Seconds pass meanwhile. */
function shownIn(object: DisplayObject, holder = ''): string[] {
  if (!object.visible) return [];
  const path = `${holder}/${object.name || object.constructor.name}`;
  if (object instanceof Label) return [`${path} ${object.text.replace(/\d+(?=秒|s$|\)$)/g, '')}`];
  if (object instanceof Image) return [`${path} ${object.source}`];
  return object instanceof Group ? object.children.flatMap(child => shownIn(child, path)) : [];
}

it('fills a window that stands open like a new one, whatever message opens it', () => {
  const home = new Set(uim.open.map(({ uiType }) => uiType));
  const opened = () => uim.open.filter(({ uiType }) => !home.has(uiType));
  const items = Object.keys(cm.item).map(Number);
  const numbers = [0, 3, 4, ...[0.3, 0.7].map(part => items[Math.floor(items.length * part)]!)];

  const shows = vi.spyOn(uim, 'show');
  const faults = new Set<string>();
  const seen = new Set<number>();
  for (const { in: layouts } of Object.values<AnyModel>(allModels))
    for (const [id, layout] of Object.entries(layouts).map(([key, layout]) => [Number(key), layout] as const)) {
      if (isOpen(layout) || layout === null || SESSION.includes(id)) continue;
      /** What stands open after these messages, by window. */
      const after = (...told: number[]): Map<number, string[]> => {
        AlertDlgManager.ins.destroy();
        for (let round = 0; round < 3; round++) for (const { uiType } of opened()) uim.hide(uiType);
        for (const number of told) {
          receive(writeMessage(id, filled(layout, number) as never)!);
          clock.advance(MOMENT, MOMENT);
          pass(4, stage);
        }
        return new Map(opened().map(window => [window.uiType, shownIn(window)]));
      };
      shows.mockClear();
      for (const number of numbers) receive(writeMessage(id, filled(layout, number) as never)!);
      clock.advance(MOMENT, MOMENT);
      const opening = shows.mock.calls.length ? numbers.filter(number => after(number).size > 0) : [];
      for (const [at, second] of opening.entries()) {
        const first = opening.at(at - 1)!;
        if (first === second) continue;
        const [again, fresh, other] = [after(first, second), after(second), after(second)];
        for (const [type, words] of fresh) {
          seen.add(type);
          if (TOGGLED.includes(type)) continue;
          const now = again.get(type) ?? [];
          const lacks = words.filter(one => other.get(type)?.includes(one) && !now.includes(one));
          const keeps = now.filter(one => !words.includes(one) && !other.get(type)?.includes(one));
          if (lacks.length + keeps.length) faults.add(`${id} ${type}: ${[...lacks, ...keeps].join(', ')}`);
        }
      }
      after();
    }
  expect([...faults]).toEqual([]);
  expect(seen.size).toBeGreaterThan(35);
}, 600_000);
