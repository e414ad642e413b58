import type { RechargeRow } from '../config/rows';
import { platformInfo, scannedPayment, wechatPayment } from '../core/doors';
import { callPage, offered } from '../core/host';
import { cm, gd, goLive, ncm, type Platform } from '../core/live';
import { js_gameVars, Vars } from '../core/settings';
import { PlatformModel } from '../net/modules/PlatformModel';
import type { In } from '../net/records';
import type { ReadyCodes } from '../settings/pay/payWindows';
import { DateUtil } from '../util/DateUtil';

type Call = (...args: unknown[]) => void;

/** What happens when the page lacks a function: a warning, a red line for the player as well, or nothing. */
const warn = (name: string) => console.warn(`platform=${Vars.platform}${name} 没有实现`);
const notOpen = (name: string) => {
  warn(name);
  ncm.err('功能未开启，敬请期待！');
};

/** Operations that only pass their arguments on to the page's function of the same name, or of the one that stands here. */
const ON_PAGE = {
  apiCancelPrivacy: { missing: warn },
  apiForeignUpdateEvent: { missing: warn },
  apiGetIsBindPhone: { missing: warn },
  apiSendVerifCode: { missing: warn },
  apiBindPhone: { missing: warn },
  apiPayReport: { missing: warn },
  apiPay: { missing: notOpen },
  openWindowsUrl: { missing: notOpen },
  apiLeaveGame: {},
  apiFocus: {},
  xyOpenLink: {},
  crazyFocusLink: {},
  apiShare: {},
  apiVerify: {},
  getIdentityUrl: {},
  appGetCopyText: { page: 'getCopyText' },
  appGetErWeiSD: { page: 'getErweiSD' },
  appSetRealName: { page: 'setRealName' },
  appGetErWeiCode: { page: 'getErWeiCode' },
} as const satisfies Record<string, { missing?: (name: string) => void; page?: string }>;

/** Operations that the host's object may offer under the same name, and what they give when it doesn't. */
const ON_HOST = {
  payReport2: undefined,
  dataReport: undefined,
  getPaySwitch: undefined,
  addBox: undefined,
  setClipboardData: undefined,
  invitationShare: undefined,
  onUserFinishTutorial: undefined,
  onUserViewSPView: undefined,
  onSpecialTrigler: undefined,
  requestBackFlowInfo: undefined,
  go2Native: undefined,
  reportCustomEvent: undefined,
  createGameClub: undefined,
  hideGameClub: undefined,
  checkTTPayShow: undefined,
  showPay: undefined,
  arrayBuffer2Json: '',
  isShowHomePage: false,
  isShowBackFlow: false,
  getBackFlowState: false,
  /** Seconds between two requests for a subscription. */
  getSubscribeInterval: 600,
} as const;

type Passed = { [N in keyof typeof ON_PAGE]: Call } & {
  [N in keyof typeof ON_HOST]: (...args: unknown[]) => (typeof ON_HOST)[N] extends undefined ? void : (typeof ON_HOST)[N];
};

/** The attribute that counts as the main attack of each career. */
const MAIN_ATTACK = [5, 93, 95];

const hostObject = (): object | undefined => (globalThis as { platform?: object }).platform;

export interface PlatformManager extends Passed {}

/** The one way from the game to the channel around it: reports, payment, service. Whatever the host lacks is passed over. */
// biome-ignore lint/suspicious/noUnsafeDeclarationMerging: see above
export class PlatformManager implements Platform {
  private static one?: PlatformManager;
  static get Instance(): PlatformManager {
    return (PlatformManager.one ??= new PlatformManager());
  }

  /** Subscriptions are offered on this channel; the next tap on an activity button asks for one. */
  isOpenSubscibe = false;
  willSubscribe = false;
  lastSubscribeTime = 0;
  readonly needSpecReport = !!offered('specReport');

  private constructor() {
    goLive({ platform: this });
  }

  private get mainAttack(): number {
    return gd.player.attribute[MAIN_ATTACK[gd.player.career - 1]!] || 0;
  }
  private get allMoney(): number {
    return gd.bag.allmoney;
  }
  private get created(): number {
    return Number(gd.player.createTime?.toString() ?? 0);
  }

  private report(name: string, user: string, time: number): void {
    const { roleName, level } = gd.player;
    const args = [
      user,
      Vars.roleid,
      time,
      Vars.platform,
      Vars.appid,
      0,
      Vars.serverid,
      roleName,
      level,
      this.allMoney,
      this.created,
      this.mainAttack,
    ];
    if (!callPage(name, ...args)) warn(name);
  }

  apiEnterGame(user: string, _roleId: string, time: number): void {
    this.checkTTPayShow();
    this.report('apiEnterGame', user, time);
  }
  apiChangeName(user: string, _roleId: string, time: number): void {
    this.report('apiChangeName', user, time);
  }
  pushRoleLevel(user: string, roleId: string, level: number, time: number, platform: string | number): void {
    const { roleName } = gd.player;
    callPage(
      'apiRoleLevel',
      user,
      roleId,
      level,
      time,
      platform,
      Vars.appid,
      0,
      Vars.serverid,
      roleName,
      this.allMoney,
      this.created,
      this.mainAttack,
    );
  }
  pushCreateRole2(user: string, roleId: string, time: number, roleName: string): void {
    if (!callPage('apiCreateRole', user, roleId, time, Vars.platform, Vars.appid, 0, Vars.serverid, roleName, 1, 0)) warn('apiCreateRole');
  }

