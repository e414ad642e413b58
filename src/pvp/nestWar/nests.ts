import { Item } from '../../config/item';
import { setting } from '../../config/setting';
import { splitCosts, splitText } from '../../config/split';
import { cm, gd } from '../../core/live';
import { MINUTE } from '../../core/time';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import { FREE, type Nest, type NestRow } from './MoChaoData';

/** The names of the kinds of nests, by kind. */
export const typeNames = setting(44106, {
  words: '`kind#name` with `|` between them',
  read: (cell): Readonly<Record<string, string | undefined>> => Object.fromEntries(splitText(cell, '|').map(entry => entry.split('#'))),
});

export const isTaken = (nest: Nest | undefined): nest is Nest => !!nest && nest.status !== FREE;

const output = (points: number, items: number, row: NestRow): string => {
  const [item = 0] = splitCosts(row.reward)[0] ?? [];
  return `${points}积分和${items}${cm.item[item]?.[Item.name] ?? ''}`;
};
const each = (row: NestRow): number => splitCosts(row.reward)[0]?.[1] ?? 0;
/** What every minute brings. */
export const perMinute = (row: NestRow): string => `每分钟产出${output(row.jifen, each(row), row)}`;
/** What the whole time has brought: only full minutes count, and no more than a nest can be held. */
export function broughtBy(nest: Nest, row: NestRow): string {
  const held = Math.floor((DateUtil.serverNow() - nest.occupyStartTime.toNumber()) / 1000 / MINUTE);
  const minutes = Math.min(held, Math.floor(row.maxTime / MINUTE));
  return `此次已产出${output(minutes * row.jifen, minutes * each(row), row)}`;
}

/** How long a nest is held, in red while its holder is under guard. None: nobody holds it. */
export function heldTime(nest: Nest | undefined, row: NestRow): { text: string; color: number; isOver: boolean } | undefined {
  if (!nest || nest.occupyStartTime.isZero()) return undefined;
  const now = DateUtil.serverNow();
  const seconds = Math.ceil((now - nest.occupyStartTime.toNumber()) / 1000);
  const isOver = seconds >= row.maxTime;
  const color = nest.guardEndTime.toNumber() > now ? Html.New165 : Html.New161;
  return { text: isOver ? '占领时间已达上限' : DateUtil.getTimeStrHMS(seconds), color, isOver };
}

/** Whether a nest is in the hands of the player or of his guild. */
export function isFriendly({ occupyRid, occupyUnionId }: Nest): boolean {
  const own = gd.union.unionInfo?.unionId;
  return !!gd.player.uid?.equals(occupyRid) || (!!own && !own.isZero() && own.equals(occupyUnionId));
}
