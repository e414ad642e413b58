import { afterEach, expect, it } from 'vitest';
import { cm, gd } from '../../../../core/live';
import { UIData } from '../../../../core/UIData';
import { requests } from '../../../../data/testGame';
import '../../../../game/features';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import { testWindows } from '../../../../ui/testWindows';
import { ActivityLianQiTa, type LianQiReward } from './ActivityLianQiTa';

let world: ReturnType<typeof testWindows>;
afterEach(() => world.close());

it('builds the tower of what pays, claims what the blessing has reached, and refines again as often as before', () => {
  const row = (id: number, line: number, rewards?: string) => [id, { id, line, rewards, activitys: 5, cost: '7#2' }];
  world = testWindows({
    activitys: { 5: { id: 5, name: '炼器', param: '15', timeType: 1, startTime: 1, overTime: 9 } },
    lianqi: { 5: { 1: Object.fromEntries([row(1, 100, '7#1'), row(2, 300), row(3, 600, '7#5')]) } },
    item: { 7: { 0: 7, 2: '铁' } },
  });
  world.live({ tips: { closeTip() {}, showTips() {} } as never });
  gd.serv.openDay = 2;
  const sent = requests(ActivityModel.ins(), 'send141', 'send142');
  const page = world.open(ActivityLianQiTa, new UIData(cm.activitys[5]));
  gd.activity.setLianQiInfo({ activityId: 5, value: 150, turn: 1, reward: [], count: 5 });
  world.pass();
  expect([page.txt_count.text, page.img_bar.height / page.img_groove.height]).toEqual(['今日剩余次数：10/15', 0.25]);
  for (const cell of page.list_tower.cells) world.tap(cell); // only the lower step has been reached
  world.tap(page.btn_ten);
  gd.activity.getLianQiReward({ itemList: [{ itemId: 7, count: 3 }], value: 20, count: 15 });
  world.pass();
  const result = world.uim.getUI(602) as LianQiReward;
  world.tap(result.btn_again);
  expect([sent, result.list_items.cells.length, page.txt_count.text]).toEqual([
    [['send142', 5, 100], ...Array(2).fill(['send141', 5, 10])],
    1,
    '今日剩余次数：0/15',
  ]);
  // The open window follows the button that was pressed last.
  sent.length = 0;
  world.tap(page.btn_one);
  gd.activity.getLianQiReward({ itemList: [], value: 20, count: 15 });
  world.pass();
  world.tap(result.btn_again);
  expect([result.btn_again.label, sent]).toEqual(['再炼一次', Array(2).fill(['send141', 5, 1])]);
});
