import type { GridData } from '../../../../core/GridData';
import { vertical } from '../../../../engine/layouts';
import { skin, withSkin } from '../../../../engine/skin';
import type { PurchaseRow } from '../../../../util/conditions/purchase';
import { ALWAYS } from '../../Countdown';
import { PAGE } from '../../head';
import { OpenPackCell } from '../PackCell';
import { PackPage, packPageParts } from '../PackPage';
import { nameRow, packRowParts, ROW } from '../PackRow';
import { realLimit } from '../packRows';
import { showWords } from '../showWords';
import { ActivityDirectPurchaseRender9 } from './showcases';

/** A pack in a row, perhaps free. */
class ActivityDirectPurchaseRender8 extends withSkin(
  OpenPackCell,
  skin('ActivityDirectPurchase8RenderSkin', { frame: 'row', ...ROW, parts: packRowParts }),
) {
  protected override showPack(pack: PurchaseRow, items: readonly GridData[]): void {
    super.showPack(pack, items);
    nameRow(this, pack.desc, realLimit(pack));
  }
}

const wordedParts = {
  ...packPageParts,
  title_1: { kind: 'image', at: [10, 8], w: 160, h: 36, touch: false },
} as const;

const ActivityDirectPurchase8Skin = skin('ActivityDirectPurchase8Skin', {
  ...PAGE,
  parts: {
    ...wordedParts,
    scro_list: { at: [0, 100], w: PAGE.w, h: 384 },
    list: { ...packPageParts.list, cell: ActivityDirectPurchaseRender8, layout: vertical({ gap: 6 }) },
  },
});

/** Packs in rows, free ones among them, under a title picture of the operator. */
export class ActivityDirectPurchase8 extends withSkin(PackPage, ActivityDirectPurchase8Skin) {
  protected override readonly timeLook = ALWAYS;
  protected override readonly seen: number = Number.POSITIVE_INFINITY;

  protected override showPage(): void {
    showWords(this.title_1, this.actMsg.param2, this.actMsg.param2 ? this.actMsg.name : undefined);
    this.txt_name.visible = !this.actMsg.param2;
  }
}

const ActivityDirectPurchase9Skin = skin('ActivityDirectPurchase9Skin', {
  ...PAGE,
  parts: { ...wordedParts, list: { ...packPageParts.list, cell: ActivityDirectPurchaseRender9 } },
});

/** The same with models on large cards. */
export class ActivityDirectPurchase9 extends withSkin(ActivityDirectPurchase8, ActivityDirectPurchase9Skin) {
  protected override readonly offer = { large: true };
  protected override readonly seen = 2;
}
