/*
 * Takes in the messages of many small player features, keeps what they bring on the player object
 * and answers questions about it. The methods sit in a plain object whose `this` is typed as
 * PlayerData, so they share the fields declared there. A handler stores its record first; where it
 * rechecks a hint through gd.angler or tells observers, that comes afterwards, so they meet the
 * new state. Some handlers replace a whole map while others merge into it, which decides whether
 * entries missing from a message survive. The readers combine this state with the config tables in
 * cm.
 */
import type { Cell, Table } from '../../config/cm';
import type { ShenyinRow, StorylineRow } from '../../config/rows';
import { lists, numbers, setting } from '../../config/setting';
import { splitText } from '../../config/split';
import { cm, emIns, gd } from '../../core/live';
import { present } from '../../core/present';
import { Reward } from '../../core/Reward';
import { GameclubModel } from '../../net/modules/GameclubModel';
import type { In } from '../../net/records';
import type { ModelRow } from '../../scene/rows';
import { DateUtil } from '../../util/DateUtil';
import { Logic } from '../../util/Logic';
import type { PlayerData, StoryGoal } from './PlayerData';

/** A step of infusion: its ranks have levels from 0 on. */
export interface GuanZhuRow {
  cost?: Cell;
}

/**
 * Declaration merging adds these fields to the shared row type. It matters to the type checker
 * only and leaves nothing at run time.
 */
declare module '../../config/rows' {
  interface StorylineRow {
    id: number;
    showCondition?: Cell;
    openCondition?: Cell;
    storyName?: string;
  }
}

declare module '../../config/cm' {
  interface Cm {
    guanzhu: Table<Table<Table<GuanZhuRow>>>;
    storyline: Table<StorylineRow>;
    shenyin: Table<ShenyinRow>;
    /** Body models by action. */
    modelInfo: Table<Table<ModelRow>>;
  }
}

/**
 * Serves both as the cardId that a held card must carry and as the key of its row in cm.monthCard.
 */
const LIFELONG_CARD = 160;

/** A list as a map by one of its fields. */
const by = <T>(list: readonly (T | null)[], key: (one: T) => number): Record<number, T> =>
  Object.fromEntries(present(list).map(one => [key(one), one]));
/**
 * An empty cost counts as affordable, so a step without a price is never held back by it.
 */
const affordable = (cost: Cell): boolean => !cost || gd.angler.checkFinishByCost(cost);

const pointReward = {
  words: '`points#box`',
  // Only the first part is the threshold. The rest is joined with '#' again, because the box uses
  // that separator itself: `50#3#1` gives point 50 and reward `3#1`.
  read(cell: Cell) {
    const [point, ...reward] = splitText(cell);
    return { point: Number(point), reward: reward.join('#') };
  },
};
/** What the points of the holy beasts pay: a box from so many on. */
const pointRewards = setting(630001, lists('&', pointReward));
/** Body models that are worn without a head. */
const headless = setting(40001, numbers());

