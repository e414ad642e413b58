/*
 * Tests the many separate ways in which a character grows, mostly by comparing a live level with a
 * number from the row. Parameters with several numbers differ in order: some put the threshold
 * first and the ids after it, others put it last, so each destructuring must match its own type.
 * An absent entry usually reads as level 0, which makes "at least" tests fail and "below" tests
 * hold. `functionValue` is exported, so code outside the table can share the lookup.
 */
import { type Cell, entriesOf, rowsOf, type Table } from '../../config/cm';
import { cm, gd } from '../../core/live';
import { between, partAtLeast, partWithin, type Tests } from './need';

declare module '../../config/cm' {
  interface Cm {
    /** Atlas rows by kind and id. */
    tujian1id: Table<Table<AtlasRow>>;
    /** Puzzles, their pieces and the levels of those. */
    pintu: Table<Table<Table<PintuRow>>>;
    shenbing: Table<ShenbingRow>;
    shenxuantask: Table<ShenxuantaskRow>;
  }
}

export interface AtlasRow {
  id: number;
  type: number;
}

export interface ShenbingRow {
  id: number;
  conditions?: Cell;
}

export interface PintuRow {
  /** 1 counts levels, 2 names grades. */
  showtype?: number;
}

export interface ShenxuantaskRow {
  id: number;
  type: number;
}

const PIECES = 6;
const TASK_DONE = 3;

/**
 * Only the key counts, whatever is stored under it.
 */
const owns = (title: number): boolean => title in gd.fame.titleDic;
const fashionLevel = (title: number): number => Number(gd.fame.getFashionLevel(title) ?? 0);

/** The value of an opened function by its type. */
export function functionValue(type: number): number {
  // The two lists run in parallel. An entry whose value is missing is passed over, so a later
  // entry of the same type can still supply it.
  const index = gd.funcopen.typeList.findIndex((one, i) => one === type && gd.funcopen.valueList[i]);
  return index < 0 ? 0 : gd.funcopen.valueList[index]!.toNumber();
}

/** Titles and appearances, pets, talents, ranks and the other ways to grow. */
export const growthTests: Tests = {
  31: ({ value }) => gd.lilian.junxian_lev >= value,
  // Progress is kept under the first row of each type. If task 12 has type 3 and the first row of
  // type 3 has id 10, the state is read from `taskdic[10]`. A value without a row counts as done.
  63({ value }) {
    const row = cm.shenxuantask[value];
    if (!row) return true;
    const first = rowsOf(cm.shenxuantask).find(one => one.type === row.type)!;
    return gd.equiptask.taskdic[first.id]?.state === TASK_DONE;
  },
  66: ({ value }) => owns(value),
  131: ({ value }) => !owns(value),
  134: ({ value }) => gd.shenbao.shenbaoLv >= value,
  136: ({ value }) => gd.wing.wingZengFuLevel >= value,
  137: ({ row }) => !!gd.mingwen.checkMingWenConditiom(row.conditionParam),
  227: ({ parts: [type, count] }) => Object.keys(gd.fame.titleDic).filter(title => cm.title[title]?.type === type).length >= count!,
  228: ({ value }) => gd.xiuxian.curLevel >= value,
  243: ({ value }) => gd.angler.xianlingLevel >= value,
  245: partWithin(type => gd.fashen.typeList[type] ?? 0),
  // An unset entry reads as minus infinity, so it is below every finite value and the test holds.
  247: ({ parts: [group, index, value] }) => (gd.player.xingXiuData[group!]?.[index!] ?? Number.NEGATIVE_INFINITY) < value!,
  // Unlike 131, a value of 0 holds without looking at the titles.
  248: ({ value }) => value === 0 || !owns(value),
  251: ({ value }) => gd.player.xl_reinLevel >= value,
  // The last number is the threshold and those before it are groups: "3#4#10" with 6 and 5 active
  // gives 11 and passes.
  271({ parts }) {
    const groups = parts.slice(0, -1);
    return groups.reduce((sum, group) => sum + Number(gd.tujian.getActiveNum(group) ?? 0), 0) >= parts.at(-1)!;
  },
  // An unknown atlas entry fails, although an entry without a level counts as 0 and can pass.
  275({ parts: [id, level] }) {
    const row = cm.tujian1id[1]?.[id!];
    return !!row && Number(gd.tujian.getTuJianLevel(row) ?? 0) < level!;
  },
  // Holds when the suit has no record too, since the negation turns undefined into true.
  276: ({ parts: [suit, item] }) => !gd.miBao.mibaoDate?.find(one => one.suitId === suit)?.itemIds.includes(item!),
  // One row is enough, but it must meet all three demands itself: an id from the value on, being
  // in use, and its own conditions.
  291: ({ value }, check) =>
    entriesOf(cm.shenbing).some(([key, row]) => row.id >= value && gd.shenbing.allSBInfo[Number(key)]?.isUse && check(row.conditions)),
  300: partAtLeast(fashionLevel),
  307: partWithin(fashionLevel),
  // The level comes first: "30#1#2" needs both 1 and 2 at level 30. Without ids `every` holds.
  315: ({ parts: [level, ...ids] }) => ids.every(id => (gd.player.chanShiData[id]?.level ?? 0) >= level!),
  319: partAtLeast(functionValue),
  331: ({ value }) => gd.player.duJieCfgId >= value,
  334: ({ value }) => gd.mochao.moChaoTotalJifen >= value,
  335: ({ parts: [page, panel, node, level] }) => gd.tianf.getTianFLevel(page!, panel!, node!) >= level!,
  // Six pieces must each have the level; an unknown puzzle has no pieces and fails.
  338: ({ parts: [puzzle, level] }) =>
    Object.keys(cm.pintu[puzzle!] ?? {}).filter(piece => gd.pintu.getPinTuLv(puzzle!, Number(piece)) >= level!).length >= PIECES,
  339: ({ parts: [puzzle, piece, min, max] }) => between(gd.pintu.getPinTuLv(puzzle!, piece!), min!, max!),
  340: ({ parts: [count, type] }) => Number(gd.mingwen.getFuHeMingWenCount(type) ?? 0) >= count!,
  347: partWithin(id => gd.player.getGuanZhuUpInfo(id)?.rank ?? 0),
  403: ({ value }) => gd.player.xl_upLevel >= value,
  408: ({ value }) => gd.reputationTask.prestige >= value,
  409: ({ value }) => gd.reputationTask.junxianId >= value,
  414: ({ parts: [level, ...ids] }) => ids.every(id => (gd.fabao.fabaoData[id]?.lv ?? 0) >= level!),
};
