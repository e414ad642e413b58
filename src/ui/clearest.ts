import { type Box, boxOf, overlap } from '../engine/box';
import type { DisplayObject } from '../engine/DisplayObject';
import { Group } from '../engine/Group';
import { Label } from '../engine/Label';
import { Scroller } from '../engine/Scroller';

const STEP = 16;
/** A point of a window in which there is nothing to read costs so much, against one of a word or a control. */
const FRAME = 0.5;
/** What a pixel of the way from the wish costs. */
const WAY = 3;
/** Larger groups that hear taps are windows or lists, not controls. */
const LARGEST = 20_000;

/** What two boxes have in common. */
function shared(a: Box, b: Box): number {
  const { width, height } = overlap(a, b);
  return Math.max(0, width) * Math.max(0, height);
}

/** The boxes of all that is read or pressed in a view, as far as its lists show it. */
export function said(view: DisplayObject, shown: Box, found: Box[] = []): Box[] {
  if (!view.visible || view.alpha === 0) return found;
  const box = boxOf(view);
  if (view instanceof Label ? view.text : view.hears('tap') && box.width * box.height < LARGEST) {
    if (shared(box, shown) > 0) found.push(box);
  } else if (view instanceof Group) for (const child of view.children) said(child, view instanceof Scroller ? box : shown, found);
  return found;
}

/** The place within some room where a box covers least of what is said in windows and around them and of what else is taken, and lies near its wish. */
export function clearest(
  wish: Box,
  room: Box,
  windows: readonly DisplayObject[],
  around: readonly DisplayObject[],
  taken: readonly Box[],
): Box {
  const words = [...taken, ...[...windows, ...around].flatMap(view => said(view, room))];
  const frames = windows.map(window => boxOf(window));
  if ([...words, ...frames].every(word => shared(wish, word) === 0)) return wish;
  let best = wish;
  let least = Number.POSITIVE_INFINITY;
  /** Ends as soon as a place costs more than the best one. */
  const cost = (place: Box): number => {
    let sum = WAY * Math.hypot(place.x - wish.x, place.y - wish.y);
    for (let at = 0; at < frames.length && sum < least; at++) sum += FRAME * shared(place, frames[at]!);
    for (let at = 0; at < words.length && sum < least; at++) sum += shared(place, words[at]!);
    return sum;
  };
  least = cost(wish);
  for (let y = room.y; y + wish.height <= room.y + room.height; y += STEP)
    for (let x = room.x; x + wish.width <= room.x + room.width; x += STEP) {
      const place = { ...wish, x, y };
      const found = cost(place);
      if (found < least) [best, least] = [place, found];
    }
  return best;
}
