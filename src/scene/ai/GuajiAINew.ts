import { Item } from '../../config/item';
import { FIGHTS, MANUAL, WALKS_THEN_FIGHTS } from '../../core/autoFight';
import { tradeWindow } from '../../core/doors';
import { MONSTER, PLAYER } from '../../core/entityType';
import { cm, gd } from '../../core/live';
import { present } from '../../core/present';
import type { Cell } from '../../data/MapGrid';
import { clock } from '../../engine/clock';
import { DirectionUtil } from '../../util/geometry';
import type { DropEntity } from '../DropEntity';
import type { Entity } from '../Entity';
import { Decision, EntityPickupFsm } from '../fsm';
import type { Monster } from '../Monster';
import type { Player } from '../Player';
import type { MinimapRow } from '../rows';
import { distance } from './ArpgAI';
import { isCalling } from './company';
import { OwnAI } from './OwnAI';

const CAMP_MAP = 36;
const CAMP_WAIT = 30_000;
const ARENA = 31;
const GUILD_MAPS = [1027, 1028];
const WARLORD_MAP = 1028;
const MONSTERS_FIRST = 1;
const PLAYERS_FIRST = 2;
/** The side of those who have none in the war of gods and demons. */
const NO_SIDE = 3;
const PICKED_FIRST = 87;
const PICKED_FIRST_BEAM = 454;
/** How far it goes from the place where it was switched on, in cells. */
const LEASH = 12;

/** It has no target here, and sets out for one elsewhere. */
const HUNTS = Symbol('hunts');

/** So long it stands still for somebody to whom it was sent. */
const VISIT = 8000;

/** So long it looks for others when there is no way to somebody. */
const NO_WAY = 4000;

/** So long it fights alone before it calls again: the zone may have refused, for want of what a call costs. */
const CALLS_AGAIN = 5000;

/** So long it gathers what a boss has left. */
const GATHERS = 4000;

/** So long somebody stays selected whom the player only looks at. */
const LOOK = 8000;

/** Settings of the role: a step before a blow, for who thrusts and for who fights from afar; and the first thrust from there. */
const FOR_THRUSTS = 1203;
const FROM_AFAR = 1199;
const FIRST_THRUST = 1206;
const WARRIOR = 1;

/** Marks of monsters on the map; how much stronger they may be, and how near is no change of place. */
const MONSTERS = 1;
const DARES = 3;
const NEAR = 8;

const isTreasure = ({ dropObject: { dropdata: row } }: DropEntity): boolean =>
  Number(row[PICKED_FIRST as never]) === 1 || Number(row[Item.beam]) === PICKED_FIRST_BEAM;

/** Tells for how long something has been so. */
class Since {
  private begun = 0;
  /** Milliseconds since it began; 0 while it isn't so. */
  while(on: boolean): number {
    if (!on) this.begun = 0;
    else this.begun ||= clock.now;
    return on ? clock.now - this.begun : 0;
  }
  reset(): void {
    this.begun = 0;
  }
}

/** The own character fights by itself: it picks up, chooses targets by the rules of the map, and cruises from map to map. */
export class GuajiAINew extends OwnAI {
  hasEnemyInView = false;
  /** The cell around which it stays; none roams. */
  guajipoint: readonly [x: number, y: number] | null = null;
  /** The rest of the way to the next hunting ground, and those that were searched. */
  private way: Cell[] | null = null;
  private readonly searched = new Set<MinimapRow>();
  /** It has taken its place for the next blow. */
  private placed = false;
  private readonly guajitime = new Since();
  private readonly guajitime2 = new Since();
  private readonly bqgjtime = new Since();
  private readonly calltime = new Since();
  private readonly ownertime = new Since();
  private readonly looktime = new Since();
  /** Those to whom there was no way, and until when they are left alone. */
  private readonly beyond = new Map<string, number>();
  /** When its creature is called again, if it hasn't come. */
  private callsAgain = 0;
  /** Its life while it stands still. */
  private life = 0;
  /** Until when it looks for what the last boss has left. */
  private spoils = 0;
  /** Whom it has selected by itself. */
  private selected?: string;
  /** Whom it fights while the player looks at somebody else. */
  private foe: Entity | null = null;

  override start(entity: Entity): void {
    super.start(entity);
    this.way = null;
    this.placed = false;
    this.searched.clear();
    this.beyond.clear();
  }

  override checkContinue(entity: Entity): boolean {
    const isFar = entity.entityType === MONSTER && !this.isNear(entity);
    return isFar || (this.beyond.get(entity.uid) ?? 0) > clock.now || this.isComrade(entity) || super.checkContinue(entity);
  }

