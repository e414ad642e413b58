import { sceneManager } from '../../core/live';
import { apart, type Box } from '../../engine/box';
import type { DamageRow } from '../rows';
import type { BloodMovie } from './BloodMovie';

/** The least room that a number needs, and what stays free beside and between numbers. */
const LEAST = 36;
const HIGH = 32;
const GAP = 14;

/** So many steps a number gives way at most, and upwards. */
const FAR = 4;
const RISES = 2;
/** Half steps to both sides. */
const HALVES = Array.from({ length: 4 * FAR + 1 }, (_, at) => at / 2 - FAR);
/** Steps aside, in widths, and away from the figure, in lines: the nearest first. Those towards it lead to its side and count twice. */
const STEPS = HALVES.flatMap(aside => HALVES.map(away => ({ aside, away, far: Math.hypot(2 * aside, away < 0 ? 2 * away : away) })))
  .filter(({ aside, away }) => Math.abs(aside) >= 1 || away >= 0)
  .sort((a, b) => a.far - b.far);

/**
 * Whole packs are hit at once, and hit back: a number that would rest on another one, or behind a word of the screen, could not be read.
 * It rests beside them, and off the names of the map as long as there is room. Gives how far its flight moves; hits give way upwards or
 * to the side, and what falls below its figure only away from it.
 */
export function asideOf(
  movie: BloodMovie,
  row: DamageRow,
  x: number,
  y: number,
  others: readonly object[],
): readonly [x: number, y: number] {
  const [startX = 0, startY = 0] = row.startarr?.[0] ?? [];
  const [stopX = 0, stopY = 0] = row.stoparr?.[0] ?? [];
  // Important ones pop up far larger than they rest.
  const grown = (row.enlarge / 100) * (row.hierarchy ? 1.3 : 1);
  const width = Math.max(LEAST, 2 * movie.anchorOffsetX) * grown + GAP;
  const height = HIGH * grown;
  const wish = { x: x + startX + stopX - width / 2, y: y + startY + stopY - height / 2, width, height };
  const falls = startY + stopY > 0;
  const line = falls ? height : -height;
  const placeAt = ({ aside, away }: (typeof STEPS)[number]): Box => ({ ...wish, x: wish.x + aside * width, y: wish.y + away * line });
  const places = STEPS.filter(({ away }) => (falls ? away >= 0 : away <= RISES)).map(placeAt);
  const free = (...taken: readonly Box[]): Box | undefined => places.find(one => taken.every(other => apart(one, other)));
  const reach = { x: wish.x - FAR * width, y: wish.y - FAR * height, width: (2 * FAR + 1) * width, height: (2 * FAR + 1) * height };
  const near = (box: Box | null): box is Box => !!box && !apart(box, reach);
  const covered = sceneManager.covered.filter(near);
  const resting = (others as readonly BloodMovie[]).filter(({ rest }) => near(rest));
  const boxes = resting.map(({ rest }) => rest!);
  let place = free(...covered, ...boxes, ...sceneManager.names.filter(near));
  // In the thickest fight, those make room that have been read longest.
  for (let read = 0; !place && read <= boxes.length; read++) place = free(...covered, ...boxes.slice(read));
  place ??= wish;
  for (const other of resting) if (!apart(other.rest!, place)) other.giveWay();
  movie.rest = place;
  return [place.x - wish.x, place.y - wish.y];
}
