/** The entries of a received list that are there: the zone may leave some out, or the whole list. */
export function present<T>(list: readonly (T | null | undefined)[] | null | undefined): T[] {
  return (list ?? []).filter((one): one is T => one !== null && one !== undefined);
}
