import { defineControl, hint, ignored, notif, queueHint } from '../control/defineControl';
import { gd } from '../core/live';
import { present } from '../core/present';
import type { In } from '../net/records';

export const FaqiControl = defineControl('FaqiControl', {
  123001: r => gd.faqi.setFaqiData(r),
  123003: r => gd.faqi.updateFaqiData(r),
});

export const FeiJianControl = defineControl('FeiJianControl', { 339002: r => gd.feijian.updateFjlpData(r) });

export const FeiShengControl = defineControl('FeiShengControl', { 336002: r => gd.feisheng.updateFsData(r) });

export const LiveAssistControl = defineControl('LiveAssistControl', {
  319002: r => void (gd.liveassist.isAnchor = r),
  319003: r => gd.liveassist.setLiveAssistInfo(r),
});

export const MiBaoControl = defineControl('MiBaoControl', {
  222001: r => gd.miBao.updateDate(r),
  222002: r => gd.miBao.updateSingleDate(r),
});

export const PinTuControl = defineControl('PinTuControl', {
  329002: r => gd.pintu.changeInfo(r),
  329003: r => gd.pintu.setInfo(r),
});

export const TianFControl = defineControl('TianFControl', {
  323002: r => gd.tianf.updateTianFUpInfo(r),
  323004: r => gd.tianf.updateTianFInfo(r),
  323006: r => gd.tianf.updateTianFuDian(r),
  323008: r => gd.tianf.updateTianFuValidCls(r),
});

export const TianFuControl = defineControl('TianFuControl', {
  124002: r => gd.tianfuData.upgradeTianFu(r),
  124003: r => gd.tianfuData.updateTianFuData(r),
  124005: r => gd.tianfuData.updateTFDian(r),
});

export const TreasureControl = defineControl('TreasureControl', {
  ...ignored(14002),
  14005: r => gd.trea.setTreasureInfo(r),
  14006: r => gd.trea.setroleChangeInfo(r),
  14007: r => gd.trea.setroleChangeInfo(r),
});

export const TuJianControl = defineControl('TuJianControl', {
  231002: r => gd.tujian.updateTuJianData(r),
  231004: r => gd.tujian.updateSingleTuJianData(r),
});

export const ZhanqiControl = defineControl('ZhanqiControl', { 315002: r => gd.zhanqi.setZhanqiData(r) });

/** Titles, appearances and growth. */
export const FameControl = defineControl('FameControl', {
  33001: r => gd.fame.update(r),
  33005: r => gd.fame.updataTitleList(r),
  33003: r => gd.fame.addTitle(r),
  33004: r => gd.fame.removeTitle(r),
  33007: r => gd.fame.putOnTitle(r),
  33009: r => gd.fame.putOffTitle(r),
  33012: r => gd.fame.titleLevelChange(r),
  45001: r => gd.fame.putgrowup(r),
  45002: r => gd.fame.growupchange(r),
  33014: r => gd.fame.updateTitleCaoLv(r),
  33016: r => gd.fame.updateRoleOnTitle(r),
  33017: r => gd.fame.updateTitleSpecialNum(r),
  33022: r => gd.fame.updateHuijiData(r),
  33025: r => gd.fame.updateFashionInfo(r),
  320002: r => gd.fame.updateTunShiData(r),
  33027: r => gd.fame.updateSpecialData1(r),
  33030: r => gd.fame.updateSpecialData17(r),
  33031: r => gd.fame.playerAppearFashion(r),
  33032: r => gd.fame.updateFashionTuPo(r),
  338001: r => gd.fame.updateHunHuanInfo(r),
});

/** The divine body and its relatives. */
export const FashenControl = defineControl('FashenControl', {
  207002: r => gd.fashen.updateFsData(r),
  207006: [r => void (gd.fashen.rewardGetCnt = r), hint('checkZhanGuHint'), notif('fashen', 'claims')],
  207007: r => gd.fashen.updateBingHun(r),
  207009: r => gd.fashen.updateFsRank(r),
  207012: r => gd.fashen.updateFabao(r),
});

