import type { DisplayObject } from '../engine/DisplayObject';
import { Group } from '../engine/Group';
import { Image } from '../engine/Image';
import { ease, stopTweens, tween } from '../engine/tween';

const DOT = 12;

/** The red dots of a window: one a control, on its upper right corner. */
export class ViewHint {
  private readonly dots = new Map<DisplayObject, { dot: Image; x: number; y: number }>();

  updateHint(target: DisplayObject, show: boolean, x: number, y: number, image: string): void {
    const known = this.dots.get(target);
    if (!show) {
      known?.dot.dispose();
      this.dots.delete(target);
      return;
    }
    if (target.disposed) return;
    const dot = known?.dot ?? new Image(image, image === 'h_hint' ? DOT : undefined, image === 'h_hint' ? DOT : undefined);
    dot.touchEnabled = false;
    dot.includeInLayout = false;
    dot.source = image;
    (target instanceof Group ? target : target.parent)?.addChild(dot);
    this.dots.set(target, { dot, x, y });
    this.place(target);
  }

  /** Puts the dots back on their controls after the layout has settled. */
  reflashPosition(): void {
    for (const target of this.dots.keys()) this.place(target);
  }

  private place(target: DisplayObject): void {
    const { dot, x, y } = this.dots.get(target)!;
    // The offsets count from the control's right edge to the dot's left one, and down from its upper edge. A dot never sits
    // further in than its own width, nor higher than half of it.
    dot.x = target.width - Math.min(x, DOT) + (target instanceof Group ? 0 : target.x);
    dot.y = Math.max(y, -DOT / 2) + (target instanceof Group ? 0 : target.y);
    dot.visible = target instanceof Group || target.visible;
  }

  dispose(): void {
    for (const { dot } of this.dots.values()) dot.dispose();
    this.dots.clear();
  }
}

/** Glows on controls that can act now: one a control. */
export class UIEffect {
  static readonly BUTTON_EFF_RED = 'BUTTON_EFF_RED';
  private readonly glows = new Map<DisplayObject, Image>();

  /** Puts the named glow on a control; none takes it away. */
  setEff(control: DisplayObject, effect: string | null, blend = 0, dx = 0, dy = 0): void {
    const known = this.glows.get(control);
    if (known) {
      stopTweens(known);
      known.dispose();
      this.glows.delete(control);
    }
    if (!effect || !(control instanceof Group) || control.disposed) return;
    const glow = new Image(`ui:glow.${effect}`, control.width + 16, control.height + 16);
    glow.touchEnabled = false;
    glow.includeInLayout = false;
    glow.additive = blend >= 0;
    glow.setPosition(dx - 8, dy - 8);
    control.addChildAt(glow, 1); // words and red dots stay above it
    tween(glow, { loop: true }).to({ alpha: 0.45 }, 700, ease.quad.inOut).to({ alpha: 1 }, 700, ease.quad.inOut);
    this.glows.set(control, glow);
  }

  reflashPosition(): void {
    for (const [control, glow] of this.glows) glow.setSize(control.width + 16, control.height + 16);
  }

  dispose(): void {
    for (const control of [...this.glows.keys()]) this.setEff(control, null);
  }
}
