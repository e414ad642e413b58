import { afterEach, beforeEach, expect, it } from 'vitest';
import { gd } from '../../core/live';
import { UIData } from '../../core/UIData';
import { heard, requests } from '../../data/testGame';
import { PlayModel } from '../../net/modules/PlayModel';
import { XuanshangModel } from '../../net/modules/XuanshangModel';
import '../../map';
import '../../ui';
import { testWindows } from '../../ui/testWindows';
import '../../game/features';
import { MHBaoKu, MHBingZhong } from '../villa/MapHall';
import { type DragonVillaPop, WorldGarden } from '../villa/WorldGarden';
import { CrossServerPop } from './CrossServerPop';

let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  world = testWindows({ bossTiaoZhan: { 411: { type: 411, typeName: '宝库', txt: '可掠夺#x' } } });
  gd.activity.isFirstOpenLim = {};
});
afterEach(() => world.close());

it('opens the villa at a hall without a tab, and tells the reminders once a day', () => {
  const told = heard(gd.angler);
  const halls = [new UIData(null, 11), new UIData(null, 10)].map(data => {
    const window = world.open(WorldGarden, data, 583);
    world.pass();
    world.pass();
    const villa = window.page as DragonVillaPop;
    const hall = villa.page as MHBaoKu;
    const seen = [hall.constructor, window.txt_title.text, hall.txt_rob.text];
    world.uim.hide(583);
    return seen;
  });
  expect(halls).toEqual([
    [MHBaoKu, '宝库', '可掠夺'],
    [MHBingZhong, '车迟斗法', ''],
  ]);
  expect(told.filter(([id]) => id === 'hints')).toHaveLength(1);
});

it('opens a shared place by its number', () => {
  requests(PlayModel.ins(), 'send36');
  requests(XuanshangModel.ins(), 'send6');
  const window = world.open(CrossServerPop, null, 766);
  expect([window.txt_title.text, window.page?.opd?.args[0]]).toEqual(['遗迹', 0]);
  world.uim.hide(766);
});
