import { question } from '../../../../core/Answer';
import { store } from '../../../../core/doors';
import type { GridData } from '../../../../core/GridData';
import { horizontal } from '../../../../engine/layouts';
import { type Part, skin, withSkin } from '../../../../engine/skin';
import { BagEquipRender48 } from '../../../../ui/item/cells';
import { showClosed, showPrice, showYuan } from '../../../../ui/yuanButton';
import { BoxUtil } from '../../../../util/BoxUtil';
import type { PurchaseRow } from '../../../../util/conditions/purchase';
import { ALWAYS } from '../../Countdown';
import { PAGE } from '../../head';
import { cardParts, PackCell, showPrize } from '../PackCell';
import { PackPage, packPageParts } from '../PackPage';
import { buyAfterQuestion, buyPack } from '../packRows';
import { isUsedUp, type PackSet, packSet, packSet2, type SetPack, setLimit } from './bundles';

/** Before a single pack of a set is bought: then the set can't be had at its price any more. */
const askToBuyOne = question(1203);
const GOODS = { tab: 12, index: 0 };

const CARD = { w: 196, h: 292 } as const;
const setCardParts = {
  txt_name: { ...cardParts.txt_name, at: [10, 10] },
  prize: { ...cardParts.prize, at: [53, 46] },
  scro_item: { ...cardParts.scro_item, at: [16, 146], h: 56 },
  item_list: cardParts.item_list,
  txt_limit: { ...cardParts.txt_limit, at: [8, 212] },
  btn_get: { ...cardParts.btn_get, at: [23, 240] },
} as const satisfies Record<string, Part>;

/** One pack of the set, its first item in large. It is asked for before it is paid, since it closes the bundle. */
class ActivityPackPurchaseRender extends withSkin(
  PackCell,
  skin('ActivityPackPurchaseRenderSkin', { frame: 'row', ...CARD, parts: setCardParts }),
) {
  protected override isSoldOut(pack: SetPack): boolean {
    return isUsedUp(pack);
  }

  protected override showPack(pack: SetPack, items: readonly GridData[]): void {
    super.showPack(pack, showPrize(this.prize, items, false));
    this.txt_name.text = pack.desc ?? '';
    this.txt_limit.html = setLimit(pack);
  }

  protected override buy(pack: PurchaseRow): void {
    buyAfterQuestion(askToBuyOne, pack, this);
  }
}

class ActivityPackPurchaseRender2 extends withSkin(
  ActivityPackPurchaseRender,
  skin('ActivityPackPurchaseRender2Skin', { frame: 'row', ...CARD, parts: setCardParts }),
) {}

const setPageParts = {
  ...packPageParts,
  scro_list: { ...packPageParts.scro_list, h: CARD.h },
  list: { ...packPageParts.list, cell: ActivityPackPurchaseRender },
  img_all: { source: 'ui:inset', at: [0, 400], w: 604, h: 84 },
  txt_limit: { at: [432, 406], w: 160, h: 20, size: 13, align: 'center', valign: 'middle' },
  btn_all: { at: [432, 428], w: 160, h: 44, look: 'main' },
} as const;

const ActivityPackPurchaseSkin = skin('ActivityPackPurchaseSkin', {
  ...PAGE,
  parts: {
    ...setPageParts,
    packlist: { kind: 'list', at: [14, 418], w: 290, h: 48, scroll: 'sideways', cell: BagEquipRender48, layout: horizontal({ gap: 6 }) },
    btn_shop: { at: [312, 428], w: 112, h: 44, text: '商铺', look: 'next' },
  },
});
const ActivityPackPurchaseSkin2 = skin('ActivityPackPurchaseSkin2', {
  ...PAGE,
  parts: { ...setPageParts, list: { ...packPageParts.list, cell: ActivityPackPurchaseRender2 } },
});

/** Packs that are sold one by one or, for less, all together. */
export class ActivityPackPurchase2 extends withSkin(PackPage, ActivityPackPurchaseSkin2) {
  protected override readonly callsOnce = true;
  protected override readonly timeLook = { ...ALWAYS, rule: 'remainder' } as const;
  private packCfg: SetPack | undefined;

  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => buyPack(this.packCfg), this.btn_all);
  }

  protected readSet(): PackSet {
    return packSet2(this.actMsg);
  }

  protected override rows(): readonly SetPack[] {
    return this.readSet().singles;
  }

  protected override updateInfo(): void {
    super.updateInfo();
    const { bundle } = this.readSet();
    this.packCfg = bundle;
    this.btn_all.visible = bundle !== undefined;
    if (!bundle) return;
    this.txt_limit.html = setLimit(bundle);
    if (isUsedUp(bundle)) showClosed(this.btn_all, '不可购买');
    else this.showBundle(bundle);
  }

  protected showBundle({ rmb }: SetPack): void {
    showPrice(this.btn_all, `${rmb}元打包`);
  }
}

/** The same with a look at what the shop has. */
export class ActivityPackPurchase extends withSkin(ActivityPackPurchase2, ActivityPackPurchaseSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => store.open(GOODS.tab, GOODS.index), this.btn_shop);
  }

  protected override showPage(): void {
    this.packlist.data = BoxUtil.getItemOrBox(this.actMsg.param3);
  }

  protected override readSet(): PackSet {
    return packSet(this.actMsg);
  }

  protected override showBundle({ rmb }: SetPack): void {
    showYuan(this.btn_all, rmb, '打包');
  }
}
