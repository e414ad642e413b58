import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { gd } from '../../core/live';
import { Long } from '../../net/Long';
import { ActivityModel } from '../../net/modules/ActivityModel';
import { EquipModel } from '../../net/modules/EquipModel';
import { Logic } from '../../util/Logic';
import { heard, requests, testGame } from '../testGame';

const lid = (id: number): Long => Long.createLongFromNumber(id);
const piece = (index: number, itemId: number, more = {}) => ({ index, itemId, lid: lid(itemId), ...more });
const worn = (): Record<string, number> =>
  Object.fromEntries(Object.entries(gd.player.equipInfo).map(([slot, item]) => [slot, item.itemId]));

let game: ReturnType<typeof testGame>;
beforeEach(() => {
  game = testGame({ item: { 10: { 4: 3, 52: 0 }, 11: { 4: 3, 52: 2 }, 12: { 4: 0 } } });
  gd.player.uid = lid(1);
});
afterEach(() => vi.restoreAllMocks());

it('changes the main equipment piece by piece', () => {
  const { player } = gd;
  player.setEquipInfo([piece(1, 10, { extraVlaue: [4], improveLevel: 2 }), piece(5, 11)]);
  player.setEquipInfo([piece(45, 12)]);
  expect(worn()).toEqual({ 1: 10, 5: 11, 45: 12 });
  expect([player.equipInfo[1]!.extraValue, player.equipInfo[1]!.clientIndex]).toEqual([[4], 0]);

  const told = heard(player);
  player.changeEquip([
    { equipIndex: 1, changeEquip: null },
    { equipIndex: 4, changeEquip: piece(4, 10) },
  ]);
  expect(worn()).toEqual({ 4: 10, 5: 11, 45: 12 });
  expect(told.at(-1)).toEqual(['othersWorn', { lid: player.uid, weaponId: 0, clothId: 11 }]);
});

it('forgets what was taken off while the line was lost, and nothing that other messages brought', () => {
  const { player } = gd;
  player.setMainEquip([piece(1, 10), piece(5, 11)]);
  player.changeEquip([{ equipIndex: 4, changeEquip: piece(4, 10) }]);
  player.setEquipInfo([piece(45, 12)]);
  player.setMainEquip([piece(5, 11)]);
  expect([worn(), player.hasWorn(lid(10)), player.hasWorn(lid(9))]).toEqual([{ 5: 11, 45: 12 }, true, false]);
});

it('follows the rule of each series for what a full list leaves out or empties', () => {
  const { player } = gd;
  player.setGodXuanEquipInfo([piece(21, 10), piece(22, 10)]);
  player.setGodXuanEquipInfo([piece(21, 0)]);
  player.setKeYinEquip({ equipList: [piece(31, 10, { bestAttBean: { power: 1 } })] });
  player.setKeYinEquip({ equipList: [piece(31, 11)] });
  expect([worn(), player.equipInfo[31]!.bestAttBean]).toEqual([{ 22: 10, 31: 11 }, undefined]);
});

it('plays the suit effect for the piece that completes a suit, not for one that replaces it', () => {
  const effect = vi.spyOn(Logic, 'showSuitEff').mockReturnValue(undefined);
  gd.player.updateZhuZaiEquipInfo({ equipChange: [{ equipIndex: 121, changeEquip: piece(121, 10) }] });
  expect(effect).not.toHaveBeenCalled();
});

it('offers the gift of new wings by their step', () => {
  requests(ActivityModel.ins(), 'send3');
  const offered = vi.spyOn(gd.player, 'checkGiftPop');
  gd.player.changeEquip([{ equipIndex: 404, changeEquip: piece(404, 12) }]);
  expect(offered).not.toHaveBeenCalled();
  gd.player.changeEquip([{ equipIndex: 404, changeEquip: piece(404, 10) }]);
  expect(offered).toHaveBeenCalledWith('chiBang', 3);
});

it('asks to wear what the career allows, in the star palace for the group in use', () => {
  const sent = requests(EquipModel.ins(), 'send17', 'send62', 'send3', 'send63');
  const { player, bag } = gd;
  const [fits, foreign] = [lid(10), lid(11)];
  player.career = 1;
  for (const [itemId, id] of [
    [10, fits],
    [11, foreign],
  ] as const)
    bag.bagDic[id.toString()] = { lid: id, itemId, count: 1, gridIndex: 0 };
  player.wearEquip(1, undefined, 1, foreign);
  expect([game.notices, sent]).toEqual([[['err', '职业不符合！']], []]);
  player.wearEquip(1, undefined, 1, fits);
  player.wearEquip(1, undefined, 1, lid(99));
  player.setXingGongActiveGroup({ group: [2, 0, 0], canUse: [1, 2] });
  player.wearEquip(1, undefined, 625, fits);
  player.wearEquip(1, undefined, 635, fits);
  expect(sent).toEqual([
    ['send17', 1, fits, false],
    ['send62', 625, fits, 2],
    ['send62', 635, fits, 11],
  ]);
  player.setXingGongEquip([{ group: 2, equips: [piece(625, 10)] }]);
  expect([player.getEquipByPos(625)?.itemId, player.getEquipByPos(635)]).toEqual([10, undefined]);

  sent.length = 0;
  player.setXingGongActiveGroup({ group: [1, 0, 0], canUse: [] });
  player.takeOff(625, player.xgEquipInfo[2]![625]!.lid);
  player.takeOff(1, fits);
  expect(sent).toEqual([
    ['send63', 625, 2],
    ['send3', 1],
  ]);
});

it('forms a suit of runes from those of its rank and above, the highest one winning', () => {
  const row = (item: number) => ({ 0: { item, num: 2 } });
  const runes = { 71: { 23: 9, 4: 1 }, 73: { 23: 9, 4: 3 } };
  testGame({ item: runes, fuwensuit: { 9: { 1: { 2: row(1), 4: row(2) }, 2: { 2: row(3) }, 3: { 3: row(4) } } } });
  const { player } = gd;
  player.setGuJianEquip({ equipList: [piece(3331, 5, { fuwenList: [73, 73, 71].map((itemId, at) => ({ itemId, place: at + 1 })) })] });
  expect([player.fuwenSuitData[9]?.cfg.item, player.getFuWenActiveNum(9, 1), player.getFuWenActiveNum(9, 2)]).toEqual([3, 3, 2]);
  player.changeGuJianEquip({ gujianChange: [{ equipIndex: 3331, changeEquip: null }] });
  expect(player.fuwenSuitData).toEqual({});
});

it.each([
  ['dragon pattern', 'getLWEquip', 'changeLWEquip', 'lwEquipsAll', 'dragonWorn'],
  ['zodiac', 'getZZEquip', 'changeZZEquip', 'zzEquipsAll', 'supremeWorn'],
  ['ten gods', 'setShiShenEquip', 'changeShiShenEquip', 'shiShenEquipsAll', 'patronWorn'],
] as const)('keeps the %s for the role and among all that is worn', (_name, set, change, all, told) => {
  const { player } = gd;
  const heardOf = heard(player);
  player[set]([piece(301, 10), piece(302, 11)]);
  player[change]({ equipIndex: 301, changeEquip: null });
  expect([worn(), Object.keys(player[all][String(player.uid)]!.equips)]).toEqual([{ 302: 11 }, ['302']]);
  expect(heardOf.map(([id]) => id)).toEqual([told, told]);
});
