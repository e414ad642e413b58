import { gd, uim } from '../../core/live';
import { withSkin } from '../../engine/skin';
import { NpcButtonRender } from './NpcCallBossDialog';
import { NpcPanel, offering } from './NpcPanel';

interface Craft {
  name: string;
  window: number;
  hasDot?: () => unknown;
}
const CRAFTS: readonly Craft[] = [
  { name: '镶嵌铭文', window: 329, hasDot: () => gd.angler.newMingwenHit },
  { name: '切割原石', window: 624, hasDot: () => gd.mingwen.checMingwenQieGe() },
  { name: '回收铭文', window: 625 },
  { name: '铭文套装', window: 603 },
  { name: '铭文图鉴', window: 598 },
];

/** An engraver: everything that can be done with inscriptions, with a red dot where something can be done now. */
export class NpcMingWenDialog extends withSkin(NpcPanel, offering('NpcMingWenDialogSkin', NpcButtonRender)) {
  protected override initBase(): void {
    super.initBase();
    this.hear(gd.bag, { items: this.showDots });
    this.hear(gd.angler, { hints: this.showDots });
    this.hear(gd.mingwen, { holes: this.showDots });
    this.list_offers.on('itemTap', ({ item }) => {
      this.closeUI();
      uim.show((item as Craft).window);
    });
  }
  protected override offer(): void {
    this.list_offers.data = CRAFTS;
    this.showDots();
  }
  private showDots(): void {
    for (const [at, cell] of this.list_offers.cells.entries()) this.updateHint(cell, CRAFTS[at]?.hasDot?.(), cell.width - 14, 2);
  }
}
