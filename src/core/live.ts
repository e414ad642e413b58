/**
 * What the layers share while the game runs. A leaf: it imports types only, so everybody may import it.
 * Each owner puts itself here when it is created. The same names are on the page's global object for the console.
 */
import type { Cm } from '../config/cm';
import type { ActivityRow } from '../config/rows';
import type { Gd } from '../data/gd';
import type { CallBack3 } from './callbacks';
import type { UIData } from './UIData';

/** The window manager: opens and closes windows by their type number. Unknown types log once and do nothing. */
export interface Windows {
  show(uiType: number, data?: UIData | null, ...more: unknown[]): object | undefined;
  hide(uiType: number): void;
  showOrHide(uiType: number, data?: UIData | null, flag?: boolean): object | undefined;
  getUI(uiType: number): object | undefined;
  showMain(): void;
  hideMain(): void;
  hideTaskUI(): void;
}

/** The notice lines over the game. */
export interface Notices {
  /** A red line: why something did not happen. */
  err(text: string): void;
  err2(text: string): void;
  mouseErr(text: string): void;
  show(text: string, color?: number): void;
}

/** The question box. The answer comes as `AGREE`, `CANCEL` or `AGREE_SELECT`. */
export interface Alerts {
  showAlert(text: string, title?: string, buttons?: string[], answer?: CallBack3 | null, ...more: unknown[]): void;
  /** A question whose texts stand in the `tipsBox` table. */
  showAlertById(id: number, answer?: CallBack3 | null, args?: unknown[]): void;
}

export interface Sounds {
  playSound(id: number, times?: number): void;
  playNormal(kind: number, key: number): void;
  stopAllSound(): void;
  isSoundMute: boolean;
}

/** What the game asks of its host: boxes, payment and reports. */
export interface Platform {
  /** A box of the host with one button. */
  showModal(title: string, text: string): void;
  buyGoods(rechargeId: number, count: number): void;
  /** Opens a page of the operator: 1 payment, 2 the client's download. */
  openWindowsUrl(username: string, zoneId: number, kind: number): void;
  reqOrderInfo(rechargeId: number, text: string): void;
  reportCustomEvent(code: number): void;
}

/** When activities run. */
export interface ActivityTimes {
  checkActivityState(row: ActivityRow, show?: boolean): boolean;
  /** The server's day on which the current run began. */
  checkActivityFirstDay(row: ActivityRow): number;
}

export interface Live {
  gd: Gd;
  cm: Cm;
  uim: Windows;
  ncm: Notices;
  alerts: Alerts;
  sounds: Sounds;
  platform: Platform;
  activityTimes: ActivityTimes;
}

export let gd: Gd;
export let cm: Cm;
export let uim: Windows;
export let ncm: Notices;
export let alerts: Alerts;
export let sounds: Sounds;
export let platform: Platform;
export let activityTimes: ActivityTimes;

/** An owner puts itself (or a test its stand-in) under its name. */
export function goLive(owners: Partial<Live>): void {
  gd = owners.gd ?? gd;
  cm = owners.cm ?? cm;
  uim = owners.uim ?? uim;
  ncm = owners.ncm ?? ncm;
  alerts = owners.alerts ?? alerts;
  sounds = owners.sounds ?? sounds;
  platform = owners.platform ?? platform;
  activityTimes = owners.activityTimes ?? activityTimes;
  Object.assign(globalThis, owners);
}
