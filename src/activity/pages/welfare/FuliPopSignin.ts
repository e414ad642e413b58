import { rowsOf } from '../../../config/cm';
import type { QiandaoRow } from '../../../config/rows';
import { cm, gd, ncm } from '../../../core/live';
import { Vars } from '../../../core/settings';
import { type RadioButton, RadioGroup } from '../../../engine/Button';
import { ItemRenderer } from '../../../engine/List';
import { horizontal, tile } from '../../../engine/layouts';
import { skin, withSkin } from '../../../engine/skin';
import { WelfareModel } from '../../../net/modules/WelfareModel';
import { flyToBag } from '../../../ui/flyToBag';
import { BagEquipRender } from '../../../ui/item/BagEquipRender';
import { UIEffect } from '../../../ui/marks';
import { UIBase } from '../../../ui/UIBase';
import { BoxUtil } from '../../../util/BoxUtil';
import { Html } from '../../../util/Html';
import { ink } from '../../../util/logic/colours';
import { DayState } from '../../FuliData';
import { PAGE } from '../head';

/** Only the app signs in. */
const APP = 2;
const inApp = (): boolean => Number(Vars.client) === APP;
const CLAIMED = 2;

const SigninDaySkin = skin('FuliSigninDaySkin', {
  frame: 'row',
  w: 82,
  h: 84,
  parts: {
    txt_day: { at: [4, 3], w: 74, h: 16, size: 13, align: 'center', valign: 'middle', color: '#9AA7A3' },
    item: { kind: 'item', at: [11, 20] },
    img_signed: { source: 'ui:seal', at: [8, 34], w: 66, h: 30, text: '已签', touch: false },
  },
});

/** A day of the round and its reward. */
class SigninDay extends withSkin(ItemRenderer<QiandaoRow>, SigninDaySkin) {
  protected override dataChanged(): void {
    const { id, reward } = this.data;
    const state = gd.fuli.qiandaoInfoDic[id];
    const signed = state === DayState.signed;
    this.txt_day.text = `第${this.itemIndex + 1}天`;
    this.item.data = BoxUtil.getItemOrBox(reward)[0];
    this.shining = state === DayState.open || state === DayState.missed;
    this.img_signed.visible = signed;
    this.item.alpha = signed ? 0.5 : 1;
  }
}

const sum = (x: number, y: number) => ({ kind: 'radio', look: 'row', at: [x, y], w: 100, h: 36 }) as const;
const FuliPopSigninSkin = skin('FuliPopSigninSkin', {
  ...PAGE,
  parts: {
    txt_count: { at: [4, 0], w: 300, h: 40, style: 'strong', valign: 'middle' },
    btn_checkin: { at: [464, 0], w: 140, h: 40, look: 'main', text: '签 到' },
    list_days: { at: [0, 46], w: 604, h: 346, scroll: 'down', cell: SigninDay, layout: tile({ columns: 7, gap: 5, rowGap: 3 }) },
    img_sum: { source: 'ui:inset', at: [0, 396], w: 604, h: 88 },
    btn_1: sum(8, 402),
    btn_2: sum(112, 402),
    btn_3: sum(8, 442),
    btn_4: sum(112, 442),
    list_reward: { at: [228, 410], w: 246, h: 60, scroll: 'sideways', cell: BagEquipRender, layout: horizontal({ gap: 6 }) },
    btn_get: { at: [484, 418], w: 108, h: 44, look: 'next', text: '领 取' },
    img_got: { source: 'ui:seal', at: [494, 418], w: 88, h: 44, text: '已领取', touch: false },
  },
});

/** The daily sign-in: a reward a day, and more for sums of days. */
export class FuliPopSignin extends withSkin(UIBase, FuliPopSigninSkin) {
  /** The day that can be signed now. */
  private signable: number | null = null;
  /** The sum whose reward was asked for. */
  private pending: number | null = null;
  private readonly sums = new RadioGroup();

  private get buttons(): RadioButton[] {
    return [this.btn_1, this.btn_2, this.btn_3, this.btn_4];
  }

  protected override myCreated(): void {
    for (const button of this.buttons) button.group = this.sums;
    this.listen(this.sums, 'change', () => this.showSum());
    this.addAutoEventListener(this.claim, this.btn_get);
    this.addAutoEventListener(this.signIn, this.btn_checkin);

    this.hear(gd.fuli, {
      signedIn: (data: { change: number }) => {
        if (data.change === CLAIMED && this.pending !== null) {
          flyToBag(this.list_reward);
          this.pending = null;
        }
        this.refr();
      },
    });
  }

  /** Another round has other days and other sums. */
  override refr(): void {
    const rows = rowsOf(cm.qiandaoLeiji).filter(row => row.round === gd.fuli.round);
    for (const [at, button] of this.buttons.entries()) {
      const row = rows[at];
      button.visible = row !== undefined;
      button.value = row?.id;
      button.label = `签到${row?.day}次`;
    }
    this.showDays();
    this.chooseSum();
  }

  private showDays(): void {
    const { round, qiandaoDay, qiandaoInfoDic, curIsQianDao } = gd.fuli;
    this.list_days.data = rowsOf(cm.qiandao).filter(row => row.round === round);
    this.txt_count.html = `已累计签到：${Html.str(`${qiandaoDay || 0}次`, ink.good)}`;
    const day = Object.entries(qiandaoInfoDic).find(
      ([id, state]) => (state === DayState.open && cm.qiandao[id]) || state === DayState.missed,
    );
    this.signable = day ? Number(day[0]) : null;
    this.btn_checkin.label = curIsQianDao ? '今日已签' : '签 到';
    this.btn_checkin.setLook(this.signable === null ? 'quiet' : 'main');
    this.updateUIEff(this.btn_checkin, this.signable !== null && inApp() ? UIEffect.BUTTON_EFF_RED : null);
  }

  /** Chooses the first sum whose reward wasn't claimed. */
  private chooseSum(): void {
    const rows = rowsOf(cm.qiandaoLeiji).filter(row => row.round === gd.fuli.round);
    this.sums.selectedValue = (rows.find(({ id }) => !gd.fuli.getGiftList.includes(id)) ?? rows[0])?.id;
    this.showSum();
    for (const button of this.buttons) this.updateHint(button, inApp() && gd.fuli.checkCurLeiji[Number(button.value)]);
  }

  private showSum(): void {
    const id = Number(this.sums.selectedValue);
    const got = gd.fuli.getGiftList.includes(id);
    this.list_reward.data = BoxUtil.getItemOrBox(cm.qiandaoLeiji[id]?.reward);
    this.btn_get.visible = !got;
    this.btn_get.enabled = !inApp() || gd.fuli.checkCurLeiji[id] === true;
    this.img_got.visible = got;
  }

  private claim(): void {
    if (!inApp()) return ncm.err('需微端登录才能领取');
    this.pending = Number(this.sums.selectedValue);
    WelfareModel.ins().send5(this.pending);
  }

  private signIn(): void {
    if (!inApp()) return ncm.err('需微端登录才能签到');
    if (this.signable !== null) WelfareModel.ins().send2(this.signable);
  }
}
