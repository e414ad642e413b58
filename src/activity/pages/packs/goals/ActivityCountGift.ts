import { type Cell, rowsOf } from '../../../../config/cm';
import { cm, gd } from '../../../../core/live';
import { ResUrl } from '../../../../core/ResUrl';
import { horizontal, vertical } from '../../../../engine/layouts';
import { skin, withSkin } from '../../../../engine/skin';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import { BagEquipRender } from '../../../../ui/item/BagEquipRender';
import { type RewardItem, RewardRow } from '../../../../ui/RewardRow';
import { showClosed, showYuan } from '../../../../ui/yuanButton';
import { BoxUtil } from '../../../../util/BoxUtil';
import { leftOf, type PurchaseRow } from '../../../../util/conditions/purchase';
import { Html } from '../../../../util/Html';
import { Logic } from '../../../../util/Logic';
import { ink } from '../../../../util/logic/colours';
import { ActivityPage } from '../../ActivityPage';
import { type CountdownLook, NEVER } from '../../Countdown';
import { headParts, PAGE } from '../../head';
import { type Tab, tabList, tabScroller } from '../../TabRender';
import { buyPack } from '../packRows';

declare module '../../../../util/conditions/purchase' {
  interface PurchaseRow {
    /** The store counts how often the pack can still be bought, by the limit of its row. */
    sellId?: number;
    singleLimit?: Cell;
  }
}

/** A gift for having bought a pack so many times. */
export interface BonusRow {
  activityId: number;
  purchase: number;
  time: number;
  reward: Cell;
  condition?: Cell;
}

export type PackTab = Omit<Tab, 'value'>;

export const isOnSale = (pack: PurchaseRow): boolean => (pack.sellId ? gd.store.getLimitCount(pack) : leftOf(pack)) > 0;
const bonusesOf = (activity: number, pack: number): BonusRow[] => rowsOf(cm.purchaseReward[activity]?.[pack]);

const ActivityCountGiftSkin = skin('ActivityCountGiftSkin', {
  ...PAGE,
  parts: {
    ...headParts,
    scro_tabs: tabScroller,
    tabs: { ...tabList, in: 'scro_tabs' },
    img_pack: { source: 'ui:inset', at: [0, 144], w: 604, h: 84 },
    itemlist: { kind: 'list', at: [14, 156], w: 430, h: 60, scroll: 'sideways', cell: BagEquipRender, layout: horizontal({ gap: 6 }) },
    txt_price: { at: [452, 150], w: 142, h: 22, align: 'center', valign: 'middle' },
    btn_buy: { at: [452, 174], w: 142, h: 42, look: 'main' },
    list_reward: { at: [0, 236], w: 604, h: 248, scroll: 'down', cell: RewardRow, layout: vertical({ gap: 6 }) },
  },
});

/** Packs behind tabs, and gifts for whoever buys one of them again. */
export class ActivityCountGift extends withSkin(ActivityPage, ActivityCountGiftSkin) {
  protected override readonly timeLook: CountdownLook = NEVER;
  protected packs: PurchaseRow[] = [];

  protected get curCfg(): PurchaseRow | undefined {
    return this.packs[this.tabs.selectedIndex];
  }

  protected override myCreated(): void {
    this.listen(this.tabs, 'change', () => this.updateInfo());
    this.addAutoEventListener(() => buyPack(this.curCfg), this.btn_buy);

    this.hear(gd.recharge, { purchases: this.updateInfo });
    this.hear(gd.activity, { giftCounts: this.updateInfo });
  }

  protected override showPage(): void {
    this.packs = this.findPacks();
    this.tabs.selectedIndex = Math.max(0, this.packs.findIndex(isOnSale));
  }

  /** Packs of which at least one gift is open. */
  protected findPacks(): PurchaseRow[] {
    const packs = rowsOf(cm.purchase[this.actMsg.id]);
    return packs.filter(({ id }) => bonusesOf(this.actMsg.id, id).some(({ condition }) => Logic.checkCondition(condition)));
  }

  protected tabOf({ id, desc, title, rmb }: PurchaseRow): PackTab {
    const hint = gd.activity.checkCountGiftHint(this.actMsg.id, id);
    return { label: desc || `${rmb}元礼包`, picture: title ? ResUrl.url(title, 73) : undefined, hint };
  }

  protected override updateInfo(): void {
    const pack = this.curCfg;
    this.tabs.data = this.packs.map((one, value): Tab => ({ ...this.tabOf(one), value }));
    this.btn_buy.visible = pack !== undefined;
    if (!pack) return;
    this.itemlist.data = BoxUtil.getItemOrBox(pack.reward);
    if (this.isForSale(pack)) this.showForSale(pack);
    else showClosed(this.btn_buy, '已购买');
    this.list_reward.data = this.rewardsOf(pack);
  }

  protected isForSale(pack: PurchaseRow): boolean {
    return isOnSale(pack);
  }
  protected showForSale({ rmb }: PurchaseRow): void {
    showYuan(this.btn_buy, rmb);
  }

  protected rewardsOf({ id }: PurchaseRow): RewardItem[] {
    return bonusesOf(this.actMsg.id, id).map(bonusItem);
  }
}

/** A gift, and how far the player is from it. */
export function bonusItem({ activityId, purchase, time, reward }: BonusRow): RewardItem {
  const { count = 0, reward: claimed = [] } = gd.activity.getGiftReward(activityId, purchase) ?? {};
  const color = (isEnough: boolean) => (isEnough ? ink.good : ink.bad);
  const item = {
    text: `购买${Html.str(time, color(true))}个礼包后可免费领取${Html.str(`(${count}/${time})`, color(count >= time))}`,
    rewards: BoxUtil.getItemOrBox(reward),
  };
  if (count > 0 && claimed.includes(time)) return { ...item, status: 2 };
  if (count < time) return { ...item, status: 0, side: '条件不足', color: 48 };
  return { ...item, status: 1, button: '领 取', tap: () => ActivityModel.ins().send270(activityId, purchase, time) };
}
