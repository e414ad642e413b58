import { gd } from '../core/live';
import { E_LookOtherPlayer_From } from '../data/E_LookOtherPlayer_From';
import type { Long } from '../net/Long';
import { FriendModel } from '../net/modules/FriendModel';
import { GroupModel } from '../net/modules/GroupModel';
import { TradeModel } from '../net/modules/TradeModel';
import { talkTo } from '../util/chat/ChatAnnounce';

type Dealing = (uid: Long, name: string) => void;

/** What one does with a player who was chosen on the map. */
export const dealings = {
  look: uid => gd.chat.sendGetPlayerInfo(uid, E_LookOtherPlayer_From.chat_menu),
  talk: talkTo,
  team: uid => GroupModel.ins().send4(uid),
  befriend: uid => FriendModel.ins().send6(uid),
  trade: uid => TradeModel.ins().send1(uid),
} satisfies Record<string, Dealing>;
