import { splitNum } from '../config/split';
import { cm, gd } from '../core/live';
import { Logic } from '../util/Logic';

/** A title, and the way into the ancient city that is open to who has it. */
const SHORT_WAY = 38_401;

/** Travels to the city that the servers of a zone share. Answers whether the player has set out. */
export function toAncientCity(deliver: number): boolean {
  const [title = 0, shortWay = 0] = splitNum(cm.global[SHORT_WAY]?.value);
  return Logic.deliverToFindNpc(title in gd.fame.titleDic ? shortWay : deliver);
}

/** The servers that share it. */
export const serversOfZone = (): string[] => gd.kuafu.bossList.map(({ sid }) => `s.${sid}`);
