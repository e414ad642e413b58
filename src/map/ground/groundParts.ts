import type { Painting } from '../../art/Painting';
import type { GroundMap } from '../../art/world/ground/grid';
import { mapOverview } from '../../art/world/ground/overview';
import { groundPart } from '../../art/world/ground/tile';
import type { DrawnMap } from './groundMap';

export type Part = 'part' | 'overview';

/** What is drawn of a map: a part, by left, top, width and height, or the whole, by width and height. The page and its worker both know them. */
export const PARTS: Record<Part, (map: GroundMap, ...measures: number[]) => Painting> = { part: groundPart, overview: mapOverview };

/** A picture for the worker to paint. */
export interface GroundOrder extends Pick<DrawnMap, 'row' | 'block'> {
  part: Part;
  measures: number[];
  resolution: number;
}
