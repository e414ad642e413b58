import { Capability } from '../../core/Capability';
import { currentMap } from '../../core/currentMap';
import { BEAST, MONSTER, NPC, PET, PLAYER } from '../../core/entityType';
import { GameDefine } from '../../core/GameDefine';
import { emIns, gd, ncm } from '../../core/live';
import type { Cell } from '../../data/MapGrid';
import { clock } from '../../engine/clock';
import { MapModel } from '../../net/modules/MapModel';
import { MoveModel } from '../../net/modules/MoveModel';
import { CommonUtils } from '../../util/CommonUtils';
import { Lang } from '../../util/Lang';
import type { DropEntity } from '../DropEntity';
import type { Entity } from '../Entity';
import { Decision, EntityFreeFsm, EntityMoveFsm, EntityPickupFsm, State, showStep } from '../fsm';
import type { Minion } from '../Minion';
import type { Monster } from '../Monster';
import type { Player } from '../Player';
import { Arms, PLAIN } from './Arms';
import { ArpgAI, checkClose, distance, lives } from './ArpgAI';
import { checkCompany } from './company';

/** Steps: how many cells, and pixels for a sixtieth of a second. */
const WALK = { kind: 1, speed: GameDefine.Walk_SPEED };
const RUN = { kind: 2, speed: GameDefine.RUN_SPEED };

/** Setting of the role: a skill is used again and again. */
const GOES_ON = 1200;

/** Fight modes that don't go by team or guild. */
const Mode = { peace: 0, justice: 3, sides: 13 } as const;

/** Pick-ups that the zone refuses are not tried again for a while. */
const BARRED = 3000;
/** So long it waits beside a plant for the zone. */
const ANSWER = 3000;

/** What every way of leading the own character has in common: walking, choosing, picking up, and who is near. */
export abstract class OwnAI extends ArpgAI {
  protected readonly arms = new Arms();
  /** An order to attack the selected one is under way. */
  attacking = false;
  private lastSkill = 0;
  /** When it asked for a plant, whoever decided then. */
  private static askedAt = 0;
  /** Players that the target key has gone through. */
  private tabs: string[] = [];
  /** Drops that could not be taken, and until when they are left alone. */
  private readonly barred = new Map<string, number>();

  /** False while the character can't do anything at all. */
  checkBase(entity: Entity): boolean {
    return !entity.isDead && entity.enabled && !gd.arpgInst.tiantiTimeOut;
  }

  /** What comes before everything else: a support that is due, and the joystick. None: the character may decide. */
  protected checkFirst(player: Player): number | null {
    if (!this.checkBase(player) || player.isBusy) return Decision.NOTHING;
    const support = this.arms.checkYYSJ(player);
    if (support && this.wantUseSkill(support, player, { x: player.gridX, y: player.gridY })) return Decision.SKILL;
    if (player.mabi) return Decision.NOTHING;
    if (this.checkJoyMove(player)) return Decision.MOVING;
    this.checkPanel(player);
    return null;
  }

  /** Somebody or something here keeps it. */
  isAtWork(entity: Entity): boolean {
    return this.attacking && !!this.targetOf(entity);
  }
  /** The player himself has chosen its foe. */
  protected obeys(entity: Entity): boolean {
    return this.isAtWork(entity);
  }
  /** A fight keeps it here. Where the story has led it, beasts never end: there only those do that the player has chosen. */
  isKept(entity: Entity): boolean {
    return this.asksForPlant || (gd.way.by === 'story' ? this.obeys(entity) : this.isAtWork(entity));
  }
  private get asksForPlant(): boolean {
    return !!gd.arpgInst.miningTargetUid && clock.now - OwnAI.askedAt < ANSWER;
  }

  /** Something lies there that it may take, also below a beast: that may step aside, or fall. */
  gathers(): boolean {
    return gd.bag.emptyItemGridCount > 0 && Object.values(emIns.getAllDrop()).some(drop => this.checkPick(drop));
  }

  override start(entity: Entity): void {
    entity.pathArr = null;
    if (entity.curFsm.getState() === State.idle) entity.changeFSMState(EntityFreeFsm);
  }
  override stop(entity: Entity): void {
    entity.pathArr = null;
    entity._dropTargetId = undefined;
  }

  /** The next decision follows at once, so that walking never halts at a cell border. */
  override moveComplete(entity: Entity): void {
    const drop = this.dropBelow(entity);
    if (drop) drop.dropObject.pickcount = 1;
    if (this.checkBase(entity)) this.check(entity);
  }

