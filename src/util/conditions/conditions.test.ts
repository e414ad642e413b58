/*
 * Puts a made-up player and small tables live, then checks which conditions hold there. Before
 * each test the player, the tables and the activity flags are set up again, and afterwards what
 * was live before is put back. A case gives its values by path; `set` writes them into the objects
 * that are already live, and `checkACondition` must then answer false for one setup and true for
 * the other. The tests of lists put in a conditions table of their own and also check texts,
 * reports and reloading.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import type { Cell, Cm } from '../../config/cm';
import { activityTimes, cm, gd, goLive } from '../../core/live';
import { js_gameVars, Vars } from '../../core/settings';
import type { Gd } from '../../data/gd';
import { clock } from '../../engine/clock';
import {
  checkACondition,
  checkCondition,
  getConditionCfgByType,
  getConditionListShow,
  getConditionListShow1,
  getConditionShow,
  getDiscontentCondition,
  returnCondition,
} from './conditions';
import { conditionTests } from './types';

/** A number in the form that the server sends long ones in. */
const long = (value: number) => ({ toNumber: () => value });

/** A player who has nothing yet, on a zone that opened today. */
const newPlayer = () => ({
  player: {
    level: 1,
    reinId: 0,
    worldReinLevel: 0,
    sex: 1,
    career: 1,
    vipLevel: 0,
    totalPower: 0,
    equipBasePower: 0,
    xl_reinLevel: 0,
    xl_upLevel: 0,
    duJieCfgId: 0,
    shiquState: 0,
    tequanItemList: [],
    useSpeItemList: [],
    flagItemUseList: [],
    attribute: {},
    historyAttribute: {},
    TQData: {},
    useSpeItemList2: {},
    specMonsterDies: {},
    SYFYInfo: {},
    xingXiuData: {},
    chanShiData: {},
    guanzhu: {} as Record<number, object>,
    equipInfo: {} as Record<number, { itemId: number }>,
    score: 0,
    runes: {} as Record<number, number>,
    // Reads `this`, so it has to be called on the player object. Cases 49 and 52 steer it by
    // writing `player.score`.
    getTotalZzEquipScore(): number {
      return this.score;
    },
    // An item without an entry counts 0. Case 330 depends on that: its failing setup holds two of
    // item 5 but leaves `runes` empty, and only the entry `runes.6` = 1 makes it hold.
    getEquipFuWenNum(item: number): number {
      return this.runes[item] ?? 0;
    },
    // Gives undefined for an id without an entry, which is what the failing half of case 347
    // meets.
    getGuanZhuUpInfo(id: number) {
      return this.guanzhu[id];
    },
    // Joins the worn piece with its row in the live item table at the time of the call, so a setup
    // only has to name an item id. Slot 1 with item 103 gives `{ itemId: 103, config: { 4: 3, 23:
    // 1 } }`, and an empty slot gives undefined.
    getEquipByPos(slot: number) {
      const worn = this.equipInfo[slot];
      return worn && { ...worn, config: cm.item[worn.itemId] };
    },
  },
  serv: { servertime: 0, openDay: 1, curWeekDay: 1, hefuCount: 0, curZeroTime: 0 },
  bag: {
    held: {} as Record<number, number>,
    consumeItemList: {},
    welfareCards: {},
    // Goes through the variable `state` and not `this`, so it works even when called detached from
    // `bag`, and it answers from whichever player is current at the call.
    getCount: (item: number) => state.bag.held[item] ?? 0,
    // The fixed id is that of the single row in the `star` table below, the one with `starlv` 4.
    getStarArmId: () => 5,
  },
  recharge: { dayTotalRecharge: 0, dayRealTotalRecharge: 0, allChargeState: 0, realTatalRecharge: 0, curRechargeVip: 0, PurchaseInfo: {} },
  forge: {
    zhuHunData: {},
    shenZhuData: {},
    pearls: 0,
    worn: [] as number[],
    star: true,
    // Ignores its arguments, so one number in `forge.pearls` serves both case 103 and case 118.
    getShenZhuLv: () => state.forge.pearls,
    // Case 129 wears 1 and 2, whose entries have the levels 2 and 3, together the 5 it asks for.
    // Its failing setup wears only 1 and has no levels at all.
    isWear: (id: number) => state.forge.worn.includes(id),
    // True unless a setup turns it off. Case 257 wears the same piece in both halves, so this flag
    // alone makes the difference.
    isStarDisassemble: () => state.forge.star,
  },
  thor: { level: 0, owner: 1, getThorEquipByPart: (owner: number) => owner === state.thor.owner && { level: state.thor.level } },
  fame: { titleDic: {}, fashion: {} as Record<number, number>, getFashionLevel: (id: number) => state.fame.fashion[id] },
  mingwen: { ok: false, count: 0, checkMingWenConditiom: () => state.mingwen.ok, getFuHeMingWenCount: () => state.mingwen.count },
  tianf: { level: 0, getTianFLevel: () => state.tianf.level },
  pintu: { levels: {} as Record<number, number>, getPinTuLv: (_group: number, piece: number) => state.pintu.levels[piece] ?? 0 },
  tujian: { active: 0, level: 0, getActiveNum: () => state.tujian.active, getTuJianLevel: () => state.tujian.level },
  activity: { newCardFloor: {}, wishTreeTurn: {}, limitGiftInfo: {} },
  boss: { qunXingData: 0, fistKillArr: [], bossGoalDic: {} },
  store: { left: 0, getLimitCount: () => state.store.left },
  union: { unionLevel: 0 },
  goalVipData: {},
  newFakeVipData: {},
  kuafu: { kuafuNum: 0, MidSerList: [] },
  map: { curMapId: 1 },
  operData: { operLv: 0 },
  skill: { roleSkillObject: { skillDic: {} } },
  shenbao: { shenbaoLv: 0 },
  xiuxian: { curLevel: 0 },
  wing: { wingZengFuLevel: 0 },
  fashen: { typeList: {} },
  fabao: { fabaoData: {} },
  miBao: {},
  shenbing: { allSBInfo: {} },
  equiptask: { taskdic: {} },
  lilian: { junxian_lev: 0 },
  reputationTask: { prestige: 0, junxianId: 0 },
  mochao: { moChaoTotalJifen: 0 },
  angler: { xianlingLevel: 0 },
  funcopen: { typeList: [], valueList: [] },
  nest: {},
  godTower: {},
  arpgInst: { devildomRelicsBossKilled: [] },
  xuanShang: { hasGoalRewards: {} },
  fightLeague: { myGroup: 0 },
});

