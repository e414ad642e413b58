import type { GroundMap } from '../art/world/ground/grid';
import { groundTile, TILE_H, TILE_W } from '../art/world/ground/tile';
import { type Place, placesOf } from '../art/world/places/places';
import type { MapRow } from '../config/rows';
import type { MapGrid } from '../data/MapGrid';
import type { Group } from '../engine/Group';
import { Image } from '../engine/Image';
import { pictureOf } from '../engine/pictures';
import { addresses } from '../engine/resources';
import { groundMap } from './groundMap';

/** Pictures this far outside of the view are made ready, in tiles. */
const MARGIN = 1;
/** Buildings this near to the view stand already, in pixels. */
const REACH = 300;

/** Shows the ground of a map from pictures of 512 by 256: only those around the view are there. */
export class MapTileManager {
  private map: GroundMap | null = null;
  private imageName = '';
  private readonly tiles = new Map<string, Image>();
  private places: readonly Place[] = [];
  private readonly built = new Map<Place, Image>();

  constructor(
    private readonly ground: Group,
    /** Buildings stand among the figures, so that one can walk behind them. */
    private readonly figures: Group,
  ) {}

  /** Takes another map; its places are put up at once, its ground comes with the view. */
  setMap(row: MapRow, grid: MapGrid): void {
    this.clear();
    this.imageName = String(row.img);
    const map = groundMap(row, grid);
    this.map = map;
    this.places = placesOf(map);
  }

  /** Puts up the buildings around the view and takes the others down. */
  private build(left: number, top: number, width: number, height: number): void {
    for (const place of this.places) {
      const { x, y, footX, footY, picture } = place;
      const near = x > left - REACH && x < left + width + REACH && y > top - REACH && y < top + height + REACH;
      const image = this.built.get(place);
      if (near === Boolean(image)) continue;
      if (image) {
        image.dispose();
        this.built.delete(place);
        continue;
      }
      const made = this.figures.addChild(new Image(pictureOf(picture)));
      Object.assign(made, { touchEnabled: false, anchorOffsetX: footX, anchorOffsetY: footY, x, y });
      this.built.set(place, made);
    }
  }

  /** Brings the pictures in line with the part of the map that is seen. */
  update(left: number, top: number, width: number, height: number): void {
    const { map } = this;
    if (!map) return;
    this.build(left, top, width, height);
    const columns = Math.ceil((map.columns * 48) / TILE_W);
    const rows = Math.ceil((map.rows * 32) / TILE_H);
    const from = (at: number, size: number) => Math.max(0, Math.floor(at / size) - MARGIN);
    const to = (at: number, size: number, count: number) => Math.min(count - 1, Math.floor(at / size) + MARGIN);
    const [c0, c1] = [from(left, TILE_W), to(left + width, TILE_W, columns)];
    const [r0, r1] = [from(top, TILE_H), to(top + height, TILE_H, rows)];
    for (const [key, tile] of this.tiles) {
      const [c, r] = key.split(':').map(Number) as [number, number];
      if (c >= c0 && c <= c1 && r >= r0 && r <= r1) continue;
      tile.dispose();
      this.tiles.delete(key);
    }
    for (let r = r0; r <= r1; r++)
      for (let c = c0; c <= c1; c++) {
        const key = `${c}:${r}`;
        if (this.tiles.has(key)) continue;
        const address = addresses.of(`map/${this.imageName}/${r}_${c}.jpg`);
        const tile = this.ground.addChild(new Image(address ?? pictureOf(groundTile(map, c, r))));
        this.tiles.set(key, tile.setPosition(c * TILE_W, r * TILE_H));
      }
  }

  clear(): void {
    for (const image of [...this.tiles.values(), ...this.built.values()]) image.dispose();
    this.tiles.clear();
    this.built.clear();
    this.places = [];
    this.map = null;
  }
}
