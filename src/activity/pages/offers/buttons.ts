import { realmGift, trialGifts } from '../../../core/doors';
import { cm, gd } from '../../../core/live';
import type { HomeButtons } from '../../../hud/activity/buttonRules';
import { flags, never, notInReview, whileActivityOpen, whileOffered, whilePacksLeft } from '../../../hud/activity/buttonRules';
import {
  dailyPrivilege,
  eitherPack,
  haloOffer,
  openingGifts,
  otherPackRows,
  packRows,
  picturedGift,
  pricedGift,
  sponsorGift,
} from '../../doors';

/** When the home screen shows the buttons of these windows, and when they have a red dot. */
export const buttons = {
  [realmGift.type]: { dot: never, shown: whilePacksLeft },
  [openingGifts.type]: { dot: flags('zhiGouGiftHint'), shown: whilePacksLeft },
  [dailyPrivilege.type]: {
    dot: activity => !!cm.activitys[activity ?? 0] && gd.activity.checkDailyRecharge(activity!),
    shown: notInReview,
  },
  [picturedGift.type]: { dot: never, shown: whileOffered },
  [pricedGift.type]: { shown: whileOffered },
  [packRows.type]: { shown: whileActivityOpen },
  [otherPackRows.type]: { shown: whileActivityOpen },
  [trialGifts.type]: { shown: whileOffered },
  [haloOffer.type]: { dot: never, shown: whilePacksLeft },
  [sponsorGift.type]: { dot: never, shown: whileOffered },
  [eitherPack.type]: { dot: never },
} satisfies HomeButtons;
