import { type Cell, rowsOf } from '../../../config/cm';
import { activities } from '../../../core/doors';
import { cm, gd } from '../../../core/live';
import { ResUrl } from '../../../core/ResUrl';
import type { Touch } from '../../../engine/events';
import { ItemRenderer } from '../../../engine/List';
import { tile, vertical } from '../../../engine/layouts';
import { skin, withSkin } from '../../../engine/skin';
import { loop } from '../../../hud/loop';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import { helpKey } from '../../../ui/help';
import type { CellRecord } from '../../../ui/item/CellRecord';
import { BagEquipRenderBgGrid1 } from '../../../ui/item/cells';
import { BoxUtil } from '../../../util/BoxUtil';
import { Logic } from '../../../util/Logic';
import { ink } from '../../../util/logic/colours';
import type { NameMovieClip } from '../../../util/NameMovieClip';
import { ActivityPage } from '../ActivityPage';
import { enough } from '../enough';

/** A task of the board, or the reward of a line. */
interface LineRow {
  id: number;
  activityid: number;
  type: number;
  /** Which row or column. */
  param: number;
  goals?: Cell;
  icon?: Cell;
  text?: string;
  rewards?: Cell;
}
declare module '../../../config/cm' {
  interface Cm {
    activityline: Table<LineRow>;
  }
}
const ROWS = 5;
const COLUMNS = 4;
const Kind = { task: 1, row: 2, column: 3, board: 4 } as const;
const ICONS = 22;

/** Whether the line of a reward is full, and its reward taken. */
function lineState({ id, type, param }: LineRow): { iscan: boolean; hasget: boolean } {
  const { canRewardX = [], canRewardY = [], rewardX = [], rewardY = [], canGeyReward, totalReward } = gd.activity;
  if (type === Kind.row) return { iscan: (canRewardX[param - 1] ?? 0) >= COLUMNS, hasget: rewardX.includes(id) };
  if (type === Kind.column) return { iscan: (canRewardY[param - 1] ?? 0) >= ROWS, hasget: rewardY.includes(id) };
  return { iscan: !!canGeyReward, hasget: !!totalReward };
}

const REWARD = 60;
/** The reward of a line: once the line is full, a touch claims it. */
class LianXianGrid extends BagEquipRenderBgGrid1 {
  private light: NameMovieClip | null = null;

  private get line(): LineRow | undefined {
    return (this.data as (CellRecord & { line: LineRow }) | undefined)?.line;
  }
  private get waits(): boolean {
    const state = this.line && lineState(this.line);
    return !!state?.iscan && !state.hasget;
  }

  protected override dataChanged(): void {
    super.dataChanged();
    this.light?.dispose();
    this.light = null;
    if (!this.line) return;
    const { waits } = this;
    const { iscan, hasget } = lineState(this.line);
    this.mark('dot', waits ? 'h_hint' : null, 52, -4, 12, 12);
    this.mark('claimed', iscan && hasget ? 'y_select1' : null, 0, 0, REWARD, REWARD);
    if (waits) this.light = loop(this.mainGroup, 'qiandaoSelEff2', [-19, -20], [REWARD / 2, REWARD / 2]);
  }

  protected override doTouch(touch: Touch): void {
    const { line, waits } = this;
    if (line && waits) ActivityModel.ins().send332(line.activityid, line.id);
    else super.doTouch(touch);
  }
}

const TASK = { w: 124, h: 64 } as const;
/** A task of the board. */
class ActivityLianXianRender extends withSkin(
  ItemRenderer<LineRow>,
  skin('ActivityLianXianRenderSkin', {
    frame: 'row',
    ...TASK,
    parts: {
      img_icon: { at: [8, 12], w: 40, h: 40, touch: false },
      txt_name: { at: [54, 10], w: 66, h: 22, size: 14, valign: 'middle' },
      txt_count: { at: [54, 34], w: 66, h: 20, size: 13, valign: 'middle' },
    },
  }),
) {
  protected override dataChanged(): void {
    const { goals, icon, text = '' } = this.data;
    const needed = cm.goals[Number(goals)]?.count ?? 0;
    const count = gd.activity.lineGoalsData?.[Number(goals)]?.count ?? 0;
    const done = count >= needed;
    this.shining = done;
    this.img_icon.source = ResUrl.url(String(icon), ICONS);
    this.txt_name.text = text;
    this.txt_count.html = enough(done ? '已完成' : `(${count}/${needed})`, done);
  }
}

