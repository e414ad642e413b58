import { lists, named, setting, texts } from '../../config/setting';
import { hubPage, store } from '../../core/doors';
import { gd } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import type { UIData } from '../../core/UIData';
import type { RadioButton } from '../../engine/Button';
import { PopCommon } from '../../ui/PopCommon';
import type { UIBase } from '../../ui/UIBase';
import { DailyRechargePop, paymentPage, RechargePop } from '../recharge/RechargePop';
import { StorePop2 } from './StorePop2';

/** The tabs of the shop window. */
export const StoreRadio = {
  begin: -1,
  sc: 0,
  bs: 1,
  ybxg: 2,
  ryzc: 3,
  jntp: 4,
  shangcheng: 5,
  cz: 7,
  cz1: 9,
  xiangMo: 13,
  cz2: 14,
  daily: 22,
} as const;

/** Platforms and their channels on which the shop sells tokens. */
const tokenChannels = setting(99503, lists('|', named('platform&channel#channel…', lists('&', texts()))));
const Kind = { usual: 1, tokens: 19 } as const;

const sellsTokens = (): boolean =>
  tokenChannels().some(([on, channels]) => on?.[0] === String(js_gameVars.platform) && channels?.includes(String(js_gameVars.channel)));

/** The main shop: its stores, and what is bought with real money. */
export class StorePop extends PopCommon {
  protected override myCreated(): void {
    super.myCreated();
    this.radioName[StoreRadio.sc] = '商铺';
    this.radioName[StoreRadio.daily] = '礼包';
    if (js_gameVars.banshu) return;
    this.radioName[StoreRadio.cz] = '充值';
    if (sellsTokens()) this.radioName[StoreRadio.cz2] = '代币';
  }

  protected override onRadioSelected(value: number): void {
    this.changePage(this.pageOf(value), this.radioName[value] ?? '');
    super.onRadioSelected(value);
  }

  private pageOf(tab: number): UIBase | null {
    if (tab === StoreRadio.sc) return Object.assign(new StorePop2(), { uiType: this.uiType });
    if (tab === StoreRadio.daily) return new DailyRechargePop();
    const pays: number[] = [StoreRadio.bs, StoreRadio.cz, StoreRadio.cz1, StoreRadio.cz2];
    return pays.includes(tab) ? new RechargePop() : null;
  }

  /** What the page of a tab is opened with. The shop's own tab comes as the second argument, or as the data. */
  protected override toPage(tab: number): UIData | null {
    if (tab === StoreRadio.cz) return paymentPage.tell(Kind.usual);
    if (tab === StoreRadio.cz1 || tab === StoreRadio.cz2) return paymentPage.tell(Kind.tokens);
    if (tab !== StoreRadio.sc) return null;
    const [page, first, second] = store.toldTo({ opd: super.toPage(tab) });
    return hubPage.tell(undefined, first === StoreRadio.sc && second ? second : (page ?? undefined));
  }

  protected override showBtnHint(radio: RadioButton): void {
    const { rechargeReward, rechargeHint } = gd.angler;
    this.updateHint(radio, (radio.value === StoreRadio.cz && rechargeReward) || (radio.value === StoreRadio.daily && rechargeHint));
  }
}
