import { clock } from './clock';
import { Emitter } from './events';
import type { Group } from './Group';
import type { Stage } from './Stage';
import { stopTweens } from './tween';
import { deadView, type FilterKind, renderer, type View } from './view';

export interface Point {
  x: number;
  y: number;
}

const auto = Number.NaN;

/**
 * One thing on the screen. It holds a view of the renderer and writes to it; layout size, touch and life cycle are ours.
 * After `dispose` everything stays harmless.
 */
export class DisplayObject extends Emitter {
  /** For `getChildByName`, guides and tests. */
  name = '';
  parent: Group | null = null;
  /** None while the object is not on the stage. */
  stage: Stage | null = null;
  /** Whether the object itself can be hit. */
  touchEnabled = true;
  /** Shows the hand over it on a desktop. */
  handCursor = false;
  get mouseShape(): string {
    return this.handCursor ? 'pointer' : '';
  }
  disposed = false;

  private _view: View;
  private _x = 0;
  private _y = 0;
  private _scaleX = 1;
  private _scaleY = 1;
  private _rotation = 0;
  private _anchorOffsetX = 0;
  private _anchorOffsetY = 0;
  private _visible = true;
  private _includeInLayout = true;
  private _filter: FilterKind | null = null;
  private _mask: DisplayObject | null = null;
  private ownWidth = auto;
  private ownHeight = auto;
  private givenWidth = auto;
  private givenHeight = auto;
  private edges: Partial<Record<Edge, number>> | null = null;
  /** Gives back what was taken for the life of the object. */
  private returns: (() => void)[] | null = null;
  private timers: number[] | null = null;

  constructor(view: View = renderer.group()) {
    super();
    this._view = view;
  }

  get view(): View {
    return this._view;
  }

  get x(): number {
    return this._x;
  }
  set x(value: number) {
    if (value === this._x) return;
    this._x = value;
    this._view.x = value;
  }

  get y(): number {
    return this._y;
  }
  set y(value: number) {
    if (value === this._y) return;
    this._y = value;
    this._view.y = value;
  }

  setPosition(x: number, y: number): this {
    if (x === this._x && y === this._y) return this;
    this._x = x;
    this._y = y;
    this._view.position.set(x, y);
    return this;
  }

  get scaleX(): number {
    return this._scaleX;
  }
  set scaleX(value: number) {
    if (value === this._scaleX) return;
    this._scaleX = value;
    this.placeView();
  }

  get scaleY(): number {
    return this._scaleY;
  }
  set scaleY(value: number) {
    if (value === this._scaleY) return;
    this._scaleY = value;
    this.placeView();
  }

  /** Both scales at once. */
  get scale(): number {
    return this._scaleX;
  }
  set scale(value: number) {
    if (value === this._scaleX && value === this._scaleY) return;
    this._scaleX = value;
    this._scaleY = value;
    this.placeView();
  }

  /** The point, in own pixels, that lies on x, y and about which scale, flip and rotation turn. */
  get anchorOffsetX(): number {
    return this._anchorOffsetX;
  }
  set anchorOffsetX(value: number) {
    this._anchorOffsetX = value;
    this.placeView();
  }

  get anchorOffsetY(): number {
    return this._anchorOffsetY;
  }
  set anchorOffsetY(value: number) {
    this._anchorOffsetY = value;
    this.placeView();
  }

  /** Puts the anchor into the middle and keeps the object where it is. */
  centerAnchor(): this {
    const { width, height } = this;
    this.x += (width / 2 - this._anchorOffsetX) * this._scaleX;
    this.y += (height / 2 - this._anchorOffsetY) * this._scaleY;
    this.anchorOffsetX = width / 2;
    this.anchorOffsetY = height / 2;
    return this;
  }

  /** Degrees, clockwise. */
  get rotation(): number {
    return this._rotation;
  }
  set rotation(value: number) {
    this._rotation = value;
    this._view.rotation = (value * Math.PI) / 180;
  }

  get alpha(): number {
    return this._view.alpha;
  }
  set alpha(value: number) {
    this._view.alpha = value;
  }

  get visible(): boolean {
    return this._visible;
  }
  set visible(value: boolean) {
    if (this._visible === value) return;
    this._visible = value;
    this._view.visible = value;
    this.parent?.contentChanged();
    if (value && this.stage) this.appear();
  }

  /** Whether it is on the stage, and neither hidden itself nor within something hidden. */
  get canBeSeen(): boolean {
    if (!this.stage) return false;
    for (let at: DisplayObject | null = this; at; at = at.parent) if (!at._visible) return false;
    return true;
  }

  /** False: layouts and measuring pass over the object. */
  get includeInLayout(): boolean {
    return this._includeInLayout;
  }
  set includeInLayout(value: boolean) {
    this._includeInLayout = value;
    this.parent?.contentChanged();
  }

  /** Layout width: the one set, else the one that the parent's layout gives, else the content's. Never a scale. */
  get width(): number {
    const asked = this.askedWidth;
    return Number.isNaN(asked) ? this.measureWidth() : asked;
  }
  set width(value: number) {
    if (Object.is(this.ownWidth, value)) return;
    this.ownWidth = value;
    this.sizeChanged();
  }

