import { personMenu } from '../core/doors';
import { mStage } from '../core/live';
import { vertical } from '../engine/layouts';
import { skin, withSkin } from '../engine/skin';
import { dealings } from '../ui/dealings';
import { UIBase } from '../ui/UIBase';

/** What can be done with a player, by the button for it. */
const CHOICES = {
  btn_look: dealings.look,
  btn_talk: dealings.talk,
  btn_team: dealings.team,
  btn_friend: dealings.befriend,
  btn_trade: dealings.trade,
} as const;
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
