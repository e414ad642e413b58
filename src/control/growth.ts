import { cm, gd, ncm } from '../core/live';
import { present } from '../core/present';
import { toStore } from '../core/toStore';
import type { In } from '../net/records';
import { call, defineControl, hint, ignored, notif, notifWith, part, queueHint, type Step, set, to } from './defineControl';

/** Titles, appearances and growth. */
export const FameControl = defineControl('FameControl', {
  33001: to('fame', 'update'),
  33005: to('fame', 'updataTitleList'),
  33003: to('fame', 'addTitle'),
  33004: to('fame', 'removeTitle'),
  33007: to('fame', 'putOnTitle'),
  33009: to('fame', 'putOffTitle'),
  33012: to('fame', 'titleLevelChange'),
  45001: to('fame', 'putgrowup'),
  45002: to('fame', 'growupchange'),
  33014: to('fame', 'updateTitleCaoLv'),
  33016: to('fame', 'updateRoleOnTitle'),
  33017: to('fame', 'updateTitleSpecialNum'),
  33022: to('fame', 'updateHuijiData'),
  33025: to('fame', 'updateFashionInfo'),
  320002: to('fame', 'updateTunShiData'),
  33027: to('fame', 'updateSpecialData1'),
  33030: to('fame', 'updateSpecialData17'),
  33031: to('fame', 'playerAppearFashion'),
  33032: to('fame', 'updateFashionTuPo'),
  338001: to('fame', 'updateHunHuanInfo'),
});

/** The divine body and its relatives. */
export const FashenControl = defineControl('FashenControl', {
  207002: to('fashen', 'updateFsData'),
  207006: [set('fashen', 'rewardGetCnt'), hint('checkZhanGuHint'), notif('fashen', 954)],
  207007: to('fashen', 'updateBingHun'),
  207009: to('fashen', 'updateFsRank'),
  207012: to('fashen', 'updateFabao'),
});

/** Hands over the footprints with where the change comes from: the record itself may name it. */
const footprints =
  (from?: number): Step =>
  ({ fightValue, footmarkBean, from: own }: In<198004>) =>
    toStore('foot', 'updateRoleFootInfo', fightValue, footmarkBean, from ?? own);

/** Footprints. */
export const FootControl = defineControl('FootControl', {
  198001: [footprints(2), hint('checkFootLvlUp', true)],
  198002: [notif('player', 744), footprints(1), hint('checkFootLvlUp', true), call('player', 'updateActivityAngler')],
  198004: [() => void (gd.foot.biaoji = false), footprints(), call('player', 'updateActivityAngler')],
});

/** The same for the light ring. */
const ring =
  (from?: number): Step =>
  ({ fightValue, wingBean, from: own }: In<18005>) =>
    toStore('wing', 'updateRoleWingInfo', fightValue, wingBean, from ?? own);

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
  18003: [notif('player', 744), ring(1), hint('checkWingLvlUp', true), call('player', 'updateActivityAngler')],
  18005: [() => void (gd.wing.biaoji = false), ring(), hint('checkWingLvlUp', true), call('player', 'updateActivityAngler')],
  18006: ringPieces,
  18008: ({ wingEquipBean }: In<18008>) => wingEquipBean && gd.player.setEquipInfo([piece(wingEquipBean)]),
  18014: [set('wing', 'wingZengFuLevel', 'level'), set('wing', 'addZengFuProbability', 'probability'), notif('wing', 61)],
  211002: [to('juling', 'setInfo'), hint('checkUpJuLing', true)],
});

