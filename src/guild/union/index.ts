import { feature } from '../../core/features';
import { Assist, AssistPop, AssistRewardDialog, AssistTip } from './Assist';
import * as controls from './controls';
import { UnionDonate, UnionDonateNew } from './donations';
import { UnionAllianceList } from './UnionAllianceList';
import { UnionApplyList } from './UnionApplyList';
import { UnionBatchDelPop } from './UnionBatchDelPop';
import { UnionData } from './UnionData';
import { UnionInfoPop } from './UnionInfoPop';

feature({
  windows: {
    506: UnionInfoPop,
    524: AssistPop,
    675: UnionDonate,
    676: UnionDonateNew,
    724: UnionAllianceList,
    813: UnionBatchDelPop,
    814: UnionApplyList,
    833: AssistRewardDialog,
    834: AssistTip,
  },
  pages: { Assist },
  stores: { union: UnionData },
  controls,
  stage: 'gate',
});
