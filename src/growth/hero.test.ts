import { afterEach, beforeEach, expect, it } from 'vitest';
import { gd } from '../core/live';
import { testGame } from '../data/testGame';
import { clock } from '../engine/clock';
import { Long } from '../net/Long';
import '../game/features';

const long = (value: number): Long => Long.createLongFromNumber(value);
const attributes = (values: Record<number, number>) => ({
  attributeType: Object.keys(values).map(Number),
  attributeValue: Object.values(values).map(long),
});

let lines: { name: string; text: string }[][];

beforeEach(() => {
  clock.freeze();
  lines = [];
  const shown = { show: 1, type: 1, description: '' };
  testGame(
    { attribute_score: { 4: shown, 5: shown, 32: { ...shown, type: 2, description: '暴击' }, 1: { ...shown, description: '生命' } } },
    { homeScreen: { checkShowAttribute: (told: never) => void lines.push(told) } as never },
  );
});
afterEach(() => clock.release());

it('tells what the companion gains, with both bounds of an attack in one line', () => {
  gd.hero.attributeChange({ attr: attributes({ 1: 40 }), power: long(7) });
  clock.advance(200);
  gd.hero.attributeChange({ attr: attributes({ 4: 5, 5: 8, 32: 150, 1: 30 }), power: long(9) });
  clock.advance(200);
  expect(lines).toEqual([
    [{ name: '生命', text: '：+ 40' }],
    [
      { name: '攻　　击', text: '：+ 5-8' },
      { name: '暴击', text: '：+ 1.5%' },
    ],
  ]);
  expect([gd.hero.power, gd.hero.hpMax]).toEqual([9, 30]);
  gd.hero.attributeChange({ attr: null, power: long(1) });
  expect(gd.hero.power).toBe(9);
});

it('fills and empties a slot of the companion', () => {
  const worn = [{ index: 5, itemId: 88 } as never, null].map(changeEquip => {
    gd.hero.changeGodXuanEquip({ equipChange: [{ equipIndex: 5, changeEquip }], type: 0 });
    return gd.hero.equipInfo[5]?.itemId ?? 0;
  });
  expect(worn).toEqual([88, 0]);
});
