import { cm, gd } from '../../src/core/live';
import { UIData } from '../../src/core/UIData';
import { MapGrid } from '../../src/data/MapGrid';
import { content, samples } from '../game';

const VALLEY = 1002;

/** The player stands on a map of the sample content. */
export function standOn(mapId: number): void {
  gd.map.curMapId = mapId;
  gd.map.config = cm.map[mapId];
  const place = content.places.get(mapId);
  if (place) gd.map.grid = new MapGrid(place.ground.block());
}

samples[547] = () => {
  standOn(VALLEY);
  return new UIData();
};
