import type { Cell } from '../../config/cm';
import { palaces } from '../../config/sharedSettings';
import { splitNum } from '../../config/split';
import { cm, gd } from '../../core/live';
import { present } from '../../core/present';
import { clock } from '../../engine/clock';
import type { In } from '../../net/records';
import { DateUtil } from '../../util/DateUtil';
import type { BossData } from '../BossData';
import { personalBossPrompt } from '../doors';

declare module '../../config/rows' {
  interface MonsterRow {
    /** The group whose drops are counted together, and how many it may give. */
    group?: Cell;
  }
}
/** Only instances above this number are worth a prompt. */
const PROMPTED_FROM = 83_000;

/** The group of drops that a monster belongs to, with what it gives at most before anything is added. */
const dropsOf = (monsterId: number): readonly [group: number, most: number] | undefined => {
  const [group, most = 0] = splitNum(cm.getMonsterConfig(monsterId)?.group);
  return group ? [group, most] : undefined;
};

/** Bosses in instances: how often they may be fought, when they return, and what they still give. */
export const instances = {
  setDuplicateCount({ beans, doubleDuplicate }: In<71061>): void {
    Object.assign(this, { dupCountData: {}, dupTolCountData: {}, dupTimeData: {}, dupTimeTip: {} });
    this.endPrompts();
    for (const { duplicateId, count, totalCount, time, nextAddTime } of present(beans)) {
      this.dupCountData[duplicateId] = count;
      this.dupTolCountData[duplicateId] = totalCount;
      this.dupTimeData[duplicateId] = time;
      this.dupAddTime[duplicateId] = nextAddTime;
      if (DateUtil.leftServerTime(time) <= 0 || count <= 0 || duplicateId <= PROMPTED_FROM) continue;
      this.dupTimeTip[duplicateId] = true;
      this.grTimerId ||= clock.every(1000, () => this.promptRevived());
    }
    this.dupDoubleState = Number(doubleDuplicate);
    gd.angler.immediatelyCheck('checkPersonBossHint');
    this.tell('entries');
  },

  /** Tells of each boss that is back. The last one stays on the screen. */
  promptRevived(): void {
    const back = Object.keys(this.dupTimeTip).filter(id => DateUtil.leftServerTime(this.dupTimeData[Number(id)] ?? 0) <= 0);
    for (const id of back) {
      delete this.dupTimeTip[Number(id)];
      personalBossPrompt.close();
      personalBossPrompt.open(Number(id));
    }
    if (!Object.keys(this.dupTimeTip).length) this.endPrompts();
  },
  endPrompts(): void {
    clock.cancel(this.grTimerId);
    this.grTimerId = 0;
  },

  updateDuplicateCount({ duplicateId, count }: In<71045>): void {
    this.dupCountData[duplicateId] = count;
    gd.angler.immediatelyCheck('checkMoShenBossHint');
    this.tell('entries');
  },
  updateMiJingNowDupId({ duplicateId, frees }: In<71100>): void {
    this.miJingNowDupId = duplicateId;
    for (const id of frees) this.miJingFrees[id] = true;
  },

  setPersonalBossData(records: In<71043>): void {
    this.personalBossList = present(records);
    this.tell('personal');
  },
  checkPersonalBossHint(): boolean {
    return this.personalBossList.some(({ duplicateId, reliveTime }) => {
      const isLeft = (this.dupCountData[duplicateId] ?? 1) > 0;
      return isLeft && DateUtil.leftServerTime(reliveTime) <= 0;
    });
  },
  /** How often a treasure palace still pays. */
  getBXWDCount(): number {
    const lords = palaces().map(([, bosses]) => bosses?.[0] ?? 0);
    return Math.max(0, ...lords.map(lord => this.getBossMaxCountById(lord) - (this.getBossDropCount(lord) ?? 0)));
  },

  setAllBossDropCount(records: In<30003>): void {
    this.bossDropCount = Object.fromEntries(present(records).map(record => [record.group, record]));
    this.tell('drops');
  },
  updateBossDropCount(record: In<30004>): void {
    this.bossDropCount[record.group] = record;
    this.tell('drops');
  },
  setAllBossAddDropCount(records: In<30005>): void {
    this.bossDropAddCount = Object.fromEntries(present(records).map(record => [record.group, record]));
    this.tell('drops');
  },
  updateAllBossAddDropCount(record: In<30006>): void {
    this.bossDropAddCount[record.group] = record;
    this.tell('drops');
  },

  /** What a monster's group has given; nothing for a monster whose drops aren't counted. */
  getBossDropCount(monsterId: number): number | undefined {
    const drops = dropsOf(monsterId);
    return drops && Math.min(this.bossDropCount[drops[0]]?.count ?? 0, this.getBossMaxCountById(monsterId));
  },
  getBossMaxCountById(monsterId: number): number {
    const [group = 0, most = 0] = dropsOf(monsterId) ?? [];
    return most + (this.bossDropAddCount[group]?.count ?? 0);
  },
  /** What the first monster of a challenge may still give. */
  getYsValleyCount(challenge: number): number {
    const [monsterId = 0] = splitNum(cm.bossTiaoZhan[challenge]?.showid);
    return this.getBossMaxCountById(monsterId) - (this.getBossDropCount(monsterId) ?? 0);
  },

  updateBossFirstKillInfo(instanceIds: In<30016>): void {
    this.fistKillArr = [];
    for (const id of instanceIds) this.fistKillArr[id] = id;
    this.tell('attempts', undefined);
  },
} satisfies ThisType<BossData>;
