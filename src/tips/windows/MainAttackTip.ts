import { Capability } from '../../core/Capability';
import { gd, mStage } from '../../core/live';
import { apart, type Box, boxOf } from '../../engine/box';
import { clock } from '../../engine/clock';
import { skin, withSkin } from '../../engine/skin';
import { stopTweens, tween } from '../../engine/tween';
import { homePlaces } from '../../ui/homePlaces';
import { UIBase } from '../../ui/UIBase';
import { NameMovieClip, NameMovieClipResManager } from '../../util/NameMovieClip';

/** The upper attack of careers 1, 2 and 3. */
const MAIN_ATTACK = [5, 93, 95];
/** It counts in so many steps. */
const PACE = 10;
const STEPS = 80;
const COUNT_AFTER = 300;
const GLOW_AFTER = 850;
/** The middle of both animations, from the corner that their files are placed by. */
const MIDDLE = { x: 485, y: 450 };
/** A drawn animation is smaller, and its foot is its middle. */
const DRAWN = { scale: 3.2, below: 24 };
/** Where the files stand at full size: they shrink towards the middle. */
const CLIPS = [
  { name: 'attackBgAni0', x: 215, y: 240, times: 1 },
  { name: 'attackBgAni1', x: 365, y: 218, times: -1 },
] as const;

const AttackSkin = skin('MainAttackTipSkin', {
  parts: {
    img_glow: { source: 'ui:lampGlow', w: 560, h: 150 },
    grp_ani: { w: 1, h: 1 },
    grp_num: { h: 64 },
    lab_name: { in: 'grp_num', font: 'title', size: 30, color: '#FFE9B0', stroke: 3, text: '攻击', at: [0, 20] },
    lab_num: { in: 'grp_num', at: [72, 0], font: 'title', size: 52, color: '#FFE9B0', stroke: 4 },
    lab_addNum: { font: 'title', size: 30, color: '#62E06A', stroke: 3 },
  },
});

/** What the ring takes around its middle; long numbers take more. */
const RING = { width: 232, height: 110 };
/** Between the attack and its gain, and beside them. */
const GAP = 10;

/** How often it looks whether a window lies below it. */
const LOOK = 200;
/** On a desktop it fits between the fight and the skill bar. */
const DESKTOP = 0.8;

/** Celebrates that the main attack has risen: counts up to it, shows the gain, and fades. */
export class MainAttackTip extends withSkin(UIBase, AttackSkin) {
  private timeId = 0;
  private aniScale = 0;
  private started = false;
  /** Rises that come before it counts are counted together. */
  private counts = false;
  /** How far it stands from the middle of the stage, so that it covers no words of a window. */
  private aside = { x: 0, y: 0 };
  private place!: Box;

  /** What the player has seen last, and what it is now. */
  getValue(): [old: number, now: number] {
    const career = gd.player.career - 1;
    const id = MAIN_ATTACK[career];
    return id ? [gd.player.lastAttribute[career] ?? 0, gd.player.attribute[id] ?? 0] : [0, 0];
  }

  override refr(): void {
    this.touchEnabled = this.touchChildren = false;
    const [old, now] = this.getValue();
    this.calcAniScale(old, now - old);
    if (this.counts) return this.mainLogic();
    if (this.started) return;
    this.started = true;
    this.lab_num.text = now;
    this.lab_addNum.text = `+${now - old}`;
    this.standAside();
    this.keepClear();
    this.lab_num.text = old;
    this.lab_addNum.alpha = 0;
    this.addClip(CLIPS[0]);
    this.after(COUNT_AFTER, () => this.mainLogic());
    this.after(GLOW_AFTER, () => this.addClip(CLIPS[1]));
  }

  /** A window that opens meanwhile has words where nothing was: it moves on, or ends if it fades already. */
  private keepClear(): void {
    let known = homePlaces.windows(this);
    this.every(LOOK, () => {
      const windows = homePlaces.windows(this);
      const isCovered = windows.some(window => !known.includes(window) && !apart(boxOf(window), this.place));
      known = windows;
      if (!isCovered) return;
      if (this.lab_addNum.alpha) this.closeUI();
      else this.standAside();
    });
  }

