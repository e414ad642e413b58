/*
 * Gives three windows the same tower progress and ranking, then whatever gather adds, and opens
 * the result of a won fifth level for 801.
 */
import { towerResult } from '../../src/core/doors';
import { gd } from '../../src/core/live';
import { Long } from '../../src/net/Long';
import { samples } from '../game';
import { gather } from './nest';

const NAMES = ['山中人', '一剑霜寒', '月下听蝉', '南山南', '不系舟', '青衫不改', '断桥残雪'];

/** Somebody on the way to the sixth floor. */
function climb(): void {
  gd.godTower.setTowerInfo({ storey: 6, firstType: 1, dailyStorey: 5, dailyType: 2, turn: 1, reward: [1], isActive: 1 });
  // Ranks rise as storeys fall: the first stands on 10, the sixth on 5, the seventh on 4.
  const rankInfos = NAMES.map((name, at) => ({ name, rank: at + 1, storey: 10 - at, updateTime: 0, roleId: new Long(at + 1, 0) }));
  gd.godTower.setRankInfo({ rank: 6, rankInfos });
}

for (const type of [528, 697, 706])
  samples[type] = () => {
    climb();
    gather();
  };
samples[801] = () => towerResult.open({ level: 5, success: true, isQuick: false });
