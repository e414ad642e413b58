import type { Content } from '../Content';

/**
 * The story of the first levels: name, who gives it, who takes it, what to fight and how many, reward in experience, the order, and the
 * thanks. Each task raises its hero to the level of what the next one sends him against.
 */
const STORY: [string, string, string, string, number, number, string, string][] = [
  ['灯下来客', '镇长青禾', '猎户青衫', '', 0, 200, '去镇南找猎户青衫。', '镇长让你来的？正好，我缺个帮手。'],
  ['初试身手', '猎户青衫', '猎户青衫', '草丛灰兔', 5, 2000, '先拿灰兔练练手。', '手脚还算利落，往后有你忙的。'],
  ['狼嚎', '猎户青衫', '镇长青禾', '荒野灰狼', 6, 3200, '灰狼咬坏了篱笆，赶走它们。', '篱笆修好了，今夜镇上能睡个好觉。'],
  ['入谷', '镇长青禾', '守谷人', '', 0, 14_000, '听松谷的守谷人有消息要说。', '你来得正好，谷里的灯不对劲。'],
  ['引路的灯', '守谷人', '守谷人', '引路灯妖', 8, 49_000, '那些灯会骗人，熄掉它们。', '假灯灭了，路人又认得回家的路了。'],
  ['竹影', '守谷人', '守谷人', '竹林青蛇', 10, 104_000, '竹林里多了许多青蛇。', '竹林静下来了，又能听见风声。'],
  ['寒潭', '守谷人', '守谷人', '寒潭水蛟', 10, 184_000, '寒潭的水，近来不太平。', '潭面平了。可潭底的东西还醒着。'],
  ['石径', '守谷人', '守谷人', '石径蛛母', 12, 385_000, '石径被蛛网封住了。', '石径通了，山那边有人等着你。'],
  ['雪狐', '守谷人', '守谷人', '九尾雪狐', 12, 620_000, '取回被雪狐偷走的灯芯。', '灯芯还是热的，它舍不得熄。'],
  ['山雨欲来', '守谷人', '镇长青禾', '赤鬃山君', 1, 1_500_000, '赤鬃山君醒了，去塔底会会它。', '山君退了。青岚镇的灯，会记得你。'],
];

export function write(c: Content): void {
  c.refers('task', 'goals', 'goals', 'ids');
  c.refers('task', 'next', 'task', 'id');
  c.refers('task', 'fnpc', 'mapnpc', 'id');
  c.refers('task', 'tnpc', 'mapnpc', 'id');
  c.refers('goals', 'mapId', 'map', 'ids');
  for (const [map, { npcs }] of c.places) for (const { id, x, y } of npcs) c.row('mapnpc', id, { id, mapid: map, x, y });

  for (const [index, [name, giver, taker, monster, count, exp, words, thanks]] of STORY.entries()) {
    const id = index + 1;
    const target = monster ? c.id('monster', monster) : 0;
    const home = [...c.places].flatMap(([map, { herds }]) =>
      herds.filter(herd => herd.monster === target).map(herd => ({ map, ...herd })),
    )[0];
    if (home) {
      const goInfo = `击败 ${monster}`;
      c.row('goals', 9000 + id, {
        id: 9000 + id,
        count,
        type: 1,
        param: target,
        goInfo,
        mapId: `${home.map}`,
        x: `${home.x}`,
        y: `${home.y}`,
      });
    }
    c.row('task', id, {
      id,
      type: 1,
      name,
      fnpc: c.id('npc', giver),
      tnpc: c.id('npc', taker),
      goals: home ? `${9000 + id}` : '',
      next: index + 1 < STORY.length ? id + 1 : 0,
      tip3: thanks,
      completeinfo: `${words}|${taker}`,
      rewards: `1-${id * 500}`,
      reward: `经验 ${exp}　银两 ${id * 500}#领取奖励`,
      exp,
    });
  }
}
