import { firstChargeTier } from '../../core/doors';
import { feature } from '../../core/features';
import { FirstChargeShow } from './FirstChargeShow';
import { DailyRechargePop, RechargePop } from './RechargePop';

feature({ windows: { [firstChargeTier.type]: FirstChargeShow }, pages: { DailyRechargePop, RechargePop }, stage: 'market' });
