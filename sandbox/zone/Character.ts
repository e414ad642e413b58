import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';

/** A bag entry or a worn piece. */
export interface Stack {
  /** Its own number in this zone. */
  lid: number;
  itemId: number;
  count: number;
  /** Its place in the bag. */
  cell?: number;
  /** The star-arm that was fused into the piece. */
  star?: number;
  /** Its own holes for inscriptions, by their number; those that are open. */
  inscribed?: Record<number, { itemId: number; time: number }>;
  /** Its last god-casting stage. */
  cast?: number;
  /** The last star to which an inscription was awakened. */
  awake?: number;
}

/** What the zone remembers of a role between two starts. */
export interface Character {
  id: number;
  account: string;
  name: string;
  sex: number;
  career: number;
  level: number;
  exp: number;
  hp: number;
  mp: number;
  map: number;
  /** Whose the instance is in which the role stands. */
  holder?: number;
  x: number;
  y: number;
  /** Milliseconds since 1970. */
  created: number;
  bag: Stack[];
  /** Worn pieces by slot. */
  worn: Record<number, Stack>;
  /** Currencies by item id. */
  coins: Record<number, number>;
  settings: Record<number, RoleSetting>;
  quickSlots: Record<number, QuickSlot>;
  /** Keyed records that the client keeps at the zone. */
  records: Record<number, number>;
  task: { id: number; state: number; count: number };
  /** The tiers of payment that were paid. */
  paid?: number[];
  /** Everything that was bought from the stores: row, count, time. */
  purchases: [id: number, count: number, at: number][];
  /** Territories of the alliances whose box was taken. */
  boxes?: number[];
  /** What it has given for the castle. */
  donated?: number;
  /** The day on which the puzzle was solved last. */
  solved?: number;
  /** Buttons of the home screen that lie in the box. */
  boxedIcons?: number[];
  /** Appearances by their kinds, and whether the mount carries its owner (1) or rests (2). */
  looks?: Record<number, number>;
  ride?: number;
  /** Ranks of stars by constellation; levels of divine artefacts by slot. */
  stars?: Record<number, Record<number, number>>;
  artefacts?: Record<number, number>;
  /** How often each pill was taken. */
  pills?: Record<number, number>;
  /** Rewards of announcements that were taken. */
  claimed: number[];
  /** Bosses of maps of whose return the role wants to hear, and pinned bosses. */
  reminders?: number[];
  pins?: { challenges: number[]; maps: number[] };
  letters?: Letter[];
  /** How far the role has come in the handbook, by entry. */
  handbook?: Record<number, number>;
  /** Roles by id: friends, and who asks to be one. */
  friends?: number[];
  wishes?: number[];
  /** When the role was here last, in milliseconds. */
  left?: number;
  /** A guild is kept with its leader. */
  guild?: Guild;
}

export interface Guild {
  id: number;
  name: string;
  level: number;
  gold: number;
  notice: string;
  /** Everybody of this level may join; else the leader decides. */
  auto: boolean;
  minLevel: number;
  /** Who may call for help. */
  competence: number;
  members: GuildMember[];
  applicants: number[];
  log: { announceId: number; operate: string; target: string; newPosition: string; recordTime: number }[];
  packets: RedPacket[];
  /** How often room for more members was made. */
  expansions?: number;
  /** Beasts by monster: 1 summoned, and how much they have eaten. */
  beasts?: Record<number, { state: number; process: number }>;
  /** When it has won the castle. */
  castle?: number;
}

export interface GuildMember {
  id: number;
  position: number;
  /** All that it ever earned. */
  total: number;
  /** Donations of the day of the last one. */
  donated: number;
  donatedAt: number;
}

/** A sum in shares; who has taken a share is named in it. */
export interface RedPacket {
  id: number;
  name: string;
  message: string;
  money: number;
  time: number;
  parts: { id: number; money: number }[];
}

/** A letter: 0 unread, 1 read, 2 its items were taken. */
export interface Letter {
  id: number;
  state: number;
  /** Seconds. */
  time: number;
  title: string;
  desc: string;
  /** "item#count&item#count" */
  items: string;
  /** The piece among them to which something was done. */
  piece?: Stack;
}

export interface RoleSetting {
  state: boolean;
  state1: boolean;
  value: number;
  value2: number;
}

/** What lies on a shortcut key: a skill or an item. */
export interface QuickSlot {
  type: number;
  id: number;
}

/** What a role of an earlier file lacks, and its bound ingots: they bought less, and an absence paid so many times as many. */
const BOUND_INGOT = 41;
const WORTH = 40;
function ofEarlierVersion(one: Character): Character {
  const { coins, earned } = one;
  const now = (count: number) => Math.ceil(count / WORTH);
  if (coins[BOUND_INGOT]) coins[BOUND_INGOT] = now(coins[BOUND_INGOT]);
  const goods = earned?.goods.map(([itemId, count]): [number, number] => [itemId, itemId === BOUND_INGOT ? now(count) : count]);
  return { ...one, ...(goods && { earned: { ...earned!, goods } }), purchases: one.purchases ?? [], claimed: one.claimed ?? [] };
}

interface Saved {
  roles: Character[];
  rounds: Record<string, number>;
}

/** All roles of the zone, in one small file when there is one. */
export class Characters {
  /** Which round of each ranking goes on. */
  readonly rounds: Record<string, number> = {};
  private all: Character[] = [];
  private lastNumber = 100_000;
  private file?: string;

  /** Goes on with what a file remembers, and keeps it there from now on. */
  keepIn(file: string): void {
    this.file = file;
    // Whatever has a number keeps it, wherever it lies.
    const count = (key: string, value: unknown) => {
      if ((key === 'id' || key === 'lid') && typeof value === 'number') this.lastNumber = Math.max(this.lastNumber, value);
      return value;
    };
    const saved: Character[] | Saved = existsSync(file) ? JSON.parse(readFileSync(file, 'utf8'), count) : [];
    const { roles, rounds } = Array.isArray(saved) ? { roles: saved.map(ofEarlierVersion), rounds: {} } : saved;
    this.all = roles;
    Object.assign(this.rounds, rounds);
  }

  /** A number that nothing in this zone has yet: for roles, things, monsters and drops. */
  number(): number {
    return ++this.lastNumber;
  }

  get everybody(): readonly Character[] {
    return this.all;
  }

  /** The roles of an account, oldest first; there are at most two. */
  of(account: string): Character[] {
    return this.all.filter(one => one.account === account);
  }

  named(name: string): Character | undefined {
    return this.all.find(one => one.name === name);
  }

  get(id: number): Character | undefined {
    return this.all.find(one => one.id === id);
  }

  add(character: Character): void {
    this.all.push(character);
    this.save();
  }

  save(): void {
    if (!this.file) return;
    mkdirSync(dirname(this.file), { recursive: true });
    writeFileSync(this.file, JSON.stringify({ roles: this.all, rounds: this.rounds } satisfies Saved));
  }
}
