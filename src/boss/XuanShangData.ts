import { type Cell, rowsOf } from '../config/cm';
import type { BossTiaoZhanRow } from '../config/rows';
import { splitNum, splitText } from '../config/split';
import { Capability } from '../core/Capability';
import { cm, gd } from '../core/live';
import { present } from '../core/present';
import { TaskState } from '../core/tasks';
import { DataBase } from '../data/DataBase';
import { XuanshangModel } from '../net/modules/XuanshangModel';
import type { In } from '../net/records';
import { DateUtil } from '../util/DateUtil';
import { Logic } from '../util/Logic';

declare module '../data/gd' {
  interface Gd {
    xuanShang: XuanShangData;
  }
}
declare module '../config/rows' {
  interface XsGoalsRow {
    type: number;
    /** The monsters of each goal: "id#id|id#id". */
    monster?: Cell;
    /** The challenge that each goal leads to. */
    bosstiaozhan?: Cell;
  }
}

const BOUNTY_BUTTON = { phone: 105, desktop: 58 } as const;
const FORBIDDEN_LAND = 9;
const RELICS = 10;
const PIN = 1;

const challenges = (kind: number): BossTiaoZhanRow[] =>
  rowsOf(cm.bossTiaoZhan).filter(({ type1, condition }) => type1 === kind && Logic.checkCondition(condition));
const isMember = (list: readonly number[]): Record<number, boolean> => Object.fromEntries(list.map(id => [id, true]));

/** Bounties and the bosses they name: which live, which the player has pinned, and how far its goals are. */
export class XuanShangData extends DataBase {
  override readonly news = ['numbers', 'counts', 'pins', 'returns', 'targets', 'goals', 'buttonTime', 'fourthKind'] as const;
  declare readonly told: {
    targets: number;
  };

  /** Bounties by their type, and whether the reward of each waits. */
  allTypeData: Record<number, In<108001>[number] & object> = {};
  hintData: Record<number, boolean> = {}; // by type: the reward waits
  finishXuanShang = true; // all rewards have been claimed
  minType?: number; // first bounty whose reward hasn't been claimed
  /** The stage of the goals whose reward comes next, and the one that was paid last. */
  curType = -1;
  curRewardType = 0; // stage whose reward was claimed last
  curGoal: Record<number, number> = {}; // goal -> how far it is
  curGoalId?: number = 0; // first goal that isn't reached
  hasGoalRewards: Record<number, boolean> = {}; // stages whose reward is claimed
  /** Monsters that the present goals need; false for those passed over for now. */
  curNeedMonsters: Record<number, boolean> = {};
  monsterGoals?: Record<number, number>; // monster -> goal that asks for it
  /** Pinned challenges and pinned bosses of maps. */
  shoulingtoparr: number[] = [];
  shoulingtopdic: Record<number, boolean> = {}; // the same as a set
  andiantoparr: number[] = []; // maps whose bosses the player has put on top
  andiantopdic: Record<number, boolean> = {}; // the same as a set
  mapMonsterNum: Record<number, number> = {}; // map -> bosses alive
  mapMonsterTime: Record<number, { reliveTime: number }> = {}; // by map
  mapMonster1Time: Record<number, { reliveTime: number }> = {}; // by monster; reliveTime: second, 0 while it is alive
  allCsNumData: Record<number, { liveCount: number; totalCount: number; reliveTime: number }> = {}; // by row of `bossTiaoZhan`
  typeNumData: Record<number, { count: number }[]> = {}; // by row of `bossTiaoZhan`
  xsBtnTime?: number; // second at which the button of the home screen goes, 0 never

  setXuanShangData(records: In<108001>): void {
    const bounties = present(records);
    for (const bounty of bounties) {
      this.allTypeData[bounty.type] = bounty;
      this.hintData[bounty.type] = !bounty.hasDraw && !bounty.killInfoList.includes(0);
    }
    this.minType = bounties.find(({ hasDraw }) => !hasDraw)?.type;
    this.finishXuanShang = this.minType === undefined;
    this.tell('targets', BOUNTY_BUTTON[Capability.mobileUI ? 'phone' : 'desktop']);
  }

  setMapMonsterNumber(maps: In<108004>): void {
    for (const { mapId, count } of present(maps)) this.mapMonsterNum[mapId] = count;
    this.tell('numbers');
  }
  setMapMonsterTime({ monsters, maps }: In<108005>): void {
    for (const record of present(monsters)) this.mapMonster1Time[record.monsterId] = record;
    for (const record of present(maps)) this.mapMonsterTime[record.mapId] = record;
    this.tell('returns');
  }
  setAllCsNumData(challenges: In<108007>): void {
    for (const record of present(challenges)) this.allCsNumData[record.type] = record;
    this.tell('counts');
  }
  setType4BossData({ type, counts }: In<108012>): void {
    this.typeNumData[type] = counts.map(count => ({ count }));
    this.tell('fourthKind');
  }
  setXuanShangBtnTime(end: In<108016>): void {
    this.xsBtnTime = end;
    this.tell('buttonTime');
  }

