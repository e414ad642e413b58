import { splitNum } from '../config/split';
import { cm, gd } from '../core/live';
import { CrossModel } from '../net/modules/CrossModel';
import { Logic } from '../util/Logic';

/** A title, and the way into the ancient city that is open to who has it. */
const SHORT_WAY = 38_401;

/** Travels to the city that the servers of a zone share. Answers whether the player has set out. */
export function toAncientCity(deliver: number): boolean {
  const [title = 0, shortWay = 0] = splitNum(cm.global[SHORT_WAY]?.value);
  return Logic.deliverToFindNpc(title in gd.fame.titleDic ? shortWay : deliver);
}

/** Asks which servers share it; what changes then raises 595. */
export function askForServers(): void {
  CrossModel.ins().send1();
  CrossModel.ins().send4();
}
/** The servers that share it. */
export const serversOfZone = (): string[] => gd.kuafu.bossList.map(({ sid }) => `s.${sid}`);
