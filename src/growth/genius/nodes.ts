import type { Cell, Table } from '../../config/cm';
import { splitNum } from '../../config/split';
import { cm, gd } from '../../core/live';

/** A node at a level. */
export interface GeniusRow {
  cls: number;
  group: number;
  level: number;
  icon?: Cell;
  name?: string;
  /** Points for the step from this level. */
  cost?: number;
  /** Rows of `talentIds` that must be reached before, and the words for it. */
  condition?: Cell;
  levelUpCondition?: string;
  tips?: string;
}

declare module '../../config/cm' {
  interface Cm {
    /** Nodes by career, number and level. */
    talent: Table<Table<Table<GeniusRow>>>;
    talentIds: Table<GeniusRow>;
  }
}
declare module '../../config/rows' {
  interface TalentLevelRow {
    attribute?: Cell;
  }
}

/** The last node rises without end: its first level stands for all of them. */
export const ENDLESS = 16;

export const rowsOfNode = (node: number): Table<GeniusRow> => cm.talent[gd.player.career]?.[node] ?? {};
export const learned = (node: number): number | undefined => gd.talent.talentSkillInfo.find(({ group }) => group === node)?.level;

/** The row that tells what a node does now. */
export function rowAt(node: number): GeniusRow | undefined {
  const level = learned(node) ?? 0;
  return rowsOfNode(node)[node === ENDLESS ? Math.min(1, level) : level];
}

/** Whether everything before a node is learned far enough. Nothing is asked of the first one. */
export function isOpen(node: number): boolean {
  const row = learned(node) === undefined ? rowsOfNode(node)[1] : rowAt(node);
  return splitNum(row?.condition || '', '&').every(id => {
    const before = cm.talentIds[id];
    return !!before && (learned(before.group) ?? 0) >= before.level;
  });
}

export const highest = (node: number): number =>
  node === ENDLESS && learned(node) ? learned(node)! + 1 : Math.max(0, Object.keys(rowsOfNode(node)).length - 1);

/** Whether the points are there for the next level. Every node but the first needs another one. */
export function canRise(node: number): boolean {
  const row = learned(node) === undefined ? rowsOfNode(node)[1] : rowAt(node);
  const isReady = node === 1 || (!!row?.condition && isOpen(node));
  return isReady && (gd.talent.talentInfo?.geniusCount ?? 0) >= (rowAt(node)?.cost ?? 0) && highest(node) > (learned(node) ?? 0);
}
