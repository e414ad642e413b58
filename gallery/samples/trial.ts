/*
 * Puts the trial windows into one state of progress, opens the hero catalogue on day 30, and
 * supplies a ranking a little after sample 416 has run.
 */
import { heroCatalogue } from '../../src/core/doors';
import { gd } from '../../src/core/live';
import { clock } from '../../src/engine/clock';
import { Long } from '../../src/net/Long';
import { samples } from '../game';

const NAMES = ['山中人', '一剑霜寒', '月下听蝉', '南山南', '不系舟', '断桥残雪'];

/** Five floors of the trial are won, and the third gate is under way. */
function climb(): void {
  const { boss } = gd;
  boss.setQunXingData({ cfgId: 6, turn: 1, reward: [1], isActive: 1 });
  boss.setQunXingHasReward([1, 2]);
  boss.setTianGuanData({ group: 3, storey: 5, alreadyGrade: 1, leftCount: 7 });
}

for (const type of [413, 417, 497, 623, 5280]) samples[type] = climb;
samples[419] = () => {
  gd.serv.openDay = 30;
  heroCatalogue.open();
};
samples[416] = () => {
  // The remainder lets places run past the six names. entry(7) gives rank 8, floor 3 and a time of
  // 179, and its name is replaced afterwards.
  const entry = (at: number) => ({ rank: at + 1, roleName: NAMES[at % 6]!, duplicateId: 10 - at, useTime: new Long(88 + 13 * at, 0) });
  clock.after(100, () =>
    gd.boss.setQunXingRankData({ qunXingRankList: NAMES.map((_, at) => entry(at)), personRank: { ...entry(7), roleName: '青衫不改' } }),
  );
};
