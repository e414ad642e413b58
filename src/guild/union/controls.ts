import { defineControl, hint, ignored, keep, notifWith, openWith } from '../../control/defineControl';
import { currentMap } from '../../core/currentMap';
import { assistResult, guildBossPrompt, guildHub } from '../../core/doors';
import { gd, ncm } from '../../core/live';
import type { In } from '../../net/records';

/** Others decide when somebody joins or goes: a word tells it, and only a window that stands open begins anew. */
function membershipChanged(): void {
  gd.union.changeUnionName();
  if (!guildHub.window) return;
  guildHub.close();
  guildHub.open(null, 0);
}

/** The player has no guild any more. */
const leftGuild = (word: string) => (): void => {
  ncm.err(word);
  gd.union.clearUnionInfo();
  membershipChanged();
  gd.angler.checkUnionAngler();
};

/** A change of the guild's storage: 1 put in, 2 taken out, 3 destroyed. */
const storage =
  (kind: number) =>
  (record: In<23064>): void =>
    gd.union.updateStorage(kind, record);

function showAssistResult(record: In<23108>): void {
  if (record.itemBean.some(item => item && item.count > 0)) assistResult.open(record);
}

/** The guild, its castle and its bosses. */
export const UnionControl = defineControl('UnionControl', {
  23002: r => gd.union.updateUnionListState(r),
  23003: r => gd.union.updateUnionList(r),
  23005: [r => gd.union.updateUnionInfo(r), hint('checkUnionAngler'), hint('checkUnionDonateHint')],
  23012: [r => gd.union.changeUnionApplyList(r), hint('checkUnionAngler')],
  23013: [() => ncm.show('你已加入行会'), membershipChanged],
  23015: leftGuild('你已离开行会'),
  23016: r => gd.union.updateUnionAnnounce(r),
  23017: r => gd.union.changeMemberPosition(r),
  23021: r => gd.union.changeUnionActiveInfo(r),
  23024: r => gd.union.changeUnionSettingInfo(r),
  23026: [r => gd.union.setApplicationState(r), hint('checkUnionAngler')],
  23028: [r => gd.union.changeUnionBossList(r), hint('checkUnionAngler')],
  23030: [r => gd.union.changeUnionChallenget(r), hint('checkUnionAngler')],
  23031: keep('union', 'nextChallengetId'),
  23033: [r => gd.union.changeUnionChallengetRank(r), hint('checkUnionAngler')],
  23034: r => gd.union.updateZeroUnionDonate(r),
  23038: notifWith('union', 'storageLog'),
  23040: [r => gd.union.setRedPackInfo(r), hint('checkUnionAngler')],
  23043: [r => gd.union.setFirstRewardId(r), hint('checkUnionAngler')],
  23047: [notifWith('union', 'storage'), hint('checkUnionAngler')],
  23052: r => gd.union.GetCall(r),
  23053: r => gd.union.setTutengInfo(r),
  23055: r => gd.union.changeTutengInfo(r),
  23057: r => gd.union.updateBeInvitedInfo(r),
  23060: leftGuild('你已被请离行会'),
  23062: r => gd.union.setStorage(r),
  23064: storage(1),
  23066: storage(2),
  23068: storage(3),
  23070: r => gd.union.setStorageLog(r),
  23071: r => gd.union.setJoinWait(r),
  23074: r => gd.union.updateUnionBossInfo(r),
  23076: r => gd.union.zhaoHuanUnionBoss(r),
  23087: r => gd.union.setAssistInfo(r),
  23089: r => gd.union.updateAssistState(r),
  23091: r => gd.union.updateSingleAssistInfo(r),
  23108: showAssistResult,
  23109: r => gd.union.updateAssisterList(r),
  23110: r => gd.union.setMyAssData(r),
  23115: r => gd.union.setUnionOwnMapInfo(r),
  23122: r => gd.union.setUnionAffairApply(r),
  23125: [r => gd.union.setUnionRelation(r), () => currentMap()?.updateFightMode()],
  23127: r => gd.union.updateKuaFuUnionList(r),
  23129: [keep('union', 'extend')],
  23131: openWith(guildBossPrompt),
  40002: r => gd.union.setShobakRankInfo(r),
  40004: r => gd.union.setShobakMBInfo(r),
  40006: r => gd.union.getSbkCurRankInfo(r),
  40007: [keep('inst', 'sbkScore')],
  40009: r => gd.union.getWarlordUnion(r),
  40010: keep('union', 'diaoxDieCoolTime'),
  40012: keep('arpgInst', 'enemyArr'),
  40016: r => gd.union.setShobakHistoryInfo(r),
  40017: r => gd.union.setShobakPointInfo(r),
  40019: r => gd.union.updateSbkDonateRankData(r),
  40021: r => gd.union.changeWarlordUnion(r),
  40022: r => gd.union.setShobakUniInfo(r),
  40025: r => gd.union.setShobakKDAInfo(r),
  40026: notifWith('arpgInst', 'shield'),
  157002: notifWith('union', 'assisted'),
  157004: r => gd.union.checkShowUnionLzInvincible(r),
  157006: notifWith('union', 'allianceCall'),
  157008: r => gd.union.setUnionLzInfo(r),
  335002: r => gd.union.updateSCMBInfo(r),
  335003: r => gd.union.updateSCMBReward(r),
  ...ignored(23025, 23077, 23079, 40013),
});
