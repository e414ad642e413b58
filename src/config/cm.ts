/**
 * All config tables by name. Tables that many features read are typed in rows.ts; any other table adds its row
 * type here from the file that reads it: `declare module '../config/cm' { interface Cm { boss: Table<BossRow> } }`.
 * Row types are interfaces, so that a feature adds a further column in the same way.
 */
// biome-ignore lint/suspicious/noEmptyInterface: filled by declaration merging
export interface Cm {}

/** A table as it comes from the packs: a plain object, so that whole-number keys come first and in order. Any row may be missing. */
export type Table<Row> = { readonly [id: string | number]: Row | undefined };

/** A cell that its reader splits: a text, or a number when there is only one. */
export type Cell = string | number | null | undefined;

/** Steps that derive values from the tables: they run after the last pack of the start, and of every reload. */
export const afterLoading = new Set<() => void>();

/** The rows of a table, in the order of their keys. */
export const rowsOf = <Row>(table: Table<Row> | undefined): Row[] => Object.values(table ?? {}) as Row[];
/** Keys and rows of a table. */
export const entriesOf = <Row>(table: Table<Row> | undefined): [string, Row][] => Object.entries(table ?? {}) as [string, Row][];
