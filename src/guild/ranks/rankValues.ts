import { cm } from '../../core/live';
import type { In } from '../../net/records';
import { Html } from '../../util/Html';

declare module '../../config/rows' {
  interface RingRow {
    name?: string;
    showeffect?: number;
  }
}

type Ranked = NonNullable<In<26002>['rankDataBean'][number]>;
type Killer = NonNullable<In<26006>[number]>;

/** A line of a rank list, with its place and the kind of the list. */
export type RankEntry = (Partial<Ranked> & Pick<Ranked, 'uid' | 'name' | 'unionName'> & Partial<Pick<Killer, 'killCount'>>) & {
  nPaiming: number;
  rankType: number;
  index: number;
};

interface Column {
  title: string;
  value(entry: RankEntry): string;
}

const level = (title: string): Column => ({ title, value: entry => `${entry.level}级` });
function ringOf({ ringId }: RankEntry): string {
  const row = cm.ring[ringId?.toNumber() ?? 0];
  return row ? `${row.name ?? ''}${row.group}阶` : '';
}

/** What is compared, by the kind of the list. */
const COLUMNS: readonly (readonly [types: readonly number[], column: Column])[] = [
  [[1, 2, 11, 12, 13, 101], level('等级')],
  [[111, 112, 113], level('战力')],
  [[9], { title: '', value: ({ rein }) => `${rein}转` }],
  [[4, 104], { title: '光环', value: ringOf }],
  [[19], { title: '层数', value: entry => `${entry.tokusenTowerLevel}层` }],
  [[21], { title: '', value: ({ poMoLevel }) => `${poMoLevel}级` }],
  [[22], { title: '切割', value: ({ cutHurt }) => Html.numToWan(cutHurt?.toNumber() ?? 0) }],
];
const columnOf = (type: number): Column | undefined => COLUMNS.find(([types]) => types.includes(type))?.[1];

export const rankTitle = (type: number): string => columnOf(type)?.title ?? '';
/** Lists of kills come without a kind of their own. */
export const rankValue = (entry: RankEntry): string =>
  entry.killCount === undefined ? (columnOf(entry.rankType)?.value(entry) ?? '') : String(entry.killCount);