/** Items by id: the step of item 103 is 3, of 105 it is 5; both are worn in slot 1, 203 and 205 in slot 2. */
const item = Object.fromEntries([103, 105, 203, 205].map(id => [id, { 4: id % 100, 23: Math.floor(id / 100) }]));

/**
 * A function, because setups write into the tables and the next test must start from unwritten
 * rows. New row objects also matter to the code under test, which keeps what it has worked out for
 * a row by the identity of that row. `item` is the exception: all calls share that one object.
 */
const tables = () => ({
  item,
  conditions: { 1: { conditionType: 17 }, 2: { conditionType: 14 } },
  global: { 15202: { value: '1#2' } },
  map: { 1: { mapType: 7 } },
  title: { 5: { type: 3 }, 6: { type: 3 } },
  store: { 8: {} },
  viptired: { 2: { level: 4 } },
  purchase: { 1: { 9: { time: 3 } } },
  monthCard: { 12: { group: 4 } },
  dailyActivityTime: { 5: { id: 5, activityType: 9, startTime: 60, overTime: 120 } },
  shengxiaoSuit: { 3: { equipid: '103#203' } },
  shenqisuit: { 3: { equipid: '103#203' } },
  star: { 5: { starlv: 4 } },
  shenZhu: { 1: { 1: { type: 11 } }, 2: { 1: { type: 12 } } },
  tujian1id: { 1: { 4: {} } },
  pintu: { 2: { 1: {}, 2: {}, 3: {}, 4: {}, 5: {}, 6: {}, 7: {} } },
  shenbing: { 1: { id: 1, conditions: 2 }, 2: { id: 2, conditions: 1 } },
  shenxuantask: { 1: { id: 1, type: 1 }, 2: { id: 2, type: 1 } },
  tianguan: { 1: { 5: { id: 15 } } },
  activitys: { 7: { conditions: 1 } },
});

/**
 * Replaced, not emptied, for each test. The arrow functions in `newPlayer` look it up by name when
 * called, so they follow the replacement.
 */
let state: ReturnType<typeof newPlayer>;
/**
 * The tables that are live now. Tests may write into it, or swap one of its tables, without
 * another `goLive`.
 */
let content: ReturnType<typeof tables>;
/**
 * Stays the same object throughout and is only overwritten, because the functions in `times` hold
 * on to it.
 */
const open = { state: true, day: 1 };
/**
 * Has to be taken while the module loads: after the first `goLive` these imports stand for the
 * made-up objects.
 */
const before = { cm, gd, activityTimes };
/**
 * A copy of the fields, since setups with a "Vars.…" path write into the real settings object.
 */
const vars = { ...Vars };

