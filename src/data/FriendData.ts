import { DataBase } from './DataBase';

declare module './gd' {
  interface Gd {
    friend: FriendData;
  }
}

/** Friends and those who ask to be one. */
export class FriendData extends DataBase {
  friendList: object[] = [];
  applyList: object[] = [];
}
