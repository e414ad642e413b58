import type { Cell } from '../../../config/cm';
import type { ActivityGoalRow } from '../../../config/rows';
import { splitCosts, splitNum } from '../../../config/split';
import { activities } from '../../../core/doors';
import { cm, gd } from '../../../core/live';
import { Reward } from '../../../core/Reward';
import { horizontal } from '../../../engine/layouts';
import { skin, withSkin } from '../../../engine/skin';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import { BagEquipRender } from '../../../ui/item/BagEquipRender';
import { cellRecord } from '../../../ui/item/CellRecord';
import type { GoalFace } from '../../../ui/RewardRow';
import { BoxUtil } from '../../../util/BoxUtil';
import { Lang } from '../../../util/Lang';
import { Logic } from '../../../util/Logic';
import { ActivityPage } from '../ActivityPage';
import { ALWAYS, type CountdownLook, showOpening } from '../Countdown';
import { goalRecord, rankOf } from '../goalRows';
import { headParts, PAGE } from '../head';
import { type Tab, tabList, tabScroller } from '../TabRender';
import { ActivityGoal, goalPageParts } from './ActivityGoal';
import { GoalRender } from './GoalRender';

declare module '../../../config/rows' {
  interface ActivityGoalRow {
    /** On the button while the goal isn't reached. */
    buttontxt?: string;
  }
}
const stateOf = (goal: ActivityGoalRow): number | undefined => goalRecord(goal)?.rewardState;

/** A goal that leads to where it is reached. */
class BossFuliRender extends GoalRender {
  protected override faceOf(goal: ActivityGoalRow): GoalFace {
    const state = stateOf(goal) ?? 0;
    if (state === Reward.taken) return { status: 2, side: '已领取', color: 46 };
    if (state === Reward.ready) return { status: 1, button: '领取奖励' };
    const label = goal.buttontxt ? Lang.get(goal.buttontxt) : this.wayTo(goal) ? '前 往' : undefined;
    return { status: 99, button: label };
  }

  protected override wayTo({ goal }: ActivityGoalRow): Cell {
    return cm.goals[goal]?.link;
  }
}

const BELOW = 146;
const ActivityBossFuliSkin = skin('ActivityBossFuliSkin', {
  ...PAGE,
  parts: {
    ...goalPageParts,
    scro_tabs: tabScroller,
    btn_list: { ...tabList, in: 'scro_tabs' },
    scro_list: { at: [0, BELOW], w: PAGE.w, h: PAGE.h - BELOW },
    list: { ...goalPageParts.list, cell: BossFuliRender },
  },
});

/** Goals in groups, each behind a tab. */
export class ActivityBossFuli extends withSkin(ActivityGoal, ActivityBossFuliSkin) {
  protected override readonly timeLook: CountdownLook = ALWAYS;
  /** The group that is shown. */
  protected selType = '';

  protected override myCreated(): void {
    super.myCreated();
    this.listen(this.btn_list, 'itemTap', ({ index }) => {
      this.selType = this.names()[index] ?? '';
      this.updateInfo();
    });
  }

  /** The goals of each group, in the order of the table. */
  protected get goaltype(): Readonly<Record<string, ActivityGoalRow[]>> {
    const groups: Record<string, ActivityGoalRow[]> = {};
    for (const goal of cm.activitygoals[this.actMsg.id] ?? []) (groups[String(goal.pranm)] ??= []).push(goal);
    return groups;
  }
  protected names(): string[] {
    return Object.keys(this.goaltype);
  }
  /** Goals of a group wait for no other goal. */
  protected listed(name: string): ActivityGoalRow[] {
    return (this.goaltype[name] ?? []).filter(({ showcondition }) => Logic.checkCondition(showcondition));
  }
  protected tabOf(name: string, value: number): Tab {
    return { label: name, value, hint: this.listed(name).some(goal => stateOf(goal) === 1) };
  }

  /** The hub has asked. */
  protected override ask(): void {}

  protected override goals(): ActivityGoalRow[] {
    return this.listed(this.selType).sort((one, other) => rankOf(one) - rankOf(other) || one.type - other.type || one.goal - other.goal);
  }

