import type { GroundMap } from '../art/world/ground/grid';
import { mapOverview } from '../art/world/ground/overview';
import { GameDefine } from '../core/GameDefine';
import type { Group } from '../engine/Group';
import { Image } from '../engine/Image';
import { pictureOf } from '../engine/pictures';

/** So many times smaller than the map. */
const ROUGH = 12;

/** The whole map, roughly: it shows through where the ground has yet to come. */
export class Backdrop {
  private image: Image | null = null;

  constructor(private readonly ground: Group) {}

  setMap(map: GroundMap): void {
    this.clear();
    const [w, h] = [map.columns * GameDefine.MAP_GRID_WIDTH, map.rows * GameDefine.MAP_GRID_HEIGHT];
    const small = mapOverview(map, Math.ceil(w / ROUGH), Math.ceil(h / ROUGH));
    this.image = this.ground.addChildAt(new Image(pictureOf(small, true), w, h), 0);
  }

  clear(): void {
    this.image?.dispose();
    this.image = null;
  }
}
