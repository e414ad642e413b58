import { entriesOf } from '../config/cm';
import { thunderParts } from '../config/sharedSettings';
import { cm, gd } from '../core/live';

const SERIES = [1, 2, 3, 4, 5];
const COMPLETE = 10;

/** The thunder-god series that the player who is looked at wears complete, with the level that all parts have reached. */
export function thunderSuits(): { type: number; lv: number }[] {
  const parts = thunderParts().slice(0, COMPLETE);
  return SERIES.map(type => {
    const { index = [], ll = [] } = gd.player.otherPlayLeiShenData?.[type] ?? {};
    const lowest = Math.min(...parts.map(part => ll[index.indexOf(part)] ?? 0));
    const reached = entriesOf(cm.leishensuit[type]?.[COMPLETE]).filter(([level]) => Number(level) <= lowest);
    return { type, lv: parts.length === COMPLETE ? Number(reached.at(-1)?.[0] ?? 0) : 0 };
  }).filter(({ lv }) => lv > 0);
}

/** The tab of each series in its window. */
const TABS = [
  [1, 0],
  [2, 2],
  [3, 3],
  [4, 4],
] as const;

/** The tab of the first series of which the player who is looked at has a part. */
export const thunderTab = (): number | undefined => TABS.find(([series]) => gd.player.otherPlayLeiShenData?.[series]?.index?.length)?.[1];
