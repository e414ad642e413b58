import { defineControl, hint, notif, openWindow, openWith } from '../control/defineControl';
import { guildWarKills, guildWarResult, ladderResult, robberyResult, worldBossResult } from '../core/doors';
import { gd } from '../core/live';
import { clock } from '../engine/clock';
import { Long } from '../net/Long';
import type { In } from '../net/records';

export const KuafuControl = defineControl('KuafuControl', {
  84002: r => gd.kuafu.setListData(r),
  84006: [
    ({ state, crossCount, twoState }: In<84006>) => {
      gd.kuafu.iskuafu = state === 1;
      gd.kuafu.kuafuNum = crossCount;
      gd.kuafu.isMidKuafu = twoState === 1;
    },
    notif('kuafu', 'zone'),
  ],
  84007: r => gd.kuafu.setMidListData(r),
  84008: r => void (gd.kuafu.loginState = r),
});

export const PaoDianControl = defineControl('PaoDianControl', {
  317001: r => gd.paodian.setPaoDianInfo(r),
  317002: r => gd.paodian.changeJF(r),
});
export const KuafuSbkControl = defineControl('KuafuSbkControl', {
  84010: r => gd.kuafusbk.updateMapPanelInfo(r),
  84011: r => gd.kuafusbk.updateScoreRankInfo(r),
  84012: r => gd.kuafusbk.updatesbkPanelInfo(r),
});

/** The war for the nests. */
export const MoChaoControl = defineControl('MoChaoControl', {
  327002: r => gd.mochao.setMoChaoInfo(r),
  327004: r => gd.mochao.updateMoChaoState(r),
  327006: r => gd.mochao.updateRoleMoChaoInfo(r),
  327007: r => gd.mochao.mochaoCreateSuccess(r),
  327009: r => gd.mochao.setMoChaoRecored(r),
  327010: openWith(robberyResult),
  327012: r => gd.mochao.updateMoChaoJiFen(r),
  327014: r => gd.mochao.updateMoChaoUnionRank(r),
  327015: notif('mochao', 'hints'),
});

/** The peak race. */
export const PeakRaceControl = defineControl('PeakRaceControl', {
  321002: r => (gd.peakRace.isOpenAlert ? gd.peakRace.selectEnemyOpen(r) : gd.peakRace.updateInfo(r)),
  321004: r => gd.peakRace.resPeakBetting(r),
  321006: r => gd.peakRace.resPeakBattleInfo(r),
  321009: r => gd.peakRace.resPeakTimeRewardPress(r),
  321011: r => gd.peakRace.resPeakTimeReward(r),
  321013: r => gd.peakRace.resPeakSelfBettingInfo(r),
  321015: r => gd.peakRace.resPeakSelfBattleInfo(r),
  321016: r => gd.peakRace.resPeakWarReport(r),
  321018: r => gd.peakRace.resPeakSelfGroup(r),
  321019: r => gd.peakRace.resSendPlayerCrossServerCount(r),
  321021: r => gd.peakRace.resPeakWorship(r),
  321023: r => gd.peakRace.resPeakWorshipPanel(r),
});

/** Results come up a moment after the fight. */
const RESULT_DELAY = 1000;

const later =
  <Told>(...steps: ((record: Told) => unknown)[]) =>
  (record: Told) =>
    clock.after(RESULT_DELAY, () => {
      for (const step of steps) step(record);
    });

