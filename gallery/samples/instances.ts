import { rowsOf } from '../../src/config/cm';
import { cm, gd, goLive, uim } from '../../src/core/live';
import { present } from '../../src/core/present';
import { letTell } from '../../src/data/letTell';
import { hudPages } from '../../src/dungeon/hud';
import { Long } from '../../src/net/Long';
import { page } from '../../src/ui/PopCommon';
import { DateUtil } from '../../src/util/DateUtil';
import { sampleRows, samples, scenes } from '../game';
import { item } from '../props';
import { standOn } from './maps';

/** A layer over the empty stage, and how many pages a row holds. */
const LAYER = 504;
const COLUMNS = 5;
const A_SCENE = 10;
const HALL = 1003;
const long = (value: number): Long => Long.createLongFromNumber(value);
const now = (): number => Math.floor(DateUtil.serverNow() / 1000);

/** What the stores know while the player is in the hall of the king. */
function inHall(): void {
  standOn(HALL);
  const king = Object.values(cm.monster).find(row => row?.isBoss)!.id;
  let followed = 0;
  const owner = { name: '一剑霜寒', unionName: '云海阁', lid: long(5), unionId: long(8), bossId: long(71), bossLid: long(71), x: 1, y: 1 };
  Object.assign(gd.arpgInst, {
    cfgId: HALL,
    createTime: now() - 90,
    mosterSum: 7,
    worldBossZhiye: 2,
    dreamlandTime: 1800,
    votbZhizunBossId: king,
    votbBossLid: long(71),
    ownerDic: { 71: owner },
    ownerData: owner,
    duplicateTime: { end: now() + 520, mnum: 4 },
    crownFallInfo: owner,
    getVOTBBossId: () => followed,
    getVOTBBossLidAndId: () => void (followed = king),
    clearVOTBBossLidAndId: () => void (followed = 0),
  });
  const boss = { mid: king, lid: long(71) };
  Object.assign(gd.boss, { xingdouData: boss, nowGSBossData: boss, getXdCountBean: () => ({ count: 3, countLimit: 5, add2Time: 0 }) });
  Object.assign(gd.boss, { getWJHYBossCount: () => ({ count: 3, countLimit: 5 }), getIsXingdslMap: () => ({ groupId: 1 }) });
  gd.godTower.dupWin = true;
  const [beasts = {}] = rowsOf(cm.duplicatehh);
  Object.assign(cm.duplicatehh, { [HALL]: beasts });
  gd.union.changeUnionBossList(
    rowsOf(beasts).map(({ monsters: monsterId }, at) => ({ monsterId, state: Number(at === 2), process: 20 + at * 40 })),
  );
  inBattles();
  goLive({ arpgControl: { curInstance: { tombDic: {}, setsetAutoFight() {}, stopDelayFindPath() {} } } as never });
}

/** The battles across servers are under way. */
function inBattles(): void {
  const { honourbattle, paodian } = gd;
  const names = ['青衫不改', '慕容听雨望江南', '月下听蝉', '山中人', '不系舟', '一剑霜寒'];
  honourbattle.myCamp = 1;
  honourbattle.wzzbFightInfo = {
    selfTeamKillCount: 7,
    otherTeamKillCount: 5,
    duplicateInfoBean: names.map((roleName, at) => ({
      rid: long(at),
      heroId: long(0),
      camp: 1 + (at % 2),
      exist: at === 3,
      roleName,
      KillCount: 12 - at,
      reliveCount: at,
    })),
  };
  cm.kuafuduodian = Object.fromEntries(['东寨', '西寨', '断桥', '悬楼', '谷口'].map((txt, at) => [at + 1, { txt, x: 5, y: 5 }]));
  honourbattle.strongholdarr = Object.fromEntries([1, 2, 3, 4, 5].map(lid => [lid, { lid, belong: lid % 3 }]));
  honourbattle.qzjdmayinfo = { rid: long(1), roleName: '青衫不改', killCount: 4, team: 1, score: 320 };
  honourbattle.qzjdtotalscore = { redScore: 1240, blueScore: 980 };
  Object.assign(honourbattle, { qzjdMyscore: 320, nowqzjdkillnum: 4 });
  honourbattle.scoreInfo = { selfScore: 1240, enemyScore: 980 };
  honourbattle.qxzlCtrlPanelInfo = { selfScore: 12_400, enemyScore: 9800, endTime: now() + 900 };
  honourbattle.qxzlMatchTeamArr = ['听雨楼', '云海阁', '青岚剑宗', '不夜城', '长安旧友会'].map((unionName, at) => ({
    unionId: long(at),
    unionName,
    score: 12_400 - 900 * at,
  }));
  gd.union.unionName = '云海阁';
  paodian.setPaoDianInfo({ rate: 3, summaryRewardCount: 1250, summaryScore: 480, nextRewardTimes: long(1000 * (now() + 15)) });
}

/** What each page hears after it has come. */
const tellPages = (): void => {
  letTell(gd.arpgInst, 'owner');
  letTell(gd.godTower, 'won');
  letTell(gd.nest, 'wave', { wave: 3, totalWave: 10, monsterList: [{ x: 1, y: 1, mid: 1 }], killCount: 4, totalCount: 12, success: 0 });
};

const names = Object.keys(hudPages).filter(
  (name, at, all) => all.findIndex(other => hudPages[other as keyof typeof hudPages] === hudPages[name as keyof typeof hudPages]) === at,
);
for (let first = 0; first < names.length; first += A_SCENE)
  scenes[`pages of instances ${first / A_SCENE + 1}`] = () => {
    inHall();
    const made = present(names.slice(first, first + A_SCENE).map(page));
    for (const [at, one] of made.entries()) {
      uim
        .getLayerByUIType(LAYER)
        .addChild(one)
        .setPosition(8 + (at % COLUMNS) * 224, at < COLUMNS ? 20 : 330);
      one.show();
      one.refr();
    }
    tellPages();
    return () => {
      for (const one of made) {
        one.removeSelf();
        one.hide();
        one.preDis();
      }
      uim.hide(210); // the map closes it
    };
  };

samples[298] = () => {
  Object.assign(gd.player, { dailyMoneyCount: long(1_234_567) });
  gd.player.attribute[2018] = 9_999_999;
};
for (const type of [210, 654, 763]) samples[type] = inBattles;
samples[299] = () => {
  Object.assign(gd.player, { daodaoToday: { YuanBaoCount: long(320), DUDCount: long(45_000) } });
};
samples[666] = () => {
  gd.arpgInst.zombieHunterRewardList = ['赤晶', '灵羽', '强化石'].map(name => ({ itemId: item(name), count: 3 }));
};
sampleRows.guwu = { 1003: { gold: '1#5000', diamond: '20#50' } };
sampleRows.unionPersonReward = Object.fromEntries(
  Array.from({ length: 12 }, (_, at) => [at + 1, { reward: ['赤晶', '灵羽'].map(name => `${item(name)}#${12 - at}`).join('&') }]),
);
samples[696] = () => {
  standOn(HALL);
};
samples[648] = () => {
  inHall();
};
