import { expect, test } from 'vitest';
import type { Group } from '../engine/Group';
import { Label } from '../engine/Label';
import { GainRows } from './GainRows';

/** What stands in each line, from left to right. */
function read(rows: GainRows): string[] {
  const lines = new Map<number, Label[]>();
  const labels = (rows.viewport as Group).children.filter(part => part instanceof Label);
  for (const label of labels) lines.set(label.y, [...(lines.get(label.y) ?? []), label]);
  return [...lines.values()].map(line =>
    line
      .sort((a, b) => a.x - b.x)
      .map(({ text }) => text)
      .join(' '),
  );
}

test.each([
  [
    'pairs an attribute with its next value',
    '生命：1680<br>攻击：56-98',
    '攻击：60-105<br>生命：1740',
    ['生命 1680 › 1740', '攻击 56-98 › 60-105'],
  ],
  ['gives what is new a row of its own', '生命：10', '生命：12<br>防御：2-4', ['生命 10 › 12', '防御 › 2-4']],
  ['shows the highest level alone', '生命：10<br>防御：2', '', ['生命 10', '防御 2']],
  [
    'leaves a line without a name as it stands',
    '<font color="#00ff00">死里逃生</font><br>生命：10',
    '生命：11',
    ['死里逃生', '生命 10 › 11'],
  ],
  [
    'puts values that are too wide below their name',
    '物理攻击力：82000-126000',
    '物理攻击力：90500-139000',
    ['物理攻击力', '82000-126000 › 90500-139000'],
  ],
  [
    'puts values that are too wide even there one below the other',
    '攻击：82000000-126000000',
    '攻击：90500000-139000000',
    ['攻击', '82000000-126000000', '› 90500000-139000000'],
  ],
  [
    'tells once what stays the same, and pairs what stands below it',
    '生命：10<br>[圣域属性]<br>生命：2',
    '生命：11<br>[圣域属性]<br>生命：3',
    ['生命 10 › 11', '[圣域属性]', '生命 2 › 3'],
  ],
  ['tells what is added to something', '武器基础属性+1.5%', '武器基础属性+3%', ['武器基础属性 +1.5% › +3%']],
  [
    'tells what a sentence changes to',
    '伤害提高 2%<br>生命：10',
    '伤害提高 3%<br>生命：11',
    ['伤害提高 2%', '生命 10 › 11', '› 伤害提高 3%'],
  ],
  ['keeps a sentence whole', '破阵：对首领的伤害提升 2%。<br>生命：10', '生命：11', ['破阵：对首领的伤害提升 2%。', '生命 10 › 11']],
])('%s', (_name, now, next, lines) => {
  const rows = new GainRows();
  rows.width = 290;
  rows.tell(now, next);
  expect(read(rows)).toEqual(lines);
});