  private standAside(): void {
    const [width, height] = [Math.max(RING.width * this.size, this.broad + 2 * GAP), RING.height * this.size];
    const wish = { width, height, x: (mStage.stageWidth - width) / 2, y: (mStage.stageHeight - height) / 2 };
    this.place = homePlaces.pass(this, wish);
    this.aside = { x: this.place.x - wish.x, y: this.place.y - wish.y };
    this.onResize(this.width, this.height);
  }

  private readonly size = Capability.mobileUI ? 1 : DESKTOP;
  /** How wide the attack is together with its gain. */
  private get broad(): number {
    return this.size * (this.lab_num.x + this.lab_num.textWidth + GAP + this.lab_addNum.textWidth);
  }

  /** Long numbers need larger animations. */
  calcAniScale(value: number, gain: number): void {
    const digits = String(value + gain).length + String(gain).length;
    this.aniScale ||= Math.max(0.7, Math.min(1.2, digits / 14));
  }

  private addClip({ name, x, y, times }: (typeof CLIPS)[number]): void {
    const clip = this.grp_ani.addChild(new NameMovieClip());
    NameMovieClipResManager.Instance.getMcByRes(name, clip);
    const toMiddle = 1 - this.aniScale;
    const fromFile = NameMovieClipResManager.Instance.hasFile(name);
    if (fromFile) clip.setPosition(x + (MIDDLE.x - x) * toMiddle, y + (MIDDLE.y - y) * toMiddle);
    else clip.setPosition(MIDDLE.x, MIDDLE.y + DRAWN.below);
    clip.scale = this.aniScale * (fromFile ? 1 : DRAWN.scale);
    clip.play(times);
  }

  private mainLogic(): void {
    this.stop();
    this.counts = true;
    this.alpha = 1;
    const [old, now] = this.getValue();
    const begun = clock.now;
    this.lab_addNum.alpha = 0;
    this.lab_addNum.text = `+${now - old}`;
    const step = Math.ceil((now - old) / STEPS);
    this.timeId = clock.every(PACE, () => {
      // Frames may be slow: what counts is the time.
      const steps = Math.floor((clock.now - begun) / PACE);
      const value = old + steps * step;
      this.showNumber(Math.min(now, value));
      gd.player.setLastAttribute();
      if (value <= now && steps < STEPS) return;
      clock.cancel(this.timeId);
      this.playAddMoveAni();
    });
  }

  private showNumber(value: number): void {
    this.lab_num.text = value;
    this.onResize(this.width, this.height);
  }

  private playAddMoveAni(): void {
    const { grp_num, lab_addNum } = this;
    lab_addNum.alpha = 1;
    lab_addNum.setPosition(grp_num.x + (grp_num.width + GAP) * this.size, grp_num.y + 30 * this.size);
    tween(lab_addNum)
      .to({ y: grp_num.y }, 300)
      .call(() => this.playHideAni());
  }

  private playHideAni(): void {
    tween<UIBase>(this)
      .to({ alpha: 0 }, 800)
      .call(() => this.closeUI());
  }

  override onResize(width: number, height: number): void {
    this.setSize(width, height);
    const [x, y] = [width / 2 + this.aside.x, height / 2 + this.aside.y];
    const { size } = this;
    for (const part of [this.grp_num, this.lab_addNum, this.img_glow, this.grp_ani]) part.scale = size;
    this.grp_num.setPosition(Math.round(x - this.broad / 2), Math.round(y - 32 * size));
    this.img_glow.setPosition(x - 280 * size, y - 75 * size);
    this.grp_ani.setPosition(x - MIDDLE.x * size, y - MIDDLE.y * size);
  }

  private stop(): void {
    clock.cancel(this.timeId);
    stopTweens(this.lab_addNum);
    stopTweens(this);
  }

  override dispose(): void {
    if (!this.disposed) this.stop();
    super.dispose();
  }
}
