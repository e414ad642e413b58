import { afterAll, afterEach, beforeAll, expect, it, vi } from 'vitest';
import { rowsOf } from '../src/config/cm';
import { bossPrompt, demonBookPiece, forbiddenBossPrompt, guildBossPrompt, healer, phoneBar, revival } from '../src/core/doors';
import { cm, emIns, gd, platform, tips, uim } from '../src/core/live';
import { Vars } from '../src/core/settings';
import { letTell } from '../src/data/letTell';
import { clock } from '../src/engine/clock';
import type { DisplayObject } from '../src/engine/DisplayObject';
import type { Stage } from '../src/engine/Stage';
import { ActivityModel } from '../src/net/modules/ActivityModel';
import { EscortModel } from '../src/net/modules/EscortModel';
import { AlertDlgManager } from '../src/ui/AlertDialog';
import { backKey } from '../src/ui/backKey';
import { NpcDialogManager } from '../src/ui/npc/NpcDialogManager';
import { hideAllPopup } from '../src/util/logic/links';
import { all, joinGame, open as openWindow, pass, press as pressWords } from './joined';
import { controls, isIn, middleOf, nameOf } from './tour';
import { endMatch } from './zone/ladder';
import type { Player } from './zone/Player';
import type { Zone } from './zone/Zone';

const LEVEL = 60;
const LORD = 2001;
const GUIDE = 3001;
/** A tooltip of plain words. */
const WORDS = 5;
const Place = { lair: 2101, lane: 2104, escorts: 5591, alone: 7401, lords: 1305 } as const;
const Window = { special: 513, sponsors: 546, guides: 604, hall: 704, contests: 590, ladderResult: 772, asura: 435 } as const;

let stage: Stage;
let zone: Zone;
const player = (): Player => zone.online[0]!;

beforeAll(() => {
  for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockReturnValue();
  ({ zone, stage } = joinGame(true));
  zone.level(LEVEL);
  pass(40, stage);
  hideAllPopup();
});
afterEach(() => {
  AlertDlgManager.ins.destroy();
  hideAllPopup();
  pass(4, stage);
});
afterAll(() => clock.release());

const open = (type: number, ...args: number[]) => openWindow(stage, type, ...args);
const press = (words: string, within?: DisplayObject) => pressWords(stage, words, within);
function travel(map: number): void {
  zone.goto(map);
  pass(60, stage);
}

it('ticks a box as soon as the zone has answered, and takes the tick away with the next tap', () => {
  const window = open(Window.asura);
  const [box] = all('复活提醒', window) as (DisplayObject & { selected: boolean })[];
  const states = [box!.selected];
  for (let taps = 0; taps < 2; taps++) {
    press('复活提醒', window);
    states.push(box!.selected);
    pass(10, stage); // nobody takes back at once what he has just asked for
  }
  expect(states).toEqual([false, true, false]);
});

it.each([
  [
    'ends what an NPC offers',
    () => gd.arpgInst.openNPCDialog(Object.values(emIns.getAllNpc()).find(({ mapnpcid }) => mapnpcid === GUIDE)!),
    false,
  ],
  ['ends a tooltip', () => tips.showTips(WORDS, '暴击'), false],
  ['leaves the choice to who lies dead', () => revival.open({ id: 1, param: [] }), true],
])('the back key %s, and leaves neither the window behind nor the game for it', (_, show, stays) => {
  const behind = open(Window.guides);
  show();
  backKey.front.close();
  const isOpen = uim.getUI(Window.guides) === (behind as unknown);
  uim.hide(Window.guides);
  const isAsked = backKey.front.count() > 0;
  revival.close();
  expect([isOpen, isAsked]).toEqual([true, stays]);
});

it('tells the same life of a boss at the left and above, and that everybody on the map owns it', () => {
  travel(Place.lane);
  const [boss] = Object.values(emIns.getAllMonster());
  emIns.selectEntity(boss!.uid);
  boss!.monsterObject.truehp = Math.round(boss!.monsterObject.maxHp * 0.63);
  pass(30, stage);
  expect([all('63%').length, all('归属：全图归属').length]).toEqual([2, 1]);
});

it('tells how many bosses are left in an instance, also to who comes from a map where something is played', () => {
  travel(Place.lair);
  travel(Place.alone);
  expect(all('剩余BOSS：1/6')).toHaveLength(1);
});

it('leads home from where servers meet, which is no instance', () => {
  travel(Place.lords);
  const { x, y } = middleOf(controls(one => /btn_exit/.test(nameOf(one)))[0]!)!;
  stage.touches.tap(x, y);
  pass(60, stage);
  expect(player().world.id).toBe(zone.home);
});

it('gives an escort up once the player agrees', () => {
  travel(Place.escorts);
  EscortModel.ins().send1(0, 1);
  player().world.tick(zone.now + 1100); // the cart is told of when it is in view
  pass(30, stage);
  const before = gd.yabiao.lid?.isZero();
  press('放弃押镖');
  press('确 定');
  expect([before, gd.yabiao.lid?.isZero()]).toEqual([false, true]);
});

