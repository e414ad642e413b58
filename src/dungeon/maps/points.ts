import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { markerLabel } from './MapIcon';

type Place = readonly [x: number, y: number];

/** Simple points that are placed anew again and again: those that were taken back are used first. */
export class MapPointFactory {
  static readonly Instance = new MapPointFactory();
  private readonly free: Image[] = [];

  create(): Image {
    return this.free.pop() ?? new Image();
  }

  giveBack(point: Image): void {
    point.removeSelf();
    this.free.push(point);
  }

  /** Shows one picture at each place of a layer, and nothing else. */
  fill(layer: Group, source: string, [w, h]: Place, places: readonly Place[]): void {
    for (const point of [...layer.children]) if (point instanceof Image) this.giveBack(point);
    for (const [x, y] of places) {
      const point = layer.addChild(this.create());
      point.source = source;
      point.setSize(w, h).setPosition(x - w / 2, y - h / 2);
    }
  }

  clear(): void {
    for (const point of this.free.splice(0)) point.dispose();
  }
}

/** A player in a battle of two sides: blue for the own one. */
export class MapIcon1 extends Group {
  private readonly dot = this.addChild(new Image(null, 10, 10));

  constructor() {
    super();
    this.dot.setPosition(-5, -5);
  }
  showInfo(isOwn: boolean): void {
    this.dot.source = isOwn ? 'h_blue' : 'h_red';
  }
}

/** A member of the own group. */
export class TeammateMapIcon extends Group {
  constructor(name: string) {
    super();
    this.addChild(new Image('ui:point:7FDCC0', 12, 12)).setPosition(-6, -6);
    this.addChild(markerLabel(-24)).text = name;
  }
}

/** Something that wanders over the map: its picture, and its name so many pixels above and to the side. */
export class CustomMapIcon extends Group {
  constructor(name: string, picture: string, above: number, aside: number) {
    super();
    this.addChild(new Image(picture, 32, 32)).setPosition(-16, -16);
    const label = this.addChild(markerLabel(-above - 6));
    label.x += aside - 7;
    label.text = name;
  }
}
