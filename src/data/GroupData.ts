import { emIns, gd } from '../core/live';
import { present } from '../core/present';
import type { Long } from '../net/Long';
import { GroupModel } from '../net/modules/GroupModel';
import type { In } from '../net/records';
import { DataBase } from './DataBase';

declare module './gd' {
  interface Gd {
    group: GroupData;
  }
}

export type GroupMember = NonNullable<In<101026>[number]>;
export type NearGroup = NonNullable<In<101013>[number]>;
export type Invitation = NonNullable<In<101016>[number]>;

/** A group and its members. */
export interface GroupBean {
  groupId: Long;
  members: (GroupMember | null)[];
}

/** The player's group and whom it may invite. */
export class GroupData extends DataBase {
  override readonly news = [
    'invitations',
    'applicationsCleared',
    'teams',
    'team',
    'settings',
    'applications',
    'memberMoved',
    'memberPlaces',
  ] as const;

  readonly maxNumber = 5;
  allteamMember: object[] = [];
  myTeam: GroupBean | null = null; // null without one
  teamMember: GroupMember[] | null = null;
  /** Who asks to join, the first one first. */
  applyInfor: In<101011>[] = [];
  /** A group that waits for an answer until the own one is known. */
  fromId: Long | null = null;
  nearTeam: NearGroup[] = [];
  invitations: Invitation[] = [];
  nearPlayer: (GroupMember | null)[] = [];
  myFriend: (GroupMember | null)[] = [];
  unionMember: (GroupMember | null)[] = [];

  /** The own group, or none any more. */
  myTeamUpdate({ groupBean }: { groupBean?: GroupBean | null }): void {
    this.myTeam = groupBean ?? null;
    this.teamMember = groupBean ? groupBean.members.filter(member => member !== null) : null;
    if (!gd.player.uid || !this.teamMember?.[0]?.roleId.equals(gd.player.uid)) this.clearApplication();
    this.updateTeamIcon();
    this.tell('teams');
  }

  /** Renews the marks over the members on the map. */
  updateTeamIcon(): void {
    for (const player of Object.values(emIns.getAllPlayer())) player.updateTeamIcon();
  }

  isTeamMenber(roleId: string): boolean {
    return !!this.teamMember?.some(member => member.roleId.toString() === roleId);
  }

  /** Somebody asks to join. */
  applyInforUpdate(record: In<101011>): void {
    this.applyInfor = [...this.applyInfor.filter(({ roleId }) => !roleId.equals(record.roleId)), record];
    this.tell('applications', true);
  }

  clearApplication(): void {
    if (!this.applyInfor.length) return;
    this.applyInfor = [];
    this.tell('applicationsCleared');
    this.tell('applications', false);
  }

  nearTeamUpdate(list: In<101013>): void {
    this.nearTeam = present(list);
    this.tell('teams');
  }

  invitationsUpdate(list: In<101016>): void {
    this.invitations = present(list);
    this.tell('invitations', list.length);
  }

  /** Another player on the map has joined or left a group. */
  updateOtherPlayerGroupid({ roleId, groupId }: { roleId: Long; groupId: Long }): void {
    const player = emIns.getAllPlayer()[roleId.toString()];
    if (!player) return;
    player.playerObject.groupId = groupId;
    player.updateTeamIcon();
  }

  setallteamMember(list: In<101026>): void {
    this.allteamMember = present(list);
  }

  /** Whom the player could invite: who is near, his friends, his guild. */
  setCandidates(kind: 'nearPlayer' | 'myFriend' | 'unionMember', list: In<101018>): void {
    this[kind] = list;
    this.tell('settings', { nearPlayer: 1, myFriend: 2, unionMember: 3 }[kind]);
  }
  /** The player has no group any more. */
  disband(): void {
    this.clearApplication();
    this.tell('team');
  }
  applicationAnswered(applicant: Long): void {
    this.applyInfor = this.applyInfor.filter(({ roleId }) => !roleId.equals(applicant));
    this.tell('applications', this.applyInfor.length > 0);
  }

  /** Who has come by somebody's call tells him so, once. */
  thankCaller(): void {
    if (this.fromId) GroupModel.ins().send14(this.fromId);
    this.fromId = null;
  }
}
