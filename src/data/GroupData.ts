import type { Long } from '../net/Long';
import { DataBase } from './DataBase';

declare module './gd' {
  interface Gd {
    group: GroupData;
  }
}

/** The player's group and whom it may invite. */
export class GroupData extends DataBase {
  readonly maxNumber = 5;
  tipCapitain = true;
  allteamMember: object[] = [];
  myTeam: { groupId: Long } | null = null;
  teamMember: object[] | null = null;
  applyInfor: object | null = null;
  fromId: Long | null = null;
  nearPlayer: object[] = [];
  myFriend: object[] = [];
  unionMember: object[] = [];
}
