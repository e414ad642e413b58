import {
  blades,
  campWarResult,
  castleHolderTip,
  dailyMoney,
  dugRewards,
  flagProgress,
  guildFightPlaces,
  guildFightResult,
  huntOver,
  invincibility,
  meleeOver,
  pointRewards,
  springPayout,
} from '../../core/doors';
import {
  campRanks,
  campRewards,
  flagHolders,
  flagRewards,
  guildFightRanks,
  guildFightRewards,
  guildLordRewards,
  inspiration,
  siegeKills,
  siegeRanks,
  springRewards,
  topCountdown,
} from '../doors';
import { BiqiOverDialog, GangFightingWNFCResultPop } from './battleEnds';
import { H5BxwdCtrl, H5KuafuBxgdCtrl, H5YsValleyCtrl } from './bossLists';
import { H5ShenMoWarCtrl, H5ShenMoWarRank, ShenMoOverDialog, SmdzRewardDialog } from './campWar';
import { H5HomeSbkCtrl, H5HomeSbkKDARank, H5HomeSbkRank, HomeSbkTip } from './castleSiege';
import { HomeUITopCenter, UnionLzInvincible } from './countdowns';
import { H5CapTureStrongholdCtrl, H5HonourBattleCtrl, H5KuafuQxzlCtrl, H5KuafuWzzbCtrl, H5MoChaoCtrl } from './crossBattles';
import { H5AnDian3Ctrl, H5AnDianCtrl } from './darkPalace';
import { H5XianDaoRaceGRJF, XianDaoRewardAlert, XianDaoStrongholdAlert } from './flagRace';
import { H5GoldBattleFieldCtrl, H5WorldGardenCtrl } from './goldBattle';
import { H5CrownFallCtrl, H5GSBoss, H5RuQinRight, H5ShowCount } from './guildBosses';
import {
  GangFightingWNFCRankDialog,
  GangFightingWNFCRewardDialog,
  GangFightingWNFCShowPosDialog,
  H5GangFightingWNFCCtrl,
} from './guildFight';
import { GuwuAlert, H5UnionBossCtrl, H5UnionLzHurtRankCtrl, UnionRewardAlert } from './guildLords';
import { H5CallDragon } from './H5CallDragon';
import { H5CbtRewardDialog } from './H5CbtRewardDialog';
import { H5DuplicateCtrl, H5MapCtrl } from './H5DuplicateCtrl';
import { H5QunXingCtrl } from './H5QunXingCtrl';
import { H5CbtDugBookCtrl, H5RightWaBao, H5ZombieHunterCtrl, HomeYaBiaoCtrl, ZombieOverDialog } from './journeys';
import { DailyMoneyPop, DaoDaoPop } from './pickups';
import { H5SKLFCtrl } from './rift';
import { H5BiQiCtrlFight, H5ShengShouCtrlFight, JiFenRewardDialog } from './scores';
import { H5FengYingCtrl, H5FMMJCtrl } from './sealValues';
import { H5KuafuPaodianCtrl, PaoDianProgress, PaoDianRewardDialog } from './springs';
import { H5LingJieZhanChang, H5XingDou } from './starBosses';
import { H5ChuanLingTaCtrl, H5Duplicate, H5GodTowerCtrl, H5KFWorldWorldCtrl, H5PigGiftCtrl, H5WeeklyBossCtrl } from './timedPages';
import { H5VOTBCtrl, H5ZhBossCtrl } from './trackedBosses';
import { H5MoShenMiJingCtrl, H5NestCtrl } from './waves';
import { H5NewWorldBossCtrl, H5SummonBoss } from './worldBosses';
import { XianDaoProgress } from './XianDaoProgress';

