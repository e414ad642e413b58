import { clock } from '../engine/clock';
import type { DisplayObject } from '../engine/DisplayObject';
import { Group } from '../engine/Group';
import { layer, SceneLayer } from '../scene/layers';
import { apart, type Box } from '../ui/clearest';
import { homePlaces } from '../ui/homePlaces';

/** How long the places of the screen's own words are taken as known, in milliseconds. */
const LOOK = 1000;

/** Where a part of a group lies, in the pixels of the group's parent. */
const within = ({ x, y }: DisplayObject, part: DisplayObject): Box => ({
  x: x + part.x,
  y: y + part.y,
  width: part.width * part.scaleX,
  height: part.height * part.scaleY,
});

/** Names and titles of the map give way where a word or a control of the screen lies on them: neither could be read. */
export class WordsBehind {
  private front: Box[] = [];
  private looked = Number.NEGATIVE_INFINITY;

  /** `toMap` tells where on the map a box of the stage lies. */
  update(toMap: (box: Box) => Box): void {
    if (clock.now - this.looked >= LOOK) {
      this.looked = clock.now;
      this.front = homePlaces.front;
    }
    const front = this.front.map(toMap);
    for (const words of layer(SceneLayer.txtInfo).children) {
      if (!words.visible) continue;
      const boxes =
        words instanceof Group
          ? words.children.filter(({ visible }) => visible).map(part => within(words, part))
          : [{ x: words.x, y: words.y, width: words.width, height: words.height }];
      words.alpha = boxes.some(box => front.some(one => !apart(box, one))) ? 0 : 1;
    }
  }
}
