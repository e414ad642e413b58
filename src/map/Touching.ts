import { GameDefine } from '../core/GameDefine';
import { emIns, gd, ncm, sceneManager } from '../core/live';
import { clock } from '../engine/clock';
import type { Touch } from '../engine/events';
import type { Entity } from '../scene/Entity';
import type { EntityManager } from '../scene/EntityManager';
import { facingTo } from '../scene/fsm';
import type { GameSceneManager } from './GameSceneManager';

const { MAP_GRID_WIDTH, MAP_GRID_HEIGHT } = GameDefine;
/** A held finger leads the character on, so often. */
const HOLD = 100;

const scene = () => sceneManager as unknown as GameSceneManager;

/** Turns touches on the scene into orders: who is touched, or where to go. */
export class Touching {
  private timer = 0;
  private point = { x: 0, y: 0 };

  listen(): void {
    scene().root.on('begin', this.begin, this).on('move', this.move, this).on('end', this.end, this).on('cancel', this.end, this);
  }

  forget(): void {
    scene().root?.off('begin', this.begin, this).off('move', this.move, this).off('end', this.end, this).off('cancel', this.end, this);
    this.stop();
  }

  private stop(): void {
    clock.cancel(this.timer);
    this.timer = 0;
  }

  private begin(touch: Touch): void {
    if (gd.arpgInst.tiantiTimeOut) return;
    this.stop();
    gd.map.joyEnd = false;
    this.move(touch);
    if (!this.hitTestDown(this.point.x, this.point.y)) this.clickSpace();
    this.timer = clock.every(HOLD, () => (gd.map.joyEnd ? this.stop() : this.clickSpace()));
  }

  private move(touch: Touch): void {
    this.point = scene().toWorld(touch.stageX, touch.stageY);
  }

  private end(): void {
    this.stop();
  }

  /** Somebody under the finger becomes the target. */
  private hitTestDown(x: number, y: number): boolean {
    const entities = emIns as unknown as EntityManager;
    let hit: Entity | undefined;
    for (const entity of entities.getAllEntity())
      if (entity !== (entities.firstPlayer as unknown) && !entity.isDead && entity.hitTest(x, y) && (!hit || entity.y > hit.y))
        hit = entity;
    entities.mouseRole = hit;
    if (!hit) return false;
    if (hit.entityType === 3 || hit.entityType === 5) gd.map.lastTouchedPoint = { x: hit.gridX, y: hit.gridY };
    if (hit.entityType !== 3) entities.selectEntity(hit.uid);
    return true;
  }

  /** One step towards the finger; only where that way is blocked a path around it. */
  private clickSpace(): void {
    const player = emIns.firstPlayer as unknown as Entity | undefined;
    if (!player || player.dingshen || player.mabi || player.isDead) return ncm.err('当前状态无法移动！！');
    const cell = { x: Math.floor(this.point.x / MAP_GRID_WIDTH), y: Math.floor(this.point.y / MAP_GRID_HEIGHT) };
    const far = Math.max(Math.abs(cell.x - player.gridX), Math.abs(cell.y - player.gridY));
    if (far === 0) return;
    player.pathArr = null;
    const facing = facingTo(this.point.x - player.x, this.point.y - player.y);
    const next = gd.map.caluOnePath(player.gridX, player.gridY, facing, far > 2 && !player.conntRun ? 2 : 1);
    gd.map.lastTouchedPoint = next ?? cell;
  }
}
