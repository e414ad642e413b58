import { Item } from '../../config/item';
import type { StoreRow } from '../../config/rows';
import { splitNum } from '../../config/split';
import { purchase } from '../../core/doors';
import { gd } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import type { CellRecord } from '../../ui/item/CellRecord';
import { type RewardItem, RewardRow, rewardRowParts } from '../../ui/RewardRow';
import { BoxUtil } from '../../util/BoxUtil';
import { CommonUtils } from '../../util/CommonUtils';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';

const UNLIMITED = -1;
const PERIODS: Readonly<Record<number, string>> = { 1: '今日', 4: '每周', 5: '今日', 6: '每月' };

const ActivityMergeStoreRenderSkin = skin('ActivityMergeStoreRenderSkin', {
  frame: 'row',
  w: 604,
  h: 78,
  parts: {
    ...rewardRowParts,
    scro_item: { ...rewardRowParts.scro_item, at: [14, 9], w: 66 },
    txt_limit: { ...rewardRowParts.txt_limit, at: [92, 14], w: 240 },
    txt_jindu: { ...rewardRowParts.txt_jindu, at: [92, 43], w: 240 },
    img_money: { at: [350, 26], w: 26, h: 26 },
    txt_price: { at: [382, 24], w: 96, h: 30, size: 16, bold: true, valign: 'middle' },
  },
});

/** A row of the exchange stores: what it gives, how often, and for how much. */
export class TaskStoreRender extends withSkin(RewardRow, ActivityMergeStoreRenderSkin) {
  scfg?: StoreRow;
  /** The most pieces of one purchase; 0 leaves it open. */
  maxnums = 0;
  /** Pieces that are left; -1 without a limit. */
  buystate = UNLIMITED;

  protected override get item(): RewardItem | undefined {
    const row = this.scfg;
    if (!row) return undefined;
    const goods = BoxUtil.getItemOrBox(row.itemId)[0] as CellRecord | undefined;
    const name = goods?.config?.[Item.name] ?? '';
    const isOpen = Logic.checkCondition(row.buyCondition);
    const shown = {
      text: Html.str(name, Html.getItemColor(goods?.config?.[Item.quality] ?? 0)),
      note: isOpen ? this.limitText(row) : Logic.getDiscontentCondition(row.buyCondition),
      rewards: goods ? [goods] : [],
    };
    if (this.buystate === 0) return { ...shown, status: 3, side: '已售罄', color: 48 };
    return { ...shown, status: isOpen ? 0 : 4, button: '兑换', tap: () => this.buy() };
  }

  private limitText(row: StoreRow): string {
    if (this.buystate === UNLIMITED) return '不限次数';
    const [period = 0, most = 0] = splitNum(row.singleLimit || row.allLimit);
    return `${PERIODS[period] ?? '终身'}限购 ${this.buystate}/${most}`;
  }

  protected override dataChanged(): void {
    const row = (this.data as { cfg: StoreRow } | undefined)?.cfg;
    this.scfg = row;
    if (!row) return;
    const own = gd.store.getLimitCount(row);
    const all = gd.store.getAllLimitCount(row);
    const left = [own, all].filter(count => count !== UNLIMITED);
    this.buystate = left.length ? Math.max(0, Math.min(...left)) : UNLIMITED;
    this.maxnums = Math.max(0, this.buystate);
    super.dataChanged();
    const price = gd.store.getStoreItemPrice(row);
    this.img_money.source = CommonUtils.getMoneyIcon(row.moneyType);
    this.txt_price.text = Html.costToWan(price);
    this.txt_price.color = price > gd.bag.getCount(row.moneyType, true) ? ink.bad : ink.good;
  }

  private buy(): void {
    const { scfg: row, maxnums, buystate } = this;
    if (!row || !Logic.checkCondition(row.buyCondition)) return;
    if (maxnums !== 1 && (buystate > 1 || buystate === UNLIMITED))
      purchase.open({ storeId: row.id, initNum: row.count || 1, limitNum: maxnums || UNLIMITED });
    else gd.store.commonBuy(row, 1);
  }
}