  /** Who fights on the same side of a war, whatever the fight mode says. */
  private isComrade(entity: Entity): boolean {
    const side = this.world.firstPlayer?.playerObject.league;
    return entity.entityType === PLAYER && !!side && side !== NO_SIDE && (entity as Player).playerObject.league === side;
  }

  override check(entity: Entity): number {
    const player = entity as Player;
    const first = this.checkFirst(player);
    if (first !== null) return first;
    if (this.waits(player)) return Decision.NOTHING;
    this.hasEnemyInView = true;
    const summon = clock.now >= this.callsAgain ? this.arms.missingSummon() : 0;
    if (summon && this.wantUseSkill(summon, player, { x: player.gridX, y: player.gridY })) {
      this.callsAgain = clock.now + CALLS_AGAIN;
      return Decision.SKILL;
    }
    const drop = this.chooseDrop(player);
    if (drop && drop.gridX === player.gridX && drop.gridY === player.gridY) {
      player.changeFSMState(EntityPickupFsm, 50);
      return Decision.PICKUP;
    }
    if (this.checkNextSkill(player)) return Decision.SKILL;
    if (this.checkTouched(player)) return Decision.MOVING;
    // A way that the player chose goes to its end.
    if (player.pathArr && this.doMovePoint(player)) return Decision.MOVING;
    const target = drop && this.leaves(player) ? null : this.chooseTarget(player);
    if (target === HUNTS) return Decision.NOTHING;
    player._dropTargetId = drop?.uid;
    this.hasEnemyInView = target !== null;
    if (target) gd.arpgInst.isAtkPlayer = target.entityType === PLAYER;
    const idle = !target && !drop;
    this.cruise(idle);
    if (this.bqgjtime.while(idle && gd.map.config?.cls === CAMP_MAP) > CAMP_WAIT) {
      this.bqgjtime.reset();
      gd.arpgInst.setAutoFight(MANUAL);
      gd.arpgInst.setAutoFight(FIGHTS);
    }
    return this.autorender(player, target, drop);
  }

  /** It stands still for somebody to whom it was sent or with whom it trades, and until the zone has brought it there. */
  private waits(player: Player): boolean {
    const calls = isCalling(player);
    const listens = (calls && gd.arpgInst.speaks) || !!tradeWindow.window;
    if (!listens) this.life = 0;
    if (!listens && !gd.way.isAwaited) return this.calltime.while(calls) < VISIT && calls;
    // What it is told may take long to read: it defends itself.
    this.calltime.reset();
    const { truehp } = player.playerObject;
    const isHurt = truehp < this.life;
    this.life = listens ? truehp : 0; // the last blow before a journey is none here
    if (isHurt && !this.targetOf(player)) this.select(this.findEnemy(player));
    return !this.targetOf(player);
  }

  /** The player has chosen it, perhaps the one that it was fighting anyway. */
  override attack(): void {
    this.selected = undefined;
  }

  /** What a boss leaves is gathered as well. */
  override isAtWork(entity: Entity): boolean {
    const foe = this.targetOf(entity);
    if (foe?.entityType === MONSTER && (foe as Monster).config.isBoss === 1) this.spoils = clock.now + GATHERS;
    return !!foe || clock.now < this.spoils;
  }

  protected override obeys(entity: Entity): boolean {
    const foe = this.targetOf(entity);
    return foe?.entityType === MONSTER && foe.uid !== this.selected;
  }

  /** The drop to go for, as long as the bag has room: the one it has chosen, a rare one, or the nearest. */
  private chooseDrop(player: Player): DropEntity | null {
    if (gd.bag.emptyItemGridCount <= 0) return null;
    const drops = Object.values(this.world.getAllDrop());
    const stands = (drop: DropEntity) =>
      gd.map.checkCanStand(drop.gridX, drop.gridY) || (drop.gridX === player.gridX && drop.gridY === player.gridY);
    const chosen = player._dropTargetId === undefined ? undefined : this.world.getAllDrop()[player._dropTargetId];
    if (chosen && stands(chosen) && this.checkPick(chosen)) return chosen;
    const rare = drops.find(drop => isTreasure(drop) && this.checkPick(drop) && stands(drop));
    return rare ?? this.checkDropSort(player)[0]?.target ?? null;
  }

