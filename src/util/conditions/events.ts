/*
 * Tests progress in bosses, dungeons and activities against live state, with `cm` supplying the
 * rows that some values point to. Activity tests hand the row's own conditions back to `check`, so
 * evaluation can nest. Missing data has no common meaning: some tests fail on it and others hold,
 * so each fallback matters.
 */
import type { Table } from '../../config/cm';
import { activityTimes, cm, gd } from '../../core/live';
import { between, partAtLeast, type Tests } from './need';

declare module '../../config/cm' {
  interface Cm {
    /** Gate storeys by group and storey. */
    tianguan: Table<Table<TianguanRow>>;
  }
}

export interface TianguanRow {
  id: number;
}

/** Behind the last group all storeys of the gates are won. */
const LAST_GROUP = 10;

/** Bosses, dungeons, battles and activities. */
export const eventTests: Tests = {
  180: ({ value }) => gd.nest.highestLayer! >= value,
  // The counter has to be one ahead: 5 passes for 4, but not for 5.
  211: ({ value }) => gd.boss.qunXingData - 1 >= value,
  233: ({ value }) => (gd.godTower.towerInfo?.storey ?? 0) > value,
  237: ({ parts: [gift, offer] }) => !!gd.activity.limitGiftInfo?.[gift!]?.timeOut.includes(offer!),
  238: ({ value }) => (gd.activity.zanZhuData?.level ?? Number.NaN) >= value,
  // Not the plain opposite of 237's neighbour 238: without data NaN makes both fail.
  242: ({ value }) => (gd.activity.zanZhuData?.level ?? Number.NaN) < value,
  256: ({ value }) => gd.arpgInst.devildomRelicsBossKilled.includes(value),
  277({ value }, check) {
    const row = cm.activitys[value];
    return !!row && activityTimes.checkActivityState(row) && check(row.conditions);
  },
  // Without the list every value counts as met.
  281: ({ value }) => !gd.boss.fistKillArr || !!gd.boss.fistKillArr[value],
  297({ value }) {
    const goals = gd.boss.bossGoalDic[value];
    return !!goals && goals.every(goal => goal.isDone);
  },
  301({ parts: [id, min, max] }, check) {
    const row = cm.activitys[id!];
    if (!row || !activityTimes.checkActivityState(row) || !check(row.conditions)) return false;
    return between(activityTimes.checkActivityFirstDay(row), min!, max!);
  },
  321: partAtLeast(id => gd.activity.newCardFloor[id] || undefined),
  332: partAtLeast(id => gd.activity.wishTreeTurn[id] || undefined),
  401: ({ value }) => !!gd.xuanShang.hasGoalRewards[value],
  // `>` binds tighter than `===`, so this compares two booleans: both numbers are positive, or
  // neither is.
  415: ({ value }) => value > 0 === gd.fightLeague.myGroup > 0,
  418({ value }) {
    const at = gd.boss.tianGuanData;
    // The storey the player stands at isn't won yet, hence the minus 1: id 25 passes for 24 but
    // not for 25. A missing row gives NaN and fails.
    return !at || at.group > LAST_GROUP || (cm.tianguan[at.group]?.[at.storey]?.id ?? Number.NaN) - 1 >= value;
  },
};
