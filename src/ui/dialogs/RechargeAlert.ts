import { Item } from '../../config/item';
import { splitNum } from '../../config/split';
import { paymentChoice } from '../../core/doors';
import { cm } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { RechargeModel } from '../../net/modules/RechargeModel';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';
import { UseConsumptionOb } from '../item/UseConsumptionOb';
import { PopUpBase } from '../PopUpBase';

const RechargeAlertSkin = skin('RechargeAlertSkin', {
  frame: 'dialog',
  title: '充值',
  w: 440,
  parts: {
    txt_desc: { w: 400, h: 56, size: 16, wrap: true, align: 'center', valign: 'middle', color: '#F4EAD3' },
    cost: { kind: 'cost', h: 32 },
    btn_cancel: { text: '使用道具', look: 'next', w: 146 },
    btn_agree: { text: '充值', look: 'main', w: 146 },
  },
  rows: `txt_desc
         ~ cost ~
         ~ btn_cancel ~ btn_agree ~`,
});

/** Offers to pay for a recharge row with an item instead of money. */
export class RechargeAlert extends withSkin(PopUpBase, RechargeAlertSkin) {
  protected override myCreated(): void {
    this.addAutoEventListener(this.payWithMoney, this.btn_agree);
    this.addAutoEventListener(this.payWithItem, this.btn_cancel);
  }

  /** The row, and whether its first or its second cost pays for it. */
  private get offer() {
    return paymentChoice.neededBy(this);
  }

  override refr(): void {
    const { rcfg, type } = this.offer;
    const cost = String((type === 2 ? rcfg.cost2 : rcfg.cost) ?? '');
    const name = cm.item[splitNum(cost)[0] ?? 0]?.[Item.name] ?? '';
    this.txt_desc.html = `当前充值可消耗${Html.str(name, ink.good)}代替, 是否使用道具进行充值`;
    this.cost.data = new UseConsumptionOb(cost);
  }

  private payWithMoney(): void {
    Logic.toPay(this.offer.rcfg.id);
    this.closeUI();
  }

  private payWithItem(): void {
    RechargeModel.ins().send24(this.offer.rcfg.id);
    this.closeUI();
  }
}
