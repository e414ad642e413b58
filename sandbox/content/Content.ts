import type { Cm, Table } from '../../src/config/cm';
import { Item } from '../../src/config/item';
import type { Ground } from './Ground';
import { pictureOf } from './pictures';

type RowOf<Name extends keyof Cm> = Cm[Name] extends Table<infer Row> ? Row : never;
/** A row as it is written here: typed columns are checked, further ones may stand beside them. */
type Written<Row> = Row extends object ? Partial<Row> & { readonly [column: string]: unknown } : Row;
type Named<Row> = Written<Row> & { readonly name: string; readonly id?: number };

/** An item by the names of its columns. */
export type ItemWords = { [Name in keyof typeof Item]?: number | string } & { name: string };

/** What only the zone knows of a monster. */
export interface MonsterFacts {
  level: number;
  hp: number;
  /** Lowest and highest attack roll. */
  attack: [number, number];
  defence: number;
  exp: number;
  /** Name of an item -> chance in percent. */
  drops?: Record<string, number>;
  /** Seconds until it stands again. */
  respawn?: number;
  /** Attacks by itself. */
  fierce?: boolean;
  /** Milliseconds between two attacks. */
  pace?: number;
}

/** What stands on a map, in cells. */
export interface Place {
  ground: Ground;
  /** Where newcomers and the dead appear. */
  start: [number, number];
  npcs: { id: number; x: number; y: number; dir: number }[];
  herds: { monster: number; x: number; y: number; radius: number; count: number }[];
  /** Each guild has such a map of its own. */
  ofGuild?: boolean;
}

/** What the zone needs to know of a skill. */
export interface SkillFacts {
  career: number;
  level: number;
  /** Damage in percent of a plain attack. */
  power: number;
  /** Reach in cells, and the radius of what it hits around its target (0: the target alone). */
  reach: number;
  radius: number;
  mana: number;
  /** Milliseconds until it can be cast again. */
  pause: number;
  /** What it leaves on its targets: a buff, and for how many seconds. */
  buff?: readonly [id: number, seconds: number];
}

/**
 * How a cell leads to other rows: `id` one id; `ids` ids between "#", "&" or "|"; `cost` items with their counts,
 * "id#count&id#count"; `box` "id-count-…;…"; `talk` ids among words and the small numbers of menu entries.
 */
export type ReferenceForm = 'id' | 'ids' | 'cost' | 'box' | 'talk';
export type Reference = readonly [table: string, column: string | number, to: string, form: ReferenceForm];

/**
 * The content while it is written: config tables as the client reads them, and beside them what only the zone knows.
 * Rows are found by their name, so that content reads like the game: `c.id('item', '金锤')`.
 */
export class Content {
  readonly tables: Record<string, Record<string | number, unknown>> = {};
  readonly places = new Map<number, Place>();
  readonly monsters = new Map<number, MonsterFacts>();
  readonly skills = new Map<number, SkillFacts>();
  readonly references: Reference[] = [];
  private readonly ids = new Map<string, number>();
  private readonly next: Record<string, number> = { item: 1000, monster: 2000, npc: 3000, skill: 101 };

  /** Writes one row of any table; a key can be written only once. */
  row<Name extends keyof Cm>(table: Name, key: string | number, row: Written<RowOf<Name>>): void;
  row(table: string, key: string | number, row: unknown): void;
  row(table: string, key: string | number, row: unknown): void {
    const rows = (this.tables[table] ??= {});
    if (key in rows) throw new Error(`${table} has two rows ${key}`);
    rows[key] = row;
  }

  /** Writes many rows at once. */
  rows<Name extends keyof Cm>(table: Name, rows: Record<string | number, Written<RowOf<Name>>>): void;
  rows(table: string, rows: Record<string | number, unknown>): void;
  rows(table: string, rows: Record<string | number, unknown>): void {
    for (const [key, row] of Object.entries(rows)) this.row(table, key, row);
  }

  /** The row number behind a name; a name that nobody has is a mistake in the content. */
  id(table: string, name: string): number {
    const id = this.ids.get(`${table} ${name}`);
    if (id === undefined) throw new Error(`no ${table} is called ${name}`);
    return id;
  }

  /** Says that a column leads to another table: the build fails when one of its cells leads nowhere. */
  refers(...reference: Reference): void {
    this.references.push(reference);
  }

  item(words: ItemWords): number {
    const row: Record<number, unknown> = {};
    for (const [name, value] of Object.entries(words)) row[Item[name as keyof typeof Item]] = value;
    row[Item.bigType] ??= words.slot ? 2 : 3;
    row[Item.quality] ??= 1;
    row[Item.icon] ??= pictureOf(words.name);
    // What only one career can wear is no gain for the others.
    if (row[Item.career]) row[Item.upgradeCareer] ??= row[Item.career];
    return this.named('item', words.name, words.id as number | undefined, id => {
      row[Item.id] = id;
      return row;
    });
  }

  monster(row: Named<RowOf<'monster'>>, facts: MonsterFacts): number {
    const reliveDelay = 1000 * (facts.respawn ?? 10);
    const id = this.named('monster', row.name, row.id, id => ({ reliveDelay, ...row, id, level: facts.level, hp: facts.hp }));
    this.monsters.set(id, facts);
    return id;
  }

  npc(row: { readonly name: string; readonly id?: number; readonly [column: string]: unknown }): number {
    return this.named('npc', row.name, row.id, id => ({ ...row, id }));
  }

  skill(row: Named<RowOf<'skill'>>, facts: SkillFacts): number {
    const id = this.named('skill', row.name, row.id, id => ({ ...row, id }));
    this.skills.set(id, facts);
    return id;
  }

  /** A map and what stands on it. Its size follows from the ground; who enters an instance fights at once: monsters, and then players. */
  map(row: Named<RowOf<'map'>> & { readonly id: number }, place: Place): number {
    const size = { width: place.ground.columns * 48, height: place.ground.rows * 32, automatic: row.duplicate, zdfight: row.duplicate };
    this.places.set(row.id, place);
    const marks = place.herds.map(({ monster, x, y }) => ({ type: 1, mid: monster, x, y }));
    if (marks.length) this.row('minimap', row.id, marks);
    return this.named('map', row.name, row.id, () => ({ ...size, ...row }));
  }

  private named(table: string, name: string, wanted: number | undefined, row: (id: number) => unknown): number {
    const id = wanted ?? this.next[table]++;
    this.row(table, id, row(id));
    if (!this.ids.has(`${table} ${name}`)) this.ids.set(`${table} ${name}`, id);
    return id;
  }
}
