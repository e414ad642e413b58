import { gd } from '../../src/core/live';
import { UIData } from '../../src/core/UIData';
import { Long } from '../../src/net/Long';
import { samples } from '../game';
import { item } from './items';

const NAMES = ['沧浪阔刀', '寒玉阔刀', '强化石', '灵羽', '赤晶', '经验丹', '龙骨', '金锤'];

/** A bag that is half full. */
function fillBag(): void {
  const itemList = Array.from({ length: 23 }, (_, i) => ({
    ...{ lid: new Long(i + 1, 0), itemId: item(NAMES[i % NAMES.length]!), count: (i * i) % 90 || 1 },
    gridIndex: i + (i > 9 ? 2 : 0),
  }));
  const count = (value: number) => ({ toNumber: () => value });
  const coinList = [{ itemId: 20, count: count(6880) }];
  gd.bag.setBagInfo({ emptyGridCount: 7, maxGridCount: 40, addGridCount: 0, coinList, itemList } as never);
}

Object.assign(samples, {
  541: () => {
    fillBag();
    return new UIData();
  },
  683: () => new UIData(1, [item('强化石'), new Long(1, 0), -1, 20]),
});
