import { type Cell, rowsOf } from '../../../../config/cm';
import type { TrialRow } from '../../../../config/rows';
import { cm, gd } from '../../../../core/live';
import { present } from '../../../../core/present';
import { horizontal, vertical } from '../../../../engine/layouts';
import { skin, withSkin } from '../../../../engine/skin';
import { TrialModel } from '../../../../net/modules/TrialModel';
import { type GoalFace, type RewardItem, RewardRow } from '../../../../ui/RewardRow';
import { BoxUtil } from '../../../../util/BoxUtil';
import { Lang } from '../../../../util/Lang';
import { Logic } from '../../../../util/Logic';
import { ActivityPage } from '../../ActivityPage';
import { headParts, PAGE } from '../../head';
import { type Tab, TabRender } from '../../TabRender';

declare module '../../../../config/rows' {
  interface TrialRow {
    id: number;
    /** Place among the tabs, its words, and the number in the words about the day. */
    sort: number;
    typename: string;
    type: number;
    /** What all tasks of the day bring together. */
    allreward?: Cell;
  }
}
const WORDS = 6038;
/** Goals that are told without their progress. */
const PLAIN = 542;
/** The great reward of a day is claimed like a task without a number. */
const ALL = 0;

type Trial = (typeof gd.player.trialInfo)[number];
type Task = NonNullable<Trial['beans'][number]>;

const trialOf = (day: number | undefined): Trial | undefined => gd.player.trialInfo.find(({ cfgId }) => cfgId === day);
const isDone = (trial: Trial | undefined): boolean => !!trial && present(trial.beans).every(({ isFinish }) => isFinish);

/** A day opens when all tasks of the one before it are done; its dot tells that something waits. */
export function dayTab({ id, type2, typename }: TrialRow): Tab {
  const trial = trialOf(id);
  const before = trialOf(type2);
  const isOpen = !before || isDone(before);
  const waits = !!trial && present(trial.beans).some(({ isFinish, isTaked }) => isFinish && !isTaked);
  return { label: typename, value: id, closed: !isOpen, hint: isOpen && (waits || (isDone(trial) && !trial!.hasAllReward)) };
}

function faceOf({ isFinish, isTaked }: Task, link: Cell): GoalFace {
  if (isFinish) return isTaked ? { status: 2 } : { status: 1, button: '领取奖励' };
  return link ? { status: 99, button: '前 往' } : { status: 0, side: '未完成', color: 48 };
}

const RANKS: Partial<Record<GoalFace['status'], number>> = { 1: 0, 2: 2 };
const rankOf = ({ status }: RewardItem): number => RANKS[status] ?? 1;

/** The tasks of a day: what can be claimed comes first, what was claimed last. */
export function dayTasks({ cfgId, beans }: Trial): RewardItem[] {
  return present(beans)
    .map((task): RewardItem => {
      const goal = cm.goals[task.goalId];
      const face = faceOf(task, goal?.link);
      return {
        ...face,
        text: goal?.goInfo ?? '',
        ...(goal?.type !== PLAIN && { progress: [task.count, goal?.count ?? 0] as const }),
        rewards: BoxUtil.getItemOrBox(task.boxId),
        tap: () => (face.status === 1 ? TrialModel.ins().send2(cfgId, task.goalId) : Logic.checkLinkOpen2(goal?.link)),
      };
    })
    .sort((one, other) => rankOf(one) - rankOf(other));
}

const ActivitySevenDayPartySkin = skin('ActivitySevenDayPartySkin', {
  ...PAGE,
  parts: {
    ...headParts,
    list_tabs: { at: [0, 97], w: 604, h: 43, scroll: 'sideways', cell: TabRender, layout: horizontal({ gap: 6 }) },
    img_all: { source: 'ui:plate.lit', at: [0, 146], w: 604, h: 78, touch: false },
    txt_day: { at: [18, 146], w: 380, h: 78, size: 17, valign: 'middle', wrap: true },
    item_all: { kind: 'item', at: [412, 155] },
    btn_all: { at: [488, 165], w: 104, h: 40, look: 'main', text: '领取大奖' },
    img_ylq: { source: 'ui:seal', at: [498, 164], w: 84, h: 42, text: '已领取', touch: false },
    scro_list: { at: [0, 230], w: 604, h: 254 },
    list: { kind: 'list', in: 'scro_list', cell: RewardRow, layout: vertical({ gap: 6 }) },
  },
});

/** A festival of several days, each with its tasks and one great reward for all of them. */
export class ActivitySevenDayParty extends withSkin(ActivityPage, ActivitySevenDayPartySkin) {
  private get day(): Trial | undefined {
    return trialOf(this.list_tabs.selectedItem?.value);
  }

  protected override myCreated(): void {
    this.listen(this.list_tabs, 'change', () => this.showDay());
    this.addAutoEventListener(
      () => this.btn_all.enabled && this.day && TrialModel.ins().send2(this.day.cfgId, ALL),
      this.btn_all,
      this.item_all,
    );

    this.hear(gd.player, { trial: this.updateInfo });
  }

  protected override showPage(): void {
    this.list_tabs.selectedIndex = 0;
  }

  protected override updateInfo(): void {
    const days = rowsOf(cm.trial).sort((one, other) => one.sort - other.sort);
    this.list_tabs.data = days.map(dayTab);
    this.showDay();
  }

  private showDay(): void {
    const { day } = this;
    if (!day) return;
    const row = cm.trial[day.cfgId]!;
    const waits = isDone(day) && !day.hasAllReward;
    this.txt_day.html = Lang.getId(WORDS, row.type);
    const [reward] = BoxUtil.getItemOrBox(row.allreward);
    this.item_all.data = reward && { ...reward, notip: waits }; // a tap claims it while it waits
    this.img_ylq.visible = day.hasAllReward;
    this.btn_all.visible = !day.hasAllReward;
    this.btn_all.enabled = waits;
    this.updateHint(this.btn_all, waits);
    this.scro_list.scrollV = 0;
    this.list.data = dayTasks(day);
  }
}
