import { membershipOver } from '../../../core/doors';
import { feature } from '../../../core/features';
import { ActivityLifelongCard } from './ActivityLifelongCard';
import { ActivityMoonCard } from './ActivityMoonCard';
import { ActivityMoonCard2 } from './ActivityMoonCard2';
import { activityDots } from './dots';
import { HuiYuanDaoQiAlert } from './HuiYuanDaoQiAlert';

/** Pages of cards, by the kind of their activity. The window of the sponsors shows the card for life, too. */
feature({
  activityDots,
  stage: 'market',
  windows: { [membershipOver.type]: HuiYuanDaoQiAlert },
  activityPages: {
    35018: ActivityLifelongCard,
    35030: ActivityMoonCard2,
    119001: ActivityMoonCard,
  },
  pages: { ActivityLifelongCard },
});