  /** Customer service, the rating page and a page of the operator take who is asking. */
  private service(name: string, withLevel = true): void {
    const { roleName, career, level } = gd.player;
    const who = [Vars.username, Vars.serverid, js_gameVars.serverName, roleName, Vars.roleid, career];
    if (!callPage(name, ...who, ...(withLevel ? [level] : []), DateUtil.serverNow())) notOpen(name);
  }
  openOnlineKf(): void {
    this.service('openOnlineKf');
  }
  openHaoPingLink(): void {
    this.service('openHaoPingLink');
  }
  openZB(): void {
    this.service('openZB', false);
  }
  apiCancellation(): void {
    const { roleName, level } = gd.player;
    if (!callPage('apiCancellation', Vars.username, roleName, Vars.serverid, js_gameVars.serverName, level, '')) warn('apiCancellation');
  }

  /** The host looks at a text before it goes out; one without such a check lets it pass. */
  msgCheck(text: string, next: () => void): void {
    const check = offered('msgCheck', hostObject());
    if (check) check(text, next);
    else next();
  }
  wxShareCallBack(next: () => void): void {
    const share = offered('wxShareCallBack', hostObject());
    if (share) share(next);
    else next();
  }
  onUserCancelRcharge(): void {
    offered('onCancelRcharge', hostObject())?.();
  }

  gameUpdateNotice(kind: string, data?: unknown): void {
    console.log('platform-- 请求更新--:', kind);
    if (kind === 'updateBtns') gd.player.openNotice();
    if (kind === 'updateBtnAngle') gd.player.checkButton(Number(data));
  }

  wxSubscribeMessageCall(type: number, state: number, template: string): void {
    PlatformModel.ins().send40(type, state, template);
    console.log(`发送订阅消息=====type=${type}`, state, template);
  }
  requestSubscribeMessage(): void {
    if (!this.isOpenSubscibe) return console.log('订阅功能后台未配置开启');
    offered('requestSubscribeMessage', hostObject())?.();
    this.lastSubscribeTime = Math.floor(DateUtil.serverNow() / 1000);
    this.willSubscribe = false;
  }

  /** Asks the server to prepare an order; its answer starts the payment. */
  reqOrderInfo(goodsId: number, text: string): void {
    console.log('---预下单---', 'goodsId: ', goodsId, 'jsonStr: ', text);
    PlatformModel.ins().send25(goodsId, text);
  }
  buyGoods(rechargeId: number, _count: number): void {
    this.reqOrderInfo(rechargeId, '');
  }
  /** The server has prepared an order: the page takes the payment. */
  payOrder({ rechargeId, orderId, sign }: In<44026>): void {
    const row = cm.recharge[rechargeId];
    if (!row) return;
    const { roleName, level, vipLevel } = gd.player;
    const role = [Vars.username, Vars.roleid, roleName];
    const goods = [row.rmb, 0, rechargeId, row.name ?? `${row.rmb}元`, row.name ?? ''];
    const order = [Vars.serverid, Math.round(DateUtil.serverNow() / 1000), sign, Vars.platform, orderId];
    this.apiPay(...role, ...goods, ...order, level, vipLevel, 0, Vars.appid, ['', sign]);
  }

  openSelvanSpec(): void {
    platformInfo.toggle();
  }
  openWindowsQrcode(data: RechargeRow | string, mode = 1): void {
    console.log(mode === 0 ? '==========关闭2维码===========' : '==========弹2维码===========');
    if (mode === 0) scannedPayment.close();
    else scannedPayment.open(data);
  }
  openWindowsWXQrcode(data: ReadyCodes | string, mode = 1): void {
    if (!data) return ncm.err('二维码参数异常！');
    console.log(mode === 0 ? '==========关闭2维码===========' : '==========弹2维码===========');
    if (mode === 0) wechatPayment.close();
    else wechatPayment.open(data);
  }

  showModal(title: string, text: string): void {
    if (!js_gameVars.isWX) return;
    offered('showModal', (globalThis as { wx?: object }).wx)?.({ title, content: text, showCancel: false, confirmText: '我知道了' });
  }
  callBack_VerifySucceed(): void {
    Vars.$verify = 1;
  }
  startFiveMinutesClock(): void {}

  /** Whether a platform id, or a list of them, names the running platform. */
  isCurPlatform(platforms: string | number | undefined): boolean {
    return String(platforms ?? '')
      .split(/[#&|,]/)
      .includes(String(Vars.platform));
  }
}

for (const [name, { missing, page = name }] of Object.entries(ON_PAGE) as [string, { missing?: (name: string) => void; page?: string }][])
  Object.defineProperty(PlatformManager.prototype, name, {
    value: (...args: unknown[]) => void (callPage(page, ...args) || missing?.(page)),
  });
for (const [name, otherwise] of Object.entries(ON_HOST))
  Object.defineProperty(PlatformManager.prototype, name, {
    value: (...args: unknown[]) => {
      const run = offered(name, hostObject());
      return run ? run(...args) : otherwise;
    },
  });
