import { friendApplications, friendsHub } from '../../core/doors';
import { feature } from '../../core/features';
import { letters, searchFriends, teamApplications, teamInvitation, teamInvitations } from '../doors';
import { EmailPop, FriendPop } from './FriendPop';
import { FriendPop_apply, FriendPop_ss } from './friendDialogs';
import { H5TeamPopZd } from './H5TeamPopZd';
import { TeamApplyDialog, TeamInviteDialog, TeamInvitedDialog } from './teamDialogs';

feature({
  windows: {
    [friendsHub.type]: FriendPop,
    [letters.type]: EmailPop,
    [teamApplications.type]: TeamApplyDialog,
    [teamInvitation.type]: TeamInviteDialog,
    [teamInvitations.type]: TeamInvitedDialog,
    [searchFriends.type]: FriendPop_ss,
    [friendApplications.type]: FriendPop_apply,
  },
  pages: { H5TeamPopZd },
  stage: 'gate',
});
