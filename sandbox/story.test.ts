import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import { cm, emIns, gd, uim } from '../src/core/live';
import { UIData } from '../src/core/UIData';
import { clock } from '../src/engine/clock';
import type { Stage } from '../src/engine/Stage';
import type { Monster } from '../src/scene/Monster';
import { joinGame } from './joined';
import type { Player } from './zone/Player';
import { taskRecord } from './zone/tasks';
import type { Zone } from './zone/Zone';

/** A task whose taker waits on the map of the hunt, out of sight of it. */
const HUNT = 7;
const LEVEL = 12;
const WELFARE = 536;
const FIGHTS = 1;
const MANUAL = 3;

let zone: Zone;
let stage: Stage;
let sent: number[];
const player = (): Player => zone.online[0]!;
/** What the character fights, beat by beat. */
const fought = new Set<string>();

beforeAll(() => {
  for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockReturnValue();
  ({ zone, stage, sent } = joinGame(true));
  uim.hide(593); // the welcome
  zone.level(LEVEL);
  Object.assign(player().character.task, { id: HUNT, state: 1, count: 0 });
  player().send(102001, taskRecord(player()));
  play(20, () => gd.arpgInst.autoFightType === FIGHTS);
});
afterAll(() => clock.release());

/** Lets seconds pass, at most until something is so. */
function play(seconds: number, until = () => false): void {
  for (let beat = 0; beat < 10 * seconds && !until(); beat++) {
    clock.advance(100, 50);
    zone.tick();
    if (beat % 5 === 0) stage.settle();
    const target = emIns.getAllMonster()[emIns.firstPlayer?._entityTargetId ?? ''] as Monster | undefined;
    if (target && gd.arpgInst.autoFightType === FIGHTS) fought.add(target.config.name);
  }
}
const goal = () => cm.goals[Number(cm.task[HUNT]!.goals)]!;
const far = () => Math.max(Math.abs(player().x - Number(goal().x)), Math.abs(player().y - Number(goal().y)));

it('leads who is walking elsewhere to the goal of his task, and lets him stay there', () => {
  const [x, y] = [Number(goal().x) - 25, Number(goal().y)];
  gd.arpgInst.setAutoFight(MANUAL);
  gd.map.gotoStagePoint(x, y);
  play(2);
  gd.task.gotask(gd.task.currentMainTask, { asked: true });
  play(5);
  expect([far() < 12, gd.arpgInst.autoFightType]).toEqual([true, FIGHTS]);
});

it('hunts for the task and for no bounty, and hands it in once the player looks', () => {
  gd.xuanShang.curNeedMonsters = Object.fromEntries(Object.keys(cm.monster).map(id => [id, true]));
  uim.show(WELFARE, new UIData(null));
  play(90, () => player().character.task.state === 2);
  play(60);
  // On the way from one task to the next he may strike at anybody.
  const meanwhile = [player().character.task.id, [...fought]];
  uim.hide(WELFARE);
  play(10, () => player().character.task.id !== HUNT);
  expect([...meanwhile, player().character.task.id]).toEqual([HUNT, ['引路灯妖'], HUNT + 1]);
});

it.each([
  ['stays given to nobody', 0, 'is to make it 1'],
  ['has no goals and is never done', 1, 'begins with 2'],
])('asks twice about a task that %s, and then waits for the player', (_, state, remedy) => {
  const told = vi.spyOn(console, 'error').mockReturnValue();
  const asked = () => sent.filter(id => id === 102_004).length;
  const asks = (seconds: number) => {
    const before = asked();
    play(seconds);
    return asked() - before;
  };
  Object.assign(player().character.task, { id: HUNT, state: 0 }); // what falls changes nothing
  player().send(102001, { taskId: HUNT, state, goalDataList: [] });
  const seen = [asks(25), asks(15)];
  const [x, y] = [player().x + 8, player().y];
  gd.map.gotoStagePoint(x, y); // an errand of his own
  seen.push(asks(15));
  gd.task.gotask(gd.task.currentMainTask, { asked: true });
  expect([...seen, 1 + asks(25), told.mock.lastCall?.[0]]).toEqual([2, 0, 0, 2, expect.stringContaining(remedy)]);
});

it.each([
  ['on his way to who gives it', 0, 0],
  ['on his way, also when he is asked about the flight and says nothing', 0, 2],
  ['while that one speaks', 2, 0],
])('goes on to the goal of a task that the zone gives him %s', (_, seconds, chuansong) => {
  Object.assign(cm.task[HUNT]!, { chuansong });
  const tell = (state: number) => {
    Object.assign(player().character.task, { id: HUNT, state, count: 0 });
    player().send(102001, taskRecord(player()));
  };
  const travel = zone.travel.bind(zone);
  vi.spyOn(zone, 'travel').mockImplementationOnce((...way) => {
    if (!seconds) tell(1);
    travel(...way);
  });
  gd.arpgInst.setAutoFight(MANUAL);
  tell(0);
  play(10, () => gd.way.to.npc === cm.task[HUNT]!.fnpc);
  if (seconds) play(seconds);
  if (seconds) tell(1);
  play(15, () => gd.arpgInst.autoFightType === FIGHTS);
  expect([gd.arpgInst.autoFightType, !!uim.getUI(617)]).toEqual([FIGHTS, false]);
});

it('hears nothing more from who has given him the task by the time he comes', () => {
  const { fnpc } = cm.task[HUNT]!;
  const { mapid, x, y } = cm.mapnpc[fnpc]!;
  Object.assign(player().character.task, { id: HUNT, state: 1, count: 0 });
  player().send(102001, taskRecord(player()));
  zone.travel(player(), mapid, x + 1, y + 2);
  play(5, () => Object.values(emIns.getAllNpc()).some(npc => npc.mapnpcid === fnpc));
  gd.arpgInst.setAutoFight(MANUAL);
  Object.assign(gd.way, { by: 'story', to: { npc: fnpc }, isDue: true });
  play(15, () => gd.arpgInst.autoFightType === FIGHTS);
  expect([gd.arpgInst.speaks, gd.arpgInst.autoFightType]).toEqual([false, FIGHTS]);
});
