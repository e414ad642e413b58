import type { ActivityGoalRow } from '../../../config/rows';
import type { GridData } from '../../../core/GridData';
import { cm } from '../../../core/live';
import { horizontal, type Layout, tile } from '../../../engine/layouts';
import { type Part, skin, withSkin } from '../../../engine/skin';
import { rewardRowParts } from '../../../ui/RewardRow';
import { goalsOf, isListed } from '../goalRows';
import { PAGE } from '../head';
import { ActivityGoal, goalPageParts } from './ActivityGoal';
import { GoalRender } from './GoalRender';

/** A goal that stands upright: what to do above, the rewards below, the button at the foot. */
const cardParts = (w: number, h: number) =>
  ({
    txt_limit: { at: [6, 10], w: w - 12, h: 46, size: 14, align: 'center', valign: 'middle', wrap: true, color: '#F4EAD3' },
    bar_jindu: { at: [12, 64], w: w - 24, h: 8 },
    txt_jindu: { at: [6, 76], w: w - 12, h: 20, align: 'center', valign: 'middle' },
    scro_item: { at: [(w - 60) / 2, 104], w: 62, h: h - 160 },
    list_item: { ...rewardRowParts.list_item, layout: tile({ columns: 1, gap: 6 }) },
    btn_get: { ...rewardRowParts.btn_get, at: [6, h - 46], w: w - 12, h: 38 },
    txt_ylq: { ...rewardRowParts.txt_ylq, at: [6, h - 46], w: w - 12, h: 38 },
    img_ylq: { ...rewardRowParts.img_ylq, at: [(w - 76) / 2, h - 46], w: 76, h: 36 },
  }) as const satisfies Record<string, Part>;

class GoalCard extends GoalRender {
  protected override showRewards(rewards: readonly GridData[]): void {
    this.list_item.data = rewards;
  }
}

const CARD = { w: 134, h: 376 };
class GoalRender3 extends withSkin(
  GoalCard,
  skin('ActivityGoal3RenderSkin', { frame: 'row', ...CARD, parts: cardParts(CARD.w, CARD.h) }),
) {}

const ActivityGoal3Skin = skin('ActivityGoal3Skin', {
  ...PAGE,
  parts: {
    ...goalPageParts,
    scro_list: { ...goalPageParts.scro_list, sideways: true },
    list: { ...goalPageParts.list, cell: GoalRender3, layout: horizontal({ gap: 8 }) },
  },
});

/** The goals of one turn, side by side. The next turn comes once this one is claimed. */
export class ActivityGoal3 extends withSkin(ActivityGoal, ActivityGoal3Skin) {
  protected override goals(): ActivityGoalRow[] {
    const sorted = goalsOf(this.actMsg);
    const turn = sorted[0]?.turn;
    return sorted.filter(goal => (!turn || goal.turn === turn) && isListed(goal, 2));
  }
}

const SMALL = { w: 114, h: 348 };
const STEP = 120;
const LOW = 28;
const ROOM = 476;
/** Cards that stand lower and higher in turn. */
const zigzag: Layout = {
  measure: ({ length }) => ({ width: STEP * length, height: LOW + SMALL.h }),
  place(cards) {
    for (const [at, card] of cards.entries()) card.setPosition(STEP * at, at % 2 ? 0 : LOW);
  },
};

class Goal4Render extends withSkin(
  GoalCard,
  skin('ActivityGoal4RenderSkin', { frame: 'row', ...SMALL, parts: cardParts(SMALL.w, SMALL.h) }),
) {}

const ActivityGoal4Skin = skin('ActivityGoal4Skin', {
  ...PAGE,
  parts: {
    ...goalPageParts,
    scro_list: { ...goalPageParts.scro_list, w: ROOM, sideways: true },
    list: { ...goalPageParts.list, cell: Goal4Render, layout: zigzag },
  },
});

/** Goals in a zigzag; the last one stands apart. */
export class ActivityGoal4 extends withSkin(ActivityGoal, ActivityGoal4Skin) {
  private readonly last = new Goal4Render();

  protected override myCreated(): void {
    super.myCreated();
    this.addChild(this.last).setPosition(485, 101);
  }

  override updateInfo(): void {
    const cards = (cm.activitygoals[this.actMsg.id] ?? []).map(config => ({ config, msg: this.actMsg }));
    this.list.data = cards.slice(0, -1);
    this.last.data = cards.at(-1);
  }
}