/** Honour battles, the king contest, strongholds and the cross-server world boss. */
export const PvpBattleControl = defineControl('PvpBattleControl', {
  126002: r => gd.honourbattle.updateMatchState(r),
  126005: r => gd.honourbattle.updatePanelInfo(r),
  126007: r => gd.honourbattle.updateRankInfo(r),
  126008: r => gd.honourbattle.updateScoreInfo(r),
  126009: [openWindow(741), r => gd.honourbattle.resultRank(r)],
  126010: [r => void (gd.honourbattle.isopen = r), notif('honourbattle', 'kingPack')],
  126016: r => gd.honourbattle.updateWzzbResultInfo(r),
  126018: r => gd.honourbattle.updateWzzbCountInfo(r),
  126020: r => gd.honourbattle.updateBuffInfo(r),
  126021: r => gd.honourbattle.updateWzzbFightInfo(r),
  126022: r => gd.honourbattle.updateOtherPlayerInfo(r),
  126025: r => gd.honourbattle.updateWzzbRankInfo(r),
  126027: r => gd.honourbattle.updateAllTeamInfo(r),
  126032: r => gd.honourbattle.updateTeamInfo(r),
  126033: () => gd.honourbattle.updateExitTeam(),
  126037: r => void (gd.honourbattle.myCamp = r),
  126038: r => gd.honourbattle.updateAllBuffPanelInfo(r),
  126040: [r => gd.honourbattle.setrandombuff(r), notif('honourbattle', 'boon')],
  126042: r => gd.honourbattle.updateWzzbCreditScore(r),
  126045: r => gd.tvt.updateTvtDuplicateInfo(r),
  126046: r => gd.tvt.showTvtRewardPanel(r),
  144001: r => gd.honourbattle.updateAllStrongHoldInfo(r),
  144002: r => gd.honourbattle.updateStrongHoldInfo(r),
  144003: r => gd.honourbattle.updateStrongHoldToTalScore(r),
  144004: r => gd.honourbattle.updateStrongHoldMyScore(r),
  144006: r => gd.honourbattle.updateQzjdRankInfo(r),
  144008: r => gd.honourbattle.updateQzjdPanelInfo(r),
  144009: r => gd.honourbattle.updateQzjdPersonalInfo(r),
  144010: r => gd.honourbattle.startAddProcess(r),
  144011: () => gd.honourbattle.closeAddProcess(),
  144012: () => gd.honourbattle.closeAddProcess(),
  144015: r => gd.honourbattle.updateAllPlayerInMap(r),
  144017: r => gd.honourbattle.updateQzjdGetReward(r),
  144018: r => gd.honourbattle.updateQzjdKillNum(r),
  149003: r => gd.honourbattle.updateQxzlMatchState(r),
  149006: r => gd.honourbattle.updateQxzlPanelInfo(r),
  149008: r => gd.honourbattle.updateQxzlGetRewardList(r),
  149009: r => gd.honourbattle.updateQxzlCtrlPanelInfo(r),
  149011: r => gd.honourbattle.updateQxzlUnionListInfo(r),
  197001: r => gd.xdRace.updateUnionScore(r),
  197002: r => gd.xdRace.setPersonScore(r),
  197004: r => gd.xdRace.setXdRaceInfo(r),
  209002: r => gd.arpgInst.setworldBossRank(r),
  209003: [r => void (gd.arpgInst.nowWorldBossAllDamage = r), notif('player', 'damage')],
  209004: later(openWith(worldBossResult)),
  209005: r => gd.arpgInst.setworldBossInfo(r),
});

/** The score board on demand, or the result of a round, which ends it. */
function battleResult(record: In<237031>): void {
  const war = gd.serverWar;
  war.isLookkda = record.isWin === 2;
  (war.isLookkda ? guildWarKills : guildWarResult).open(record);
  if (war.isLookkda) return;
  war.curEnemyUnionId = Long.Zero;
  war.masterBlood = undefined;
}