it('ends a fight on the own ladder with the own tier, whatever ladder was looked at meanwhile', () => {
  open(Window.contests);
  press('开始匹配');
  pass(60, stage); // he stands in the ring, and nobody has won yet
  gd.tianti.isKFTianti = true;
  endMatch(player(), true);
  pass(60, stage);
  const tier = cm.ladderrank[player().character.climber!.tier]!.name;
  const result = uim.getUI(Window.ladderResult) as unknown as DisplayObject;
  expect(all(`当前段位：${tier}`, result)).toHaveLength(1);
  press('确定', result);
  pass(20, stage);
  expect(uim.getUI(Window.contests)).toBeDefined();
});

it('sells special offers, and a pack to members of the level before it', () => {
  const paid = vi.spyOn(platform, 'buyGoods').mockReturnValue();
  Vars.payType = 2;
  press('￥12', open(Window.special));
  const packs = open(Window.sponsors, 1);
  press('下一档', packs);
  press('30元购买', packs); // not yet a member
  gd.player.vipLevel = 1;
  letTell(gd.player, 'membership');
  press('30元购买', packs);
  expect(paid.mock.calls.map(([id]) => cm.recharge[id]?.rmb)).toEqual([12, 30]);
});

it('shows each guide book on its tab; what was read calls no more', () => {
  Object.assign(cm.zn, { 99: { id: 99, type2: 2, type: 1, typeName: '第二册', sort: 0, prompt: 1, text: '灯下夜话' } });
  Reflect.deleteProperty(cm.open_level[Window.guides]!, 4);
  const calls = [gd.lilian.checkZnHintByType2(2)];
  const told = [1, 4].map(tab => {
    const window = open(Window.guides, tab);
    const hasBook = all('灯下夜话', window).length > 0;
    calls.push(gd.lilian.checkZnHintByType2(2));
    uim.hide(Window.guides);
    return hasBook;
  });
  expect([told, calls]).toEqual([
    [false, true],
    [true, true, false],
  ]);
});

it('shows the chosen treasure that was found, and leads on to the next layer', () => {
  const next = vi.spyOn(ActivityModel.ins(), 'send181');
  const { id: activityId } = Object.values(cm.activitys).find(row => row?.showType === 27_000)!;
  const cellBean = { index: 3, specialIndex: 1, itemId: 13, itemCount: 7 };
  player().send(4178, { activityId, index: 3, nextIndex: 3, cellBean, baoji: 0 });
  pass(10, stage);
  const window = uim.getUI(Window.hall) as unknown as DisplayObject & { item: { data: object } };
  expect(window.item.data).toMatchObject({ itemId: 13, count: 7 });
  press('下一层', window);
  expect(next).toHaveBeenCalledWith(activityId);
});

it('shows every prompt in town at any level, clear of the keys of a fight', () => {
  const prompts = [
    bossPrompt.tell({ mapId: Place.lair, mid: LORD }, 2),
    forbiddenBossPrompt.tell({ mapId: Place.lair, monsterId: LORD }, 2),
    guildBossPrompt.tell(LORD),
    healer.tell(),
    demonBookPiece.tell({ ...rowsOf(cm.tujian1id[1]!)[0]!, cost: '1175#1' }),
  ];
  const types = [bossPrompt, forbiddenBossPrompt, guildBossPrompt, healer, demonBookPiece].map(({ type }) => type);
  travel(zone.home);
  const keys = () => controls(control => isIn(control, phoneBar.window!)).map(nameOf);
  const faults: string[] = [];
  for (const level of [10, 60, 80, 85]) {
    zone.level(level);
    pass(40, stage);
    // What opens by itself at this level has its turn first.
    for (; uim.checkHasPopUI(); pass(20, stage)) hideAllPopup();
    const free = keys();
    for (const [at, type] of types.entries()) {
      const prompt = uim.show(type, prompts[at])!;
      pass(30, stage);
      const pressed = controls(control => isIn(control, prompt));
      const covered = free.filter(key => !keys().includes(key));
      if (!pressed.length || covered.length) faults.push(`${level}: ${type} ${covered}`);
      uim.hide(type);
    }
  }
  expect(faults).toEqual([]);
});

it('the back key closes a window first that covers what an NPC offers', () => {
  gd.arpgInst.openNPCDialog(Object.values(emIns.getAllNpc()).find(({ mapnpcid }) => mapnpcid === GUIDE)!);
  open(Window.guides);
  const left = [1, 2].map(() => {
    backKey.front.close();
    return [!!uim.getUI(Window.guides), !!NpcDialogManager.Instance.curTip];
  });
  expect(left).toEqual([
    [false, true],
    [false, false],
  ]);
});
