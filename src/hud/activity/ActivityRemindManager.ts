import { rowsOf } from '../../config/cm';
import type { DailyActivityRow } from '../../config/rows';
import { splitNum, splitText } from '../../config/split';
import { CallBack0 } from '../../core/callbacks';
import { advanceNotice, homeButtons } from '../../core/doors';
import { isForeignReview } from '../../core/host';
import { cm, gd, goLive } from '../../core/live';
import type { Group } from '../../engine/Group';
import { baseLayer } from '../../ui/MainLayer';
import type { UIBase } from '../../ui/UIBase';
import { DateUtil } from '../../util/DateUtil';
import { Logic } from '../../util/Logic';
import { SecondTimerUtil } from '../../util/SecondTimerUtil';
import { dragonNotice } from '../doors';
import { ActiveAlertUtil, endsIn, startsIn } from './ActiveAlertUtil';
import type { ActiveButton } from './ActiveButton';
import { ActivityAdvanceCtrl, placeNotice } from './ActivityAdvanceCtrl';
import { isPlanned } from './calendar';
import { DragonAdvanceCtrl } from './DragonAdvanceCtrl';

/** How long before it begins an activity is announced, in seconds. */
const AHEAD = 300;
/** What is due is done this many seconds later, so that the moment has surely passed. */
const MARGIN = 2;
const FIRST_BUTTON = 999_999;
/** The duel's button is known by its number elsewhere. */
const DUEL = 103;
const DUEL_BUTTON = 100_165;
const RIFT = 713;
/** On maps of this class nothing is announced. */
const QUIET = 114;
const DRAGONS = 102;
/** Kinds of links that lead to a map. */
const TRAVELS = '2';
const ENTERS = '4';

/** An activity that is announced: its button on the home screen with a countdown, and its notice until it is closed. */
interface Announced {
  row: DailyActivityRow;
  button: number;
  countdown: ActiveAlertUtil;
}

const serverSeconds = (): number => DateUtil.serverNow() / 1000;
/** Whether an activity leads to where the player is already. */
function leadsHere({ link }: DailyActivityRow): boolean {
  const [kind, target] = splitText(link);
  const { curMapId } = gd.map;
  if (kind === ENTERS) return cm.duplicate[Number(target)]?.mapId === curMapId;
  return kind === TRAVELS && splitNum(target, '&').some(way => cm.deliver[way]?.toMapId === curMapId);
}
const isQuiet = (): boolean => gd.map.config?.cls === QUIET;

/** Tells the player what begins soon and what runs now. */
export class ActivityRemindManager {
  static readonly instance = new ActivityRemindManager();

  /** The rift that was announced last: its panel counts to the end of this row. */
  sklfActId = 91;
  private readonly announced = new Map<number, Announced>();
  private readonly openActivityUIs = new Map<number, UIBase>();
  private dragonAdvUI: UIBase | null = null;
  /** When to look again, in seconds of the server. */
  private checkNextTimeArr: number[] = [];

  constructor() {
    SecondTimerUtil.instance.addSecondTask(new CallBack0(this.updateTime, this));
  }

  /** What may still be announced today, the next one first. */
  private get candidates(): DailyActivityRow[] {
    return rowsOf(cm.dailyActivityTime)
      .filter(row => isPlanned(row) && DateUtil.openSbkAndOther(row) && endsIn(row) > 0 && Logic.checkCondition(row.condition))
      .sort((one, other) => one.startTime - other.startTime);
  }

  /** Announces what is due, and looks again when the rest will be. */
  settime(): void {
    for (const row of this.candidates) {
      const wait = startsIn(row) - AHEAD;
      if (wait <= 0) this.showAdvance(row);
      else this.checkNext(wait);
    }
  }

  /** Looks again after so many seconds. */
  checkNext(seconds: number): void {
    const due = Math.ceil(serverSeconds() + seconds) + MARGIN;
    if (!this.checkNextTimeArr.includes(due)) this.checkNextTimeArr.push(due);
  }

  private updateTime(): void {
    const now = serverSeconds();
    const ahead = this.checkNextTimeArr.filter(time => now < time);
    if (ahead.length === this.checkNextTimeArr.length) return;
    this.checkNextTimeArr = ahead;
    this.settime();
  }

