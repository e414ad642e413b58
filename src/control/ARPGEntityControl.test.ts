import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { gd, goLive } from '../core/live';
import { requests, testGame } from '../data/testGame';
import { Long } from '../net/Long';
import { MapModel } from '../net/modules/MapModel';
import { ARPGEntityControl } from './ARPGEntityControl';

const OWN = Long.createLongFromNumber(7);
const OTHER = Long.createLongFromNumber(8);
const STRANGER = Long.createLongFromNumber(9);

let control: ARPGEntityControl;
let applied: unknown[][];
const own = { id: '7', setPosition: vi.fn() };

beforeEach(() => {
  applied = [];
  const take = (name: string, args: unknown[]): void => {
    if (args[0] === 'broken') throw new Error('a broken message');
    applied.push([name, ...args]);
  };
  const map = new Proxy(
    {},
    {
      get:
        (_, name: string) =>
        (...args: unknown[]) =>
          take(name, args),
    },
  );
  const entities: Record<string, unknown> = { 7: own, 8: {} };
  const emIns = { firstPlayer: undefined as unknown, getEntity: (id: string) => entities[id], changeControlPlayer: vi.fn() };
  testGame({}, { emIns: emIns as never, sceneManager: { init: true, changeMap: () => map } as never });
  control = new ARPGEntityControl();
  goLive({ arpgControl: control });
  requests(MapModel.ins(), 'send12');
  gd.player.uid = OWN;
});
afterEach(() => {
  gd.setting.stopcheck();
  own.setPosition.mockClear();
  vi.restoreAllMocks();
});

const enterMap = (): void => {
  control.update(67009, { lid: OWN, x: 0, y: 0 });
  Object.assign((globalThis as { emIns?: object }).emIns!, { firstPlayer: own });
};

it.each([
  [3, 3],
  [12, 4],
  [13, 12],
  [30, 12],
  [31, 18],
  [50, 18],
  [51, 22],
  [120, 22],
  [121, 40],
])('applies, with %i messages waiting, %i in a frame', (waiting, step) => {
  expect(control.getTickStep(waiting)).toBe(step);
});

it('drains a burst of 500 messages in order, and goes on after one that fails', () => {
  enterMap();
  const failing = vi.spyOn(console, 'error').mockImplementation(() => undefined);
  for (let at = 0; at < 500; at++) control.update(67008, at === 3 ? 'broken' : at);
  control.Tick();
  expect(control.mActorHandleQueue).toHaveLength(460);
  let frames = 1;
  for (; control.mActorHandleQueue.length > 0; frames++) control.Tick();
  expect(frames).toBeLessThan(30);
  expect(applied.map(([, at]) => at)).toEqual([...Array(500).keys()].filter(at => at !== 3));
  expect(failing).toHaveBeenCalledOnce();
});

it('applies all that a hidden page has gathered at once, and of steps in a row only the last', () => {
  enterMap();
  const step = (lid: Long, x: number) => control.update(68004, { lid, x, y: 0 });
  for (let x = 0; x < 50; x++) step(OTHER, x);
  control.update(68008, { lid: STRANGER });
  step(OTHER, 50);
  control.update(68008, { lid: OTHER });
  step(OTHER, 51);
  control.Tick(true);
  expect(control.mActorHandleQueue).toHaveLength(0);
  expect(applied.map(([name, record]) => [name, (record as { x?: number }).x])).toEqual([
    ['changeDir', undefined],
    ['moveTo', 50],
    ['changeDir', undefined],
    ['moveTo', 51],
  ]);
});

it('ignores the scene before the first map login, but answers the call to a map', () => {
  const sent = requests(MapModel.ins(), 'send12');
  control.update(67002, {});
  control.update(67018, { mid: 5 });
  expect([control.mActorHandleQueue.length, sent.length, gd.map.prepareMapid]).toEqual([0, 1, 5]);
});

it('puts the own character right at once, queues the others and forgets strangers', () => {
  enterMap();
  control.update(68004, { lid: OWN, x: 3, y: 4 });
  control.update(68005, { lid: OTHER, x: 5, y: 6 });
  control.update(68004, { lid: STRANGER, x: 1, y: 1 });
  expect(own.setPosition).toHaveBeenCalledWith(3, 4);
  control.Tick();
  expect(applied).toEqual([['moveTo', { lid: OTHER, x: 5, y: 6 }, 2]]);
});

it('lets somebody whom a view brings take the steps that come before the next picture', () => {
  enterMap();
  control.update(67001, { addMonsters: [{ lid: STRANGER }] });
  control.update(68004, { lid: STRANGER, x: 1, y: 1 });
  control.Tick();
  expect(applied.map(([name]) => name)).toEqual(['updateView', 'moveTo']);
});

it('keeps what waits over a change of maps, and drops it without a map', () => {
  enterMap();
  control.update(67008, 1);
  enterMap();
  control.Tick();
  expect(applied).toHaveLength(1);
  control.update(67008, 2);
  control.curInstance = null;
  control.Tick();
  expect([applied.length, control.mActorHandleQueue.length]).toEqual([1, 0]);
});

it('lets somebody stand up only after the death that still waits, else at once', () => {
  enterMap();
  control.queue(69006, { lid: OTHER });
  control.update(67014, { lid: OTHER });
  control.update(67014, { lid: OWN });
  control.Tick();
  expect(applied).toEqual([
    ['relive', { lid: OWN }],
    ['die', { lid: OTHER }],
    ['relive', { lid: OTHER }],
  ]);
});
