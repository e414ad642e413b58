import { TILE_H, TILE_W } from '../../art/world/ground/tile';
import type { MapRow } from '../../config/rows';
import type { MapGrid } from '../../data/MapGrid';
import type { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { hold, type Picture, pictureOf } from '../../engine/pictures';
import { addresses } from '../../engine/resources';
import type { CacheItem } from '../../scene/cache/CacheCollection';
import { CacheManager } from '../../scene/cache/CacheManager';
import { type DrawnMap, groundMap } from './groundMap';
import { groundPicture } from './groundPicture';

/** Pictures this far outside of the view are made ready, in tiles. */
const MARGIN = 1;

interface Tile {
  image: Image;
  kept: CacheItem<Picture> | null;
}

function keep(picture: Picture): CacheItem<Picture> {
  const { mapCache } = CacheManager.Instance;
  let item = mapCache.get(picture.key);
  if (!item) {
    hold(picture);
    item = mapCache.add(picture.key, picture);
  }
  mapCache.addReference(item);
  return item;
}
function drop({ image, kept }: Tile): void {
  image.dispose();
  if (kept) CacheManager.Instance.mapCache.removeReference(kept, 0);
}

/** Shows the ground of a map from pictures of 512 by 256: only those around the view are there. */
export class MapTileManager {
  private map: DrawnMap | null = null;
  private imageName = '';
  private readonly tiles = new Map<string, Tile>();

  constructor(private readonly ground: Group) {}

  /** Takes another map; its ground comes with the view. */
  setMap(row: MapRow, grid: MapGrid): void {
    this.clear();
    this.imageName = String(row.img);
    this.map = groundMap(row, grid);
  }

  /** Brings the pictures in line with the part of the map that is seen. */
  update(left: number, top: number, width: number, height: number): void {
    const { map } = this;
    if (!map) return;
    const columns = Math.ceil((map.columns * 48) / TILE_W);
    const rows = Math.ceil((map.rows * 32) / TILE_H);
    const from = (at: number, size: number) => Math.max(0, Math.floor(at / size) - MARGIN);
    const to = (at: number, size: number, count: number) => Math.min(count - 1, Math.floor(at / size) + MARGIN);
    const [c0, c1] = [from(left, TILE_W), to(left + width, TILE_W, columns)];
    const [r0, r1] = [from(top, TILE_H), to(top + height, TILE_H, rows)];
    for (const [key, tile] of this.tiles) {
      const [c, r] = key.split(':').map(Number) as [number, number];
      if (c >= c0 && c <= c1 && r >= r0 && r <= r1) continue;
      drop(tile);
      this.tiles.delete(key);
    }
    const isSeen = (at: number, size: number, start: number, extent: number) => at * size < start + extent && (at + 1) * size > start;
    const missing: [column: number, row: number, isInSight: boolean][] = [];
    for (let r = r0; r <= r1; r++)
      for (let c = c0; c <= c1; c++)
        if (!this.tiles.has(`${c}:${r}`)) missing.push([c, r, isSeen(c, TILE_W, left, width) && isSeen(r, TILE_H, top, height)]);
    for (const [c, r, isInSight] of missing.sort((a, b) => Number(b[2]) - Number(a[2])))
      this.tiles.set(`${c}:${r}`, this.addTile(map, c, r, isInSight));
  }

  /** A picture of the operator, or a drawn one, which the cache keeps for a while. */
  private addTile(map: DrawnMap, column: number, row: number, isInSight: boolean): Tile {
    const address = addresses.of(`map/${this.imageName}/${row}_${column}.jpg`);
    const kept = address
      ? null
      : keep(pictureOf(groundPicture(map, 'part', column * TILE_W, row * TILE_H, TILE_W, TILE_H), isInSight ? 'inSight' : 'inTurn'));
    const image = this.ground.addChild(new Image(address ?? kept!.data));
    image.setPosition(column * TILE_W, row * TILE_H);
    return { image, kept };
  }

  clear(): void {
    for (const tile of this.tiles.values()) drop(tile);
    this.tiles.clear();
    this.map = null;
  }
}
