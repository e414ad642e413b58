/**
 * What the layers share while the game runs. A leaf: it imports types only, so everybody may import it.
 * Each owner puts itself here when it is created. The same names are on the page's global object for the console.
 */
import type { Cell, Cm } from '../config/cm';
import type { Gd } from '../data/gd';
import type { Stage } from '../engine/Stage';
import type { HintLogicManager } from '../ui/hints/HintLogicManager';
import type { CallBack3 } from './callbacks';
import type { Entities, ObjectCreator, SceneManager, ScenePump } from './world';

/** The window manager: opens and closes windows by their type number. Unknown types log once and do nothing. */
export type Windows = import('../ui/UIManager').UIManager;

/** The notice lines over the game. */
export type Notices = import('../ui/notice/NoticeManager').NoticeManager;

/** The tooltips: `kind` names the object that draws them. */
export type Tooltips = import('../tips/TipsManager').TipsManager;

/** The tutorial guides. */
export type Guides = import('../ui/guide/GuideManager').GuideManager;

/** Reminds of activities that are about to begin. */
export type Reminders = import('../hud/activity/ActivityRemindManager').ActivityRemindManager;

/** The game singleton. */
export type Game = import('../game/ZorvGame').ZorvGame;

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
  readonly inView: boolean;
  /** Takes the question back. */
  closeUI(): void;
  /** Only a button answers: the backdrop ignores taps. */
  offRect: boolean;
  /** It has closed, with an answer or without. */
  once(event: 'removed', run: () => void): unknown;
}

export interface Question {
  readonly disposed: boolean;
  closeUI(): void;
}

/** How a question can be closed, besides by its buttons and a tap beside it. */
export interface AlertLook {
  /** It has a cross. */
  showClose?: boolean;
  /** It has a tick box for who doesn't want to be asked again, with words of its own. */
  showselect?: boolean;
  selectText?: string;
  /** Only a button answers: the backdrop ignores taps. */
  offRect?: boolean;
  /** The first of two buttons is the lit one. */
  lightsFirst?: boolean;
}

/** The question box. It hands one of `Answer` to the callback. */
export interface Alerts {
  /** Gives the open question, or none when the account is played elsewhere. */
  showAlert(text: string, title?: string, buttons?: string[], answer?: CallBack3 | null, look?: AlertLook): Question | undefined;
  /** A question whose texts stand in the `tipsBox` table, and what it costs where the table doesn't say so: "item#count". */
  showAlertById(id: number, answer?: CallBack3 | null, args?: unknown[], kind?: number, cost?: string): OpenQuestion | undefined;
}

export type Sounds = import('../ui/AudioManager').AudioManager;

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
  /** Tells the host where it may put a box of its own. */
  addBox(width: number, height: number, stage: Stage): void;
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
export type ActivityTimes = typeof import('../activity/ActivityTimeUtil').ActivityTimeUtil;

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
