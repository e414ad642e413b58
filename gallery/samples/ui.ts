import { rowsOf } from '../../src/config/cm';
import { Item } from '../../src/config/item';
import { cm } from '../../src/core/live';
import { UIData } from '../../src/core/UIData';
import { sampleRows, samples } from '../game';

/** The number of a sample item. */
const item = (name: string): number => rowsOf(cm.item).find(row => row[Item.name] === name)?.[Item.id] ?? 0;
const gains = (...names: string[]) => Object.fromEntries(names.map((name, i) => [item(name), 1 + 37 * i]));
const reward = (...names: string[]): string => names.map((name, i) => `${item(name)}#${1 + 9 * i}`).join('&');

Object.assign(sampleRows, {
  item: {
    160003: { 0: 160003, 1: 3, 2: '召唤令', 9: 6, 19: 'wax-seal', 42: '召来沉睡的首领。' },
    160010: { 0: 160010, 1: 3, 2: '山君的谢礼', 9: 5, 19: 'present', 21: 2, 22: 2 },
  },
  store: { 4: { id: 4, itemId: '160010#1', count: 1, price: 60, moneyType: 2, singleLimit: '1#3' } },
});

Object.assign(samples, {
  337: () => new UIData(gains('沧浪阔刀', '龙骨', '赤晶', '回春丹', '灵羽', '经验丹', '金锤')),
  340: () => new UIData(gains('龙骨', '赤晶', '灵羽', '金锤')),
  711: () => new UIData({ storeId: 3, initNum: 1, limitNum: 5 }),
  731: () => new UIData({ rcfg: { id: 1, rmb: 6, cost: `${item('金锤')}#1` }, type: 1 }),
  748: () => new UIData(null, reward('龙骨', '赤晶', '灵羽', '金锤'), 1, 1, 0),
  792: () => new UIData(null, item('金锤')),
  853: () => new UIData({ buyItem: `${item('金锤')}#1`, costItem: '2#120', fakeItem: '2#0', maxNum: 99 }),
  3051: () => new UIData({ storeId: 4, initNum: 1, limitNum: 3 }),
} satisfies typeof samples);
