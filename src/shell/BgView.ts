import { bridge } from '../core/bridge';
import { isMiniGame, reloadPage } from '../core/host';
import { js_gameVars } from '../core/settings';
import { Clip } from '../engine/Clip';
import { Component } from '../engine/Component';
import type { Events } from '../engine/events';
import { horizontal } from '../engine/layouts';
import { skin, withSkin } from '../engine/skin';
import { stopTweens, tween } from '../engine/tween';
import { AgreementPanel } from './AgreementPanel';
import { showAgeNotice } from './ageNotice';
import { Background } from './Background';
import { AGREEMENT_LINKS, Consent } from './Consent';
import { channelBackground } from './channelPicture';
import { clipSheet } from './clips';
import { EnterGameInstance } from './EnterGameInstance';
import { HEALTH_ADVICE } from './LoadingView';
import type { NServerData } from './NServerData';
import { type OperatorNotice, shell } from './namespace';
import { QFPlatformManager } from './QFPlatformManager';
import { SceneManager } from './SceneManager';
import { loginMiddle, loginScenery } from './scenery';
import { shadeBehind } from './shade';
import { enterSkippedZone } from './skipServer';
import { startLight } from './startLight';

/** Pictures of the badges beside a zone's name, by its show state. */
export const BADGES: Record<number, readonly [string | null, string | null]> = {
  1: ['zara_state2_png', 'zara_new_png'],
  2: ['zara_state2_png', null],
  3: ['zara_state3_png', 'zara_hot_png'],
  4: ['zara_state4_png', null],
  5: [null, null],
};

const COOLDOWN = 2000;
const CLOSED: OperatorNotice = { id: 0, title: '维护中', desc: '该区服正在维护，暂时不能进入。<br>请稍后再来，或选择其他区服。' };
const LINK = '#9ADBFF';

const key = (silhouette: string) => ({ source: `ui:key.off:${silhouette}`, w: 46, h: 46 });
const caption = { w: 80, size: 13, bold: true, color: '#F4EAD3', align: 'center', stroke: 1.6 } as const;
const small = { look: 'quiet', w: 84, h: 32 } as const;

const BgSkin = skin('BgViewSkin', {
  parts: {
    txt_name: { size: 92, font: 'brush', color: '#FFF7E2', stroke: 3, strokeColor: '#17333F' },
    txt_motto: { size: 17, font: 'title', color: '#F4EAD3', stroke: 1.5, letterSpacing: 4 },

    // The zone and the way in
    group_1: { w: 300, h: 52, bottom: 110, touch: true },
    img_zone: { in: 'group_1', source: 'ui:input', w: 300, h: 52 },
    txt_server1: { in: 'group_1', at: [20, 0], w: 200, h: 52, valign: 'middle', size: 18, bold: true },
    grp_badges: { in: 'group_1', right: 16, verticalCenter: 0, layout: horizontal({ gap: 4 }) },
    bit_state1: { in: 'grp_badges', w: 40, h: 18 },
    bit_state2: { in: 'grp_badges', w: 40, h: 18 },
    txt_refer: { size: 14, stroke: 1.4, bottom: 178 },
    btn_start: { w: 200, h: 56, bottom: 54, text: '进入游戏', look: 'main' },
    txt_tips: { bottom: 204, text: '正在进入，请稍候', color: '#FFF0C4', stroke: 1.4, horizontalCenter: 0, visible: false },

    // The terms
    hw_tipsGro: { kind: 'group', w: 480, h: 24, bottom: 22 },
    txt_terms: { in: 'hw_tipsGro', at: [86, 1], size: 14, stroke: 1.4 },
    txtLoadingWords: { kind: 'label', size: 11, color: '#E1DAC0', stroke: 1.2, bottom: 2 },

    // Help on the left
    btn_notice: { kind: 'image', ...key('scroll-unfurled'), left: 17, bottom: 147 },
    txt_notice: { ...caption, left: 0, bottom: 126, text: '公告' },
    img_service: { ...key('shaking-hands'), left: 17, bottom: 83 },
    txt_service: { ...caption, left: 0, bottom: 62, text: '客服' },
    img_slts: { left: 17, top: 17, w: 46, h: 58 },

    // The account and repairs, for the app
    grp_account: { right: 16, top: 12, layout: horizontal({ gap: 8 }) },
    btn_refresh: { in: 'grp_account', text: '刷新', ...small },
    btn_reUpdate: { in: 'grp_account', text: '修复', ...small },
    btn_changeId: { in: 'grp_account', text: '切换账号', ...small, w: 104 },
    btn_logout: { in: 'grp_account', text: '退出', ...small },

    gro_reupdate: { w: 420, h: 200, horizontalCenter: 0, verticalCenter: 0, visible: false },
    img_reupdate: { in: 'gro_reupdate', source: 'ui:frame.plain', w: 420, h: 200 },
    txt_reupdate: { in: 'gro_reupdate', at: [30, 40], w: 360, align: 'center', size: 17, text: '重新下载游戏文件，修复无法进入的问题？' },
    btn_reupdate_close: { in: 'gro_reupdate', left: 50, bottom: 26, w: 130, text: '取消', look: 'quiet' },
    btn_reupdat_true: { in: 'gro_reupdate', right: 50, bottom: 26, w: 130, text: '修复', look: 'main' },

    gro_slts: { w: 480, h: 220, horizontalCenter: 0, verticalCenter: 0, visible: false },
    img_sltsBg: { in: 'gro_slts', source: 'ui:frame.plain', w: 480, h: 220 },
    txt_slts: { in: 'gro_slts', at: [32, 36], w: 416, wrap: true, size: 15, pitch: 24 },
    btn_closeSlts: { in: 'gro_slts', right: -10, top: -10, look: 'close' },

    gro_hw_not_agree: { w: 420, h: 200, horizontalCenter: 0, verticalCenter: 0, visible: false },
    img_agree: { in: 'gro_hw_not_agree', source: 'ui:frame.plain', w: 420, h: 200 },
    txt_agree: { in: 'gro_hw_not_agree', at: [30, 46], w: 360, align: 'center', size: 17, text: '请先阅读并同意用户协议和隐私政策' },
    btn_closeHwTip: { in: 'gro_hw_not_agree', horizontalCenter: 0, bottom: 26, w: 130, text: '知道了', look: 'main' },
  },
});

