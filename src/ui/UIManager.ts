import { Capability } from '../core/Capability';
import { CallBack0 } from '../core/callbacks';
import { bagWindow, desktopHome, phoneHome, purchase, randomBox, revival, rules, waysToGet } from '../core/doors';
import { featured } from '../core/features';
import { GameEvent, GameEventCenter, type IEventListener } from '../core/GameEventCenter';
import { inFront, type Key, keyboard, path } from '../core/keyboard';
import { gd, goLive, guim, mStage, ncm, tips } from '../core/live';
import { js_gameVars } from '../core/settings';
import type { UIData } from '../core/UIData';
import { type Standing, specialUI, standingOf, typesThat } from '../core/windowTypes';
import { isPlay } from '../data/WayData';
import { clock } from '../engine/clock';
import type { Group } from '../engine/Group';
import { Press } from '../net/Press';
import { SecondTimerUtil } from '../util/SecondTimerUtil';
import { AlertDlgManager } from './AlertDialog';
import { backKey } from './backKey';
import { gameHeight } from './gameHeight';
import { homePlaces } from './homePlaces';
import { keepWritten } from './keepWritten';
import { leaveTrace } from './leaveTrace';
import { baseLayer } from './MainLayer';
import { NpcDialogManager } from './npc/NpcDialogManager';
import { SOON } from './onePress';
import { PopCommon } from './PopCommon';
import { PopUpBase } from './PopUpBase';
import { turns } from './turns';
import { UIBase } from './UIBase';

type WindowClass = new () => UIBase;
interface Point {
  x: number;
  y: number;
}

const BAG_HEIGHT = 544;
/** So long the story may take to bring the hero to another map. It doesn't begin while a window is open. */
const ON_WAY = 3000;

/** What lies over the windows and is none, from the front to the back: whether it is there, and what the back key does to it. */
const overlays: readonly [isThere: () => unknown, close: () => unknown][] = [
  [() => AlertDlgManager.ins.asks, () => AlertDlgManager.ins.dismiss()],
  [() => revival.window, () => {}], // who lies dead has to choose
  [() => tips?.curTip?.parent, () => tips.closeTip()],
  [() => NpcDialogManager.Instance.curTip?.visible, () => NpcDialogManager.Instance.closeTip()],
];

/** What the manager asks of the home screen on a phone. */
interface HomeScreen {
  showOrHideforMB?(visible: boolean): void;
  showOrHideMoney?(visible: boolean): void;
}

/** Opens and closes every window by its type number; at most one lives for each type. */
export class UIManager implements IEventListener {
  /** Window classes by type. Filled once by `init` from what the folders announce. */
  static readonly bindingrelation: Record<number, WindowClass> = {};

  uiPoint: Record<number, Point | undefined> = {};
  /** NPC windows that exclude each other. */
  readonly mutex_npcPop: Record<number, 1> = {};
  /** Types that Esc closes although they are not on the pop layer. */
  readonly escViewType = [rules.type];
  private readonly _views: Record<number, UIBase | undefined> = {};
  private readonly unknown = new Set<number>();
  /** Phone windows that count as covering the home screen. */
  private readonly covering = new Set<PopCommon>();
  /** Types to which the player comes back from a fight: the way home spares them. */
  private readonly waysBack = new Set<number>();
  /** The presses by which windows have opened. */
  private readonly openedBy = new WeakMap<UIBase, Press>();
  /** The last tap on the map, and which windows it closes. */
  private beside: { touch: number; closes: readonly UIBase[] } = { touch: -1, closes: [] };
  /** When one has closed a tooltip, a dialog or what lay over it: a second one out of habit closes nothing. */
  private closedBesideAt = Number.NEGATIVE_INFINITY;

  static create(): UIManager {
    const manager = new UIManager();
    goLive({ uim: manager });
    return manager;
  }

  init(): void {
    Object.assign(UIManager.bindingrelation, featured('windows'));
    for (const type of typesThat('ofNpc')) this.mutex_npcPop[type] = 1;
    SecondTimerUtil.instance.addSecondTask(new CallBack0(this.updateTime, this));
    GameEventCenter.addListener(GameEvent.RESIZE, this);
    keyboard.take(baseLayer.get('popLayer'), key => this.press(key));
    const count = () => this.closable.length + overlays.filter(([isThere]) => isThere()).length;
    backKey.front = { count, close: () => this.touchBackClose() };
    gd.serv.addObserver({ update: news => news === 'day' && this.newDay() });
  }

  /**
   * What stands open over midnight shows the new day, and keeps what somebody has written there. The end of a fight stays as it was. What
   * lies on a layer of its own and prompts look after themselves: the countdown of a revival would begin anew.
   */
  private newDay(): void {
    for (const view of this.open) {
      const { layer, prompt, leadsOut } = standingOf(view.uiType);
      if (view.isInit() && !layer && !prompt && !leadsOut) keepWritten(view, () => view.newDay());
    }
  }

