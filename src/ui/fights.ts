import { targetLife } from '../core/doors';
import { emIns, gd } from '../core/live';

const BY_ITSELF = 1;

/** The player has a foe before him, or lets the character fight by itself. */
export const fights = (): boolean => !!targetLife.window || gd.arpgInst?.autoFightType === BY_ITSELF;
/** The life of a great foe is told at the top of the screen. */
export const fightsBoss = (): boolean => !!targetLife.window && !!emIns?.getAllMonster()[emIns.lastSelect ?? '']?.config.isBoss;
