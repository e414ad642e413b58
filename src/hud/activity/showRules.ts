import { type Cell, rowsOf } from '../../config/cm';
import type { ActiveButtonRow } from '../../config/rows';
import { rowsWith } from '../../config/rowsWith';
import { named, setting, texts } from '../../config/setting';
import { splitNum, splitText } from '../../config/split';
import { featured } from '../../core/features';
import { GameEvent, GameEventCenter } from '../../core/GameEventCenter';
import { activityTimes, cm, gd } from '../../core/live';
import { js_gameVars, Vars, zara } from '../../core/settings';
import { DAY } from '../../core/time';
import { clock } from '../../engine/clock';
import { CommonUtils } from '../../util/CommonUtils';
import { channelRows } from '../../util/channelRows';
import { DateUtil } from '../../util/DateUtil';
import { Logic } from '../../util/Logic';
import { hiddenIf, isOpen, type ShowRule, type Verdict } from './buttonRules';
import { offerOpen, type PaidOffer } from './buttonTaps';
import { host } from './host';

declare module '../../util/conditions/purchase' {
  interface PurchaseRow {
    index?: number;
    condition?: Cell;
  }
}

declare module '../../core/settings' {
  interface StartSettings {
    invateTest?: boolean;
    /** Hides most buttons of a build for iOS devices. */
    closeSt?: boolean;
    /** Room that the host's own menu takes at the right edge. */
    adaptationMenuBtn?: number;
    /** The client's download for players who have paid so much. */
    wdxz?: PaidOffer;
    ttSliderValid?: boolean;
    DrumlinKeFu?: boolean;
    /** 1: binding a phone counts once it has paid; 2: once it is bound. */
    bindState?: number;
  }
}

const now = (): number => DateUtil.serverNow() / 1000;
/** Which build shows which buttons at all. */
function byBuild({ id }: ActiveButtonRow): Verdict {
  const { isWX, invateTest, isTT, foreignSH, WXGS, isIOS, closeSt } = js_gameVars;
  if (isWX && invateTest && id === 100_013) return true;
  if (isTT && (id === 100_035 || id === 100_005)) return true;
  if (foreignSH && zara.isIOSbuild) return id === 60;
  if (WXGS && isIOS && ![1, 60, 215, 1097].includes(id)) return false;
  if (zara.isIOSbuild && closeSt && ![1, 61, 83, 2].includes(id)) return false;
  return hiddenIf(WXGS && [214, 81, 1003].includes(id));
}

/** The client's download. */
function byDownload({ id }: ActiveButtonRow): Verdict {
  if (id !== 1003) return undefined;
  if (gd.player.wdState === 1) return false;
  return js_gameVars.wdxz && offerOpen(js_gameVars.wdxz);
}

const IN_TIME = 55;
/** Buttons that wait for their time, until they are looked at again. */
const waiting = new Map<number, number>();

/** Asks for a button again when the time of its condition begins. */
function checkSuper360Btn({ id, showCondition }: ActiveButtonRow): void {
  const [start = 0] = splitNum(Logic.getConditionCfgByType(IN_TIME, showCondition)?.conditionParam);
  const left = start - now();
  if (left <= 0 || left > DAY) return;
  clock.cancel(waiting.get(id) ?? 0);
  const timer = clock.after(left * 1000 + 1000, () => {
    waiting.delete(id);
    GameEventCenter.dispatch(GameEvent.CHECK_BUTTON, id);
  });
  waiting.set(id, timer);
}

/** The general gates: the icon box, the row's condition, platforms and channels. */
function byRow(row: ActiveButtonRow): Verdict {
  const platformId = Number(Vars.platform);
  if (gd.player.checkInIconBox(row.id)) return false;
  if (!Logic.checkCondition(row.showCondition)) {
    checkSuper360Btn(row);
    return false;
  }
  if (row.unopen && splitNum(row.unopen).includes(platformId)) return false;
  if (row.oper && !splitNum(row.oper).includes(platformId)) return false;
  return hiddenIf(row.channel && !splitNum(row.channel).includes(Number(Vars.$channel)));
}

const byHost: ShowRule = ({ id }) => host().isActiveBtnShow?.(id) ?? false;
const whileNamedRuns: ShowRule = ({ param }) => isOpen(param);
const iconOf106 =
  (icon: 'icon1' | 'icon2'): ShowRule =>
  () =>
    Number(Vars.$channel) === 106 && !!channelRows(106)[0]?.[icon];

