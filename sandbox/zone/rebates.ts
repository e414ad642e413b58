import { splitCosts } from '../../src/config/split';
import { deedsOf } from './activity';
import { gain } from './bag';
import { DAY } from './calendar';
import type { Moments } from './moments';
import type { Player } from './Player';
import { refuse } from './refuse';
import type { Handlers } from './Session';

/** How much of the rebate was claimed so far, in the records of a role. */
const CLAIMED = 39_027;

interface Step {
  tired: number;
  item: string;
}

/** The highest step that a role has paid for counts for all of its days: what it has claimed of that is gone. */
function rebateOf(player: Player): [itemId: number, count: number][] {
  const { character, zone } = player;
  const steps = Object.values((zone.content.tables.forlifeRebate ?? {}) as Record<number, Step>);
  const paid = deedsOf(player).yuan ?? 0;
  const step = paid ? steps.findLast(({ tired }) => tired <= paid) : undefined;
  const days = Math.floor((zone.midnight - character.created) / DAY) + 2;
  return (splitCosts(step?.item) as [number, number][])
    .map(([itemId, each]): [number, number] => [itemId, each * days - (character.records[CLAIMED] ?? 0)])
    .filter(([, count]) => count > 0);
}

/** What all payments bring every day for life. */
export function sendRebate(player: Player): void {
  const totalReward = rebateOf(player).map(([itemId, count]) => ({ itemId, count }));
  player.send(39028, { totalMoney: deedsOf(player).yuan ?? 0, totalReward });
}

export const rebateHandlers: Handlers = {
  39027(player) {
    const rebate = rebateOf(player);
    if (!rebate.length) return refuse(player, '今日返利已领取');
    const { records } = player.character;
    for (const [itemId, count] of rebate) {
      records[CLAIMED] = (records[CLAIMED] ?? 0) + count;
      gain(player, itemId, count);
    }
    sendRebate(player);
  },
};

export const rebateMoments: Moments = { logsIn: sendRebate };
