import { SPOILS } from '../content/features/showdowns';
import { shareOut } from './bosses';
import { forceOf, spendForce } from './gardens';
import type { Monster } from './Monster';
import type { Player } from './Player';
import { refuse } from './refuse';

/** The gold battlefield: its bosses pay whoever has seal value left for them. */
const FIELD = 1311;
const COST = 20;

/** Whether a fallen monster brings somebody nothing at all. */
export const goesUnpaid = (player: Player, { world, isBoss }: Monster): boolean => world.id === FIELD && isBoss && !forceOf(player);

/** A boss of the field has fallen: all who fought it are paid, its owner with what it held. False elsewhere. */
export function payGold(owner: Player, boss: Monster, fallen: readonly number[]): boolean {
  if (boss.world.id !== FIELD || !boss.isBoss) return false;
  for (const player of boss.hurts.keys()) {
    if (!spendForce(player, COST)) {
      refuse(player, '封印值为零，不获得归属和奖励');
      continue;
    }
    const result = shareOut(player, owner, SPOILS, fallen);
    player.conclude(() => player.send(73001, { duplicateId: 0, ...result }));
  }
  return true;
}