/** The state of many small features, as their messages bring it. */
export const features = {
  setKillPanelXY(place: In<8045>): void {
    this.killRolePanelXY = place;
    this.tell('killPanel');
  },
  updataxisui(record: In<195002>): void {
    this.xisuilv = record.xiSuiLevel;
    this.xisuisubnum = record.downLevel;
  },
  updateChangeCareerInfo(record: In<8054>): void {
    this.gmChangeCareerInfo = record;
    this.tell('career');
  },
  // Merges by key, so monsters that the message leaves out keep their last value.
  updateSpecMonsterDies(list: In<8087>): void {
    for (const { key, value } of present(list)) this.specMonsterDies[key] = value;
  },
  updateMonsterSummonCount(list: In<8092>): void {
    for (const { mid, count } of present(list)) this.monsterSummonCount[mid] = count;
  },
  setDoubleKill(on: In<8060>): void {
    this.isDoubleKill = on;
    this.tell('doubleKill');
  },

  /** Constellations by group; stars that aren't named stay as they are. The control raises the notification. */
  initXingXiuData(list: In<8064>): void {
    for (const { key, maps } of present(list)) {
      // Creates the group when it is first named. With {1: 2, 2: 2} stored, a message that sets
      // only star 2 to 3 leaves {1: 2, 2: 3}.
      const stars = (this.xingXiuData[key] ??= {});
      for (const star of present(maps)) stars[star.key] = star.value;
    }
    gd.angler.checkXingXiuHint();
  },

  // Rebuilds two maps together: the goals by type and id, and the type of each goal id. The second
  // lets a later update of a single goal find its place by id alone.
  initInvitationData(list: In<44035>): void {
    this.invitationData = {};
    this.yaoQingCfgIdAndTypeMap = {};
    for (const { type, yaoQingGoalList } of present(list)) {
      this.invitationData[type] = by(yaoQingGoalList, goal => goal.yaoQingId);
      for (const goal of present(yaoQingGoalList)) this.yaoQingCfgIdAndTypeMap[goal.yaoQingId] = type;
    }
  },
  updateInvitationData(goal: { yaoQingId: number }): void {
    const type = this.yaoQingCfgIdAndTypeMap[goal.yaoQingId];
    // Comparing with undefined lets a type of 0 through. A goal whose id the full list didn't
    // bring is not stored.
    if (type !== undefined) this.invitationData[type]![goal.yaoQingId] = goal;
    this.tell('invitations');
  },
  updateShareDic(list: In<44039>): void {
    this.lastWxShareDic = Object.fromEntries(present(list).map(one => [one.type, one.lastYaoQingTime]));
    this.tell('shares');
  },
  /** The magic stone that fills life and mana: what is left of it, and its end. */
  updateMxsHpMp(record: In<13030>): void {
    this.mxs = record;
  },
  destroyMxs(_record: In<10045>): void {
    this.mxs = undefined;
  },
  updateTTGuideRewardState(state: number): void {
    this.ttGRwardSate = state;
    this.tell('guideReward');
  },

  updateZhaPianTime(time: In<8070>): void {
    this.zhapianTime = time;
    // Worked out when the message arrives, from the time left at that moment.
    this.isLingQuZhaPian = DateUtil.leftServerTime(time) <= 0;
    this.tell('fraudTime');
  },
  setSealValue(value: In<8071>): void {
    this.sealValue = value;
    gd.angler.checkSealValueHint();
    this.tell('seal');
  },
  setPlayerOrBoss(crowd: In<67088>): void {
    this.mijiObjNum = crowd;
    this.tell('crowd');
  },
  setSbkCallTime({ mapType, endTime }: In<176004>): void {
    this.sbkCallTime[mapType] = endTime;
    this.tell('callTime');
  },
  setMapUnionCallTime({ mapId, endTime }: In<176005>): void {
    this.mapUnionCallTime[mapId] = endTime;
    this.tell('callTime');
  },

  updateWorldRank(list: In<26008>): void {
    // Replaces all ranks, while the single update below changes one type. Both convert the value,
    // so the map holds plain numbers whichever message came last.
    this.worldRankData = Object.fromEntries(present(list).map(({ type, value }) => [type, value.toNumber()]));
  },
  updateSingleWorldRank({ type, value }: In<26009>): void {
    this.worldRankData[type] = value.toNumber();
  },

  updateChanShiData(list: In<322002>): void {
    // If two entries share a group, the later one wins, as Object.fromEntries keeps the last value
    // of a key.
    this.chanShiData = by(list, one => one.group);
    gd.angler.checkChanShiEquipHint();
    this.tell('creation');
  },

  /** Items that the player keeps from being recycled. */
  setItemSetting(items: In<8074>): void {
    for (const item of items) this.hasItemSetList[item] = 1;
    // Items are added with every message, but the bag's check runs for the first one only; later
    // messages stop here.
    if (this.getItemSetList) return;
    this.getItemSetList = true;
    gd.bag.checkHuiShouChangeSet();
  },

  // The two arrays run in parallel: the value at a position belongs to the id at the same
  // position. Ids [2, 100] with values [5, 8] store 5 under 2 and 8 under 100, and then both hints
  // are rechecked, since each depends on its own id being present.
  setSYFYInfo({ key, fenyinValue }: In<8076>): void {
    for (const [at, id] of key.entries()) this.SYFYInfo[id] = fenyinValue[at]!;
    if (key.includes(2)) gd.angler.checkFmmjHint();
    if (key.includes(100)) gd.angler.checkShengShouBKHint();
    this.tell('mirror');
  },
  setClearPunishmentTime(time: In<28071>): void {
    // A time of zero or less leaves the stored one as it was; observers are told either way.
    if (time > 0) this.punishmentTime = time;
    this.tell('punishment');
  },
  setTimeRewardData(list: In<8077>): void {
    for (const { itemId, time } of present(list)) this.timeRewardData[itemId] = time;
    this.tell('timedReward');
  },
  updateDuJieInfo(id: In<8081>): void {
    this.duJieCfgId = id;
    gd.angler.checkDuJieHint();
    this.tell('tribulation');
  },

  /** The divine seal, which shows on the own character. */
  updateShenYinInfo({ lv, point }: In<328002>): void {
    // Must be compared before the level is overwritten. A message that brings only new points then
    // leaves the character's look alone.
    const changed = lv !== this.shenyinLv;
    this.shenyinLv = lv;
    this.shenyinPoint = point;
    const own = emIns.firstPlayer;
    // The own character may be absent; level and points are stored regardless.
    if (changed && own) {
      own.playerObject.shenyinCfg = cm.shenyin[lv];
      own.updateShenYin();
    }
    this.tell('divineSeal');
  },

  updateJiFen(points: In<8085>): void {
    // Used as a set and replaced whole: [10, 30] becomes {10: true, 30: true}, and points missing
    // from the list drop out.
    this.jifenList = Object.fromEntries(points.map(point => [point, true]));
    gd.angler.checkShengShouBKHint();
    this.tell('points');
  },
  /** Rewards by the points they need. */
  getJiFenConfig: pointRewards,

  updateStoryLineInfo(list: In<8099>): void {
    // Null goals are dropped here, so the readers below can walk goalList without checks. A story
    // in the message replaces its stored entry whole; other stories stay.
    for (const story of present(list)) this.storyInfo[story.cfgId] = { ...story, goalList: present(story.goalList) };
    gd.angler.immediatelyCheck('checkStoryLineHint');
    this.tell('story');
  },
  getStoryGoal(storyId: number, goal: number): StoryGoal | undefined {
    return this.storyInfo[storyId]?.goalList.find(one => one.goal === goal);
  },
  // Relies on the order of the Reward values: every state from ready upwards counts as done. An
  // empty list gives true.
  storyGoalAllDone(goals: readonly { rewardState: number }[]): boolean {
    return goals.every(goal => goal.rewardState >= Reward.ready);
  },
  // A story hints only if it has arrived by message, has a config row and meets both conditions.
  // Then either a goal's reward is ready, or all goals are done while the story's own reward is
  // still 0.
  storyHintByCfgId(id: number): boolean {
    const story = this.storyInfo[id];
    const row = cm.storyline[id];
    if (!story || !row || !Logic.checkCondition(row.showCondition) || !Logic.checkCondition(row.openCondition)) return false;
    return story.goalList.some(goal => goal.rewardState === Reward.ready) || (this.storyGoalAllDone(story.goalList) && story.reward === 0);
  },

  updateTunShiInfo(list: In<8100>): void {
    // Level and attributes are replaced for the subtypes named; the others stay, and the getters
    // answer 0 or an empty list for one never named.
    for (const { subtype, level, attr } of present(list)) {
      this.tunshiLv[subtype] = level;
      this.tunshiAttrs[subtype] = present(attr);
    }
    this.tell('devoured');
  },
  getTunShiLvBySub(subtype: number): number {
    return this.tunshiLv[subtype] ?? 0;
  },
  getTunShiAttrsBySub(subtype: number): object[] {
    return this.tunshiAttrs[subtype] ?? [];
  },

  updateHonorCount(count: In<8103>): void {
    this.honorCount = count;
  },

  setGuanZhuUp(list: In<333003>): void {
    this.guanzhuUpList = by(list, one => one.group);
  },
  /** Observers hear whether the rank rose. */
  changeGuanZhuUp(record: In<333002>): void {
    // Read before the record is stored, or it would be compared with itself. A group without a
    // record counts as rank 0, so a first record at rank 1 is a rise, while level 3 to 4 within a
    // rank is not.
    const rose = record.rank > (this.guanzhuUpList[record.group]?.rank ?? 0);
    this.guanzhuUpList[record.group] = record;
    gd.angler.immediatelyCheck('checkGuanZhuUpHint');
    this.tell('infused', rose);
  },
  getGuanZhuUpInfo(group: number): { group: number; rank: number; level: number } | undefined {
    return this.guanzhuUpList[group];
  },
  // Gives undefined for a missing group, rank or level, which the hint below uses to notice the
  // end of a rank.
  getCfgByGroupLevel(group: number, rank: number, level: number): GuanZhuRow | undefined {
    return cm.guanzhu[group]?.[rank]?.[level];
  },
  guanZhuUpHintByGroup(group: number): boolean {
    const { rank = 0, level = 0 } = this.guanzhuUpList[group] ?? {};
    // The next step is the next level or, where the rank has none, level 0 of the next rank. If
    // rank 2 ends at level 9, a group there looks up 2/10, finds nothing and takes 3/0. At the
    // very top both are missing and there is no hint.
    const next = this.getCfgByGroupLevel(group, rank, level + 1) ?? this.getCfgByGroupLevel(group, rank + 1, 0);
    return !!next && affordable(next.cost);
  },

  /** Rewards for coming back by the desktop icon, and by the sidebar. */
  setTTZMInfo(record: In<44057>): void {
    this.zmSetState = record.zmSetState;
    this.zmState = record.zmState;
    // Merged by day, so days that the message leaves out keep their state.
    for (const { day, state } of present(record.beans)) this.zmLoginBean[day] = state;
    this.tell('loginGifts');
  },
  setTTZCInfo(record: In<44060>): void {
    this.zcSetState = record.zCSetState;
    this.zcState = record.zCRewardState;
    for (const { day, state } of present(record.beans)) this.zcLoginBean[day] = state;
    // Shares its topic with the desktop icon's handler, so an observer hears of both kinds of
    // gift.
    this.tell('loginGifts');
  },

  /** Claims what the tasks of the host's game club have earned: for joining, two likes and a post. */
  updateGameClubTaskState(): void {
    const club = this.resGameClubInfoMessage;
    // Holds the joining mark, the number of likes and the posting mark, in this order. With [1, 1,
    // 0] only claim 1 can go out, as one like falls short of two.
    const [joined, likes, posted] = this.GameClubTask;
    // Whether a claim is sent depends on the stored club record; sending doesn't mark the reward
    // as taken here. Without a record nothing is sent.
    if (club && club.joinGameClubRewardState !== Reward.taken && joined) GameclubModel.ins().send4(1);
    if (club && club.likesRewardState !== Reward.taken && likes! >= 2) GameclubModel.ins().send4(2);
    if (club && club.postRewardState !== Reward.taken && posted) GameclubModel.ins().send4(3);
    this.tell('clubTasks');
  },

  /** Body models that are worn without a head, and those that hide the hat. */
  checkShowHead(id: number): boolean {
    return headless().includes(id);
  },
  // Only a show2 of exactly 1 counts, so an unknown model or action gives false.
  checkShowHead2(modelId: number, action = 1): boolean {
    return cm.modelInfo[modelId]?.[action]?.show2 === 1;
  },

  /** The model that the lifelong card gives its holder: the own character, or the player who is looked at. */
  getMonthCardModel(own = true, list?: { cardId: number; expiredTime: number }[]): string {
    const card = gd.activity.MonthCardDic?.[2];
    // Held means an expiredTime above 0; it isn't compared with the clock. The own card comes from
    // slot 2 of the activity, another player's from the given list or, without one, from
    // otherPlayer.
    const held = own
      ? card?.cardId === LIFELONG_CARD && Number(card.expiredTime) > 0
      : present(list ?? this.otherPlayer?.monthCardList).some(card => card.expiredTime > 0 && card.cardId === LIFELONG_CARD);
    // '0' stands for no model, both without a held card and when the card's row has none. A row
    // with model 77 gives '77'.
    return held ? String(cm.monthCard[LIFELONG_CARD]?.model ?? '0') : '0';
  },
} satisfies ThisType<PlayerData>;
