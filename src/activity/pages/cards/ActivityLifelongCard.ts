import type { Cell, Table } from '../../../config/cm';
import type { ActivityRow } from '../../../config/rows';
import { splitNum } from '../../../config/split';
import { cm, gd, ncm } from '../../../core/live';
import { horizontal, vertical } from '../../../engine/layouts';
import { skin, withSkin } from '../../../engine/skin';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import { hearGoals } from '../../../ui/hearGoals';
import { BagEquipRender } from '../../../ui/item/BagEquipRender';
import { UIEffect } from '../../../ui/marks';
import { type GoalFace, type RewardItem, RewardRow } from '../../../ui/RewardRow';
import { showClosed, showPrice, showYuan } from '../../../ui/yuanButton';
import { BoxUtil } from '../../../util/BoxUtil';
import { ActivityPage } from '../ActivityPage';
import { headParts, PAGE } from '../head';
import { payFor } from '../purchase';

interface LifetimeRow {
  goal: number;
  payreward?: Cell;
  freereward?: Cell;
}
declare module '../../../config/cm' {
  interface Cm {
    /** Rewards of the lifelong card's goals, by activity. */
    actlifetime: Table<readonly LifetimeRow[]>;
  }
}

export const LIFELONG_CARD = 500_278;

type Goal = NonNullable<typeof gd.activity.lifelongCardData>[number]['goalList'][number];
/** How far a goal is: its free reward comes first, that of the card after it. */
const State = { open: 0, free: 1, paid: 2, done: 3 } as const;

const ofCard = () => gd.activity.lifelongCardData?.[LIFELONG_CARD];

function faceOf({ goalId, state }: Goal, hasCard: boolean): GoalFace & { tap?(): void } {
  if (state === State.done) return { status: 2 };
  if (state === State.open) return { status: 0, side: '未达成', color: 49 };
  if (state === State.free || hasCard) return { status: 1, button: '领取', tap: () => ActivityModel.ins().send371(LIFELONG_CARD, goalId) };
  return { status: 99, button: '继续', tap: () => ncm.err('请先激活终身卡！') };
}

/** The goals, from what can be claimed to what was claimed. A free reward that was taken is grey. */
export function lifelongGoals(): RewardItem[] {
  const { isbuy = false, goalList = [] } = ofCard() ?? {};
  const goals = goalList.map(goal => {
    const row = cm.actlifetime[LIFELONG_CARD]?.find(one => one.goal === goal.goalId);
    const free = BoxUtil.getItemOrBox(row?.freereward).map(cell => Object.assign(cell, { showGray: goal.state === State.paid }));
    const text = cm.activitygoals[LIFELONG_CARD]?.find(one => one.goal === goal.goalId)?.goalShow ?? '';
    return { text, rewards: [...BoxUtil.getItemOrBox(row?.payreward), ...free], ...faceOf(goal, isbuy) };
  });
  const inGroup = (wanted: readonly number[]) => goals.filter(({ status }) => wanted.includes(status));
  return [...inGroup([1]), ...inGroup([0, 99]), ...inGroup([2])];
}

const cells = { cell: BagEquipRender, layout: horizontal({ gap: 6 }) } as const;
const ActivityLifelongCardSkin = skin('ActivityLifelongCardSkin', {
  ...PAGE,
  parts: {
    ...headParts,
    img_strip: { source: 'ui:inset', at: [0, 98], w: 604, h: 100 },
    txt_tip: { at: [14, 102], w: 200, h: 22, style: 'small', valign: 'middle' },
    scro_items: { at: [14, 126], w: 204, h: 62, sideways: true },
    itemlist: { kind: 'list', in: 'scro_items', ...cells },
    txt_gift: { at: [240, 102], w: 200, h: 22, style: 'small', valign: 'middle', text: '终身卡礼包' },
    scro_gift: { at: [240, 126], w: 204, h: 62, sideways: true },
    daylist: { kind: 'list', in: 'scro_gift', ...cells },
    btn_buy: { at: [460, 126], w: 130, h: 46, look: 'main' },
    list_reward: {
      at: [0, 204],
      w: 604,
      h: 280,
      scroll: 'down',
      cell: RewardRow,
      layout: vertical({ gap: 6 }),
      empty: '激活后，每个目标都能领取奖励',
    },
  },
});

/** The card for life: its gifts, and goals of which it doubles the rewards. The page is always about the same activity. */
export class ActivityLifelongCard extends withSkin(ActivityPage, ActivityLifelongCardSkin) {
  protected override readonly timeLook = { quiet: true } as const;

  private get price(): number {
    return splitNum(this.actMsg.param)[0] ?? 0;
  }

  protected override myCreated(): void {
    hearGoals(this, this.updateInfo, () => LIFELONG_CARD);
    this.hear(gd.activity, { lifelongCard: this.updateInfo });
    this.addAutoEventListener(this.useCard, this.btn_buy);
  }

  protected override get activity(): ActivityRow | undefined {
    return cm.activitys[LIFELONG_CARD];
  }

  protected override ask(): void {
    ActivityModel.ins().send3(this.actMsg.group);
    gd.activity.see(LIFELONG_CARD, () => gd.angler.immediatelyCheck('setLifelongCardHint'));
  }

  protected override showPage(): void {
    const [, once, gift] = splitNum(this.actMsg.param);
    this.itemlist.data = BoxUtil.getItemOrBox(once);
    this.daylist.data = BoxUtil.getItemOrBox(gift).map(item => Object.assign(item, { iconBg: 'role_icon' }));
  }

  protected override updateInfo(): void {
    const { isbuy = false, isget = false } = ofCard() ?? {};
    const rmb = cm.recharge[this.price]?.rmb;
    this.list_reward.data = lifelongGoals();
    this.txt_tip.text = isbuy ? '已激活' : '激活后立即获得';
    if (!isbuy) showYuan(this.btn_buy, rmb);
    else if (isget) showClosed(this.btn_buy, '已领取');
    else showPrice(this.btn_buy, '领 取');
    this.updateUIEff(this.btn_buy, isbuy && !isget ? UIEffect.BUTTON_EFF_RED : null);
  }

  /** Buys the card, or claims its gift. */
  private useCard(): void {
    if (ofCard()?.isbuy) ActivityModel.ins().send272(LIFELONG_CARD);
    else payFor(this.price);
  }
}
