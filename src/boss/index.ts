import { killGoals } from '../core/doors';
import { feature } from '../core/features';
import { pageWindow } from '../ui/pageWindow';
import { XiuLuoBossPanel } from './asura/XiuLuoBossPanel';
import { XiuLuoBossRewardPanel } from './asura/XiuLuoBossRewardPanel';
import { BossData } from './BossData';
import { ShengShouBKPanel } from './beasts/ShengShouBKPanel';
import { ShengShouSLPanel } from './beasts/ShengShouSLPanel';
import { bountyPages, bountyWindows } from './bounty';
import { BossCrossZhizunPop } from './challenges/BossCrossZhizunPop';
import { BossMiJingPop } from './challenges/BossMiJingPop';
import { BossShouLingPop } from './challenges/BossShouLingPop';
import { BossZhizunPop } from './challenges/BossZhizunPop';
import { NewWorldBoss } from './challenges/NewWorldBoss';
import * as controls from './controls';
import { KuafuPop, kuafuPages } from './crossServer/KuafuPop';
import { KuafuWorldBossPop } from './crossServer/KuafuWorldBossPop';
import { VOTBDetailInfoPop, VOTBPanel } from './crossServer/VOTBPop';
import { KuafuRewardDialog, KuafuWorldBossInfomation, KuafuWorldBossResultPop } from './crossServer/worldBossWindows';
import { ZhBossPanel } from './crossServer/ZhBossPanel';
import { MojiePanel } from './demons/MojiePanel';
import { MojieResultPop } from './demons/MojieResultPop';
import { TianZaiBoss2, TianZaiBoss3 } from './disasters/dragons';
import { TianZaiBoss1 } from './disasters/TianZaiBoss1';
import { FengMoMiJing } from './dragonSleep/FengMoMiJing';
import { ShenJianPanel } from './dragonSleep/ShenJianPanel';
import { ShenJianTiaoZhanPop } from './dragonSleep/ShenJianTiaoZhanPop';
import { DragonVillaSgboss, DragonVillaWjboss } from './dragonVilla/BossInfo';
import { DragonEmpire } from './dragonVilla/DragonEmpire';
import { DragonVillaBoss, NewDragonVillaBoss } from './dragonVilla/DragonVillaBoss';
import { DragonVillaFarm } from './dragonVilla/DragonVillaFarm';
import { CrossServerExpress } from './escort/CrossServerExpress';
import { DragonVillaExpress } from './escort/DragonVillaExpress';
import { YaBiaoResult } from './escort/YaBiaoResult';
import { YuShouPuPop } from './escort/YuShouPuPop';
import { JinDiPanel, NewJinDiPanel, YijiPanel } from './forbidden/pages';
import { DuJieBossDetail, DuJieBossPanel } from './gardens/DuJieBossPop';
import { FeiJianBossPanel } from './gardens/FeiJianBossPanel';
import { WuJiangHaiYuPanel, XdslBossPop, ZhanLingShiLianPanel } from './gardens/strips';
import { WarlordsWarPanel } from './gardens/WarlordsWarPanel';
import { ShenJianBossDetail } from './gates/ShenJianBossDetail';
import { ShenJianBossPop } from './gates/ShenJianBossPop';
import { BossChallengePop } from './hub/BossChallengePop';
import { CrossServerExpressTab, CrossServerPop } from './hub/CrossServerPop';
import { pageWindows } from './hub/pageWindows';
import { HunShouRuQin } from './invasion/HunShouRuQin';
import { ShouShenJiangLin } from './invasion/ShouShenJiangLin';
import { QnbzPage, QnbzPage1 } from './kills/KillPages';
import { BossAnDianPop, BossAnDianPop3 } from './lists/BossAnDianPop';
import { BossAnDianPop2 } from './lists/BossAnDianPop2';
import { mapBossPage } from './lists/MapBossList';
import { PersonalFuBenPop } from './lists/PersonalFuBenPop';
import { ShengyuPop } from './mounts/ShengyuPop';
import { BossPromptDialog, JindiBossPromptDialog, PersonBossPromptDialog } from './prompts/prompts';
import { ShenMoTime } from './prompts/ShenMoTime';
import { BossDropLog } from './realms/BossDropLog';
import { BossMoShenMiJing } from './realms/BossMoShenMiJing';
import { ExtRewardAlert } from './realms/ExtRewardAlert';
import { MultipleChallengePanel } from './realms/MultipleChallengePanel';
import { AttTypeRankDialog } from './relics/AttTypeRankDialog';
import { DragonShenXuanBoss } from './relics/DragonShenXuanBoss';
import { BossShendianPop } from './temple/BossShendianPop';
import { MHBaoKu, MHBingZhong, MHShaCheng } from './villa/MapHall';
import { WorldGarden } from './villa/WorldGarden';
import { XuanShangData } from './XuanShangData';
import './rows';
import { buttons } from './buttons';

