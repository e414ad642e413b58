import type { Table } from './cm';
import { splitText } from './split';

type Row = Readonly<Record<string, string | number | undefined>>;
type Tree = Record<string, unknown>;

/** An empty number is read as 0: that is a level, but no page. */
const keyIn = (row: Row, column: string): Row[string] => (column.startsWith('page') && row[column] === 0 ? undefined : row[column]);

/**
 * Sorts the rows of a table into a tree by the values of some columns, outermost first. The leaves are rows, of which
 * the last one stays, or lists of rows. A row that lacks a column is left out from there on.
 */
function treeBy(columns: readonly string[], leaf: 'row' | 'list' = 'row'): (table: Table<Row>) => Tree {
  const branches = columns.slice(0, -1);
  const last = columns.at(-1)!;
  return table => {
    const tree: Tree = {};
    rows: for (const id in table) {
      const row = table[id]!;
      let branch = tree;
      for (const column of branches) {
        const key = keyIn(row, column);
        if (key === undefined || key === null) continue rows;
        branch = (branch[key] ??= {}) as Tree;
      }
      const key = keyIn(row, last);
      if (key === undefined || key === null) continue;
      if (leaf === 'row') branch[key] = row;
      else ((branch[key] ??= []) as Row[]).push(row);
    }
    return tree;
  };
}

/** Strengthening levels come under lists of slots that share them; they are read by slot. */
function bySlot(table: Table<Tree>): Tree {
  const slots: Tree = {};
  for (const list in table) for (const slot of splitText(list)) slots[slot] = table[list];
  return slots;
}

/** The investment days of each activity by their type. */
function byType(table: Table<Table<Row>>): Tree {
  const activities: Tree = {};
  const days = treeBy(['type'], 'list');
  for (const id in table) activities[id] = days(table[id]!);
  return activities;
}

type Build = (table: never) => Tree;

/** What is derived from a table as soon as it lands: the field it is read by, and how it is built. */
export const indexes: Record<string, Record<string, Build>> = {
  rein: { reinLv: treeBy(['reinLevel', 'pointLevel']) },
  compound_id: { compound: treeBy(['page1', 'page2'], 'list'), compound_group: treeBy(['group'], 'list') },
  talentIds: { talent: treeBy(['cls', 'group', 'level']) },
  pickup_id: { pickup: treeBy(['type', 'id']) },
  fashenIds: { fashen: treeBy(['type', 'group', 'lv']), fashenlv: treeBy(['type', 'lv']) },
  tujianIds: { tujian1: treeBy(['type', 'page1', 'page2', 'page3'], 'list'), tujian1id: treeBy(['type', 'id']) },
  activityinvest: { activityinvest1: byType },
  strengthen: { strengthen: bySlot },
};

/** Tables of which only the indexes are kept. */
export const consumed = new Set(['fashenIds', 'tujianIds']);
