import { lists, named, numbers, setting, text, texts } from '../../../../config/setting';
import { freeMoney } from '../../../../core/doors';
import { gd, uim } from '../../../../core/live';
import { skin, withSkin } from '../../../../engine/skin';
import { PopUpBase } from '../../../../ui/PopUpBase';
import { DateUtil } from '../../../../util/DateUtil';
import { Logic } from '../../../../util/Logic';
import { StringUtil } from '../../../../util/StringUtil';
import { lit } from '../../draws/prizes';
import { YUAN } from '../chargeGoals';

/** The first box needs so many yuan in all; later ones count by the day. */
const FIRST_BOX = 10;

/** How much is missing for the next box, and its sum. */
export function nextBox(): { missing: number; box: number; isFirst: boolean } {
  const { allChargeState, dayTotalRecharge } = gd.recharge;
  if (allChargeState < FIRST_BOX) return { missing: FIRST_BOX - allChargeState, box: FIRST_BOX, isFirst: true };
  if (!gd.recharge.needMoney) gd.recharge.setNeedMoney();
  const today = dayTotalRecharge / YUAN;
  const ahead = (gd.recharge.needMoney ?? []).filter(sum => sum > today);
  const box = ahead.length ? Math.min(...ahead) : today;
  return { missing: box - today, box, isFirst: false };
}

const FreeMoenyDialogSkin = skin('FreeMoenyDialogSkin', {
  frame: 'dialog',
  title: '天降好礼',
  w: 420,
  h: 300,
  parts: {
    img_stage: { source: 'ui:stage:receive-money', at: [16, 60], w: 388, h: 120 },
    txt_num: { at: [16, 148], w: 388, h: 30, size: 21, style: 'heading', align: 'center', valign: 'middle', stroke: 2 },
    txt_tip: { kind: 'image', at: [60, 188], w: 300, h: 34, touch: false },
    txt_left: { at: [24, 232], w: 372, h: 44, size: 16, align: 'center', valign: 'middle' },
  },
});

/** Money came without a payment: what is still missing for the next box. */
export class FreeMoenyDialog extends withSkin(PopUpBase, FreeMoenyDialogSkin) {
  protected override myCreated(): void {
    this.showRect();
    this.addAutoEventListener(() => this.closeUI(), this.img_stage);
  }

  override refr(): void {
    const { missing, box, isFirst } = nextBox();
    const [money] = freeMoney.toldTo(this);
    if (money) this.txt_num.text = `获得${money}元充值金`;
    this.txt_tip.caption = isFirst ? '首充好礼' : '每日好礼';
    this.txt_tip.source = isFirst ? 'freegift_txt4' : 'freegift_txt3';
    this.txt_left.html = `再充${lit(missing)}元，可领${lit(box)}元宝箱`;
  }
}

/** The third number: the window to which the invitation to the privilege of the pet leads. */
const petWindow = setting(99001, numbers());
const NoticeBuyPetDialogSkin = skin('NoticeBuyPetDialogSkin', {
  frame: 'dialog',
  title: '灵宠特权',
  w: 420,
  h: 330,
  parts: {
    img_stage: { source: 'ui:stage:fox-head', at: [16, 60], w: 388, h: 150, touch: false },
    lab_recharge: { at: [16, 220], w: 388, h: 28, size: 16, align: 'center', valign: 'middle' },
    btn_go1: { at: [40, 262], w: 150, h: 44, look: 'next', text: '查看特权' },
    btn_go: { at: [230, 262], w: 150, h: 44, look: 'main', text: '立即获取' },
  },
});

/** Invites to the privilege of the pet. */
export class NoticeBuyPetDialog extends withSkin(PopUpBase, NoticeBuyPetDialogSkin) {
  protected override myCreated(): void {
    this.showRect();
    const lead = () => {
      uim.show(petWindow()[2] ?? 0);
      this.closeUI();
    };
    this.addAutoEventListener(() => {
      gd.goalVipData.showEffLv = 1;
      lead();
    }, this.btn_go);
    this.addAutoEventListener(lead, this.btn_go1);
  }

  override refr(): void {
    this.lab_recharge.html = lit(`当前充值${gd.recharge.allChargeState}/10元`);
  }
}

/** The two buttons below the news of the special boss: what each says, and the row of `deliver` to which it leads. */
const bossWays = setting(38602, lists('&', named('words#deliver', texts())));
/** The news of the special boss; {0} is how long it still lives. */
const bossWords = setting(38603, text);
const SpecialActivityAlertSkin = skin('SpecialActivityAlertSkin', {
  frame: 'dialog',
  title: '首领现世',
  w: 420,
  h: 260,
  parts: {
    txt_desc: { at: [30, 70], w: 360, h: 96, size: 16, align: 'center', valign: 'middle', wrap: true },
    btn_cancel: { at: [40, 188], w: 150, h: 44, look: 'next' },
    btn_agree: { at: [230, 188], w: 150, h: 44, look: 'main' },
  },
});

/** A great boss lives for a while: how long still, and two ways to it. */
export class SpecialActivityAlert extends withSkin(PopUpBase, SpecialActivityAlertSkin) {
  /** Until when it lives, in seconds; 0 when it had gone before the window opened. */
  private end = 0;

  protected override myCreated(): void {
    this.showRect();
    for (const [at, button] of [this.btn_cancel, this.btn_agree].entries()) {
      const [label = '', place = ''] = bossWays()[at] ?? [];
      button.label = label;
      this.addAutoEventListener(() => {
        Logic.deliverToFindNpc(Number.parseInt(place, 10));
        this.closeUI();
      }, button);
    }
    this.eachSecond(() => {
      if (!this.end) return;
      this.showTime();
      if (this.secondsLeft <= 0) this.closeUI();
    });

    this.hear(gd.activity, { specialBoss: () => (gd.activity.specialActivityBossAlive ? this.refr() : this.closeUI()) });
  }

  private get secondsLeft(): number {
    return this.end && Math.max(0, Math.floor(this.end - DateUtil.serverNow() / 1000));
  }

  override refr(): void {
    this.end = gd.activity.specialActivityBossAlive ? (gd.activity.specialActivityBossEndTime ?? 0) : 0;
    this.showTime();
  }

  private showTime(): void {
    this.txt_desc.html = StringUtil.substitute(bossWords(), DateUtil.getLeftTimeStr3(this.secondsLeft));
  }
}
