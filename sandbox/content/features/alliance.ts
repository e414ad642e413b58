import type { Content } from '../Content';
import { reward } from '../goods';
import { homeButton } from '../homeButton';
import { First, hollow } from '../lords';

/** Instances that two alliances fight for. */
const TERRITORY = 96;
const LEAVES = 97;
const FIRST = 9701;
const BOX = 9700;
const NAMES = ['赤焰坛', '听雷崖', '寒月渡', '锁龙井', '卧龙台', '断戟坡', '星落原'];
const RULES = '守住首领归属即为占领，归属者所在的战盟每分钟得分。<br>领地被占领后，双方都可领取一次宝箱。';

/** The dragons that are called: their group and how large they are. */
const DRAGONS = [
  { name: '燎原火凤', groupId: 101, scale: 150 },
  { name: '九霄神龙', groupId: 102, scale: 110 },
];
const CALLED = { map: 1307, first: 9720, model: 4520, item: 2600 } as const;

/** The war of two alliances of servers: their territories, what these pay, and the dragons that both call. */
export function write(c: Content): void {
  for (const [at, name] of NAMES.entries()) {
    const id = FIRST + at;
    const monster = First.monster + at;
    const box = BOX + at;
    const goods: [string, number][] = [
      ['赤晶', 2 + at],
      ['灵羽', 5],
      ['强化石', 10],
      ['经验丹', 1],
    ];
    c.row('box', box, { items: goods.map(([item, count]) => `${c.id('item', item)}-${count}`).join(';') });
    c.map(
      { id, name, img: id, cls: LEAVES, safe: 0, duplicate: 1 },
      { ground: hollow(30), start: [15, 22], npcs: [], herds: [{ monster, x: 15, y: 12, radius: 0, count: 1 }] },
    );
    const instance = { id, mapId: id, duplicateType: TERRITORY, totalTime: 3600, tips: name, monsterId: monster };
    c.row('duplicate', id, { ...instance, showRewards: box, showText: `${name}#${RULES}` });
  }

  const chances = {
    maxEnterCount: 3,
    map: CALLED.map,
    showRewards: reward(c, '龙骨 2，赤晶 10，山君宝箱 1，灵羽 10，经验丹 2，强化石 20'),
  };
  const information = '在龙门前使用唤龙令，可唤出火凤或神龙。<br>神龙一出，全服可见，击杀者得归属。';
  for (const [at, { name, groupId, scale }] of DRAGONS.entries()) {
    const [id, model] = [CALLED.first + at, CALLED.model + at];
    const monsterId = c.monster(
      { name, model, head: model, scale, type: 4, isBoss: 1, bloodY: 116 },
      { level: 80, hp: 900_000, attack: [260, 380], defence: 110, exp: 60_000, fierce: true, drops: { 龙骨: 100, 赤晶: 100 } },
    );
    c.row('xingdou', id, { id, name, groupId, monsterId: String(monsterId), information, ...chances });
  }
  c.row('mapPlay', CALLED.map, { id: CALLED.map, name: '召龙台', mapType: 101 });
  homeButton(c, { id: 3072, name: '战盟', icon: 'flying-flag', data: '3072', from: 50, move2: 1 });
  c.item({ id: CALLED.item, name: '唤龙令', icon: 'dragon-breath', quality: 5, stack: 99, description: '在龙门前使用，唤出神龙。' });
  c.row('deliver', 204, { id: 204, showName: '战盟领地', toMapId: CALLED.map, showText: '人人可往' });

  c.rows('lang', {
    1345: '每人每天有固定的归属次数，协助战盟也有奖励。<br>唤出的神龙在地图上可见，击杀前不能再次召唤。',
    10101: '各区按实力分为两个战盟，每天重新匹配。<br>争夺领地得分，分高者得胜，全盟领奖。',
    10102: '两盟争夺七处领地。占领越多，得分越快；本盟最强玩家的名字写在各区之后。',
    10103: '本盟：{0}，已占领 {1} 处',
    10104: '点击领地查看其中的玩家并前往争夺。<br>领地被占领后，可领取一次宝箱。',
    10105:
      '攻沙结束时占领皇宫的战盟成为沙城之主。<br>城主由盟中战力最高者担任，另设两位副城主。<br>首次占领另有厚礼，之后每次占领都可领取占领奖励。',
  });
  c.rows('global', {
    350019: { value: '10' },
    350020: { value: reward(c, '龙骨 5，赤晶 50，山君宝箱 5，灵羽 99，经验丹 10') },
    350021: { value: reward(c, '龙骨 1，赤晶 10，灵羽 20，强化石 50') },
    350028: { value: reward(c, '赤晶 10，灵羽 20，强化石 50，经验丹 2') },
  });
}
