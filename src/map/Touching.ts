import { FIGHTS, FOLLOWS_CART, MANUAL, WALKS_THEN_FIGHTS } from '../core/autoFight';
import { Capability } from '../core/Capability';
import { currentMap } from '../core/currentMap';
import { BEAST, DROP, MONSTER, NPC, PET, PLAYER } from '../core/entityType';
import { GameDefine } from '../core/GameDefine';
import { PcKeyBoardEvent, PcKeyBoardManager } from '../core/keyboard';
import { emIns, gd, mStage, ncm, sceneManager } from '../core/live';
import { Vars } from '../core/settings';
import { E_LookOtherPlayer_From } from '../data/E_LookOtherPlayer_From';
import type { Cell } from '../data/MapGrid';
import { clock } from '../engine/clock';
import type { Touch } from '../engine/events';
import type { OwnAI } from '../scene/ai/OwnAI';
import type { DropEntity } from '../scene/DropEntity';
import type { Entity } from '../scene/Entity';
import type { Npc } from '../scene/Npc';
import type { Player } from '../scene/Player';
import { DragManager } from '../ui/DragManager';
import { DirectionUtil } from '../util/geometry';
import { Lang } from '../util/Lang';
import type { GameSceneManager } from './GameSceneManager';

const { MAP_GRID_WIDTH, MAP_GRID_HEIGHT } = GameDefine;
/** A held finger leads the character on, so often. */
const HOLD = 100;
const RIGHT_BUTTON = 2;
/** The player may lead the character while it fights by itself. */
const LEADS_IN_FIGHT = 1301;

/** Turns touches on the scene into orders for the own character: whom to attack or visit, or where to go. */
export class Touching {
  private timer = 0;
  private looking = 0;
  /** The finger stayed: the character follows it. */
  private leads = false;
  /** The finger shows a skill where to strike. */
  private aims = false;
  /** Where the finger is on the stage that touched the scene last. The map moves below it. */
  private finger = { id: -1, x: 0, y: 0 };

  private get scene(): GameSceneManager {
    return sceneManager as GameSceneManager;
  }

  listen(): void {
    this.scene.root.on('begin', this.begin, this).on('move', this.move, this);
    mStage.on('begin', this.keepButton, this).on('end', this.end, this).on('cancel', this.end, this);
    PcKeyBoardManager.on(PcKeyBoardEvent.PCKeyDown, this.keepKeys, this);
    if (!Capability.mobileUI) this.looking = clock.every(HOLD, () => this.look());
    PcKeyBoardManager.on(PcKeyBoardEvent.PCKeyUp, this.keepKeys, this);
  }

  forget(): void {
    this.scene.root.off('begin', this.begin, this).off('move', this.move, this);
    mStage.off('begin', this.keepButton, this).off('end', this.end, this).off('cancel', this.end, this);
    PcKeyBoardManager.off(PcKeyBoardEvent.PCKeyDown, this.keepKeys, this);
    PcKeyBoardManager.off(PcKeyBoardEvent.PCKeyUp, this.keepKeys, this);
    clock.cancel(this.looking);
    this.stop();
  }

  /** People walk below a mouse that rests: who is there is looked up on a beat. */
  private look(): void {
    const { touches } = mStage;
    const { root } = this.scene;
    let at = touches.hovered;
    while (at && at !== root) at = at.parent;
    if (!at) return void (touches.hovered && this.light(undefined));
    const { x, y } = this.scene.toWorld(touches.x, touches.y);
    root.handCursor = !!this.hitTest(x, y);
    touches.showPointer();
  }

  private keepButton(): void {
    gd.arpgInst.clickType = Capability.mobileUI ? -1 : mStage.touches.button;
  }
  private keepKeys({ shiftKey, ctrlKey }: KeyboardEvent): void {
    Object.assign(gd.arpgInst, { shiftKey, ctrlKey });
  }

  private stop(): void {
    clock.cancel(this.timer);
    this.timer = 0;
  }

  /** A tap acts at once; a finger that stays leads the character on. */
  private begin(touch: Touch): void {
    const { arpgInst, map } = gd;
    if (arpgInst.tiantiTimeOut || DragManager.instance._touchStatus) return;
    const { x, y } = this.scene.toWorld(touch.stageX, touch.stageY);
    // While one finger leads the character or aims, another one only chooses whom it touches.
    if ((this.timer || this.aims) && touch.id !== this.finger.id) return void this.hitTestDown(x, y);
    this.stop();
    currentMap()?.stopDelayFindPath();
    map.joyEnd = false;
    this.follow(touch);
    if (arpgInst.getShiftKey()) return emIns.firstPlayer?.ai?.shiftAttack(x, y);
    if (this.aim() || this.hitTestDown(x, y)) return;
    // The joystick leads already.
    if (map.autoMoveDir >= 0) return;
    // A tap on the ground ends the fight: the character goes there and stays.
    const { firstPlayer } = emIns;
    if (firstPlayer?.ai) firstPlayer.ai.attacking = false;
    gd.skill.clearNextSkill();
    this.clickSpace();
    this.timer = clock.every(HOLD, () => this.leadOn());
  }

  private leadOn(): void {
    if (gd.map.joyEnd) return this.stop();
    this.leads = true;
    this.clickSpace(true);
  }

  private move(touch: Touch): void {
    if (touch.id !== this.finger.id) return;
    this.follow(touch);
    this.aim();
  }
  private follow({ id, stageX, stageY }: Touch): void {
    this.finger = { id, x: stageX, y: stageY };
  }

