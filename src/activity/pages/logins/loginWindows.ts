import type { ActivityRow } from '../../../config/rows';
import { cm, gd } from '../../../core/live';
import { tile } from '../../../engine/layouts';
import { skin, withSkin } from '../../../engine/skin';
import { PopUpBase } from '../../../ui/PopUpBase';
import { BoxUtil } from '../../../util/BoxUtil';
import { goalRecord } from '../goalRows';
import { ActivityLoginDayItem, type LoginDay } from './DayItem';

const GOAL_CHANGED = 216;
const GROUP_CAME = 215;
const LAST = 7;

interface Layout {
  /** Where the large tile of the last day stands. */
  last: readonly [x: number, y: number];
  /** Where the other tiles begin, and how many stand in a line. */
  tiles: readonly [x: number, y: number];
  columns: number;
  gap: number;
}

const loginSkin = (name: string, { last: [x, y], tiles, columns, gap }: Layout) => {
  const w = x + 184 + 20;
  return skin(name, {
    frame: 'window',
    title: '登录豪礼',
    w,
    h: y + 104 + 20,
    parts: {
      img_stage: { source: 'ui:stage', at: [16, 60], w: w - 32, h: tiles[1] - 72, touch: false },
      prize: { kind: 'item', at: [w / 2 - 50, 60 + (tiles[1] - 72) * 0.42 - 50] },
      txt_tip: {
        at: [16, tiles[1] - 44],
        w: w - 32,
        h: 28,
        text: '今日奖励已领取，明天再来',
        align: 'center',
        valign: 'middle',
        stroke: 1.4,
      },
      list_days: { at: tiles, cell: ActivityLoginDayItem, layout: tile({ columns, gap, rowGap: 8 }) },
    },
  });
};

/** A reward for each of seven days with a login. */
const loginWindow = (name: string, layout: Layout) =>
  class extends withSkin(PopUpBase, loginSkin(name, layout)) {
    private readonly lastDay = new ActivityLoginDayItem();

    protected override myCreated(): void {
      super.myCreated();
      this.showRect();
      this.list_days.selectable = false;
      this.prize.scale = 1.66;
      this.addChild(this.lastDay).setPosition(...layout.last);
    }

    /** The hub gives its row; links name the activity. */
    private get activity(): ActivityRow | undefined {
      const { data, args = [] } = this.opd ?? {};
      return (data as ActivityRow | null) ?? cm.activitys[Number(args[0])];
    }

    override refr(): void {
      super.refr();
      this.bindSubject(gd.activity);
      this.showDays();
    }

    private showDays(): void {
      const { activity } = this;
      if (!activity) return;
      const days = (cm.activitygoals[activity.id] ?? []).map((goal, at): LoginDay => ({ day: at + 1, goal, activity }));
      this.list_days.data = days.slice(0, LAST - 1);
      this.lastDay.data = days[LAST - 1];
      this.prize.data = BoxUtil.getItemOrBox(days[LAST - 1]?.goal.showReward)[0];
      const today = days[(gd.activity.loginDays[activity.id] ?? 0) - 1];
      this.txt_tip.visible = !!today && goalRecord(today.goal)?.rewardState === 2;
    }

    override update(id: number): void {
      if (id === GOAL_CHANGED || id === GROUP_CAME) this.showDays();
    }
  };

export class ActivityLoginDays extends loginWindow('ActivityLoginDaysSkin', { last: [646, 377], tiles: [40, 377], columns: 6, gap: 20 }) {}
export class ActivityLoginDays1 extends loginWindow('ActivityLoginDays1Skin', { last: [535, 315], tiles: [20, 315], columns: 6, gap: 5 }) {}
export class ActivityLoginDays2 extends loginWindow('ActivityLoginDays2Skin', {
  last: [393, 326],
  tiles: [40, 214],
  columns: 3,
  gap: 36,
}) {}
