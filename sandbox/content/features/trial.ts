import type { Content } from '../Content';
import { sale } from '../goods';
import { hollow } from '../lords';

const LEAVES = 97;
const TRIAL = 80;
const GATES = 49;
const SIZE = 30;
export const TRIAL_MAP = 1141;
/** The gates share one map, which the client knows by its number. */
export const GATE_MAP = 61_001;
/** The row of a storey's instance. */
export const gateOf = (group: number, storey: number): number => 610_000 + 10 * group + storey;
const NEED = 61_000;

const GUARDS = ['荒野灰狼', '引路灯妖', '竹林青蛇', '寒潭水蛟', '石径蛛母', '九尾雪狐', '枯藤老树', '裂岩石傀', '无面阴将', '断崖牛魔'];
const STARS = ['角木蛟', '亢金龙', '氐土貉', '房日兔', '心月狐', '尾火虎', '箕水豹', '斗木獬', '牛金牛', '女土蝠'];

/** The star-group trial with its fund, and the ten gates of seven storeys. */
export function write(c: Content): void {
  const held = (...goods: [string, number][]) => goods.map(([name, count]) => `${c.id('item', name)}#${count}`).join('&');
  for (const [at, star] of STARS.entries()) {
    const [floor, id] = [at + 1, TRIAL_MAP + at];
    c.map(
      { id, name: `星宿·${star}`, img: id, cls: LEAVES, safe: 0, duplicate: 1, night: 1 },
      {
        ground: hollow(SIZE),
        start: [SIZE / 2, SIZE - 8],
        npcs: [],
        herds: [{ monster: c.id('monster', GUARDS[at]!), x: 15, y: 11, radius: 1, count: 1 }],
      },
    );
    c.row('duplicate', id, {
      id,
      mapId: id,
      duplicateType: TRIAL,
      totalTime: 300,
      showText: `第${floor}层`,
      tips: `${star}守在第${floor}层的星灯下。击败它，星灯便为你而亮。`,
      showRewards: held(['星尘', 2 + floor], ['经验丹', 1], ['悟道石', floor]),
    });
    c.row('hjztReward', floor, {
      id: floor,
      duplicate: id,
      reward: held(['强化石', floor], ['灵羽', 1 + Math.floor(at / 2)]).replaceAll('&', '|'),
    });
  }
  const steps = [0, 2, 4, 6, 8, 10].map((nun, at) => [at + 1, { id: at + 1, nun, reward: held(['赤晶', 2 + nun], ['龙骨', 1]) }] as const);
  c.row('hjztFund', 1, Object.fromEntries(steps));
  c.rows('global', { 135333: { value: `1#${sale(c, '群星试炼基金', 30)}` } });

  c.map(
    { id: GATE_MAP, name: '天关', img: GATE_MAP, cls: LEAVES, safe: 0, duplicate: 1 },
    { ground: hollow(SIZE), start: [SIZE / 2, SIZE - 8], npcs: [], herds: [] },
  );
  for (let group = 1; group <= 10; group++) {
    const level = 8 * (group - 1);
    if (level) c.row('conditions', NEED + group, { conditionType: 1, conditionParam: level, txt: `${level}级开启` });
    const condition = level ? { condition: NEED + group } : {};
    const storeys = Array.from({ length: 7 }, (_, at) => {
      const storey = at + 1;
      const id = gateOf(group, storey);
      c.row('duplicate', id, {
        id,
        mapId: GATE_MAP,
        duplicateType: GATES,
        totalTime: 180,
        ...condition,
        monsterId: c.id('monster', GUARDS[group - 1]!),
        recommand: 2000 * group + 200 * storey,
      });
      const showReward = [held(['强化石', group]), held(['经验丹', 1]), held(['灵羽', group], ['赤晶', 1], ['觉醒之心', 1])].join('|');
      return [
        storey,
        { id: 7 * (group - 1) + storey, group, storey, duplicate: id, txt: `${level}级开启`, showReward, ...condition },
      ] as const;
    });
    c.row('tianguan', group, Object.fromEntries(storeys));
  }
}
