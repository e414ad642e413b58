import { Capability } from '../../core/Capability';
import { cm, mStage } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { Label } from '../../engine/Label';
import { Rect } from '../../engine/Shape';
import { stopTweens, tween } from '../../engine/tween';
import { hasFiles } from '../../scene/effects/playEffect';
import { UISceneEffectAnimation } from '../../scene/preview/UISceneEffectAnimation';
import { NameMovieClip, NameMovieClipResManager } from '../../util/NameMovieClip';

export interface Notice13Entry {
  ret: string;
  /** 21 to 24: the banner; none with a title. */
  type?: number;
  title?: number;
}

const BANNERS: Record<number, string> = { 21: 'tip/tip_long', 22: 'tip/tip_zhan', 23: 'tip/tip_fa', 24: 'tip/tip_dao' };
const labOffset = 110;
const rectW = 385;
const WIDTH = 600;
/** Before the text. */
const BESIDE = { x: 78, y: 26 };
/** Where the operator's effects of titles lie. */
const TITLE = { x: 583, y: 299 };
const keepTime = 8000;

/** One banner at a time: a class or title enters, its text slides in beside the animation. */
export class Notice13 {
  readonly mainGrp = new Group();
  private readonly label = new Label({ size: 16, stroke: 1 });
  private readonly window = new Rect(rectW, 24);
  private readonly txtArr: Notice13Entry[] = [];
  /** What enters beside the text: a clip of the interface, or the effect of a title. */
  private mc: { dispose(): void } | null = null;
  private isShowing = false;

  constructor(layer: Group) {
    this.mainGrp.touchChildren = false;
    this.mainGrp.anchorOffsetX = WIDTH / 2;
    this.mainGrp.addChild(new Image('ui:toast', WIDTH, 36));
    this.window.setPosition(labOffset, 6);
    this.mainGrp.addChild(this.window);
    this.mainGrp.addChild(this.label).y = 6;
    this.label.mask = this.window;
    this.mainGrp.visible = false;
    layer.addChild(this.mainGrp);
  }

  initPosition(width: number): void {
    this.mainGrp.setPosition(width / 2, js_gameVars.isAdroid && Capability.onBack > 0 ? 80 : 120);
  }

  show(entry: Notice13Entry): void {
    this.txtArr.push(entry);
    if (!this.isShowing) this.doShow();
  }

  private doShow(): void {
    const entry = this.txtArr.shift();
    const { mainGrp, label } = this;
    this.isShowing = entry !== undefined;
    this.mc?.dispose();
    this.mc = null;
    mainGrp.visible = this.isShowing;
    if (!entry) return;
    this.initPosition(mStage.stageWidth);
    this.enter(entry);
    label.html = entry.ret;
    const width = label.textWidth;
    label.x = labOffset + rectW;
    stopTweens(label);
    tween(label).to({ x: width <= rectW ? Math.round((WIDTH - width) / 2) : labOffset - (width - rectW) }, 4000);
    Object.assign(mainGrp, { alpha: 1, scale: 1 });
    tween(mainGrp)
      .to({ scale: 0.95 }, 100)
      .to({ scale: 1 }, 80)
      .wait(keepTime)
      .to({ alpha: 0 }, 500)
      .wait(1000)
      .call(() => this.doShow());
  }

  /** The animation of a class or a title. A drawn one stands before the text; the operator's files have a place of their own. */
  private enter({ type = 0, title = 0 }: Notice13Entry): void {
    const effect = Number(cm.title?.[title]?.model) || 0;
    const row = cm.effect?.[effect];
    const name = title ? 'title' : BANNERS[type];
    if (row) {
      const { x, y } = hasFiles(row) ? TITLE : BESIDE;
      const animation = new UISceneEffectAnimation().setPosition(x, y);
      animation.init(this.mainGrp, effect);
      this.mc = animation;
    } else if (name) {
      const clip = this.mainGrp.addChildAt(new NameMovieClip(), 1);
      NameMovieClipResManager.Instance.getMcByRes(name, clip);
      if (NameMovieClipResManager.Instance.hasFile(name)) clip.y = -200;
      else clip.setPosition(BESIDE.x, BESIDE.y).scale = 0.6;
      this.mc = clip.play(-1);
    }
  }
}
