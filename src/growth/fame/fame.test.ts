import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { gd } from '../../core/live';
import { letTell } from '../../data/letTell';
import { ReputationModel } from '../../net/modules/ReputationModel';
import { TitleModel } from '../../net/modules/TitleModel';
import { testWindows } from '../../ui/testWindows';
import '../../ui/hints/hintWorld';
import '../../game/features';
import { FamePop } from './FamePop';
import { JunXianRankPanel } from './JunXianRankPanel';

const REPUTATION = 408;
const rank = (id: number, of: number, level: number, more = {}) => [id, { id, rank: of, level, attribute: '1#5', ...more }] as const;
const tables = {
  fame: { 1: { level: 1, needExp: 100 }, 2: { level: 2, needExp: 400 } },
  conditions: { 5: { conditionType: REPUTATION, conditionParam: 5000 } },
  jx_rank: Object.fromEntries([
    rank(1, 1, 0),
    rank(2, 1, 1, { cost: '7#3' }),
    rank(3, 2, 0, { condition: 5, swValue: 5000, dailyLimit: 30 }),
  ]),
  attribute_score: { 1: { description: '生命', type: 1, sort: 1, display: 1 } },
};

let game: ReturnType<typeof testWindows>;
beforeEach(() => {
  game = testWindows(tables);
  vi.spyOn(TitleModel.ins(), 'send2').mockImplementation(() => {});
});
afterEach(() => {
  game.close();
  vi.restoreAllMocks();
});

it('measures fame against the next level, and on the last one against its own', () => {
  gd.bag.fame = 200;
  const page = game.open(FamePop);
  const shown = (level: number) => {
    gd.fame.update({ level } as never);
    return [page.bar_fame.value, page.bar_fame.labelDisplay.text];
  };
  expect([shown(1), shown(2)]).toEqual([
    [0.5, '200/400'],
    [0.5, '200/400'],
  ]);
  gd.bag.fame = 900;
  letTell(gd.bag, 'money');
  expect([page.bar_fame.value, page.bar_fame.labelDisplay.text]).toEqual([1, '900/400']);
});

it('reaches a rank with items, or with the reputation of a life', () => {
  const asked = vi.spyOn(ReputationModel.ins(), 'send5').mockImplementation(() => {});
  gd.reputationTask.prestige = 1200;
  const page = game.open(JunXianRankPanel);
  expect([page.btn_up.label, page.txt_gains.text]).toEqual(['提 升', '生命 5 › 5 每日获取声望上限 0 › 30 每周获取声望上限 0 › 0']);
  gd.reputationTask.setJunXianRankInfo(2);
  expect([page.btn_up.label, page.txt_need.text]).toEqual(['进阶', '累计获取声望达到5000（1200/5000）']);
  game.tap(page.btn_up);
  gd.reputationTask.setJunXianRankInfo(3);
  expect([asked.mock.calls.length, page.btn_up.visible, page.txt_note.text]).toEqual([1, false, '已达最高军衔']);
});
