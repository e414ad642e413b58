import { gd } from '../../core/live';
import { UIBase } from '../../ui/UIBase';
import type { BarPart } from './BarPart';

/** A bottom bar: it is made of parts, each with a concern of its own, and lets them hear what it hears. */
export class HomeUIDownBase extends UIBase {
  protected readonly concerns: BarPart[] = [];

  override refr(): void {
    super.refr();
    const { bag, player, inst, activity, angler, skill, group, email, trade, arpgInst } = gd;
    const { friend, union, asuram, paimai, setting, chat, tvt, mochao, kuafuDuel, fcm } = gd;
    this.bindSubject(bag, player, inst, activity, angler, skill, group, email, trade, arpgInst);
    this.bindSubject(friend, union, asuram, paimai, setting, chat, tvt, mochao, kuafuDuel, fcm);
    for (const part of this.concerns) part.refr?.();
  }

  override update(id: number, data?: unknown): void {
    for (const { hears } of this.concerns) hears?.[id]?.(data as never);
  }

  override dispose(): void {
    for (const part of this.concerns.splice(0)) part.dispose?.();
    super.dispose();
  }
}
