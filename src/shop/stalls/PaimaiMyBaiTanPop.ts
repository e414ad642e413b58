import { Item, type ItemRow } from '../../config/item';
import { gd } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { StallModel } from '../../net/modules/StallModel';
import type { CellRecord } from '../../ui/item/CellRecord';
import { DateUtil } from '../../util/DateUtil';
import { CHARMS } from '../auction/goods';
import { SUB_PAGE } from '../auction/listings';
import type { StallGoods } from '../auction/PaimaiData';
import { stallOffer } from '../doors';
import { moneyParts, showMoney, wireMoney } from './money';
import { ShelfPage, ShelfRow, shelfParts } from './shelf';
export const PLACES = 14;
const OWN_STALL = 1;
const Mode = { close: 0, hidden: 1, named: 2 } as const;
const FREE = { free: true } as const;

/** A place on the shelf of the player's own stall. */
class PaimaiMyBaiTanRender extends ShelfRow {
  private get goods(): StallGoods | undefined {
    return this.data === FREE ? undefined : (this.data as StallGoods | undefined);
  }
  protected override dataChanged(): void {
    this.showGoods(this.goods?.itemBean, this.goods?.price.toNumber(), CHARMS);
  }
  protected override takeDown(): void {
    const lid = this.goods?.itemBean?.lid;
    if (lid) StallModel.ins().send5(lid);
  }
}

const PaimaiMyBaiTanPopSkin = skin('PaimaiMyBaiTanPopSkin', {
  ...SUB_PAGE,
  parts: {
    ...shelfParts,
    ...moneyParts,
    scro_shelf: { ...shelfParts.scro_shelf, h: 322 },
    list_shelf: { ...shelfParts.list_shelf, cell: PaimaiMyBaiTanRender },
    txt_time: { at: [560, 0], w: 184, h: 28, align: 'right', valign: 'middle', color: '#62E06A' },
    check_hidden: { look: 'check', at: [418, 360], w: 180, h: 28, text: '匿名摆摊' },
    txt_hint: { at: [604, 360], w: 140, h: 28, valign: 'middle', align: 'right', style: 'small', text: '双击背包物品上架' },
    btn_open: { at: [604, 390], w: 140, h: 44, look: 'main' },
  },
});

/** The player's own stall: what he could sell there, its shelf, and whether it is open. */
export class PaimaiMyBaiTanPop extends withSkin(ShelfPage, PaimaiMyBaiTanPopSkin) {
  private get closesAt(): number {
    return gd.paimai.myBaiTanData?.countdown ?? 0;
  }

  protected override myCreated(): void {
    super.myCreated();
    wireMoney(this);
    this.addAutoEventListener(this.openOrClose, this.btn_open);
    this.eachSecond(() => this.showTime());

    this.hear(gd.paimai, {
      ownStall: () => {
        this.showStall();
        this.showMine();
      },
    });
    this.hear(gd.bag, { items: this.showMine });
  }
  override refr(): void {
    this.check_hidden.selected = false;
    StallModel.ins().send1(OWN_STALL);
    this.showStall();
    this.showMine();
  }

  private showMine(): void {
    this.showBag();
    showMoney(this);
  }
  private showStall(): void {
    const goods = gd.paimai.myBaiTanData?.items?.filter(one => one !== null) ?? [];
    this.list_shelf.data = [...goods, ...Array.from({ length: Math.max(0, PLACES - goods.length) }, () => FREE)];
    this.txt_shelf.text = `摆摊货架(${goods.length}/${PLACES})`;
    this.check_hidden.visible = !this.closesAt;
    this.btn_open.label = this.closesAt ? '收 摊' : '开始摆摊';
    this.showTime();
  }
  private showTime(): void {
    const left = this.closesAt ? DateUtil.leftServerTime(this.closesAt) : 0;
    this.txt_time.text = left > 0 ? `摆摊中：${DateUtil.getTimeStrHMS(left)}` : '';
  }

  private openOrClose(): void {
    if (!gd.paimai.myBaiTanData) return;
    StallModel.ins().send6(this.closesAt ? Mode.close : this.check_hidden.selected ? Mode.hidden : Mode.named);
  }

  protected override placeOf(_entry: object, row: ItemRow): 'first' | undefined {
    return row[Item.stallPrice] ? 'first' : undefined;
  }
  protected override offer(record: CellRecord): void {
    stallOffer.open(record);
  }
}
