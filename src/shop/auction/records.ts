import { Item } from '../../config/item';
import { cm, gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { BourseModel } from '../../net/modules/BourseModel';
import { cellRecord } from '../../ui/item/CellRecord';
import { BagEquipRender48 } from '../../ui/item/cells';
import { PopUpBase } from '../../ui/PopUpBase';
import { priceText } from '../../ui/priceText';
import { UIBase } from '../../ui/UIBase';
import { CommonUtils } from '../../util/CommonUtils';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import { ink } from '../../util/logic/colours';
import { CHARMS } from './goods';
import { SUB_PAGE } from './listings';
import { type PaimaiLog, PaimaiRadio, type UnionPaimaiLog } from './PaimaiData';
import { Term, termsFor } from './terms';

/** A record doesn't tell its money: what the goods cost in the world's auction. */
const WORLD = 1;
const UNSOLD = 1;

/** What a record is about, and how the auction ended. */
const Log = { plain: 1 } as const;
const End = { outright: 1, unsold: 3 } as const;
const ENDS: Readonly<Record<number, string>> = { 1: '一口价', 2: '竞拍价', 3: '流拍' };

const rowParts = (w: number) =>
  ({
    item: { kind: 'item', cell: BagEquipRender48, at: [8, 6] },
    txt_name: { at: [68, 0], w: 170, h: 60, valign: 'middle', size: 15 },
    img_money: { at: [246, 19], w: 22, h: 22 },
    txt_price: { at: [272, 0], w: 90, h: 60, valign: 'middle', style: 'strong' },
    txt_state: { at: [368, 0], w: 96, h: 60, valign: 'middle' },
    txt_time: { at: [w - 150, 0], w: 138, h: 60, valign: 'middle', align: 'right', style: 'small' },
  }) as const;

/** Goods and how they went. */
function showDeal(
  cell: UnionRecordRender | PaimaiRecordRender,
  itemId: number,
  count: number,
  money: number,
  price: number,
  time: number,
): void {
  const row = cm.item[itemId];
  cell.item.data = cellRecord(itemId, count);
  cell.txt_name.text = row?.[Item.name] ?? '';
  cell.txt_name.color = Html.getItemColor(row?.[Item.quality] ?? 0);
  cell.img_money.source = CommonUtils.getMoneyIcon(money);
  cell.txt_price.text = priceText(price, money);
  cell.txt_time.text = DateUtil.getTimeStrYMDHM(time);
}

const PaimaiRecordRenderSkin = skin('PaimaiRecordRenderSkin', { frame: 'row', w: SUB_PAGE.w, h: 60, parts: rowParts(SUB_PAGE.w) });

/** What became of something that the player bought or sold. */
class PaimaiRecordRender extends withSkin(ItemRenderer<PaimaiLog>, PaimaiRecordRenderSkin) {
  protected override dataChanged(): void {
    const log = this.data;
    if (!log) return;
    showDeal(this, log.itemId, log.count, termsFor(log.itemId, WORLD)[Term.money] || CHARMS, log.price, log.time);
    const isOwn = gd.paimai.myDealRecordIdList.includes(String(log.logId));
    this.txt_state.text = log.subType === End.unsold ? '流拍' : `${isOwn ? '售出' : '购得'} · ${ENDS[log.subType] ?? ''}`;
    this.txt_state.color = log.subType === End.unsold ? ink.bad : ink.good;
  }
}

/** Records that say all in their row have no details. */
function hasDetails({ logId, logType, subType }: PaimaiLog): boolean {
  if (gd.paimai.myDealRecordIdList.includes(String(logId))) return subType !== End.outright;
  return logType !== Log.plain && subType !== End.unsold;
}

const PaimaiRecordPopSkin = skin('PaimaiRecordPopSkin', {
  ...SUB_PAGE,
  parts: {
    scro_list: { w: SUB_PAGE.w, h: 376 },
    list: { kind: 'list', in: 'scro_list', cell: PaimaiRecordRender, empty: '还没有买卖过', layout: vertical({ gap: 6 }) },
    img_detail: { source: 'ui:inset', at: [0, 386], w: SUB_PAGE.w, h: 48 },
    txt_detail: { at: [18, 386], w: SUB_PAGE.w - 36, h: 48, valign: 'middle' },
  },
});

interface Tapped {
  show: boolean;
  data: PaimaiLog;
  index: number;
}

/** What the player bought and sold. */
export class PaimaiRecordPop extends withSkin(UIBase, PaimaiRecordPopSkin) {
  private open?: PaimaiLog;

  protected override myCreated(): void {
    this.listen(this.list, 'itemTap', ({ item, index }) => this.tap(item, index));

    this.hear(gd.paimai, { records: this.showList, tapped: (data: Tapped) => this.showDetail(data) });
  }
  override refr(): void {
    BourseModel.ins().send1(PaimaiRadio.Record, 0, 0);
    this.showList();
  }

  private showList(): void {
    const { recordList } = gd.paimai;
    this.list.data = recordList;
    this.showDetail();
  }

  private tap(log: PaimaiLog, index: number): void {
    const show = this.open !== log && hasDetails(log);
    this.open = show ? log : undefined;
    gd.paimai.tapRecord({ show, data: log, index } satisfies Tapped);
  }
  private showDetail(tapped?: Tapped): void {
    this.img_detail.visible = this.txt_detail.visible = tapped?.show ?? false;
    if (!tapped?.show) return;
    const { price, count, subType } = tapped.data;
    const tax = Math.max(1, Math.floor(price / 10));
    const sale = `成交价 ${price}，交易税 ${tax}，实收 ${price - tax}`;
    this.txt_detail.text = `共 ${count} 件，${subType === End.unsold ? '无人出价，物品已退回' : sale}`;
  }
}

const DIALOG = 640;
const UnionRecordRenderSkin = skin('UnionRecordRenderSkin', {
  frame: 'row',
  w: DIALOG,
  h: 60,
  parts: { ...rowParts(DIALOG), txt_who: { at: [68, 33], w: 170, h: 20, style: 'small', valign: 'middle' } },
});

/** How something that the guild put up went. */
class UnionRecordRender extends withSkin(ItemRenderer<UnionPaimaiLog>, UnionRecordRenderSkin) {
  protected override createChildren(): void {
    this.txt_name.height = 36;
  }
  protected override dataChanged(): void {
    const log = this.data;
    if (!log) return;
    showDeal(this, log.productItemCfgId, log.productItemCount, log.buyCostItemId, log.dealPrice, log.time);
    this.txt_who.text = log.name;
    this.txt_state.text = log.type === UNSOLD ? '流拍' : '竞拍价成交';
    this.txt_state.color = log.type === UNSOLD ? ink.bad : ink.good;
  }
}

const UnionPaimaiRecordSkin = skin('UnionPaimaiRecordSkin', {
  frame: 'dialog',
  title: '行会拍卖记录',
  w: DIALOG + 40,
  h: 480,
  parts: {
    btn_close: {},
    scro_list: { at: [20, 62], w: DIALOG, h: 400 },
    list: { kind: 'list', in: 'scro_list', cell: UnionRecordRender, empty: '行会还没有拍卖过', layout: vertical({ gap: 6 }) },
  },
});

/** What the guild has auctioned. */
export class UnionPaimaiRecord extends withSkin(PopUpBase, UnionPaimaiRecordSkin) {
  protected override myCreated(): void {
    this.hear(gd.paimai, { guildRecords: this.showList });
  }

  override refr(): void {
    BourseModel.ins().send1(PaimaiRadio.UnionRecord, 0, 0);
    this.showList();
  }
  private showList(): void {
    const { unionRecordList = [] } = gd.paimai;
    this.list.data = unionRecordList;
  }
}
