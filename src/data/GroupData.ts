import { emIns } from '../core/live';
import type { Long } from '../net/Long';
import { DataBase } from './DataBase';

declare module './gd' {
  interface Gd {
    group: GroupData;
  }
}

export interface GroupMember {
  roleId: Long;
}

/** A group and its members. */
export interface GroupBean {
  groupId: Long;
  members: (GroupMember | null)[];
}

/** The player's group and whom it may invite. */
export class GroupData extends DataBase {
  readonly maxNumber = 5;
  tipCapitain = true;
  allteamMember: object[] = [];
  myTeam: GroupBean | null = null;
  teamMember: GroupMember[] | null = null;
  applyInfor: object | null = null;
  /** A group that waits for an answer until the own one is known. */
  fromId: Long | null = null;
  nearTeam: object[] = [];
  invitations: object[] = [];
  nearPlayer: object[] = [];
  myFriend: object[] = [];
  unionMember: object[] = [];

  /** The own group, or none any more. */
  myTeamUpdate({ groupBean }: { groupBean?: GroupBean | null }): void {
    this.myTeam = groupBean ?? null;
    this.teamMember = groupBean ? groupBean.members.filter(member => member !== null) : null;
    this.updateTeamIcon();
    this.sendNotif(603);
  }

  /** Renews the marks over the members on the map. */
  updateTeamIcon(): void {
    for (const player of Object.values(emIns.getAllPlayer())) player.updateTeamIcon();
  }

  isTeamMenber(roleId: string): boolean {
    return !!this.teamMember?.some(member => member.roleId.toString() === roleId);
  }

  /** Somebody asks to join. */
  applyInforUpdate(record: object): void {
    this.applyInfor = record;
    this.sendNotif(606, true);
  }

  clearApplication(): void {
    if (!this.applyInfor) return;
    this.applyInfor = null;
    this.sendNotif(602);
  }

  nearTeamUpdate(list: object[]): void {
    this.nearTeam = list;
    this.sendNotif(603);
  }

  invitationsUpdate(list: object[]): void {
    this.invitations = list;
    this.sendNotif(601, list.length);
  }

  /** Another player on the map has joined or left a group. */
  updateOtherPlayerGroupid({ roleId, groupId }: { roleId: Long; groupId: Long }): void {
    const player = emIns.getAllPlayer()[roleId.toString()];
    if (!player) return;
    player.playerObject.groupId = groupId;
    player.updateTeamIcon();
  }

  setallteamMember(list: object[]): void {
    this.allteamMember = list;
  }
}
