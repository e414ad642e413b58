import { Item } from '../../config/item';
import { cm } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { cellRecord } from '../item/CellRecord';
import { PopUpBase } from '../PopUpBase';

const GetZhaoHuanLingSkin = skin('GetZhaoHuanLingDialogSkin', {
  frame: 'dialog',
  title: '获得召唤令',
  w: 340,
  parts: {
    img_light: { source: 'ui:lampGlow', horizontalCenter: 0, top: 30, w: 300, h: 130, touch: false },
    item: { kind: 'item' },
    txt_name: { style: 'strong', w: 240, align: 'center' },
    btn_go: { text: '知道了', look: 'main', w: 150 },
  },
  rows: `~ item ~
         ~ txt_name ~
         ~ btn_go ~`,
});

/** The order with which a boss is called. */
const SUMMON_ORDER = 160003;

/** Tells the player that the order to call bosses is now in the bag. */
export class GetZhaoHuanLingDialog extends withSkin(PopUpBase, GetZhaoHuanLingSkin) {
  protected override myCreated(): void {
    this.addAutoEventListener(() => this.closeUI(), this.btn_go);
  }

  override refr(): void {
    this.item.data = cellRecord(SUMMON_ORDER);
    this.txt_name.text = cm.item[SUMMON_ORDER]?.[Item.name];
  }
}
