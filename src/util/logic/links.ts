import type { Cell, Table } from '../../config/cm';
import type { IconLinkerRow, WayGeterRow } from '../../config/rows';
import { rowsWith } from '../../config/rowsWith';
import { splitNum, splitText } from '../../config/split';
import { Capability } from '../../core/Capability';
import { chatBox, chatPicker, desktopChat, hubPage } from '../../core/doors';
import { activityTimes, cm, gd, ncm, platform, sceneManager, uim } from '../../core/live';
import { logOnce } from '../../core/logOnce';
import { js_gameVars } from '../../core/settings';
import type { UIData } from '../../core/UIData';
import { type Standing, standingOf } from '../../core/windowTypes';
import type { DisplayObject } from '../../engine/DisplayObject';
import { RoleModel } from '../../net/modules/RoleModel';
import { checkCondition, getConditionListShow, returnCondition } from '../conditions/conditions';
import { quickGetItem } from '../quickGetItem';
import { WayVo } from '../WayVo';

declare module '../../config/cm' {
  interface Cm {
    killSB: Table<KillSBRow>;
    lianzhi: Table<Table<object>>;
  }
}

export interface KillSBRow {
  condition2?: Cell;
}

type Pieces = readonly string[];
/** Opens the window of a link; `data` holds the link's arguments, or is nothing. */
type Opening = (uiType: number, data: UIData | undefined, pieces: Pieces) => void;

const toggle: Opening = (uiType, data) => void uim.showOrHide(uiType, data);
const show: Opening = (uiType, data) => void uim.show(uiType, data);

/** Windows that a link opens in a way of their own; it toggles all others. */
const openings: Record<number, Opening> = {
  506: (uiType, data) => toggle(uiType, gd.union.haveUnion ? data : hubPage.tell(undefined, 0), []),
  536: (uiType, data) => (js_gameVars.banshu ? toggle : show)(uiType, data, []),
  546: show,
  518: show,
  577(uiType, data, [, , level]) {
    const needed = cm.killSB[level!]?.condition2;
    if (needed && !checkCondition(needed)) ncm.err(getConditionListShow(needed));
    else show(uiType, data, []);
  },
  509: (uiType, data) => toggle(uiType, data ?? (gd.boss.insType ? hubPage.tell(undefined, gd.boss.insType) : undefined), []),
  573(uiType, data, [, panel]) {
    if (panel === '427003') platform.reportCustomEvent(1);
    if (panel === '427004') platform.reportCustomEvent(11);
    toggle(uiType, data, []);
  },
};

/** Offers a text for a channel, in the chat of either layout. */
function openChat([, channel, text = '']: Pieces): void {
  const chat = Capability.mobileUI ? chatBox : desktopChat;
  if (channel) chat.open(null, 1, Number.parseInt(channel, 10), text);
  else chat.toggle();
}

/** How jump links begin: no window has so low a number. */
const LAST_KIND = 4;

/** Follows a window link "uiType#a#b#c". Goals are written once for all their buttons, so a jump link leads on as well. */
export function checkLinkOpen(link: Cell, leads = false): void {
  const pieces = splitText(link);
  const uiType = Number.parseInt(pieces[0] ?? '', 10);
  if (!uiType) {
    if (link) logOnce(`the link ${link} begins with no window`);
    return;
  }
  if (uiType <= LAST_KIND && pieces.length > 1) return checkLinkOpen2(link);
  if (uiType === desktopChat.type && (pieces[1] || Capability.mobileUI)) return openChat(pieces);
  const numbers = pieces.slice(1, 4).map(piece => Number.parseInt(piece, 10));
  const args = numbers.map(number => (Number.isNaN(number) ? undefined : number));
  const data = args.length > 0 ? Object.assign(hubPage.tell(undefined, ...args), { link: String(link) }) : undefined;
  if (leads && uim.getUI(uiType)) return show(uiType, data, pieces);
  (openings[uiType] ?? toggle)(uiType, data, pieces);
}

/** Gifts that a review build gives where a link would lead to the shop. */
const REVIEW_GIFTS = [7100101, 7100102, 7100103];

/** Follows a jump link "kind#…": 1 a window, 2 a place, 3 an item, 4 an instance map. */
export function checkLinkOpen2(link: Cell): void {
  const [kind, target, ...more] = splitText(link);
  if (js_gameVars.WXGS && js_gameVars.isIOS && target === '701') {
    for (const gift of REVIEW_GIFTS) RoleModel.ins().send61(gift);
    return;
  }
  if (kind === '1') checkLinkOpen([target, ...more].join('#'), true);
  if (kind === '2') {
    const places = splitNum(target, '&');
    deliverToFindNpc(places[Math.floor(Math.random() * places.length)]!);
  }
  if (kind === '3') quickGetItem(Number(target));
  if (kind === '4') gd.inst.sendReqEnterArpgMapMessaged(Number(target));
}

