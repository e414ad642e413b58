import { rowsOf } from '../../../../config/cm';
import { cm, gd } from '../../../../core/live';
import { js_gameVars } from '../../../../core/settings';
import { skin, withSkin } from '../../../../engine/skin';
import { activityIdOf } from '../../../../ui/activityOf';
import { payFor } from '../../purchase';
import { OFFER, OfferWindow, offerWindowParts } from '../OfferWindow';
import { type Assistant, showStanding } from './subscription';

const USUAL = 550_205;

const AIAssistActivitySkin = skin('AIAssistActivitySkin', {
  ...OFFER,
  parts: {
    ...offerWindowParts,
    txt_left: { at: [32, 322], w: 330, h: 28, size: 16, valign: 'middle' },
    txt_tip: { at: [32, 322], w: 330, h: 28, text: '助手期间，多项功能另有加成', valign: 'middle' },
  },
});

/** An assistant that helps for a while. */
export class AIAssistActivity extends withSkin(OfferWindow, AIAssistActivitySkin) {
  private assistant: Assistant | undefined;

  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.activity, { assistants: this.updateInfo });
  }

  protected override get activityId(): number {
    return activityIdOf(this, USUAL);
  }

  override refr(): void {
    this.assistant ??= rowsOf(cm.activityai[this.activityId])[0];
    super.refr();
    gd.activity.see(USUAL, () => gd.angler.immediatelyCheck('checkAiAssistHint'));
  }

  protected override updateInfo(): void {
    const { assistant } = this;
    this.btn_buy.visible = assistant !== undefined;
    if (!assistant) return;
    const { zsReward, txt, money, effects } = assistant;
    this.showReward(zsReward);
    this.txt_desc.html = txt;
    this.txt_limit.text = money && !js_gameVars.WXGS ? `原价：${money}元` : '';
    this.showEffect(effects);
    const standing = showStanding(assistant, this.btn_buy, this.txt_left);
    this.txt_tip.visible = standing === 'new';
    if (js_gameVars.WXGS) this.btn_buy.visible = false;
  }

  protected override buy(): void {
    payFor(this.assistant?.recharge ?? 0);
  }
}
