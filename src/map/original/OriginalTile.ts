import { GameDefine } from '../../core/GameDefine';
import { DisplayObject } from '../../engine/DisplayObject';
import { renderer, type SpriteView, type Texture } from '../../engine/view';
import { type MapCacheItem, MapCacheManger } from '../../scene/cache/MapCacheManger';
import type { CellPicture } from './cellPicture';
import { OriginalMapLoader } from './OriginalMapLoader';

const { MAP_GRID_WIDTH: W, MAP_GRID_HEIGHT: H } = GameDefine;

/** The picture of one cell. */
export class OriginalTile extends DisplayObject {
  sourceid = '';
  sourcename = '';
  /** Place in the stack of its layer. */
  childindex = 0;
  /** Objects stand on the lower edge of their cell. */
  isObject = false;
  private row = 0;
  /** The sheet that it keeps from being freed. */
  private sheet: MapCacheItem | null = null;

  constructor() {
    super(renderer.sprite());
    this.touchEnabled = false;
  }

  /** Shows a picture on a cell, as soon as its sheet is there. */
  show([sourceid, sourcename, childindex]: CellPicture, column: number, row: number, isObject: boolean): void {
    Object.assign(this, { sourceid, sourcename, childindex, row, isObject });
    this.take(null);
    this.setPosition(column * W, row * H);
    if (!this.resetSource()) OriginalMapLoader.Instance.load(sourceid, this);
  }

  /** True when the sheet is there. */
  resetSource(): boolean {
    const sheet = MapCacheManger.Instance.useOneSource(this.sourceid);
    if (sheet) this.take(sheet);
    return sheet !== null;
  }

  private take(sheet: MapCacheItem | null): void {
    const texture = sheet?.sp.getTexture(this.sourcename);
    (this.view as SpriteView).texture = texture ?? renderer.empty;
    if (this.sheet) MapCacheManger.Instance.leave(this.sheet);
    this.sheet = sheet;
    if (texture && this.isObject) this.doCheckY(texture);
  }

  /** Whatever is no plain tile grows upwards from its cell. */
  private doCheckY({ width, height }: Texture): void {
    const plain = (width === W && height === H) || (width === 2 * W && height === 2 * H);
    this.y = this.row * H - (plain ? 0 : height - H);
  }

  /** Gives picture and sheet back; the tile can be used again. */
  clear(): void {
    this.removeSelf();
    this.take(null);
    this.sourceid = this.sourcename = '';
  }

  override dispose(): void {
    this.clear();
    super.dispose();
  }
}
