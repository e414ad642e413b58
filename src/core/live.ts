/**
 * What the layers share while the game runs. A leaf: it imports types only, so everybody may import it.
 * Each owner puts itself here when it is created. The same names are on the page's global object for the console.
 */
import type { Cell, Cm } from '../config/cm';
import type { ActivityRow } from '../config/rows';
import type { Gd } from '../data/gd';
import type { Group } from '../engine/Group';
import type { Stage } from '../engine/Stage';
import type { HintLogicManager } from '../ui/hints/HintLogicManager';
import type { Notice13Entry } from '../ui/notice/Notice13';
import type { CallBack3 } from './callbacks';
import type { UIData } from './UIData';
import type { Entities, ObjectCreator, SceneManager, ScenePump } from './world';

/** An open window, as rules know it. */
export interface OpenWindow {
  readonly uiType: number;
  readonly visible: boolean;
  readonly stage: object | null;
  /** The layer that the window lies on. */
  readonly parent: { readonly name: string; getChildIndex(child: never): number } | null;
  isInit(): boolean;
}

/** The window manager: opens and closes windows by their type number. Unknown types log once and do nothing. */
export interface Windows {
  show(uiType: number, data?: UIData | null, ...more: unknown[]): object | undefined;
  hide(uiType: number): void;
  showOrHide(uiType: number, data?: UIData | null, flag?: boolean): object | undefined;
  getUI(uiType: number): object | undefined;
  /** The home screen. */
  getMain(): object | undefined;
  /** Whether a window is open over the home screen. */
  checkHasPopUI(): boolean;
  /** The layer on which windows of a type lie. */
  getLayerByUIType(uiType: number): Group;
  readonly open: readonly OpenWindow[];
  showMain(): void;
  hideMain(): void;
  /** Closes the windows from which maps are entered. */
  hideArpgEnterUI(): void;
  hideTaskUI(): void;
  /** Remembered places by window type. */
  readonly uiPoint: Record<number, { x: number; y: number } | undefined>;
}

/** The notice lines over the game. */
export interface Notices {
  /** A red line: why something did not happen. */
  err(text: string, color?: number): void;
  err2(text: string): void;
  mouseErr(text: string): void;
  show(text: string | readonly string[], color?: number): void;
  /** A line about the own progress. */
  showAnnounce3(text: string): void;
  /** The lines of announcements: in the middle, special ones, at the upper edge, at the lower edge, banners, and drops. */
  showAnnouce(text: string): void;
  showSpecialAnnouce(text: string): void;
  showAnnouce4(text: string): void;
  showNotice10(text: string): void;
  showAnnouce6(entry: Notice13Entry): void;
  showItemDropAnnouce(text: string): void;
  clearItemDropAnnouce(): void;
  setNoticeVisible(visible: boolean): void;
  /** Announce how long the camp battlefield and the cross-server relics last. */
  showBiqiTime(record: unknown): void;
  showkfyjTime(record: unknown): void;
  hideBiqiTime(): void;
  /** The announcement line stands lower when a full window has closed. */
  changeNotice7P(): void;
}

/** The tooltips: `kind` names the object that draws them. */
export interface Tooltips {
  showTips(kind: number, record?: unknown, mode?: number, x?: number, y?: number, slot?: number, link?: boolean): void;
  closeTip(): void;
}

/** The tutorial guides. */
export interface Guides {
  /** A guide leads the player. */
  ingGuide: boolean;
  /** The guide that started last. */
  readonly nowType: number;
  get(type: number): { curActivedTimes: number } | undefined;
  active(type: number): void;
  cancelGuide(type: number): void;
  cancelNowGuide(): void;
}

/** Reminds of activities that are about to begin. */
export interface Reminders {
  settime(): void;
  /** An announcing button has been made: it gets its countdown. */
  activeDatingBtn(button: { btnMsg: { id: number } }): void;
  /** Opens the notice of the activity behind an announcing button. */
  openAdvance(buttonId: number): void;
  /** Takes the button, its countdown and its notice away; the second only the notice; the third all notices. */
  closeAdvance(activityId: number): void;
  closeAdView(activityId: number): void;
  closeAllAdView(): void;
  /** An announcement says that an activity has begun, or that a dragon comes. */
  correctAdvance(activityName: string): void;
  showDragonAdvance(): void;
  closeDragonView(): void;
  /** Sets the notices side by side. */
  updateActivityUIshow(): void;
  /** Looks for the next reminder after so many seconds. */
  checkNext(seconds: number): void;
  /** Row of the rift that was announced last. */
  readonly sklfActId: number;
}

