import { rowsOf } from '../../config/cm';
import type { ActivityRow } from '../../config/rows';
import { rowsWith } from '../../config/rowsWith';
import { featured } from '../../core/features';
import { GameEvent, GameEventCenter } from '../../core/GameEventCenter';
import { cm, gd } from '../../core/live';
import { Logic } from '../../util/Logic';
import type { ButtonFace } from './ButtonFace';
import { claimable, END, isForPlayer, isOpen, Kind, LATER, neverOpened, orGoals, type Rule, ruleOf } from './pageDots';

declare module '../../config/cm' {
  interface Cm {
    /** Investments of an activity. */
    activityinvest: Table<Table<{ type: number; overtime: number }>>;
    /** Rewards for paying on consecutive days, by turn. */
    sevenpay: Table<Table<readonly { group: number; type: number; day: number }[]>>;
    qiandaoLeiji: Table<{ id: number; round: number; day: number; reward?: Cell }>;
  }
}

/** Days on which was paid, and which of their rewards were taken. */
export interface PaidDays {
  day: number;
  rewardList: number[];
  bigRewardList: number[];
}

export const luxury: Rule = ({ id }) => gd.activity.checkLuxuryHint(id);

/** What the home screen asks about the kinds of activities. */
const BY_KIND: Readonly<Record<number, Rule>> = {
  [Kind.sales]: row => neverOpened(row) && gd.activity.checkLianzhi(row),
  [Kind.news]: neverOpened,
  [Kind.payments]() {
    const row = cm.activitys[17021];
    return !!row && Logic.checkCondition(row.conditions) && claimable(17021);
  },
  [Kind.luxury]: orGoals(luxury),
  [Kind.newsAndGoals]: orGoals(neverOpened),
  [Kind.wishes]: orGoals(({ id }) => gd.activity.checkWishTreeHint(id)),
};

const SEVEN_DAYS = 21;
const FIRST_HUB = 1;
const FIRST_CHARGE = 5;
const DAILY_PAY = 71;
const BOUGHT_FUNDS = [137, 176];

/** Marks of weapons, and the secret shop, belong to the first hub. */
function firstHub(): boolean {
  const { activitySingleArmHint, activityArmRecycleHint } = gd.angler;
  const shopId = gd.store.sm_storeData1?.activityId ?? 0;
  return !!activitySingleArmHint || !!activityArmRecycleHint || (cm.activitys[shopId]?.group === FIRST_HUB && gd.angler.checkSMRed(false));
}

/** The pages that are asked whatever their goals say. */
function askPages(rows: readonly ActivityRow[]): unknown {
  for (const row of rows) {
    const dot = featured('activityDots')[row.showType];
    const answer = typeof dot === 'object' && dot.early?.(row);
    if (answer) return answer === LATER ? false : answer;
  }
  return false;
}

/** The pages that have goals. */
function askGoals(group: number): boolean {
  if (group === FIRST_CHARGE && gd.angler.day_pay && isOpen(cm.activitys[DAILY_PAY])) return true;
  for (const id of Object.keys(gd.angler.activity_groups[group] ?? {})) {
    const row = cm.activitys[id];
    if (!row) continue;
    if (BOUGHT_FUNDS.includes(row.showType) && gd.activity.payTZHasBought.includes(row.id)) {
      if (isOpen(row) && gd.activity.checkPayTZHintByAid(row.id, true)) return true;
      continue;
    }
    if (!isForPlayer(row)) continue;
    const answer = ruleOf('home', row, BY_KIND)(row);
    if (answer === END) return false;
    if (answer) return true;
  }
  return false;
}

/**
 * Whether the activities of a group have something to do. The button of a group that has closed goes, and gets no answer.
 */
export function checkAcitvityAngler(
  group: number,
  button?: ButtonFace & { btnMsg?: { id: number } },
  removeWhenClosed = true,
): boolean | undefined {
  if (button && removeWhenClosed && gd.activity.checkActivityGroupOpen(group) === false) {
    GameEventCenter.dispatch(GameEvent.REMOVE_BUTTON, button.btnMsg?.id);
    return undefined;
  }
  const answer = groupHint(group);
  if (button && !button.disposed) button.showAnglerVisible(answer);
  return answer;
}

function groupHint(group: number): boolean {
  if (group === SEVEN_DAYS) return !!gd.angler.sevenAngler;
  if (group === FIRST_HUB && firstHub()) return true;
  const answer = askPages(rowsWith(cm.activitys, 'group', group).filter(({ id }) => gd.activity.checkIsOpenActivity(id)));
  return answer === END ? false : !!answer || askGoals(group);
}

/** The next reward for days on which the player signed in. */
function checkFulisigshow(): boolean {
  const next = rowsOf(cm.qiandaoLeiji).find(({ id }) => !gd.fuli.getGiftList.includes(id));
  return !!next && next.day <= gd.fuli.qiandaoDay;
}

/** The daily sign-in, or its next reward. */
export function checkFulisignHint(button?: ButtonFace): boolean {
  const waits = Object.entries(gd.fuli.qiandaoInfoDic).some(([day, state]) => state === 2 || (state === 1 && !!cm.qiandao[day]));
  const answer = waits || checkFulisigshow();
  button?.showAnglerVisible(answer);
  return answer;
}
