import { FIGHTS, WALKS_THEN_FIGHTS } from '../core/autoFight';
import { BEAST, MONSTER, PET } from '../core/entityType';
import { GameDefine } from '../core/GameDefine';
import { cm, emIns, gd, sounds } from '../core/live';
import { present } from '../core/present';
import { clock } from '../engine/clock';
import type { In } from '../net/records';
import type { AnimalEntity } from '../scene/AnimalEntity';
import { AIManager } from '../scene/ai/AIManager';
import { cellCenter, type Entity } from '../scene/Entity';
import { fileOffset } from '../scene/effects/playEffect';
import { SceneEffectManager } from '../scene/effects/SceneEffectManager';
import { EntityForceMoveFsm, EntityFreeFsm, type EntityFSM, EntityMoveFsm, EntityYeManFsm, showStep } from '../scene/fsm';
import type { ARPGInstanceBase } from './ARPGInstanceBase';
import { find } from './find';

const { Walk_SPEED, RUN_SPEED, MWalk_SPEED, Minion_SPEED } = GameDefine;
const CHARGE_SPEED = 10;
const CHARGE_SOUND = 10501;
const MINIONS = [BEAST, PET];

/** How the zone moved somebody: a refused step goes back, a shift of the fight says nothing. */
const TAKEN_BACK = 1;
const SHIFTED = -1;
/** A walk that the zone has interrupted goes on after this. */
const RESUME = 500;
const ARRIVAL = 200;
const ARRIVES = 451;

/** The speed of a step in pixels for a sixtieth of a second. */
function speedOf({ entityType }: Entity, mode: number): number {
  if (entityType === MONSTER) return mode === 1 ? MWalk_SPEED : 2 * MWalk_SPEED;
  if (MINIONS.includes(entityType)) return Minion_SPEED;
  return mode === 2 ? RUN_SPEED : Walk_SPEED;
}

/** The flash in which somebody comes. */
export function playArrival(entity: Entity): void {
  const { x, y } = fileOffset(cm.effect[ARRIVES], -40, 130);
  SceneEffectManager.Instance.addEntityEffect(entity, ARRIVES, x, y, { loop: 1 });
  sounds?.playSound(10);
}

/** What the zone tells about steps and jumps. */
export const movement = {
  /** Somebody else takes a step; who has fallen behind hurries. */
  moveTo({ lid, x, y }: In<68004>, mode = 1): void {
    const entity = find(lid);
    if (!entity) return;
    if (entity.isFirst) return entity.setPosition(x, y);
    // Its cell is already the goal of its last step: how far behind it is shows where it is drawn.
    const at = gd.map.getBlockCellXY(entity.x, entity.y);
    const far = Math.max(Math.abs(at.x - x), Math.abs(at.y - y));
    const hurry = far <= 2 ? 1 : mode === 1 ? far : far / 2;
    entity.setPosition(x, y);
    entity.prepareToMove(x, y, speedOf(entity, mode) * hurry, false, mode);
    if (entity.curFsm === EntityMoveFsm) showStep(entity);
    else entity.changeFSMState(EntityMoveFsm);
  },

  changeDir({ lid, dir }: In<68008>): void {
    const entity = find(lid) as Partial<AnimalEntity> | undefined;
    entity?.setAction?.(entity.action!, dir);
  },

  /** The zone puts somebody somewhere else. */
  changePosition(this: ARPGInstanceBase, record: In<67011>): void {
    const { lid, x, y, moveBack } = record;
    const entity = find(lid);
    if (!entity) return console.log('没获取到Entity', record);
    const { isFirst, pathArr, gridX, gridY } = entity;
    const { arpgInst } = gd;
    const point = cellCenter(x, y);
    entity.movePostion = entity.pathArr = null;
    entity.isMove = false;
    entity.setPosition(x, y);
    entity.setPixelPosition(point.x, point.y);
    if (moveBack !== SHIFTED && !(isFirst && moveBack === TAKEN_BACK)) {
      const key = entity.uid;
      if (entity.mine && emIns.getAllMinion()[key]) clock.after(ARRIVAL, () => this.greetMinion(key));
      arpgInst.viewChanged();
      if (isFirst) AIManager.getAI(3).carriedOff(entity);
    }
    // A new order comes before the way that was interrupted.
    const goesOn = isFirst && arpgInst.autoFightType !== FIGHTS && !gd.map.lastTouchedPoint;
    let goal = goesOn ? pathArr?.at(-1) : undefined;
    // Of the last step nothing is left in the way. It is tried once more, and not for ever: somebody may stand there.
    if (goesOn && pathArr?.length === 0 && moveBack === TAKEN_BACK) {
      const step = `${gridX},${gridY}`;
      const isNew = step !== this.refusedStep;
      this.refusedStep = isNew ? step : '';
      if (isNew) goal = { x: gridX, y: gridY };
    }
    if (goal) this.resumeLater(goal.x, goal.y);
    if (arpgInst.isDirectFly) {
      arpgInst.setAutoFight(FIGHTS);
      arpgInst.isDirectFly = false;
    }
    if (!entity.isDead) entity.changeFSMState(EntityFreeFsm);
    gd.player.hasMoved();
  },
  greetMinion(key: string): void {
    const minion = emIns.getAllMinion()[key];
    if (minion?.inView && !minion.getHideDisplay()) playArrival(minion);
  },

  resumeLater(this: ARPGInstanceBase, x: number, y: number): void {
    this.stopDelayFindPath();
    this.findPathTaskID = clock.after(RESUME, () => this.findPathDelay(x, y));
  },
  stopDelayFindPath(this: ARPGInstanceBase): void {
    clock.cancel(this.findPathTaskID);
    this.findPathTaskID = 0;
  },
  /** Goes on to where the own character was going, to hunt there when it was sent for a monster. */
  findPathDelay(this: ARPGInstanceBase, x: number, y: number): void {
    this.findPathTaskID = 0;
    if (gd.way.to.monster) gd.arpgInst.setAutoFight(WALKS_THEN_FIGHTS);
    emIns.firstPlayer?.ai?.preMovePoint(x, y);
  },

  /** A charge pushes its targets and carries the attacker along. */
  ymcz({ attackerId, targetList, x, y }: In<69003>): void {
    for (const target of present(targetList)) push(find(target.targetId), target.x, target.y, EntityForceMoveFsm);
    const attacker = find(attackerId);
    if (!attacker) return;
    sounds?.playSound(CHARGE_SOUND);
    push(attacker, x, y, EntityYeManFsm);
    // The state that it leaves may have been a charge, too.
    attacker.yeman = !attacker.isDead;
  },
};

function push(entity: Entity | undefined, gridX: number, gridY: number, state: EntityFSM): void {
  if (!entity || entity.isDead) return; // the blow may have been the last one
  entity.prepareToMove(gridX, gridY, CHARGE_SPEED);
  entity.changeFSMState(state);
  entity.setPosition(gridX, gridY);
}
