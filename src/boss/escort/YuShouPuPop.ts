import { Item } from '../../config/item';
import { splitCosts } from '../../config/split';
import { cm, gd } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { YushoupuModel } from '../../net/modules/YushoupuModel';
import { cellRecord } from '../../ui/item/CellRecord';
import { PopUpBase } from '../../ui/PopUpBase';
import { CommonUtils } from '../../util/CommonUtils';
import { Html } from '../../util/Html';

const YuShouPuPopSkin = skin('YuShouPuPopSkin', {
  frame: 'dialog',
  title: '驭兽谱',
  w: 440,
  h: 340,
  parts: {
    img_well: { source: 'ui:inset', at: [16, 62], w: 408, h: 160 },
    item: { kind: 'item', at: [36, 84] },
    img_border: { source: 'bg_qirifs_05', at: [24, 168], w: 84, h: 36, text: '已激活' },
    cap_attr: { kind: 'label', style: 'heading', text: '激活属性', at: [128, 74] },
    txt_attr: { kind: 'longText', size: 15, pitch: 25, at: [128, 104], w: 284, h: 108 },
    txt_cost: { size: 15, align: 'center', at: [16, 236], w: 408 },
    btn_ok: { look: 'main', at: [142, 274], w: 156, h: 44 },
  },
});

/** The book of tamed beasts: who pays for it once, has its attributes for good. */
export class YuShouPuPop extends withSkin(PopUpBase, YuShouPuPopSkin) {
  protected override myCreated(): void {
    this.addAutoEventListener(() => this.activate(), this.btn_ok);

    this.hear(gd.bag, { items: this.refr });
    this.hear(gd.yabiao, { book: this.refr });
  }

  private get price(): { itemId: number; count: number; held: number } {
    const [[itemId = 0, count = 0] = []] = splitCosts(cm.yushoupu[1]?.cost);
    return { itemId, count, held: gd.bag.getCount(itemId) };
  }
  override refr(): void {
    const { isYspActive } = gd.yabiao;
    const { itemId, count, held } = this.price;
    const canPay = held >= count;
    this.item.data = cellRecord(itemId, 1);
    this.txt_attr.html = CommonUtils.getAttr(cm.yushoupu[1]?.attribute);
    this.txt_cost.visible = !isYspActive;
    const counts = Html.str(`${held}/${count}`, canPay ? Html.New101 : Html.New106);
    this.txt_cost.html = `消耗${cm.item[itemId]?.[Item.name] ?? ''}:${counts}`;
    this.btn_ok.label = isYspActive ? '已激活' : canPay ? '可激活' : '未激活';
    this.btn_ok.filter = isYspActive || canPay ? null : 'grey';
    this.img_border.visible = isYspActive;
    this.updateHint(this.btn_ok, !isYspActive && canPay, 20, 5);
  }
  private activate(): void {
    if (gd.yabiao.isYspActive) return;
    const { itemId, count, held } = this.price;
    if (held >= count) YushoupuModel.ins().send2();
    else gd.bag.showLack(itemId);
  }
}
