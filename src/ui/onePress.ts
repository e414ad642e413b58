import type { Box } from '../core/box';
import { uim } from '../core/live';
import { clock } from '../engine/clock';
import type { DisplayObject } from '../engine/DisplayObject';
import { Group } from '../engine/Group';
import { Image } from '../engine/Image';
import { Label } from '../engine/Label';
import type { Stage } from '../engine/Stage';
import { Press } from '../net/Press';
import { boxOf } from './clearest';
import { BagEquipRender } from './item/BagEquipRender';
import { baseLayer, type LayerName } from './MainLayer';

/** A second tap sooner than this belongs to the first one, and who reads what has changed needs so long. */
const DOUBLE = 400;
/** Some requests get no answer. */
const PATIENCE = 1000;
/** What an answer changes is seen with the next picture. */
const DRAWN = 50;
const FINGER = 24;
/** The price of a button stands so near to it. */
const BESIDE = 40;
/** Of "35/10" only the price counts, not what the player has, and a countdown runs by itself. */
const PASSING = /[\d.]+[万亿]?(?=\/)|\d+(:\d+)+/g;
const CALLS = /^(h_hint|ui:glow)/;
/** The keys of a fight: each tap on them counts, and on the map. */
export const fightKeys = new WeakSet<DisplayObject>();
/** A press in a window may lead to a map that the window hides. */
const HOME: readonly LayerName[] = ['sceneLayer', 'mainLayer'];

type Tap = (target: DisplayObject) => void;

/** The layer of a view, and the view in it that holds this one. */
function standOf(view: DisplayObject): { layer: DisplayObject | null; window: DisplayObject } {
  let window = view;
  while (window.parent && !window.parent.name.endsWith('Layer')) window = window.parent;
  return { layer: window.parent, window };
}
const isAt = (target: DisplayObject, ...layers: readonly LayerName[]): boolean => {
  const { layer } = standOf(target);
  return !layer || layers.some(name => layer === baseLayer.get(name));
};
const isMap = (target: DisplayObject): boolean => isAt(target, 'sceneLayer');
const isKey = (target: DisplayObject | null): boolean => !!target && (fightKeys.has(target) || isKey(target.parent));

const near = (a: Box, b: Box): boolean =>
  a.x < b.x + b.width + BESIDE && b.x < a.x + a.width + BESIDE && a.y < b.y + b.height + BESIDE && b.y < a.y + a.height + BESIDE;

/** What one reads and sees on a control and beside it. Red dots and glows only call. */
function meaningOf(control: DisplayObject): string {
  const box = boxOf(control);
  const found = new Set<unknown>();
  const look = (view: DisplayObject): void => {
    if (!view.visible) return;
    const isCell = view instanceof BagEquipRender;
    if (view instanceof Group && !isCell) view.children.forEach(look);
    else if (near(boxOf(view), box)) {
      if (isCell) found.add(view.data?.itemId);
      else if (view instanceof Label) found.add(view.text.replace(PASSING, ''));
      else if (view instanceof Image && !CALLS.test(String(view.source))) found.add(view.source);
    }
  };
  look(standOf(control).window);
  found.delete('');
  return [...found].join();
}

/** What stands on a button. */
const labelOf = (target: DisplayObject): unknown => (target as { label?: unknown }).label;

/** What is open, with the questions over it. */
const windows = (): string => [baseLayer.get('alertLayer').numChildren, ...uim.open.map(({ uiType }) => uiType)].join();

/**
 * What a press does, it does once. Two quick taps are a habit: when the first one has asked the zone for something, or has brought something
 * else under the finger, the second one belongs to it. Who taps on and on means each tap: it waits for the answer to the one before, and
 * is lost only when its place has come to mean something else. Nobody means a second order for real money.
 */
class Presses {
  private x = 0;
  private y = 0;
  /** The last press that counted, what it has pressed, and what that meant. */
  private press = new Press();
  private target?: DisplayObject;
  private wasMap = true;
  private meaning = '';
  private label: unknown;
  /** It has opened or closed something. */
  private turned = false;
  /** When the finger was last here, and how many taps have followed so quickly on each other. */
  private tappedAt = 0;
  private run = 0;
  /** Taps that count and wait for their turn. */
  private owed = 0;
  private tap: Tap = () => undefined;

  constructor(private readonly stage: Stage) {
    clock.onFrame(() => this.pay());
  }

  private isHere(x: number, y: number): boolean {
    return Math.hypot(x - this.x, y - this.y) < FINGER;
  }

  /** Something else has just come under the finger: who touches it still means what was there. */
  isEcho(target: DisplayObject, x: number, y: number): boolean {
    if (!this.isHere(x, y) || this.stage.touches.at - this.press.at >= DOUBLE) return false;
    const isOther = isMap(target) ? !this.wasMap : target !== this.target && !this.press.hasAsked;
    const isOtherPage = target === this.target && !this.press.hasAsked && labelOf(target) !== this.label;
    return this.turned || ((isOther || isOtherPage) && !isKey(target));
  }

  take(target: DisplayObject, x: number, y: number, tap: Tap): void {
    const now = this.stage.touches.at;
    const isHere = this.isHere(x, y);
    this.run = isHere && now - this.tappedAt < DOUBLE ? this.run + 1 : 1;
    Object.assign(this, { x, y, tap, tappedAt: now });
    if (!isHere || !this.press.hasAsked || isMap(target) || isKey(target)) {
      this.owed = 0;
      this.run = 1;
      return this.make(target);
    }
    if (this.run === 2 || (this.run > 2 && this.press.orders)) return;
    this.owed += this.run === 3 ? 2 : 1;
    this.pay();
  }

  /** The next tap that waits has its turn when the zone has answered the one before. */
  private pay(): void {
    if (!this.owed) return;
    const { at, answeredAt = at + PATIENCE, hasAsked } = this.press;
    const seenAt = hasAsked ? answeredAt + DRAWN : at;
    if (clock.now < seenAt) return;
    const target = this.stage.touches.find(this.x, this.y);
    const isRead = this.tappedAt - (this.press.answeredAt === undefined ? at : seenAt) >= DOUBLE;
    const isMeant = !isMap(target) && (isRead || meaningOf(target) === this.meaning);
    this.owed = isMeant && clock.now - this.tappedAt < PATIENCE ? this.owed - 1 : 0;
    if (isMeant) this.make(target);
  }

  private make(target: DisplayObject): void {
    const open = windows();
    this.wasMap = isMap(target);
    const free = this.wasMap || isKey(target);
    this.target = target;
    this.meaning = free ? '' : meaningOf(target);
    this.label = labelOf(target);
    this.press = new Press(!isAt(target, ...HOME));
    if (free) this.tap(target);
    else this.press.run(() => this.tap(target));
    this.turned = !free && windows() !== open;
  }
}

export function pressOnce(stage: Stage): void {
  const presses = new Presses(stage);
  stage.touches.isEcho = (target, x, y) => presses.isEcho(target, x, y);
  stage.touches.takes = (target, x, y, tap) => presses.take(target, x, y, tap);
}
