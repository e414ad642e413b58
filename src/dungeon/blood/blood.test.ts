import { afterEach, beforeEach, expect, it, test, vi } from 'vitest';
import { Capability } from '../../core/Capability';
import { emIns, gd } from '../../core/live';
import { UIData } from '../../core/UIData';
import { requests } from '../../data/testGame';
import '../../game/features';
import { Long } from '../../net/Long';
import { ChatModel } from '../../net/modules/ChatModel';
import { CommonbossModel } from '../../net/modules/CommonbossModel';
import { FriendModel } from '../../net/modules/FriendModel';
import { GroupModel } from '../../net/modules/GroupModel';
import { TradeModel } from '../../net/modules/TradeModel';
import { testWindows } from '../../ui/testWindows';
import { DateUtil } from '../../util/DateUtil';
import { BloodMainView } from './BloodMainView';
import { BossBloodView } from './BossBloodView';
import { BossBloodView2 } from './BossBloodView2';
import { layersOf } from './lifeLayers';
import { PlayerBloodView } from './PlayerBloodView';

test.each([
  [1000, 10, { layer: 10, front: 4, below: 3, fill: 1 }],
  [900, 10, { layer: 10, front: 4, below: 3, fill: 0 }],
  [899, 10, { layer: 9, front: 3, below: 2, fill: 0.99 }],
  [0, 10, { layer: 1, front: 1, below: 0, fill: 0 }],
  [550, 12, { layer: 7, front: 1, below: 6, fill: 0.6 }],
  [1000, 12, { layer: 12, front: 6, below: 5, fill: 1 }],
])('%i of 1000 hit points in %i layers', (life, count, shown) => {
  const { fill, ...rest } = layersOf(life, 1000, count);
  expect({ ...rest, fill: Math.round(fill * 100) / 100 }).toEqual(shown);
});

const KING = { id: 5, name: '山君', type: 4, isBoss: 1, hpType: '0#10', rank: 1, belongers: 1, fightRec: '3', head: 1 };
const WOLF = { id: 6, name: '灰狼', type: 9, head: 1 };
const id = new Long(71, 0);
const now = (): number => Math.floor(DateUtil.serverNow() / 1000);
let world: ReturnType<typeof testWindows>;
let selected: (string | undefined)[];

const buff = (at: number, buffId: number, endTime = 0) => ({ id: at, buffId, endTime, entityId: '71', param: '' });
function target(config: typeof KING | typeof WOLF | null, facts: object = {}) {
  const object = {
    id,
    name: '月下听蝉',
    level: 9,
    career: 2,
    truehp: 1000,
    maxHp: 1000,
    hudun: 0,
    hudunMax: 0,
    nextRecoverHpTime: 0,
    config,
  };
  const arpgBuffList: Record<string, object> = {};
  Object.assign(object, { arpgBuffList }, facts);
  const entity = { uid: '71', entityType: config ? 4 : 6, config, monsterObject: object, gameObject: object, fighterObject: object };
  return { ...entity, object, arpgBuffList };
}
const host = (entity: object) => world.open(BloodMainView, new UIData(entity));

beforeEach(() => {
  world = testWindows({ buff: { 1: { buffeffect: 140, totalTime: 10_000, isshow: 0 }, 2: { isshow: 1 } }, item: { 1: { 2: '丹药' } } });
  selected = [];
  const own = {};
  const players = { 3: { isDead: false }, 9: own };
  const known = { firstPlayer: own, getAllPlayer: () => players, selectEntity: (key?: string) => void selected.push(key) };
  world.live({ emIns: { ...emIns, ...known } as never });
  gd.map.config = { cls: 1 } as never;
});
afterEach(() => world.close());

it('chooses the bar by the target and follows its life', () => {
  const boss = target(KING);
  const window = host(boss);
  expect(window.ui).toBeInstanceOf(BossBloodView2);
  const { txt_value0, txt_value1 } = window.ui as BossBloodView2;
  expect([txt_value0.text, txt_value1.text]).toEqual(['100%', 'x10']);
  boss.object.truehp = 1;
  world.pass(200);
  expect([txt_value0.text, txt_value1.text]).toEqual(['1%', 'x1']);
  window.setinfo(target(WOLF) as never);
  expect(window.ui).toBeInstanceOf(BossBloodView);
  expect(window.ui).not.toBeInstanceOf(BossBloodView2);
  window.setinfo(target(null) as never);
  expect(window.ui).toBeInstanceOf(PlayerBloodView);
});

it('names the owner of a boss, who can be chosen while in view', () => {
  const bar = host(target(KING)).ui as BossBloodView2;
  const owned = (lid: number) => {
    gd.arpgInst.setOwner({ bossId: new Long(71, 0), name: '一剑', lid: new Long(lid, 0) } as never);
    return [bar.txt_gs.text, bar.setowner_btn.visible];
  };
  expect(bar.grp_gs.visible).toBe(false);
  expect([owned(9), owned(4), owned(3)]).toEqual([
    ['归属：一剑', false],
    ['归属：一剑', false],
    ['归属：一剑', true],
  ]);
  world.tap(bar.setowner_btn);
  expect(selected).toEqual(['3']);
  gd.arpgInst.isSKLFMap = true;
  expect(owned(3)).toEqual(['归属：全图归属', false]);
});

