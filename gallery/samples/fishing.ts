/*
 * Fills the fish pond of sample 420 with made-up fishes, tasks and catches, timed at the server's
 * present second.
 */
import { gd } from '../../src/core/live';
import { clock } from '../../src/engine/clock';
import { Long } from '../../src/net/Long';
import { DateUtil } from '../../src/util/DateUtil';
import { samples } from '../game';

const FIRST = 32_401;
const NAMES = ['山中人', '一剑霜寒', '月下听蝉', '南山南', '不系舟', '青衫不改', '断桥残雪'];

samples[420] = () => {
  gd.fish.setInfo({
    fishpondID: 3,
    time: Math.floor(DateUtil.serverNow() / 1000),
    num: new Long(12_860, 0),
    fishes: [4, 7, 12, 2, 1].map((count, at) => ({ cfgId: FIRST + at, count })),
    tasks: [20, 12].map((curCount, at) => ({ goalId: FIRST + 40 + at, curCount })),
    catches: NAMES.map((name, at) => ({ name, count: 260 + 317 * at, size: at % 3 ? 0 : 12 })),
  });
  // Comes after setInfo, since a timer begun by that call would escape an earlier cancel.
  clock.cancel(gd.fish.timerId);
};
