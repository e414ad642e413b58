import { UIData } from '../../src/core/UIData';
import { samples } from '../game';

Object.assign(samples, {
  853: () => new UIData({ buyItem: '1001#1', costItem: '2#120', fakeItem: '2#0', maxNum: 99 }),
});
