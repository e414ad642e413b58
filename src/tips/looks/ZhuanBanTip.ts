import { Item } from '../../config/item';
import { Capability } from '../../core/Capability';
import { cm } from '../../core/live';
import type { DisplayObject } from '../../engine/DisplayObject';
import { Scroller } from '../../engine/Scroller';
import { Html } from '../../util/Html';
import { itemHead } from '../item/itemHead';
import { itemSkill, lookSections } from '../item/itemSections';
import { type ItemRecord, Thing } from '../item/Thing';
import { itemNeeds } from '../item/ToolTipsSimple';
import { PanelTip } from '../PanelTip';
import { demoPanel } from '../previews';
import type { Panel } from '../TipPanel';
import { LookPreview } from './LookPreview';

const WIDTH = 260;
const HEIGHT = 383;

/** The tooltip of an item that changes how the player looks: beside its text stands the look. */
export class ZhuanBanTip extends PanelTip {
  override scrolls(group: DisplayObject | null): boolean {
    return super.scrolls(group) || group?.parent instanceof Scroller;
  }

  protected override panels(): (Panel | null)[] {
    const record = this.data as ItemRecord;
    const row = record.config ?? cm.item[record.itemId ?? 0];
    if (!row) return [];
    const quality = row[Item.quality] ?? 0;
    const thing = new Thing(record, row);
    const name = row[Item.name] ?? '';
    const color = Html.getItemColor(quality);
    const head = itemHead(record, row, { width: WIDTH, name, color, lines: [row[Item.typeName] ?? ''], needs: itemNeeds(row) });
    const demo = demoPanel(Number(row[Item.skillPreview]));
    return [
      { width: WIDTH, quality, head: new LookPreview(thing.params[0] ?? 0), sections: [] },
      { width: WIDTH, quality, head, sections: lookSections(thing, !demo), highest: Capability.mobileUI ? HEIGHT : undefined },
      demo && { ...demo, sections: [itemSkill(thing)].flat() },
    ];
  }

  /** It stands in the middle of the stage, wherever the item was touched. */
  override onResize(width: number, height: number): void {
    this.setPosition(Math.floor((width - this.width) / 2), Math.floor((height - this.height) / 2));
  }
}
