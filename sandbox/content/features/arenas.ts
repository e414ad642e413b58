import type { Content } from '../Content';
import { Ground } from '../Ground';
import { reward } from '../goods';

const SIZE = 44;
const MIDDLE = 22;
const DRAGON_GATE = { mark: 7, effect: 210041 } as const;
const COACH = 698;
/** Maps that are no instance lead out by a way of their own. */
const WAY_OUT = 35_301;

/** One small map for each kind of play that has rules of its own: its class, and who lives there. */
const ARENAS: { id: number; name: string; describe: string; cls: number; mapType?: number; beasts?: string }[] = [
  { id: 1301, name: '亡者林', describe: '谁拿下最后一击，谁就被众人追猎', cls: 82, beasts: '无面阴将' },
  { id: 1302, name: '两界原', describe: '神魔两营，各认其旗', cls: 88 },
  { id: 1303, name: '灵泉谷', describe: '站在泉眼上修行', cls: 93 },
  { id: 1304, name: '时空裂缝', describe: '裂缝里的兽群去而复来', cls: 96, beasts: '裂岩石傀' },
  { id: 1305, name: '群雄台', describe: '各区的首领在此相争', cls: 102, beasts: '断崖牛魔' },
  { id: 1306, name: '迷阵', describe: '守住阵眼的行会得胜', cls: 104 },
  { id: 1307, name: '召龙台', describe: '龙门之上，可以唤龙', cls: 1, mapType: 101 },
  { id: 1308, name: '争霸台', describe: '各行会在此争夺积分', cls: 86, beasts: '断崖牛魔' },
  { id: 1309, name: '沙城', describe: '城头换旗之前，人人都有机会', cls: 1 },
  { id: 1310, name: '仙岛', describe: '行会争旗，占得越久积分越高', cls: 91 },
];

/** Their class says all about them. The home screen makes room there as on the others. */
const PLAIN = [1304, 1305, 1306];
const MAZE = 1306;

/** The eyes of the maze with their flags, and how far and how long one must stand there. */
const FLAGS: [name: string, flag: string, coulour: string, x: number, y: number][] = [
  ['翡翠阵眼', '翡翠荣耀旗', '28EF01', 28, 20],
  ['金岩阵眼', '金岩霸者旗', 'FCD123', 16, 20],
  ['赤焰阵眼', '赤焰战神旗', 'FF0500', 22, 12],
];
const REACH = 3;
const TAKING = 20;

/** What points pay at the springs. */
const SPRING_REWARDS: [points: number, goods: string][] = [
  [100, '灵羽 2'],
  [300, '灵羽 5，强化石 10'],
  [600, '赤晶 3，灵羽 10'],
  [1200, '龙骨 1，赤晶 10'],
];
const SPRING_HOURS = { id: 86, name: '灵泉修行', activityType: 86, startTime: 0, overTime: 24 * 60 } as const;
const SPRINGS = { id: 1303, name: '灵泉谷', mapType: 42 } as const;
const PAYOUT_SECONDS = 60;

/** Maps with rules of their own, and the coachman who drives there. */
export function write(c: Content): void {
  for (const { id, name, describe, beasts, ...row } of ARENAS) {
    const herds = beasts ? [{ monster: c.id('monster', beasts), x: MIDDLE, y: 12, radius: 8, count: 6 }] : [];
    const ground = new Ground(SIZE, SIZE, 't').patch('.', 3, 3, SIZE - 6, SIZE - 6).patch('p', 15, 16, 14, 12);
    c.map({ id, name, img: id, safe: 0, canBuyRelive: 0, ...row }, { ground, start: [MIDDLE, 26], npcs: [], herds, ofGuild: id === MAZE });
    c.row('deliver', id, { id, showName: name, toMapId: id, describe, showText: '人人可往' });
    if (PLAIN.includes(id)) c.row('mapPlay', id, { id, name, mapType: 0 });
  }

  const deliver = ARENAS.map(({ id }) => id).join('#');
  const coachman = c.npc({
    name: '车夫老马',
    title: '车夫老马',
    little: '驿站',
    depiction: '车在门口，马吃饱了。想去哪儿见识见识？',
    model: 4307,
    deliver,
    dialog: COACH,
  });
  c.places.get(1001)!.npcs.push({ id: coachman, x: 46, y: 49, dir: 4 });

  c.row('deliver', WAY_OUT, { id: WAY_OUT, showName: '青岚镇', toMapId: 1001 });
  c.row('global', WAY_OUT, { value: WAY_OUT });

  c.row('kfpaodianPoint', 1, { id: 1, points: '20#22&26#22' });
  for (const [at, [needPoints, goods]] of SPRING_REWARDS.entries())
    for (const table of ['kfpaodianReward', 'bfpaodianReward']) c.row(table, at + 1, { id: at + 1, needPoints, reward: reward(c, goods) });
  c.row('dailyActivityTime', SPRING_HOURS.id, SPRING_HOURS);
  c.row('mapPlay', SPRINGS.id, SPRINGS);
  c.row('global', 43_901, { value: PAYOUT_SECONDS });
  c.row('lang', 1350, '站在泉眼上，每过一阵便有灵符与积分。');
  c.row('lang', 1351, '站上泉眼即可修行。<br>倍数越高，每次所得越多；倒下后倍数重新从一开始。');
  for (const [at, [name, mapName, coulour, x, y]] of FLAGS.entries()) {
    const npcid = c.npc({ name, title: name, little: name, depiction: '阵眼微微发亮。', model: 4399, dialog: 617 });
    c.places.get(1306)!.npcs.push({ id: npcid, x, y, dir: 4 });
    const look = { name, mapName, coulour, score: 3 };
    c.row('xiandao', at + 1, { id: at + 1, type: 1, npcid, posX: x, posY: y, round: REACH, time: TAKING, ...look });
  }
  c.row('minimap', 1307, [{ type: DRAGON_GATE.mark, x: MIDDLE, y: 18, name: '龙门' }]);
  c.row('effect', DRAGON_GATE.effect, { name: '血阵', model: 80609, action: 1, dir: 0, x: 0, y: 0 });
}
