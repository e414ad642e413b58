import type { MonsterFacts, Place } from '../content/Content';
import { type Body, Camp, distance, facing, stepFrom } from './Body';
import { ownerRecord, showTombs } from './bosses';
import { Buff, type Buffs, has } from './buffs';
import { showLife, strike } from './fight';
import { happens } from './moments';
import type { Player } from './Player';
import type { World } from './World';

const STEP = 480;
const SIGHT = 6;
/** So many set upon somebody by themselves. */
const PACK = 3;
/** How far a monster chases beyond where it strolls: farther than any skill reaches. How long the dead lie. */
const LEASH = 9;
const CORPSE = 1500;
const RETREAT = 8000;
/** So many cells beside its foe neither hides the other; bosses are broader. */
const ROOM = 2;
const ROOM_OF_BOSS = 3;
/** So near whoever helps players stays beside them. */
const NEAR = 3;

/** Whom the zone plays in a contest: others see a player. */
export interface Figure {
  name: string;
  career: number;
  sex: number;
  /** The side it fights on. */
  camp: number;
}
type Fighter = Player | Monster;

/** A monster wanders near its birth cell, chases who hurts it, hits back, walks home and comes back after its death. */
export class Monster implements Body {
  readonly kind = 'monster';
  facts: MonsterFacts;
  readonly monsterId: number;
  x = 0;
  y = 0;
  dir = 4;
  hp: number;
  /** When it died; 0 while it lives. */
  died = 0;
  /** When it last died, also once it stands again. */
  fell = 0;
  /** When its body vanished; 0 while it is to be seen. */
  goneSince = 0;
  /** What each player took of its life since it was whole; for bosses. */
  readonly hurts = new Map<Player, number>();
  /** To whom a boss belongs: the first who hurts it, for as long as he lives and stays. */
  claimant?: Player;
  readonly buffs: Buffs = new Map();
  figure?: Figure;
  private foe?: Fighter;
  /** Until when it goes home after it gave up: nobody hurts it on the way. 0 once it is there. */
  retreatsUntil = 0;
  private nextStep = 0;
  private nextBlow = 0;
  private readonly birth: { x: number; y: number };

  constructor(
    readonly world: World,
    readonly lid: number,
    private readonly herd: Place['herds'][number],
  ) {
    this.monsterId = herd.monster;
    this.facts = world.content.monsters.get(herd.monster)!;
    this.hp = this.facts.hp;
    const spread = () => Math.round((Math.random() * 2 - 1) * herd.radius);
    [this.x, this.y] = world.place.ground.nearestFree(herd.x + spread(), herd.y + spread());
    this.birth = { x: this.x, y: this.y };
  }

  act(now: number): void {
    if (this.died) return this.lieAndReturn(now);
    if (now > this.retreatsUntil || distance(this, this.birth) <= Math.max(1, this.herd.radius)) this.retreatsUntil = 0;
    if (now < this.nextStep) return;
    if (this.foe && (!this.foe.alive || this.foe.world !== this.world || distance(this, this.birth) > this.herd.radius + LEASH))
      this.giveUp(now);
    if (!this.foe && !this.retreatsUntil && this.facts.fierce)
      this.foe = this.foes.find(one => distance(this, one) <= SIGHT && this.mayPounceOn(one));
    if (this.foe) this.chase(this.foe, now);
    else this.stroll(now);
  }

  private stroll(now: number): void {
    if (this.helps) this.accompany(now);
    else if (distance(this, this.birth) > this.herd.radius) this.walk(facing(this, this.birth), now);
    else if (!this.gatherable && Math.random() < 0.04) this.walk(Math.floor(Math.random() * 8), now);
  }

  /** Goes with the players, and on alone when none of them stands. */
  private accompany(now: number): void {
    const goal = [...this.nearest(this.world.players), ...this.foes].find(one => one.alive);
    if (goal && distance(this, goal) > NEAR) this.walk(facing(this, goal), now);
  }

  /** Whether it fights at the side of the players. */
  private get helps(): boolean {
    return this.figure?.camp === Camp.own;
  }
  /** Whom it may set upon: in a match all of the other side. */
  private get foes(): Fighter[] {
    const { figure, helps, world } = this;
    if (!figure) return world.players;
    const others = world.monsters.filter(one => one.figure?.camp !== figure.camp);
    return this.nearest(helps ? others : [...world.players, ...others]);
  }
  private nearest(all: Fighter[]): Fighter[] {
    return all.sort((one, other) => distance(this, one) - distance(this, other));
  }

  private mayPounceOn(foe: Fighter): boolean {
    return foe.alive && !foe.safe && this.world.monsters.filter(one => one.foe === foe).length < PACK;
  }
  get alive(): boolean {
    return !this.died;
  }
  get safe(): boolean {
    return this.world.place.ground.isSafe(this.x, this.y);
  }

