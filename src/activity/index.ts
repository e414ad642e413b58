import { feature } from '../core/features';
import { ActivityData } from './ActivityData';
import { FuliData } from './FuliData';
import { OperData } from './OperData';
import { RechargeData } from './RechargeData';
import { XunBaoData } from './XunBaoData';
import './ActivityTimeUtil';
import './hints';

feature({
  stores: {
    activity: ActivityData,
    fuli: FuliData,
    operData: OperData,
    recharge: RechargeData,
    xunbao: XunBaoData,
  },
});
