import { gd } from '../../core/live';
import { ComposedWindow } from '../ComposedWindow';

/** What both bottom bars watch. */
export class HomeUIDownBase extends ComposedWindow {
  override refr(): void {
    const { bag, player, inst, activity, angler, skill, group, email, trade, arpgInst } = gd;
    const { friend, union, asuram, paimai, setting, chat, tvt, mochao, kuafuDuel, fcm } = gd;
    this.bindSubject(bag, player, inst, activity, angler, skill, group, email, trade, arpgInst);
    this.bindSubject(friend, union, asuram, paimai, setting, chat, tvt, mochao, kuafuDuel, fcm);
    super.refr();
  }
}
