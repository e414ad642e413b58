import { type Cell, entriesOf, rowsOf, type Table } from '../config/cm';
import type {
  FaBaoNewRow,
  FabaoJlRow,
  FaqiRow,
  FashengmRow,
  FashenlvRow,
  FashionsuitRow,
  FeijianRow,
  FeijianTaskRow,
  TalentLevelRow,
  TitleStrengRow,
} from '../config/rows';
import { splitCosts, splitNum, splitText } from '../config/split';
import { feature } from '../core/features';
import { cm, gd, hm } from '../core/live';
import { js_gameVars } from '../core/settings';
import type { AnglerData } from '../ui/AnglerData';
import { ask } from '../ui/hints/ask';
import { entered, HINTS_CHANGED, hints, open, reset } from '../ui/hints/hint';
import { covered, nextOpen, paidHere, type Step, someKey } from '../ui/hints/steps';
import { Logic } from '../util/Logic';

/** A level of an appearance. */
export interface FashionLevelRow extends Step {
  fashiontype: number;
  level: number;
}

/** A set of ancient treasures and the items it is made of. */
export interface MibaoRow {
  equipid: Cell;
  suitid: Cell;
}

/** A piece of such a set, by its place. */
export interface MibaoPiece {
  index: number;
  itemId: string;
  row: MibaoRow;
}

declare module '../config/rows' {
  interface FashenlvRow extends Step {
    group?: number;
  }
  interface FashengmRow extends Step {}
  interface FabaoJlRow extends Step {}
  interface FaBaoNewRow extends Step {
    upWay?: number;
    cost2?: Cell;
  }
  interface FeijianRow extends Step {}
  interface FeijianTaskRow {
    goals: Cell;
  }
  interface FaqiRow {
    item1?: Cell;
    item2?: Cell;
  }
  interface TalentLevelRow {
    upgrade?: number;
  }
  interface TitleStrengRow extends Step {}
  interface FashionsuitRow {
    fashiontype: number;
    level: number;
    xianlinglevel: number;
  }
}

declare module '../config/cm' {
  interface Cm {
    /** Growth tracks by type and star. */
    fashenlv: Table<Table<FashenlvRow>>;
    fashengm: Table<Table<FashengmRow>>;
    binghun: Table<unknown>;
    fabao_jl: Table<Table<FabaoJlRow>>;
    faBao_new: Table<Table<Table<FaBaoNewRow>>>;
    feijian: Table<FeijianRow>;
    feijian_task: Table<FeijianTaskRow>;
    faqi: Table<Table<FaqiRow>>;
    talentLevel: Table<TalentLevelRow>;
    titleStreng: Table<Table<Table<TitleStrengRow>>>;
    fashionlevel: Table<Table<FashionLevelRow>>;
    fashionsuit: Table<FashionsuitRow>;
    mibaoUpgrade: Table<MibaoRow>;
    tulu: Table<unknown>;
  }
}

declare module '../config/rows' {
  interface TitleRow {
    /** Set on appearances that share the devouring state. */
    devour?: number;
  }
}

declare module '../util/conditions/growth' {
  interface AtlasRow {
    condition?: Cell;
    /** The level up to which an active entry can be raised. */
    upgrada?: number;
  }
}

/** Whether the next star of a growth track can be paid. */
const starPaid = (type: number, star: number, withBound = false): boolean => paidHere(cm.fashenlv[type], star, withBound);
/** The same for tracks whose last star has no cost. */
const starCovered = (type: number, star: number): boolean => covered(cm.fashenlv[type]?.[star]?.cost);

const STAR_PATH = [9, 10, 11];
const BEAST_BLOOD = [16, 17, 18, 19];

/** The reward for a rank of the four symbols, which is there once. */
function symbolsReward(): boolean {
  const group = cm.fashenlv[4]?.[gd.fashen.zgstar]?.group ?? 0;
  const [least = Number.POSITIVE_INFINITY] = splitNum(splitText(cm.global[135615]?.value, '|')[0]);
  return gd.fashen.rewardGetCnt === 0 && group >= least && Logic.checkCondition(cm.global[135616]?.value);
}

