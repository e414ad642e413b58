import { rowsOf } from '../../config/cm';
import type { ActivityRow } from '../../config/rows';
import { splitCosts } from '../../config/split';
import { featured } from '../../core/features';
import { GameEvent, GameEventCenter } from '../../core/GameEventCenter';
import { cm, gd } from '../../core/live';
import { Logic } from '../../util/Logic';
import type { ButtonFace } from './ButtonFace';
import { claimable, END, isForPlayer, isOpen, LATER, neverOpened, orGoals, type Rule, reminds } from './pageDots';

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

const SHOPS = [410, 422];
const PAYMENTS = [160, 161, 171];
const GIFTS = [162, 10102, 20000, 21000, 30008, 30010, 35025, 100005];

export const luxury: Rule = ({ id }) =>
  (gd.activity.LuxuryExchargeDic?.[id] ?? []).some(({ cfgId, changeCount }) => {
    const row = cm.change[cfgId];
    if (!row || !Logic.checkCondition(row.showConditions)) return false;
    const covered = splitCosts(row.costid).every(([item, count]) => gd.bag.getCount(item, true) >= count);
    return covered && changeCount < (row.all ?? row.limit ?? 0) && !gd.activity.luxuryExchangeHideHint(String(row.red ?? ''), id);
  });

/** Rules by the kind of the activity, and the kinds of pages whose own rule comes first; without a list all do. */
const BY_ACTIVITY: Readonly<Record<number, { rule: Rule; behind?: readonly number[] }>> = {
  20: { rule: row => neverOpened(row) && gd.activity.checkLianzhi(row), behind: SHOPS },
  29: { rule: neverOpened, behind: [...SHOPS, ...PAYMENTS, ...GIFTS] },
  117: {
    rule() {
      const row = cm.activitys[17021];
      return !!row && Logic.checkCondition(row.conditions) && claimable(17021);
    },
    behind: [...SHOPS, ...PAYMENTS],
  },
  311: { rule: orGoals(luxury) },
  509: { rule: orGoals(neverOpened), behind: [...SHOPS, ...PAYMENTS, ...GIFTS] },
  35023: { rule: orGoals(({ id }) => gd.activity.checkWishTreeHint(id)) },
};

/** What is asked about a row. */
function ruleOf({ activityType = 0, showType }: ActivityRow): Rule {
  const dot = featured('activityDots')[showType];
  const page = typeof dot === 'function' ? dot : dot?.home;
  const kind = BY_ACTIVITY[activityType];
  return kind && !(page && (kind.behind?.includes(showType) ?? true)) ? kind.rule : (page ?? reminds);
}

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
function firstPass(rows: readonly ActivityRow[]): unknown {
  for (const row of rows) {
    const dot = featured('activityDots')[row.showType];
    const answer = typeof dot === 'object' && dot.early?.(row);
    if (answer) return answer === LATER ? false : answer;
  }
  return false;
}

/** The pages that have goals. */
function secondPass(group: number): boolean {
  if (group === FIRST_CHARGE && gd.angler.day_pay && isOpen(cm.activitys[DAILY_PAY])) return true;
  for (const id of Object.keys(gd.angler.activity_groups[group] ?? {})) {
    const row = cm.activitys[id];
    if (!row) continue;
    if (BOUGHT_FUNDS.includes(row.showType) && gd.activity.payTZHasBought.includes(row.id)) {
      if (isOpen(row) && gd.activity.checkPayTZHintByAid(row.id, true)) return true;
      continue;
    }
    if (!isForPlayer(row)) continue;
    const answer = ruleOf(row)(row);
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
  const first = firstPass(rowsOf(cm.activitys).filter(row => row.group === group));
  return first === END ? false : !!first || secondPass(group);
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
