import { type Cell, entriesOf } from '../../../config/cm';
import type { Activityinvest1Row } from '../../../config/rows';
import { cm, gd } from '../../../core/live';
import { Reward } from '../../../core/Reward';
import { vertical } from '../../../engine/layouts';
import { type Part, skin, withSkin } from '../../../engine/skin';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import { type GoalFace, type RewardItem, RewardRow, rewardRowParts } from '../../../ui/RewardRow';
import { wordPicture } from '../../../ui/wordPicture';
import { BoxUtil } from '../../../util/BoxUtil';
import { Logic } from '../../../util/Logic';
import { headParts, PAGE } from '../head';
import { tabList, tabScroller } from '../TabRender';

declare module '../../../config/rows' {
  interface Activityinvest1Row {
    /** The activity. */
    id: number;
    /** The tier of the investment that pays on this day. */
    type: number;
    reward?: Cell;
  }
}

/** A day of a tier, and the operator's word picture for it. */
interface DayItem extends RewardItem {
  picture: string;
}
const DayRowSkin = skin('TouZiItemThreeDaySkin', {
  frame: 'row',
  w: PAGE.w,
  h: 78,
  parts: { ...rewardRowParts, img_day: { at: [16, 14], touch: false } },
});
class DayRow extends withSkin(RewardRow, DayRowSkin) {
  protected override dataChanged(): void {
    super.dataChanged();
    const { picture } = this.data as DayItem;
    wordPicture(this.img_day, this.txt_limit, picture);
  }
}

/** Pages of investments with tiers: one tab each, the days of the chosen one, and a strip at the foot. */
export const tierParts = {
  ...headParts,
  scro_title: tabScroller,
  titleList: { ...tabList, in: 'scro_title' },
  scro_days: { at: [0, 146], w: 604, h: 256 },
  itemList: { kind: 'list', in: 'scro_days', cell: DayRow, layout: vertical({ gap: 6 }), empty: '投资还未开启' },
  img_foot: { source: 'ui:inset', at: [0, 408], w: 604, h: 76 },
} as const satisfies Record<string, Part>;

export const tiersOf = (activity: number): [type: number, days: readonly Activityinvest1Row[]][] =>
  entriesOf(cm.activityinvest1[activity]).map(([type, days]) => [Number(type), days]);

/** A day: 0 nothing was bought or its goal is ahead, 1 it can be claimed, 2 it was, 3 it is still to come. */
export const stateOf = ({ id, type, overtime }: Activityinvest1Row): number => gd.activity.getThreeDayGetState(id, type, overtime);

const RANKS = [2, 1, 3, 2];
const byState = (one: Activityinvest1Row, other: Activityinvest1Row): number =>
  (RANKS[stateOf(one)] ?? 2) - (RANKS[stateOf(other)] ?? 2) || one.overtime - other.overtime;

const ahead: GoalFace = { status: 0, side: '未达成', color: 48 };
const FACES: readonly GoalFace[] = [ahead, { status: 1, button: '领 取' }, { status: 2 }, ahead];

/**
 * The days of a tier, from what can be claimed to what was claimed. While it isn't bought they show `unbought`. In a bought one a goal can be
 * ahead. The operator's pictures for them begin with `words`.
 */
export function daysOfTier(days: readonly Activityinvest1Row[], unbought: GoalFace & { tap?(): void }, words = ''): DayItem[] {
  return [...days].sort(byState).map(day => {
    const state = stateOf(day);
    const isBought = gd.activity.getThreeDayGetState(day.id, day.type) !== 0;
    return {
      text: `第${Logic.SectionToChinese1(day.overtime)}天`,
      picture: words + day.overtime,
      rewards: BoxUtil.getItemOrBox(day.reward),
      ...(isBought ? { ...FACES[state]!, tap: () => claim(day, state) } : unbought),
    };
  });
}

function claim({ id, type, overtime }: Activityinvest1Row, state: number): void {
  if (state === Reward.ready) ActivityModel.ins().send201(id, type, overtime, 0);
}
