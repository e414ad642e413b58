import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { emIns, gd, uim } from '../src/core/live';
import { clock } from '../src/engine/clock';
import type { Stage } from '../src/engine/Stage';
import { isOpen } from '../src/net/defineModel';
import { Long } from '../src/net/Long';
import { type AnyModel, allModels } from '../src/net/models';
import { NetManager } from '../src/net/NetManager';
import { writeMessage } from '../src/net/zone';
import { homePlaces } from '../src/ui/homePlaces';
import { UIManager } from '../src/ui/UIManager';
import { valueFor } from '../test/valueFor';
import { joinGame, pass, receive } from './joined';
import type { Zone } from './zone/Zone';

/** No message may keep the game busy for so many milliseconds, also on a busy machine. */
const PATIENCE = 20_000;

/** The same numbers in every run. */
let state = 5;
function below(count: number): number {
  state = (Math.imul(state, 1_664_525) + 1_013_904_223) >>> 0;
  return Math.floor((state / 2 ** 32) * count);
}
const pick = <T>(list: readonly T[]): T => list[below(list.length)]!;
const bits = (): number => below(2 ** 32);

const single: Record<string, () => unknown> = {
  v: () => pick([0, 1, 2, 3, 7, 100, -1, 2 ** 31 - 1, -(2 ** 31), below(3000)]),
  f: () => pick([-1, 0, 1]),
  y: () => below(256),
  L: () => pick([Long.Zero, new Long(-1, -1), new Long(bits(), bits()), gd.player.uid ?? Long.Zero]),
  s: () => pick(['', '甲', '<b>&"', '龙'.repeat(3000)]),
  b: () => pick([true, false]),
};

/** A value that a layout can carry and that makes no sense. Lists have holes, and those that belong together differ in length. */
const senseless = (layout: unknown): unknown =>
  valueFor(
    layout,
    kind => single[kind]!(),
    (kind, one) => {
      if (kind === 'optional') return below(2) ? one() : null;
      return Array.from({ length: below(4) }, () => (kind === 'list' && below(3) === 0 ? null : one()));
    },
  );

let stage: Stage;
let zone: Zone;
/** Where the role stands, as the client has it and as the zone knows it. */
const standsOnMap = () => [gd.map.curMapId, gd.player.roleName, gd.player.level, emIns.firstPlayer?.id];
function known() {
  const [{ world, character, lid }] = zone.online;
  return [world.id, character.name, character.level, `${lid}`];
}

/** What observers report as failed. */
const failed = new Set<string>();

beforeEach(() => {
  for (const kind of ['log', 'warn', 'info'] as const) vi.spyOn(console, kind).mockReturnValue();
  vi.spyOn(console, 'error').mockImplementation((...told: unknown[]) => void failed.add(told.join(' ')));
  vi.spyOn(homePlaces, 'makeWay').mockReturnValue(); // beside all windows at once prompts would look for room for minutes
  vi.stubGlobal('apiReloadGame2', () => {}); // another role would start the page anew
  ({ zone, stage } = joinGame());
});
afterEach(() => clock.release());

/** Opens every window anew, without what its callers would tell it; gives what fails then. */
function openAll(): Set<string> {
  failed.clear();
  for (const type of Object.keys(UIManager.bindingrelation).map(Number)) {
    uim.hide(type);
    try {
      uim.show(type);
    } catch (error) {
      failed.add(String(error));
    }
  }
  pass(2, stage);
  return new Set(failed);
}

it('goes on after messages that make no sense: nothing hangs, and a good login is right again', () => {
  const untold = openAll();
  const slow: string[] = [];
  for (const model of Object.values<AnyModel>(allModels)) {
    for (const [id, layout] of Object.entries(model.in)) {
      if (isOpen(layout) || layout === null) continue;
      const begun = performance.now();
      for (let times = 0; times < 3; times++) receive(writeMessage(Number(id), senseless(layout) as never)!);
      clock.advance(50, 50);
      const took = performance.now() - begun;
      if (took > PATIENCE) slow.push(`message ${id} took ${Math.round(took)} ms`);
    }
  }
  expect(slow).toEqual([]);
  expect([...failed].filter(text => /Control failed/.test(text))).toEqual([]);

  for (const { uiType } of uim.open) uim.hide(uiType);
  failed.clear();
  zone.entering.add(zone.lastRole.get('tom')!);
  gd.serv.reconnecting = true;
  NetManager.Instance.reconnect();
  pass(30, stage);
  expect([...failed].filter(text => /Control failed/.test(text))).toEqual([]);
  expect(standsOnMap()).toEqual(known());
  expect([...openAll()].filter(text => !untold.has(text))).toEqual([]);
}, 600_000);
