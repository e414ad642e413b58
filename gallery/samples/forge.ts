/*
 * Stages the forge on a player whose gear is described by the table WORN. The function wear
 * spreads that table over the player, bag, forge, awakening and gem data, and the three samples
 * build on it. Apart from them, the module writes config rows for the awakening of special slots
 * as it loads, and the last scene mounts AwakeEquipPanel on them with its own group levels.
 */
import { forgeHub } from '../../src/core/doors';
import { cm, gd, mStage } from '../../src/core/live';
import { EquipGridData } from '../../src/data/EquipGridData';
import { AwakeEquipPanel } from '../../src/equip/awaken/AwakeEquipPanel';
import { slotLevel } from '../../src/equip/ForgeData';
import { Long } from '../../src/net/Long';
import { sampleRows, samples, scenes } from '../game';
import { item } from '../props';

/** What the sample player wears, and how far its slots are strengthened. */
const WORN: [slot: number, name: string, level: number][] = [
  [1, '沧浪阔刀', 17],
  [5, '沧浪战甲', 12],
  [4, '流火头冠', 10],
  [8, '流火项链', 0],
  [3, '寒玉护腕', 4],
  [2, '寒玉戒指', 50],
  [7, '青岚腰带', 33],
  [404, '流光羽翼', 0],
  [601, '纹章·光明', 0],
  [531, '龙魂·角', 0],
  [532, '龙魂·鳞', 0],
  [534, '龙魂·牙', 0],
  [537, '龙魂·须', 0],
  [911, '护身符文·壹', 0],
  [913, '护身符文·叁', 0],
  [916, '护身符文·陆', 0],
];

function wear(): void {
  // The slot serves as key, index and lid alike, so a slot listed twice in WORN would keep only
  // its last item.
  for (const [index, name] of WORN) {
    const itemId = item(name);
    gd.player.equipInfo[index] = Object.assign(new EquipGridData(), { index, itemId, lid: new Long(index, 0), config: cm.item[itemId] });
  }
  // These runes lie in the bag and are not worn. Their lids start at 80 and those of the gems at
  // 50, so the two sets do not overlap.
  const runes = ['壹', '肆', '柒']
    .map(sign => `护身符文·${sign}`)
    .map((name, i) => ({ lid: new Long(i + 80, 0), itemId: item(name), count: 1 }));
  // Keyed by the lid as text, because Long objects cannot serve as distinct keys by themselves.
  gd.bag.fuwenDic = Object.fromEntries(runes.map(rune => [String(rune.lid), rune])) as never;
  gd.bag.maxFuWenCnt = 32;
  gd.forge.zhuHunData = { 404: { type: 404, level: 3 } };
  gd.awake.awakeLevels = { 531: 3, 534: 1, 537: 12 };
  const gem = item('赤炎石');
  gd.baoshi.initWearData([{ equipIndex: 1, index: 0, jewelryId: gem }]);
  // Opens grooves 0 and 1 of slot 1, while the gem sits in groove 0, so one open groove is left
  // empty.
  gd.baoshi.initOpenIngData([0, 1].map(grooveIndex => ({ equipIndex: 1, grooveIndex })));
  gd.bag.itemList = ['赤炎石', '碧波石', '长青石'].map((name, i) => ({
    lid: new Long(i + 50, 0),
    itemId: item(name),
    count: 3 + i,
    gridIndex: i,
  }));
  // The third column of WORN is used only here, where slotLevel turns slot and level into the
  // stored form.
  gd.forge.mineStrength = { fightValue: 0, list: Object.fromEntries(WORN.map(([slot, , level]) => [slot, slotLevel(slot, level)])) };
}

Object.assign(samples, {
  537: () => {
    wear();
    // Has to follow wear, which would put the item back. It leaves slot 3 empty, though its
    // strength and refining levels remain.
    delete gd.player.equipInfo[3];
    // Levels run from 2 to 5 by the remainder of the slot: slot 3 gets 5, slot 4 gets 2.
    const refineInfoList = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10].map(equipSlot => ({ equipSlot, refileLevel: 2 + (equipSlot % 4) }));
    gd.forge.setRefineInfo({ roleType: 1, fightValue: 0, refineInfoList });
  },
  646: wear,
  708: () => {
    wear();
    forgeHub.open();
  },
});

/** Two special slots with three groups each. */
const AWAKENING_SLOTS = [404, 723];
/**
 * The level scales cost and attributes: group(2) asks for two of 赤晶 and gives 1#800|4#24|5#40.
 */
const group = (level: number) => ({ itemid: `${item('赤晶')}#${level}`, attribute: `1#${level * 400}|4#${level * 12}|5#${level * 20}` });
sampleRows.juexingSuit = Object.fromEntries(
  AWAKENING_SLOTS.map((subType, index) => [
    subType,
    { subType, index, name: ['灵翼', '宝珠'][index], desc: '六组全部觉醒后，攻击附带流火。' },
  ]),
);
const groups = { 1: group(1), 2: group(2), 3: group(3) };
// Both slots and all six ids point to the same groups object, so editing one would edit them all.
sampleRows.juexing = Object.fromEntries(
  AWAKENING_SLOTS.map(slot => [slot, Object.fromEntries([1, 2, 3, 4, 5, 6].map(id => [id, groups]))]),
);

scenes['awakening of special slots'] = () => {
  // Only slot 404 has levels, and only for groups 1 and 2, so slot 723 has no entry at all.
  gd.player.allRingGroupList = {
    404: [
      { group: 1, level: 2 },
      { group: 2, level: 3 },
    ],
  } as never;
  const page = new AwakeEquipPanel();
  mStage.addChild(page).setPosition(266, 78);
  page.show();
  // The panel was added to the stage by hand, so the scene has to dispose of it itself.
  return () => page.dispose();
};
