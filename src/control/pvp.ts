import { gd, uim } from '../core/live';
import { toStore } from '../core/toStore';
import { UIData } from '../core/UIData';
import { clock } from '../engine/clock';
import { Long } from '../net/Long';
import { DuplicateModel } from '../net/modules/DuplicateModel';
import type { In } from '../net/records';
import { call, defineControl, hint, notif, notifWith, openWindow, openWith, part, type Step, set, to } from './defineControl';

/** The war for the nests. */
export const MoChaoControl = defineControl('MoChaoControl', {
  327002: to('mochao', 'setMoChaoInfo'),
  327004: to('mochao', 'updateMoChaoState'),
  327006: to('mochao', 'updateRoleMoChaoInfo'),
  327007: to('mochao', 'mochaoCreateSuccess'),
  327009: to('mochao', 'setMoChaoRecored'),
  327010: openWith(483),
  327012: to('mochao', 'updateMoChaoJiFen'),
  327014: to('mochao', 'updateMoChaoUnionRank'),
  327015: notif('mochao', 1184),
});

/** Nests and their teams. */
export const NestControl = defineControl('NestControl', {
  83002: [to('nest', 'setKillList'), notif('angler', 151)],
  83004: to('nest', 'setTeamList'),
  83006: to('nest', 'setTeamInfo'),
  83012: [() => void (gd.nest.teamData = undefined), notif('nest', 586)],
  83015: [() => void (gd.nest.teamData = undefined), () => DuplicateModel.ins().send3()],
  83016: [(record: In<83016>) => uim.show(790, new UIData(record, gd.map.config?.cls, 1)), notifWith('nest', 588)],
  83017: notifWith('nest', 587),
  83018: [
    set('nest', 'rewardinfo', 'myCount'),
    set('nest', 'highestLayer', 'highestLayer'),
    set('nest', 'monsterDamageBoost', 'monsterDamageBoost'),
    notif('nest', 488),
  ],
  83020: [set('nest', 'nestTeamRankData', 'SpiritRankList'), set('nest', 'nestSelfRankData', 'personBean'), notif('nest', 589)],
  83021: [set('nest', 'nestTeamHurtData'), notif('nest', 590)],
  83024: to('nest', 'setSingleRewardInfo'),
});

/** The peak race. */
export const PeakRaceControl = defineControl('PeakRaceControl', {
  321002: (record: In<321002>) => toStore('peakRace', gd.peakRace.isOpenAlert ? 'selectEnemyOpen' : 'updateInfo', record),
  321004: to('peakRace', 'resPeakBetting'),
  321006: to('peakRace', 'resPeakBattleInfo'),
  321009: to('peakRace', 'resPeakTimeRewardPress'),
  321011: to('peakRace', 'resPeakTimeReward'),
  321013: to('peakRace', 'resPeakSelfBettingInfo'),
  321015: to('peakRace', 'resPeakSelfBattleInfo'),
  321016: to('peakRace', 'resPeakWarReport'),
  321018: to('peakRace', 'resPeakSelfGroup'),
  321019: to('peakRace', 'resSendPlayerCrossServerCount'),
  321021: to('peakRace', 'resPeakWorship'),
  321023: to('peakRace', 'resPeakWorshipPanel'),
});

/** Results come up a moment after the fight. */
const RESULT_DELAY = 1000;
const later =
  (...steps: Step[]): Step =>
  record =>
    clock.after(RESULT_DELAY, () => {
      for (const step of steps) step(record);
    });

