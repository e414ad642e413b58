/*
 * Puts a flag race, a camp war and a rift into gd at once and shows the pages that read them.
 * battles sets everything in one go, so each window number can use it as its preparation, and it
 * has to run before a page is built or a flag is looked up.
 */
import { flagProgress } from '../../src/core/doors';
import { cm, gd, mStage } from '../../src/core/live';
import { H5ShenMoWarCtrl } from '../../src/dungeon/hud/campWar';
import { H5XianDaoRaceGRJF, H5XianDaoRaceRank } from '../../src/dungeon/hud/flagRace';
import { H5SKLFCtrl } from '../../src/dungeon/hud/rift';
import { Long } from '../../src/net/Long';
import { DateUtil } from '../../src/util/DateUtil';
import { samples, scenes } from '../game';

const FIELD = 1302;
const GUILDS = ['听雨楼', '云海阁', '长风万里盟', '青灯会', '山河社', '无灯塔'];
const NAMES = ['一剑霜寒', '月下听蝉', '九天十地唯我独尊', '不系舟', '陆听澜', '南山南', '小满'];
const id = (value: number): Long => Long.createLongFromNumber(value);

/** Guilds take flags, camps fight, and the beasts of the rift die. */
function battles(): void {
  const { arpgInst, player, serv, union, xdRace } = gd;
  player.unionid = id(2);
  union.unionName = GUILDS[1]!;
  serv.curZeroTime = DateUtil.serverNow() - 3_600_000;
  // Union 2 is also the player's, so flag 12 is held by the own guild. Its time lies 4 seconds
  // ahead, in milliseconds.
  const taken = { occupyUnionId: id(2), occupyTime: id(DateUtil.serverNow() + 4000) };
  xdRace.setXdRaceInfo([
    { cfgId: 11, unionName: GUILDS[2]!, unionId: id(3), state: 2, occupyUnionId: id(0), occupyTime: id(0) },
    { cfgId: 12, unionName: GUILDS[2]!, unionId: id(3), state: 1, ...taken },
  ]);
  xdRace.setPersonScore({ personScore: 240, hasReward: [1] });
  xdRace.updateUnionScore({
    unionInfos: GUILDS.map((unionName, at) => ({ rank: at + 1, unionId: id(at + 1), unionName, score: 98_640 - 9000 * at })),
    isEnd: false,
  });
  arpgInst.cfgId = FIELD;
  arpgInst.shenmobossname = NAMES[2]!;
  // In seconds, unlike the flag times: 425 seconds are 7 minutes and 5 seconds.
  arpgInst.shenmosytime = Math.floor(DateUtil.serverNow() / 1000) + 425;
  arpgInst.shenmoRankData = NAMES.map((name, at) => ({ rank: at + 1, name, killCount: 64 - 9 * at, score: 98_640 - 9000 * at }));
  // The score fits rank 5 of the list above: 98,640 - 4 × 9000 = 62,640.
  arpgInst.shenmoRank = { rank: 5, name: '', killCount: 12, score: 62_640 };
  const beasts = Object.values(cm.monster)
    .filter(row => row?.head)
    .slice(0, 7)
    .map(row => row!.id);
  // The first two beasts get 0 and the others 1. With seven beasts, five have a 1, as many as
  // SKLFMonsterCount says.
  Object.assign(arpgInst, { SKLFAllMonsterData: Object.fromEntries(beasts.map((beast, at) => [beast, Number(at > 1)])) });
  Object.assign(arpgInst, { SKLFBossCount: 0, SKLFMonsterCount: 5 });
}
scenes['pages of battlefields'] = () => {
  battles();
  const pages = [new H5XianDaoRaceGRJF(), new H5XianDaoRaceRank(), new H5ShenMoWarCtrl(), new H5SKLFCtrl()];
  // Places the four pages side by side at x 20, 260, 500 and 740. Each is on the stage and shown
  // before refr is called.
  for (const [at, one] of pages.entries()) {
    mStage.addChild(one).setPosition(20 + 240 * at, 60);
    one.show();
    one.refr();
  }
  return () => {
    for (const one of pages) {
      one.hide();
      one.dispose();
    }
  };
};
Object.assign(samples, Object.fromEntries([631, 694, 695, 718, 723].map(type => [type, battles])), {
  211() {
    battles();
    flagProgress.open(gd.xdRace.XdRaceInfo[12]!);
  },
});