/** The game singleton, as far as stores and controls know it. */
export interface Game {
  /** Presses of "reconnect" since the last connection that held. */
  reconnect: number;
  /** False while the page or the app is in the background. */
  readonly isActivate: boolean;
  /** Switches the game state. */
  changeState(state: number): void;
  /** Runs an object's `updateLogic` about ten times a second, with the logic time. */
  addUpdateLogic(member: LogicMember): void;
  /** Runs an object's `update` in every frame. */
  addUpdate(member: FrameMember): void;
  removeUpdate(member: FrameMember): void;
  /** Starts the whole game anew. */
  reloadGame(): void;
  /** The account is played elsewhere: nothing opens any more. */
  disposDingHao(): void;
}

export interface LogicMember {
  updateLogic(gameTime: { totalGameTime: number; elapsedGameTime: number }): void;
}
export interface FrameMember {
  update(time: number): void;
}

/** The home screen, while it is there. */
export interface HomeScreen {
  /** Shows gained attributes for a moment, a line each. */
  checkShowAttribute(lines: { name: string; text: string }[]): void;
  /** Whether a button shows now, by its row. */
  checkShow(button: object): boolean;
  /** Flies an icon from a point of the stage to another. */
  addEquipFly(flight: { x: number; y: number; icon: Cell; endPoint: { x: number; y: number } }): void;
  /** The same to the bag, with the beam of a drop. */
  add3(flight: { x: number; y: number; icon: Cell; itemEff?: number }): void;
}

/** A question that waits for its answer. */
export interface OpenQuestion {
  /** Takes the question back. */
  closeUI(): void;
}

export interface Question {
  readonly disposed: boolean;
  closeUI(): void;
}

/** The question box. It hands one of `Answer` to the callback. */
export interface Alerts {
  /** Gives the open question, or none when the account is played elsewhere. */
  showAlert(text: string, title?: string, buttons?: string[], answer?: CallBack3 | null, ...more: unknown[]): Question | undefined;
  /** A question whose texts stand in the `tipsBox` table, and what it costs where the table doesn't say so: "item#count". */
  showAlertById(id: number, answer?: CallBack3 | null, args?: unknown[], kind?: number, cost?: string): OpenQuestion | undefined;
}

export interface Sounds {
  playSound(id: number, times?: number): void;
  playNormal(kind: number, key: number): void;
  stopAllSound(): void;
  /** Frees the music of places that were left. */
  checkClearOldBgm(): void;
  isSoundMute: boolean;
  /** Volumes from 0 to 1: of the city's sounds, and of all others. */
  changeCityAudioVol(volume: number): void;
  setSoundVolumn(volume: number): void;
}

/** What a service of the channel answers: 1 is success. */
export interface ServiceAnswer {
  code: number;
  msg?: string;
}

/** What the game asks of its host: boxes, payment and reports. */
export interface Platform {
  /** A box of the host with one button. */
  showModal(title: string, text: string): void;
  buyGoods(rechargeId: number, count: number): void;
  payOrder(order: { rechargeId: number; orderId: string; sign: string }): void;
  /** Opens a page of the operator: 1 payment, 2 the client's download. */
  openWindowsUrl(username: string, zoneId: number, kind: number): void;
  reqOrderInfo(rechargeId: number, text: string): void;
  /** The payment dialog of a mini-game host; its answer is a JSON text. */
  showPay(rechargeId: number, done: (answer: string) => void): void;
  reportCustomEvent(code: number): void;
  /** Reports a step of the game's course. */
  dataReport(code: number, ...more: unknown[]): void;
  /** Reports of the role; times are in whole seconds. */
  apiEnterGame(username: string, roleId: string, time: number): void;
  apiChangeName(username: string, roleId: string, time: number): void;
  pushRoleLevel(username: string, roleId: string, level: number, time: number, platform: string | number): void;
  /** Reports of a payment that has arrived. */
  payReport2(payment: { moneyNum: number; orderId: string }): void;
  apiPayReport(username: string, roleId: string, time: number): void;
  getPaySwitch(): void;
  /** Offers the messages of a mini-game host. */
  requestSubscribeMessage(): void;
  /** Services and pages that the channel around the game may have. */
  apiFocus(): void;
  xyOpenLink(): void;
  openOnlineKf(): void;
  openHaoPingLink(): void;
  openZB(): void;
  onSpecialTrigler(record: object): void;
  /** Reports that the player looks at a view: 2 the activities. */
  onUserViewSPView(view: number): void;
  /** Messages of the host can be subscribed to; the next tap on an activity button asks. */
  isOpenSubscibe: boolean;
  willSubscribe: boolean;
  readonly lastSubscribeTime: number;
  getSubscribeInterval(): number;
  /** Lets the host look at a text before it goes out. */
  msgCheck(text: string, next: () => void): void;
  /** Ends the account, or takes the consent to the use of private data back. */
  apiCancellation(): void;
  apiCancelPrivacy(): void;
  setClipboardData(text: string): void;
  /** Asks the page for what lies on its clipboard: 0 says that it is there. */
  appGetCopyText(done: (status: number, record?: { text?: string }) => void): void;
  /** Binds a phone to the account: first a code is sent to it, then the code is shown. */
  apiSendVerifCode(phone: string, done: (answer?: ServiceAnswer) => void): void;
  apiBindPhone(phone: string, code: number, done: (answer?: ServiceAnswer) => void): void;
  /** The text of a payment's code, perhaps with its level and version. */
  appGetErWeiCode(done: (text: string, level?: 'L' | 'M' | 'Q' | 'H', version?: number) => void, ...payment: unknown[]): void;
  onUserCancelRcharge(): void;
  /** Asks the host to share the game, and hears when it has. */
  invitationShare(kind: number): void;
  wxShareCallBack(next: () => void): void;
  /** The host's own button for the club of the game. */
  createGameClub(): void;
  hideGameClub(): void;
  /** Leads to a page of the host: 0 its home page, 1 the entry by which players come back. */
  go2Native(page: number): void;
  isShowHomePage(): boolean;
  isShowBackFlow(): boolean;
  /** The player has come back through the host. */
  getBackFlowState(): boolean;
  /** The tutorial is over. */
  onUserFinishTutorial(): void;
  /** Calls the function of the page around the game that is called like an event. */
  apiForeignUpdateEvent(name: string): void;
  /** Reports that the connection is lost. */
  apiLeaveGame(username: string, time: number): void;
}

