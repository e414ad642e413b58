import type { TaskGuideRow } from '../../config/rows';
import { nestRewards } from '../../config/sharedSettings';
import { gd } from '../../core/live';
import { js_gameVars } from '../../core/settings';

const MATERIAL_BOSSES = [28001, 28002, 28003, 28004];

/** How many rewards the nest gives. */
export const nestLimit = (): number => nestRewards()[1] ?? 0;

type Count = () => number | undefined;
const bossMap = (kind: number) => (): number | undefined => gd.boss.arpgMapInfo[kind]?.curNum;
const trial = (kind: number) => (): number => {
  const { target = 0, completedNum = 0 } = gd.lilian.dailydic[kind] ?? {};
  return target - completedNum;
};

/** What is left today, by the kind of the row. Nothing is known yet: undefined. */
const LEFT: Readonly<Record<number, Count>> = {
  1: () => gd.cangbaotu.cbtLeftCount,
  2: () => gd.yabiao.emsMaxNum - gd.yabiao.emsNum,
  10: () => gd.yabiao.emsMaxNumKf - gd.yabiao.emsNumKf,
  4: bossMap(1),
  8: bossMap(6),
  9: bossMap(7),
  35: bossMap(35),
  5: trial(10),
  6: trial(11),
  11: () => gd.boss.mervokdupNum,
  14: () => MATERIAL_BOSSES.reduce((sum, id) => sum + (gd.boss.materialbossdic[id] ?? 0), 0),
  15: () => gd.boss.tianGuanData?.leftCount,
  20: () => gd.boss.getYsValleyCount(401),
  21: () => gd.boss.getYsValleyCount(402),
  25: () => nestLimit() - (gd.nest.rewardinfo ?? 0),
  11001: () => nestLimit() - (gd.nest.rewardinfo ?? 0),
  36: () => gd.boss.getBXWDCount(),
  // Counted, but never hidden.
  3: () => gd.tianti.tiantiInfo?.leftCount,
  37: () => gd.tianti.tiantiInfo?.leftCount,
  38: () => gd.arpgInst.WorldBossCountInfo,
};
const NEVER_HIDDEN = [3, 37, 38];
const REVIEWED = 19;

/** What a row counts; undefined where it counts nothing. */
export const leftOf = (type: number): number | undefined => LEFT[type]?.();

/** Whether a row may show: one that disappears does so when its count has run out. */
export function checkshowlist1({ type, disappear }: TaskGuideRow): boolean {
  if (disappear !== 1) return !(type === REVIEWED && js_gameVars.banshu);
  return !LEFT[type] || NEVER_HIDDEN.includes(type) || (leftOf(type) ?? 0) > 0;
}
