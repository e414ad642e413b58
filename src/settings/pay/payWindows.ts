import type { RechargeRow } from '../../config/rows';
import { scannedPayment, wechatPayment } from '../../core/doors';
import { offered } from '../../core/host';
import { gd, mStage, platform } from '../../core/live';
import { js_gameVars, Vars } from '../../core/settings';
import { clock } from '../../engine/clock';
import type { DisplayObject } from '../../engine/DisplayObject';
import { Image } from '../../engine/Image';
import { skin, withSkin } from '../../engine/skin';
import { PopUpBase } from '../../ui/PopUpBase';
import { Html } from '../../util/Html';
import { WebViewCp } from '../../util/WebViewCp';
import { qrImage } from './QrImage';
import type { Correction } from './qrCode';

declare module '../../core/settings' {
  interface StartSettings {
    /** The page gives the address of a picture with the code. */
    yyqr?: boolean;
  }
}

declare module '../../config/rows' {
  interface RechargeRow {
    desc?: string;
  }
}

const CODE = 200;
const ErweiFuSkin = skin('ErweiFuSkin2', {
  frame: 'dialog',
  title: '扫码支付',
  w: 360,
  h: 400,
  parts: {
    txt_money: { at: [20, 66], w: 320, align: 'center', font: 'title', size: 27, color: '#F4C566' },
    img_ground: { source: 'ui:inset', at: [72, 108], w: 216, h: 216 },
    gro: { at: [80, 116], w: CODE, h: CODE },
    txt_desc: { at: [20, 342], w: 320, align: 'center', text: '请使用手机扫码支付' },
  },
});

/** Platforms whose code is a whole page. */
const PAGE_PLATFORM = 39;

/** Some pages give the address in the answer of a service. */
function addressIn(text: string): string {
  try {
    const { errno, data } = JSON.parse(text) as { errno?: number; data?: { url?: string } };
    return errno === 0 && data?.url ? data.url : text;
  } catch {
    return text;
  }
}

/** Shows the code by which a phone pays a row. Whether it was paid only the zone tells. */
export class ErweiPayAlert2 extends withSkin(PopUpBase, ErweiFuSkin) {
  private erwewimasp?: DisplayObject;
  private webview2?: WebViewCp;

  /** What is encoded where the page has no code for each payment. */
  protected get usual(): string {
    return Vars.erweicode;
  }

  override refr(): void {
    const [data] = scannedPayment.toldTo(this);
    if (!data) return;
    if (js_gameVars.yyqr) {
      this.txt_money.visible = false;
      this.txt_desc.text = '请使用手机微信扫码支付';
      return this.put(new Image(String(data), CODE, CODE));
    }
    const row = data as RechargeRow;
    this.txt_money.text = `￥${row.rmb}`;
    const isPage = Number(Vars.platform) === PAGE_PLATFORM;
    if (offered('getErWeiCode')) this.ask(row, isPage);
    else if (isPage) console.warn(`platform=${Vars.platform}的getErWeiCode 没有实现`);
    else if (this.usual) this.put(qrImage(this.usual, CODE));
  }

  private ask({ rmb, id, name, desc }: RechargeRow, isPage: boolean): void {
    const show = (text: string, level: Correction = 'L', version = 8): void => {
      if (!text || this.disposed) return;
      if (isPage) this.showPage(text);
      else this.put(qrImage(addressIn(text), CODE, level, version));
    };
    const time = Math.floor(clock.wall / 1000);
    platform.appGetErWeiCode(show, Vars.username, Vars.roleid, gd.player.roleName, rmb, id, name, desc, Vars.serverid, time);
  }

  private put(code: DisplayObject): void {
    this.erwewimasp?.dispose();
    this.erwewimasp = this.gro.addChild(code);
  }

  /** A page lies over the game, where the code would be. */
  private showPage(address: string): void {
    this.webview2?.dispose();
    const { x, y } = this.gro.localToGlobal(0, 0);
    const { pageScale, canvas } = mStage;
    const { left, top } = canvas!.getBoundingClientRect();
    const size = CODE * pageScale;
    this.webview2 = this.keep(new WebViewCp(address));
    Object.assign(this.webview2, { x: left + x * pageScale, y: top + y * pageScale, width: size, height: size });
    this.webview2.show();
  }
}

/** The code of a payment for builds whose payments all begin on one page. */
export class ErweiPayAlert extends ErweiPayAlert2 {
  protected override get usual(): string {
    return Vars.erweiurl;
  }
}
export class ErweiPayAlert3 extends ErweiPayAlert2 {
  protected override get usual(): string {
    return js_gameVars.erweipage ?? '';
  }
}

const LARGE = 240;
const ErweiWXSkin = skin('ErweiWXSkin', {
  frame: 'dialog',
  w: 400,
  h: 420,
  parts: {
    btn_close: {},
    txt_title: { text: '扫码支付' },
    img_ground: { source: 'ui:inset', at: [72, 72], w: 256, h: 256 },
    gro: { at: [80, 80], w: LARGE, h: LARGE },
    txt_how: { at: [20, 348], w: 360, h: 40, align: 'center', valign: 'middle', text: '请使用手机扫码支付' },
    txt_change: { at: [100, 348], w: 200, h: 40, align: 'center', valign: 'middle', size: 16 },
  },
});

/** What the page hands over: a text to encode, or the pictures of ready codes. */
export interface ReadyCodes {
  useType?: number;
  content?: string;
  alipay_status?: number;
  pay_image?: string;
  alipay_qrcode?: string;
  wechatpay_qrcode?: string;
}

const READY_PLATFORM = 112;
/** Ways to pay with ready codes: the title, the link to the other way, and its picture. */
const WAYS = [
  { title: '扫码支付', picture: 'pay_image' },
  { title: '使用手机支付宝扫码支付', link: '切换微信支付', picture: 'alipay_qrcode' },
  { title: '使用手机微信扫码支付', link: '切换支付宝支付', picture: 'wechatpay_qrcode' },
] as const;

/** Shows a code that the page has made. */
export class ErweiWXPayAlert extends withSkin(PopUpBase, ErweiWXSkin) {
  SSshowType: 0 | 1 | 2 = 0;

  protected override myCreated(): void {
    this.txt_change.touchEnabled = true;
    this.txt_change.visible = false;
    this.addAutoEventListener(() => this.showWay(this.SSshowType === 1 ? 2 : 1), this.txt_change);
  }

  private get isReady(): boolean {
    return Number(Vars.platform) === READY_PLATFORM;
  }

  override refr(): void {
    const [data] = wechatPayment.toldTo(this);
    if (!data) return;
    if (this.isReady) return this.showWay((data as ReadyCodes).alipay_status === 1 ? 1 : 0);
    const { useType, content } = typeof data === 'object' ? data : {};
    this.put(useType === 1 ? qrImage(content ?? '', LARGE, 'Q', 16) : qrImage(String(data), LARGE));
  }

  private showWay(way: 0 | 1 | 2): void {
    this.SSshowType = way;
    const { title, picture, ...other } = WAYS[way];
    const link = 'link' in other ? other.link : '';
    this.txt_title.text = title;
    this.txt_change.visible = link !== '';
    this.txt_how.visible = link === '';
    this.txt_change.html = Html.str(link, Html.New106, true);
    this.put(new Image((wechatPayment.toldTo(this)[0] as ReadyCodes)[picture] ?? null, LARGE, LARGE));
  }

  private put(code: DisplayObject): void {
    this.gro.disposeChildren();
    this.gro.addChild(code);
  }

  override closeUI(): void {
    super.closeUI();
    if (this.isReady) platform.onUserCancelRcharge();
  }
}
