import { apart, type Box } from '../core/box';
import { mStage } from '../core/live';
import { clock } from '../engine/clock';
import type { DisplayObject } from '../engine/DisplayObject';
import { Group } from '../engine/Group';
import { layer, SceneLayer } from '../scene/layers';
import { homePlaces } from '../ui/homePlaces';

/** How long the places of the screen's own words are taken as known, in milliseconds. */
const LOOK = 1000;
/** Words that the upper edge of the screen would cut give way as well, so far out. */
const BEYOND = 200;

/** Where a part of a group lies, in the pixels of the group's parent. */
const within = ({ x, y }: DisplayObject, part: DisplayObject): Box => ({
  x: x + part.x - part.anchorOffsetX * part.scaleX,
  y: y + part.y - part.anchorOffsetY * part.scaleY,
  width: part.width * part.scaleX,
  height: part.height * part.scaleY,
});

/** Names and titles of the map, and those on its houses, give way where a word or a control of the screen lies on them: neither could be read. */
export class WordsBehind {
  /** The places of the screen's own words, on the stage and on the map. */
  private onStage: Box[] = [];
  front: readonly Box[] = [];
  /** Where the names and titles of the map can be read. */
  names: readonly Box[] = [];
  private looked = Number.NEGATIVE_INFINITY;

  /** `toMap` tells where on the map a box of the stage lies; `boards` hang on its buildings. */
  update(toMap: (box: Box) => Box, boards: readonly DisplayObject[]): void {
    if (clock.now - this.looked >= LOOK) {
      this.looked = clock.now;
      this.onStage = [...homePlaces.front, { x: 0, y: -BEYOND, width: mStage.stageWidth, height: BEYOND }];
    }
    this.front = this.onStage.map(toMap);
    const { front } = this;
    const names: Box[] = [];
    for (const words of [...layer(SceneLayer.txtInfo).children, ...boards]) {
      if (!words.visible) continue;
      const boxes =
        words instanceof Group
          ? words.children.filter(({ visible }) => visible).map(part => within(words, part))
          : [{ x: words.x, y: words.y, width: words.width, height: words.height }];
      words.alpha = boxes.some(box => front.some(one => !apart(box, one))) ? 0 : 1;
      if (words.alpha) names.push(...boxes);
    }
    this.names = names;
  }
}
