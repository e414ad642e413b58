import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Answer } from '../../core/Answer';
import type { CallBack3 } from '../../core/callbacks';
import { gd } from '../../core/live';
import { UIData } from '../../core/UIData';
import { requests } from '../../data/testGame';
import { NewgeniusModel } from '../../net/modules/NewgeniusModel';
import { testWindows } from '../../ui/testWindows';
import '../hints';
import '../../ui/hints/hintWorld';
import { Talent0SeePanel, TalentBuySkill } from './dialogs';
import { canRise, highest } from './nodes';
import { Talent0Panel } from './Talent0Panel';

const node = (group: number, levels: number, condition?: string) =>
  Object.fromEntries(
    Array.from({ length: levels + 1 }, (_, level) => [
      level,
      { cls: 1, group, level, cost: 2, condition: condition ?? 0, tips: `效果${level}`, name: '天' },
    ]),
  );
let game: ReturnType<typeof testWindows>;
const held = { count: 12 };
beforeEach(() => {
  game = testWindows({
    item: { 8001: {} },
    conditions: { 2: { conditionType: 1, conditionParam: 999 } },
    global: { 196003: { value: '31' } },
    store: { 31: { itemId: '8001#1', buyCondition: 2 } },
    talent: { 1: { 1: node(1, 2), 2: node(2, 2, '102'), 3: node(3, 1, '102&201'), 16: node(16, 1, '102') } },
    talentIds: { 102: { cls: 1, group: 1, level: 2 }, 201: { cls: 1, group: 2, level: 1 } },
    talentLevel: { 0: { upgrade: 10 }, 1: {} },
  });
  gd.player.career = 1;
  held.count = 12;
  Object.assign(gd.bag, { getCount: () => held.count });
});
afterEach(() => {
  game.close();
  vi.restoreAllMocks();
});

const know = (nodes: Record<number, number>, geniusCount = 2): void => {
  gd.talent.talentInfo = { geniusCount, geniusLevel: 0, geniusExp: 0 };
  gd.talent.talentSkillInfo = Object.entries(nodes).map(([group, level]) => ({ sId: 0, group: Number(group), level }));
};

it.each<[string, Record<number, number>, number, number[]]>([
  ['the first node', {}, 2, [1]],
  ['nothing behind a node that is one level short', { 1: 1 }, 2, [1]],
  ['what a full node opens, the last one without end', { 1: 2, 16: 40 }, 2, [2, 16]],
  ['what asks for two nodes, behind both', { 1: 2, 2: 1 }, 2, [2, 3, 16]],
  ['nothing without points', { 1: 2 }, 1, []],
])('offers %s', (_, nodes, points, offered) => {
  know(nodes, points);
  expect([1, 2, 3, 16].filter(canRise)).toEqual(offered);
});

it('spends experience once for a slow press and on while the finger stays, and says when it is short', () => {
  const sent = requests(NewgeniusModel.ins(), 'send1');
  know({});
  const page = game.open(Talent0Panel);
  const { x, y } = page.expGroup.localToGlobal(100, 30);
  game.stage.touches.begin(1, x, y);
  game.pass(350);
  game.stage.touches.end(1, x, y);
  expect(sent.length).toBe(1);
  game.stage.touches.begin(1, x, y);
  game.pass(400);
  game.pass(100);
  held.count = 9;
  game.pass(100);
  game.stage.touches.end(1, x, y);
  game.pass(500);
  expect([sent.length, game.notices]).toEqual([3, [['err', '经验不足！']]]);
});

it.each([
  ['agrees to wait', Answer.AGREE, 0],
  ['buys all the same', Answer.CANCEL, 1],
  ['buys and wants no more questions', Answer.CANCEL_SELECT, 1],
  ['closes the question with its box ticked', Answer.CLOSE_SELECT, 0],
])('a player who %s', (_, answer, bought) => {
  const sent = requests(gd.store, 'commonBuy');
  game.tap(game.open(TalentBuySkill).btn_buy);
  (game.questions.at(-1)![2] as CallBack3).exec(answer);
  expect(sent.length).toBe(bought);
});

it('tells of the last node what each of its levels adds', () => {
  const sent = requests(NewgeniusModel.ins(), 'send3');
  know({ 1: 2, 16: 3 }, 0);
  const dialog = game.open(Talent0SeePanel, new UIData(16));
  expect([dialog.talentName.text, highest(16), dialog.Btn.visible]).toEqual(['天 Lv.3', 4, true]);
  game.tap(dialog.Btn);
  expect([sent, game.notices]).toEqual([[], [['err', '天赋点不足！']]]);
});
