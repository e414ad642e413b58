import { isDeepStrictEqual } from 'node:util';
import { Item } from '../../src/config/item';
import type { Sent } from '../../src/net/zone';
import { countDeed } from './activity';
import type { Body } from './Body';
import { gain } from './bag';
import { settle } from './bosses';
import type { Buffs } from './buffs';
import type { Character } from './Character';
import { strengthenCompanion } from './companion';
import { goesUnpaid } from './goldField';
import { companyOf } from './groups';
import { endMatch } from './ladder';
import { learnsTimes } from './lasting';
import type { Monster } from './Monster';
import { happens } from './moments';
import { type Attributes, attributesOf, attributesRecord, expOf, itemRow, levelPowerOf, powerOf } from './rules';
import type { Session } from './Session';
import { placeSkills, quickSlotList } from './settings';
import type { World } from './World';
import type { Zone } from './Zone';

const RECOVER = 5000;
/** What was said so shortly before a line was lost may not have been heard. */
const UNHEARD = 5000;

/** A role that stands on a map. It stays there for a while when its connection is lost. */
export class Player implements Body {
  readonly kind = 'player';
  session?: Session;
  /** When the connection was lost; 0 while there is one. */
  lostAt = 0;
  /** Until then a match waits for it, or the word how that has ended: so long it stands there without its connection. */
  awaitedUntil = 0;
  /** Stands on its map: between the map's name and the map login it does not. */
  present = false;
  /** Has stood on a map since it came into the game: who loses the line on a journey only comes back. */
  entered = false;
  /** Maps that it was sent to and that its client hasn't prepared yet: only the last one counts. */
  journeys = 0;
  dir = 4;
  attributes: Attributes;
  /** What the client knows to be in view. */
  seen = new Set<number>();
  /** What it was told has left its view since it entered the map. */
  left = new Set<number>();
  readonly buffs: Buffs = new Map();
  /** When each skill can be cast again. */
  readonly ready = new Map<number, number>();
  /** When a dead role is carried home; 0 while it lives. */
  reliveAt = 0;
  /** What it was told of its death. */
  death?: Sent<67026>;
  /** Whom it attacks of other players: 0 nobody, 4 everybody. */
  mode = 0;
  /** What it is gathering, and when that is done. */
  gathers?: { target: Monster; until: number };
  /** The portal on which it stands: where that leads, and when it does. Who only runs across goes on. */
  portal?: { map: number; from: number };
  /** What it lacked for the last price that it was asked for, and which condition it didn't meet. */
  lacks = 0;
  unmet = '';
  private nextRecovery = 0;
  /** How its last fight has ended, until it has gone on from there by itself. */
  ending?: { at: number; world: World; tell(): void };

  constructor(
    readonly zone: Zone,
    readonly character: Character,
    public world: World,
  ) {
    this.attributes = attributesOf(zone.content, character);
    // Who died before the zone began anew would lie there for ever.
    character.hp ||= this.attributes[1];
  }

  get lid(): number {
    return this.character.id;
  }
  get x(): number {
    return this.character.x;
  }
  set x(x: number) {
    this.character.x = x;
  }
  get y(): number {
    return this.character.y;
  }
  set y(y: number) {
    this.character.y = y;
  }
  get hp(): number {
    return this.character.hp;
  }
  set hp(hp: number) {
    this.character.hp = Math.max(0, hp);
  }
  get alive(): boolean {
    return this.present && this.hp > 0;
  }
  get safe(): boolean {
    return this.world.place.ground.isSafe(this.x, this.y);
  }

  send<Id extends number>(id: Id, record?: Sent<Id>): void {
    this.session?.send(id, record);
  }

  /** Tells how a fight has ended, which leads out of it: who has lost the line hears it when he is back. */
  conclude(tell: () => void): void {
    this.ending = { at: this.zone.now, world: this.world, tell };
    tell();
  }

  /**
   * What happened to a role while nobody heard of it, or when the line was just about to be lost. Who has loaded the page anew, and was never lost,
   * hears again how his fight has ended while nobody is left to fight.
   */
  retell(lostAt?: number): void {
    const { ending, death, reliveAt, world, zone } = this;
    if (reliveAt && death) this.send(67026, { ...death, autoReliveTime: reliveAt - zone.now });
    if (!ending) return;
    const isOver = ending.world === world && world.monsters.every(({ died }) => died);
    if (lostAt === undefined ? isOver : ending.at > lostAt - UNHEARD) ending.tell();
  }

  /** What it has now. What it has no more, such as the magic of another career, is 0: its client has to hear so. */
  private get strength(): Attributes {
    const none = Object.fromEntries(Object.keys(this.attributes).map(id => [id, 0]));
    return { ...none, ...attributesOf(this.zone.content, this.character) };
  }

