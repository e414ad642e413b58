import { clock } from '../engine/clock';
import { rowsOf, type Table } from './cm';

/** For so many milliseconds a table isn't gone through again. */
const KEPT = 1000;

/** The rows of a table by what they hold in a column, as they were at some time. */
interface Sorted {
  at: number;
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
  return { at: clock.now, rows };
}

/**
 * The rows that hold a value in a column, in the order of their keys. However often somebody asks, the table is gone through once a second:
 * what that costs doesn't grow with the table, and rows that come later are found.
 */
export function rowsWith<Row, Column extends keyof Row & string>(
  table: Table<Row> | undefined,
  column: Column,
  value: Row[Column],
): readonly Row[] {
  if (!table) return [];
  const columns = tables.get(table) ?? {};
  tables.set(table, columns);
  const known = columns[column];
  const sorted = known && clock.now - known.at < KEPT && clock.now >= known.at ? known : sort(table, column);
  columns[column] = sorted;
  return (sorted.rows.get(value) ?? []) as Row[];
}
