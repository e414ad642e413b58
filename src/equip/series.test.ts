import { beforeEach, expect, it } from 'vitest';
import { gd } from '../core/live';
import { Long } from '../net/Long';
import { hintWorld } from '../ui/hints/hintWorld';

const STONE = 7;
const lid = new Long(5, 0);
const piece = (index: number, itemId: number) => ({ index, itemId, lid, uniqueId: lid, fromBean: null }) as never;

beforeEach(() => void hintWorld({ awakeStrong: { 1: { cost: `${STONE}#2` } } }, { [STONE]: 2 }));

it('offers awakening for worn pieces of the first nine slots', () => {
  gd.awake.setAwakeInfo({ slotBeanList: [], equipBeanList: [piece(540, 1)] });
  expect([gd.awake.checkQh(540), gd.awake.checkHint()]).toEqual([true, false]);
  gd.awake.changeAwakeInfo(piece(531, 1));
  expect(gd.awake.checkHint()).toBe(true);
  gd.awake.changeAwakeLevel({ index: 531, level: 1 });
  expect([gd.awake.checkHint(), gd.player.equipInfo[531]?.awakeQh]).toEqual([false, 0]);
  gd.awake.changeAwakeInfo(piece(531, 0));
  expect(gd.player.equipInfo).not.toHaveProperty('531');
});

it('shows chained souls as worn only when the own role wears them', () => {
  const change = (type: number) =>
    gd.lianhunEq.updateLianHunEquip({ fightPower: 1, type, equipChange: [{ equipIndex: 408, changeEquip: piece(408, 3) }] });
  change(2);
  expect([gd.forge.isWear(408), 408 in gd.player.equipInfo]).toEqual([true, false]);
  change(1);
  expect(gd.player.equipInfo[408]).toMatchObject({ itemId: 3, index: 408 });
});

it('changes several ornaments at once and tells the last new one', () => {
  const told: unknown[] = [];
  gd.zhuxainpeishi.addObserver({ update: (id, data) => void told.push([id, data]) });
  gd.zhuxainpeishi.setZhuxianPeishiEquip({ fightPower: 1, equipList: [piece(142, 2)] });
  const equipChange = [
    { equipIndex: 141, changeEquip: piece(141, 3) },
    { equipIndex: 142, changeEquip: null },
  ];
  gd.zhuxainpeishi.updateZhuxianPeishiEquip({ fightPower: 2, equipChange });
  expect([Object.keys(gd.player.equipInfo), told]).toEqual([['141'], [['ornaments', 141]]]);
});

it('keeps one bonus a recipe, and the levels of rings that a list leaves out', () => {
  for (const addRate of [1, 2]) gd.compoundData.updateCompoundAddRateData({ configId: 9, addRate, failCount: 0 });
  expect(gd.compoundData.compoundAddRateData).toEqual([{ configId: 9, addRate: 2, failCount: 0 }]);
  gd.zhuling.changInfo({ index: 431, level: 4 });
  gd.zhuling.setInfo([{ type: 432, level: 1 }]);
  expect(gd.zhuling.ringLevelInfo).toEqual({ 431: 4, 432: 1 });
});

it('tells a thunder-god part that becomes active from one that rises', () => {
  const told: unknown[] = [];
  gd.thor.addObserver({ update: id => void told.push(id) });
  for (const level of [0, 1, 2]) gd.thor.updateThorEquipData({ index: 3, group: 1, level, fightPower: 9 });
  gd.thor.updateThorPuInfo({ level: 1, fightPower: 9, group: 4 });
  expect([told, gd.thor.getThorLevel(1, 1, 3)]).toEqual([['active', 'active', 'risen', 'boost'], 2]);
  expect(gd.thor.getThorPuInfo(1, 4)?.level).toBe(1); // the first one, too
});
