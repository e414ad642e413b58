import type { GridData } from '../../../core/GridData';
import { cm } from '../../../core/live';
import type { Image } from '../../../engine/Image';
import { ItemRenderer } from '../../../engine/List';
import { tile } from '../../../engine/layouts';
import { type Part, skin, withSkin } from '../../../engine/skin';
import type { BagEquipRender } from '../../../ui/item/BagEquipRender';
import { BagEquipRender48, ExtraEffBagEquipRender } from '../../../ui/item/cells';
import { UIEffect } from '../../../ui/marks';
import { showClosed, showPrice, showYuan } from '../../../ui/yuanButton';
import { BoxUtil } from '../../../util/BoxUtil';
import type { PurchaseRow } from '../../../util/conditions/purchase';
import { CellEffect } from './CellEffect';
import { buyPack, isSoldOut, realLimit, takePack } from './packRows';

/** Three cards fill a page. */
export const CARD = { w: 196, h: 384 } as const;

/** Upright cards: what the pack is called, its first item in large, the others below, and the price at the foot. */
export const cardParts = {
  img_sale: { at: [4, 6], w: 54, h: 20, touch: false },
  txt_name: { at: [10, 32], w: 176, h: 28, style: 'heading', align: 'center', valign: 'middle' },
  prize: { kind: 'item', cell: ExtraEffBagEquipRender, at: [53, 78] },
  scro_item: { at: [16, 186], w: 164, h: 108 },
  item_list: { kind: 'list', in: 'scro_item', w: 164, cell: BagEquipRender48, layout: tile({ columns: 3, gap: 8, centered: true }) },
  txt_limit: { at: [8, 302], w: 180, h: 22, align: 'center', valign: 'middle' },
  btn_get: { at: [23, 328], w: 150, h: 42, look: 'main' },
} as const satisfies Record<string, Part>;
const PRIZE_SCALE = 1.5;

/** The first item of a reward stands in a large cell, with a light round it; the others are listed. */
export function showPrize(cell: BagEquipRender, items: readonly GridData[], framed = true): readonly GridData[] {
  const [first, ...others] = items;
  cell.scale = PRIZE_SCALE;
  cell.data = first && Object.assign(first, { extraEff: framed, iconBg: 'equip_grid1' });
  return others;
}

export function showSale(ribbon: Image, discount: number | undefined): void {
  ribbon.source = discount ? `discount_${discount}` : null;
}

/** What every cell of a pack has. */
const packParts = {
  item_list: { kind: 'list' },
  btn_get: { look: 'main' },
} as const satisfies Record<string, Part>;

/** A pack that is paid with money. */
export class PackCell extends withSkin(ItemRenderer<PurchaseRow>, skin('PackCellSkin', { parts: packParts })) {
  /** The light on the button, and what plays in the cell. */
  protected readonly glow = new UIEffect();
  protected readonly effect = new CellEffect();

  protected override createChildren(): void {
    this.btn_get.on('tap', () => this.data && this.buy(this.data));
  }

  protected override dataChanged(): void {
    if (!this.data) return;
    this.showPack(this.data, BoxUtil.getItemOrBox(this.data.reward));
    if (this.isSoldOut(this.data)) this.showSoldOut();
    else this.showForSale(this.data);
  }

  protected isSoldOut(pack: PurchaseRow): boolean {
    return isSoldOut(pack);
  }

  protected showPack(_pack: PurchaseRow, items: readonly GridData[]): void {
    this.item_list.data = items;
  }

  protected showForSale({ rmb }: PurchaseRow): void {
    showYuan(this.btn_get, rmb);
  }

  protected showSoldOut(): void {
    showClosed(this.btn_get, '已购买');
  }

  protected buy(pack: PurchaseRow): void {
    buyPack(pack);
  }
}

/** A pack that may be free: it is taken then. */
export class OpenPackCell extends PackCell {
  protected override showForSale({ recharge }: PurchaseRow): void {
    const rmb = cm.recharge[recharge ?? 0]?.rmb;
    if (recharge) showYuan(this.btn_get, rmb);
    else showPrice(this.btn_get, '免费领取');
  }

  protected override buy(pack: PurchaseRow): void {
    takePack(pack);
  }
}

/** A pack on an upright card. */
export class ActivityDirectPurchaseRender extends withSkin(
  PackCell,
  skin('ActivityDirectPurchaseRenderSkin', { frame: 'row', ...CARD, parts: cardParts }),
) {
  protected override showPack(pack: PurchaseRow, items: readonly GridData[]): void {
    this.txt_name.text = pack.desc ?? '';
    showSale(this.img_sale, pack.discount);
    this.item_list.data = showPrize(this.prize, items, pack.hideframe !== 1);
    this.txt_limit.html = realLimit(pack);
  }
}
