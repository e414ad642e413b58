import type { ActiveButtonRow } from '../../config/rows';
import { splitNum, splitText } from '../../config/split';
import { byButton, daily, firstChargeWindow, goalRoads, oldFirstCharge } from '../../core/doors';
import { gd, platform, reminders, uim } from '../../core/live';
import { js_gameVars, Vars } from '../../core/settings';
import { UserModel } from '../../net/modules/UserModel';
import { DateUtil } from '../../util/DateUtil';
import { Logic } from '../../util/Logic';
import { quickGetItem } from '../../util/quickGetItem';
import { type ActiveButton, isActAdvance } from './ActiveButton';
import { host } from './host';

declare module '../../core/settings' {
  interface StartSettings {
    /** A page of the host for players who have paid so much, at these minutes of the day. */
    glzx?: PaidOffer;
  }
}

/** Something that is open for players who have paid so much, between two minutes of the day. */
export interface PaidOffer {
  recharge?: number;
  minStart: number;
  minEnd: number;
}

/** Whether an offer for paying players is open to this one now. */
export function offerOpen({ recharge, minStart, minEnd }: PaidOffer): boolean {
  const minute = (DateUtil.serverNow() - gd.serv.curZeroTime) / 60_000;
  return !!recharge && gd.recharge.realTatalRecharge >= recharge && minute >= minStart && minute < minEnd;
}

type Tap = (row: ActiveButtonRow) => void;
const toHost: Tap = ({ id }) => host().onActiveBtnBeClick?.(id);
const openLink: Tap = () => platform.xyOpenLink();
const support: Tap = () => platform.openOnlineKf();
const openWithRow: Tap = row => {
  const [window, tab] = splitNum(row.data);
  uim.showOrHide(window!, byButton.tell(null, tab, row));
};

/** Buttons that lead out of the game. */
const OUTSIDE: Readonly<Record<number, Tap>> = {
  10019: () => (globalThis as { openSystemWebViewUrl?(token: string): void }).openSystemWebViewUrl?.(Vars.token),
  10053: openLink,
  10054: openLink,
  10055: () => {},
  30001: support,
  30002: support,
  30003: () => platform.openZB(),
};
/** These of them don't follow a link of their row. */
const NEVER_LINKS = [10019, 10053, 10054, 10055];

/** Buttons that do something else than to follow their link. */
const TAPS: Readonly<Record<number, Tap>> = {
  27: () => platform.apiFocus(),
  111() {
    UserModel.ins().send17();
    platform.openWindowsUrl('', 0, 4);
  },
  999: () => quickGetItem(8244),
  9001: toHost,
  100005: toHost,
  100037: support,
  100040: () => platform.openHaoPingLink(),
  100046: openWithRow,
  100047: openWithRow,
  100087: toHost,
  100088: toHost,
  100106: toHost,
  100185() {
    if (js_gameVars.glzx && offerOpen(js_gameVars.glzx)) host().onActiveBtnBeClick?.(100005);
    else daily.toggle(null, 1);
  },
  100191: () => void (Logic.checkIsOldFirstCharge() ? oldFirstCharge : firstChargeWindow).toggle(),
};

const GOAL_ROADS = 577;
const STORYLINE = 3;

function followLink({ id, data }: ActiveButtonRow): void {
  const isPlain = splitText(data).length === 1 && Number(data) === GOAL_ROADS;
  if (isPlain && gd.newFakeVipData.getNowFakeVipShow() === 0) goalRoads.open(null, STORYLINE);
  else Logic.checkLinkOpen(data);
  if (id === 15) platform.onSpecialTrigler({ index: 3 });
}

/** Does what the tap on a button asks for. */
export function tapButton(button: ActiveButton): void {
  const { btnMsg: row } = button;
  if (platform.willSubscribe) platform.requestSubscribeMessage();
  if (row.clickLink && !NEVER_LINKS.includes(row.id)) return void globalThis.open(row.clickLink);
  if (OUTSIDE[row.id]) return OUTSIDE[row.id]!(row);
  if (TAPS[row.id]) TAPS[row.id]!(row);
  else if (isActAdvance(row.id)) reminders?.openAdvance(row.id);
  else followLink(row);
  button.seeSuperVip();
}
