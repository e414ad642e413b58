import { gd } from '../../core/live';
import type { Long } from '../../net/Long';

interface Look {
  career: number;
  sex: number;
}

/** The looks of somebody whom a record names by his id alone, if the player, his friends or his guild know him. */
export function knownPerson(id: Long): Look | undefined {
  const { uid, career, sex } = gd.player;
  if (uid?.equals(id)) return { career, sex };
  const friend = gd.friend.friendList.find(one => one.uid.equals(id));
  if (friend) return friend;
  // The guild doesn't tell the sex of its members.
  const member = gd.union.unionMemberList?.find(one => one.id.equals(id));
  return member && { career: member.career, sex: 1 };
}
