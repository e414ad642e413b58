import type { Content } from '../Content';
import { openAt } from '../steps';

/** The beasts, from when on each is open, and its suit skills. */
const BEASTS: [name: string, level: number, skill: string][] = [
  ['青龙', 0, '1#2'],
  ['白虎', 0, '3'],
  ['朱雀', 12, '1#3'],
  ['玄武', 20, '2'],
  ['麒麟', 30, '1#2'],
  ['应龙', 40, '2#3'],
  ['九尾', 50, '3'],
];
/** What a beast is put together from, by slots; each part gives something else. */
const FIRST_SLOT = 71;
const PARTS: [name: string, gains: (step: number) => string][] = [
  ['角', step => `4#${step * 9}|5#${step * 16}`],
  ['爪', step => `4#${step * 6}|5#${step * 12}`],
  ['鳞', step => `6#${step * 7}|7#${step * 13}`],
  ['睛', step => `1#${step * 160}`],
  ['心', step => `1#${step * 110}|7#${step * 8}`],
];
const STEPS = [...'灵玄地天圣神'];
const SUITS: [name: string, icon: string, type: number, attribute: string, text: string][] = [
  ['同心', 'beams-aura', 1, '4#1000|5#1000|1#2000', '出战的神兽与主人同心，其部件属性额外生效一部分。'],
  ['齐鸣', 'hunting-horn', 2, '4#500|5#500|6#500|7#500|1#800', '所有出战的神兽齐声长鸣，全部部件的属性一同提升。'],
  ['守心', 'magic-shield', 3, '1#300|5#200|7#200', '神兽守在心口，主人的根骨随之稳固。'],
];
export const LIMIT_ITEM = { id: 6255, use: 6255 } as const;

/** Divine beasts: weapons of five parts that go into battle beside the player. */
export function write(c: Content): void {
  const idOf = (part: number, step: number) => (FIRST_SLOT + part) * 1000 + step;
  for (const [part, [name, gains]] of PARTS.entries())
    for (const [at, prefix] of STEPS.entries()) {
      const step = at + 1;
      const look = { quality: step, slot: FIRST_SLOT + part, step, level: 1, stack: 1, power: step * step * 60 + part * 10 };
      const more = { attributes: gains(step), typeName: '神兽部件', link: '1#507#10', description: '放进神兽的部位，它便认得回家的路。' };
      c.item({ id: idOf(part, step), name: `${prefix}兽${name}`, ...look, ...more, ...(step > 4 && { percentages: `1#${step * 20}` }) });
    }
  c.item({ id: 4_003_018, name: '淬灵石', icon: 'anvil-impact', quality: 4, stack: 999, description: '强化神兽的部件。' });
  c.item({
    id: LIMIT_ITEM.id,
    name: '御兽令',
    icon: 'paw',
    quality: 5,
    stack: 99,
    useType: LIMIT_ITEM.use,
    useMode: 1,
    description: '使用后，可多一只神兽出战。',
  });
  for (const [at, [name, icon, type, attribute, desc]] of SUITS.entries())
    c.row('sbtaozhang', at + 1, { id: at + 1, name, icon, type, attribute, desc });
  for (const [at, [group, level, skill]] of BEASTS.entries()) {
    const id = at + 1;
    const lowest = Math.min(STEPS.length, 1 + Math.floor(at / 2));
    const each = <T>(text: (part: number) => T, between: string) => PARTS.map((_, part) => text(part)).join(between);
    c.row('shenbing', id, {
      id,
      group,
      skill,
      conditions: openAt(level),
      equip: each(part => `${FIRST_SLOT + part}#${lowest}`, '&'),
      limits: each(part => idOf(part, lowest), '#'),
      desc: each(() => `${STEPS[lowest - 1]}阶以上`, '&'),
    });
  }
  c.refers('shenbing', 'limits', 'item', 'ids');
  c.refers('shenbing', 'conditions', 'conditions', 'ids');
  c.refers('shenbing', 'skill', 'sbtaozhang', 'ids');
  c.row('lang', 7741, '集齐五个部件，神兽便可出战。<br>出战的神兽为主人增添属性，并使套装生效。<br>多余的部件可用来强化。');
  c.rows('global', {
    11301: { value: '4#0|5#0|1#0' },
    53001: { value: '2' },
    53002: { value: '4#2|5#4|1#30' },
    53003: { value: '1#2|2#5|3#12|4#30' },
    53004: { value: '10#20#40#70#110#160#220#300#400#520' },
    145001: { value: PARTS.map(([name]) => name).join('#') },
    145002: { value: STEPS.join('#') },
  });
}
