/*
 * Opens tips by the kind number that showTips takes, with item records, small tables or plain text
 * as their subject. The scenes go through show, which hands back the function that closes them;
 * the numbered samples use doors or only change attributes of the player. Scenes about worn gear
 * call sword first: it writes one worked weapon into several stores under the same slot key,
 * WEAPON, so its level, gems and inscription belong together.
 */
import { buffTip, choiceList, monsterTalentTip } from '../../src/core/doors';
import { gd, tips } from '../../src/core/live';
import { Long } from '../../src/net/Long';
import { Cos_selectData } from '../../src/tips/looks/Cos_SelectListTips';
import { Friend_selectData } from '../../src/tips/windows/Friend_SelectListTips';
import { cellRecord } from '../../src/ui/item/CellRecord';
import { DateUtil } from '../../src/util/DateUtil';
import { samples, scenes } from '../game';
import { item } from '../props';

/** Tooltips of every kind, as a touch at a point of the stage opens them. */
export const AT = { xx: 420, yy: 60, touchEnble: true };
export const WEAPON = 1;

export const show = (...told: Parameters<typeof tips.showTips>) => {
  tips.showTips(...told);
  return () => {
    tips.closeTip();
    tips.closeTip();
  };
};

/** Wears a piece that everything was done to. */
function wear(name: string, slot: number, more: object = {}): object {
  // The slot makes the id unique among worn pieces: the weapon in slot 1 gets 7001, the armour in
  // slot 5 gets 7005.
  const lid = Long.createLongFromNumber(7000 + slot);
  // The fields are copied into a new object, so setting index and lid leaves the record from
  // cellRecord alone. Fields in more come last and win over the others.
  const piece = Object.assign(Object.create(null), cellRecord(item(name)), { index: slot, lid }, more);
  gd.player.equipInfo[slot] = piece;
  return piece;
}

export function sword(): object {
  for (const [name, slot] of [
    ['焚天甲', 5],
    ['焚天冠', 4],
  ] as const)
    wear(name, slot);
  const best = { power: 900, attributeType: [5], attributeValue: [420] };
  const piece = wear('赤霄剑·焚岳', WEAPON, { itemStarBean: { level: 7 }, jiPinBean: best });
  gd.niepan.NiePanDic[WEAPON] = { level: 1 };
  gd.forge.mineStrength = { fightValue: 0, list: { [WEAPON]: { index: WEAPON, level: 12, luck: 0, cindex: 0, roletype: 1 } } };
  gd.baoshi.wearedData[WEAPON] = ['赤炎石', '碧波石'].map((name, index) => ({ equipIndex: WEAPON, index, jewelryId: item(name) }));
  const hole = { itemId: item('破军铭文'), index: 1, equipIndex: WEAPON, isLock: false, time: 1, awake: 0 };
  gd.mingwen.epigraphData[WEAPON] = { 1: hole };
  return piece;
}

const SKILL = 12021;
/**
 * Later spreads win: AT sets the place of the tip, and more can still replace a field, as the
 * count of 26 does for the pill.
 */
const thing = (name: string, more: object = {}) => ({ ...cellRecord(item(name)), ...AT, ...more });

Object.assign(scenes, {
  'tip worn piece': () => show(0, { ...sword(), ...AT }, 2),
  'tip compared pieces'() {
    sword();
    const params = ['听松谷', '赤鬃山君', '青衫不改', '1797984000'];
    // The end is given in seconds, two hours (7200) from now.
    return show(0, { ...thing('青岚阔刀'), time: DateUtil.serverNow() / 1000 + 7200, fromBean: { type: 1, params } }, 1);
  },
  'tip figure piece': () => show(0, thing('青鸾神像'), 3),
  'tip item': () => show(1, thing('回春丹', { count: 26 }), 3),
  'tip money': () => show(1, thing('元宝', { count: 6880 }), 3),
  'tip box': () => show(1, thing('焚天宝匣'), 3),
  'tip look': () => show(1, thing('流萤羽衣匣'), 3),
  'tip flying look': () => show(1, thing('青霜飞剑匣'), 3),
  'tip skill': () => {
    gd.skill.newskillAwakenList[1] = 2;
    const info = { skillId: SKILL, level: 3, skillSpecIds: [71] };
    return show(6, { id: SKILL, info, awaken: [1, 4] }, 2, AT.xx, AT.yy);
  },
  'tip gem suit'() {
    sword();
    Object.assign(gd.baoshi, { subTypes: [1], subType2Type: { 1: 1 } });
    return show(40, 1, 3, AT.xx, 200);
  },
  'tip strengthen suit'() {
    sword();
    return show(37, 1, 3, AT.xx, 200);
  },
  'tip treasure suit': () => show(39, { level: 36 }, 3, AT.xx, 200),
  'tip constellation': () => {
    // The same bonus serves as the current and the next step. Its pairs are parted by a bar, with
    // the number and the value on either side of the #.
    const bonus = { attribute: '1#1200|4#60|5#90', percentage: '5#200' };
    return show(41, { type: 'all', nextRankCnt: 5, title: '青龙七宿', curCfg: bonus, nextCfg: bonus }, 3, AT.xx, 200);
  },
  'tip talents': () => show(38, { type: 5, lv: 10 }, 3, AT.xx, 200),
  'tip guard': () => show(13, thing('引路灯灵'), 3, AT.xx, AT.yy),
  'tip actions'() {
    const labels = [1, 2, 3].map(slot => `替换${slot}称号`);
    return show(36, Object.assign(new Cos_selectData(labels), { p: { x: 500, y: 200 } }));
  },
  'tip text': () => show(5, '勾选后，在游戏场景内显示任务进度。', 3, AT.xx, AT.yy),
});

const point = { pox: 420, poy: 200 };
/**
 * A function rather than a number, so that the 95 seconds run from the opening of the tip and not
 * from the loading of the module.
 */
const soon = () => Math.floor(DateUtil.serverNow() / 1000) + 95;
Object.assign(samples, {
  831() {
    const list = Object.assign(new Friend_selectData(['邀请入队']), { pagetype: 2, p: { x: 500, y: 200 } });
    choiceList.open(list);
  },
  856: () => buffTip.open({ ...point, info: { buffId: 501, endTime: soon() } }),
  858: () => monsterTalentTip.open({ ...point, info: { name: '铜皮', desc: '受到的普通攻击伤害减少 30%。' } }),
  868() {
    gd.player.lastAttribute[0] = 12_600;
    gd.player.attribute[5] = 15_080;
  },
});