  override wantsToWalk(): boolean {
    return gd.map.autoMoveDir >= 0 || gd.map.lastTouchedPoint !== null;
  }

  override die(entity: Entity): void {
    emIns.selectEntity();
    gd.skill.arpgNextSkill = 0;
    delete gd.arpgInst.attacketRole[entity.uid];
    entity.pathArr = null;
  }

  // Walking

  /** Looks for the way to a cell; without `standOn` it ends beside it. True when there is one. */
  preMovePoint(x: number, y: number, standOn = true): boolean {
    const { firstPlayer } = emIns;
    if (!firstPlayer) return false;
    const path = gd.map.findPath(firstPlayer.gridX, firstPlayer.gridY, x, y, standOn);
    firstPlayer.pathArr = path.length > 0 ? path : null;
    return path.length > 0;
  }

  /** Goes to a cell, or beside it. */
  visit(entity: Entity, x: number, y: number, standOn: boolean): void {
    gd.map.lastTouchedPoint = null;
    if (this.findWay(entity, x, y, standOn)) this.obey(entity);
  }

  /**
   * Looks for the way to a cell, or to somebody's side. Who stands behind a counter is spoken to from before it, and the mark of a beast
   * may lie on a rock: there it goes as near as can be.
   */
  private findWay(entity: Entity, x: number, y: number, standOn: boolean): boolean {
    if (this.preMovePoint(x, y, standOn)) return true;
    const { gridX, gridY } = entity;
    const reach = GameDefine.NPC_PANEL_DIR;
    if ((standOn && !gd.way.to.monster) || checkClose(x, y, gridX, gridY, reach)) return false;
    const sides = Array.from({ length: 2 * reach + 1 }, (_, at) => at - reach);
    const far = (cell: Cell) => Math.hypot(cell.x - gridX, cell.y - gridY);
    const places = sides.flatMap(dx => sides.map(dy => ({ x: x + dx, y: y + dy }))).sort((a, b) => far(a) - far(b));
    // Only one more search: where a crowd bars the way each of them looks at the whole map.
    const place = places.find(cell => gd.map.isOpenFrom(gridX, gridY, cell.x, cell.y));
    return !!place && this.preMovePoint(place.x, place.y);
  }

  /** Picks a drop up: at once when it lies below the feet. */
  fetch(entity: Entity, drop: DropEntity): void {
    if (distance(entity, drop) > 0) return this.visit(entity, drop.gridX, drop.gridY, true);
    if (entity.curFsm === EntityFreeFsm && this.checkPick(drop)) entity.changeFSMState(EntityPickupFsm, 50);
  }

  /** An order has come: who isn't busy follows it at once. */
  obey(entity: Entity): void {
    currentMap()?.stopDelayFindPath(); // an interrupted way is not taken up again
    if (entity.curFsm.getState() === State.idle) entity.changeFSMState(EntityFreeFsm);
    if (entity.curFsm === EntityFreeFsm) this.check(entity);
  }

  /** Goes on with the path, round whoever has stepped onto it. Who is rooted keeps it for later. */
  doMovePoint(entity: Entity): boolean {
    if (entity.dingshen) return false;
    if (this.takeStep(entity)) return true;
    const goal = entity.pathArr?.at(-1);
    if (goal && this.preMovePoint(goal.x, goal.y) && this.takeStep(entity)) return true;
    entity.pathArr = null;
    return false;
  }

  /** Takes the next step of the path: two cells in one direction are run at once. */
  private takeStep(entity: Entity): boolean {
    const { pathArr: path, gridX, gridY } = entity;
    const [cell, next] = path ?? [];
    if (!cell) return false;
    const straight = next && next.x - cell.x === cell.x - gridX && next.y - cell.y === cell.y - gridY;
    const runs = straight && !entity.conntRun && this.step(entity, next);
    if (!runs && !this.step(entity, cell)) return false;
    path!.splice(0, runs ? 2 : 1);
    return true;
  }

  /** One step in a facing, as joystick and keys ask for it. */
  findOnePath(entity: Entity, facing: number, kind = 2): boolean {
    if (entity.dingshen) return false;
    if (entity.conntRun) {
      kind = 1;
      ncm.err(Lang.get('您处于减速状态!'));
    }
    const cell = gd.map.caluOnePath(entity.gridX, entity.gridY, facing, kind);
    return cell !== null && this.step(entity, cell);
  }