  get height(): number {
    const asked = this.askedHeight;
    return Number.isNaN(asked) ? this.measureHeight() : asked;
  }
  set height(value: number) {
    if (Object.is(this.ownHeight, value)) return;
    this.ownHeight = value;
    this.sizeChanged();
  }

  setSize(width: number, height: number): this {
    this.width = width;
    this.height = height;
    return this;
  }

  /** The size that code or a layout asks for; not a number where the content decides. */
  get askedWidth(): number {
    return this.hasOwnWidth ? this.ownWidth : this.givenWidth;
  }
  get askedHeight(): number {
    return this.hasOwnHeight ? this.ownHeight : this.givenHeight;
  }

  get hasOwnWidth(): boolean {
    return !Number.isNaN(this.ownWidth);
  }
  get hasOwnHeight(): boolean {
    return !Number.isNaN(this.ownHeight);
  }
  /** The size is known without looking at the content. */
  get hasFixedSize(): boolean {
    return this.hasOwnWidth && this.hasOwnHeight;
  }

  /** A layout stretches the object; a size set by code wins. */
  stretch(width: number, height: number): void {
    if (Object.is(this.givenWidth, width) && Object.is(this.givenHeight, height)) return;
    this.givenWidth = width;
    this.givenHeight = height;
    this.sizeChanged();
  }

  protected measureWidth(): number {
    return 0;
  }
  protected measureHeight(): number {
    return 0;
  }

  /** The layout size is another one: subclasses redraw what depends on it. */
  protected sizeChanged(): void {
    this.parent?.contentChanged();
    if (this.hears('resize')) this.emit('resize', undefined);
  }

  /** Distances to the parent's edges and middle; tweens may animate them. */
  get left(): number | undefined {
    return this.edges?.left;
  }
  set left(value: number | undefined) {
    this.setEdge('left', value);
  }
  get right(): number | undefined {
    return this.edges?.right;
  }
  set right(value: number | undefined) {
    this.setEdge('right', value);
  }
  get top(): number | undefined {
    return this.edges?.top;
  }
  set top(value: number | undefined) {
    this.setEdge('top', value);
  }
  get bottom(): number | undefined {
    return this.edges?.bottom;
  }
  set bottom(value: number | undefined) {
    this.setEdge('bottom', value);
  }
  get horizontalCenter(): number | undefined {
    return this.edges?.horizontalCenter;
  }
  set horizontalCenter(value: number | undefined) {
    this.setEdge('horizontalCenter', value);
  }
  get verticalCenter(): number | undefined {
    return this.edges?.verticalCenter;
  }
  set verticalCenter(value: number | undefined) {
    this.setEdge('verticalCenter', value);
  }

  get isConstrained(): boolean {
    return this.edges !== null;
  }

  private setEdge(edge: Edge, value: number | undefined): void {
    this.edges = { ...this.edges, [edge]: value };
    this.parent?.contentChanged(this);
  }

  /** Places and stretches the object by its distances inside a parent of the given size. */
  followEdges(parentWidth: number, parentHeight: number): void {
    const { left, right, top, bottom, horizontalCenter, verticalCenter } = this.edges ?? {};
    const both = (a?: number, b?: number) => a !== undefined && b !== undefined;
    if (both(left, right) || both(top, bottom))
      this.stretch(both(left, right) ? parentWidth - left! - right! : auto, both(top, bottom) ? parentHeight - top! - bottom! : auto);
    const wide = this.width * this._scaleX;
    const high = this.height * this._scaleY;
    if (horizontalCenter !== undefined)
      this.x = Math.round((parentWidth - wide) / 2 + horizontalCenter) + this._anchorOffsetX * this._scaleX;
    else if (left !== undefined) this.x = left + this._anchorOffsetX * this._scaleX;
    else if (right !== undefined) this.x = parentWidth - right - wide + this._anchorOffsetX * this._scaleX;
    if (verticalCenter !== undefined) this.y = Math.round((parentHeight - high) / 2 + verticalCenter) + this._anchorOffsetY * this._scaleY;
    else if (top !== undefined) this.y = top + this._anchorOffsetY * this._scaleY;
    else if (bottom !== undefined) this.y = parentHeight - bottom - high + this._anchorOffsetY * this._scaleY;
  }

  /** Only what lies under the mask is seen. The mask is a picture or shape beside or in the object. */
  get mask(): DisplayObject | null {
    return this._mask;
  }
  set mask(mask: DisplayObject | null) {
    this._mask = mask;
    this._view.mask = mask?.view ?? null;
    if (mask) mask.touchEnabled = false;
  }

  /** Adds its light to what lies below. */
  set additive(on: boolean) {
    this._view.blendMode = on ? 'add' : 'inherit';
  }

  get filter(): FilterKind | null {
    return this._filter;
  }
  set filter(kind: FilterKind | null) {
    if (kind === this._filter) return;
    this._filter = kind;
    this._view.filters = kind ? [renderer.filter(kind)] : [];
  }

