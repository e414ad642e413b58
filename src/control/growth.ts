import { cm, gd, ncm } from '../core/live';
import { present } from '../core/present';
import type { In } from '../net/records';
import { defineControl, hint, ignored, notif, notifWith, queueHint } from './defineControl';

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

/** War spirits. */
export const ZhanlingControl = defineControl('ZhanlingControl', {
  196002: r => gd.zhanling.updateZhanlingInfo(r),
  196003: [r => gd.zhanling.getZhanlingInfo(r), () => gd.zhanling.initConfigData()],
  196005: r => gd.zhanling.updateZhanlingTfInfo(r),
  196006: r => gd.zhanling.getZhanlingTianfuInfo(r),
  210002: [r => gd.zhanling.setZhanlingLevel(r), hint('checkZlHint')],
  210003: r => gd.zhanling.setZhanlingHuanhuaInfo(r),
  210005: [r => gd.zhanling.changeZhanlingHuanhuaInfo(r), hint('checkZhanlingHuanhuaHit')],
  210007: [r => void (gd.zhanling.zlHuanhuaType = r), notif('zhanling', 'activeForm')],
  210009: r => gd.zhanling.getHuanhuaZLDic(r),
  210010: r => gd.zhanling.updateHuanhuaZLDic(r),
  210012: r => gd.zhanling.updateNewHuanHua(r),
  210014: r => gd.zhanling.initNewHuanHua(r),
  210016: r => gd.zhanling.setZhanlingLevel2(r),
  210020: r => gd.zhanling.updateXiuLuoHuanHua(r),
});

/** Inscriptions. */
export const MingWenControl = defineControl('MingWenControl', {
  182004: r => gd.mingwen.updateResult(r),
  182005: r => gd.mingwen.updateQieGeReslt(r),
  182006: r => gd.mingwen.setChance(r),
  213003: [r => gd.mingwen.updateEpigraphData(r), queueHint('checkNewMingwenHit')],
  213004: [r => gd.mingwen.setEpigraphData(r.newMingWenBeans), queueHint('checkNewMingwenHit')],
});

/** Divine weapons. */
export const ShenbingControl = defineControl('ShenbingControl', {
  89001: r => gd.shenbing.setInfo(r),
  89004: r => gd.shenbing.changeZhan(r),
  89007: r => gd.shenbing.changeFragmen(r),
  89009: r => gd.shenbing.qianghauFragmen(r),
  89010: r => gd.shenbing.sbLimitFunc(r),
  89011: r => gd.shenbing.sbStrengInfoFunc(r),
  89014: r => gd.shenbing.changeFragmen2(r),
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

function proficiency({ skillId, addSkillPoint }: In<9008>): void {
  const skill = cm.skill[skillId];
  if (skill) ncm.show(`【${skill.name}】 熟练度+${addSkillPoint}`, 0xffffff);
}

/** Skills. */
export const SkillControl = defineControl('SkillControl', {
  9002: r => gd.skill.setSkillnfo(r),
  9004: [r => gd.skill.changeSkillInfo(r), hint('checkRoleSkillBreak')],
  9006: r => gd.skill.changeSkillSpecial(r),
  9008: [proficiency, r => gd.skill.updateSkillPoint(r)],
  9010: r => gd.skill.setSkillAwakenList(r),
  9011: r => gd.skill.setNewSkillAwakenList(r),
  9013: r => gd.skill.setExtSkillnfo(r),
});

/** Strengthening, refining and their relatives. */
export const ForgeControl = defineControl('ForgeControl', {
  12002: [r => gd.forge.setReinForceInfo(r), hint('checkQhAngler')],
  12004: [r => gd.forge.setReinForceChange(r), hint('checkQhAngler')],
  55001: [r => gd.forge.setRefineInfo(r), hint('checkCuillian')],
  55003: [r => gd.forge.changeRefine(r), hint('checkCuillian')],
  119002: [hint('checkStarArmBuild'), notifWith('forge', 'stages')],
  119004: [hint('checkStarArmBuild'), notifWith('forge', 'disassembled')],
  12009: r => gd.forge.dealShenQiData(r),
  12011: r => gd.forge.dealGuanZhuData(r),
  57004: r => gd.fabao.updateFabaoData(r),
  12013: r => gd.forge.updateJinglianData(r),
  ...ignored(13029, 13028, 13034, 13036),
});