  private step(entity: Entity, cell: Cell): boolean {
    if (entity.dingshen || !gd.map.checkCanStand(cell.x, cell.y)) return false;
    const far = Math.max(Math.abs(cell.x - entity.gridX), Math.abs(cell.y - entity.gridY));
    const { kind, speed } = far > 1 && !entity.conntRun ? RUN : WALK;
    entity.setPosition(cell.x, cell.y);
    entity.prepareToMove(cell.x, cell.y, speed, true, kind);
    if (kind === 2) MoveModel.ins().send2(cell.x, cell.y);
    else MoveModel.ins().send1(cell.x, cell.y);
    if (entity.curFsm === EntityMoveFsm) showStep(entity);
    else entity.changeFSMState(EntityMoveFsm);
    return true;
  }

  /** The joystick is held. */
  protected checkJoyMove(entity: Entity): boolean {
    const { autoMoveDir, autoMoveStep } = gd.map;
    if (autoMoveDir < 0) return false;
    currentMap()?.stopDelayFindPath();
    entity.pathArr = null;
    gd.way.lead();
    gd.skill.clearNextSkill();
    return this.findOnePath(entity, autoMoveDir, autoMoveStep);
  }

  /** Sets out for the cell that was touched, or to the side of whom it shall meet. */
  protected checkTouched(entity: Entity): boolean {
    const touched = gd.map.lastTouchedPoint;
    if (!touched) return false;
    gd.map.lastTouchedPoint = null;
    return this.findWay(entity, touched.x, touched.y, !gd.way.to.npc) && this.doMovePoint(entity);
  }

  /** One step nearer to somebody: only one, since the target moves, too. */
  protected approach(player: Player, target: Entity): number {
    if (player.dingshen) return Decision.NOTHING;
    const sets = this.preMovePoint(target.gridX, target.gridY, false) && this.doMovePoint(player);
    player.pathArr = null;
    return sets ? Decision.MOVING : Decision.NOTHING;
  }

  /** Goes to a plant, an ore or a corpse, and gathers it. */
  protected gather(player: Player, target: Entity): number {
    if (distance(player, target) > 1) return this.approach(player, target);
    this.attacking = false;
    const asked = gd.arpgInst.miningTargetUid?.equals(target.realUid);
    if (asked && this.asksForPlant) return Decision.NOTHING;
    // The zone says nothing, or there was nothing to ask for: nobody stands there for ever.
    if (asked) gd.arpgInst.stopMinig();
    else gd.cangbaotu.sendCaiji(target.realUid, (target as Monster).config);
    if (!gd.arpgInst.miningTargetUid) emIns.selectEntity();
    OwnAI.askedAt = clock.now;
    return Decision.NOTHING;
  }

  // Whom to fight

  /** True when an entity can't be a target: the own side, the dead, what nobody sees. */
  checkContinue(entity: Entity): boolean {
    return !entity.inView || this.spares(entity);
  }
  /** The same for somebody who was chosen already, and may have left the screen since. */
  private spares(entity: Entity): boolean {
    if (entity.isDead) return !this.mayGather(entity);
    // Monsters that are only not drawn, for a calmer picture, are fought all the same.
    const isHidden = entity.entityType !== MONSTER && entity.getHideDisplay();
    return entity.mine || entity.entityType === NPC || isHidden || !this.mayFight(entity);
  }

  /** The fight mode decides which players are enemies, and with them their beasts. In peace it spares all pets as well. */
  private mayFight(entity: Entity): boolean {
    const { entityType, gridX, gridY } = entity;
    if (![PLAYER, BEAST, PET].includes(entityType)) return true;
    const { fightModel } = gd.arpgInst;
    if (fightModel === Mode.peace || gd.map.isSafe(gridX, gridY)) return false;
    const player = entityType === PLAYER ? (entity as Player) : this.masterOf(entity as Minion);
    if (!player) return true;
    const { punishmentNum, criminal, allianceGroup } = player.playerObject;
    switch (fightModel) {
      case Mode.justice:
        return punishmentNum !== 0 || criminal;
      case Mode.sides:
        return !allianceGroup || allianceGroup !== emIns.firstPlayer?.playerObject.allianceGroup;
      default:
        return !player.isFriend();
    }
  }

  private masterOf({ monsterObject }: Minion): Player | undefined {
    return this.world.getAllPlayer()[String(monsterObject.masterId)];
  }