/** The zone choice: which zone the start button enters, and everything one may want before. */
export class BgView extends withSkin(Component, BgSkin) {
  private readonly ground = new Background(channelBackground(shell.g_EnterGameBG, 'enter', js_gameVars.bgImg), loginScenery);
  private readonly agreements = new AgreementPanel();
  private consent!: Consent;
  private clickcd = 0;
  /** The middle of what leads into the game: it moves aside for the zone list. */
  private middle: number | null = null;

  /** What the scene opens over this view. */
  constructor(
    private readonly openSelectView: () => void,
    private readonly openNoticeView: (first?: OperatorNotice) => void,
  ) {
    super();
  }

  protected override createChildren(): void {
    this.addChildAt(this.ground, 0);
    this.addChild(this.agreements);
    this.txt_name.text = globalThis.document?.title ?? '';
    this.txt_motto.text = globalThis.document?.querySelector<HTMLMetaElement>('meta[name=description]')?.content ?? '';
    this.txtLoadingWords.text = HEALTH_ADVICE;
    this.consent = new Consent(this.hw_tipsGro);
    this.showTerms();
    this.showZone();
    showAgeNotice(this);
    shadeBehind(this.gro_hw_not_agree);
    this.img_service.visible = this.txt_service.visible = QFPlatformManager.Instance.hasService;
    this.showAccountButtons();
    void this.lightStart();

    const { Instance: host } = QFPlatformManager;
    const start = () => this.onStart();
    this.btn_start.on('tap', () => (isMiniGame() ? host.login(() => host.askEnterServer(start)) : start()));
    this.group_1.handCursor = true;
    this.group_1.on('tap', this.onChnageQu, this);
    for (const names of [this.txt_server1, this.txt_refer]) names.on('link', this.onLink, this);
    this.btn_notice.on('tap', () => this.openNoticeView());
    EnterGameInstance.Instance.closed = () => this.openNoticeView(CLOSED);
    this.img_service.on('tap', this.onlineService, this);
    this.btn_closeHwTip.on('tap', () => (this.gro_hw_not_agree.visible = false));
    if (js_gameVars.skipServer) enterSkippedZone(js_gameVars.skipServer);
  }

  private showTerms(): void {
    const link = (text: string, href: string) => ({ text, href, color: LINK });
    this.txt_terms.runs = [
      { text: '我已阅读并同意 ' },
      link('《用户协议》', 'click_user'),
      { text: ' 和 ' },
      link('《隐私政策》', 'click_private'),
      ...(js_gameVars.childPrivacyProtect || js_gameVars.subPackId ? [link(' 《儿童隐私政策》', 'click_childprivate')] : []),
      ...(js_gameVars.logoutTxt || js_gameVars.subPackId ? [link(' 《第三方共享》', 'click_thirdshare')] : []),
    ];
    this.txt_terms.on('link', ({ href }) => this.agreements.showPro(AGREEMENT_LINKS[href]!));
  }

  /** The zone that the start button enters: the last one played, else the recommended one. */
  private get zone(): NServerData | undefined {
    const { oldPlayerRefer, lastLoginList, isIOSbuild, refer } = shell;
    if (!oldPlayerRefer && lastLoginList?.[0] && !isIOSbuild) return lastLoginList[0];
    return refer.zara_id ? refer : undefined;
  }

  showZone(): void {
    const { zone } = this;
    const name = { text: zone?.zara_name ?? '点击选择区服', color: '#FFF0C4', href: 'lastLoginList' };
    this.txt_server1.runs = zone ? [{ text: '已选  ', color: '#9AA7A3' }, name] : [name];
    this.setBItState(zone?.show_state ?? 5);
    const { refer } = shell;
    const isOther = zone && refer.zara_id && refer.zara_id !== zone.zara_id;
    this.txt_refer.runs = isOther ? [{ text: '推荐新区 ' }, { text: `${refer.zara_name} ›`, color: LINK, href: 'refer' }] : [];
  }

