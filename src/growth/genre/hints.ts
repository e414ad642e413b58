import { type Cell, rowsOf, type Table } from '../../config/cm';
import type { FeijianRow, FeijianTaskRow } from '../../config/rows';
import { cm, gd } from '../../core/live';
import { hints, open, reset } from '../../ui/hints/hint';
import { paidHere, type Step } from '../../ui/hints/steps';

declare module '../../config/rows' {
  interface FeijianRow extends Step {}
  interface FeijianTaskRow {
    goals: Cell;
  }
}

declare module '../../config/cm' {
  interface Cm {
    /** The school of the flying sword, and its tasks. */
    feijian: Table<FeijianRow>;
    feijian_task: Table<FeijianTaskRow>;
  }
}

/** A task of the flying-sword school whose goal is reached but not yet done. */
function schoolTaskReached(): boolean {
  const goals = rowsOf(cm.feijian_task).map(row => cm.goals[String(row.goals)]);
  return gd.feijian.beans.some(task => !task.state && goals.some(goal => goal && goal.id === task.goalId && task.curCount >= goal.count));
}

export const genreHints = hints({
  checkFjlpFeiJianHint: {
    flag: 'fjlpFeiJianHint',
    full: true,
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
});
type GenreHints = typeof genreHints;
declare module '../../ui/AnglerData' {
  interface Hints extends GenreHints {}
}
