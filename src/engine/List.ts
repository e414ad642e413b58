import { Changed } from './Changed';
import { Component } from './Component';
import type { DisplayObject } from './DisplayObject';
import type { Events } from './events';
import { Group } from './Group';
import type { Image } from './Image';
import { Label } from './Label';
import { type Layout, type Placed, type Size, vertical } from './layouts';
import { Scroller } from './Scroller';
import { rowPlates, textStyles } from './theme';

/** Rows that a list shows and that tells it of changes. */
export class Collection<T> {
  private lists: List<T>[] = [];

  constructor(private rows: T[] = []) {}

  get length(): number {
    return this.rows.length;
  }
  get items(): readonly T[] {
    return this.rows;
  }
  getItemAt(index: number): T | undefined {
    return this.rows[index];
  }
  getItemIndex(item: T): number {
    return this.rows.indexOf(item);
  }

  addItem(item: T): void {
    this.replaceAll([...this.rows, item]);
  }
  addItemAt(item: T, index: number): void {
    this.replaceAll(this.rows.toSpliced(index, 0, item));
  }
  removeItemAt(index: number): void {
    this.replaceAll(this.rows.toSpliced(index, 1));
  }
  removeAll(): void {
    this.replaceAll([]);
  }
  replaceAll(rows: readonly T[]): void {
    this.rows = [...rows];
    for (const list of this.lists) list.redraw();
  }
  /** The row is the same object with other content: its cell is filled anew. */
  itemUpdated(item: T): void {
    for (const list of this.lists) list.redraw(item);
  }

  watch(list: List<T>, on: boolean): void {
    this.lists = this.lists.filter(one => one !== list);
    if (on) this.lists.push(list);
  }
}

/** One cell of a list. Cells are used again for other rows: a redraw sets everything. */
export class ItemRenderer<T = unknown> extends Component {
  itemIndex = -1;
  private _data: T | undefined;
  private _selected = false;

  /** Its row: a cell has one before anybody sees it. */
  get data(): T {
    return this._data as T;
  }
  /** None for a cell by itself that shows nothing. */
  set data(data: T | undefined) {
    this._data = data;
    this.create();
    this.dataChanged();
  }

  get selected(): boolean {
    return this._selected;
  }
  set selected(on: boolean) {
    if (on === this._selected) return;
    this._selected = on;
    this.create();
    this.selectedChanged();
  }

  /** Whether a tap on the cell does something: somebody hears it, or the cell shows that it is chosen. */
  get isChoice(): boolean {
    const { parent } = this;
    if (!(parent instanceof List)) return this.hears('tap');
    return (
      parent.hearsTaps || this.hears('tap', 1) || (parent.selectable && this.selectedChanged !== ItemRenderer.prototype.selectedChanged)
    );
  }

  /** Where a tap does something, the whole cell takes it, also between its parts. */
  override hit(x: number, y: number): DisplayObject | null {
    this.touchArea ||= this.isChoice;
    return super.hit(x, y);
  }

  /** Nobody knows how many of them a list will have: it scrolls where it has no room for all. */
  get comesInNumbers(): boolean {
    return false;
  }

  /** The plate that the frame of rows put below the parts. */
  rowPlate: Image | null = null;
  private ownWord: boolean | null = null;
  /** Whether the plate shines. Of itself it does while the cell is chosen, where that means something. */
  set shining(on: boolean) {
    this.ownWord = on;
    this.showPlate();
  }
  private showPlate(): void {
    const on = this.ownWord ?? (this.selected && this.parent instanceof List && this.parent.hearsTaps);
    if (this.rowPlate) this.rowPlate.source = on ? rowPlates.on : rowPlates.off;
  }

  /** Fills the cell from its row. */
  protected dataChanged(): void {}
  protected selectedChanged(): void {
    this.showPlate();
  }
}

/** The cells of a list. Without a type its rows may be of any kind, where derived windows bring cells of their own. */
// biome-ignore lint/suspicious/noExplicitAny: see above
export type CellClass<T = any> = new () => ItemRenderer<T>;

/** Lists that were filled since the last frame and end before whatever stands behind them. */
export const filledLists = new Changed<List>();
/** Lists whose rows have changed since the last frame. */
const undrawn = new Changed<List<never>>();

/** Makes and fills the cells of every changed list. The stage calls it before it places things. */
export function drawLists(): void {
  undrawn.settle('drawing a list', list => list.draw());
}

/** What stands in place of the first row where there is none. */
export function emptyLine(text: string, width = Number.NaN): Label {
  const line = new Label({ ...textStyles.dim, text, wrap: true, align: 'center', valign: 'middle' });
  line.name = 'empty';
  return line.setSize(width, 60);
}

