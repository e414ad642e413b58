import { targetLife } from '../core/doors';
import { emIns } from '../core/live';

/** His life is told at the top of the screen. */
export const fightsBoss = (): boolean => !!targetLife.window && !!emIns?.getAllMonster()[emIns.lastSelect ?? '']?.config.isBoss;
