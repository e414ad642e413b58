import type { Content } from '../Content';
import { First, LORDS, mapOfLords } from '../lords';

/** What further fights with a demon god cost. */
const PRICES = '1#50&2#100&3#150';
/** Kinds of challenges, and of the instances in which a demon god is fought. */
const Kind = { demons: 13, secret: 14 } as const;
const DEMON_GODS = 127;
const Rows = { secret: 1401, god: 12_701, floor: 13_001 } as const;
/** Floors of the demon world with the lords that live there. The numbers of their maps are two apart. */
const FLOORS = [
  { name: '魔神禁地一层', lords: [0, 1, 2] },
  { name: '魔神禁地二层', lords: [2, 3, 4] },
  { name: '魔神禁地三层', lords: [4, 5, 6] },
];
const GODS = [1, 3, 5];
const COST = 10;

/** Where the lords are met beside their lairs: secret realms, and the demon world below. */
export function write(c: Content): void {
  for (const [at, { lair }] of LORDS.entries()) {
    const field = First.field + at;
    c.row('bossTiaoZhan', Rows.secret + at, {
      type: Rows.secret + at,
      type1: Kind.secret,
      type2: 1 + (at >> 1),
      condition: '',
      typeName: `${lair}秘境`,
      deliver: field,
      mapid: field,
      showid: First.monster + at,
      showReward: First.box + at,
      txt: `${lair}深处，首领守着历代侠客遗落的宝物。`,
    });
    c.row('bossextra', First.monster + at, { id: First.monster + at, cost: COST });
  }

  const realm = (id: number, name: string, lords: readonly number[], condition: number) => {
    mapOfLords(c, id, name, lords, condition, { duplicate: 1 });
    return { id, mapId: id, totalTime: 900, tips: name, showRewards: First.box + lords[0]!, condition };
  };
  for (const [at, lord] of GODS.entries()) {
    const { name, level } = LORDS[lord]!;
    const instance = realm(Rows.god + at, `魔神秘境·${name}`, [lord], First.need + lord);
    c.row('duplicate', instance.id, {
      ...instance,
      duplicateType: DEMON_GODS,
      param: PRICES,
      limitTimes: '1#5',
      monsterId: First.monster + lord,
      showText: `${level}级`,
    });
  }
  for (const [at, { name, lords }] of FLOORS.entries()) {
    const need = First.need + lords[0]!;
    const instance = realm(Rows.floor + 2 * at, name, lords, need);
    c.row('duplicate', instance.id, { ...instance, duplicateType: 0 });
    const prizes = lords.map(lord => [LORDS[lord]!.prize, '赤晶', '灵羽'].map(prize => c.id('item', prize)).join('#'));
    c.row('bossTiaoZhan', instance.id, {
      type: instance.id,
      type1: Kind.demons,
      condition: '',
      openCondition: need,
      typeName: name,
      mapid: instance.id,
      showid: lords.map(lord => First.monster + lord).join('#'),
      showReward: prizes.join('|'),
      param: '0#0#0',
      txt: '每次击杀消耗体力，体力每日零点恢复',
    });
  }
  // What the ranking of the first demon god pays, whom all servers fight together.
  const ranks = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 101, 201].map(rank => ({ id: rank, rank, item: First.box + Math.max(0, 7 - rank) }));
  c.row('worldBossReward', Rows.god, Object.fromEntries(ranks.map(row => [row.id, row])));
  // Nothing is sold here that shortens the fights.
  c.row('conditions', 480_003, { conditionType: 1, conditionParam: 1, txt: '' });
  c.rows('global', { 222003: { value: '100' }, 422012: { value: '100#300' } });
}
