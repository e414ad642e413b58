import { emIns } from '../../core/live';
import type { Entity } from '../Entity';
import { Decision, EntityFreeFsm } from '../fsm';

/** Decides what an entity does next. All entities of a kind share one object: what belongs to an entity is kept on it. */
export class EntityAI {
  /** Asked whenever the entity is free. */
  check(_entity: Entity): number {
    return Decision.NOTHING;
  }

  /** Runs while the entity rests. */
  checkNormal(_entity: Entity): void {}

  /** The entity has reached a cell. */
  moveComplete(_entity: Entity): void {}

  relive(entity: Entity): void {
    entity.changeFSMState(EntityFreeFsm);
  }

  start(_entity: Entity): void {}
  stop(_entity: Entity): void {}

  hasLivingTarget({ _entityTargetId }: Entity): boolean {
    const target = _entityTargetId === undefined ? undefined : (emIns.getEntity(_entityTargetId) as Entity | undefined);
    return target !== undefined && !target.isDead;
  }
}
