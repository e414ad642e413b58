import { personMenu } from '../core/doors';
import { gd, mStage } from '../core/live';
import { E_LookOtherPlayer_From } from '../data/E_LookOtherPlayer_From';
import { vertical } from '../engine/layouts';
import { skin, withSkin } from '../engine/skin';
import type { Long } from '../net/Long';
import { FriendModel } from '../net/modules/FriendModel';
import { GroupModel } from '../net/modules/GroupModel';
import { TradeModel } from '../net/modules/TradeModel';
import { UIBase } from '../ui/UIBase';
import { talkTo } from '../util/chat/ChatAnnounce';

/** What can be done with a player, by the button for it. */
const CHOICES: Readonly<Record<string, (uid: Long, name: string) => void>> = {
  btn_look: uid => gd.chat.sendGetPlayerInfo(uid, E_LookOtherPlayer_From.chat_menu),
  btn_talk: talkTo,
  btn_team: uid => GroupModel.ins().send4(uid),
  btn_friend: uid => FriendModel.ins().send6(uid),
  btn_trade: uid => TradeModel.ins().send1(uid),
};
const choice = { in: 'grp_choices', look: 'quiet', w: 132, h: 40 } as const;
const SIZE = { w: 156, h: 248 };

const PlayerFuncSkin = skin('PlayerFuncViewSkin', {
  ...SIZE,
  parts: {
    bg: { kind: 'image', source: 'ui:tip.0', ...SIZE },
    grp_choices: { at: [12, 12], layout: vertical({ gap: 6 }) },
    btn_look: { ...choice, text: '查看', look: 'next' },
    btn_talk: { ...choice, text: '私聊' },
    btn_team: { ...choice, text: '邀请组队' },
    btn_friend: { ...choice, text: '加为好友' },
    btn_trade: { ...choice, text: '交易' },
  },
});

/** Below the life of a chosen player. */
const TOP = 84;

/** The menu of a player who was chosen on the map. */
export class PlayerFuncView extends withSkin(UIBase, PlayerFuncSkin) {
  protected override myCreated(): void {
    super.myCreated();
    for (const [name, act] of Object.entries(CHOICES)) {
      this.addAutoEventListener(
        () => {
          const { gameObject } = personMenu.neededBy(this);
          this.closeUI();
          act(gameObject.id, gameObject.name);
        },
        this[name as 'btn_look'],
      );
    }
    this.listen(mStage, 'begin', ({ stageX, stageY }) => {
      if (!this.contains(stageX, stageY)) this.closeUI();
    });
  }

  override onResize(width: number): void {
    this.setPosition((width - this.width) / 2, TOP);
  }
}
