import { rowsOf } from '../../../../config/cm';
import { cm, gd } from '../../../../core/live';
import { horizontal } from '../../../../engine/layouts';
import { skin, withSkin } from '../../../../engine/skin';
import { ExtraEffBagEquipRender } from '../../../../ui/item/cells';
import { showPrice } from '../../../../ui/yuanButton';
import { BoxUtil } from '../../../../util/BoxUtil';
import type { PurchaseRow } from '../../../../util/conditions/purchase';
import { ALWAYS } from '../../Countdown';
import { PAGE } from '../../head';
import { OfferPage, offerParts } from '../OfferPage';

/** Cells with a light round them. */
const lit = (items: readonly object[]): readonly object[] =>
  items.map(item => Object.assign(item, { iconBg: 'equip_grid1', extraEff: 213 }));

const caiShenParts = { ...offerParts, item_list: { ...offerParts.item_list, cell: ExtraEffBagEquipRender } } as const;
const ActivityCaiShenSkin = skin('ActivityCaiShenSkin', {
  ...PAGE,
  parts: { ...caiShenParts, img_stage: { ...offerParts.img_stage, source: 'resource/jpg/bg_caishen1.png' } },
});

/** The god of wealth comes for money, once. */
export class ActivityCaiShen extends withSkin(OfferPage, ActivityCaiShenSkin) {
  protected override readonly callsOnce = true;
  protected override readonly timeLook = { ...ALWAYS, rule: 'remainder' } as const;
  protected override readonly soldOut: string = '已接财神';

  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.activity, { goal: this.updateInfo });
  }

  /** What all packs bring; only the first one is sold. */
  protected override items(): readonly object[] {
    return lit(rowsOf(cm.purchase[this.actMsg.id]).flatMap(({ reward }) => BoxUtil.getItemOrBox(reward)));
  }

  protected override showForSale(_pack: PurchaseRow): void {
    showPrice(this.btn_get, '迎接财神');
  }
}

const ActivityCaiShen2Skin = skin('ActivityCaiShen2Skin', {
  ...PAGE,
  parts: {
    ...caiShenParts,
    item_list2: { kind: 'list', at: [16, 418], h: 60, cell: ExtraEffBagEquipRender, layout: horizontal({ gap: 8 }) },
  },
});

/** The same as an activation, with more items that the activity names. */
export class ActivityCaiShen2 extends withSkin(ActivityCaiShen, ActivityCaiShen2Skin) {
  protected override readonly soldOut = '已激活';

  protected override showPage(): void {
    super.showPage();
    this.item_list2.data = lit(BoxUtil.getItemOrBox(this.actMsg.param2));
  }

  protected override showForSale({ rmb }: PurchaseRow): void {
    this.btn_get.visible = rmb !== undefined;
    showPrice(this.btn_get, `${rmb}元激活`);
  }
}
