/*
 * Runs the player's feature state against a test game: a constellation message must merge into
 * what is stored, and the card's model must read '0' unless the card is held.
 */
import { expect, it } from 'vitest';
import { gd } from '../../core/live';
import { testGame } from '../testGame';

it('keeps the stars that a message leaves out', () => {
  testGame();
  const stars = (...of: [key: number, value: number][]) => of.map(([key, value]) => ({ key, value }));
  gd.player.initXingXiuData([
    { key: 1, maps: stars([1, 2], [2, 2]) },
    { key: 3, maps: stars([7, 1]) },
  ]);
  gd.player.initXingXiuData([{ key: 1, maps: stars([2, 3]) }]);
  expect(gd.player.xingXiuData).toEqual({ 1: { 1: 2, 2: 3 }, 3: { 7: 1 } });
});

it.each([
  ['never bought', undefined, '0'],
  ['used up', 0, '0'],
  ['held', 9, '77'],
])('gives a figure the effect of the lifelong card while that is %s', (_, expiredTime, model) => {
  testGame({ monthCard: { 160: { model: 77 } } });
  const card = expiredTime === undefined ? undefined : { cardId: 160, expiredTime };
  Object.assign(gd.activity, { MonthCardDic: { 2: card } });
  // The same card goes through both branches: slot 2 of the activity, and the list passed for
  // another player.
  expect([gd.player.getMonthCardModel(), gd.player.getMonthCardModel(false, card ? [card] : [])]).toEqual([model, model]);
});
