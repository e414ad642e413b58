import { afterEach, beforeEach, expect, it } from 'vitest';
import { gd } from '../../core/live';
import { requests } from '../../data/testGame';
import { clock } from '../../engine/clock';
import { Long } from '../../net/Long';
import { PlayModel } from '../../net/modules/PlayModel';
import { WorldGardenModel } from '../../net/modules/WorldGardenModel';
import '../../map';
import '../../ui';
import { testWindows } from '../../ui/testWindows';
import '../../game/features';
import { ZhBossPanel, type ZhBossRender } from './ZhBossPanel';

let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  world = testWindows({
    getMonsterConfig: (id: number) => ({ id, name: `首领${id}` }),
    item: { 5: [5, '甲'], 6: [6, '乙'] },
    xingdou: { 9: { id: 9, groupId: 3, mapType: 46, map: 88, monsterId: '11#12#13', showRewards: '5|6#5' } },
  });
});
afterEach(() => {
  gd.kuafu.iskuafu = false;
  world.close();
});

it('shows the bosses only between servers, counts down to their return and keeps rewards that nothing replaces', () => {
  const asked = [requests(PlayModel.ins(), 'send9', 'send32'), requests(WorldGardenModel.ins(), 'send2')];
  gd.serv.servertime = 1_000_000_000 - clock.now;
  const closed = world.open(ZhBossPanel);
  expect([closed.img_ing.visible, closed.bossList.children.length, asked]).toEqual([true, 0, [[], []]]);
  world.uim.hide(5000);

  gd.kuafu.iskuafu = true;
  const page = world.open(ZhBossPanel);
  const record = { configId: 12, mapId: 88, reliveTime: Long.createLongFromNumber(1_000_003_000), hp: Long.Zero, maxHp: Long.Zero };
  gd.boss.setWorldGardenBossInfo([record]);
  const slots = page.bossList.children as ZhBossRender[];
  const states = [slots[1]!.txt_state.text];
  world.pass(4000);
  states.push(slots[1]!.txt_state.text);
  expect(states).toEqual(['00:00:03', '已刷新']);

  const rewards = [1, 2].map(at => {
    world.tap(slots[at]!);
    return page.list_rewards.data.items.length;
  });
  world.tap(page.checkbox);
  expect([rewards, page.checkbox.selected, asked[0]]).toEqual([
    [2, 2],
    false,
    [
      ['send9', 46],
      ['send32', 13, 1],
    ],
  ]);
});
