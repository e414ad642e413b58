import { feature } from '../../core/features';
import { EmailPop, FriendPop } from './FriendPop';
import { FriendPop_apply, FriendPop_ss } from './friendDialogs';
import { H5TeamPopZd } from './H5TeamPopZd';
import { TeamApplyDialog, TeamInviteDialog, TeamInvitedDialog } from './teamDialogs';

feature({
  windows: {
    526: FriendPop,
    530: EmailPop,
    655: TeamApplyDialog,
    657: TeamInviteDialog,
    658: TeamInvitedDialog,
    659: FriendPop_ss,
    660: FriendPop_apply,
  },
  pages: { H5TeamPopZd },
  stage: 'gate',
});
