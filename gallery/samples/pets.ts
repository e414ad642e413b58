/*
 * Gives the player pets, mounts and the equipment they wear, and registers samples that show them.
 * State is written to gd first, then gear is put on with wear, and a door opens last where the
 * sample has one. Some samples only prepare state and open nothing themselves. mounts is shared by
 * two samples, which add their own fields after it.
 */
import { companionChoice, immortalPets } from '../../src/core/doors';
import { cm, gd } from '../../src/core/live';
import { spiritEquipment, spiritForms } from '../../src/pet/doors';
import { XiuLuoHuanhuaPanel } from '../../src/pet/forms/families';
import { samples, scenes } from '../game';
import { item, pageScene, wear } from '../props';
import { gather } from './gardens';

Object.assign(samples, {
  446: () => companionChoice.open({ config: cm.item[item('灵宠之卵')] }),
  674() {
    Object.assign(gd.player, { xl_upLevel: 9, xl_reinLevel: 2 });
    Object.assign(gd.zhanchong, { battlePets: { 1: 3, 2: 1 }, nowGroup: 1 });
    wear([
      [1301, '游侠斗笠'],
      [1304, '游侠腰刀'],
      [1310, '游侠信物'],
    ]);
    immortalPets.open();
  },
});

/** The war drum stands at its fourth stage, and today's reward waits. */
samples[503] = () => {
  Object.assign(gd.fashen, { zgstar: 36, rewardGetCnt: 0 });
};

/** Owns both mounts; the first is ridden. */
function mounts(): void {
  // Both mounts are owned at level 1, but only 401 has entries for fashion level and breakthrough
  // below, and it is the one set as zuoqi.
  gd.fame.titleDic = Object.fromEntries([401, 402].map(titleId => [titleId, { titleId, level: 1, timeout: 0, attrFloor: null }]));
  gd.fame.fashionInfo = [{ titleId: 401, level: 4 }];
  gd.fame.fashionTuPo = { 401: 2 };
  Object.assign(gd.player, { zuoqi: 401 });
  Object.assign(gd.zhanling, { zlLevel: 236, zlLevel2: 14, newHuanhuaZLDic: { 401: 230 } });
  // Comes after the levels and forms are assigned, so that whatever it works out starts from them.
  gd.zhanling.initConfigData();
}
samples[596] = () => {
  mounts();
  Object.assign(gd.zhanqi, { zhanqiRank: 3, zhanqiLevel: 6 });
  wear([
    [220, '金鞍'],
    [221, '赤辔'],
    [223, '青铠'],
  ]);
  spiritEquipment.open();
};
samples[3005] = () => {
  mounts();
  // Added on top of what mounts has set; only form 1 has a level of its own here.
  Object.assign(gd.zhanling, { huanhuaDic: { 1: 0, 2: 0 }, huanhuaZLDic: { 1: 4 }, zlHuanhuaType: 1 });
  wear([
    [3101, '金灵佩'],
    [3102, '赤灵环'],
  ]);
  spiritForms.open();
};

samples[3040] = () => {
  // Runs first, so the values set below win over any that it writes to the same fields.
  gather();
  gd.fashen.shengShouList = { 16: { type: 16, rank: 1, star: 17, huanhuaId: 0 }, 17: { type: 17, rank: 1, star: 10, huanhuaId: 0 } };
  // Levels fall with the position: index 1 has level 4, index 5 level 3, index 4 level 2 and index
  // 8 level 1.
  gd.thor.setInfo({
    group: 7,
    leiShenInfoList: [{ leiShenIndexInfo: [1, 5, 4, 8].map((index, i) => ({ index, level: 4 - i })), fightPower: 0 }],
  });
  wear([
    [2100, '青龙鳞'],
    [2101, '青龙角'],
    [2104, '青龙目'],
  ]);
};

samples[587] = () => {
  gd.soulPet.huaXingData = { 1: 10, 2: 3 };
};

// The state is given as a callback and not written here, so registering the scene changes nothing
// in gd.
scenes['asura forms'] = pageScene(XiuLuoHuanhuaPanel, undefined, () =>
  gd.zhanling.updateXiuLuoHuanHua({ huanHuanList: [{ type: 1, level: 3 }], moduleType: 1 }),
);
