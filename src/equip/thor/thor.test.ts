import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { cm, gd } from '../../core/live';
import { ResUrl } from '../../core/ResUrl';
import { UIData } from '../../core/UIData';
import { addresses } from '../../engine/resources';
import { Long } from '../../net/Long';
import { LeishenequipModel } from '../../net/modules/LeishenequipModel';
import { RoleModel } from '../../net/modules/RoleModel';
import { ActionLoader } from '../../scene/ActionLoader';
import { UISceneEffectAnimation } from '../../scene/preview/UISceneEffectAnimation';
import { hasDot, testWindows } from '../../ui/testWindows';
import '../../ui/hints/hintWorld';
import { suitBuff, suitTiers } from '../suitTiers';
import { stageAt } from './devour';
import { partRecord, stepOf } from './steps';
import { ThorEquip } from './ThorEquip';
import { ThorEquipItem } from './ThorEquipItem';
import { ThorEquipTunShi } from './ThorEquipTunShi';

const [HOLDS, FAILS] = [1, 2];
const [STONE, SEAL, GREAT] = [7, 8, 9];
const row = (more: object = {}) => ({ name: '部', cost: `${STONE}#1`, condition: HOLDS, ...more });
const tables = {
  conditions: { [HOLDS]: { conditionType: 1, conditionParam: 0 }, [FAILS]: { conditionType: 1, conditionParam: 999 } },
  item: { [STONE]: { 2: '石' }, [SEAL]: { 2: '印' }, [GREAT]: { 2: '大印' } },
  leishen: {
    1: {
      1: { 1: row({ costup: `${SEAL}#1` }), 2: row(), 3: row({ costup: `${GREAT}#1` }) },
      2: { 1: row(), 2: row({ condition: FAILS }) },
    },
    11: { 5: { 1: row({ position: 1, tunshiLimit: 12 }) } },
  },
  leishenzengfu: { 1: { 1: { cost: `${STONE}#1`, condition: HOLDS } } },
  global: { 15202: { value: '1#2' }, 431009: { value: `${STONE}#1&${SEAL}#1|x` }, 431026: { value: '10#20' } },
};

let game: ReturnType<typeof testWindows>;
const held = (...items: number[]) => {
  gd.bag.itemList = items.map(itemId => ({ lid: new Long(itemId, 0), itemId, count: 1, gridIndex: 0 }));
};
const rank = (group: number, index: number, level: number) =>
  gd.thor.setInfo({ group, leiShenInfoList: [{ fightPower: 0, leiShenIndexInfo: level ? [{ index, level }] : [] }] });
beforeEach(() => {
  game = testWindows(tables);
  Object.assign(gd.bag, { getCount: () => 9 });
  held();
});
afterEach(() => {
  game.close();
  vi.restoreAllMocks();
});

it.each([
  ['activates with the piece of the first rank', 1, 0, [SEAL], ['激 活', `${SEAL}#1`, String(SEAL)]],
  ['activates without any piece', 1, 0, [], ['激 活', `${SEAL}#1`, '0']],
  ['raises by paying', 1, 1, [SEAL], ['升 阶', `${STONE}#1`, undefined]],
  ['replaces by a better piece', 1, 1, [SEAL, GREAT], ['替 换', `${GREAT}#1`, String(GREAT)]],
  ['ends at the last rank', 1, 3, [GREAT], undefined],
  ['ends where the next rank is closed', 2, 1, [], undefined],
])('%s', (_, part, level, items, expected) => {
  rank(1, part as number, level as number);
  held(...(items as number[]));
  const step = stepOf(partRecord(1, 1, part as number));
  expect(step && [step.label, step.cost, step.lid?.toString()]).toEqual(expected);
});

it('pays for parts and boosts with bound items as well', () => {
  Object.assign(gd.bag, { getCount: (_item: number, bound: boolean) => (bound ? 9 : 0) });
  expect([gd.thor.checkCanUpByPart(1, 1, 2), gd.thor.checkThorPuUp(1, 1)]).toEqual([true, true]);
});

it('calls to a boost until its last level', () => {
  const page = game.open(ThorEquip, new UIData(1));
  const before = hasDot(page.btn_ls);
  gd.bag.itemsChanged(); // the zone tells of the cost first
  gd.thor.updateThorPuInfo({ group: 1, level: 1, fightPower: 0 });
  expect([before, hasDot(page.btn_ls)]).toEqual([true, false]);
});

