import type { ActivityRow } from '../../../config/rows';
import { cm, gd } from '../../../core/live';
import { Reward } from '../../../core/Reward';
import { Group } from '../../../engine/Group';
import type { Label } from '../../../engine/Label';
import type { List } from '../../../engine/List';
import { tile } from '../../../engine/layouts';
import { skin, withSkin } from '../../../engine/skin';
import { activityOf } from '../../../ui/activityOf';
import { hearGoals } from '../../../ui/hearGoals';
import type { BagEquipRender } from '../../../ui/item/BagEquipRender';
import { PopUpBase } from '../../../ui/PopUpBase';
import { BoxUtil } from '../../../util/BoxUtil';
import { NameMovieClipResManager } from '../../../util/NameMovieClip';
import { ActivityPage } from '../ActivityPage';
import { goalRecord } from '../goalRows';
import { headParts, PAGE } from '../head';
import { loopClip } from '../packs/loopClip';
import { pageWindow } from '../pageWindow';
import { ActivityLoginDayItem, type LoginDay } from './DayItem';

const LAST = 7;
/** The animation of the title, and where it has its middle; a drawn one lies behind the prize. */
const ANIMATION = 'tianMingAni';
const TITLE = 130;
const TIP = '今日奖励已领取，明天再来';

interface Layout {
  /** Where the large tile of the last day stands. */
  last: readonly [x: number, y: number];
  /** Where the other tiles begin, and how many stand in a line. */
  tiles: readonly [x: number, y: number];
  columns: number;
  gap: number;
}

const loginSkin = (name: string, { last: [x], tiles, columns, gap }: Layout) => {
  const w = x + 184 + 20;
  return skin(name, {
    frame: 'window',
    title: '登录豪礼',
    w,
    h: tiles[1] + Math.ceil((LAST - 1) / columns) * 112 + 12,
    parts: {
      img_stage: { source: 'ui:stage', at: [16, 60], w: w - 32, h: tiles[1] - 72, touch: false },
      prize: { kind: 'item', at: [w / 2 - 50, 60 + (tiles[1] - 72) * 0.42 - 50] },
      txt_tip: {
        at: [16, tiles[1] - 44],
        w: w - 32,
        h: 28,
        text: TIP,
        align: 'center',
        valign: 'middle',
        stroke: 1.4,
      },
      list_days: { at: tiles, cell: ActivityLoginDayItem, layout: tile({ columns, gap, rowGap: 8 }) },
    },
  });
};

/** Where the days stand, and what the last of them brings. */
interface DaysView {
  list_days: List;
  lastDay: ActivityLoginDayItem;
  prize: BagEquipRender;
  txt_tip: Label;
}

function showDays({ list_days, lastDay, prize, txt_tip }: DaysView, activity: ActivityRow | undefined): void {
  if (!activity) return;
  const days = (cm.activitygoals[activity.id] ?? []).map((goal, at): LoginDay => ({ day: at + 1, goal, activity }));
  list_days.data = days.slice(0, LAST - 1);
  lastDay.data = days[LAST - 1];
  prize.data = BoxUtil.getItemOrBox(days[LAST - 1]?.goal.showReward)[0];
  const today = days[(gd.activity.loginDays[activity.id] ?? 0) - 1];
  txt_tip.visible = !!today && goalRecord(today.goal)?.rewardState === Reward.taken;
}

/** A reward for each of seven days with a login. */
const loginWindow = (name: string, layout: Layout) =>
  class extends withSkin(PopUpBase, loginSkin(name, layout)) {
    readonly lastDay = new ActivityLoginDayItem();

    protected override myCreated(): void {
      super.myCreated();
      this.showRect();
      this.prize.scale = 1.66;
      this.addChild(this.lastDay).setPosition(...layout.last);

      hearGoals(
        this,
        () => showDays(this, activityOf(this)),
        () => activityOf(this)?.id,
      );
      this.hear(gd.activity, { loginDays: this.refr });
    }

    override refr(): void {
      super.refr();
      showDays(this, activityOf(this));
    }
  };

export class ActivityLoginDays extends loginWindow('ActivityLoginDaysSkin', { last: [646, 377], tiles: [40, 377], columns: 6, gap: 20 }) {
  protected override myCreated(): void {
    super.myCreated();
    const isOwn = NameMovieClipResManager.Instance.hasFile(ANIMATION);
    const title = this.addChildAt(new Group(), this.getChildIndex(this.prize));
    title.setPosition(this.width / 2, isOwn ? TITLE : this.prize.y + 50);
    title.touchEnabled = title.touchChildren = false;
    loopClip(ANIMATION, title);
  }
}
export class ActivityLoginDays2 extends loginWindow('ActivityLoginDays2Skin', {
  last: [393, 270],
  tiles: [40, 214],
  columns: 3,
  gap: 36,
}) {}

/** The last of the days takes two places. */
const GRID = { x: 106, y: 268, step: 104, row: 112 } as const;
const ActivityLoginDaysPageSkin = skin('ActivityLoginDaysPageSkin', {
  ...PAGE,
  parts: {
    ...headParts,
    img_stage: { source: 'ui:stage', at: [0, 100], w: 604, h: 160, touch: false },
    prize: { kind: 'item', at: [252, 106] },
    txt_tip: { at: [16, 228], w: 572, h: 28, text: TIP, align: 'center', valign: 'middle', stroke: 1.4 },
    list_days: { at: [GRID.x, GRID.y], cell: ActivityLoginDayItem, layout: tile({ columns: 4, gap: GRID.step - 80, rowGap: 8 }) },
  },
});

/** The days on which the player has logged in, as a page. */
export class ActivityLoginDaysPage extends withSkin(ActivityPage, ActivityLoginDaysPageSkin) {
  readonly lastDay = new ActivityLoginDayItem();

  protected override get activity(): ActivityRow | undefined {
    return activityOf(this);
  }

  protected override myCreated(): void {
    this.prize.scale = 1.66;
    this.addChild(this.lastDay).setPosition(GRID.x + 2 * GRID.step, GRID.y + GRID.row);

    hearGoals(this, this.updateInfo, () => this.actMsg.id);
    this.hear(gd.activity, { loginDays: this.updateInfo });
  }

  protected override updateInfo(): void {
    showDays(this, this.actMsg);
  }
}

export const ActivityLoginDays1 = pageWindow('ActivityLoginDays1Skin', ActivityLoginDaysPage, { ...PAGE, title: '登录豪礼' });
