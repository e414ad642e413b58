import type { In } from '../net/records';
import { DataBase } from './DataBase';

declare module './gd' {
  interface Gd {
    friend: FriendData;
  }
}

export type Friend = NonNullable<In<349003>['list'][number]>;

/** The lists of the protocol. */
export const FriendList = { friends: 1, applicants: 5, found: 6 } as const;

/** Friends and those who ask to be one. */
export class FriendData extends DataBase {
  override readonly news = ['menu', 'list', 'removed', 'invited'] as const;
  declare readonly told: {
    list: { type: number };
    menu: { point: { x: number; y: number }; data: Friend };
  };

  friendList: Friend[] = [];
  applyList: Friend[] = [];
  /** Who was found by a search. */
  foundList: Friend[] = [];

  setList({ type, list }: In<349003>): void {
    const friends = list.filter(one => one !== null);
    if (type === FriendList.friends) this.friendList = friends;
    else if (type === FriendList.applicants) this.applyList = friends;
    else this.foundList = friends;
    this.tell('list', { type });
  }

  removeFrom({ type, uid }: In<349004>): void {
    const others = (list: Friend[]) => list.filter(one => !one.uid.equals(uid));
    if (type === FriendList.applicants) this.applyList = others(this.applyList);
    else this.friendList = others(this.friendList);
    this.tell(type === FriendList.applicants ? 'list' : 'removed', { type });
  }

  /** Who is there comes first, then the highest level. */
  readonly sortHandler = (a: Friend, b: Friend): number => Number(a.offline > 0) - Number(b.offline > 0) || b.level - a.level;

  /** Somebody wants to trade. */
  tradeOffered(): void {
    this.tell('invited');
  }
  openMenu(point: { x: number; y: number }, data: Friend): void {
    this.tell('menu', { point, data });
  }
}
