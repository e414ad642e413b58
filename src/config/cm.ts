/**
 * All config tables by name. Each table adds its row type here from the file that reads it:
 * `declare module '../config/cm' { interface Cm { boss: Table<BossRow> } }`.
 */
// biome-ignore lint/suspicious/noEmptyInterface: filled by declaration merging
export interface Cm {}

/** A table as it comes from the packs: a plain object, so that whole-number keys come first and in order. */
export type Table<Row> = { readonly [id: string | number]: Row };
