import type { Cell } from '../../src/config/cm';
import { splitCosts } from '../../src/config/split';
import type { Content } from '../content/Content';
import { SHAPES } from '../content/features/souls';
import { pay, take } from './bag';
import { give } from './buffs';
import type { Character } from './Character';
import { raiseCompanion } from './companion';
import { allows } from './forge';
import { type Gains, gainsOf, pieceRow, suitRows, times } from './gains';
import { sendGenre } from './genre';
import type { Moments } from './moments';
import type { Player } from './Player';
import { refuse } from './refuse';
import type { Handlers } from './Session';

interface Step {
  cost?: Cell;
  /** Another way to pay for the step. */
  cost1?: Cell;
  /** The piece that gives the step by itself. */
  costup?: Cell;
  condition?: Cell;
  attribute?: Cell;
}
type Steps = Record<number, Step | undefined>;
type Levels = Record<number, number>;

/** Seconds in another shape. */
const SHAPE_LASTS = 600;

/** A system that rises by itself or key by key: slots, groups, parts. */
interface Track {
  /** What each level costs and gives. */
  steps(content: Content, key: number): Steps | undefined;
  /** The cost of a step stands on the row of the present level. */
  paysHere?: boolean;
  /** The key is a slot that must hold a piece. */
  worn?: boolean;
  /** Levels before any was raised. */
  first?: number;
  /** Tells the client of all levels, or of the one that has just risen. */
  tell(player: Player, levels: Levels, risen?: number): void;
}

const table =
  (name: string) =>
  ({ tables }: Content, key: number): Steps | undefined =>
    (tables[name] as Record<number, Steps> | undefined)?.[key];
const whole =
  (name: string) =>
  ({ tables }: Content): Steps =>
    tables[name] as Steps;
const entries = (levels: Levels) => Object.entries(levels).map(([key, level]) => ({ key: Number(key), level }));
const byIndex = (levels: Levels) => entries(levels).map(({ key, level }) => ({ index: key, level }));
const byType = (levels: Levels) => entries(levels).map(({ key, level }) => ({ type: key, level }));
const byGroup = (levels: Levels) => entries(levels).map(({ key, level }) => ({ group: key, level }));

/** A table that names each row by its type and level. */
const stars = ({ tables }: Content, type: number): Steps =>
  Object.fromEntries(
    Object.values(tables.fashenIds as Record<number, Step & { type: number; lv: number }>)
      .filter(row => row.type === type)
      .map(row => [row.lv, row]),
  );
/** Fine-refining has one row for all levels, whose cost rises in bands. */
function refining({ tables }: Content, slot: number): Steps {
  const rows = Object.values(tables.jinglian as Record<number, Step & { subtype: number; levelMax: number }>);
  const row = rows.find(({ subtype }) => subtype === slot);
  const bands = String(row?.cost ?? '').split(';');
  const costAt = (level: number) => bands.map(band => band.split('|')).find(([, bound]) => Number(bound) >= level)?.[0];
  return Object.fromEntries(
    Array.from({ length: row?.levelMax ?? 0 }, (_, i) => [i + 1, { ...row, attribute: times(row, i + 1).attribute, cost: costAt(i + 1) }]),
  );
}
/** What fine-refining adds to the base attributes of a piece, in whole percents: "value#bound&value#bound". */
function refinedShare({ tables }: Content, slot: number, level: number): number {
  const row = Object.values(tables.jinglian as Record<number, { subtype: number; attadd?: Cell }>).find(({ subtype }) => subtype === slot);
  let [sum, from] = [0, 0];
  for (const [value = 0, bound = 0] of splitCosts(row?.attadd)) {
    sum += value * Math.max(0, Math.min(level, bound) - from);
    from = bound;
  }
  return Math.trunc(sum / 100);
}
/** The shares that fine-refining and heirlooms add to what the worn pieces give by themselves. */
function baseGains(content: Content, { raised = {}, worn }: Character): Gains[] {
  const heirlooms = content.tables.chanshi as Record<number, Record<number, { subtype: number; pos: number }>>;
  const shares = [
    ...entries(raised.refining ?? {}).map(({ key, level }) => [key, refinedShare(content, key, level)] as const),
    ...entries(raised.heirlooms ?? {}).map(
      ({ key, level }) => [heirlooms[key]![level]!.subtype, heirlooms[key]![level]!.pos / 100] as const,
    ),
  ];
  return shares.flatMap(([slot, share]) =>
    worn[slot] ? { attribute: times(pieceRow(content, worn[slot].itemId), share / 100).attribute } : [],
  );
}

/** A thunder-god part: its series and its place. */
const PART = 1000;
const MOST_DEVOURED = 60;

/** The parts of a series of thunder gods. */
const partsOf = (levels: Levels, group: number) =>
  entries(levels)
    .filter(({ key }) => Math.floor(key / PART) === group)
    .map(({ key, level }) => ({ index: key % PART, level }));

