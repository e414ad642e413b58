import { ResUrl } from '../../core/ResUrl';
import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { Label, type LabelOptions } from '../../engine/Label';
import { PLACEHOLDER, type TileLink } from './tileLinks';

/** The place on a tile and who lives there, by the window that it opens, or by a hundred times the window and its tab. */
const PICTURES: Readonly<Record<number, readonly [place: string, creature?: string]>> = {
  331: ['camp', '将'],
  338: ['pond', '蛟'],
  412: ['nest'],
  413: ['stars'],
  422: ['cliff', '龙'],
  430: ['camp', '牛'],
  435: ['volcano', '鬼王'],
  436: ['cliff'],
  472: ['clouds', '鹤'],
  534: ['clouds', '龙'],
  561: ['cliff', '石傀'],
  590: ['arena'],
  664: ['arena', '将'],
  766: ['gate', '石傀'],
  76601: ['valley', '狼'],
  795: ['temple'],
  3020: ['bamboo', '虎'],
  3021: ['nest'],
  3022: ['snow'],
  3025: ['vault', '宝箱'],
  3057: ['river', '灯'],
  3062: ['pond', '龟'],
  3066: ['crystal', '蛛'],
  3070: ['stars', '兔'],
  5280: ['gate', '将'],
  [PLACEHOLDER]: ['snow'],
};
const COMMON = ['valley'] as const;
const NAME_PICTURE = 71;

const EDGE = 6;
const NAME = 32;
const LINE = 20;
const line = (more: LabelOptions): LabelOptions => ({ align: 'center', valign: 'middle', ...more });

/** A picture that leads to a feature, with its name and what there is to tell about it. */
export class LauncherTile extends Group {
  readonly txt_num = this.addChild(new Label(line({ size: 15, color: '#F4EAD3' })));
  readonly txt_time = this.addChild(new Label(line({ size: 13, color: '#9AA7A3', wrap: true, pitch: 17 })));
  /** Effects play here, behind the name. */
  readonly aniGrp = new Group();
  private readonly picture = new Image();
  private readonly img_name = new Image();
  /** How high the texts stand. */
  private readonly foot: number;
  private place: readonly [place: string, creature?: string] = COMMON;
  private isLocked = false;

  /** With a single line below the name, both texts share it. */
  constructor(w: number, h: number, lines: 1 | 2) {
    super();
    this.setSize(w, h);
    this.foot = NAME + lines * LINE + EDGE;
    const texts = h - this.foot;
    const room = w - 2 * EDGE;
    this.addChildAt(this.picture, 0).setSize(w, h);
    this.addChildAt(this.aniGrp, 1).setPosition(w / 2, texts / 2);
    this.addChild(this.img_name).setPosition(EDGE, texts).setSize(room, 30);
    this.txt_num.setPosition(EDGE, texts + NAME).setSize(room, LINE);
    this.txt_time.setPosition(EDGE, texts + NAME + (lines - 1) * LINE).setSize(room, LINE);
    this.touchArea = this.handCursor = true;
    this.touchChildren = false;
  }

  /** Shows where it leads. */
  lead({ window, tab, picture }: TileLink, name = picture): void {
    this.place = PICTURES[100 * window + tab] ?? PICTURES[window] ?? COMMON;
    this.img_name.source = ResUrl.url(name, NAME_PICTURE);
    this.draw();
  }

  set locked(locked: boolean) {
    this.isLocked = locked;
    this.aniGrp.visible = !locked;
    this.img_name.filter = locked ? 'grey' : null;
    this.draw();
  }
  private draw(): void {
    const [place, creature = ''] = this.place;
    this.picture.source = `ui:card.${place}.${this.isLocked ? 'closed' : 'off'}:${creature}:${this.foot}`;
  }
}
