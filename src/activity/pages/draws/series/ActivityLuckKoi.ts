import type { Cell, Table } from '../../../../config/cm';
import { Item } from '../../../../config/item';
import { splitNum } from '../../../../config/split';
import { rules } from '../../../../core/doors';
import { cm, gd } from '../../../../core/live';
import { present } from '../../../../core/present';
import { Reward } from '../../../../core/Reward';
import { MINUTE } from '../../../../core/time';
import { horizontal, vertical } from '../../../../engine/layouts';
import { skin, withSkin } from '../../../../engine/skin';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import { endHelpWith } from '../../../../ui/help';
import { BagEquipRender48 } from '../../../../ui/item/cells';
import { type GoalFace, halfRowParts, type RewardItem, RewardRow } from '../../../../ui/RewardRow';
import { showClosed, showYuan } from '../../../../ui/yuanButton';
import { BoxUtil } from '../../../../util/BoxUtil';
import { DateUtil } from '../../../../util/DateUtil';
import { Html } from '../../../../util/Html';
import { Lang } from '../../../../util/Lang';
import { ink } from '../../../../util/logic/colours';
import { koiWinners } from '../../../doors';
import { ActivityPage } from '../../ActivityPage';
import { headParts, PAGE } from '../../head';
import { payFor } from '../../purchase';
import { lit } from '../prizes';

/** What belongs to a lottery: its goals (1), the pack for sale (2) and the great prize (3). */
interface BrocadedcarpRow {
  type: number;
  id: number;
  activityid?: number;
  goalsid?: number;
  reward2?: Cell;
  rechargeid?: number;
  time?: number;
}

declare module '../../../../config/cm' {
  interface Cm {
    brocadedcarp: Table<readonly BrocadedcarpRow[]>;
  }
}

const Kind = { goal: 1, pack: 2, prize: 3 } as const;
const Words = { winners: 7801, fixed: 7802, rules: 7907 } as const;
const REACHED = 50;
const SHORT = 49;

const ActivityKoiGoalItemSkin = skin('ActivityKoiGoalItemSkin', {
  frame: 'row',
  w: 372,
  h: 64,
  parts: {
    ...halfRowParts,
    txt_limit: { ...halfRowParts.txt_limit, w: 126 },
    txt_jindu: { ...halfRowParts.txt_jindu, at: [10, 34], w: 126 },
    bar_jindu: { ...halfRowParts.bar_jindu, at: [10, 44], w: 60 },
    scro_item: { ...halfRowParts.scro_item, at: [140, 8], w: 128 },
    btn_get: { ...halfRowParts.btn_get, at: [278, 13], w: 86, h: 38 },
    txt_ylq: { ...halfRowParts.txt_ylq, at: [278, 13], w: 86, h: 38 },
    img_ylq: { ...halfRowParts.img_ylq, at: [284, 14] },
  },
});

/** A goal of the lottery. */
export class GoalRewardItemRender extends withSkin(RewardRow, ActivityKoiGoalItemSkin) {}

const link = (x: number, y: number) => ({ kind: 'label', at: [x, y], w: 96, h: 22, valign: 'middle' }) as const;

const ActivityLuckKoiSkin = skin('ActivityLuckKoiSkin', {
  ...PAGE,
  parts: {
    ...headParts,
    img_prize: { source: 'ui:stage:far', at: [0, 100], w: 222, h: 384, touch: false },
    big_item: { kind: 'item', at: [81, 196] },
    lab_prize: { at: [10, 112], w: 202, h: 28, style: 'heading', align: 'center', valign: 'middle', stroke: 1.2 },
    luck_time: { kind: 'label', at: [10, 142], w: 202, h: 22, align: 'center', stroke: 1.2 },
    txt_count: { at: [12, 360], w: 198, h: 22, stroke: 1.2, valign: 'middle' },
    img_pro: { kind: 'progress', at: [12, 390], w: 146, h: 10 },
    progressBarTxt: { kind: 'label', at: [162, 384], w: 54, h: 20, stroke: 1.2, valign: 'middle' },
    txt_desc2: { at: [12, 408], w: 198, h: 42, size: 13, wrap: true, stroke: 1.2 },
    lab_zj: link(12, 456),
    txt_desc3: link(130, 456),
    list_reward: { at: [232, 100], w: 372, h: 274, scroll: 'down', cell: GoalRewardItemRender, layout: vertical({ gap: 6 }) },
    img_pack: { source: 'ui:inset', at: [232, 384], w: 372, h: 100 },
    itemlist: { kind: 'list', at: [246, 398], w: 220, h: 48, scroll: 'sideways', cell: BagEquipRender48, layout: horizontal({ gap: 6 }) },
    txt_limit: { at: [246, 454], w: 150, h: 22, valign: 'middle' },
    btn_buy: { at: [474, 408], w: 118, h: 44, look: 'next' },
  },
});

