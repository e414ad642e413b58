import type { ItemRow } from '../../src/config/item';
import { BigType, Item } from '../../src/config/item';
import { gd } from '../../src/core/live';
import { TuJianPanel } from '../../src/growth/atlas/TuJianPanel';
import { content, sampleRows, scenes } from '../game';
import { pageScene } from './furnace';
import { item } from './items';

const SETS = [
  ['玄铁', '流火'],
  ['沧浪', '青岚'],
];
const KINDS = [1, 5, 4, 8, 3, 2, 7, 6];
const ofTier = (tier: string) => {
  const rows = Object.values(content.tables.item) as ItemRow[];
  const pieces = rows.filter(row => row[Item.bigType] === BigType.equipment && String(row[Item.name]).startsWith(tier));
  return KINDS.map((slot, at) => (pieces.find(row => row[Item.slot] === slot) ?? pieces[at % pieces.length])?.[Item.id]);
};
sampleRows.illustrated = Object.fromEntries(
  SETS.map((tiers, i) => [
    i + 1,
    Object.fromEntries(
      tiers.map((tier, j) => [
        j + 1,
        {
          ...{
            id: i * 10 + j + 1,
            nametype1: ['凡品', '灵品'][i],
            nametype2: tier,
            reward: `${item('金锤')}#2`,
            attribute: '1#600|4#20|5#40',
          },
          ...Object.fromEntries(ofTier(tier).map((id, at) => [`subType${at + 1}`, id])),
        },
      ]),
    ),
  ]),
);

scenes['equipment atlas'] = pageScene(TuJianPanel, undefined, () => {
  gd.player.tuJianData = { 1: { equipId: ofTier('玄铁').slice(0, 5) as number[], hasReward: false } };
});
