import { agreed } from '../../core/Answer';
import { CallBack3 } from '../../core/callbacks';
import { isQuickGame } from '../../core/host';
import { alerts, platform } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import { Button } from '../../engine/Button';
import { AgreementPanel, getAgreementContent, TEXTS, type TextKind } from '../../shell/AgreementPanel';
import { AgreeType } from '../../shell/agreements';
import { textOf } from '../../shell/operator';

/** The agreements as the player reads them within the game, with the step that a text is about. */
export class AgreementSheet extends AgreementPanel {
  private readonly btnCancelPrivacy = new Button({ text: '撤回授权', w: 104, h: 34 });
  private readonly btn_logout = new Button({ text: '注销账号', w: 104, h: 34 });

  protected override createChildren(): void {
    super.createChildren();
    for (const button of [this.btnCancelPrivacy, this.btn_logout]) this.addChild(button).setPosition(16, 8);
    this.btnCancelPrivacy.on('tap', this.askToCancel, this);
    this.btn_logout.on('tap', () => platform.apiCancellation());
  }

  user(): void {
    this.read(AgreeType.USER);
  }
  privacy(): void {
    this.read(AgreeType.PRIVACY, js_gameVars.channelDrumlin !== undefined && !isQuickGame() ? this.btnCancelPrivacy : undefined);
  }
  child(): void {
    this.read(AgreeType.CHILD);
  }
  /** How an account ends. */
  ending(): void {
    this.read(AgreeType.THREE);
  }
  /** Ends the account: at once where the channel asks itself, else below the text about it. */
  cancelAccount(): void {
    if (js_gameVars.channelDrumlin) platform.apiCancellation();
    else this.read(AgreeType.THREE, this.btn_logout);
  }

  /** A text that is known opens at once, others are fetched. */
  private async read(kind: TextKind, step?: Button): Promise<void> {
    for (const button of [this.btnCancelPrivacy, this.btn_logout]) button.visible = button === step;
    this.close();
    const { setting } = TEXTS[kind];
    const known = js_gameVars[setting];
    if (known) return this.open(kind, known, kind === AgreeType.PRIVACY);
    const record = await getAgreementContent();
    if (record && !this.disposed) this.open(kind, textOf(record[setting]), true);
  }

  protected override linkProtect(): void {
    this.fill(js_gameVars.logoutTxt ?? '', true);
  }

  private askToCancel(): void {
    const answer = new CallBack3(choice => agreed(choice) && platform.apiCancelPrivacy());
    alerts.showAlert('如您撤回隐私协议，将无法体验游戏全部功能', '提示', ['取 消', '确 定'], answer);
  }
}
