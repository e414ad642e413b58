import type { Sent } from '../../src/net/zone';
import type { Content, Place } from '../content/Content';
import { type Body, distance } from './Body';
import type { Stack } from './Character';
import { type Pet, petRecord } from './companions';
import { Monster } from './Monster';
import type { Player } from './Player';
import { dropRecord, figureRecord, monsterRecord, npcRecord, roleRecord } from './records';

/** How far a player sees, in cells, and how far away something seen may go before it is forgotten. */
const VIEW = 17;
const FORGET = 20;

export interface Npc extends Body {
  readonly kind: 'npc';
  readonly npcId: number;
}

export interface Drop extends Body {
  readonly kind: 'drop';
  readonly itemId: number;
  readonly count: number;
  readonly owner: number;
  /** Milliseconds since 1970. */
  readonly fell: number;
  /** The very piece that somebody has lost. */
  readonly piece?: Stack;
}

const DROP_LIFE = 60_000;
const GUARD = 10_000;

/** One map while it runs: everything that stands on it, and who sees what. */
export class World {
  readonly bodies = new Map<number, Body>();
  readonly place: Place;
  /** When somebody came into this instance while nobody was there, and when its time is over; 0 without an end. */
  began = 0;
  ends = 0;
  /** What was fought for here is decided. */
  isOver = false;
  /** Players fight here side against side, whatever each wants elsewhere. */
  hasSides = false;

  constructor(
    readonly id: number,
    readonly content: Content,
    /** A number that nothing has yet. */
    readonly number: () => number,
  ) {
    this.place = content.places.get(id)!;
    for (const { id: npcId, x, y, dir } of this.place.npcs) this.put<Npc>({ kind: 'npc', lid: number(), npcId, x, y, dir });
    for (const herd of this.place.herds) for (let i = 0; i < herd.count; i++) this.put(new Monster(this, number(), herd));
  }

  /** Who enters an instance in which nobody is finds it as it was at first. */
  renew(now: number): void {
    if (this.players.length) return;
    Object.assign(this, { began: now, ends: 0, isOver: false });
    for (const monster of this.monsters) monster.rise();
  }

  /** What was fought for is decided: whoever still stands against the players goes, and nobody returns before somebody comes anew. */
  finish(now: number): void {
    this.isOver = true;
    for (const monster of this.monsters) if (!monster.died) monster.leave(now);
  }

  put<B extends Body>(body: B): B {
    this.bodies.set(body.lid, body);
    return body;
  }

  get players(): Player[] {
    return [...this.bodies.values()].filter(body => body.kind === 'player') as Player[];
  }

  get monsters(): Monster[] {
    return [...this.bodies.values()].filter(body => body.kind === 'monster') as Monster[];
  }

  /** Tells every player who sees this body, but not the body itself. */
  tell<Id extends number>(about: Body, id: Id, record: Sent<Id>): void {
    for (const player of this.players) if (player !== about && player.seen.has(about.lid)) player.send(id, record);
  }

  /** Tells every player who sees this body, and the body itself when it is a player. */
  tellAll<Id extends number>(about: Body, id: Id, record: Sent<Id>): void {
    this.tell(about, id, record);
    if (about.kind === 'player') (about as Player).send(id, record);
  }

  /** Takes a body off the map and out of everybody's sight. */
  remove(body: Body): void {
    if (!this.bodies.delete(body.lid)) return;
    for (const player of this.players) {
      if (!player.seen.delete(body.lid)) continue;
      player.left.add(body.lid);
      player.send(67008, body.lid);
    }
  }

  drop(itemId: number, count: number, near: Body, owner: number, now: number, piece?: Stack): void {
    const [x, y] = this.freeSpot(near.x, near.y, 'drop');
    const drop = this.put<Drop>({ kind: 'drop', lid: this.number(), itemId, count, owner, fell: now, piece, x, y, dir: 0 });
    for (const player of this.players) {
      if (distance(player, drop) > VIEW) continue;
      player.seen.add(drop.lid);
      player.send(67015, dropRecord(drop, GUARD));
    }
  }

  /**
   * A free cell without another drop or player, as near as can be. Names are wider than a cell: players leave one between them. Who is on
   * the map already doesn't stand in his own way.
   */
  freeSpot(x: number, y: number, kind: 'drop' | 'player', own?: Body): [number, number] {
    const others = [...this.bodies.values()].filter(body => body.kind === kind && body !== own);
    const columns = kind === 'player' ? [-1, 0, 1] : [0];
    const taken = new Set(others.flatMap(body => columns.map(column => `${body.x + column},${body.y}`)));
    for (let far = 0; far < 5; far++) {
      for (let column = x - far; column <= x + far; column++) {
        for (let row = y - far; row <= y + far; row++) {
          if (this.place.ground.free(column, row) && !taken.has(`${column},${row}`)) return [column, row];
        }
      }
    }
    return [x, y];
  }

  /**
   * Sends a player what came into view and what left it. `fresh` sends the own role first and everything in view again,
   * as on entry and after a lost connection.
   */
  look(player: Player, fresh = false): void {
    const inView = new Set<number>();
    for (const body of this.bodies.values()) {
      const dead = body.kind === 'monster' && (body as Monster).goneSince > 0;
      const far = player.seen.has(body.lid) && !fresh ? FORGET : VIEW;
      if (body !== player && !dead && distance(player, body) <= far) inView.add(body.lid);
    }
    // After a loss nobody knows which of the last messages arrived: all that ever left is named once more.
    const exitIdList = [...player.seen, ...(fresh ? player.left : [])].filter(lid => !inView.has(lid));
    const come = [...inView].filter(lid => fresh || !player.seen.has(lid)).map(lid => this.bodies.get(lid)!);
    player.seen = inView;
    if (!fresh && !exitIdList.length && !come.length) return;
    for (const lid of exitIdList) player.left.add(lid);
    for (const { lid } of come) player.left.delete(lid);
    const of = <B>(kind: Body['kind']) => come.filter(body => body.kind === kind) as B[];
    const [figures, beasts] = [true, false].map(isFigure => of<Monster>('monster').filter(({ figure }) => !!figure === isFigure));
    player.send(67001, {
      addPlayers: [...[...(fresh ? [player] : []), ...of<Player>('player')].map(roleRecord), ...figures!.map(figureRecord)],
      exitIdList,
      addItems: of<Drop>('drop').map(drop => dropRecord(drop, GUARD)),
      addNpcs: of<Npc>('npc').map(npcRecord),
      addSlaves: [],
      addMonsters: beasts!.map(monsterRecord),
      addPets: of<Pet>('pet').map(petRecord),
      addEvents: [],
      addBuffers: [],
    });
    for (const one of of<Monster>('monster')) one.tellOwner(player);
  }

  /** One beat of the map: monsters act, old drops vanish, players see what changed. */
  tick(now: number): void {
    for (const body of this.bodies.values()) {
      if (body.kind === 'monster') (body as Monster).act(now);
      else if (body.kind === 'pet') (body as Pet).follow(this, now);
      else if (body.kind === 'drop' && now - (body as Drop).fell > DROP_LIFE) this.remove(body);
    }
    for (const player of this.players) if (player.present && player.session) this.look(player);
  }
}
