import type { Cell } from '../../config/cm';
import type { StoreRow } from '../../config/rows';
import { cm, gd, platform } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { horizontal, tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { rowInk } from '../../engine/theme';
import { RechargeModel } from '../../net/modules/RechargeModel';
import { ExtraEffBagEquipRender } from '../../ui/item/cells';
import { UIEffect } from '../../ui/marks';
import { UIBase } from '../../ui/UIBase';
import { BoxUtil } from '../../util/BoxUtil';
import { CommonUtils } from '../../util/CommonUtils';
import type { ViptiredRow } from '../../util/conditions/purchase';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';

declare module '../../util/conditions/purchase' {
  interface ViptiredRow {
    /** When the tier exists. */
    tabs?: Cell;
    /** Yuan in all that reach it. */
    money?: number;
    name?: string;
    explain?: string;
    reward?: Cell;
    /** The store row of its pack. */
    store?: number;
  }
}
const SCROLL_AFTER = 100;
const PITCH = 160;
const lit = (text: string | number): string => Html.str(text, ink.good);

const isTier = (row: ViptiredRow | undefined): row is ViptiredRow => !!row && Logic.checkCondition(row.tabs);
const isClaimed = (tier: number): boolean => gd.recharge.checkVipRewardByLv(tier);
const waits = (tier: number): boolean => tier <= gd.recharge.curRechargeVip && !isClaimed(tier);

interface Tier {
  lv: number;
  name: string;
}
const tiers = (): Tier[] =>
  Object.keys(cm.viptired)
    .map(Number)
    .filter(lv => isTier(cm.viptired[lv]))
    .map(lv => ({ lv, name: cm.viptired[lv]!.name ?? '' }));

/** The tier that a player wants to see: the first gift that waits, else the next tier, else the last one. */
export function tierToShow(): number {
  const { curRechargeVip: now } = gd.recharge;
  const listed = tiers().map(({ lv }) => lv);
  return listed.find(waits) ?? listed.find(lv => lv > now) ?? now;
}

const VipTiredRadioItemSkin = skin('VipTiredRadioItemSkin', {
  w: 152,
  h: 52,
  parts: {
    img_ground: { w: 152, h: 52 },
    img_icon: { at: [10, 6], w: 40, h: 40 },
    txt_name: { at: [54, 0], w: 90, h: 52, valign: 'middle', font: 'title', size: 17 },
    img_dot: { source: 'h_hint', at: [136, 2], w: 12, h: 12 },
  },
});

/** A tier in the list. */
class VipTiredRadioItem extends withSkin(ItemRenderer<Tier>, VipTiredRadioItemSkin) {
  protected override dataChanged(): void {
    const { lv, name } = this.data;
    const isReached = lv <= gd.recharge.curRechargeVip;
    this.txt_name.text = name;
    this.img_icon.source = `gVip_b${cm.viptired[lv]?.level}${isReached ? '' : '_1'}`;
    this.img_icon.caption = String(lv);
    this.img_dot.visible = waits(lv);
    this.selectedChanged();
  }
  protected override selectedChanged(): void {
    this.img_ground.source = this.selected ? 'gVip_select1' : 'gVip_vipBtn1';
    this.txt_name.color = rowInk(this.selected);
  }
}

const HALF = 364;
const half = (x: number) => ({ source: 'ui:inset', at: [x, 148], w: HALF, h: 332 }) as const;
const goods = (x: number) => ({ at: [x + 18, 250], cell: ExtraEffBagEquipRender, layout: tile({ columns: 5, gap: 7 }) }) as const;

const VipTiredPanelSkin = skin('VipTiredPanelSkin', {
  w: 744,
  h: 480,
  parts: {
    img_level: { w: 66, h: 66 },
    txt_total: { at: [80, 0], w: 290, h: 24, valign: 'middle' },
    bar_total: { at: [80, 28], w: 366, h: 16 },
    txt_tip: { at: [80, 48], w: 500, h: 24, valign: 'middle' },
    btn_pay: { at: [604, 12], w: 140, h: 44, look: 'quiet', text: '充 值' },
    scro_tiers: { at: [0, 84], w: 744, h: 54, sideways: true },
    list_tiers: { in: 'scro_tiers', cell: VipTiredRadioItem, layout: horizontal({ gap: 8 }) },
    img_gift: half(0),
    txt_giftTitle: { at: [18, 162], style: 'heading', text: '免费礼包' },
    txt_explain: { kind: 'longText', at: [18, 192], w: HALF - 36, h: 50, pitch: 22 },
    list_gift: goods(0),
    btn_gift: { at: [102, 420], w: 160, h: 44, look: 'main' },
    img_taken: { source: 'goal_ylq', at: [132, 420], w: 100, h: 44, touch: false },
    img_pack: half(380),
    txt_packTitle: { at: [398, 162], style: 'heading', text: '特惠礼包' },
    img_discount: { at: [680, 162], w: 46, h: 20 },
    list_pack: goods(380),
    grp_price: { at: [398, 204], w: 200, h: 30 },
    img_money: { in: 'grp_price', w: 26, h: 26 },
    txt_price: { in: 'grp_price', at: [32, 0], w: 160, h: 28, valign: 'middle', style: 'strong' },
    btn_pack: { at: [482, 420], w: 160, h: 44, look: 'next' },
  },
});

/** Tiers of those who have paid so much in all: a gift and a cheap pack for each. */
export class VipTiredPanel extends withSkin(UIBase, VipTiredPanelSkin) {
  private tier = 1;

  private get pack(): StoreRow | undefined {
    return cm.store[cm.viptired[this.tier]?.store ?? 0];
  }

  protected override myCreated(): void {
    this.listen(this.list_tiers, 'change', tier => {
      this.tier = tier.lv;
      this.showTier();
    });
    this.addAutoEventListener(() => Logic.openPay(), this.btn_pay);
    this.addAutoEventListener(() => gd.store.commonBuy(this.pack, 1), this.btn_pack);
    this.addAutoEventListener(() => {
      RechargeModel.ins().send30(this.tier);
      platform.onSpecialTrigler({ index: 1 });
    }, this.btn_gift);

    this.hear(gd.recharge, { nobles: this.showAll });
    this.hear(gd.store, { row: this.showAll });
    this.hear(gd.bag, { items: this.showPack });
  }

  override refr(): void {
    gd.recharge.checkNowVipTired();
    this.list_tiers.data = tiers();
    this.showAll();
  }

  private showAll(): void {
    this.tier = tierToShow();
    this.list_tiers.redraw();
    this.list_tiers.selectedIndex = this.list_tiers.data.items.findIndex(({ lv }: Tier) => lv === this.tier);
    this.after(SCROLL_AFTER, () => {
      const place = this.tier <= 5 ? 0 : PITCH * (this.tier - 2) - 100;
      this.scro_tiers.scrollH = Math.min(place, this.scro_tiers.maxH);
    });
    this.showProgress();
    this.showTier();
  }

  /** How far the player is from the next tier, whichever is chosen. */
  private showProgress(): void {
    const { curRechargeVip: now, vipTiredTotal: total } = gd.recharge;
    const next = cm.viptired[now + 1];
    const target = (isTier(next) ? next.money : cm.viptired[now]?.money) ?? 0;
    this.img_level.source = `gVip_icon${now || ''}`;
    this.img_level.caption = String(now);
    this.bar_total.value = target ? total / target : 0;
    this.bar_total.labelDisplay.text = `${next ? total : target}/${target}`;
    this.txt_total.html = next ? `当前累充：${lit(`${total}元`)}` : lit('已激活全部贵族');
    const missing = isTier(next) ? `再累充${lit(`${target - total}元`)}即可提升至${lit(`贵族${now + 1}`)}` : '';
    this.txt_tip.html = missing;
  }

  private showTier(): void {
    const { tier } = this;
    const row = cm.viptired[tier];
    const isReached = tier <= gd.recharge.curRechargeVip;
    const isTaken = isReached && isClaimed(tier);
    this.txt_explain.html = row?.explain ?? '';
    this.list_gift.data = BoxUtil.getItemOrBox(row?.reward);
    this.img_taken.visible = isTaken;
    this.btn_gift.visible = !isTaken;
    this.btn_gift.enabled = isReached;
    this.btn_gift.label = isReached ? '领取礼包' : '无法领取';
    this.updateUIEff(this.btn_gift, isReached && !isTaken ? UIEffect.BUTTON_EFF_RED : null);
    this.showPack();
  }

  private showPack(): void {
    const { pack } = this;
    const isReached = this.tier <= gd.recharge.curRechargeVip;
    for (const part of [this.img_pack, this.txt_packTitle, this.list_pack, this.btn_pack]) part.visible = pack !== undefined;
    this.grp_price.visible = this.img_discount.visible = false;
    if (!pack) return;
    const isSoldOut = gd.store.getLimitCount(pack) === 0;
    const price = gd.store.getStoreItemPrice(pack);
    const isCovered = gd.bag.getCount(pack.moneyType, true) >= price;
    this.list_pack.data = BoxUtil.getItemOrBox(pack.itemId).map(goods => ({ ...goods, extraEff: true }));
    this.btn_pack.label = isSoldOut ? '已领取' : isReached ? '领取礼包' : '无法领取';
    this.btn_pack.enabled = !isSoldOut && isReached;
    this.updateUIEff(this.btn_pack, !isSoldOut && isReached && isCovered ? UIEffect.BUTTON_EFF_RED : null);
    if (isSoldOut) return;
    const { newdiscount } = pack as { newdiscount?: number };
    this.img_discount.visible = Boolean(newdiscount);
    this.img_discount.source = newdiscount ? `discount${newdiscount}_2` : null;
    this.grp_price.visible = isReached;
    this.img_money.source = CommonUtils.getMoneyIcon(pack.moneyType);
    this.txt_price.text = Html.costToWan(price);
    this.txt_price.color = isCovered ? ink.good : ink.bad;
  }
}
