import { afterAll, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { treasureMap } from '../src/bag/doors';
import { escortResult, phoneBar } from '../src/core/doors';
import { cm, emIns, gd, uim } from '../src/core/live';
import { clock } from '../src/engine/clock';
import type { DisplayObject } from '../src/engine/DisplayObject';
import type { Stage } from '../src/engine/Stage';
import { Long } from '../src/net/Long';
import { RankModel } from '../src/net/modules/RankModel';
import { Press } from '../src/net/Press';
import { AlertDlgManager } from '../src/ui/AlertDialog';
import { GuideBase } from '../src/ui/guide/GuideBase';
import { GuideManager } from '../src/ui/guide/GuideManager';
import { Logic } from '../src/util/Logic';
import { hideAllPopup } from '../src/util/logic/links';
import { all, joinGame, open, pass, press } from './joined';
import type { Line } from './line';
import { controls, middleOf, nameOf, standStill } from './tour';
import { strike } from './zone/fight';
import type { Player } from './zone/Player';
import { taskRecord } from './zone/tasks';
import type { Zone } from './zone/Zone';

const LEVEL = 60;
/** Steps of the story: a hunt in the town, one in the valley, and a climb. */
const [EARLIER_HUNT, HUNT, CLIMB] = [3, 7, 11];
const State = { accepted: 1, finished: 2 } as const;
const Window = { swordGround: 436, bosses: 549, tower: 528, welfare: 536, dialog: 800, gifts: 3060 } as const;
/** Maps; the floors of the tower have the numbers after it. */
const Place = { valley: 1002, marsh: 1004, tower: 1100, match: 1313, hall: 116, street: 1320 } as const;
/** A cell of the valley that no beast comes to. */
const QUIET = [95, 53] as const;
/** The tab of the demon world among the bosses. */
const DEMONS = 3;
const HOME_SCROLL = 405;
/** Places to which windows send him: who hands out carts, and who keeps the warehouse. */
const [CART_KEEPER, WAREHOUSE_KEEPER] = [506_094, 10_802];
const FIGHTS = 1;
/** So many seconds he may gather what has fallen before the story leads him on. */
const GATHERS = 10;
/** So many seconds nobody is carried off. */
const LONG = 6;
const CRUISES = 2;
const AUTO = 0;

let zone: Zone;
let stage: Stage;
let line: Line;
const player = (): Player => zone.online[0]!;
const task = () => player().character.task;

beforeAll(() => {
  standStill();
  for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockReturnValue();
  ({ zone, stage, line } = joinGame(true));
  zone.level(LEVEL);
  play(2);
});
beforeEach(() => {
  for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockReturnValue();
  clear();
  player().relive(true);
  zone.goto(zone.home);
  play(2);
  tell(HUNT, State.accepted);
  play(9, () => gd.map.curMapId === Place.valley && !gd.way.isDue);
  play(1);
  clear();
  gd.arpgInst.setAutoFight(FIGHTS);
});
afterAll(() => clock.release());

/** Lets seconds pass, at most until something is so. */
function play(seconds: number, until = () => false): boolean {
  for (let beat = 0; beat < 10 * seconds; beat++) {
    if (until()) return true;
    clock.advance(100, 100);
    zone.tick();
    if (beat % 10 === 0) stage.settle();
  }
  stage.settle();
  return until();
}
function clear(): void {
  AlertDlgManager.ins.destroy();
  hideAllPopup();
  uim.hide(Window.dialog);
}
/** The zone tells how far the story is. */
function tell(id: number, state: number): void {
  Object.assign(task(), { id, state, count: 0 });
  player().send(102001, taskRecord(player()));
}
/** The line was lost: the player is asked, and goes on. */
function connect(): void {
  const again = (): DisplayObject | undefined => controls(one => /AlertDialog.*btn_cancel/.test(nameOf(one)))[0];
  play(GATHERS, () => !!again());
  const { x, y } = middleOf(again()!)!;
  stage.touches.tap(x, y);
  play(20, () => zone.online.length > 0);
}
/** The zone lets him go after a minute. */
function loseLine(seconds = 75): void {
  line.isDown = true;
  line.cut();
  play(seconds);
  line.isDown = false;
  connect();
}
function slay(): void {
  for (const foe of player().world.monsters)
    for (let blows = 0; blows < 9 && !foe.died; blows++) strike(player(), foe, 10101, zone.now, 1, 1e9);
}
/** The map on which the hero is soon, and still is long afterwards; 0 when he is carried off. */
function staysOn(): number {
  play(3);
  const map = gd.map.curMapId;
  return play(LONG, () => gd.map.curMapId !== map) ? 0 : map;
}
/** The story leads him to whoever takes its task, who speaks, and rewards him. */
function storyGoesOn(): boolean {
  const { id } = task();
  return play(30, () => task().id === id + 1);
}

it.each([
  ['飞剑', Window.swordGround, 0, '立即前往'],
  ['首领', Window.bosses, 10, '前往挑战'],
  ['秘境', Window.bosses, 11, '前往挑战'],
])('stays where the player has sent him from %s, though the story waits, and follows it when he is back', (_, type, tab, key) => {
  open(stage, type, tab);
  tell(HUNT, State.finished);
  play(2);
  press(stage, key);
  const map = staysOn();
  const { id } = task();
  zone.goto(zone.home);
  expect([map > 0 && map !== Place.valley, id, storyGoesOn()]).toEqual([true, HUNT, true]);
});

it.each([
  ['waits', () => undefined],
  ['taps on', () => press(stage, '下一层')],
])('climbs from floor to floor when the winner %s, though his task has ended, and follows the story when he leaves', (_, act) => {
  player().character.climb = undefined;
  tell(CLIMB, State.accepted);
  open(stage, Window.tower);
  press(stage, '挑战');
  const floors = [1, 2, 3].map(floor => {
    play(10, () => gd.map.curMapId === Place.tower + floor);
    play(2);
    const { curMapId } = gd.map;
    slay();
    play(1, () => all('下一层').length > 0);
    act();
    return curMapId - Place.tower;
  });
  zone.goto(zone.home);
  expect([floors, storyGoesOn()]).toEqual([[1, 2, 3], true]);
});

it('stays in a match to which the zone has called him, and follows the story afterwards', () => {
  zone.travel(player(), Place.match);
  play(1);
  tell(HUNT, State.finished);
  const map = staysOn();
  zone.goto(zone.home);
  expect([map, storyGoesOn()]).toEqual([Place.match, true]);
});

it('stays in the hall of his guild, to which no story leads, when the page is loaded anew there, and goes on from the open country', () => {
  const load = (map: number): void => {
    gd.map.curMapId = 0;
    zone.goto(map);
    play(1);
    clear(); // the quiz, too
  };
  load(Place.hall);
  tell(HUNT, State.finished);
  const map = staysOn();
  load(Place.marsh);
  expect([map, storyGoesOn()]).toEqual([Place.hall, true]);
});

it.each([
  ['ground', () => gd.map.gotoStagePoint(player().x, player().y + 5)],
  ['beast', () => gd.map.gotoStagePoint(player().x, player().y + 5, Place.valley, { monster: player().world.monsters.at(-1)!.monsterId })],
  [
    'ground, for which a trip was given up,',
    () => {
      vi.spyOn(zone, 'travelBy').mockReturnValueOnce();
      Logic.deliverToFindNpc(Place.street);
      gd.map.gotoStagePoint(player().x, player().y + 5);
    },
  ],
])('goes on with the story after a walk to a %s of his own map', (_, walk) => {
  new Press().run(walk);
  play(5);
  tell(HUNT, State.finished);
  expect(storyGoesOn()).toBe(true);
});

it('follows the story where it was leading him, though the player has pressed something on the way', () => {
  tell(EARLIER_HUNT, State.accepted);
  play(5, () => gd.way.isAwaited);
  play(0.1);
  new Press().run(() => RankModel.ins().send1(1));
  play(5, () => gd.map.curMapId === zone.home);
  tell(EARLIER_HUNT, State.finished);
  expect(storyGoesOn()).toBe(true);
});

it('stands still at a tap on 自动, also on the way to a fight', () => {
  gd.arpgInst.setAutoFight();
  const { x, y } = player();
  gd.map.gotoStagePoint(x, y + 9, Place.valley, { monster: player().world.monsters.at(-1)!.monsterId });
  play(1);
  const walks = player().y !== y;
  press(stage, '自动');
  const place = [player().x, player().y];
  play(3);
  expect([walks, player().x, player().y]).toEqual([true, ...place]);
});

it('cruises on while the story waits, also when the line was lost for long', () => {
  vi.spyOn(gd.activity, 'getAIEndTime').mockReturnValue(9e9);
  gd.xunhang.updateState();
  gd.xunhang.setlist = { 0: Place.marsh };
  gd.xunhang.startXunHang();
  tell(HUNT, State.finished);
  play(5, () => gd.map.curMapId === Place.marsh);
  loseLine();
  expect([staysOn(), gd.xunhang.state, gd.arpgInst.autoFightType]).toEqual([Place.marsh, CRUISES, FIGHTS]);
});

it.each([
  ['goes back to the prey of his task', HUNT, Place.valley],
  ['goes back to it, though the player has switched auto-fight off and on,', AUTO, Place.valley],
  ['stays where the player has sent him', Place.marsh, Place.marsh],
])('%s when he lives again', (_, send, map) => {
  if (send === Place.marsh) Logic.deliverToFindNpc(send);
  for (let presses = 0; send === AUTO && presses < 2; presses++) {
    press(stage, '自动');
    play(1);
  }
  play(2);
  player().hp = 1;
  strike(player().world.monsters[0]!, player(), 10101, zone.now);
  play(1);
  player().relive(false);
  play(1);
  clear();
  play(2);
  const { x, y } = cm.goals[Number(cm.task[HUNT]!.goals)]!;
  const isAtGoal = Math.max(Math.abs(player().x - Number(x)), Math.abs(player().y - Number(y))) < 15;
  expect([gd.map.curMapId, isAtGoal]).toEqual([map, map === Place.valley]);
});

it('stays with somebody who speaks, though he fights by himself, until the player has answered', () => {
  const row = cm.task[HUNT]!;
  row.sec = 60;
  tell(HUNT, State.finished);
  play(GATHERS, () => !!uim.getUI(Window.dialog));
  gd.arpgInst.setAutoFight(FIGHTS);
  const place = (): unknown[] => [player().x, player().y, uim.getUI(Window.dialog)?.uiType];
  const there = place();
  play(30);
  delete row.sec;
  expect([there[2], place()]).toEqual([Window.dialog, there]);
});

it('comes back to whoever takes his task when he was carried off before the words were over', () => {
  tell(HUNT, State.finished);
  play(GATHERS, () => gd.arpgInst.speaks);
  zone.place(player(), ...QUIET);
  expect(storyGoesOn()).toBe(true);
});

it.each([
  ['whoever takes his task', 102004, () => tell(HUNT, State.finished), storyGoesOn],
  ['where the player has sent him', 346001, () => void Logic.deliverToFindNpc(Place.marsh), () => staysOn() === Place.marsh],
])('reaches %s, though the line is lost with the request', (_, message, send, arrives) => {
  line.breaks = id => id === message && 'before';
  send();
  connect();
  expect(arrives()).toBe(true);
});

it('stays where a press has led him, and sees it, though the page was hidden on the way', () => {
  open(stage, Window.bosses, 10);
  const { x, y } = middleOf(all('前往挑战')[0]!)!;
  stage.touches.tap(x, y);
  clock.advance(60_000, 1000); // a hidden page has one frame a second
  tell(HUNT, State.finished);
  const map = staysOn();
  expect([map > 0 && map !== Place.valley, !uim.getUI(Window.bosses)]).toEqual([true, true]);
});

it('leaves a window open that the player has opened on the way to where a press leads him', () => {
  open(stage, Window.bosses, 10);
  const { x, y } = middleOf(all('前往挑战')[0]!)!;
  stage.touches.tap(x, y);
  pass(2, stage);
  new Press(false).run(() => uim.show(Window.welfare));
  const map = staysOn();
  expect([map > 0 && map !== Place.valley, !!uim.getUI(Window.bosses), !!uim.getUI(Window.welfare)]).toEqual([true, false, true]);
});

it('leaves a window open that the player has opened while the story was leading the hero to another map', () => {
  tell(EARLIER_HUNT, State.accepted);
  const setsOut = play(5, () => gd.way.isAwaited);
  new Press(false).run(() => uim.show(Window.gifts));
  const arrives = play(5, () => gd.map.curMapId !== Place.valley);
  expect([setsOut, arrives, !!uim.getUI(Window.gifts)]).toEqual([true, true, true]);
});

it.each([
  ['the open country', Place.valley],
  ['a fight', Place.match],
])('stays in the town to which the player has taken him from %s with a scroll, until he asks for the story', (_, from) => {
  if (from !== Place.valley) zone.travel(player(), from);
  zone.give(HOME_SCROLL);
  play(2);
  new Press(false).run(() => gd.bag.useItem(gd.bag.itemList.find(({ itemId }) => itemId === HOME_SCROLL)));
  const map = staysOn();
  gd.task.gotask(gd.task.currentMainTask, { asked: true });
  expect([map, play(5, () => gd.map.curMapId === Place.valley)]).toEqual([zone.home, true]);
});

it.each([
  ['at once', () => undefined],
  [
    'once the player has read what he has opened',
    () => {
      uim.show(Window.welfare);
      play(GATHERS + LONG);
      uim.hide(Window.welfare);
    },
  ],
])('takes what his last beasts have left before the story leads him on: %s', (_, read) => {
  const held = () => gd.bag.getCount(HOME_SCROLL, true);
  const before = held();
  tell(HUNT, State.finished);
  read();
  for (let beasts = 0; beasts < 3; beasts++) player().world.drop(HOME_SCROLL, 1, player(), player().lid, zone.now);
  expect([storyGoesOn(), held() - before]).toEqual([true, 3]);
});

it('goes on with the story though each beast leaves something, and the player has switched auto-fight off and on', () => {
  gd.arpgInst.setAutoFight();
  gd.arpgInst.setAutoFight(FIGHTS);
  tell(HUNT, State.finished);
  const { world, lid } = player();
  const searched = new Set<object>();
  const goesOn = play(60, () => {
    for (const beast of world.monsters.filter(({ died }) => died)) {
      if (!searched.has(beast)) world.drop(HOME_SCROLL, 1, beast, lid, zone.now);
      searched.add(beast);
    }
    return task().id !== HUNT;
  });
  expect(goesOn).toBe(true);
});

it.each([
  ['a beast', 2003, HUNT],
  ['a beast', 2003, CLIMB],
  ['a plant', 2030, HUNT],
])('has done with %s %i that the player has chosen before the story leads him on from task %i', (_, kind, after) => {
  const chosen = player().world.monsters.find(({ monsterId, died }) => monsterId === kind && !died)!;
  chosen.hp *= 20;
  zone.place(player(), chosen.x, chosen.y + 1);
  play(1);
  emIns.selectEntity(`${chosen.lid}`);
  tell(after, State.finished);
  play(40, () => gd.arpgInst.speaks || !!chosen.died);
  expect([!!chosen.died, storyGoesOn()]).toEqual([true, true]);
});

it('goes on with the story though the player has chosen a beast to which there is no way', () => {
  gd.arpgInst.setAutoFight();
  const foe = Object.values(emIns.getAllMonster()).find(({ isDead }) => !isDead)!;
  vi.spyOn(gd.map, 'findPath').mockReturnValue([]);
  emIns.firstPlayer!.ai!.attack(foe.uid);
  tell(HUNT, State.finished);
  const goesOn = storyGoesOn();
  vi.mocked(gd.map.findPath).mockRestore();
  expect(goesOn).toBe(true);
});

it('hunts on for his task when the line was lost for so long that the map is built anew', () => {
  play(GATHERS, () => task().count > 0);
  loseLine();
  const { count } = task();
  expect(play(30, () => task().count > count)).toBe(true);
});

it.each([
  [
    'fights back',
    () => {
      gd.arpgInst.setAutoFight(FIGHTS);
      play(LONG);
      gd.yabiao.autoEms();
    },
  ],
  ['has no line for a while', () => loseLine()],
])('brings his cart home though the story waits and the player %s', (_, act) => {
  Logic.deliverToFindNpc(CART_KEEPER);
  play(15);
  press(stage, '护送');
  if (all('确 定').length) press(stage, '确 定');
  play(2);
  tell(HUNT, State.finished);
  act();
  play(90, () => !!escortResult.window);
  const [{ result } = {}] = escortResult.window ? escortResult.toldTo(escortResult.window) : [];
  escortResult.close();
  expect([result, storyGoesOn()]).toEqual([1, true]);
});

it('goes on with the story while his cart waits, and nobody knows where', () => {
  Object.assign(gd.yabiao, { lid: Long.create(1, 0), carGridX: 0 });
  gd.yabiao.autoEms();
  tell(HUNT, State.finished);
  const goesOn = storyGoesOn();
  gd.yabiao.lid = undefined;
  expect(goesOn).toBe(true);
});

it.each([
  ['the story has led him there', () => undefined],
  [
    'the player himself has gone there',
    () => {
      play(GATHERS, () => gd.arpgInst.speaks);
      clear();
      gd.way.lead(cm.task[HUNT]!.tnpc);
    },
  ],
])('hands his task in once more when the line was lost with it: %s', (_, go) => {
  tell(HUNT, State.finished);
  go();
  line.breaks = id => id === 102002 && 'before';
  play(GATHERS + LONG, () => !line.breaks);
  connect();
  expect(storyGoesOn()).toBe(true);
});

it.each([
  ['the story', 102004, () => tell(EARLIER_HUNT, State.accepted)],
  ['the player', 346001, () => void Logic.deliverToFindNpc(Place.marsh)],
])('pays for one journey only when the line was lost after %s had asked for it', (_, message, send) => {
  const asked = () => line.sent.filter(id => id === message).length;
  const before = asked();
  line.breaks = id => id === message && 'after';
  send();
  connect();
  const arrives = play(GATHERS, () => gd.map.curMapId !== Place.valley);
  play(3);
  expect([arrives, asked() - before]).toEqual([true, 1]);
});

it.each([
  [
    'the line is lost',
    () => {
      line.cut();
      connect();
    },
  ],
  [
    'he dies',
    () => {
      player().hp = 1;
      strike(player().world.monsters[0]!, player(), 10101, zone.now);
      play(1);
      player().relive(true);
    },
  ],
])('stays where he digs for a treasure though %s meanwhile', (_, happens) => {
  gd.arpgInst.setAutoFight();
  zone.place(player(), ...QUIET);
  play(2);
  const { x, y, character } = player();
  Object.assign(character, { hoard: { mapId: Place.valley, x, y } });
  tell(HUNT, State.finished);
  treasureMap.open({ deliverId: Place.valley, x, y });
  play(1);
  for (const step of ['前往寻宝', '挖宝']) press(stage, step);
  play(1);
  happens();
  const stayed = staysOn();
  for (const step of ['前往寻宝', '挖宝']) press(stage, step);
  play(GATHERS, () => !character.hoard);
  expect([stayed, character.hoard, storyGoesOn()]).toEqual([Place.valley, undefined, true]);
});

it('shows him where his treasure lies when the fight is over in which the line was lost', () => {
  const { character } = player();
  Object.assign(character, { hoard: { mapId: Place.valley, x: QUIET[0], y: QUIET[1] } });
  zone.goto(Place.tower + 1);
  play(2);
  line.cut();
  connect();
  play(1);
  const shown = [!!treasureMap.window];
  zone.goto(zone.home);
  play(2);
  shown.push(!!treasureMap.window);
  character.hoard = undefined;
  expect(shown).toEqual([false, true]);
});

it('walks on to whom the player has sent him, from wherever the zone puts him down', () => {
  Logic.deliverToFindNpc(WAREHOUSE_KEEPER);
  const meets = play(20, () => gd.arpgInst.speaks);
  play(LONG);
  const { x, y } = cm.mapnpc[gd.arpgInst.mDialogNPC!.mapnpcid]!;
  expect([meets, player().x === x && player().y === y]).toEqual([true, false]);
});

it('begins with the boss that the player has chosen among those of a floor', () => {
  open(stage, Window.bosses, DEMONS);
  play(2);
  const { x, y } = middleOf(all('体力 10').at(-1)!)!;
  stage.touches.tap(x, y);
  press(stage, '前往击杀');
  const fought = () => player().world.monsters.map(({ hurts }) => hurts.size > 0);
  play(15, () => fought().includes(true));
  expect(fought()).toEqual([false, false, true]);
});

it('stays where the player has sent him when he has spoken there to somebody', () => {
  Logic.deliverToFindNpc(zone.home);
  play(3);
  Logic.deliverToFindNpc(WAREHOUSE_KEEPER);
  const meets = play(20, () => gd.arpgInst.speaks);
  clear();
  tell(HUNT, State.finished);
  expect([meets, staysOn()]).toEqual([true, zone.home]);
});

it.each([
  ['somebody while the zone brings him there', 0.3],
  ['a beast while the zone brings him there', 0.3, 2012],
  ['a beast when he walks already', 1.2, 2012],
])('goes on to %s, though the line is lost', (_, seconds, monster?: number) => {
  const place = cm.minimap[Place.marsh]!.find(one => one?.mid === monster);
  if (monster) gd.map.gotoStagePoint(place!.x, place!.y, Place.marsh, { monster });
  else Logic.deliverToFindNpc(WAREHOUSE_KEEPER);
  play(seconds);
  loseLine(30);
  const isThere = () => gd.map.curMapId === Place.marsh && Math.abs(player().x - place!.x) < 6;
  expect(play(30, () => (monster ? isThere() : gd.arpgInst.speaks))).toBe(true);
});

it('says nothing and leads nowhere while a guide keeps touches from all but one control', () => {
  const step = { id: 900, direction: 1, model: 1, layerid: phoneBar.type, control: `${phoneBar.type}#btn_bag`, _status: 0 } as const;
  const guides = GuideManager.Instance;
  guides.add(new GuideBase(900, [step], guides));
  tell(HUNT, State.finished);
  play(5, () => gd.way.isAwaited);
  guides.active(900);
  play(LONG);
  const isQuiet = guides.masks && !uim.getUI(Window.dialog);
  guides.cancelGuide(900);
  expect([isQuiet, storyGoesOn()]).toEqual([true, true]);
});

it.each([
  ['goes on with the story', 1, () => undefined],
  ['goes on with the story', 2, () => undefined],
  [
    'stays where the player has sent him',
    1,
    () => {
      Logic.deliverToFindNpc(Place.marsh);
      play(LONG);
    },
  ],
])('%s when the zone has refused %i times to bring him elsewhere', (does, times, come) => {
  come();
  const refuses = vi.spyOn(zone, 'travelBy').mockReturnValue();
  for (let trips = 0; trips < times; trips++) {
    Logic.deliverToFindNpc(Place.street);
    play(1);
  }
  refuses.mockRestore();
  tell(HUNT, State.finished);
  const waits = !play(GATHERS, () => uim.getUI(Window.dialog) !== undefined);
  expect([waits, storyGoesOn()]).toEqual([true, does === 'goes on with the story']);
});

it('stays in a lair while the time of a cart runs out that he has left behind', () => {
  open(stage, Window.bosses, 10);
  press(stage, '前往挑战');
  play(LONG);
  tell(HUNT, State.finished);
  player().send(105003, { result: 3, isDouble: 0, emsId: 11, isInsure: 0 });
  play(1);
  escortResult.close();
  expect(staysOn() === Place.valley).toBe(false);
  expect(gd.way.isHeld).toBe(true);
});
