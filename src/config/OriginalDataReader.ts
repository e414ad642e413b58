export const CELL_BYTES = 11;

/** What the tile renderer knows of one cell: picture indexes (negative: none), their sheets, and the animation. */
export interface OriginalData {
  readonly BkImg: number;
  readonly MidImg: number;
  readonly FrImg: number;
  readonly TilesArea: number;
  readonly SmTilesArea: number;
  readonly Area: number;
  readonly AniFrame: number;
  readonly AniTick: number;
}

/** Reads the cells of a map's grid where they lie, without a record for each. */
export class OriginalDataReader implements OriginalData {
  private _offset = 0;

  constructor(
    private readonly viewer: DataView,
    readonly totalColumns: number,
    readonly totalRows: number,
    private readonly begin = 0,
  ) {}

  /** Makes a cell the current one. */
  goto(column: number, row: number): this {
    this._offset = CELL_BYTES * (column * this.totalRows + row) + this.begin;
    return this;
  }

  get BkImg(): number {
    return this.viewer.getInt16(this._offset, true);
  }
  get MidImg(): number {
    return this.viewer.getInt16(this._offset + 2, true);
  }
  get FrImg(): number {
    return this.viewer.getInt16(this._offset + 4, true);
  }
  get TilesArea(): number {
    return this.viewer.getInt8(this._offset + 6);
  }
  get SmTilesArea(): number {
    return this.viewer.getInt8(this._offset + 7);
  }
  get Area(): number {
    return this.viewer.getInt8(this._offset + 8);
  }
  get AniFrame(): number {
    return this.viewer.getUint8(this._offset + 9);
  }
  get AniTick(): number {
    return this.viewer.getUint8(this._offset + 10);
  }

  /** All fields of a cell as a record of their own. */
  dig(column: number, row: number): OriginalData {
    const { BkImg, MidImg, FrImg, TilesArea, SmTilesArea, Area, AniFrame, AniTick } = this.goto(column, row);
    return { BkImg, MidImg, FrImg, TilesArea, SmTilesArea, Area, AniFrame, AniTick };
  }
}
