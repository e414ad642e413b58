import { callPage, isMiniGame } from '../core/host';
import { js_gameVars } from '../core/settings';
import { Component } from '../engine/Component';
import { clock } from '../engine/clock';
import { load } from '../engine/resources';
import { skin, withSkin } from '../engine/skin';
import { AgreementPanel } from './AgreementPanel';
import { Background } from './Background';
import { AGREEMENT_LINKS } from './Consent';
import { EnterGameInstance } from './EnterGameInstance';
import { shell } from './namespace';
import { readObject, textOf } from './operator';
import { QFPlatformManager } from './QFPlatformManager';
import { RoleScreen, type RoleVariant } from './role/RoleScreen';
import { roleParts } from './role/roleParts';
import { SceneManager } from './SceneManager';
import { SelectServerScene } from './SelectServerScene';
import { roleScenery } from './scenery';
import { showPainted } from './showPainted';
import { readZones } from './TalkToPhp';
import { ZaraMessageHandler } from './ZaraMessageHandler';

const STRAIGHT_CHANNEL = 231;
/** The narrowest part of the screen that must be seen. */
const LEAST_WIDTH = 950;
const GREEN = 0x00ff00;

const CreateRoleSkin = skin('CreateRoleSkin4', {
  w: 1136,
  h: 640,
  parts: {
    ...roleParts,

    // A code that the zone may ask for
    grp_jhm: { in: 'create_grp', at: [34, 436], w: 300, h: 124, visible: false },
    img_jhm: { in: 'grp_jhm', source: 'ui:input', w: 300, h: 124 },
    txt_notice: { in: 'grp_jhm', at: [14, 8], w: 272, h: 56, wrap: true, size: 22, color: 0xff0000, stroke: 1, valign: 'middle' },
    txt_jhm: { kind: 'input', in: 'grp_jhm', at: [12, 70], w: 178, h: 44, prompt: '请输入激活码' },
    btn_tj: { in: 'grp_jhm', at: [198, 70], w: 90, h: 44, text: '提交', look: 'next' },

    // The terms, when the zone choice was passed over
    hw_tipsGro: { kind: 'group', at: [310, 622], w: 420, h: 18 },
    btn_hw_check: { kind: 'check', in: 'hw_tipsGro', at: [0, -3] },
    txt_hw_tips: { in: 'hw_tipsGro', at: [30, 0], size: 13, stroke: 1.3 },
    gro_hw_not_agree: { w: 420, h: 200, horizontalCenter: 0, verticalCenter: 0, visible: false },
    img_agree: { in: 'gro_hw_not_agree', source: 'ui:frame.plain', w: 420, h: 200 },
    txt_agree: { in: 'gro_hw_not_agree', at: [30, 46], w: 360, align: 'center', size: 17, text: '请先阅读并同意用户协议和隐私政策' },
    btn_closeHwTip: { in: 'gro_hw_not_agree', horizontalCenter: 0, bottom: 26, w: 130, text: '知道了', look: 'main' },
  },
});

/** The create-role screen of the login shell. */
export class CreateRoleUICtrl4 extends withSkin(Component, CreateRoleSkin) implements RoleVariant {
  private readonly ground = new Background('', roleScenery);
  private readonly agreements = new AgreementPanel();
  private role!: RoleScreen;
  /** Whether the zone asks for an activation code. */
  invite = false;

  // What this screen does differently from the one within the game
  readonly randomSex = true;
  readonly subGames = true;
  readonly startsByPanel = true;
  readonly countdown = !!js_gameVars.createTime;

  get lastRole() {
    return js_gameVars.createRoleMsg?.lastLoginUid;
  }
  get zoneName(): string {
    return js_gameVars.WXGS || js_gameVars.powerTRS ? '' : String(js_gameVars.qufunameshow ?? '');
  }

  protected override createChildren(): void {
    this.addChildAt(this.ground, 0);
    this.addChild(this.agreements);
    this.role = this.keep(new RoleScreen(this, this));
    this.btn_tj.on('tap', () => this.role.putcreaterole());
    this.btn_closeHwTip.on('tap', () => this.hideProHWTip());
    this.showTerms();
    this.showInvite();
    void this.role.build().then(() => this.enterStraight());
    showPainted(this.children.filter(part => part !== this.ground));
    const { username, roleid, platform, serverid } = js_gameVars;
    callPage('apiEnterCreateRoleView', username, roleid, Math.floor(clock.now), platform, serverid);
  }