/** Honour battles, the king contest, strongholds and the cross-server world boss. */
export const PvpBattleControl = defineControl('PvpBattleControl', {
  126002: to('honourbattle', 'updateMatchState'),
  126005: to('honourbattle', 'updatePanelInfo'),
  126007: to('honourbattle', 'updateRankInfo'),
  126008: to('honourbattle', 'updateScoreInfo'),
  126009: [openWindow(741), to('honourbattle', 'resultRank')],
  126010: [set('honourbattle', 'isopen'), notif('honourbattle', 725)],
  126016: to('honourbattle', 'updateWzzbResultInfo'),
  126018: to('honourbattle', 'updateWzzbCountInfo'),
  126020: to('honourbattle', 'updateBuffInfo'),
  126021: to('honourbattle', 'updateWzzbFightInfo'),
  126022: to('honourbattle', 'updateOtherPlayerInfo'),
  126025: to('honourbattle', 'updateWzzbRankInfo'),
  126027: to('honourbattle', 'updateAllTeamInfo'),
  126032: to('honourbattle', 'updateTeamInfo'),
  126033: to('honourbattle', 'updateExitTeam'),
  126037: set('honourbattle', 'myCamp'),
  126038: to('honourbattle', 'updateAllBuffPanelInfo'),
  126040: [to('honourbattle', 'setrandombuff'), notif('honourbattle', 529)],
  126042: to('honourbattle', 'updateWzzbCreditScore'),
  126045: to('tvt', 'updateTvtDuplicateInfo'),
  126046: to('tvt', 'showTvtRewardPanel'),
  144001: to('honourbattle', 'updateAllStrongHoldInfo'),
  144002: to('honourbattle', 'updateStrongHoldInfo'),
  144003: to('honourbattle', 'updateStrongHoldToTalScore'),
  144004: to('honourbattle', 'updateStrongHoldMyScore'),
  144006: to('honourbattle', 'updateQzjdRankInfo'),
  144008: to('honourbattle', 'updateQzjdPanelInfo'),
  144009: to('honourbattle', 'updateQzjdPersonalInfo'),
  144010: to('honourbattle', 'startAddProcess'),
  144011: call('honourbattle', 'closeAddProcess'),
  144012: call('honourbattle', 'closeAddProcess'),
  144015: to('honourbattle', 'updateAllPlayerInMap'),
  144017: to('honourbattle', 'updateQzjdGetReward'),
  144018: to('honourbattle', 'updateQzjdKillNum'),
  149003: to('honourbattle', 'updateQxzlMatchState'),
  149006: to('honourbattle', 'updateQxzlPanelInfo'),
  149008: to('honourbattle', 'updateQxzlGetRewardList'),
  149009: to('honourbattle', 'updateQxzlCtrlPanelInfo'),
  149011: to('honourbattle', 'updateQxzlUnionListInfo'),
  197001: to('xdRace', 'updateUnionScore'),
  197002: to('xdRace', 'setPersonScore'),
  197004: to('xdRace', 'setXdRaceInfo'),
  209002: to('arpgInst', 'setworldBossRank'),
  209003: [set('arpgInst', 'nowWorldBossAllDamage'), notif('player', 802)],
  209004: later(openWith(775)),
  209005: to('arpgInst', 'setworldBossInfo'),
});

/** The score board on demand, or the result of a round, which ends it. */
function battleResult(record: In<237031>): void {
  const war = gd.serverWar;
  war.isLookkda = record.isWin === 2;
  uim.show(war.isLookkda ? 407 : 335, new UIData(record));
  if (war.isLookkda) return;
  war.curEnemyUnionId = Long.Zero;
  war.masterBlood = undefined;
}

