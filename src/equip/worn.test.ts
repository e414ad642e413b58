import { afterEach, beforeEach, expect, test } from 'vitest';
import { Item } from '../config/item';
import { cm, gd, goLive } from '../core/live';
import { testGame } from '../data/testGame';
import { ShenbingData } from './divine/ShenbingData';
import { ForgeData } from './ForgeData';
import { BaoshiData } from './gems/BaoshiData';

const before = { cm, gd };
const RUBY = 11;
const OPAL = 12;
beforeEach(() => {
  testGame({
    item: { [RUBY]: { [Item.step]: 3 }, [OPAL]: { [Item.step]: 5 } },
    global: { 53002: { value: '4#10&5#20|1#7' } },
    strengthen: { 1: { 1: { type: 1 } }, 4: { 1: { type: 1 } }, 45: { 1: { type: 2 } } },
    shenZhu: { 1: { 2: { evolution: '880' } } },
  });
});
afterEach(() => goLive(before));

test('gems count for their kind', () => {
  const gems = new BaoshiData();
  const gem = (jewelryId: number) => ({ equipIndex: 1, index: 1, jewelryId });
  Object.assign(gems, { subTypes: [1, 4], subType2Type: { 1: 1, 4: 3 }, wearedData: { 1: [gem(RUBY), gem(OPAL)], 4: [gem(OPAL)] } });
  expect([gems.getWearIdArr(1), gems.getWearIdArr(9), gems.getAllLv(), gems.getAllLv(3)]).toEqual([[RUBY, OPAL], [], 8, 5]);
});

test('levels scale every attribute of a divine weapon part', () => {
  expect(new ShenbingData().getStrengAttr(2)).toBe('4#20&5#40|1#14');
});

test('strengthen levels add up by kind, and a god-cast slot names its effect', () => {
  const forge = new ForgeData();
  const at = (index: number, level: number) => ({ index, level, luck: 0, cindex: 0, roletype: 1 });
  forge.mineStrength = { fightValue: 0, list: { 1: at(1, 12), 4: at(4, 5), 45: at(45, 9) } };
  forge.shenZhuData = { 1: { type: 1, level: 2 } };
  expect([forge.getAllEquipQhLevel(1), forge.getAllEquipQhLevel(2)]).toEqual([17, 9]);
  expect([2, 4, 3].map(from => forge.isShenZhuAndNeedShowEff(from, 1))).toEqual([880, 0, 0]);
});
