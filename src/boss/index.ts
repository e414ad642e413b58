import { feature } from '../core/features';
import { gd } from '../core/live';
import { BossData } from './BossData';
import { BossCrossZhizunPop } from './challenges/BossCrossZhizunPop';
import { BossMiJingPop } from './challenges/BossMiJingPop';
import { BossShouLingPop } from './challenges/BossShouLingPop';
import { BossZhizunPop } from './challenges/BossZhizunPop';
import { NewWorldBoss } from './challenges/NewWorldBoss';
import { KuafuWorldBossPop } from './crossServer/KuafuWorldBossPop';
import { VOTBDetailInfoPop, VOTBPanel } from './crossServer/VOTBPop';
import { KuafuRewardDialog, KuafuWorldBossInfomation, KuafuWorldBossResultPop } from './crossServer/worldBossWindows';
import { MojiePanel } from './demons/MojiePanel';
import { MojieResultPop } from './demons/MojieResultPop';
import { FengMoMiJing } from './dragonSleep/FengMoMiJing';
import { ShenJianPanel } from './dragonSleep/ShenJianPanel';
import { ShenJianTiaoZhanPop } from './dragonSleep/ShenJianTiaoZhanPop';
import { CrossServerExpress } from './escort/CrossServerExpress';
import { YaBiaoResult } from './escort/YaBiaoResult';
import { JinDiPanel, NewJinDiPanel, YijiPanel } from './forbidden/pages';
import { DuJieBossDetail, DuJieBossPanel } from './gardens/DuJieBossPop';
import { WuJiangHaiYuPanel, XdslBossPop, ZhanLingShiLianPanel } from './gardens/strips';
import { WarlordsWarPanel } from './gardens/WarlordsWarPanel';
import { ShenJianBossDetail } from './gates/ShenJianBossDetail';
import { ShenJianBossPop } from './gates/ShenJianBossPop';
import { BossChallengePop } from './hub/BossChallengePop';
import { bossWindow, smallWindow } from './hub/bossWindow';
import { CrossServerExpressTab, CrossServerPop } from './hub/CrossServerPop';
import { pageWindow } from './hub/pageWindow';
import { QnbzPage, QnbzPage1 } from './kills/KillPages';
import { BossAnDianPop, BossAnDianPop3 } from './lists/BossAnDianPop';
import { BossAnDianPop2 } from './lists/BossAnDianPop2';
import { PersonalFuBenPop } from './lists/PersonalFuBenPop';
import { BossPromptDialog, JindiBossPromptDialog, PersonBossPromptDialog } from './prompts/prompts';
import { ShenMoTime } from './prompts/ShenMoTime';
import { BossDropLog } from './realms/BossDropLog';
import { BossMoShenMiJing } from './realms/BossMoShenMiJing';
import { ExtRewardAlert } from './realms/ExtRewardAlert';
import { MultipleChallengePanel } from './realms/MultipleChallengePanel';
import { BossShendianPop } from './temple/BossShendianPop';
import { MHBaoKu, MHBingZhong, MHShaCheng } from './villa/MapHall';
import { WorldGarden } from './villa/WorldGarden';
import { XuanShangData } from './XuanShangData';
import './hints';
import './rows';

feature({
  stores: {
    boss: BossData,
    xuanShang: XuanShangData,
  },
  windows: {
    404: pageWindow(
      smallWindow('ZhanChangPopSkin'),
      {
        tab: '战场',
        title: '战场',
        page: 'KuaFuJumpTip1',
        isLit: angler =>
          [angler.wjhyBossHint, angler.tianti_times === 1, angler.wuxingHint, angler.dailyOrWeekPointRewardHint, angler.shengyuHint].some(
            Boolean,
          ) || gd.xuanShang.checkJDBossHint() > 0,
      },
      { tab: '组队', title: '组队', page: 'NestPop', isLit: () => gd.nest.isSingleRewardHint },
      { tab: '坐骑', title: '坐骑', page: 'ShengyuPop', isLit: angler => angler.shengyuHint },
      { tab: '神兽', title: '神兽', page: 'WarlordsWarPanel', isLit: angler => angler.qunxiongHint },
    ),
    422: ShenJianTiaoZhanPop,
    430: pageWindow(smallWindow('VOTBPopSkin'), {
      tab: '热血',
      title: '热血战场',
      page: 'VOTBPanel',
      isLit: angler => angler.dailyOrWeekPointRewardHint || angler.zqBossHint,
    }),
    468: ShenJianBossDetail,
    472: pageWindow(smallWindow('DuJieBossPopSkin'), { title: '飞升灵境', page: 'DuJieBossPanel' }),
    473: DuJieBossDetail,
    534: pageWindow(smallWindow('KFWorldBossPopSkin'), { title: '魔神禁地', page: 'KuafuWorldBossPop' }),
    549: BossChallengePop,
    561: pageWindow(
      smallWindow('JinDiPopSkin'),
      { tab: '传说', title: '传说', page: 'JinDiPanel' },
      { tab: '遗迹', title: '遗迹', page: 'YijiPanel' },
    ),
    583: WorldGarden,
    600: KuafuRewardDialog,
    665: YaBiaoResult,
    715: VOTBDetailInfoPop,
    747: MojieResultPop,
    750: KuafuWorldBossInfomation,
    766: CrossServerPop,
    775: KuafuWorldBossResultPop,
    795: pageWindow(smallWindow('YuanSuTowerSkin'), { title: '五行之塔', page: 'BossShendianPop' }),
    809: ExtRewardAlert,
    851: PersonBossPromptDialog,
    854: BossPromptDialog,
    857: JindiBossPromptDialog,
    867: ShenMoTime,
    3014: MultipleChallengePanel,
    3057: pageWindow(bossWindow('LieHunShiLianPopSkin'), {
      tab: '猎魂',
      title: '猎魂试炼',
      page: 'BossAnDianPop2',
      isLit: angler => angler.jiangmoHint,
    }),
    3064: pageWindow(bossWindow('NewWorldBossPopSkin'), { title: '巨龙之地', page: 'NewWorldBoss', data: 202 }),
    3066: pageWindow(bossWindow('HeiAnZhiMenPopSkin'), { title: '黑暗之门', page: 'ShenJianBossPop' }),
    3070: pageWindow(smallWindow('XingXiuMiJingPopSkin'), { title: '秘境', page: 'FengMoMiJing' }),
  },
  pages: {
    BossAnDianPop,
    BossAnDianPop2,
    BossAnDianPop3,
    BossCrossZhizunPop,
    BossDropLog,
    BossMiJingPop,
    BossMoShenMiJing,
    BossShendianPop,
    BossShouLingPop,
    BossZhizunPop,
    CrossServerExpress,
    CrossServerExpressTab,
    DuJieBossPanel,
    FengMoMiJing,
    JinDiPanel,
    KuafuWorldBossPop,
    MHBaoKu,
    MHBingZhong,
    MHShaCheng,
    MojiePanel,
    NewJinDiPanel,
    NewWorldBoss,
    PersonalFuBenPop,
    QnbzPage,
    QnbzPage1,
    ShenJianBossPop,
    ShenJianPanel,
    VOTBPanel,
    WarlordsWarPanel,
    WuJiangHaiYuPanel,
    XdslBossPop,
    YijiPanel,
    ZhanLingShiLianPanel,
  },
});
