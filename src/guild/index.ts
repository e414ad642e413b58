import { feature } from '../core/features';
import { AsuramData } from './AsuramData';
import { ChatData } from './ChatData';
import { ChatPagePanel } from './chat/ChatPagePanel';
import { EmailPop, FriendPop } from './friends/FriendPop';
import { FriendPop_apply, FriendPop_ss } from './friends/friendDialogs';
import { H5TeamPopZd } from './friends/H5TeamPopZd';
import { TeamApplyDialog, TeamInviteDialog, TeamInvitedDialog } from './friends/teamDialogs';
import { LiLianData } from './LiLianData';
import { EmailData } from './mail/EmailData';
import { GuildTaskPanelTab } from './missions/GuildTaskPanel';
import { RankPop } from './ranks/RankPop';
import { ReputationTaskData } from './reputation/ReputationTaskData';
import { TaskData } from './TaskData';
import { Assist, AssistPop, AssistRewardDialog, AssistTip } from './union/Assist';
import { UnionDonate, UnionDonateNew } from './union/donations';
import { UnionAllianceList } from './union/UnionAllianceList';
import { UnionApplyList } from './union/UnionApplyList';
import { UnionBatchDelPop } from './union/UnionBatchDelPop';
import { UnionData } from './union/UnionData';
import { UnionInfoPop } from './union/UnionInfoPop';
import { YaBiaoData } from './YaBiaoData';
import './hints';
import { buttons } from './buttons';
import * as controls from './controls';

feature({
  buttons,
  controls,
  stage: 'gate',
  windows: {
    506: UnionInfoPop,
    524: AssistPop,
    526: FriendPop,
    529: RankPop,
    530: EmailPop,
    655: TeamApplyDialog,
    657: TeamInviteDialog,
    658: TeamInvitedDialog,
    659: FriendPop_ss,
    660: FriendPop_apply,
    669: ChatPagePanel,
    675: UnionDonate,
    676: UnionDonateNew,
    724: UnionAllianceList,
    813: UnionBatchDelPop,
    814: UnionApplyList,
    833: AssistRewardDialog,
    834: AssistTip,
  },
  pages: { Assist, GuildTaskPanelTab, H5TeamPopZd },
  stores: {
    asuram: AsuramData,
    chat: ChatData,
    email: EmailData,
    lilian: LiLianData,
    reputationTask: ReputationTaskData,
    task: TaskData,
    union: UnionData,
    yabiao: YaBiaoData,
  },
});