  /** Test builds start at once, and one channel creates the first role without asking. */
  private enterStraight(): void {
    const { skipServer, zaraTest, debug, channel, createRoleMsg } = js_gameVars;
    if (this.disposed || !createRoleMsg) return;
    if (skipServer && zaraTest && debug) this.role.startgame();
    if (Number(channel) !== STRAIGHT_CHANNEL || createRoleMsg.roleName1 || createRoleMsg.roleName2) return;
    console.log('straightEnter');
    this.role.createByItself();
  }

  /** The zone asks for a code; the operator may say where to get one. */
  private showInvite(): void {
    this.invite = !!js_gameVars.createRoleMsg?.needActiveCode;
    this.grp_jhm.visible = this.invite;
    if (!this.invite) return;
    void load(`${js_gameVars.APIlocation}every/forbidcreate.php?pid=${js_gameVars.platform}`, 'text').then(answer => {
      const text = answer.ok ? textOf(readObject(answer.data)?.str) : '';
      if (!text || this.disposed) return;
      console.log(text);
      this.txt_notice.text = text;
    });
  }

  /** The player came straight here, so the terms must be agreed to on this screen. */
  isCheckOpenAndDirectToRole(): boolean {
    return !!js_gameVars.showCreateGX && !!js_gameVars.hwShowProtect && shell.curAutoSrEnter;
  }

  private showTerms(): void {
    const asked = this.isCheckOpenAndDirectToRole();
    this.hw_tipsGro.visible = asked;
    if (!asked) return;
    this.hw_tipsGro.x += 50;
    const link = (text: string, href: string) => ({ text, href, color: GREEN, underline: true });
    this.txt_hw_tips.runs = [
      { text: '我已仔细阅读并同意' },
      link('用户协议', 'click_user'),
      { text: '和' },
      link('隐私保护政策', 'click_private'),
      ...(js_gameVars.childPrivacyProtect || js_gameVars.subPackId ? [{ text: ' ' }, link('儿童隐私政策', 'click_childprivate')] : []),
    ];
    this.txt_hw_tips.on('link', ({ href }) => this.agreements.showPro(AGREEMENT_LINKS[href]!));
  }

  hideProHWTip(): void {
    this.gro_hw_not_agree.visible = false;
  }

  mayStart(): boolean {
    if (!this.isCheckOpenAndDirectToRole() || this.btn_hw_check.selected) return true;
    this.gro_hw_not_agree.visible = true;
    return false;
  }

  refusesRoles(): boolean {
    return !!js_gameVars.canCtRole;
  }

  /** A mini-game host looks at the name first; one that it rejects is not sent. */
  createRole(name: string, sex: number, career: number): void {
    js_gameVars.createRoleName = name;
    const send = () => ZaraMessageHandler.sendReqTemporaryCreateRoleMessage(name, sex, career, this.txt_jhm.text);
    if (isMiniGame()) QFPlatformManager.Instance.zaRaMsgCheck(name, send);
    else send();
  }
  createByItself(name: string, sex: number, career: number): void {
    js_gameVars.createRoleName = name;
    ZaraMessageHandler.sendReqCreateRoleMessage(name, sex, career);
  }
  askName = ZaraMessageHandler.sendReqRandomNameMessage;
  enter = ZaraMessageHandler.sendReqTryEnterGameMessage;

  /** Back to the choice of zones, which nobody has read yet when the host has named the zone. */
  leave(): void {
    EnterGameInstance.Instance.leave();
    if (shell.lastLoginList) SceneManager.Instance.changeScene(SelectServerScene);
    else readZones();
  }
  help(): void {
    this.role.tip('请联系客服');
  }

  setinfo(): void {
    this.role.setinfo();
  }
  updateName(): void {
    this.role.takeName(js_gameVars.createRoleMsg?.randomRoleName ?? '');
  }
  errtips(text: string): void {
    this.role.tip(text);
  }
  invitetips(text: string): void {
    this.role.tip(text);
    this.txt_jhm.setFocus();
  }

  /** Fits the height; on a narrow stage the middle part fits the width. */
  onResize(width: number, height: number): void {
    const scale = Math.min(height / 640, width / LEAST_WIDTH);
    this.scale = scale;
    this.setPosition(Math.floor((width - 1136 * scale) / 2), Math.floor((height - 640 * scale) / 2));
    this.ground.fit(Math.ceil(width / scale), Math.ceil(height / scale));
    this.ground.setPosition(-this.x / scale, -this.y / scale);
    this.role.fit(width / scale);
  }
}
