import { gd, uim } from '../core/live';
import { toStore } from '../core/toStore';
import { UIData } from '../core/UIData';
import type { In } from '../net/records';
import { call, defineControl, hint, ignored, notif, notifWith, openWindow, openWith, type Step, set, to } from './defineControl';

const closeGuild = (): void => uim.hide(506);

/** The player has no guild any more: its window begins anew. */
function leftGuild(): void {
  toStore('union', 'clearUnionInfo');
  toStore('union', 'changeUnionName');
  closeGuild();
  uim.show(506, new UIData(null, 0));
  toStore('angler', 'checkUnionAngler');
}

/** A change of the guild's storage: 1 put in, 2 taken out, 3 destroyed. */
const storage =
  (kind: number): Step =>
  record =>
    toStore('union', 'updateStorage', kind, record);

function assistResult(record?: { itemBean?: ({ count: number } | null)[] } | null): void {
  if (record?.itemBean?.some(item => item && item.count > 0)) uim.show(839, new UIData(record));
}

/** The guild, its castle and its bosses. */
export const UnionControl = defineControl('UnionControl', {
  23002: to('union', 'updateUnionListState'),
  23003: to('union', 'updateUnionList'),
  23005: [to('union', 'updateUnionInfo'), hint('checkUnionAngler'), hint('checkUnionDonateHint')],
  23012: [to('union', 'changeUnionApplyList'), hint('checkUnionAngler')],
  23013: [closeGuild, call('union', 'changeUnionName'), openWindow(506)],
  23015: leftGuild,
  23016: to('union', 'updateUnionAnnounce'),
  23017: to('union', 'changeMemberPosition'),
  23021: to('union', 'changeUnionActiveInfo'),
  23024: to('union', 'changeUnionSettingInfo'),
  23026: [(count: In<23026>) => void Object.assign(gd.angler, { union_apply: count }), hint('checkUnionAngler')],
  23028: [to('union', 'changeUnionBossList'), hint('checkUnionAngler')],
  23030: [to('union', 'changeUnionChallenget'), hint('checkUnionAngler')],
  23031: set('union', 'nextChallengetId'),
  23033: [to('union', 'changeUnionChallengetRank'), hint('checkUnionAngler')],
  23034: to('union', 'updateZeroUnionDonate'),
  23038: notifWith('union', 96),
  23040: [to('union', 'setRedPackInfo'), hint('checkUnionAngler')],
  23043: [to('union', 'setFirstRewardId'), hint('checkUnionAngler')],
  23047: [notifWith('union', 95), hint('checkUnionAngler')],
  23052: to('union', 'GetCall'),
  23053: to('union', 'setTutengInfo'),
  23055: to('union', 'changeTutengInfo'),
  23057: to('union', 'updateBeInvitedInfo'),
  23060: leftGuild,
  23062: to('union', 'setStorage'),
  23064: storage(1),
  23066: storage(2),
  23068: storage(3),
  23070: to('union', 'setStorageLog'),
  23071: [(seconds: In<23071>) => void (gd.union.joinCd = Number(seconds)), notif('union', 83)],
  23074: to('union', 'updateUnionBossInfo'),
  23076: to('union', 'zhaoHuanUnionBoss'),
  23087: to('union', 'setAssistInfo'),
  23089: to('union', 'updateAssistState'),
  23091: to('union', 'updateSingleAssistInfo'),
  23108: assistResult,
  23109: to('union', 'updateAssisterList'),
  23110: to('union', 'setMyAssData'),
  23111: to('union', 'updateDaTiInfo'),
  23113: to('union', 'isOpenDaTi'),
  23114: to('union', 'updateDaTiRank'),
  23115: to('union', 'setUnionOwnMapInfo'),
  23117: notifWith('union', 634),
  23122: to('union', 'setUnionAffairApply'),
  23124: to('union', 'updateDatiFood'),
  23125: to('union', 'setUnionRelation'),
  23127: to('union', 'updateKuaFuUnionList'),
  23129: [set('union', 'extend'), notif('union', 814)],
  23131: openWith(3009, null),
  40002: to('union', 'setShobakRankInfo'),
  40004: to('union', 'setShobakMBInfo'),
  40006: to('union', 'getSbkCurRankInfo'),
  40007: [set('inst', 'sbkScore'), notif('inst', 347)],
  40009: to('union', 'getWarlordUnion'),
  40010: set('union', 'diaoxDieCoolTime'),
  40012: set('arpgInst', 'enemyArr'),
  40016: to('union', 'setShobakHistoryInfo'),
  40017: to('union', 'setShobakPointInfo'),
  40019: to('union', 'updateSbkDonateRankData'),
  40021: to('union', 'changeWarlordUnion'),
  40022: to('union', 'setShobakUniInfo'),
  40025: to('union', 'setShobakKDAInfo'),
  40026: notifWith('arpgInst', 1172),
  157002: notifWith('union', 799),
  157004: to('union', 'checkShowUnionLzInvincible'),
  157006: notifWith('union', 813),
  157008: to('union', 'setUnionLzInfo'),
  335002: to('union', 'updateSCMBInfo'),
  335003: to('union', 'updateSCMBReward'),
  ...ignored(23025, 23077, 23079, 40013),
});
