import { crossServerHub, worldGarden } from '../../src/core/doors';
import { cm, gd, uim } from '../../src/core/live';
import { clock } from '../../src/engine/clock';
import { Long } from '../../src/net/Long';
import { DateUtil } from '../../src/util/DateUtil';
import { addRows, scenes } from '../game';
import { item } from '../props';

const LORDS = [2607, 2606, 2605, 2604, 2603, 2602];
/** The battlefield of the spirit realm. */
const SPIRITS = { group: 46_460, map: 2105 } as const;
addRows({
  global: {
    220006: { value: '0' },
    220007: { value: '0' },
    230004: { value: `83000#${item('灵符')}` },
  },
  yushoupu: { 1: { id: 1, cost: `${item('灵符')}#2`, attribute: '1#1200|4#60|5#90' } },
});

/** The evening of an invasion: one beast is beaten, one is being fought. */
function invade(): void {
  const minute = Math.floor((DateUtil.serverNow() - gd.serv.curZeroTime) / 60_000) - 5;
  Object.assign(cm.global, { 197001: { value: `${minute}#每日20:00开启&${minute}#20:00开启` } });
  gd.arpgInst.hunShouMapID = 2103;
}
const NAMES = ['青岚剑阁', '听松书院', '无灯楼', '边陲铁骑', '山中客', '沧浪水寨', '流火营', '月下亭'];

/** A page of the ancient places, and what the zone answers to it. */
const ancient = (tab: number, answer: () => void) => (): (() => void) => {
  invade();
  crossServerHub.open(null, 1, tab);
  clock.after(600, answer);
  return () => {
    gd.arpgInst.hunShouMapID = 0;
    uim.hide(766);
  };
};
scenes['invasion of beasts'] = ancient(5, () => {
  const beaten = { monsterId: LORDS[1]!, reliveTime: Math.floor(DateUtil.serverNow() / 1000) + 900 };
  gd.xuanShang.setMapMonsterTime({ monsters: [beaten], maps: [] });
});
scenes['god of beasts'] = ancient(6, () => gd.lilian.sendUnionWinInfo({ unionName: NAMES[0]! }));
scenes['guilds against the god of beasts'] = ancient(6, () =>
  gd.lilian.sendUnionsRankInfo(
    NAMES.map((unionName, at) => ({ unionId: Long.createLongFromNumber(at + 1), unionName, count: 16_800 - 1900 * at })),
  ),
);
scenes['bosses of the spirit realm'] = () => {
  gd.kuafu.iskuafu = true;
  const count = { groupId: SPIRITS.group, count: 3, buyCount: 0, isActive: 1, add2Time: 0, countLimit: 5 };
  return ancient(7, () => {
    gd.boss.updateWorldGardenBossNum([count]);
    const back = (at: number): Long => Long.createLongFromNumber(at % 2 ? DateUtil.serverNow() + 754_000 : 0);
    gd.boss.setWorldGardenBossInfo(
      LORDS.slice(1).map((configId, at) => ({ configId, mapId: SPIRITS.map, reliveTime: back(at), hp: Long.Zero, maxHp: Long.Zero })),
    );
    clock.cancel(gd.boss.timerId); // it would run on after the window has closed
    gd.boss.timerId = 0;
  })();
};
scenes['escorts of the villa'] = () => {
  Object.assign(gd.yabiao, { emsNum: 1, emsMaxNum: 3 });
  worldGarden.open(null, 3);
};
for (const [name, tab] of Object.entries({ 'war spirits of old': 2, 'true spirits': 3, 'dragon of old': 4 })) {
  scenes[name] = ancient(tab, () => {
    const times = LORDS.map((monsterId, at) => ({ monsterId, reliveTime: at % 2 ? 0 : Math.floor(DateUtil.serverNow() / 1000) + 754 }));
    gd.xuanShang.setMapMonsterTime({ monsters: times, maps: [] });
  });
}
