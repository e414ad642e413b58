import { type Cell, entriesOf } from '../../config/cm';
import type { MapPlayRow } from '../../config/rows';
import { cm, gd } from '../../core/live';
import { DateUtil } from '../../util/DateUtil';
import { Logic } from '../../util/Logic';
import type { Mapplayinfo } from '../BossData';

export const LOCAL = 35;
export const WORLD = 39;
const DEAD = 1;

/** Which bosses a tab lists: the type of their maps, and which of these. */
export interface BossTab {
  readonly mapType: number;
  readonly lists: (type: number) => boolean;
}
/** The tabs by their value; the third one shows the personal bosses instead. */
export const PERSONAL_TAB = 3;
export const BOSS_TABS: Readonly<Record<number, BossTab>> = {
  1: { mapType: LOCAL, lists: type => !type },
  2: { mapType: WORLD, lists: type => type !== 1 },
  4: { mapType: WORLD, lists: type => type === 1 },
  5: { mapType: LOCAL, lists: type => type === 2 },
};

/** The tab that lists the boss of a map. */
export function tabOf(mapId: number): number {
  const { mapType, type = 0 } = cm.mapPlay[mapId] ?? {};
  return Number(entriesOf(BOSS_TABS).find(([, tab]) => tab.mapType === mapType && tab.lists(type))?.[0] ?? 0);
}

/** The bosses of a tab: pinned ones first, then those that the player can fight, outgrown ones, and closed ones last. */
export function bossesOf({ mapType, lists }: BossTab): Mapplayinfo[] {
  const { andiantoparr, andiantopdic } = gd.xuanShang;
  const listed = gd.boss.getBossListByType1(mapType, gd.boss.Play_Arpg).filter(({ mapcfg }) => lists(mapcfg.type ?? 0));
  const pinned = [...new Set(andiantoparr)].flatMap(id => listed.find(({ mapcfg }) => mapcfg.id === id) ?? []);
  const place = ({ condition, toLast }: MapPlayRow): number => {
    if (!Logic.checkCondition(condition)) return 2;
    return Number(!!toLast && Logic.checkCondition(toLast));
  };
  const others = listed.filter(({ mapcfg }) => !andiantopdic[mapcfg.id]);
  return [...pinned, ...others.sort((one, other) => place(one.mapcfg) - place(other.mapcfg))];
}

/** What a condition asks for, in one line. */
export const needsOf = (condition: Cell): string =>
  Logic.getConditionListShow1(condition, String(condition ?? '').includes('|') ? '' : '且');

/** The second of the server's time at which the boss of a map is back; 0 while it lives. */
export function backAt({ mapcfg, dieState }: Mapplayinfo): number {
  const seconds = gd.boss.arpgBossTimeDic[mapcfg.id] ?? 0;
  return dieState === DEAD && seconds > 0 ? DateUtil.serverNow() / 1000 + seconds : 0;
}
