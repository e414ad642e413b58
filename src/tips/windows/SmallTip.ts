import { Brief } from '../../core/door';
import { mStage } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { UIBase } from '../../ui/UIBase';
import { hasContent, type Section, TipPanel } from '../TipPanel';

const WIDTH = 292;
const BESIDE = { x: 10, y: -20 };

const SmallTipSkin = skin('SmallTipSkin', { parts: { grp_tip: {} } });

/** Where the touched icon is. */
export interface TipPoint {
  pox: number;
  poy: number;
}

const smallTip = new Brief<[point: TipPoint]>();

/** A small window that explains one icon beside it. The next touch closes it. */
export abstract class SmallTip extends withSkin(UIBase, SmallTipSkin) {
  /** What there is to tell; nothing closes the window. */
  protected abstract tell(): readonly Section[] | null;

  protected override myCreated(): void {
    this.after(0, () => this.listen(mStage, 'begin', this.onTouch));
  }

  override refr(): void {
    const [point] = smallTip.toldTo(this);
    const sections = point ? this.tell() : null;
    if (!sections) return this.closeUI();
    this.grp_tip.disposeChildren();
    // What has nothing more to tell still has a name.
    const told = sections.map(one => (hasContent({ width: WIDTH, sections: [one] }) ? one : { text: one.title }));
    this.grp_tip.addChild(new TipPanel({ width: WIDTH, fits: true, sections: told }));
    this.takePlace();
  }

  override onResize(width: number, height: number): void {
    const [{ pox, poy } = { pox: 0, poy: 0 }] = smallTip.toldTo(this);
    const { grp_tip } = this;
    const within = (value: number, most: number) => Math.max(0, Math.min(value, most));
    this.setPosition(within(pox + BESIDE.x, width - grp_tip.width), within(poy + BESIDE.y, height - grp_tip.height));
  }

  onTouch(): void {
    this.closeUI();
  }
}
