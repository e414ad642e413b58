import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { gd, uim } from '../../core/live';
import { UIData } from '../../core/UIData';
import { requests } from '../../data/testGame';
import { Long } from '../../net/Long';
import { BagModel } from '../../net/modules/BagModel';
import { RoleModel } from '../../net/modules/RoleModel';
import { ServantModel } from '../../net/modules/ServantModel';
import { testWindows } from '../../ui/testWindows';
import '../../ui/hints/hintWorld';
import { XianLingNewPanel } from './XianLingNewPanel';
import { XianLingZSPanel } from './XianLingZSPanel';
import { type ZhanChongChhooseItemRender, ZhanChongChoosePop } from './ZhanChongChoosePop';
import { ZhanChongPanel } from './ZhanChongPanel';

const [HOLDS, FAILS] = [1, 2];
const pet = (group: number, level: number) => ({ group, level, monsters: 90 + group, attribute: `1#${level * 10}`, cost: '7#1' });
const tables = {
  conditions: { [HOLDS]: { conditionType: 1, conditionParam: 0 }, [FAILS]: { conditionType: 1, conditionParam: 999, txt: '九百级开启' } },
  item: { 7: {}, 8: {} },
  reinxianling: {
    1: { 1: { youxiaatt: '1#5', cost: '7#1', condition: HOLDS }, 2: { cost: '7#1', condition: FAILS } },
    2: {
      1: { att: '1#5', cost: '7#1', condition: HOLDS },
      2: { att: '1#6', cost: '7#1', cost1: '8#1', condition: HOLDS, close: 1 },
      3: { att: '1#7', cost: '7#1', condition: FAILS },
    },
  },
  xlskills: { 1: { icon: 'sun', reinLevel: 1, desc: '一' }, 2: { icon: 'sun', reinLevel: 3, desc: '二' } },
  zhanchong: { 1: { 1: pet(1, 1), 2: pet(1, 2) }, 2: { 1: pet(2, 1) } },
  monster: { 91: { id: 91, name: '狐' }, 92: { id: 92, name: '鹤' } },
  getMonsterConfig: (id: number) => ({ name: `兽${id}` }),
  global: {
    50806: { value: `58808#${HOLDS}#${FAILS}|58809#${FAILS}` },
    135622: { value: '甲#乙' },
    135623: { value: `${HOLDS}#${FAILS}` },
    135636: { value: '1301#1311|1321#1331' },
  },
  attribute_score: { 1: { description: '生命', type: 1, sort: 1, display: 1 } },
};

let game: ReturnType<typeof testWindows>;
let levelled: unknown[][];
let called: unknown[][];
beforeEach(() => {
  game = testWindows(tables);
  Object.assign(gd.bag, { getCount: () => 1 });
  levelled = requests(RoleModel.ins(), 'send67');
  called = requests(ServantModel.ins(), 'send9', 'send11');
});
afterEach(() => {
  game.close();
  vi.restoreAllMocks();
});

it('raises the ranger in one or two ways, until the next level is closed', () => {
  const page = game.open(XianLingNewPanel);
  const seen = () => [page.txt_gains.text.includes('暂无属性'), page.btn_up1.visible, page.btn_up.filter];
  const rise = (level: number) => gd.player.updateXLReinInfo([{ type: 2, level }]);
  const levels = [seen()];
  game.tap(page.btn_up);
  rise(1);
  levels.push(seen());
  game.tap(page.btn_up1);
  rise(2);
  levels.push(seen());
  game.tap(page.btn_up);
  expect(levels).toEqual([
    [true, false, null],
    [false, true, null],
    [false, false, 'grey'],
  ]);
  expect([levelled, game.notices]).toEqual([
    [
      ['send67', 2, 0],
      ['send67', 2, 1],
    ],
    [['err', '九百级开启']],
  ]);
  rise(3);
  expect([page.btn_up.label, page.btn_up.enabled]).toEqual(['已满级', false]);
});

it('locks the skills that the ranger has not reached', () => {
  gd.player.updateXLReinInfo([{ type: 2, level: 1 }]);
  const told = vi.fn();
  game.live({ tips: { showTips: told, closeTip: () => {} } as never });
  const page = game.open(XianLingNewPanel);
  game.tap(page.skill2);
  expect(told.mock.calls[0]![1]).toContain('二\n');
  expect([page.lock1.visible, page.lock2.visible, game.notices]).toEqual([false, true, [['err', '游侠3级解锁']]]);
});

it('shows nine pieces around the ranger and two apart, and keeps its page when another is closed', () => {
  const page = game.open(XianLingZSPanel);
  const slots = () => [page.list_equip, page.equipItems0].map(list => list.data.items.map(({ index }) => index));
  const first = [
    [1301, 1302, 1303, 1304, 1305, 1306, 1307, 1308, 1309],
    [1310, 1311],
  ];
  expect(slots()).toEqual(first);
  game.tap(page.list_btns.cells[1]!);
  expect([slots(), game.notices]).toEqual([first, [['err', '九百级开启']]]);
});

it('activates, raises and sends out war pets', () => {
  const page = game.open(ZhanChongPanel);
  const seen = () => [page.btn_up.label, page.btn_huanhua.visible, page.img_huanhua.visible];
  const pets = (group: number, level: number) =>
    gd.zhanchong.setZhanChongData({ group: gd.zhanchong.nowGroup, battlePetList: [{ group, level }] });
  const states = [seen()];
  game.tap(page.btn_up);
  pets(1, 1);
  states.push(seen());
  game.tap(page.btn_huanhua);
  gd.zhanchong.changeBattlePet(1);
  states.push(seen());
  pets(1, 2);
  states.push(seen());
  expect(states).toEqual([
    ['激 活', false, false],
    ['升 级', true, false],
    ['升 级', false, true],
    ['已满级', false, true],
  ]);
  expect(called).toEqual([
    ['send9', 1],
    ['send11', 1],
  ]);
});

it('opens on the pet whose item was just used, once', () => {
  const show = vi.spyOn(uim, 'show').mockReturnValue(null as never);
  gd.bag.useZhanChongItem = 2;
  gd.zhanchong.setZhanChongData({ group: 0, battlePetList: [{ group: 2, level: 1 }] });
  expect(show).toHaveBeenCalledWith(674, expect.objectContaining({ args: [4] }));
  show.mockRestore();
  const page = game.open(ZhanChongPanel);
  expect([page.showList.selectedIndex, gd.bag.useZhanChongItem]).toEqual([1, 0]);
});

it('ignores a changed look of a pet that is not on the map', () => {
  expect(() => gd.zhanchong.mapViewChange({ rid: new Long(5, 0), skin: 91, showName: '狐' })).not.toThrow();
});

it.each([
  [58808, [false, false], [true, false]],
  [58809, [false, true], [false, false]],
])('marks the closed choices of box %i, but lets the zone decide about them', (box, first, second) => {
  const sent = requests(BagModel.ins(), 'send4');
  const page = game.open(ZhanChongChoosePop, new UIData({ config: { 0: box, 22: '7#1;8#1' } }));
  const marks = (page.list_items.cells as ZhanChongChhooseItemRender[]).map(({ flag1, flag2 }) => [flag1.visible, flag2.visible]);
  expect(marks).toEqual([first, second]);
  game.tap(page.list_items.cells[1]!);
  game.tap(page.btn_get);
  expect(sent).toEqual([['send4', 1, box, Long.Zero, 8]]);
});
