import { daily, dailyWindow, welcomeBack } from '../../core/doors';
import { feature } from '../../core/features';
import { ActivityDaTing } from './ActivityDaTing';
import { DailyPop } from './DailyPanel';
import { GuidePop } from './GuidePop';
import { PlayerReturnDialog } from './PlayerReturnDialog';

feature({
  windows: { [dailyWindow.type]: DailyPop, [daily.type]: GuidePop, [welcomeBack.type]: PlayerReturnDialog },
  pages: { ActivityDaTing },
  stage: 'market',
});
