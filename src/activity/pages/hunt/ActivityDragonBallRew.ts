import { lists, numbers, settingAt } from '../../../config/setting';
import { cm, gd } from '../../../core/live';
import { present } from '../../../core/present';
import { Reward } from '../../../core/Reward';
import { RadioGroup } from '../../../engine/Button';
import { ItemRenderer } from '../../../engine/List';
import { horizontal, vertical } from '../../../engine/layouts';
import { skin, withSkin } from '../../../engine/skin';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import type { In } from '../../../net/records';
import { BagEquipRender } from '../../../ui/item/BagEquipRender';
import type { CellRecord } from '../../../ui/item/CellRecord';
import { BagEquipRender48 } from '../../../ui/item/cells';
import { PopUpBase } from '../../../ui/PopUpBase';
import { BoxUtil } from '../../../util/BoxUtil';
import { chosenPrizes } from '../../doors';
import { cellOfGain } from '../draws/prizes';
import { ballPicture } from './balls';

/** A goal of the present turn, and its place. */
interface BallGoal {
  activity: number;
  place: number;
  goal: In<4358>['list'][number] & object;
}
interface Prize extends CellRecord {
  cfgId: number;
}

const ActivityDragonBallRewRenderSkin = skin('ActivityDragonBallRewRenderSkin', {
  frame: 'row',
  w: 560,
  h: 74,
  parts: {
    img_ball: { at: [10, 9], w: 56, h: 56, touch: false },
    grp_item: { at: [76, 13] },
    item: { kind: 'item', cell: BagEquipRender48, in: 'grp_item' },
    lab_choose: { at: [136, 13], w: 40, h: 48, style: 'small', text: '自选\n其一', wrap: true, valign: 'middle' },
    list: { kind: 'list', at: [180, 13], w: 256, h: 48, scroll: 'sideways', cell: BagEquipRender48, layout: horizontal({ gap: 8 }) },
    btn_reward: { at: [444, 17], w: 104, h: 40, look: 'main' },
    img_hit: { source: 'h_hint', at: [537, 12], w: 12, h: 12, touch: false },
    img_ylq: { source: 'ui:seal', at: [452, 16], w: 88, h: 42, text: '已领取', touch: false },
  },
});

/** The reward of a ball: one part is sure, another the player chooses. */
class ActivityDragonBallRewRender extends withSkin(ItemRenderer<BallGoal>, ActivityDragonBallRewRenderSkin) {
  protected override createChildren(): void {
    this.list.on('itemTap', ({ item }) => this.choose(item as Prize));
    this.btn_reward.on('tap', this.claim, this);
  }

  protected override dataChanged(): void {
    const { activity, goal, place } = this.data;
    const { state } = goal;
    this.img_ball.source = ballPicture(cm.activitys[activity]?.picture, place);
    // Until it is chosen a touch chooses a reward; then it tells about itself.
    this.list.data = present(goal.chooseReward).map(
      (reward): Prize => ({ ...cellOfGain(reward), cfgId: reward.cfgId, selected: reward.choosing === 1, notip: reward.choosing === 0 }),
    );
    const [sure] = present(goal.mustReward);
    this.item.data = sure && cellOfGain(sure);
    this.shining = state === Reward.ready;
    this.btn_reward.label = state === Reward.ready ? '领取奖励' : '未达成';
    this.btn_reward.enabled = this.img_hit.visible = state === Reward.ready;
    this.btn_reward.visible = state !== Reward.taken;
    this.img_ylq.visible = state === Reward.taken;
  }

  private choose({ cfgId }: Prize): void {
    if (this.data) ActivityModel.ins().send359(this.data.activity, this.data.goal.goalId, cfgId);
  }
  private claim(): void {
    if (this.data) ActivityModel.ins().send360(this.data.activity, this.data.goal.goalId);
  }
}

const ActivityDragonBallPreviewRewItemSkin = skin('ActivityDragonBallPreviewRewItemSkin', {
  frame: 'row',
  w: 560,
  h: 74,
  parts: {
    txt_num: { at: [16, 7], w: 90, h: 60, valign: 'middle', size: 20, font: 'title', color: '#F4C566' },
    reward_list: { kind: 'list', at: [116, 7], w: 430, h: 60, scroll: 'sideways', cell: BagEquipRender, layout: horizontal({ gap: 10 }) },
  },
});

/** What can come with a chance: hundredths of a percent, and a box. */
class ActivityDragonBallPreviewRender extends withSkin(ItemRenderer<readonly number[]>, ActivityDragonBallPreviewRewItemSkin) {
  protected override dataChanged(): void {
    const [chance = 0, box = 0] = this.data;
    this.txt_num.text = `${(chance / 100).toFixed(1)}%`;
    this.reward_list.data = BoxUtil.getBoxList(box);
  }
}

const ActivityDragonBallRewSkin = skin('ActivityDragonBallRewSkin', {
  frame: 'window',
  title: '龙珠奖励',
  w: 600,
  h: 500,
  parts: {
    radio_lz: { look: 'row', value: 1, at: [20, 58], w: 130, h: 40, text: '龙珠目标' },
    radio_xy: { look: 'row', value: 2, at: [158, 58], w: 130, h: 40, text: '奖励预览' },
    Scr_rew: { kind: 'scroller', at: [20, 108], w: 560, h: 374 },
    list: { kind: 'list', in: 'Scr_rew', cell: ActivityDragonBallRewRender, layout: vertical({ gap: 6 }) },
    Scr_yl: { kind: 'scroller', at: [20, 108], w: 560, h: 374 },
    list_pre: { in: 'Scr_yl', cell: ActivityDragonBallPreviewRender, layout: vertical({ gap: 6 }) },
  },
});

const Tab = { goals: 1, preview: 2 } as const;

/** The rewards of the balls, and what may lie in them. */
export class ActivityDragonBallRew extends withSkin(PopUpBase, ActivityDragonBallRewSkin) {
  private readonly tabs = new RadioGroup();

  protected override myCreated(): void {
    for (const tab of [this.radio_lz, this.radio_xy]) tab.group = this.tabs;
    this.listen(this.tabs, 'change', () => this.showTab());

    const showGoals = () => this.showGoals(this.activity);
    this.hear(gd.xunbao, { state: showGoals });
    this.hear(gd.activity, { firstGroup: showGoals, chosenRewards: showGoals });
  }

  private get activity(): number {
    return chosenPrizes.toldTo(this)[0] ?? 0;
  }

  override refr(): void {
    this.tabs.selectedValue = Tab.goals;
    this.showTab();
  }

  private showTab(): void {
    const isPreview = this.tabs.selectedValue === Tab.preview;
    this.Scr_rew.visible = !isPreview;
    this.Scr_yl.visible = isPreview;
    const { activity } = this;
    if (!isPreview) this.showGoals(activity);
    else this.list_pre.data = lists('&', numbers()).read(settingAt(Number(cm.activitys[activity]?.picture)));
  }

  private showGoals(activity: number): void {
    const goals = gd.activity.chooseRewardGoal?.[activity] ?? [];
    this.list.data = goals.map((goal, at): BallGoal => ({ activity, place: at + 1, goal }));
  }
}
