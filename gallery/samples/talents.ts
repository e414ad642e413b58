/*
 * Fills the talent store with two pages of learned nodes. The same panelBeans arrive by two ways:
 * the sample sets them directly before it opens the levels, and the replaced send3 delivers them
 * through the clock whenever the model is asked.
 */
import { gd } from '../../src/core/live';
import { clock } from '../../src/engine/clock';
import { talentLevels } from '../../src/growth/doors';
import { XLTianFuPanel } from '../../src/growth/talents/XLTianFuPanel';
import { NewnewtianfuModel } from '../../src/net/modules/NewnewtianfuModel';
import { samples, scenes } from '../game';
import { pageScene } from '../props';

const LEARNED: Record<number, Record<number, number>> = {
  1: { 1: 5, 2: 5, 3: 4, 5: 2 },
  2: { 11: 5, 12: 3, 13: 1 },
};
const beans = (page: number, panel: number, levels: Record<number, number>) =>
  Object.entries(levels).map(([node, level]) => ({ mainPanel: page, subPanel: panel, group: Number(node), level }));

/**
 * Nodes 20 to 32 in one row: the first twelve stand at level 5, and i = 12 gives node 32 level 2.
 */
const chain = Object.fromEntries(Array.from({ length: 13 }, (_, i) => [20 + i, i < 12 ? 5 : 2]));
const panelBeans = [
  { mainPanel: 1, beanlist: [...beans(1, 1, LEARNED[1]!), ...beans(1, 2, LEARNED[2]!)], remainCount: 3 },
  { mainPanel: 2, beanlist: beans(2, 3, chain), remainCount: 3 },
];
/** Each page of talents asks the zone, which answers a moment later. */
NewnewtianfuModel.ins().send3 = () => void clock.after(100, () => gd.tianf.updateTianFInfo({ panelBeans, effectCls: 2, activeItemId: 0 }));
samples[682] = () => {
  gd.tianf.updateTianFInfo({ panelBeans, effectCls: 2, activeItemId: 0 });
  talentLevels.open(null, 1, 1, 3);
};
scenes['awakening talents'] = pageScene(XLTianFuPanel);