  /** The stage has another size: the places are worked out anew before the windows take them. */
  centerEventHandler(): void {
    this.uiPoint = {};
    for (const { uiType } of this.open) if (standingOf(uiType).withBag) this.checkOpenUi(uiType, false);
  }

  /** What no tap of the player has asked for opens when its turn comes. */
  offer(what: unknown, open: Parameters<typeof turns.offer>[1]): void {
    turns.offer(what, open);
  }

  /** Once a second. */
  updateTime(): void {
    homePlaces.check();
    turns.check();
  }

  /** Opens the window of a type with its argument, or hands the argument to the one that is open. */
  show(uiType: number, data?: UIData | null): UIBase | undefined {
    const Window = UIManager.bindingrelation[uiType];
    if (!Window) {
      if (!this.unknown.has(uiType)) console.warn(`no window has the type ${uiType}`);
      this.unknown.add(uiType);
      return undefined;
    }
    if (this.mutex_npcPop[uiType])
      for (const other of Object.keys(this.mutex_npcPop)) if (Number(other) !== uiType) this.hide(Number(other));
    const open = this._views[uiType];
    const view = open ?? new Window();
    if (!open) {
      this.closeTip(uiType);
      view.uiType = uiType;
      this._views[uiType] = view;
      if (Press.present) this.openedBy.set(view, Press.present);
    }
    view.visible = true;
    // One that finds nothing to show closes itself at once.
    const isClosed = (): boolean => this._views[uiType] !== view;
    view.show(data);
    if (isClosed()) return undefined;
    this.checkOpenUi(uiType);
    baseLayer.getLayerByUIType(uiType).addChild(view);
    if (isClosed()) return undefined;
    if (!open && this.covers(view)) {
      this.covering.add(view);
      Capability.onBack++;
      this.hideWithshowOrHide(false, uiType);
    }
    this.coverWindows();
    this.yieldTaskDialog();
    if (open)
      homePlaces.check(); // it may be one for which there is no room yet
    else homePlaces.makeWay();
    return view;
  }

  /** Opens a window to which the player comes back: as long as he is away, the way home spares it. */
  showWayBack(uiType: number, data?: UIData | null): UIBase | undefined {
    if (isPlay(gd.map.curMapId)) this.waysBack.add(uiType);
    return this.show(uiType, data);
  }

  /** Tooltips and rules go with what they explain. Small prompts, which come by themselves, leave the rules open. */
  private closeTip(uiType: number): void {
    if (!baseLayer.isPopLayer(uiType)) return;
    tips?.closeTip();
    if (!this.checkIsH5SpecialTips(uiType)) this.hide(rules.type);
  }

  private covers(view: UIBase): view is PopCommon {
    return Capability.mobileUI && view instanceof PopCommon && !specialUI(view.uiType);
  }
  /** Only the full window in front shows its tabs. */
  private coverWindows(): void {
    const [front, ...others] = [...this.covering].sort((a, b) => inFront(path(a), path(b)));
    front?.cover(false);
    for (const view of others) view.cover(true);
  }

  /** Closes the window of a type; harmless when none is open. */
  hide(uiType: number): void {
    if (gd?.tianti?.tweening) return;
    this.waysBack.delete(uiType);
    const view = this._views[uiType];
    if (view) {
      delete this._views[uiType];
      this.closeTip(uiType);
      if (view instanceof PopUpBase) {
        view.hideRect();
        leaveTrace(view);
      }
      view.hide();
      view.removeSelf();
      if (view.isInit()) view.preDis();
      else view.dispose();
      if (view instanceof PopCommon && this.covering.delete(view)) {
        Capability.onBack = Math.max(0, Capability.onBack - 1);
        if (js_gameVars.isAdroid) ncm.changeNotice7P();
        if (Capability.onBack === 0) this.hideWithshowOrHide(true, uiType);
        this.coverWindows();
      }
    }
    if (!baseLayer.isPopLayer(uiType)) return;
    turns.checkSoon();
    this.yieldTaskDialog();
    if (gd?.xunhang) gd.xunhang.sleepState = 0;
    if (uiType !== waysToGet.type && this._views[waysToGet.type]?.isInit()) this.hide(waysToGet.type);
    gd?.player?.windowClosed();
  }

  showOrHide(uiType: number, data?: UIData | null): UIBase | undefined {
    const view = this._views[uiType];
    if (!view?.inView) return this.show(uiType, data);
    const sameTab = (view.opd?.args[0] ?? null) === (data?.args[0] ?? null);
    this.hide(uiType);
    return standingOf(uiType).switches && !sameTab ? this.show(uiType, data) : undefined;
  }

  getUI(uiType: number): UIBase | undefined {
    return this._views[uiType];
  }

