import { bridge } from '../core/bridge';
import { gd } from '../core/live';
import { js_gameVars } from '../core/settings';
import { Label } from '../engine/Label';
import { followItemLink } from './links';
import { TipBase } from './TipBase';
import { hasContent, type Panel, TipPanel } from './TipPanel';

const COPY = '1011';

/** A tooltip of framed columns, side by side. Each showing builds them anew. */
export abstract class PanelTip extends TipBase {
  /** The columns from left to right. */
  protected abstract panels(): readonly (Panel | null | undefined)[];

  protected override draw(): void {
    let x = 0;
    for (const panel of this.panels()) {
      if (!panel || !hasContent(panel)) continue;
      const shown = this.addChild(new TipPanel({ onLink: link => this.followLink(link), ...panel }));
      shown.x = x;
      x += shown.width;
    }
    const { itemId } = this.record;
    if (itemId && js_gameVars.debug && gd.setting.showtipitem) this.showItemId(itemId);
  }

  /** The touch on a link never closes the tooltip, also when the link leads nowhere. */
  private followLink(link: string): void {
    this.noclose = !followItemLink(link, this.x, this.y);
  }

  /** For testers: the number of the item; a touch copies the order that makes one. */
  private showItemId(itemId: number): void {
    const label = this.addChild(new Label({ text: String(itemId) })).setPosition(10, -20);
    label.touchEnabled = true;
    label.on('tap', () => {
      const order = `@生产 ${itemId}`;
      if (js_gameVars.isAdroid) bridge.call(COPY, order);
      else void navigator.clipboard.writeText(order);
    });
  }

  override narrow(): void {
    for (const panel of this.children.filter(one => one instanceof TipPanel).slice(1)) panel.dispose();
    this.place();
  }

  override roll(delta: number): void {
    for (const panel of this.children) if (panel instanceof TipPanel) panel.roll(delta);
  }

  override clear(): void {
    this.disposeChildren();
  }
}