  private get row(): { name: string; isBoss?: number } {
    return this.world.content.tables.monster[this.monsterId] as { name: string; isBoss?: number };
  }
  get name(): string {
    return this.figure?.name ?? this.row.name;
  }
  get isBoss(): boolean {
    return this.row.isBoss === 1;
  }

  /** A plant or an ore: it is gathered, not fought. */
  get gatherable(): boolean {
    return !this.facts.attack[1];
  }

  /** When the dead one comes back, in milliseconds since 1970. */
  get returns(): number {
    return this.died + (this.facts.respawn ?? 10) * 1000;
  }

  /** Whether a player can hurt it at all. */
  isPreyOf(_player: Player): boolean {
    return !this.gatherable && !this.helps;
  }

  /** Who hurts it becomes its foe; a boss remembers how much each did. */
  provoke(by: Player, hurt: number): void {
    if (this.retreatsUntil) return;
    this.foe ??= by;
    if (!this.isBoss) return;
    if (!this.claimant?.alive || !this.claimant.session || this.claimant.world !== this.world) {
      this.claimant = by;
      this.world.tellAll(this, 67022, ownerRecord(this, by));
    }
    this.hurts.set(by, (this.hurts.get(by) ?? 0) + hurt);
    happens('hurts', by, this, hurt);
  }

  /** Who sees a boss hears whose it is. */
  tellOwner(player: Player): void {
    if (this.claimant?.alive && this.claimant.world === this.world) player.send(67022, ownerRecord(this, this.claimant));
  }

  die(now: number): void {
    this.died = this.fell = now;
    this.foe = undefined;
    if (this.isBoss) showTombs(this.world);
  }

  /** Goes away without having been beaten. */
  leave(now: number): void {
    this.died = this.goneSince = now;
    this.foe = undefined;
  }

  private chase(foe: Fighter, now: number): void {
    if (foe.safe) return this.giveUp(now);
    const at = this.beside(foe);
    if (distance(this, foe) > this.room || (at && distance(this, at) && now < this.nextBlow))
      return this.walk(facing(this, at ?? foe), now);
    if (now < this.nextBlow || this.gatherable) return;
    this.nextBlow = now + (this.facts.pace ?? 1500);
    this.dir = facing(this, foe, this.dir);
    strike(this, foe, 10101, now);
  }

  private get room(): number {
    return this.isBoss ? ROOM_OF_BOSS : ROOM;
  }

  /** A free cell at the side of its foe, where it is nearer, in which neither hides the other. */
  private beside(foe: Body): { x: number; y: number } | undefined {
    const side = Math.sign(this.x - foe.x) || (this.lid % 2 ? 1 : -1);
    const { monsters, players, place } = this.world;
    const free = ({ x, y }: { x: number; y: number }) =>
      place.ground.free(x, y) && ![...monsters, ...players].some(one => one !== this && one.hp > 0 && one.x === x && one.y === y);
    return [side, -side].map(to => ({ x: foe.x + this.room * to, y: foe.y })).find(free);
  }

  private giveUp(now: number): void {
    this.foe = undefined;
    // Who plays a player fights on with the life that is left.
    if (this.figure) return;
    this.retreatsUntil = now + RETREAT;
    this.hurts.clear();
    this.claimant = undefined;
    if (this.hp === this.facts.hp) return;
    this.hp = this.facts.hp;
    showLife(this);
  }

  /** One step in this direction, or beside an obstacle. */
  private walk(dir: number, now: number): void {
    this.nextStep = now + (has(this, Buff.slowed, now) ? 2 * STEP : STEP);
    if (has(this, Buff.rooted, now)) return;
    const { monsters, players, place } = this.world;
    for (const turn of [0, 1, -1, 2, -2]) {
      const [x, y] = stepFrom(this, (dir + turn + 8) % 8);
      const taken = [...monsters, ...players].some(one => one !== this && one.hp > 0 && one.x === x && one.y === y);
      if (taken || !place.ground.free(x, y) || place.ground.isSafe(x, y)) continue;
      this.dir = (dir + turn + 8) % 8;
      [this.x, this.y] = [x, y];
      return this.world.tell(this, 68004, { lid: this.lid, x, y });
    }
  }

  /** Goes a step in a direction as soon as the last one is done. */
  protected goOn(dir: number, now: number): void {
    if (now >= this.nextStep) this.walk(dir, now);
  }

  private lieAndReturn(now: number): void {
    if (!this.goneSince && now - this.died > CORPSE) this.goneSince = now;
    if (now < this.returns || this.world.isOver) return;
    this.rise();
    if (this.isBoss) showTombs(this.world);
  }

  /** Stands again where it was born, whole. */
  rise(): void {
    this.died = this.goneSince = 0;
    this.retreatsUntil = 0;
    this.foe = undefined;
    this.hurts.clear();
    this.claimant = undefined;
    this.buffs.clear();
    this.hp = this.facts.hp;
    ({ x: this.x, y: this.y } = this.birth);
  }
}
