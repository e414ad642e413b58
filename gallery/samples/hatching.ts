import { gd } from '../../src/core/live';
import { UIData } from '../../src/core/UIData';
import { clock } from '../../src/engine/clock';
import { DateUtil } from '../../src/util/DateUtil';
import { samples } from '../game';
import { item } from './items';

/** Three platforms stand open: one is busy, one has brought something, one is free. */
function hatch(): void {
  const [green, red] = [item('青玉胚'), item('赤玉胚')];
  const now = Math.floor(DateUtil.serverNow() / 1000);
  gd.layeggs.setLayEggsInfo([
    { queue: [red, green, red], reward: [], completionTime: now + 1840 },
    { queue: [green], reward: [{ itemId: item('灵羽'), count: 3 }], completionTime: now + 45 },
    { queue: [], reward: [], completionTime: 0 },
  ]);
  clock.cancel(gd.layeggs.timerId);
}
samples[556] = () => {
  hatch();
  return new UIData();
};
samples[563] = () => {
  hatch();
  return new UIData(1);
};
samples[575] = () => new UIData(4598, 3);