/** A lottery of the day: goals and a pack bring tickets, and the winners of the great prize are drawn in the evening. */
export class ActivityLuckKoi extends withSkin(ActivityPage, ActivityLuckKoiSkin) {
  protected override readonly timeLook = {
    days: Number.POSITIVE_INFINITY,
    color: ink.good,
    endColor: ink.bad,
  };
  /** When the winners are drawn today, in seconds. */
  private kjTime = 0;

  protected override myCreated(): void {
    this.lab_zj.html = Html.str('查看中奖名单', ink.good, true);
    this.txt_desc3.html = Html.str('详细说明', ink.good, true);
    this.addAutoEventListener(() => payFor(this.rowOf(Kind.pack)?.rechargeid ?? 0), this.btn_buy);
    this.addAutoEventListener(() => koiWinners.open(this.actMsg.id), this.lab_zj);
    this.addAutoEventListener(() => rules.toggle(Words.rules, this.record?.quota), this.txt_desc3);
    endHelpWith(this);
    this.eachSecond(() => this.showLottery());

    this.hear(gd.activity, { koi: this.updateInfo });
  }

  private get rows(): readonly BrocadedcarpRow[] {
    return cm.brocadedcarp[this.actMsg.id] ?? [];
  }
  private rowOf(kind: number): BrocadedcarpRow | undefined {
    return this.rows.findLast(({ type }) => type === kind);
  }
  private get record() {
    return gd.activity.luckKoiData[this.actMsg.id];
  }

  protected override showPage(): void {
    const [, minutes = 0] = splitNum(this.actMsg.param);
    this.kjTime = gd.serv.curZeroTime / 1000 + MINUTE * minutes;
    const [prize] = BoxUtil.getItemOrBox(this.rowOf(Kind.prize)?.reward2);
    const pack = this.rowOf(Kind.pack);
    const rmb = cm.recharge[pack?.rechargeid ?? 0]?.rmb;
    this.big_item.data = prize;
    this.lab_prize.text = prize?.config?.[Item.name] ?? '';
    this.itemlist.data = BoxUtil.getItemOrBox(pack?.reward2);
    showYuan(this.btn_buy, rmb);
    this.txt_desc2.html = Lang.getId(Words.fixed);
    this.showLottery();
  }

  private showLottery(): void {
    if (!this.actMsg) return;
    const left = DateUtil.leftServerTime(this.kjTime);
    this.luck_time.html = left > 0 ? `开奖倒计时:${lit(DateUtil.getLeftTimeStr3(left))}` : '本轮已结束';
  }

  protected override updateInfo(): void {
    const { record } = this;
    const pack = this.rowOf(Kind.pack);
    this.list_reward.data = this.rows.filter(({ type }) => type === Kind.goal).map(row => this.goalItem(row));
    const bought = present(record?.rechargeList ?? []).find(({ cfgId }) => cfgId === pack?.id)?.count ?? 0;
    if (bought >= (pack?.time || Number.POSITIVE_INFINITY)) showClosed(this.btn_buy, '售罄');
    this.txt_limit.html = `限购:${lit(`${bought}/${pack?.time ?? 0}`)}`;
    this.txt_count.html = `今日获得奖券:${lit(record?.score ?? 0)}`;
    if (!record) return;
    const [target = 1] = splitNum(this.actMsg.param2);
    this.txt_desc.html = Lang.getId(Words.winners, record.quota);
    this.progressBarTxt.text = `${record.count}/${target}`;
    this.img_pro.value = Math.min(1, record.count / target);
  }

  private goalItem({ activityid = 0, goalsid = 0, id, reward2 }: BrocadedcarpRow): RewardItem {
    const record = present(this.record?.goalBean ?? []).find(({ goal }) => goal === goalsid);
    const { count = 0, goInfo = '' } = cm.goals[goalsid] ?? {};
    const now = record?.now.toNumber() ?? 0;
    return {
      ...faceOf(record?.rewardState),
      text: goInfo,
      note: lit(`(${now}/${count})`, now >= count ? REACHED : SHORT),
      rewards: BoxUtil.getItemOrBox(reward2),
      tap: () => void (record?.rewardState === Reward.ready && ActivityModel.ins().send301(activityid, id)),
    };
  }
}

function faceOf(state: number | undefined): GoalFace {
  if (state === Reward.ready) return { status: 1, button: '领 取' };
  return state === Reward.taken ? { status: 2 } : { status: 0, side: '未达成', color: 48 };
}
