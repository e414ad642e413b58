/*
 * Fills the state of several treasure hunts from the draws already in the configuration, then
 * opens their pages and result windows. hunt() is the common base, balls() adds goals to it, and
 * luck() fills the lottery with great rewards. Two requests of HuntModel are replaced on its
 * shared instance, so asking for the store or the records fills the state on the spot.
 */
import { drawOf } from '../../sandbox/content/features/draws';
import { chosenPrizes, dragonBallPrizes, drawOdds, huntPrizes, luckyHuntLog, newHuntReward } from '../../src/activity/doors';
import { rowsOf } from '../../src/config/cm';
import { cm, gd } from '../../src/core/live';
import { Long } from '../../src/net/Long';
import { HuntModel } from '../../src/net/modules/HuntModel';
import { samples } from '../game';
import { gains, item, POOL, showDraws } from './draws';

const BALLS = drawOf('龙珠寻宝');
const finds = ['山中人', '一剑霜寒', '月下听蝉', '不系舟', '南山南', '小满'];

function hunt(): void {
  // Steps of 3 through a pool of 10 meet all ten items before one repeats, so the twelve records
  // look mixed.
  const found = [...finds, ...finds].map((name, id) => ({ id, name, itemId: item(POOL[(id * 3) % 10]!) }));
  gd.xunbao.setRecordsInfo({ huntCount: 25, records: found, record: found.slice(0, 3), equipHuntExtInfo: null });
  gd.xunbao.setXunbao8888Info({ huntCount: 25, todayCount: 5, summaryCount: 25, specialList: [] });
}

/** The first of the great rewards was won. */
function luck(activityId: number): void {
  // Returning [] drops the rows of other activities while ids pass through, so filter and map are
  // one step.
  const rewardOrder = rowsOf(cm.dajiangxunbao[1]).flatMap(row => (row.activityId === activityId ? row.id : []));
  gd.activity.updateDJXunBao({ activityId, curRound: 1, luckNum: 80, getRewards: rewardOrder.slice(0, 1), rewardOrder });
}

/** Seven goals for the balls: two reached, the third half way. */
function balls(): void {
  hunt();
  // The goals hang on the id in the activity's param, not on BALLS itself; sample 424 opens its
  // window with the same id.
  const activityId = Number(cm.activitys[BALLS]!.param);
  const list = Array.from({ length: 7 }, (_, at) => {
    const chooseReward = gains(['赤晶', 2], ['灵羽', 10], ['经验丹', 1]).map((gain, place) => ({
      ...gain,
      cfgId: place,
      choosing: Number(place === 1),
    }));
    const mustReward = gains(['强化石', 10 * (at + 1)]);
    // The first goal has state 2, the second 1, and the missing entries fall back to 0. Ids leave
    // room for 100 goals per activity.
    return { goalId: activityId * 100 + at, count: 0, state: [2, 1][at] ?? 0, mustReward, chooseReward, index: at };
  });
  gd.activity.updateChooseRewardGoal({ list, curTurn: 1, activityId });
}

showDraws({
  'hunt-balls': ['龙珠寻宝', balls],
  'hunt-lucky': ['幸运寻宝', luck],
  'hunt-luck-page': ['幸运宝藏', luck],
  'hunt-merged': ['水晶寻宝', hunt],
  'hunt-limited': ['限时寻宝', hunt],
  'hunt-three': ['秘境寻宝', hunt],
  'hunt-ring': ['琴殿寻宝', hunt],
});

/** The finds that wait. */
HuntModel.ins().send4 = () => {
  // Each find gets its own uniqueId from its place, so finds can be told apart.
  const found = POOL.map((name, at) => ({
    itemId: item(name),
    count: at + 1,
    uniqueId: Long.createLongFromNumber(at),
    bestAttBean: null,
    jiPinBean: null,
  }));
  gd.xunbao.setWareHouseInfo({ warehouseType: 1, item: found });
};
// hunt() takes no arguments, so the records are the same for each activity.
HuntModel.ins().send18 = hunt;

/** What a hunt brought; a single find brings nothing besides. */
const result = (...items: Parameters<typeof gains>) => ({
  huntCount: 9,
  activityId: drawOf('幸运寻宝'),
  count: items.length > 1 ? 10 : 1,
  item: gains(...items),
  otherItem: items.length > 1 ? gains(['赤晶', 1]) : [],
});
/**
 * Seven kinds of items, yet count says 10, as it tells single from tenfold draws and not the
 * length of the list.
 */
const many = () => result(['流火阔刀', 1], ['龙骨', 2], ['赤晶', 1], ['灵羽', 8], ['经验丹', 1], ['强化石', 20], ['金创药', 20]);
Object.assign(samples, {
  424: () => {
    // Comes before the window opens, as the prizes to choose from lie in the goals it sets.
    balls();
    chosenPrizes.open(Number(cm.activitys[BALLS]!.param), 1);
  },
  606: () => dragonBallPrizes.open(result(['龙骨', 1])),
  639: () => drawOdds.open(BALLS),
  647: () => newHuntReward.open(result(['龙骨', 1])),
  805: () => huntPrizes.open(many()),
  870: () => luckyHuntLog.open(BALLS),
});
