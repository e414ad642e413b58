import { rowsOf } from '../../../../config/cm';
import { splitNum } from '../../../../config/split';
import { cm, gd } from '../../../../core/live';
import { ItemRenderer } from '../../../../engine/List';
import { horizontal, vertical } from '../../../../engine/layouts';
import { skin, withSkin } from '../../../../engine/skin';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import { BagEquipRender } from '../../../../ui/item/BagEquipRender';
import { cellRecord } from '../../../../ui/item/CellRecord';
import { met } from '../../../../ui/words';
import { showClosed, showPrice } from '../../../../ui/yuanButton';
import { BoxUtil } from '../../../../util/BoxUtil';
import { ActivityPage } from '../../ActivityPage';
import { headParts, LIST, PAGE } from '../../head';
import { payFor } from '../../purchase';
import type { BonusRow } from './ActivityCountGift';

const ROW = { w: 604, h: 122 } as const;

const ActivityEveryDayLimitItemSkin = skin('ActivityEveryDayLimitItemSkin', {
  frame: 'row',
  ...ROW,
  parts: {
    img_title: { at: [10, 8], w: 112, h: 32, touch: false },
    itemList: { kind: 'list', at: [12, 48], w: 270, h: 62, scroll: 'sideways', cell: BagEquipRender, layout: horizontal({ gap: 6 }) },
    img_giftTitle: { at: [290, 12], w: 90, h: 24, touch: false, text: '额外奖励' },
    lab_tip: { at: [386, 12], w: 208, h: 24, valign: 'middle' },
    reward: { kind: 'item', at: [306, 48] },
    grp_klq: { at: [306, 48], w: 60, h: 60, touch: true },
    img_klq: { in: 'grp_klq', source: 'ui:button.main', at: [0, 38], w: 60, h: 22, text: '领取' },
    img_ylq: { source: 'ui:seal', at: [300, 62], w: 72, h: 34, text: '已领取', touch: false },
    hint: { kind: 'image', source: 'h_hint', at: [358, 44], w: 12, h: 12, touch: false },
    btn_buy: { at: [464, 58], w: 128, h: 42, look: 'main' },
  },
});

/** A pack of which the server says how often it is left, and an extra item for buying it so many times. */
class ActivityEveryDayLimitItem extends withSkin(ItemRenderer<BonusRow>, ActivityEveryDayLimitItemSkin) {
  protected override createChildren(): void {
    this.grp_klq.on('tap', touch => {
      touch.stop();
      if (this.data) ActivityModel.ins().send270(this.data.activityId, Number(this.data.purchase), this.data.time);
    });
    this.btn_buy.on('tap', () => payFor(this.pack?.recharge ?? 0));
  }

  private get pack() {
    return cm.purchase[this.data?.activityId ?? 0]?.[this.data?.purchase ?? 0];
  }

  protected override dataChanged(): void {
    const { data, pack } = this;
    if (!data || !pack) return;
    const { activityId, purchase, time, reward } = data;
    const { count = 0, reward: claimed = [], buyCount } = gd.activity.getGiftReward(activityId, purchase) ?? {};
    const isClaimed = claimed.includes(time);
    this.img_title.caption = pack.desc ?? '';
    this.img_title.source = `dayLimit_name_${this.itemIndex + 1}`;
    this.img_giftTitle.source = `dayLimit_txt_${this.itemIndex + 1}`;
    this.reward.data = cellRecord(splitNum(reward)[0] ?? 0);
    this.itemList.data = BoxUtil.getItemOrBox(pack.reward);
    const bought = met(count, count > 0);
    this.lab_tip.html = `累充${time}次额外奖励(${bought}/${time})`;
    this.img_ylq.visible = isClaimed;
    this.grp_klq.visible = this.hint.visible = count === time && !isClaimed;
    if (buyCount === 0) showClosed(this.btn_buy, '已购买');
    else showPrice(this.btn_buy, `${pack.rmb}元`);
  }
}

const ActivityEveryDayLimitSkin = skin('ActivityEveryDayLimitSkin', {
  ...PAGE,
  parts: {
    ...headParts,
    list: {
      kind: 'list',
      ...LIST,
      scroll: 'down',
      cell: ActivityEveryDayLimitItem,
      layout: vertical({ gap: 8 }),
      empty: '礼包都已卖完，改日再来看看',
    },
  },
});

/** Packs of the day, each with an extra item. */
export class ActivityEveryDayLimit extends withSkin(ActivityPage, ActivityEveryDayLimitSkin) {
  protected override readonly timeLook = { rule: 'remainder' } as const;

  protected override myCreated(): void {
    this.hear(gd.activity, { giftCounts: this.updateInfo });
  }

  protected override updateInfo(): void {
    this.list.data = rowsOf(cm.purchaseReward[this.actMsg.id]).flatMap(bonuses => rowsOf(bonuses)[0] ?? []);
  }
}
