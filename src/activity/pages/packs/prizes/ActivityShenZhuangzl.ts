import { type Cell, rowsOf } from '../../../../config/cm';
import type { RentalRow } from '../../../../config/rows';
import { splitCosts } from '../../../../config/split';
import { askFirst } from '../../../../core/Answer';
import { cm, gd } from '../../../../core/live';
import { Reward } from '../../../../core/Reward';
import { ItemRenderer } from '../../../../engine/List';
import { horizontal, vertical } from '../../../../engine/layouts';
import { skin, withSkin } from '../../../../engine/skin';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import { showClosed, showPrice } from '../../../../ui/yuanButton';
import { BoxUtil } from '../../../../util/BoxUtil';
import { CommonUtils } from '../../../../util/CommonUtils';
import { Logic } from '../../../../util/Logic';
import { ActivityTimeUtil } from '../../../ActivityTimeUtil';
import { Countdown } from '../../Countdown';
import { LIST, PAGE } from '../../head';
import { payFor } from '../../purchase';
import { ROW } from '../PackRow';
import { PrizePage, prizeParts } from './PrizePage';

declare module '../../../../config/rows' {
  interface RentalRow {
    /** The activity. */
    id: number;
    showText?: string;
    text?: string;
    itemId?: Cell;
    /** Why the offer is closed, and what leads to opening it. */
    text2?: string;
    link?: Cell;
    /** One of: a payment, a price in items, a goal. */
    recharge?: number;
    price?: Cell;
    goalsid?: number;
  }
}
const ENDLESS = 999;

const isBought = ({ id, index }: RentalRow): boolean => gd.activity.hasBuyGifts?.[id]?.includes(index) ?? false;
const isReached = ({ id, goalsid = 0 }: RentalRow): boolean =>
  gd.activity.getShenZhuangzlGoalbean(id, goalsid)?.rewardState === Reward.ready;

const ActivityShenZhuangzlItemSkin = skin('ActivityShenZhuangzlItemSkin', {
  frame: 'row',
  ...ROW,
  parts: {
    icon: { kind: 'item', at: [12, 9] },
    lab_tip: { at: [84, 12], w: 250, h: 28, style: 'heading', valign: 'middle' },
    lab_txt: { at: [84, 42], w: 250, h: 22, valign: 'middle' },
    grp: { at: [344, 24], w: 126, h: 30, layout: horizontal({ gap: 4, align: 'end' }) },
    img_money: { in: 'grp', w: 26, h: 26 },
    lab_money: { in: 'grp', style: 'strong' },
    lab_money2: { at: [344, 24], w: 126, h: 30, align: 'right', valign: 'middle' },
    btn_buy: { at: [482, 18], w: 112, h: 42, look: 'main' },
    img_hint: { source: 'h_hint', at: [582, 14], w: 12, h: 12, touch: false },
  },
});

/** A piece that is paid with money or items, or is free once a goal is reached. */
class ActivityShenZhuangzlItem extends withSkin(ItemRenderer<RentalRow>, ActivityShenZhuangzlItemSkin) {
  protected override createChildren(): void {
    this.btn_buy.on('tap', () => this.data && this.onClickHandler(this.data));
  }

  protected override dataChanged(): void {
    const row = this.data;
    const { recharge, price, goalsid } = row;
    const [[money = 0, count = 0] = []] = splitCosts(price);
    this.lab_tip.html = row.showText;
    this.lab_txt.html = row.text;
    this.icon.data = BoxUtil.getItemOrBox(row.itemId)[0];
    const isOffered = !isBought(row);
    this.grp.visible = isOffered && !recharge && money > 0;
    this.img_money.source = money ? CommonUtils.getMoneyIcon(money) : null;
    this.lab_money.text = count;
    this.lab_money2.text = isOffered && recharge ? `${cm.recharge[recharge]?.rmb}元购买` : '';
    this.img_hint.visible = isOffered && !recharge && (price ? Logic.checkCostItems(price) : isReached(row));
    const isGoal = !recharge && !price && Boolean(goalsid);
    this.btn_buy.setLook(isGoal && !isReached(row) ? 'next' : 'main');
    if (!isOffered) showClosed(this.btn_buy, '已购买');
    else showPrice(this.btn_buy, !isGoal ? '购买' : isReached(row) ? '免费领取' : '前往完成');
  }

  private onClickHandler(row: RentalRow): void {
    const { id, index, recharge, price, link } = row;
    if (!Logic.checkCondition(row.condition)) return this.explain(row);
    if (recharge) payFor(recharge);
    else if (price) ActivityModel.ins().send196(id, index);
    else if (isReached(row)) ActivityModel.ins().send260(id, index);
    else Logic.checkLinkOpen2(link);
  }

  private explain({ text2 = '', link }: RentalRow): void {
    askFirst(text2, () => void Logic.checkLinkOpen2(link));
  }
}

const ActivityShenZhuangzlSkin = skin('ActivityShenZhuangzlSkin', {
  ...PAGE,
  parts: {
    ...prizeParts,
    scro_list: LIST,
    list: { ...prizeParts.list, cell: ActivityShenZhuangzlItem, layout: vertical({ gap: 6 }) },
  },
});

/** Pieces of equipment, with a prize for whoever has all of them. */
export class ActivityShenZhuangzl extends withSkin(PrizePage, ActivityShenZhuangzlSkin) {
  protected override readonly seen = Number.POSITIVE_INFINITY;

  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.activity, { rent: this.updateInfo });
    this.hear(gd.recharge, { tiers: this.updateInfo });
    this.followBag(this.list);
  }

  protected override showPage(): void {
    if (this.actMsg.param2) this.img_bg.source = `resource/jpg/${this.actMsg.param2}.png`;
  }

  /** Rows without an end tell the rest of the day, all others how many days are left. */
  protected override showTime(): void {
    const time = ActivityTimeUtil.checkActivityLastTime(this.actMsg);
    const rule = (this.actMsg.showOverTime ?? 0) >= ENDLESS ? 'remainder' : 'standard';
    if (time) new Countdown(this, this.txt_time, this.actMsg, { rule }).start(time);
  }

  protected override claim(): void {
    ActivityModel.ins().send197(this.actMsg.id);
  }

  protected override rows(): readonly RentalRow[] {
    return rowsOf(cm.rental[this.actMsg.id]).sort((one, other) => one.index - other.index);
  }

  protected override updateInfo(): void {
    super.updateInfo();
    const { id } = this.actMsg;
    const all = this.rows().length;
    const owned = gd.activity.hasBuyGifts?.[id]?.length ?? 0;
    const isClaimed = Boolean(gd.activity.szzlGiftInfo?.[id]);
    this.showPrize(`${owned}/${all}`, owned >= all && !isClaimed, owned >= all && isClaimed);
  }
}
