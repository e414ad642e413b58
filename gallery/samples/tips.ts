import { gd, tips } from '../../src/core/live';
import { Long } from '../../src/net/Long';
import { cellRecord } from '../../src/ui/item/CellRecord';
import { DateUtil } from '../../src/util/DateUtil';
import { scenes } from '../game';
import { item } from './items';

/** Tooltips of every kind, as a touch at a point of the stage opens them. */
const AT = { xx: 420, yy: 60, touchEnble: true };
const WEAPON = 1;

const show = (...told: Parameters<typeof tips.showTips>) => {
  tips.showTips(...told);
  return () => {
    tips.closeTip();
    tips.closeTip();
  };
};

/** Wears a piece that everything was done to. */
function wear(name: string, slot: number, more: object = {}): object {
  const lid = Long.createLongFromNumber(7000 + slot);
  const piece = Object.assign(Object.create(null), cellRecord(item(name)), { index: slot, lid }, more);
  gd.player.equipInfo[slot] = piece;
  return piece;
}

function sword(): object {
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
  gd.insure.insureEquip[String(7000 + WEAPON)] = 3;
  return piece;
}

const thing = (name: string, more: object = {}) => ({ ...cellRecord(item(name)), ...AT, ...more });

Object.assign(scenes, {
  'tip worn piece': () => show(0, { ...sword(), ...AT }, 2),
  'tip compared pieces'() {
    sword();
    const params = ['听松谷', '赤鬃山君', '青衫不改', '1797984000'];
    return show(0, { ...thing('青岚阔刀'), time: DateUtil.serverNow() / 1000 + 7200, fromBean: { type: 1, params } }, 1);
  },
  'tip item': () => show(1, thing('回春丹', { count: 26 }), 3),
  'tip money': () => show(1, thing('元宝', { count: 6880 }), 3),
  'tip box': () => show(1, thing('焚天宝匣'), 3),
  'tip look': () => show(1, thing('流萤羽衣匣'), 3),
  'tip text': () => show(5, '勾选后，在游戏场景内显示任务进度。', 3, AT.xx, AT.yy),
});
