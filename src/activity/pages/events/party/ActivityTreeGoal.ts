import { type Cell, rowsOf } from '../../../../config/cm';
import type { DoublegoalsRow } from '../../../../config/rows';
import { cm, gd } from '../../../../core/live';
import { ItemRenderer } from '../../../../engine/List';
import { vertical } from '../../../../engine/layouts';
import { skin, withSkin } from '../../../../engine/skin';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import type { GoalFace, RewardItem } from '../../../../ui/RewardRow';
import { BoxUtil } from '../../../../util/BoxUtil';
import { Logic } from '../../../../util/Logic';
import { ink } from '../../../../util/logic/colours';
import { ActivityPage } from '../../ActivityPage';
import { ALWAYS } from '../../Countdown';
import { lit } from '../../draws/prizes';
import { GoalRewardItemRender } from '../../draws/series/ActivityLuckKoi';
import { headParts, PAGE } from '../../head';
import { loopClip } from '../../packs/loopClip';

declare module '../../../../config/rows' {
  interface DoublegoalsRow {
    activityid: number;
    rewards?: Cell;
    condition?: Cell;
  }
}
const Kind = { goals: 1, points: 2 } as const;
const GLIDE = 800;

const claim = ({ activityid, id }: DoublegoalsRow): void => ActivityModel.ins().send362(activityid, id);
const dataOf = (activity: number) => gd.activity.doubleGoalsData?.[activity];

const FACES: Record<number, GoalFace> = { 1: { status: 1, button: '领取' }, 2: { status: 2 } };
const UNMET: GoalFace = { status: 0, side: '未达成', color: 48 };
const RANKS = [1, 0, 2];
const REACHED = 50;
const SHORT = 49;

const progress = (now: number, needed: number): string => lit(`${now}/${needed}`, now >= needed ? REACHED : SHORT);

/** The goals of an activity: what can be claimed first, what was claimed last. */
export function treeGoals(activity: number): RewardItem[] {
  const data = dataOf(activity);
  const stateOf = ({ goals }: DoublegoalsRow) => data?.[goals]?.rewardState ?? 0;
  return rowsOf(cm.doublegoals[activity]?.[Kind.goals])
    .filter(({ condition }) => Logic.checkCondition(condition))
    .sort((one, other) => RANKS[stateOf(one)]! - RANKS[stateOf(other)]! || one.id - other.id)
    .map(row => ({
      ...(FACES[stateOf(row)] ?? UNMET),
      text: cm.goals[row.goals]?.goInfo ?? '',
      note: progress(data?.[row.goals]?.now?.toNumber() ?? 0, cm.goals[row.goals]?.count ?? 0),
      rewards: BoxUtil.getItemOrBox(row.rewards),
      tap: () => claim(row),
    }));
}

/** A reward for points, and whether it was taken. */
interface Node {
  row: DoublegoalsRow;
  taken: boolean;
  waits: boolean;
}
const NODE = { w: 100, h: 96 } as const;
const ActivityTreeGoalGridSkin = skin('ActivityTreeGoalGridSkin', {
  ...NODE,
  parts: {
    grp_light: { at: [50, 30], touch: false },
    item: { kind: 'item', at: [20, 0] },
    img_title: { source: 'ui:glass', at: [8, 64], w: 84, h: 24, touch: false },
    txt_points: { at: [8, 64], w: 84, h: 24, size: 15, align: 'center', valign: 'middle', stroke: 1.4 },
    img_taken: { source: 'ui:seal', at: [14, 14], w: 72, h: 34, text: '已领取', touch: false },
    grp_get: { at: [20, 0], w: 60, h: 60, touch: true },
    hint: { kind: 'image', source: 'h_hint', at: [70, -5], w: 12, h: 12, touch: false },
  },
});

