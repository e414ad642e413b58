import { LANDS } from '../../art/world/ground/themes';
import { GameDefine } from '../../core/GameDefine';
import { ResUrl } from '../../core/ResUrl';
import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { Picture, pictureOf } from '../../engine/pictures';
import { addresses } from '../../engine/resources';
import { Rect } from '../../engine/Shape';
import type { TileSheet } from '../../scene/cache/MapCacheManger';
import { fileSheet } from '../original/sheets';
import type { DrawnMap } from './groundMap';
import { groundPicture } from './groundPicture';

/** So many times smaller than the map. */
const ROUGH = 12;
/** Stands for maps without a picture of their own. */
const ANY_MAP = '43005_png';

/** The operator's small pictures of all maps, when there are such. */
function loadMinimaps(): Promise<TileSheet | null> {
  const table = ResUrl.url('minimap', 6, null, '.json');
  return addresses.of(table) ? fileSheet(table) : Promise.resolve(null);
}

/** The whole map, roughly: it shows through where the ground has yet to come. */
export class Backdrop {
  private land: Group | null = null;
  private minimaps?: Promise<TileSheet | null>;

  constructor(
    private readonly ground: Group,
    private readonly open = loadMinimaps,
  ) {}

  setMap(map: DrawnMap, img: string): void {
    this.clear();
    const [w, h] = [map.columns * GameDefine.MAP_GRID_WIDTH, map.rows * GameDefine.MAP_GRID_HEIGHT];
    const small = groundPicture(map, 'overview', Math.ceil(w / ROUGH), Math.ceil(h / ROUGH));
    // Until that is painted the land has its colour: who arrives early doesn't stand in the dark.
    this.land = this.ground.addChildAt(new Group(), 0);
    this.land.addChild(new Rect(w, h, Number.parseInt(LANDS[map.theme].grass[0].slice(1), 16)));
    const image = this.land.addChild(new Image(pictureOf(small, 'inSight'), w, h));
    void this.addMinimap(image, img);
  }

  /** The operator's picture takes the place of the drawn one. */
  private async addMinimap(image: Image, img: string): Promise<void> {
    this.minimaps ??= this.open();
    const sheet = await this.minimaps;
    const texture = sheet?.getTexture(`${img}_png`) ?? sheet?.getTexture(ANY_MAP);
    if (!texture || image.disposed) return;
    const picture = new Picture(`minimap:${img}`, texture.width, texture.height);
    picture.ready(texture);
    image.source = picture;
  }

  clear(): void {
    this.land?.dispose();
    this.land = null;
  }
}
