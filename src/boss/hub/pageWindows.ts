import { battlefields } from '../../core/doors';
import { gd } from '../../core/live';
import {
  crossBattles,
  crossWorldBosses,
  darkGateBosses,
  dragonLands,
  forbiddenLands,
  soulHunt,
  starRealm,
  temple,
  tribulationBosses,
} from '../doors';
import { bossWindow, smallWindow } from './bossWindow';
import { pageWindow } from './pageWindow';

/** The windows around boss pages, by their type. */
export const pageWindows = {
  [battlefields.type]: pageWindow(smallWindow('ZhanChangPopSkin'), {
    0: {
      name: '战场',
      page: 'KuaFuJumpTip1',
      hint: ({ wjhyBossHint, tianti_times, wuxingHint, dailyOrWeekPointRewardHint, shengyuHint }) =>
        wjhyBossHint || tianti_times === 1 || wuxingHint || dailyOrWeekPointRewardHint || shengyuHint || gd.xuanShang.checkJDBossHint() > 0,
    },
    1: { name: '组队', page: 'NestPop', hint: () => gd.nest.isSingleRewardHint },
    2: { name: '坐骑', page: 'ShengyuPop', hint: angler => angler.shengyuHint },
    3: { name: '神兽', page: 'WarlordsWarPanel', hint: angler => angler.qunxiongHint },
  }),
  [crossBattles.type]: pageWindow(smallWindow('VOTBPopSkin'), {
    0: {
      name: '热血',
      title: '热血战场',
      page: 'VOTBPanel',
      hint: angler => angler.dailyOrWeekPointRewardHint || angler.zqBossHint,
    },
  }),
  [tribulationBosses.type]: pageWindow(smallWindow('DuJieBossPopSkin'), { 0: { name: '', title: '飞升灵境', page: 'DuJieBossPanel' } }),
  [crossWorldBosses.type]: pageWindow(smallWindow('KFWorldBossPopSkin'), { 0: { name: '', title: '魔神禁地', page: 'KuafuWorldBossPop' } }),
  [forbiddenLands.type]: pageWindow(smallWindow('JinDiPopSkin'), {
    0: { name: '传说', page: 'JinDiPanel' },
    1: { name: '遗迹', page: 'YijiPanel' },
  }),
  [temple.type]: pageWindow(smallWindow('YuanSuTowerSkin'), { 0: { name: '', title: '五行之塔', page: 'BossShendianPop' } }),
  [soulHunt.type]: pageWindow(bossWindow('LieHunShiLianPopSkin'), {
    0: { name: '猎魂', title: '猎魂试炼', page: 'BossAnDianPop2', hint: angler => angler.jiangmoHint },
  }),
  [dragonLands.type]: pageWindow(bossWindow('NewWorldBossPopSkin'), {
    0: { name: '', title: '巨龙之地', page: 'NewWorldBoss', data: 202 },
  }),
  [darkGateBosses.type]: pageWindow(bossWindow('HeiAnZhiMenPopSkin'), { 0: { name: '', title: '黑暗之门', page: 'ShenJianBossPop' } }),
  [starRealm.type]: pageWindow(smallWindow('XingXiuMiJingPopSkin'), { 0: { name: '', title: '秘境', page: 'FengMoMiJing' } }),
} as const;
