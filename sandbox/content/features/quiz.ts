import type { Content } from '../Content';
import { Ground } from '../Ground';

const HALL = 116;
const SIZE = 36;
/** The number by which the client knows who leads into the hall. */
const STEWARD = 8605;

/** What the guild is asked. Only the zone knows which answer is right: it counts from 1. */
export const QUESTIONS: readonly (readonly [question: string, answers: string, right: number])[] = [
  ['端午节，家家户户包的是什么？', '粽子&月饼&元宵&饺子', 1],
  ['古人说的一个时辰，是如今的多久？', '一小时&两小时&三小时&半小时', 2],
  ['“床前明月光”的下一句是？', '举头望明月&低头思故乡&疑是地上霜&对影成三人', 3],
  ['哪一样不在文房四宝之中？', '笔&墨&砚&扇', 4],
  ['青岚镇的镇长是谁？', '青禾&阿灯&三娘&老石', 1],
  ['赤鬃山君守在哪里？', '听松谷&无灯塔底&仙岛&两界原', 2],
  ['“孤舟蓑笠翁”在江上做什么？', '砍柴&采莲&独钓&饮酒', 3],
  ['十二生肖里，排在最后的是谁？', '狗&鸡&羊&猪', 4],
  ['围棋盘上，纵横各有多少道线？', '十九道&十七道&二十一道&十五道', 1],
  ['天干一共有几个？', '十二个&十个&八个&六个', 2],
];

/** The hall of the guilds, where a quiz goes with the meal, and the steward who leads there. */
export function write(c: Content): void {
  for (const [at, [question, answers]] of QUESTIONS.entries()) c.row('dati', at + 1, { question, answers });
  const ground = new Ground(SIZE, SIZE, 'c').patch('p', 4, 4, SIZE - 8, SIZE - 8);
  c.map({ id: HALL, name: '行会大厅', img: HALL, cls: 1, safe: 1 }, { ground, start: [18, 22], npcs: [], herds: [] });
  c.row('deliver', HALL, { id: HALL, showName: '行会大厅', toMapId: HALL, describe: '开席前，先答几道题', showText: '行会成员可往' });
  const steward = c.npc({
    id: STEWARD,
    name: '行会管事',
    title: '行会管事',
    little: '行会',
    depiction: '大厅里正在开席，一边吃，一边答题。是行会的人，就请进。',
    model: 4302,
    dialog: 861,
  });
  c.places.get(1001)!.npcs.push({ id: steward, x: 60, y: 52, dir: 5 });
}
