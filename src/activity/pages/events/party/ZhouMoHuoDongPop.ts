import { Item } from '../../../../config/item';
import type { ActivityRow } from '../../../../config/rows';
import { splitNum, splitText } from '../../../../config/split';
import { activities } from '../../../../core/doors';
import { cm, gd } from '../../../../core/live';
import { ItemRenderer } from '../../../../engine/List';
import { horizontal, vertical } from '../../../../engine/layouts';
import { skin, withSkin } from '../../../../engine/skin';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import { hearGoals } from '../../../../ui/hearGoals';
import { BagEquipRender } from '../../../../ui/item/BagEquipRender';
import { BagEquipRender48 } from '../../../../ui/item/cells';
import { type GoalFace, type RewardItem, RewardRow } from '../../../../ui/RewardRow';
import { BoxUtil } from '../../../../util/BoxUtil';
import { Html } from '../../../../util/Html';
import { Logic } from '../../../../util/Logic';
import { ink } from '../../../../util/logic/colours';
import { ActivityPage } from '../../ActivityPage';
import { ALWAYS } from '../../Countdown';
import { headParts, PAGE } from '../../head';
import { claimGoal } from '../../offers/chargeGoals';

const RULES = 10_007;
/** Days stand together in sevens; the first of the next seven is seen, too. */
const STRETCH = 7;
const NAMED = 3;

/** A day of the event: its goals, what all of them bring, and the words of its tab "name&picture&item". */
export interface EventDay {
  index: number;
  goals: number[];
  box: number;
  words: string;
}

const goalState = ({ id, group }: ActivityRow, goal: number): number =>
  gd.activity.getZhouMoHuoDongGoalInfo(group, id, goal)?.rewardState ?? 0;
const dayState = ({ id }: ActivityRow, { index }: EventDay): number => gd.activity.getZhouMoHuoDongRewardState(id, index);
const isFinished = (row: ActivityRow, day: EventDay): boolean =>
  dayState(row, day) === 2 && day.goals.every(goal => goalState(row, goal) === 2);

/** The eight days around the first that isn't finished. */
export function shownDays(row: ActivityRow): EventDay[] {
  const goals = splitText(row.param, ';').map(list => splitNum(list, '&'));
  const words = splitText(row.param3);
  const days = splitNum(row.param2).map((box, index): EventDay => ({ index, goals: goals[index] ?? [], box, words: '' }));
  const next = days.findIndex(day => !isFinished(row, day));
  const end = next < 0 ? days.length : STRETCH * (Math.floor(next / STRETCH) + 1);
  const last = Math.min(end, days.length - 1);
  return days.slice(Math.max(0, last - STRETCH), last + 1).map((day, at) => ({ ...day, words: words[at] ?? '' }));
}

/** Tasks of the weekend count in thousands. */
class TaskRow extends RewardRow {
  protected override showCount(now: number, target: number): void {
    super.showCount(now, target);
    this.txt_jindu.text = `(${Html.numToWan(now)}/${Html.numToWan(target)})`;
    this.txt_jindu.color = ink.good;
  }
}

const FACES: Record<number, GoalFace> = { 1: { status: 1, button: '领奖' }, 2: { status: 2 } };
const LEADS: GoalFace = { status: 99, button: '前往' };
/** Nobody has told how far the player is. */
const UNKNOWN: GoalFace = { status: 0 };

/** The tasks of a day. The fourth names the item of its day. */
export function dayTasks(row: ActivityRow, { goals, words }: EventDay): RewardItem[] {
  return goals.map((id, at) => {
    const goal = cm.goals[id];
    const config = cm.activitygoals[row.id]?.find(one => one.goal === id);
    const record = gd.activity.getZhouMoHuoDongGoalInfo(row.group, row.id, id);
    const [named] = BoxUtil.getItemOrBox(words.split('&')[2]);
    const text = goal?.goInfo ?? '';
    const face = record ? (FACES[record.rewardState] ?? LEADS) : UNKNOWN;
    return {
      ...face,
      text: at === NAMED ? text.replaceAll('{0}', named?.config?.[Item.name] ?? '') : text,
      progress: [record?.now.toNumber() ?? 0, goal?.count ?? 0],
      rewards: BoxUtil.getItemOrBox(config?.showReward),
      tap: () => {
        if (face.status === 1 && config) return claimGoal(config);
        if (face.status !== 99) return;
        activities.close();
        Logic.checkLinkOpen2(goal?.link);
      },
    };
  });
}

