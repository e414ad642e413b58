import { rowsOf } from '../../config/cm';
import type { TitleRow } from '../../config/rows';
import { splitNum } from '../../config/split';
import { cm, gd } from '../../core/live';
import { Vars } from '../../core/settings';
import { Logic } from '../../util/Logic';
import { HERO, isWear } from './lookState';

/** Kept out of review builds. */
const REVIEWED = [11355, 12024];
const Place = { worn: 0, owned: 1, missing: 2 } as const;
type Place = (typeof Place)[keyof typeof Place];
interface Entry {
  row: TitleRow;
  place: Place;
}

const rankOf = ({ id }: TitleRow): number => rowsOf(cm.hunhuan).find(({ titleid }) => titleid === id)?.rank ?? 0;

/** Whether a list names an appearance that isn't owned. */
function isOffered({ isShow = 0, showCondition, useparam2 }: TitleRow, body: number): boolean {
  const otherBody = body === HERO ? 1 : HERO;
  return !!isShow && (!!useparam2 || isShow !== otherBody) && (!showCondition || Logic.checkCondition(showCondition));
}

/** The appearances of a kind: first the worn ones, then the owned ones, then those to come. Of a group of soul rings only the best one. */
export function listedLooks(type: number | undefined, paging: number | undefined, body: number): TitleRow[] {
  const entries: Entry[] = [];
  const groups = new Map<number, Entry>();
  for (const row of rowsOf(cm.title)) {
    if (row.type !== type || (paging !== undefined && row.paging !== paging) || (Vars.banshu && REVIEWED.includes(row.id))) continue;
    const isOwned = row.id in gd.fame.titleDic;
    if (!isOwned && !isOffered(row, body)) continue;
    const entry: Entry = { row, place: !isOwned ? Place.missing : isWear(row, body) ? Place.worn : Place.owned };
    const best = row.useparam2 ? groups.get(row.useparam2) : undefined;
    if (!best) {
      entries.push(entry);
      if (row.useparam2) groups.set(row.useparam2, entry);
    } else if (isOwned && (best.place === Place.missing || rankOf(row) > rankOf(best.row)))
      Object.assign(best, { row, place: best.place === Place.worn ? Place.worn : entry.place });
  }
  const merged = new Set(rowsOf(cm.mergesuit).flatMap(({ model }) => splitNum(model)));
  return entries
    .filter(({ row }) => !merged.has(row.id))
    .sort((a, b) => a.place - b.place || (a.row.index ?? 0) - (b.row.index ?? 0))
    .map(({ row }) => row);
}
