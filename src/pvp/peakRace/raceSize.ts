import { gd } from '../../core/live';

interface RaceSize {
  /** It holds for so many zones at the most. */
  zones: number;
  groups: number;
  /** The rewards that are paid: a row of `pvpsingle`. */
  tier: number;
}
const USUAL: readonly RaceSize[] = [
  { zones: 4, groups: 3, tier: 1 },
  { zones: Number.POSITIVE_INFINITY, groups: 8, tier: 2 },
];
const TWO_ZONE: readonly RaceSize[] = [
  { zones: 4, groups: 3, tier: 3 },
  { zones: 8, groups: 6, tier: 4 },
  { zones: Number.POSITIVE_INFINITY, groups: 8, tier: 5 },
];

/** How large the race is: the more zones take part, the more groups there are. */
export function raceSize(): RaceSize {
  const { kuafuNum, newCrossCount } = gd.peakRace;
  const [sizes, zones] = gd.peakRace.isMidKuafu() ? [TWO_ZONE, newCrossCount] : [USUAL, kuafuNum];
  return sizes.find(size => zones <= size.zones)!;
}
export const groupsOfRace = (): string[] => gd.peakRace.groupNames.slice(0, raceSize().groups);

/** A setting that is another one for the two-zone race. */
export const bySize =
  <Value>(usual: () => Value, twoZone: () => Value) =>
  (): Value =>
    (gd.peakRace.isMidKuafu() ? twoZone : usual)();
