import { mStage } from '../src/core/live';
import { Button, RadioButton } from '../src/engine/Button';
import type { DisplayObject } from '../src/engine/DisplayObject';
import { Group } from '../src/engine/Group';
import { Image } from '../src/engine/Image';
import { Input } from '../src/engine/Input';
import { Label } from '../src/engine/Label';
import { ItemRenderer, List } from '../src/engine/List';
import { Scroller } from '../src/engine/Scroller';
import { Rect } from '../src/engine/Shape';
import { Ticker } from '../src/ui/Ticker';
import { areaOf, type Box, boxOf, common, type Fault, isIn, isShade, nameOf, takesTaps } from './check';

/** So much of the smaller one of two parts may lie under the other one. */
const MOST_COVERED = 0.2;
/** What covers others on purpose is so large. */
const LEAST_SHEET = 40_000;

export interface Part {
  object: DisplayObject;
  box: Box;
  /** The part of the stage in which it is shown. */
  view: Box;
}

type Word = Label['words'][number];

export const pathOf = (object: DisplayObject): DisplayObject[] => (object.parent ? [...pathOf(object.parent), object] : [object]);

/** A picture that is large enough to cover others on purpose. */
const isGround = (object: DisplayObject): boolean =>
  object.visible && !(object instanceof Group) && !(object instanceof Rect && object.opacity === 0) && areaOf(boxOf(object)) > LEAST_SHEET;

/** Whether the ground of an open sheet lies on a part, or on a corner of it. */
export function isCovered({ object, box }: Part): boolean {
  const below = pathOf(object);
  return [box.x + 1, box.right - 1].some(x =>
    [box.y + 1, box.bottom - 1].some(y => {
      const above = pathOf(mStage.hit(x, y) ?? mStage);
      const fork = above.findIndex((one, at) => one !== below[at]);
      const holder = above[fork - 1];
      if (fork >= below.length || !(holder instanceof Group)) return false;
      if (holder.getChildIndex(above[fork]!) < holder.getChildIndex(below[fork]!)) return false;
      return above
        .slice(fork)
        .flatMap(one => (one instanceof Scroller ? [] : one instanceof Group ? one.children : [one]))
        .some(one => (isGround(one) || isShade(one)) && one.contains(x, y));
    }),
  );
}

/** What a player sees of a word: its signs, without the room above and below them. */
export function inkOf(label: Label, { x, y, width, height }: Word): Box {
  const start = label.localToGlobal(x, y + height * 0.2);
  const end = label.localToGlobal(x + width, y + height * 0.8);
  return { x: start.x, y: start.y, right: end.x, bottom: end.y };
}

const around = (boxes: readonly Box[]): Box => ({
  x: Math.min(...boxes.map(({ x }) => x)),
  y: Math.min(...boxes.map(({ y }) => y)),
  right: Math.max(...boxes.map(({ right }) => right)),
  bottom: Math.max(...boxes.map(({ bottom }) => bottom)),
});

/** Red dots and lines through old prices lie on words, not behind them. */
const isMark = (object: DisplayObject): boolean =>
  !(object instanceof Group) && (object.height <= 2 || (object instanceof Image && /^(h_hint|ui:dot)/.test(`${object.source}`)));

/** What can be seen of one window. */
export interface Parts {
  texts: Part[];
  controls: Part[];
  buttons: Part[];
  /** Lists without rows and scrollers without content. */
  bare: Part[];
  marks: DisplayObject[];
}

/** A list or scroller that shows nothing at all. */
const isBare = (object: DisplayObject): boolean => (object instanceof List || object instanceof Scroller) && !showsAny(object);
const showsAny = (object: DisplayObject): boolean =>
  object.visible && (object instanceof Group && !(object instanceof ItemRenderer) ? object.children.some(showsAny) : true);

export function partsIn(object: DisplayObject, view: Box, parts: Parts): void {
  const { texts, controls, buttons, bare, marks } = parts;
  if (!object.visible || object.alpha === 0) return;
  if (isMark(object)) marks.push(object);
  if (object instanceof Label) {
    if (object.text.trim()) texts.push({ object, box: around(object.words.map(word => inkOf(object, word))), view });
    return;
  }
  const box = boxOf(object);
  if (takesTaps(object) && areaOf(common(box, view)) > 0) controls.push({ object, box, view });
  if (object instanceof Button) buttons.push({ object, box, view });
  if (isBare(object)) bare.push({ object, box, view });
  if (!(object instanceof Group) || object instanceof Input) return;
  const inside = object instanceof Scroller || object instanceof Ticker ? common(box, view) : view;
  for (const child of object.children) partsIn(child, inside, parts);
}

/** Texts on texts, controls on controls, and texts on controls that aren't theirs. */
export function overlaps(texts: readonly Part[], controls: readonly Part[], most = MOST_COVERED): (Fault & { parts: DisplayObject[] })[] {
  const all = [...texts, ...controls.filter(({ object }) => object instanceof Button)].map(part => ({
    ...part,
    box: common(part.box, part.view),
  }));
  const faults: ReturnType<typeof overlaps> = [];
  for (const [at, one] of all.entries())
    for (const other of all.slice(at + 1)) {
      const box = common(one.box, other.box);
      const shared = areaOf(box);
      if (shared === 0 || shared < most * Math.min(areaOf(one.box), areaOf(other.box))) continue;
      if (isIn(one.object, other.object) || isIn(other.object, one.object)) continue;
      // The tabs of a window overlap, their words don't.
      if (one.object instanceof RadioButton && other.object instanceof RadioButton) continue;
      faults.push({
        text: `${titleOf(one.object)} and ${titleOf(other.object)} lie on each other`,
        box,
        parts: [one.object, other.object],
      });
    }
  return faults;
}
const titleOf = (object: DisplayObject): string => (object instanceof Label ? `"${object.text}"` : nameOf(object));
