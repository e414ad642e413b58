import { clock } from './clock';
import type { DisplayObject } from './DisplayObject';
import { DRAG } from './device';
import type { Touch } from './events';
import { Group } from './Group';
import { Rect } from './Shape';
import { ease, Glide, stopTweens, tween } from './tween';

/** One that has rested so long gives the content no push when it lets go. */
const REST = 100;
const OVERHANG = 7;

/** Shows a part of a larger group and lets the player move it. */
export class Scroller extends Group {
  protected override readonly watchesContent = true;
  horizontal = false;
  vertical = true;
  /** Lets the content run past its end under the finger and spring back. */
  bounces = true;
  private content: Group | null = null;
  private readonly window = new Rect(0, 0);
  private last: { x: number; y: number; time: number } | null = null;
  private dragging = false;
  /** The finger that came last moves the content, and no other. */
  private finger = -1;
  /** Where the content glides to. */
  private goal: { v: number; h: number } | null = null;
  private glide: Glide | null = null;
  private speedX = 0;
  private speedY = 0;

  constructor(content?: Group) {
    super();
    this.touchArea = true;
    this.window.touchEnabled = false;
    if (content) this.viewport = content;
    this.on('begin', this.grab, this).on('move', this.drag, this).on('end', this.drop, this).on('cancel', this.drop, this);
    this.on('wheel', this.roll, this);
  }

  /** What is scrolled. */
  get viewport(): Group | null {
    return this.content;
  }
  set viewport(content: Group | null) {
    this.removeChild(this.content);
    this.content = content;
    if (!content) return;
    this.addChildAt(content, 0);
    this.addChild(this.window); // it would be seen without something to hide
    content.mask = this.window;
    this.fitContent();
  }

  /** How far the content is moved, in pixels. */
  get scrollV(): number {
    return this.content ? -this.content.y : 0;
  }
  set scrollV(value: number) {
    this.jump(this.scrollH, value);
  }
  get scrollH(): number {
    return this.content ? -this.content.x : 0;
  }
  set scrollH(value: number) {
    this.jump(value, this.scrollV);
  }
  /** Who moves the content ends its glide: a tap in a list may choose what stands elsewhere. */
  private jump(h: number, v: number): void {
    if (h !== this.scrollH || v !== this.scrollV) this.stopAnimation();
    this.moveTo(h, v);
  }

  get maxV(): number {
    return Math.max(0, (this.content?.height ?? 0) - this.height);
  }
  get maxH(): number {
    return Math.max(0, (this.content?.width ?? 0) - this.width);
  }

  /** Glides to a place within the content. */
  glideTo(target: { v?: number; h?: number }, ms = 300): void {
    this.stopAnimation();
    const { scrollV, scrollH } = this;
    const v = Math.max(0, Math.min(this.maxV, target.v ?? scrollV));
    const h = Math.max(0, Math.min(this.maxH, target.h ?? scrollH));
    this.goal = { v, h };
    this.glide = new Glide(part => this.moveTo(scrollH + (h - scrollH) * part, scrollV + (v - scrollV) * part));
    tween(this.glide)
      .to({ at: 1 }, ms, ease.cubic.out)
      .call(() => {
        this.goal = null;
        this.emit('scrollEnd', undefined);
      });
  }

  /** Moves as little as it takes to show what begins at this place of the content and is so long. */
  reveal(start: number, length: number): void {
    const nearest = (shown: number, room: number) => Math.max(0, Math.min(start, Math.max(shown, start + length - room)));
    if (this.vertical) this.scrollV = nearest(this.scrollV, this.height);
    else this.scrollH = nearest(this.scrollH, this.width);
  }

  /** Moves as little as it takes to show the row of the content in which something stands. */
  revealPart(part: DisplayObject): void {
    let row = part;
    while (row.parent && row.parent !== this.content) row = row.parent;
    if (this.vertical) this.reveal(row.y, row.height);
    else this.reveal(row.x, row.width);
  }

  stopAnimation(): void {
    this.goal = null;
    if (this.glide) stopTweens(this.glide);
  }

  private moveTo(h: number, v: number): void {
    if (!this.content) return;
    const { x, y } = this.content;
    this.content.setPosition(-Math.round(h), -Math.round(v));
    this.showEdge();
    if (x !== this.content.x || y !== this.content.y) this.emit('scroll', undefined);
  }

