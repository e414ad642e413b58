import { rowsOf, type Table } from '../../config/cm';
import { number, setting } from '../../config/setting';
import { splitNum } from '../../config/split';
import { springPayout } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { clock } from '../../engine/clock';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { green, HudPage, line, lit, page, ruled, small } from '../../ui/HudPage';
import { helpKey } from '../../ui/help';
import { PopUpBase } from '../../ui/PopUpBase';
import { type RewardItem, RewardRow } from '../../ui/RewardRow';
import { UIBase } from '../../ui/UIBase';
import { BoxUtil } from '../../util/BoxUtil';
import { DateUtil } from '../../util/DateUtil';
import { Lang } from '../../util/Lang';
import { springRewards } from '../doors';

interface SpringReward {
  id: number;
  needPoints: number;
  reward: string;
}
declare module '../../config/cm' {
  interface Cm {
    /** What points pay at the springs across servers, and at those of the own server. */
    kfpaodianReward: Table<SpringReward>;
    bfpaodianReward: Table<SpringReward>;
  }
}
const Text = { buff: 1350, rules: 1351 } as const;
const ACTIVITY = 86;
const OWN_SERVER = 44;

const H5PaoDianCtrlSkin = skin('H5PaoDianCtrlSkin', {
  ...page,
  parts: {
    txt_title: { ...ruled, text: '灵泉修行' },
    img_tips: helpKey,
    txt_time: line,
    txt_rate: line,
    txt_count: line,
    txt_score: line,
    buffGro: {},
    txt_des: { ...line, in: 'buffGro', color: '#9AA7A3' },
    btn_buff: { ...small, w: 52, text: '增益' },
    btn_reward: { ...small, w: 52, text: '奖励' },
    btn_spring: { ...lit, w: 72, text: '站上泉眼', visible: false },
  },
  rows: `txt_title img_tips
         txt_time
         txt_rate
         txt_count
         txt_score
         buffGro
         btn_buff btn_reward ~ btn_spring`,
});

/** The springs: whoever stands at one gains talismans and points whenever the time has come. */
export class H5KuafuPaodianCtrl extends withSkin(HudPage, H5PaoDianCtrlSkin) {
  /** The spring beside the character, "x#y". */
  private spring = '';

  protected override myCreated(): void {
    super.myCreated();
    this.alsoCloses(springRewards);
    this.addAutoEventListener(this.enterSpring, this.btn_spring);
    this.addAutoEventListener(() => (this.buffGro.visible = !this.buffGro.visible), this.btn_buff);
    this.addAutoEventListener(() => springRewards.toggle(), this.btn_reward);
    this.addAutoEventListener(() => this.explain(Text.rules), this.img_tips);

    this.hear(gd.paodian, {
      payout: () => {
        this.updateMyPaodian();
        this.updateMyPaodianJF();
      },
      score: this.updateMyPaodianJF,
    });
    this.hear(gd.arpgInst, { springNear: this.offerSpring, noSpring: () => this.offerSpring('') });
  }
  override refr(): void {
    this.countTo(this.activityEnd(ACTIVITY), left => {
      this.txt_time.text = `副本倒计时：${left}`;
    });
    this.txt_des.html = Lang.getId(Text.buff);
    this.updateMyPaodian();
    this.updateMyPaodianJF();
    springPayout.open();
    this.buffGro.visible = false;
  }

  private updateMyPaodian(): void {
    const { rate = 1, rewardCount = 0 } = gd.paodian;
    this.txt_rate.html = `当前泡点倍数：${green(rate)}`;
    this.txt_count.html = `已获得灵符：${green(rewardCount)}`;
  }
  private updateMyPaodianJF(): void {
    this.txt_score.html = `已获得积分：${green(gd.paodian.jifen)}`;
  }

