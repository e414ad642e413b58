import { rowsOf, type Table } from '../../../../config/cm';
import type { ActivityGoalRow } from '../../../../config/rows';
import { cm, gd } from '../../../../core/live';
import { Reward } from '../../../../core/Reward';
import { Component } from '../../../../engine/Component';
import { ItemRenderer } from '../../../../engine/List';
import { horizontal, vertical } from '../../../../engine/layouts';
import { skin, withSkin } from '../../../../engine/skin';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import { hearGoals } from '../../../../ui/hearGoals';
import { BoxUtil } from '../../../../util/BoxUtil';
import { Logic } from '../../../../util/Logic';
import type { GoalBean } from '../../../ActivityData';
import { ActivityPage } from '../../ActivityPage';
import { goalsOf } from '../../goalRows';
import { type GoalItem, GoalRender } from '../../goals/GoalRender';
import { headParts, PAGE } from '../../head';
import { loopClip } from '../../packs/loopClip';
import { filledPart, type MilestoneRow } from './pointsBar';

declare module '../../../../config/cm' {
  interface Cm {
    /** Milestones of festival points and what they pay. */
    midautumn: Table<MilestoneRow & { reward?: string }>;
  }
}

interface BoxData {
  info: MilestoneRow & { reward?: string };
  grp: number;
}
const recordOf = ({ info, grp }: BoxData): GoalBean | undefined => gd.activity.getZhouMoHuoDongGoalInfo(grp, info.activityId, info.goal);

const BOX = { w: 64, h: 84 } as const;

/** The reward of a milestone. It glows as long as it can be claimed. */
export class MidAutumnBoxItem extends withSkin(
  Component,
  skin('MidAutumnBoxItemSkin', {
    ...BOX,
    parts: {
      item: { kind: 'item', at: [2, 0] },
      grp_light: { at: [32, 30], touch: false },
      img_taken: { source: 'daily_itemget', at: [-4, 15], w: 72, h: 32, touch: false },
      grp_get: { at: [0, 0], w: BOX.w, h: 62, touch: true },
      txt_points: { size: 14, align: 'center', stroke: 1.2, at: [-8, 62], w: BOX.w + 16 },
    },
  }),
) {
  constructor(private readonly box: BoxData) {
    super();
  }
  protected override createChildren(): void {
    const { info } = this.box;
    this.name = String(info.goal);
    this.item.data = BoxUtil.getItemOrBox(info.reward)[0] ?? null;
    this.txt_points.text = `${info.parame}分`;
    loopClip('qiandaoSelEff', this.grp_light, { x: -49, y: -50, scale: 0.9 });
    this.grp_get.on('tap', () => this.claim());
    this.refresh();
  }

  refresh(): void {
    const record = recordOf(this.box);
    const waits = record?.rewardState === Reward.ready && Number(record.now) >= this.box.info.parame;
    this.grp_light.visible = this.grp_get.visible = waits;
    this.img_taken.visible = record?.rewardState === Reward.taken;
  }
  private claim(): void {
    const { activityId, goal } = this.box.info;
    ActivityModel.ins().send1(activityId, recordOf(this.box)?.goalType ?? 0, goal, 1);
  }
}

const TAB = { w: 110, h: 36 } as const;
/** A day of the festival. */
class MidAutumnBtnItemRender extends withSkin(
  ItemRenderer<number>,
  skin('MidAutumnBtnItemSkin', {
    ...TAB,
    parts: {
      img_ground: { source: 'ui:row.off', ...TAB },
      txt_name: { size: 16, font: 'title', align: 'center', valign: 'middle', ...TAB },
    },
  }),
) {
  protected override dataChanged(): void {
    this.txt_name.text = `第${Logic.SectionToChinese1(this.data ?? 0)}天`;
  }
  protected override selectedChanged(): void {
    this.img_ground.source = this.selected ? 'ui:row.on' : 'ui:row.off';
    this.txt_name.style({ color: this.selected ? '#3B2006' : '#E1DAC0' });
  }
}

const BAR = { x: 16, w: 540 } as const;
const ActivityMidAutumnSkin = skin('ActivityMidAutumnSkin', {
  ...PAGE,
  parts: {
    ...headParts,
    txt_val: { at: [16, 118], w: 74, h: 30, size: 21, font: 'title', color: '#F4C566' },
    img_progress: { kind: 'progress', at: [BAR.x, 190], w: BAR.w, h: 12 },
    list_reward: { kind: 'group', at: [BAR.x, 102] },
    btn_list: { kind: 'list', cell: MidAutumnBtnItemRender, layout: horizontal({ gap: 6 }), at: [0, 212] },
    list_item: { at: [0, 254], w: 604, h: 230, scroll: 'down', cell: GoalRender, layout: vertical({ gap: 6 }) },
  },
});

/** A festival: tasks bring points, and the points open boxes. */
export class ActivityMidAutumn extends withSkin(ActivityPage, ActivityMidAutumnSkin) {
  protected override readonly callsOnce = true;
  private boxes: MidAutumnBoxItem[] = [];
  private day = 1;

  private get milestones(): BoxData['info'][] {
    return rowsOf(cm.midautumn).filter(({ activityId }) => activityId === this.actMsg.id);
  }

  protected override myCreated(): void {
    this.listen(this.btn_list, 'change', day => {
      this.day = Number(day);
      this.showTasks();
    });

    hearGoals(this, this.updateInfo);
    this.hear(gd.activity, { mergedShop: this.updateInfo });
    this.hear(gd.recharge, { payments: this.updateInfo });
  }
  protected override showPage(): void {
    const { milestones } = this;
    for (const box of this.boxes) box.dispose();
    this.boxes = milestones.map((info, at) =>
      this.list_reward
        .addChild(new MidAutumnBoxItem({ info, grp: this.actMsg.group }))
        .setPosition((BAR.w * (at + 1)) / milestones.length - BOX.w / 2, 0),
    );
    const days = [...new Set(this.tasks.map(({ turn }) => turn || 1))];
    this.btn_list.data = days;
    this.btn_list.selectedIndex = 0;
    this.day = days[0] ?? 1;
  }
  protected override updateInfo(): void {
    this.updateProgress();
    for (const box of this.boxes) box.refresh();
    this.showTasks();
  }

  /** Without a record for a milestone there is no bar. */
  private updateProgress(): void {
    const matched = this.milestones.flatMap(info => {
      const record = recordOf({ info, grp: this.actMsg.group });
      return record ? [{ info, record }] : [];
    });
    const [first] = matched;
    this.img_progress.visible = !!first;
    if (!first) return;
    const points = Number(first.record.now);
    this.txt_val.text = `${points}分`;
    this.img_progress.value = filledPart(
      points,
      matched.map(({ info }) => info),
    );
  }

  /** The goals that aren't milestones. */
  private get tasks(): ActivityGoalRow[] {
    const boxes = new Set(this.milestones.map(({ goal }) => goal));
    return goalsOf(this.actMsg).filter(({ goal }) => !boxes.has(goal));
  }
  private showTasks(): void {
    const shown = this.tasks.filter(({ turn }) => (turn || 1) === this.day);
    this.list_item.data = shown.map((config): GoalItem => ({ config, msg: this.actMsg }));
  }
}
