import { Item } from '../../src/config/item';
import { dress, pay } from './bag';
import type { Moments } from './moments';
import type { Player } from './Player';
import { refuse } from './refuse';
import { itemRow } from './rules';
import type { Handlers } from './Session';

declare module './Character' {
  interface Character {
    /** Insured slots, and those that are insured anew once they have been. */
    insured?: { once: number[]; always: number[] };
  }
}

const insuredOf = ({ character }: Player) => (character.insured ??= { once: [], always: [] });
const sendInsured = (player: Player): void => {
  const { once, always } = insuredOf(player);
  player.send(116006, { subtype: once, auto: always });
};

/** What it costs to insure each slot; no others are ever lost. */
const costs = ({ zone }: Player): Record<number, { cost: string }> =>
  Object.assign({}, ...Object.values(zone.content.tables.cover1 as Record<number, object>));

/** Who was beaten by another player in the open country loses a worn piece to him, unless it is insured. */
export function losePiece(player: Player, killer: Player): void {
  const { character, world, zone } = player;
  const { deathDrop } = zone.content.tables.map![world.id] as { deathDrop?: string };
  const slots = Object.keys(costs(player)).filter(slot => character.worn[Number(slot)]);
  if (deathDrop === '0#0' || !slots.length) return;
  const slot = Number(slots[Math.floor(Math.random() * slots.length)]);
  const piece = character.worn[slot]!;
  const name = itemRow(zone.content, piece.itemId)[Item.name];
  const insured = insuredOf(player);
  if (!insured.once.includes(slot)) {
    delete character.worn[slot];
    dress(player, [slot]);
    world.drop(piece.itemId, 1, player, killer.lid, zone.now, piece);
    return refuse(player, `${name}掉落了`);
  }
  const isRenewed = insured.always.includes(slot) && pay(player, costs(player)[slot]!.cost);
  if (!isRenewed) insured.once = insured.once.filter(one => one !== slot);
  sendInsured(player);
  refuse(player, isRenewed ? `${name}已获赔付，并再次投保` : `${name}已获赔付，保险用完了`);
}

export const insuranceHandlers: Handlers = {
  116005(player, [slot]: [number]) {
    const row = costs(player)[slot];
    const { once } = insuredOf(player);
    if (!row || once.includes(slot) || !player.character.worn[slot] || !pay(player, row.cost)) return;
    once.push(slot);
    sendInsured(player);
  },
  /** Whether a slot is insured anew by itself. */
  116007(player, [slot]: [number]) {
    const insured = insuredOf(player);
    const isOn = insured.always.includes(slot);
    insured.always = isOn ? insured.always.filter(one => one !== slot) : [...insured.always, slot];
    sendInsured(player);
  },
};

export const insuranceMoments: Moments = { logsIn: sendInsured };
