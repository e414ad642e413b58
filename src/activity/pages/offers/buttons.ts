import { cm, gd } from '../../../core/live';
import type { HomeButtons } from '../../../hud/activity/buttonRules';
import { flags, never, notInReview, whileActivityOpen, whileOffered, whilePacksLeft } from '../../../hud/activity/buttonRules';

/** When the home screen shows the buttons of these windows, and when they have a red dot. */
export const buttons = {
  491: { dot: never, shown: whilePacksLeft },
  572: { dot: flags('zhiGouGiftHint'), shown: whilePacksLeft },
  641: { dot: activity => !!cm.activitys[activity ?? 0] && gd.activity.checkDailyRecharge(activity!), shown: notInReview },
  679: { dot: never, shown: whileOffered },
  681: { shown: whileOffered },
  3016: { shown: whileActivityOpen },
  3017: { shown: whileActivityOpen },
  3054: { shown: whileOffered },
  3063: { dot: never, shown: whilePacksLeft },
  3077: { dot: never, shown: whileOffered },
  3081: { dot: never },
} satisfies HomeButtons;
