import type { Table } from '../config/cm';
import { Item, type ItemRow } from '../config/item';
import { splitNum, splitText } from '../config/split';
import { cm, gd } from '../core/live';
import { OTHER_PLACE } from './logic/power';

declare module '../config/cm' {
  interface Cm {
    equipsuit: Table<EquipsuitRow>;
  }
}

/** A suit of two pieces. */
export interface EquipsuitRow {
  /** The two items. */
  equipid: string;
  /** Suits whose pieces count as well. */
  cover?: string | number;
}

interface Worn {
  itemId?: number;
  lid?: { toString(): string } | null;
  config?: ItemRow;
}
type WornAt = (slot: number) => Worn | undefined;

const onRole: WornAt = slot => gd.player.getEquipByPos(slot);

/** The partner of a ring or bracelet may be worn in either place of its pair, but not be the piece itself. */
function eitherPlace(slot: number, partnerSlot: number, ids: ReadonlySet<number>, wornAt: WornAt = onRole): boolean {
  return [partnerSlot, OTHER_PLACE[partnerSlot]].some(
    place => place !== undefined && place !== slot && ids.has(wornAt(place)?.itemId ?? 0),
  );
}

/** True when the piece of a slot and its partner are both worn. */
function complete(slot: number, wornAt: WornAt): boolean {
  const worn = wornAt(slot);
  const [suitId] = splitText(splitText(worn?.config?.[Item.useParam], '&')[0]);
  const suit = cm.equipsuit[suitId ?? ''];
  if (!worn || !suit) return false;
  const place = splitNum(suit.equipid)[0] === worn.itemId ? 1 : 0;
  const partners = [suit, ...splitText(suit.cover).map(id => cm.equipsuit[id])].map(one => splitNum(one?.equipid)[place] ?? 0);
  const partnerSlot = cm.item[partners[0]!]?.[Item.slot];
  if (!partnerSlot) return false;
  const ids = new Set(partners.filter(Boolean));
  return OTHER_PLACE[slot] ? eitherPlace(slot, partnerSlot, ids, wornAt) : ids.has(wornAt(partnerSlot)?.itemId ?? 0);
}

/** Tells whether a suit of worn pieces is complete; windows compare it before and after a change. */
export const SuitUtil = {
  /** The suit of the piece in a slot, as long as it is the piece with that unique id. */
  ifSuit(slot: number, lid: Worn['lid']): boolean {
    const worn = onRole(slot);
    return !!worn && String(worn.lid) === String(lid) && complete(slot, onRole);
  },

  ifSpecialSuit: eitherPlace,
  ifSpecialSuit2: eitherPlace,

  ifLianhunSuit: (slot: number): boolean => complete(slot, place => gd.lianhunEq.roleData?.equips[place]),
  ifPeishiSuit: (slot: number): boolean => complete(slot, place => gd.zhuxainpeishi.roleData?.equips[place]),

  /** All twelve ruler pieces. */
  ifZhuZaiSuit(): boolean {
    for (let slot = 121; slot <= 132; slot++) if (!onRole(slot)) return false;
    return true;
  },
};