/** A lamp on the tree. */
export class ActivityTreeGoalGrid extends withSkin(ItemRenderer<Node>, ActivityTreeGoalGridSkin) {
  protected override createChildren(): void {
    loopClip('qiandaoSelEff2', this.grp_light, { x: -49, y: -50 });
    this.grp_get.on('tap', () => this.data && claim(this.data.row));
  }

  protected override dataChanged(): void {
    if (!this.data) return;
    const { row, taken, waits } = this.data;
    const [reward] = BoxUtil.getItemOrBox(row.rewards);
    this.item.data = reward && Object.assign(reward, { iconBg: 'tree_icon' });
    this.txt_points.text = `${row.goals}积分`;
    this.img_taken.visible = taken;
    this.grp_light.visible = this.grp_get.visible = this.hint.visible = waits;
  }
}

/** The tree stands on the left: its first lamp at the foot, the others to both sides of the trunk. */
const TREE = { at: [0, 136], w: 222, h: 348 } as const;
const PITCH = 82;
const SIDES = [8, 114];

const ActivityTreeGoalSkin = skin('ActivityTreeGoalSkin', {
  ...PAGE,
  parts: {
    ...headParts,
    img_ground: { source: 'ui:stage.valley', ...TREE, touch: false },
    scro_tree: TREE,
    grp_tree: { in: 'scro_tree', w: TREE.w },
    img_tree: { in: 'grp_tree', w: TREE.w, touch: false },
    img_score: { source: 'ui:plate', at: [0, 100], w: TREE.w, h: 34, touch: false },
    txt_score: { at: [12, 104], w: 180, h: 26, style: 'heading', stroke: 1.4 },
    list: { kind: 'list', at: [232, 100], w: 372, h: 384, scroll: 'down', cell: GoalRewardItemRender, layout: vertical({ gap: 6 }) },
  },
});

/** Goals bring points, and the points light the lamps of a tree. */
export class ActivityTreeGoal extends withSkin(ActivityPage, ActivityTreeGoalSkin) {
  protected override readonly timeLook = { ...ALWAYS, caption: '剩余时间：', color: ink.good };
  protected override readonly opening = '活动开启时间：';
  private nodes: ActivityTreeGoalGrid[] = [];

  protected override myCreated(): void {
    this.hear(gd.activity, { doubledGoals: this.updateInfo });
  }

  protected override updateInfo(): void {
    const data = dataOf(this.actMsg.id);
    if (!data) return;
    this.list.data = treeGoals(this.actMsg.id);
    this.txt_score.text = `积分 ${data.score}`;
    const rows = rowsOf(cm.doublegoals[this.actMsg.id]?.[Kind.points]);
    const isFirst = !this.nodes.length;
    if (isFirst) this.plant(rows.length);
    const taken = rows.map(({ id }) => data.scoreReward.includes(id));
    for (const [at, row] of rows.entries()) this.nodes[at]!.data = { row, taken: taken[at]!, waits: !taken[at] && data.score >= row.goals };
    if (isFirst) this.scro_tree.scrollV = this.scro_tree.maxV;
    this.glideTo(this.nodes[Math.max(0, taken.indexOf(false))]);
  }

  private plant(count: number): void {
    this.grp_tree.height = Math.max(TREE.h, PITCH * count + NODE.h - PITCH + 40);
    this.img_tree.height = this.grp_tree.height;
    this.img_tree.source = `ui:tree.turn:${TREE.w / 2}:${TREE.w / 2}:40:${PITCH}`;
    this.nodes = Array.from({ length: count }, (_, at) =>
      this.grp_tree.addChild(new ActivityTreeGoalGrid()).setPosition(SIDES[at % 2]!, this.grp_tree.height - NODE.h - 4 - PITCH * at),
    );
  }

  /** The next lamp stands at the lower edge. */
  private glideTo(node: ActivityTreeGoalGrid | undefined): void {
    if (node) this.scro_tree.glideTo({ v: node.y + NODE.h - TREE.h }, GLIDE);
  }
}