/** Something that the channel offers until the player has taken it. */
const offeredUntil =
  (column: 'terminal' | 'collection', state: 'wdState' | 'scState'): ShowRule =>
  () => {
    const channel = Number(Vars.$channel);
    if (!cm.supervip[channel]) return false;
    const [row] = channelRows(channel);
    return (!row || !!row[column]) && gd.player[state] !== 1;
  };

function bounty(): Verdict {
  const { xsBtnTime = 0, curType, curRewardType } = gd.xuanShang;
  if (xsBtnTime > 0 && xsBtnTime <= now()) return false;
  const stage = curType > 1 ? cm.xsGoals[curType] : undefined;
  return hiddenIf(stage && !Logic.checkCondition(stage.condition) && curRewardType === curType - 1);
}

/** Where the guild war between servers takes place: only there it has its button (85) and its tile. */
export const warPlatforms = setting(45205, named('platform#platform…', texts()));

/** Buttons with a rule of their own, by id. */
const BY_ID: Readonly<Record<number, ShowRule>> = {
  2: () => hiddenIf(js_gameVars.WXGS),
  18: () => gd.player.fsflState === 1,
  27: () => !!Vars.$focusbonus && !Vars.$focus,
  28: () => Vars.$sharebonus === 1 && gd.player.shareCount < 3,
  29: () => !!Vars.$verifybonus && !gd.player.isAndiGet,
  44: byHost,
  45: byHost,
  46: row => gd.player.shareCount < 3 && byHost(row),
  85: () => warPlatforms().includes(String(Vars.platform)),
  111: offeredUntil('collection', 'scState'),
  145: iconOf106('icon1'),
  146: iconOf106('icon2'),
  999: () => CommonUtils.checkFuBenBtn('hj'),
  1001: () =>
    js_gameVars.banshu
      ? undefined
      : rowsOf(cm.activitys).some(
          row => row.showType === 143 && activityTimes.checkActivityState(row) && !gd.activity.sevenDayAllReceived(row.id),
        ),
  1002: () => false,
  1003: offeredUntil('terminal', 'wdState'),
  10020: () => (Number(Vars.$channel) === 113 ? !gd.operData.checkHideActBtn(0) : undefined),
  100003: row => (js_gameVars.isWX && String(Vars.platform) === '112' ? byHost(row) : undefined),
  100005: byHost,
  100030: () => false,
  100031: bounty,
  100035: () => hiddenIf(!js_gameVars.ttSliderValid),
  100037: () => !!js_gameVars.channelDrumlin && !!js_gameVars.DrumlinKeFu,
  100040: ({ param }) => !!js_gameVars.channelDrumlin && splitText(param, '&').includes(`${js_gameVars.platform}#${js_gameVars.channel}`),
  100046: whileNamedRuns,
  100047: whileNamedRuns,
  100087: byHost,
  100088: byHost,
};

/** Windows that sell something: not in the build that is under review. */
const REVIEWED = [339, 408, 508, 510, 536, 546, 550, 572, 576, 577, 604, 3045];

/** Whether the button of a row is shown now. The first rule that decides counts. */
export function checkShow(row: ActiveButtonRow | undefined): boolean {
  if (!row) return false;
  const [window = 0, ...args] = splitNum(row.data);
  return (
    byBuild(row) ??
    byDownload(row) ??
    byRow(row) ??
    BY_ID[row.id]?.(row) ??
    hiddenIf(Vars.banshu && REVIEWED.includes(window)) ??
    (window === Box.window ? hiddenIf(js_gameVars.WXGS || !giftsBoxOpen().length) : featured('buttons')[window]?.shown?.(row, ...args)) ??
    true
  );
}

/** Whoever keeps activity buttons hears that a row's button comes, goes, or is to be looked at again (no number: all). */
export const BUTTON_EVENTS = [GameEvent.ADD_BUTTON, GameEvent.REMOVE_BUTTON, GameEvent.CHECK_BUTTON] as const;

const Box = { button: 100_201, window: 3060 } as const;

/** Whether buttons of gifts gather in a box. */
function hasGiftsBox(): boolean {
  const box = cm.activebuttons[Box.button];
  return !!box && Logic.checkCondition(box.showCondition);
}
/** The buttons that gather in the gifts box; none while there is no box. */
export const giftsBoxOpen = (): ActiveButtonRow[] => (hasGiftsBox() ? rowsWith(cm.activebuttons, 'move2', 1).filter(checkShow) : []);

/** Whether a row has a button of its own now: the gifts box takes those that gather there. */
export const standsAlone = (row: ActiveButtonRow): boolean => checkShow(row) && !(row.move2 === 1 && hasGiftsBox());
