import { cpSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { afterAll, beforeEach, expect, it, vi } from 'vitest';
import type * as live from '../src/core/live';
import { isOpen } from '../src/net/defineModel';
import { type AnyModel, allModels } from '../src/net/models';
import type { NetManager } from '../src/net/NetManager';
import * as joined from './joined';
import { standStill } from './tour';
import { minutesTo } from './zone/calendar';
import type { Zone } from './zone/Zone';

/** Timers, when something was said, what the role is just doing and whether it stands where nobody fights, and the pace of its blows, which only a login rounds. */
const RUNS_ON = /TimerId$|UintID$|^player\.([hm]p|attIntval)$|^chat\..*time$|^hero\.msstate$|^(arpgInst|map|setting|skill|task)\./;

beforeEach(() => {
  for (const kind of ['log', 'warn', 'error'] as const) vi.spyOn(console, kind).mockReturnValue();
});

/** Where the program of this run lies. */
const PROGRAM = join(process.cwd(), '.cache/unit', String(process.pid));
const copies: string[] = [];
afterAll(() => {
  for (const copy of copies) rmSync(copy, { recursive: true, force: true });
});

/** Somebody opens the game on another device: the same program, which knows nothing of the others. */
async function logIn(zone: Zone) {
  const copy = `${PROGRAM}-${copies.length}`;
  copies.push(copy);
  cpSync(PROGRAM, copy, { recursive: true });
  const part = <Module>(file: string): Promise<Module> => import(/* @vite-ignore */ join(copy, `${file}.js`));
  const { startGame, pass } = await part<typeof joined>('sandbox/joined');
  const game = await part<typeof live>('src/core/live');
  const net = await part<{ NetManager: typeof NetManager }>('src/net/NetManager');
  const { stage } = startGame(zone, true, Date.now());
  zone.entering.add(zone.lastRole.get('tom')!);
  net.NetManager.Instance.connect('ws://zone');
  const play = () => pass(200, stage);
  play();
  return { play, known: () => known(game.gd) };
}

/** Every plain value in the stores, by its place. */
function known(stores: object): Map<string, string> {
  const found = new Map<string, string>();
  const seen = new Set<unknown>();
  const look = (value: unknown, place: string): void => {
    if (typeof value === 'function' || value === undefined || value === null) return;
    if (typeof value !== 'object' || 'low' in value) return void found.set(place, String(value));
    if (seen.has(value) || 'parent' in value) return;
    seen.add(value);
    for (const [name, one] of value instanceof Map ? value : Object.entries(value))
      if (name !== 'observers') look(one, `${place}.${String(name)}`);
  };
  for (const [name, store] of Object.entries(stores)) look(store, name);
  return found;
}

/** One number for everything that a request can carry. */
function filled(layout: unknown, number: number): unknown {
  if (typeof layout === 'string') return layout === 's' ? String(number) : layout === 'b' ? number % 2 === 1 : number;
  const [mark] = Object.getOwnPropertySymbols(layout);
  if (mark) return [filled((layout as Record<symbol, unknown>)[mark], number)];
  if (Array.isArray(layout)) return layout.map(one => filled(one, number));
  return Object.fromEntries(Object.entries(layout as object).map(([name, of]) => [name, filled(of, number)]));
}

/** These end the session, move about, or fight. */
const NO_USE = [1, 67, 68, 69];

it('knows nothing of yesterday after midnight', async () => {
  standStill();
  const { zone, stage } = joined.joinGame(true);
  zone.level(60);
  for (const money of [1, 2, 6, 20]) zone.give(money, 1e9);
  joined.pass(40, stage);
  const [player] = zone.online;
  // The role uses up whatever there is by the day.
  for (const number of [1, 2])
    for (const { number: module, out } of Object.values<AnyModel>(allModels))
      for (const [request, layout] of Object.entries(out))
        if (!NO_USE.includes(module) && !isOpen(layout))
          zone.handle(player!.session!, module * 1000 + Number(request), '', layout ? filled(layout, number) : []);
  zone.clock(minutesTo(zone, 24 * 60 - 10));
  joined.pass(200, stage);
  zone.tick();
  zone.goto(zone.home);
  joined.pass(100, stage);
  for (const monster of [...player!.world.monsters]) player!.world.remove(monster); // nobody fights meanwhile

  const stays = await logIn(zone);
  const yesterday = stays.known();
  zone.clock(20);
  zone.tick();
  stays.play();
  const today = stays.known();
  const fresh = (await logIn(zone)).known();
  const isStale = (place: string) => today.has(place) && today.get(place) !== fresh.get(place) && today.get(place) === yesterday.get(place);
  const stale = [...fresh.keys()].filter(place => isStale(place) && !RUNS_ON.test(place));
  expect([fresh.size > 10_000, stale.map(place => `${place}: ${today.get(place)}, not ${fresh.get(place)}`)]).toEqual([true, []]);
});