const PITCH = { x: TASK.w + 5, y: TASK.h + 5 };
const rewards = (at: readonly [number, number], layout: ReturnType<typeof tile> | ReturnType<typeof vertical>) =>
  ({ kind: 'list', cell: LianXianGrid, at, layout }) as const;

const ActivityLianXianTaskSkin = skin('ActivityLianXianTaskSkin', {
  w: 604,
  h: 484,
  parts: {
    img_bg: { w: 604, h: 44, touch: false },
    txt_name: { at: [16, 6], w: 200, h: 32, size: 22, color: '#FFF0C4', font: 'title', stroke: 1.4, valign: 'middle' },
    txt_time: { at: [220, 8], w: 284, h: 30, size: 15, stroke: 1.4, valign: 'middle' },
    txt_desc: { visible: false },
    img_desc: { ...helpKey, at: [560, 2], visible: false },
    list_tasks: { cell: ActivityLianXianRender, at: [4, 54], layout: tile({ columns: COLUMNS, gap: 5 }) },
    list_rows: rewards([532, 56], vertical({ gap: PITCH.y - REWARD })),
    list_columns: rewards([36, 410], tile({ columns: COLUMNS, gap: PITCH.x - REWARD })),
    list_board: rewards([532, 410], vertical({ gap: 0 })),
    grp_tips: { at: [142, 150], w: 320, h: 150, visible: false },
    img_tips: { kind: 'image', source: 'ui:frame.plain', in: 'grp_tips', w: 320, h: 150 },
    txt_tips: { in: 'grp_tips', at: [20, 24], w: 280, h: 66, wrap: true, align: 'center', valign: 'middle' },
    btn_go: { in: 'grp_tips', at: [112, 98], w: 96, h: 38, text: '前往', look: 'main' },
    btn_shut: { in: 'grp_tips', at: [292, -10], w: 36, h: 36, look: 'close' },
  },
});

/** A board of tasks: who fills a row, a column or all of it is paid for the line. */
export class ActivityLianXianTask extends withSkin(ActivityPage, ActivityLianXianTaskSkin) {
  protected override readonly timeLook = {
    color: ink.good,
    endColor: ink.bad,
    days: Number.POSITIVE_INFINITY,
  };
  /** Where the task leads that the tips tell about. */
  private link: Cell;

  protected override myCreated(): void {
    this.addAutoEventListener(() => this.go(), this.btn_go);
    this.addAutoEventListener(() => this.showTips(false), this.btn_shut);
    this.listen(this.list_tasks, 'itemTap', ({ item }) => this.tell(item));

    this.hear(gd.activity, { bingo: this.updateInfo });
  }

  private go(): void {
    this.showTips(false);
    if (!this.link) return;
    activities.close();
    Logic.checkLinkOpen2(this.link);
  }
  private showTips(on: boolean): void {
    this.grp_tips.visible = on;
  }

  /** Says where a task is done. */
  private tell({ goals }: LineRow): void {
    const goal = cm.goals[Number(goals)];
    if (!goal?.link) return;
    this.link = goal.link;
    this.txt_tips.html = goal.goInfo ?? '';
    this.showTips(true);
  }

  protected override updateInfo(): void {
    const of = (kind: number) => rowsOf(cm.activityline).filter(({ type }) => type === kind);
    const rewardsOf = (kind: number) => of(kind).map(line => ({ ...BoxUtil.getItemOrBox(line.rewards)[0], line }));
    this.list_tasks.data = of(Kind.task);
    this.list_rows.data = rewardsOf(Kind.row);
    this.list_columns.data = rewardsOf(Kind.column);
    this.list_board.data = rewardsOf(Kind.board);
  }
}
