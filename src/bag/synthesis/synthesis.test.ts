import { afterEach, expect, test } from 'vitest';
import '../../game/features';
import { fromZone } from '../../control/fromZone';
import { requests } from '../../data/testGame';
import { ShieldcompoundModel } from '../../net/modules/ShieldcompoundModel';
import { testWindows } from '../../ui/testWindows';
import { NewRefineEquip2 } from './NewRefineEquip2';

let world: ReturnType<typeof testWindows>;
afterEach(() => world.close());

test('counts the successes after which a piece is certain, also those of the page', () => {
  const recipe = { id: 7, type: 1, name: '重铸', itemid1: '100#1', probability: 6000, param: 5, desc1: '宝剑' };
  world = testWindows({ item: { 100: { 0: 100, 1: 3, 2: '石' } }, shieldCompound: { 7: recipe }, compound: {}, compound_group: {} });
  const sent = requests(ShieldcompoundModel.ins(), 'send3');
  const page = world.open(NewRefineEquip2);
  const said = [page.synthesis.text];
  fromZone(354004, 3);
  said.push(page.synthesis.text);
  fromZone(354002, true);
  fromZone(354004, 4);
  said.push(page.synthesis.text);
  fromZone(354004, 5); // the certain piece has come
  said.push(page.synthesis.text);
  expect(sent).toEqual([
    ['send3', 7],
    ['send3', 7],
  ]);
  const after = (count: number) => `合成成功${count}次后必定获得宝剑`;
  expect(said).toEqual([after(4), after(1), '本次合成成功后必定获得宝剑', after(4)]);
});
