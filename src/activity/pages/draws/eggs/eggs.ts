import type { Cell } from '../../../../config/cm';
import { Item } from '../../../../config/item';
import { splitText } from '../../../../config/split';
import { question } from '../../../../core/Answer';
import { cm, gd } from '../../../../core/live';
import { askFirst } from '../askFirst';
import { cellOfGain } from '../prizes';
import type { EggPrize } from './BagEquipRenderEgg';

/** What the eggs of a board held, by their place. */
export const smashed = (activity: number) => gd.activity.goldEggInfor?.[activity] ?? {};

/** What the next egg costs: an item with its count, or one of two joined by "|". None when all are smashed. */
export const nextCost = (activity: number): Cell => cm.fuliwheel[activity]?.[Object.keys(smashed(activity)).length + 1]?.cost;

/** All prizes of a board; those that were won are marked. */
export const eggPrizes = (activity: number): EggPrize[] =>
  (gd.activity.allReward?.[activity] ?? []).map(({ reward, isOpen }) => ({ ...cellOfGain(reward), isOPenEgg: isOpen }));

/** The first of the alternatives that the player can pay. */
export function payableOf(cost: Cell): [itemId: number, count: number] | undefined {
  const prices = splitText(cost, '|').map(price => price.split('#').map(Number) as [number, number]);
  return prices.find(([itemId, count]) => gd.bag.getCount(itemId, true) >= count);
}

/**
 * Before an egg is smashed; can be ticked away. An activity can name a question of its own in
 * its `param3`.
 */
const askToSmash = question<[price: string]>(226);
export function confirmSmash([itemId, count]: [itemId: number, count: number], smash: () => void, own = 0): void {
  askFirst('selectEgg', own ? question<[price: string]>(own) : askToSmash, smash, `${cm.item[itemId]?.[Item.name]}*${count}`);
}
