import { type Cell, rowsOf, type Table } from '../../config/cm';
import type { DailyRewardRow, DailytaskRow } from '../../config/rows';
import { dailyWindow, rewardShow } from '../../core/doors';
import { cm, gd, platform } from '../../core/live';
import { Reward } from '../../core/Reward';
import { ItemRenderer } from '../../engine/List';
import { horizontal, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { DailyactiveModel } from '../../net/modules/DailyactiveModel';
import { BagEquipRender50_2 } from '../../ui/item/cells';
import { PopCommon } from '../../ui/PopCommon';
import { UIBase } from '../../ui/UIBase';
import { BoxUtil } from '../../util/BoxUtil';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';
import { PAGE } from '../pages/head';

declare module '../../config/rows' {
  interface DailytaskRow {
    showAim: string;
    point: number;
    openConditions?: Cell;
    /** The task that comes before this one. */
    preid?: number;
    link?: Cell;
  }
}

declare module '../../config/cm' {
  interface Cm {
    dailytask: Table<DailytaskRow>;
  }
}
const LIVENESS = 3;
const SEEN = 5;
const DAILY = 1;
const BAR = 460;

interface Task {
  row: DailytaskRow;
  progress: number;
  target: number;
}

/** The tasks of the day, those that are done last. A task comes once the one before it is done. */
export function dailyTasks(): Task[] {
  const { dailydic } = gd.lilian;
  const isDone = ({ progress, target }: { progress: number; target: number }): boolean => progress >= target;
  const tasks = Object.values(dailydic).flatMap(({ id, progress, target }): Task[] => {
    const row = cm.dailytask[id];
    const before = row?.preid ? dailydic[row.preid] : undefined;
    return row && Logic.checkCondition(row.openConditions) && !(before && !isDone(before)) ? [{ row, progress, target }] : [];
  });
  return [...tasks.filter(task => !isDone(task)), ...tasks.filter(isDone)];
}

/** How far the points have come along a bar whose boxes stand at equal distances. */
export function barShare(points: number, steps: readonly number[]): number {
  const shares = steps.map((step, at) => {
    const before = steps[at - 1] ?? 0;
    return points >= step ? 1 : Math.max(points - before, 0) / (step - before);
  });
  return steps.length ? Math.min(1, shares.reduce((sum, share) => sum + share, 0) / steps.length) : 0;
}

/** What is offered on this day of the server, its last day included. */
const offered = (): DailyRewardRow[] =>
  rowsOf(cm.dailyReward).filter(({ startTime, overTime }) => (startTime || 0) <= gd.serv.openDay && gd.serv.openDay <= overTime);

const DailyRewardItemSkin = skin('DailyRewardItemSkin', {
  frame: 'row',
  w: 352,
  h: 56,
  parts: {
    txt_name: { at: [12, 7], w: 176, h: 22, style: 'strong', valign: 'middle' },
    txt_point: { at: [12, 31], w: 90, h: 18, size: 13, color: '#F4C566', valign: 'middle' },
    txt_progress: { at: [104, 31], w: 84, h: 18, size: 13, color: '#9AA7A3', valign: 'middle' },
    btn_go: { at: [252, 10], w: 90, h: 36, text: '立即前往', look: 'next' },
    img_done: { source: 'ui:seal', at: [262, 12], w: 72, h: 32, text: '已经完成', touch: false },
  },
});

/** A task of the day. */
class DailyRewardItem extends withSkin(ItemRenderer<Task>, DailyRewardItemSkin) {
  protected override createChildren(): void {
    this.btn_go.on('tap', () => {
      dailyWindow.close();
      Logic.checkLinkOpen2(this.data?.row.link);
    });
  }

  protected override dataChanged(): void {
    const { row, progress, target } = this.data;
    const done = progress >= target;
    this.txt_name.text = row.showAim;
    this.txt_point.text = `活跃 +${row.point}`;
    this.txt_progress.text = `${progress}/${target}`;
    this.btn_go.visible = !done;
    this.img_done.visible = done;
    this.txt_name.alpha = this.txt_point.alpha = done ? 0.6 : 1;
  }
}

const DailyRewardBoxSkin = skin('DailyRewardBoxItemSkin', {
  w: 64,
  h: 92,
  parts: {
    img_light: { source: 'ui:light:F4C566', w: 64, h: 64, touch: false },
    img_box: { at: [6, 6], w: 52, h: 52 },
    txt_points: { at: [0, 70], w: 64, h: 20, align: 'center', valign: 'middle' },
    img_got: { source: 'ui:seal', at: [-2, 18], w: 68, h: 28, text: '已领取', touch: false },
  },
});

/** A box of the day: a tap shows what is in it. */
class DailyRewardBoxItem extends withSkin(ItemRenderer<DailyRewardRow>, DailyRewardBoxSkin) {
  private get state(): 0 | 1 | 2 {
    const { id = 0, needPoints = 0 } = this.data ?? {};
    if (gd.lilian.dailyPoint < needPoints) return 0;
    return id in gd.lilian.dailyRewards ? 2 : 1;
  }

  protected override createChildren(): void {
    this.on('tap', () => {
      platform.onSpecialTrigler({ index: SEEN });
      rewardShow.open(null, this.data?.reward, this.state, this.data?.id, LIVENESS);
    });
  }

  protected override dataChanged(): void {
    const { state } = this;
    this.img_box.source = `daily_img${this.itemIndex}`;
    this.txt_points.text = this.data?.needPoints ?? '';
    this.img_light.visible = state === Reward.ready;
    this.img_got.visible = state === Reward.taken;
    this.img_box.alpha = state === Reward.taken ? 0.5 : 1;
  }
}

const WeekRewardItemSkin = skin('WeekRewardItemSkin', {
  frame: 'row',
  w: 240,
  h: 108,
  parts: {
    txt_need: { at: [12, 8], w: 216, h: 22, valign: 'middle' },
    list_item: { at: [12, 42], cell: BagEquipRender50_2, layout: horizontal({ gap: 4 }) },
    btn_get: { at: [146, 50], w: 84, h: 36, text: '领 取', look: 'main' },
    hint: { kind: 'image', source: 'h_hint', at: [221, 46], w: 12, h: 12, touch: false },
    txt_state: { at: [146, 50], w: 84, h: 36, align: 'center', valign: 'middle', color: '#84949A' },
  },
});

/** A reward for the points of the week. */
class WeekRewardItem extends withSkin(ItemRenderer<DailyRewardRow>, WeekRewardItemSkin) {
  protected override createChildren(): void {
    this.btn_get.on('tap', () => this.data && DailyactiveModel.ins().send2(this.data.id));
  }

  protected override dataChanged(): void {
    const { id, needPoints, reward } = this.data;
    const isTaken = id in gd.lilian.weekRewards;
    const isOpen = !isTaken && gd.lilian.weekPoint >= needPoints;
    this.txt_need.text = `本周活跃度达到${needPoints}可领`;
    this.list_item.data = BoxUtil.getItemOrBox(reward);
    this.btn_get.visible = this.hint.visible = isOpen;
    this.txt_state.visible = !isOpen;
    this.txt_state.text = isTaken ? '已领取' : '未达到';
    this.shining = isOpen;
  }
}

const DailyPanelSkin = skin('DailyPanelSkin', {
  ...PAGE,
  parts: {
    img_top: { source: 'ui:inset', w: 604, h: 120 },
    txt_day: { at: [14, 16], w: 108, h: 40, valign: 'middle' },
    txt_week: { at: [14, 62], w: 108, h: 40, valign: 'middle' },
    bar_points: { at: [128, 76], w: BAR, h: 8 },
    list_boxes: { at: [128, 12], h: 92, layout: horizontal({ gap: 0 }), cell: DailyRewardBoxItem },
    list_tasks: { at: [0, 128], w: 352, h: 356, scroll: 'down', cell: DailyRewardItem, layout: vertical({ gap: 5 }) },
    scro_week: { at: [364, 128], w: 240, h: 336 },
    list_week: { in: 'scro_week', cell: WeekRewardItem, layout: vertical({ gap: 6 }) },
    img_more: { at: [471, PAGE.h - 19], source: 'ui:arrow.down', w: 26, h: 20, touch: false },
  },
});

/** The tasks of the day, the points that they bring, and the rewards for those. */
export class DailyPanel extends withSkin(UIBase, DailyPanelSkin) {
  protected override myCreated(): void {
    this.listen(this.scro_week, 'scroll', () => this.showMore());

    this.hear(gd.lilian, {
      tasks: () => {
        this.showTasks();
        this.showPoints();
      },
      points: this.showPoints,
    });
  }

  override refr(): void {
    if (gd.lilian.firstopen) {
      gd.lilian.firstopen = false;
      gd.angler.checkDailyOrWeekPointRewardHint();
    }
    this.showPoints();
    this.showTasks();
  }

  private showTasks(): void {
    this.list_tasks.data = dailyTasks();
  }

  private showPoints(): void {
    const { dailyPoint, weekPoint } = gd.lilian;
    this.txt_day.html = `今日活跃 ${Html.str(dailyPoint, ink.good)}`;
    this.txt_week.html = `本周活跃 ${Html.str(weekPoint, ink.good)}`;
    const rows = offered();
    const boxes = rows.filter(({ type }) => type === DAILY);
    // The boxes stand over the ends of their parts of the bar.
    const part = BAR / Math.max(1, boxes.length);
    this.list_boxes.layout = horizontal({ gap: part - 64 });
    this.list_boxes.x = this.bar_points.x + part - 64;
    this.list_boxes.data = boxes;
    this.list_week.data = rows.filter(({ type }) => type !== DAILY);
    this.list_week.draw();
    this.list_week.arrange();
    this.showMore();
    this.bar_points.value = barShare(
      dailyPoint,
      boxes.map(box => box.needPoints),
    );
  }

  /** More rewards of the week stand below. */
  private showMore(): void {
    this.img_more.visible = this.scro_week.scrollV < this.scro_week.maxV;
  }

  override dispose(): void {
    if (rewardShow.window) rewardShow.close();
    super.dispose();
  }
}

/** The tasks of the day in a window of their own. */
export class DailyPop extends PopCommon {
  protected override myCreated(): void {
    super.myCreated();
    this.radioName[0] = '每日';
  }

  protected override onRadioSelected(value: number): void {
    this.changePage(new DailyPanel(), '每日任务');
    super.onRadioSelected(value);
  }

  protected override showBtnHint(radio: Parameters<PopCommon['updateHint']>[0]): void {
    this.updateHint(radio, gd.angler.dailyOrWeekPointRewardHint);
  }
}
