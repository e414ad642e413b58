import type { MSpboxRow, RechargeRow } from '../../config/rows';
import { named, setting, texts } from '../../config/setting';
import { splitText } from '../../config/split';
import { question } from '../../core/Answer';
import { cm, gd } from '../../core/live';
import { Vars } from '../../core/settings';
import { ItemRenderer } from '../../engine/List';
import { horizontal } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { ActivityModel } from '../../net/modules/ActivityModel';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import type { CellRecord } from '../../ui/item/CellRecord';
import { BoxUtil } from '../../util/BoxUtil';
import { CommonUtils } from '../../util/CommonUtils';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';
import { Pack, PageKind, type PayEntry, packLeft } from './entries';

const RechargeRendererSkin = skin('RechargePopRendererSkin', {
  frame: 'row',
  w: 196,
  h: 176,
  parts: {
    grp_amount: { at: [8, 6], w: 180, h: 26, layout: horizontal({ gap: 4, align: 'center' }) },
    img_money: { in: 'grp_amount', w: 24, h: 24 },
    txt_amount: { in: 'grp_amount', size: 18, font: 'title', color: '#FFF0C4' },
    img_icon: { at: [14, 42], w: 60, h: 60 },
    txt_give: { at: [84, 36], h: 22, valign: 'middle', style: 'small', text: '赠送' },
    scro_give: { at: [82, 62], w: 106, h: 40, sideways: true },
    grp_give: { in: 'scro_give' },
    list_give: { in: 'grp_give', cell: BagEquipRender, layout: horizontal({ gap: 6 }) },
    txt_limit: { at: [8, 104], w: 180, h: 22, align: 'center', valign: 'middle', size: 13 },
    img_button: { source: 'ui:button.main', at: [33, 132], w: 130, h: 36, text: '' },
    txt_price: { at: [33, 132], w: 130, h: 36, align: 'center', valign: 'middle', font: 'title', size: 18, color: '#3B2006' },
    img_first: { source: 'ui:tag', at: [2, 34], w: 46, h: 18, text: '首充' },
    img_remark: { at: [146, 34], w: 46, h: 18 },
    img_soldOut: { source: 'store_ysq', at: [62, 60], w: 72, h: 30, touch: false },
    img_dot: { source: 'h_hint', at: [156, 128], w: 12, h: 12 },
  },
});

const GIFT_SCALE = 0.62;
const PREMIUM = 2;
const TOKEN = 22;
const NO_LIMIT = 9999;
const PERIODS = ['每日限购', '每周限购', '每月限购'];
/** Codes of prices whose picture is called otherwise. */
const PICTURE_OF: Record<number, number> = { 12: 8, 98: 108 };
const platforms = named('platform#platform…', texts());
/** Where a sum of the shop brings its gift again in each round of payments. */
const roundPlatforms = setting(31301, platforms);
/** Where question 244 comes before a player pays a sum without having paid the one below it. */
const orderedPlatforms = setting(147001, platforms);
/** Before a player pays a sum of the shop whose lower neighbour he has left out. */
const askToLeaveOut = question<[lower: string | undefined, chosen: string | undefined]>(244);
const STEPPED = [2, 3, 4, 12, 13, 14];
const NAMES = ['黄金', '钻石', '王者', '至尊'];
const onPlatform = (platforms: readonly string[]): boolean => platforms.includes(String(Vars.platform));

/** The items of a box of a tier; none when the tier has no such part. */
const gifts = ({ give }: RechargeRow, part: number): CellRecord[] => {
  const box = splitText(splitText(give, '|')[part])[0];
  return box ? BoxUtil.getBoxList(box) : [];
};

/** A tier of payment or a pack. A tap buys it. */
export class RechargePopRenderer extends withSkin(ItemRenderer<PayEntry>, RechargeRendererSkin) {
  protected override createChildren(): void {
    this.list_give.scaleX = this.list_give.scaleY = GIFT_SCALE;
    this.on('tap', this.buy, this);
  }

  protected override dataChanged(): void {
    const entry = this.data;
    if (!entry) return;
    for (const part of [this.img_first, this.img_soldOut, this.img_dot, this.txt_limit]) part.visible = false;
    this.img_remark.source = null;
    this.dim(false);
    if (entry.giftCfg) this.showPack(entry.giftCfg, entry.buyNum);
    else if (entry.rcfg) this.showTier(entry.rcfg);
  }

