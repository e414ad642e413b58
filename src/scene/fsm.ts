import { clock } from '../engine/clock';
import { Action } from './AnimationType';
import type { Entity } from './Entity';

/** A state that any entity can be in. States hold nothing themselves: all entities share them. */
export interface EntityFSM {
  getState(): number;
  enter(entity: Entity, parameter: number): void;
  /** Once a frame, with the milliseconds since the last one. */
  execute(entity: Entity, ms: number): void;
  /** Once a logic tick. */
  executeLogic(entity: Entity, now: number): void;
  exit(entity: Entity): void;
}

const state = (id: number, parts: Partial<EntityFSM>): EntityFSM => ({
  getState: () => id,
  enter() {},
  execute() {},
  executeLogic() {},
  exit() {},
  ...parts,
});

/** What an AI's decision means. */
export const Decision = { NOTHING: 0, MOVING: 1, SKILL: 2, PICKUP: 3 } as const;

const act = (entity: Entity, action: number, facing = -1): void =>
  (entity as { setAction?(action: number, facing?: number): void }).setAction?.(action, facing);

/** Here an entity with an AI asks what to do next. */
export const EntityFreeFsm: EntityFSM = state(0, {
  enter: entity => act(entity, Action.IDLE),
  executeLogic(entity) {
    if (!entity._entityAI) return;
    const decision = entity._entityAI.check(entity);
    if (decision === Decision.NOTHING && entity.curFsm === EntityFreeFsm && entity.idleInterval > 0)
      entity.changeFSMState(EntityIdleFsm, entity.idleInterval);
    else if (decision === Decision.PICKUP) entity.changeFSMState(EntityPickupFsm, 50);
  },
});

/** Carries out the prepared step. */
export const EntityMoveFsm: EntityFSM = state(1, {
  enter: entity => showStep(entity),
  execute: (entity, ms) => entity.moveStep(ms),
});

/** Shows the action and facing of the step that is under way. */
export function showStep(entity: Entity): void {
  const move = entity.movePostion;
  if (!move) return;
  entity.isMove = true;
  act(entity, move.kind === 2 ? Action.RUN : Action.WALK, facingTo(move.x - entity.x, move.y - entity.y));
}

/** The facing towards a point that lies so far away; -1 for the own place. */
export function facingTo(dx: number, dy: number): number {
  if (!dx && !dy) return -1;
  return (Math.round(Math.atan2(dx, -dy * 1.5) / (Math.PI / 4)) + 8) % 8;
}

/** Rests for a while, or until there is somebody to fight. */
export const EntityIdleFsm: EntityFSM = state(6, {
  enter(entity, ms) {
    act(entity, Action.IDLE);
    entity.strategyTick = clock.now + ms;
  },
  executeLogic(entity, now) {
    if (!entity._entityAI) return;
    entity.pathArr = null;
    if (entity._entityAI.hasLivingTarget(entity)) return entity.changeFSMState(EntityFreeFsm);
    entity._entityAI.checkNormal(entity);
    if (entity.strategyTick <= now) entity.changeFSMState(EntityFreeFsm);
  },
});

/** Does something that takes a while, then is free again. */
const busy = (id: number, action: number): EntityFSM =>
  state(id, {
    enter(entity, ms) {
      act(entity, action);
      entity.strategyTick = ms > 0 ? clock.now + ms : Number.POSITIVE_INFINITY;
    },
    executeLogic(entity, now) {
      if (entity.strategyTick <= now) entity.changeFSMState(EntityFreeFsm);
    },
  });

export const EntityPickupFsm = busy(7, Action.IDLE);
export const EntityCollectFsm = busy(8, Action.IDLE);
export const EntityDigCorpseFsm = busy(11, Action.IDLE);
export const EntityDigFsm = busy(12, Action.IDLE);
export const EntitySkillFsm = busy(13, Action.ATTACK);

export const EntityDeadFsm: EntityFSM = state(20, {
  enter: entity => (entity as { die?(): void }).die?.(),
});

const pushed = (id: number): EntityFSM =>
  state(id, {
    execute: (entity, ms) => entity.moveStep(ms),
    exit(entity) {
      entity.yeman = false;
    },
  });
/** Pushed by a charge, and charging. */
export const EntityForceMoveFsm = pushed(21);
export const EntityYeManFsm = pushed(22);
