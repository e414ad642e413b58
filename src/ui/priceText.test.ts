import { expect, test } from 'vitest';
import { priceText } from './priceText';

const [BOUND, INGOTS] = [1, 2];

test.each([
  [3 * ((77 * 9500) / 10_000), BOUND, '219.45'],
  [105_000 * 1.0000000000000002, BOUND, '10.5万'],
  [105_001, BOUND, '10.51万'],
  [105_001, INGOTS, '105001'],
])('%d of money %d is told as %s', (price, money, told) => {
  expect(priceText(price, money)).toBe(told);
});