  setshoulingtop({ sortTypeList, mapPlaySortTypeList }: In<108009>): void {
    this.shoulingtoparr = [...sortTypeList];
    this.shoulingtopdic = isMember(sortTypeList);
    this.andiantoparr = [...mapPlaySortTypeList];
    this.andiantopdic = isMember(mapPlaySortTypeList);
    this.tell('pins');
  }
  /** Only one challenge is pinned: the others are taken back. */
  changeshoulingtop(challenge: number): void {
    for (const pinned of this.shoulingtoparr) if (pinned !== challenge) XuanshangModel.ins().send8(PIN, pinned, false);
  }

  /** How far the goals are. One that the player finishes now is celebrated. */
  setXuanShangGoals(record: In<108014> | undefined): void {
    if (!record) return;
    const goals = present(record.goals).sort((one, other) => one.goalId - other.goalId);
    for (const { goalId, curCount } of goals) {
      const wasOpen = goalId in this.curGoal && !this.isGoalFinish(goalId);
      this.curGoal[goalId] = curCount;
      if (wasOpen && this.isGoalFinish(goalId)) gd.task.bountyDone();
    }
    if (goals.length) this.curGoalId = goals.find(({ goalId }) => !this.isGoalFinish(goalId))?.goalId;
    for (const stage of record.reward ?? []) this.hasGoalRewards[stage] = true;
    this.curRewardType = record.reward?.at(-1) ?? this.curRewardType;
    this.checkCurType();
    if (!this.monsterGoals) this.getMonsterGoals();
    this.tell('goals');
    gd.angler.xsGoalsRedCheck();
  }
  /** Finds the stage whose reward comes next, and the monsters that it still needs. */
  checkCurType(): void {
    this.curNeedMonsters = {};
    const stage = rowsOf(cm.xsGoals).find(({ type }) => !this.hasGoalRewards[type]);
    if (!stage) return;
    this.curType = stage.type;
    const goals = splitNum(stage.goal);
    splitText(stage.monster, '|').forEach((monsters, at) => {
      if (!this.isGoalFinish(goals[at])) for (const id of splitNum(monsters)) this.curNeedMonsters[id] = true;
    });
  }
  resetNeedMonsters(): void {
    for (const id of Object.keys(this.curNeedMonsters)) this.curNeedMonsters[Number(id)] = true;
  }
  /** Finds the goal that each monster counts for. */
  getMonsterGoals(): void {
    this.monsterGoals = {};
    for (const { monster, goal } of rowsOf(cm.xsGoals)) {
      const goals = splitNum(goal);
      splitText(monster, '|').forEach((monsters, at) => {
        for (const id of splitNum(monsters)) this.monsterGoals![id] = goals[at]!;
      });
    }
  }

  getGoalsByType = (stage: number): string[] | undefined => (cm.xsGoals[stage]?.goal ? splitText(cm.xsGoals[stage].goal) : undefined);
  isGoalFinish(goalId: number | string | undefined): boolean {
    const now = this.curGoal[Number(goalId)] ?? 0;
    const goal = cm.goals[goalId ?? ''];
    return now > 0 && !!goal && now >= goal.count;
  }
  /** Whether the reward of a stage waits. */
  isAllFinish(stage = this.curType): boolean {
    const goals = this.getGoalsByType(stage);
    return !!goals && !this.hasGoalRewards[stage] && goals.every(goal => this.isGoalFinish(goal));
  }
  isFinishReward(): boolean {
    return rowsOf(cm.xsGoals).some(({ type }) => this.isAllFinish(type));
  }
  /** The monsters of a bounty: "id#…&id#…". */
  targetsOf = (bounty: number): number[] => splitText(cm.xuanShang[bounty]?.monsterId, '&').map(target => splitNum(target)[0]!);
  checkHint = (): boolean => gd.task.bossTaskList.some(({ state }) => state === TaskState.Finish);

  getBossData = (): BossTiaoZhanRow[] => challenges(RELICS);
  getJDBossData = (): BossTiaoZhanRow[] => challenges(FORBIDDEN_LAND);
  /** The first challenge of the forbidden land with a treasure to win; 0 for none. */
  checkJDBossHint(): number {
    return this.getJDBossData().find(({ type }) => this.getBossMiBao(type))?.type ?? 0;
  }
  /** Whether a boss of a challenge lives whose treasure the player still lacks. */
  getBossMiBao(challenge: number): boolean {
    const row = cm.bossTiaoZhan[challenge];
    if (!row || !Logic.checkCondition(row.openCondition)) return false;
    const [suitId, ...treasures] = splitNum(row.param);
    const owned = gd.miBao.mibaoDate?.find(suit => suit.suitId === suitId)?.itemIds ?? [];
    return splitNum(row.showid).some((monster, at) => {
      const record = this.mapMonster1Time[monster];
      return !!record && DateUtil.leftServerTime(record.reliveTime) <= 0 && !owned.includes(treasures[at]!);
    });
  }
}
