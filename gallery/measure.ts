import { mStage, uim } from '../src/core/live';
import { Button } from '../src/engine/Button';
import type { DisplayObject } from '../src/engine/DisplayObject';
import { Group } from '../src/engine/Group';
import { Input } from '../src/engine/Input';
import { Label } from '../src/engine/Label';
import { Scroller } from '../src/engine/Scroller';
import { cssColor } from '../src/engine/text';
import { renderer } from '../src/engine/view';
import { type Box, boxOf, common, isIn, nameOf, takesTaps } from './check';

/** Texts are this high at least on a phone, and differ so much from what lies behind them. */
const LEAST_SIZE = 16;
const LEAST_CONTRAST = 4.5;
/** Half of the box on which a finger hits a control surely, less a pixel of doubt. */
const FINGER = 32;
/** So much of the smaller one of two parts may lie under the other one. */
const MOST_COVERED = 0.2;
/** A square of the picture, in stage pixels, and how much its light may differ while it shows nothing. */
const SQUARE = 16;
const PLAIN = 0.012;
/** The picture is read at half its size: single sparks don't count. */
const SCALE = 0.5;

interface Part {
  object: DisplayObject;
  box: Box;
  /** The part of the stage in which it is shown. */
  view: Box;
}

const stageBox = (): Box => ({ x: 0, y: 0, right: mStage.stageWidth, bottom: mStage.stageHeight });
const areaOf = ({ x, y, right, bottom }: Box): number => Math.max(0, right - x) * Math.max(0, bottom - y);

/** What a player sees of a text: its signs, without the room around them. */
function inkOf(label: Label): Box {
  const { x, y, width, height } = label.ink;
  const start = label.localToGlobal(x, y + height * 0.15);
  const end = label.localToGlobal(x + width, y + height * 0.85);
  return { x: start.x, y: start.y, right: end.x, bottom: end.y };
}

/** The texts and controls of one window that can be seen. */
function partsIn(object: DisplayObject, view: Box, texts: Part[], controls: Part[]): void {
  if (!object.visible || object.alpha === 0) return;
  if (object instanceof Label) {
    if (object.text.trim()) texts.push({ object, box: inkOf(object), view });
    return;
  }
  const box = boxOf(object);
  if (takesTaps(object) && areaOf(common(box, view)) > 0) controls.push({ object, box, view });
  if (!(object instanceof Group) || object instanceof Input) return;
  const inside = object instanceof Scroller ? common(box, view) : view;
  for (const child of object.children) partsIn(child, inside, texts, controls);
}

const linear = (part: number): number => (part <= 0.03928 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4);
const LINEAR = Float32Array.from({ length: 256 }, (_, at) => linear(at / 255));
const lightOf = (red: number, green: number, blue: number): number =>
  0.2126 * LINEAR[red]! + 0.7152 * LINEAR[green]! + 0.0722 * LINEAR[blue]!;
const contrast = (a: number, b: number): number => (Math.max(a, b) + 0.05) / (Math.min(a, b) + 0.05);

const paper = document.createElement('canvas');
const pen = paper.getContext('2d', { willReadFrequently: true })!;

/** How light each point of the picture is, without the texts. */
class Ground {
  readonly width = Math.ceil(mStage.stageWidth * SCALE);
  readonly height = Math.ceil(mStage.stageHeight * SCALE);
  private readonly light: Float32Array;

  constructor(texts: readonly Part[]) {
    for (const { object } of texts) object.view.visible = false;
    renderer.render(mStage.view);
    Object.assign(paper, { width: this.width, height: this.height });
    pen.drawImage(mStage.canvas!, 0, 0, this.width, this.height);
    for (const { object } of texts) object.view.visible = true;
    const { data } = pen.getImageData(0, 0, this.width, this.height);
    this.light = Float32Array.from({ length: this.width * this.height }, (_, at) =>
      lightOf(data[4 * at]!, data[4 * at + 1]!, data[4 * at + 2]!),
    );
  }

  /** The light of every point of a box, from dark to bright. */
  lights(box: Box): Float32Array {
    const [left, right] = [Math.max(0, Math.floor(box.x * SCALE)), Math.min(this.width, Math.ceil(box.right * SCALE))];
    const [top, bottom] = [Math.max(0, Math.floor(box.y * SCALE)), Math.min(this.height, Math.ceil(box.bottom * SCALE))];
    const wide = Math.max(0, right - left);
    const found = new Float32Array(wide * Math.max(0, bottom - top));
    for (let y = top; y < bottom; y++)
      found.set(this.light.subarray(y * this.width + left, y * this.width + left + wide), (y - top) * wide);
    return found.sort();
  }
}

/** A colour of the theme or a table as light. */
function inkLight(color: number | string): number {
  pen.fillStyle = cssColor(color);
  const hex = Number.parseInt(String(pen.fillStyle).slice(1), 16);
  return lightOf((hex >> 16) & 255, (hex >> 8) & 255, hex & 255);
}

