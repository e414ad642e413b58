import { gd } from '../../core/live';
import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { NameMovieClip, NameMovieClipResManager } from '../../util/NameMovieClip';

/** What stands in for each kind where the operator has no animation. */
const ICONS = ['cauldron', 'fire-gem', 'minerals', 'dragon-orb', 'pagoda', 'castle', 'crown', 'polar-star'];

/** How a kind of nest looks. */
export class NestPicture extends Group {
  private readonly ground: Image;
  private readonly place = new Group();
  private shown = 0;

  constructor(w: number, h: number) {
    super();
    this.touchEnabled = this.touchChildren = false;
    this.setSize(w, h);
    this.ground = this.addChild(new Image(null, w, h));
    this.addChild(this.place).setPosition(w / 2, h / 2);
  }

  show(type: number): void {
    if (type === this.shown) return;
    this.shown = type;
    this.place.disposeChildren();
    const name = `mochao/mochao_type_${type}`;
    const isThere = NameMovieClipResManager.Instance.hasFile(name);
    this.ground.source = isThere || !type ? 'ui:stage.forge' : `ui:stage.forge:${ICONS[(type - 1) % ICONS.length]}`;
    if (!isThere) return;
    const [percent, x, y] = gd.mochao.effParams[type] ?? [100, 0, 0];
    const clip = this.place.addChild(new NameMovieClip());
    clip.setPosition(x, y).scale = percent / 100;
    NameMovieClipResManager.Instance.getMcByRes(name, clip);
    clip.play(-1);
  }
}