  /** Attributes, life and power after a change of level or of worn pieces. */
  refresh(): void {
    this.attributes = this.strength;
    this.hp = Math.min(this.hp, this.attributes[1]);
    this.send(8001, { type: 0, attr: attributesRecord(this.attributes), power: powerOf(this.attributes) });
    this.send(8011, powerOf(this.attributes));
    strengthenCompanion(this);
    const life = [
      { updateType: 1, value: this.attributes[1] },
      { updateType: 2, value: this.hp },
      { updateType: 3, value: this.attributes[36] },
    ];
    this.world.tellAll(this, 67032, { lid: this.lid, updateList: life });
  }

  /** Something may have made the role stronger or weaker. */
  grow(): void {
    if (!isDeepStrictEqual(this.strength, this.attributes)) this.refresh();
  }

  /** Experience, and the levels that it brings. */
  learn(exp: number): void {
    const { character, zone } = this;
    character.exp += exp;
    let risen = false;
    for (let need = expOf(zone.content, character.level); need && character.exp >= need; need = expOf(zone.content, character.level)) {
      character.exp -= need;
      character.level++;
      risen = true;
    }
    this.send(8003, { exp, curExp: character.exp, logAction: 1, nextAddExpTime: 0 });
    if (risen) this.rise();
  }

  /** A new level: full life, new skills, and everybody sees it. */
  rise(): void {
    const { character } = this;
    this.refresh();
    this.hp = this.attributes[1];
    character.mp = this.attributes[36];
    this.send(8004, { curLevel: character.level, curExp: character.exp, levelPower: levelPowerOf(character) });
    this.zone.sendSkills(this);
    placeSkills(this.zone.content, character);
    this.send(8033, quickSlotList(character));
    happens('rises', this);
    const changes = [
      { updateType: 5, value: character.level },
      { updateType: 2, value: this.hp },
      { updateType: 4, value: character.mp },
    ];
    this.world.tellAll(this, 67032, { lid: this.lid, updateList: changes });
    countDeed(this, 1);
  }

  rewardFor(monster: Monster, now: number): void {
    for (const one of companyOf(this, monster)) one.learn(monster.facts.exp * learnsTimes(one));
    const money = Math.round(3 + monster.facts.level * 2.5);
    if (!goesUnpaid(this, monster)) for (const kind of [1, 20]) gain(this, kind, money);
    const fallen = Object.entries(monster.facts.drops ?? {}).flatMap(([name, chance]) =>
      Math.random() * 100 < chance ? [this.zone.content.id('item', name)] : [],
    );
    if (!endMatch(this, true) && !settle(this, monster, fallen))
      for (const itemId of fallen) this.world.drop(itemId, 1, monster, this.lid, now);
    happens('slays', this, monster);
  }

  /** Stands up again: here for a price, else where the map begins. */
  relive(here: boolean): void {
    if (this.hp > 0) return;
    if (!here) [this.x, this.y] = this.world.place.start;
    this.reliveAt = 0;
    this.hp = this.attributes[1];
    this.character.mp = this.attributes[36];
    const { lid, hp, x, y, character } = this;
    this.world.tellAll(this, 67014, { lid, hp, mp: character.mp, inner: 0, x, y });
  }

  private harvest(target: Monster, now: number): void {
    this.gathers = undefined;
    if (target.died) return this.send(67056);
    target.die(now);
    target.goneSince = now;
    this.send(67042, 1);
    this.rewardFor(target, now);
  }

  tick(now: number): void {
    if (this.reliveAt && now >= this.reliveAt) this.relive(false);
    if (this.gathers && now >= this.gathers.until) this.harvest(this.gathers.target, now);
    if (this.alive && this.portal && now >= this.portal.from) this.zone.travel(this, this.portal.map);
    if (!this.alive || now < this.nextRecovery) return;
    this.nextRecovery = now + RECOVER;
    const { attributes, character } = this;
    if (this.hp >= attributes[1] && character.mp >= attributes[36]) return;
    this.hp = Math.min(attributes[1], this.hp + Math.ceil(attributes[1] * 0.04));
    character.mp = Math.min(attributes[36], character.mp + Math.ceil(attributes[36] * 0.08));
    this.world.tellAll(this, 69004, { lid: this.lid, hp: this.hp, mp: character.mp });
  }

  /** What other players see of the worn pieces. */
  get look(): { equipIndex: number; itemId: number }[] {
    return Object.entries(this.character.worn)
      .filter(([, { itemId }]) => itemRow(this.zone.content, itemId)[Item.model])
      .map(([slot, { itemId }]) => ({ equipIndex: Number(slot), itemId }));
  }
}