const holyDragon = (): boolean => gd.recharge.shenlongOpen;

const tracks = hints({
  checkGuardHint: { flag: 'guardhint', gates: [entered, reset, open(3005, 2)], when: () => starPaid(2, gd.fashen.guardstar, true) },
  checkShengJianHint: {
    flag: 'shengJianHint',
    gates: [entered, reset, holyDragon, open(3021, 1)],
    when: () => starPaid(13, gd.fashen.sjstar, true),
  },
  checkWangGuanHint: { flag: 'wangguanHint', gates: [entered, reset, open(650, 2)], when: () => starPaid(5, gd.fashen.wgstar, true) },
  checkZhanWenHint: {
    flag: 'zhanwenHint',
    gates: [entered, reset, open(507), open(507, 1)],
    when: () => starPaid(6, gd.fashen.zwstar, true),
  },
  checkZhanGuHint: {
    flag: 'zhanguHint',
    gates: [entered, reset, open(502, 2)],
    when: () => starPaid(4, gd.fashen.zgstar, true) || symbolsReward(),
  },
  checkShengJianGMHint: {
    flag: 'shengJianGMHint',
    gates: [entered, reset, holyDragon, open(3021, 1)],
    when: () => nextOpen(cm.fashengm[13], gd.fashen.fsRankList[13] ?? 0),
  },

  checkChiBangHint: { flag: 'chiBangHint', gates: [reset, open(560, 14)], when: () => starPaid(7, gd.fashen.cbstar), raise: 'always' },
  checkJingMaiHint: { flag: 'jingMaiHint', gates: [reset, open(507, 9)], when: () => starPaid(8, gd.fashen.jmstar), raise: 'always' },
  checkXingChengHint: {
    flag: 'xingChengHint',
    gates: [reset, entered, open(560, 18)],
    when: () => STAR_PATH.some(type => starPaid(type, gd.fashen.xingChengList[type]?.star ?? 0)),
    raise: 'always',
  },
  checkJianZhenHint: { flag: 'jianZhenHint', gates: [reset, open(465, 3)], when: () => starPaid(12, gd.fashen.jzstar), raise: 'always' },
  checkXiuLuoXueMaiHint: { flag: 'xiuLuoXueMaiHint', gates: [reset], when: () => starPaid(14, gd.fashen.xlstar), raise: 'always' },
  checkJianZhongHint: {
    flag: 'jianZhongHint',
    gates: [open(436, 2), reset],
    when: () => starCovered(15, gd.fashen.jianZhongstar),
    raise: 'always',
  },
  checkShengShouXueMaiHint: {
    flag: 'shengShouXueMaiHint',
    gates: [open(3040, 2), reset],
    when: () => BEAST_BLOOD.some(type => starCovered(type, gd.fashen.shengShouList[type]?.star ?? 0)),
    raise: 'always',
  },
  checkWuhunHint: {
    flag: 'wuhunHint',
    gates: [reset, entered, open(3061)],
    when: () => starPaid(20, gd.fashen.whstar),
    raise: 'always',
  },
});

const bloodHint = ask('fashen', 'checkBHHintByType');
const puzzleHint = ask('pintu', 'getPinTuHintByGroup');
const catalogueLevel = ask('tuluData', 'checkTuLuLevelHint');
const catalogueEquip = ask('tuluData', 'checkTuLuEquipHint');
const specialTitle = ask<object>('fame', 'getTitleSpecial');

/** A task of the flying-sword school whose goal is reached but not yet done. */
function schoolTaskReached(): boolean {
  const goals = rowsOf(cm.feijian_task).map(row => cm.goals[String(row.goals)]);
  return gd.feijian.beans.some(task => !task.state && goals.some(goal => goal && goal.id === task.goalId && task.curCount >= goal.count));
}

