import { playingTimeOver } from '../core/doors';
import { GameEvent, GameEventCenter } from '../core/GameEventCenter';
import { gd } from '../core/live';
import type { In } from '../net/records';
import { defineControl, ignored, keep, notif, notifWith } from './defineControl';

/** A record without a group means that the player has none; no record at all means nothing. */
function teamChanged(record?: In<101008>): void {
  if (!record) return;
  gd.group.myTeamUpdate(record);
  if (!record.groupBean) {
    gd.group.disband();
  } else gd.group.thankCaller();
}

/** The player's group. */
export const GroupControl = defineControl('GroupControl', {
  101008: teamChanged,
  101011: r => gd.group.applyInforUpdate(r),
  101013: r => gd.group.nearTeamUpdate(r),
  101016: r => gd.group.invitationsUpdate(r),
  101018: r => gd.group.setCandidates('nearPlayer', r),
  101020: r => gd.group.setCandidates('myFriend', r),
  101022: r => gd.group.setCandidates('unionMember', r),
  101024: [r => gd.group.updateOtherPlayerGroupid(r), notifWith('group', 'memberMoved')],
  101026: [r => gd.group.setallteamMember(r), notifWith('group', 'memberPlaces')],
});

/** The button that tells of the limits. */
const limitsButton = (limited: In<34001>): void => GameEventCenter.dispatch(limited ? GameEvent.REMOVE_BUTTON : GameEvent.ADD_BUTTON, 9);

/** Limits on playing time and the binding of an identity. */
export const FcmControl = defineControl('FcmControl', {
  34001: [keep('fcm', 'statue'), notif('fcm', 'state'), limitsButton],
  34004: r => gd.fcm.openIfAsked(r),
  34005: r => gd.fcm.changeBindIdentityState(r),
  34006: keep('fcm', 'isAdult'),
  34007: () => playingTimeOver.open({ canClose: false }),
  34008: () => playingTimeOver.open({ canClose: true }),
  ...ignored(34003),
});
