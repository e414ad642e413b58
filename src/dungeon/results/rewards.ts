import { BigType, Item } from '../../config/item';
import { cm } from '../../core/live';
import { present } from '../../core/present';
import type { In } from '../../net/records';
import type { CellRecord } from '../../ui/item/CellRecord';

/** What an instance paid. Old records name the list differently. */
export type RewardRecord = Partial<Omit<In<71012>, 'itemBean'>> & { readonly itemBean?: Entries; readonly itemBeanList?: Entries };
type Bean = NonNullable<In<71012>['itemBean'][number]>;
type Entry = Partial<Bean> & Pick<Bean, 'itemId' | 'count'>;
type Entries = readonly (Entry | null)[];

export const itemsOf = ({ itemBean, itemBeanList }: RewardRecord): Entry[] => present(itemBean ?? itemBeanList);

type Column = typeof Item.power | typeof Item.quality | typeof Item.step;
const column = (itemId: number, at: Column): number => cm.item[itemId]?.[at] ?? 0;
export const powerOf = ({ itemId = 0 }: CellRecord): number => column(itemId, Item.power);

const RANKS = [Item.quality, Item.step] as const;

/** The best first: by quality, by step, and the newest. */
const better = (a: Entry, b: Entry): number => {
  for (const at of RANKS) {
    const difference = column(b.itemId, at) - column(a.itemId, at);
    if (difference) return difference;
  }
  return b.itemId - a.itemId;
};

/** The cells of a run: currencies summed and first, then the best of the rest, from so many entries. */
export function runCells(items: readonly Entry[], most: number): CellRecord[] {
  const sums = new Map<number, number>();
  const single: CellRecord[] = [];
  for (const { itemId, count, bestAttBean, jiPinBean } of items.toSorted(better).slice(0, most)) {
    const config = cm.item[itemId];
    if (config?.[Item.bigType] === BigType.currency) sums.set(itemId, (sums.get(itemId) ?? 0) + count);
    else single.push({ itemId, count, config, bestAttBean, jiPinBean } as CellRecord);
  }
  const money = [...sums].sort(([a], [b]) => b - a).map(([itemId, count]) => ({ itemId, count, config: cm.item[itemId] }));
  return [...money, ...single];
}
