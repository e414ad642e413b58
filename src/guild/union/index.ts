import { guildAssists, guildHub } from '../../core/doors';
import { feature } from '../../core/features';
import { allianceRequests, assistCall, assistRewards, guildApplications, guildDismissals, guildDonation, guildDonations } from '../doors';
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
    [guildHub.type]: UnionInfoPop,
    [guildAssists.type]: AssistPop,
    [guildDonation.type]: UnionDonate,
    [guildDonations.type]: UnionDonateNew,
    [allianceRequests.type]: UnionAllianceList,
    [guildDismissals.type]: UnionBatchDelPop,
    [guildApplications.type]: UnionApplyList,
    [assistRewards.type]: AssistRewardDialog,
    [assistCall.type]: AssistTip,
  },
  pages: { Assist },
  stores: { union: UnionData },
  controls,
  stage: 'gate',
});
