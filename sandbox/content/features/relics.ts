import type { Content } from '../Content';
import { First, LORDS, mapOfLords } from '../lords';

const RELIC = 8;
const FIRST = 13_101;
/** The relics of each kind with their lords; the first is the one that all servers share. */
const KINDS: readonly { needs: number; relics: Readonly<Record<string, readonly number[]>> }[] = [
  { needs: 0, relics: { 预言古城: [0, 1, 2, 3, 4], 观星台: [0, 1, 2], 龟甲渊: [1, 2, 3], 占风廊: [2, 3, 4, 5] } },
  { needs: 3, relics: { 失落古城: [2, 3, 4, 5, 6], 沉舟湾: [2, 3, 4], 无字碑: [4, 5, 6] } },
  { needs: 5, relics: { 时光古城: [2, 3, 4, 5, 6], 日晷庭: [4, 5, 6] } },
];

/** The relics of the gods, where several lords live on one map. */
export function write(c: Content): void {
  let id = FIRST;
  for (const [kind, { needs, relics }] of KINDS.entries())
    for (const [name, lords] of Object.entries(relics)) {
      const need = First.need + Math.max(needs, lords[0]!);
      mapOfLords(c, id, name, lords, need);
      const prizes = [
        ...lords.map(lord => `${c.id('item', LORDS[lord]!.prize)}#1`),
        `${c.id('item', '赤晶')}#5`,
        `${c.id('item', '龙骨')}#1`,
      ];
      c.row('bossTiaoZhan', id, {
        type: id,
        type1: RELIC,
        type2: kind + 1,
        typeName: name,
        condition: First.need + needs,
        openCondition: need,
        mapid: id,
        deliver: id,
        showid: lords.map(lord => First.monster + lord).join('#'),
        showReward: prizes.join('&'),
      });
      id++;
    }
  c.row('global', 135_603, { value: '10' }); // digs of a day among the ruins
}
