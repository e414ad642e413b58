import { Item } from '../../config/item';
import { cm } from '../../core/live';
import { Component } from '../../engine/Component';
import { skin, withSkin } from '../../engine/skin';
import { cellRecord } from '../../ui/item/CellRecord';
import { Html } from '../../util/Html';
import { CARD } from './juexuePopCompoundItem';

const LARGE = 1.5;
const SIZE = 60 * LARGE;
const MIDDLE = CARD.w / 2;

const StageSkin = skin('ProductStageSkin', {
  w: CARD.w,
  h: SIZE + 20,
  parts: {
    img_stage: { source: 'ui:stage:far', left: 0, right: 0, top: 0, bottom: 0, touch: false },
    item: { kind: 'item', at: [MIDDLE - SIZE - 12, 10] },
    txt_name: { at: [MIDDLE + 8, 10], w: MIDDLE - 24, h: SIZE, valign: 'middle', size: 21, font: 'title', stroke: 1.5, fit: true },
  },
});

/** What a row of the list above brings, large. */
export class ProductStage extends withSkin(Component, StageSkin) {
  protected override createChildren(): void {
    super.createChildren();
    this.item.scale = LARGE;
  }

  show(itemId: number | undefined): void {
    const row = cm.item[itemId ?? 0];
    this.visible = !!row;
    if (!row) return;
    this.item.data = { ...cellRecord(itemId!), hidebg: true };
    this.txt_name.text = row[Item.name];
    this.txt_name.color = Html.getItemColor(row[Item.quality] ?? 0);
  }
}
