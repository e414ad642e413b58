import type { DisplayObject } from '../engine/DisplayObject';
import type { Touch } from '../engine/events';
import type { Scroller } from '../engine/Scroller';

type Part = DisplayObject | null | undefined;

/** Ties a scroll bar with its buttons to a scroller: each follows the other. */
export class ScrollCell {
  /** A bar that is dragged: where the finger and the bar were at first. */
  private grip: { touch: number; bar: number } | null = null;

  private constructor(
    readonly scroller: Scroller,
    private readonly minY: number,
    private maxY: number,
    private readonly bar: Part,
    private readonly buttons: readonly [up: Part, down: Part],
    private readonly step: number,
  ) {
    scroller.on('scroll', this.place, this);
    bar?.on('begin', this.grab, this).on('move', this.drag, this).on('end', this.drop, this).on('outside', this.drop, this);
    buttons[0]?.on('tap', this.up, this);
    buttons[1]?.on('tap', this.down, this);
    this.place();
  }

  /** Binds a bar that moves between `minY` and `maxY`; the buttons scroll by the height of an item. */
  static creat(scroller: Scroller, minY: number, maxY: number, policy = true, bar?: Part, up?: Part, down?: Part, itemH = 30): ScrollCell {
    scroller.vertical = policy;
    return new ScrollCell(scroller, minY, maxY, bar, [up, down], itemH);
  }

  set lowest(maxY: number) {
    this.maxY = maxY;
    this.place();
  }

  /** Puts the bar where the content stands. */
  place(): void {
    const { scrollV, maxV } = this.scroller;
    if (this.bar) this.bar.y = this.minY + (this.maxY - this.minY) * Math.max(0, Math.min(1, maxV ? scrollV / maxV : 0));
  }

  private scrollBy(distance: number): void {
    this.scroller.scrollV = Math.max(0, Math.min(this.scroller.maxV, this.scroller.scrollV + distance));
  }
  private up(): void {
    this.scrollBy(-this.step);
  }
  private down(): void {
    this.scrollBy(this.step);
  }

  private grab(touch: Touch): void {
    this.grip = { touch: touch.stageY, bar: this.bar!.y };
  }
  private drag(touch: Touch): void {
    if (!this.grip || this.maxY <= this.minY) return;
    const at = this.grip.bar + touch.stageY - this.grip.touch - this.minY;
    this.scroller.scrollV = this.scroller.maxV * Math.max(0, Math.min(1, at / (this.maxY - this.minY)));
  }
  private drop(): void {
    this.grip = null;
  }

  dispose(): void {
    this.scroller.off('scroll', this.place, this);
    this.bar?.off('begin', this.grab, this).off('move', this.drag, this).off('end', this.drop, this).off('outside', this.drop, this);
    this.buttons[0]?.off('tap', this.up, this);
    this.buttons[1]?.off('tap', this.down, this);
  }
}

/** Keeps the scroll bars of open windows under numbers that the windows choose. */
export class ScrollerManager {
  static readonly ins = new ScrollerManager();

  private readonly cells = new Map<number, { cell: ScrollCell; onSlide?: () => void }>();

  init(scroller: Scroller, minY: number, maxY: number, key: number, policy = true, bar?: Part, up?: Part, down?: Part): void {
    this.dispose(key);
    this.cells.set(key, { cell: ScrollCell.creat(scroller, minY, maxY, policy, bar, up, down) });
  }

  dispose(key: number): void {
    const known = this.cells.get(key);
    known?.cell.dispose();
    if (known?.onSlide) known.cell.scroller.off('scroll', known.onSlide);
    this.cells.delete(key);
  }

  /** Scrollers without a bar: the wheel and the finger move them by themselves. Their numbers are apart from the others. */
  init2(scroller: Scroller, key: number): void {
    this.init(scroller, 0, 0, -1 - key);
  }
  dispose2(key: number): void {
    this.dispose(-1 - key);
  }

  setScrollCellMaxY(key: number, maxY: number): void {
    const known = this.cells.get(key);
    if (known) known.cell.lowest = maxY;
  }

  /** Scrolls to the end, gliding when asked, and calls back there. */
  setToTheBottom(key: number, glide = false, arrived?: (() => void) | null, owner?: object): void {
    const scroller = this.cells.get(key)?.cell.scroller;
    if (!scroller) return;
    if (arrived) scroller.once('scrollEnd', () => arrived.call(owner));
    scroller.glideTo({ v: scroller.maxV }, glide ? 300 : 0);
  }

  /** Calls back whenever the content moves. */
  setSlideCB(key: number, onSlide: () => void, owner?: object): void {
    const known = this.cells.get(key);
    if (!known) return;
    if (known.onSlide) known.cell.scroller.off('scroll', known.onSlide);
    known.onSlide = () => onSlide.call(owner);
    known.cell.scroller.on('scroll', known.onSlide);
  }

  /** The content has another height: the bar finds its place. */
  onChangeContentH(key: number): void {
    this.cells.get(key)?.cell.place();
  }
}
