import { PanelTip } from './PanelTip';
import type { Panel } from './TipPanel';

const WIDEST = 328;
/** The mode of tooltips that name a control. */
const NAMES_CONTROL = 33;

/** A tooltip that shows one rich text, as wide as its longest line. */
export class NormalTips extends PanelTip {
  protected get text(): string {
    return String(this.data);
  }

  /** The name of a control stands over its middle. */
  override updatePosition(width: number, height: number): void {
    if (this.from !== NAMES_CONTROL) return super.updatePosition(width, height);
    this.setPosition(Math.max(4, Math.min(this.showX - this.width / 2, width - this.width - 4)), Math.max(4, this.showY - this.height - 6));
  }

  protected override panels(): Panel[] {
    return [{ width: WIDEST, fits: true, sections: [{ text: this.text }] }];
  }
}

/** Buffs and lists of attributes. */
export class NormalTips2 extends NormalTips {}

/** The bonus of an icon in a row of bonuses. */
export class NormalTips3 extends NormalTips {
  protected override get text(): string {
    return (this.data as { attr: string }).attr;
  }
}

/** Skills of flying swords. */
export class NormalTips4 extends NormalTips {}

/** Kinds that the table of tooltips holds and that nobody opens. */
export class NestTips extends NormalTips {}
export class ThorSkillTips extends NormalTips {}
export class ThorEquipAttrTip extends NormalTips {}
export class ZhuZaiSuitSkillTips extends NormalTips {}
