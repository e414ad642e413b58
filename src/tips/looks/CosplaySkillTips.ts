import { cm } from '../../core/live';
import { groupedLines, lines, percentLines } from '../lines';
import { PanelTip } from '../PanelTip';
import type { Panel } from '../TipPanel';

const MARGIN = 20;
const ABOVE = 44;

/** How an appearance grows: what its growth skill gives. */
export class CosplaySkillTips extends PanelTip {
  protected override panels(): Panel[] {
    const { itemId, cosId } = (this.data as { data: { itemId: number; cosId?: number } }).data;
    const growth = cm.attgrowup[cosId ?? 0];
    const text = lines(groupedLines(growth?.attribute), percentLines(growth?.percentage), growth?.txt);
    return [{ width: 292, sections: [{ title: growth?.name || cm.title[itemId]?.name || '', text }] }];
  }

  /** At the pointer; it goes above it where there is no room below. */
  override updatePosition(width: number, height: number): void {
    const given = this.showX !== 0 || this.showY !== 0;
    const x = given ? this.showX : Math.floor((width - this.width) / 2);
    const y = given ? this.showY : Math.floor((height - this.height) / 2);
    const above = Math.max(0, this.showY - this.height - ABOVE);
    this.setPosition(x + this.width > width ? width - MARGIN - this.width : x, y + this.height > height ? above : y);
  }
}
