/** What stands for a list (of bare values: an array), or for a record that may be missing: `one` makes each value in it. */
type Several = (kind: 'array' | 'list' | 'optional', one: () => unknown) => unknown;

/** A value that a layout of a message can carry: `single` makes each of its fields by the letter for its kind. */
export function valueFor(layout: unknown, single: (kind: string) => unknown, several: Several): unknown {
  if (typeof layout === 'string') return single(layout);
  const [mark] = Object.getOwnPropertySymbols(layout);
  const of = (part: unknown) => valueFor(part, single, several);
  if (!mark) return Object.fromEntries(Object.entries(layout as object).map(([name, part]) => [name, of(part)]));
  return several(mark.description as 'list', () => of((layout as Record<symbol, unknown>)[mark]));
}
/** With one of everything. */
export const oneOfEach: Several = (kind, one) => (kind === 'optional' ? one() : [one()]);
