import { emIns } from '../../core/live';
import type { AnimalEntity } from '../AnimalEntity';
import type { DropEntity } from '../DropEntity';
import type { Entity } from '../Entity';
import type { EntityManager } from '../EntityManager';
import { Decision, EntityFreeFsm } from '../fsm';

/** Whether two cells lie within so many columns and rows of each other. */
export const checkClose = (x1: number, y1: number, x2: number, y2: number, rangeX: number, rangeY = rangeX): boolean =>
  Math.abs(x1 - x2) <= rangeX && Math.abs(y1 - y2) <= rangeY;

/** Dead is also who has no life left, a moment before the zone says so. */
export const lives = (entity: Entity): boolean => !entity.isDead && (entity as Partial<AnimalEntity>).fighterObject?.truehp !== 0;

/** Cells between two entities, the longer side counts. */
export const distance = (a: { gridX: number; gridY: number }, b: { gridX: number; gridY: number }): number =>
  Math.max(Math.abs(a.gridX - b.gridX), Math.abs(a.gridY - b.gridY));

/**
 * Decides what an entity does next. All entities of a kind share one object, so what belongs to an entity is kept on it.
 * This one is for everybody whom the zone moves: it decides nothing.
 */
export class ArpgAI {
  protected get world(): EntityManager {
    return emIns;
  }

  /** Asked whenever the entity is free. */
  check(_entity: Entity): number {
    return Decision.NOTHING;
  }
  /** Runs while the entity rests. */
  checkNormal(_entity: Entity): void {}
  /** The entity has reached a cell. */
  moveComplete(_entity: Entity): void {}
  /** The player wants it to walk, whatever it does. */
  wantsToWalk(_entity: Entity): boolean {
    return false;
  }

  start(_entity: Entity): void {}
  stop(_entity: Entity): void {}

  relive(entity: Entity): void {
    entity.changeFSMState(EntityFreeFsm);
  }
  die(_entity: Entity): void {}

  /** Asks for the drop below its feet. */
  pickUp(_entity: Entity): void {}
  checkPick(_drop: DropEntity): boolean {
    return false;
  }
  closeNPCDialog(_always: boolean): void {}
  /** An order to attack somebody. */
  attack(_key: string): void {}

  hasLivingTarget({ _entityTargetId }: Entity): boolean {
    const target = _entityTargetId === undefined ? undefined : emIns.getEntity(_entityTargetId);
    return target !== undefined && lives(target);
  }
}