  showAdvance(row: DailyActivityRow): void {
    if (isForeignReview() || this.announced.has(row.id)) return;
    const { showAdvanceBtns } = gd.activity;
    let button = row.id === DUEL ? DUEL_BUTTON : FIRST_BUTTON;
    while (showAdvanceBtns.includes(button)) button++;
    if (row.activityType === RIFT) this.sklfActId = row.id;
    const countdown = new ActiveAlertUtil();
    this.announced.set(row.id, { row, button, countdown });
    gd.activity.announceButton(button);
    if (!leadsHere(row)) this.showAdvanceAlert(row);
    countdown.init(row);
  }

  /** Takes the announcement back: button, countdown and notice. */
  closeAdvance(id: number): void {
    const known = this.announced.get(id);
    if (!known) return;
    this.announced.delete(id);
    known.countdown.clearUI();
    gd.activity.withdrawButton(known.button);
    this.closeAdView(id);
  }

  /** The home screen has made the button of an announcement: it begins to count. */
  activeDatingBtn(button: ActiveButton): void {
    const known = this.behind(button.btnMsg.id);
    if (known) known.countdown.btn = button;
  }

  /** Opens the notice again that belongs to a button. */
  openAdvance(button: number): void {
    const known = this.behind(button);
    if (known) this.showAdvanceAlert(known.row);
  }

  private behind(button: number): Announced | undefined {
    return [...this.announced.values()].find(one => one.button === button);
  }

  private showAdvanceAlert(row: DailyActivityRow): void {
    if (isQuiet() || this.openActivityUIs.has(row.id)) return;
    this.openActivityUIs.set(row.id, open(new ActivityAdvanceCtrl(), advanceNotice.type, row));
    this.updateActivityUIshow();
  }

  /** Sets the notices side by side. */
  updateActivityUIshow(): void {
    const notices = [...this.openActivityUIs].sort(([one], [other]) => one - other).map(([, view]) => view);
    if (this.dragonAdvUI) notices.unshift(this.dragonAdvUI);
    for (const [at, view] of notices.entries()) placeNotice(view, at);
  }

  closeAdView(id: number): void {
    const view = this.openActivityUIs.get(id);
    this.openActivityUIs.delete(id);
    if (view) close(view);
  }
  /** Puts all notices away. What they announce keeps its button. */
  hideNotices(): void {
    for (const id of [...this.openActivityUIs.keys()]) this.closeAdView(id);
  }
  /** Shows the notices again of all that is still announced. */
  showNotices(): void {
    this.settime();
    for (const { row } of this.announced.values()) if (!leadsHere(row)) this.showAdvanceAlert(row);
  }
  /** The player is on another map: on a quiet one nothing is announced, and nobody is called to where he is. */
  arrive(): void {
    if (isQuiet()) this.closeAllAdView();
    for (const { row } of this.announced.values()) if (leadsHere(row)) this.closeAdView(row.id);
  }
  closeAllAdView(): void {
    for (const id of [...this.openActivityUIs.keys()]) this.closeAdvance(id);
  }

  /** The zone says that an activity has begun: the next one is announced at once. */
  correctAdvance(name: string): void {
    if (!rowsOf(cm.dailyActivityTime).some(row => row.name === name)) return;
    this.settime();
    const next = this.candidates[0];
    if (next) this.showAdvance(next);
  }

  /** The zone says that a dragon comes. */
  showDragonAdvance(): void {
    const left = gd.boss.getXdCountBean(DRAGONS) as { count: number } | undefined;
    if (this.dragonAdvUI || isQuiet() || !left?.count) return;
    this.dragonAdvUI = open(new DragonAdvanceCtrl(), dragonNotice.type);
    this.updateActivityUIshow();
  }
  closeDragonView(): void {
    if (this.dragonAdvUI) close(this.dragonAdvUI);
    this.dragonAdvUI = null;
  }
}

/**
 * Notices aren't opened through the window manager, which knows only one window of a type. They stand among the buttons of the home
 * screen, and go and come with them.
 */
function open(view: UIBase, type: number, row?: DailyActivityRow): UIBase {
  view.uiType = type;
  view.show(advanceNotice.tell(row));
  const home = homeButtons.window as Group | undefined;
  (home ?? baseLayer.getLayerByUIType(type)).addChild(view);
  return view;
}

function close(view: UIBase): void {
  view.hide();
  view.removeSelf();
  if (view.isInit()) view.preDis();
  else view.dispose();
}

goLive({ reminders: ActivityRemindManager.instance });