// Runs before the `beforeEach` of the list tests as well, so that one can add to a `content` that
// is already live.
beforeEach(() => {
  clock.freeze();
  state = newPlayer();
  content = tables();
  // Undoes what "open.…" paths wrote in the test before.
  Object.assign(open, { state: true, day: 1 });
  // The functions read `open` at each call, so a setup can end an activity or move its day after
  // these have gone live. Case 301 asks for '7#2#3' and sees day 2 hold and day 4 fail.
  const times = {
    checkActivityState: () => open.state,
    checkActivityFirstDay: () => open.day,
    checkActivityLastTime: () => undefined,
    mergeRedEquipTime: () => 1 as const,
  };
  // Comes after `state` and `content` are rebuilt, since it hands over those very objects. The
  // casts are needed because they hold only a small part of the real stores and tables.
  goLive({ gd: state as unknown as Gd, cm: content as unknown as Cm, activityTimes: times as never });
});
// Other code in the same process may use the clock, the live objects and the settings, so each of
// them is given back.
afterEach(() => {
  clock.release();
  goLive(before);
  Object.assign(Vars, vars);
  // `isWX` belongs to `js_gameVars`, which the copy in `vars` doesn't cover; case 209 sets it.
  delete js_gameVars.isWX;
});

/** Values by path: "player.level" in the stores, "cm.…", "Vars.…", "page.…" and "open.…" beside them; "now" is the server's clock. */
type Setup = Record<string, unknown>;

/**
 * Applies the paths in the order they are written. For 'player.attribute.63' no root is called
 * "player", so the walk starts at `state`; 'cm.shenZhu.1' starts at `content` and walks on with
 * 'shenZhu.1'.
 */
function set(setup: Setup): void {
  const roots: Record<string, object> = { cm: content, Vars, page: js_gameVars, open };
  for (const [path, value] of Object.entries(setup)) {
    const fields = path === 'now' ? ['serv', 'servertime'] : path.split('.');
    // `shift` takes the name of the root off `fields`, so the lines below see only the steps
    // inside it.
    let at = (roots[fields[0]!] ? roots[fields.shift()!] : state) as Record<string, never>;
    // Steps that are undefined or null are created as empty objects, so a path may lead into a
    // branch that the new player doesn't have.
    for (const field of fields.slice(0, -1)) at = at[field] ??= {} as never;
    // Replaces the last field whole and merges nothing: 'cm.shenZhu.1' with `{}` leaves that entry
    // empty.
    at[fields.at(-1)!] = value as never;
  }
}

/**
 * `worn({ 1: 103, 2: 205 })` sets `equipInfo` to `{ 1: { itemId: 103 }, 2: { itemId: 205 } }`. It
 * replaces all slots, so those not named are empty.
 */
const worn = (pieces: Record<number, number>): Setup => ({
  'player.equipInfo': Object.fromEntries(Object.entries(pieces).map(([slot, itemId]) => [slot, { itemId }])),
});
/**
 * Makes this the only learned skill, with its id both as the key and inside the entry.
 */
const skill = (skillId: number, level: number): Setup => ({ 'skill.roleSkillObject.skillDic': { [skillId]: { skillId, level } } });
/** Server seconds as the clock. */
const at = (date: string): Setup => ({ now: Date.parse(`${date}+08:00`) });
/**
 * Counts from the epoch in milliseconds: `minute(60)` is 3,600,000. As the player's `curZeroTime`
 * is 0, that lies sixty minutes after it, and case 70, whose row runs from 60 to 120, holds at 60
 * and no longer at 120.
 */
const minute = (minutes: number): Setup => ({ now: minutes * 60_000 });

