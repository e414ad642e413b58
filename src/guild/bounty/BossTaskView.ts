import type { Cell, Table } from '../../config/cm';
import { Item } from '../../config/item';
import { condition, setting } from '../../config/setting';
import { splitCosts, splitText } from '../../config/split';
import { Answer, agreed, question } from '../../core/Answer';
import { CallBack3 } from '../../core/callbacks';
import { alerts, cm, gd, ncm } from '../../core/live';
import { TaskState, TaskType } from '../../core/tasks';
import { horizontal } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { TaskModel } from '../../net/modules/TaskModel';
import { costLine } from '../../ui/item/UseConsumptionOb';
import { UIBase } from '../../ui/UIBase';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { quickGetItem } from '../../util/quickGetItem';
import type { TaskInfo } from '../TaskRun';
import { BossTaskItem } from './BossTaskItem';

declare module '../../config/cm' {
  interface Cm {
    /** By kind of task: how many a day, and "…&cost of new ones". */
    taskparameter: Table<{ num: number; parameter?: Cell }>;
  }
}
/** Who can have all his bounties done at once for their price. */
const canEndAll = setting(39501, condition);
/** Before new bounties take the place of a precious one. */
const askToReplace = question(192);
/** From this grade on the player is asked before a bounty that he hasn't accepted is replaced. */
const PRECIOUS = 5;
/** Where the price of new bounties stands, beside another button and alone. */
const PRICE = { y: 365, beside: 230, alone: 330 } as const;

const BossTaskViewSkin = skin('BossTaskViewSkin', {
  w: 604,
  h: 484,
  parts: {
    group_all: { at: [0, 42], w: 604, h: 442 },
    list_task: {
      in: 'group_all',
      w: 604,
      h: 306,
      scroll: 'sideways',
      cell: BossTaskItem,
      layout: horizontal({ gap: 32 }),
      empty: '今日没有悬赏了，明日再来',
    },
    txt_times: { in: 'group_all', at: [0, 318], h: 44, valign: 'middle', style: 'strong' },
    btn_refresh: { in: 'group_all', at: [230, 318], w: 160, h: 44, look: 'quiet' },
    btn_kill: { in: 'group_all', at: [444, 318], w: 160, h: 44, look: 'next', text: '立即完成' },
    cost_refresh: { in: 'group_all', kind: 'cost', at: [230, PRICE.y] },
    cost_kill: { in: 'group_all', kind: 'cost', at: [424, PRICE.y] },
    txt_noCost: { in: 'group_all', at: [424, PRICE.y], h: 32, valign: 'middle', style: 'small', text: '立即完成消耗：无' },
  },
});

/** What it costs to end all accepted bounties at once. */
export function costOfAll(tasks: readonly TaskInfo[]): string {
  const sums = new Map<number, number>();
  for (const { id, state } of tasks)
    if (state === TaskState.Accepted)
      for (const [item, count] of splitCosts(cm.task[id]?.immediately)) sums.set(item, (sums.get(item) ?? 0) + count);
  return [...sums].map(([item, count]) => `${item}#${count}`).join('&');
}

const named = (cost: string): string =>
  splitCosts(cost)
    .map(([id, count]) => `${Html.str(cm.item[id]?.[Item.name] ?? '', Html.getItemColor(cm.item[id]?.[Item.quality] ?? 0))} * ${count}`)
    .join('，');

/** The bounties of the day. */
export class BossTaskView extends withSkin(UIBase, BossTaskViewSkin) {
  private killCost = '';

  protected override myCreated(): void {
    this.addAutoEventListener(this.replace, this.btn_refresh);
    this.addAutoEventListener(this.askToEnd, this.btn_kill);

    this.hear(gd.task, { windowData: this.updateInfo });
    this.hear(gd.bag, { items: this.showCosts });
  }

  override refr(): void {
    gd.task.isFreshBoss = false;
    this.updateInfo();
    TaskModel.ins().send6(TaskType.RandomBoss);
  }

  private updateInfo(): void {
    const { bossTaskList } = gd.task;
    this.list_task.data = bossTaskList.map(taskInfo => ({ taskInfo }));
    this.showCosts();
  }

  private showCosts(): void {
    const { leftAcceptCount, leftFreeCount, bossTaskList } = gd.task;
    const { num = 0, parameter } = cm.taskparameter[TaskType.RandomBoss] ?? {};
    const canEnd = Logic.checkCondition(canEndAll());
    const x = canEnd ? PRICE.beside : PRICE.alone;
    this.txt_times.text = `完成次数：${num - leftAcceptCount}/${num}`;
    this.btn_refresh.x = this.cost_refresh.x = x;
    this.btn_refresh.label = leftFreeCount ? `免费刷新(${leftFreeCount})` : '一键刷新';
    const price = splitText(parameter, '&')[1];
    this.cost_refresh.data = leftFreeCount || !price ? null : costLine(price, { caption: '刷新消耗：', priceOnly: true });
    this.killCost = canEnd ? costOfAll(bossTaskList) : '';
    this.btn_kill.visible = canEnd;
    this.txt_noCost.visible = canEnd && !this.killCost;
    this.cost_kill.data = costLine(this.killCost, { caption: '立即完成消耗：', priceOnly: true });
  }

  /** Asks for new bounties; first the player is asked when a precious one would go. */
  private replace(): void {
    const send = () => {
      gd.task.isFreshBoss = true;
      TaskModel.ins().send10(1);
    };
    const isPrecious = ({ id, state }: TaskInfo) => state === TaskState.NotAccepted && (cm.task[id]?.star ?? 0) >= PRECIOUS;
    if (!gd.task.bossTaskList.some(isPrecious)) send();
    else askToReplace(send);
  }

  private askToEnd(): void {
    const { killCost } = this;
    if (!killCost) return void ncm.err('请先接取任务');
    const missing = splitCosts(killCost).find(([item, count]) => gd.bag.getCount(item, true) < count);
    if (missing) return quickGetItem(missing[0]);
    if (!gd.task.warningKillCost) return this.endAll();
    const answered = new CallBack3(answer => {
      if (answer === Answer.AGREE_SELECT) gd.task.warningKillCost = false;
      if (agreed(answer)) this.endAll();
    });
    alerts.showAlert(`是否消耗${named(killCost)} 立即完成任务`, '', ['取消', '确定'], answered, { showselect: true });
  }
  private endAll(): void {
    for (const { id, state } of gd.task.bossTaskList) if (state === TaskState.Accepted) TaskModel.ins().send11(id);
  }
}