  /** The next player for the target key: each once, then from the beginning. */
  tabSelectPlayer(onlyLiving = false, notOwnGuild = false): Player | null {
    const own = gd.player.unionid?.toString();
    const fits = (player: Player) =>
      !this.checkContinue(player) &&
      !(onlyLiving && !lives(player)) &&
      !(notOwnGuild && own !== undefined && player.playerObject.unionId?.toString() === own);
    return this.nextOf(Object.values(emIns.getAllPlayer()).filter(fits));
  }
  tabSelectMonster(): Monster | null {
    return this.nextOf(Object.values(emIns.getAllMonster()).filter(monster => !this.checkContinue(monster) && !this.checkIsCJ(monster)));
  }
  private nextOf<T extends Entity>(fitting: T[]): T | null {
    let next = fitting.find(one => !this.tabs.includes(one.uid));
    if (!next) {
      this.tabs = [];
      next = fitting[0];
    }
    if (!next) return null;
    this.tabs.push(next.uid);
    emIns.selectEntity(next.uid);
    return next;
  }

  /** The nearest player that may be attacked, else the nearest monster. */
  findAttEnemy(entity: Entity | undefined = emIns.firstPlayer): Entity | null {
    if (!entity) return null;
    let nearest: Entity | null = null;
    let bound = 9999;
    for (const player of Object.values(emIns.getAllPlayer())) {
      const far = Math.abs(player.x - entity.x) + Math.abs(player.y - entity.y);
      if (far >= bound || this.checkContinue(player)) continue;
      bound = far;
      nearest = player;
    }
    return nearest ?? this.findEnemy(entity, 0);
  }

  /** The nearest monster, or plant, of one kind that lives; without it the nearest that fights. A boss comes before the others. */
  findEnemy(entity: Entity, monsterId = 0): Entity | null {
    const isWanted = (monster: Monster) =>
      monsterId ? monster.config.id === monsterId && monster !== gd.arpgInst.harvested : !this.checkIsCJ(monster);
    const fits = Object.values(emIns.getAllMonster()).filter(
      monster => !monster.isDead && !this.checkContinue(monster) && isWanted(monster),
    );
    const far = (monster: Monster) => distance(entity, monster) - (monster.config.isBoss === 1 ? 4 : 0);
    return fits.reduce<Monster | null>((best, one) => (best && far(best) <= far(one) ? best : one), null);
  }

  checkIsCJ(entity: Entity): boolean {
    return CommonUtils.checkIsCJ(entity as Monster);
  }
  /** Plants and ores at any time, corpses from the day on that the zone has told. */
  mayGather(entity: Entity): boolean {
    return this.checkIsCJ(entity) && (!entity.isDead || gd.arpgInst.checkCJCorpse());
  }

  /** The skill that the player has used last, if he wants the fight to go on with it. */
  protected get kept(): number {
    return gd.player.getSetState(GOES_ON) ? this.lastSkill : 0;
  }

  /** Casts a skill that the player has chosen: at a cell, at the target, or as soon as it can reach. */
  WaiuseSkill(skillId: number, cell?: Cell): void {
    const { firstPlayer } = emIns;
    if (!firstPlayer || !this.checkBase(firstPlayer) || firstPlayer.mabi) return;
    if (!cell && Capability.mobileUI && !this.targetOf(firstPlayer) && this.arms.needsTarget(skillId))
      emIns.selectEntity(this.findAttEnemy(firstPlayer)?.uid);
    this.lastSkill = this.arms.needsTarget(skillId) ? skillId : 0;
    this.attacking ||= this.kept > 0;
    // Who has a foe goes to him; the mouse only aims where there is none. A finger always means the place.
    const aim = this.lastSkill && this.targetOf(firstPlayer) && !Capability.mobileUI ? undefined : cell;
    if (this.wantUseSkill(skillId, firstPlayer, aim)) return;
    if (this.lastSkill && !aim && !this.targetOf(firstPlayer)) ncm.err('当前没有可攻击目标！！！');
    gd.skill.arpgNextSkill = skillId;
    gd.skill.arpgNextSkillPoint = aim ? [aim.x, aim.y] : [];
    if (aim && Capability.mobileUI && this.arms.islearnAndCDMP(skillId)) this.comeNear(firstPlayer, aim, this.arms.reach(skillId));
  }

