import type { Content } from '../Content';

/** Calls for help in the guild: what each kind is called and says, and what it brings. */
const KINDS: [kind: number, remarks: string, txt: string, reward: string][] = [
  [1, '首领协助', '', '强化石 5'],
  [2, '秘境协助', '协助击退来敌', '灵羽 2'],
  [5, '战场协助', '', '灵羽 2'],
  [6, '护送协助', '{0}在{1}护送货车', '强化石 3'],
  [10, '野外协助', '', '灵羽 3'],
];

const FROM_LEVEL = 16_801;

export function write(c: Content): void {
  for (const [kind, remarks, txt, goods] of KINDS) {
    const [name, count] = goods.split(' ') as [string, string];
    c.row('xiezhu', kind, { 1: { remarks, txt, reward: `${c.id('item', name)}#${count}` } });
  }
  c.row('global', 16803, { value: `10#${c.id('item', '灵羽')}#5&1#${c.id('item', '强化石')}#10` });
  c.row('conditions', FROM_LEVEL, { conditionType: 1, conditionParam: 1, txt: '达到1级' });
  c.row('global', FROM_LEVEL, { value: FROM_LEVEL });
}

/** Where a boss lives, the guild can be called. */
export function complete(c: Content): void {
  const isBoss = (monster: number) => (c.tables.monster![monster] as { isBoss?: number }).isBoss === 1;
  for (const [id, { herds }] of c.places)
    if (herds.some(({ monster }) => isBoss(monster))) Object.assign(c.tables.map![id]!, { convene: 1 });
}
