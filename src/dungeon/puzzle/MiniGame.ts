import { rowsOf, type Table } from '../../config/cm';
import { cm } from '../../core/live';
import { shuffle } from '../parts/shuffle';

declare module '../../config/cm' {
  interface Cm {
    /** The tiles of each level; a later one lies above those before it. */
    sheepmap: Table<Table<{ x: number; y: number; z: number }>>;
  }
}

export const ITEM_WIDTH = 55;
export const ITEM_HEIGHT = 55;
/** From one place of the tray to the next. */
export const PITCH = 65;
const TRIPLE = 3;
const CAPACITY = 7;
/** The lowest row stands this far above the lower edge. */
const FOOT = 110;

export interface Vec3 {
  x: number;
  y: number;
  z: number;
}
export interface Tile {
  readonly id: number;
  readonly itemData: { postion: Vec3; isGray: boolean; type: number };
}
export const Status = { fresh: 0, playing: 1, won: 2, lost: 3 } as const;

/** The rules and the state of one run: stacked tiles go into a tray, where three of a kind vanish. */
export class MiniGame {
  level = 1;
  typeNum = 3;
  /** The tiles on the board by their id; the place of a taken one is empty. */
  itemList: (Tile | undefined)[] = [];
  /** The tray, from left to right. */
  removeQueue: Tile[] = [];
  chehuiNum = 1;
  daluanNum = 1;
  yichuNum = 1;
  private _gameStatus: number = Status.fresh;
  private posArr: Vec3[] = [];
  private _yichuItems: Tile[] = [];
  /** The last tile that went into the tray, while it can be taken back. */
  private _operationItem: Tile | undefined;

  constructor(readonly layoutHeight = 450) {}

  get curLevel(): number {
    return this.level;
  }
  get yichuItems(): readonly Tile[] {
    return this._yichuItems;
  }
  get itemNum(): number {
    return this.posArr.length;
  }
  get board(): Tile[] {
    return this.itemList.filter(tile => tile !== undefined);
  }

  /** Begins the present level with so many kinds of tiles. */
  init(typeNum: number): void {
    this._gameStatus = Status.playing;
    this.typeNum = typeNum;
    this.posArr = this.getPosArray();
    this.removeQueue = [];
    this._yichuItems = [];
    const kinds = this.getType();
    this.itemList = this.posArr.map((postion, id) => ({ id, itemData: { postion: { ...postion }, isGray: false, type: kinds[id]! } }));
    this.daluan(false);
  }

  getPosArray(): Vec3[] {
    return rowsOf(cm.sheepmap[this.level] ?? {}).map(({ x, y, z }) => ({
      x: x * ITEM_WIDTH,
      y: this.layoutHeight - y * ITEM_HEIGHT - FOOT,
      z,
    }));
  }

  /** The kinds of all tiles: each kind has a multiple of three, and the first ones get what is left over. */
  getType(): number[] {
    const triples = this.itemNum / TRIPLE;
    return Array.from({ length: triples }, (_, at) => 1 + (at % this.typeNum)).flatMap(kind => [kind, kind, kind]);
  }

  /** A tile is covered while a later one lies on any part of it. */
  setGrayNode(width = ITEM_WIDTH, height = ITEM_HEIGHT): void {
    const board = this.board;
    for (const [at, { itemData }] of board.entries())
      itemData.isGray = board.slice(at + 1).some(above => this.isReplicate(itemData.postion, above.itemData.postion, width, height));
  }
  isReplicate = (a: Vec3, b: Vec3, width: number, height: number): boolean => Math.abs(a.x - b.x) < width && Math.abs(a.y - b.y) < height;

  /** Where a tile of a kind goes: beside the last of its kind, else to the end. */
  getTypeLastIndex(kind: number): number {
    const last = this.removeQueue.findLastIndex(({ itemData }) => itemData.type === kind);
    return last < 0 ? this.removeQueue.length : last + 1;
  }

  /** Whether a tile can be taken: from the board while nothing lies on it, or from beside it. */
  canTake = (tile: Tile): boolean =>
    this._gameStatus === Status.playing && ((this.itemList[tile.id] === tile && !tile.itemData.isGray) || this._yichuItems.includes(tile));

  /** Takes a tile into a place of the tray. */
  addRemoveQueue(tile: Tile, index: number): void {
    this.removeQueue.splice(index, 0, tile);
    if (this.itemList[tile.id] === tile) this.itemList[tile.id] = undefined;
    this._yichuItems = this._yichuItems.filter(one => one !== tile);
    this._operationItem = tile;
    this.setGrayNode();
  }

  /** The place of the last tile of the first triple in the tray; -1 without one. */
  updateStoreNode(): number {
    const kindAt = (at: number) => this.removeQueue[at]?.itemData.type;
    return this.removeQueue.findIndex((_, at) => at >= TRIPLE - 1 && kindAt(at) === kindAt(at - 1) && kindAt(at) === kindAt(at - 2));
  }
  /** Takes the first triple off the tray. */
  removeTriple(): Tile[] {
    const last = this.updateStoreNode();
    if (last < 0) return [];
    this._operationItem = undefined;
    return this.removeQueue.splice(last - TRIPLE + 1, TRIPLE);
  }

  /** Looks whether the level is won or lost. A won one leads to the next. */
  isOver(): number {
    const rest = this.board.length + this._yichuItems.length;
    if (rest + this.removeQueue.length === 0) {
      this._gameStatus = Status.won;
      this.level++;
    } else if (this.removeQueue.length >= CAPACITY || rest === 0) this._gameStatus = Status.lost;
    return this._gameStatus;
  }

  isChehui = (): boolean => this.chehuiNum > 0 && !!this._operationItem;
  isYichu = (): boolean => this.yichuNum > 0 && this.removeQueue.length > 0;
  isDaLuan = (): boolean => this.daluanNum > 0;

  /** Puts the last tile back to where it lay. */
  chehui(): void {
    const tile = this._operationItem;
    if (!tile || !this.isChehui()) return;
    this.chehuiNum--;
    this.removeQueue = this.removeQueue.filter(one => one !== tile);
    tile.itemData.postion = { ...this.posArr[tile.id]! };
    this.itemList[tile.id] = tile;
    this._operationItem = undefined;
    this.setGrayNode();
  }

  /** Sets the last three tiles of the tray aside. It can be done once a run, so nothing lies there yet. */
  yichu(): void {
    if (!this.isYichu()) return;
    this.yichuNum--;
    this._yichuItems = this.removeQueue.splice(-TRIPLE);
    for (const { itemData } of this._yichuItems) itemData.isGray = false;
    this._operationItem = undefined;
  }

  /** Mixes the kinds of the tiles on the board. */
  daluan(spends = true): void {
    if (spends && !this.isDaLuan()) return;
    if (spends) this.daluanNum--;
    const { board } = this;
    const kinds = shuffle(board.map(({ itemData }) => itemData.type));
    for (const [at, { itemData }] of board.entries()) itemData.type = kinds[at]!;
    this._operationItem = undefined;
    this.setGrayNode();
  }

  /** Back to the first level, with all tools. */
  reset(): void {
    this.level = 1;
    this.chehuiNum = this.daluanNum = this.yichuNum = 1;
  }
}
