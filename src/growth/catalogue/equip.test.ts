import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { cm, gd } from '../../core/live';
import { UIData } from '../../core/UIData';
import { requests } from '../../data/testGame';
import { TuluModel } from '../../net/modules/TuluModel';
import { testWindows } from '../../ui/testWindows';
import '../hints';
import '../../ui/hints/hintWorld';
import { QunXiongTuLuEquip } from './QunXiongTuLuEquip';
import { stacksOf, suitText } from './suits';
import { TuLuEquipDialog } from './TuLuEquipDialog';

const hero = (id: number) => ({ id, type: 1, name: `将${id}`, sort: id, model: 0 });
const piece = (level: number) => ({ typename: `佩${level}`, icon: level, cost: '8#1', attribute: '1#9' });
const tier = (level: number) => ({ level, txt: `阶${level}` });
let game: ReturnType<typeof testWindows>;
beforeEach(() => {
  game = testWindows({
    item: { 8: {} },
    attribute_score: { 1: { description: '生命', type: 1, sort: 1, display: 1 } },
    tulu: { 1: hero(1), 2: hero(2) },
    tuluEquip: { 1: { 1: { 1: piece(1), 2: piece(2) }, 2: { 1: piece(1) }, 3: { 1: piece(1) } }, 2: {} },
    tuluEquipSuit: { 1: { 1: tier(1), 2: tier(2), 3: { ...tier(3), type: 4, param: '5', limit: 3 } } },
  });
  Object.assign(gd.bag, { getCount: () => 1 });
});
afterEach(() => {
  game.close();
  vi.restoreAllMocks();
});

const wear = (...levels: number[]) =>
  gd.tuluData.updateTuLuEquipInfo({ tid: 1, tuLuEquipList: levels.map((level, at) => ({ type: at + 1, level })) });

it.each([
  [1, '0#5', 23, 4],
  [3, '', 7, 7],
  [4, '5', 23, 3],
  [4, '', 23, 0],
  [9, '5#5', 23, 0],
])('counts a bonus of type %i with "%s" for %i levels', (type, param, total, expected) => {
  expect(stacksOf({ ...tier(1), type, param, ...(type === 4 && { limit: 3 }) }, total)).toBe(expected);
});

it('tells the tier that all pieces have reached, and the next one', () => {
  const plain = () => suitText(1).replace(/<font[^>]*>|<\/font>/g, '');
  expect(plain()).toBe('下阶套装效果：所有专属达到1级(0/3)<br>阶1\n(未激活)');
  gd.tuluData.setTuluData([{ tid: 1, level: 0 }]);
  wear(3, 2, 5);
  gd.tuluData.updateTuLuSuitInfo({ tid: 1, size: 10 });
  expect(plain()).toBe(
    '当前套装效果：所有专属达到2级(3/3)<br>阶2<br>下阶套装效果：所有专属达到3级(2/3)<br>阶3<br>当前总等级：10<br>当前叠加数：0/3',
  );
});

it('shows the pieces of a hero, keeps him while they change, and raises one up to its last level', () => {
  const sent = requests(TuluModel.ins(), 'send8', 'send11');
  const page = game.open(QunXiongTuLuEquip);
  game.tap(page.list_tulu.cells[1]!);
  wear(1, 0, 0);
  game.pass();
  expect([page.txt_hero.text, page.list_tulu.selectedIndex]).toEqual(['将2', 1]);
  game.tap(page.list_tulu.cells[0]!);
  game.pass();
  expect([page.icon1.filter, page.icon2.filter, page.hint1.visible, page.txt_name1.text]).toEqual([null, 'grey', true, '佩1']);

  const dialog = game.open(TuLuEquipDialog, new UIData(1, cm.tulu[1]), 5001);
  expect([dialog.upBtn.label, dialog.txt_lock.visible]).toEqual(['升 级', true]);
  game.tap(dialog.upBtn);
  wear(2, 0, 0);
  game.pass();
  expect([dialog.upBtn.label, dialog.upBtn.enabled]).toEqual(['已满级', false]);
  expect(sent.filter(([name]) => name === 'send8')).toEqual([['send8', 1, 1]]);
});
