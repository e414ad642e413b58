import { type Cell, entriesOf, rowsOf, type Table } from '../../config/cm';
import type { Activityinvest1Row, RentalRow } from '../../config/rows';
import { splitText } from '../../config/split';
import { feature } from '../../core/features';
import { cm, gd } from '../../core/live';
import { Reward } from '../../core/Reward';
import type { AnglerData } from '../../ui/AnglerData';
import { entered, hints, reset, waitsForPlayer } from '../../ui/hints/hint';
import { isRunning } from '../../ui/hints/running';
import { Logic } from '../../util/Logic';

declare module '../../config/rows' {
  interface Activityinvest1Row {
    overtime: number;
  }
  interface RentalRow {
    index: number;
    condition?: Cell;
  }
}

declare module '../../config/cm' {
  interface Cm {
    /** Days of an investment by activity and type. */
    activityinvest1: Table<Table<readonly Activityinvest1Row[]>>;
    /** Gifts of the rented equipment by activity. */
    rental: Table<Table<RentalRow>>;
  }
}

const LIFELONG_CARD = 500278;
const INVESTMENT = 550200;
const DIAMONDS = 2;

function lifelongCard(): boolean {
  const card = gd.activity.lifelongCardData?.[LIFELONG_CARD];
  if ((card?.isbuy && !card.isget) || !gd.activity.isFirstOpenLim[LIFELONG_CARD]) return true;
  return !!card?.goalList.some(goal => goal.state === Reward.ready || (goal.state === Reward.taken && card.isbuy));
}

/** Whether the three-day investment can be made, or pays today. */
function investment(): boolean {
  const types = cm.activityinvest1[INVESTMENT] ?? {};
  const running = isRunning(INVESTMENT);
  if (!running && !gd.activity.isShowTouZiPanel(INVESTMENT)) return false;
  const canInvest = splitText(cm.activitys[INVESTMENT]?.param, '&').some(offer => {
    const [type = '', , price] = offer.split('#');
    const first = types[type]?.[0]?.overtime;
    return (
      !gd.activity.getThreeInvestBuy(INVESTMENT) &&
      gd.bag.getCount(DIAMONDS) >= Number(price) &&
      gd.activity.getThreeDayGetState(INVESTMENT, Number(type), first) === 0
    );
  });
  if (running && canInvest) return true;
  return entriesOf(types).some(([type, days]) =>
    days.some(day => gd.activity.getThreeDayGetState(INVESTMENT, Number(type), day.overtime) === 1),
  );
}

const rows = hints({
  setLifelongCardHint: {
    flag: 'lifelongCardHint',
    on: [546],
    gates: [reset, () => isRunning(LIFELONG_CARD)],
    when: lifelongCard,
    raise: 'always',
  },
  checkTouZi1Hint: { flag: 'touZi1Hint', gates: [reset, () => cm.activityinvest1[INVESTMENT]], when: investment, raise: 'always' },
  checkMonthCardHint: {
    flag: 'MonthCardHint',
    gates: [entered, reset],
    when: () => rowsOf(gd.activity.MonthCardDic).some(card => card.expiredTime > 0 && !card.isDailyReward),
  },
});

const checks = {
  newMonthCardHint: false,
  /** The dragon's month card was never bought; once that is over it stays so. */
  isOoneOpen: true,
  checkNewMonthCardHint(notify = true): void {
    if (waitsForPlayer(this, 'checkNewMonthCardHint')) return;
    this.newMonthCardHint = false;
    if (!Logic.checkOpenLevel(3021)) {
      this.isOoneOpen = false;
      return;
    }
    const card = gd.activity.MonthCardDic?.[2];
    const bought = (card?.expiredTime ?? 0) > 0;
    this.newMonthCardHint = bought && !card?.isDailyReward;
    if (bought) this.isOoneOpen = false;
    if (notify) this.tell('hints');
  },

  /** Rented equipment by activity, and whether any of them has a hint. */
  shenzhuangzlHint: {} as Record<number, boolean>,
  is_sz_HasHint: false,
  /** Without an activity it looks at all that run, and then only at gifts that are open to the player. */
  checkShenZhuangZlHint(activity?: number): void {
    this.is_sz_HasHint = false;
    for (const id of activity === undefined ? Object.keys(cm.rental).map(Number) : [activity]) {
      if (activity === undefined && !isRunning(id)) continue;
      const bought = gd.activity.hasBuyGifts?.[id] ?? [];
      const gifts = rowsOf(cm.rental[id]);
      const finalGift = gifts.length > 0 && bought.length >= gifts.length && !gd.activity.szzlGiftInfo?.[id];
      const offered = gifts.some(gift => !bought.includes(gift.index) && (activity !== undefined || Logic.checkCondition(gift.condition)));
      this.shenzhuangzlHint[id] = finalGift || offered;
      if (offered || (finalGift && activity !== undefined)) this.is_sz_HasHint = true;
    }
    this.tell('hints');
  },
} satisfies ThisType<AnglerData>;

type Rows = typeof rows;
type Checks = typeof checks;
declare module '../../ui/AnglerData' {
  interface Hints extends Rows, Checks {}
}

for (const each of [rows, checks]) feature({ hints: each });
