import { hasSetting } from '../../config/setting';
import { guidedRoad } from '../../config/sharedSettings';
import { splitNum } from '../../config/split';
import { hubPage, npcPlaces } from '../../core/doors';
import { cm, gd, guim, uim } from '../../core/live';
import { js_gameVars, zara } from '../../core/settings';
import { TaskType } from '../../core/tasks';
import { Component } from '../../engine/Component';
import { ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { Logic } from '../../util/Logic';
import { getCol } from '../../util/logic/colours';
import { isTask, kindOf, type TaskEntry, wordsOf } from './taskRows';

declare module '../../config/rows' {
  interface GoalRow {
    /** Maps on which the guide to the goal keeps quiet. */
    guideMap?: string;
  }
}

/** A goal and its count stand in one line. */
const GOAL = 196;

const LineSkin = skin('MobileTaskViewItemRenderSkin', {
  w: GOAL,
  h: 19,
  parts: { txt_line: { size: 14, stroke: 1, w: GOAL, h: 19, valign: 'middle' } },
});

/** One goal of a task. */
class MobileTaskViewItemRender extends withSkin(ItemRenderer<string>, LineSkin) {
  protected override dataChanged(): void {
    this.txt_line.html = this.data;
  }
}

const RowSkin = skin('H5TaskViewItem', {
  w: 212,
  parts: {
    bg: { kind: 'image', w: 212, h: 60 },
    titletext: { kind: 'label', size: 15, stroke: 1, at: [10, 9] },
    titletext0: { kind: 'label', size: 15, stroke: 1, at: [60, 9], w: 144 },
    event_list: { kind: 'list', cell: MobileTaskViewItemRender, layout: vertical({ gap: 0 }), at: [10, 32], w: GOAL, touch: false },
  },
});

/** The colour of the strip before each kind; daily tasks are blue. */
const STRIPS: Record<number, string> = {
  [TaskType.Main]: 'F4C566',
  [TaskType.storyTask]: '7FDCC0',
  [TaskType.newxuanshang]: 'FF9A6A',
  [TaskType.xuanshang]: 'FF9A6A',
};
const DAILY = '8FD9F5';

/** Windows that the rows without a task of their own lead to: type and first argument. */
const WINDOWS: Record<number, [uiType: number, tab?: number]> = {
  [TaskType.newxuanshang]: [3050],
  [TaskType.storyTask]: [577, 3],
  [TaskType.xuanshang]: [549],
  [TaskType.WEEKLY_BOSS]: [549],
  [TaskType.GuildCrystal]: [506],
};

const MAIN_GUIDE = 23;

/** One row of the task list. A tap sends the player on the task. */
export class MobileTaskViewItem extends withSkin(Component, RowSkin) {
  constructor(public data: TaskEntry) {
    super();
    this.create();
    this.touchArea = true;
    this.handCursor = true;
    this.on('tap', this.changeTaskPos, this);
    this.setOtherTaskInfo();
    this.foreignSHAutoTouch();
  }

  /** Fills the row anew from its record. */
  setOtherTaskInfo(lit = false): void {
    const kind = kindOf(this.data);
    const { tag = '', title = '', lines = [], height = 60 } = wordsOf(this.data) ?? {};
    this.height = height;
    this.bg.height = height - 1;
    this.bg.source = `ui:task.${lit ? 'done' : kind === TaskType.Main ? 'now' : 'open'}:${STRIPS[kind] ?? DAILY}`;
    this.titletext.text = tag;
    this.titletext.color = getCol(28);
    this.titletext0.text = title;
    this.titletext0.color = getCol(29);
    this.event_list.data = lines;
  }

  changeTaskPos(): void {
    if (isTask(this.data)) return gd.task.gotask(this.data, { asked: true });
    const [uiType, tab] = WINDOWS[this.data.kind]!;
    uim.show(uiType, hubPage.tell(undefined, tab));
  }

  /** Shows the task page and its guide until the player knows the way. */
  checkGuide(): void {
    const guideMap = splitNum(cm.goals[gd.task.nowgoalid]?.guideMap);
    const { curMapId } = gd.map;
    if (!curMapId || !guideMap.length) return;
    const isOver = hasSetting(100012) && (gd.newFakeVipData.lv ?? 0) + 1 > guidedRoad();
    if (isOver || guideMap.includes(curMapId)) return guim.cancelGuide(MAIN_GUIDE);
    if (guim.get(MAIN_GUIDE) && guim.ingGuide) return;
    gd.player.showTasks();
    gd.task.pointOut(MAIN_GUIDE);
  }

  /** Review builds go through the first tasks by themselves. */
  private foreignSHAutoTouch(): void {
    if (!js_gameVars.foreignSH || !zara.isIOSbuild || !isTask(this.data)) return;
    const { id } = this.data;
    if (id === 1 || id === 2) this.changeTaskPos();
    if (id === 3 && gd.map.curMapId !== 300001 && Logic.deliverToFindNpc(402001, true)) npcPlaces.close();
  }
}
