import type { MapRow } from '../../config/rows';
import { GameDefine } from '../../core/GameDefine';
import { cm } from '../../core/live';
import type { MapGrid } from '../../data/MapGrid';
import type { Group } from '../../engine/Group';
import { MapCacheManger } from '../../scene/cache/MapCacheManger';
import { groundMap } from '../ground/groundMap';
import { describe, type PictureKind } from './cellPicture';
import { OriginalMapLoader } from './OriginalMapLoader';
import { OriginalTile } from './OriginalTile';
import { tileSheet } from './sheets';

const { MAP_GRID_WIDTH: W, MAP_GRID_HEIGHT: H } = GameDefine;
/** How far the window reaches beyond the view, in pixels: high objects stand far below it. */
const BORDER = { left: 96, top: 64, right: 96, bottom: 256 } as const;
const KINDS: readonly PictureKind[] = ['Tiles', 'smtiles', 'Objects'];
const IDLE = 100;

/** The cell that a place of the ring shows, with its pictures. */
interface Slot {
  column: number;
  row: number;
  tiles: (OriginalTile | null)[];
}

/**
 * Draws the ground of a map from its grid file, cell by cell. A window of cells follows the camera; its places form a
 * ring, so that a step of the camera changes only the cells that come into it.
 */
export class OriginalMapTileManager {
  /** The grid file of the map has come. */
  isReaded = false;
  private slots: Slot[] = [];
  private _sCol = 0;
  private _sRow = 0;
  private leftUpPoint = { x: Number.NaN, y: Number.NaN };
  private readonly idle: OriginalTile[] = [];
  private readonly changed = new Set<Group>();

  constructor(
    /** The layers of the three kinds: ground, small ground, objects. */
    private readonly layers: Readonly<Record<PictureKind, Group>>,
  ) {}

  /** Takes another map; its grid file is on the way. */
  initTiles(row: MapRow, grid: MapGrid): void {
    this.clear();
    const map = groundMap(row, grid);
    MapCacheManger.Instance.clearAll();
    OriginalMapLoader.Instance.open = id => tileSheet(map, id);
  }

  /** Brings the window in line with the part of the map that is seen. */
  update(left: number, top: number, width: number, height: number): void {
    if (!this.isReaded) return;
    const columns = Math.floor((width + BORDER.left + BORDER.right) / W);
    const rows = Math.floor((height + BORDER.top + BORDER.bottom) / H);
    if (columns !== this._sCol || rows !== this._sRow) this.initSize(columns, rows);
    const x = Math.floor((left - BORDER.left) / W);
    const y = Math.floor((top - BORDER.top) / H);
    if (x === this.leftUpPoint.x && y === this.leftUpPoint.y) return;
    this.leftUpPoint = { x, y };
    for (let column = x; column < x + columns; column++)
      for (let row = y; row < y + rows; row++) {
        const slot = this.slots[modulo(column, columns) * rows + modulo(row, rows)]!;
        if (slot.column !== column || slot.row !== row) this.changeSlot(slot, column, row);
      }
    for (const layer of this.changed) layer.sortChildren(byIndex);
    this.changed.clear();
  }

  private initSize(columns: number, rows: number): void {
    this.emptySlots();
    this._sCol = columns;
    this._sRow = rows;
    this.slots = Array.from({ length: columns * rows }, () => ({ column: Number.NaN, row: Number.NaN, tiles: [null, null, null] }));
  }

  /** A place of the ring shows another cell from now on. */
  private changeSlot(slot: Slot, column: number, row: number): void {
    Object.assign(slot, { column, row });
    const { originalData: data } = cm;
    const inside = data && column >= 0 && row >= 0 && column < data.totalColumns && row < data.totalRows;
    const cell = inside ? data.goto(column, row) : null;
    for (const [at, kind] of KINDS.entries()) {
      const picture = cell && describe[kind](cell, column, row);
      const old = slot.tiles[at];
      if (!picture) {
        if (old) this.putAside(old);
        slot.tiles[at] = null;
        continue;
      }
      const tile = old ?? this.idle.pop() ?? new OriginalTile();
      slot.tiles[at] = tile;
      tile.show(picture, column, row, kind === 'Objects');
      if (!tile.parent) this.layers[kind].addChild(tile);
      this.changed.add(this.layers[kind]);
    }
  }

  private putAside(tile: OriginalTile): void {
    tile.clear();
    if (this.idle.length < IDLE) this.idle.push(tile);
    else tile.dispose();
  }

  private emptySlots(): void {
    for (const { tiles } of this.slots) for (const tile of tiles) if (tile) this.putAside(tile);
    this.slots = [];
    this._sCol = this._sRow = 0;
    this.leftUpPoint = { x: Number.NaN, y: Number.NaN };
  }

  clear(): void {
    this.isReaded = false;
    this.emptySlots();
    OriginalMapLoader.Instance.forget();
  }
}

const modulo = (value: number, size: number): number => ((value % size) + size) % size;
/** The backdrop lies below all tiles. */
const byIndex = (a: object, b: object): number => ((a as OriginalTile).childindex ?? -1) - ((b as OriginalTile).childindex ?? -1);
