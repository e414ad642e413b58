import type { ItemRow } from '../config/item';
import { Capability } from '../core/Capability';
import { mStage } from '../core/live';
import { Component } from '../engine/Component';
import type { DisplayObject } from '../engine/DisplayObject';
import { Scroller } from '../engine/Scroller';
import { gameHeight } from '../ui/gameHeight';

/** What the base reads of the thing that a tooltip tells about; all else is the tooltip's own. */
export interface TipRecord {
  itemId?: number;
  config?: ItemRow;
  /** The stage point that was touched. */
  xx?: number;
  yy?: number;
  /** On a desktop the tooltip takes touches only when this is set. */
  touchEnble?: boolean;
  /** Where the touched cell begins and ends from left to right: the tooltip stands beside it. */
  edges?: readonly [left: number, right: number];
}

/** Tooltips keep this far from the edges of the stage, and this far from the cell they belong to. */
const MARGIN = 20;
const GAP = 8;

const between = (value: number, min: number, max: number): number => Math.max(min, Math.min(max, value));

/** Base of the tooltips. The manager makes one for each kind and shows it again and again; it draws itself anew each time. */
export class TipBase extends Component {
  /** Set by the manager. */
  tipsType = 0;
  /** Where the shown thing is: 1 in the bag, 2 worn, 3 only displayed, 4 worn by another player … */
  from: number | undefined;
  /** The next touch on the stage doesn't close the tooltips: one inside of them did something else. */
  noclose = false;
  /** It offers a choice, and goes with any tap beside it. */
  readonly isMenu: boolean = false;
  /** Whether the panel of the suit may be drawn. */
  showsuit = true;
  private _data: unknown = null;
  protected showX = 0;
  protected showY = 0;

  get data(): unknown {
    return this._data;
  }
  set data(data: unknown) {
    this._data = data;
  }

  protected get record(): TipRecord {
    return typeof this._data === 'object' && this._data ? this._data : {};
  }

  /** Shows the tooltip for a record. Without a point of its own or in the record it stands in the middle. */
  show(data: unknown, from?: number, x = 0, y = 0): void {
    this._data = data;
    this.from = from;
    this.showX = x;
    this.showY = y;
    this.create();
    const { xx, yy, touchEnble = false } = this.record;
    this.touchChildren = Capability.mobileUI || (xx !== undefined && yy !== undefined && touchEnble);
    this.clear();
    if (data !== null && data !== undefined) this.draw();
    this.place();
  }

  /** Finds its place anew; what is drawn decides how much room it takes. */
  place(): void {
    this.updatePosition(mStage.stageWidth, gameHeight());
    this.onResize(mStage.stageWidth, gameHeight());
  }

  /** Builds the content for the present record. */
  protected draw(): void {}

  /** Whether a tap in this group belongs to something that scrolls, and leaves the tooltip open. */
  scrolls(group: DisplayObject | null): boolean {
    return group instanceof Scroller;
  }

  /** The wheel turned while the tooltip hangs on the mouse. */
  roll(_delta: number): void {}

  /** Beside others there may be no room for more than what it is about. */
  narrow(): void {}

  /** Gives back what the last showing made. */
  clear(): void {}

  /** The place of a tooltip that stands alone: at the given point, else in the middle, and inside of the stage. */
  updatePosition(width: number, height: number): void {
    const given = this.showX !== 0 || this.showY !== 0;
    const x = given ? this.showX : Math.floor((width - this.width) / 2);
    const y = given ? this.showY : Math.floor((height - this.height) / 2);
    this.setPosition(Math.max(0, Math.min(x, width - MARGIN - this.width)), Math.max(0, Math.min(y, height - MARGIN - this.height)));
  }

  /** A tooltip of a touched cell stands beside it, on the side that has room. */
  onResize(width: number, height: number): void {
    const { xx, yy, edges } = this.record;
    if (!xx || !yy) return;
    const room = width - this.width - MARGIN;
    let x = between(xx, MARGIN, Math.max(MARGIN, room));
    if (edges) {
      const [left, right] = [edges[0] - GAP - this.width, edges[1] + GAP];
      x = right <= room ? right : left >= 0 ? left : x;
    }
    this.setPosition(x, Math.max(0, between(yy, MARGIN, Math.max(MARGIN, height - this.height - MARGIN))));
  }

  /** Takes the tooltip off the stage; it can be shown again. */
  hide(): void {
    this.removeSelf();
    this.clear();
  }
}
