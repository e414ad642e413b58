import { afterAll, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { rowsOf } from '../src/config/cm';
import { allianceWar, crossServerHub, escortResult, fightResult, guildWarResult, strongholdRanking, trialFailed } from '../src/core/doors';
import { cm, emIns, gd, uim } from '../src/core/live';
import { clock } from '../src/engine/clock';
import type { Stage } from '../src/engine/Stage';
import { Long } from '../src/net/Long';
import { DuelModel } from '../src/net/modules/DuelModel';
import { MapModel } from '../src/net/modules/MapModel';
import { PeakRaceModel } from '../src/net/modules/PeakRaceModel';
import { QunxingModel } from '../src/net/modules/QunxingModel';
import { TianguanModel } from '../src/net/modules/TianguanModel';
import { TokusentowerModel } from '../src/net/modules/TokusentowerModel';
import { UnionModel } from '../src/net/modules/UnionModel';
import { guildWarHub, peakRaceResult } from '../src/pvp/doors';
import { AlertDlgManager } from '../src/ui/AlertDialog';
import { Logic } from '../src/util/Logic';
import { hideAllPopup } from '../src/util/logic/links';
import { all, joinGame, open, press } from './joined';
import type { Line } from './line';
import { Camp } from './zone/Body';
import { minutesTo } from './zone/calendar';
import { strike } from './zone/fight';
import type { Player } from './zone/Player';
import { heldBy } from './zone/testZone';
import type { Zone } from './zone/Zone';

const LEVEL = 90;
const GUILD = '听松会';
/** Where the flags of the maze stand. */
const FLAGS = [
  [28, 20],
  [16, 20],
  [22, 12],
] as const;
const CASTLE = 1309;
const WAITING = 12_018;
const VALLEY = 506_094;
const GOLD = 1311;
const TERRITORY = 9701;
const STAGES = 6;
/** More minutes than any floor takes. */
const LONG = 6;
const MINUTE = 60_000;
/** A time in the zone, by the days since the month in which every game begins: the 18th is a Sunday. */
const at = (day: number, hour: number, minute = 0): number => Date.UTC(2026, 0, day, hour - 8, minute);
/** Teams sign up until the day before the first matches. */
const [SIGN_UP, MATCH_DAY] = [at(16, 20), at(18, 20, 5)];
const Window = { matches: 664, hub: 318, ladder: 590 } as const;

let stage: Stage;
let zone: Zone;
let line: Line;
const player = (): Player => zone.online[0]!;

beforeAll(() => {
  for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockReturnValue();
  ({ zone, stage, line } = joinGame(true));
  zone.level(LEVEL);
  zone.give('元宝', 100_000);
  UnionModel.ins().send4(GUILD, 1, true, 1);
  live(2000);
});
/** Closes what has opened, and the questions that a leap of the clock brings. */
function clear(): void {
  AlertDlgManager.ins.destroy();
  hideAllPopup();
}
beforeEach(() => {
  clear();
  player().relive(true); // the beasts of the last test may have had luck
  zone.goto(zone.home);
  live(3000);
  clear();
});
afterAll(() => clock.release());

/** Time passes for the zone and for the client; two pictures a second are enough to follow. */
function live(ms: number): void {
  for (let beat = 1; beat <= ms / 100; beat++) {
    zone.tick();
    clock.advance(100, 50);
    if (beat % 5 === 0) stage.settle();
  }
  stage.settle();
}

/** So much time passes at once. */
function later(minutes: number): void {
  const ms = MINUTE * minutes;
  clock.advance(ms, Math.max(1000, ms / 100));
  live(1000);
}
const tap = (words: string) => press(stage, words);

/** Goes to a fight, in which nobody falls before the test wants it. */
function travel(enter: () => void, from = zone.home): void {
  enter();
  for (let waited = 0; !(player().present && player().world.id !== from) && waited < 100; waited++) live(100);
  for (const foe of player().world.monsters) foe.hp = 1e9;
  live(1000);
}

/** Beats whoever stands there. */
function win(): void {
  const { world } = player();
  for (const foe of world.monsters) {
    if (foe.died) continue;
    foe.hp = 1;
    strike(player(), foe, 10101, zone.now);
  }
}
/** Is beaten by one of them, and whoever helps as well. */
function lose(): void {
  const { monsters } = player().world;
  const foe = monsters.find(one => !one.died)!;
  for (const one of [player(), ...monsters.filter(({ figure }) => figure?.camp === Camp.own)]) {
    one.hp = 1;
    strike(foe, one, 10101, zone.now);
  }
}

/** What a result says, whichever way its window says it. */
function verdict(type: number): string | undefined {
  const window = uim.getUI(type) as unknown as
    | Record<'img_own' | 'img_verdict' | 'txt_rank', { caption?: string; text?: string }>
    | undefined;
  return window && (window.txt_rank?.text ?? window.img_verdict?.caption ?? window.img_own?.caption);
}

/** The clocks come to a time. */
const until = (time: number) => later((time - Date.now()) / MINUTE);

/** Stands somewhere for some seconds, whatever comes. */
function hold(x: number, y: number, seconds: number): void {
  for (; seconds > 0; seconds--) {
    player().hp = player().attributes[1];
    zone.place(player(), x, y);
    live(1000);
  }
}

it('plays an evening of the guild war: call, duels, flags, dragon and result', () => {
  later(minutesTo(zone, 21 * 60 + 29.5));
  live(MINUTE);
  const called = [guildWarHub.window !== undefined];
  later(6);
  tap('进入迷阵');
  live(3000);
  for (const [x, y] of FLAGS) hold(x, y, 22);
  const held = gd.serverWar.mizhenPoint.map(({ unionName }) => unionName);
  const isUp = gd.serverWar.mazeBattle?.state;
  win();
  later(20);
  live(3000);
  expect([called, held, isUp]).toEqual([[true], Array(3).fill(GUILD), 1]);
  expect(guildWarResult.window).toMatchObject({ img_mine: { source: 'fz_win' } });
  expect(player().world.id).toBe(zone.home);
  // Nothing that was earned is lost with the battle.
  const letters = player().character.letters!.map(({ title }) => title);
  expect(letters).toEqual(expect.arrayContaining(['迷阵奖励', '行会争霸杀敌奖励', '行会争霸奖励']));
});

const inHub = (name: string) => () => {
  open(stage, Window.hub);
  tap(name);
  tap('快速匹配');
};
const matches = () => {
  if (Date.now() < SIGN_UP) until(SIGN_UP);
  clear();
  open(stage, Window.matches);
  tap('战队管理/报名');
  if (all('报名').length) tap('报名');
  if (Date.now() < MATCH_DAY) until(MATCH_DAY);
  clear();
  open(stage, Window.matches);
  tap('匹配');
  tap('快速匹配');
};
const ladder = () => {
  open(stage, Window.ladder);
  tap('开始匹配');
};

it.each<[name: string, enter: () => void, result: number, won: string, lost: string]>([
  ['决战云州', matches, 865, '胜', '败'],
  ['王者争霸', ladder, 772, '胜', '败'],
  ['决战海岛', inHub('决战海岛'), 741, '1', '2'],
  ['跨服争霸', inHub('跨服争霸'), 793, '胜', '败'],
  ['勇者峡谷', inHub('勇者峡谷'), 753, '1', '6'],
  ['群雄逐鹿', inHub('群雄逐鹿'), 789, '胜', '败'],
])('%s is won once and lost once, and leads home', (_, enter, result, ...verdicts) => {
  const told = [win, lose].map(fight => {
    travel(enter);
    fight();
    live(3000);
    const said = verdict(result);
    uim.getUI(result)?.closeUI();
    live(3000);
    return [said, player().world.id];
  });
  expect(told).toEqual(verdicts.map(said => [said, zone.home]));
});

it('tells those whom the zone plays as players: auto-fight, which takes only these in the king contest, beats them', () => {
  travel(inHub('跨服争霸'));
  const named = Object.values(emIns.getAllPlayer()).map(({ playerObject }) => playerObject.name);
  for (const foe of player().world.monsters) foe.hp = 1;
  gd.arpgInst.setAutoFight(1);
  live(20_000);
  expect(player().world.monsters.map(({ name }) => name)).toEqual(expect.arrayContaining(named.slice(1)));
  expect([named.length > 1, verdict(793)]).toEqual([true, '胜']);
});

it('waits for a fighter who has lost the line for more than a minute, and tells him how the match stands by then', () => {
  travel(inHub('群雄逐鹿'));
  const fighter = player();
  const [foe] = fighter.world.monsters;
  line.cut();
  live(70_000);
  foe!.hp = 1;
  strike(fighter, foe!, 10101, zone.now);
  tap('重 连');
  live(3000);
  expect([player() === fighter, all('我方 20').length]).toEqual([true, 1]);
});

const stones = () => heldBy(player(), '强化石');

const isHome = () => player().world.id === zone.home;
const isTold = () => isHome() && !!trialFailed.window;

it.each<[name: string, enter: () => void, result: number, isLost: () => boolean, isLate: () => boolean]>([
  ['封神塔', () => TokusentowerModel.ins().send5(gd.godTower.towerInfo?.storey ?? 1), 801, isHome, () => all('挑战失败:已超时').length > 0],
  ['群星试炼', () => QunxingModel.ins().send3(), 790, isTold, isTold],
  ['天关', () => TianguanModel.ins().send3(), 623, isHome, isHome],
])('a floor of %s pays once, and is lost by who falls there or comes too late', (_, enter, result, isLost, isLate) => {
  travel(enter);
  win();
  live(2500);
  const [said, held] = [verdict(result), stones()];
  uim.hide(result);
  live(15_000);
  win();
  expect([said, stones()]).toEqual(['胜', held]);
  zone.goto(zone.home);
  live(2000);
  travel(enter);
  lose();
  live(3000);
  const isOver = [isLost()];
  hideAllPopup();
  travel(enter);
  later(LONG);
  live(3000);
  expect([...isOver, isLate()]).toEqual([true, true]);
});

it.each([
  ['封神塔', () => TokusentowerModel.ins().send5(gd.godTower.towerInfo?.storey ?? 1), 801, '退出'],
  ['群星试炼', () => QunxingModel.ins().send3(), 790, '离开'],
  ['天关', () => TianguanModel.ins().send3(), 623, '返回'],
])('who ends the result of a floor of %s is led out, also without a task, and reads it no more', (_, enter, result, words) => {
  travel(enter);
  win();
  live(2500);
  press(stage, words, uim.getUI(result) as never);
  live(1000);
  const isOut = isHome();
  line.cut();
  live(4000);
  tap('重 连');
  live(3000);
  expect([isOut, uim.getUI(result)]).toEqual([true, undefined]);
});

it('lets the score of a siege outlive a lost line', () => {
  Logic.deliverToFindNpc(CASTLE);
  live(3000);
  win();
  live(1000);
  const scoreOf = () => gd.inst.sbkScore?.personScore;
  const score = scoreOf();
  line.cut();
  live(70_000);
  tap('重 连');
  live(5000);
  expect([score! > 0, player().world.id, scoreOf()]).toEqual([true, CASTLE, score]);
});

it('gives the castle to the guild that has held all of it long enough, and sends its fighters home', () => {
  Logic.deliverToFindNpc(CASTLE);
  live(3000);
  for (const { posX, posY } of rowsOf(cm.sbkjudian)) hold(posX, posY, 12);
  const holder = gd.union.warlordUnion?.unionName;
  live(1000);
  later(11);
  live(3000);
  expect([holder, verdict(789), player().world.id]).toEqual([GUILD, '胜', zone.home]);
  // It is his until the next siege: no second prize waits there.
  Logic.deliverToFindNpc(CASTLE);
  live(3000);
  for (const { posX, posY } of rowsOf(cm.sbkjudian)) hold(posX, posY, 12);
  later(11);
  expect(player().world.id).toBe(CASTLE);
});

it('begins a new siege for who comes when nobody has seen the last one end', () => {
  const come = () => {
    Logic.deliverToFindNpc(CASTLE);
    live(3000);
    return player().world.id;
  };
  come();
  zone.goto(zone.home);
  later(24 * 60);
  expect(come()).toBe(CASTLE);
});

it('races on a Sunday, match after match, until the best of all is found, and pays who has bet on him', () => {
  const first = at(32, 19, 5);
  until(first - 3 * MINUTE);
  live(5000);
  zone.give('竞猜币', 1000);
  PeakRaceModel.ins().send3(gd.player.uid!, Long.createLongFromNumber(1000));
  Logic.deliverToFindNpc(WAITING);
  const told = Array.from({ length: STAGES }, (_, stage) => {
    until(first + 15 * MINUTE * stage);
    while (!peakRaceResult.window) {
      travel(() => {}, WAITING);
      win();
      live(3000);
      later(1);
    }
    const [result] = peakRaceResult.toldTo(peakRaceResult.window!);
    peakRaceResult.close();
    return result;
  });
  until(at(32, 22));
  PeakRaceModel.ins().send1(1);
  live(500);
  expect(told).toEqual(Array(STAGES).fill(1));
  expect(gd.peakRace.peakRaceData1).toMatchObject([{ name: player().character.name }]);
  expect(
    player()
      .character.letters?.slice(0, 2)
      .map(({ title }) => title),
  ).toEqual(['决赛奖励', '竞猜获胜']);
});

it('leads to who hands out carts, brings one through the valley, and loses one that is left alone', () => {
  const results = [
    () => live(60_000),
    () => {
      zone.goto(zone.home);
      later(11);
    },
  ].map(go => {
    Logic.deliverToFindNpc(VALLEY);
    live(15_000);
    tap('护送');
    if (all('确 定').length) tap('确 定');
    live(2000);
    const isCovered = !!crossServerHub.window;
    go();
    const [{ result } = {}] = escortResult.toldTo(escortResult.window!);
    escortResult.close();
    return [isCovered, result];
  });
  expect(results).toEqual([
    [false, 1],
    [false, 3],
  ]);
});

it('leaves the winner of a duel time for what the boss has dropped, and takes who was beaten home', () => {
  const told = [win, lose].map(fight => {
    travel(() => {
      DuelModel.ins().send16();
      DuelModel.ins().send11(1, 7);
      DuelModel.ins().send15();
    });
    const realm = player().world.id;
    fight();
    live(2000);
    const isThere = player().world.id === realm;
    const [owner] = gd.kuafuDuel.duelresult?.bossOwnerName ?? [];
    live(12_000);
    return [isThere, owner === player().character.name, player().world.id];
  });
  expect(told).toEqual([
    [true, true, zone.home],
    [false, false, zone.home],
  ]);
});

it('pays for the bosses of the gold battlefield as long as there is seal value, and lets the hero stay', () => {
  Logic.deliverToFindNpc(GOLD);
  live(3000);
  const told = Array.from({ length: 3 }, () => {
    for (const boss of player().world.monsters) boss.rise();
    win();
    live(1000);
    const said = verdict(fightResult.type);
    fightResult.close();
    live(1000);
    return [said, gd.player.sealValue, player().world.id];
  });
  expect(told).toEqual([
    ['胜', 40, GOLD],
    ['胜', 0, GOLD],
    [undefined, 0, GOLD],
  ]);
});

it('takes a territory for the own alliance and leads to its box, and loses one whose boss stands when time is over', () => {
  const enter = () => MapModel.ins().send108(TERRITORY, 0);
  travel(enter);
  win();
  live(1000);
  const told = [[verdict(fightResult.type), player().world.id, gd.fightLeague.selfScore]];
  uim.getUI(fightResult.type)?.closeUI();
  live(3000);
  const isLed = [isHome(), !!allianceWar.window];
  hideAllPopup();
  travel(enter);
  later(61);
  live(3000);
  told.push([verdict(fightResult.type), player().world.id]);
  expect([...told, isLed]).toEqual([
    ['胜', TERRITORY, 10],
    ['败', zone.home],
    [true, true],
  ]);
});

it('wins the canyon by its strongholds: who leads when time is over', () => {
  travel(inHub('勇者峡谷'));
  for (const { x = 0, y = 0 } of rowsOf(cm.kuafuduodian).slice(1)) hold(x, y, 10);
  const held = Object.values(gd.honourbattle.strongholdarr).map(({ belong }) => belong);
  hold(20, 28, 20);
  const { redScore = 0, blueScore = 0 } = gd.honourbattle.qzjdtotalscore ?? {};
  later(10);
  live(3000);
  expect([held, redScore > blueScore, verdict(strongholdRanking.type), player().world.id]).toEqual([[2, 1, 1], true, '1', zone.home]);
  expect(all('勇者峡谷 · 胜')).toHaveLength(1);
});
