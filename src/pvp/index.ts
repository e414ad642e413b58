import { battleCountdown, crossSiege } from '../core/doors';
import { feature } from '../core/features';
import { gd } from '../core/live';
import { DivineDragonPanel } from './alliance/DivineDragonPanel';
import { DragonCallPanel } from './alliance/DragonCallPanel';
import { DragonLogPanel } from './alliance/DragonLogPanel';
import { FightLeagueAlert } from './alliance/FightLeagueAlert';
import { FightLeagueData } from './alliance/FightLeagueData';
import { FightLeagueMapPanel } from './alliance/FightLeagueMapPanel';
import { FightLeaguePanel } from './alliance/FightLeaguePanel';
import { FightLeaguePop } from './alliance/FightLeaguePop';
import { FightLeagueSBKRewardPanel } from './alliance/FightLeagueSBKRewardPanel';
import { H5FightLeagueCtrl } from './alliance/H5FightLeagueCtrl';
import { CrossSiegePop } from './castle/CrossSiegePop';
import { SbkDonatePanel } from './castle/SbkDonatePanel';
import { DaKuafuPop, KuafuPanel } from './cross/DaKuafuPop';
import { DragonEmpireDialog } from './cross/DragonEmpireDialog';
import { KuafuData } from './cross/KuafuData';
import { KuafuSbkData } from './cross/KuafuSbkData';
import { contestFighter } from './doors';
import { KuafuApplyAlert, KuafuRankAlert, KuafuResultAlert } from './duel/alerts';
import { H5KuafuDuelCtrl } from './duel/H5KuafuDuelCtrl';
import { KuafuDuelData } from './duel/KuafuDuelData';
import { KuafuDuelPanel } from './duel/KuafuDuelPanel';
import { KuafuInviteAlert, KuafuInviteList, KuafuTeamAlert } from './duel/squads';
import { FuzhanCtrl } from './guildWar/FuzhanCtrl';
import { FuzhanGamePanel } from './guildWar/FuzhanGamePanel';
import { FuzhanMasterPanel } from './guildWar/FuzhanMasterPanel';
import { FuzhanMizhenPanel } from './guildWar/FuzhanMizhenPanel';
import { FuzhanPop } from './guildWar/FuzhanPop';
import { FuzhanRewardPanel } from './guildWar/FuzhanRewardPanel';
import { FuzhanStarPanel } from './guildWar/FuzhanStarPanel';
import { FuzhanWorldPanel } from './guildWar/FuzhanWorldPanel';
import { FuZhanTime, FuzhanProgress } from './guildWar/mazeBars';
import { FuzhanKdaDialog, FuzhanResultDialog } from './guildWar/results';
import { FuzhanRuleDialog, FuzhanRulePanel } from './guildWar/rules';
import { ServerWarData } from './guildWar/ServerWarData';
import { ChooseNewSkillPop } from './honour/ChooseNewSkillPop';
import { HonourBattleData } from './honour/HonourBattleData';
import { KuafuHonourBattleTitle } from './honour/KuafuHonourBattleTitle';
import { KuafuCaptureStrongholdPop, KuafuHonourBattlePop, KuafuQXZLPop } from './honour/pages';
import { KuafuCaptureStrongholdReward, PRIZES } from './honour/prizes';
import { H5KuafuQxzlCtrlRank, KuafuCaptureStrongholdRank, KuafuHonourBattleRank } from './honour/rankings';
import { KuafuWzzbPop } from './king/KuafuWzzbPop';
import { KuafuWzzbRwardAlert } from './king/KuafuWzzbRwardAlert';
import { KuafuWzzbLast, KuafuWzzbphb, KuafuWzzbReward } from './king/lists';
import { KuafuTeamDialog, KuafuWzzbRank, KuafuWzzbResult } from './king/windows';
import { KuafuWzzbPipeiAlert, KuafuWzzbReportAlert } from './ladder/alerts';
import { KFTiamtiTorchAlert } from './ladder/KFTiamtiTorchAlert';
import { KFTianTiPop_tt } from './ladder/KFTianTiPop_tt';
import { KuafuWzzbDialog, TianTiDialog } from './ladder/rankings';
import { TianTiData } from './ladder/TianTiData';
import { TianTiPop_tt } from './ladder/TianTiPop_tt';
import { MoChaoChooseSkillPop } from './nestWar/MoChaoChooseSkillPop';
import { MoChaoData } from './nestWar/MoChaoData';
import { MoChaoJiFenReward } from './nestWar/MoChaoJiFenReward';
import { MoChaoPanel } from './nestWar/MoChaoPanel';
import { MoChaoPop } from './nestWar/MoChaoPop';
import { MoChaoRecord } from './nestWar/MoChaoRecord';
import { PaoDianData } from './PaoDianData';
import { hub } from './parts/hub';
import { DianfengResultAlert, KuafuReadyAlert } from './peakRace/alerts';
import { DianfengRwardAlert, RaceRewardPop } from './peakRace/DianfengRwardAlert';
import { KuafuBetAlert } from './peakRace/KuafuBetAlert';
import { KuafuSchedule } from './peakRace/KuafuSchedule';
import { KuafuWzzbBehindFinal } from './peakRace/KuafuWzzbBehindFinal';
import { KuafuWzzbSchedulePop } from './peakRace/KuafuWzzbSchedulePop';
import { H5dfdjReadyCtrl, H5dfdjStartCtrl } from './peakRace/mapPanels';
import { PeakRaceData } from './peakRace/PeakRaceData';
import { KuafuWzzbEightFinal, KuafuWzzbFourFinal } from './peakRace/posters';
import { WzzbPop } from './peakRace/WzzbPop';
import { KuaFuTvTCountdown } from './tvt/KuaFuTvTCountdown';
import { KuaFuTvTPop } from './tvt/KuaFuTvTPop';
import { KuafuTvtResult, TvTMatchRewardDialog, TvTRankRewardDialog, TvtMatchRecord } from './tvt/results';
import { TvTData } from './tvt/TvTData';
import { TvtMatchDialog } from './tvt/TvtMatchDialog';
import { TvtInviteFriend, TvtInviteList, TvtTeamDialog } from './tvt/teamWindows';
import { XdRaceData } from './XdRaceData';
import './hints';
import { buttons } from './buttons';
import * as controls from './controls';

