import { Item } from '../../config/item';
import { splitNum } from '../../config/split';
import { demonBookPiece, rebirthHub } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { ink } from '../../util/logic/colours';
import { cellRecord } from '../item/CellRecord';
import { PopUpBase } from '../PopUpBase';
import { standRight } from './standRight';

const XiangYaoPuSkin = skin('XiangYaoPuDialogSkin', {
  frame: 'dialog',
  title: '图鉴可激活',
  w: 260,
  parts: {
    item: { kind: 'item' },
    txt_name: { kind: 'ticker', style: 'strong', w: 130, align: 'center' },
    check_hint: { text: '不再提示' },
    btn_go: { text: '前往激活', look: 'main', w: 150 },
  },
  rows: `~ item ~
         ~ txt_name ~
         ~ btn_go ~
         ~ check_hint ~`,
});
const COLLECTION_TAB = 12;

/** Tells that an entry of the collection can be activated now. */
export class XiangYaoPuDialog extends withSkin(PopUpBase, XiangYaoPuSkin) {
  private itemId = 0;

  protected override myCreated(): void {
    this.addAutoEventListener(this.go, this.btn_go);
    this.listen(this.check_hint, 'change', ticked => {
      gd.bag.xiangyaopuTips = !ticked;
    });
  }

  private get entry() {
    return demonBookPiece.toldTo(this)[0];
  }

  override refr(): void {
    if (!this.entry?.cost) return;
    this.itemId = splitNum(gd.tujian.costOf(this.entry))[0] ?? 0;
    this.item.data = cellRecord(this.itemId);
    this.txt_name.text = cm.item[this.itemId]?.[Item.name];
    this.txt_name.color = ink.good;
  }

  private go(): void {
    if (this.itemId && this.entry) rebirthHub.open(this.entry, COLLECTION_TAB);
    this.closeUI();
  }

  override onResize(): void {
    standRight(this, 220 + 30, 210);
  }
}
