import type { Content } from '../Content';

/** Things by kind that the pick-up filter knows; each has a setting of its own. */
const KINDS: [name: string, things: string[]][] = [
  ['药品', ['金创药', '回春丹', '凝神散']],
  ['材料', ['强化石', '赤晶', '灵羽', '龙骨']],
  ['卷轴', ['随机传送卷', '回城卷']],
  ['宝箱', ['新手礼包', '山君宝箱']],
  ['杂物', ['狼牙', '灯油', '金锤']],
  ['战士装备', ['青竹阔刀', '赤铜阔刀', '玄铁阔刀']],
  ['法师装备', ['青竹月杖', '赤铜月杖', '玄铁月杖']],
  ['道士装备', ['青竹长剑', '赤铜长剑', '玄铁长剑']],
];
const FIRST_KEY = 5001;
const CRUISE = 693_001;
const FIELD = 1;
/** The first of the lands beyond the valley. */
const FAR = 1004;

export function write(c: Content): void {
  let id = FIRST_KEY;
  for (const [index, [typeName, things]] of KINDS.entries())
    for (const thing of things) c.row('pickup_id', id, { id: id++, type: index + 1, typeName, itemid: c.id('item', thing) });

  c.row('conditions', CRUISE, { conditionType: 1, conditionParam: 1, txt: '达到1级' });
  const ways = Object.values(c.tables.deliver!) as { id: number; toMapId?: number }[];
  for (const map of Object.values(c.tables.map!) as { id: number; cls: number }[]) {
    const way = ways.find(({ toMapId }) => toMapId === map.id);
    if (!way) continue;
    Object.assign(map, { deliver: way.id });
    // A cruise ends on any map but those of the open country, and needs something to hunt.
    const [group, groupName] = map.id < FAR ? [1, '近郊'] : [3, '远方'];
    if (map.cls === FIELD && c.places.get(map.id)!.herds.length)
      Object.assign(map, { xunhangCondition: CRUISE, group, groupName, symbol: 1 });
  }

  c.rows('global', {
    6035: { value: '10' }, // after so many seconds with nothing left a cruise goes on
    990101: { value: ['金创药', '回春丹', '凝神散'].map(name => c.id('item', name)).join('#') }, // what is drunk by itself, and the pause behind it
    990102: { value: '5' },
    39401: { value: '2001' }, // plain looks of monsters and players, for who wants to save work
    990107: { value: '91018#91018#91018' },
  });
}
