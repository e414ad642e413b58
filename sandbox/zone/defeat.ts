import type { Player } from './Player';
import { refuse } from './refuse';

/** The instance ends for somebody who has lost it. It is decided: he stands again, and nobody fights on. */
export function loseInstance(player: Player): void {
  player.world.finish(player.zone.now);
  player.relive(true);
  player.send(71005, { sucess: 0 });
}

/** The same, and he finds himself at home. */
export function loseAndGoHome(player: Player): void {
  loseInstance(player);
  refuse(player, '挑战失败');
  player.zone.travel(player, player.zone.home);
}