const others = hints({
  checkBingHunHint: { flag: 'binghunHint', gates: [reset, open(470)], when: () => someKey(cm.binghun, bloodHint), raise: 'always' },
  checkFjlpFeiJianHint: {
    flag: 'fjlpFeiJianHint',
    gates: [reset, open(3079), () => cm.feijian[gd.feijian.liupaiLevel + 1]],
    when: () => paidHere(cm.feijian, gd.feijian.liupaiLevel),
    raise: 'always',
  },
  checkFjlpLiuPaiHint: {
    flag: 'fjlpLiuPaiHint',
    gates: [reset, open(3079, 1), () => !gd.feijian.liupaiId],
    when: () => true,
    raise: 'always',
  },
  checkFjlpTaskHint: { flag: 'fjlpTaskHint', gates: [reset], when: schoolTaskReached, raise: 'always' },

  checkTreasureJMAnger: {
    flag: 'talentHint',
    gates: [reset, () => gd.talent.talentInfo, open(560, 15)],
    when() {
      const { geniusLevel, geniusCount } = gd.talent.talentInfo!;
      const row = cm.talentLevel[geniusLevel];
      const need = (cm.talentLevel[geniusLevel + 1] ?? row)?.upgrade;
      return geniusCount > 0 || (!!row?.upgrade && need !== undefined && gd.bag.getCount(TALENT_ITEM, true) >= need);
    },
  },
  checkBZSChint: {
    flag: 'bzscHint',
    gates: [entered, reset],
    when: () => Object.values(gd.fame.titleDic).some(title => (title.attrFloor?.hasFloor ?? 0) > 0 && specialTitle(title.titleId, 1)),
  },
  checkWarflagHit: { flag: 'warflagHint', gates: [reset, entered, open(596, 3)], when: () => false },
  checkUpJuLing: { flag: 'julingUp', off: 0, gates: [], when: () => hm.checkLevelUpJuLing() },
  checkMiBaoAnger: {
    flag: 'mibaoHint',
    gates: [open(560, 16), reset],
    when: () => rowsOf(cm.mibaoUpgrade).some(row => splitText(row.equipid).some((itemId, index) => mibaoPieceHint({ index, itemId, row }))),
  },
  checkPinTuHint: { flag: 'pintuHint', gates: [reset, open(436, 1)], when: () => someKey(cm.pintu, puzzleHint), raise: 'always' },
  checkTuluHint: { flag: 'tuluHint', gates: [reset, entered, open(419, 1)], when: () => someKey(cm.tulu, catalogueLevel) },
  checkTuluEquipHint: { flag: 'tuluEquipHint', gates: [reset, entered, open(419, 2)], when: () => someKey(cm.tulu, catalogueEquip) },
});

const TALENT_ITEM = 8001;
const SUIT_SIZE = 6;

/** Whether a piece can be put into its set, or the full set raised. */
function mibaoPieceHint({ itemId, row }: MibaoPiece): boolean {
  const suitId = splitNum(row.suitid)[1];
  const suit = gd.miBao.mibaoDate?.find(one => one.suitId === suitId);
  if (suit && suit.itemIds.length >= SUIT_SIZE && suit.count >= 1 && suit.level < suit.maxLevel) return true;
  return gd.bag.getCount(Number(itemId), true) >= 1 && !suit?.itemIds.includes(Number(itemId));
}

const upgradableTalents = ask('tianf', 'checkAllTianFUpgrade');
const ascends = ask('feisheng', 'checkFeiShengUp');
const ascensionTask = ask('feisheng', 'checkFeiShengTask');
const treasureHint = ask('trea', 'checkAngerByType');
const ringBoost = ask('wing', 'checkWingCanZengFu');
const activeEntry = ask('tujian', 'checkTuJianState');
const raisableEntry = ask('tujian', 'checkSingleCfgRedState');
const offerEntry = ask<void>('bag', 'checkMoWuJiActive');
const stopsAt40 = ask('fame', 'getSpecChiBangLvMaxShow');

