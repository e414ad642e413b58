import { feature } from '../../core/features';
import { ActivityDaTing } from './ActivityDaTing';
import { DailyPop } from './DailyPanel';
import { GuidePop } from './GuidePop';
import { PlayerReturnDialog } from './PlayerReturnDialog';

feature({ windows: { 586: DailyPop, 604: GuidePop, 840: PlayerReturnDialog }, pages: { ActivityDaTing }, stage: 'market' });
