/*
 * Derives task progress from the configured goals and puts it into the flying sword state. One
 * sample and five scenes share it and differ in level, genre and, for window 3079, the tab that
 * opens.
 */
import { rowsOf } from '../../src/config/cm';
import { hubPage } from '../../src/core/doors';
import { cm, gd, uim } from '../../src/core/live';
import { samples, scenes } from '../game';

/** Tasks that wait for their reward, that are under way, and that were paid. */
function practise(feiJianId: number, feiJianGenreId: number): void {
  const beans = rowsOf(cm.feijian_task).map((task, at) => {
    const { id, count } = cm.goals[String(task.goals)]!;
    // Odd rows stand at a third, rounded down, so a goal of 10 shows 3.
    return { goalId: id, curCount: at % 2 ? Math.floor(count / 3) : count, state: at === 0 ? 1 : 0 };
  });
  gd.feijian.updateFjlpData({ feiJianId, feiJianGenreId, beans });
}

samples[3080] = () => {
  practise(4, 1);
};

const LEVEL = 0;
const GENRES = 1;
for (const [name, tab, level, genre] of [
  ['untouched', LEVEL, 0, 0],
  ['on its way', LEVEL, 4, 2],
  ['at its highest level', LEVEL, 12, 3],
  ['genres', GENRES, 4, 2],
  ['genres, none chosen', GENRES, 4, 0],
] as const)
  scenes[`3079 flying sword, ${name}`] = () => {
    practise(level, genre);
    uim.show(3079, hubPage.tell(undefined, tab));
  };
