import type { Content } from '../Content';
import { First, LORDS } from '../lords';

const PLACES = 8800;
/** Keeps the places out of the floors of the trials. */
const NO_FLOOR = 9999;
const DISASTERS = 11_001;
const GOD = 101;
const GREAT = 201;

/** Every evening the lords of the land are beasts of the invasion; the last of them is their god. */
export function write(c: Content): void {
  const ids = [1, 2, 3, 4, 5, GREAT, GOD];
  for (const [at, { name }] of LORDS.entries()) {
    const id = ids[at]!;
    const place = PLACES + at;
    c.row('hunshou_ruqin', id, { id, xingdou: place, monster: First.monster + at });
    c.row('xingdou', place, {
      id: place,
      name,
      groupId: PLACES,
      param: NO_FLOOR,
      map: First.field + at,
      monsterId: First.monster + at,
      deliver1: First.field + at,
      showRewards: `${First.box + at}#${First.box}`,
      condition: First.need + at,
      xscondition: '',
      showText: `${LORDS[at]!.level}级可挑战`,
    });
  }
  const of = (from: number, count: number): number[] => LORDS.slice(from, from + count).map((_, at) => from + at);
  const gifts = ['龙骨', '赤晶', '灵羽'].map(name => c.id('item', name)).join('#');
  // The same lords return as the disasters of old.
  for (const [at, lords] of [of(0, 4), of(1, 5), of(6, 1)].entries()) {
    const type = DISASTERS + at;
    c.row('bossTiaoZhan', type, {
      type,
      type1: DISASTERS,
      typeName: '上古天灾',
      condition: '',
      deliver: First.field + lords[0]!,
      txt: '复活后即可前往挑战。',
      mapid: lords.map(lord => First.field + lord).join('#'),
      showid: lords.map(lord => First.monster + lord).join('#'),
      showReward: lords.map(() => gifts).join('|'),
    });
  }
  c.rows('global', { 220006: { value: '0' }, 220007: { value: '0' } });
  c.row('global', 197001, { value: '1200#每日20:00开启&1200# 20:00开启' });
  c.row('yushoupu', 1, { id: 1, cost: `${c.id('item', '灵符')}#5`, attribute: '1#600|4#20|5#40' });
}
