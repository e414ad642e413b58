import { BigType, Item } from '../../config/item';
import { auctionHouse } from '../../core/doors';
import { cm } from '../../core/live';
import { present } from '../../core/present';
import { tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import type { In } from '../../net/records';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import type { CellRecord } from '../../ui/item/CellRecord';
import { UIBase } from '../../ui/UIBase';
import { invasionResult } from '../doors';
import { powerOf } from './rewards';

/** What one side of an invasion is paid. */
export interface Share {
  readonly type: number;
  readonly list: In<73046>['itemList1'];
}
const TITLES: Readonly<Record<number, string>> = { 1: 'hsrq_title1', 2: 'hsrq_title0' };
const list = { kind: 'list', cell: BagEquipRender, layout: tile({ columns: 8, gap: 6 }) } as const;

const FightResultOrUnionLzSkin = skin('FightResultOrUnionLzSkin', {
  frame: 'dialog',
  title: '入侵奖励',
  w: 580,
  h: 400,
  parts: {
    btn_close: {},
    img_gs: { at: [190, 58], w: 200, h: 34 },
    txt_own: { style: 'heading', text: '归属奖励', at: [26, 98] },
    guishu_list: { ...list, at: [26, 126] },
    txt_union: { style: 'heading', text: '行会奖励', at: [26, 216] },
    union_list: { ...list, at: [26, 244] },
    btn_go: { text: '前往拍卖', look: 'quiet', at: [120, 338], w: 150 },
    confirm: { kind: 'button', text: '确定', look: 'main', at: [310, 338], w: 150 },
  },
});

/** What an invasion has paid to its owner and to the guild. */
export class FightResultOrUnionLz extends withSkin(UIBase, FightResultOrUnionLzSkin) {
  protected override myCreated(): void {
    this.addAutoEventListener(() => this.closeUI(), this.confirm, this.btn_close);
    this.addAutoEventListener(() => {
      this.closeUI();
      auctionHouse.toggle(null, 0, 1);
    }, this.btn_go);
  }

  override refr(): void {
    const [, own, guild] = invasionResult.toldTo(this);
    this.img_gs.source = TITLES[own?.type ?? 0] ?? null;
    this.guishu_list.data = cellsOf(own);
    this.union_list.data = cellsOf(guild);
    this.txt_union.visible = !!guild?.list?.length;
  }

  override onResize(width: number, height: number): void {
    this.setPosition((width - this.width) >> 1, (height - this.height) >> 1);
  }
}

/** Equipment comes last, the strongest first. */
function cellsOf(share: Share | undefined): CellRecord[] {
  const cells = present(share?.list).map(({ itemId, count }) => ({ itemId, count, config: cm.item[itemId] }));
  const isEquipment = ({ itemId }: CellRecord) => cm.item[itemId!]?.[Item.bigType] === BigType.equipment;
  const equipment = cells.filter(isEquipment).sort((a, b) => powerOf(b) - powerOf(a));
  return [...cells.filter(cell => !isEquipment(cell)), ...equipment];
}
