import type { Cell, Table } from '../../config/cm';
import { BigType, Item, type ItemRow } from '../../config/item';
import { splitNum, splitText } from '../../config/split';
import { cm, gd } from '../../core/live';
import type { Equipsuit2Row } from '../../util/common/comparison';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import type { Piece } from '../equip/Piece';
import { faded } from '../lines';
import type { Suit, Tier } from './suit';

const RED = 0xff0000;

/** The columns that the tables of suits share. */
type Row = Partial<Equipsuit2Row>;

/** The suit ids of what is worn in a slot. */
type IdsAt = (slot: number) => Cell;

/** A suit and all that it counts as. */
function familyOf(table: Table<Row>, ids: readonly number[], found = new Set<number>()): Set<number> {
  for (const id of ids) {
    if (!id || found.has(id)) continue;
    found.add(id);
    familyOf(table, splitNum(table[id]?.superClass), found);
  }
  return found;
}

/**
 * A suit of the rows that `ids` names. A piece counts when one of its first two suits belongs to the family. `ofPiece`: the tooltip
 * of equipment tells more than that of an item.
 */
function suitOf(table: Table<Row>, ids: readonly number[], idsAt: IdsAt, { ofPiece = true, career = 0 } = {}): Suit | null {
  const rows = ids.map(id => table[id]).filter(row => row !== undefined);
  const [first] = rows;
  if (!first) return null;
  const family = familyOf(table, ids);
  const counts = splitNum(first.subType).map(slot =>
    splitNum(idsAt(slot))
      .slice(0, 2)
      .some(id => family.has(id)),
  );
  const count = counts.filter(Boolean).length;
  const tiers = rows.map((row): Tier => {
    const met = count >= (row.num || Number.POSITIVE_INFINITY);
    const buff = cm.buff[Number(row.buffid) || 0]?.tipstxt;
    const words = [row.desc2, buff && (met ? buff : faded(buff))].filter(Boolean).join('\n');
    const special = ofPiece && row.teshudesc ? [row.suit_name && Html.str(row.suit_name, RED), row.teshudesc] : [];
    const above = [...special, row.desc1].filter(Boolean).join('\n');
    return {
      met,
      above,
      attribute: row.att,
      percentage: row.percentage,
      ranger: row.youxiaatt,
      sacred: ofPiece ? row.syatt : undefined,
      text: words,
    };
  });
  const names = splitText(first.name);
  const total = rows.findLast(row => row.num)?.num;
  return {
    // On a piece that needs no others only its special text names the suit.
    name: ((total || !ofPiece) && first.suit_name) || '',
    count,
    total,
    pieces: names.map((name, i) => [name, counts[i] ?? false]),
    tiers,
    career,
  };
}

/** A tier isn't told of after one that contains it. */
const kept = (ids: readonly number[]): number[] =>
  ids.filter((id, i) => cm.equipsuit2[id] && !splitNum(cm.equipsuit2[ids[i - 1]!]?.subClass).includes(id));

const ownSuits: IdsAt = slot => gd.player.equipInfo[slot]?.config?.[Item.suits];

/** The suit of an item that makes equipment, by what the player wears. */
export const suitOfItem = (row: ItemRow): Suit | null =>
  suitOf(cm.equipsuit2, kept(splitNum(row[Item.suits])), ownSuits, { ofPiece: false });

/** Another player's pieces stand in two lists. */
function seenSuits(slot: number): IdsAt {
  const { otherPlayer } = gd.player;
  const list = (Logic.isShenQi159_170(slot) ? otherPlayer?.artifactList : otherPlayer?.equipItemBeanList) ?? [];
  return at => cm.item[list.find(one => one && (one.subtype || one.index) === at)?.itemId ?? 0]?.[Item.suits];
}

const SWORD_SOUL = 3030;

/** The equipment suit or the trigram suit of a piece. */
export function equipSuit({ row, slot, others, career }: Piece): Suit | null {
  if (Logic.isJianHun(slot) && !gd.player.equipInfo[SWORD_SOUL]) return null;
  const ids = splitNum(row[Item.suits]).filter(id => cm.equipsuit2[id] && Logic.checkCondition(cm.equipsuit2[id].showcondition));
  if (row[Item.bigType] === BigType.trigram) return suitOf(cm.baguasuit, ids, trigramSuits);
  const worn: IdsAt = Logic.isNewXZ(slot) ? at => gd.player.getEquipByPos(at)?.config?.[Item.suits] : ownSuits;
  return suitOf(cm.equipsuit2, kept(ids), others ? seenSuits(slot) : worn, { career });
}

const trigramSuits: IdsAt = slot => {
  const rows = Object.values(gd.gossip.wearDic).map(({ itemId }) => cm.item[itemId]);
  return rows.find(row => row?.[Item.slot] === slot)?.[Item.suits];
};

/** The suit of the star-arms that are fused into the worn pieces. */
export function starSuit(piece: Piece): Suit | null {
  const star = piece.star?.suitID ? piece.star : gd.forge.getStarConfBySpec(piece.row[Item.id] ?? 0);
  const suitsOf: IdsAt = slot => {
    const worn = piece.wornIn(slot);
    return cm.star[gd.bag.getStarArmId(worn?.extraType, worn?.extraValue)]?.suitID;
  };
  return suitOf(cm.mergesuit, splitNum(star?.suitID), suitsOf, { career: piece.career });
}
