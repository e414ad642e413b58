import { feature } from '../core/features';
import { ActivityData } from './ActivityData';
import { ActivityDaTing } from './daily/ActivityDaTing';
import { DailyPop } from './daily/DailyPanel';
import { GuidePop } from './daily/GuidePop';
import { PlayerReturnDialog } from './daily/PlayerReturnDialog';
import { activityDots } from './dots';
import { FuliData } from './FuliData';
import { FirstChargeDialog, FirstChargeDialog1 } from './firstCharge/FirstChargeDialog';
import { NewFirstChargezhigou } from './firstCharge/NewFirstChargezhigou';
import { FirstChargeDialog2, FirstChargeDialog3, FirstChargeTip } from './firstCharge/prompts';
import { ActivityPop, ZhiGouLiBaoPop } from './hub/ActivityPop';
import { NewActivityPop } from './hub/NewActivityPop';
import { ActivitySBKOwnShow } from './pages/events/castle/ActivitySBKOwnShow';
import { ActivitySBKRewardShow } from './pages/events/castle/ActivitySBKRewardShow';
import { ActivityGradeRankDialog } from './pages/races/ActivityGradeRankDialog';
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
  windows: {
    339: ZhiGouLiBaoPop,
    510: NewFirstChargezhigou,
    536: ActivityPop,
    550: FirstChargeDialog,
    551: FirstChargeDialog2,
    555: FirstChargeDialog3,
    586: DailyPop,
    604: GuidePop,
    736: ActivityGradeRankDialog,
    780: ActivitySBKRewardShow,
    781: ActivitySBKOwnShow,
    825: NewActivityPop,
    840: PlayerReturnDialog,
    3045: FirstChargeDialog1,
  },
  pages: { ActivityDaTing, FirstChargeTip },
  activityPages: { 47: NewFirstChargezhigou },
  stores: {
    activity: ActivityData,
    fuli: FuliData,
    recharge: RechargeData,
    xunbao: XunBaoData,
  },
});
