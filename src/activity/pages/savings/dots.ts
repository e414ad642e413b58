import type { Cell, Table } from '../../../config/cm';
import { splitText } from '../../../config/split';
import { cm, gd } from '../../../core/live';
import { type ActivityDots, before, early, Kind, neverOpened, type Rule } from '../../../hud/activity/pageDots';
import { Logic } from '../../../util/Logic';

/** A pack that becomes cheap after payments. */
export interface OnefoldRow {
  /** What has to be paid for each purchase, in hundredths of a yuan. */
  recharge: number;
  moneyType: number;
  price: number;
  offprice: number;
  reward: Cell;
}

declare module '../../../config/cm' {
  interface Cm {
    onefold: Table<OnefoldRow>;
  }
}

/** A pack that is cheap for every so much that was paid. */
const discount: Rule = row => {
  const offer = gd.activity.aDiscountInfo?.[row.id];
  if (offer?.state !== 1) return offer?.state === 0 && neverOpened(row);
  const pack = cm.onefold[offer.cfgId];
  if (!(Number(row.param2) > 1) || !pack) return true;
  const earned = Math.floor(offer.totalRechargeCount / 100 / (pack.recharge / 100));
  return earned > offer.count && gd.bag.getCount(pack.moneyType, true) >= pack.offprice;
};

const subsidy: Rule = ({ id, param, param2 }) => {
  const data = gd.activity.butieData?.[id];
  const [step, cost] = splitText(param, '|');
  return !!data && Math.min(Math.floor(data.racharge / Number(step)), Number(param2)) > data.count && Logic.checkCostItems(cost);
};

/** What the pages have to do, for the home screen and the hub. */
export const activityDots = {
  718: { tab: subsidy },
  35028: { tab: ({ id }) => gd.angler.checkActivityShengDianHint(id) },
  35029: early(({ id }) => gd.angler.rechangeOpHint[id]),
  100020: { early: row => neverOpened(row) || gd.activity.juBaoPenHint },
  ...before(
    { tab: Kind.payments },
    {
      998: { tab: discount },
    },
  ),
} satisfies ActivityDots;
