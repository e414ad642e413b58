import type { GridData } from '../../../../core/GridData';
import { gd } from '../../../../core/live';
import { horizontal, vertical } from '../../../../engine/layouts';
import { addresses } from '../../../../engine/resources';
import { skin, withSkin } from '../../../../engine/skin';
import { BagEquipRender48 } from '../../../../ui/item/cells';
import { boughtOf, leftOf, type PurchaseRow } from '../../../../util/conditions/purchase';
import { LIST, PAGE } from '../../head';
import { payFor } from '../../purchase';
import { PackCell } from '../PackCell';
import { nameRow, packRowParts, ROW } from '../PackRow';
import { limitText, packsOf } from '../packRows';
import { PrizePage, prizeParts } from './PrizePage';

/** A pack of the set. */
class ActivityAllGetFreeItem extends withSkin(
  PackCell,
  skin('ActivityAllGetFreeItemSkin', {
    frame: 'row',
    ...ROW,
    parts: {
      ...packRowParts,
      scro_item: { ...packRowParts.scro_item, at: [192, 15], h: 48 },
      item_list: { ...packRowParts.item_list, cell: BagEquipRender48, layout: horizontal({ gap: 6 }) },
    },
  }),
) {
  protected override showPack(pack: PurchaseRow, items: readonly GridData[]): void {
    super.showPack(pack, items);
    nameRow(this, pack.desc);
  }

  protected override buy({ recharge }: PurchaseRow): void {
    if (recharge) payFor(recharge);
  }
}

/** The same with its limit. */
class ActivityAllGetFreeItem1 extends ActivityAllGetFreeItem {
  protected override showPack(pack: PurchaseRow, items: readonly GridData[]): void {
    super.showPack(pack, items);
    nameRow(this, pack.desc, limitText('限购：', leftOf(pack), pack.time));
  }
}

const ActivityAllGetFreeSkin = skin('ActivityAllGetFreeSkin', {
  ...PAGE,
  parts: {
    ...prizeParts,
    scro_list: LIST,
    list: { ...prizeParts.list, cell: ActivityAllGetFreeItem, layout: vertical({ gap: 6 }) },
  },
});

/** A set of packs, and how many of them the player has. */
export class ActivityAllGetFree extends withSkin(PrizePage, ActivityAllGetFreeSkin) {
  protected override readonly offer = { large: true, fixed: 'id' } as const;
  protected override readonly seen = Number.POSITIVE_INFINITY;

  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.activity, { purchaseGift: this.updateInfo });
  }

  protected override updateInfo(): void {
    super.updateInfo();
    const packs = packsOf(this.actMsg, this.offer);
    const owned = packs.filter(pack => boughtOf(pack) > 0).length;
    this.showSet(owned, packs.length);
  }

  /** The server tells whether a prize waits. */
  protected showSet(owned: number, all: number): void {
    const state = gd.activity.purchaseGiftData?.[this.actMsg.id];
    this.showPrize(`${owned}/${all}`, state === 0 && all > 0 && owned >= all, Boolean(state));
  }
}

/** The same packs by themselves. */
export class ActivityAllGetFree1 extends ActivityAllGetFree {
  protected override myCreated(): void {
    super.myCreated();
    this.list.renderer = ActivityAllGetFreeItem1;
  }

  protected override showPage(): void {
    const own = addresses.of('resource/jpg/bg_qmds3.png');
    if (own) this.img_bg.source = own;
  }

  protected override showSet(): void {
    this.showPrize('超值豪礼', false, false);
  }
}