/** A tab with what the day brings. */
interface Day extends EventDay {
  row: ActivityRow;
}
const TAB = { w: 71, h: 92 } as const;
const ZhouMoPageItemSkin = skin('ZhouMoPageItemSkin', {
  ...TAB,
  parts: {
    img_tab: { ...TAB, touch: false },
    item: { kind: 'item', cell: BagEquipRender48, at: [11, 8], touch: false },
    txt_name: { at: [2, 60], w: 67, h: 26, align: 'center', valign: 'middle', touch: false },
    img_done: { source: 'ui:seal', at: [8, 18], w: 56, h: 28, text: '已完成', touch: false },
    img_hint: { source: 'h_hint', at: [58, 0], w: 12, h: 12, touch: false },
  },
});
const DARK = '#3B2006';
const BRIGHT = '#F4EAD3';

class ZhouMoPageItem extends withSkin(ItemRenderer<Day>, ZhouMoPageItemSkin) {
  protected override dataChanged(): void {
    const { row, goals, words } = this.data;
    const [name, picture] = words.split('&');
    this.txt_name.text = name;
    this.item.data = BoxUtil.getItemOrBox(picture)[0];
    this.img_done.visible = isFinished(row, this.data);
    this.img_hint.visible = dayState(row, this.data) === 1 || goals.some(goal => goalState(row, goal) === 1);
    this.selectedChanged();
  }

  protected override selectedChanged(): void {
    this.img_tab.source = this.selected ? 'zhizunta_tab2' : 'zhizunta_tab1';
    this.txt_name.color = this.selected ? DARK : BRIGHT;
  }
}

const ZhouMoHuoDongSkin = skin('ZhouMoHuoDongSkin', {
  ...PAGE,
  parts: {
    ...headParts,
    list_days: { at: [0, 100], cell: ZhouMoPageItem, layout: horizontal({ gap: 5 }) },
    img_all: { source: 'ui:plate.lit', at: [0, 198], w: 604, h: 78, touch: false },
    txt_all: { at: [16, 198], w: 120, h: 78, text: '今日全部完成', valign: 'middle', style: 'strong' },
    list_all: { at: [142, 207], w: 330, h: 60, scroll: 'sideways', cell: BagEquipRender, layout: horizontal({ gap: 6 }) },
    btn_get: { at: [488, 217], w: 104, h: 40, look: 'main', text: '领 取' },
    list: { kind: 'list', at: [0, 282], w: 604, h: 202, scroll: 'down', cell: TaskRow, layout: vertical({ gap: 6 }) },
  },
});

/** Day after day some tasks, and a reward for all of them. */
export class ZhouMoHuoDongPop extends withSkin(ActivityPage, ZhouMoHuoDongSkin) {
  protected override readonly rules = () => RULES;
  protected override readonly timeLook = {
    ...ALWAYS,
    caption: '活动剩余时间 : ',
    captionColor: 0xf1f1f1,
    color: 0x01f801,
    rule: 'long',
  } as const;

  private get day(): Day | undefined {
    return this.list_days.selectedItem;
  }

  protected override myCreated(): void {
    this.list_days.selectedIndex = 0;
    this.listen(this.list_days, 'change', () => this.showDay());
    this.addAutoEventListener(() => this.day && ActivityModel.ins().send287(this.actMsg.id, this.day.index), this.btn_get);

    hearGoals(this, this.updateInfo);
    this.hear(gd.activity, { weekend: this.updateInfo });
  }

  protected override ask(): void {
    ActivityModel.ins().send3(this.actMsg.group);
  }

  protected override updateInfo(): void {
    this.list_days.data = shownDays(this.actMsg).map((day): Day => ({ ...day, row: this.actMsg }));
    this.showDay();
  }

  private showDay(): void {
    const { day } = this;
    if (!day) return;
    const waits = dayState(this.actMsg, day) === 1;
    this.list_all.data = BoxUtil.getBoxList(day.box);
    this.btn_get.enabled = waits;
    this.updateHint(this.btn_get, waits);
    this.list.data = dayTasks(this.actMsg, day);
  }
}