const TRACKS = {
  souls: {
    steps: table('zhuhun'),
    tell(player, levels, risen) {
      const record = (type: number) => ({ type, level: levels[type]!, exp: 0 });
      if (risen) player.send(181002, record(risen));
      else player.send(181003, Object.keys(levels).map(Number).map(record));
    },
  },
  casts: {
    steps: table('shenZhu'),
    worn: true,
    tell(player, levels, risen) {
      const record = (type: number) => ({ type, level: levels[type]! });
      if (risen) player.send(185002, record(risen));
      else player.send(185003, Object.keys(levels).map(Number).map(record));
    },
  },
  refining: { steps: refining, worn: true, tell: (player, levels) => player.send(12013, byIndex(levels)) },
  heirlooms: { steps: table('chanshi'), tell: (player, levels) => player.send(322002, byGroup(levels)) },
  infusion: { steps: table('equipguanzhu'), paysHere: true, worn: true, tell: (player, levels) => player.send(12011, byIndex(levels)) },
  cultivation: { steps: whole('xiuxian'), tell: (player, levels) => player.send(212002, levels[0] ?? 0) },
  gathering: { steps: whole('hunzhu'), first: 1, tell: (player, levels) => player.send(211002, levels[0] ?? 1) },
  stars: {
    steps: stars,
    paysHere: true,
    tell(player, levels) {
      for (const { key: type, level: star } of entries(levels)) {
        const { group: rank = 0 } = stars(player.zone.content, type)[star] as { group?: number };
        player.send(207002, { type, rank, star, huanhuaId: 0 });
      }
    },
  },
  beasts: { steps: table('shenxuanzengfu'), paysHere: true, tell: (player, levels) => player.send(169011, byGroup(levels)) },
  gods: {
    steps: ({ tables }, key) => (tables.leishen as Record<number, Record<number, Steps>>)[Math.floor(key / PART)]?.[key % PART],
    tell(player, levels, risen) {
      if (risen) return player.send(93003, { index: risen % PART, group: Math.floor(risen / PART), level: levels[risen]!, fightPower: 0 });
      for (const group of Object.keys(player.zone.content.tables.leishen).map(Number))
        player.send(93001, { group, leiShenInfoList: [{ leiShenIndexInfo: partsOf(levels, group), fightPower: 0 }] });
    },
  },
  boosts: {
    steps: table('leishenzengfu'),
    tell(player, levels, risen) {
      player.send(
        93008,
        byGroup(levels).map(one => ({ ...one, fightPower: 0 })),
      );
      if (risen) player.send(93010, { group: risen, level: levels[risen]!, fightPower: 0 });
    },
  },
  realms: {
    steps({ tables }) {
      const [levels] = Object.values(tables.shenghun_strengthen as Record<string, Steps>);
      // Each slot has a condition of its own; the zone goes by the level of the role alone.
      return levels && Object.fromEntries(Object.entries(levels).map(([level, row]) => [level, { ...row, condition: undefined }]));
    },
    worn: true,
    tell: (player, levels) =>
      player.send(
        13072,
        entries(levels).map(({ key, level: value }) => ({ key, value })),
      ),
  },
  devouring: {
    steps({ tables }) {
      const cost = (tables.global as Record<number, { value: string }>)[431_009]?.value;
      return Object.fromEntries(Array.from({ length: MOST_DEVOURED }, (_, i) => [i + 1, { cost }]));
    },
    tell: (player, levels) =>
      player.send(
        8100,
        entries(levels).map(({ key: subtype, level }) => ({ subtype, level, attr: [] })),
      ),
  },
  treasures: {
    steps: ({ tables }, type) =>
      Object.fromEntries(Array.from({ length: 11 }, (_, level) => [level, (tables.treasure as Steps)[type * 100 + level]])),
    paysHere: true,
    tell(player, levels, risen) {
      const record = (type: number) => ({ type, id: type * 100 + (levels[type] ?? 0) });
      if (risen) player.send(14006, record(risen));
      else player.send(14005, [1, 2].map(record));
    },
  },
  rangers: {
    steps({ tables }, track) {
      const rows = Object.entries((tables.reinxianling as Record<number, Record<number, Step & { att?: Cell }>>)[track] ?? {});
      return Object.fromEntries(rows.map(([level, row]) => [level, { ...row, attribute: row.att }]));
    },
    tell: (player, levels) =>
      player.send(
        8068,
        entries(levels).map(({ key: type, level }) => ({ type, level })),
      ),
  },
  rebirth: {
    steps: whole('rein'),
    first: 1,
    tell(player, levels, risen) {
      player.send(8007, { cfgId: levels[0] ?? 1, reinNum: 0, fightValue: 0 });
      if (risen !== undefined) raiseCompanion(player);
    },
  },
  tribulation: { steps: whole('dujie'), first: 1, tell: (player, levels) => player.send(8081, levels[0] ?? 1) },
  infusions: {
    steps({ tables }, group) {
      const ranks = Object.values((tables.guanzhu as Record<number, Record<number, Steps>>)[group] ?? {});
      return Object.fromEntries(ranks.flatMap(levels => Object.values(levels)).entries());
    },
    tell(player, levels, risen) {
      const record = (group: number) => ({ group, rank: Math.floor(levels[group]! / 11), level: levels[group]! % 11 });
      if (risen) player.send(333002, record(risen));
      else player.send(333003, Object.keys(levels).map(Number).map(record));
    },
  },
  mirrors: {
    steps: table('fabao_jl'),
    paysHere: true,
    tell: (player, levels) =>
      player.send(
        207012,
        entries(levels).map(({ key: type, level: lv }) => ({ type, lv, group: Math.ceil(lv / 10) })),
      ),
  },
  mounts: { steps: whole('zhanlingup'), paysHere: true, tell: (player, levels) => player.send(210002, levels[0] ?? 0) },
  spirit: { steps: whole('zhanlingtwo'), paysHere: true, tell: (player, levels) => player.send(210016, levels[0] ?? 0) },
  forms: {
    steps: table('zhanlinghuanhua'),
    tell(player, levels, risen) {
      if (risen) player.send(210005, { type: risen, level: levels[risen]! });
      else player.send(210003, { huanHuanList: byType(levels), moduleType: player.character.form ?? 0 });
    },
  },
  asura: {
    steps: table('newhuashen'),
    paysHere: true,
    tell: (player, levels) => player.send(210020, { huanHuanList: byType(levels), moduleType: player.character.asura ?? 0 }),
  },
  stages: { steps: table('zhanhun'), paysHere: true, tell: (player, levels) => player.send(210009, byType(levels)) },
  fits: {
    steps: table('zhanhunqihe'),
    paysHere: true,
    tell(player, levels, risen) {
      if (risen) player.send(210012, { type: risen, level: levels[risen]! });
      else player.send(210014, byType(levels));
    },
  },
  limits: {
    steps: table('zhanhuntupo'),
    paysHere: true,
    tell: (player, levels) =>
      player.send(
        33032,
        entries(levels).map(({ key: titleId, level }) => ({ titleId, level })),
      ),
  },
  soulPets: {
    /** Each level gives the same once more. */
    steps({ tables }, kind) {
      const row = (tables.huaxing as Record<number, Step & { maxuse: number }>)[kind];
      const times = (level: number) => String(row?.attribute).replace(/#(\d+)/g, (_, value) => `#${value * level}`);
      return Object.fromEntries(Array.from({ length: row?.maxuse ?? 0 }, (_, i) => [i + 1, { ...row, attribute: times(i + 1) }]));
    },
    tell(player, levels, risen) {
      if (risen) player.send(46002, { type: risen, level: levels[risen]! });
      else player.send(46001, byType(levels));
    },
  },
  sword: { steps: whole('feijian'), paysHere: true, tell: sendGenre },
  pets: {
    steps: table('zhanchong'),
    tell: (player, levels) => player.send(103010, { group: player.character.pet ?? 0, battlePetList: byGroup(levels) }),
  },
} satisfies Record<string, Track>;
type Name = keyof typeof TRACKS;

/** How far everything was raised. */
export type Raised = Partial<Record<Name, Levels>>;
declare module './Character' {
  interface Character {
    raised?: Raised;
  }
}

const track = (name: Name): Track => TRACKS[name];
const firstOf = (name: Name): Levels => {
  const { first } = track(name);
  return first === undefined ? {} : { 0: first };
};
const levelsOf = ({ character }: Player, name: Name): Levels => ((character.raised ??= {})[name] ??= {});

/** What all levels add, and whole suits of them; those of slots only while a piece is worn there. */
export function raisedAttributes(content: Content, character: Character): string[] {
  const { raised = {}, worn, career } = character;
  const { equipguanzhusuit, leishensuit } = content.tables;
  const { infusion = {}, gods = {} } = raised;
  const own = (Object.keys(TRACKS) as Name[]).flatMap(name =>
    entries({ ...firstOf(name), ...raised[name] }).map(
      ({ key, level }) => (!track(name).worn || worn[key]) && track(name).steps(content, key)?.[level],
    ),
  );
  const infused = entries(infusion).flatMap(({ key, level }) => (worn[key] ? level : []));
  const suits = Object.entries(leishensuit!).flatMap(([group, rows]) =>
    suitRows(
      rows,
      partsOf(gods, Number(group)).map(({ level }) => level),
    ),
  );
  return [...own, ...baseGains(content, character), ...suitRows(equipguanzhusuit, infused), ...suits].map(row => gainsOf(row, career));
}

/** What others see of it: levels of slots, and the series of thunder gods. */
export function seenLevels({ raised = {} }: Character) {
  const { souls = {}, casts = {}, infusion = {}, gods = {} } = raised;
  const groups = [...new Set(entries(gods).map(({ key }) => Math.floor(key / PART)))];
  const leiShenList = groups.map(group => {
    const parts = partsOf(gods, group);
    return { group, index: parts.map(({ index }) => index), ll: parts.map(({ level }) => level) };
  });
  return { leiShenList, zhuhunList: byType(souls), shenzhuList: byType(casts), guanzhuList: byIndex(infusion) };
}

function sendRaised(player: Player): void {
  for (const name of Object.keys(TRACKS) as Name[]) track(name).tell(player, levelsOf(player, name));
}

function raise(player: Player, name: Name, key: number, price: 'cost' | 'cost1' = 'cost'): void {
  const { steps, paysHere = false, worn = false, first = 0, tell } = track(name);
  const levels = levelsOf(player, name);
  const level = levels[key] ?? first;
  const rows = steps(player.zone.content, key);
  const next = rows?.[level + 1];
  // The first level of souls is paid where it stands, as there is no row before it.
  const cost = (paysHere && rows?.[level]?.cost) || next?.[price];
  if (!next) return refuse(player, '已达到最高等级');
  if (worn && !player.character.worn[key]) return refuse(player, '请先穿戴这个部位的装备');
  if (!allows(player, next.condition) || !pay(player, cost)) return;
  levels[key] = level + 1;
  tell(player, levels, key);
}

/** Something that is had from now on. False: it was there before. */
export function unlock(player: Player, name: Name, key: number, level: number): boolean {
  const levels = levelsOf(player, name);
  if (key in levels) return false;
  levels[key] = level;
  track(name).tell(player, levels, key);
  return true;
}

const byKey =
  (name: Name) =>
  (player: Player, [key]: [number]): void =>
    raise(player, name, key);
const alone =
  (name: Name) =>
  (player: Player): void =>
    raise(player, name, 0);

export const raisingHandlers: Handlers = {
  181001: byKey('souls'),
  185001: byKey('casts'),
  12012: byKey('refining'),
  322001: byKey('heirlooms'),
  12010: byKey('infusion'),
  212003: alone('cultivation'),
  211003: alone('gathering'),
  211001: player => track('gathering').tell(player, levelsOf(player, 'gathering')),
  207001: byKey('stars'),
  169010: byKey('beasts'),
  /** A piece that stands for a higher rank gives that one; else the next rank is paid. */
  93002(player, [part, group, , lid]: [number, number, number, number]) {
    const key = group * PART + part;
    const levels = levelsOf(player, 'gods');
    const piece = player.character.bag.find(one => one.lid === lid);
    const ranks = Object.entries(track('gods').steps(player.zone.content, key) ?? {});
    const rank = Number(ranks.find(([, row]) => splitCosts(row?.costup)[0]?.[0] === piece?.itemId)?.[0] ?? 0);
    if (!piece || rank <= (levels[key] ?? 0)) return raise(player, 'gods', key);
    take(player, piece, 1);
    levels[key] = rank;
    track('gods').tell(player, levels, key);
  },
  93009: byKey('boosts'),
  13071: byKey('realms'),
  14003: byKey('treasures'),
  8101: player => track('devouring').tell(player, levelsOf(player, 'devouring')),
  8102: byKey('devouring'),
  8067: (player, [track, choice]: [number, number]) => raise(player, 'rangers', track, track === 2 && choice === 1 ? 'cost1' : 'cost'),
  8009: (player, [way]: [number]) => raise(player, 'rebirth', 0, way === 1 ? 'cost1' : 'cost'),
  333001: byKey('infusions'),
  8082: alone('tribulation'),
  207011: byKey('mirrors'),
  46004: byKey('soulPets'),
  /** Takes the shape of a soul pet for a while. */
  46005(player, [kind]: [number]) {
    if (levelsOf(player, 'soulPets')[kind]) give(player, [SHAPES + kind, SHAPE_LASTS], player.zone.now);
  },
  103009: byKey('pets'),
  339001: alone('sword'),
  210001: alone('mounts'),
  210015: alone('spirit'),
  210008: byKey('stages'),
  210011: byKey('fits'),
  /** The asura's forms: one is raised, or taken. */
  210021(player, [form, act]: [number, number]) {
    if (levelsOf(player, 'asura')[form] === undefined) return;
    if (act === 1) return raise(player, 'asura', form);
    player.character.asura = form;
    track('asura').tell(player, levelsOf(player, 'asura'));
  },
  33033: byKey('limits'),
};

export const raisingMoments: Moments = { logsIn: sendRaised };
