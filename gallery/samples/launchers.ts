import type { Mapplayinfo } from '../../src/boss/BossData';
import { crossJumps, hubPage } from '../../src/core/doors';
import { cm, gd, uim } from '../../src/core/live';
import { clock } from '../../src/engine/clock';
import { DateUtil } from '../../src/util/DateUtil';
import { samples, scenes } from '../game';

const now = (): number => Math.floor(DateUtil.serverNow() / 1000);

/** The types of the boss maps whose attempts are counted on a picture. */
const COUNTED = [39, 41, 49];

/** Some attempts are used up, some are all there, and some windows are closed yet. */
function spend(): void {
  const { angler, arpgInst, boss, player, serv, tianti } = gd;
  Object.assign(serv, { openDay: 9, curWeekDay: 3, curZeroTime: serv.servertime - 15 * 3_600_000 });
  tianti.tiantiInfo = {
    rankStage: 4,
    point: 1,
    star: 1,
    attendCount: 1,
    sucCount: 1,
    leftCount: 3,
    hasBuyCount: 0,
    recoverCountDown: 1725,
  };
  const none = { buyCount: 0, isActive: 0, add2Time: 0 };
  boss.worldGardenBossNum = [
    { ...none, groupId: 9, count: 5, countLimit: 5 },
    { ...none, groupId: 10, count: 2, countLimit: 5 },
  ];
  boss.zqbossOpen = true;
  const counts = { ownerDropCount: 1, totalOwnerDropCount: 3, ownerDropNextAddTime: now() + 4000 };
  for (const type of COUNTED) boss.arpgBossListDic[type] = [{ mapcfg: Object.values(cm.mapPlay)[0]!, ...counts } as Mapplayinfo];
  Object.assign(player, { sealValue: 64 });
  arpgInst.dreamlandTime = 5400;
  Object.assign(angler, { wjhyBossHint: true, jiangmoHint: true, dujieHint: true, feijianBossHint: true });
}

for (const type of [3001, 3026]) samples[type] = spend;
for (const [name, type] of Object.entries({ battlefields: 404, 'great world': 3059 }))
  scenes[`ways to ${name}`] = () => {
    spend();
    uim.show(type, hubPage.tell(undefined, 0));
  };
/** The clouds have parted. */
scenes['ways to the stars'] = () => {
  spend();
  crossJumps.open();
  clock.advance(2500, 50);
};