  /** Every open window by type. */
  get open(): readonly UIBase[] {
    return Object.values(this._views).filter(view => view !== undefined);
  }

  private get mainType(): number {
    return (Capability.mobileUI ? phoneHome : desktopHome).type;
  }
  getMain(): UIBase | undefined {
    return this._views[this.mainType];
  }
  getLayerByUIType(uiType: number): Group {
    return baseLayer.getLayerByUIType(uiType);
  }
  showMain(): void {
    this.show(this.mainType);
  }

  /** A map has come. A task may have opened its window before there was a home screen to cover. */
  coverHome(): void {
    const above = [...this.covering].at(-1);
    if (above) this.hideWithshowOrHide(false, above.uiType);
  }

  hideTaskUI(): void {
    for (const type of typesThat('ofTask')) this.hide(type);
  }

  /**
   * Called at every map change. What led to the old map or told of it closes; after a press that has led to the new one, all that would
   * hide that map. While the hero only goes his own way, an open shop stays.
   */
  hideArpgEnterUI(): void {
    const spared = new Set(isPlay(gd.map.curMapId) ? [] : this.waysBack);
    this.waysBack.clear();
    const { press, by } = gd.way;
    // What the player has opened since the hero was sent here belongs to no other map.
    const sentAt = press?.at ?? (by === 'story' ? clock.now - ON_WAY : Number.POSITIVE_INFINITY);
    const isLater = (view: UIBase) => (this.openedBy.get(view)?.at ?? 0) > sentAt;
    this.makeWay(!!press?.inWindow, view => !spared.has(view.uiType) && !isLater(view));
  }

  /** A press has sent the hero to another place of his map: only the map on which the player follows him stays, and what leads him about. */
  showWay(): void {
    this.makeWay(true, ({ uiType }) => !standingOf(uiType).ofTask && !standingOf(uiType).leadsAbout);
  }

  /** Lets the player see where he is: by his press all windows close, else those that end with the map, and the dialogs over them. */
  private makeWay(byPress: boolean, mayClose: (view: UIBase) => boolean): void {
    let isOver = byPress;
    for (const view of [...baseLayer.get('popLayer').children]) {
      if (!(view instanceof UIBase && mayClose(view))) continue;
      const { ofNpc, endsWithMap, leadsOut, aside, prompt, attached } = standingOf(view.uiType);
      const stays = leadsOut || aside || prompt || attached;
      if (ofNpc || endsWithMap || (isOver && !stays)) this.hide(view.uiType);
      isOver ||= !!endsWithMap && view instanceof PopCommon;
    }
  }

  /** Finds places for windows that stand beside the bag or take each other's place. `opens`: the bag comes with them. */
  checkOpenUi(uiType: number, opens = true): void {
    const [middle, centre] = [mStage.stageWidth / 2, gameHeight() / 2];
    const { withBag, replaces } = standingOf(uiType);
    if (withBag) {
      const { at, bag, least = Number.NEGATIVE_INFINITY, shows, keeps } = withBag;
      this.uiPoint[uiType] = { x: Math.max(0, middle + at[0]), y: Math.max(least, centre + at[1]) };
      this.placeBag(Math.max(0, middle + bag[0]), centre + bag[1], opens, keeps, shows === undefined ? undefined : bagWindow.tell(shows));
    }
    if (replaces && this._views[replaces]) {
      this.hide(replaces);
      this.uiPoint[uiType] = this.uiPoint[replaces];
    }
    if (uiType === purchase.type) {
      const y = Math.floor((gameHeight() - 359) / 2);
      this.uiPoint[uiType] = this._views[randomBox.type] ? { x: middle + 210, y: y - 27 } : { x: middle - 143, y };
    }
  }

  /** Puts the bag beside the opened window, or opens it there. */
  private placeBag(x: number, y: number, opens: boolean, keeps = false, data?: UIData): void {
    const bag = this._views[bagWindow.type];
    const top = Math.max(0, Math.min(y, gameHeight() - (bag?.height || BAG_HEIGHT)));
    if (!bag || !keeps || !opens) this.uiPoint[bagWindow.type] = { x, y: top };
    if (bag) bag.setPosition(x, top);
    else if (opens) this.show(bagWindow.type, data);
  }

  /** Shows or hides what a full phone window covers. */
  hideWithshowOrHide(visible: boolean, uiType: number): void {
    for (const type of typesThat('behind')) {
      const view = this._views[type];
      if (view) view.visible = visible;
    }
    const home = this._views[phoneHome.type] as (UIBase & HomeScreen) | undefined;
    if (!home) return;
    home.showOrHideforMB?.(visible);
    NpcDialogManager.Instance.standBack(!visible);
    const { money } = standingOf(uiType);
    if (money !== 'asItIs' && (visible || !money)) home.showOrHideMoney?.(!visible);
  }