/** When activities run. */
export interface ActivityTimes {
  checkActivityState(row: ActivityRow, show?: boolean): boolean;
  /** The server's day on which the current run began. */
  checkActivityFirstDay(row: ActivityRow): number;
  /** The seconds left of the current run, and its end in seconds of server time. */
  checkActivityLastTime(row: ActivityRow | null | undefined): { timedis: number; endtime: number } | undefined;
  /** Whether the daily hunt of merged servers is 1 not yet open today, 2 open, 3 over. */
  mergeRedEquipTime(row: ActivityRow): 1 | 2 | 3;
}

export interface Live {
  mStage: Stage;
  gd: Gd;
  hm: HintLogicManager;
  cm: Cm;
  uim: Windows;
  ncm: Notices;
  alerts: Alerts;
  sounds: Sounds;
  platform: Platform;
  activityTimes: ActivityTimes;
  homeScreen: HomeScreen;
  arpgControl: ScenePump;
  objectCreator: ObjectCreator;
  sceneManager: SceneManager;
  emIns: Entities;
  game: Game;
  reminders: Reminders;
  guim: Guides;
  tips: Tooltips;
}

export let mStage: Stage;
export let gd: Gd;
export let hm: HintLogicManager;
export let cm: Cm;
export let uim: Windows;
export let ncm: Notices;
export let alerts: Alerts;
export let sounds: Sounds;
export let platform: Platform;
export let activityTimes: ActivityTimes;
export let homeScreen: HomeScreen;
export let arpgControl: ScenePump;
export let objectCreator: ObjectCreator;
export let sceneManager: SceneManager;
export let emIns: Entities;
export let game: Game;
export let reminders: Reminders;
export let guim: Guides;
export let tips: Tooltips;

const put = <K extends keyof Live>(owners: Partial<Live>, name: K, present: Live[K]): Live[K] =>
  name in owners ? (owners[name] as Live[K]) : present;

/** An owner puts itself (or a test its stand-in) under its name. */
export function goLive(owners: Partial<Live>): void {
  mStage = put(owners, 'mStage', mStage);
  gd = put(owners, 'gd', gd);
  hm = put(owners, 'hm', hm);
  cm = put(owners, 'cm', cm);
  uim = put(owners, 'uim', uim);
  ncm = put(owners, 'ncm', ncm);
  alerts = put(owners, 'alerts', alerts);
  sounds = put(owners, 'sounds', sounds);
  platform = put(owners, 'platform', platform);
  activityTimes = put(owners, 'activityTimes', activityTimes);
  homeScreen = put(owners, 'homeScreen', homeScreen);
  arpgControl = put(owners, 'arpgControl', arpgControl);
  objectCreator = put(owners, 'objectCreator', objectCreator);
  sceneManager = put(owners, 'sceneManager', sceneManager);
  emIns = put(owners, 'emIns', emIns);
  game = put(owners, 'game', game);
  reminders = put(owners, 'reminders', reminders);
  guim = put(owners, 'guim', guim);
  tips = put(owners, 'tips', tips);
  const { platform: _, ...named } = owners; // the page's `platform` is the host's own object
  Object.assign(globalThis, named);
}
