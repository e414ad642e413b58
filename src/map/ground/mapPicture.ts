import type { MapRow } from '../../config/rows';
import { cm } from '../../core/live';
import { ResUrl } from '../../core/ResUrl';
import { MapGrid } from '../../data/MapGrid';
import { type Picture, pictureOf } from '../../engine/pictures';
import { addresses } from '../../engine/resources';
import { groundMap } from './groundMap';
import { groundPicture } from './groundPicture';

/** A whole map as one small picture: the operator's, else a drawn one. */
export function mapPicture(row: MapRow, width: number, height: number): string | Picture {
  const file = addresses.of(ResUrl.url(String(row.img), 6));
  const grid = new MapGrid(cm.mapDatas[row.id] ?? new Uint8Array());
  return file ?? pictureOf(groundPicture(groundMap(row, grid), 'overview', width, height), 'inSight');
}
