import type { GridData } from '../../../../core/GridData';
import { horizontal, tile } from '../../../../engine/layouts';
import { skin, withSkin } from '../../../../engine/skin';
import { BagEquipRender40, ExtraEffBagEquipRender } from '../../../../ui/item/cells';
import type { PurchaseRow } from '../../../../util/conditions/purchase';
import { ALWAYS } from '../../Countdown';
import { PAGE } from '../../head';
import { OpenPackCell } from '../PackCell';
import { PackPage, packPageParts } from '../PackPage';

/** Two lines of four fill a page. */
const CELL = { w: 145, h: 188 } as const;

/** A pack in a small cell, perhaps free: its first item, the others, and the price. */
class ActivityDirectPurchaseRender11 extends withSkin(
  OpenPackCell,
  skin('ActivityDirectPurchase11RenderSkin', {
    frame: 'row',
    ...CELL,
    parts: {
      prize: { kind: 'item', cell: ExtraEffBagEquipRender, at: [33, 8] },
      item_list: { kind: 'list', at: [8, 95], w: 129, h: 40, scroll: 'sideways', cell: BagEquipRender40, layout: horizontal({ gap: 4 }) },
      btn_get: { at: [10, 144], w: 125, h: 36, look: 'main' },
    },
  }),
) {
  protected override showPack(_pack: PurchaseRow, [first, ...others]: readonly GridData[]): void {
    this.prize.scale = 1.3;
    this.prize.data = first && Object.assign(first, { iconBg: 'sz_grid_bg' });
    this.item_list.data = others;
  }
}

const ActivityDirectPurchase11Skin = skin('ActivityDirectPurchase11Skin', {
  ...PAGE,
  parts: {
    ...packPageParts,
    scro_list: { at: [0, 100], w: PAGE.w, h: 384 },
    list: { ...packPageParts.list, cell: ActivityDirectPurchaseRender11, layout: tile({ columns: 4, gap: 8 }) },
  },
});

/** Many small packs, free ones among them. */
export class ActivityDirectPurchase11 extends withSkin(PackPage, ActivityDirectPurchase11Skin) {
  protected override readonly timeLook = ALWAYS;
  protected override readonly seen = Number.POSITIVE_INFINITY;
}