  /** Whom to fight by the rules of the map; `HUNTS` when it sets out for a bounty elsewhere. */
  private chooseTarget(player: Player): Entity | null | typeof HUNTS {
    const { arpgInst, map, union, way } = gd;
    const wanted = way.to.owner;
    const waited = this.ownertime.while(!!wanted);
    if (wanted) {
      const owner = this.world.getEntity(wanted);
      if (owner) this.select(owner);
      if (owner || waited > VISIT) way.to.owner = undefined;
      return owner ?? null;
    }
    if (player._entityTargetId !== undefined) return this.keepTarget(player);
    const { duplicateType, mapId } = cm.duplicate[arpgInst.cfgId ?? 0] ?? {};
    if (duplicateType === ARENA && mapId === map.curMapId) return this.tabSelectPlayer(true) ?? this.select(this.hunted(player));
    const noGuild = GUILD_MAPS.includes(map.curMapId);
    const monster = () => this.hunted(player);
    const other = () => this.tabSelectPlayer(true, noGuild);
    const order = map.config?.zdfight;
    let target: Entity | null;
    if (order === MONSTERS_FIRST) target = monster() ?? other();
    else if (order !== PLAYERS_FIRST) target = monster();
    else target = map.curMapId === WARLORD_MAP && union.warlordUnion?.unionName ? null : (other() ?? monster());
    if (target || order === MONSTERS_FIRST || order === PLAYERS_FIRST) this.select(target);
    if (!target && [1, 2].includes(map.config?.group ?? 0) && this.huntBounty()) return HUNTS;
    return target;
  }

  /** The selected one, as long as it lives and may be fought; else the next monster. */
  private keepTarget(player: Player): Entity | null {
    const target = this.targetOf(player);
    const looks = !target && this.chosenBy(player) !== undefined;
    const looked = this.looktime.while(looks);
    if (!looks) this.foe = null;
    if (target && !this.isSpared(target)) return target;
    if (!this.foe || this.foe.disposed || this.foe.isDead || this.checkContinue(this.foe)) this.foe = this.hunted(player);
    if (looks && looked < LOOK) return this.foe;
    this.select(null);
    return this.select(this.foe);
  }
  private isSpared(target: Entity): boolean {
    if (!GUILD_MAPS.includes(gd.map.curMapId)) return false;
    const { unionId } = (target as Player).playerObject ?? {};
    return !gd.union.warlordUnion?.unionName || (!!gd.player.unionid && gd.player.unionid.equals(unionId));
  }

  private hunted(player: Player): Entity | null {
    const { to } = gd.way;
    const found = this.findEnemy(player, to.monster || gd.task.prey);
    to.monster = undefined;
    return found;
  }
  /** It was carried off: if it is too far to come back for each fight, it stays where it is now. */
  carriedOff(player: Entity): void {
    if (!this.isNear(player)) this.guajipoint = [player.gridX, player.gridY];
  }
  private isNear({ gridX, gridY }: Entity): boolean {
    const home = this.guajipoint;
    return !home || distance({ gridX: home[0], gridY: home[1] }, { gridX, gridY }) <= LEASH;
  }
  private select(target: Entity | null): Entity | null {
    this.selected = target?.uid;
    this.world.selectEntity(target?.uid);
    return target;
  }

  private huntBounty(): boolean {
    if (gd.way.isTaken || gd.task.prey) return false;
    const [monsterId, x, y] = gd.arpgInst.getXuanShangMonster();
    if (monsterId === undefined || !this.preMovePoint(x!, y!, false)) return false;
    const path = this.world.firstPlayer!.pathArr;
    Object.assign(gd.way.to, { monster: monsterId, x, y });
    gd.arpgInst.setAutoFight(WALKS_THEN_FIGHTS);
    this.world.firstPlayer!.pathArr = path;
    return true;
  }

  /** On a cruise: time on a map is limited, and nobody stays where there is nothing to do. */
  private cruise(idle: boolean): void {
    const cruise = gd.xunhang;
    const { cruises } = cruise;
    const limit = cruise.getSetMinTime();
    if (cruises && limit) {
      cruise.inMapTime ||= clock.now;
      if (clock.now - cruise.inMapTime >= limit) cruise.goNextMap();
    }
    if (this.guajitime.while(cruises && idle) > cruise.needTime) {
      this.guajitime.reset();
      cruise.goNextMap();
    }
    const pause = cruise.highstate === 1 ? cruise.getSetRandTime() : 0;
    if (pause && this.guajitime2.while(cruises && idle) > pause) {
      this.guajitime2.reset();
      gd.setting.autoBuySuiji();
    }
  }

  /** The story is about to lead it on: what it doesn't fetch now it never will, so no other fight begins before. */
  private leaves(player: Player): boolean {
    return gd.way.isDue && !gd.way.isHeld && !this.isKept(player);
  }

