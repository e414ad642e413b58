import { splitCosts } from '../../config/split';
import { gd, ncm } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { InscriptionModel } from '../../net/modules/InscriptionModel';
import { costLine } from '../../ui/growthSlots';
import { PopUpBase } from '../../ui/PopUpBase';
import { betterChance } from '../doors';

const MingWenBuyGaiLvAlertSkin = skin('MingWenBuyGaiLvAlertSkin', {
  frame: 'dialog',
  title: '提高成功率',
  w: 440,
  h: 270,
  parts: {
    txt_desc: { at: [20, 72], w: 400, h: 84, size: 18, pitch: 30, align: 'center', valign: 'middle', wrap: true },
    img_rule: { source: 'ui:rule', at: [20, 172], w: 400, h: 2 },
    btn_buy: { at: [286, 200], w: 134, text: '购买', look: 'main' },
  },
});

/** Taking out a strong inscription may fail: for a price the next try succeeds. */
export class MingWenBuyGaiLvAlert extends withSkin(PopUpBase, MingWenBuyGaiLvAlertSkin) {
  protected override myCreated(): void {
    this.addAutoEventListener(() => this.buy(), this.btn_buy);

    this.hear(gd.mingwen, { chance: this.closeUI });
  }
  override refr(): void {
    const [row] = betterChance.toldTo(this);
    this.txt_desc.text = `拆卸 ${row?.name ?? ''} 可能失败。\n购买后，下一次拆卸必定成功。`;
    this.addUseConsumption(costLine(row?.probabilityCost), 24, 206);
  }

  private buy(): void {
    const [row, place] = betterChance.toldTo(this);
    if (!row || !place) return;
    if (splitCosts(row.probabilityCost).every(([itemId, count]) => gd.bag.getCount(itemId, true) >= count))
      InscriptionModel.ins().send5(place.ofPiece, place.slot, place.hole);
    else ncm.err('材料不足');
  }
}
