import type { MinimapRow } from '../../../src/scene/rows';
import type { Content } from '../Content';

const MONSTER = 1;
const GATE = 2;
const BOSS = 3;

/** The gates of each map, and where they lead. */
const GATES: [map: number, x: number, y: number, name: string][] = [
  [1001, 49, 94, '听松谷'],
  [1002, 18, 108, '青岚镇'],
  [1003, 25, 42, '青岚镇'],
  [1004, 10, 92, '青岚镇'],
  [1005, 10, 92, '青岚镇'],
  [1006, 10, 92, '青岚镇'],
];

/** What the area map tells: the names of the places, the gates, and which boss is worth a look. */
export function write(c: Content): void {
  const marks = c.tables.minimap as Record<number, MinimapRow[]>;
  const monsters = c.tables.monster as Record<number, { name: string; type?: number; isBoss?: number }>;
  for (const mark of Object.values(marks).flat()) {
    const monster = monsters[mark.mid ?? 0];
    if (!monster) continue;
    mark.name = monster.name;
    if (mark.type === MONSTER && monster.isBoss) mark.miniicon = BOSS;
  }
  for (const [map, x, y, name] of GATES) marks[map]?.push({ type: GATE, x, y, name });
  Object.assign((c.tables.map as Record<number, object>)[1003]!, { showRelive: 1 });
  const scroll = { quality: 3, stack: 99, useMode: 1 };
  c.item({ ...scroll, id: 8277, name: '随机传送石', icon: 'portal', useType: 5, description: '送往本图任意一处。' });
  const hoard = { useType: 761, useParam: '1002', description: '用了就知道宝藏埋在听松谷的哪里。' };
  c.item({ ...scroll, ...hoard, id: 8278, name: '藏宝图', icon: 'treasure-map' });
  c.row('baotucost', 8278, {});
  c.item({ ...scroll, id: 8276, name: '回城石', icon: 'village', useType: 6, description: '送回青岚镇。' });
  c.item({ ...scroll, id: 407, name: '定点传送符', icon: 'compass', useType: 253, description: '在地图上点到哪里，就送到哪里。' });
}

/** Only in the open country beyond the town can somebody lose what he wears. */
export function complete(c: Content): void {
  for (const map of Object.values(c.tables.map!) as { id: number; xunhangCondition?: number; deathDrop?: string }[])
    if (map.id === 1001 || !map.xunhangCondition) map.deathDrop = '0#0';
}
