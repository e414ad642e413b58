import type { Content } from '../Content';
import { Ground } from '../Ground';

const SIZE = 30;
const Field = { waiting: 12018, match: 12019 } as const;
/** Seconds of a match. */
const MATCH = 60;
const Box = { worship: 97_200, rewards: 97_300 } as const;
const PLACES = ['冠军', '亚军', '四强', '八强', '十六强', '三十二强', '六十四强'];
/** How many groups each size of the race has. */
const GROUPS = [3, 8, 3, 6, 8];

/** The race of the best: where they wait and fight, what is staked and what is won. */
export function write(c: Content): void {
  const coin = c.item({ name: '竞猜币', icon: 'rolling-dices', quality: 3, stack: 999_999, description: '押在看好的高手身上。' });
  const box = (id: number, ...goods: [string, number][]): number => {
    c.row('box', id, { items: goods.map(([name, count]) => `${c.id('item', name)}-${count}`).join(';') });
    return id;
  };

  const fields = [
    [Field.waiting, '候战台'],
    [Field.match, '决战台'],
  ] as const;
  for (const [id, name] of fields) {
    const ground = new Ground(SIZE, SIZE, 't').patch('p', 3, 3, SIZE - 6, SIZE - 6);
    const isMatch = id === Field.match;
    const herds = isMatch ? [{ monster: c.id('monster', '无面阴将'), x: 15, y: 8, radius: 0, count: 1 }] : [];
    c.map({ id, name, img: id, cls: 1, safe: 0, duplicate: isMatch ? 1 : undefined }, { ground, start: [15, 15], npcs: [], herds });
    c.row('mapPlay', id, { id, name, mapType: 0 });
  }
  c.row('duplicate', Field.match, { id: Field.match, mapId: Field.match, duplicateType: 126, totalTime: MATCH });
  c.row('deliver', Field.waiting, { id: Field.waiting, showName: '候战台', toMapId: Field.waiting, showText: '入选者可往' });

  PLACES.forEach((_, place) => {
    const rank = PLACES.length - place;
    if (place < 3) box(Box.rewards + place, ['龙骨', rank], ['赤晶', 10 * rank], ['竞猜币', 5000 * rank]);
    else box(Box.rewards + place, ['赤晶', 4 * rank], ['竞猜币', 2000 * rank]);
  });
  const rewardsOf = (group: number) => PLACES.map((section, place) => ({ group, section, box: Box.rewards + place }));
  for (const [at, groups] of GROUPS.entries())
    c.row(
      'pvpsingle',
      at + 1,
      Array.from({ length: groups }, (_, group) => rewardsOf(group + 1)),
    );

  box(Box.worship, ['竞猜币', 2000], ['强化石', 5], ['灵羽', 3]);
  const waits = [300, 600, 900].map(seconds => `${seconds}#${coin}#${10 * seconds}`).join('&');
  c.rows('global', {
    136059: { value: '9999&0&5014' }, // no race of two zones
    136049: { value: String(coin) },
    136036: { value: '决赛结束后至下一届开赛前，人人可来膜拜冠军。' },
    ...Object.fromEntries([136021, 136064].map(row => [row, { value: String(Box.worship) }])),
    ...Object.fromEntries([136050, 136067].map(row => [row, { value: waits }])),
    ...Object.fromEntries([136058, 136068].map(row => [row, { value: String(Field.waiting) }])),
  });
  c.rows('lang', {
    8001: '每一阶段开战前可支持一名选手，猜中得双倍竞猜币',
    9656: '每周日决出各组冠军。冠军受众人膜拜，直到下一届开赛。膜拜者每日可得奖励三次。',
  });
}
