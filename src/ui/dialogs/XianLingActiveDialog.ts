import { DirectionType } from '../../core/DirectionType';
import { newImmortal } from '../../core/doors';
import { skin, withSkin } from '../../engine/skin';
import { Action } from '../../scene/AnimationType';
import { UIMonsterAnimation } from '../../scene/preview/UIMonsterAnimation';
import { NameMovieClip, NameMovieClipResManager } from '../../util/NameMovieClip';
import { PopUpBase } from '../PopUpBase';

const XianLingActiveSkin = skin('XianLingActiveDialogSkin', {
  frame: 'dialog',
  title: '仙灵进阶',
  w: 400,
  h: 420,
  parts: {
    grp_dialog: { at: [16, 62], w: 368, h: 276 },
    img_stage: { in: 'grp_dialog', source: 'ui:stage', w: 368, h: 276, touch: false },
    grp_light: { in: 'grp_dialog', at: [184, 226], touch: false },
    grp_model: { in: 'grp_dialog', at: [59, -14], touch: false },
    btn_ok: { horizontalCenter: 0, bottom: 20, text: '知道了', look: 'main', w: 150 },
  },
});

const GLOW = 'shine_eff';
/** Where the operator's glow stands: its picture has room around it. */
const GLOW_FILE = { x: -62, y: -462 };
/** The feet of the creature, and how much smaller than in a large picture it stands here. */
const FEET = { x: 125, y: 240 };
const SMALLER = 0.66;

/** Shows the creature that the player calls from now on, after the summoning skill has risen. */
export class XianLingActiveDialog extends withSkin(PopUpBase, XianLingActiveSkin) {
  private readonly model = new UIMonsterAnimation();
  private glow: NameMovieClip | null = null;

  protected override myCreated(): void {
    this.showRect();
    this.listen(this, 'end', () => this.closeUI());
  }

  override refr(): void {
    this.addeff();
    const [model] = newImmortal.toldTo(this);
    if (model) this.showModel(model);
  }

  private showModel(model: number): void {
    this.model.init2(this.grp_model, model, Action.SHOW, DirectionType.DOWN);
    Object.assign(this.model, FEET);
    if (this.model.animal) this.model.animal.scale *= SMALLER;
  }

  private addeff(): void {
    this.glow?.dispose();
    this.glow = this.grp_light.addChild(new NameMovieClip());
    NameMovieClipResManager.Instance.getMcByRes(GLOW, this.glow);
    if (NameMovieClipResManager.Instance.hasFile(GLOW)) this.glow.setPosition(GLOW_FILE.x, GLOW_FILE.y);
    this.glow.play(-1);
  }
}
