import { ResUrl } from '../../core/ResUrl';
import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { Label, type LabelOptions } from '../../engine/Label';
import { PLACEHOLDER, type TileLink } from './tileLinks';

/** The silhouette in front of the picture, by the window that a tile opens, or by a hundred times the window and its tab. */
const ICONS: Readonly<Record<number, string>> = {
  331: 'vertical-banner',
  338: 'sea-dragon',
  412: 'big-egg',
  413: 'pagoda',
  422: 'piercing-sword',
  430: 'horse-head',
  435: 'daemon-skull',
  436: 'spinning-sword',
  472: 'thunder-struck',
  534: 'spiked-dragon-head',
  590: 'podium',
  664: 'sword-clash',
  766: 'horned-skull',
  76601: 'wolf-head',
  795: 'yin-yang',
  3020: 'tiger-head',
  3021: 'dragon-head',
  3022: 'lightning-storm',
  3025: 'treasure-map',
  3057: 'ghost',
  3062: 'dragon-breath',
  3066: 'portal',
  3070: 'polar-star',
  [PLACEHOLDER]: 'paper-lantern',
};
const COMMON = 'journey';
const NAME_PICTURE = 71;

const EDGE = 6;
const LOCK = 30;
const NAME = 32;
const LINE = 20;
const line = (more: LabelOptions): LabelOptions => ({ align: 'center', valign: 'middle', ...more });

/** A picture that leads to a feature, with its name and what there is to tell about it. */
export class LauncherTile extends Group {
  readonly txt_num = this.addChild(new Label(line({ size: 15, color: '#F4EAD3', fit: true })));
  readonly txt_time = this.addChild(new Label(line({ size: 13, color: '#9AA7A3', wrap: true, pitch: 17 })));
  /** Effects play here, behind the name. */
  readonly aniGrp = new Group();
  private readonly picture = new Image();
  private readonly img_name = new Image();
  private readonly img_lock = new Image('ui:icon:padlock:FFF0C4:D08F32', LOCK, LOCK);

  /** With a single line below the name, both texts share it. */
  constructor(w: number, h: number, lines: 1 | 2) {
    super();
    this.setSize(w, h);
    const texts = h - NAME - lines * LINE - 2 * EDGE;
    const picture = { w: w - 2 * EDGE, h: texts - EDGE };
    this.addChildAt(new Image('ui:plate', w, h), 0);
    this.addChildAt(this.picture, 1).setPosition(EDGE, EDGE).setSize(picture.w, picture.h);
    this.addChildAt(this.aniGrp, 2).setPosition(w / 2, EDGE + picture.h / 2);
    this.addChild(this.img_name).setPosition(EDGE, texts).setSize(picture.w, 30);
    this.addChild(this.img_lock).setPosition(w - EDGE - LOCK - 4, EDGE + 4);
    this.txt_num.setPosition(EDGE, texts + NAME).setSize(picture.w, LINE);
    this.txt_time.setPosition(EDGE, texts + NAME + (lines - 1) * LINE).setSize(picture.w, LINE);
    this.touchArea = this.handCursor = true;
    this.touchChildren = false;
  }

  /** Shows where it leads. */
  lead({ window, tab, picture }: TileLink, name = picture): void {
    this.picture.source = `ui:stage:${ICONS[100 * window + tab] ?? ICONS[window] ?? COMMON}`;
    this.img_name.source = ResUrl.url(name, NAME_PICTURE);
  }

  set locked(locked: boolean) {
    this.img_lock.visible = locked;
    this.aniGrp.visible = !locked;
    for (const picture of [this.picture, this.img_name]) picture.filter = locked ? 'grey' : null;
  }
}