  /** A finger that has led the character lets it stop with the present step. */
  private end({ id }: Touch): void {
    if (id !== this.finger.id) return;
    this.stop();
    if (this.leads) gd.map.lastTouchedPoint = null;
    // The next touch leads the character again.
    if (this.aims) gd.skill.usingSkillid = -1;
    this.leads = this.aims = false;
    emIns.mouseRole?.setMouseFilter(null);
  }

  private get cell(): Cell {
    const { x, y } = this.scene.toWorld(this.finger.x, this.finger.y);
    return { x: Math.floor(x / MAP_GRID_WIDTH), y: Math.floor(y / MAP_GRID_HEIGHT) };
  }

  /** On phones a skill waits for the place where it shall strike. */
  private aim(): boolean {
    const { usingSkillid } = gd.skill;
    if (usingSkillid <= 0 || !Capability.mobileUI || gd.map.joyEnd) return false;
    this.aims = true;
    emIns.firstPlayer?.ai?.WaiuseSkill(usingSkillid, this.cell);
    return true;
  }

  /** Somebody under the finger: true when the touch was meant for them. */
  hitTestDown(x: number, y: number): boolean {
    const { arpgInst, map, task } = gd;
    const hit = this.hitTest(x, y);
    const player = emIns.firstPlayer;
    if (!player || player.isDead) {
      hit?.setMouseFilter(null);
      emIns.mouseRole = undefined;
      return false;
    }
    if (!hit || hit === player) return false;
    if (hit.entityType === PLAYER && arpgInst.ctrlKey && arpgInst.clickType === RIGHT_BUTTON) {
      gd.chat.sendGetPlayerInfo(hit.realUid, E_LookOtherPlayer_From.chat_menu);
      return true;
    }
    if (hit.entityType === DROP) {
      task.endQuestion();
      this.lead(player).fetch(player, hit as DropEntity);
      return true;
    }
    if (hit.entityType === NPC) {
      const ai = this.lead(player);
      gd.way.lead((hit as Npc).mapnpcid);
      task.endQuestion();
      emIns.selectEntity(hit.uid);
      ai.visit(player, hit.gridX, hit.gridY, false);
      return true;
    }
    const declined = player.ai.checkContinue(hit);
    if (hit.entityType === PLAYER && map.config?.clickPb === 1 && declined) return false;
    emIns.selectEntity(hit.uid);
    if (!declined) this.lead(player).attack(hit.uid);
    return true;
  }

  /** The player gives an order: a walk on which the character was sent ends with it, and so does a visit. */
  private lead(player: Player): OwnAI {
    gd.way.lead();
    if ([WALKS_THEN_FIGHTS, FOLLOWS_CART].includes(gd.arpgInst.autoFightType ?? MANUAL)) gd.arpgInst.setAutoFight(MANUAL);
    return player.ai;
  }

  /** The one in front of all others below a point. What lies in the same cell goes first, but not before a beast that lives. */
  private hitTest(x: number, y: number): Entity | undefined {
    const { firstPlayer } = emIns;
    // Nobody touches the dead, but for those that can be searched.
    const isThere = (entity: Entity) => !entity.isDead || firstPlayer?.ai?.mayGather(entity);
    // The own pet stands in nobody's way.
    const isOwnPet = ({ mine, entityType }: Entity) => mine && (entityType === BEAST || entityType === PET);
    let body: Entity | undefined;
    let drop: DropEntity | undefined;
    for (const entity of emIns.getAllEntity()) {
      if (entity.isFirst || isOwnPet(entity) || !isThere(entity) || !entity.hitTest(x, y)) continue;
      if (entity.entityType === DROP) drop = drop && drop.y >= entity.y ? drop : (entity as DropEntity);
      else body = body && body.y >= entity.y ? body : entity;
    }
    const hit = drop && (!body || this.isBefore(drop, body)) ? drop : body;
    this.light(hit);
    return hit;
  }
  /** A grave covers what its boss has dropped: whoever may take that takes it before he searches the grave. */
  private isBefore(drop: DropEntity, body: Entity): boolean {
    if (body.isDead) return !!emIns.firstPlayer?.ai?.checkPick(drop);
    return drop.y > body.y || (drop.y === body.y && body.entityType !== MONSTER);
  }

  private light(hit: Entity | undefined): void {
    const world = emIns;
    world.mouseRole?.setMouseFilter(null);
    world.mouseRole = hit;
    hit?.setMouseFilter('light');
  }

  /** One step towards the finger; only where that way is blocked a path around it. */
  clickSpace(repeat = false): void {
    const player = emIns.firstPlayer;
    if (!player || player.dingshen || player.mabi || player.isDead) {
      if (!repeat) ncm.err(Lang.get('当前状态无法移动！！'));
      return;
    }
    const { arpgInst, map, skill } = gd;
    if (arpgInst.autoFightType === FIGHTS && !gd.player.getSetState(LEADS_IN_FIGHT)) return;
    const { cell } = this;
    const far = Math.max(Math.abs(cell.x - player.gridX), Math.abs(cell.y - player.gridY));
    if (far === 0) return;
    const ai = this.lead(player);
    player.pathArr = null;
    if (repeat && player.isMove) skill.clearNextSkill();
    const facing = DirectionUtil.getForwardByGridXY(player.gridX, player.gridY, cell.x, cell.y);
    map.lastTouchedPoint = map.caluOnePath(player.gridX, player.gridY, facing, this.runs(player, far) ? 2 : 1) ?? cell;
    ai.obey(player);
  }

  private runs({ conntRun }: Player, far: number): boolean {
    return !conntRun && (Vars.weiduan ? gd.arpgInst.clickType === RIGHT_BUTTON : far > 2);
  }
}
