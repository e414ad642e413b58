import type { Content } from '../Content';

const LEVELS = 20;

/** Skills that awaken: what each level costs and gives, and what all levels together give. */
export function write(c: Content): void {
  const skills = ['断水', '回风斩', '火弹', '冰刺', '符剑', '清风诀'];
  for (const name of skills) {
    const levels = Array.from({ length: LEVELS }, (_, i) => {
      const level = i + 1;
      const cost = `${c.id('item', '赤晶')}#${level * 2}&1#${level * 500}`;
      const desc = `觉醒 ${level} 级：「${name}」更进一层。`;
      return [
        level,
        { level, cost, attribute: `4#${level * 6}|5#${level * 9}`, ...(level >= 5 && { percentage: `5#${level * 10}` }), desc },
      ];
    });
    c.row('skillwake', c.id('skill', name), Object.fromEntries(levels));
  }
  for (let level = 5; level <= 60; level += 5) c.row('skillwakesuit', level, { level, attribute: `1#${level * 120}|5#${level * 8}` });
}
