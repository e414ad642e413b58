import { ResUrl } from '../../core/ResUrl';
import { hold, pictureOf, release } from '../../engine/pictures';
import { addresses, load } from '../../engine/resources';
import { renderer, type Texture } from '../../engine/view';
import type { TileSheet } from '../../scene/cache/MapCacheManger';
import type { DrawnMap } from '../ground/groundMap';
import { groundPicture } from '../ground/groundPicture';

/** The boxes of the pictures in a sheet, by their names. */
interface FrameTable {
  frames?: Record<string, { x: number; y: number; w: number; h: number }>;
}
type Box = readonly [x: number, y: number, w: number, h: number];

/** One picture that is cut into many, each as soon as somebody shows it. */
class CutSheet implements TileSheet {
  private readonly cuts = new Map<string, Texture>();

  constructor(
    private readonly source: Texture,
    private readonly boxOf: (name: string) => Box | undefined,
    private readonly end: () => void,
  ) {}

  getTexture(name: string): Texture | undefined {
    const known = this.cuts.get(name);
    const box = known ? undefined : this.boxOf(name);
    if (!box) return known;
    const made = renderer.cut(this.source, ...box);
    this.cuts.set(name, made);
    return made;
  }

  dispose(): void {
    for (const cut of this.cuts.values()) cut.destroy(false);
    this.cuts.clear();
    this.end();
  }
}

/** Loads a sheet of the operator by the address of its table; none when it can't be had. */
export async function fileSheet(table: string): Promise<TileSheet | null> {
  const [boxes, picture] = await Promise.all([load(table, 'json'), load(table.replace(/json$/, 'png'), 'image')]);
  if (!boxes.ok || !picture.ok) return null;
  const { frames = {} } = boxes.data as FrameTable;
  const source = renderer.texture(picture.data, 1);
  const boxOf = (name: string): Box | undefined => {
    const box = frames[name];
    return box && [box.x, box.y, box.w, box.h];
  };
  return new CutSheet(source, boxOf, () => source.destroy(true));
}

/** The operator's sheet of tiles, when there is one, else a drawn one. */
export function tileSheet(map: DrawnMap, sheetId: string): Promise<TileSheet | null> {
  const table = ResUrl.url(sheetId, 59, null, '.json');
  return addresses.of(table) ? fileSheet(table) : drawnSheet(map, sheetId);
}

/** A drawn sheet is a part of the ground, 5 by 4 pictures of 96 x 64; the sheets lie side by side, row by row. */
const ACROSS = 5;
const DOWN = 4;
const [W, H] = [96, 64];

/** Draws the ground that a sheet would show. Its pictures are numbered through all sheets. */
function drawnSheet(map: DrawnMap, sheetId: string): Promise<TileSheet | null> {
  const number = /^Tiles\/Tiles_(\d+)$/.exec(sheetId)?.[1];
  if (!number) return Promise.resolve(null);
  const sheets = Math.ceil(map.columns / (2 * ACROSS));
  const at = Number(number) - 1;
  const [left, top] = [(at % sheets) * ACROSS * W, Math.floor(at / sheets) * DOWN * H];
  const picture = pictureOf(groundPicture(map, 'part', left, top, ACROSS * W, DOWN * H));
  hold(picture);
  const boxOf = (name: string): Box => {
    const place = Number(name) % (ACROSS * DOWN);
    return [(place % ACROSS) * W, Math.floor(place / ACROSS) * H, W, H];
  };
  return new Promise(done => {
    picture.whenReady(() => done(new CutSheet(picture.texture!, boxOf, () => release(picture, true))));
  });
}
