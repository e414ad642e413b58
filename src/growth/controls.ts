import { defineControl, hint, ignored, keep, notif } from '../control/defineControl';
import { gd } from '../core/live';
import { present } from '../core/present';
import type { In } from '../net/records';

export const FeiShengControl = defineControl('FeiShengControl', { 336002: r => gd.feisheng.updateFsData(r) });

export const LiveAssistControl = defineControl('LiveAssistControl', {
  319002: r => gd.liveassist.setAnchor(r),
  319003: r => gd.liveassist.setLiveAssistInfo(r),
});

export const TreasureControl = defineControl('TreasureControl', {
  ...ignored(14002),
  14005: r => gd.trea.setTreasureInfo(r),
  14006: r => gd.trea.setroleChangeInfo(r),
  14007: r => gd.trea.setroleChangeInfo(r),
});

export const ZhanqiControl = defineControl('ZhanqiControl', { 315002: r => gd.zhanqi.setZhanqiData(r) });

/** The divine body and its relatives. */
export const FashenControl = defineControl('FashenControl', {
  207002: r => gd.fashen.updateFsData(r),
  207006: [keep('fashen', 'rewardGetCnt'), hint('checkZhanGuHint'), notif('fashen', 'claims')],
  207007: r => gd.fashen.updateBingHun(r),
  207009: r => gd.fashen.updateFsRank(r),
  207012: r => gd.fashen.updateFabao(r),
});

/** The same for the light ring. */
const ring =
  (from?: number) =>
  ({ fightValue, wingBean, from: own }: In<18001> & { from?: number }) =>
    gd.wing.updateRoleWingInfo(fightValue, wingBean, from ?? own ?? 0);

const piece = ({ uniqueId, itemId, index }: NonNullable<In<18008>['wingEquipBean']>) => ({ lid: uniqueId, itemId, index });

function ringPieces({ fightValue, wingEquipList }: In<18006>): void {
  gd.wing.setPiecePower(fightValue);
  gd.player.setRingPieces(present(wingEquipList).map(piece));
}

/** The light ring and spirit gathering. */
export const WingControl = defineControl('WingControl', {
  18001: [ring(2), hint('checkWingLvlUp', true)],
  18003: [notif('player', 'treasures'), ring(1), hint('checkWingLvlUp', true), () => gd.player.updateActivityAngler()],
  18005: [ring(), hint('checkWingLvlUp', true), () => gd.player.updateActivityAngler()],
  18006: ringPieces,
  18008: ({ wingEquipBean }: In<18008>) => wingEquipBean && gd.player.setEquipInfo([piece(wingEquipBean)]),
  18014: r => gd.wing.setBoost(r),
  211002: [r => gd.juling.setInfo(r), hint('checkUpJuLing', true)],
});
