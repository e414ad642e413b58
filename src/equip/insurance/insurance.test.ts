import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { gd } from '../../core/live';
import { EquipGridData } from '../../data/EquipGridData';
import { requests } from '../../data/testGame';
import { Long } from '../../net/Long';
import { InsureequipModel } from '../../net/modules/InsureequipModel';
import { hintWorld } from '../../ui/hints/hintWorld';
import { testWindows } from '../../ui/testWindows';
import { InsurePanel } from './InsurePanel';

const [SWORD, HELMET] = [11, 14];
const tables = {
  item: { 7: { 2: '石' }, [SWORD]: { 2: '刀', 4: 3, 23: 1 }, [HELMET]: { 2: '冠', 4: 3, 23: 4 } },
  cover1: { 1: { 1: { name: '兵甲', cost: '7#2' }, 4: { cost: '7#2' } } },
};
let game: ReturnType<typeof testWindows>;
const lid = new Long(SWORD, 0);
const wear = (index: number, itemId: number) =>
  (gd.player.equipInfo[index] = Object.assign(new EquipGridData(), {
    index,
    itemId,
    config: tables.item[itemId as 11],
    lid: new Long(itemId, 0),
  }));
beforeEach(() => {
  game = testWindows(tables);
  Object.assign(gd.bag, { getCount: (id: number) => (id === 7 ? 9 : 0) });
  wear(1, SWORD);
  wear(4, HELMET);
});
afterEach(() => {
  game.close();
  vi.restoreAllMocks();
});

it('asks before it insures a piece, and not at all for an insured one', () => {
  const sent = requests(InsureequipModel.ins(), 'send5');
  gd.insure.tips = false;
  const page = game.open(InsurePanel);
  game.tap(page.btn_insure);
  gd.insure.updateNewInsureEquip({ subtype: [1], auto: [] });
  game.tap(page.btn_insure);
  expect([sent, page.btn_insure.label, page.btn_insure.enabled]).toEqual([[['send5', 1]], '已投保', false]);
});

it('lets the first slot that can be insured decide for its group', () => {
  const group = { 1: { cost: '8#1' }, 2: { cost: '7#1' } };
  hintWorld({ item: { 1: { 23: 1 }, 2: { 23: 2 } }, cover1: { 5: group } }, { 7: 1 });
  for (const slot of [1, 2]) wear(slot, slot);
  expect(gd.angler.checkInsureHintByGrp(5)).toBe(false);
  gd.insure.insureSubType = { 1: 1 };
  expect(gd.angler.checkInsureHintByGrp(5)).toBe(true);
});

it('insures pieces by their charges until the zone takes one off', () => {
  const charge = (count: number, insureType: number) =>
    gd.insure.updateInsureEquip({ isInsure: false, equipBean: [{ count, iId: lid, insureType }] }, 1);
  charge(3, 1);
  charge(1, 2);
  charge(0, 1);
  expect(gd.insure.isInsureEquip(lid)).toBe(true);
  gd.insure.updateInsureEquip(lid, 2);
  expect(gd.insure.isInsureEquip(lid)).toBe(false);
});
