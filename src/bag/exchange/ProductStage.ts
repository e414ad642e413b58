import { Item } from '../../config/item';
import { cm } from '../../core/live';
import { Component } from '../../engine/Component';
import { skin, withSkin } from '../../engine/skin';
import { cellRecord } from '../../ui/item/CellRecord';
import { Html } from '../../util/Html';
import { CARD } from './juexuePopCompoundItem';

const CELL = 60;
const EDGE = 10;
const LARGEST = 150;
const MIDDLE = CARD.w / 2;

const StageSkin = skin('ProductStageSkin', {
  w: CARD.w,
  h: 110,
  parts: {
    img_stage: { source: 'ui:stage:far', left: 0, right: 0, top: 0, bottom: 0, touch: false },
    item: { kind: 'item' },
    txt_name: {
      left: MIDDLE + 8,
      top: EDGE,
      bottom: EDGE,
      w: MIDDLE - 24,
      valign: 'middle',
      size: 21,
      font: 'title',
      stroke: 1.5,
    },
  },
});

/** What a row of the list above brings, large. */
export class ProductStage extends withSkin(Component, StageSkin) {
  constructor(private readonly high: number) {
    super();
  }

  protected override createChildren(): void {
    this.height = this.high;
    const size = Math.min(LARGEST, this.high - 2 * EDGE);
    this.item.scale = size / CELL;
    this.item.setPosition(MIDDLE - size - 12, (this.high - size) / 2);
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