/** Kinds of maps that ask for nothing of their own: a boss, a reward and a time. */
const PLAIN = [
  'H5CbtBossInstanceCtrl',
  'H5HitMeCtrl',
  'H5AllFindTreasureCtrl',
  'H5HomeNmgzCtrl',
  'H5TianGuanCtrl',
  'H5FmpkCtrl',
  'H5PersonalDuplicateCtrl',
  'H5KingTombCtrl',
  'H5HomeKFieldCtrl',
  'H5MapplayOwnerPop',
  'H5SealMapCtrl',
  'H5WJZHCtrl',
  'H5HuangLinMiJingCtrl',
  'H5SCMBCtrl',
];

/** What the left panel shows on special maps, by class name. */
export const hudPages = {
  H5DuplicateCtrl,
  H5Duplicate,
  H5GodTowerCtrl,
  H5ChuanLingTaCtrl,
  H5PigGiftCtrl,
  H5WeeklyBossCtrl,
  H5KFWorldWorldCtrl,
  H5NestCtrl,
  H5MoShenMiJingCtrl,
  H5VOTBCtrl,
  H5ZhBossCtrl,
  H5XingDou,
  H5LingJieZhanChang,
  H5GSBoss,
  H5RuQinRight,
  H5CrownFallCtrl,
  H5ShowCount,
  H5BiQiCtrlFight,
  H5ShengShouCtrlFight,
  H5QunXingCtrl,
  H5YsValleyCtrl,
  H5BxwdCtrl,
  H5KuafuBxgdCtrl,
  H5AnDianCtrl,
  H5AnDian3Ctrl,
  H5SummonBoss,
  H5NewWorldBossCtrl,
  H5CallDragon,
  H5FengYingCtrl,
  H5FMMJCtrl,
  H5GoldBattleFieldCtrl,
  H5WorldGardenCtrl,
  H5UnionBossCtrl,
  H5UnionLzHurtRankCtrl,
  H5HomeSbkCtrl,
  H5GangFightingWNFCCtrl,
  HomeYaBiaoCtrl,
  H5CbtDugBookCtrl,
  H5RightWaBao,
  H5ZombieHunterCtrl,
  H5KuafuPaodianCtrl,
  H5XianDaoRaceGRJF,
  H5ShenMoWarCtrl,
  H5SKLFCtrl,
  H5KuafuWzzbCtrl,
  H5MoChaoCtrl,
  H5CapTureStrongholdCtrl,
  H5HonourBattleCtrl,
  H5KuafuQxzlCtrl,
  ...Object.fromEntries(PLAIN.map(name => [name, H5MapCtrl])),
};

/** The windows that belong to them, by their type. */
export const hudWindows = {
  [springPayout.type]: PaoDianProgress,
  [flagProgress.type]: XianDaoProgress,
  [invincibility.type]: UnionLzInvincible,
  [topCountdown.type]: HomeUITopCenter,
  [dailyMoney.type]: DailyMoneyPop,
  [pointRewards.type]: JiFenRewardDialog,
  [blades.type]: DaoDaoPop,
  [siegeKills.type]: H5HomeSbkKDARank,
  [dugRewards.type]: H5CbtRewardDialog,
  [springRewards.type]: PaoDianRewardDialog,
  [meleeOver.type]: BiqiOverDialog,
  [campWarResult.type]: ShenMoOverDialog,
  [huntOver.type]: ZombieOverDialog,
  [flagHolders.type]: XianDaoStrongholdAlert,
  [flagRewards.type]: XianDaoRewardAlert,
  [inspiration.type]: GuwuAlert,
  [guildLordRewards.type]: UnionRewardAlert,
  [siegeRanks.type]: H5HomeSbkRank,
  [campRanks.type]: H5ShenMoWarRank,
  [campRewards.type]: SmdzRewardDialog,
  [guildFightRanks.type]: GangFightingWNFCRankDialog,
  [guildFightRewards.type]: GangFightingWNFCRewardDialog,
  [guildFightResult.type]: GangFightingWNFCResultPop,
  [guildFightPlaces.type]: GangFightingWNFCShowPosDialog,
  [castleHolderTip.type]: HomeSbkTip,
};
