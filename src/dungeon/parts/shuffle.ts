/** Puts a list into a random order, in its place. */
export function shuffle<T>(list: T[]): T[] {
  for (let last = list.length - 1; last > 0; last--) {
    const at = Math.floor(Math.random() * (last + 1));
    [list[at], list[last]] = [list[last]!, list[at]!];
  }
  return list;
}
