/*
 * Stages the window of the relics with two choices of tab and relic. A scene first writes boss
 * times, owners and the server group into gd, then shows the window, and only after mStage.settle
 * reaches into its page to choose from the two lists. The function it returns hides the window
 * again.
 */
import { rowsOf } from '../../src/config/cm';
import { splitNum } from '../../src/config/split';
import { cm, gd, mStage, uim } from '../../src/core/live';
import { UIData } from '../../src/core/UIData';
import type { List } from '../../src/engine/List';
import { DateUtil } from '../../src/util/DateUtil';
import { addRows, scenes } from '../game';

const RELICS = 734;
const PACKS = 900_517;
addRows({ purchase: { [PACKS]: { 1: { id: 9_005_171, time: 1, price: 30 } } } });

/**
 * The index is set before the event goes out, because the event carries the item that the index
 * selects.
 */
const choose = (list: List<unknown>, at: number): void => {
  list.selectedIndex = at;
  list.emit('change', list.selectedItem);
};

/** Some bosses of the relics are on their way back, and one is owned. */
const open = (kind: number, relic: number) => () => {
  const back = Math.floor(DateUtil.serverNow() / 1000);
  const relics = rowsOf(cm.bossTiaoZhan).filter(({ type1 }) => type1 === 8);
  // One showid can list several monsters, hence the flatMap. Below, odd monster ids return in 4000
  // seconds, while even ones get 0.
  const monsters = relics.flatMap(({ showid }) => splitNum(showid));
  gd.xuanShang.setMapMonsterTime({
    monsters: monsters.map(monsterId => ({ monsterId, reliveTime: monsterId % 2 ? back + 4000 : 0 })),
    maps: [],
  });
  gd.boss.updateXingGongInfo(
    relics.map(({ mapid }) => ({ mapId: Number(mapid), monsterId: 2604, unionName: '听雨楼天下第一', name: '月下听蝉不归人' })),
  );
  Object.assign(gd.kuafu, { isMidKuafu: true, MidSerList: [12, 13, 14, 15, 16, 17, 18, 19] });
  gd.player.xinggongFirstHint = true;
  uim.show(RELICS, new UIData());
  mStage.settle();
  const { page } = uim.getUI(RELICS) as unknown as { page: { top_list: List<unknown>; list_tab: List<unknown> } };
  // The kind is chosen before the relic: open(0, 3) takes the first entry on top, then the fourth
  // in list_tab.
  choose(page.top_list, kind);
  choose(page.list_tab, relic);
  return () => uim.hide(RELICS);
};
scenes['relics of the gods'] = open(1, 0);
scenes['relics of one server'] = open(0, 3);
