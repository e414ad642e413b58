import { BigType, Item } from '../../config/item';
import { cm } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { CountPicker } from '../../ui/dialogs/CountPicker';
import { cellRecord } from '../../ui/item/CellRecord';
import { PopUpBase } from '../../ui/PopUpBase';
import { Html } from '../../util/Html';

const BatchSkin = skin('BatchItemUseAlertSkin', {
  frame: 'dialog',
  w: 400,
  parts: {
    txt_title: {},
    item: { kind: 'item' },
    txt_desc: { style: 'strong', w: 280, h: 60, valign: 'middle', size: 18 },
    btn_del: { look: 'minus' },
    txt_num: { kind: 'input', digits: true, maxChars: 9, align: 'center', w: 132, h: 38 },
    btn_add: { look: 'plus' },
    btn_max: { text: '最大', look: 'quiet', w: 84, h: 38 },
    hslider: { kind: 'slider', w: 340 },
    btn_cancel: { text: '取 消', look: 'quiet', w: 132 },
    btn_sure: { text: '确 定', look: 'main', w: 132 },
  },
  rows: `item txt_desc
         ~ btn_del txt_num btn_add btn_max ~
         ~ hslider ~
         ~ btn_cancel btn_sure ~`,
});

/** Steps of the slider, however large the stack is. */
const STEPS = 100;

/** Asks how many times something is done with a stack. What it is, and how often it can be done, say the dialogs derived from it. */
export abstract class BatchAlert extends withSkin(PopUpBase, BatchSkin) {
  private picker!: CountPicker;

  protected override myCreated(): void {
    this.txt_title.text = this.heading;
    const { txt_num: input, btn_del: less, btn_add: more, btn_max: most, hslider } = this;
    this.picker = new CountPicker({ input, less, more, most }, count => this.showCount(count));
    this.listen(hslider, 'change', value => this.slide(Number(value)));
    this.addAutoEventListener(() => this.confirm(this.picker.value), this.btn_sure);
    this.addAutoEventListener(() => this.closeUI(), this.btn_cancel);
  }

  protected abstract get heading(): string;
  protected abstract confirm(count: number): void;

  protected showItem(itemId: number, count = 1): void {
    const row = cm.item[itemId];
    this.item.data = cellRecord(itemId, count);
    this.txt_desc.text = row?.[Item.name];
    this.txt_desc.color = Html.getItemColor(row?.[Item.quality] ?? 0);
  }

  /** Sets what can be done at most. Without anything nothing can be confirmed. */
  protected offer(most: number, all: boolean): void {
    this.limit(most);
    this.picker.set(all ? most : 1);
  }
  /** The bag has changed: the player's count stays as long as there are so many. */
  protected follow(most: number): void {
    if (most !== this.picker.maxNum) this.limit(most);
  }
  private limit(most: number): void {
    this.hslider.maximum = Math.min(STEPS, most);
    this.hslider.enabled = most > 1;
    this.btn_sure.enabled = most > 0;
    this.picker.limit(most);
  }

  private showCount(count: number): void {
    const { maxNum } = this.picker;
    this.hslider.value = maxNum ? Math.floor((this.hslider.maximum * count) / maxNum) : 0;
  }
  private slide(value: number): void {
    const { maxNum } = this.picker;
    this.picker.set(Math.max(1, maxNum > STEPS ? Math.floor((maxNum * value) / STEPS) : value));
    if (value > 0) this.hslider.value = value; // the knob stays under the finger
  }
}

/** Equipment is used up one by one, everything else at once. */
export const allAtOnce = (itemId: number): boolean => cm.item[itemId]?.[Item.bigType] !== BigType.equipment;
