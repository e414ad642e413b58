import { gd } from '../core/live';
import { clock } from '../engine/clock';
import { Action } from './AnimationType';
import type { Entity } from './Entity';

/** A state that any entity can be in. States hold nothing themselves: all entities share them. */
export interface EntityFSM {
  getState(): number;
  /** `parameter` is a time in milliseconds for states that end by themselves. */
  enter(entity: Entity, parameter: number): void;
  /** Once a frame, with the milliseconds since the last one. */
  execute(entity: Entity, ms: number): void;
  /** Once a logic tick. */
  executeLogic(entity: Entity, now: number): void;
  exit(entity: Entity): void;
}

/** Numbers that others ask for; the rest only have to differ. */
export const State = {
  free: 0,
  move: 1,
  idle: 6,
  pickup: 7,
  collect: 8,
  digCorpse: 11,
  dig: 12,
  skill: 13,
  dead: 20,
  pushed: 21,
  charge: 22,
} as const;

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

/** Here an entity with an AI asks what to do next. */
export const EntityFreeFsm: EntityFSM = state(State.free, {
  enter: entity => entity.rest(),
  executeLogic(entity) {
    if (!entity._entityAI) return;
    const decision = entity._entityAI.check(entity);
    const parks = decision === Decision.NOTHING && entity.curFsm === EntityFreeFsm && entity.idleInterval > 0;
    if (parks) entity.changeFSMState(EntityIdleFsm, entity.idleInterval);
  },
});

/** Carries out the prepared step. */
export const EntityMoveFsm: EntityFSM = state(State.move, {
  enter: entity => showStep(entity),
  execute: (entity, ms) => entity.moveStep(ms),
  executeLogic(entity, now) {
    if (!entity.movePostion && entity.strategyTick <= now) entity.changeFSMState(EntityFreeFsm);
  },
});

/** Shows the action and facing of the step that is under way; one that runs already takes up the new goal. */
export function showStep(entity: Entity): void {
  const move = entity.movePostion;
  if (!move) return;
  entity.isMove = true;
  entity.setAction(move.kind === 2 ? Action.RUN : Action.WALK, facingTo(move.x - entity.x, move.y - entity.y));
}

/** The facing towards a point that lies so many pixels away; -1 for the own place. Cells are wider than high. */
export function facingTo(dx: number, dy: number): number {
  if (!dx && !dy) return -1;
  return (Math.round(Math.atan2(dx, -dy * 1.5) / (Math.PI / 4)) + 8) % 8;
}

/** Rests for a while, or until there is somebody to fight. */
export const EntityIdleFsm: EntityFSM = state(State.idle, {
  enter(entity, ms) {
    entity.rest();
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

/** Does something for a while, or until somebody ends it when no time is given, and is free again. */
const busy = (id: number, parts: Partial<EntityFSM> = {}): EntityFSM =>
  state(id, {
    enter(entity, ms) {
      entity.strategyTick = ms > 0 ? clock.now + ms : Number.POSITIVE_INFINITY;
    },
    executeLogic(entity, now) {
      if (entity.strategyTick <= now) entity.changeFSMState(EntityFreeFsm);
    },
    ...parts,
  });

/** States in which a figure goes on with the same movement. */
export const WORKS: readonly number[] = [State.collect, State.digCorpse, State.dig];

/** Work that the player ends by walking on. */
const work = (id: number): EntityFSM => {
  const { enter, executeLogic } = busy(id);
  return busy(id, {
    enter(entity, ms) {
      enter(entity, ms);
      entity.setAction(Action.CAST, -1, true);
    },
    executeLogic(entity, now) {
      if (!entity._entityAI?.wantsToWalk(entity)) return executeLogic(entity, now);
      gd.arpgInst.stopMinig();
      entity.changeFSMState(EntityFreeFsm);
    },
  });
};

/** Bends down to a drop, which is asked for at the end. */
export const EntityPickupFsm = busy(State.pickup, { exit: entity => entity._entityAI?.pickUp(entity) });
export const EntityCollectFsm = work(State.collect);
export const EntityDigCorpseFsm = work(State.digCorpse);
export const EntityDigFsm = work(State.dig);
/** The blow itself was begun by whoever ordered it. */
export const EntitySkillFsm = busy(State.skill);

/** Lies until it relives. */
export const EntityDeadFsm: EntityFSM = state(State.dead, {
  enter: entity => (entity as Entity & { die?(): void }).die?.(),
});

const driven = (id: number): EntityFSM =>
  state(id, {
    enter: entity =>
      entity.setAction(Action.RUN, entity.movePostion ? facingTo(entity.movePostion.x - entity.x, entity.movePostion.y - entity.y) : -1),
    execute(entity, ms) {
      entity.moveStep(ms);
      if (!entity.movePostion) entity.changeFSMState(EntityFreeFsm);
    },
    exit(entity) {
      entity.yeman = false;
    },
  });
/** Pushed by a charge, and charging. */
export const EntityForceMoveFsm = driven(State.pushed);
export const EntityYeManFsm = driven(State.charge);
