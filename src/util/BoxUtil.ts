import type { Cell } from '../config/cm';
import { BigType, Item, type ItemRow } from '../config/item';
import { splitCosts, splitText } from '../config/split';
import { ItemGridData } from '../core/GridData';
import { cm, gd } from '../core/live';
import { logOnce } from '../core/logOnce';
import { checkCondition } from './conditions/conditions';

/** Who a box is opened for. */
interface Owner {
  career: number;
  sex: number;
  heroCareer: number;
  /** None: entries of all days. */
  openDay?: number;
}

/** Careers of the player and the hero that a code above 3 stands for. */
const CAREER_PAIRS: Readonly<Record<number, readonly [player: number, hero: number] | undefined>> = {
  4: [1, 2],
  5: [1, 3],
  6: [2, 3],
  7: [1, 1],
  8: [2, 2],
  9: [3, 3],
};

const OPENS_BOX = 2;

function forCareer(code: number, { career, heroCareer }: Owner): boolean {
  if (!(code > 0)) return true;
  if (code <= 3) return career === code;
  const pair = CAREER_PAIRS[code];
  return !pair || (pair[0] === career && pair[1] === heroCareer);
}

/** Codes above 2 ask for the hero. */
const forSex = (code: number, { sex }: Owner): boolean => !(code > 0) || code === (code <= 2 ? sex : gd.hero.sex);

const onDay = (first: number, last: number, day?: number): boolean =>
  day === undefined || !(first > 0 && last > 0) || (day >= first && day <= last);

/** The row of an item that a table or a letter gives. */
export function givenItem(itemId: number): ItemRow | undefined {
  const row = cm.item[itemId];
  if (!row && itemId > 0) logOnce(`a reward, a box or a letter holds item ${itemId}, and the table item has no such row`);
  return row;
}

interface BoxEntry {
  itemId: number;
  count: number;
  row: ItemRow | undefined;
}

/** The entries "id-count-x-career-sex-day-day-condition" of a box that its owner gets. */
function entriesOf(boxId: Cell, separator: string, owner: Owner): BoxEntry[] {
  return splitText(cm.box[boxId ?? '']?.items, separator)
    .filter(Boolean)
    .map(entry => entry.split('-').map(Number))
    .filter(
      ([, , , career, sex, first, last, condition]) =>
        forCareer(career!, owner) &&
        forSex(sex!, owner) &&
        onDay(first!, last!, owner.openDay) &&
        (!(condition! > 0) || checkCondition(condition)),
    )
    .map(([itemId, count]) => ({ itemId: itemId!, count: count ?? 0, row: givenItem(itemId!) }));
}

/** The boxes that are being opened, outermost first: a box can't hold itself. */
const opening: string[] = [];

/** Opens a box within others; one that holds itself gives nothing there. */
function within(boxId: Cell, open: () => void): void {
  const id = String(boxId);
  if (opening.includes(id)) {
    logOnce(`box ${id} holds itself`);
    return;
  }
  opening.push(id);
  try {
    open();
  } finally {
    opening.pop();
  }
}

/** Boxes are numbered apart: only some items stand for the box of their number. */
export const isBox = ({ row, itemId }: Pick<BoxEntry, 'row' | 'itemId'>): boolean => row?.[Item.useType] === OPENS_BOX && itemId in cm.box;

function cellOf(row: ItemRow, count: number): ItemGridData {
  return Object.assign(new ItemGridData(), { itemId: row[Item.id], count, config: row });
}

/** What boxes and rewards hold, as the cells that show it. */
export const BoxUtil = {
  /** The contents of a box for a player, with the boxes in it opened. -1 stands for the own player, hero and day. Tables may hold the items in place of the box. */
  getBoxList(boxId: Cell, separator = ';', career = -1, sex = -1, waylimit = -1, heroCareer = -1, openDay = -1): ItemGridData[] {
    if (String(boxId).includes('#')) return BoxUtil.getItemOrBox(boxId);
    const own = career === -1 || sex === -1;
    const owner: Owner = {
      career: own ? gd.player.career : career,
      sex: own ? gd.player.sex : sex,
      heroCareer: heroCareer === -1 ? (gd.hero.career ?? 0) : heroCareer,
      openDay: openDay === -1 ? gd.serv.openDay : openDay,
    };
    const cells: ItemGridData[] = [];
    const open = (id: Cell): void =>
      within(id, () => {
        for (const entry of entriesOf(id, separator, owner)) {
          if (isBox(entry)) open(entry.itemId);
          else if (entry.row) {
            const cell = cellOf(entry.row, entry.count);
            if (waylimit !== -1 && entry.row[Item.bigType] === BigType.equipment) cell.waylimit = waylimit;
            cells.push(cell);
          }
        }
      });
    open(boxId);
    return cells;
  },

  getBoxList2: (boxId: Cell): ItemGridData[] => BoxUtil.getBoxList(boxId),

  /** Adds [item, count] of everything in a box to `drops`; only boxes that open by themselves are opened. */
  getDrops(boxId: Cell, career: number, sex: number, drops: [itemId: number, count: number][], heroCareer: number): void {
    const owner = { career, sex, heroCareer };
    within(boxId, () => {
      for (const entry of entriesOf(boxId, ';', owner)) {
        if (isBox(entry) && entry.row![Item.autoUse] === 1) BoxUtil.getDrops(entry.itemId, career, sex, drops, heroCareer);
        else drops.push([entry.itemId, entry.count]);
      }
    });
  },

  /** The cells of a reward: items "id#count" joined by "&", or a box id. */
  getItemOrBox(reward: Cell): ItemGridData[] {
    if (!String(reward ?? '').includes('#') && reward && reward in cm.box) return BoxUtil.getBoxList(reward);
    return splitCosts(reward).flatMap(([itemId, count]) => {
      const row = givenItem(itemId);
      return row ? [cellOf(row, count || 1)] : [];
    });
  },
};
