import { splitNum } from '../../config/split';
import { question } from '../../core/Answer';
import { gd, ncm } from '../../core/live';
import { WorldGardenModel } from '../../net/modules/WorldGardenModel';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import type { XingdouRow } from '../hints/floors';
import type { Floors } from '../store/floors';

/** Before one more chance to own a boss is bought on a page with floors of bosses. */
const askToBuy = question<[price: number, left: number]>(236);

/** A floor with its bosses. */
export interface Floor {
  /** Its number in the table. */
  type: number;
  bossArr: XingdouRow[];
  open: boolean;
}

/** The floors from the lowest up. */
export const floorsOf = (floors: Floors): Floor[] =>
  Object.entries(floors).map(([type, bossArr]) => ({ type: Number(type), bossArr, open: Logic.checkCondition(bossArr[0]?.condition) }));

/** A floor of which only the next one tells what it asks for. */
export interface HiddenFloor extends Floor {
  /** The first closed one. */
  isNext: boolean;
}
export function hiddenFloors(rows: Floors): HiddenFloor[] {
  const floors = floorsOf(rows);
  const next = floors.findIndex(({ open }) => !open);
  return floors.map((floor, at) => ({ ...floor, isNext: at === next }));
}
export const lastOpen = (floors: readonly Floor[]): number =>
  Math.max(
    0,
    floors.findLastIndex(({ open }) => open),
  );

export const monsterOf = ({ monsterId }: XingdouRow): number => splitNum(monsterId)[0] ?? 0;
/** The second of the server's time at which a boss is back. */
export const backAt = (row: XingdouRow): number => gd.boss.getBossInfoByMonsterID(monsterOf(row))?.reliveTime ?? 0;

/** How often the player may still own a boss of a group. */
export function attemptsText(groupId: number, most?: number): string {
  const count = gd.boss.getXdCountBean(groupId)?.count ?? 0;
  return `剩余归属次数：${Html.str(most === undefined ? count : `${count}/${most}`, count ? Html.New161 : Html.New165)}`;
}

/** Offers one more attempt, as long as the player may buy some. */
export function buyAttempt({ groupId, param1 }: XingdouRow): void {
  const known = gd.boss.getXdCountBean(groupId);
  const [most = 0, price = 0] = splitNum(param1);
  if (!known || !param1) return;
  const left = most - known.buyCount;
  if (left <= 0) return ncm.err('购买次数已用完');
  askToBuy(() => WorldGardenModel.ins().send7(groupId), price, left);
}
