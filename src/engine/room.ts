import { Button } from './Button';
import { type Box, overlap } from './box';
import type { DisplayObject, Point } from './DisplayObject';
import type { Group } from './Group';
import { filledLists, type List } from './List';
import { type RowsLayout, rowsLayout } from './rows';
import { Scroller } from './Scroller';

/** So much stays free before a control. */
const GAP = 8;
/** So far a cell may reach over something: cells have edges of their own. */
const SLACK = 4;

/** The places in a group, in its own measure. */
const placeOf = ({ x, y, width, height, scaleX, scaleY }: DisplayObject): Box => ({ x, y, width: width * scaleX, height: height * scaleY });
const rightOf = ({ x, width }: Box): number => x + width;
const bottomOf = ({ y, height }: Box): number => y + height;
function meet(one: Box, other: Box): boolean {
  const { width, height } = overlap(one, other);
  return width > SLACK && height > SLACK;
}

/** The right and lower edge of what holds a group, from the corner of the group. */
function roomIn(group: Group): Point {
  let [right, bottom] = [Number.POSITIVE_INFINITY, Number.POSITIVE_INFINITY];
  let [x, y] = [0, 0];
  for (let at: Group | null = group; at && !(at instanceof Scroller); at = at.parent) {
    if (at.askedWidth > 0) right = Math.min(right, at.askedWidth - x);
    if (at.askedHeight > 0) bottom = Math.min(bottom, at.askedHeight - y);
    if (at.scale !== 1) break;
    x += at.x - at.anchorOffsetX;
    y += at.y - at.anchorOffsetY;
  }
  return { x: right, y: bottom };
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
    const at = placeOf(cell);
    return { x: x + at.x * scale, y: y + at.y * scale, width: at.width * scale, height: at.height * scale };
  });
  const [first] = places as [Box];
  const end = { x: Math.max(...places.map(rightOf)), y: Math.max(...places.map(bottomOf)) };
  const edge = roomIn(parent);
  const controls = parent.children.filter(one => one instanceof Button).map(placeOf);
  const covered = controls.filter(control => places.some(place => meet(place, control)));
  if (!covered.length && end.x <= edge.x + SLACK && end.y <= edge.y + SLACK) return;
  const isBeside = (control: Box) => control.x >= rightOf(first) && control.y < bottomOf(first) && bottomOf(control) > first.y;
  const right = Math.min(edge.x, ...covered.filter(isBeside).map(control => control.x - GAP));
  const bottom = Math.min(edge.y, ...covered.filter(control => !isBeside(control)).map(control => control.y - GAP));
  if (right < rightOf(first) || bottom < bottomOf(first)) return; // not even one has room there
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