  /** Fights the target or fetches the drop: whichever is nearer, and a treasure or a drop at hand in any case. */
  private autorender(player: Player, target: Entity | null, drop: DropEntity | null): number {
    const isFirst = drop && (!target || isTreasure(drop) || distance(player, drop) <= Math.max(3, distance(player, target) - 1));
    if (!isFirst || player.dingshen)
      player._dropTargetId = undefined; // others may fall nearer meanwhile
    else {
      if (this.preMovePoint(drop.gridX, drop.gridY, true) && this.doMovePoint(player)) {
        player.pathArr = null;
        return Decision.MOVING;
      }
      this.leave(drop);
    }
    if (!target) return this.goHome(player);
    if (this.checkIsCJ(target)) return this.gather(player, target);
    const { arpgNextSkill, arpgNextSkillPoint } = gd.skill;
    // What the player has chosen may need it nearer than its own skills do.
    const skill = (!arpgNextSkillPoint.length && Number(arpgNextSkill)) || this.arms.getSkill(player, target);
    const place = this.arms.isAttackPos(player.gridX, player.gridY, target.gridX, target.gridY, skill);
    if (place !== 1 && distance(player, target) > this.arms.reach(skill)) {
      if (place === 0 && gd.player.getSetState(FIRST_THRUST) && this.toThrustPlace(player, target)) return Decision.MOVING;
      const decision = this.approach(player, target);
      // Nobody can get there: the next one may be luckier.
      if (decision === Decision.NOTHING && !player.dingshen) {
        this.beyond.set(target.uid, clock.now + NO_WAY);
        this.select(null);
      }
      return decision;
    }
    if (!skill || !this.arms.islearnAndCDMP(skill)) return Decision.NOTHING;
    if (this.takePlace(player, target, place === 0)) return Decision.MOVING;
    this.placed = false;
    if (target.entityType === MONSTER) this.arms.checkCallBingLong((target as Monster).config.id);
    this.arms.cast(player, skill, target);
    return Decision.SKILL;
  }

  /** One step before a blow, if the player wants it: to where a thrust hits best, or away from who has come too near. */
  private takePlace(player: Player, target: Entity, thrusts: boolean): boolean {
    if (this.placed || !gd.player.getSetState(thrusts ? FOR_THRUSTS : FROM_AFAR)) return false;
    this.placed = true;
    if (thrusts) return this.toThrustPlace(player, target);
    const { gridX: x, gridY: y } = target;
    return (
      player.playerObject.career !== WARRIOR &&
      distance(player, target) < 2 &&
      this.findOnePath(player, DirectionUtil.getForwardByGridXY(x, y, player.gridX, player.gridY))
    );
  }

  /** One step towards the nearest cell from which a thrust hits best. */
  private toThrustPlace(player: Player, { gridX: x, gridY: y }: Entity): boolean {
    if (player.dingshen) return false;
    const places = gd.map.csPos.map(([dx, dy]) => ({ gridX: x + dx, gridY: y + dy }));
    const [best] = places
      .filter(({ gridX, gridY }) => gd.map.checkCanStand(gridX, gridY))
      .sort((one, other) => distance(player, one) - distance(player, other));
    const sets = !!best && this.preMovePoint(best.gridX, best.gridY) && this.doMovePoint(player);
    player.pathArr = null;
    return sets;
  }

  /** With nothing to do it returns to where it was switched on, or looks for monsters elsewhere. */
  private goHome(player: Player): number {
    const home = this.guajipoint;
    if (player.dingshen) return Decision.NOTHING;
    if (!home) return this.roam(player);
    if (distance(player, { gridX: home[0], gridY: home[1] }) <= 2) return Decision.NOTHING;
    return this.preMovePoint(home[0], home[1]) && this.doMovePoint(player) ? Decision.MOVING : Decision.NOTHING;
  }

  /** Walks to the next hunting ground. After each step it looks around, so the way is kept here and not on the character. */
  private roam(player: Player): number {
    const next = this.way?.[0];
    if (!next || distance(player, { gridX: next.x, gridY: next.y }) > 1) {
      const place = this.nextGround(player);
      if (!place || !this.preMovePoint(place.x, place.y, true)) return Decision.NOTHING;
      this.way = player.pathArr;
    }
    player.pathArr = this.way;
    const sets = this.doMovePoint(player);
    this.way = player.pathArr;
    player.pathArr = null;
    return sets ? Decision.MOVING : Decision.NOTHING;
  }

  /** The nearest place whose monsters the character can match; each in turn. */
  private nextGround(player: Player): MinimapRow | undefined {
    const places = present(cm.minimap[gd.map.curMapId]).filter(
      ({ type, mid = 0 }) => type === MONSTERS && (cm.getMonsterConfig(mid)?.level ?? 0) <= gd.player.level + DARES,
    );
    const far = ({ x, y }: MinimapRow) => distance(player, { gridX: x, gridY: y });
    let left = places.filter(place => !this.searched.has(place));
    if (!left.length) {
      this.searched.clear();
      left = places.filter(place => far(place) > NEAR);
    }
    const next = left.sort((a, b) => far(a) - far(b))[0];
    if (next) this.searched.add(next);
    return next;
  }
}
