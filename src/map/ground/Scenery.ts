import type { MapRow } from '../../config/rows';
import type { MapGrid } from '../../data/MapGrid';
import type { Group } from '../../engine/Group';
import { layer, SceneLayer } from '../../scene/layers';
import { Backdrop } from './Backdrop';
import { Buildings } from './Buildings';
import { groundMap } from './groundMap';
import { NightLayer } from './NightLayer';

/** What belongs to a map besides its ground: the rough picture below it, the buildings, the night. */
export class Scenery {
  private readonly backdrop = new Backdrop(layer(SceneLayer.tiles));
  private readonly buildings = new Buildings(layer(SceneLayer.role));
  private night: NightLayer | null = null;

  setMap(row: MapRow, grid: MapGrid): void {
    this.clear();
    const map = groundMap(row, grid);
    this.backdrop.setMap(map, String(row.img));
    this.buildings.setMap(map, row.night === 1);
    if (row.night === 1) this.night = new NightLayer(layer(SceneLayer.effectAbove), this.buildings.lamps);
  }

  /** Every frame, with the part of the map that is seen. */
  update(left: number, top: number, width: number, height: number): void {
    this.buildings.update(left, top, width, height);
    this.night?.update(left, top, width, height);
  }

  get boards(): Group[] {
    return this.buildings.boards;
  }

  /** Ten times a second. */
  updateLogic(): void {
    this.buildings.showHidden();
  }

  clear(): void {
    this.backdrop.clear();
    this.buildings.clear();
    this.night?.dispose();
    this.night = null;
  }
}