it('places buffs five in a row behind the sign of the invulnerable, and closes up', () => {
  const boss = target(KING);
  for (let at = 1; at <= 5; at++) boss.arpgBuffList[at] = buff(at, 2);
  const bar = host(boss).ui as BossBloodView2;
  const places = () => Object.entries(bar.buffGro.blists).map(([key, { x, y }]) => `${key}:${x},${y}`);
  expect(places()).toEqual(['1:35,0', '2:70,0', '3:105,0', '4:140,0', '5:0,35', '-1:0,0']);
  gd.arpgInst.buffWent({ uid: 'other' } as never, 1);
  gd.arpgInst.buffWent(boss as never, 1);
  expect(places()).toEqual(['2:0,0', '3:35,0', '4:70,0', '5:105,0', '-1:140,0']);
});

it('counts the time of a state down, unless it is over', () => {
  const boss = target(KING);
  const bar = host(boss).ui as BossBloodView2;
  const add = (at: number, left: number) => {
    boss.arpgBuffList[at] = buff(at, 64101, now() + left);
    gd.arpgInst.buffCame(boss as never, at);
  };
  add(1, -1);
  expect(bar.grp_shbuff.visible).toBe(false);
  add(2, 10);
  world.pass(5000);
  expect([bar.grp_shbuff.visible, bar.img_shpro.width]).toEqual([true, 115]);
  gd.arpgInst.buffWent(boss as never, 2);
  expect([bar.grp_shbuff.visible, bar.timeId]).toEqual([false, 0]);
});

it('ends the state of a boss when another one is chosen', () => {
  const boss = target(KING);
  boss.arpgBuffList[1] = buff(1, 64101, now() + 10);
  const window = host(boss);
  const bar = window.ui as BossBloodView2;
  const shown = () => [bar.grp_shbuff.visible, bar.timeId > 0];
  const before = shown();
  window.setinfo(target({ ...KING, hpType: '' }) as never);
  expect([window.ui === bar, before, shown(), bar.txt_value1.text]).toEqual([true, [true, true], [false, false], 'x1']);
});

it('hides what a boss may drop at the next tap elsewhere', () => {
  const bar = host(target(Object.assign({ bossDrop: '1#1' }, KING))).ui as BossBloodView2;
  world.tap(bar.img_look);
  world.pass();
  const isShown = bar.item_grp.visible;
  world.tap(world.stage);
  expect([isShown, bar.item_grp.visible]).toEqual([true, false]);
});

it('ranks who hurt a boss', () => {
  const asked = requests(CommonbossModel.ins(), 'send2');
  gd.player.uid = new Long(9, 0);
  const bar = host(target(KING)).ui as BossBloodView2;
  world.tap(bar.btn_hurtArrow);
  world.pass();
  const texts = () => [bar.bossHurtRank!.txt_rank.text, bar.bossHurtRank!.txt_hurt.text, bar.bossHurtRank!.rankList.data?.length ?? 0];
  expect([asked.length, texts()]).toEqual([1, ['我的排名：0', '伤害：0', 0]]);
  const row = (rank: number, lid: number) => ({ rank, rId: new Long(lid, 0), roleName: '甲', selfHurt: new Long(100 / rank, 0) });
  gd.boss.setBossHurtRank([{ bossId: id, rankInfos: [row(2, 9), row(1, 3)], selfHurt: new Long(50, 0) } as never]);
  expect(texts()).toEqual(['我的排名：2', '伤害：50', 2]);
});

it('tells the shield of a player, and how long nothing hurts it', () => {
  const player = target(null, { truehp: 505, hudun: 20, hudunMax: 40 });
  player.arpgBuffList[1] = buff(1, 1, now() + 3);
  const bar = host(player).ui as PlayerBloodView;
  expect([bar.txt_value0.text, bar.buffGro.y, bar.buffGro.bcount, bar.wudiGro.visible]).toEqual(['51%', 52, 1, true]);
  player.arpgBuffList[7] = buff(7, 1, now() + 3);
  gd.arpgInst.buffCame(player as never, 7);
  player.object.hudun = 0;
  world.pass(3100);
  expect([bar.buffGro.y, bar.buffGro.bcount, bar.wudiGro.visible]).toEqual([41, 1, false]);
  gd.map.config!.cls = 65;
  bar.setHeadiInfo();
  expect([bar.txt_name.text, bar.txt_value0.visible]).toEqual(['蒙面人', false]);
});

it('does with a chosen player what its buttons on the desktop say', () => {
  Capability.mobileUI = false;
  const bar = host(target(null)).ui as PlayerBloodView;
  const sent = [
    requests(ChatModel.ins(), 'send6'),
    requests(GroupModel.ins(), 'send4'),
    requests(FriendModel.ins(), 'send6'),
    requests(TradeModel.ins(), 'send1'),
  ];
  const partner = vi.spyOn(gd.chat, 'setPartner');
  const done = [bar.btn_cha, bar.btn_zu, bar.btn_you, bar.btn_yi, bar.btn_liao].map(button => {
    world.tap(button);
    return [...sent.map(({ length }) => length), partner.mock.calls.length].join('');
  });
  expect(done).toEqual(['10000', '11000', '11100', '11110', '11111']);
});
