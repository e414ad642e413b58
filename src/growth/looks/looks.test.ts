import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { cm, gd } from '../../core/live';
import { title_type } from '../../core/title_type';
import { UIData } from '../../core/UIData';
import { FashiondevourModel } from '../../net/modules/FashiondevourModel';
import { HunhuanModel } from '../../net/modules/HunhuanModel';
import { TitleModel } from '../../net/modules/TitleModel';
import type { TabCell } from '../../ui/tabs';
import { testWindows } from '../../ui/testWindows';
import '../../ui/hints/hintWorld';
import '../../game/features';
import { Cosplay_zb } from './Cosplay_zb';
import { CosplayPop } from './CosplayPop';
import { listedLooks } from './listedLooks';
import { lookGains } from './lookGains';
import { TitleInfomation } from './TitleInfomation';

const { cloth, weapon, title, petFashion, zuoqi, flying, cloak, chibang, huolongshen } = title_type;
const look = (id: number, type: number, more = {}) => [id, { id, type, name: `貌${id}`, isShow: 1, index: id, ...more }] as const;
const tables = {
  title: Object.fromEntries([
    look(11, cloth, { paging: 1, devour: 1, attribute: '1#5' }),
    look(12, cloth, { paging: 1, index: 1, fslevelup: 1 }),
    look(13, cloth, { paging: 0 }),
    look(14, cloth, { paging: 1, isShow: 2 }),
    look(15, cloth, { paging: 1, isShow: 0 }),
    look(16, cloth, { paging: 1, isShow: '' }),
    look(21, weapon, { paging: 1 }),
    look(31, title),
    look(32, title),
    look(33, title),
    look(34, title),
    look(41, zuoqi),
    look(51, flying),
    look(61, cloak),
    look(71, petFashion),
    look(81, title_type.foot, { useparam2: 3 }),
    look(82, title_type.foot, { useparam2: 3 }),
    look(83, title_type.foot, { useparam2: 3 }),
    look(91, huolongshen),
    look(128_007, chibang, { fslevelup: 1 }),
  ]),
  hunhuan: { 1: { titleid: 81, rank: 1 }, 2: { titleid: 82, rank: 2 }, 3: { titleid: 83, rank: 3 } },
  fashionlevel: { 51: { 0: {}, 5: { buff2: '9#1' } }, 128007: { 40: {}, 41: { cost: '7#1' } } },
  global: { 70401: { value: '1#10' } },
  titleSpecial: { 31: { value2: '1#5' } },
  refineSuit: { 1: { id: 1, name: '甲', level: 3, equipSlot: '1#5' }, 2: { id: 2, name: '乙', level: 9, equipSlot: '1#5' } },
  attribute_score: { 1: { description: '生命', type: 1, sort: 1, display: 1 } },
};

let game: ReturnType<typeof testWindows>;
const sent: unknown[] = [];
const own = (...ids: number[]) => {
  gd.fame.titleDic = Object.fromEntries(ids.map(titleId => [titleId, { titleId, level: 1, timeout: 0 }]));
};
const open = (tab: number, id = 0, body = 1) => game.open(Cosplay_zb, new UIData(id, tab, body));
beforeEach(() => {
  game = testWindows(tables);
  sent.length = 0;
  const title = TitleModel.ins();
  for (const request of ['send6', 'send8', 'send18', 'send20', 'send26', 'send24'] as const)
    vi.spyOn(title, request).mockImplementation((...fields: unknown[]) => void sent.push([request, ...fields]));
  vi.spyOn(HunhuanModel.ins(), 'send2').mockImplementation(() => {});
  vi.spyOn(FashiondevourModel.ins(), 'send1').mockImplementation(id => void sent.push(id));
});
afterEach(() => {
  game.close();
  vi.restoreAllMocks();
});

it.each<[string, number, worn: () => number | undefined, told: unknown[]]>([
  ['clothes', 11, () => gd.player.fashionId, ['titleWorn', 'titleCame']],
  ['a title', 31, () => gd.player.titleId, ['titleCame']],
  ['a mount', 41, () => gd.player.zuoqi, ['titleWorn', 'titleCame']],
  ['a cloak', 61, () => gd.player.showFashion[cloak] ?? 0, ['titleCame']],
])('wears %s at once when it is gained, if its kind does', (_, titleId, worn, told) => {
  const heard: unknown[] = [];
  gd.fame.addObserver({ update: id => void heard.push(id) });
  gd.fame.addTitle({ titleId, level: 1, timeout: 0 });
  expect([worn(), heard]).toEqual([titleId === 61 ? 0 : titleId, told]);
  gd.fame.putOnTitle({ titleId });
  gd.fame.removeTitle(titleId);
  // The zone takes a cloak off by a message of its own.
  expect(worn()).toBe(titleId === 61 ? titleId : 0);
});

