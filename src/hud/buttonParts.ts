import type { Part } from '../engine/skin';

/** The skin parts of a family of buttons whose rows stand in a table, by the names of the parts. */
export const buttonParts = <Row extends { readonly part: string }>(
  rows: readonly Row[],
  face: (row: Row, at: number) => Part,
): Record<Row['part'], Part & { kind: 'button' }> =>
  Object.fromEntries(rows.map((row, at) => [row.part, { ...face(row, at), kind: 'button' }])) as Record<
    Row['part'],
    Part & { kind: 'button' }
  >;
