import { COLORS } from '../src/art/palette';
import { mStage, uim } from '../src/core/live';
import { Button, RadioButton } from '../src/engine/Button';
import type { DisplayObject } from '../src/engine/DisplayObject';
import { Group } from '../src/engine/Group';
import { Input } from '../src/engine/Input';
import type { Label } from '../src/engine/Label';
import { ItemRenderer } from '../src/engine/List';
import { Scroller } from '../src/engine/Scroller';
import { cssColor } from '../src/engine/text';
import { renderer } from '../src/engine/view';
import { areaOf, type Box, boxOf, common, type Fault, isIn, nameOf, stageBox, takesTaps } from './check';
import { inkOf, isCovered, overlaps, type Part, type Parts, partsIn, pathOf } from './parts';

/** Texts are this high at least on a phone, and differ so much from what lies behind them. */
const LEAST_SIZE = 16;
const LEAST_CONTRAST = 4.5;
/** What is closed or not reached yet stands back. */
const LEAST_CONTRAST_OFF = 3;
/** Half of the box on which a finger hits a control surely, less a pixel of doubt. */
const FINGER = 32;
/** A control has the taps on so much room from side to side, however near its neighbours stand. It is measured in steps from its middle. */
const LEAST_ROOM = 36;
const STEP = 6;
const STEPS = [-27, -21, -15, -9, -3, 3, 9, 15, 21, 27];
/** A square of the picture, in stage pixels, and how much its light may differ while it shows nothing. */
const SQUARE = 16;
const PLAIN = 0.012;
/** So much of a window may show nothing. */
const MOST_EMPTY = 1 / 3;
/** A list without rows says so, when it has room for that. */
const LEAST_LIST = 20_000;
/** The lamp's light on a button, against one that is off, quiet or green. */
const LIT = 0.35;
/** The picture is read at half its size: single sparks don't count. */
const SCALE = 0.5;

const linear = (part: number): number => (part <= 0.03928 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4);
const LINEAR = Float32Array.from({ length: 256 }, (_, at) => linear(at / 255));
const lightOf = (red: number, green: number, blue: number): number =>
  0.2126 * LINEAR[red]! + 0.7152 * LINEAR[green]! + 0.0722 * LINEAR[blue]!;
const contrast = (a: number, b: number): number => (Math.max(a, b) + 0.05) / (Math.min(a, b) + 0.05);

const paper = document.createElement('canvas');
const pen = paper.getContext('2d', { willReadFrequently: true })!;

/** The picture without some of its objects, and how light each point of it is. */
class Ground {
  readonly width = Math.ceil(mStage.stageWidth * SCALE);
  readonly height = Math.ceil(mStage.stageHeight * SCALE);
  private readonly light: Float32Array;

  constructor(without: readonly DisplayObject[]) {
    for (const { view } of without) view.visible = false;
    // A quarter of the points takes a quarter of the time.
    renderer.resize(mStage.stageWidth, mStage.stageHeight, SCALE);
    renderer.render(mStage.view);
    Object.assign(paper, { width: this.width, height: this.height });
    pen.drawImage(mStage.canvas!, 0, 0, this.width, this.height);
    mStage.fitPage();
    for (const { view } of without) view.visible = true;
    const { data } = pen.getImageData(0, 0, this.width, this.height);
    this.light = new Float32Array(this.width * this.height);
    for (let at = 0; at < this.light.length; at++) this.light[at] = lightOf(data[4 * at]!, data[4 * at + 1]!, data[4 * at + 2]!);
  }

  /** The light of every point of a box, row by row. */
  lights(box: Box): Float32Array {
    const [left, right] = [Math.max(0, Math.floor(box.x * SCALE)), Math.min(this.width, Math.ceil(box.right * SCALE))];
    const [top, bottom] = [Math.max(0, Math.floor(box.y * SCALE)), Math.min(this.height, Math.ceil(box.bottom * SCALE))];
    const wide = Math.max(0, right - left);
    const found = new Float32Array(wide * Math.max(0, bottom - top));
    for (let y = top; y < bottom; y++)
      found.set(this.light.subarray(y * this.width + left, y * this.width + left + wide), (y - top) * wide);
    return found;
  }
}

/** A colour of the theme or a table as light. */
function inkLight(color: number | string): number {
  pen.fillStyle = cssColor(color);
  const hex = Number.parseInt(String(pen.fillStyle).slice(1), 16);
  return lightOf((hex >> 16) & 255, (hex >> 8) & 255, hex & 255);
}

/** Bright words are hard to read where it is brightest, dark ones where it is darkest. */
function contrastOf(color: number | string, lights: Float32Array): number {
  const ink = inkLight(color);
  const sorted = lights.toSorted();
  const isBright = ink > sorted[sorted.length >> 1]!;
  return contrast(ink, sorted[Math.floor(sorted.length * (isBright ? 0.98 : 0.1))]!);
}

