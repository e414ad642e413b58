import type { Content } from '../Content';
import { First, LORDS, lairOf } from '../lords';

/** Maps on which servers meet: their type, the lord that lives there (by its place in the list), and the name. */
const MAPS: [type: number, lord: number, name: string][] = [
  [16, 3, '九州灯市'],
  [16, 4, '九州鹤台'],
  [16, 5, '九州火原'],
  [12, 5, '天火台'],
  [12, 6, '云上龙渊'],
];
const FIRST = 2201;
const SIZE = 40;

/** The lords of the land once more, for everybody of all servers. */
export function write(c: Content): void {
  for (const [at, [mapType, lord, name]] of MAPS.entries()) {
    const id = FIRST + at;
    const monster = First.monster + lord;
    const condition = First.need + lord;
    const { ground, look } = lairOf(lord, SIZE);
    c.map(
      { id, name, img: id, cls: 97, safe: 0, condition, serverType: 2, ...look },
      {
        ground,
        start: [SIZE / 2, SIZE - 8],
        npcs: [],
        herds: [{ monster, x: SIZE / 2, y: SIZE / 2 - 3, radius: 0, count: 1 }],
      },
    );
    c.row('deliver', id, { id, showName: name, toMapId: id, showText: `${LORDS[lord]!.level}级`, condition });
    c.row('mapPlay', id, {
      id,
      name,
      mapType,
      monsterId: monster,
      condition,
      showRewards: First.box + lord,
      nbValue: LORDS[lord]!.level,
      fixTimeAdd: 120,
      fixTimeAddCount: 1,
      param1: '5#50',
    });
  }
}
