import type { Content } from '../Content';
import { openAt } from '../steps';

const SETS = [
  ['星灯', { 灯芯: 'flame', 灯罩: 'paper-lantern', 灯座: 'lotus', 灯穗: 'feather', 灯油: 'square-bottle', 灯影: 'butterfly' }],
  ['月琴', { 琴头: 'moon', 琴颈: 'bamboo', 琴身: 'lyre', 琴弦: 'wind-slap', 琴轸: 'key', 琴囊: 'swap-bag' }],
] as const;
const INTO_SET = 301;

/** Sets of ancient treasures: six pieces, two suits, and layers for a whole set. */
export function write(c: Content): void {
  c.refers('mibaoUpgrade', 'equipid', 'item', 'ids');
  c.refers('mibaoUpgrade', 'suitid', 'mibaoSuit', 'ids');
  for (const [i, [name, pieces]] of SETS.entries()) {
    const id = i + 1;
    const ids = Object.entries(pieces).map(([piece, icon], at) =>
      c.item({
        id: 93_000 + id * 10 + at,
        name: `${name}·${piece}`,
        icon,
        quality: 4 + i,
        stack: 99,
        useType: INTO_SET,
        useMode: 1,
        useParam: 93_000 + id * 10 + at,
        attributes: `1#${120 + at * 30}|7#${4 + at}`,
        description: '集齐六件，可唤回旧日的光。',
      }),
    );
    const suit = (at: number, param: number, attribute: string, txt: string) =>
      c.row('mibaoSuit', id * 10 + at, {
        id: id * 10 + at,
        param,
        attribute,
        txt,
        txt2: '全套激活后，可继续累计层数。',
        times: 20,
        grow: id,
      });
    suit(1, 3, `1#${600 * id}`, '旧日的光，三件同辉');
    suit(2, 6, `4#${30 * id}|5#${60 * id}`, '旧日的光，六件齐明');
    c.row('mibaoAttr', id, {
      1: { level: '0#10', attribute: '1#50|7#3' },
      2: { level: '10#20', attribute: '1#80|7#5' },
    });
    c.row('mibaoUpgrade', id, { typename: name, equipid: ids.join('#'), suitid: `${id * 10 + 1}#${id * 10 + 2}`, condition: openAt(1) });
  }
}
