import { appOffer, platformInfo, vipBubble } from '../../core/doors';
import { feature } from '../../core/features';
import {
  gameClub,
  loginRewards,
  messageSubscription,
  ownClient,
  phoneCodes,
  returnReward,
  sharing,
  sharingRewards,
  sidebarReward,
} from '../doors';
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
    [sharingRewards.type]: InvitationPop,
    [messageSubscription.type]: WXSubscribeMessagePop,
    [vipBubble.type]: SuperVipSpecialDialog,
    [ownClient.type]: WeiDuanDialog,
    [phoneCodes.type]: ErweiLoginPop,
    [returnReward.type]: ChannelBackFlowPanel,
    [gameClub.type]: ZFBGameClubPanel,
    [appOffer.type]: WeiDuanAlert,
    [sharing.type]: ShareDialog,
    [platformInfo.type]: SelvanInfoPop,
    [sidebarReward.type]: TTGuideRewardView,
    [loginRewards.type]: TTLoginRewardsPanel,
  },
  standing: { [platformInfo.type]: { prompt: 'asked' }, [vipBubble.type]: { prompt: true } },
  pages: { WXSubscribeMessagePanel },
});
