import { dressForWar } from '../../control/ShenMoControl';
import type { Player } from '../../scene/Player';
import { ARPGInstanceBase } from '../ARPGInstanceBase';

/** The war of gods and demons: everybody wears the colour, the title and the mark of a camp. */
export class ARPGShenmoMap extends ARPGInstanceBase {
  override decorate(player: Player): void {
    dressForWar(player);
  }
}
