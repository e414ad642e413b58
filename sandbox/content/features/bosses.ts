import type { Content } from '../Content';

/** The hall of the king is an instance of its own: a boss, and the way out when it has fallen. */
const HALL = 1003;
const BOSS_HALL = 26;
const LEAVES = 97;

/** What the bar over the screen tells of the king of the hills: ten layers of life, its talents, what it may drop. */
export function write(c: Content): void {
  const king = (c.tables.monster as Record<number, object>)[c.id('monster', '赤鬃山君')]!;
  // Counters of what was picked up stay for so many seconds.
  c.row('global', 340005, { value: '6' });
  const tomb = c.id('npc', '墓碑');
  c.rows('global', { 9901: { value: tomb }, 135608: { value: tomb } });
  c.row('box', 7100, {
    items: ['山君宝箱', '流火阔刀', '流火月杖', '流火长剑', '强化石'].map(name => `${c.id('item', name)}-1`).join(';'),
  });
  c.rows('monstertalent', {
    1: { name: '山呼', desc: '怒吼震退身边的敌人。', icon: 'hunting-horn' },
    2: { name: '厚鬃', desc: '受到的伤害降低一成。', icon: 'chest-armor' },
  });
  c.row('box', 7101, {
    items: ['强化石-5', '赤晶-2', '灵羽-3', '经验丹-1'].map(held => held.replace(/^[^-]+/, name => String(c.id('item', name)))).join(';'),
  });
  const hall = { id: HALL, mapId: HALL, duplicateType: BOSS_HALL, totalTime: 1200, showRewards: 7101, tips: '无灯塔底' };
  c.row('duplicate', HALL, hall);
  Object.assign((c.tables.map as Record<number, object>)[HALL]!, { cls: LEAVES });
  Object.assign(king, { hpType: '0#10', showLevel: 30, rank: 1, belongers: 1, bossDrop: 7100, talent: '1#2' });
}