  private show(icon: string, price: string, amount: string | number, money: number, items: CellRecord[]): void {
    this.img_icon.source = icon;
    this.txt_price.text = price;
    this.txt_amount.text = amount;
    this.img_money.visible = money > 0;
    if (money) this.img_money.source = CommonUtils.getMoneyIcon(money);
    this.txt_give.visible = items.length > 0;
    this.list_give.data = items;
  }

  private showPack(row: MSpboxRow, bought: number): void {
    const code = Number.parseInt(String(row.zkbuy || 0), 10);
    const [first, ...others] = BoxUtil.getItemOrBox(row.reward);
    const left = packLeft(row, bought);
    const isFree = code <= 0;
    const icon = row.mingwen === 1 ? 'mingwen_box' : row.activityid === Pack.offers ? 'vip_rech7' : `vip_box${PICTURE_OF[code] ?? code}`;
    if (isFree || !first) this.show(icon, isFree ? '' : `￥${row.buy}`, row.name ?? '', 0, first ? [first, ...others] : []);
    else this.show(icon, `￥${row.buy}`, first.count ?? 1, first.itemId ?? 0, others);
    Logic.changeTTPayShow(this.txt_price, { tag: 'TT', content: isFree ? '' : `${row.buy}0TT` });
    this.img_button.caption = isFree ? '领 取' : '';
    this.txt_limit.visible = row.limit > 0 && row.limit < NO_LIMIT;
    this.txt_limit.text = `${PERIODS[row.limittype || 0]}：${left}`;
    this.txt_limit.color = left > 0 ? ink.good : ink.bad;
    this.img_dot.visible = isFree && left > 0;
    this.img_soldOut.visible = left <= 0;
    this.dim(left <= 0);
    this.img_remark.source = row.mark ?? null;
  }

  /** The button of what is sold out gives no light. */
  private dim(isSoldOut: boolean): void {
    this.img_button.source = isSoldOut ? 'ui:button.off' : 'ui:button.main';
    this.txt_price.color = isSoldOut ? '#8A979B' : '#3B2006';
  }

  private showTier(row: RechargeRow): void {
    const { recharge } = gd;
    const isUsual = row.type !== PageKind.special && row.type !== PageKind.tokens;
    const isFirst = !recharge.firstRechargeIds.includes(row.id);
    const inRound = !isFirst && !recharge.rechargeIds.includes(row.id) && Boolean(row.give) && onPlatform(roundPlatforms());
    const part = !isUsual ? 0 : isFirst ? 1 : inRound ? recharge.rechargeRound + 1 : 0;
    const picture = row.id >= 900_001 && row.id <= 900_012 ? 1 : row.id >= 11 && row.id <= 18 ? row.id - 11 : row.id - 1;
    const icon = isUsual ? `vip_rech${picture}` : 'vip_rech_other';
    this.show(icon, `￥${row.rmb}`, row.yuanbao ?? 0, isUsual ? PREMIUM : TOKEN, gifts(row, part));
    Logic.changeTTPayShow(this.txt_price, { tag: 'TT', content: `${row.rmb}0TT` });
    this.img_first.visible = isUsual && isFirst;
    if (!isUsual || isFirst) this.img_remark.source = row.FirstRemark ?? null;
  }

  private buy(): void {
    const { giftCfg, rcfg } = this.data ?? {};
    if (this.img_soldOut.visible) return;
    if (giftCfg?.recharge) this.recharge(giftCfg.recharge);
    else if (giftCfg) ActivityModel.ins().send115(1, giftCfg.id);
    else if (rcfg) this.buyTier(rcfg.id);
  }

  /** Who leaves a tier out is asked first where the platform wants it. */
  private buyTier(id: number): void {
    const step = id > 10 ? id - 11 : id - 1;
    const leavesOut = STEPPED.includes(id) && !gd.recharge.firstRechargeIds.includes(id - 1) && onPlatform(orderedPlatforms());
    if (!leavesOut) return this.recharge(id);
    askToLeaveOut(() => this.recharge(id), NAMES[step - 1], NAMES[step]);
  }

  recharge(rechargeId: number): void {
    Logic.toPayByCfg(cm.recharge[rechargeId]);
  }
}
