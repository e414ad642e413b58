import type { Cell } from '../../config/cm';
import { boxOrItems, setting } from '../../config/setting';
import { gd, mStage, platform } from '../../core/live';
import { Reward } from '../../core/Reward';
import { js_gameVars } from '../../core/settings';
import type { Button } from '../../engine/Button';
import type { Label } from '../../engine/Label';
import type { List } from '../../engine/List';
import { horizontal } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { GameclubModel } from '../../net/modules/GameclubModel';
import { BagEquipRender48 } from '../../ui/item/cells';
import { PopUpBase } from '../../ui/PopUpBase';
import { BoxUtil } from '../../util/BoxUtil';
import { Html } from '../../util/Html';

declare module '../../core/settings' {
  interface StartSettings {
    /** Where the host puts its button for the club, as shares of the stage. */
    settingUIGameClubButtonLeftRate?: number;
    settingUIGameClubButtonTopRate?: number;
  }
}

/** What joining the club of the game pays. */
const joined = setting(427005, boxOrItems);
/** What liking posts in that club pays. */
const liked = setting(427006, boxOrItems);
/** What writing a post there pays. */
const posted = setting(427007, boxOrItems);

const row = (line: number) => 64 + line * 78;
const ground = (line: number) => ({ kind: 'image', source: 'ui:plate', at: [22, row(line)], w: 496, h: 70 }) as const;
const text = (line: number) => ({ kind: 'label', at: [38, row(line)], w: 176, h: 70, valign: 'middle', size: 15 }) as const;
const list = (line: number) =>
  ({ kind: 'list', at: [222, row(line) + 11], cell: BagEquipRender48, layout: horizontal({ gap: 6 }) }) as const;
const claim = (line: number) => ({ kind: 'button', look: 'main', at: [396, row(line) + 16], w: 110, h: 38 }) as const;

const ZFBGameClubSkin = skin('ZFBGameClubPanelSkin', {
  frame: 'dialog',
  title: '游戏圈',
  w: 540,
  h: 380,
  parts: {
    ground1: ground(0),
    txt1: text(0),
    list1: list(0),
    btn1: claim(0),
    ground2: ground(1),
    txt2: text(1),
    list2: list(1),
    btn2: claim(1),
    ground3: ground(2),
    txt3: text(2),
    list3: list(2),
    btn3: claim(2),
    /** The host's own button lies here. */
    btn: { at: [190, 308], w: 160, h: 50 },
  },
});

/** Rewards for joining the club of the game on the host, and for what the player does there. */
export class ZFBGameClubPanel extends withSkin(PopUpBase, ZFBGameClubSkin) {
  /** What is done, how often it has to be, and where its reward stands. */
  private goals: readonly { text: string; need: number; reward: () => Cell; label: Label; list: List; button: Button }[] = [];

  protected override myCreated(): void {
    this.goals = [
      { text: '加入游戏圈奖励', need: 1, reward: joined, label: this.txt1, list: this.list1, button: this.btn1 },
      { text: '游戏圈点赞', need: 2, reward: liked, label: this.txt2, list: this.list2, button: this.btn2 },
      { text: '游戏圈发帖', need: 1, reward: posted, label: this.txt3, list: this.list3, button: this.btn3 },
    ];
    for (const [at, { button }] of this.goals.entries()) this.addAutoEventListener(() => GameclubModel.ins().send3(at + 1), button);

    this.hear(gd.player, { clubTasks: this.showGoals });
  }

  override refr(): void {
    for (const { list, reward } of this.goals) list.data = BoxUtil.getItemOrBox(reward());
    this.showGoals();
    GameclubModel.ins().send1();
    const { x, y } = this.btn.localToGlobal(0, 0);
    js_gameVars.settingUIGameClubButtonLeftRate = x / mStage.stageWidth;
    js_gameVars.settingUIGameClubButtonTopRate = y / mStage.stageHeight;
    platform.createGameClub();
  }

  private showGoals(): void {
    const { GameClubTask, resGameClubInfoMessage: club } = gd.player;
    const states = [club?.joinGameClubRewardState, club?.likesRewardState, club?.postRewardState];
    for (const [at, { text, need, label, button }] of this.goals.entries()) {
      const count = GameClubTask[at] ?? 0;
      const isTaken = states[at] === Reward.taken;
      button.label = isTaken ? '已领完' : '领取奖励';
      button.enabled = !isTaken && count >= need;
      label.html = `${text} (${Html.str(`${count}/${need}`, count >= need ? Html.New101 : Html.New106)})`;
    }
  }

  protected override closed(): void {
    platform.hideGameClub();
  }
}