it('dismounts only when nothing else carries the player', () => {
  gd.fame.putOnTitle({ titleId: 41 });
  gd.fame.putOnTitle({ titleId: 51 });
  gd.fame.putOffTitle(41);
  gd.fame.putOffTitle(51);
  expect(sent).toEqual([
    ['send26', 2, 1],
    ['send26', 4, 1],
    ['send26', 0, 2],
  ]);
});

it('lists worn appearances first, then owned ones, then those to come for the role or the hero', () => {
  own(11, 82, 81);
  gd.player.fashionId = 11;
  const ids = (...args: Parameters<typeof listedLooks>) => listedLooks(...args).map(({ id }) => id);
  expect(ids(cloth, 1, 1)).toEqual([11, 12]);
  expect(ids(cloth, 1, 2)).toEqual([11, 14]);
  expect(ids(cloth, 0, 1)).toEqual([13]);
  expect(ids(title_type.foot, undefined, 1)).toEqual([82]);
});

it('opens on the tab with something to do, and for the hero once', () => {
  own(21);
  gd.angler.cosPlayRedHit = { [weapon]: [21] };
  gd.fame.putOnRoleOrHero = 2;
  const window = game.open(CosplayPop, null, 545);
  expect([window.currSelectRadioIndex, window.selectBoby, gd.fame.putOnRoleOrHero]).toEqual([4, 2, 0]);
  expect([(window.page as Cosplay_zb).type, window.radioName[1], window.radioName[14]]).toEqual([weapon, '衣服', '披风']);
  window.showSelectBoby(1, 20);
  expect([window.currSelectRadioIndex, window.selectBoby]).toEqual([0, 1]);
});

it('counts the days of a bonus, also when none are left', () => {
  const told = (seconds: number) => {
    gd.player.timeRewardData = { 61: gd.serv.servertime / 1000 + seconds };
    return lookGains({ ...cm.title[61]!, tips: '余{0}日' }).map(({ name }) => name);
  };
  gd.serv.servertime = 1_000_000;
  expect([told(200_000)[1], told(-5)[1]]).toEqual(['余2日', '余0日']);
});

it('opens no tab for clothes that no tab lists', () => {
  Object.assign(tables.title, { 16: { id: 16, type: cloth, isShow: 1 } });
  delete tables.title[13];
  expect(Object.keys(game.open(CosplayPop, null, 545).radioName).slice(0, 2)).toEqual(['1', '4']);
});

it('goes to the appearance for which it was opened as soon as the zone has given it', () => {
  Object.assign(tables.title, { 23: { id: 23, type: weapon, paging: 1 } });
  own(11);
  const window = game.open(CosplayPop, new UIData(23), 545);
  const seen = () => [window.currSelectRadioIndex, (window.page as Cosplay_zb).selectId];
  const before = seen();
  gd.fame.addTitle({ titleId: 23 } as never);
  game.pass();
  delete tables.title[23];
  expect([before[1] === 23, seen()]).toEqual([false, [4, 23]]);
});

it('forgets on the next tab for which appearance it was opened', () => {
  own(11, 12, 21);
  gd.angler.cosPlayRedHit = { [cloth]: [12] };
  const window = game.open(CosplayPop, new UIData(21), 545);
  const seen = () => (window.page as Cosplay_zb).selectId;
  const first = seen();
  game.tap((window.radioList!.cells as readonly TabCell[]).find(({ radio }) => radio.value === 1)!.radio);
  game.pass();
  expect([first, seen()]).toEqual([21, 12]);
});

