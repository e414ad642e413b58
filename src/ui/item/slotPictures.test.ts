import { afterEach, beforeEach, expect, test } from 'vitest';
import { gd, goLive } from '../../core/live';
import { slotPicture } from './slotPictures';

const { player } = gd ?? {};
beforeEach(() => goLive({ gd: { player: { zhSSD: { 220: { 7: 2201 }, 227: { 7: 2208 } }, zhSSD1: {} } } as never }));
afterEach(() => goLive({ gd: { player } as never }));

test.each([
  [1, null], // weapon and clothes are seen on the figure
  [5, null],
  [4, 'grid_1'],
  [9, 'grid_6'],
  [10, 'grid_4'],
  [404, 'grid_404'],
  [407, 'grid_407'],
  [430, null],
  [829, 'grid_806'],
  [886, 'grid_862'],
  [900, 'grid_864'],
  [953, 'grid_861'],
  [976, 'grid_872'],
  [2201, 'grid_220'],
  [3014, null],
  [6037, 'grid_6007'],
])('the empty slot %i shows %s', (slot, picture) => expect(slotPicture(slot)).toBe(picture));