it('offers to dissolve pieces that improve nothing', () => {
  rank(1, 1, 2);
  held(SEAL, GREAT, STONE);
  expect(gd.thor.dissolvable(1, 1).map(({ itemId }) => itemId)).toEqual([SEAL]);
});

const steps = { 1: {}, 3: {}, 5: {} };
it.each([
  ['no level', [0, 0, 0], [0, 0, 1]],
  ['one piece short', [3, 3, 0], [2, 0, 1]],
  ['a level between two tiers', [4, 4, 4], [3, 3, 3]],
  ['more than enough', [5, 6, 7], [3, 5, 5]],
])('counts a suit at %s', (_, levels, [count, reached, level]) => {
  expect(suitTiers({ 3: steps }, levels)[0]).toMatchObject({ count, reached, level });
});

it.each([
  [0, 0, 0, 10],
  [10, 0, 10, 10],
  [11, 1, 1, 20],
  [30, 1, 20, 20],
])('finds the stage of devour level %i', (level, passed, progress, size) => {
  expect(stageAt(level)).toEqual({ passed, progress, size });
});

it('devours on until the limit of the rank, and only what is active', () => {
  const sent: unknown[] = [];
  vi.spyOn(RoleModel.ins(), 'send101').mockImplementation(() => {});
  vi.spyOn(RoleModel.ins(), 'send102').mockImplementation(part => void sent.push(part));
  vi.spyOn(LeishenequipModel.ins(), 'send2').mockImplementation((...fields) => void sent.push(fields.map(String)));
  rank(11, 5, 0);
  const page = game.open(ThorEquipTunShi, new UIData(11));
  game.tap(page.btn_tunshi);
  expect([sent, game.notices.at(-1)]).toEqual([[], ['err', '请先激活装备']]);
  game.tap(page.btn_sj);
  rank(11, 5, 1);
  gd.bag.itemsChanged();
  game.tap(page.btn_tunshi);
  const eaten = (level: number) => {
    gd.player.updateTunShiInfo([{ subtype: 5, level, attr: [] }]);
    game.pass(600);
  };
  eaten(11);
  gd.player.updateTunShiInfo([{ subtype: 5, level: 11, attr: [] }]);
  for (const _time of ['stop', 'start']) game.tap(page.btn_tunshi);
  game.pass(600); // nothing of the first run goes on
  eaten(12);
  expect(sent).toEqual([['5', '11', '1', '0'], 5, 5, 5]);
  expect([page.btn_tunshi.visible, page.btn_tunshi.label]).toEqual([false, '一键吞噬']);
});

it.each([
  ['its picture, where the operator has one', true, ResUrl.url(620, 79)],
  ['a drawn icon', false, 'ui:item'],
])('shows of a part whose effect still loads %s', (_, hasPicture, shown) => {
  vi.spyOn(addresses, 'of').mockImplementation(name => (hasPicture && name.includes('/79/') ? name : null));
  vi.spyOn(ActionLoader.Instance, 'skinOf').mockReturnValue({ files: {} } as never);
  vi.spyOn(UISceneEffectAnimation.prototype, 'init').mockImplementation(function (this: UISceneEffectAnimation) {
    this.animal = {} as never;
  });
  cm.effect = { 5: { model: 620 } } as never;
  cm.leishen[1]![1]![1]!.effects = 5;
  const cell = game.stage.addChild(new ThorEquipItem());
  cell.data = partRecord(1, 1, 1);
  expect([cell.bit_icon.visible, String(cell.bit_icon.source)]).toEqual([true, expect.stringContaining(shown)]);
  vi.spyOn(UISceneEffectAnimation.prototype, 'die').mockImplementation(() => {});
  cell.dispose();
});

it.each([
  ['its own buff', 2, { buff: 6, isActive: true }],
  ['the first one that will come, where it has none', 1, { buff: 6, isActive: false }],
  ['none beyond the last level, to which an attribute can lift it', 3, undefined],
])('shows of a whole suit %s', (_, level, shown) => {
  expect(suitBuff({ 10: { 1: {}, 2: { newsuit: 6 } } }, level)).toEqual(shown);
});