/** Appearances of these title types have dots of their own. */
const ICE_DRAGON = 11;
const FIRE_DRAGON = 23;
/** Artefact items that are counted without their bound form. */
const PLAIN_ITEMS = [2, 20];
/** Role settings of the four artefact types: whether the player wants the dot. */
const FAQI_SETTING = 2029;
const NO_ENTRY = 1056;

const FAQI_FLAGS = { 1: 'qz', 2: 'js', 3: 'jl', 4: 'jn' } as const;
type FaqiType = keyof typeof FAQI_FLAGS;

/** For each part of a cost whether the bag covers it. */
const partsCovered = (cost: Cell): boolean[] =>
  splitCosts(cost).map(([itemId, count]) => gd.bag.getCount(itemId, !PLAIN_ITEMS.includes(itemId)) >= count);

const appearanceLevel = (titleId: number): number => gd.fame.fashionInfo.find(one => one.titleId === titleId)?.level ?? 0;

/** The level that the suit of ice-dragon appearances allows. */
function suitLimit(sum: number): number {
  let best: { level: number; xianlinglevel: number } | undefined;
  for (const row of rowsOf(cm.fashionsuit))
    if (row.fashiontype === ICE_DRAGON && row.level <= sum && row.level > (best?.level ?? Number.NEGATIVE_INFINITY)) best = row;
  return best?.xianlinglevel ?? 0;
}

