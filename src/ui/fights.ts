import { FIGHTS } from '../core/autoFight';
import { targetLife } from '../core/doors';
import { emIns, gd } from '../core/live';

/** The player has a foe before him, or lets the character fight by itself. */
export const fights = (): boolean => !!targetLife.window || gd.arpgInst?.autoFightType === FIGHTS;
/** The life of a great foe is told at the top of the screen. */
export const fightsBoss = (): boolean => !!targetLife.window && !!emIns?.getAllMonster()[emIns.lastSelect ?? '']?.config.isBoss;
