import { firstChargeTier, sponsors, sponsorWindow } from '../core/doors';
import { gd } from '../core/live';
import { js_gameVars } from '../core/settings';
import type { HomeButtons } from '../hud/activity/buttonRules';
import { hiddenIf, lit } from '../hud/activity/buttonRules';
import { playedVip } from './doors';

/** When the home screen shows the buttons of these windows, and when they have a red dot. */
export const buttons = {
  [sponsors.type]: {
    dot: () => gd.goalVipData.checkTQHint() || gd.angler.checkVipWageHint(),
    shown: (_row, _tab, price) => hiddenIf(price && !gd.goalVipData.activityTqGift(price)),
  },
  [playedVip.type]: {
    dot: () => lit('sbGiftHint') || gd.newFakeVipData.firstVipHint,
    shown: () => hiddenIf(gd.newFakeVipData.getAllBuyState() === true),
  },
  [sponsorWindow.type]: { dot: () => lit('sponsorVipHint', 'sponsorVipHint2') || gd.angler.checkVipWageHint() },
  [firstChargeTier.type]: {
    shown(_row, tier) {
      const offer = gd.recharge.getRechargeList()[tier!];
      return hiddenIf(js_gameVars.WXGS || (offer && gd.recharge.firstRechargeIds.includes(offer.id)));
    },
  },
} satisfies HomeButtons;
