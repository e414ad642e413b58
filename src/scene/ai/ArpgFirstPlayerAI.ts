import { WALKS_THEN_FIGHTS } from '../../core/autoFight';
import { gd } from '../../core/live';
import { clock } from '../../engine/clock';
import type { Entity } from '../Entity';
import { Decision, EntityPickupFsm, WORKS } from '../fsm';
import type { Player } from '../Player';
import { PLAIN } from './Arms';
import { distance } from './ArpgAI';
import { OwnAI } from './OwnAI';

/** Who gets no step nearer to his foe, and no blow at it, for so long has nothing to do there. */
const NO_WAY = 8000;

/** The own character in the player's hand: it walks where finger or joystick point and fights what they choose. */
export class ArpgFirstPlayerAI extends OwnAI {
  /** When it has last moved or struck, or had no foe. */
  private freeAt = 0;

  override check(entity: Entity): number {
    const decision = this.decide(entity);
    if (decision !== Decision.NOTHING || !this.attacking) this.freeAt = clock.now;
    return decision;
  }
  private decide(entity: Entity): number {
    const player = entity as Player;
    const first = this.checkFirst(player);
    if (first !== null) return first;
    if (this.isSent) {
      gd.arpgInst.setAutoFight(WALKS_THEN_FIGHTS);
      return Decision.NOTHING;
    }
    if (this.checkNextSkill(player)) return Decision.SKILL;
    if (this.checkTouched(player)) return Decision.MOVING;
    if (player.pathArr && this.doMovePoint(player)) return Decision.MOVING;
    const awaited = this.awaited(player);
    if (awaited) return this.approach(player, awaited);
    if (this.attacking) return this.fight(player);
    return this.checkFeet(player);
  }

  override isAtWork(entity: Entity): boolean {
    return super.isAtWork(entity) && clock.now - this.freeAt < NO_WAY;
  }

  /** A window has sent it to a monster, or to the owner of one. */
  private get isSent(): boolean {
    const { isAsked, to } = gd.way;
    return !isAsked && gd.map.lastTouchedPoint !== null && !!(to.monster || to.owner);
  }

  /** The one whom a chosen skill can't reach yet. */
  private awaited(player: Player): Entity | undefined {
    const { arpgNextSkill, arpgNextSkillPoint } = gd.skill;
    return Number(arpgNextSkill) > 0 && !arpgNextSkillPoint.length ? this.targetOf(player) : undefined;
  }

  /** Goes on with the selected one: strikes when it is in reach, else comes nearer. */
  private fight(player: Player): number {
    const target = this.targetOf(player);
    if (!target) {
      this.attacking = false;
      return Decision.NOTHING;
    }
    if (this.checkIsCJ(target)) return this.gather(player, target);
    const { kept, arms } = this;
    const skill = (kept ? arms.islearnAndCDMP(kept) && kept : arms.getSkill(player, target)) || PLAIN;
    if (distance(player, target) > this.arms.reach(skill)) return this.approach(player, target);
    if (!this.arms.islearnAndCDMP(skill)) return Decision.NOTHING;
    this.arms.cast(player, skill, target);
    return Decision.SKILL;
  }

  /** A drop on which it has come to stand. */
  private checkFeet(player: Player): number {
    const drop = this.dropBelow(player);
    if (drop?.dropObject.pickcount !== 1 || !this.checkPick(drop)) return Decision.NOTHING;
    drop.dropObject.pickcount = 0;
    player.changeFSMState(EntityPickupFsm, 50);
    return Decision.PICKUP;
  }

  /** Attacks an entity from now on; it becomes the selected one. */
  override attack(key: string): void {
    const { firstPlayer } = this.world;
    if (!firstPlayer) return;
    // He is at it already, and so is the zone.
    if (gd.arpgInst.miningTargetUid?.toString() === key && WORKS.includes(firstPlayer.curFsm.getState())) return;
    if (this.world.lastSelect !== key) this.world.selectEntity(key);
    gd.arpgInst.stopMinig();
    this.attacking = true;
    firstPlayer.pathArr = null;
    gd.map.lastTouchedPoint = null;
    this.obey(firstPlayer);
  }

  override stop(entity: Entity): void {
    super.stop(entity);
    this.attacking = false;
  }
  override die(entity: Entity): void {
    super.die(entity);
    this.attacking = false;
  }
}
