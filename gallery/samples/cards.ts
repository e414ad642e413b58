import { gd } from '../../src/core/live';
import { heroCards } from '../../src/dungeon/doors';
import { Long } from '../../src/net/Long';
import { excuses, samples } from '../game';

const FIRST = 500_300;

samples[414] = () => {
  gd.xunbao.showQunXiongChouKaTween = true;
  const item = Array.from({ length: 10 }, (_, at) => ({ itemId: FIRST + at, count: 1 }));
  heroCards.open({ activityId: 500_297, item, huntCount: 10, count: 10, otherItem: [] });
};
samples[415] = () => {
  gd.bag.qunXiongMaxCount = 40;
  gd.bag.qunXiongBag = Object.fromEntries(
    Array.from({ length: 14 }, (_, at) => [at, { lid: new Long(at + 1, 0), itemId: FIRST + (at % 10), count: 1, gridIndex: at }]),
  ) as typeof gd.bag.qunXiongBag;
};
excuses[414] = { 'show nothing': 'the cards are still being dealt' };
