import { named, numbers, setting } from '../config/setting';
import { gd } from '../core/live';
import { CrossModel } from '../net/modules/CrossModel';
import { Logic } from '../util/Logic';

/** A title, and the way (`deliver`) on which who has it gets into the ancient city. */
const titledWay = setting(38401, named('title#way', numbers()));

/** Travels to the city that the servers of a zone share. Answers whether the player has set out. */
export function toAncientCity(deliver: number): boolean {
  const [title = 0, shortWay = 0] = titledWay();
  return Logic.deliverToFindNpc(title in gd.fame.titleDic ? shortWay : deliver);
}

/** Asks which servers share it; what changes then raises 595. */
export function askForServers(): void {
  CrossModel.ins().send1();
  CrossModel.ins().send4();
}
/** The servers that share it. */
export const serversOfZone = (): string[] => gd.kuafu.bossList.map(({ sid }) => `s.${sid}`);
