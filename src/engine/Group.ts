import { Changed } from './Changed';
import { DisplayObject } from './DisplayObject';
import type { Layout, Placed, Size } from './layouts';
import type { Stage } from './Stage';
import { renderer, type View } from './view';

/** Groups whose children must be placed anew before the next picture is drawn. */
const waiting = new Changed<Group>();

/** Places the children of every changed group, outer groups first. The stage calls it before it draws. */
export function arrangeAll(): void {
  waiting.settle(
    'placing a group',
    group => group.arrange(),
    (a, b) => a.depth - b.depth,
  );
}

/** A display object with children. Without a background it lets taps fall through to what lies below. */
export class Group extends DisplayObject {
  readonly children: DisplayObject[] = [];
  /** False: neither the group nor anything in it is touched. */
  touchChildren = true;
  /** True: the whole box of the group takes touches, also where no child is. */
  touchArea = false;

  private _layout: Layout | null = null;
  private _zoom = 1;
  /** Some child keeps a distance to an edge. */
  private holdsEdges = false;
  /** It has more to arrange than its layout when its content has changed. */
  protected readonly watchesContent: boolean = false;

  get numChildren(): number {
    return this.children.length;
  }

  /** How the children are placed; none leaves them where they are. */
  get layout(): Layout | null {
    return this._layout;
  }
  set layout(layout: Layout | null) {
    this._layout = layout;
    this.contentChanged();
  }

  /** Adds a child on top; one that is here already moves to the top. */
  addChild<T extends DisplayObject>(child: T): T {
    return this.addChildAt(child, this.children.length);
  }

  /** Adds a child at a place in the stack; an index beyond the end means the top. */
  addChildAt<T extends DisplayObject>(child: T, index: number): T {
    if (child.disposed || this.disposed || (child as DisplayObject) === this) return child;
    if (child.parent === this) {
      this.setChildIndex(child, index);
      return child;
    }
    child.parent?.removeChild(child);
    const at = Math.max(0, Math.min(Math.floor(index), this.children.length));
    this.children.splice(at, 0, child);
    child.parent = this;
    this.view.addChildAt(child.view, at);
    if (this.stage) child.setStage(this.stage);
    this.contentChanged(child);
    return child;
  }

  /** Takes a child out; harmless for one that is not here. */
  removeChild(child: DisplayObject | null | undefined): void {
    if (!child || child.parent !== this) return;
    this.children.splice(this.children.indexOf(child), 1);
    child.parent = null;
    this.view.removeChild(child.view);
    if (child.stage) child.setStage(null);
    this.contentChanged();
  }

  removeChildren(): void {
    for (const child of [...this.children]) this.removeChild(child);
  }

  /** Ends every child for good. */
  disposeChildren(): void {
    for (const child of [...this.children]) child.dispose();
  }

  getChildAt(index: number): DisplayObject | undefined {
    return this.children[index];
  }

  getChildByName(name: string): DisplayObject | undefined {
    return this.children.find(child => child.name === name);
  }

  getChildIndex(child: DisplayObject): number {
    return this.children.indexOf(child);
  }

  setChildIndex(child: DisplayObject, index: number): void {
    const from = this.children.indexOf(child);
    const to = Math.max(0, Math.min(Math.floor(index), this.children.length - 1));
    if (from < 0 || from === to) return;
    this.children.splice(from, 1);
    this.children.splice(to, 0, child);
    this.view.removeChild(child.view);
    this.view.addChildAt(child.view, to);
    this.contentChanged();
  }

  /** Brings the children into the order of `compare`; does nothing when it is right already. */
  sortChildren(compare: (a: DisplayObject, b: DisplayObject) => number): void {
    let inOrder = true;
    for (let i = 1; i < this.children.length && inOrder; i++) inOrder = compare(this.children[i - 1], this.children[i]) <= 0;
    if (inOrder) return;
    this.children.sort(compare);
    renderer.order(
      this.view,
      this.children.map(child => child.view),
    );
  }

