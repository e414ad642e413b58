import type { ActivityGoalRow, ActivityRow } from '../../../config/rows';
import { splitNum } from '../../../config/split';
import { cm } from '../../../core/live';
import { Image } from '../../../engine/Image';
import { horizontal, vertical } from '../../../engine/layouts';
import { skin, withSkin } from '../../../engine/skin';
import { UISceneEffectAnimation } from '../../../scene/preview/UISceneEffectAnimation';
import { BagEquipRender } from '../../../ui/item/BagEquipRender';
import { cellRecord } from '../../../ui/item/CellRecord';
import { type GoalFace, rewardRowParts } from '../../../ui/RewardRow';
import { Html } from '../../../util/Html';
import { goalRecord } from '../goalRows';
import { headParts, PAGE } from '../head';
import { ActivityGoal } from './ActivityGoal';
import { GoalRender } from './GoalRender';

const Activity = { ancients: 601_001, abyss: 601_002 } as const;
const TITLE = 60_003;
const PLATE = { w: 200, h: 46 } as const;
/** Effects of titles have so much room before them. */
const SHOWN = { x: 800, y: 780 } as const;

const FACES: Readonly<Record<number, GoalFace>> = { 1: { status: 1, button: '领取奖励' }, 2: { status: 2 } };
const RIGHT = { at: [404, 6], w: 188, h: 66 } as const;

/** A kill task: beside its rewards stands what to do, then the button that claims them, at last the seal. */
export class ActivityYuanGuTaskItemRender extends withSkin(
  GoalRender,
  skin('ActivityYuanGuTaskItemRenderSkin', {
    frame: 'row',
    w: 604,
    h: 78,
    parts: {
      ...rewardRowParts,
      scro_item: { ...rewardRowParts.scro_item, at: [16, 9] },
      txt_limit: { ...RIGHT, size: 14, color: '#F4EAD3', align: 'center', valign: 'middle', wrap: true },
    },
  }),
) {
  protected override dataChanged(): void {
    super.dataChanged();
    this.txt_limit.visible = this.status === 0;
  }
  protected override faceOf(goal: ActivityGoalRow): GoalFace {
    return FACES[goalRecord(goal)?.rewardState ?? 0] ?? { status: 0, side: '' };
  }
  protected override goalText(goal: ActivityGoalRow, activity: ActivityRow): string {
    const text = super.goalText(goal, activity);
    const count = cm.goals[goal.goal]?.count;
    if (count === undefined) return text;
    const now = goalRecord(goal)?.now.toNumber() ?? 0;
    const caption = activity.id === Activity.abyss ? '参与击杀' : '激活数量';
    return `${text}<br>${Html.str(`${caption}：${now}/${count}`, now >= count ? Html.New161 : Html.New165)}`;
  }
  /** The text tells it. */
  protected override showProgress(): void {
    this.bar_jindu.visible = this.txt_jindu.visible = false;
  }
}

const PRIZES = { y: 100, h: 76 } as const;
const LIST = PRIZES.y + PRIZES.h + 8;
const TaskSkin = skin('ActivityYuanGuTaskSkin', {
  ...PAGE,
  parts: {
    ...headParts,
    img_prizes: { source: 'ui:inset', at: [0, PRIZES.y], w: PAGE.w, h: PRIZES.h },
    txt_prizes: { at: [16, PRIZES.y], w: 90, h: PRIZES.h, style: 'heading', valign: 'middle', text: '珍稀奖励' },
    scro_prizes: { at: [120, PRIZES.y + 8], w: 470, h: 60, sideways: true },
    list_prizes: { in: 'scro_prizes', cell: BagEquipRender, layout: horizontal({ gap: 8 }) },
    grp_title: { at: [PAGE.w / 2, PRIZES.y + PRIZES.h / 2], touch: false },
    scro_list: { at: [0, LIST], w: PAGE.w, h: PAGE.h - LIST },
    list: {
      kind: 'list',
      in: 'scro_list',
      cell: ActivityYuanGuTaskItemRender,
      layout: vertical({ gap: 6 }),
      empty: '今天没有任务，明天再来看看',
    },
  },
});

/** The kill tasks among the ancients, and what can be won by them. */
export class ActivityYuanGuTask extends withSkin(ActivityGoal, TaskSkin) {
  protected readonly activityId: number = Activity.ancients;

  protected override get activity(): ActivityRow | undefined {
    return cm.activitys[this.activityId];
  }
  /** The window that shows the page has asked already. */
  protected override ask(): void {}
  protected override goals(): ActivityGoalRow[] {
    return [...(cm.activitygoals[this.activityId] ?? [])];
  }
  protected override updateInfo(): void {
    super.updateInfo();
    this.list_prizes.data = splitNum(this.actMsg.param).map(item => cellRecord(item, 1));
  }
}

/** The kill tasks in the abyss, which lead to a title. */
export class ActivityGuiXuTask extends ActivityYuanGuTask {
  protected override readonly activityId = Activity.abyss;
  private readonly title = new UISceneEffectAnimation();
  /** The words of the title, in front of its effect. */
  private readonly plate = new Image('ui:title', PLATE.w, PLATE.h);

  protected override showPage(): void {
    this.img_bg.source = 'resource/jpg/guixutask_bg.jpg';
    this.scro_prizes.visible = false;
    this.txt_prizes.text = '专属称号';
    this.title.setPosition(SHOWN.x, SHOWN.y).init(this.grp_title, Number(cm.title[TITLE]?.specially ?? 0));
    this.plate.caption = cm.title[TITLE]?.name ?? '';
    this.grp_title.addChild(this.plate).setPosition(-PLATE.w / 2, -PLATE.h / 2);
  }
}
