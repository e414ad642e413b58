import { feature } from '../core/features';
import { ActivityData } from './ActivityData';
import { activityDots } from './dots';
import { FuliData } from './FuliData';
import { NewFirstChargezhigou } from './firstCharge/NewFirstChargezhigou';
import { RechargeData } from './RechargeData';
import { XunBaoData } from './XunBaoData';
import './ActivityTimeUtil';
import { buttons } from './buttons';
import * as controls from './controls';

feature({
  activityDots,
  buttons,
  controls,
  stage: 'market',
  activityPages: { 47: NewFirstChargezhigou },
  stores: {
    activity: ActivityData,
    fuli: FuliData,
    recharge: RechargeData,
    xunbao: XunBaoData,
  },
});
