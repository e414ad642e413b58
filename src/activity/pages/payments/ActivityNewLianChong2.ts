import { type Cell, entriesOf } from '../../../config/cm';
import { cm, gd } from '../../../core/live';
import { ResUrl } from '../../../core/ResUrl';
import { Reward } from '../../../core/Reward';
import { RadioGroup } from '../../../engine/Button';
import { vertical } from '../../../engine/layouts';
import { skin, withSkin } from '../../../engine/skin';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import { WINDOW_ACTS } from '../../../ui/item/CellRecord';
import { UIEffect } from '../../../ui/marks';
import { type GoalFace, halfRowParts, type RewardItem, RewardRow } from '../../../ui/RewardRow';
import { showYuan } from '../../../ui/yuanButton';
import { BoxUtil } from '../../../util/BoxUtil';
import { Logic } from '../../../util/Logic';
import { ActivityPage } from '../ActivityPage';
import { Countdown } from '../Countdown';
import { headParts, PAGE } from '../head';
import { CellEffect } from '../packs/CellEffect';

const DAILY = 1;
const TITLE_PICTURES = 73;
/** Where the look stands that a sum leads to, and its size in percent. */
const PLACES: Readonly<Record<number, readonly [x: number, y: number, scale: number]>> = {
  18: [150, 300, 100],
  38: [80, 145, 100],
  58: [170, 250, 65],
  98: [70, 240, 100],
};

/** A reward for so many days with a payment of a sum; those of type 1 are small ones. */
interface SevenPayRow {
  group: number;
  type: number;
  day: number;
  reward?: Cell;
  model?: Cell;
  icon?: string;
}

const sumsOf = (activity: number): [amount: string, rows: readonly SevenPayRow[]][] =>
  entriesOf(cm.sevenpay[gd.activity.lianchongData?.[activity]?.turn ?? -1]);

/** 0 not reached, 1 can be claimed, 2 was claimed. */
export function stateOf(activity: number, { group, type, day }: SevenPayRow): 0 | 1 | 2 {
  const sum = gd.activity.lianchongBean?.[activity]?.[group];
  if (!sum || sum.day < day) return 0;
  return (type === DAILY ? sum.rewardList : sum.bigRewardList).includes(day) ? 2 : 1;
}

const FACES: readonly GoalFace[] = [{ status: 0, side: '未达成', color: 49 }, { status: 1, button: '领取' }, { status: 2 }];

const W = 384;
const DayRowSkin = skin('ActivityNewLianChongRenderSkin', {
  frame: 'row',
  w: W,
  h: 64,
  parts: {
    ...halfRowParts,
    txt_limit: { ...halfRowParts.txt_limit, w: 70 },
    scro_item: { ...halfRowParts.scro_item, at: [86, 8], w: 206 },
    btn_get: { ...halfRowParts.btn_get, at: [302, 15], w: 74 },
    txt_ylq: { ...halfRowParts.txt_ylq, at: [302, 15], w: 74 },
    img_ylq: { ...halfRowParts.img_ylq, at: [304, 14] },
  },
});
class ActivityNewLianChongRender extends withSkin(RewardRow, DayRowSkin) {}

const sum = (at: number) => ({ kind: 'radio', look: 'row', at: [86 * at, 98], w: 82, h: 40, visible: false }) as const;
const ActivityNewLianChongSkin = skin('ActivityNewLianChongSkin', {
  ...PAGE,
  parts: {
    ...headParts,
    btn_0: sum(0),
    btn_1: sum(1),
    btn_2: sum(2),
    btn_3: sum(3),
    txt_recharge: { at: [344, 98], w: 160, h: 40, align: 'right', valign: 'middle' },
    go_recharge: { kind: 'button', at: [510, 98], w: 94, h: 40, look: 'next', text: '充值' },
    scroller: { kind: 'scroller', at: [0, 144], w: W, h: 340 },
    list: { kind: 'list', in: 'scroller', cell: ActivityNewLianChongRender, layout: vertical({ gap: 6 }), empty: '连充奖励还未开启' },
    img_stage: { source: 'ui:stage', at: [392, 144], w: 212, h: 340, touch: false },
    model_grp: { at: [381, 14], w: 212, h: 250, touch: false },
    title_img: { kind: 'image', at: [412, 178], w: 172, h: 36, touch: false },
    hint_day: { kind: 'label', at: [392, 152], w: 212, h: 24, align: 'center', valign: 'middle', stroke: 1.4 },
    big_item: { kind: 'item', at: [468, 364] },
    btn_get: { at: [434, 432], w: 128, h: 42, look: 'main' },
    img_ylq: { source: 'ui:seal', at: [448, 430], w: 100, h: 46, touch: false },
  },
});

