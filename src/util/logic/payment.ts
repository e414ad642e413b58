import type { RechargeRow } from '../../config/rows';
import { lists, named, numbers, setting, texts } from '../../config/setting';
import { splitCosts } from '../../config/split';
import { paymentChoice, scannedPayment, store } from '../../core/doors';
import { featured } from '../../core/features';
import { offered } from '../../core/host';
import { cm, gd, ncm, platform, uim } from '../../core/live';
import { js_gameVars, Vars, zara } from '../../core/settings';
import type { Group } from '../../engine/Group';
import { Label } from '../../engine/Label';
import { Press } from '../../net/Press';
import { checkCondition, getConditionListShow } from '../conditions/conditions';
import { isMiniGame } from './host';

declare module '../../core/settings' {
  interface StartSettings {
    erweipage?: string;
    /** On hosts that hide some payment rows until the player has passed a threshold. */
    pyByweChat?: boolean;
    /** On hosts that show prices with their own coin. */
    openTTPayShow?: boolean;
  }
  interface ShellFacts {
    /** The thresholds of that gate; 0 or absent ones don't count. */
    rechargeData?: { show?: boolean; openday?: number; accountrecharge?: number; rechangeTimesLimit?: number; dayrecharge?: number };
  }
}
const RECHARGE_TAB = 7;

/** True when the bag holds every item of a cost, bound ones included. */
const covers = (cost: RechargeRow['cost']): boolean => splitCosts(cost).every(([item, count]) => gd.bag.getCount(item, true) >= count);

/** Offers to pay a row with items that the player holds, and starts the payment otherwise. */
export function toPayByCfg(row: RechargeRow | null | undefined): void {
  if (!row) return;
  const offer = (type: 1 | 2) => paymentChoice.open({ rcfg: row, type });
  if (row.cost && covers(row.cost)) offer(1);
  else if (row.cost2 && row.cost && covers(row.cost2)) offer(2);
  else toPay(row.id);
}

const tellUnpaid = () =>
  console.warn('nobody can pay here: settings.js needs erweipage, a function openWindowsUrl, or payType 2 with a function apiPay');

/** The host's own payment, by `payType`; any other type is the dialog of a mini-game host. */
const routes: Record<number, (row: RechargeRow) => void> = {
  1(row) {
    const window = Vars.erweiurl ? 1000 : Vars.erweicode ? 10001 : js_gameVars.erweipage ? 10003 : 0;
    if (window) return uim.showOrHide(window, scannedPayment.tell(row));
    if (!offered('openWindowsUrl')) tellUnpaid();
    Press.leadsToPayment();
    platform.openWindowsUrl(Vars.username, Vars.serverid, 1);
  },
  2(row) {
    if (isMiniGame() && js_gameVars.banshu && js_gameVars.isIOS) ncm.err('暂未开放');
    else platform.buyGoods(row.id, 0);
  },
};

function payInMiniGame({ id }: RechargeRow): void {
  if (!isMiniGame()) return tellUnpaid();
  Press.leadsToPayment();
  if (js_gameVars.isVIVO) platform.reqOrderInfo(id, '');
  else platform.showPay(id, answer => platform.reqOrderInfo(id, answer));
}

/** Starts the payment of a recharge row. Whether it was paid only the server tells. */
export function toPay(rechargeId: number): void {
  const row = cm.recharge[rechargeId];
  if (!row) return;
  if (!checkCondition(row.condition)) {
    ncm.err(getConditionListShow(row.condition));
    return;
  }
  (routes[Vars.payType] ?? payInMiniGame)(row);
  if (Vars.debug) ncm.err(`买id:${rechargeId}`);
}

/** Tells whether a row that is marked by its `OutPay` may be offered on this host. */
export function weMMCheck(marked: unknown, _rechargeId = 0): boolean {
  if (!js_gameVars.pyByweChat || !marked) return true;
  const gate = zara.rechargeData;
  if (!gate?.show) return false;
  const { allChargeState, RechargeCnt, dayTotalRecharge } = gd.recharge;
  const passed = (value: number, threshold?: number) => !!threshold && value > threshold;
  return (
    passed(gd.serv.openDay, gate.openday) ||
    passed(allChargeState, gate.accountrecharge) ||
    passed(RechargeCnt, gate.rechangeTimesLimit) ||
    passed(dayTotalRecharge, gate.dayrecharge)
  );
}

/** Opens the store on its recharge tab. */
export function openPay(): void {
  if (js_gameVars.banshu && js_gameVars.isIOS) ncm.err('暂未开放');
  else store.open(null, RECHARGE_TAB);
}

/** Tells that the gold is short and leads to where there is more. */
export function checkOpenRecharge(showMessage = true): void {
  if (Vars.banshu) {
    ncm.err('金币不足！');
    return;
  }
  if (showMessage) ncm.err('金币不足，为您跳转到充值界面');
  openPay();
}

/** Reminds of the first recharge until it is done. */
export function checkShowSCtips(): void {
  if (gd.recharge.firstChargeState !== 2) gd.recharge.showRechargeTips({ id: 17, type: 1 });
}

/** The boxes of the first recharge where they have steps (38906): the step from 1 to 7, how many yuan must be paid in all, and the box. */
export const firstRechargeSteps = setting(38905, lists('&', named('step#yuan#box', numbers())));
/**
 * Where the first recharge brings a box a day (32101): in the zones of a platform that have a lower number than this. Everywhere else its
 * boxes have steps.
 */
const dailyFirstRecharge = setting(38906, lists('&', named('platform#zone', texts())));
/** False on zones that are older than the entry of their platform: they have the present offer for the first recharge. */
export function checkIsOldFirstCharge(): boolean {
  return !dailyFirstRecharge().some(([id, zone]) => id === String(js_gameVars.platform) && Number(Vars.serverid) < Number(zone));
}

interface PriceOptions {
  content?: string;
  /** Stands in the content where the coin goes. */
  tag?: string;
  autoCenter?: boolean;
}

/** A price with the host's coin. */
type PriceGroup = Group & {
  setContent(content: string, tag: string | undefined, size: number, color: number | string, autoCenter?: boolean): void;
  standFor(label: Label): void;
};

const PRICE = 'ttgrp';

/** Puts a price with the host's coin into the place of a label, or takes it away again. */
export function changeTTPayShow(label: unknown, options: PriceOptions = {}): void {
  if (!js_gameVars.openTTPayShow || !label) return;
  if (!(label instanceof Label)) {
    console.error('传递对象错误,请检测');
    return;
  }
  const { parent, size, color } = label;
  parent?.getChildByName(PRICE)?.dispose();
  const PayShowComponent = featured('pages').PayShowComponent as (new () => PriceGroup) | undefined;
  if (!options.content || !parent || !PayShowComponent) return;
  const price = parent.addChild(new PayShowComponent());
  price.name = PRICE;
  price.setContent(options.content, options.tag, size, color, options.autoCenter);
  price.standFor(label);
  label.text = '';
}