function textFaults({ object, box, view }: Part, ground: Ground): Fault[] {
  const label = object as Label;
  if (areaOf(common(box, view)) < areaOf(box) * 0.9) return [];
  const faults: Fault[] = [];
  const [from, to] = [object.localToGlobal(0, 0), object.localToGlobal(0, 1)];
  const size = label.shownSize * Math.hypot(to.x - from.x, to.y - from.y); // it may lie on its side
  if (!label.isExact && size < LEAST_SIZE - 0.5) faults.push({ text: `"${label.text}" is ${size.toFixed(1)} high`, box });
  if (label.hasOutline || isOff(label)) return faults;
  for (const word of label.words) {
    const found = contrastOf(word.color, ground.lights(inkOf(label, word)));
    const least = word.color === COLORS.off ? LEAST_CONTRAST_OFF : LEAST_CONTRAST;
    if (found < least - 0.05) return [...faults, { text: `"${label.text}" has a contrast of ${found.toFixed(1)}`, box }];
  }
  return faults;
}

/** Something disabled, closed or half gone may be hard to read. */
function isOff(object: DisplayObject): boolean {
  for (let at: DisplayObject | null = object; at; at = at.parent)
    if (at.filter === 'grey' || at.alpha < 0.9 || (at instanceof Button && !at.enabled)) return true;
  return false;
}

/** What has the taps of a finger that is near enough to a control and to no other one. */
function missedTo({ object, box, view }: Part): DisplayObject | null {
  const [x, y] = [(box.x + box.right) / 2, (box.y + box.bottom) / 2];
  const sees = (u: number, v: number): boolean => u > view.x && u < view.right && v > view.y && v < view.bottom;
  if (!sees(x, y) || !isIn(mStage.touches.find(x, y), object)) return null;
  for (const dx of [-FINGER, 0, FINGER])
    for (const dy of [-FINGER, 0, FINGER]) {
      if (!sees(x + dx, y + dy)) continue;
      const found = mStage.touches.find(x + dx, y + dy);
      if (isIn(found, object)) continue;
      let owner: DisplayObject | null = found;
      while (owner && !takesTaps(owner) && !(owner instanceof ItemRenderer && owner.isChoice)) owner = owner.parent;
      if (!owner || (isIn(object, owner) && Math.max(owner.width, owner.height) > 4 * FINGER)) return found;
    }
  return null;
}

/** Whether neighbours leave a control so little room that a finger may hit them instead. */
function isCrowded({ object, box, view }: Part): boolean {
  const [x, y] = [(box.x + box.right) / 2, (box.y + box.bottom) / 2];
  const hits = (dx: number, dy: number): boolean =>
    x + dx <= view.x ||
    x + dx >= view.right ||
    y + dy <= view.y ||
    y + dy >= view.bottom ||
    isIn(mStage.touches.find(x + dx, y + dy), object);
  const room = (along: (way: number) => boolean): boolean => STEPS.filter(along).length * STEP >= LEAST_ROOM;
  return (
    hits(0, 0) &&
    !((box.right - box.x >= LEAST_ROOM || room(way => hits(way, 0))) && (box.bottom - box.y >= LEAST_ROOM || room(way => hits(0, way))))
  );
}

/** The lit buttons of a window, or of one row of it, when there are several: they say nothing then. */
function rivals(controls: readonly Part[]): Fault[] {
  const lit = controls.filter(({ object }) => object instanceof Button && object.enabled && object.ground.source === 'ui:button.main');
  const first = new Map<DisplayObject | undefined, string>();
  return lit.flatMap(({ object, box }) => {
    const place = pathOf(object).findLast(one => one instanceof ItemRenderer);
    const other = first.get(place);
    first.set(place, other ?? nameOf(object));
    return other ? [{ text: `${other} and ${nameOf(object)} are both lit`, box }] : [];
  });
}

/** A button that is off looks so, and one that is lit does something. */
function liars(buttons: readonly Part[], ground: Ground): Fault[] {
  // Some windows close wherever they are touched. Every tap reaches the stage in the end.
  const isHeard = (object: DisplayObject | null): boolean =>
    !!object &&
    object !== mStage &&
    (object.hears('tap') || (!(object instanceof Button) && object.hears('end')) || isHeard(object.parent));
  return buttons.flatMap(({ object, box, view }) => {
    const lights = ground.lights(common(box, view)).toSorted();
    const isLit = lights.length > 0 && lights[lights.length >> 1]! > LIT;
    const { enabled } = object as Button;
    if (!isLit || object instanceof RadioButton || (enabled && isHeard(object))) return [];
    return [{ text: `${nameOf(object)} is lit, but ${enabled ? 'does nothing' : 'disabled'}`, box }];
  });
}

