import { emIns, gd } from '../../core/live';
import type { Cell } from '../../data/MapGrid';
import { MoveModel } from '../../net/modules/MoveModel';
import { cellCenter, type Entity } from '../Entity';
import { Decision, EntityMoveFsm, facingTo, showStep } from '../fsm';
import { EntityAI } from './EntityAI';

const WALK = { kind: 1, speed: 3.4 };
const RUN = { kind: 2, speed: 3.7 };

/** The own character in the player's hand: it walks where the finger or the joystick points. */
export class ArpgFirstPlayerAI extends EntityAI {
  override check(entity: Entity): number {
    if (entity.isDead || entity.mabi || entity.isBusy) return Decision.NOTHING;
    return this.nextStep(entity) ? Decision.MOVING : Decision.NOTHING;
  }

  /** The next step follows at once, so that walking never halts at a cell border. */
  override moveComplete(entity: Entity): void {
    if (!entity.isDead && !entity.mabi) this.nextStep(entity);
  }

  /** Sets out for the next cell: the joystick's, the touched one, or the next of a path. */
  private nextStep(entity: Entity): boolean {
    const touched = gd.map.lastTouchedPoint;
    if (touched) {
      gd.map.lastTouchedPoint = null;
      const near = Math.max(Math.abs(touched.x - entity.gridX), Math.abs(touched.y - entity.gridY)) <= 2;
      const straight = near && gd.map.caluOnePath(entity.gridX, entity.gridY, this.facing(entity, touched), 2);
      entity.pathArr =
        straight && straight.x === touched.x && straight.y === touched.y
          ? [touched]
          : gd.map.findPath(entity.gridX, entity.gridY, touched.x, touched.y);
    }
    const cell = entity.pathArr?.shift();
    if (!cell) return false;
    return this.step(entity, this.stretch(entity, cell));
  }

  /** Two cells in one direction are run in one step. */
  private stretch(entity: Entity, cell: Cell): Cell {
    const next = entity.pathArr?.[0];
    if (!next || entity.conntRun) return cell;
    const straight = next.x - cell.x === cell.x - entity.gridX && next.y - cell.y === cell.y - entity.gridY;
    return straight ? entity.pathArr!.shift()! : cell;
  }

  private facing(entity: Entity, cell: Cell): number {
    const { x, y } = cellCenter(cell.x, cell.y);
    return facingTo(x - entity.x, y - entity.y);
  }

  private step(entity: Entity, cell: Cell): boolean {
    if (entity.dingshen || !gd.map.checkCanStand(cell.x, cell.y)) {
      entity.pathArr = null;
      return false;
    }
    const far = Math.max(Math.abs(cell.x - entity.gridX), Math.abs(cell.y - entity.gridY));
    const { kind, speed } = far > 1 ? RUN : WALK;
    entity.setPosition(cell.x, cell.y);
    entity.prepareToMove(cell.x, cell.y, speed, true, kind);
    if (kind === 2) MoveModel.ins().send2(cell.x, cell.y);
    else MoveModel.ins().send1(cell.x, cell.y);
    if (entity.curFsm === EntityMoveFsm) showStep(entity);
    else entity.changeFSMState(EntityMoveFsm);
    return emIns.firstPlayer === (entity as never);
  }
}