/** Payments on several days: each of up to four sums counts its own. */
export class ActivityNewLianChong2 extends withSkin(ActivityPage, ActivityNewLianChongSkin) {
  private readonly choice = new RadioGroup();
  private readonly look = new CellEffect();

  private get buttons() {
    return [this.btn_0, this.btn_1, this.btn_2, this.btn_3];
  }
  private get rows(): readonly SevenPayRow[] {
    return sumsOf(this.actMsg.id).find(([amount]) => amount === this.choice.selectedValue)?.[1] ?? [];
  }
  private get great(): SevenPayRow | undefined {
    return this.rows.findLast(({ type }) => type !== DAILY);
  }

  protected override myCreated(): void {
    this.img_ylq.caption = '已领取';
    for (const button of this.buttons) button.group = this.choice;
    this.listen(this.choice, 'change', () => this.updateInfo());
    this.addAutoEventListener(() => Logic.openPay(), this.go_recharge);
    this.addAutoEventListener(() => this.great && this.claim(this.great), this.btn_get, this.big_item);

    this.hear(gd.activity, {
      consecutive: () => {
        this.updateInfo();
        this.showTime();
      },
    });
    this.hear(gd.recharge, { payments: this.updateInfo });
  }

  private claim({ type, group, day }: SevenPayRow): void {
    ActivityModel.ins().send263(this.actMsg.id, type, group, day);
  }

  protected override updateInfo(): void {
    this.showSums();
    this.list.data = this.rows.filter(({ type }) => type === DAILY).map(row => this.itemOf(row));
    this.showGreat(this.great);
    const total = gd.recharge.dayTotalRecharge;
    this.txt_recharge.text = `今日累充：${total / 100}元`;
    Logic.changeTTPayShow(this.txt_recharge, { tag: 'TT', content: `今日累充${total / 10}TT`, autoCenter: false });
  }

  private showSums(): void {
    const sums = sumsOf(this.actMsg.id);
    for (const [at, button] of this.buttons.entries()) {
      const [amount, rows = []] = sums[at] ?? [];
      button.visible = amount !== undefined;
      button.value = amount;
      showYuan(button, amount, '');
      const waits = rows.some(row => row.type === DAILY && stateOf(this.actMsg.id, row) === 1);
      this.updateHint(button, waits);
    }
    this.choice.selectedValue ??= sums[0]?.[0];
  }

  private itemOf(row: SevenPayRow): RewardItem {
    const face = FACES[stateOf(this.actMsg.id, row)]!;
    return { text: `第${row.day}天`, rewards: BoxUtil.getItemOrBox(row.reward), ...face, tap: () => this.claim(row) };
  }

  /** The great reward, and the look that it leads to. */
  private showGreat(row: SevenPayRow | undefined): void {
    const state = row ? stateOf(this.actMsg.id, row) : 0;
    const [prize] = BoxUtil.getItemOrBox(row?.reward);
    this.big_item.data = prize && Object.assign(prize, state === Reward.ready && { from: WINDOW_ACTS });
    this.hint_day.text = row ? `累计充值 ${row.day} 天可得` : '';
    this.title_img.source = row?.icon ? ResUrl.url(row.icon, TITLE_PICTURES) : null;
    this.btn_get.visible = state === Reward.ready;
    this.btn_get.label = '领取';
    this.img_ylq.visible = state === Reward.taken;
    this.updateUIEff(this.btn_get, state === Reward.ready ? UIEffect.BUTTON_EFF_RED : null);
    const model = row?.model ? Logic.getModleBySex(gd.player.sex, row.model) : 0;
    const [x, y, scale] = PLACES[Number(this.choice.selectedValue)] ?? [106, 240, 100];
    this.look.setPosition(x, y).playOn(this.img_stage, this.model_grp, model, scale);
  }

  protected override showTime(): void {
    const end = gd.activity.lianchongData?.[this.actMsg.id]?.time;
    if (end) new Countdown(this, this.txt_time, this.actMsg, { caption: '剩余时间：', rule: 'long' }).countTo(end);
    else this.txt_time.text = '';
  }
}
