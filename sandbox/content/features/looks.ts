import { QUALITY } from '../../../src/art/palette';
import { title_type } from '../../../src/core/title_type';
import type { Content } from '../Content';

/** Appearances by kind: titles, clothes, weapons, wings and mounts that a role can put on over its gear. */
const LOOKS: [type: number, id: number, name: string, model?: number][] = [
  [3, 1, '初入江湖'],
  [3, 2, '青岚守灯人'],
  [3, 3, '山君之敌'],
  [0, 101, '雪夜行衣', 91401],
  [0, 102, '朱雀羽衣', 91402],
  [1, 201, '月下霜刃', 92401],
  [21, 301, '纸鸢之翼', 94001],
  [21, 302, '流萤之翼', 94002],
  [13, 401, '赤虎', 95001],
  [13, 402, '白鹤', 95002],
];

export function write(c: Content): void {
  for (const [type, id, name, model] of LOOKS) {
    // A mount comes with its rider, who wears neither hat nor weapon.
    const gear = type === title_type.zuoqi ? 2 : 1;
    c.row('title', id, { id, type, name, roles: gear, weapons: gear, ...(model && { model }) });
  }
  // A glint on an icon. Files of such effects have room around them, so cells show them far off.
  c.row('effect', 620, { name: '宝光', model: 80620, action: 1, dir: 0, x: -684, y: -646 });
  c.row('modelInfo', 80620, { 1: { intval: 120, modelSize: 75 } });
  for (const [quality, { text }] of QUALITY.entries()) c.row('qualitycolor', quality, { color: text.slice(1).toLowerCase() });
  c.row('activitys', 1, { id: 1, group: 1, index: 1, name: '灯会签到', showType: 1, conditions: 5 });
  c.row('dailyActivityTime', 1, { id: 1, name: '夜巡青岚', activityType: 1, startTime: 20 * 60, overTime: 20 * 60 + 30, weekday: '' });
}
