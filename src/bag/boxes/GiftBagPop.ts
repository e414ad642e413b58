import { Item } from '../../config/item';
import { giftBagContents } from '../../core/doors';
import { uim } from '../../core/live';
import { horizontal } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { Long } from '../../net/Long';
import { BagModel } from '../../net/modules/BagModel';
import type { CellRecord } from '../../ui/item/CellRecord';
import { PopUpBase } from '../../ui/PopUpBase';
import { giftBag } from '../doors';
import { GiftBagItemRender, GiftBagItemRender1, type Reward, type RewardChoice, rewardsOf } from './GiftBagItemRender';

const ROOM = 5;
const WIDTH = ROOM * 124 + (ROOM - 1) * 8;
const cards = (cell: typeof GiftBagItemRender1) => ({ kind: 'list', in: 'scro_item', cell, layout: horizontal({ gap: 8 }) }) as const;

const GiftBagSkin = skin('GiftBagPopSkin', {
  frame: 'dialog',
  title: '选择奖励',
  w: WIDTH + 40,
  parts: {
    scro_item: { w: WIDTH, h: 194, sideways: true },
    list_item: cards(GiftBagItemRender),
    txt_count: { style: 'dim', w: 220 },
    btn_get: { text: '领 取', look: 'main', w: 150 },
  },
  rows: `scro_item
         txt_count ~ btn_get`,
});

const PreviewSkin = skin('GiftBagPop1Skin', {
  frame: 'dialog',
  title: '可选奖励',
  w: WIDTH + 40,
  parts: { scro_item: { w: WIDTH, h: 106, sideways: true }, list_item: cards(GiftBagItemRender1) },
  rows: 'scro_item',
});

/** Fewer cards than there is room for stand in the middle. */
const showCards = ({ list_item: list, scro_item: scroller }: GiftBagPop | GiftBagPop1, rewards: readonly Reward[]): void => {
  list.layout = horizontal({ gap: 8, align: rewards.length > ROOM ? 'start' : 'center' });
  list.width = rewards.length > ROOM ? Number.NaN : WIDTH;
  list.data = rewards;
  scroller.scrollH = 0;
};

/** The player divides the boxes among the rewards that they can give. */
export class GiftBagPop extends withSkin(PopUpBase, GiftBagSkin) {
  private choices: RewardChoice[] = [];

  protected override myCreated(): void {
    this.list_item.selectable = false;
    this.addAutoEventListener(this.claim, this.btn_get);
    this.closeWithTap();
  }

  private get box(): CellRecord {
    return giftBag.neededBy(this);
  }

  override refr(): void {
    const most = Math.max(0, this.box.count ?? 0);
    const free = () => this.choices.reduce((left, { boxes }) => left - boxes, most);
    this.choices = rewardsOf(this.box.config?.[Item.useParam]).map(reward => ({ ...reward, boxes: 0, free }));
    this.txt_count.text = `共有 ${most} 个，每个可选一种奖励`;
    showCards(this, this.choices);
  }

  private claim(): void {
    const box = this.box.config?.[Item.id] ?? 0;
    for (const { boxes, itemId } of this.choices) if (boxes > 0) BagModel.ins().send4(boxes, box, Long.Zero, itemId);
    uim.hide(this.uiType);
  }
}

/** Shows what a box lets choose from. */
export class GiftBagPop1 extends withSkin(PopUpBase, PreviewSkin) {
  protected override myCreated(): void {
    this.list_item.selectable = false;
    this.closeWithTap();
  }

  override refr(): void {
    showCards(this, rewardsOf(giftBagContents.toldTo(this)[0]?.config?.[Item.useParam]));
  }
}