const checks = {
  huijiHint: false,
  huijiHeroHint: false,
  /** Title emblems, of the role and of the hero. */
  checkHuijiHint(notify = true): void {
    this.huijiHint = this.huijiHeroHint = false;
    if (!entered() || !Logic.checkOpenLevel(545, 9)) return;
    const emblems = Object.keys(cm.titleStreng[1] ?? {}).map(Number);
    this.huijiHint = emblems.some(id => this.checkOneHuiji(id, 1));
    this.huijiHeroHint = emblems.some(id => this.checkOneHuiji(id, 2));
    if (notify) this.sendNotif(HINTS_CHANGED);
  },
  checkOneHuiji(titleId: number, body: number): boolean {
    const emblems = body === 1 ? gd.fame.huijiArr : gd.fame.heroHuijiArr;
    const level = emblems.find(one => one.titleId === titleId)?.level ?? 0;
    return covered(nextOpen(cm.titleStreng[1]?.[titleId], level)?.cost);
  },

  wingLvlUp: 0,
  wingZengFu: 0,
  wingHeroZengFu: 0,
  /** The ring. While its page is closed the dots stay as they are. */
  checkWingLvlUp(notify = true): void {
    if (!entered()) return;
    if (Logic.checkOpenLevel(560, 9)) {
      this.wingLvlUp = Number(hm.checkLevelUpWing());
      this.wingZengFu = Number(!!ringBoost(1));
      this.wingHeroZengFu = Number(!!ringBoost(2));
    }
    if (notify) this.sendNotif(HINTS_CHANGED);
  },
  footLvlUp: 0,
  checkFootLvlUp(notify = true): void {
    if (!entered()) return;
    if (Logic.checkOpenLevel(515, 2)) this.footLvlUp = Number(hm.checkLevelUpFoot());
    if (notify) this.sendNotif(HINTS_CHANGED);
  },

  faqiHint_qz: false,
  faqiHint_js: false,
  faqiHint_jl: false,
  faqiHint_jn: false,
  /** Artefacts: one covered part of a cost is enough. */
  checkFaqiHint(notify = true): void {
    if (!entered()) return;
    for (const name of Object.values(FAQI_FLAGS)) this[`faqiHint_${name}`] = false;
    for (const { type, level } of gd.faqi.faqiData) {
      const row = cm.faqi[type]?.[level];
      this[`faqiHint_${FAQI_FLAGS[type as FaqiType]}`] = [...partsCovered(row?.item1), ...partsCovered(row?.item2)].includes(true);
    }
    if (notify) this.sendNotif(HINTS_CHANGED);
  },
  faqiUpHint_qz: false,
  faqiUpHint_js: false,
  faqiUpHint_jl: false,
  faqiUpHint_jn: false,
  /** The same for the first cost alone, of which the last part decides; the player can switch each dot off. */
  checkFaqiUpHint(notify = true): void {
    if (!entered()) return;
    for (const name of Object.values(FAQI_FLAGS)) this[`faqiUpHint_${name}`] = false;
    for (const { type, level } of gd.faqi.faqiData) {
      const wanted = !!gd.player.settingDic[FAQI_SETTING + type]?.state;
      this[`faqiUpHint_${FAQI_FLAGS[type as FaqiType]}`] = wanted && !!partsCovered(cm.faqi[type]?.[level]?.item1).at(-1);
    }
    if (notify) this.sendNotif(HINTS_CHANGED);
  },

  /** Titles with a hint, by title type: to level up, to devour, to claim from. */
  cosPlayRedHit: {} as Record<number, number[]>,
  cosPlayDevourRedHit: {} as Record<number, number[]>,
  cosPlayRewardRedHit: {} as Record<number, number[]>,
  isCosPlayUpHit: false,
  isblCosPlayUpHit: false,
  ishlsCosPlayUpHit: false,
  checkCosPlay(): void {
    this.cosPlayRedHit = {};
    this.cosPlayDevourRedHit = {};
    this.cosPlayRewardRedHit = {};
    this.isCosPlayUpHit = this.isblCosPlayUpHit = this.ishlsCosPlayUpHit = false;
    for (const id of Object.keys(gd.fame.titleDic).map(Number)) {
      const title = cm.title[id];
      const level = appearanceLevel(id);
      if (!title || (level >= 40 && stopsAt40(id))) continue;
      const { type } = title;
      if (covered(cm.fashionlevel[id]?.[level + 1]?.cost)) {
        (this.cosPlayRedHit[type] ??= []).push(id);
        if (type === ICE_DRAGON) this.isblCosPlayUpHit = true;
        else if (type === FIRE_DRAGON) this.ishlsCosPlayUpHit = true;
        else this.isCosPlayUpHit = true;
      }
      if (title.devour && (gd.fame.TunShiGrowUp.count ?? 0) > 0) (this.cosPlayDevourRedHit[type] ??= []).push(id);
      if ((gd.fame.titleRewards[id] ?? 0) > 0) (this.cosPlayRewardRedHit[type] ??= []).push(id);
    }
    this.sendNotif(HINTS_CHANGED);
  },

  xianling_hint: false,
  /** The sum of the levels of all ice-dragon appearances. */
  xianlingLevel: 0,
  checkXianLing(): boolean {
    this.xianling_hint = false;
    if (!Logic.checkOpenLevel(674, 2)) return false;
    const ofSuit = gd.fame.fashionInfo.filter(one => rowsOf(cm.fashionlevel[one.titleId])[0]?.fashiontype === ICE_DRAGON);
    this.xianlingLevel = ofSuit.reduce((sum, { level }) => sum + level, 0);
    const limit = suitLimit(this.xianlingLevel);
    this.xianling_hint = gd.fame.fashionInfo.some(({ titleId, level }) => {
      const next = cm.fashionlevel[titleId]?.[level + 1];
      return next?.fashiontype === ICE_DRAGON && covered(next.cost) && limit >= next.level;
    });
    return this.xianling_hint;
  },

  xiangYaoPuRedHint: false,
  /** The collection book: offers to activate the first entry that can be. */
  checkXiangYangPuHint(notify = true): void {
    this.xiangYaoPuRedHint = false;
    if (js_gameVars.WXGS || !entered() || !Logic.checkOpenLevel(507, 12)) return;
    const entry = rowsOf(cm.tujian1id[1]).find(
      row => Logic.checkCondition(row.condition) && (row.upgrada || !activeEntry(row)) && raisableEntry(row),
    );
    this.xiangYaoPuRedHint = !!entry;
    if (entry) offerEntry(entry);
    else gd.bag.sendNotif(NO_ENTRY);
    if (notify) this.sendNotif(HINTS_CHANGED);
  },

  fabaoJlred: false,
  fabaoJlreds: {} as Record<number, boolean>,
  /** Refining of magic treasures: looks for the first type that can rise, or at all of them. */
  updateFaBaoJlred(all = false): void {
    this.fabaoJlred = false;
    if (!entered() || !Logic.checkOpenLevel(507, 11)) return;
    for (const [type, levels] of entriesOf(cm.fabao_jl)) {
      const paid = covered(levels[gd.fashen.fabaoData[Number(type)]?.lv ?? 0]?.cost, true);
      this.fabaoJlreds[Number(type)] = paid;
      if (paid) this.fabaoJlred = true;
      if (paid && !all) break;
    }
    this.sendNotif(HINTS_CHANGED);
  },
  fabaoHint: false,
  fabaoHintAll: {} as Record<number, boolean>,
  /** Levels of magic treasures. A level without a cost leaves its dot as it is. */
  updateFaBaoHint(): void {
    this.fabaoHint = false;
    if (Logic.checkOpenLevel(423)) {
      for (const [key, levels] of rowsOf(cm.faBao_new).flatMap(entriesOf)) {
        const id = Number(key);
        const level = gd.fabao.fabaoData[id]?.lv ?? 0;
        const row = levels[level];
        const cost = row?.upWay === 2 ? row.cost2 : row?.cost;
        if (!nextOpen(levels, level)) this.fabaoHintAll[id] = false;
        else if (cost) this.fabaoHintAll[id] = covered(cost, true);
        else continue;
        if (this.fabaoHintAll[id]) this.fabaoHint = true;
      }
    }
    this.sendNotif(HINTS_CHANGED);
  },

  treasureMoAnger: false,
  _treasureMoAnger: false,
  treasureShenAnger: false,
  _treasureShenAnger: false,
  checkTreasureAnger(notify = true): void {
    if (!entered()) return;
    this.treasureMoAnger = this._treasureMoAnger = !!treasureHint(1);
    this.treasureShenAnger = this._treasureShenAnger = !!treasureHint(2);
    if (notify) this.sendNotif(HINTS_CHANGED);
  },

  updateRedDot: mibaoPieceHint,

  tianfuHint: false,
  /** Talent classes with an upgrade: 1. The talents mark them while they are asked. */
  tianfuClsHint: {} as Record<number, number>,
  checkTianFuHint(notify = true): void {
    this.tianfuHint = false;
    this.tianfuClsHint = {};
    if (!entered() || !Logic.checkOpenLevel(507, 8)) return;
    this.tianfuHint = !!upgradableTalents();
    if (notify) this.sendNotif(HINTS_CHANGED);
  },

  feishengHit: false,
  feishengTaskHit: false,
  checkFeiShengHit(): void {
    this.feishengHit = this.feishengTaskHit = false;
    if (!Logic.checkOpenLevel(577, 5)) return;
    this.feishengHit = !!ascends();
    this.feishengTaskHit = !!ascensionTask();
    this.sendNotif(HINTS_CHANGED);
  },

  /** Is called, but has no dot of its own. */
  checkFashenHint(): void {},
} satisfies ThisType<AnglerData>;

type Tracks = typeof tracks;
type Others = typeof others;
type Checks = typeof checks;
declare module '../ui/AnglerData' {
  interface Hints extends Tracks, Others, Checks {}
}

for (const each of [tracks, others, checks]) feature({ hints: each });
