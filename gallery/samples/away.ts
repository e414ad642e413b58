/*
 * Prepares what the robot and the offline reward show, each in a bought and an unbought state.
 * fillRobot and away only fill gd; the scenes then open a window on that data. The end time
 * decides the first case and the number of days the second, with 0 for not bought.
 */
import { cruise, offlineHand } from '../../src/core/doors';
import { gd } from '../../src/core/live';
import { Long } from '../../src/net/Long';
import { excuses, samples, scenes } from '../game';
import { item } from '../props';

/**
 * In seconds, so moments in milliseconds need a further factor of 1000.
 */
const HOUR = 3600;
const long = (value: number) => Long.createLongFromNumber(value);

/** The robot with its card, or before it was bought. */
function fillRobot(endTime: number): void {
  const times = { todayCanGetTime: 8 * HOUR, totalLeftTime: 13.4 * HOUR, endTime };
  gd.aiguaji.setPanelData({ needBack: 1, needRecycle: 1, mapCfgId: 1002, needBuyPotion: 1, needOnHook: 1, ...times });
  const told = [
    [1, '抵达挂机地图 无灯原'],
    [7, '遭到 一剑霜寒 攻击'],
    [2, '拾取 赤铜战甲，已自动回收'],
    [9, '生命不足，使用回城石返回'],
    [3, '补充药品后，重新前往 无灯原'],
  ] as const;
  // Log times lie 754,000 ms apart, which is 12 minutes and 34 seconds.
  gd.aiguaji.setLog({
    logData: told.map(([type, context], at) => ({ time: long(1_790_000_000_000 + at * 754_000), context, type })),
    OnHookTotalTime: 6 * HOUR + 754,
    leftOnHookTime: 13 * HOUR,
    killMonsterCount: 3120,
    dieCount: 1,
    beFightCount: 3,
    recycleCount: 64,
    pickUpItemCount: 81,
  });
}
const page = (tab: number, endTime: number) => () => {
  fillRobot(endTime);
  cruise.open(null, tab);
};
scenes['693 robot'] = page(1, 26.5 * 24 * HOUR * 1000);
scenes['693 robot not bought'] = page(1, 0);
scenes['693 report'] = page(2, 0);
samples[680] = () => {
  fillRobot(1000);
  gd.xunhang.getNowMapList();
};

const away = (vipDays: number) => () => {
  gd.activity.checkOfflineOpen();
  const found = { 20: 100, 41: 50, 4: 2_360_000, [item('赤晶')]: 12, [item('灵羽')]: 30, [item('经验丹')]: 2, [item('强化石')]: 48 };
  // Whole-number keys are listed in ascending order, so 4 comes before 20 and 41. Without days the
  // list is empty.
  const itemIds = vipDays ? Object.entries(found).map(([itemId, count]) => ({ itemId: Number(itemId), count: long(count) })) : [];
  // With 0 days the && stops at 0; otherwise the end lies that many days after the server time.
  const vipTime = long(vipDays && gd.serv.servertime + vipDays * 24 * HOUR * 1000);
  gd.activity.updateOfflineHand({ remainTime: 5400, vipTime, count: 0, itemIds, hangId: 2, nowId: 4, offTime: 6 * HOUR + 120 });
};
samples[585] = away(21);
scenes['585 not bought'] = () => {
  away(0)();
  offlineHand.open();
};
excuses[680] = { 'show nothing': 'the sample world has one hidden place' };
