import type { KillVipRow, StoreRow } from '../../config/rows';
import { cm, gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { UseConsumptionOb } from '../../ui/item/UseConsumptionOb';
import { showWords, showYuan } from '../../ui/yuanButton';
import { BoxUtil } from '../../util/BoxUtil';
import type { PurchaseRow } from '../../util/conditions/purchase';
import { Logic } from '../../util/Logic';
import { onSale } from './GoalVipData';

/** A tier that the money of the game buys, or a pack that is paid for. */
export interface SponsorEntry {
  tier?: KillVipRow;
  pack?: PurchaseRow;
  /** It can still be bought. */
  isBuy: boolean;
  hintVisible: boolean;
  /** Its place when the list was made. */
  idx: number;
  tips?: string;
}

/** So many cards have a picture of their rank. */
const RANKED = 6;

const MsVipItemSkin = skin('MsVipItemSkin', {
  frame: 'row',
  w: 212,
  h: 440,
  parts: {
    img_lit: { source: 'ui:select', w: 212, h: 440, touch: false },
    img_rank: { at: [66, 12], w: 80, h: 80 },
    img_mark: { at: [4, 4], w: 56, h: 20 },
    txt_name: { at: [8, 98], w: 196, align: 'center', style: 'heading', size: 20 },
    txt_tips: { at: [16, 130], w: 180, h: 78, wrap: true, size: 14, pitch: 22, color: '#E1DAC0' },
    list_rewards: { at: [12, 214], w: 188, h: 126, scroll: 'down', cell: BagEquipRender, layout: tile({ columns: 3, gap: 4 }) },
    cost: { kind: 'cost', at: [58, 348], h: 30 },
    btn_buy: { text: '激活', look: 'main', at: [41, 386], w: 130, h: 42 },
    img_dot: { source: 'h_hint', at: [162, 382], w: 12, h: 12 },
    img_bought: { source: 'sponsor_yjh', at: [66, 386], w: 80, h: 34 },
  },
});

/** A card of the sponsor list. */
export class MsVipItem extends withSkin(ItemRenderer<SponsorEntry>, MsVipItemSkin) {
  protected override createChildren(): void {
    this.btn_buy.on('tap', this.buy, this);
  }

  protected override dataChanged(): void {
    const { tier, pack, isBuy, hintVisible, tips, idx = 0 } = this.data ?? {};
    const row = tier ?? pack;
    if (!row) return;
    this.img_rank.source = idx < RANKED ? `ms_txt_${idx + 1}` : null;
    this.txt_name.text = tier ? `赞助${tier.level}档` : `${pack!.rmb}元礼包`;
    this.txt_tips.html = tier ? tier.tips1 : tips;
    this.img_mark.source = row.jiaobiao || row.title || null;
    this.list_rewards.data = row.zsReward ? BoxUtil.getBoxList(row.zsReward) : BoxUtil.getItemOrBox(pack?.reward);
    this.cost.visible = Boolean(tier?.text && isBuy);
    if (tier?.text) this.cost.data = new UseConsumptionOb(tier.text);
    this.btn_buy.visible = Boolean(isBuy);
    const goods = tier && cm.store[tier.store];
    this.btn_buy.setLook(pack || (goods && canPay(goods)) ? 'main' : 'quiet');
    if (tier) showWords(this.btn_buy, '激活');
    else showYuan(this.btn_buy, pack!.rmb, '');
    this.img_bought.visible = !isBuy;
    this.img_lit.visible = Boolean(isBuy) && tier?.level === gd.goalVipData.showEffLv;
    this.img_dot.visible = Boolean(hintVisible);
  }

  private buy(): void {
    const { tier, pack } = this.data!;
    const row: StoreRow | undefined = cm.store[tier?.store ?? 0];
    if (pack?.recharge) Logic.toPayByCfg(cm.recharge[pack.recharge]);
    else if (onSale(row)) gd.store.commonBuy(row, 1);
  }
}

/** Whether the player can pay for a tier and may buy it. */
export const canPay = (row: StoreRow): boolean =>
  Logic.checkCondition(row.buyCondition) && row.moneyType > 0 && gd.bag.getCount(row.moneyType, true) >= gd.store.getStoreItemPrice(row);