  setBItState(state: number): void {
    const badges = BADGES[state];
    if (!badges) return;
    [this.bit_state1, this.bit_state2].forEach((image, i) => {
      image.source = badges[i]!;
      image.visible = badges[i] !== null;
    });
  }

  private showAccountButtons(): void {
    const { isAdroid } = js_gameVars;
    this.btn_refresh.visible = this.btn_reUpdate.visible = !!isAdroid || isMiniGame();
    this.btn_changeId.visible = this.btn_logout.visible = !!isAdroid;
    this.btn_refresh.once('tap', this.refresh, this);
    for (const part of [this.btn_reUpdate, this.btn_reupdate_close, this.btn_reupdat_true])
      part.on('tap', ({ currentTarget }) => this.reUpdate(currentTarget.name));
    this.btn_changeId.on('tap', () => bridge.call('1003'));
    this.btn_logout.on('tap', () => bridge.call('1099'));
  }

  private async lightStart(): Promise<void> {
    const { sheet } = await clipSheet('startbtn_eff', startLight);
    if (this.disposed) return sheet.destroy();
    const light = new Clip(sheet);
    light.setPosition(-15, -10);
    light.scaleX = 1.8;
    light.scaleY = 1.2;
    light.additive = true;
    this.btn_start.addChildAt(light, 1); // under the words
    this.btn_start.once('removed', () => sheet.destroy());
    light.play();
  }

  /** Consent and account come before everything that leads into a zone. */
  private get ready(): boolean {
    if (Consent.missing) {
      this.gro_hw_not_agree.visible = true;
      return false;
    }
    if (js_gameVars.loginout) {
      bridge.call('1010');
      console.log('账号为空');
      return false;
    }
    return true;
  }

  onStart(): void {
    if (!this.ready) return;
    if (this.clickcd) {
      this.txt_tips.visible = true;
      return;
    }
    this.clickcd = this.after(COOLDOWN, () => {
      this.clickcd = 0;
      this.txt_tips.visible = false;
    });
    const { zone } = this;
    if (!zone) return this.openSelectView();
    console.log(`进入服务器--${zone === shell.refer ? 'refer' : 'lastLoginList'}`);
    EnterGameInstance.Instance.enterGame(zone);
  }

  onChnageQu(): void {
    if (this.ready) this.openSelectView();
  }

  onLink({ href, touch }: Events['link']): void {
    touch.stop();
    if (href !== 'refer') this.onChnageQu();
    else if (this.ready) EnterGameInstance.Instance.enterGame(shell.refer);
  }

  /** Starts the shell anew. */
  refresh(): void {
    if (js_gameVars.isAdroid) bridge.call('1008');
    if (isMiniGame()) QFPlatformManager.Instance.reload('请重启游戏');
    else reloadPage();
  }

  reUpdate(button: string): void {
    this.gro_reupdate.visible = button === 'btn_reUpdate' && !this.gro_reupdate.visible;
    if (button !== 'btn_reupdat_true') return;
    bridge.call('1025');
    if (js_gameVars.isWX || js_gameVars.isTT) QFPlatformManager.Instance.repair();
  }

  onlineService(): void {
    const button = this.img_service;
    stopTweens(button);
    button.scale = 1;
    tween(button)
      .to({ scale: 0.9 }, 100)
      .call(() => {
        button.scale = 1;
        QFPlatformManager.Instance.doOptionByType({ typeId: 1 });
      });
  }

  /** Makes room for the zone list: what leads into the game stands below it. */
  lean(middle: number | null): void {
    this.middle = middle;
    this.place();
  }

  private place(): void {
    const { width, height } = this;
    this.ground.fit(width, height);
    const { safeLeft, safeRight } = SceneManager.Instance._stage;
    for (const part of [this.btn_notice, this.img_service, this.img_slts]) part.left = 17 + safeLeft;
    for (const part of [this.txt_notice, this.txt_service]) part.left = safeLeft;
    this.grp_account.right = 16 + safeRight;
    const left = loginMiddle(width);
    this.txt_name.setPosition(left - this.txt_name.textWidth / 2, 14);
    this.txt_motto.setPosition(left - this.txt_motto.textWidth / 2, 134);
    const aside = this.middle !== null;
    const middle = this.middle ?? width / 2;
    const inRow = aside ? [middle - 254, middle + 56] : [middle - 150, middle - 100];
    this.group_1.x = inRow[0]!;
    this.group_1.bottom = aside ? 56 : 120;
    this.btn_start.x = inRow[1]!;
    this.hw_tipsGro.x = Math.round(middle - 70 - this.txt_terms.textWidth / 2);
    this.txt_refer.visible = !aside;
    this.txt_refer.x = middle - this.txt_refer.textWidth / 2;
    this.txtLoadingWords.x = (width - this.txtLoadingWords.textWidth) / 2;
  }

  protected override sizeChanged(): void {
    super.sizeChanged();
    if (this.consent) this.place();
  }
}
