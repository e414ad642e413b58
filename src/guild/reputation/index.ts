import { feature } from '../../core/features';
import { BigWorldPop } from './BigWorldPop';
import { buttons } from './buttons';
import { DailyTaskPanel } from './DailyTaskPanel';

feature({ buttons, stage: 'gate', windows: { 3059: BigWorldPop }, pages: { DailyTaskPanel } });
