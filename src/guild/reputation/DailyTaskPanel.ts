import { rowsOf } from '../../config/cm';
import { activityPage, hubPage } from '../../core/doors';
import { featured } from '../../core/features';
import { cm, gd } from '../../core/live';
import { Reward } from '../../core/Reward';
import { DAY } from '../../core/time';
import type { Touch } from '../../engine/events';
import { vertical } from '../../engine/layouts';
import { addresses } from '../../engine/resources';
import { skin, withSkin } from '../../engine/skin';
import { ReputationModel } from '../../net/modules/ReputationModel';
import { StoreModel } from '../../net/modules/StoreModel';
import { showItemTip } from '../../ui/item/itemTip';
import { SIDE_TABS, SideTab } from '../../ui/SideTab';
import { UIBase } from '../../ui/UIBase';
import { CommonUtils } from '../../util/CommonUtils';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import { DailyTaskRender } from './DailyTaskRender';
import { TaskGroup, type TaskNiuMaRow } from './ReputationTaskData';
import { TaskStoreRender } from './TaskStoreRender';
import { type GroupEntry, groupEntries, STORES } from './taskGroups';

const CAP_COLOR = 16_312_006;
const GROUPS: Readonly<Record<number, string>> = { 1: '[日常]获取声望 ', 2: '[周常]获取声望：' };

/** An entry of the list on the left. */
class DailyTaskGroup extends SideTab {
  protected override selectedChanged(): void {
    super.selectedChanged();
    const own = `dailyTask_btn_${this.selected ? 'd' : 'n'}`;
    if (addresses.of(own)) this.img_ground.source = own;
  }
}

const AREA = { at: [SIDE_TABS + 24, 0], w: 604, h: 480 } as const;

const DailyTaskPanelSkin = skin('DailyTaskPanelSkin', {
  w: 744,
  h: 480,
  parts: {
    list_group: { w: SIDE_TABS, h: 480, scroll: 'down', cell: DailyTaskGroup, layout: vertical({ gap: 6 }) },
    grp_task: AREA,
    img_head: { in: 'grp_task', source: 'ui:inset', w: 604, h: 88 },
    btn_box: { in: 'grp_task', look: 'bare', at: [14, 14], w: 60, h: 60 },
    img_boxTaken: { in: 'grp_task', source: 'ui:seal', at: [10, 26], w: 68, h: 34, text: '已领取', touch: false },
    txt_points: { in: 'grp_task', at: [90, 12], w: 280, h: 22, size: 16, color: '#F4EAD3', valign: 'middle' },
    txt_time: { in: 'grp_task', at: [376, 12], w: 212, h: 22, align: 'right', valign: 'middle' },
    bar_points: { in: 'grp_task', at: [90, 40], w: 498, h: 10 },
    txt_total: { in: 'grp_task', at: [90, 56], w: 498, h: 22, valign: 'middle' },
    scro_task: { in: 'grp_task', at: [0, 96], w: 604, h: 384 },
    list_task: { in: 'scro_task', cell: DailyTaskRender, layout: vertical({ gap: 6 }), empty: '暂时没有任务，稍后再来看看' },
    grp_store: AREA,
    img_storeHead: { in: 'grp_store', source: 'ui:inset', w: 604, h: 44 },
    txt_storeHead: { in: 'grp_store', at: [16, 0], h: 44, valign: 'middle', style: 'heading' },
    img_money: { in: 'grp_store', at: [492, 9], w: 26, h: 26 },
    txt_money: { in: 'grp_store', at: [524, 0], w: 70, h: 44, style: 'strong', valign: 'middle' },
    list_store: { in: 'grp_store', at: [0, 52], w: 604, h: 428, scroll: 'down', cell: TaskStoreRender, layout: vertical({ gap: 6 }) },
    grp_activity: AREA,
  },
});

/** Seconds until the tasks of a group begin anew: at midnight, or at that before Monday. */
export function periodLeft(group: number): number {
  const now = DateUtil.serverNow();
  if (group === TaskGroup.daily) return Math.ceil(gd.serv.curZeroTime / 1000 + DAY - now / 1000);
  const ahead = 8 - (DateUtil.ofZone(now).getUTCDay() || 7);
  return Math.ceil((DateUtil.midnight(now) - now) / 1000 + ahead * DAY);
}

/** What can be taken comes first, then what can be done; tasks behind the cap stand after their like. */
function placeOf(row: TaskNiuMaRow): number {
  const place = gd.reputationTask.getTaskState(row.id) + (gd.reputationTask.isTaskFull(row.group, row) ? 0.5 : 0);
  return place === Reward.ready ? -1 : place;
}
export const tasksOf = (group: number): TaskNiuMaRow[] =>
  rowsOf(cm.taskNiuMa)
    .filter(row => row.group === group && gd.reputationTask.getTaskBean(row.id))
    .sort((one, other) => placeOf(one) - placeOf(other) || one.index - other.index);

