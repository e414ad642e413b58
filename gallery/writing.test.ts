import { expect, test } from 'vitest';
import { compareWritings, hands } from './writing';

test.each(Object.entries(hands))(
  'windows show the same when the hand that has written the tables %s',
  async (_, hand) => expect(await compareWritings(hand)).toEqual({}),
  600_000,
);