  /** Keeps everything inside as one picture, for groups that rarely change. */
  set cacheAsBitmap(on: boolean) {
    renderer.cache(this._view, on);
  }

  removeSelf(): void {
    this.parent?.removeChild(this);
  }

  /** A point of this object in stage pixels. */
  localToGlobal(x = 0, y = 0): Point {
    let point = { x, y };
    for (let at: DisplayObject | null = this; at?.parent; at = at.parent) point = at.toParent(point.x, point.y);
    return point;
  }

  /** A stage point in own pixels. */
  globalToLocal(stageX: number, stageY: number): Point {
    const point = this.parent ? this.parent.globalToLocal(stageX, stageY) : { x: stageX, y: stageY };
    return this.parent ? this.fromParent(point.x, point.y) : point;
  }

  toParent(x: number, y: number): Point {
    const u = (x - this._anchorOffsetX) * this._scaleX;
    const v = (y - this._anchorOffsetY) * this._scaleY;
    if (!this._rotation) return { x: this._x + u, y: this._y + v };
    const turn = (this._rotation * Math.PI) / 180;
    return { x: this._x + u * Math.cos(turn) - v * Math.sin(turn), y: this._y + u * Math.sin(turn) + v * Math.cos(turn) };
  }

  fromParent(x: number, y: number): Point {
    let u = x - this._x;
    let v = y - this._y;
    if (this._rotation) {
      const turn = (-this._rotation * Math.PI) / 180;
      [u, v] = [u * Math.cos(turn) - v * Math.sin(turn), u * Math.sin(turn) + v * Math.cos(turn)];
    }
    return { x: u / (this._scaleX || 1e-9) + this._anchorOffsetX, y: v / (this._scaleY || 1e-9) + this._anchorOffsetY };
  }

  /** The object that a finger at this point (in own pixels) touches: this one, one inside, or none. */
  hit(x: number, y: number): DisplayObject | null {
    return this.touchEnabled && x >= 0 && y >= 0 && x < this.width && y < this.height ? this : null;
  }

  /** Whether a stage point lies within the object's box. */
  contains(stageX: number, stageY: number): boolean {
    const { x, y } = this.globalToLocal(stageX, stageY);
    return x >= 0 && y >= 0 && x < this.width && y < this.height;
  }

  /** Called by the parent when the object enters or leaves the stage. */
  setStage(stage: Stage | null): void {
    if (stage === this.stage) return;
    this.stage = stage;
    if (stage) this.onAdded();
    else this.onRemoved();
    this.emit(stage ? 'added' : 'removed', undefined);
  }

  protected onAdded(): void {}
  /** It may be seen from now on: pictures and texts make up for what they left undone. */
  appear(): void {}
  protected onRemoved(): void {}

  /** Writes scale and anchor to the view; pictures also count the size of their texture in. */
  protected placeView(): void {
    this._view.scale.set(this._scaleX, this._scaleY);
    this._view.pivot.set(this._anchorOffsetX, this._anchorOffsetY);
  }

  /** Puts another view in the place of the present one. */
  protected changeView(view: View): void {
    const old = this._view;
    view.x = this._x;
    view.y = this._y;
    view.alpha = old.alpha;
    view.visible = this._visible;
    view.rotation = old.rotation;
    view.blendMode = old.blendMode;
    view.tint = old.tint;
    this._view = view;
    if (this._filter) view.filters = [renderer.filter(this._filter)];
    if (this._mask) view.mask = this._mask.view;
    this.parent?.viewChanged(this, old);
    old.destroy();
    this.placeView();
  }

  /** Runs once after `ms`, unless the object ends before. */
  after(ms: number, run: () => void): number {
    return this.holdTimer(() => clock.after(ms, run));
  }
  /** Runs again and again until the object ends. */
  every(ms: number, run: () => void): number {
    return this.holdTimer(() => clock.every(ms, run));
  }
  /** What lives long would gather the timers that are over. */
  private holdTimer(start: () => number): number {
    if (this.disposed) return 0;
    const timer = start();
    this.timers = [...(this.timers ?? []).filter(clock.waits), timer];
    return timer;
  }
  /** Something that ends with the object. */
  keep<One extends { dispose(): void }>(one: One): One {
    this.atEnd(() => one.dispose());
    return one;
  }
  protected atEnd(run: () => void): void {
    if (this.disposed) return run();
    this.returns ??= [];
    this.returns.push(run);
  }
  protected giveBack(): void {
    const { timers, returns } = this;
    this.timers = this.returns = null;
    timers?.forEach(clock.cancel);
    for (const run of returns ?? []) run();
  }

  /** Ends the object for good: it leaves its parent, stops where it was moving to, and gives back what it holds. */
  dispose(): void {
    if (this.disposed) return;
    this.removeSelf();
    this.disposed = true;
    this.giveBack();
    stopTweens(this);
    this.dropListeners();
    this._view.destroy();
    this._view = deadView();
  }
}

type Edge = 'left' | 'right' | 'top' | 'bottom' | 'horizontalCenter' | 'verticalCenter';