function textFaults({ object, box, view }: Part, ground: Ground): string[] {
  const label = object as Label;
  if (areaOf(common(box, view)) < areaOf(box) * 0.9) return [];
  const faults: string[] = [];
  const size = label.shownSize * Math.abs(object.localToGlobal(0, 1).y - object.localToGlobal(0, 0).y);
  if (!label.isExact && size < LEAST_SIZE - 0.5) faults.push(`"${label.text}" is ${size.toFixed(1)} high`);
  if (label.hasOutline || isOff(label)) return faults;
  const lights = ground.lights(box);
  for (const color of new Set(label.colors)) {
    const ink = inkLight(color);
    // Bright words are hard to read where it is brightest, dark ones where it is darkest.
    const isBright = ink > lights[lights.length >> 1]!;
    const worst = contrast(ink, lights[Math.floor(lights.length * (isBright ? 0.98 : 0.1))]!);
    if (worst < LEAST_CONTRAST) faults.push(`"${label.text}" has a contrast of ${worst.toFixed(1)}`);
  }
  return faults;
}

/** Something disabled, closed or half gone may be hard to read. */
function isOff(object: DisplayObject): boolean {
  for (let at: DisplayObject | null = object; at; at = at.parent)
    if (at.filter === 'grey' || at.alpha < 0.9 || (at instanceof Button && !at.enabled)) return true;
  return false;
}

/** From where a finger near a control should hit it, and nothing else takes the tap. */
function missedFrom({ object, box, view }: Part): boolean {
  const [x, y] = [(box.x + box.right) / 2, (box.y + box.bottom) / 2];
  if (x < view.x || x > view.right || y < view.y || y > view.bottom) return false;
  return [-FINGER, 0, FINGER].some(dx =>
    [-FINGER, 0, FINGER].some(dy => {
      const [u, v] = [x + dx, y + dy];
      if (u <= view.x || u >= view.right || v <= view.y || v >= view.bottom) return false;
      let found: DisplayObject | null = mStage.touches.find(u, v);
      if (isIn(found, object)) return false;
      while (found && !takesTaps(found)) found = found.parent;
      return !found || isIn(object, found);
    }),
  );
}

/** Texts on texts, controls on controls, and texts on controls that aren't theirs. */
function overlaps(texts: readonly Part[], controls: readonly Part[]): string[] {
  const all = [...texts, ...controls.filter(({ object }) => object instanceof Button)].map(part => ({
    ...part,
    box: common(part.box, part.view),
  }));
  const faults: string[] = [];
  for (const [at, one] of all.entries())
    for (const other of all.slice(at + 1)) {
      const shared = areaOf(common(one.box, other.box));
      if (shared === 0 || shared < MOST_COVERED * Math.min(areaOf(one.box), areaOf(other.box))) continue;
      if (isIn(one.object, other.object) || isIn(other.object, one.object)) continue;
      faults.push(`${titleOf(one.object)} and ${titleOf(other.object)} lie on each other`);
    }
  return faults;
}
const titleOf = (object: DisplayObject): string => (object instanceof Label ? `"${object.text}"` : nameOf(object));

/** The largest rectangle of a window in which nothing is to be seen, as a part of the window. */
function emptiness(window: Box, ground: Ground, texts: readonly Part[]): number {
  const columns = Math.floor((window.right - window.x) / SQUARE);
  const rows = Math.floor((window.bottom - window.y) / SQUARE);
  const heights = new Array<number>(columns + 1).fill(0);
  let largest = 0;
  for (let row = 0; row < rows; row++) {
    for (let column = 0; column < columns; column++) {
      const [x, y] = [window.x + column * SQUARE, window.y + row * SQUARE];
      const square = { x, y, right: x + SQUARE, bottom: y + SQUARE };
      const lights = ground.lights(square);
      const isPlain = lights.length > 0 && lights.at(-1)! - lights[0]! < PLAIN && !texts.some(({ box }) => areaOf(common(box, square)) > 0);
      heights[column] = isPlain ? heights[column]! + 1 : 0;
    }
    // The largest rectangle that stands on this row.
    for (let left = 0; left < columns; left++)
      for (let right = left, high = heights[left]!; right < columns && high > 0; right++) {
        high = Math.min(high, heights[right]!);
        largest = Math.max(largest, high * (right - left + 1));
      }
  }
  return largest / Math.max(1, columns * rows);
}

/** What is hard to read, to hit or to make out in the picture of the window on top. */
export function measure(): string[] {
  const window = uim.open.filter(({ parent, visible }) => parent && visible).at(-1) as (DisplayObject & { width: number }) | undefined;
  const root = window ?? mStage;
  const texts: Part[] = [];
  const controls: Part[] = [];
  partsIn(root, stageBox(), texts, controls);
  const ground = new Ground(texts);
  const faults = texts.flatMap(text => textFaults(text, ground));
  for (const control of controls)
    if (missedFrom(control)) faults.push(`${nameOf(control.object)} can't be hit on 66 x 66, though there is room`);
  faults.push(...overlaps(texts, controls));
  const empty = window ? emptiness(common(boxOf(window), stageBox()), ground, texts) : 0;
  if (empty > 1 / 3) faults.push(`${Math.round(empty * 100)} % of the window show nothing`);
  return [...new Set(faults)];
}
