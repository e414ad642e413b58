import { feature } from '../../core/features';
import { BigWorldPop } from './BigWorldPop';
import { DailyTaskPanel } from './DailyTaskPanel';

feature({ stage: 'gate', windows: { 3059: BigWorldPop }, pages: { DailyTaskPanel } });