/** Type, parameter, when it holds, when it doesn't; a path with two values stands for both. `null`: never. */
const cases: [type: number, parameter: Cell, holds: Setup | null, fails: Setup | null, parameter2?: string][] = [
  [1, 80, { 'player.level': 80 }, { 'player.level': 79 }],
  [2, 80, { 'player.level': 79 }, { 'player.level': 80 }],
  [3, 5, { 'player.reinId': 5 }, { 'player.reinId': 4 }],
  [4, 5, { 'player.reinId': 4 }, { 'player.reinId': 5 }],
  [5, 3, { 'union.unionLevel': 3 }, {}],
  [6, 80, { 'player.level': 80 }, {}],
  [7, '2#4', at('2023-05-08T00:00:00'), at('2023-05-07T00:00:00')],
  [8, 2, { 'player.vipLevel': 2 }, {}],
  [9, 3, { 'serv.openDay': 3 }, { 'serv.openDay': 2 }],
  [10, 3, { 'serv.openDay': 3 }, { 'serv.openDay': 4 }],
  [12, 2, { 'player.vipLevel': 2 }, { 'player.vipLevel': 3 }],
  [14, '', null, {}],
  [15, 900, { 'player.totalPower': 900 }, {}],
  [16, 900, {}, { 'player.totalPower': 900 }],
  [17, '', {}, null],
  [18, '', {}, null],
  [20, '', {}, null],
  [29, '', { 'player.ZZyuekaInfo': { cardId: 1 } }, {}],
  [31, 4, { 'lilian.junxian_lev': 4 }, {}],
  [32, 50, { 'player.equipBasePower': 50 }, {}],
  [34, '10#20#1#2', { 'player.level': 20, 'player.reinId': 1 }, { 'player.level': 20 }],
  [37, '2#0', { 'serv.hefuCount': 9 }, { 'serv.hefuCount': 1 }],
  [41, 7, { 'player.attribute.63': 7 }, {}],
  [42, 7, { 'player.attribute.65': 7 }, {}],
  [43, 7, { 'player.attribute.64': 7 }, {}],
  [44, 7, { 'player.attribute.66': 7 }, {}],
  [47, '3#2', worn({ 1: 103, 2: 205 }), worn({ 1: 103 })],
  [48, 2, { 'goalVipData.lv': 2 }, {}],
  [49, 5, { 'player.score': 5 }, {}],
  [52, 5, { 'player.score': 5 }, { 'player.score': 6 }],
  [53, '', {}, null],
  [54, 3, { 'Vars.$channel': 164, 'Vars.otherneedmsg': '3' }, { 'Vars.otherneedmsg': '3' }],
  [55, '100#200', { now: 200_000 }, { now: 200_001 }],
  [61, 900, { 'player.totalPower': 900 }, {}],
  [62, '63#100', { 'player.attribute.63': 100 }, { 'player.attribute.63': 99 }],
  [63, 2, { 'equiptask.taskdic.1': { state: 3 } }, { 'equiptask.taskdic.2': { state: 3 } }],
  [64, 2, { 'player.career': 2 }, {}],
  [65, 3, { 'player.TQData': { 4: {} } }, {}],
  [66, 5, { 'fame.titleDic.5': {} }, {}],
  [67, 60, minute(60), minute(59)],
  [68, '1#3', { 'serv.curWeekDay': 3 }, { 'serv.curWeekDay': 2 }],
  [70, 5, minute(60), minute(120)],
  [71, '4#2', { 'forge.zhuHunData.4': { level: 2 } }, {}],
  [72, 2, { 'player.sex': 2 }, {}],
  [73, 30, { 'player.career': 3, 'player.attribute.95': 30 }, { 'player.career': 3, 'player.attribute.5': 30 }],
  [78, 8, { 'store.left': 1 }, {}],
  [79, '9#3', skill(9, 2), skill(9, 3)],
  [100, '1#3', worn({ 1: 103 }), {}],
  [101, '3#2', worn({ 1: 103, 2: 203 }), worn({ 1: 103 })],
  [102, 6, { 'recharge.dayTotalRecharge': 6 }, {}],
  [103, 6, { 'forge.pearls': 6 }, {}],
  [107, '9#3', {}, skill(9, 2)],
  [108, '7#2', { 'thor.level': 2 }, { 'thor.level': 1 }],
  [109, '5#2', worn({ 408: 105, 413: 205 }), worn({ 408: 105, 414: 205 })],
  [110, '1#0', {}, worn({ 1: 103 })],
  [116, '7#2', { 'thor.level': 2, 'thor.owner': 2 }, { 'thor.level': 2 }],
  [118, 6, { 'forge.pearls': 6 }, {}],
  [120, 1, { 'newFakeVipData.lv': 1 }, {}],
  [125, 7, { 'player.attribute.63': 7 }, {}],
  [126, 7, { 'player.attribute.65': 7 }, {}],
  [127, 7, { 'player.attribute.64': 7 }, {}],
  [128, 7, { 'player.attribute.66': 7 }, {}],
  [
    129,
    5,
    { 'forge.worn': [1, 2], 'forge.shenZhuData': { 11: { level: 2 }, 12: { level: 3 } } },
    { 'forge.worn': [1], 'cm.shenZhu.1': {} },
  ],
  [130, 6, { 'recharge.allChargeState': 6 }, {}],
  [131, 5, {}, { 'fame.titleDic.5': {} }],
  [134, 3, { 'shenbao.shenbaoLv': 3 }, {}],
  [136, 3, { 'wing.wingZengFuLevel': 3 }, {}],
  [137, '1#2', { 'mingwen.ok': true }, {}],
  [180, 3, { 'nest.highestLayer': 3 }, {}],
  [209, 2, { 'page.isWX': true }, {}],
  [211, 3, { 'boss.qunXingData': 4 }, { 'boss.qunXingData': 3 }],
  [222, 7, {}, { 'cm.map.1': { mapType: 8 } }],
  [227, '3#2', { 'fame.titleDic': { 5: {}, 6: {} } }, { 'fame.titleDic': { 5: {} } }],
  [228, 3, { 'xiuxian.curLevel': 3 }, {}],
  [229, '5#6', { 'recharge.PurchaseInfo.5': { count: 0 } }, { 'recharge.PurchaseInfo.6': { count: 1 } }],
  [230, '1#9', { 'recharge.PurchaseInfo.9': { count: 3 } }, { 'recharge.PurchaseInfo.9': { count: 2 } }],
  [231, '1#3', at('2023-05-22T00:00:00'), at('2023-05-21T23:59:59')],
  [232, '1#4', worn({ 1: 103 }), worn({ 1: 105 })],
  [233, 3, { 'godTower.towerInfo': { storey: 4 } }, { 'godTower.towerInfo': { storey: 3 } }],
  [234, 5, { 'player.useSpeItemList': [{ itemId: 5, quantity: 1 }] }, { 'player.useSpeItemList': [{ itemId: 5, quantity: 0 }] }],
  [235, 5, {}, { 'player.useSpeItemList': [{ itemId: 5, quantity: 0 }] }],
  [236, 5, { 'forge.shenQiAllLevel': { 1: 2, 2: 3 } }, {}],
  [237, '4#2', { 'activity.limitGiftInfo.4': { timeOut: [2] } }, { 'activity.limitGiftInfo.4': { timeOut: [] } }],
  [238, 2, { 'activity.zanZhuData': { level: 2 } }, {}],
  [239, '4#12', { 'player.TQData': { 12: {} } }, { 'player.TQData': { 13: {} } }],
  [240, '2#0#3#1#2#9', worn({ 1: 103, 2: 205 }), worn({ 1: 105, 2: 205 })],
  [241, '1#1&1', {}, { 'cm.conditions.1': { conditionType: 14 } }],
  [242, 2, { 'activity.zanZhuData': { level: 1 } }, {}],
  [243, 2, { 'angler.xianlingLevel': 2 }, {}],
  [244, 7, { 'bag.welfareCards.7': 100, now: 99_999 }, { 'bag.welfareCards.7': 100, now: 100_000 }],
  [245, '4#2#3', { 'fashen.typeList.4': 3 }, { 'fashen.typeList.4': 4 }],
  [246, 2, at('2023-11-20T00:00:00'), at('2023-11-13T00:00:00')],
  [247, '1#2#0', {}, { 'player.xingXiuData.1': { 2: 0 } }],
  [248, 0, {}, null],
  [249, 6, { 'recharge.realTatalRecharge': 6 }, {}],
  [250, 1, { 'newFakeVipData.lv': 1 }, {}],
  [251, 3, { 'player.xl_reinLevel': 3 }, {}],
  [256, 9, { 'arpgInst.devildomRelicsBossKilled': [9] }, {}],
  [257, '1#4#5', worn({ 1: 103 }), { ...worn({ 1: 103 }), 'forge.star': false }],
  [259, '4#2', { 'player.useSpeItemList2.4': [{ index: 2 }] }, { 'player.useSpeItemList2.4': [{ index: 1 }] }],
  [260, '4#2', {}, { 'player.useSpeItemList2.4': [{ index: 2 }] }],
  [262, 2, { 'player.worldReinLevel': 3 }, { 'player.worldReinLevel': 2 }],
  [263, '4#12', { 'player.TQData': { 13: {} } }, { 'player.TQData': { 12: {} } }],
  [266, 2, { 'kuafu.kuafuNum': 2 }, { 'kuafu.kuafuNum': 3 }],
  [267, 2, { 'kuafu.kuafuNum': 3 }, { 'kuafu.kuafuNum': 2 }],
  [271, '1#2#6', { 'tujian.active': 3 }, { 'tujian.active': 2 }],
  [273, 5, { 'recharge.rechargeInfo': { recharges: [5] } }, {}],
  [274, 2, { 'recharge.curRechargeVip': 4 }, { 'recharge.curRechargeVip': 3 }],
  [275, '4#2', { 'tujian.level': 1 }, { 'tujian.level': 2 }],
  [276, '4#2', { 'miBao.mibaoDate': [{ suitId: 4, itemIds: [1] }] }, { 'miBao.mibaoDate': [{ suitId: 4, itemIds: [2] }] }],
  [277, 7, {}, { 'open.state': false }],
  [280, '', { 'player.shiquState': 2 }, {}],
  [281, 2, { 'boss.fistKillArr': [0, 0, 1] }, {}],
  [283, 103, worn({ 1: 103 }), {}],
  [288, 5, worn({ 10: 105 }), worn({ 11: 105 })],
  [289, '', { 'Vars.platform': '5', 'Vars.mergedServerid': 20 }, { 'Vars.platform': '5', 'Vars.mergedServerid': 21 }, '4&5#10#20'],
  [290, '', { 'Vars.platform': '6' }, { 'Vars.platform': '5', 'Vars.mergedServerid': 20 }, '4&5#10#20'],
  [291, 2, { 'shenbing.allSBInfo.2': { isUse: true } }, { 'shenbing.allSBInfo.1': { isUse: true } }],
  [296, '1#5', {}, { 'player.tequanItemList': [5] }],
  [297, 5, { 'boss.bossGoalDic.5': [{ isDone: true }] }, { 'boss.bossGoalDic.5': [{ isDone: true }, { isDone: false }] }],
  [299, '4#2#3', { 'player.historyAttribute.4': 2 }, {}],
  [300, '5#2', { 'fame.fashion.5': 2 }, {}],
  [301, '7#2#3', { 'open.day': 2 }, { 'open.day': 4 }],
  [302, '1#3#4', { 'serv.openDay': 5, 'serv.curWeekDay': 3 }, { 'serv.openDay': 5 }],
  [304, '7#8', { 'Vars.$channel': 8 }, {}],
  [305, '5#6', { 'player.useSpeItemList': [{ itemId: 6, quantity: 1 }] }, {}],
  [306, '60#120', minute(120), minute(121)],
  [307, '5#2#3', { 'fame.fashion.5': 3 }, { 'fame.fashion.5': 4 }],
  [310, '', { 'Vars.platform': '5', 'Vars.serverid': 21 }, { 'Vars.platform': '5', 'Vars.serverid': 20 }, '5#10#20'],
  [311, '', { 'Vars.platform': '5', 'Vars.serverid': 21 }, { 'Vars.platform': '4' }, '4&5#10#20'],
  [315, '2#1#4', { 'player.chanShiData': { 1: { level: 2 }, 4: { level: 3 } } }, { 'player.chanShiData': { 1: { level: 2 } } }],
  [317, '8#1#2', worn({ 1: 103, 2: 205 }), worn({ 1: 103 })],
  [318, '1#2', { 'kuafu.MidSerList': [1, 2] }, {}],
  [319, '4#70', { 'funcopen.typeList': [3, 4], 'funcopen.valueList': [long(90), long(70)] }, {}],
  [320, '4#2#3', { 'player.attribute.4': 3 }, { 'player.attribute.4': 4 }],
  [321, '4#0', { 'activity.newCardFloor.4': 1 }, { 'activity.newCardFloor.4': 0 }],
  [322, '7#8', { 'Vars.$channel': 8 }, {}],
  [330, '2#5#6', { 'bag.held.5': 2, 'player.runes.6': 1 }, { 'bag.held.5': 2 }],
  [331, 3, { 'player.duJieCfgId': 3 }, {}],
  [332, '4#2', { 'activity.wishTreeTurn.4': 2 }, {}],
  [333, '1#3#4', worn({ 1: 103 }), worn({ 1: 105 })],
  [334, 5, { 'mochao.moChaoTotalJifen': 5 }, {}],
  [335, '1#2#3#4', { 'tianf.level': 4 }, { 'tianf.level': 3 }],
  [336, 6, { 'recharge.dayRealTotalRecharge': 6 }, {}],
  [338, '2#1', { 'pintu.levels': { 1: 1, 2: 1, 3: 1, 4: 1, 5: 1, 7: 2 } }, { 'pintu.levels': { 1: 9, 2: 9, 3: 9, 4: 9, 5: 9 } }],
  [339, '2#1#3#4', { 'pintu.levels.1': 4 }, { 'pintu.levels.1': 5 }],
  [340, '2#1', { 'mingwen.count': 2 }, {}],
  [341, '1#3', { 'serv.curWeekDay': 3 }, { 'serv.curWeekDay': 2 }],
  [342, '2#3', { 'player.SYFYInfo.100': 3 }, {}],
  [343, 5, {}, { 'player.specMonsterDies.5': 1 }],
  [344, 5, { 'player.flagItemUseList': [{ itemId: 5, useNum: 1 }] }, { 'player.flagItemUseList': [{ itemId: 5, useNum: 0 }] }],
  [345, 5, worn({ 3012: 105 }), worn({ 3013: 105 })],
  [346, '4#1#2', worn({ 1: 105 }), worn({ 1: 105, 2: 205 })],
  [347, '4#2#3', { 'player.guanzhu.4': { rank: 3 } }, {}],
  [350, 5, { 'bag.held.5': 1 }, {}],
  [401, 5, { 'xuanShang.hasGoalRewards.5': true }, {}],
  [403, 3, { 'player.xl_upLevel': 3 }, {}],
  [406, '2#1#5#6', { 'serv.hefuCount': 1, 'Vars.platform': '6' }, { 'serv.hefuCount': 1, 'Vars.platform': '7' }],
  [408, 5, { 'reputationTask.prestige': 5 }, {}],
  [409, 5, { 'reputationTask.junxianId': 5 }, {}],
  [410, '5#6', { 'recharge.allChargeState': 6 }, { 'recharge.allChargeState': 7 }],
  [413, '4#2', { 'bag.consumeItemList.4': 2 }, {}],
  [414, '2#1#4', { 'fabao.fabaoData': { 1: { lv: 2 }, 4: { lv: 2 } } }, {}],
  [415, 1, { 'fightLeague.myGroup': 2 }, {}],
  [416, 2, {}, { 'cm.conditions.2': { conditionType: 17 } }],
  [417, 9, minute(60), { ...minute(60), 'cm.dailyActivityTime.5.condition': 2 }],
  [418, 14, { 'boss.tianGuanData': { group: 1, storey: 5 } }, { 'boss.tianGuanData': { group: 1, storey: 6 } }],
];

