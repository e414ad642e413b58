import { defineControl, hint, keep, notif, openWith } from '../control/defineControl';
import { ladderResult, worldBossResult } from '../core/doors';
import { gd } from '../core/live';
import { clock } from '../engine/clock';
import { honourRanks } from './doors';

export const PaoDianControl = defineControl('PaoDianControl', {
  317001: r => gd.paodian.setPaoDianInfo(r),
  317002: r => gd.paodian.changeJF(r),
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
  126009: [() => honourRanks.open(), r => gd.honourbattle.resultRank(r)],
  126010: [keep('honourbattle', 'isopen')],
  126016: r => gd.honourbattle.updateWzzbResultInfo(r),
  126018: r => gd.honourbattle.updateWzzbCountInfo(r),
  126020: r => gd.honourbattle.updateBuffInfo(r),
  126021: r => gd.honourbattle.updateWzzbFightInfo(r),
  126022: r => gd.honourbattle.updateOtherPlayerInfo(r),
  126025: r => gd.honourbattle.updateWzzbRankInfo(r),
  126027: r => gd.honourbattle.updateAllTeamInfo(r),
  126032: r => gd.honourbattle.updateTeamInfo(r),
  126033: () => gd.honourbattle.updateExitTeam(),
  126037: r => gd.honourbattle.joinSide(r),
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
  209003: [keep('arpgInst', 'nowWorldBossAllDamage'), notif('player', 'damage')],
  209004: later(openWith(worldBossResult)),
  209005: r => gd.arpgInst.setworldBossInfo(r),
});

/** The ladder, own and cross-server. */
export const TianTiControl = defineControl('TianTiControl', {
  77002: [r => gd.tianti.setTiantiInfo(r), hint('checkTianTiData')],
  77004: r => gd.tianti.setEnemyInfo(r),
  77006: [() => gd.tianti.updataTimes(), hint('checkTianTiData')],
  77008: r => gd.tianti.setRweardInfo(r),
  77009: later(() => gd.tianti.setKind(false), openWith(ladderResult)),
  206002: [r => gd.tianti.setTiantiInfo(r), () => gd.angler.checkTianTiData(true, 1)],
  206004: r => gd.tianti.setEnemyInfo(r),
  206006: [() => gd.tianti.updataTimes(), () => gd.angler.checkTianTiData(true, 1)],
  206008: r => gd.tianti.setRweardInfo(r),
  206009: later(() => gd.tianti.setKind(true), openWith(ladderResult)),
});
