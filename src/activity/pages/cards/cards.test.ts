import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Answer } from '../../../core/Answer';
import type { CallBack3 } from '../../../core/callbacks';
import { cm, gd } from '../../../core/live';
import { UIData } from '../../../core/UIData';
import '../../../game/features';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import { testWindows } from '../../../ui/testWindows';
import { Logic } from '../../../util/Logic';
import { ActivityLifelongCard, LIFELONG_CARD, lifelongGoals } from './ActivityLifelongCard';
import { ActivityMoonCard, type MoonCard } from './ActivityMoonCard';
import { ActivityMoonCard2 } from './ActivityMoonCard2';

let world: ReturnType<typeof testWindows>;
const paid: number[] = [];
const GIFT = 901_001;
beforeEach(() => {
  const row = { group: 3, name: '卡', showStartTime: 1, showOverTime: 9 };
  world = testWindows({
    activitys: {
      [LIFELONG_CARD]: { ...row, id: LIFELONG_CARD, param: '30#0#0' },
      7: { ...row, id: 7 },
      [GIFT]: { ...row, id: GIFT, group: 5 },
    },
    monthCard: { 11: { rechargeId: 10, price: 30 }, 12: { rechargeId: 20, price: 98 } },
    recharge: { 10: { id: 10, rmb: 30 }, 20: { id: 20, rmb: 98 }, 30: { id: 30, rmb: 128 } },
  });
  paid.length = 0;
  vi.spyOn(Logic, 'toPayByCfg').mockImplementation(one => void paid.push(one!.id));
  vi.spyOn(ActivityModel.ins(), 'send3').mockReturnValue(undefined as never);
});
afterEach(() => {
  world.close();
  vi.restoreAllMocks();
});

/** The cards of the week and of the month, and until when they last. */
const cards = (week: number, month: number, isDailyReward = false) =>
  gd.activity.setMonthCardInfo({
    activityId: 7,
    cardInfoList: [week, month].map((expiredTime, at) => ({ cardId: 11 + at, type: 1 + at, expiredTime, isDailyReward })),
  });

test('a card is bought, and then claimed once a day', () => {
  const claimed = vi.spyOn(ActivityModel.ins(), 'send138').mockReturnValue(undefined as never);
  cards(9e9, 0);
  const page = world.open(ActivityMoonCard, new UIData(cm.activitys[7]));
  const buttons = () => (page.list_cards.cells as MoonCard[]).map(({ btn_buy }) => btn_buy);
  expect(buttons().map(({ label }) => label)).toEqual(['领取奖励', '立即购买']);
  for (const button of buttons()) world.tap(button);
  expect([claimed.mock.calls, paid]).toEqual([[[11]], [20]]);
  cards(9e9, 0, true);
  expect(buttons().map(({ label, enabled }) => [label, enabled])).toEqual([
    ['已领取', false],
    ['立即购买', true],
  ]);
});

test.each([
  ['looks at the gift first', Answer.CANCEL, [], [5, GIFT]],
  ['wants the card', Answer.AGREE, [20], undefined],
  ['closes the question', Answer.CLOSE_SELECT, [], undefined],
])('a card that goes with the gift against worries is paid unless the player %s', (_who, answer, bought, seen) => {
  const showAlertById = (_id: number, answered: CallBack3) => void answered.exec(answer);
  world.live({ alerts: { showAlertById } as never });
  cm.activitys[GIFT]!.param = '7';
  gd.activity.updateWuYouGiftData({ activity: GIFT, isBuy: 0 });
  cards(0, 0);
  const page = world.open(ActivityMoonCard2, new UIData(cm.activitys[7]));
  const opened = vi.spyOn(world.uim, 'show').mockReturnValue(undefined as never);
  world.tap(page.grpAni);
  expect([paid, opened.mock.calls[0]?.[1]?.args]).toEqual([bought, seen]);
});

test('the goals of the card for life pay twice to who has it', () => {
  const send = (isBuy: boolean) => {
    const goalList = [2, 1, 0, 3].map((state, at) => ({ goalId: at, state, now: 0 }));
    gd.activity.updateLifelongCard({ activityId: LIFELONG_CARD, isBuy, hasGift: false, goalList });
  };
  const told: string[] = [];
  world.live({ ncm: { err: (text: string) => void told.push(text) } as never });
  const claimed = vi.spyOn(ActivityModel.ins(), 'send371').mockReturnValue(undefined as never);
  const faces = () => lifelongGoals().map(({ button, side, status }) => button ?? side ?? status);
  send(false);
  expect(faces()).toEqual(['领取', '继续', '未达成', 2]);
  lifelongGoals()[1]!.tap!();
  expect([told, claimed.mock.calls]).toEqual([['请先激活终身卡！'], []]);
  send(true);
  expect(faces()).toEqual(['领取', '领取', '未达成', 2]);
  lifelongGoals()[0]!.tap!();
  expect(claimed.mock.calls).toEqual([[LIFELONG_CARD, 0]]);
});

test('the page of the card for life needs no activity to open', () => {
  const page = world.open(ActivityLifelongCard);
  expect([page.txt_name.text, page.btn_buy.label]).toEqual(['卡', '128元购买']);
});
