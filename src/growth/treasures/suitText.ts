import { entriesOf, rowsOf } from '../../config/cm';
import { splitText } from '../../config/split';
import { cm, gd } from '../../core/live';
import { later } from '../../util/gains';
import { Html } from '../../util/Html';
import { levelOf } from './treasureRows';

/** What the treasures of a group give together: for each number of them the highest level that so many have reached. */
export function suitText(group: number): string {
  const levels = rowsOf(cm.faBao_new[group]).map(steps => levelOf(rowsOf(steps)[0]!));
  return entriesOf(cm.newfbsuit[group])
    .map(([key, steps]) => {
      const needed = Number(key);
      const counts = Object.keys(steps).map(level => ({ level: Number(level), count: levels.filter(one => one >= Number(level)).length }));
      const reached = counts.findLast(({ count }) => count >= needed);
      const { level, count } = reached ?? { level: 1, count: counts[0]?.count ?? 0 };
      const row = steps[level];
      const words = [row?.buffdesc, splitText(row?.desc, '|')[gd.player.career - 1]].filter(Boolean).map(text => `${text}\n`);
      const text = words.join('');
      return (
        Html.str(`(${count}/${needed})`, reached ? Html.New101 : Html.New106) +
        Html.str(`件至臻法宝达到Lv.${level}\n`, Html.New105) +
        (reached ? text : later(text))
      );
    })
    .join('');
}
