import type { Content } from '../Content';
import { recommendedAt } from '../items';
import { First, LEAVES, LORDS, lairOf } from '../lords';
import { bossFacts } from '../monsters';

const PERSONAL = 43;
/** Kinds of challenges. */
const Kind = { elite: 6, supreme: 7, cross: 12, world: 201, dragons: 202 } as const;
const Play = { local: 35, shared: 39 } as const;
const HOUR = 3600;
/** From this day of the server on attempts on the bosses of the world can be merged. */
const MERGES = 431_004;

/** The lords of the land: each may be fought alone, and in its lair by everybody. */
export function write(c: Content): void {
  for (const [at, { name, level, lair, scale, prize, respawn }] of LORDS.entries()) {
    const strength = 60 + 34 * level ** 1.55;
    const monster = c.monster(
      {
        id: First.monster + at,
        name,
        model: First.model + at,
        head: First.model + at,
        scale,
        type: 4,
        isBoss: 1,
        bloodY: 116,
        showLevel: level,
        bossDrop: First.box + at,
        // Its drops are counted by themselves, and end for the day with the fifth.
        group: `${First.monster + at}#5`,
      },
      { ...bossFacts(level), respawn, drops: { [prize]: 40, 强化石: 100, 赤晶: 50, 图鉴残页: 100 } },
    );
    const need = First.need + at;
    const showText = `${level}级`;
    c.row('conditions', need, { conditionType: 1, conditionParam: level, txt: `达到${showText}` });
    const goods = [
      `${c.id('item', prize)}-1`,
      `${c.id('item', '强化石')}-${3 + at}`,
      `${c.id('item', '赤晶')}-${1 + at}`,
      `${c.id('item', '经验丹')}-1`,
      `${c.id('item', '灵羽')}-${2 + at}`,
    ];
    const showRewards = First.box + at;
    c.row('box', showRewards, { items: goods.join(';') });

    const place = (size: number) => ({
      ground: lairOf(at, size).ground,
      start: [size / 2, size - 8] as [number, number],
      npcs: [],
      herds: [{ monster, x: size / 2, y: size / 2 - 3, radius: 0, count: 1 }],
    });
    const { look } = lairOf(at, 40);
    const alone = First.personal + at;
    c.map({ id: alone, name: `${lair}·独战`, img: alone, cls: LEAVES, safe: 0, duplicate: 1, ...look }, place(30));
    c.row('deliver', alone, { id: alone, showName: name, toMapId: alone, showText, condition: need });
    const attempts = { enterCountAddTime: 2 * HOUR, eachAddCount: 1, sweepCondition2: First.need + 5, recommand: Math.round(strength) };
    const instance = {
      id: alone,
      mapId: alone,
      duplicateType: PERSONAL,
      totalTime: 600,
      tips: name,
      monsterId: monster,
      showRewards,
      showText,
    };
    c.row('duplicate', alone, { ...instance, ...attempts, condition: need });

    const field = First.field + at;
    c.map(
      { id: field, name: lair, img: field, cls: LEAVES, safe: 0, condition: need, recommend: recommendedAt(level), ...look },
      place(40),
    );
    c.row('deliver', field, { id: field, showName: lair, toMapId: field, showText, condition: need });
    const shared = at >= 4;
    const play = { id: field, name: lair, mapType: shared ? Play.shared : Play.local, monsterId: monster, condition: need };
    c.row('mapPlay', field, {
      ...play,
      showRewards: goods.join('&').replaceAll('-', '#'),
      fixTimeAdd: 120,
      fixTimeAddCount: 1,
      typeName: `${at + 1}阶`,
      typeCondition: need,
      text: `${need}#0`,
      showText: `${showText}#开放时间 {0}`,
      param1: '5#50',
      nbValue: level,
    });
    const challenge = {
      condition: '',
      openCondition: need,
      showid: monster,
      showReward: showRewards,
      deliver: field,
      mapid: field,
      typeName: name,
    };
    c.row('bossTiaoZhan', First.supreme + at, {
      ...challenge,
      type: First.supreme + at,
      type1: Kind.supreme,
      type2: shared ? 2 : 1,
      sort: at + 1,
    });
    if (shared)
      c.row('bossTiaoZhan', First.world + at, {
        ...challenge,
        type: First.world + at,
        type1: at < 6 ? Kind.world : Kind.dragons,
        type2: at < 6 ? at - 3 : 1,
      });
  }
  // From here on the map that fits the player is marked.
  c.row('conditions', 1_200_017, { conditionType: 1, conditionParam: 1 });
  // Pairs, and what all servers share, lead to the same lairs.
  const fields = LORDS.map((_, at) => First.field + at);
  const pair = (at: number) => ({ condition: '', openCondition: First.need + at, typeName: `${LORDS[at]!.lair}双煞` });
  for (const at of [0, 2, 4]) {
    const ways = { deliver: `${fields[at]}#${fields[at + 1]}`, mapid: `${fields[at]}#${fields[at + 1]}` };
    const showid = `${First.monster + at}#${First.monster + at + 1}`;
    c.row('bossTiaoZhan', First.elite + at, { ...pair(at), ...ways, showid, type: First.elite + at, type1: Kind.elite });
  }
  for (const at of [3, 4, 5, 6]) {
    const ways = [0, 1, 2].map(column => fields.slice(column, at + 1).join('#')).join('|');
    const row = {
      ...pair(at),
      deliver: ways,
      mapid: ways,
      showid: First.monster + at,
      showReward: `${c.id('item', '龙骨')}#${c.id('item', '赤晶')}`,
    };
    c.row('bossTiaoZhan', First.cross + at, { ...row, type: First.cross + at, type1: Kind.cross, type2: 7, sort: at });
  }
  c.row('conditions', MERGES, { conditionType: 9, conditionParam: 8, txt: '开服第8天' });
  c.rows('global', {
    37103: { value: '7#群雄' },
    370001: { value: '14&101' }, // the realms of the sleeping dragon, and the instances of the second one
    370002: { value: '14#神龙&101#剑灵' },
    370003: { value: '9' },
    37104: { value: `7#${First.need}` },
    37101: { value: '1#青岚&2#边陲' },
    37102: { value: `1#${First.need}&2#${First.need}` },
    431001: { value: '5' },
    431004: { value: String(MERGES) },
    431023: { value: String(First.need + LORDS.length - 1) },
  });
  c.refers('bossTiaoZhan', 'deliver', 'deliver', 'ids');
}
