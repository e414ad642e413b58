import { feature } from '../../core/features';
import { ChannelBackFlowPanel } from './ChannelBackFlowPanel';
import { ErweiLoginPop } from './ErweiLoginPop';
import { InvitationPop } from './InvitationPop';
import { SelvanInfoPop, SuperVipSpecialDialog } from './partner';
import { ShareDialog } from './ShareDialog';
import { WXSubscribeMessagePanel, WXSubscribeMessagePop } from './subscription';
import { TTGuideRewardView } from './TTGuideRewardView';
import { TTLoginRewardsPanel } from './TTLoginRewardsPanel';
import { WeiDuanAlert, WeiDuanDialog } from './WeiDuanDialog';
import { ZFBGameClubPanel } from './ZFBGameClubPanel';

feature({
  windows: {
    511: InvitationPop,
    525: WXSubscribeMessagePop,
    562: SuperVipSpecialDialog,
    565: WeiDuanDialog,
    566: ErweiLoginPop,
    573: ChannelBackFlowPanel,
    649: ZFBGameClubPanel,
    815: WeiDuanAlert,
    849: ShareDialog,
    850: SelvanInfoPop,
    3000: TTGuideRewardView,
    3038: TTLoginRewardsPanel,
  },
  pages: { WXSubscribeMessagePanel },
});
