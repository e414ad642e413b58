import type { Painting } from '../../art/Painting';
import type { GroundMap } from '../../art/world/ground/grid';
import type { Lamp } from '../../art/world/night';
import { type Place, type PlaceKind, placesOf } from '../../art/world/places/places';
import { emIns } from '../../core/live';
import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { pictureOf } from '../../engine/pictures';
import { stopTweens, tween } from '../../engine/tween';

/** Buildings this near to the view stand already, in pixels. */
const REACH = 300;
/** The light of a moon gate turns once in so many milliseconds. */
const TURN = 6000;
/** How much one sees of a roof with somebody behind it, and what has one. Merchants stand behind their stalls. */
const THROUGH = 0.5;
const ROOFED: ReadonlySet<PlaceKind> = new Set(['house', 'gate', 'oldTree']);

/** A place that stands on the map. */
interface Building {
  image: Image;
  light?: Group;
  board?: Group;
  /** Somebody behind it must be seen. */
  faded: boolean;
}

/** Houses, lamps and stalls of a drawn map. They stand among the figures, so that one can walk behind them. */
export class Buildings {
  private places: readonly Place[] = [];
  private readonly built = new Map<Place, Building>();

  constructor(private readonly figures: Group) {}

  setMap(map: GroundMap, night = false): void {
    this.clear();
    this.places = placesOf(map, night);
  }

  get lamps(): Lamp[] {
    return this.places.flatMap(place => place.lamps);
  }

  /** Puts up the buildings around the view and takes the others down. */
  update(left: number, top: number, width: number, height: number): void {
    for (const place of this.places) {
      const { x, y } = place;
      const near = x > left - REACH && x < left + width + REACH && y > top - REACH && y < top + height + REACH;
      const known = this.built.get(place);
      const isInSight = x > left - place.footX && x < left + width + place.footX && y > top && y < top + height + place.footY;
      if (near && !known) this.built.set(place, this.build(place, isInSight));
      else if (!near && known) {
        this.built.delete(place);
        takeDown(known);
      }
    }
  }

  private build({ x, y, footX, footY, picture, whirl, board }: Place, isInSight: boolean): Building {
    const image = this.figures.addChild(new Image(pictureOf(picture, isInSight ? 'inSight' : 'inTurn')));
    Object.assign(image, { touchEnabled: false, anchorOffsetX: footX, anchorOffsetY: footY, x, y });
    const building: Building = { image, faded: false };
    if (whirl) {
      building.light = this.inFront(x, y, whirl);
      tween(building.light.getChildAt(0)!, { loop: true }).set({ rotation: 0 }).to({ rotation: 360 }, TURN);
    }
    if (board) building.board = this.inFront(x, y, board);
    return building;
  }

  /** A picture around a point, in front of the building that stands at x and y. */
  private inFront(x: number, y: number, part: { picture: Painting; x: number; y: number }): Group {
    const group = this.figures.addChild(new Group()).setPosition(x, y + 0.1);
    const image = group.addChild(new Image(pictureOf(part.picture)));
    const { w, h } = part.picture;
    Object.assign(image, { anchorOffsetX: w / 2, anchorOffsetY: h / 2, x: part.x - x, y: part.y - y });
    return group;
  }

  /** The names on buildings. */
  get boards(): Group[] {
    return [...this.built.values()].flatMap(({ board }) => board ?? []);
  }

  /** One sees through a roof when the own character, an NPC or a drop is behind it. */
  showHidden(): void {
    const { firstPlayer, getAllNpc, getAllDrop } = emIns;
    const wanted = [...Object.values(getAllNpc()), ...Object.values(getAllDrop()), ...(firstPlayer ? [firstPlayer] : [])];
    for (const [{ kind, x, y, footX, footY }, building] of this.built) {
      if (!ROOFED.has(kind)) continue;
      const faded = wanted.some(one => Math.abs(one.x - x) < footX && one.y < y && one.y > y - footY + 40);
      if (faded === building.faded) continue;
      building.faded = faded;
      for (const part of [building.image, building.board?.getChildAt(0)]) {
        if (!part) continue;
        stopTweens(part);
        tween(part).to({ alpha: faded ? THROUGH : 1 }, 200);
      }
    }
  }

  clear(): void {
    for (const building of this.built.values()) takeDown(building);
    this.built.clear();
    this.places = [];
  }
}

function takeDown({ image, light, board }: Building): void {
  for (const part of [image, light?.getChildAt(0), board?.getChildAt(0)]) if (part) stopTweens(part);
  for (const part of [image, light, board]) part?.dispose();
}
