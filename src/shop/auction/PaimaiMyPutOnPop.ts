import { gd, ncm } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { BourseModel } from '../../net/modules/BourseModel';
import type { CellRecord } from '../../ui/item/CellRecord';
import { tellsAbout } from '../../ui/item/itemTip';
import { keptBy } from '../../ui/item/pieceStates';
import { CommonUtils } from '../../util/CommonUtils';
import { Html } from '../../util/Html';
import { putUpForSale, takeOffSale } from '../doors';
import { ShelfPage, ShelfRow, shelfParts } from '../stalls/shelf';
import { CHARMS } from './goods';
import { SUB_PAGE } from './listings';
import { type myPutonProduct, PaimaiRadio } from './PaimaiData';
import { moneyOf, priceOf } from './terms';

const PLACES = 10;
const AUCTIONABLE = 1;
const FIXED = 1;

/** A place on the shelf of what the player has put up: a product, or 1 for a free one. */
class PaimaiMyPutOnRender extends ShelfRow {
  /** The whole place takes things down, and its button with it. */
  protected override createChildren(): void {
    super.createChildren();
    this.on('tap', () => this.btn_down.visible && takeOffSale.open(this.data as myPutonProduct));
  }

  protected override dataChanged(): void {
    const own = this.data as myPutonProduct | 1 | undefined;
    if (!own || own === 1) return this.showGoods();
    this.showGoods(own.info.itemBean, priceOf(own.info), moneyOf(own.info));
    this.btn_down.visible = own.type !== FIXED;
  }
  protected override takeDown(): void {}
}

const PaimaiMyPutOnPopSkin = skin('PaimaiMyPutOnPopSkin', {
  ...SUB_PAGE,
  parts: {
    ...shelfParts,
    list_shelf: { ...shelfParts.list_shelf, cell: PaimaiMyPutOnRender },
    img_money: { at: [418, 398], w: 26, h: 26 },
    txt_money: { at: [450, 390], h: 44, valign: 'middle', style: 'strong' },
    txt_hint: { at: [560, 390], w: 184, h: 44, valign: 'middle', align: 'right', style: 'small', text: '双击背包物品上架' },
  },
});

/** What the player puts up for auction. */
export class PaimaiMyPutOnPop extends withSkin(ShelfPage, PaimaiMyPutOnPopSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.paimai, { lists: this.showOwn });
    this.hear(gd.bag, { items: this.showMine });
  }

  override refr(): void {
    tellsAbout(this.img_money, CHARMS);
    this.img_money.source = CommonUtils.getMoneyIcon(CHARMS);
    BourseModel.ins().send1(PaimaiRadio.MyPuton, 0, 0);
    this.showOwn();
    this.showMine();
  }

  private showOwn(): void {
    const own = gd.paimai.myPutonListData ?? [];
    const free = Array.from({ length: Math.max(0, PLACES - own.length) }, () => 1);
    this.list_shelf.data = [...own, ...free];
    this.txt_shelf.text = `我的货架(${own.length}/${PLACES})`;
  }
  private showMine(): void {
    this.showBag();
    this.txt_money.text = Html.numToWan(gd.bag.getCount(CHARMS));
  }

  protected override get tipMode(): number {
    return 19;
  }
  protected override placeOf({ business }: { business?: number }): 'first' | 'last' {
    return business === AUCTIONABLE ? 'first' : 'last';
  }
  protected override offer(record: CellRecord): void {
    if ((record as { business?: number }).business !== AUCTIONABLE) return void ncm.err('非可拍卖物品');
    const state = keptBy(record.lid);
    if (state) return void ncm.err(`${state}状态的装备无法上架`);
    putUpForSale.open({ ...record });
  }
}
