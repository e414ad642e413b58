import { emIns, gd, mStage } from '../../core/live';
import { Image } from '../../engine/Image';
import { ease, tween } from '../../engine/tween';
import type { UIBase } from '../../ui/UIBase';
import { from, type WindowPart } from '../WindowPart';

/** The role setting that wants the warning. */
const WARNS = 1197;
const DANGER = 0.3;
/** Soft enough to be drawn small and stretched over the stage. */
const PICTURE = { width: 284, height: 160 };

/** The edges of the screen glow red while little life is left. */
export class LowLife implements WindowPart {
  private redImg: Image | null = null;

  readonly hears = [
    from(gd.player, {
      setting: told => typeof told === 'object' && told.key === WARNS && this.showRedEff(),
      life: () => this.showRedEff(),
    }),
    from(gd.arpgInst, { life: () => this.showRedEff() }),
  ];

  constructor(private readonly frame: UIBase) {}

  private get inDanger(): boolean {
    const own = emIns.firstPlayer?.playerObject;
    return !!own && gd.player.getSetState(WARNS) === true && own.delayhp > 0 && own.delayhp < own.maxHp * DANGER;
  }

  private showRedEff(): void {
    const { inDanger } = this;
    if (inDanger === (this.redImg !== null)) return;
    if (!inDanger) return this.dispose();
    const image = this.frame.addChildAt(new Image('ui:danger', PICTURE.width, PICTURE.height), 0);
    image.touchEnabled = false;
    this.redImg = image;
    this.onResize();
    tween(image, { loop: true }).to({ alpha: 0.35 }, 700, ease.sine.out).to({ alpha: 1 }, 700, ease.sine.in);
  }

  onResize(): void {
    if (!this.redImg) return;
    this.redImg.scaleX = mStage.stageWidth / PICTURE.width;
    this.redImg.scaleY = mStage.stageHeight / PICTURE.height;
  }

  dispose(): void {
    this.redImg?.dispose();
    this.redImg = null;
  }
}
