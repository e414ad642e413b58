/*
 * Writes its own configuration for a group of treasure hunts and fills the matching state at the
 * same time, so the ids in both agree. HUNTS ties each name to a display type and to the function
 * that prepares it, and addDraws() registers them under GROUP. The samples below return the data
 * for their window instead of opening it. The replaced requests of HuntModel fill the same state
 * when a page asks again.
 */
import { gd } from '../../src/core/live';
import { UIData } from '../../src/core/UIData';
import { Long } from '../../src/net/Long';
import { HuntModel } from '../../src/net/modules/HuntModel';
import { samples } from '../game';
import { addDraws, type Draw, gains, item, POOL, tables } from './draws';

const GROUP = 69;
// Makes sure the tables exist before the functions below write to them with a bare `!`; a table
// that is already there is kept.
for (const name of ['xunbaoAct', 'dajiangxunbao', 'activitychance']) tables[name] ??= {};

/** What pays: a hammer, else money. */
const price = { param2: `${item('金锤')}|2`, param3: '1#10#100|150#1500#15000' };
const finds = ['山中人', '一剑霜寒', '月下听蝉', '不系舟', '南山南', '小满'];

function hunt(activityId: number, count = 24): void {
  // Row keys count from 1 while index counts from 0. The pool is entered at 6 and wraps, so the
  // fifth prize is the pool's first item.
  const prizes = Array.from({ length: count }, (_, at) => [at + 1, { index: at, itemid: item(POOL[(at + 6) % 10]!), itemNum: at + 1 }]);
  // Replaces the activity's whole table, so a run with 12 prizes leaves none of an earlier 24
  // behind.
  tables.xunbaoAct![activityId] = Object.fromEntries(prizes);
  // Six names take pool places 0, 3, 6, 9, 2 and 5.
  const found = finds.map((name, id) => ({ id, name, itemId: item(POOL[(id * 3) % 10]!) }));
  gd.xunbao.setRecordsInfo({ huntCount: 25, records: found, record: found.slice(0, 3), equipHuntExtInfo: null });
  gd.xunbao.setXunbao8888Info({ huntCount: 25, todayCount: 5, summaryCount: 25, specialList: [] });
}

const luck = (activityId: number): void => {
  // Nine rewards with limits from 100 to 900; a luck of 180 lies between the first two, and the
  // first counts as won.
  const rewards = POOL.slice(0, 9).map((name, at) => ({
    id: at + 1,
    activityId,
    boxid: `${item(name)}#${at + 1}`,
    max: 100 * (at + 1),
    sort: at,
  }));
  // Both lucky hunts write to key 1, so the rows belong to the one prepared last.
  tables.dajiangxunbao![1] = Object.fromEntries(rewards.map(row => [row.id, row]));
  gd.activity.updateDJXunBao({ activityId, curRound: 1, luckNum: 180, getRewards: [1], rewardOrder: rewards.map(({ id }) => id) });
};
/**
 * Amounts follow the place, from 2 to 6, in the form id#amount joined by &.
 */
const plain = { param: ['灵羽', '赤晶', '强化石', '回春丹', '经验丹'].map((name, at) => `${item(name)}#${at + 2}`).join('&') };

/** Seven goals for the balls: two reached, the third half way. */
function balls(activityId: number): void {
  // Runs first for the prizes and records; the goals below come on top.
  hunt(activityId, 12);
  // Activity 69000 gives goals 690000 to 690006, clear of its own id.
  const number = (at: number) => activityId * 10 + at;
  const list = Array.from({ length: 7 }, (_, at) => {
    // The row has to exist under the same id as goalId, since the target of 10 to 70 is kept only
    // here.
    tables.goals![number(at)] = { id: number(at), count: 10 * (at + 1) };
    const chooseReward = gains(['赤晶', 2], ['灵羽', 10], ['经验丹', 1]).map((gain, place) => ({
      ...gain,
      cfgId: place,
      choosing: Number(place === 1),
    }));
    return { goalId: number(at), count: 0, state: [2, 1][at] ?? 0, mustReward: gains(['强化石', 10 * (at + 1)]), chooseReward, index: at };
  });
  gd.activity.updateChooseRewardGoal({ list, curTurn: 1, activityId });
}

/**
 * In `more` later spreads win, so an activity's own fields stand after the shared price. The balls
 * use GROUP * 1000 as param, the same id as BALLS, which the samples pass on.
 */
const HUNTS: Record<string, Draw> = {
  'hunt-balls': { name: '龙珠寻宝', showType: 167, state: balls, more: { ...price, activityType: 2, picture: '1', param: GROUP * 1000 } },
  'hunt-lucky': { name: '幸运寻宝', showType: 167, state: luck, more: { ...price, ...plain, activityType: 5 } },
  'hunt-luck-page': { name: '幸运宝藏', showType: 1671, state: luck, more: { ...price, ...plain, activityType: 5 } },
  'hunt-merged': {
    name: '水晶寻宝',
    showType: 169,
    // Wrapped to ask for 12 prizes; hunts that pass the function itself rely on the default of 24.
    state: id => hunt(id, 12),
    more: { ...price, activityType: 2, param: `40#${item('龙骨')}` },
  },
  'hunt-limited': { name: '限时寻宝', showType: 172, state: hunt, more: price },
  'hunt-three': { name: '秘境寻宝', showType: 173, state: hunt, more: price },
  'hunt-ring': { name: '琴殿寻宝', showType: 174, state: id => hunt(id, 12), more: { ...price, activityType: 25_000, param: 8801 } },
};
addDraws(GROUP, HUNTS);

/** The finds that wait. */
HuntModel.ins().send4 = () => {
  const found = POOL.map((name, at) => ({
    itemId: item(name),
    count: at + 1,
    uniqueId: Long.createLongFromNumber(at),
    bestAttBean: null,
    jiPinBean: null,
  }));
  gd.xunbao.setWareHouseInfo({ warehouseType: 1, item: found });
};
// The id is made a number first, since hunt() uses it as the key of the prize table and expects
// one.
HuntModel.ins().send18 = activityId => hunt(Number(activityId));

const BALLS = GROUP * 1000;
/**
 * Returns a function, so each opening gets a fresh UIData. One item counts as a single draw and
 * more as a tenfold one.
 */
const result =
  (...items: Parameters<typeof gains>) =>
  () =>
    new UIData({
      huntCount: 9,
      activityId: BALLS + 1,
      count: items.length > 1 ? 10 : 1,
      item: gains(...items),
      otherItem: gains(['赤晶', 1]),
    });
const many = result(['灵羽', 5], ['强化石', 20], ['赤晶', 1], ['经验丹', 1], ['金创药', 20], ['灵羽', 3], ['回春丹', 10]);
Object.assign(samples, {
  424: () => {
    // The state has to be filled before the window receives the same id.
    balls(BALLS);
    return new UIData(BALLS, 1);
  },
  606: result(['龙骨', 1]),
  639: () => {
    // Three groups with three chances, matched by place; a further group needs a further chance,
    // or its entry is undefined.
    const groups = [plain.param, `${item('经验丹')}#2&${item('赤晶')}#5`, `${item('龙骨')}#1`];
    tables.activitychance![BALLS] = Object.fromEntries(
      groups.map((one, at) => [at, { sort: at + 1, item: one, chance: ['82#5', '16#0', '1#5'][at] }]),
    );
    return new UIData(BALLS);
  },
  647: result(['龙骨', 1]),
  805: many,
  870: () => new UIData(BALLS),
  871: () => new UIData(),
});