  private grab(touch: Touch): void {
    const { goal } = this;
    this.stopAnimation();
    // The touch that stops a gliding list chooses nothing.
    const wasFar = goal && Math.hypot(goal.v - this.scrollV, goal.h - this.scrollH) > DRAG;
    if (wasFar && touch.target !== this) this.stage?.touches.cancel(touch.id, this);
    this.finger = touch.id;
    this.last = { x: touch.stageX, y: touch.stageY, time: clock.now };
    this.dragging = false;
    this.speedX = this.speedY = 0;
  }

  private drag(touch: Touch): void {
    if (!this.last || !this.stage || touch.id !== this.finger) return;
    const dx = touch.stageX - this.last.x;
    const dy = touch.stageY - this.last.y;
    if (!this.dragging) {
      const goesUp = Math.abs(dy) >= Math.abs(dx);
      if (Math.hypot(dx, dy) <= DRAG || !(goesUp ? this.goesDown : this.horizontal && this.maxH > 0)) return;
      this.dragging = true;
      if (touch.target !== this) this.stage.touches.cancel(touch.id, this);
    }
    touch.stop();
    const ms = Math.max(1, clock.now - this.last.time);
    this.last = { x: touch.stageX, y: touch.stageY, time: clock.now };
    this.speedX = dx / ms;
    this.speedY = dy / ms;
    this.moveTo(this.pull(this.scrollH, dx, this.maxH, this.horizontal), this.pull(this.scrollV, dy, this.maxV, this.vertical));
  }

  /** The next position under a finger that moved by `step`: past the ends only half as far. */
  private pull(at: number, step: number, max: number, free: boolean): number {
    if (!free) return at;
    const next = at - step;
    if (next >= 0 && next <= max) return next;
    return this.bounces && max > 0 ? at - step / 2 : Math.max(0, Math.min(max, next));
  }

  private drop(touch: Touch): void {
    if (!this.last || touch.id !== this.finger) return;
    if (touch.type === 'cancel' && this.dragging && touch.target !== this) return; // its own claim on the touch
    if (clock.now - this.last.time > REST) this.speedX = this.speedY = 0;
    this.last = null;
    this.dragging = false;
    const ms = Math.min(900, 150 + 250 * Math.max(Math.abs(this.speedX), Math.abs(this.speedY)));
    this.glideTo({ h: this.scrollH - (this.speedX * ms) / 2.5, v: this.scrollV - (this.speedY * ms) / 2.5 }, ms);
  }

  private get goesDown(): boolean {
    return this.vertical && this.maxV > 0;
  }
  private roll(touch: Touch): void {
    const { goesDown } = this;
    if (!goesDown && this.maxH === 0) return;
    // In a list that goes down the wheel belongs to that one.
    for (let at = goesDown ? null : this.parent; at; at = at.parent) if (at instanceof Scroller && at.goesDown) return;
    touch.stop();
    this.stopAnimation();
    if (goesDown) this.scrollV = Math.max(0, Math.min(this.maxV, this.scrollV + touch.delta));
    else this.scrollH = Math.max(0, Math.min(this.maxH, this.scrollH + touch.delta));
  }

  /** At rest, what hangs over the first row and over the outer columns stays whole, as marks on their corners do. */
  private showEdge(): void {
    const [left, top] = [this.scrollH <= 0 ? OVERHANG : 0, this.scrollV <= 0 ? OVERHANG : 0];
    const right = this.scrollH >= this.maxH ? OVERHANG : 0;
    this.window.setPosition(-left, -top).setSize(left + this.width + right, top + this.height);
  }

  override arrange(): void {
    super.arrange();
    if (!this.disposed && !this.last) this.comeBack();
  }
  /** What got shorter comes back into view, as soon as no finger holds it. */
  private comeBack(): void {
    const [h, v] = [Math.min(this.scrollH, this.maxH), Math.min(this.scrollV, this.maxV)];
    if (h === this.scrollH && v === this.scrollV) return;
    this.stopAnimation();
    this.moveTo(h, v);
  }

  private fitContent(): void {
    this.showEdge();
    if (this.content && !this.content.hasOwnWidth) this.content.stretch(this.horizontal ? Number.NaN : this.width, Number.NaN);
  }

  protected override measureWidth(): number {
    return this.content?.width ?? 0;
  }
  protected override measureHeight(): number {
    return this.content?.height ?? 0;
  }

  protected override sizeChanged(): void {
    super.sizeChanged();
    this.fitContent();
  }

  /** Nothing outside the window is touched. */
  override hit(x: number, y: number) {
    return x >= 0 && y >= 0 && x < this.width && y < this.height ? super.hit(x, y) : null;
  }

  override dispose(): void {
    this.stopAnimation();
    super.dispose();
  }
}