  /** A finger hardly hits the cell of a spring: on a phone a button leads there. */
  private offerSpring(spring: string): void {
    this.spring = spring;
    this.btn_spring.visible = !!spring;
  }
  private enterSpring(): void {
    const [x, y] = splitNum(this.spring);
    if (x && y) gd.map.gotoStagePoint(x, y, gd.map.curMapId);
  }
}

/** Thirty times a second the bar grows. */
const STEP = 1000 / 30;
/** Seconds between two payments of the springs on the point map, which its bar counts. */
const period = setting(43901, number());
const BAR = { w: 300, h: 16 } as const;
const count = { size: 20, font: 'title', color: '#FFF0C4', stroke: 1.5, w: 150 } as const;

const PaoDianProgressSkin = skin('PaoDianProgressSkin', {
  w: 320,
  h: 56,
  parts: {
    bit_lf: { ...count, kind: 'label', at: [10, 2] },
    bit_jb: { ...count, kind: 'label', align: 'right', color: '#F4C566', at: [160, 2] },
    img_pro: { ...BAR, kind: 'progress', at: [10, 34] },
  },
});

/** The bar that grows until the springs pay again, below what they have paid. */
export class PaoDianProgress extends withSkin(UIBase, PaoDianProgressSkin) {
  private timeKey = 0;
  private targetTime = 0;

  protected override myCreated(): void {
    this.hear(gd.paodian, {
      payout: () => {
        this.showCounts();
        this.clearTime();
        this.showData();
      },
    });
    this.hear(gd.player, {
      died: () => {
        gd.paodian.rate = 1;
        this.showCounts();
      },
    });
  }

  override refr(): void {
    this.showCounts();
    this.showData();
  }

  private showCounts(): void {
    const { rate = 1, rewardCount = 0 } = gd.paodian;
    this.bit_lf.text = `灵符 ${rewardCount}`;
    this.bit_jb.text = `${rate} 倍`;
  }

  private get remaining(): number {
    return this.targetTime - DateUtil.serverNow();
  }
  /** The bar stays empty until the springs tell when they pay next. */
  private showData(): void {
    this.targetTime = Number(gd.paodian.nextTime ?? 0);
    this.img_pro.value = 0;
    if (this.remaining <= 0) return;
    this.timeKey ||= this.every(STEP, () => this.updateTime());
    this.updateTime();
  }
  private updateTime(): void {
    const { remaining } = this;
    this.img_pro.value = 1 - remaining / 1000 / period();
    if (remaining <= 0) this.clearTime();
  }
  private clearTime(): void {
    clock.cancel(this.timeKey);
    this.timeKey = 0;
  }

  override onResize(width: number, height: number): void {
    this.setPosition((width - this.width) / 2, (3 * (height - this.height)) / 4);
  }
}

const PaoDianRewardDialogSkin = skin('PaoDianRewardDialogSkin', {
  frame: 'dialog',
  title: '积分奖励',
  w: 644,
  h: 440,
  parts: {
    list: { kind: 'list', at: [20, 62], w: 604, h: 360, scroll: 'down', cell: RewardRow, layout: vertical({ gap: 6 }) },
  },
});

/** What the points of the springs are worth at the end. */
export class PaoDianRewardDialog extends withSkin(PopUpBase, PaoDianRewardDialogSkin) {
  protected override myCreated(): void {
    this.hear(gd.paodian, this.refr);
  }

  override refr(): void {
    const { jifen } = gd.paodian;
    const isOwnServer = cm.mapPlay[gd.map.curMapId]?.mapType === OWN_SERVER;
    this.list.data = rowsOf(isOwnServer ? cm.bfpaodianReward : cm.kfpaodianReward).map(
      ({ needPoints, reward }): RewardItem => ({
        status: 0,
        text: `${needPoints}积分`,
        progress: [jifen, needPoints],
        rewards: BoxUtil.getItemOrBox(reward),
        ...(jifen < needPoints ? { side: '未达成', color: 49 } : { side: '已达成' }),
      }),
    );
  }
}
