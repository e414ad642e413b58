import { Item } from '../../config/item';
import { splitCosts } from '../../config/split';
import { cm, gd } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { LeishenequipModel } from '../../net/modules/LeishenequipModel';
import { cellRecord } from '../../ui/item/CellRecord';
import { UIEffect } from '../../ui/marks';
import { PopUpBase } from '../../ui/PopUpBase';
import { CommonUtils } from '../../util/CommonUtils';
import { ink } from '../../util/logic/colours';
import { thunderBoost } from '../doors';

const HERO = 2;

const ThorPuSkin = skin('ShouHuShengJieSkin', {
  frame: 'dialog',
  title: '系列增幅',
  w: 420,
  h: 400,
  parts: {
    img_stage: { at: [20, 62], source: 'ui:stage', w: 380, h: 116, touch: false },
    item: { kind: 'item', at: [180, 72] },
    txt_use: { at: [20, 142], w: 380, align: 'center', style: 'strong', stroke: 1 },
    txt_prop: { kind: 'longText', at: [32, 190], w: 356, h: 84, pitch: 22, size: 15 },
    txt_desc: { kind: 'longText', at: [32, 280], w: 356, h: 50, pitch: 20, size: 14, color: '#9AA7A3' },
    txt_cost: { at: [24, 350], w: 240, size: 15 },
    btn: { kind: 'button', at: [280, 336], look: 'main', text: '使 用', w: 120 },
  },
});

/** Lifts a whole series with items; each one is a level. */
export class ThorPuPop extends withSkin(PopUpBase, ThorPuSkin) {
  private group = 1;

  protected override myCreated(): void {
    this.addAutoEventListener(() => LeishenequipModel.ins().send9(this.group), this.btn);

    this.hear(gd.thor, { boost: this.setinfo });
    this.hear(gd.bag, { items: this.setinfo });
  }
  override refr(): void {
    const [{ group, herotype } = { group: 1, herotype: 1 }] = thunderBoost.toldTo(this);
    this.group = group;
    this.heroType = herotype;
    this.setinfo();
  }

  private setinfo(): void {
    const { group, heroType } = this;
    const level = gd.thor.getThorPuInfo(heroType, group)?.level ?? 0;
    const levels = cm.leishenzengfu[group];
    const [first, now, next] = [levels?.[1], levels?.[level], levels?.[level + 1]];
    const costOf = (row: typeof first) => splitCosts(heroType === HERO ? row?.cost2 : row?.cost)[0];
    const [itemId = 0, count = 0] = costOf(next) ?? costOf(first) ?? [];
    const held = gd.bag.getCount(itemId, true);
    const gains = now?.attribute || CommonUtils.getZeroAttr(next?.attribute);
    this.item.data = cellRecord(itemId);
    this.txt_use.text = `已使用：${level}`;
    this.txt_prop.html = CommonUtils.attrText(gains, { nameColor: ink.plain, valueColor: ink.plain, levelShare: heroType === HERO });
    this.txt_desc.html = (now ?? first)?.txt ?? '';
    this.txt_cost.text = '';
    if (next) CommonUtils.showCostInfo0(cm.item[itemId]?.[Item.name] ?? '', held, count, this.txt_cost);
    this.btn.enabled = !!next;
    this.btn.label = next ? '使 用' : '已 满';
    this.updateUIEff(this.btn, next && held >= count ? UIEffect.BUTTON_EFF_RED : null);
  }
}
