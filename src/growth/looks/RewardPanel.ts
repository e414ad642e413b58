import { Item } from '../../config/item';
import { splitNum } from '../../config/split';
import { cm, gd } from '../../core/live';
import { Component } from '../../engine/Component';
import { skin, withSkin } from '../../engine/skin';
import { cellRecord } from '../../ui/item/CellRecord';
import { panelParts, STAGE } from './GrowPanel';

const RewardPanelSkin = skin('CosplayRewardSkin', {
  ...STAGE,
  parts: {
    ...panelParts,
    txt_title: { ...panelParts.txt_title, text: '称号奖励' },
    lab_caption: { at: [20, 84], style: 'dim', text: '已累计' },
    lab_count: { at: [84, 80], style: 'number', align: 'left' },
    item: { kind: 'item', at: [145, 170] },
    lab_name: { at: [20, 244], w: 310, align: 'center', style: 'strong' },
    lab_empty: { at: [20, 200], w: 310, align: 'center', style: 'dim', text: '还没有可以领取的奖励' },
    btn_get: { at: [214, 372], look: 'main', text: '领 取', w: 120 },
  },
});

/** Lies over the picture of a title that pays its owner as time goes by. */
export class RewardPanel extends withSkin(Component, RewardPanelSkin) {
  show(titleId: number): void {
    const units = gd.fame.titleRewards[titleId] ?? 0;
    const [, itemId = 0, each = 0] = splitNum(cm.titleSpecial[titleId]?.value);
    const isThere = units > 0;
    for (const part of [this.btn_get, this.item, this.lab_caption]) part.visible = isThere;
    this.lab_empty.visible = !isThere;
    this.lab_count.text = isThere ? units : '';
    this.lab_name.text = isThere ? cm.item[itemId]?.[Item.name] : '';
    this.item.data = isThere ? cellRecord(itemId, each * units) : undefined;
  }
}
