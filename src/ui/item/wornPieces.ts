import type { Cell } from '../../config/cm';
import type { ItemRow } from '../../config/item';
import { Brief } from '../../core/door';
import { cm, gd } from '../../core/live';
import { present } from '../../core/present';
import type { List } from '../../engine/List';
import type { UIBase } from '../UIBase';
import { OTHERS_WORN, OWN_WORN, type SlotRecord } from './EquipItemRender';

declare module '../../config/rows' {
  interface EquipguanzhuRow {
    attribute?: Cell;
    percentage?: Cell;
  }
}

/** What a window is opened with to show the player who is looked at instead of the own character. */
const looking = new Brief<[nothing: null, tab: null, atOther: boolean]>();
export const ofOther = () => looking.tell(null, null, true);
export const wearerOf = (window: UIBase): number => (looking.toldTo(window)[2] === true ? OTHERS_WORN : OWN_WORN);

/** The piece that somebody wears in a slot: the own character, or the player who is looked at. */
export const pieceAt = (slot: number, wearer: number): Partial<SlotRecord> | undefined =>
  (wearer === OWN_WORN ? gd.player.equipInfo[slot] : gd.player.otherPlayerEquip?.[slot]) as Partial<SlotRecord> | undefined;

/** The item row of a worn piece; none for an empty slot. */
export const rowAt = (slot: number, wearer: number): ItemRow | undefined => cm.item[pieceAt(slot, wearer)?.itemId ?? 0];

/** What the infusion of a slot adds, for the tooltip. */
function infusion(slot: number, wearer: number) {
  const infused = (wearer === OWN_WORN ? gd.forge.guanZhuData : gd.forge.otherGuanZhuData)?.[slot];
  const row = infused && cm.equipguanzhu[slot]?.[infused.level];
  return { bGuanZhu: infused !== undefined, ...(row && { guanZhuAtt: row.attribute, guanZhuPer: row.percentage }) };
}

/** How far the slots of the player who is looked at are strengthened is told apart from the pieces. */
const strengthening = (slot: number) => ({
  subtype: slot,
  strengthLv: present(gd.player.otherPlayer?.strengthList).find(one => one.index === slot)?.configId ?? 0,
});

/** What a cell shows of a slot: the worn piece with all that improves it, or only what belongs there. */
export function slotRecord(slot: number, wearer: number, piece = pieceAt(slot, wearer)): SlotRecord {
  const place = { index: slot, from: wearer, showHint: false, heroType: 1 };
  if (!piece?.itemId) return place;
  const { itemId, config = cm.item[itemId], extraType, extraValue } = piece;
  const codes = { starArm: gd.bag.getStarArmId(extraType, extraValue), mohun: gd.bag.getMohunId(extraType, extraValue) };
  const levels = wearer === OWN_WORN ? { bShowNiePan: true } : strengthening(slot);
  return { ...piece, config, ...codes, ...infusion(slot, wearer), ...levels, ...place };
}

/** One answer to all that the player store tells of worn pieces. */
export const wornChanged = <Answer>(answer: Answer) => ({
  worn: answer,
  artifacts: answer,
  breakers: answer,
  supremeWorn: answer,
  dragonWorn: answer,
  awakening: answer,
  artifactsBeside: answer,
  patronWorn: answer,
  engravedWorn: answer,
});

/** Cells that compare their pieces with the worn ones are drawn anew whenever those change. */
export function followWorn(window: UIBase, list: List): void {
  const redraw = () => list.redraw();
  window.hear(gd.player, wornChanged(redraw));
  window.hear(gd.gossip, { worn: redraw });
}
