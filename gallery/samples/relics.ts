/*
 * Shows the relic boss page with invented respawn times and owners, then picks a kind and a relic
 * in its lists. Calling open only builds the scene; the function it returns does the work and
 * hands back the cleanup.
 */
import type { DragonShenXuanBoss } from '../../src/boss/relics/DragonShenXuanBoss';
import { rowsOf } from '../../src/config/cm';
import { splitNum } from '../../src/config/split';
import { cm, gd, mStage } from '../../src/core/live';
import { clock } from '../../src/engine/clock';
import type { List } from '../../src/engine/List';
import { page } from '../../src/ui/PopCommon';
import { DateUtil } from '../../src/util/DateUtil';
import { addRows, scenes } from '../game';

const PACKS = 900_517;
addRows({ purchase: { [PACKS]: { 1: { id: 9_005_171, time: 1, price: 30 } } } });

const choose = (list: List, at: number): void => {
  // The index has to be set first, because the event carries the item that is selected by then.
  list.selectedIndex = at;
  list.emit('change', list.selectedItem);
};

/** Some bosses of the relics are on their way back, and one is owned. */
const open = (kind: number, relic: number) => () => {
  const back = Math.floor(DateUtil.serverNow() / 1000);
  const relics = rowsOf(cm.bossTiaoZhan).filter(({ type1 }) => type1 === 8);
  const monsters = relics.flatMap(({ showid }) => splitNum(showid));
  // Monsters with an odd id return 4000 seconds from now, while those with an even id get 0.
  gd.xuanShang.setMapMonsterTime({
    monsters: monsters.map(monsterId => ({ monsterId, reliveTime: monsterId % 2 ? back + 4000 : 0 })),
    maps: [],
  });
  gd.boss.updateXingGongInfo(
    relics.map(({ mapid }) => ({ mapId: Number(mapid), monsterId: 2604, unionName: '听雨楼天下第一', name: '月下听蝉不归人' })),
  );
  Object.assign(gd.kuafu, { isMidKuafu: true, MidSerList: [12, 13, 14, 15, 16, 17, 18, 19] });
  gd.player.xinggongFirstHint = true;
  const shown = mStage.addChild(page('DragonShenXuanBoss') as DragonShenXuanBoss).setPosition(196, 78);
  shown.show();
  // The choice is made after the page has been shown, the kind before the relic.
  const timer = clock.after(50, () => {
    choose(shown.top_list, kind);
    choose(shown.list_tab, relic);
  });
  return () => {
    // Cancelled first, so that a pending choice cannot touch a page that is already disposed.
    clock.cancel(timer);
    shown.hide();
    shown.dispose();
  };
};
scenes['relics of the gods'] = open(1, 0);
scenes['relics of one server'] = open(0, 3);
