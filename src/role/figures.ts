import { gd } from '../core/live';
import { title_type } from '../core/title_type';
import type { Group } from '../engine/Group';
import { SeenFigure } from '../scene/preview/SeenFigure';
import { UIPlayerAnimation } from '../scene/preview/UIPlayerAnimation';
import { OWN_WORN } from '../ui/item/EquipItemRender';
import { pieceAt } from '../ui/item/wornPieces';
import { FIGURE, OwnFigure, SLOT } from './OwnFigure';

/** Somebody on a page, drawn anew when what he wears has changed. */
export interface Figure {
  /** When its page opens, it may make an entrance. */
  show(enters?: boolean): void;
}

/** With wings, formation and all else that goes with it; `isPlain` leaves away what only belongs to the main equipment. */
export function fullFigure(holder: Group, ground: Group, wearer: number, isPlain = false): Figure {
  if (wearer === OWN_WORN) return new OwnFigure(holder, ground, isPlain);
  const seen = new SeenFigure(holder, isPlain);
  return { show: () => gd.player.otherPlayer && seen.show(gd.player.otherPlayer) };
}

/** In clothes and arms only. */
export class PlainFigure implements Figure {
  readonly animal: UIPlayerAnimation;

  constructor(
    holder: Group,
    private readonly wearer: number,
    private readonly scale = 1,
    private readonly rides = false,
  ) {
    this.animal = Object.assign(new UIPlayerAnimation(holder), FIGURE);
  }

  get sex(): number {
    return this.wearer === OWN_WORN ? gd.player.sex : (gd.player.otherPlayer?.sex ?? 1);
  }

  show(): void {
    const { fashionId, weaponId, zuoqi, otherPlayer, otherShowFashion } = gd.player;
    const own = { clothes: fashionId, weapon: weaponId, mount: zuoqi };
    const seen = {
      clothes: otherPlayer?.fashionCloth,
      weapon: otherPlayer?.fashionWeapon,
      mount: otherShowFashion?.[title_type.zuoqi],
    };
    const look = this.wearer === OWN_WORN ? own : seen;
    const at = (slot: number): number => pieceAt(slot, this.wearer)?.itemId ?? 0;
    const head = at(SLOT.hat) || at(SLOT.helmet);
    const mount = (this.rides && look.mount) || 0;
    this.animal.career = this.wearer === OWN_WORN ? 0 : (otherPlayer?.career ?? 0);
    this.animal.init2(
      ...([this.sex, at(SLOT.weapon), at(SLOT.clothes), at(SLOT.second), head, at(SLOT.veil)] as const),
      ...([look.clothes, look.weapon, this.scale, 0, 0, 0, mount] as const),
    );
  }
}
