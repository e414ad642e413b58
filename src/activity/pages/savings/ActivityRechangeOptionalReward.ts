import { type Cell, entriesOf, rowsOf } from '../../../config/cm';
import type { ActivityRechangeRow } from '../../../config/rows';
import { question } from '../../../core/Answer';
import { cm, gd } from '../../../core/live';
import { ItemRenderer } from '../../../engine/List';
import { tile } from '../../../engine/layouts';
import { skin, withSkin } from '../../../engine/skin';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import { BoxUtil } from '../../../util/BoxUtil';
import { Html } from '../../../util/Html';
import { Logic } from '../../../util/Logic';
import { ActivityPage } from '../ActivityPage';
import { ALWAYS, type CountdownLook } from '../Countdown';
import { headParts, PAGE } from '../head';
import { type Tab, tabList, tabScroller } from '../TabRender';

declare module '../../../config/rows' {
  interface ActivityRechangeRow {
    id: number;
    activityid: number;
    rewards: Cell;
    /** It is offered only to who has paid so much. */
    paymoney?: number;
  }
}
/** Before a player chooses one of the rewards for a sum of payments; can be ticked away. */
const askToChoose = question(247);
const NUMBER_COLOR = 129_025;

const chosenOf = (activity: number): Readonly<Record<number, number>> => gd.activity.rechangeOptReward?.[activity] ?? {};
const paidOf = (activity: number): number => gd.activity.rechangeOptData?.[activity]?.rechargeMoney ?? 0;

/** The sums of an activity with the rewards that are offered for each; a sum without any is left out. */
export const offersOf = (activity: number): [sum: number, rows: readonly ActivityRechangeRow[]][] =>
  entriesOf(cm.activityRechange[activity])
    .map(([sum, rows]): [number, ActivityRechangeRow[]] => [
      Number(sum),
      rowsOf(rows).filter(({ paymoney = 0 }) => paymoney <= paidOf(activity)),
    ])
    .filter(([, rows]) => rows.length > 0);

/** Chooses a reward; the player is asked first, until he ticks that away. */
function choose(row: ActivityRechangeRow): void {
  const send = () => ActivityModel.ins().send323(row.id);
  if (!gd.activity.isShowClickBox) return send();
  askToChoose.untilTicked(() => (gd.activity.isShowClickBox = false), send);
}

const W = 144;
const H = 126;
const OptionSkin = skin('ActivityRechangeOptionalRewardItemSkin', {
  frame: 'row',
  w: W,
  h: H,
  parts: {
    item: { kind: 'item', at: [42, 12] },
    btn_get: { at: [20, 80], w: 104, h: 36, look: 'main', text: '选择' },
    lq_img: { kind: 'image', source: 'ui:seal', at: [28, 76], w: 88, h: 44, text: '已领取', touch: false },
  },
});

/** One of the rewards of a sum. */
export class ActivityRechangeOptionalRewardItem extends withSkin(ItemRenderer<ActivityRechangeRow>, OptionSkin) {
  protected override createChildren(): void {
    this.btn_get.on('tap', () => this.data && choose(this.data));
  }

  protected override dataChanged(): void {
    const { id, activityid, money = 0, rewards } = this.data;
    const chosen = chosenOf(activityid)[money];
    this.item.data = BoxUtil.getItemOrBox(rewards)[0];
    this.lq_img.visible = chosen === id;
    this.btn_get.visible = chosen !== id;
    this.btn_get.enabled = chosen === undefined;
  }
}

const ActivityRechangeOptionalRewardSkin = skin('ActivityRechangeOptionalRewardSkin', {
  ...PAGE,
  parts: {
    ...headParts,
    scro_tabs: tabScroller,
    btnList: { ...tabList, in: 'scro_tabs' },
    itemList: {
      kind: 'list',
      at: [0, 146],
      w: 604,
      h: 262,
      scroll: 'down',
      cell: ActivityRechangeOptionalRewardItem,
      layout: tile({ columns: 4, gap: 9 }),
    },
    img_foot: { source: 'ui:inset', at: [0, 414], w: 604, h: 70 },
    money_txt0: { kind: 'label', at: [16, 420], w: 300, h: 28, valign: 'middle' },
    money_txt: { kind: 'label', at: [16, 448], w: 300, h: 28, valign: 'middle' },
    go_btn: { kind: 'button', at: [466, 427], w: 126, h: 44, look: 'next', text: '前往充值' },
  },
});

/** Each sum that was paid lets the player choose one of several rewards. */
export class ActivityRechangeOptionalReward extends withSkin(ActivityPage, ActivityRechangeOptionalRewardSkin) {
  protected override readonly rules = () => 7905;
  protected override readonly timeLook: CountdownLook = {
    caption: '剩余时间：',
    ...ALWAYS,
  };
  protected override readonly opening = '活动开启时间：';
  private sum = 0;

  protected override myCreated(): void {
    this.listen(this.btnList, 'change', tab => this.showSum(tab.value));
    this.addAutoEventListener(() => Logic.checkLinkOpen(this.actMsg.link), this.go_btn);

    this.hear(gd.activity, { rechargeOptions: this.updateInfo, hints: this.updateInfo });
    this.hear(gd.angler, { hints: this.updateInfo });
  }

  /** Begins with the first sum after as many as were chosen. */
  protected override ask(): void {
    const sums = entriesOf(cm.activityRechange[this.actMsg.id]).map(([sum]) => Number(sum));
    this.sum = sums[Object.keys(chosenOf(this.actMsg.id)).length] ?? 0;
  }

  protected override updateInfo(): void {
    const { id } = this.actMsg;
    const sums = offersOf(id).map(([sum]) => sum);
    const waits = gd.angler.rechangeOpHint_m[id];
    this.btnList.data = sums.map((value): Tab => ({ value, label: `${value}元`, hint: waits?.[value] }));
    this.showSum(sums.includes(this.sum) ? this.sum : (sums[0] ?? 0));
  }

  private showSum(sum: number): void {
    const { id } = this.actMsg;
    this.sum = sum;
    this.btnList.selectedIndex = this.btnList.data.items.findIndex(tab => (tab as Tab).value === sum);
    this.itemList.data = offersOf(id).find(([one]) => one === sum)?.[1] ?? [];
    const missing = sum - paidOf(id);
    const yuan = (amount: number) => Html.str(`${amount}元`, NUMBER_COLOR);
    this.money_txt0.html = `当前已真充：${yuan(paidOf(id))}`;
    this.money_txt.html = missing > 0 ? `再充值${yuan(missing)}可领取` : '';
    this.go_btn.visible = missing > 0;
  }
}