feature({
  buttons,
  stage: 'camp',
  controls,
  stores: {
    boss: BossData,
    xuanShang: XuanShangData,
  },
  windows: {
    [killGoals.type]: pageWindow('QnbzPopSkin', QnbzPage, { w: 604, h: 484, title: '击杀目标' }),
    ...pageWindows,
    314: KuafuPop,
    ...bountyWindows,
    422: ShenJianTiaoZhanPop,
    468: ShenJianBossDetail,
    473: DuJieBossDetail,
    482: AttTypeRankDialog,
    549: BossChallengePop,
    583: WorldGarden,
    600: KuafuRewardDialog,
    665: YaBiaoResult,
    715: VOTBDetailInfoPop,
    747: MojieResultPop,
    750: KuafuWorldBossInfomation,
    766: CrossServerPop,
    775: KuafuWorldBossResultPop,
    809: ExtRewardAlert,
    851: PersonBossPromptDialog,
    854: BossPromptDialog,
    857: JindiBossPromptDialog,
    867: ShenMoTime,
    3014: MultipleChallengePanel,
    3024: XiuLuoBossRewardPanel,
    6810: YuShouPuPop,
  },
  pages: {
    ...kuafuPages,
    ...bountyPages,
    BossAnDianPop,
    BossAnDianPop2,
    BossAnDianPop3,
    BossARPGListPop: mapBossPage(1),
    BossBgPop: mapBossPage(7),
    BossCrossZhizunPop,
    BossDropLog,
    BossMiJingPop,
    BossMoShenMiJing,
    BossShendianPop,
    BossShouLingPop,
    BossZhizunPop,
    CrossServerExpress,
    CrossServerExpressTab,
    DragonEmpire,
    DragonShenXuanBoss,
    DragonVillaBoss,
    DragonVillaExpress,
    DragonVillaFarm,
    DragonVillaSgboss,
    DragonVillaWjboss,
    DuJieBossPanel,
    FeiJianBossPanel,
    FengMoMiJing,
    HunShouRuQin,
    JinDiPanel,
    KuafuWorldBossPop,
    MHBaoKu,
    MHBingZhong,
    MHShaCheng,
    MojiePanel,
    NewDragonVillaBoss,
    NewJinDiPanel,
    NewWorldBoss,
    PersonalFuBenPop,
    QnbzPage,
    QnbzPage1,
    ShengShouBKPanel,
    ShengShouSLPanel,
    ShengyuPop,
    ShenJianBossPop,
    ShenJianPanel,
    ShouShenJiangLin,
    TianZaiBoss1,
    TianZaiBoss2,
    TianZaiBoss3,
    VOTBPanel,
    WarlordsWarPanel,
    WuJiangHaiYuPanel,
    XdslBossPop,
    XiuLuoBossPanel,
    YijiPanel,
    ZhBossPanel,
    ZhanLingShiLianPanel,
  },
  tabs: {
    XiuLuoBossPanel: { window: 435, tab: 0, name: '魔域', title: '修罗魔域' },
    FeiJianBossPanel: { window: 436, tab: 0, name: '剑界' },
  },
});