test('every type has a case', () => {
  // Integer keys of an object come in ascending order, so `cases` must be sorted by type and name
  // each type exactly once. A type added to `conditionTests` fails here until it has its row.
  expect(cases.map(([type]) => type)).toEqual(Object.keys(conditionTests).map(Number));
  // Catches a type that disappears together with its case, which the comparison above would let
  // through. Change the number whenever types are added or removed.
  expect(cases).toHaveLength(167);
});

// The failing half goes first, and the player is built anew between the halves, so nothing it
// wrote can help the other half to hold.
test.each(cases)('type %i with "%s"', (conditionType, conditionParam, holds, fails, conditionParam2) => {
  // Makes a new row for each check, because `conditionOf` remembers a row object once it has taken
  // it apart.
  const row = () => ({ conditionType, conditionParam, conditionParam2 });
  // Null for types like 17 that can't fail. An empty object is different: it means that the
  // untouched new player already fails.
  if (fails) {
    set(fails);
    expect(checkACondition(row()), 'where it should not hold').toBe(false);
    // Repeats the set-up of `beforeEach`. Fields of `page` are not reset here, so a failing setup
    // must not write any; `isWX` goes only in `afterEach`.
    state = newPlayer();
    content = tables();
    Object.assign(open, { state: true, day: 1 });
    // Without this, the holding half of case 290 would run with the `mergedServerid` of 20 that
    // its failing half wrote.
    Object.assign(Vars, vars);
    // The old objects would otherwise stay live with the failing values. The activity times can be
    // left out, since they read `open`, which has just been reset.
    goLive({ gd: state as unknown as Gd, cm: content as unknown as Cm });
  }
  if (holds) {
    set(holds);
    expect(checkACondition(row()), 'where it should hold').toBe(true);
  }
});