/** A list with more rows that scrolls has cells only for those in sight. */
const LONG = 60;

/** Where a row of a long list stands, whether it has a cell or not. */
class Spot implements Placed {
  x = 0;
  y = 0;

  constructor(
    readonly width: number,
    readonly height: number,
    readonly scaleX: number,
    readonly scaleY: number,
  ) {}

  setPosition(x: number, y: number): void {
    this.x = x;
    this.y = y;
  }
}

/** Shows one cell a row. The player's tap chooses a row and raises `itemTap`, and `change` when it is another one. */
// biome-ignore lint/suspicious/noExplicitAny: whoever takes any list doesn't ask what its rows are
export class List<T = any> extends Group {
  declare readonly heard: Events & { change: T; itemTap: { item: T; index: number; cell: ItemRenderer<T> } };
  /** The class of the cells, or a choice by row. */
  private cellOf: (item: T) => CellClass<T> = () => ItemRenderer;
  private rows = new Collection<T>();
  private chosen = -1;
  /** True: taps choose nothing, they only raise `itemTap`. */
  selectable = true;
  /** The row to fill anew, or all; of a long list perhaps only those that have come into sight. */
  private stale: T | 'all' | 'seen' | null = null;
  /** The places of all rows, while only some of them have cells. */
  private spots: readonly Spot[] | null = null;
  /** Its cells differ in class or size: each row needs its own to be placed. */
  private isMixed = false;
  private isUnplaced = false;
  /** Said in place of the first row while there is none. */
  empty = '';

  constructor(cell?: CellClass<T>, layout: Layout = vertical()) {
    super();
    this.layout = layout;
    if (cell) this.renderer = cell;
  }

  set renderer(cell: CellClass<T>) {
    this.cellOf = () => cell;
    this.isMixed = false;
    this.redraw();
  }
  /** Rows of different kinds get cells of different classes. */
  set rendererOf(choose: (item: T) => CellClass<T>) {
    this.cellOf = choose;
    this.isMixed = true;
    this.redraw();
  }

  /** Whether a tap on a cell does something. */
  get hearsTaps(): boolean {
    return this.hears('itemTap') || this.hears('change');
  }

  get data(): Collection<T> {
    return this.rows;
  }
  /** The rows: a collection that goes on telling of changes, or a plain list. */
  set data(rows: Collection<T> | readonly T[]) {
    this.rows.watch(this, false);
    this.rows = rows instanceof Collection ? rows : new Collection([...rows]);
    this.rows.watch(this, true);
    this.redraw();
  }

  /** Cells are drawn before the next picture, or at once when somebody asks for their size. */
  redraw(item?: T): void {
    const { stale } = this;
    this.stale = item !== undefined && (stale === null || stale === 'seen' || stale === item) ? item : 'all';
    undrawn.add(this as unknown as List<never>);
    this.parent?.contentChanged();
  }

  /** The window of a long list shows another part of it. */
  private turn(): void {
    if (!this.spots) return;
    this.stale ??= 'seen';
    undrawn.add(this as unknown as List<never>);
  }

  /** Those that there are: a long list that scrolls has none for rows out of sight. `itemIndex` tells the row. */
  get cells(): readonly ItemRenderer<T>[] {
    this.draw();
    return this.rows.length > 0 ? (this.children as ItemRenderer<T>[]) : [];
  }

  get selectedIndex(): number {
    return this.chosen;
  }
  set selectedIndex(index: number) {
    this.chosen = index;
    for (const cell of this.children) if (cell instanceof ItemRenderer) cell.selected = cell.itemIndex === index;
  }
  get selectedItem(): T | undefined {
    return this.rows.getItemAt(this.chosen);
  }
  set selectedItem(item: T | undefined) {
    this.selectedIndex = item === undefined ? -1 : this.rows.getItemIndex(item);
  }

  /** Whoever asks for the size draws the list between two pictures: its new cells all lie in one place then, and nobody has seen them. */
  override hit(x: number, y: number): DisplayObject | null {
    return this.isUnplaced ? null : super.hit(x, y);
  }
  override arrange(): void {
    super.arrange();
    this.isUnplaced = false;
    if (!this.spots) return;
    const [{ width, height }] = this.spots;
    const cells = super.flowing();
    this.isMixed = cells.length < this.children.length || cells.some(cell => cell.width !== width || cell.height !== height);
    if (this.isMixed) this.redraw();
    for (const cell of this.children) this.put(cell as ItemRenderer<T>);
  }
  protected override flowing(): readonly Placed[] {
    return this.spots ?? super.flowing();
  }
  private put(cell: ItemRenderer<T>): void {
    const spot = this.spots?.[cell.itemIndex];
    if (spot) cell.setPosition(spot.x, spot.y);
  }

