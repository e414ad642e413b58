import { Answer } from '../../core/Answer';
import { CallBack3 } from '../../core/callbacks';
import { activities } from '../../core/doors';
import { alerts, cm, gd } from '../../core/live';
import { Logic } from '../../util/Logic';

/** Pays a row of the recharge table: with the items that can stand for the money when the player has them, else with money. */
export const payFor = (rechargeId: number): void => Logic.toPayByCfg(cm.recharge[rechargeId]);

/** The gift against worries, and the question about it. */
const GIFT = 901_001;
const GIFT_FIRST = 248;

/** Pays for something that goes with the gift against worries. Who hasn't bought the gift is asked first whether to see it. */
export function payAfterGift(activityId: number, rechargeId: number): void {
  if (!gd.activity.isWuYouLinkAct(activityId) || gd.activity.wuyouGift?.[GIFT]) return payFor(rechargeId);
  const answered = new CallBack3(answer => {
    if (answer === Answer.CANCEL) activities.open(null, cm.activitys[GIFT]?.group, GIFT);
    if (answer === Answer.AGREE) payFor(rechargeId);
  });
  alerts.showAlertById(GIFT_FIRST, answered);
}
