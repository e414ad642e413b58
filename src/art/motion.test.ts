import { expect, test } from 'vitest';
import { lengthOf, motionAt } from './motion';

test('a value follows the last of its tracks that has begun', () => {
  expect(motionAt('notice', 0)).toEqual({ alpha: 0, below: 8 });
  expect(motionAt('notice', 900)).toEqual({ alpha: 1, below: 0 });
  expect(motionAt('notice', 1920).alpha).toBe(0);
  expect(lengthOf('notice')).toBe(1920);
});

test('before its start a value waits at its beginning, and after its end it stays', () => {
  expect(motionAt('claim', 100)).toMatchObject({ seal: 1.7, row: 1 });
  expect(motionAt('claim', 5000)).toMatchObject({ seal: 1, row: 0.6, hop: 0 });
});
