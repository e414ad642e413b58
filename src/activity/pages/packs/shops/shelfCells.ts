import { Item } from '../../../../config/item';
import { question } from '../../../../core/Answer';
import { cm, gd } from '../../../../core/live';
import { ItemRenderer } from '../../../../engine/List';
import { skin, withSkin } from '../../../../engine/skin';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import { BagEquipRender } from '../../../../ui/item/BagEquipRender';
import type { CellRecord } from '../../../../ui/item/CellRecord';
import { ExtraEffBagEquipRender } from '../../../../ui/item/cells';
import { BoxUtil } from '../../../../util/BoxUtil';
import { CommonUtils } from '../../../../util/CommonUtils';
import { Html } from '../../../../util/Html';
import { buyRate, holds, isReminded, leftOnShelf, type MysteriousRow, priceOf, type ShelfRow, timesWords } from './mysterious';

/** Before something is bought in the mysterious shop; can be ticked away. */
const askToBuy = question<[price: string, item: unknown]>(218);
const ENOUGH = 0xf1f1f1;
const SHORT = 0xff0500;

const goodsOf = ({ goods }: MysteriousRow) => BoxUtil.getItemOrBox(goods)[0];
const badgeOf = ({ discount }: MysteriousRow): string | null => (discount ? `discount${discount}_2` : null);

const CELL = { w: 145, h: 118 } as const;
const ActivitySMStoreRenderSkin = skin('ActivitySMStoreRenderSkin', {
  frame: 'row',
  ...CELL,
  parts: {
    item: { kind: 'item', cell: ExtraEffBagEquipRender, at: [8, 5] },
    img_sale: { at: [4, 3], w: 38, h: 16, touch: false },
    txt_name: { kind: 'ticker', at: [74, 10], w: 66, size: 14, color: '#F4EAD3' },
    txt_total: { at: [74, 30], w: 68, h: 34, size: 12, pitch: 16, wrap: true },
    img_price: { at: [8, 82], w: 20, h: 20 },
    txt_price: { at: [30, 80], w: 38, h: 24, valign: 'middle' },
    btn_get: { at: [68, 76], w: 72, h: 36, look: 'main' },
    img_soldOut: { source: 'store_ysq', at: [68, 78], w: 72, h: 32, touch: false },
  },
});

/** An offer on the shelf. */
export class NewActivitySMStoreRender extends withSkin(ItemRenderer<ShelfRow>, ActivitySMStoreRenderSkin) {
  protected override createChildren(): void {
    this.btn_get.on('tap', () => this.data && this.ask(this.data.cfg));
  }

  protected override dataChanged(): void {
    const { cfg, itemAllBuyCount } = this.data;
    const goods = goodsOf(cfg);
    const price = priceOf(cfg);
    const isLeft = leftOnShelf(this.data) > 0;
    this.item.data = goods && Object.assign(goods, { extraEff: isLeft && isReminded(cfg) });
    this.txt_name.text = goods?.config?.[Item.name] ?? '';
    this.img_sale.source = badgeOf(cfg);
    this.img_price.source = CommonUtils.getMoneyIcon(price[0]);
    this.txt_price.text = Html.costToWan(price[1]);
    this.txt_price.color = holds(price) ? ENOUGH : SHORT;
    const left = (cfg.buytimes ?? 0) - itemAllBuyCount;
    this.txt_total.html = cfg.buytimes ? `总限购 :\n${Html.str(left, left > 0 ? ENOUGH : SHORT)}/${cfg.buytimes}` : '';
    this.btn_get.label = timesWords(buyRate());
    this.btn_get.visible = isLeft;
    this.img_soldOut.visible = !isLeft;
  }

  /** Asks before a purchase, until the player wants no more questions. */
  private ask(cfg: MysteriousRow): void {
    const buy = () => ActivityModel.ins().send214(cfg.activityid, cfg.id);
    if (!gd.store.sm_buyDialog) return buy();
    const [money, amount] = priceOf(cfg);
    const cost = Html.costToWan(amount * buyRate()) + (cm.item[money]?.[Item.name] ?? '');
    askToBuy.untilTicked(() => (gd.store.sm_buyDialog = false), buy, cost, goodsOf(cfg)?.config?.[Item.name]);
  }
}

/** An item with the badge of its offer. */
export class BagEquipRender2 extends BagEquipRender {
  protected override dataChanged(): void {
    super.dataChanged();
    this.mark('badge', (this.data as { badge?: string } | undefined)?.badge ?? null, 0, 0, 36, 15);
  }
}
export const badged = (row: MysteriousRow): CellRecord[] => {
  const goods = goodsOf(row);
  return goods ? [Object.assign(goods, { badge: badgeOf(row) })] : [];
};

const StoreRemindSkin = skin('StoreRemindSkin', {
  frame: 'row',
  w: 222,
  h: 72,
  parts: {
    item: { kind: 'item', cell: BagEquipRender2, at: [8, 6] },
    txt_name: { kind: 'ticker', at: [76, 26], w: 100, style: 'strong' },
    check_remind: { at: [186, 24] },
  },
});

/** An offer that the player wants to be reminded of, or not. */
export class StoreRemindItemRender extends withSkin(ItemRenderer<MysteriousRow>, StoreRemindSkin) {
  protected override createChildren(): void {
    this.check_remind.on('change', () => this.data && ActivityModel.ins().send314(this.data.activityid, this.data.id));
  }

  protected override dataChanged(): void {
    [this.item.data] = badged(this.data);
    this.txt_name.text = goodsOf(this.data)?.config?.[Item.name] ?? '';
    this.check_remind.selected = isReminded(this.data);
  }
}
