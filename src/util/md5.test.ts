import { createHash } from 'node:crypto';
import { expect, it } from 'vitest';
import { md5 } from './md5';

it('agrees with a known digest at every length around a block, and for other letters than Latin ones', () => {
  for (const text of [...Array.from({ length: 130 }, (_, length) => 'x'.repeat(length)), '战魂 & key']) {
    expect(md5(text)).toBe(createHash('md5').update(text).digest('hex'));
  }
});