  /** A window is open; small prompts, and what belongs to another window, are none. */
  checkHasPopUI(): boolean {
    return this.open.some(view => this.isWindow(view));
  }
  /** The player has opened a window, or a guide shows him what to touch; what came by itself may stand there while nobody looks. */
  get isInUse(): boolean {
    return guim?.masks || this.open.some(view => this.isWindow(view) && !turns.hasOpened(view));
  }
  private isWindow({ uiType }: UIBase): boolean {
    return baseLayer.isPopLayer(uiType) && !standingOf(uiType).attached && !this.checkIsH5SpecialTips(uiType);
  }

  /** The dialog of a task, and on phones the prompts that come by themselves, give way to windows; their countdowns run on. */
  private yieldTaskDialog(): void {
    const isClear = !this.checkHasPopUI();
    for (const view of this.open) {
      const { yields, prompt } = standingOf(view.uiType);
      if (yields || (Capability.mobileUI && prompt === true)) view.visible = isClear;
    }
  }

  checkIsH5SpecialTips(uiType: number | string): boolean {
    return !!standingOf(Number(uiType)).prompt;
  }

  /** The small prompts follow the home screen. */
  someTipsShowOrHinde(visible: boolean): void {
    for (const view of this.open) if (this.checkIsH5SpecialTips(view.uiType)) view.visible = visible;
  }

  isOtherEscView(uiType: number): boolean {
    return this.escViewType.includes(uiType);
  }

  /**
   * Esc closes what lies in front, other keys are for its number and its lit button. A prompt or a task that has come by itself leaves
   * those to what the player is at; an offer or a result, which covers that, leaves them to the home screen.
   */
  private press({ key, repeat, typed }: Key): boolean {
    const closes = key === 'Escape';
    const comesItself = ({ uiType }: UIBase) => standingOf(uiType).prompt === true || standingOf(uiType).yields;
    const front = closes ? this.top : this.closable.find(view => !comesItself(view));
    if (Capability.mobileUI || !front || (!closes && turns.hasOpened(front))) return false;
    front.fillFirst();
    if (!closes && key !== 'Enter') return front instanceof PopUpBase && front.typeCount(key);
    if (repeat) return true; // one press, one window
    return closes ? this.hideUIByESC() : front instanceof PopUpBase && front.pressMain(typed);
  }

  /** Esc on a desktop closes the window on top. */
  hideUIByESC(): boolean {
    const { top } = this;
    top?.closeUI();
    return !!top;
  }

  /** What a key can close, from the front to the back. What waits behind another window stays. */
  private get closable(): UIBase[] {
    const isOpen = ({ uiType, visible }: UIBase) => {
      const { attached, ofTask } = standingOf(uiType);
      return visible && !attached && (ofTask || baseLayer.isPopLayer(uiType) || this.isOtherEscView(uiType));
    };
    return this.open.filter(isOpen).sort((a, b) => inFront(path(a), path(b)) || b.uiType - a.uiType);
  }
  private get top(): UIBase | undefined {
    return this.closable[0];
  }

  /** Whether a tap on the map closes a window. All that hear the same tap are told by what lay there when it came. */
  closesNow(window: UIBase): boolean {
    const touch = mStage.touches.begun;
    if (this.beside.touch !== touch) this.beside = { touch, closes: this.tapBeside() };
    return this.beside.closes.includes(window);
  }
  /** A tap beside all windows is for the tooltip, else for what lies in front: a dialog, or the windows over it. Gives those windows. */
  private tapBeside(): readonly UIBase[] {
    if (clock.now - this.closedBesideAt < SOON) return [];
    // What tells how a fight has ended often leads out of the map, where something may still lie.
    const stays = ({ aside, prompt, leadsOut }: Standing): boolean => !!aside || prompt === true || !!leadsOut;
    // What has no frame belongs to the home screen.
    const isDialog = (view: UIBase): boolean =>
      view instanceof PopUpBase && !(view instanceof PopCommon) && !!view.framed && !stays(standingOf(view.uiType));
    const views = this.closable.filter(view => view.closesWithTap || isDialog(view));
    const first = views.findIndex(isDialog);
    const hasTip = !!tips?.curTip?.parent;
    if (!hasTip && first < 0) return views;
    this.closedBesideAt = clock.now;
    if (hasTip) tips.closeTip();
    else if (first === 0) views[0]!.closeUI();
    return hasTip ? [] : views.slice(0, first);
  }

  /** The back key of a phone closes what lies in front, and tells the type of a window; 0 when there is none. */
  touchBackClose(): number {
    const [, close] = overlays.find(([isThere]) => isThere()) ?? [];
    if (close) {
      close();
      return 0;
    }
    const { top } = this;
    top?.closeUI();
    return top?.uiType ?? 0;
  }
}