// Edge cases that a pair of setups doesn't show. For type 62 a third piece of 0 is a bound and
// turns 100 down, while for type 37 an end of 0 in '2#0' leaves the span open and 9 merges still
// hold. For type 7, 7 May 2023 still belongs to '1' and 8 May is the first day that meets '2#4';
// in March, which began on a Wednesday, Monday the 6th already meets '2'.
test.each([
  ['a third piece of 0 is a bound', 62, '63#100#0', { 'player.attribute.63': 100 }, false],
  ['an empty third piece is none', 62, '63#100#', { 'player.attribute.63': 900 }, true],
  ['a merge that ends the span', 37, '2#3', { 'serv.hefuCount': 3 }, false],
  ['no card and no card asked for', 65, 0, {}, true],
  ['a slot whose piece has no step', 110, '1#0', { ...worn({ 1: 7 }), 'cm.item.7': {} }, true],
  ['before the first storey is known', 418, 99, {}, true],
  ['behind the last storey', 418, 99, { 'boss.tianGuanData': { group: 11, storey: 1 } }, true],
  ['a storey that the table lacks', 418, 0, { 'boss.tianGuanData': { group: 10, storey: 99 } }, false],
  ['a task that the table lacks', 63, 9, {}, true],
  ['a skill that is not learned', 79, '9#3', {}, true],
  ['the first days of a month that begins on Monday', 7, '1', at('2023-05-07T12:00:00'), true],
  ['a month that begins on Wednesday', 7, '2', at('2023-03-06T00:00:00'), true],
])('%s', (_what, conditionType, conditionParam, setup, holds) => {
  set(setup as Setup);
  expect(checkACondition({ conditionType, conditionParam })).toBe(holds);
});