/** Large lists that are empty without a word. */
const silent = (bare: readonly Part[], texts: readonly Part[]): Fault[] =>
  bare.flatMap(({ object, box, view }) => {
    const place = common(box, view);
    const isSpokenFor = texts.some(text => areaOf(common(text.box, place)) > 0);
    return areaOf(place) < LEAST_LIST || isSpokenFor ? [] : [{ text: `${nameOf(object)} is empty and says nothing`, box: place }];
  });

/** The largest rectangle of squares that all show nothing. */
function largestOf(window: Box, isEmpty: (square: Box) => boolean): Box {
  const columns = Math.floor((window.right - window.x) / SQUARE);
  const rows = Math.floor((window.bottom - window.y) / SQUARE);
  const heights = new Array<number>(columns + 1).fill(0);
  let largest: Box = { ...window, right: window.x };
  for (let row = 0; row < rows; row++) {
    const y = window.y + row * SQUARE;
    for (let column = 0; column < columns; column++) {
      const x = window.x + column * SQUARE;
      heights[column] = isEmpty({ x, y, right: x + SQUARE, bottom: y + SQUARE }) ? heights[column]! + 1 : 0;
    }
    // The largest one that stands on this row.
    for (let left = 0; left < columns; left++)
      for (let right = left, high = heights[left]!; right < columns && high > 0; right++) {
        high = Math.min(high, heights[right]!);
        if (high * (right - left + 1) * SQUARE ** 2 <= areaOf(largest)) continue;
        const x = window.x + left * SQUARE;
        largest = { x, y: y - (high - 1) * SQUARE, right: x + (right - left + 1) * SQUARE, bottom: y + SQUARE };
      }
  }
  return largest;
}

/** Where a list says that it is empty, it has said enough. */
function spokenFor({ object, box }: Part): Box {
  if (object.name !== 'empty') return box;
  let holder: DisplayObject = object;
  while (holder.parent && !(holder instanceof Scroller)) holder = holder.parent;
  return boxOf(holder instanceof Scroller ? holder : object.parent!);
}

/** The fields of a window, in which there is nothing until somebody writes it. */
const fieldsIn = (object: DisplayObject): DisplayObject[] =>
  object instanceof Input ? [object] : object instanceof Group ? object.children.flatMap(fieldsIn) : [];

/** The largest part of a window that shows nothing of it, and no world behind it either. */
function emptiness(window: DisplayObject, ground: Ground, texts: readonly Part[]): Fault[] {
  const box = common(boxOf(window), stageBox());
  const said = [...texts.map(spokenFor), ...fieldsIn(window).map(boxOf)];
  const isPlain = (square: Box): boolean => {
    const lights = ground.lights(square);
    return lights.length > 0 && Math.max(...lights) - Math.min(...lights) < PLAIN && !said.some(one => areaOf(common(one, square)) > 0);
  };
  const isLarge = (found: Box): boolean => areaOf(found) > MOST_EMPTY * areaOf(box);
  if (!isLarge(largestOf(box, isPlain))) return [];
  const world = new Ground([window]);
  const found = largestOf(box, square => isPlain(square) && ground.lights(square).some((light, at) => light !== world.lights(square)[at]));
  return isLarge(found) ? [{ text: `${Math.round((100 * areaOf(found)) / areaOf(box))} % of the window show nothing`, box: found }] : [];
}

/** What is hard to read, to hit or to make out in the picture of the window on top. */
export function measure(): Fault[] {
  const window = uim.open.filter(({ parent, visible }) => parent && visible).at(-1) as unknown as DisplayObject | undefined;
  const parts: Parts = { texts: [], controls: [], buttons: [], bare: [], marks: [] };
  partsIn(window ?? mStage, stageBox(), parts);
  const { controls, buttons, bare, marks } = parts;
  const ground = new Ground([...parts.texts.map(({ object }) => object), ...marks]);
  const texts = parts.texts.filter(text => !isCovered(text));
  const faults = texts.flatMap(text => textFaults(text, ground));
  for (const control of controls) {
    const taker = missedTo(control);
    const text = `${nameOf(control.object)} can't be hit on 66 x 66, though there is room: ${taker && nameOf(taker)} has the taps`;
    if (taker) faults.push({ text, box: control.box });
  }
  for (const control of controls)
    if (isCrowded(control)) faults.push({ text: `${nameOf(control.object)} stands too near to its neighbours`, box: control.box });
  faults.push(...overlaps(texts, controls), ...liars(buttons, ground), ...silent(bare, texts));
  if (window) faults.push(...rivals(controls), ...emptiness(window, ground, texts));
  return faults;
}
