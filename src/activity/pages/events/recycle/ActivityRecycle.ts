import { rowsOf } from '../../../../config/cm';
import { Item } from '../../../../config/item';
import type { HuishouQuanFuRow } from '../../../../config/rows';
import { splitNum } from '../../../../config/split';
import { cm, gd } from '../../../../core/live';
import { skin, withSkin } from '../../../../engine/skin';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import type { GoalFace, RewardItem } from '../../../../ui/RewardRow';
import { BoxUtil } from '../../../../util/BoxUtil';
import { Html } from '../../../../util/Html';
import { Logic } from '../../../../util/Logic';
import { ActivityPage } from '../../ActivityPage';
import { ALWAYS } from '../../Countdown';
import { lit } from '../../draws/prizes';
import { PAGE } from '../../head';
import { rewardPageParts } from '../../rewardPage';

const GONE: GoalFace = { status: 3, side: '已领完', color: 49 };
const MISSING: GoalFace = { status: 0, side: '尚未获取', color: 48 };

/** How often a row was used by the whole server, and what it offers the player. */
interface Offer {
  id: number;
  times: number;
  face: GoalFace;
}

/** A piece, and the reward for it. */
function recycleItem({ id, times, face }: Offer): RewardItem {
  const row = cm.huishouQuanFu[id]!;
  const piece = cm.item[splitNum(row.showId)[0] ?? 0];
  return {
    ...face,
    text: Html.str(String(piece?.[Item.name] ?? ''), Html.getItemColor(piece?.[Item.quality] ?? 0)),
    note: `全服剩余${lit(`${Math.max(0, row.count - times)}/${row.count}`)}`,
    rewards: BoxUtil.getItemOrBox(row.reward),
    tap: () => void (face.status === 1 && ActivityModel.ins().send77(id)),
  };
}

const RANKS: Partial<Record<GoalFace['status'], number>> = { 1: 0, 2: 3, 3: 2 };

/** What a page lists: what can be claimed first, what was claimed last. */
function listed(activity: number, offers: Offer[]): RewardItem[] {
  const rowOf = ({ id }: Offer): HuishouQuanFuRow | undefined => cm.huishouQuanFu[id];
  const rankOf = ({ face }: Offer) => RANKS[face.status] ?? 1;
  return offers
    .filter(offer => rowOf(offer)?.activityId === activity && Logic.checkCondition(rowOf(offer)?.condition))
    .sort((one, other) => rankOf(one) - rankOf(other) || (rowOf(one)?.sort ?? 0) - (rowOf(other)?.sort ?? 0) || one.id - other.id)
    .map(recycleItem);
}

/** Rare pieces bring a reward to those who got them first. */
export const firstFinds = (activity: number): RewardItem[] =>
  listed(
    activity,
    rowsOf(gd.activity.singleLimitArr).map(({ recycleCfgId: id, times, status }) => {
      const isGone = times >= (cm.huishouQuanFu[id]?.count ?? 0);
      const face: GoalFace = status === 1 ? { status: 1, button: '领取奖励' } : status ? { status: 2 } : isGone ? GONE : MISSING;
      return { id, times, face };
    }),
  );

/** Equipment that the server takes back, as long as it pays for it. */
export const takenBack = (activity: number): RewardItem[] =>
  listed(
    activity,
    rowsOf(gd.activity.recycleArr).map(({ recycleCfgId: id, times }) => {
      const row = cm.huishouQuanFu[id];
      const isHeld = gd.bag.getCount(splitNum(row?.showId)[0] ?? 0) > 0;
      const face: GoalFace = times >= (row?.count ?? 0) ? GONE : isHeld ? { status: 1, button: '回 收' } : MISSING;
      return { id, times, face };
    }),
  );

const recycleSkin = (name: string) =>
  skin(name, {
    ...PAGE,
    parts: {
      ...rewardPageParts,
      txt_desc: { ...rewardPageParts.txt_desc, w: 328 },
      getAll: { kind: 'button', at: [352, 48], w: 112, h: 36, look: 'next', text: '全部领取' },
    },
  });

/** The first finds of the whole server. */
export class ActivityRecycle extends withSkin(ActivityPage, recycleSkin('ActivityRecycleSkin')) {
  protected override readonly timeLook = ALWAYS;

  protected override myCreated(): void {
    this.addAutoEventListener(() => ActivityModel.ins().send154(), this.getAll);

    this.hear(gd.bag, { items: this.updateInfo });
    this.hear(gd.activity, { singleLimits: this.updateInfo, singleLimit: this.updateInfo, singleLimitButton: this.updateInfo });
  }

  protected items(): RewardItem[] {
    return firstFinds(this.actMsg.id);
  }

  protected override updateInfo(): void {
    const items = this.items();
    this.list.data = items;
    this.getAll.enabled = items.some(({ status }) => status === 1);
  }
}

/** The same for equipment that is handed in piece by piece. */
export class ActivityRecycleArm extends withSkin(ActivityRecycle, recycleSkin('ActivityRecycleArmSkin')) {
  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.activity, { recycling: this.updateInfo });
  }

  protected override showPage(): void {
    this.getAll.visible = false;
  }

  protected override items(): RewardItem[] {
    return takenBack(this.actMsg.id);
  }
}