it.each<[string, prepare: () => Cosplay_zb, requests: unknown[]]>([
  [
    'a mount in place of a flying sword',
    () => {
      own(41, 51);
      gd.player.showFashion[flying] = 51;
      return open(13, 41);
    },
    [
      ['send6', 41],
      ['send8', 51],
    ],
  ],
  [
    'a title in the only slot',
    () => {
      own(31);
      Object.assign(tables, { chenghaoStrengthen: { 1: {} } });
      return open(7, 31);
    },
    [['send20', 1, 31]],
  ],
  [
    'a title in a free slot',
    () => {
      own(31);
      Object.assign(tables, { chenghaoStrengthen: {} });
      return open(7, 31);
    },
    [['send18', 31]],
  ],
  [
    'nothing in place of a pet that is worn',
    () => {
      own(71);
      gd.player.petFashion = 71;
      return open(10, 71);
    },
    [['send8', 71]],
  ],
])('wears %s', (_, prepare, requests) => {
  const page = prepare();
  game.tap(page.btn_put_take);
  expect(sent).toEqual(requests);
});

it('offers the slots of other titles when all are taken', () => {
  const showTips = vi.fn();
  game.live({ tips: { showTips, closeTip() {} } as never });
  Object.assign(tables, { chenghaoStrengthen: {} });
  own(31, 32, 33, 34);
  gd.fame.caoSpecialNum = 1;
  gd.fame.onTitleDic = Object.fromEntries([31, 32, 33].map((titleId, i) => [titleId, { titleId, index: i + 1 }]));
  const page = open(7, 34);
  game.tap(page.btn_th);
  page.selectByIndex(1);
  game.tap(page.btn_th);
  expect(showTips.mock.calls.map(([, { btnNames, otherData }]) => [btnNames.length, otherData.titleOldIndex, otherData.titleId])).toEqual([
    [3, undefined, 34],
    [2, 2, undefined],
  ]);
});

it('spends layers while the button is held', () => {
  own(11);
  gd.fame.TunShiGrowUp = { level: 2, count: 9 };
  gd.fame.fashionInfo = [{ titleId: 11, level: 3 }];
  const page = open(1, 11);
  game.tap(page.btn_wuxian);
  const panel = (page as unknown as { grow: import('./GrowPanel').GrowPanel }).grow;
  expect([panel.txt_layers.text, panel.txt_gains.text]).toEqual(['2层 › 3层', '生命 60 › 90']);
  const { x, y } = panel.btn_put_take0.localToGlobal(20, 20);
  game.stage.touches.begin(1, x, y);
  game.pass(1100);
  game.stage.touches.end(1, x, y);
  game.pass(1000);
  expect(sent).toEqual([11, 11, 11]);
  gd.fame.updateTunShiData({ level: 6, count: 0 });
  game.tap(panel.btn_put_take0);
  expect([sent.length, game.notices.at(-1)]).toEqual([3, ['err', '消耗不足']]);
});

it('tells what a floor of a title costs', () => {
  own(31);
  gd.fame.titleDic[31]!.attrFloor = { titleId: 31, curFloor: 1, hasFloor: 0 } as never;
  const page = open(7, 31);
  game.tap(page.btn_wuxian);
  const panel = (page as unknown as { grow: import('./GrowPanel').GrowPanel }).grow;
  expect(panel.txt_cost.text).toBe('消耗：0 层 / 1层');
});

it('says which refine sets are active', () => {
  gd.forge.mineRefine = { list: { 1: { level: 3 }, 5: { level: 9 } } } as never;
  const { txt_att } = game.open(TitleInfomation, new UIData({ type: 2 }));
  expect(txt_att.text.split('\n').filter(line => line.includes('('))).toEqual(['甲 (2/2)已激活', '乙 (1/2)未激活']);
});

it('ends some wings at level 40', () => {
  own(128_007);
  gd.fame.fashionInfo = [{ titleId: 128_007, level: 40 }];
  const page = open(21, 128_007);
  const [cell] = page.list_looks.cells as unknown as import('./FashionItem').FashionItem[];
  expect([page.up_level.visible, cell!.txt_level.text]).toEqual([false, '已满级']);
});

it.each([
  [0, '5级激活', 'grey'],
  [5, '', null],
])('shows at level %i the buff that a flying sword gains', (level, words, filter) => {
  own(51);
  gd.fame.fashionInfo = [{ titleId: 51, level }];
  const page = open(12, 51);
  expect([page.buff_icon_shenJi.visible, page.lab_buff.text, page.buff_icon_shenJi.filter]).toEqual([true, words, filter]);
});
