import { afterEach, beforeEach, expect, it } from 'vitest';
import { gd } from '../../core/live';
import { requests } from '../../data/testGame';
import '../../game/features';
import { CrosstiantiModel } from '../../net/modules/CrosstiantiModel';
import { DuplicateModel } from '../../net/modules/DuplicateModel';
import { testWindows } from '../../ui/testWindows';
import { KFTianTiPop_tt } from './KFTianTiPop_tt';

let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  world = testWindows({ kfladderrank: { 1: { name: '青铜' }, 3: { name: '白银' } } });
});
afterEach(() => world.close());

it('draws the last of three candidates in three steps, and fights a second later', () => {
  requests(CrosstiantiModel.ins(), 'send1');
  const entered = requests(DuplicateModel.ins(), 'send17');
  const page = world.open(KFTianTiPop_tt, null, 583);
  const foe = (targetName: string, targetRange: number) => ({
    serverName: '',
    targetName,
    targetRange,
    targetStar: 0,
    sucRate: 50,
    targetCareer: targetRange,
    targetSex: 1,
  });
  gd.tianti.setEnemyInfo({ targetList: [foe('a', 1), foe('b', 2), foe('c', 3)], duplicateId: 7, uniqueDuplicateId: 9 });
  const state = (): unknown[] => [page.txt_enemy_name.text, page.img_enemy1.visible, !!world.uim.getUI(583), entered.length];
  /** Time passes picture by picture. */
  const wait = (ms: number): unknown[] => {
    for (let spent = 0; spent < ms; spent += 50) world.pass(50);
    world.uim.hide(583);
    return state();
  };
  expect([wait(300), wait(400), wait(400)]).toEqual([
    ['a', false, true, 0],
    ['b', false, true, 0],
    ['c', false, true, 0],
  ]);
  expect(wait(300)).toEqual(['c', true, true, 0]);
  expect([page.img_enemy1.source, page.txt_enemy_dw.text]).toEqual(['KFbg_career_3_1', '白银']);
  wait(1000);
  expect([entered.length, !!world.uim.getUI(583)]).toEqual([1, false]);
});
