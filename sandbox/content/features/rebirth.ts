import type { Content } from '../Content';
import { openAt } from '../steps';

/** Ten points make a rebirth; the step behind them is the breakthrough. */
const POINTS = 10;
const HIGHEST = 6;
/** From this rebirth on a step can be paid in another way, too. */
const SECOND_WAY = 2;

const TREASURES: readonly (readonly [name: string, gains: (level: number) => string])[] = [
  ['照影镜', level => `4#${level * 4}|5#${level * 7}`],
  ['听涛珠', level => `6#${level * 3}|7#${level * 6}`],
  ['焚心灯', level => `1#${level * 90}`],
];
const TREASURE_LEVELS = 30;
/** Each treasure has four pieces, in slots from this one on. */
const FIRST_SLOT = 3017;
const ASURA = ['角盔', '面甲', '肩铠', '胸甲', '臂甲', '护手', '腰铠', '战裙', '胫甲', '战靴', '骨链', '血戒', '魂玉', '战旗'];
const INFUSIONS = ['贪狼', '巨门', '禄存', '文曲', '廉贞', '武曲'];
const PIECES = [
  ['镜缘', 'sun'],
  ['镜背', 'moon'],
  ['镜钮', 'dragon-orb'],
  ['镜穗', 'feathered-wing'],
] as const;

/** What the third rebirth gives. */
const REBORN = '浴火：生命耗尽时原地重生一次，每日一回。';

/** Rebirths, point by point, and the magic treasures beside them. */
export function write(c: Content): void {
  const [crystal, feather, bone] = ['赤晶', '灵羽', '龙骨'].map(name => c.id('item', name));
  for (const column of ['cost', 'cost1']) c.refers('rein', column, 'item', 'cost');
  let id = 1;
  for (let reinLevel = 0; reinLevel <= HIGHEST; reinLevel++)
    for (let pointLevel = 0; pointLevel <= POINTS; pointLevel++, id++) {
      const breaksThrough = pointLevel === 0;
      const need = Math.max(1, 10 * reinLevel);
      const strength = id - 1;
      c.row('rein', id, {
        id,
        reinLevel,
        pointLevel,
        condition: openAt(need),
        txt: `达到${need}级可转生`,
        ...(id === 1 && { platforms: '0', linkshow: '点亮十点星火，即可突破一转。' }),
        ...(strength && {
          cost: breaksThrough ? `${bone}#${reinLevel}&${crystal}#${reinLevel * 5}` : `${feather}#${1 + reinLevel}`,
          attribute: `1#${strength * 60}|4#${strength * 2}|5#${strength * 4}|6#${strength}|7#${strength * 2}`,
        }),
        ...(breaksThrough && reinLevel && { desc: '可穿戴更高阶的装备' }),
        ...(reinLevel >= SECOND_WAY && !breaksThrough && { cost1: `${crystal}#${reinLevel}` }),
        ...(reinLevel < 3 ? { fakeicon: 3 * (POINTS + 1) + 1, txt1: `三转可得${REBORN}` } : { icon: 'phoenix-head', txt1: REBORN }),
      });
    }

  c.refers('fabao_jl', 'cost', 'item', 'cost');
  for (const [i, [typename, gains]] of TREASURES.entries()) {
    const row = (level: number) => ({
      typename,
      group: Math.ceil(level / POINTS),
      cost: level < TREASURE_LEVELS ? `${crystal}#${1 + Math.floor(level / 4)}` : undefined,
      ...(level && { attribute: gains(level) }),
      ...(level > POINTS && { attributeAdd: `1#${level * 5}` }),
    });
    c.row('fabao_jl', i + 1, Object.fromEntries(Array.from({ length: TREASURE_LEVELS + 1 }, (_, level) => [level, row(level)])));
  }
  for (const [i, [part, icon]] of PIECES.entries())
    c.item({
      name: `照影${part}`,
      slot: FIRST_SLOT + i,
      icon,
      quality: 3 + (i % 3),
      step: 1,
      stack: 1,
      power: 400,
      attributes: `1#${160 + i * 40}|7#${6 + i}`,
      description: '磨了三百年，只照得出一个人。',
    });

  const cultivation = c.item({ name: '修为', icon: 'polar-star', quality: 4, stack: 9999, description: '封神塔每登一层，便多一分。' });
  c.refers('dujie', 'cost', 'item', 'cost');
  c.refers('dujie', 'condition', 'conditions', 'ids');
  for (let id = 1; id <= 3 * (POINTS + 1); id++) {
    const [reinLevel, pointLevel] = [1 + Math.floor((id - 1) / (POINTS + 1)), (id - 1) % (POINTS + 1)];
    const need = Math.max(1, (reinLevel - 1) * 20);
    c.row('dujie', id, {
      reinLevel,
      pointLevel,
      condition: openAt(need),
      txt: `达到${need}级可渡劫`,
      ...(id > 1 && { cost: `${cultivation}#${id * 5}`, attribute: `1#${id * 80}|4#${id * 3}|5#${id * 5}` }),
    });
  }

  // The warrior soul: the infusion is open, the other tabs have nothing to show yet.
  for (const [i, name] of INFUSIONS.entries()) {
    const row = (rank: number, level: number) => {
      const strength = rank * (POINTS + 1) + level;
      return {
        name,
        attribute: strength ? `1#${strength * (40 + i * 5)}|7#${strength * 2}` : '',
        ...(level && { cost: `${crystal}#${1 + rank}` }),
      };
    };
    const ranks = [0, 1, 2].map(rank => [
      rank,
      Object.fromEntries(Array.from({ length: POINTS + 1 }, (_, level) => [level, row(rank, level)])),
    ]);
    c.row('guanzhu', i + 1, Object.fromEntries(ranks));
  }

  for (const [i, part] of ASURA.entries())
    c.item({
      name: `修罗${part}`,
      slot: 381 + i,
      quality: 5,
      step: 1 + (i % 3),
      stack: 1,
      power: 900,
      attributes: `1#${200 + i * 20}|5#${8 + i}`,
      description: '披上它的人，都说听见过战鼓。',
    });
}
