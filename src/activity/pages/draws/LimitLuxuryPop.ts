import { Item } from '../../../config/item';
import { luxuryPack } from '../../../core/doors';
import { gd } from '../../../core/live';
import { tile } from '../../../engine/layouts';
import { skin, withSkin } from '../../../engine/skin';
import { BagEquipRender } from '../../../ui/item/BagEquipRender';
import type { CellRecord } from '../../../ui/item/CellRecord';
import { PopUpBase } from '../../../ui/PopUpBase';
import { BoxUtil } from '../../../util/BoxUtil';

const LimitLuxurySkin = skin('LimitLuxurySkin', {
  frame: 'dialog',
  title: '限时奢宝',
  w: 420,
  h: 372,
  parts: {
    item: { kind: 'item', at: [24, 66] },
    txt_name: { at: [98, 66], w: 298, h: 60, style: 'strong', valign: 'middle' },
    img_list: { source: 'ui:inset', at: [20, 138], w: 380, h: 152 },
    scro_list: { at: [32, 150], w: 360, h: 128 },
    list_item: { in: 'scro_list', w: 356, cell: BagEquipRender, layout: tile({ columns: 5, gap: 8, centered: true }) },
    btn_use: { horizontalCenter: 0, bottom: 22, w: 150, look: 'main', text: '打开' },
  },
});

/** An item that shows what lies in it before it is opened. */
export class LimitLuxuryPop extends withSkin(PopUpBase, LimitLuxurySkin) {
  private get box(): CellRecord {
    return luxuryPack.neededBy(this);
  }

  protected override myCreated(): void {
    this.addAutoEventListener(() => {
      const { itemId = 0, lid } = this.box;
      gd.bag.sendReqUseItem(1, itemId, 0, lid);
      this.closeUI();
    }, this.btn_use);
  }

  override refr(): void {
    const { config } = this.box;
    this.item.data = this.box;
    this.txt_name.text = config?.[Item.name] ?? '';
    this.list_item.data = BoxUtil.getBoxList(config?.[Item.useParam]);
  }
}
