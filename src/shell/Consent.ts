import { bridge } from '../core/bridge';
import { js_gameVars } from '../core/settings';
import type { Group } from '../engine/Group';
import { Image } from '../engine/Image';
import { getAgreementContent } from './AgreementPanel';
import { AgreeType, CheckType } from './agreements';
import { shell } from './namespace';

const [EMPTY, TICKED] = ['img/sel_no.png', 'img/sel_yes.png'];
const [REFUSED, AGREED] = ['1', '2'];

/** The links of the consent line, by what they open. */
export const AGREEMENT_LINKS: Record<
  string,
  typeof AgreeType.USER | typeof AgreeType.PRIVACY | typeof AgreeType.CHILD | typeof AgreeType.THREE
> = {
  click_user: AgreeType.USER,
  click_private: AgreeType.PRIVACY,
  click_childprivate: AgreeType.CHILD,
  click_thirdshare: AgreeType.THREE,
};

/** The tick box with which the player agrees to the terms; once he has, his choice stands. The start button reads its state. */
export class Consent {
  readonly box = new Image(EMPTY, 22, 22);
  xySelected = false;

  constructor(line: Group) {
    this.box.setPosition(55, 1);
    this.box.handCursor = true;
    line.addChild(this.box);
    this.box.on('tap', this.clickCheckHW, this);
    if (shell.hasAnsweredTerms) this.setXYSelected(js_gameVars.hwShowProtect === AGREED);
    else this.begin(line);
  }

  /** The box begins as the host and the operator want it. */
  private begin(line: Group): void {
    const { channelDrumlin, defaultCheck, WXGS, isWX, isWXFirstIn, onlineCheck, subPackId } = js_gameVars;
    if (channelDrumlin) js_gameVars.hwShowProtect = REFUSED;
    if (defaultCheck === 1) js_gameVars.hwShowProtect = AGREED;
    if (defaultCheck === 0) js_gameVars.hwShowProtect = REFUSED;
    if ((WXGS && line.visible) || (isWX && isWXFirstIn)) js_gameVars.hwShowProtect = REFUSED;
    this.checkOnlineXieYi(onlineCheck);
    if (subPackId) void this.askFirstState();
  }

  /** The operator's record may say in which state the box begins. */
  private async askFirstState(): Promise<void> {
    const check = Number((await getAgreementContent())?.check);
    if (check && !shell.hasAnsweredTerms && !this.box.disposed) this.checkOnlineXieYi((js_gameVars.onlineCheck = check));
  }

  /** Applies what the operator wants; the box shows the state. */
  checkOnlineXieYi(wanted: number | string | undefined): void {
    const kind = Number(wanted) || CheckType.defalut;
    if (kind === CheckType.check) js_gameVars.hwShowProtect = AGREED;
    if (kind === CheckType.uncheck) js_gameVars.hwShowProtect = REFUSED;
    if (kind === CheckType.login_uncheck) js_gameVars.hwShowProtect = shell.lastLoginList?.length ? AGREED : REFUSED;
    this.setXYSelected(js_gameVars.hwShowProtect === AGREED);
  }

  setXYSelected(on: boolean): void {
    this.xySelected = on;
    this.box.source = on ? TICKED : EMPTY;
  }

  /** The player agrees, or takes it back. */
  clickCheckHW(): void {
    shell.hasAnsweredTerms = true;
    this.setXYSelected(!this.xySelected);
    js_gameVars.hwShowProtect = this.xySelected ? AGREED : REFUSED;
    bridge.call('1013', js_gameVars.hwShowProtect);
  }

  /** Whether the start has to wait for the player's consent. */
  static get missing(): boolean {
    const { hwShowProtect, needNotAgree, WXGS } = js_gameVars;
    return hwShowProtect === REFUSED && (Number(needNotAgree) !== 1 || !!WXGS);
  }
}
