import { type Cell, rowsOf, type Table } from '../../config/cm';
import type { FeijianRow, FeijianTaskRow, TalentLevelRow } from '../../config/rows';
import { feature } from '../../core/features';
import { cm, gd, hm } from '../../core/live';
import type { AnglerData } from '../../ui/AnglerData';
import { entered, hints, open, reset } from '../../ui/hints/hint';
import { paidHere, type Step } from '../../ui/hints/steps';
import { Logic } from '../../util/Logic';

declare module '../../config/rows' {
  interface FeijianRow extends Step {}
  interface FeijianTaskRow {
    goals: Cell;
  }
  interface TalentLevelRow {
    upgrade?: number;
  }
}

declare module '../../config/cm' {
  interface Cm {
    /** The school of the flying sword, and its tasks. */
    feijian: Table<FeijianRow>;
    feijian_task: Table<FeijianTaskRow>;
    talentLevel: Table<TalentLevelRow>;
  }
}

const TALENT_ITEM = 8001;

/** A task of the flying-sword school whose goal is reached but not yet done. */
function schoolTaskReached(): boolean {
  const goals = rowsOf(cm.feijian_task).map(row => cm.goals[String(row.goals)]);
  return gd.feijian.beans.some(task => !task.state && goals.some(goal => goal && goal.id === task.goalId && task.curCount >= goal.count));
}

const rows = hints({
  checkFjlpFeiJianHint: {
    flag: 'fjlpFeiJianHint',
    on: [3079, 'FjlpFeiJianPanel'],
    gates: [reset, open(3079), () => cm.feijian[gd.feijian.liupaiLevel + 1]],
    when: () => paidHere(cm.feijian, gd.feijian.liupaiLevel),
    raise: 'always',
  },
  checkFjlpLiuPaiHint: {
    flag: 'fjlpLiuPaiHint',
    full: true,
    on: [3079, 'FjlpLiuPaiPanel'],
    gates: [reset, open(3079, 1), () => !gd.feijian.liupaiId],
    when: () => true,
    raise: 'always',
  },
  checkFjlpTaskHint: { flag: 'fjlpTaskHint', on: [3079, 'FjlpFeiJianPanel'], gates: [reset], when: schoolTaskReached, raise: 'always' },
  checkTreasureJMAnger: {
    flag: 'talentHint',
    on: ['Talent0Panel', 560],
    gates: [() => gd.talent.talentInfo, open(560, 15), reset],
    when() {
      const { geniusLevel, geniusCount } = gd.talent.talentInfo!;
      const row = cm.talentLevel[geniusLevel];
      const need = (cm.talentLevel[geniusLevel + 1] ?? row)?.upgrade;
      return geniusCount > 0 || (!!row?.upgrade && need !== undefined && gd.bag.getCount(TALENT_ITEM, true) >= need);
    },
  },
  checkWarflagHit: { flag: 'warflagHint', on: [596, 'WarflagPanl'], gates: [reset, entered, open(596, 3)], when: () => false },
  checkUpJuLing: { flag: 'julingUp', on: [507], off: 0, gates: [], when: () => hm.checkLevelUpJuLing() },
});

const checks = {
  tianfuHint: false,
  /** Talent classes with an upgrade: 1. The talents mark them while they are asked. */
  tianfuClsHint: {} as Record<number, number>,
  checkTianFuHint(notify = true): void {
    this.tianfuHint = false;
    this.tianfuClsHint = {};
    if (!entered() || !Logic.checkOpenLevel(507, 8)) return;
    this.tianfuHint = !!gd.tianf.checkAllTianFUpgrade();
    if (notify) this.tell('hints');
  },

  feishengHit: false,
  feishengTaskHit: false,
  checkFeiShengHit(): void {
    this.feishengHit = this.feishengTaskHit = false;
    if (!Logic.checkOpenLevel(577, 5)) return;
    this.feishengHit = !!gd.feisheng.checkFeiShengUp();
    this.feishengTaskHit = !!gd.feisheng.checkFeiShengTask();
    this.tell('hints');
  },

  /** Is called, but has no dot of its own. */
  checkFashenHint(): void {},
} satisfies ThisType<AnglerData>;

type Rows = typeof rows;
type Checks = typeof checks;
declare module '../../ui/AnglerData' {
  interface Hints extends Rows, Checks {}
}

for (const each of [rows, checks]) feature({ hints: each });
