import { expect, it } from 'vitest';
import { gd } from '../core/live';
import { testGame } from '../data/testGame';
import { EquipControl } from './EquipControl';

it('tells in a line of its own of each piece that was put on', () => {
  const game = testGame({ item: { 10: { 2: '剑' }, 11: { 2: '甲' } } });
  Object.assign(gd.player, { changeEquip: () => undefined });
  const worn = (equipIndex: number, itemId: number) => ({ equipIndex, changeEquip: itemId ? { itemId } : null });
  new EquipControl().update(13005, { fightPower: 1, equipChange: [worn(1, 10), worn(2, 0), worn(3, 11)] });
  const [[, lines]] = game.notices as [[string, string[]]];
  expect(lines.map(line => line.replace(/<[^>]*>/g, ''))).toEqual(['主角穿戴 剑', '主角穿戴 甲']);
});
