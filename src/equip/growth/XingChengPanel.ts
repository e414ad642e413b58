import type { Cell } from '../../config/cm';
import type { FashenlvRow } from '../../config/rows';
import { cm, gd } from '../../core/live';
import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { skin, withSkin } from '../../engine/skin';
import { FashenModel } from '../../net/modules/FashenModel';
import { Carousel } from '../../ui/figures/Carousel';
import { GrowthPage, growthParts } from '../../ui/GrowthPage';
import { paidHere } from '../../ui/hints/steps';
import { gainText } from '../../util/gains';

declare module '../../config/rows' {
  interface FashenlvRow {
    attribute?: Cell;
    attributeAdd?: Cell;
  }
}

/** The three tracks: their number, name and star. */
const TRACKS = [
  { type: 9, name: '天枢', picture: 'ui:icon:polar-star:FFE066' },
  { type: 10, name: '玉衡', picture: 'ui:icon:moon:74D6F5' },
  { type: 11, name: '开阳', picture: 'ui:icon:sun:FF9A4A' },
] as const;
const SIZE = 120;
/** Where the stars stand: in front, and on both sides behind. */
const PLACES = [
  { x: 175, y: 250, scale: 1 },
  { x: 278, y: 150, scale: 0.7 },
  { x: 72, y: 150, scale: 0.7 },
] as const;

const XingChengSkin = skin('XingChengSkin', {
  w: 604,
  h: 484,
  parts: {
    ...growthParts,
    grp_stars: { w: 350, h: 400 },
    btn_left: { at: [10, 340], look: 'bare', icon: 'ui:arrow.left', iconSize: 26, w: 44, h: 44 },
    btn_right: { at: [296, 340], look: 'bare', icon: 'ui:arrow.right', iconSize: 26, w: 44, h: 44 },
  },
});

const starOf = (type: number): number => gd.fashen.xingChengList[type]?.star ?? 0;
const rowAt = (type: number, step: 0 | 1): FashenlvRow | undefined => cm.fashenlv[type]?.[starOf(type) + step];
/** The cost of a step stands on the row of the present star. */
const canRise = (type: number): boolean => paidHere(cm.fashenlv[type], starOf(type));
const levelText = (row: FashenlvRow | undefined, now: boolean): string =>
  row?.attribute ? gainText({ attribute: row.attribute, percentage: row.attributeAdd }, now) : '';

/** Three star tracks on a carousel; the one in front rises. */
export class XingChengPanel extends withSkin(GrowthPage, XingChengSkin) {
  protected override readonly picture = '';
  private readonly stars: Group[] = [];
  private carousel!: Carousel;

  protected override myCreated(): void {
    super.myCreated();
    for (const [track, { picture }] of TRACKS.entries()) {
      const star = new Group().setSize(SIZE, SIZE) as Group;
      star.addChild(new Image(picture, SIZE, SIZE));
      star.anchorOffsetX = star.anchorOffsetY = SIZE / 2;
      star.touchArea = true;
      this.stars.push((this.grp_stars as Group).addChild(star));
      this.addAutoEventListener(() => this.turn(track), star);
    }
    this.carousel = new Carousel(this.stars, PLACES);
    this.addAutoEventListener(() => this.turn(this.next(2)), this.btn_right);
    this.addAutoEventListener(() => this.turn(this.next(1)), this.btn_left);
    this.addAutoEventListener(() => !this.carousel.isTurning && FashenModel.ins().send1(TRACKS[this.carousel.front]!.type), this.btn_up);

    this.hear(gd.fashen, { levels: this.refr });
    this.hear(gd.bag, { items: this.refr });
  }

  /** The track so many places on. */
  private next(places: 1 | 2): number {
    return (this.carousel.front + places) % TRACKS.length;
  }
  /** Brings a track to the front. Until it is there, nothing else turns or rises. */
  private turn(track: number): void {
    this.carousel.turn(track, () => this.refr());
  }

  override refr(): void {
    const { type, name } = TRACKS[this.carousel.front]!;
    const [now, next] = [rowAt(type, 0), rowAt(type, 1)];
    this.tell({
      title: name,
      rank: `${starOf(type)}星`,
      now: levelText(now, true),
      next: levelText(next, false),
      hasNext: !!next,
      cost: next && now?.cost,
      canRise: canRise(type),
    });
    for (const [track, star] of this.stars.entries()) {
      star.touchEnabled = track !== this.carousel.front;
      this.updateHint(star, canRise(TRACKS[track]!.type));
    }
    this.updateHint(this.btn_right, canRise(TRACKS[this.next(2)]!.type));
    this.updateHint(this.btn_left, canRise(TRACKS[this.next(1)]!.type));
  }
}