  /** Sets out for where a skill reaches its place; the next order leads elsewhere. Where nobody gets, the skill is forgotten. */
  private comeNear(player: Player, { x, y }: Cell, reach: number): void {
    gd.way.lead();
    gd.map.lastTouchedPoint = null;
    if (!this.preMovePoint(x, y, false)) return gd.skill.clearNextSkill();
    const path = player.pathArr!;
    path.length = 1 + path.findIndex(cell => checkClose(cell.x, cell.y, x, y, reach));
    this.obey(player);
  }

  /** Strikes towards a point of the map without a step. */
  shiftAttack(x: number, y: number): void {
    const { firstPlayer } = emIns;
    if (!firstPlayer || !this.checkBase(firstPlayer) || firstPlayer.mabi || !this.arms.islearnAndCDMP(PLAIN)) return;
    this.arms.cast(firstPlayer, PLAIN, undefined, gd.map.getBlockCellXY(x, y));
  }

  /** True when the skill was cast. */
  wantUseSkill(skillId: number, entity: Entity, cell?: Cell): boolean {
    if (!this.arms.islearnAndCDMP(skillId)) return false;
    const target = this.arms.needsTarget(skillId) ? this.targetOf(entity) : this.chosenBy(entity);
    const aim = cell ? { gridX: cell.x, gridY: cell.y } : target;
    if (this.arms.needsTarget(skillId) && (!aim || distance(entity, aim) > this.arms.reach(skillId))) return false;
    this.arms.cast(entity as Player, skillId, cell ? undefined : target, cell);
    return true;
  }

  /** The selected one: somebody to help, to look at, or to fight. */
  protected chosenBy({ _entityTargetId }: Entity): Entity | undefined {
    const chosen = _entityTargetId === undefined ? undefined : emIns.getEntity(_entityTargetId);
    return chosen && chosen.entityType !== NPC && (lives(chosen) || this.mayGather(chosen)) ? chosen : undefined;
  }
  /** The selected one, unless it is spared. */
  protected targetOf(entity: Entity): Entity | undefined {
    const chosen = this.chosenBy(entity);
    return chosen && !this.spares(chosen) ? chosen : undefined;
  }

  /** A skill that waits for its turn: it is cast as soon as its target is in reach. */
  protected checkNextSkill(entity: Entity): boolean {
    const { skill } = gd;
    skill.takeGuard();
    const id = Number(skill.arpgNextSkill) || 0;
    if (id <= 0) return false;
    const [x, y] = skill.arpgNextSkillPoint;
    const waits = this.arms.islearnAndCDMP(id) && (!this.arms.needsTarget(id) || x !== undefined || this.targetOf(entity) !== undefined);
    if (!this.wantUseSkill(id, entity, x === undefined ? undefined : { x, y: y! }) && waits) return false;
    skill.clearNextSkill();
    return true;
  }

  // Drops

  protected dropBelow({ gridX, gridY }: Entity): DropEntity | undefined {
    return Object.values(emIns.getAllDrop()).find(drop => drop.gridX === gridX && drop.gridY === gridY);
  }
  override checkPick(drop: DropEntity): boolean {
    return (this.barred.get(drop.uid) ?? 0) <= clock.now && gd.setting.checkPick(drop);
  }
  override pickUp(entity: Entity): void {
    const drop = this.dropBelow(entity);
    entity._dropTargetId = undefined;
    if (!drop || !this.checkPick(drop)) return;
    this.leave(drop);
    MapModel.ins().send69([drop.realUid]);
  }
  /** It goes for other drops for a while. */
  protected leave(drop: DropEntity): void {
    this.barred.set(drop.uid, clock.now + BARRED);
    if (this.barred.size > 50) for (const [uid, until] of this.barred) if (until <= clock.now) this.barred.delete(uid);
  }

  // Who is near

  /** NPCs and tombs that the character has come to. True when a dialog has opened. */
  checkPanel(entity: Entity): boolean {
    return checkCompany(entity);
  }
  /** Whoever was speaking is out of sight. What he has said for the story he says again. */
  override closeNPCDialog(_always: boolean): void {
    if (gd.way.by === 'story' && gd.task.speaks) gd.way.follow();
    gd.arpgInst.closeNPCDialog();
  }

  /** The nearest drop that may be taken, by the way to it. */
  checkDropSort(entity: Entity): { target: DropEntity }[] {
    return Object.values(emIns.getAllDrop())
      .filter(drop => this.checkPick(drop) && gd.map.checkCanStand(drop.gridX, drop.gridY))
      .map(target => ({ target, far: distance(entity, target) }))
      .sort((a, b) => a.far - b.far);
  }
}
