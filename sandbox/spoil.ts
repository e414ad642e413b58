type Row = Record<string, unknown>;
const isObject = (value: unknown): value is Row => typeof value === 'object' && value !== null;

/** A number that no table has. */
const UNKNOWN = 98_765_432_101;
const EXTRA = 900_000;

const without = (row: Row, odd: number): Row => Object.fromEntries(Object.entries(row).filter((_, at) => at % 2 !== odd));

/** Rows as somebody writes them who doesn't know their shape. */
const faults: readonly ((row: Row) => unknown)[] = [
  row => Object.fromEntries(Object.entries(row).map(([column, cell]) => [column, typeof cell === 'number' ? UNKNOWN : cell])),
  row => without(row, 0),
  row => without(row, 1),
  () => ({}),
  row => [row],
  row => ({ 1: row }),
  () => 5,
];

/** Each row of a table, however deep, has another fault than the one before it; and further ones have them all. */
export function spoil(table: unknown): unknown {
  let at = 0;
  let sample: Row = {};
  const spoilAll = (level: unknown): unknown => {
    if (!isObject(level)) return level;
    if (!Object.values(level).every(isObject) || !Object.keys(level).length) return faults[at++ % faults.length]!((sample = level));
    const changed = Object.entries(level).map(([id, inner]) => [id, spoilAll(inner)] as const);
    return Array.isArray(level) ? changed.map(([, inner]) => inner) : Object.fromEntries(changed);
  };
  const rows = spoilAll(structuredClone(table)) as Row;
  return { ...rows, ...Object.fromEntries(faults.map((fault, n) => [EXTRA + n, fault(sample)])) };
}