/** Hands over the footprints with where the change comes from: the record itself may name it. */
const footprints =
  (from?: number) =>
  ({ fightValue, footmarkBean, from: own }: In<198001> & { from?: number }) =>
    gd.foot.updateRoleFootInfo(fightValue, footmarkBean, from ?? own ?? 0);

/** Footprints. */
export const FootControl = defineControl('FootControl', {
  198001: [footprints(2), hint('checkFootLvlUp', true)],
  198002: [notif('player', 'treasures'), footprints(1), hint('checkFootLvlUp', true), () => gd.player.updateActivityAngler()],
  198004: [() => void (gd.foot.biaoji = false), footprints(), () => gd.player.updateActivityAngler()],
});

/** The same for the light ring. */
const ring =
  (from?: number) =>
  ({ fightValue, wingBean, from: own }: In<18001> & { from?: number }) =>
    gd.wing.updateRoleWingInfo(fightValue, wingBean, from ?? own ?? 0);

const piece = ({ uniqueId, itemId, index }: NonNullable<In<18008>['wingEquipBean']>) => ({ lid: uniqueId, itemId, index });

const RING_SLOTS = [45, 46, 47, 48];

/** All pieces that hang on the ring: slots that aren't named are empty. */
function ringPieces({ fightValue, wingEquipList }: In<18006>): void {
  gd.wing.wingEquipPower = fightValue;
  for (const slot of RING_SLOTS) delete gd.player.equipInfo[slot];
  gd.player.setEquipInfo(present(wingEquipList).map(piece));
}

/** The light ring and spirit gathering. */
export const WingControl = defineControl('WingControl', {
  18001: [ring(2), hint('checkWingLvlUp', true)],
  18003: [notif('player', 'treasures'), ring(1), hint('checkWingLvlUp', true), () => gd.player.updateActivityAngler()],
  18005: [() => void (gd.wing.biaoji = false), ring(), hint('checkWingLvlUp', true), () => gd.player.updateActivityAngler()],
  18006: ringPieces,
  18008: ({ wingEquipBean }: In<18008>) => wingEquipBean && gd.player.setEquipInfo([piece(wingEquipBean)]),
  18014: [r => void (gd.wing.wingZengFuLevel = r.level), r => void (gd.wing.addZengFuProbability = r.probability), notif('wing', 'boost')],
  211002: [r => gd.juling.setInfo(r), hint('checkUpJuLing', true)],
});

/** Inscriptions. */
export const MingWenControl = defineControl('MingWenControl', {
  182004: r => gd.mingwen.updateResult(r),
  182005: r => gd.mingwen.updateQieGeReslt(r),
  182006: r => gd.mingwen.setChance(r),
  213003: [r => gd.mingwen.updateEpigraphData(r), queueHint('checkNewMingwenHit')],
  213004: [r => gd.mingwen.setEpigraphData(r.newMingWenBeans), queueHint('checkNewMingwenHit')],
});

/** A learned talent skill takes the place of the one in its group. */
function talentSkill(skill: In<230005>): void {
  if (!skill) return;
  const known = gd.talent.talentSkillInfo;
  const at = known.findIndex(one => one.group === skill.group);
  known[at < 0 ? known.length : at] = skill;
}

/** Talent groups. */
export const talentEquipControl = defineControl('talentEquipControl', {
  230002: [r => void (gd.talent.talentInfo = r), () => gd.talent.updataData()],
  230004: [r => void (gd.talent.talentSkillInfo = present(r)), () => gd.talent.updataData()],
  230005: [talentSkill, () => gd.talent.updataData()],
});

/** The hero catalogue. */
export const TuLuControl = defineControl('TuLuControl', {
  234002: r => gd.tuluData.setTuluData(r),
  234004: r => gd.tuluData.updateTuluData(r),
  234006: r => gd.boss.setQunXingHasReward(r),
  234009: r => gd.tuluData.setTuLuEquipInfo(r),
  234010: r => gd.tuluData.updateTuLuEquipInfo(r),
  234012: r => gd.tuluData.updateTuLuSuitInfo(r),
});
