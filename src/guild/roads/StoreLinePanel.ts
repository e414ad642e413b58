import { type Cell, rowsOf } from '../../config/cm';
import type { StorylineRow } from '../../config/rows';
import { splitNum, splitText } from '../../config/split';
import { goalRoads, storyPage } from '../../core/doors';
import { cm, gd, ncm } from '../../core/live';
import { Reward } from '../../core/Reward';
import { ItemRenderer } from '../../engine/List';
import { horizontal, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { rowInk } from '../../engine/theme';
import { RoleModel } from '../../net/modules/RoleModel';
import { ShownEffect } from '../../ui/figures/ShownEffect';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { BagEquipRender40 } from '../../ui/item/cells';
import { UIEffect } from '../../ui/marks';
import { type RewardItem, RewardRow, rewardRowParts } from '../../ui/RewardRow';
import { UIBase } from '../../ui/UIBase';
import { BoxUtil } from '../../util/BoxUtil';
import { goalText } from '../../util/common/goalText';
import { Logic } from '../../util/Logic';

declare module '../../config/rows' {
  interface StorylineRow {
    /** Goals, and for each what it brings and a few words, joined by "|". */
    goals?: Cell;
    goalReward?: Cell;
    goalTxT?: string;
    storyTxt?: string;
    storyReward?: Cell;
    /** Shown beside the story. */
    effect?: number;
  }
}
/** Stands for the reward of the whole line. */
const WHOLE_LINE = -1;
const TITLES = 132;
const W = 460;

const StoryTitleSkin = skin('StoryTitleSkin', {
  w: TITLES,
  h: 54,
  parts: {
    img_ground: { w: TITLES, h: 54 },
    txt_name: { at: [8, 0], w: TITLES - 16, h: 54, style: 'heading', align: 'center', valign: 'middle' },
    img_dot: { source: 'h_hint', at: [TITLES - 16, 2], w: 12, h: 12 },
  },
});

/** A line of the story in the list. */
class StoryTitle extends withSkin(ItemRenderer<StorylineRow>, StoryTitleSkin) {
  protected override dataChanged(): void {
    const row = this.data;
    this.txt_name.text = row.storyName;
    this.img_dot.visible = gd.player.storyHintByCfgId(row.id);
    this.img_ground.filter = Logic.checkCondition(row.openCondition) ? null : 'grey';
    this.selectedChanged();
  }
  protected override selectedChanged(): void {
    this.img_ground.source = this.selected ? 'story_type_2' : 'story_type_1';
    this.txt_name.color = rowInk(this.selected);
  }
}

interface StoryGoalEntry {
  cfgId: number;
  /** Place of the goal in its line. */
  index: number;
  goalId: number;
  reward: Cell;
  txt: string;
}

const StoryGoalItemSkin = skin('StoryGoalItemSkin', {
  frame: 'row',
  w: W,
  h: 68,
  parts: {
    ...rewardRowParts,
    txt_limit: { at: [12, 9], w: 206, h: 26, size: 15, color: '#F4EAD3', valign: 'middle' },
    txt_jindu: { at: [12, 37], w: 206, h: 20, style: 'small', valign: 'middle' },
    scro_item: { ...rewardRowParts.scro_item, at: [224, 14], w: 134, h: 40 },
    list_item: { ...rewardRowParts.list_item, cell: BagEquipRender40, layout: horizontal({ gap: 6 }) },
    btn_get: { ...rewardRowParts.btn_get, at: [364, 16], w: 86, h: 36 },
    img_ylq: { ...rewardRowParts.img_ylq, at: [370, 15], w: 76, h: 38 },
  },
});

/** A goal of the story: what it asks for, what it brings, and the way there. */
class StoryGoalItem extends withSkin(RewardRow, StoryGoalItemSkin) {
  protected override get item(): RewardItem | undefined {
    const entry = this.data as StoryGoalEntry | undefined;
    if (!entry) return undefined;
    const { cfgId, index, goalId, reward, txt: note } = entry;
    const record = gd.player.getStoryGoal(cfgId, goalId);
    const state = record?.rewardState ?? 0;
    const text = goalText(goalId, record?.now?.toNumber() ?? 0, undefined, state >= Reward.ready);
    const shown = { text, note, rewards: BoxUtil.getItemOrBox(reward) };
    if (state === Reward.taken) return { ...shown, status: 2 };
    if (state === Reward.ready) return { ...shown, status: 1, button: '领 奖', tap: () => RoleModel.ins().send98(cfgId, index) };
    return { ...shown, status: 99, button: '前 往', tap: () => this.go(goalId) };
  }

  private go(goalId: number): void {
    goalRoads.close();
    Logic.checkLinkOpen2(cm.goals[goalId]?.link);
  }
}

const StoryLinePanelSkin = skin('StoryLinePanelSkin', {
  w: 604,
  h: 484,
  parts: {
    list_titles: { w: TITLES, h: 484, scroll: 'down', cell: StoryTitle, layout: vertical({ gap: 6 }) },
    img_story: { source: 'ui:inset', at: [144, 0], w: W, h: 92 },
    group_effect: { at: [144, 0], w: W, h: 92, touch: false },
    txt_story: { kind: 'longText', at: [158, 10], w: W - 28, h: 74, pitch: 22 },
    scro_goals: { at: [144, 100], w: W, h: 308 },
    list_goals: { in: 'scro_goals', cell: StoryGoalItem, layout: vertical({ gap: 6 }) },
    txt_reward: { at: [144, 424], h: 60, valign: 'middle', style: 'heading', text: '终章' },
    list_reward: { at: [190, 424], w: 256, h: 60, scroll: 'sideways', cell: BagEquipRender, layout: horizontal({ gap: 6 }) },
    btn_reward: { at: [458, 432], w: 146, h: 44, look: 'main', text: '无法领取' },
  },
});

/** What can be taken comes first, what was taken last. */
const RANKS: Readonly<Record<number, number>> = { [Reward.ready]: 1, [Reward.taken]: 3 };
const rankOf = ({ cfgId, goalId }: StoryGoalEntry): number => RANKS[gd.player.getStoryGoal(cfgId, goalId)?.rewardState ?? 0] ?? 2;

/** The goals of a line, in the order in which they are listed. */
export function storyGoals({ id, goals, goalReward, goalTxT }: StorylineRow): StoryGoalEntry[] {
  const rewards = splitText(goalReward, '|');
  const words = splitText(goalTxT, '|');
  return splitNum(goals, '|')
    .map((goalId, index) => ({ cfgId: id, index, goalId, reward: rewards[index], txt: words[index] ?? '' }))
    .sort((one, other) => rankOf(one) - rankOf(other) || one.index - other.index);
}

/** The story, told in lines of goals. */
export class StoreLinePanel extends withSkin(UIBase, StoryLinePanelSkin) {
  private line?: StorylineRow;
  private effect!: ShownEffect;

  protected override myCreated(): void {
    this.effect = new ShownEffect(this.group_effect, 80, 300);
    this.listen(this.list_titles, 'change', row => this.choose(row));
    this.addAutoEventListener(() => this.line && RoleModel.ins().send98(this.line.id, WHOLE_LINE), this.btn_reward);
    this.btn_reward.enabled = false;

    this.hear(gd.player, {
      story: () => {
        this.showLine();
        this.list_titles.redraw();
      },
    });
  }

  override refr(): void {
    const lines = rowsOf(cm.storyline).filter(({ showCondition }) => Logic.checkCondition(showCondition));
    const [wanted] = storyPage.toldTo(this);
    this.line = lines.find(({ id }) => id === wanted) ?? lines[0];
    this.list_titles.data = lines;
    this.list_titles.selectedItem = this.line;
    this.showLine();
    RoleModel.ins().send97();
  }

  /** A line that isn't open yet says why, and the one before stays. */
  private choose(row: StorylineRow): void {
    if (!Logic.checkCondition(row.openCondition)) {
      ncm.err(Logic.getConditionListShow(row.openCondition));
      this.list_titles.selectedItem = this.line;
      return;
    }
    this.line = row;
    this.showLine();
    this.scro_goals.scrollV = 0;
  }

  private showLine(): void {
    const { line } = this;
    if (!line) return;
    this.list_goals.data = storyGoals(line);
    this.txt_story.html = line.storyTxt ?? '';
    this.list_reward.data = BoxUtil.getItemOrBox(line.storyReward);
    this.effect.show(line.effect ?? 0);
    this.showReward(line.id);
  }

  private showReward(id: number): void {
    const story = gd.player.storyInfo[id];
    if (!story) return;
    const isDone = gd.player.storyGoalAllDone(story.goalList);
    const isReady = isDone && story.reward !== 1;
    this.btn_reward.label = isReady ? '领取奖励' : isDone ? '已领取' : '无法领取';
    this.btn_reward.enabled = isReady;
    this.updateUIEff(this.btn_reward, isReady ? UIEffect.BUTTON_EFF_RED : null);
  }
}