  /** For groups that move or change often while the rest stands still, and the other way round. */
  isolate(): this {
    renderer.isolate(this.view);
    return this;
  }

  /**
   * Shrinks or grows the picture of the group about its middle. Layout and touch don't notice: motions of buttons
   * and windows use it, so that everything can be pressed while it moves.
   */
  get zoom(): number {
    return this._zoom;
  }
  set zoom(value: number) {
    this._zoom = value;
    this.placeView();
  }

  protected override placeView(): void {
    super.placeView();
    const zoom = this._zoom ?? 1;
    if (zoom === 1) return;
    const { view, width, height } = this;
    view.scale.set(this.scaleX * zoom, this.scaleY * zoom);
    view.pivot.set(width / 2 - (width / 2 - this.anchorOffsetX) / zoom, height / 2 - (height / 2 - this.anchorOffsetY) / zoom);
  }

  /** Draws children in this order, the last one on top, without changing their places in the list. */
  drawOrder(children: readonly DisplayObject[]): void {
    for (const child of children) {
      this.view.removeChild(child.view);
      this.view.addChildAt(child.view, this.children.length - 1);
    }
  }

  viewChanged(child: DisplayObject, old: View): void {
    this.view.removeChild(old);
    this.view.addChildAt(child.view, this.children.indexOf(child));
  }

  /** A child came, went or has another size: the group is placed anew before the next picture. */
  contentChanged(child?: DisplayObject): void {
    if (this.disposed) return;
    this.holdsEdges ||= child?.isConstrained ?? false;
    if (this._layout || this.holdsEdges || this.watchesContent) waiting.add(this);
    if (!this.hasFixedSize) this.parent?.contentChanged();
  }

  /** Places the children now. */
  arrange(): void {
    waiting.delete(this);
    if (this.disposed) return;
    const { width, height } = this;
    this._layout?.place(this.flowing(), width, height, this);
    if (this.holdsEdges) for (const child of this.children) if (child.isConstrained) child.followEdges(width, height);
  }

  /** What the layout places: the children, or what stands for them. */
  protected flowing(): readonly Placed[] {
    return this.children.filter(child => child.visible && child.includeInLayout && !child.isConstrained);
  }

  /** What its content takes, whatever size the group was given. */
  get fullSize(): Size {
    return { width: this.measureWidth(), height: this.measureHeight() };
  }

  protected override measureWidth(): number {
    if (this._layout) return this._layout.measure(this.flowing()).width;
    return this.children.reduce((far, child) => (child.visible ? Math.max(far, child.x + child.width * child.scaleX) : far), 0);
  }

  protected override measureHeight(): number {
    if (this._layout) return this._layout.measure(this.flowing()).height;
    return this.children.reduce((far, child) => (child.visible ? Math.max(far, child.y + child.height * child.scaleY) : far), 0);
  }

  protected override sizeChanged(): void {
    this.contentChanged();
    super.sizeChanged();
  }

  get depth(): number {
    let depth = 0;
    for (let at = this.parent; at; at = at.parent) depth++;
    return depth;
  }

  override setStage(stage: Stage | null): void {
    super.setStage(stage);
    for (const child of [...this.children]) child.setStage(stage);
  }

  override appear(): void {
    for (const child of this.children) if (child.visible) child.appear();
  }

  override hit(x: number, y: number): DisplayObject | null {
    if (this.touchChildren)
      for (let i = this.children.length - 1; i >= 0; i--) {
        const child = this.children[i];
        if (!child.visible) continue;
        const point = child.fromParent(x, y);
        const found = child.hit(point.x, point.y);
        if (found) return found;
      }
    return this.touchArea ? super.hit(x, y) : null;
  }

  override dispose(): void {
    if (this.disposed) return;
    this.removeSelf();
    this.disposeChildren();
    waiting.delete(this);
    super.dispose();
  }
}
