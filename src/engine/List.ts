import { Changed } from './Changed';
import { Component } from './Component';
import type { DisplayObject } from './DisplayObject';
import type { Events } from './events';
import { Group } from './Group';
import type { Image } from './Image';
import { Label } from './Label';
import { type Layout, vertical } from './layouts';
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
  private stale: T | 'all' | null = null;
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
    this.redraw();
  }
  /** Rows of different kinds get cells of different classes. */
  set rendererOf(choose: (item: T) => CellClass<T>) {
    this.cellOf = choose;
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
    this.stale = item !== undefined && this.stale === null ? item : 'all';
    undrawn.add(this as unknown as List<never>);
    this.parent?.contentChanged();
  }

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
  }

  /** Brings the cells in line with the rows now. */
  draw(): void {
    const { stale } = this;
    if (stale === null || this.disposed) return;
    this.stale = null;
    undrawn.delete(this as unknown as List<never>);
    const { items } = this.rows;
    items.forEach((item, index) => {
      if (stale !== 'all' && stale !== item) return;
      const cell = this.cellAt(index, this.cellOf(item));
      cell.itemIndex = index;
      cell.data = item;
      cell.selected = index === this.chosen;
    });
    while (this.children.length > items.length) this.children[this.children.length - 1].dispose();
    if (items.length === 0 && this.empty) this.sayEmpty();
    if (items.length > 1 && this.children[0] instanceof ItemRenderer && this.children[0].comesInNumbers) filledLists.add(this);
    this.contentChanged();
    this.emit('drawn', undefined);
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