/** The guild war between servers. */
export const ServerWarControl = defineControl('ServerWarControl', {
  237001: to('serverWar', 'getDateInfo'),
  237003: to('serverWar', 'getUnionPowerList'),
  237004: to('serverWar', 'getActUnion'),
  237006: to('serverWar', 'getTeamInfo'),
  237008: part('serverWar', 'getTeamRank', 'rankList'),
  237009: to('serverWar', 'updateCurMineTeam', true),
  237011: to('serverWar', 'updateCurTeamRoundEnemy'),
  237012: to('serverWar', 'updateCurTeamRoundResult'),
  237013: to('serverWar', 'updateCurTeamInfo'),
  237015: to('serverWar', 'updateLastTeamInfo'),
  237017: to('serverWar', 'updateWorldDic'),
  237018: to('serverWar', 'updateJackpot'),
  237021: to('serverWar', 'updateStarList'),
  237023: to('serverWar', 'getDetailDic'),
  237025: to('serverWar', 'updateScore'),
  237026: to('serverWar', 'getCleanState'),
  237027: to('serverWar', 'updateWorldState'),
  237031: battleResult,
  237033: to('serverWar', 'getMizhenInfo'),
  237035: to('serverWar', 'updatePoint'),
  237036: set('arpgInst', 'fuzhanArr'),
  237037: to('serverWar', 'updateMasterBlood'),
  237038: to('serverWar', 'updateMazeBattle'),
  237039: to('serverWar', 'updateMazeBattleTime'),
  237041: to('serverWar', 'updateMazeBattleOwner'),
});

/** The ladder, own and cross-server. */
export const TianTiControl = defineControl('TianTiControl', {
  77002: [to('tianti', 'setTiantiInfo'), hint('checkTianTiData')],
  77004: to('tianti', 'setEnemyInfo'),
  77006: [call('tianti', 'updataTimes'), hint('checkTianTiData')],
  77008: to('tianti', 'setRweardInfo'),
  77009: later(openWith(772)),
  206002: [to('tianti', 'setTiantiInfo'), hint('checkTianTiData', true, 1)],
  206004: to('tianti', 'setEnemyInfo'),
  206006: [call('tianti', 'updataTimes'), hint('checkTianTiData', true, 1)],
  206008: to('tianti', 'setRweardInfo'),
  206009: later(() => void (gd.tianti.isKFTianti = true), openWith(772)),
});

/** The 3v3 team. */
export const TvTControl = defineControl('TvTControl', {
  98003: to('tvt', 'setTeamInfo'),
  98004: to('tvt', 'updateNotifyInviteTipList'),
  98014: to('tvt', 'updateTeamMatchInfo'),
  98017: to('tvt', 'updateRankInfo'),
  98021: to('tvt', 'showNotifyInviteTipList'),
  98022: call('tvt', 'showNotifyInviteTipList', []),
  98024: to('tvt', 'setMatchRewardInfo'),
  98026: [set('tvt', 'lastOperateStartMatchTime'), notif('tvt', 1141)],
  98027: call('tvt', 'showPPTips'),
  98029: to('tvt', 'updateRecordInfo'),
});

/** Duels between servers. */
export const DuelControl = defineControl('DuelControl', {
  330010: to('kuafuDuel', 'setDuelinfo'),
  330013: to('kuafuDuel', 'setOneDuelPointInfo'),
  330014: to('kuafuDuel', 'changeDuelPointInfo'),
  330002: to('kuafuDuel', 'setMineTeamInfo'),
  330006: to('kuafuDuel', 'showNotifyInviteTipList'),
  330003: to('kuafuDuel', 'updateNotifyInviteTipList'),
  330020: to('kuafuDuel', 'showResultInfo'),
  330018: to('kuafuDuel', 'setResDuelRank'),
  330021: to('kuafuDuel', 'setResDuelOwner'),
  330019: to('kuafuDuel', 'resDuelDuplicate'),
});

/** The war of the two alliances. */
export const FightLeagueControl = defineControl('FightLeagueControl', {
  67105: to('fightLeague', 'updateAllianceWarInfo'),
  67107: [to('fightLeague', 'updateAllianceDuplicate'), hint('checkZhanMenghint')],
  67110: to('fightLeague', 'updateAllianceNum'),
  67111: to('fightLeague', 'udapeTotalAllianceNum'),
  67113: to('fightLeague', 'udapeTotalAllianceDetail'),
  67115: to('fightLeague', 'updateReqAllianceDuplicateHp'),
  67117: openWindow(3072, 1),
});
