import { type Cell, rowsOf, type Table } from '../../config/cm';
import { Item } from '../../config/item';
import { lists, setting, texts } from '../../config/setting';
import { splitNum, splitText } from '../../config/split';
import { cm, gd } from '../../core/live';
import { CommonUtils } from '../../util/CommonUtils';
import { later } from '../../util/gains';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';

/** A level of the suit of a star series. */
export interface XgsuitRow {
  /** The slots that count, the names of the sets, and the lowest step: on the first row. */
  subType?: Cell;
  txt1?: string;
  rank?: number;
  /** How many whole sets it needs. */
  num: number;
  percentage?: Cell;
  /** In hundredths of a percent. */
  addattr?: number;
  txt2?: string;
}

declare module '../../config/cm' {
  interface Cm {
    xgsuit: Table<Table<XgsuitRow>>;
  }
}

interface StarSeries {
  first: number;
  word: string;
  /** The sets of its pieces, as the filters name them. */
  sets: readonly string[];
  help: number;
  /** Two accessory slots for each group. */
  accessories: readonly (readonly [number, number])[];
}

export const SERIES: readonly StarSeries[] = [
  {
    first: 620,
    word: '预言',
    sets: ['狩猎', '火神', '战神'],
    help: 9909,
    accessories: [
      [785, 786],
      [783, 784],
      [781, 782],
    ],
  },
  {
    first: 630,
    word: '失落',
    sets: ['月神', '丰饶', '太阳'],
    help: 9913,
    accessories: [
      [791, 792],
      [789, 790],
      [787, 788],
    ],
  },
  {
    first: 640,
    word: '时光',
    sets: ['神使', '胜利', '海神'],
    help: 9993,
    accessories: [
      [797, 798],
      [795, 796],
      [793, 794],
    ],
  },
];

/** The groups of a series, the one in use (0 for none), and the one that is shown first. */
export const groupsOf = (series: number): number[] => [1, 2, 3].map(place => 10 * series + place);
export const activeGroup = (series: number): number => gd.player.xgActiveGroup[series] ?? 0;
export const firstShown = (series: number): number => activeGroup(series) || 10 * series + 1;

/** The slots of a series as the page shows them: the fourth and the fifth change places. */
export function starSlots(series: number): number[] {
  const { first } = SERIES[series]!;
  return [0, 1, 2, 4, 3, 5, 6, 7, 8, 9].map(place => first + place);
}

/** What the series of the star armour are called; what stands behind a `#` is ignored. */
const seriesNames = setting(43002, lists(';', texts()));
/** Who sees each of these series. */
const seriesConditions = setting(43003, texts(';'));
/** The series that are offered: their number and name. */
export function offeredSeries(): { type: number; name: string }[] {
  return seriesNames()
    .map(([name = ''], type) => ({ type, name }))
    .filter(({ type }) => Logic.checkCondition(seriesConditions()[type]));
}

/** The sets that one group holds in every slot that counts. */
export function wholeSets(series: number): boolean[] {
  const { subType, rank = 0 } = rowsOf(cm.xgsuit[series + 1]).find(row => row.subType) ?? {};
  const slots = splitNum(subType);
  const holds = (group: number, set: number): boolean =>
    slots.every(slot => {
      const row = gd.player.xgEquipInfo[group]?.[slot]?.config;
      return Number(row?.[Item.useParam]) === set && (row?.[Item.step] ?? 0) >= rank;
    });
  return [1, 2, 3].map(set => slots.length > 0 && groupsOf(series).some(group => holds(group, set)));
}

/** What the sets of a series give together. */
export function starSuitText(series: number): string {
  const { word } = SERIES[series]!;
  const rows = rowsOf(cm.xgsuit[series + 1]);
  const sets = wholeSets(series);
  const whole = sets.filter(Boolean).length;
  const reached = rows.findLastIndex(({ num }) => num <= whole) + 1;
  const names = splitText(rows.find(row => row.subType)?.txt1).map((name, i) => Html.str(name, sets[i] ? Html.New101 : Html.New111));
  const tiers = rows.slice(reached === 2 ? 1 : 0).map(({ num, percentage, addattr, txt2 }) => {
    const isMet = whole >= num;
    const count = Html.str(`(${whole}/${num})`, isMet ? Html.New101 : Html.New106);
    const head = `${Html.str('穿戴', Html.New105)}${count}${Html.str(`套不同神话级${word}装备(不包含饰品)`, Html.New105)}`;
    const shares = CommonUtils.getpreceAttr(percentage, Html.New121, Html.New101).map(({ name, attribute }) => name + attribute);
    const bonus = addattr ? Html.str(`${word}装备属性加成：`, Html.New121) + Html.str(`${addattr / 100}%`, Html.New101) : '';
    return [head, ...shares, bonus, isMet ? txt2 : later(txt2 ?? '')].filter(Boolean).join('\n');
  });
  return [names.join(' '), ...tiers].join('\n\n');
}
