import type { Content } from '../Content';

/** What the bar over the screen tells of the king of the hills: ten layers of life, its talents, what it may drop. */
export function write(c: Content): void {
  const king = (c.tables.monster as Record<number, object>)[c.id('monster', '赤鬃山君')]!;
  c.row('box', 7100, {
    items: ['山君宝箱', '流火阔刀', '流火月杖', '流火长剑', '强化石'].map(name => `${c.id('item', name)}-1`).join(';'),
  });
  c.rows('monstertalent', {
    1: { name: '山呼', desc: '怒吼震退身边的敌人。', icon: 'hunting-horn' },
    2: { name: '厚鬃', desc: '受到的伤害降低一成。', icon: 'chest-armor' },
  });
  Object.assign(king, { hpType: '0#10', showLevel: 30, rank: 1, belongers: 1, bossDrop: 7100, talent: '1#2' });
}
