import { defineControl, keep } from '../../control/defineControl';
import { guildWarKills, guildWarResult } from '../../core/doors';
import { gd } from '../../core/live';
import { Long } from '../../net/Long';
import type { In } from '../../net/records';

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
  237036: keep('arpgInst', 'fuzhanArr'),
  237037: r => gd.serverWar.updateMasterBlood(r),
  237038: r => gd.serverWar.updateMazeBattle(r),
  237039: r => gd.serverWar.updateMazeBattleTime(r),
  237041: r => gd.serverWar.updateMazeBattleOwner(r),
});