feature({
  buttons,
  controls,
  stage: 'arena',
  windows: {
    218: FuzhanProgress,
    331: FuzhanPop,
    334: FuzhanRuleDialog,
    335: FuzhanResultDialog,
    400: FuZhanTime,
    407: FuzhanKdaDialog,
    464: hub({ 0: { name: '', title: '沙城捐赠', page: 'SbkDonatePanel' } }),
    412: MoChaoPop,
    474: MoChaoChooseSkillPop,
    478: MoChaoJiFenReward,
    479: MoChaoRecord,
    318: DaKuafuPop,
    601: DragonEmpireDialog,
    332: KuafuReadyAlert,
    333: DianfengResultAlert,
    684: H5KuafuQxzlCtrlRank,
    685: H5KuafuQxzlCtrlRank,
    741: KuafuHonourBattleRank,
    742: KuafuHonourBattleTitle,
    752: ChooseNewSkillPop,
    753: KuafuCaptureStrongholdRank,
    [PRIZES]: KuafuCaptureStrongholdReward,
    [contestFighter.type]: KuafuWzzbRank,
    [battleCountdown.type]: KuaFuTvTCountdown,
    [crossSiege.type]: CrossSiegePop,
    763: H5KuafuQxzlCtrlRank,
    767: KuafuTeamDialog,
    774: KuafuWzzbRwardAlert,
    793: KuafuWzzbResult,
    590: WzzbPop,
    607: TianTiDialog,
    664: hub({
      0: {
        name: '',
        title: '决战盟重',
        page: 'KuaFuTvTPop',
        hint: () => gd.tvt.checkMatchRewardHint() || gd.tvt.checkTvTBmHint(),
      },
    }),
    687: TvtTeamDialog,
    688: TvTRankRewardDialog,
    689: TvTMatchRewardDialog,
    728: KuafuWzzbSchedulePop,
    732: KuafuBetAlert,
    756: KuafuWzzbPipeiAlert,
    776: TvtMatchRecord,
    777: TvtMatchDialog,
    778: TvtInviteFriend,
    787: TvtInviteList,
    865: KuafuTvtResult,
    759: KuafuWzzbReportAlert,
    811: KFTiamtiTorchAlert,
    822: RaceRewardPop,
    837: KuafuWzzbDialog,
    3025: hub({ 0: { name: '', title: '秘境夺宝', page: 'KuafuDuelPanel', hint: angler => angler.duelHint } }),
    3027: KuafuApplyAlert,
    3028: KuafuResultAlert,
    3029: KuafuTeamAlert,
    3030: KuafuInviteAlert,
    3031: KuafuInviteList,
    3032: KuafuRankAlert,
    3072: FightLeaguePop,
    3073: FightLeagueAlert,
    3082: DragonLogPanel,
  },
  standing: { 218: { layer: 'mainLayer' }, 400: { layer: 'commonLayer' }, 590: { high: true }, 728: { high: true } },
  pages: {
    DivineDragonPanel,
    DragonCallPanel,
    FightLeagueMapPanel,
    FightLeaguePanel,
    FightLeagueSBKRewardPanel,
    H5FightLeagueCtrl,
    DianfengRwardAlert,
    KuafuSchedule,
    KuafuWzzbBehindFinal,
    KuafuWzzbEightFinal,
    KuafuWzzbFourFinal,
    FuzhanCtrl,
    FuzhanGamePanel,
    FuzhanMasterPanel,
    FuzhanMizhenPanel,
    FuzhanRewardPanel,
    FuzhanRulePanel,
    FuzhanStarPanel,
    FuzhanWorldPanel,
    MoChaoPanel,
    KuafuCaptureStrongholdPop,
    KuafuHonourBattlePop,
    KuafuPanel,
    KuafuQXZLPop,
    KuafuWzzbLast,
    KuafuWzzbphb,
    KuafuWzzbPop,
    KuafuWzzbReward,
    H5dfdjReadyCtrl,
    H5dfdjStartCtrl,
    H5KuafuDuelCtrl,
    KuafuDuelPanel,
    KuaFuTvTPop,
    KFTianTiPop_tt,
    SbkDonatePanel,
    TianTiPop_tt,
  },
  stores: {
    fightLeague: FightLeagueData,
    honourbattle: HonourBattleData,
    kuafu: KuafuData,
    kuafuDuel: KuafuDuelData,
    kuafusbk: KuafuSbkData,
    mochao: MoChaoData,
    paodian: PaoDianData,
    peakRace: PeakRaceData,
    serverWar: ServerWarData,
    tianti: TianTiData,
    tvt: TvTData,
    xdRace: XdRaceData,
  },
});
