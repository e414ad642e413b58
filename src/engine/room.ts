import { Button } from './Button';
import type { DisplayObject } from './DisplayObject';
import type { Group } from './Group';
import { filledLists, type List } from './List';
import { type RowsLayout, rowsLayout } from './rows';
import { Scroller } from './Scroller';

/** So much stays free before a control. */
const GAP = 8;
/** So far a cell may reach over something: cells have edges of their own. */
const SLACK = 4;

interface Box {
  x: number;
  y: number;
  right: number;
  bottom: number;
}
const boxOf = ({ x, y, width, height, scaleX, scaleY }: DisplayObject): Box => ({
  ...{ x, y },
  right: x + width * scaleX,
  bottom: y + height * scaleY,
});
const meet = (one: Box, other: Box): boolean =>
  Math.min(one.right, other.right) - Math.max(one.x, other.x) > SLACK &&
  Math.min(one.bottom, other.bottom) - Math.max(one.y, other.y) > SLACK;

/** How far it is from the corner of a group to the right and lower edge of what holds it. */
function roomIn(group: Group): Pick<Box, 'right' | 'bottom'> {
  let [right, bottom] = [Number.POSITIVE_INFINITY, Number.POSITIVE_INFINITY];
  let [x, y] = [0, 0];
  for (let at: Group | null = group; at && !(at instanceof Scroller); at = at.parent) {
    if (at.askedWidth > 0) right = Math.min(right, at.askedWidth - x);
    if (at.askedHeight > 0) bottom = Math.min(bottom, at.askedHeight - y);
    if (at.scale !== 1) break;
    x += at.x - at.anchorOffsetX;
    y += at.y - at.anchorOffsetY;
  }
  return { right, bottom };
}

/** The window of a list that has got too long. Pages know nothing of it: where they put the list, the window goes, up to the same end. */
class Room extends Scroller {
  /** A list past its beginning has been put there by its page. */
  override bounces = false;

  override arrange(): void {
    const { x, y } = this.viewport!;
    if (x > 0) {
      if (this.horizontal) this.width += this.x - x;
      this.x = x;
    }
    if (y > 0) {
      if (this.vertical) this.height += this.y - y;
      this.y = y;
    }
    if (x > 0 || y > 0) this.viewport!.setPosition(Math.min(x, 0), Math.min(y, 0));
    super.arrange();
  }
}

/** Lets a list scroll whose cells would run under a control or out of their page. */
function keepInRoom(list: List): void {
  const { parent, x, y, scaleX: scale, cells } = list;
  if (!parent || parent instanceof Scroller || !list.layout || !cells.length) return;
  const places = cells.map((cell): Box => {
    const at = boxOf(cell);
    return { x: x + at.x * scale, y: y + at.y * scale, right: x + at.right * scale, bottom: y + at.bottom * scale };
  });
  const [first] = places as [Box];
  const edge = roomIn(parent);
  const controls = parent.children.filter(one => one instanceof Button).map(boxOf);
  const covered = controls.filter(control => places.some(place => meet(place, control)));
  const isOutside = places.some(place => place.right > edge.right + SLACK || place.bottom > edge.bottom + SLACK);
  if (!covered.length && !isOutside) return;
  const isBeside = (control: Box) => control.x >= first.right && control.y < first.bottom && control.bottom > first.y;
  const right = Math.min(edge.right, ...covered.filter(isBeside).map(control => control.x - GAP));
  const bottom = Math.min(edge.bottom, ...covered.filter(control => !isBeside(control)).map(control => control.y - GAP));
  if (right < first.right || bottom < first.bottom) return; // not even one has room there
  const end = { x: Math.max(...places.map(place => place.right)), y: Math.max(...places.map(place => place.bottom)) };
  const window = new Room();
  window.horizontal = end.x > right;
  window.vertical = end.y > bottom;
  parent.addChildAt(window, parent.getChildIndex(list));
  window.setPosition(x, y).width = Math.min(end.x, right) - x;
  const { lines } = (parent.layout ?? {}) as Partial<RowsLayout>;
  if (lines) parent.layout = rowsLayout(lines.map(line => line.map(part => (part === list ? window : part))));
  // Among rows it gets the height that they leave, as the list did.
  if (!lines || list.hasOwnHeight) window.height = Math.min(end.y, bottom) - y;
  Object.assign(list, { horizontalCenter: undefined, verticalCenter: undefined, right: undefined, bottom: undefined });
  window.viewport = list.setPosition(0, 0);
}

/** Operators write more rewards than a page has room for: whatever was filled since the last picture keeps to its place. */
export const keepAllInRoom = (): void => filledLists.settle('making room for a list', keepInRoom);
