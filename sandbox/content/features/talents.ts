import { type Blessing, gainsOf, times, wordsOf } from '../blessing';
import type { Content } from '../Content';

type Layers = readonly (readonly number[])[];

/** The panels by page: their layers, of which each but the first needs the one before. Of two nodes in a layer one can be learned. */
const PANELS: readonly (readonly [page: number, panel: number, title: string, layers: Layers])[] = [
  [1, 1, '锋芒', [[1], [2], [3, 4], [5, 6], [7], [8, 9], [10]]],
  [1, 2, '磐石', [[11], [12], [13], [14], [15, 16], [17], [18, 19]]],
  [2, 1, '疾风', [[55], [56], [57, 58], [59, 60], [61], [62, 63], [64]]],
  [2, 2, '流水', [[65], [66], [67], [68], [69], [70, 71], [72], [73, 74]]],
  [3, 1, '灵犀', [[75], [76, 77], [78], [79], [80, 81], [82, 83], [84]]],
  [3, 2, '磐石', [[11], [12], [13], [14], [15, 16], [17], [18, 19]]],
];
/** What the nodes are called, and what each level of them gives. */
const NODES: readonly (readonly [name: string, gives: Blessing])[] = [
  ['破甲', { 攻击: 8 }],
  ['连斩', { 攻击: 12 }],
  ['蓄势', { 攻击: 6, 生命: 40 }],
  ['疾步', { 生命: 120 }],
  ['回春', { 生命: 200 }],
  ['铁骨', { 防御: 10 }],
  ['凝神', { 攻击: 5, 防御: 5 }],
];
const POINT = 11_000;
const AWAKENING = 6296;
const CHAIN = { page: 2, panel: 3, first: 20, pairs: 31, last: 54 };
const LEVELS = 5;

/** The trees of talents, and the long chain of the awakening. */
export function write(c: Content): void {
  c.refers('tianf', 'cost', 'item', 'cost');
  c.item({ id: POINT, name: '悟道石', icon: 'meditation', quality: 4, stack: 999, description: '静坐时握在手心，偶有所得。' });
  c.item({ id: AWAKENING, name: '觉醒之心', icon: 'hearts', quality: 5, stack: 999, description: '仍在跳动。' });
  const trees: Record<number, Record<number, Record<number, object>>> = {};
  const node = (page: number, panel: number, id: number, item: number, first: object) => {
    const kind = id % NODES.length;
    const [name, gives] = NODES[kind]!;
    const row = (level: number) => ({
      cls: page,
      classify: panel,
      group: id,
      level,
      maxlevel: LEVELS,
      name,
      icon: `tianf_icon_${kind}`,
      tips: wordsOf(times(gives, Math.max(1, level))),
      ...(level > 0 && { attribute: gainsOf(times(gives, level)) }),
      ...(level < LEVELS && { cost: `${item}#${level + 1}` }),
      ...(level === 0 && first),
    });
    ((trees[page] ??= {})[panel] ??= {})[id] = Object.fromEntries(Array.from({ length: LEVELS + 1 }, (_, level) => [level, row(level)]));
  };
  for (const [page, panel, title, layers] of PANELS)
    for (const [at, layer] of layers.entries())
      for (const [i, id] of layer.entries()) {
        const before = layers[at - 1] ?? [];
        const needs = before.length === 2 && layer.length === 2 ? [before[i]!] : before;
        node(page, panel, id, POINT, {
          ...(needs.length && { condition: needs.map(one => `${one}#1`).join('|') }),
          ...(layer.length === 2 && { huchi: layer[1 - i] }),
          ...(at === 0 && { name: title, icon1: 'title' }),
        });
      }
  for (let id = CHAIN.first; id <= CHAIN.last; id++) {
    const before = id > CHAIN.pairs + 1 ? id - 2 : id > CHAIN.pairs ? CHAIN.pairs - 1 : id - 1;
    node(CHAIN.page, CHAIN.panel, id, AWAKENING, id > CHAIN.first ? { condition: `${before}#1` } : {});
  }
  for (const [page, panels] of Object.entries(trees)) c.row('tianf', page, panels);
  c.row('lang', 6064, '每层天赋只能选择其中一个，重置后返还全部悟道石');
}
