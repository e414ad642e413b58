import { uim } from '../core/live';
import { clock } from '../engine/clock';
import type { DisplayObject } from '../engine/DisplayObject';
import { ItemRenderer } from '../engine/List';
import type { Stage } from '../engine/Stage';
import type { TakesTaps, Tap } from '../engine/TouchInput';
import { Press } from '../net/Press';
import { homePlaces } from './homePlaces';
import type { CellRecord } from './item/CellRecord';
import { baseLayer } from './MainLayer';
import { UIBase } from './UIBase';
import { viewInLayer, wordsAt } from './wordsAt';

/** A tap that follows sooner belongs to the one before. */
export const SOON = 400;
/** Nobody can hold back his finger from what he has seen for a shorter time. */
const SEEN = 300;
/** Some requests get no answer. */
const PATIENCE = 2000;
/** What an answer changes is seen with the next picture. */
const DRAWN = 50;
const FINGER = 24;
/** The keys of a fight: each tap on them counts, and on the map. */
export const fightKeys = new WeakSet<DisplayObject>();
/** What unfolds a list and folds it again: a second tap out of habit leaves the list open. */
export const folders = new WeakSet<DisplayObject>();

/** What nothing else takes is for the map. */
const layerOf = (view: DisplayObject): string => viewInLayer(view).parent?.name ?? 'sceneLayer';
const isKey = (view: DisplayObject | null): boolean => !!view && (fightKeys.has(view) || isKey(view.parent));
const isOfFight = (view: DisplayObject): boolean => layerOf(view) === 'sceneLayer' || isKey(view);

const labelOf = (control: DisplayObject): unknown => (control as { label?: unknown }).label;

/** Which of the player's things lies in the cell there, and whether it is marked as chosen. */
function thingAt(control: DisplayObject | null): { thing?: string; isChosen?: boolean } {
  if (!control || control instanceof ItemRenderer) {
    const { lid, selected } = (control?.data as CellRecord | undefined) ?? {};
    return lid ? { thing: String(lid), isChosen: !!selected } : {};
  }
  return thingAt(control.parent);
}

/** In which rows of lists a control lies: a long list shows other rows in the same cells. */
const rowOf = (control: DisplayObject | null): string =>
  control ? rowOf(control.parent) + (control instanceof ItemRenderer ? `/${control.itemIndex}` : '') : '';

/** What is open, with the questions over it and the panel of all windows. */
const windows = (): string => [baseLayer.get('alertLayer').numChildren, homePlaces.chooses, ...uim.open.map(({ uiType }) => uiType)].join();

/** A press: where and on what, what stood there, and what the zone was asked. */
interface Pressed {
  readonly tap: Tap;
  readonly target: DisplayObject;
  readonly isFight: boolean;
  readonly label: unknown;
  readonly row: string;
  readonly thing?: string;
  readonly isChosen?: boolean;
  readonly asked: Press;
  /** What the player reads there since, until the zone answers. */
  words: string;
  /** It has opened or closed a window. */
  turned: boolean;
}

/** Whether a control has just come into the place of a press, or has just come to mean something else. */
function isNew(control: DisplayObject, { target, isFight, label, row, words, asked, turned }: Pressed, at: number): boolean {
  const isSoon = at - asked.at < SOON;
  if (!isSoon && at - (asked.answeredAt ?? asked.at) >= SEEN) return false;
  if (isFight) return !isOfFight(control) || (isKey(target) && !isKey(control));
  if (isSoon && (turned || folders.has(target))) return true;
  return asked.hasAsked ? wordsAt(control) !== words : control !== target || labelOf(control) !== label || rowOf(control) !== row;
}

/**
 * A tap means what the player has seen there:
 * - What has come under his finger a moment ago isn't meant.
 * - Two quick taps are a habit: where the first one has asked the zone for something, it has done all. Who taps on and on means each tap,
 *   and each waits for the answer to the one before. Nobody means a second order for real money.
 * - Where a tap chooses a thing or takes it away, a double tap, with which other lists act, does it once. Who taps on and on takes away
 *   whatever follows.
 * - Every other tap counts at once.
 */
class Presses implements TakesTaps {
  private last?: Pressed;
  private tappedAt = 0;
  /** Taps that have followed so quickly on each other, and how many of them have had their turn. */
  private taps = 0;
  private done = 0;
  /** One of them was left out, since another thing had come under the finger: he means the next. */
  private tapsOn = false;

  constructor(private readonly stage: Stage) {
    clock.onFrame(() => this.goOn());
  }

  /** The last press, if it was in the same place. */
  private before({ x, y }: Tap): Pressed | undefined {
    const { last } = this;
    return last && Math.hypot(x - last.tap.x, y - last.tap.y) < FINGER ? last : undefined;
  }

  isEcho(tap: Tap): boolean {
    const target = tap.find(tap);
    if (target instanceof UIBase && target.isUnseen) return true;
    const before = this.before(tap);
    return !!before && isNew(tap.find(before.tap), before, this.stage.touches.at);
  }

  take(tap: Tap): void {
    const { at } = this.stage.touches;
    const before = this.before(tap);
    const isSoon = !!before && (at - this.tappedAt < SOON || this.waits);
    this.tappedAt = at;
    this.tapsOn &&= isSoon;
    if (before?.asked.orders && at - before.asked.at < PATIENCE) return;
    if (isSoon && !before.isFight) {
      const { thing, isChosen } = thingAt(tap.find(before.tap));
      const isOther = thing !== before.thing;
      if (isOther && !this.tapsOn) {
        this.tapsOn = true;
        return;
      }
      if (!isOther && isChosen !== before.isChosen) return;
      if ((!isOther || this.waits) && before.asked.hasAsked && tap.find(before.tap) === tap.find(tap)) {
        this.taps++;
        return;
      }
    }
    this.taps = 1;
    this.done = 0;
    this.make(tap);
  }

  private get waits(): boolean {
    return this.taps > 2 && this.done < this.taps;
  }
  private goOn(): void {
    const { last } = this;
    if (!last || !this.waits) return;
    const { at, answeredAt, hasAsked } = last.asked;
    if (hasAsked && clock.now < (answeredAt === undefined ? at + PATIENCE : answeredAt + DRAWN)) return;
    const control = last.tap.find(last.tap);
    // Who taps again since nothing has happened means the thing that he sees there.
    if (isNew(control, last, this.tappedAt) || thingAt(control).thing !== last.thing) this.taps = this.done;
    else this.make(last.tap);
  }

  private make(tap: Tap): void {
    const target = tap.find(tap);
    const [isFight, open] = [isOfFight(target), windows()];
    const asked = new Press(!/^(scene|main)Layer/.test(layerOf(target)));
    const last: Pressed = {
      tap,
      target,
      isFight,
      label: labelOf(target),
      row: rowOf(target),
      ...thingAt(target),
      asked,
      words: '',
      turned: false,
    };
    this.last = last;
    this.done++;
    if (isFight) tap.send(target);
    else asked.run(() => tap.send(target));
    if (asked.hasAsked) last.words = wordsAt(target);
    last.turned = windows() !== open;
  }
}

export function pressOnce(stage: Stage): void {
  stage.touches.taps = new Presses(stage);
}