/** Sends the own character to a place of the `deliver` table. True when it has set out; a refusal is told to the player. */
export function deliverToFindNpc(deliverId: number, teleport = false): boolean {
  const row = cm.deliver[deliverId];
  if (!row) {
    // A fault of the tables; the player learns that nothing will come.
    console.warn(`no way is called ${deliverId}`);
    ncm.err('敬请期待');
    return false;
  }
  if (checkCondition(row.condition)) return sceneManager.travelTo(row, teleport);
  ncm.err(getConditionListShow(row.condition));
  return false;
}

const refining = (activityType: number) => (): boolean =>
  Object.entries(gd.activity.lianzhiDic ?? {}).some(([key, { activityId, times }]) => {
    const row = cm.activitys[activityId];
    return row?.activityType === activityType && activityTimes.checkActivityState(row) && !!cm.lianzhi[key]?.[times + 1];
  });

/** Ways to get an item that only show at their time. */
const wayChecks: Record<number, () => boolean> = {
  304: () => gd.serv.openDay > 1,
  251: () => gd.recharge.firstChargeState === 2,
  225: () => gd.recharge.firstChargeState !== 2,
  245: refining(20),
  247: refining(20),
  249: refining(20),
  246: refining(21),
  248: refining(21),
  250: refining(21),
};

export function checkWayIcon(row: IconLinkerRow): boolean {
  return !row.isCheck || (wayChecks[row.id]?.() ?? true);
}

/** Entries that can be used now before the others. */
export const sortWayVo = (a: WayVo, b: WayVo): number => b.condOK - a.condOK;
/** Recommended entries before the others. */
export const sortWayVo2 = (a: WayVo, b: WayVo): number => Number(!!b.recommend) - Number(!!a.recommend);

/** The ways to get an item that are open to the player, best first; only two when asked. */
export function getWayVos(row: WayGeterRow | null | undefined, firstTwo = false): WayVo[] | undefined {
  if (!row) return undefined;
  const ways: WayVo[] = [];
  for (const [position, id] of splitText(row.iconLink, '&').entries()) {
    const linker = cm.iconLinker[id];
    if (!linker || !checkWayIcon(linker) || !checkCondition(linker.conditions)) continue;
    ways.push(new WayVo(linker, position < (row.bset ?? 0)));
    if (firstTwo && ways.length === 2) break;
  }
  return ways.sort((a, b) => sortWayVo2(a, b) || sortWayVo(a, b));
}

/** Goes a way to get an item; a closed one says what it needs. */
export function goWay({ conditions, link }: WayVo): void {
  if (checkCondition(conditions)) checkLinkOpen2(link);
  else ncm.err(getConditionListShow(conditions));
}

/** A condition of this kind keeps its way to itself while it fails. */
const SECRET = 10;

/** The same with those that are still closed, behind the others. */
export function getToldWays(row: WayGeterRow | null | undefined): WayVo[] {
  const ways = splitText(row?.iconLink, '&').flatMap((id, position) => {
    const linker = cm.iconLinker[id];
    if (!linker || !checkWayIcon(linker)) return [];
    const way = new WayVo(linker, position < (row?.bset ?? 0));
    way.condOK = checkCondition(linker.conditions) ? 1 : 0;
    const missing = cm.conditions[returnCondition(linker.conditions) || 0];
    return way.condOK || missing?.conditionType !== SECRET ? [way] : [];
  });
  return ways.sort(sortWayVo).sort(sortWayVo2);
}

/** Closes every window that lies over the game, from the top down; the chat page stays, and where the player is to go on, what he goes on with. */
export function hideAllPopup(goesOn = false): void {
  const goesOnWith = ({ leadsOut, plays }: Standing): boolean => goesOn && !!(leadsOut || plays);
  const depth = (view: DisplayObject): number => view.parent!.getChildIndex(view);
  for (const layer of ['popLayer', 'storyLayer']) {
    const views = uim.open.filter(view => view.parent?.name === layer && view.stage && view.visible && view.isInit());
    for (const { uiType } of views.sort((a, b) => depth(b) - depth(a)))
      if (uiType !== chatPicker.type && !goesOnWith(standingOf(uiType))) uim.hide(uiType);
  }
}

/** Pages that don't count as an activity of their group. */
const SIDE_PAGES = [39, 170, 22000];

/** Tells whether some activity of a group is open for the player. */
export function showActivityTab(group: number): boolean {
  (gd.activity.charge3to4 ??= {})[group] = {};
  return rowsWith(cm.activitys, 'group', group).some(
    ({ id, showType }) => !SIDE_PAGES.includes(showType) && !!gd.activity.checkIsOpenActivity(id),
  );
}