/** Tasks of the day and of the week that bring reputation, and the stores that take it. */
export class DailyTaskPanel extends withSkin(UIBase, DailyTaskPanelSkin) {
  private group = 0;
  private selected = 0;
  private ticks = false;
  private activity: UIBase | null = null;

  protected override myCreated(): void {
    this.btn_box.setIcon('levelgift_box0', 56);
    this.listen(this.list_group, 'change', entry => this.showGroup(entry as GroupEntry));
    this.addAutoEventListener(this.touchBox, this.btn_box);

    const redraw = () => this.list_group.redraw();
    this.hear(gd.reputationTask, {
      tasks: () => {
        this.updatePanel();
        redraw();
      },
    });
    this.hear(gd.serv, { day: this.showTime });
    this.hear(gd.store, {
      list: (group: number) => group === this.group && this.showGoods(),
      row: () => {
        if (this.grp_store.visible) this.showGoods();
        redraw();
      },
    });
    this.hear(gd.bag, {
      items: () => {
        this.showMoney();
        redraw();
      },
    });
    this.hear(gd.activity, { pass: redraw, activity: redraw, goal: redraw });
  }

  override refr(): void {
    this.selected = hubPage.toldTo(this)[2] || this.selected;
    ReputationModel.ins().send1();
    const entries = groupEntries();
    this.list_group.data = entries;
    this.selected = Math.min(this.selected, entries.length - 1);
    this.list_group.selectedIndex = this.selected;
    this.showGroup(entries[this.selected]!);
  }

  private showGroup({ id, title }: GroupEntry): void {
    if (id === this.group) return;
    this.group = id;
    this.selected = this.list_group.selectedIndex;
    this.scro_task.stopAnimation();
    this.scro_task.scrollV = 0;
    this.endActivity();
    this.grp_task.visible = id in GROUPS;
    this.grp_store.visible = id in STORES;
    this.grp_activity.visible = !this.grp_task.visible && !this.grp_store.visible;
    if (this.grp_task.visible) return this.showTasks();
    if (this.grp_activity.visible) return this.showActivity();
    this.txt_storeHead.text = title;
    this.showGoods();
    this.showMoney();
    StoreModel.ins().send2(id);
  }

  private showTasks(): void {
    if (!this.ticks) this.eachSecond(() => this.showTime());
    this.ticks = true;
    this.showTime();
    this.updatePanel();
  }
  private showTime(): void {
    if (this.group in GROUPS) this.txt_time.text = `剩余时间：${DateUtil.getLeftTimeStr3(periodLeft(this.group), 4)}`;
  }

  /** The points of the period, its box and the tasks. */
  private updatePanel(): void {
    const { group } = this;
    if (!(group in GROUPS)) return;
    const { reputationTask } = gd;
    const { points, cap } = reputationTask.groupPoints(group);
    const state = reputationTask.boxState(group);
    this.txt_points.html = `${GROUPS[group]}${Math.min(points, cap)}/${Html.str(cap, CAP_COLOR)}`;
    this.bar_points.value = cap ? points / cap : 0;
    this.img_boxTaken.visible = state === Reward.taken;
    this.btn_box.alpha = state === Reward.taken ? 0.5 : 1;
    this.updateHint(this.btn_box, reputationTask.checkTaskGroupBoxRed(group));
    const next = reputationTask.getNextJunXianByValue();
    const missing = next && `（再获取${(next.swValue ?? 0) - reputationTask.prestige}达到军衔${String(next.title ?? '').split('#')[0]}）`;
    this.txt_total.text = `当前累计获取声望：${reputationTask.prestige}${missing ?? ''}`;
    this.list_task.data = tasksOf(group);
  }

  private touchBox(touch: Touch): void {
    const state = gd.reputationTask.boxState(this.group);
    if (state === Reward.ready) ReputationModel.ins().send4(this.group);
    else if (state === Reward.none) showItemTip(gd.reputationTask.groupPoints(this.group).boxItem, touch.stageX, touch.stageY);
  }

  private showGoods(): void {
    this.list_store.data = gd.store.shownRows(this.group).map(cfg => ({ cfg }));
  }
  private showMoney(): void {
    const money = STORES[this.group]?.money;
    if (!money) return;
    this.img_money.source = CommonUtils.getMoneyIcon(money);
    this.txt_money.text = Html.numToWan(gd.bag.getCount(money, true));
    this.list_store.redraw();
  }

  private showActivity(): void {
    const row = cm.activitys[this.group];
    const Page = featured('activityPages')[row?.showType ?? 0];
    if (!Page) return;
    this.activity = this.grp_activity.addChild(new Page());
    this.activity.show(activityPage.tell(row));
  }
  private endActivity(): void {
    this.activity?.hide();
    this.activity?.preDis();
    this.activity = null;
  }

  override dispose(): void {
    this.endActivity();
    super.dispose();
  }
}
