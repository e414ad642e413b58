import type { Cell } from '../../src/config/cm';
import { splitCosts, splitNum } from '../../src/config/split';
import { dress, pay } from './bag';
import { raiseInscription } from './inscriptions';
import type { Moments } from './moments';
import type { Player } from './Player';
import type { Handlers } from './Session';

declare module './Character' {
  interface Character {
    /** The forms that the war spirit and the asura have taken, and the stars of the war flag. */
    form?: number;
    asura?: number;
    flag?: number;
  }
}

const STARS = 10;
const FLAG = '灵羽';

const sendFlag = (player: Player): void => {
  const { flag = 0 } = player.character;
  player.send(315002, { rank: Math.floor(flag / STARS), level: flag % STARS });
};

/** What the client knows of the war spirits beside their levels. */
function sendSpirits(player: Player): void {
  player.send(196003, []);
  sendFlag(player);
}

interface Recipe {
  cost?: Cell;
  product: string;
}

export const spiritHandlers: Handlers = {
  /** The war spirit takes another form. */
  210006(player, [form]: [number]) {
    if (player.character.raised?.forms?.[form] === undefined) return;
    player.character.form = form;
    player.send(210007, form);
  },
  315001(player) {
    if (!pay(player, `${player.zone.content.id('item', FLAG)}#1`)) return;
    player.character.flag = (player.character.flag ?? 0) + 1;
    sendFlag(player);
  },
  /** Makes the first piece of a slot, or turns the worn one into the next. */
  357001(player, [id, , slot, hole]: [number, number, number, number]) {
    if (raiseInscription(player, id, slot, hole)) return;
    const recipe = (player.zone.content.tables.upgrade as Record<number, Recipe>)[id];
    if (!recipe || !slot) return;
    const { worn } = player.character;
    const costs = splitCosts(recipe.cost);
    const base = costs.length > 1 ? costs.shift()![0] : undefined;
    if (worn[slot]?.itemId !== base || !pay(player, costs.map(cost => cost.join('#')).join('&'))) return;
    const itemId = splitNum(recipe.product)[0]!;
    worn[slot] = { lid: worn[slot]?.lid ?? player.zone.characters.number(), itemId, count: 1 };
    dress(player, [slot]);
    player.send(357002, itemId);
  },
};

export const spiritsMoments: Moments = { logsIn: sendSpirits };
