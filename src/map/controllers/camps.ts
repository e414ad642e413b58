import { dressForWar } from '../../control/ShenMoControl';
import type { Entity } from '../../scene/Entity';
import type { PlayerObject } from '../../scene/GameObject';
import type { Player } from '../../scene/Player';
import { ARPGInstanceBase } from '../ARPGInstanceBase';

/** The war of gods and demons: everybody wears the colour, the title and the mark of a camp. */
export class ARPGShenmoMap extends ARPGInstanceBase {
  override addPlayer(object: PlayerObject): Entity | undefined {
    const player = super.addPlayer(object) as Player | undefined;
    if (player) dressForWar(player);
    return player;
  }
}
