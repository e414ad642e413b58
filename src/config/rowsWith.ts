import { clock } from '../engine/clock';
import { rowsOf, type Table } from './cm';

/** The rows of a table by what they hold in a column, as they were in one frame. */
interface Sorted {
  frame: number;
  rows: Map<unknown, unknown[]>;
}
const tables = new WeakMap<object, Record<string, Sorted>>();

function sort<Row>(table: Table<Row>, column: keyof Row): Sorted {
  const rows = new Map<unknown, Row[]>();
  for (const row of rowsOf(table)) {
    const known = rows.get(row[column]);
    if (known) known.push(row);
    else rows.set(row[column], [row]);
  }
  return { frame: clock.ran, rows };
}

/**
 * The rows that hold a value in a column, in the order of their keys. Whoever asks often in one frame goes through the table once: what
 * that costs doesn't grow with the table, and rows that come later are found.
 */
export function rowsWith<Row, Column extends keyof Row & string>(
  table: Table<Row> | undefined,
  column: Column,
  value: Row[Column],
): readonly Row[] {
  if (!table) return [];
  const columns = tables.get(table) ?? {};
  tables.set(table, columns);
  if (columns[column]?.frame !== clock.ran) columns[column] = sort(table, column);
  return (columns[column]!.rows.get(value) ?? []) as Row[];
}
