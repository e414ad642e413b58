import { feature } from '../core/features';
import { buttons } from './buttons';
import { ChannelBackFlowPanel } from './channel/ChannelBackFlowPanel';
import { ErweiLoginPop } from './channel/ErweiLoginPop';
import { InvitationPop } from './channel/InvitationPop';
import { SelvanInfoPop, SuperVipSpecialDialog } from './channel/partner';
import { ShareDialog } from './channel/ShareDialog';
import { WXSubscribeMessagePanel, WXSubscribeMessagePop } from './channel/subscription';
import { TTGuideRewardView } from './channel/TTGuideRewardView';
import { TTLoginRewardsPanel } from './channel/TTLoginRewardsPanel';
import { WeiDuanAlert, WeiDuanDialog } from './channel/WeiDuanDialog';
import { ZFBGameClubPanel } from './channel/ZFBGameClubPanel';
import * as controls from './controls';
import { XunHangData } from './cruise/XunHangData';
import { XunHangPanel } from './cruise/XunHangPanel';
import { XunHangPop } from './cruise/XunHangPop';
import { WankaPop, YyTingPop } from './hall/bigPlayers';
import { OperData } from './hall/OperData';
import { TencentTingPop, TencentTingPop2 } from './hall/TencentTingPop';
import { SuperVipPop, SuperVipSeniorPop } from './members/windows';
import { OffLineHandPop } from './offline/OffLineHand';
import { NewShiquTipsDialog } from './pages/NewShiquTipsDialog';
import { SecondaryCodeAlert, SecondaryPop } from './password/passwordWindows';
import { ErweiPayAlert, ErweiPayAlert2, ErweiPayAlert3, ErweiWXPayAlert } from './pay/payWindows';
import { AIGuaJi } from './robot/AIGuaJi';
import { AIGuaJiData } from './robot/AIGuaJiData';
import { AIGuaJiLog } from './robot/AIGuaJiLog';
import { SelectMap } from './robot/SelectMap';
import { ShutDownGameDialog } from './ShutDownGameDialog';
import { SystemSetPop } from './SystemSetPop';
import { BindMobileAlert } from './services/BindMobileAlert';
import { CloudPhone } from './services/CloudPhone';
import { FuliPopKey, InviteCodePop } from './services/codes';
import { GmPop } from './tools/GmPop';
import { LiveAssist } from './tools/LiveAssist';
import { ModelChange } from './tools/ModelChange';

feature({
  buttons,
  controls,
  windows: {
    516: SecondaryPop,
    1006: SecondaryCodeAlert,
    579: SystemSetPop,
    605: NewShiquTipsDialog,
    585: OffLineHandPop,
    680: SelectMap,
    693: XunHangPop,
    425: TencentTingPop2,
    477: WankaPop,
    511: InvitationPop,
    525: WXSubscribeMessagePop,
    562: SuperVipSpecialDialog,
    565: WeiDuanDialog,
    566: ErweiLoginPop,
    568: BindMobileAlert,
    567: SuperVipPop,
    580: TencentTingPop,
    821: SuperVipSeniorPop,
    573: ChannelBackFlowPanel,
    645: InviteCodePop,
    649: ZFBGameClubPanel,
    677: LiveAssist,
    725: FuliPopKey,
    901: GmPop,
    904: ModelChange,
    815: WeiDuanAlert,
    849: ShareDialog,
    850: SelvanInfoPop,
    1000: ErweiPayAlert,
    1007: ShutDownGameDialog,
    3000: TTGuideRewardView,
    3038: TTLoginRewardsPanel,
    3076: CloudPhone,
    5520: YyTingPop,
    10001: ErweiPayAlert2,
    10002: ErweiWXPayAlert,
    10003: ErweiPayAlert3,
  },
  standing: { 904: { aside: true } },
  pages: { XunHangPanel, AIGuaJi, AIGuaJiLog, WXSubscribeMessagePanel },
  stores: {
    aiguaji: AIGuaJiData,
    operData: OperData,
    xunhang: XunHangData,
  },
});