describe('lists', () => {
  /** Rows 1 and 3 hold, 2 and 4 don't. */
  beforeEach(() => {
    // Swaps in a whole new conditions table, which makes `checkCondition` drop the lists it had
    // worked out. Row 5 asks for the lists 1, 4 and 2 in turn, row 6 names itself after row 3, and
    // the type of row 8 is unknown, which counts as holding. There is no row 77, and the tests use
    // that.
    Object.assign(content, {
      lang: { 7: '{0}级' },
      textstyle2: { 49: { textColor: 'ff0000' } },
      skill: { 9: { name: '烈火' } },
      conditions: {
        1: { conditionType: 1, conditionParam: 1, show: 7 },
        2: { conditionType: 1, conditionParam: 80, show: 7 },
        3: { conditionType: 17, txt: '随时' },
        4: { conditionType: 9, conditionParam: 3, txt: '开服3天' },
        5: { conditionType: 241, conditionParam: '1#4#2' },
        6: { conditionType: 241, conditionParam: '3#6' },
        8: { conditionType: 999, txt: '' },
      },
    });
    // Level 5 meets row 1, which asks for 1, and not row 2, which asks for 80. Row 4 fails because
    // the zone is on its first day.
    set({ 'player.level': 5 });
  });

  // The columns are the list, whether it holds, the first condition that fails, the text of all,
  // and the text of what is missing. '1&4,2' has the groups 1 with 4, and 2; 4 is the first to
  // fail, and the last text leaves out row 1. '2|3' holds through row 3, so its last text names
  // everything, even the unmet row 2. The text '0' names no condition and so holds like an empty
  // list.
  test.each([
    ['', true, false, '', ''],
    [undefined, true, false, '', ''],
    [3, true, false, '随时', '随时'],
    ['1&2', false, 2, '1级 80级', '80级'],
    ['2|3', true, false, '80级 或 随时', '80级 或 随时'],
    ['1&4,2', false, 4, '1级 开服3天 或 80级', '开服3天 或 80级'],
    ['8', true, false, '', ''],
    ['0', true, false, '', ''],
  ])('"%s"', (list, holds, missing, all, unmet) => {
    expect(checkCondition(list)).toBe(holds);
    expect(returnCondition(list)).toBe(missing);
    // The separator is given because this function defaults to a line break, while
    // `getConditionListShow` defaults to a space.
    expect(getConditionListShow1(list, ' ')).toBe(all);
    expect(getConditionListShow(list)).toBe(unmet);
  });

  test('a missing row and a row that asks for itself never hold, and are reported once', () => {
    // Keeps the expected reports out of the test output and records them for the comparison below.
    const log = vi.spyOn(console, 'error').mockImplementation(() => {});
    // Three rounds show that a repeated question adds no further report. '1&77' fails through the
    // missing row although row 1 holds. Row 6 gets past list 3, then meets itself and fails, and
    // its text is empty because `textOf` stops at an id it is already describing.
    for (let i = 0; i < 3; i++) expect([checkCondition('1&77'), checkCondition(6), getConditionShow(6)]).toEqual([false, false, '']);
    // The order follows the calls: list '1&77' is taken apart before row 6 is asked.
    expect(log.mock.calls.map(([text]) => text)).toEqual([
      expect.stringContaining('condition 77 is null, 配置不对'),
      expect.stringContaining('asks for itself'),
    ]);
    // Has to come after the comparison, since it reports a message of its own that would be a
    // third entry, and before `mockRestore`, so that the message stays silent.
    expect(checkACondition(null)).toBe(false);
    log.mockRestore();
  });

  test('texts of single conditions', () => {
    // Row 5 shows the first of its lists that fails: 1 holds, 4 doesn't, so the text is that of
    // row 4, and row 2 is not reached.
    expect(getConditionShow(5)).toBe('开服3天');
    expect(getConditionShow(77)).toBe('');
    // With more than one id only the missing part is told, so the text of row 1 is left out.
    expect(getConditionShow('1&2')).toBe('80级');
    // The colour is written in decimal: 16711680 is ff0000, the `textColor` given in `textstyle2`.
    expect(getDiscontentCondition('2')).toBe('<font color="16711680">80级</font>');
    // `toBe` asks for the very row of the table, not an equal copy.
    expect(getConditionCfgByType(9, '1&4')).toBe(cm.conditions[4]);
    // Rows 1 and 2 are both of type 1, so nothing is found, and the answer is null rather than
    // undefined.
    expect(getConditionCfgByType(9, '1&2')).toBeNull();
  });

  test('a reload changes what a list asks for', () => {
    // Also makes `checkCondition` remember the list '2', without which the rest would prove
    // nothing about a reload.
    expect(checkCondition('2')).toBe(false);
    // The remembered lists are dropped because `cm.conditions` is now another object. Changing
    // `conditionType` inside the old row would not be noticed, as its test was chosen when the row
    // was taken apart.
    content.conditions = { 1: { conditionType: 17 }, 2: { conditionType: 17 } };
    expect(checkCondition('2')).toBe(true);
  });
});
