import { splitCosts } from '../../src/config/split';
import { gain } from './bag';
import type { Handlers } from './Session';

/** The gift of the platform: its setting, under whose number a role remembers that it was taken. */
const GIFT = 50_807;
const TAKEN = 2;

export const welfareHandlers: Handlers = {
  /** Takes the gift of the platform, once. */
  44052(player) {
    const { records } = player.character;
    const { value } = player.zone.content.tables.global![GIFT] as { value: string };
    if (!records[GIFT]) for (const [itemId, count] of splitCosts(value)) gain(player, itemId, count);
    records[GIFT] = 1;
    player.send(44053, { state: TAKEN });
  },
};