/** War spirits. */
export const ZhanlingControl = defineControl('ZhanlingControl', {
  196002: to('zhanling', 'updateZhanlingInfo'),
  196003: [to('zhanling', 'getZhanlingInfo'), call('zhanling', 'initConfigData')],
  196005: to('zhanling', 'updateZhanlingTfInfo'),
  196006: to('zhanling', 'getZhanlingTianfuInfo'),
  210002: [to('zhanling', 'setZhanlingLevel'), hint('checkZlHint')],
  210003: to('zhanling', 'setZhanlingHuanhuaInfo'),
  210005: [to('zhanling', 'changeZhanlingHuanhuaInfo'), hint('checkZhanlingHuanhuaHit')],
  210007: [set('zhanling', 'zlHuanhuaType'), notif('zhanling', 924)],
  210009: to('zhanling', 'getHuanhuaZLDic'),
  210010: to('zhanling', 'updateHuanhuaZLDic'),
  210012: to('zhanling', 'updateNewHuanHua'),
  210014: to('zhanling', 'initNewHuanHua'),
  210016: to('zhanling', 'setZhanlingLevel2'),
  210020: to('zhanling', 'updateXiuLuoHuanHua'),
});

/** Inscriptions. */
export const MingWenControl = defineControl('MingWenControl', {
  182004: to('mingwen', 'updateResult'),
  182005: to('mingwen', 'updateQieGeReslt'),
  213003: [to('mingwen', 'updateEpigraphData'), queueHint('checkNewMingwenHit')],
  213004: [part('mingwen', 'setEpigraphData', 'newMingWenBeans'), queueHint('checkNewMingwenHit')],
});

/** Divine weapons. */
export const ShenbingControl = defineControl('ShenbingControl', {
  89001: to('shenbing', 'setInfo'),
  89004: to('shenbing', 'changeZhan'),
  89007: to('shenbing', 'changeFragmen'),
  89009: to('shenbing', 'qianghauFragmen'),
  89010: to('shenbing', 'sbLimitFunc'),
  89011: to('shenbing', 'sbStrengInfoFunc'),
  89014: to('shenbing', 'changeFragmen2'),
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
  230002: [set('talent', 'talentInfo'), call('talent', 'updataData')],
  230004: [set('talent', 'talentSkillInfo'), call('talent', 'updataData')],
  230005: [talentSkill, call('talent', 'updataData')],
});

/** The hero catalogue. */
export const TuLuControl = defineControl('TuLuControl', {
  234002: to('tuluData', 'setTuluData'),
  234004: to('tuluData', 'updateTuluData'),
  234006: to('boss', 'setQunXingHasReward'),
  234009: to('tuluData', 'setTuLuEquipInfo'),
  234010: to('tuluData', 'updateTuLuEquipInfo'),
  234012: to('tuluData', 'updateTuLuSuitInfo'),
});

function proficiency({ skillId, addSkillPoint }: In<9008>): void {
  const skill = cm.skill[skillId];
  if (skill) ncm.show(`【${skill.name}】 熟练度+${addSkillPoint}`, 0xffffff);
}

/** Skills. */
export const SkillControl = defineControl('SkillControl', {
  9002: to('skill', 'setSkillnfo'),
  9004: [to('skill', 'changeSkillInfo'), hint('checkRoleSkillBreak')],
  9006: to('skill', 'changeSkillSpecial'),
  9008: [proficiency, to('skill', 'updateSkillPoint')],
  9010: to('skill', 'setSkillAwakenList'),
  9011: to('skill', 'setNewSkillAwakenList'),
  9013: to('skill', 'setExtSkillnfo'),
});

/** Strengthening, refining and their relatives. */
export const ForgeControl = defineControl('ForgeControl', {
  12002: [to('forge', 'setReinForceInfo'), hint('checkQhAngler')],
  12004: [to('forge', 'setReinForceChange'), hint('checkQhAngler')],
  55001: [to('forge', 'setRefineInfo'), hint('checkCuillian')],
  55003: [to('forge', 'changeRefine'), hint('checkCuillian')],
  119002: [hint('checkStarArmBuild'), notifWith('forge', 641)],
  119004: [hint('checkStarArmBuild'), notifWith('forge', 642)],
  12009: to('forge', 'dealShenQiData'),
  12011: to('forge', 'dealGuanZhuData'),
  57004: to('fabao', 'updateFabaoData'),
  12013: to('forge', 'updateJinglianData'),
  ...ignored(13029, 13028, 13034, 13036),
});
