import { type Cell, rowsOf } from '../../config/cm';
import type { BiaocheRow } from '../../config/rows';
import { condition, numbers, setting } from '../../config/setting';
import { cm, gd } from '../../core/live';
import type { In } from '../../net/records';
import { Logic } from '../../util/Logic';

/** An escort on the own server, or between servers. */
export const Kind = { local: 1, shared: 2 } as const;
/** When the page of the escorts offers the carts between servers; until then it offers those of the own server. */
const offersShared = setting(9603, condition);
/** The second number: how many carts a player can rob a day. */
const robberies = setting(9604, numbers());
const MORE_REWARDS = 1014;
const TEN_THOUSAND = 10_000;
const ARRIVED = 1;
const GIVEN_UP = 2;

/** The map of each kind of escort, and the way there. */
export const places: Readonly<Record<number, { map: number; way: number }>> = {
  [Kind.local]: { map: 5591, way: 506_093 },
  [Kind.shared]: { map: 5594, way: 506_094 },
};

export const presentKind = (): number => (Logic.checkCondition(offersShared()) ? Kind.shared : Kind.local);
/** The plain cart and the better one. */
export const cartsOf = (kind: number): BiaocheRow[] =>
  rowsOf(cm.biaoche)
    .filter(({ type }) => type === kind)
    .sort((one, other) => one.biaolv - other.biaolv);

/** How often the player has escorted and robbed today, and how often he may. */
export function countsOf(kind: number): { made: number; most: number; robbed: number; mostRobbed: number } {
  const { emsNum, emsMaxNum, emsNumKf, emsMaxNumKf, localRobCount, kfRobCount } = gd.yabiao;
  const mostRobbed = robberies()[1] ?? 0;
  return kind === Kind.shared
    ? { made: emsNumKf, most: emsMaxNumKf, robbed: kfRobCount, mostRobbed }
    : { made: emsNum, most: emsMaxNum, robbed: localRobCount, mostRobbed };
}

type Result = Partial<In<105003>>;
export const hasArrived = ({ result }: Result): boolean => result === ARRIVED;

/** The cart of an escort that is over. Nobody may know it any more: then it was a plain one. */
export function cartOf({ emsId }: Result): BiaocheRow | undefined {
  const { emsType, emsId: local, emsIdKf: shared } = gd.yabiao;
  const isShared = emsType === Kind.shared;
  const id = emsId || (isShared ? shared : local);
  if (id) return cm.biaoche[id];
  const group = gd.yabiao.getBiaoCheGroup();
  return rowsOf(cm.biaoche).findLast(row => row.group === group && row.biaolv === 1 && (row.type === Kind.shared) === isShared);
}
/** A cart was lost, but its insurance pays. */
export const isPaid = ({ result, isInsure }: Result): boolean => result !== ARRIVED && result !== GIVEN_UP && isInsure === 1;
/** What an escort brings, by how it ended. */
export function rewardOf(record: Result): Cell {
  const cart = cartOf(record);
  if (hasArrived(record) || isPaid(record)) return cart?.reward;
  return record.result === GIVEN_UP ? cart?.renounceReward : cart?.failreward;
}
export const isDoubled = ({ isDouble }: Result): boolean => isDouble === 1 && gd.yabiao.isDoubleEms();
/** The number of an item with everything that the player gets on top. */
export function withBonus(count: number, record: Result): number {
  const bonus = gd.player.attribute[MORE_REWARDS] ?? 0;
  return Math.floor((count * (isDoubled(record) ? 2 : 1) * (TEN_THOUSAND + bonus)) / TEN_THOUSAND);
}
