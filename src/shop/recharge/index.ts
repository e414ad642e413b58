import { feature } from '../../core/features';
import { FirstChargeShow } from './FirstChargeShow';
import { DailyRechargePop, RechargePop } from './RechargePop';

feature({ windows: { 3055: FirstChargeShow }, pages: { DailyRechargePop, RechargePop }, stage: 'market' });
