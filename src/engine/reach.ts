import { Component } from './Component';
import type { DisplayObject, Point } from './DisplayObject';
import { awayFrom, isForOneFinger } from './device';
import { Group } from './Group';
import { ItemRenderer } from './List';

/** Rows of a list whose taps do nothing leave them to what stands beside them. */
const isControl = (object: DisplayObject): boolean =>
  object instanceof ItemRenderer ? object.isChoice : object.handCursor || object.hears('tap');

export const isIn = (object: DisplayObject | null, holder: DisplayObject): boolean => {
  for (let at = object; at; at = at.parent) if (at === holder) return true;
  return false;
};

/** Every control that can be seen among these objects and in them. */
function* controlsIn(objects: readonly DisplayObject[]): Generator<DisplayObject> {
  for (const object of objects) {
    if (!object.visible) continue;
    if (isControl(object)) yield object;
    if (object instanceof Group && object.touchChildren) yield* controlsIn(object.children);
  }
}

/** The controls of the window that is touched, and those in front of it: what stands behind it belongs to something that it covers. */
function* controlsAround(touched: DisplayObject): Generator<DisplayObject> {
  let window: DisplayObject = touched;
  for (let at = touched.parent; at; at = at.parent) if (at instanceof Component) window = at;
  yield* controlsIn([window]);
  for (let at = window; at.parent; at = at.parent) yield* controlsIn(at.parent.children.slice(at.parent.getChildIndex(at) + 1));
}

const between = (value: number, least: number, most: number): number => Math.max(least, Math.min(most, value));
const distance = (a: Point, b: Point): number => Math.hypot(a.x - b.x, a.y - b.y);

/**
 * Whether a control has a touch on the one that it lies on. A small owner, as the cell below a cross on its corner, keeps what is nearer to its
 * own middle; on a row, a window or the map there is room beside the control.
 */
function liesOn(middle: Point, owner: DisplayObject, finger: Point): boolean {
  const local = owner.globalToLocal(middle.x, middle.y);
  if (owner.hit(local.x, local.y) === null) return false;
  return (
    !isForOneFinger(owner.width, owner.height) ||
    distance(finger, middle) < distance(finger, owner.localToGlobal(owner.width / 2, owner.height / 2))
  );
}

/**
 * What a finger at a point of the stage touches. Fingers are broader than many controls: each takes touches in a box around its middle
 * that a finger hits surely, as far as no neighbour is nearer.
 */
export function reach(stage: Group, x: number, y: number): DisplayObject {
  const finger = { x, y };
  const touched = stage.hit(x, y) ?? stage;
  let owner: DisplayObject | null = touched;
  while (owner && !isControl(owner)) owner = owner.parent;
  let found = touched;
  let nearest = Number.POSITIVE_INFINITY;
  let best: DisplayObject | null = null;
  for (const control of controlsAround(touched)) {
    const start = control.localToGlobal(0, 0);
    const end = control.localToGlobal(control.width, control.height);
    const middle = { x: (start.x + end.x) / 2, y: (start.y + end.y) / 2 };
    const [wide, high] = [Math.abs(end.x - start.x) / 2, Math.abs(end.y - start.y) / 2];
    const away = awayFrom(x - middle.x, y - middle.y, wide, high);
    if (away === Number.POSITIVE_INFINITY || (owner && (isIn(owner, control) || !liesOn(middle, owner, finger)))) continue;
    if (away >= nearest && !(best && liesOn(middle, best, finger))) continue;
    // Its point next to the finger may be empty, as the corner of a disc is.
    const edge = { x: between(x, middle.x - wide + 1, middle.x + wide - 1), y: between(y, middle.y - high + 1, middle.y + high - 1) };
    const isSmall = awayFrom(x - middle.x, y - middle.y, 0, 0) < Number.POSITIVE_INFINITY;
    const target = (isSmall ? [edge, middle] : [edge]).map(point => stage.hit(point.x, point.y)).find(one => isIn(one, control));
    if (!target) continue;
    found = target;
    nearest = away;
    best = control;
  }
  return found;
}
