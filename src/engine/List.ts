import type { Box } from './box';
import { Changed } from './Changed';
import { Component } from './Component';
import type { DisplayObject } from './DisplayObject';
import type { Events } from './events';
import { Group } from './Group';
import type { Image } from './Image';
import { Label } from './Label';
import { type Layout, type Placed, vertical } from './layouts';
import { Scroller } from './Scroller';
import { Spots } from './Spots';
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

  /** It holds what its row doesn't tell, or acts once it is chosen, as a tab does: it isn't used for other rows, however many there are. */
  get staysWithRow(): boolean {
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
const undrawn = new Changed<List>();
/** Lists that have cells only for the rows in sight. */
const longLists = new Set<List>();

/** Makes and fills the cells of every changed list, and of rows that have come into sight. The stage calls it before it places things. */
export function drawLists(): void {
  for (const list of longLists) list.look();
  undrawn.settle('drawing a list', list => list.draw());
}

/** What stands in place of the first row where there is none. */
export function emptyLine(text: string, width = Number.NaN): Label {
  const line = new Label({ ...textStyles.dim, text, wrap: true, align: 'center', valign: 'middle' });
  line.name = 'empty';
  return line.setSize(width, 60);
}

/** What the player has scrolled in a cell belongs to its row. */
function rewind(part: DisplayObject): void {
  if (part instanceof Scroller && (part.scrollH > 0 || part.scrollV > 0)) part.scrollH = part.scrollV = 0;
  if (part instanceof Group) part.children.forEach(rewind);
}

/** A list with more rows that scrolls has cells only for those in sight. */
const LONG = 30;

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
  /** The places of all rows, while only those in sight have cells. */
  private spots: Spots | null = null;
  /** What its window showed of it in the last picture, and how many cells a window of that size has needed at once. */
  private seen: Box = { x: 0, y: 0, width: 0, height: 0 };
  private most = 1;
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
    undrawn.add(this);
    this.parent?.contentChanged();
  }

  /** Those that there are, in the order of their rows: a long list has none for most rows out of sight. `itemIndex` tells the row. */
  get cells(): readonly ItemRenderer<T>[] {
    this.look();
    this.draw();
    return this.rows.length > 0 ? (this.children as ItemRenderer<T>[]) : [];
  }

  /** The row at a stage point; -1 for none. */
  indexAt(stageX: number, stageY: number): number {
    return this.cells.find(cell => cell.contains(stageX, stageY))?.itemIndex ?? -1;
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
    const { spots } = this;
    if (!spots) return;
    this.stale ??= 'seen'; // other rows may stand in the window now
    undrawn.add(this);
    const cells = super.flowing();
    this.isMixed = cells.length < this.children.length || !cells.every(cell => spots.areLike(cell));
    if (this.isMixed) this.redraw();
    for (const cell of this.children) this.put(cell as ItemRenderer<T>);
  }
  protected override flowing(): readonly Placed[] {
    return this.spots?.all ?? super.flowing();
  }
  private put(cell: ItemRenderer<T>): void {
    const spot = this.spots?.all[cell.itemIndex];
    if (spot) cell.setPosition(spot.x, spot.y);
  }

  /** The window of a long list may show other rows than in the last picture. */
  look(): void {
    const { scroller, seen } = this;
    if (!this.spots || !scroller || this.stale !== null) return;
    const now = this.seenThrough(scroller);
    if (now.x === seen.x && now.y === seen.y && now.width === seen.width && now.height === seen.height) return;
    this.stale = 'seen';
    undrawn.add(this);
  }
  private get scroller(): Scroller | null {
    for (let at = this.parent; at; at = at.parent) if (at instanceof Scroller) return at;
    return null;
  }
  /** The window of a scroller, in the pixels of the list. */
  private seenThrough(scroller: Scroller): Box {
    const [from, to] = [scroller.localToGlobal(), scroller.localToGlobal(scroller.width, scroller.height)];
    const { x, y } = this.globalToLocal(from.x, from.y);
    const end = this.globalToLocal(to.x, to.y);
    return { x, y, width: end.x - x, height: end.y - y };
  }

  /** Brings the cells in line with the rows now. */
  draw(): void {
    const { stale } = this;
    if (stale === null || this.disposed) return;
    this.stale = null;
    undrawn.delete(this);
    const { items } = this.rows;
    if (stale === 'all') this.findSpots();
    const { from, to } = this.inSight();
    // As long as a row is in sight it keeps its cell: a finger may be on it.
    const known = new Map<number, ItemRenderer<T>>();
    const free: DisplayObject[] = [];
    for (const cell of this.children)
      if (cell instanceof ItemRenderer && cell.itemIndex >= from && cell.itemIndex < to) known.set(cell.itemIndex, cell);
      else free.push(cell);
    let isFilled = stale !== 'seen';
    for (let index = from; index < to; index++) {
      const cell = known.get(index);
      if (cell && stale !== 'all' && stale !== items[index]) continue;
      this.fill(cell ?? free.pop(), index);
      isFilled = true;
    }
    for (const cell of free) cell.dispose();
    if (!isFilled) return;
    this.sortChildren((one, other) => (one as ItemRenderer).itemIndex - (other as ItemRenderer).itemIndex);
    if (items.length === 0 && this.empty) this.sayEmpty();
    if (items.length > 1 && this.children[0] instanceof ItemRenderer && this.children[0].comesInNumbers) filledLists.add(this);
    this.contentChanged();
    this.emit('drawn', undefined);
  }

  /** Where the rows of a long list stand that scrolls. */
  private findSpots(): void {
    const { layout, spots } = this;
    const { length } = this.rows;
    this.spots = null;
    longLists.delete(this);
    if (length <= LONG || this.isMixed || !layout || layout.isUneven || !this.scroller) return;
    const [known] = this.children;
    const cell = this.fill(known, known instanceof ItemRenderer ? Math.min(known.itemIndex, length - 1) : 0);
    if (cell.staysWithRow) return;
    longLists.add(this);
    this.spots = spots?.all.length === length && spots.areLike(cell) ? spots : new Spots(length, cell);
    if (this.spots !== spots) layout.place(this.spots.all, this.width, this.height, this);
  }

  /** The rows that have cells: all, or those that are seen through the window. */
  private inSight(): { from: number; to: number } {
    const { spots, scroller } = this;
    const { length } = this.rows;
    if (!spots || !scroller) return { from: 0, to: length };
    const seen = this.seenThrough(scroller);
    const { first, last } = spots.within(seen);
    const isAsBefore = seen.width === this.seen.width && seen.height === this.seen.height;
    this.most = Math.max(isAsBefore ? this.most : 1, last - first + 1);
    this.seen = seen;
    const from = Math.max(0, Math.min(first, length - this.most));
    return { from, to: Math.min(length, from + this.most) };
  }

  /** Fills the cell of a row: the given one when its class is right. */
  private fill(known: DisplayObject | undefined, index: number): ItemRenderer<T> {
    const item = this.rows.items[index]!;
    const Cell = this.cellOf(item);
    const cell = known?.constructor === Cell ? (known as ItemRenderer<T>) : this.make(Cell);
    if (cell !== known) known?.dispose();
    else if (cell.itemIndex !== index) {
      rewind(cell);
      this.stage?.touches.forget(cell);
    }
    cell.itemIndex = index;
    cell.data = item;
    cell.selected = index === this.chosen;
    this.put(cell);
    return cell;
  }
  private make(Cell: CellClass<T>): ItemRenderer<T> {
    const cell = new Cell();
    cell.handCursor = true;
    cell.on('tap', () => this.tapCell(cell));
    this.isUnplaced = !!this.layout && !this.spots;
    return this.addChild(cell);
  }

  private sayEmpty(): void {
    this.addChild(emptyLine(this.empty, this.askedWidth || this.parent?.askedWidth));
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
    return this.spots && this.layout ? this.spots.sizeIn(this.layout).width : super.measureWidth();
  }
  protected override measureHeight(): number {
    this.draw();
    return this.spots && this.layout ? this.spots.sizeIn(this.layout).height : super.measureHeight();
  }

  override dispose(): void {
    if (this.disposed) return;
    this.rows.watch(this, false);
    undrawn.delete(this);
    longLists.delete(this);
    super.dispose();
  }
}