  /** Brings the cells in line with the rows now. */
  draw(): void {
    const { stale } = this;
    if (stale === null || this.disposed) return;
    this.stale = null;
    undrawn.delete(this as unknown as List<never>);
    const { items } = this.rows;
    if (stale === 'all') this.spots = this.findSpots();
    const { from, count } = this.inSight();
    let isFilled = stale !== 'seen';
    for (let index = from; index < from + count; index++) {
      // As long as a row is in sight it keeps its cell: a finger may be on it.
      const place = index % count;
      const known = this.children[place] as ItemRenderer<T> | undefined;
      if (stale !== 'all' && stale !== items[index] && known?.itemIndex === index) continue;
      this.put(this.fill(place, index));
      isFilled = true;
    }
    while (this.children.length > count) this.children[this.children.length - 1].dispose();
    if (!isFilled) return;
    if (items.length === 0 && this.empty) this.sayEmpty();
    if (items.length > 1 && this.children[0] instanceof ItemRenderer && this.children[0].comesInNumbers) filledLists.add(this);
    this.contentChanged();
    this.emit('drawn', undefined);
  }

  private fill(place: number, index: number): ItemRenderer<T> {
    const item = this.rows.items[index];
    const cell = this.cellAt(place, this.cellOf(item));
    cell.itemIndex = index;
    cell.data = item;
    cell.selected = index === this.chosen;
    return cell;
  }

  /** Where the rows of a long list that scrolls stand; each is as large as the first. */
  private findSpots(): readonly Spot[] | null {
    const { parent, layout, children } = this;
    const { items } = this.rows;
    if (items.length <= LONG || this.isMixed || !layout || !(parent instanceof Scroller)) return null;
    parent.on('scroll', this.turn, this).on('resize', this.turn, this);
    const { width, height, scaleX, scaleY } = children[0]?.constructor === this.cellOf(items[0]) ? children[0] : this.fill(0, 0);
    return items.map(() => new Spot(width, height, scaleX, scaleY));
  }

  /** The rows that have cells: all, or those that are seen through the window and one more on each side. */
  private inSight(): { from: number; count: number } {
    const { spots, parent } = this;
    const { length } = this.rows;
    if (!spots || !(parent instanceof Scroller)) return { from: 0, count: length };
    this.layout?.place(spots, this.width, this.height, this);
    const [{ x, y, width, height }] = spots;
    const [start, room, size, at] = parent.vertical
      ? [Math.min(parent.scrollV, parent.maxV), parent.height, height, (spot: Spot) => spot.y - y]
      : [Math.min(parent.scrollH, parent.maxH), parent.width, width, (spot: Spot) => spot.x - x];
    const found = spots.findIndex(spot => at(spot) + 2 * size > start);
    const first = found < 0 ? length : found; // below small cells in high rows there may be none
    const last = spots.findLastIndex(spot => at(spot) - size < start + room);
    // The same number wherever the list stands, or all cells would change their rows.
    const usual = spots.filter(spot => at(spot) <= room + 3 * size).length;
    const count = Math.max(usual, last - first + 1);
    return { from: Math.min(first, length - count), count };
  }

  /** What all rows take, also where the window gives the list another size. */
  get fullSize(): Size {
    return { width: this.measureWidth(), height: this.measureHeight() };
  }

  private sayEmpty(): void {
    this.addChild(emptyLine(this.empty, this.askedWidth || this.parent?.askedWidth));
  }

  /** The cell at an index: the one that stands there when its class is right. */
  private cellAt(index: number, Cell: CellClass<T>): ItemRenderer<T> {
    const known = this.children[index] as ItemRenderer<T> | undefined;
    if (known?.constructor === Cell) return known;
    known?.dispose();
    const cell = new Cell();
    cell.handCursor = true;
    cell.on('tap', () => this.tapCell(cell));
    this.isUnplaced = !!this.layout;
    return this.addChildAt(cell, index);
  }

  /** The player has chosen a row: pages that show the best one leave it there. */
  wasTapped = false;

  private tapCell(cell: ItemRenderer<T>): void {
    const index = cell.itemIndex;
    const item = this.rows.getItemAt(index);
    if (item === undefined) return;
    this.wasTapped = true;
    const other = index !== this.chosen;
    if (this.selectable) this.selectedIndex = index;
    this.emit('itemTap', { item, index, cell });
    if (other && this.selectable) this.emit('change', item);
  }

  protected override measureWidth(): number {
    this.draw();
    return super.measureWidth();
  }
  protected override measureHeight(): number {
    this.draw();
    return super.measureHeight();
  }

  override dispose(): void {
    if (this.disposed) return;
    this.rows.watch(this, false);
    undrawn.delete(this as unknown as List<never>);
    super.dispose();
  }
}
