/** A count or a place as it comes from the zone, held between 0 and the highest that makes sense. */
export const bounded = (value: number, highest: number): number => Math.min(highest, Math.max(0, Math.trunc(value) || 0));

/** The cells of a bag: a window that made more of them than any bag has would never open. */
export const cellCount = (value: number): number => bounded(value, 5000);

/** What two lists of the zone say together: values beside their ids. What only one of them has is left out. */
export const together = <A, B>(ids: readonly A[], values: readonly B[]): [id: A, value: B][] =>
  ids.slice(0, values.length).map((id, at) => [id, values[at]!]);