  protected override updateInfo(): void {
    const names = this.names();
    this.selType ||= names[0] ?? '';
    this.btn_list.data = names.map((name, at) => this.tabOf(name, at));
    this.btn_list.selectedIndex = names.indexOf(this.selType);
    super.updateInfo();
  }
}

const FOOT = 92;
const SECRET = '????';

/** Groups that open one after the other. Who has reached all goals of one gets its great reward. */
export class ActivityBossFuli2 extends withSkin(
  ActivityBossFuli,
  skin('ActivityBossFuliSkin2', {
    ...PAGE,
    parts: {
      ...goalPageParts,
      scro_tabs: tabScroller,
      btn_list: { ...tabList, in: 'scro_tabs' },
      scro_list: { at: [0, BELOW], w: PAGE.w, h: PAGE.h - BELOW - FOOT },
      list: { ...goalPageParts.list, cell: BossFuliRender },
      img_great: { source: 'ui:inset', at: [0, PAGE.h - FOOT + 6], w: PAGE.w, h: FOOT - 6 },
      txt_great: { at: [20, PAGE.h - FOOT + 30], w: 260, h: 36, style: 'heading', valign: 'middle', text: '全部达成可得大奖' },
      extraItem: { kind: 'item', at: [300, PAGE.h - FOOT + 18] },
      btn_great: { at: [462, PAGE.h - FOOT + 26], w: 122, h: 44, look: 'main', text: '领取奖励' },
      img_ylq: { source: 'ui:seal', at: [476, PAGE.h - FOOT + 26], w: 92, h: 46, text: '已领取', touch: false },
    },
  }),
) {
  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => ActivityModel.ins().send348(this.actMsg.id, this.typeOf(this.selType)), this.btn_great);

    this.hear(gd.activity, { bigReward: this.updateInfo });
  }

  private typeOf(name: string): number {
    return this.goaltype[name]?.[0]?.type ?? 0;
  }
  protected override names(): string[] {
    return super.names().sort((one, other) => this.typeOf(one) - this.typeOf(other));
  }

  /** Whether every listed goal of a group has come so far. */
  private isDone(name: string | undefined, state: number): boolean {
    return name !== undefined && this.listed(name).every(goal => (stateOf(goal) ?? -1) >= state);
  }
  private isPaid(name: string): boolean {
    return !!gd.activity.bigRewardGoal?.[this.actMsg.id]?.includes(this.typeOf(name));
  }

  /** The first and the last group are known; the others once everything before them was claimed. */
  protected override tabOf(name: string, value: number): Tab {
    const names = this.names();
    const closed = value > 0 && value < names.length - 1 && !this.isDone(names[value - 1], Reward.taken);
    if (closed) return { label: SECRET, value, closed };
    const tab = super.tabOf(name, value);
    return { ...tab, hint: tab.hint || (this.isDone(name, 1) && !this.isPaid(name)) };
  }

  protected override updateInfo(): void {
    super.updateInfo();
    const boxes = Object.fromEntries(splitCosts(this.actMsg.param));
    const paid = this.isPaid(this.selType);
    this.extraItem.data = BoxUtil.getBoxList(boxes[this.typeOf(this.selType)])[0];
    this.btn_great.visible = this.isDone(this.selType, 1) && !paid;
    this.img_ylq.visible = this.isDone(this.selType, 1) && paid;
  }
}

/** Tells of an event with bosses, and leads to who lets in. */
export class ActivityBossFight extends withSkin(
  ActivityPage,
  skin('ActivityBossFightSkin', {
    ...PAGE,
    parts: {
      ...headParts,
      img_stage: { source: 'ui:home:神龙', at: [0, 100], w: PAGE.w, h: 268 },
      list_hz_reward: { at: [24, 396], w: 416, h: 62, scroll: 'sideways', cell: BagEquipRender, layout: horizontal({ gap: 8 }) },
      btn_go: { at: [452, 404], w: 132, h: 46, look: 'main', text: '前往' },
    },
  }),
) {
  protected override myCreated(): void {
    this.addAutoEventListener(() => {
      Logic.deliverToFindNpc(Number(this.actMsg.param3));
      activities.close();
    }, this.btn_go);
  }

  protected override showPage(): void {
    this.list_hz_reward.data = splitNum(this.actMsg.param).map(item => cellRecord(item, 1));
  }
  protected override showTime(): void {
    showOpening(this, this.actMsg);
  }
}
