import type { GroundMap } from '../art/world/ground/grid';
import { type Place, placesOf } from '../art/world/places/places';
import type { Group } from '../engine/Group';
import { Image } from '../engine/Image';
import { pictureOf } from '../engine/pictures';

/** Buildings this near to the view stand already, in pixels. */
const REACH = 300;

/** Houses, lamps and stalls of a drawn map. They stand among the figures, so that one can walk behind them. */
export class Buildings {
  private places: readonly Place[] = [];
  private readonly built = new Map<Place, Image>();

  constructor(private readonly figures: Group) {}

  setMap(map: GroundMap): void {
    this.clear();
    this.places = placesOf(map);
  }

  /** Puts up the buildings around the view and takes the others down. */
  update(left: number, top: number, width: number, height: number): void {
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

  clear(): void {
    for (const image of this.built.values()) image.dispose();
    this.built.clear();
    this.places = [];
  }
}
