import { Answer, question } from '../../core/Answer';
import { activities } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { Logic } from '../../util/Logic';

/** Pays a row of the recharge table: with the items that can stand for the money when the player has them, else with money. */
export const payFor = (rechargeId: number): void => Logic.toPayByCfg(cm.recharge[rechargeId]);

/** The gift against worries. */
const GIFT = 901_001;
/** Before a player pays for something that goes with activity 901001, the gift against worries, without having it. The first button shows it to him. */
const offerGift = question(248);

/** Pays for something that goes with the gift against worries. Who hasn't bought the gift is asked first whether to see it. */
export function payAfterGift(activityId: number, rechargeId: number): void {
  if (!gd.activity.isWuYouLinkAct(activityId) || gd.activity.wuyouGift?.[GIFT]) return payFor(rechargeId);
  offerGift.answered(answer => {
    if (answer === Answer.CANCEL) activities.open(null, cm.activitys[GIFT]?.group, GIFT);
    if (answer === Answer.AGREE) payFor(rechargeId);
  });
}
