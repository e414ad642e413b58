import { condition, hasSetting, setting } from '../../config/setting';
import { goalRoads } from '../../core/doors';
import { cm, gd, tips } from '../../core/live';
import { TaskState } from '../../core/tasks';
import type { Touch } from '../../engine/events';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { RoleModel } from '../../net/modules/RoleModel';
import { type Tab, TabbedPop } from '../../ui/TabbedPop';
import { UIBase } from '../../ui/UIBase';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';
import type { VipGoal } from '../GoalLevels';
import { FakeVipRadioItem, type GoalEntry } from '../vip/NewFakeVipPanel';
import { roadWords } from './RoadLevel';
import { XunbaoRoadGoalItem } from './XunbaoRoadGoalItem';

const TRIALS = 2;
/** Role setting: the progress of goals is shown on the map. */
const PROGRESS = 1176;
/** Who can switch on that the goals of the road are shown on the maps. Without the row nobody can. */
const showsProgress = setting(19601, condition);
/** The task of the tutorial that leads here. */
const TASK = 5;

/** The tab of a level: grey while the player is far from it. */
class ValdorGoalRadioItem extends FakeVipRadioItem {
  protected override dataChanged(): void {
    super.dataChanged();
    if (!this.data) return;
    const { level } = this.data;
    const { lv = 0 } = gd.newFakeVipData;
    const isFirst = this.itemIndex === 0;
    this.img_icon.filter = isFirst || level <= lv + 1 ? null : 'grey';
    this.img_dot.visible = level <= lv && gd.newFakeVipData.checkHintByLv(level);
  }
}

/** A goal as the list of its level keeps it. */
class ValdorGoalItem extends XunbaoRoadGoalItem {
  protected override recordOf({ lv, goalId }: GoalEntry): VipGoal | undefined {
    return gd.newFakeVipData.goalData[lv]?.[goalId];
  }
  protected override go(goalId: number): void {
    goalRoads.close();
    Logic.checkLinkOpen2(cm.goals[goalId]?.link);
  }
}

const ValdorPanelSkin = skin('ValdorPanelSkin', {
  w: 604,
  h: 484,
  parts: {
    list_levels: { w: 152, h: 484, scroll: 'down', cell: ValdorGoalRadioItem, layout: vertical({ gap: 6 }) },
    road: { kind: 'roadLevel', at: [212, 0], w: 330, h: 484 },
    check_progress: { look: 'check', at: [212, 450], w: 24 },
    txt_progress: { at: [242, 450], h: 24, valign: 'middle', text: '显示进度' },
  },
});

/** All levels of the road, those behind the player as well as those ahead. */
export class ValdorPanel extends withSkin(UIBase, ValdorPanelSkin) {
  private level = 0;

  protected override myCreated(): void {
    this.road.create();
    this.road.list_goals.renderer = ValdorGoalItem;
    this.listen(this.list_levels, 'change', row => {
      this.level = row.level;
      this.showLevel();
    });
    this.addAutoEventListener(this.switchProgress, this.check_progress);
    this.txt_progress.color = ink.good;
    this.txt_progress.touchEnabled = true;
    this.addAutoEventListener((touch: Touch) => {
      tips.showTips(5, '勾选后，在游戏场景内显示任务进度。', 3, touch.stageX, touch.stageY);
      touch.stop();
    }, this.txt_progress);

    this.hear(gd.player, { shortcuts: this.showProgress });
    const changed = () => {
      this.list_levels.redraw();
      this.showLevel();
    };
    this.hear(gd.newFakeVipData, { all: changed, rewards: this.choose, goals: changed });
  }

  override refr(): void {
    this.list_levels.data = gd.newFakeVipData.levels(TRIALS);
    this.check_progress.visible = this.txt_progress.visible = hasSetting(19601) && Logic.checkCondition(showsProgress());
    this.showProgress();
    this.choose();
    this.remindOfTask();
  }

  /** The first level whose reward waits, else the next one, else the one that was reached. */
  private choose(): void {
    const { newFakeVipData } = gd;
    const levels = newFakeVipData.levels(TRIALS);
    const { lv = 0 } = newFakeVipData;
    const next = cm.killSB[lv + 1]?.type === TRIALS ? lv + 1 : lv;
    this.level = levels.find(({ level }) => newFakeVipData.checkHintByLv(level))?.level ?? next;
    this.list_levels.redraw();
    this.list_levels.selectedIndex = levels.findIndex(({ level }) => level === this.level);
    this.showLevel();
  }
  private showLevel(): void {
    const { level } = this;
    this.road.show(level, roadWords(level), level - 1 in gd.newFakeVipData.goalData);
  }

  /** A player who has done nothing for the level yet is shown the task that leads here once more. */
  private remindOfTask(): void {
    const task = gd.task.currentMainTask;
    const goals = Object.values(gd.newFakeVipData.goalData[this.level - 1] ?? {});
    if (task?.id === TASK && task.state === TaskState.Accepted && !goals.some(({ curCount }) => curCount > 0)) gd.task.pointOut(task);
  }

  /** The box shows what the zone keeps. */
  private showProgress(): void {
    this.check_progress.selected = gd.player.settingDic[PROGRESS]?.value === 1;
  }
  private switchProgress(): void {
    const setting = gd.player.settingDic[PROGRESS];
    if (setting) RoleModel.ins().send23(PROGRESS, true, false, setting.value === 1 ? 0 : 1, 0);
    this.showProgress();
  }
}

/** The page in a window of its own. */
export class ValdorPop extends TabbedPop {
  protected override readonly tabs: Readonly<Record<number, Tab>> = {
    0: { name: 'Tharrow', title: 'Tharrow之路', page: 'ValdorPanel' },
  };
}
