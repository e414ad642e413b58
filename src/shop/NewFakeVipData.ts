import { type Cell, rowsOf, type Table } from '../config/cm';
import { lists, named, setting, texts } from '../config/setting';
import { splitNum } from '../config/split';
import { BossGuide } from '../core/BossGuide';
import { smallMap, summonTokens } from '../core/doors';
import { cm, gd } from '../core/live';
import { Reward } from '../core/Reward';
import type { DisplayObject } from '../engine/DisplayObject';
import type { In } from '../net/records';
import { GuideView } from '../ui/guide/GuideView';
import { baseLayer } from '../ui/MainLayer';
import { turns } from '../ui/turns';
import { Logic } from '../util/Logic';
import type { KillSBRow } from '../util/logic/links';
import { GoalLevels } from './GoalLevels';
import { onSale } from './sponsor/GoalVipData';

declare module '../data/gd' {
  interface Gd {
    newFakeVipData: NewFakeVipData;
  }
}

declare module '../util/logic/links' {
  interface KillSBRow {
    level: number;
    /** 1 the first track of levels, 2 the second one, which goes on with their numbers. */
    type: number;
    name?: string;
    condition?: Cell;
    txt?: string;
    showReward?: Cell;
    /** The store row of the level's pack, and that of its gift. */
    store?: number;
    storeid?: number;
    showGoods?: Cell;
    /** Models that are shown for the level after this one. */
    effect?: Cell;
    /** 1: who takes the reward leaves the goal roads. */
    close?: number;
    /** Name and text of review builds. */
    name1?: string;
    txt1?: string;
    /** The chapter. */
    group?: number;
    monsters?: number;
    /** Words beside the item of `showGoods`. */
    showtxt?: string;
  }
}

declare module '../config/rows' {
  interface GoalRow {
    /** Maps on which the way to the goal is shown. */
    guideMap?: string;
  }
}

declare module '../config/cm' {
  interface Cm {
    /** Sets that bring a title: the slots that must be filled. */
    equipbeauty: Table<{ title?: number; subType?: Cell }>;
  }
}

const Track = { first: 1, second: 2 } as const;

const GIFT_LEVEL = 9;
/** The names of the chapters of the treasure road. */
const chapters = setting(135620, lists('|', named('chapter#name', texts())));
/** The goal that is reached over the area map, and how its way is shown there. */
const MAP_GOAL = 1700016129;
const Guide = { step: 75, layer: 217 } as const;
/** The window of boss lists; some goals mean a boss that is pointed out there. */
const BOSS_LISTS = 549;
const ANY_BOSS = 105;
const NEXT_BOSS = [1700016137, 1700016144, 1700016148];

/** Levels that are reached by goals instead of money. */
export class NewFakeVipData extends GoalLevels {
  NewViplv = 0; // level reached, the same as `lv`
  useCount?: number;
  LockStateData?: In<92006>;
  /** The level whose pack is pointed out. */
  storelv = 0;
  storeTips = true; // offers of the store are looked for
  firstVipHint = true; // the page hasn't been opened yet
  private guide: GuideView | null = null; // the hand that points at the next step

  override initData(record: In<92002>): void {
    const before = this.lv;
    this.useCount = record.hasUseItemCount;
    this.keepLevels(record.fakeVipList);
    this.NewViplv = this.lv ?? 0;
    if (before !== undefined && this.NewViplv > before && this.NewViplv === GIFT_LEVEL)
      turns.offer(summonTokens, () => summonTokens.open());
    this.checkStoreHint();
    this.tell('all');
    gd.angler.checkNewFakeVipHint();
    gd.angler.checkNewFakeVipHint2();
    gd.angler.checkRoleReinLevelUp();
  }
  override changeRewardState(record: In<92004>): void {
    super.changeRewardState(record);
    gd.angler.checkNewFakeVipHint2();
    gd.angler.checkNewFakeVipHint();
  }

  updateShenBingLockInfo(record: In<92006>): void {
    this.LockStateData = record;
  }

  getRewardState(level: number): number {
    return this.rewardStateData[level] ?? Reward.none;
  }
  checkHintByLv(level: number): boolean {
    return this.getRewardState(level) === Reward.ready;
  }

  /** The levels of a track that the player may see. */
  levels(type: number): KillSBRow[] {
    return rowsOf(cm.killSB).filter(row => row.level > 0 && row.type === type && Logic.checkCondition(row.condition));
  }

  /** Whether some reward of the first or of the second track waits. */
  checkHint(second = false): boolean {
    const type = second ? Track.second : Track.first;
    return rowsOf(cm.killSB).some(row => row.level > 0 && row.type === type && this.checkHintByLv(row.level));
  }

  /** Finds the first level that was reached and whose pack was not bought yet. */
  checkStoreHint(): void {
    if (!this.storeTips) return;
    const levels = Object.keys(this.rewardStateData).map(Number);
    const isOpen = (level: number) => {
      const row = level > 0 ? cm.killSB[level] : undefined;
      return row?.type === Track.first && this.getRewardState(level) === Reward.taken && onSale(cm.store[row.store ?? 0]);
    };
    this.storelv = levels.find(isOpen) ?? 0;
  }

  /** The level of the second track that is shown: one whose reward waits, or the next one. */
  getNowFakeVipShow(): number {
    return this.levels(Track.second).find(({ level }) => this.checkHintByLv(level) || level === this.NewViplv + 1)?.level ?? 0;
  }
  getNextLVInfo(): KillSBRow | undefined {
    return cm.killSB[this.NewViplv + 1];
  }
  getAllBuyState(): boolean {
    return !rowsOf(cm.killSB).some(({ store }) => onSale(cm.store[store ?? 0]));
  }

  /** A set is complete whose title the player doesn't have yet. */
  checkEquipActive(): boolean {
    return rowsOf(cm.equipbeauty).some(
      ({ title, subType }) => title && !gd.fame.titleDic[title] && splitNum(subType).every(slot => gd.player.equipInfo[slot]),
    );
  }

  getZhangJieName(chapter: number): string {
    return chapters().find(([number]) => Number(number) === chapter)?.[1] ?? '';
  }

  /** Follows the way to a goal. The boss lists then point out the boss that it means. */
  followGoal(goalId: number): void {
    const row = cm.goals[goalId];
    const [, window, tab] = splitNum(row?.link);
    if (window === BOSS_LISTS && tab === 0) {
      if (row?.type === ANY_BOSS) gd.player.bossGuideType = BossGuide.recommended;
      else if (NEXT_BOSS.includes(goalId)) gd.player.bossGuideType = BossGuide.column;
    }
    Logic.checkLinkOpen2(row?.link);
  }

  /** One goal is reached over the area map: its way is shown on the maps that the goal names. */
  checkGoalGuide(): void {
    const isOpen = this.goalData[this.NewViplv]?.[MAP_GOAL]?.isDone === 0;
    if (isOpen && splitNum(cm.goals[MAP_GOAL]?.guideMap).includes(gd.map.curMapId)) this.showGuide();
    else this.clearGuide();
  }

  showGuide(): void {
    const step = cm.guideStepCfg[Guide.step];
    const button = (smallMap.window as { img_0?: DisplayObject } | undefined)?.img_0;
    if (!step || !button || this.guide) return;
    this.guide = new GuideView();
    this.guide.init1({ ...step, _status: 0 }, button, false, baseLayer.getLayerByUIType(Guide.layer));
  }
  clearGuide(): void {
    this.guide?.dispose();
    this.guide = null;
  }

  dayChanged(): void {
    this.tell('all');
  }
}
