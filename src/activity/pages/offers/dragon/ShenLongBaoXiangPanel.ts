import { costs, setting } from '../../../../config/setting';
import { gd, ncm } from '../../../../core/live';
import { skin, withSkin } from '../../../../engine/skin';
import { RechargeModel } from '../../../../net/modules/RechargeModel';
import { cellRecord } from '../../../../ui/item/CellRecord';
import { UIBase } from '../../../../ui/UIBase';
import { chestPrice } from '../../../hints/recharge';
import { boardParts, fillCell, oval } from '../../draws/board';
import { LuckDialBagEquipRender1 } from '../../draws/dials/ActivityLuckDial3';
import { lit } from '../../draws/prizes';
import { PAGE } from '../../head';

/** What the page of the dragon's chest shows around it: up to ten items. */
const showcase = setting(424002, costs);
const SHOWN = 10;
const VISITED = 2;
/** Free cells that the bag needs. */
const ROOM = 5;

const ShenLongBaoXiangSkin = skin('ShenLongBaoXiangSkin', {
  ...PAGE,
  parts: {
    img_stage: { source: 'ui:stage:open-treasure-chest', w: 604, h: 390, touch: false },
    ...boardParts(oval(SHOWN, 302, 190, 230, 140), { cell: LuckDialBagEquipRender1 }),
    bar_money: { at: [183, 404], w: 238, h: 14 },
    txt_money: { at: [429, 400], w: 90, h: 22, valign: 'middle' },
    txt_tip: { at: [8, 434], w: 260, h: 40, valign: 'middle' },
    txt_left: { at: [272, 434], w: 160, h: 40, align: 'right', valign: 'middle' },
    btn_open: { at: [446, 432], w: 150, h: 44, look: 'main', text: '开启宝箱' },
  },
});

/** How often the chest can be opened for what was paid. */
export const openings = (paid: number, each: number): number => (each > 0 ? Math.floor(paid / each) : 0);

/** A chest that opens once for every so many yuan. */
export class ShenLongBaoXiangPanel extends withSkin(UIBase, ShenLongBaoXiangSkin) {
  protected override myCreated(): void {
    this.addAutoEventListener(() => {
      if (gd.bag.emptyItemGridCount < ROOM) ncm.err('背包格子不足');
      else RechargeModel.ins().send34();
    }, this.btn_open);
    gd.angler.shenlongOneOpen = VISITED;
    gd.angler.redraw();

    this.hear(gd.recharge, { chest: this.showChest });
  }

  override refr(): void {
    for (const [at, [itemId, count]] of showcase().slice(0, SHOWN).entries())
      fillCell(this, at, { ...cellRecord(itemId, count), iconBg: 'baozang_item_bg' });
    this.showChest();
  }

  private showChest(): void {
    const each = chestPrice();
    const paid = gd.recharge.shenlongMoney ?? 0;
    const left = openings(paid, each);
    this.txt_money.text = `${paid}/${each}`;
    this.bar_money.value = Math.min(1, paid / each);
    this.txt_tip.html = `每真充${lit(`${each}元`)}可开启一次宝箱`;
    this.txt_left.html = `当前剩余：${lit(`${left}次`)}`;
    this.btn_open.enabled = left > 0;
    this.updateHint(this.btn_open, left > 0);
  }
}
