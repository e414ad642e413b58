import type { ActiveButtonRow, ActivityRow } from '../../config/rows';
import { splitNum } from '../../config/split';
import { Capability } from '../../core/Capability';
import { vipBubble } from '../../core/doors';
import { cm, gd, mStage, ncm, reminders, tips } from '../../core/live';
import { js_gameVars, Vars } from '../../core/settings';
import type { Touch } from '../../engine/events';
import { IconReceiveModel } from '../../net/modules/IconReceiveModel';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import { hasMoved } from '../hasMoved';
import { loop } from '../loop';
import { ButtonClock } from './ButtonClock';
import { ButtonFace, GREEN, MIDDLE } from './ButtonFace';
import { tapButton } from './buttonTaps';
import { firstText, nextText, textEnded } from './buttonTexts';
import { host } from './host';

/** Buttons that are made for one announced activity have numbers from here on. */
const FIRST_ADVANCE = 999_999;
export const ICON_BOX = 100;
const SUPER_VIP = 100_003;
const HELD_PLATFORM = '112';

/** Pictures with an animation around them. */
const SHINING = [577, 71, 4612];
/** Their caption stands a little higher. */
const HIGHER = [17, 1025, 20];
/** Their countdown is shorter. */
const OFFERS = [100_196, 100_197];

/** One button of the home screen, made from its row: it opens what the row names, and tells how long that lasts. */
export class ActiveButton extends ButtonFace {
  /** The button stands in the icon box. */
  _isBoxIcon = false;
  /** At the end of the countdown the grid asks for all buttons anew. */
  timeRemove = false;
  /** The activity that the button leads to. */
  readonly actMsg: ActivityRow | undefined;
  /** Where the finger began. */
  private grip?: Touch;
  readonly time = this.keep(
    new ButtonClock(
      left => this.addDescTxt(Html.str(this.timeText(left), GREEN)),
      () => textEnded(this),
    ),
  );

  constructor(readonly btnMsg: ActiveButtonRow) {
    super(ButtonFace.pictureOf(btnMsg), btnMsg.name ?? '');
    const { id, icon, group, text, tips: hover, data } = btnMsg;
    const activity = splitNum(data)[1];
    this.actMsg = activity ? cm.activitys[activity] : undefined;
    if (SHINING.includes(Number(icon))) loop(this, 'activeButtonEff', [-50, -50], MIDDLE);
    this.showEffect(this.glows());
    if (!group && text) this.addDescTxt(text);
    firstText(this);
    if (isActAdvance(id)) reminders?.activeDatingBtn(this);
    if (hover && !Capability.mobileUI) {
      this._imag.on('over', ({ stageX, stageY }) => tips.showTips(5, hover, 3, stageX, stageY));
      this._imag.on('out', () => tips.closeTip());
    }
    if (id === 100_087 || id === 100_088) this.reportSeen();
  }

  /** Whether a light shows that the player should look here. */
  private glows(): boolean {
    const { id, effect = 0 } = this.btnMsg;
    if (effect === 2 && !gd.activity.grouptimes[id]) return true;
    return (effect > 0 && effect !== 2) || (id === SUPER_VIP && String(Vars.platform) === '100') || (id === 1003 && Vars.$channel === 5);
  }

  private reportSeen(): void {
    const { selvanInfo, dataClickReport } = host();
    if (selvanInfo?.icon_type) dataClickReport?.(selvanInfo.icon_type, 1);
  }

  private timeText(left: number): string {
    return OFFERS.includes(this.btnMsg.id) ? DateUtil.getTimeLeft1(left) : DateUtil.getTimeStrHMS(left);
  }

  override addDescTxt(text: string, x?: number, y = HIGHER.includes(this.btnMsg.id) ? 35 : undefined): void {
    super.addDescTxt(text, x, y);
  }

  /** Brings a live caption up to date. */
  updateText(): void {
    nextText(this);
  }

  /** Shows another picture of the button's series. */
  changeIcon(suffix: string, words = this._imag.caption): void {
    this._imag.caption = words;
    if (!host().getActiveBtnImageUrl?.(this.btnMsg.id)) this._imag.source = `actbtn_up_${suffix}`;
  }

  /** The bubble of the super-VIP service beside the button. */
  showSuperVipSpecial(on: boolean): void {
    if (!on || String(Vars.platform) !== HELD_PLATFORM || gd.player.ss_hasShowVipSpecial) return;
    const { x, y } = this.localToGlobal();
    vipBubble.open({ url: host().ss_ControlData?.vip_user_remind_bubble_image ?? '', x: x - 150, y: y + 30 });
  }

  protected override onBegin(touch: Touch): void {
    super.onBegin(touch);
    this.grip = touch;
    this._imag.on('move', this.mouseDown, this);
  }
  protected override onEnd(): void {
    super.onEnd();
    this._imag.off('move', this.mouseDown, this);
  }

  /** A drag puts the button into the icon box, or takes it out. */
  private mouseDown(touch: Touch): void {
    if (!this.grip || !hasMoved(this.grip, touch)) return;
    this._imag.off('move', this.mouseDown, this);
    const { id, move } = this.btnMsg;
    const { InBtnBoxDialog: boxOpen } = gd.player;
    const stays = !gd.player.checkInIconBox(id) && (id >= FIRST_ADVANCE || id === ICON_BOX || !boxOpen || move);
    if (stays && !(boxOpen && move)) return;
    mStage.touches.cancel(touch.id);
    if (stays) return ncm.err('该图标不可拖动');
    if (id === SUPER_VIP && String(Vars.platform) === HELD_PLATFORM && js_gameVars.isWX) return;
    if (this._isBoxIcon) IconReceiveModel.ins().send3(id);
    else IconReceiveModel.ins().send1(id);
  }

  protected override onClickHandler(touch: Touch): void {
    touch.stop();
    tapButton(this);
  }

  /** The service has been looked at: its bubble goes. */
  seeSuperVip(): void {
    this.removeDescImg();
    if (this.btnMsg.id !== SUPER_VIP || String(Vars.platform) !== HELD_PLATFORM) return;
    gd.player.ss_hasShowSuperVip = true;
    vipBubble.close();
    gd.player.checkButton(SUPER_VIP);
  }
}

/** Whether a button announces an activity that is about to begin. */
export const isActAdvance = (id: number): boolean => gd.activity.isActAdvance(id) === true;
