import { Item } from '../../src/config/item';
import { splitNum } from '../../src/config/split';
import { deedsOf } from './activity';
import { gain } from './bag';
import type { Moments } from './moments';
import type { Player } from './Player';
import { itemRow } from './rules';

declare module './activity' {
  interface Deeds {
    /** How often each of the wealth gods in the bag was asked today. */
    asked?: Record<number, number>;
  }
}

/** The little wealth god stays in the bag and can be asked some times a day. */
const VISITOR = 275;

/** How often each of them still gives today. */
function sendVisitors(player: Player): void {
  const { character, zone } = player;
  const { asked } = deedsOf(player);
  const visitors = character.bag.flatMap(({ itemId, lid }) => {
    const row = itemRow(zone.content, itemId);
    if (row[Item.useType] !== VISITOR) return [];
    return [{ itemId, itemLid: lid, surplusCount: Math.max(0, (splitNum(row[Item.useParam])[2] ?? 0) - (asked?.[lid] ?? 0)), time: 0 }];
  });
  if (visitors.length) player.send(10070, visitors);
}

/** Gives "id#count#uses a day". He is never used up. */
export function askVisitor(player: Player, parameter: string, lid: number): string {
  const [itemId = 0, count = 0, most = 0] = splitNum(parameter);
  const asked = (deedsOf(player).asked ??= {});
  const uses = asked[lid] ?? 0;
  if (uses >= most) return '今天的次数已用完';
  asked[lid] = uses + 1;
  gain(player, itemId, count);
  sendVisitors(player);
  return '';
}

export const visitorMoments: Moments = { isIn: sendVisitors };
