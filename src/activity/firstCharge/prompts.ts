import { Capability } from '../../core/Capability';
import { activities, firstChargeWindow, sponsorWindow } from '../../core/doors';
import { uim } from '../../core/live';
import { clock } from '../../engine/clock';
import { skin, withSkin } from '../../engine/skin';
import { UISceneEffectAnimation } from '../../scene/preview/UISceneEffectAnimation';
import { UIBase } from '../../ui/UIBase';
import { NameMovieClip, NameMovieClipResManager } from '../../util/NameMovieClip';
import { getPreviews } from './previews';

/** Invitations outside of the windows. Each closes itself. */
class Prompt extends UIBase {
  /** Those that are windows stand in the middle; the tip has its place from the home screen. */
  override onResize(width: number, height: number): void {
    if (this.uiType) this.setPosition((width - this.width) >> 1, (height - this.height) >> 1);
  }

  protected leave(window?: number): void {
    const { uiType } = this;
    if (uiType) uim.hide(uiType);
    else {
      this.removeSelf();
      this.preDis();
    }
    if (window) uim.show(window);
  }
}

/** Where each model of the tip stands. */
const PLACES: readonly (readonly [x: number, y: number])[] = [
  [150, 335],
  [70, 220],
  [135, 290],
];
const TIP_TIME = 4000;

/** Small, since it hangs over the middle of the screen. */
const TIP = { w: 164, h: 78 } as const;

const FirstChargeTipSkin = skin('FirstChargeTipSkin', {
  ...TIP,
  parts: {
    img_bgi: { source: 'ui:glass', ...TIP },
    img_word: { source: 'sc_title1', at: [12, 6], w: 124, h: 31, touch: false },
    lab_words: {
      at: [8, 36],
      w: 148,
      h: 36,
      size: 13,
      pitch: 17,
      text: '首次充值，\n豪礼相送',
      align: 'center',
      valign: 'middle',
      touch: false,
    },
    grp_m: { touch: false },
    btn_close: { at: [138, -10], look: 'close', w: 32, h: 32 },
  },
});

/** Beside the first-charge button: shows its rewards in turn. */
export class FirstChargeTip extends withSkin(Prompt, FirstChargeTipSkin) {
  private readonly preview = new UISceneEffectAnimation();
  private at = 0;

  protected override myCreated(): void {
    this.addAutoEventListener(() => this.leave(), this.btn_close);
    this.addAutoEventListener(() => this.leave(firstChargeWindow.type), this.img_bgi);
    this.every(TIP_TIME, () => {
      this.at = (this.at + 1) % PLACES.length;
      this.showPreview();
    });
  }

  override refr(): void {
    this.at = 0;
    this.showPreview();
  }

  private showPreview(): void {
    const effect = getPreviews()[this.at];
    this.preview.setPosition(...PLACES[this.at]!);
    if (effect) this.preview.init(this.grp_m, effect, 62.5);
  }
}

/** Two scenes that take turns, and how large each is. */
const SCENES: readonly (readonly [clip: string, scale: number])[] = [
  ['dingZanTip/xiaoxiao_eff_30', 0.8],
  ['dingZanTip/xiaoxiao_eff_31', 1],
];
const FILE_CORNER = { x: -70, y: 0 };
const MIDDLE = { x: 160, y: 94 };
const SCENE_TIME = 5000;
const PHONE_TIME = 10_000;

const FirstChargeDialog2Skin = skin('FirstChargeDialog2Skin', {
  w: 320,
  h: 220,
  parts: {
    img_bgi: { source: 'ui:stage:present', w: 320, h: 220 },
    grp_m: { touch: false },
    lab_words: { at: [0, 178], w: 320, h: 30, text: '赞助特权', style: 'heading', align: 'center', touch: false },
    btn_close: { at: [292, -8], look: 'close', w: 36, h: 36 },
  },
});

/** Praises the sponsor's privileges. */
export class FirstChargeDialog2 extends withSkin(Prompt, FirstChargeDialog2Skin) {
  private readonly clip = new NameMovieClip();
  private at = 0;
  private leaving = 0;

  protected override myCreated(): void {
    this.addAutoEventListener(() => this.leave(), this.btn_close);
    this.addAutoEventListener(() => this.leave(sponsorWindow.type), this.img_bgi);
    this.grp_m.addChild(this.clip);
    this.clip.touchEnabled = false;
    this.every(SCENE_TIME, () => {
      this.at = (this.at + 1) % SCENES.length;
      this.showScene();
    });
  }

  override refr(): void {
    clock.cancel(this.leaving);
    this.showScene();
    if (Capability.mobileUI) this.leaving = this.after(PHONE_TIME, () => this.leave());
  }

  private showScene(): void {
    const [name, scale] = SCENES[this.at]!;
    NameMovieClipResManager.Instance.getMcByRes(name, this.clip);
    // Only the operator's files have room around them.
    const { x, y } = NameMovieClipResManager.Instance.hasFile(name) ? FILE_CORNER : MIDDLE;
    this.clip.setPosition(x, y).scale = scale;
    this.clip.play(-1);
  }
}

const FirstChargeDialog3Skin = skin('FirstChargeDialog3Skin', {
  w: 360,
  h: 90,
  parts: {
    img_bgi: { source: 'ui:scene.ember:3', w: 360, h: 90 },
    lab_words: { at: [16, 24], w: 220, h: 42, text: '精彩活动进行中', style: 'heading', valign: 'middle', touch: false },
    btn_close: { at: [332, -8], look: 'close', w: 36, h: 36 },
  },
});

/** Leads to the activities. */
export class FirstChargeDialog3 extends withSkin(Prompt, FirstChargeDialog3Skin) {
  protected override myCreated(): void {
    this.addAutoEventListener(touch => {
      touch.stop();
      this.leave();
    }, this.btn_close);
    this.addAutoEventListener(() => this.leave(activities.type), this.img_bgi);
  }
}
