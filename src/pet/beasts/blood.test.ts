import { afterEach, beforeEach, expect, it } from 'vitest';
import { gd } from '../../core/live';
import { requests } from '../../data/testGame';
import { Long } from '../../net/Long';
import { FashenModel } from '../../net/modules/FashenModel';
import { testWindows } from '../../ui/testWindows';
import '../../ui/hints/hintWorld';
import { ShengShouXueMaiPanel } from './ShengShouXueMaiPanel';

const star = (group: number, cost?: string) => ({ group, attribute: '1#5', cost });
const tables = {
  item: { 7: {}, 91: { 0: 91, 64: '30#0' }, 92: { 0: 92, 64: '31#0' } },
  fashenlv: { 16: { 0: star(0, '7#1'), 10: star(1, '8#1'), 11: star(2) }, 17: { 0: star(0, '9#1') } },
  global: { 630002: { value: '30#40' } },
  equipsuit2: { 30: { subType: '2100#2101', num: 2, buffid: 501, superClass: '31' }, 31: { buffid: 502 } },
  buff: { 501: { icon: 'a' }, 502: { icon: 'b' } },
  attribute_score: { 1: { description: '生命', type: 1, sort: 1, display: 1 } },
};

let game: ReturnType<typeof testWindows>;
beforeEach(() => {
  game = testWindows(tables);
  Object.assign(gd.boss, { ssNames: ['青龙', '白虎', '朱雀', '玄武'] });
  Object.assign(gd.bag, { getCount: (id: number) => Number(id !== 9) });
});
afterEach(() => game.close());

const blood = (level: number) => gd.fashen.updateFsData({ type: 16, rank: 0, star: level, huanhuaId: 0 });

it('keeps a full round of ten stars lit until the next one, and ends where nothing is to be paid', () => {
  const sent = requests(FashenModel.ins(), 'send1');
  const page = game.open(ShengShouXueMaiPanel);
  const lit = () => page.page_0.children.filter(child => child.visible).length;
  const none = lit();
  const seen = () => [lit() - none, page.txt_grade.text, page.btn_up.visible];
  const states = [seen()];
  game.tap(page.btn_up);
  for (const level of [10, 11]) {
    blood(level);
    states.push(seen());
  }
  expect(states).toEqual([
    [0, '', true],
    [10, '1阶', true],
    [1, '2阶', false],
  ]);
  expect(sent).toEqual([['send1', 16]]);
});

it('gives the buff of the suit that the last piece belongs to, once all are worn', () => {
  const page = game.open(ShengShouXueMaiPanel);
  const wear = (index: number, itemId: number) => {
    gd.player.equipInfo[index] = { index, itemId, lid: new Long(index, 0) } as never;
    gd.player.wornChanged();
  };
  wear(2100, 91);
  expect([page.lab_tip.visible, page.img_buff.filter, page.img_buff.source]).toEqual([true, 'grey', expect.stringContaining('a.png')]);
  wear(2101, 92);
  expect([page.lab_tip.visible, page.img_buff.filter, page.img_buff.source]).toEqual([false, null, expect.stringContaining('b.png')]);
});
