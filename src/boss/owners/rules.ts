import { gd } from '../../core/live';
import type { XingdouRow } from '../hints/floors';

declare module '../hints/floors' {
  interface XingdouRow {
    /** How often a player may own a boss of the group. */
    maxEnterCount?: number;
  }
}

declare module '../../config/rows' {
  interface DeliverRow {
    /** The cell that the way leads to. */
    x?: number;
    y?: number;
  }
}

export type FloorBoss = NonNullable<typeof gd.boss.worldGardenBossInfo>[number];

/** What the table of floors says about a boss. */
export const ruleOf = ({ configId, mapId }: FloorBoss): XingdouRow | undefined => gd.boss.getIsXingdslMap(configId, mapId);

/** How often the player may still own a boss; nothing where that isn't counted. */
export function ownershipsLeft(boss: FloorBoss): number | undefined {
  const rule = ruleOf(boss);
  return rule?.maxEnterCount ? Math.max(0, gd.boss.getXdCountBean(rule.groupId)?.count ?? 0) : undefined;
}
