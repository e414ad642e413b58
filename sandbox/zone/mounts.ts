import { splitNum, splitText } from '../../src/config/split';
import { gain } from './bag';
import type { Moments } from './moments';
import type { Player } from './Player';
import type { Handlers } from './Session';

declare module './Character' {
  interface Character {
    /** The midnight before the last reward of the war drum. */
    drummedAt?: number;
  }
}

const DRUM = 4;
const TIERS = 135_615;

const hasClaimed = ({ character, zone }: Player): boolean => character.drummedAt === zone.midnight;
const sendDrum = (player: Player): void => player.send(207006, Number(hasClaimed(player)));

export const drumHandlers: Handlers = {
  /** Takes the reward of the day: that of the highest tier. */
  207005(player) {
    const { character, zone } = player;
    const { global, box } = zone.content.tables;
    const tiers = splitText((global![TIERS] as { value: string }).value, '|').map(tier => splitNum(tier));
    const tier = tiers.filter(([level]) => level! <= (character.raised?.stars?.[DRUM] ?? 0)).at(-1);
    if (!tier || hasClaimed(player)) return;
    character.drummedAt = zone.midnight;
    const { items } = box![tier[1]!] as { items: string };
    for (const [itemId, count] of splitText(items, ';').map(part => splitNum(part, '-'))) gain(player, itemId!, count!);
    sendDrum(player);
  },
};

export const mountsMoments: Moments = { logsIn: sendDrum };
