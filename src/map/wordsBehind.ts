import { emIns, mStage } from '../core/live';
import { apart, type Box } from '../engine/box';
import { clock } from '../engine/clock';
import type { DisplayObject } from '../engine/DisplayObject';
import { Group } from '../engine/Group';
import type { Entity } from '../scene/Entity';
import type { BloodMovie } from '../scene/info/BloodMovie';
import { layer, SceneLayer } from '../scene/layers';
import { homePlaces } from '../ui/homePlaces';

/** How long the places of the screen's own words are taken as known, in milliseconds. */
const LOOK = 1000;
/** The own name goes back over the head once so much is free around its place. */
const FREE = 8;
/** Words that the upper edge of the screen would cut give way as well, so far out. */
const BEYOND = 200;

/** Where a part of a group lies, in the pixels of the group's parent. */
const within = ({ x, y }: DisplayObject, part: DisplayObject): Box => ({
  x: x + part.x - part.anchorOffsetX * part.scaleX,
  y: y + part.y - part.anchorOffsetY * part.scaleY,
  width: part.width * part.scaleX,
  height: part.height * part.scaleY,
});
const boxesOf = (words: DisplayObject): Box[] =>
  words instanceof Group
    ? words.children.filter(({ visible, alpha }) => visible && alpha).map(part => within(words, part))
    : [{ x: words.x, y: words.y, width: words.width, height: words.height }];
const meet = (some: readonly Box[], others: readonly Box[]): boolean => some.some(box => others.some(one => !apart(box, one)));

/** Names and titles of the map, and those on its houses, give way where a word or a control of the screen lies on them: neither could be read. */
export class WordsBehind {
  /** The places of the screen's own words, on the stage and on the map. */
  private onStage: Box[] = [];
  private front: readonly Box[] = [];
  /** Where something comes and goes. */
  private moments: readonly Box[] = [];
  private banners: readonly Box[] = [];
  /** Where the names and titles of the map can be read. */
  names: readonly Box[] = [];
  private looked = Number.NEGATIVE_INFINITY;

  /** Where numbers that fly over the map could not be read. */
  get covered(): readonly Box[] {
    return [...this.front, ...this.moments];
  }

  /** `toMap` tells where on the map a box of the stage lies; `boards` hang on its buildings. */
  update(toMap: (box: Box) => Box, boards: readonly DisplayObject[]): void {
    if (clock.now - this.looked >= LOOK) {
      this.looked = clock.now;
      this.onStage = [...homePlaces.front, { x: 0, y: -BEYOND, width: mStage.stageWidth, height: BEYOND }];
    }
    this.front = this.onStage.map(toMap);
    this.moments = homePlaces.moments.map(toMap);
    this.banners = homePlaces.banners.map(toMap);
    this.lowerOwn();
    this.partNames(boards);
    this.hideNumbers();
  }

  /** On a mount, or with a title, the own name reaches up to the buttons of the screen, wherever one goes: it moves below the feet. */
  private lowerOwn(): void {
    const info = emIns.firstPlayer?._entityInfo;
    if (!info) return;
    const { words, overHead, isBelow } = info;
    const free = isBelow ? FREE : 0;
    const place = {
      x: words.x + overHead.x - free,
      y: words.y + overHead.y - free,
      width: overHead.width + 2 * free,
      height: overHead.height + 2 * free,
    };
    info.isBelow = meet([place], this.front);
    // A single line that something covers there leaves the others alone.
    for (const part of words.children) part.alpha = meet([within(words, part)], this.front) ? 0 : 1;
  }

  /**
   * Of names that lie on each other only one can be read: the own one, then that of the target, then of who stands in front.
   * NPCs and houses never move on: theirs stay.
   */
  private partNames(boards: readonly DisplayObject[]): void {
    const own = emIns.firstPlayer;
    const wordsOf = (entity: Entity | undefined): DisplayObject | undefined => entity?._entityInfo?.words;
    const first = [wordsOf(emIns.getEntity(own?._entityTargetId ?? '')), wordsOf(own)];
    const stay = new Set([...Object.values(emIns.getAllNpc()).map(wordsOf), ...boards]);
    const rank = (words: DisplayObject): number => (stay.has(words) ? 0 : first.indexOf(words)) + 1;
    const shown = [...layer(SceneLayer.txtInfo).children, ...boards].flatMap(words => (words.visible ? { words, rank: rank(words) } : []));
    const names: Box[] = [];
    const front = [...this.front, ...this.banners];
    for (const { words } of shown.sort((a, b) => b.rank - a.rank || b.words.y - a.words.y)) {
      const boxes = boxesOf(words);
      words.alpha = meet(boxes, front) || (!stay.has(words) && meet(boxes, names)) ? 0 : 1;
      if (words.alpha) names.push(...boxes);
    }
    this.names = names;
  }

  /** The map has moved on below the screen: half a number would tell something else. */
  private hideNumbers(): void {
    const numbers = layer(SceneLayer.hurtEffect).children as BloodMovie[];
    if (!numbers.length) return;
    const { covered } = this;
    for (const number of numbers) if (number.rest && meet([number.rest], covered)) number.visible = false;
  }
}
