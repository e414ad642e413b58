import { FIGHTS, MANUAL } from '../../core/autoFight';
import { currentMap } from '../../core/currentMap';
import { gd } from '../../core/live';
import { clock } from '../../engine/clock';
import type { Entity } from '../Entity';
import { Decision } from '../fsm';
import { checkClose } from './ArpgAI';
import { OwnAI } from './OwnAI';

/** Where carts run of which nobody knows the map. */
const CART_MAPS = { own: 5279, foreign: 6077 };

/** How often it is told where a cart out of sight is. */
const LOOKS_AGAIN = 3000;

/** Walks to a point, and fights there. */
export class AutoMoveAI extends OwnAI {
  /** Who falls on the way has not arrived: nothing is decided where the new life begins. */
  override die(entity: Entity): void {
    super.die(entity);
    gd.arpgInst.setAutoFight(MANUAL);
  }

  override check(entity: Entity): number {
    if (!this.checkBase(entity) || entity.isBusy || entity.mabi) return Decision.NOTHING;
    const { arpgInst, xuanShang } = gd;
    const { to } = gd.way;
    if (to.owner && this.world.getEntity(to.owner)) {
      arpgInst.setAutoFight(FIGHTS);
      return Decision.NOTHING;
    }
    // The player leads it himself again.
    if (gd.map.autoMoveDir >= 0) {
      arpgInst.setAutoFight(MANUAL);
      return Decision.NOTHING;
    }
    if (this.checkNextSkill(entity)) return Decision.SKILL;
    if (this.checkTouched(entity) || this.doMovePoint(entity)) return Decision.MOVING;
    // Rooted, or taken back by the zone: it goes on in a moment.
    if (entity.pathArr || currentMap()?.findPathTaskID) return Decision.NOTHING;
    const wanted = to.monster ?? 0;
    const found = wanted > 0 ? this.findEnemy(entity, wanted) : null;
    if (found) {
      arpgInst.autoSummonBoss = false;
      to.monster = undefined;
      this.world.selectEntity(found.uid);
    } else if (wanted > 0 && xuanShang.curNeedMonsters[wanted]) xuanShang.curNeedMonsters[wanted] = false;
    arpgInst.setAutoFight(found ? FIGHTS : MANUAL);
    return Decision.NOTHING;
  }
}

/** Stays with the own escort cart. */
export class AutoEscotAI extends OwnAI {
  private looksAgain = 0;

  override check(entity: Entity): number {
    if (!this.checkBase(entity) || entity.isBusy || entity.mabi) return Decision.NOTHING;
    // The player leads it himself again.
    if (gd.map.autoMoveDir >= 0) {
      gd.arpgInst.setAutoFight(MANUAL);
      return Decision.NOTHING;
    }
    const { lid, carGridX, carGridY, carMap, emsType, isHere } = gd.yabiao;
    const cart = lid && this.world.getEntity(lid.toString());
    // Far from the road the zone may not say where a cart is: nobody stands still for it.
    if (!lid || lid.isZero() || !(cart || isHere || carGridX)) {
      gd.arpgInst.setAutoFight(MANUAL);
      return Decision.MOVING;
    }
    if (!cart) {
      const map = carMap || (emsType === 1 ? CART_MAPS.own : CART_MAPS.foreign);
      if (carGridX && carGridY && clock.now >= this.looksAgain) {
        this.looksAgain = clock.now + LOOKS_AGAIN;
        gd.map.gotoStagePoint(carGridX, carGridY, map);
      }
      if (!this.checkTouched(entity)) this.doMovePoint(entity);
      return Decision.MOVING;
    }
    if (checkClose(cart.gridX, cart.gridY, entity.gridX, entity.gridY, 1)) return Decision.NOTHING;
    const sets = this.preMovePoint(cart.gridX, cart.gridY, false) && this.doMovePoint(entity);
    return sets ? Decision.MOVING : Decision.NOTHING;
  }
}