/** The guild war between servers. */
export const ServerWarControl = defineControl('ServerWarControl', {
  237001: r => gd.serverWar.getDateInfo(r),
  237003: r => gd.serverWar.getUnionPowerList(r),
  237004: r => gd.serverWar.getActUnion(r),
  237006: r => gd.serverWar.getTeamInfo(r),
  237008: r => gd.serverWar.getTeamRank(r.rankList),
  237009: r => gd.serverWar.updateCurMineTeam(r),
  237011: r => gd.serverWar.updateCurTeamRoundEnemy(r),
  237012: r => gd.serverWar.updateCurTeamRoundResult(r),
  237013: r => gd.serverWar.updateCurTeamInfo(r),
  237015: r => gd.serverWar.updateLastTeamInfo(r),
  237017: r => gd.serverWar.updateWorldDic(r),
  237018: r => gd.serverWar.updateJackpot(r),
  237021: r => gd.serverWar.updateStarList(r),
  237023: r => gd.serverWar.getDetailDic(r),
  237025: r => gd.serverWar.updateScore(r),
  237026: r => gd.serverWar.getCleanState(r),
  237027: r => gd.serverWar.updateWorldState(r),
  237031: battleResult,
  237033: r => gd.serverWar.getMizhenInfo(r),
  237035: r => gd.serverWar.updatePoint(r),
  237036: r => void (gd.arpgInst.fuzhanArr = r),
  237037: r => gd.serverWar.updateMasterBlood(r),
  237038: r => gd.serverWar.updateMazeBattle(r),
  237039: r => gd.serverWar.updateMazeBattleTime(r),
  237041: r => gd.serverWar.updateMazeBattleOwner(r),
});

/** The ladder, own and cross-server. */
export const TianTiControl = defineControl('TianTiControl', {
  77002: [r => gd.tianti.setTiantiInfo(r), hint('checkTianTiData')],
  77004: r => gd.tianti.setEnemyInfo(r),
  77006: [() => gd.tianti.updataTimes(), hint('checkTianTiData')],
  77008: r => gd.tianti.setRweardInfo(r),
  77009: later(() => void (gd.tianti.isKFTianti = false), openWith(ladderResult)),
  206002: [r => gd.tianti.setTiantiInfo(r), () => gd.angler.checkTianTiData(true, 1)],
  206004: r => gd.tianti.setEnemyInfo(r),
  206006: [() => gd.tianti.updataTimes(), () => gd.angler.checkTianTiData(true, 1)],
  206008: r => gd.tianti.setRweardInfo(r),
  206009: later(() => void (gd.tianti.isKFTianti = true), openWith(ladderResult)),
});

/** The 3v3 team. */
export const TvTControl = defineControl('TvTControl', {
  98003: r => gd.tvt.setTeamInfo(r),
  98004: r => gd.tvt.updateNotifyInviteTipList(r),
  98014: r => gd.tvt.updateTeamMatchInfo(r),
  98017: r => gd.tvt.updateRankInfo(r),
  98021: r => gd.tvt.showNotifyInviteTipList(r),
  98022: () => gd.tvt.showNotifyInviteTipList([]),
  98024: r => gd.tvt.setMatchRewardInfo(r),
  98026: [r => void (gd.tvt.lastOperateStartMatchTime = r), notif('tvt', 'match')],
  98027: () => gd.tvt.showPPTips(),
  98029: r => gd.tvt.updateRecordInfo(r),
});

/** Duels between servers. */
export const DuelControl = defineControl('DuelControl', {
  330010: r => gd.kuafuDuel.setDuelinfo(r),
  330013: r => gd.kuafuDuel.setOneDuelPointInfo(r),
  330014: () => gd.kuafuDuel.changeDuelPointInfo(),
  330002: r => gd.kuafuDuel.setMineTeamInfo(r),
  330006: r => gd.kuafuDuel.showNotifyInviteTipList(r),
  330003: r => gd.kuafuDuel.updateNotifyInviteTipList(r),
  330020: r => gd.kuafuDuel.showResultInfo(r),
  330018: r => gd.kuafuDuel.setResDuelRank(r),
  330021: r => gd.kuafuDuel.setResDuelOwner(r),
  330019: r => gd.kuafuDuel.resDuelDuplicate(r),
});

/** The war of the two alliances. */
export const FightLeagueControl = defineControl('FightLeagueControl', {
  67105: r => gd.fightLeague.updateAllianceWarInfo(r),
  67107: [r => gd.fightLeague.updateAllianceDuplicate(r), hint('checkZhanMenghint')],
  67110: r => gd.fightLeague.updateAllianceNum(r),
  67111: r => gd.fightLeague.udapeTotalAllianceNum(r),
  67113: r => gd.fightLeague.udapeTotalAllianceDetail(r),
  67115: r => gd.fightLeague.updateReqAllianceDuplicateHp(r),
  67117: openWindow(3072, 1),
});
