import { Item } from '../../src/config/item';
import { splitNum } from '../../src/config/split';
import { gain } from './bag';
import type { Moments } from './moments';
import type { Player } from './Player';
import { itemRow } from './rules';

/** The little wealth god stays in the bag and can be asked some times a day. */
const VISITOR = 275;
const Kept = { day: 275_001, uses: 275_002 } as const;

const usesToday = ({ character: { records }, zone }: Player): number =>
  records[Kept.day] === zone.midnight / 1000 ? (records[Kept.uses] ?? 0) : 0;

/** How often he still gives today, in each bag that holds one. */
function sendVisitors(player: Player): void {
  const { character, zone } = player;
  const uses = usesToday(player);
  const visitors = character.bag.flatMap(({ itemId, lid }) => {
    const row = itemRow(zone.content, itemId);
    if (row[Item.useType] !== VISITOR) return [];
    return [{ itemId, itemLid: lid, surplusCount: Math.max(0, (splitNum(row[Item.useParam])[2] ?? 0) - uses), time: 0 }];
  });
  if (visitors.length) player.send(10070, visitors);
}

/** Gives "id#count#uses a day". He is never used up. */
export function askVisitor(player: Player, parameter: string): boolean {
  const [itemId = 0, count = 0, most = 0] = splitNum(parameter);
  const uses = usesToday(player);
  if (uses >= most) return false;
  Object.assign(player.character.records, { [Kept.day]: player.zone.midnight / 1000, [Kept.uses]: uses + 1 });
  gain(player, itemId, count);
  sendVisitors(player);
  return false;
}

export const visitorMoments: Moments = { isIn: sendVisitors };
