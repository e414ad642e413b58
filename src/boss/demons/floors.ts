import type { BossTiaoZhanRow } from '../../config/rows';
import { splitNum, splitText } from '../../config/split';
import { cm, gd } from '../../core/live';
import type { In } from '../../net/records';
import { DateUtil } from '../../util/DateUtil';
import { Logic } from '../../util/Logic';
import { firstOf } from '../parts/words';

/** A boss of a floor as the zone tells it. */
export type DemonBoss = NonNullable<NonNullable<In<71078>[number]>['monsterList'][number]>;

/** How many rewards may gather on a boss that nobody fights. */
const GATHERED = 3008;

export const mapOf = (floor: BossTiaoZhanRow): number => firstOf(floor.mapid);
export const isOpen = ({ openCondition }: BossTiaoZhanRow): boolean => Logic.checkCondition(openCondition);
/** The floors that the player may know of, from the lowest up. */
export const floorsOf = (): BossTiaoZhanRow[] =>
  Object.values(gd.arpgInst.initMojieBossTZCfgDic()).filter(({ condition }) => Logic.checkCondition(condition));
const isOutgrown = (floor: BossTiaoZhanRow): boolean => gd.arpgInst.isFloorOutgrown(mapOf(floor));
/** The bosses of a floor, each in its place. */
export const bossesOf = (floor: BossTiaoZhanRow): DemonBoss[] => {
  const known = (gd.arpgInst.devildomRelicsData?.[mapOf(floor)] ?? []) as DemonBoss[];
  return splitNum(floor.showid).flatMap(id => known.find(({ monsterId }) => monsterId === id) ?? []);
};
export const rewardsOf = (floor: BossTiaoZhanRow, monsterId: number): number[] =>
  splitNum(splitText(floor.showReward, '|')[splitNum(floor.showid).indexOf(monsterId)]);

export const costOf = (monsterId: number): number => cm.bossextra[monsterId]?.cost ?? 0;
export const backAt = ({ reliveTime }: DemonBoss): number => Math.ceil(reliveTime.toNumber() / 1000);
export const isUp = (boss: DemonBoss): boolean => DateUtil.leftServerTime(backAt(boss)) <= 0;

/** How many rewards have gathered on a living boss, when the next one comes, and whether it holds all it can. None while they don't gather. */
export function gatheredOn({ nextDoubleTime }: DemonBoss): { count: number; next: number; isFull: boolean } | undefined {
  const most = gd.player.attribute[GATHERED] ?? 0;
  if (most <= 0 || !nextDoubleTime.length) return undefined;
  const next = nextDoubleTime.find(time => DateUtil.leftServerTime(time) > 0) ?? 0;
  const passed = nextDoubleTime.filter(time => DateUtil.leftServerTime(time) <= 0).length;
  return { count: passed + 1, next, isFull: passed >= most };
}

/** Whether a boss is worth a visit: it lives, the player can pay for the fight and win it, and no better floor is open. */
export function isWanted(floor: BossTiaoZhanRow, boss: DemonBoss): boolean {
  const canWin = !!boss.isDie || gd.player.tuiJianMJValue >= gd.arpgInst.getDevildomBossValue(mapOf(floor), boss.monsterId);
  return isUp(boss) && gd.arpgInst.hasPointsFor(boss.monsterId) && canWin && !isOutgrown(floor);
}
/** The first floor with a boss that lives and no better floor above it. */
export const firstWithBoss = (floors: readonly BossTiaoZhanRow[]): number =>
  Math.max(
    0,
    floors.findIndex(floor => !isOutgrown(floor) && bossesOf(floor).some(isUp)),
  );
