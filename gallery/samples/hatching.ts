/*
 * Sets up egg platforms and beast cards in the laying state, then opens the windows that show
 * them. Times are in seconds of the server clock, worked out when a sample starts, so the
 * countdowns begin at the same length each time.
 */
import { hubPage } from '../../src/core/doors';
import { gd, uim } from '../../src/core/live';
import { eggWays, moreEggs } from '../../src/dungeon/doors';
import { clock } from '../../src/engine/clock';
import { DateUtil } from '../../src/util/DateUtil';
import { samples, scenes } from '../game';
import { item } from '../props';

/** Three platforms stand open: one is busy, one has brought something, one is free. */
function hatch(): void {
  const [green, red] = [item('青玉胚'), item('赤玉胚')];
  const now = Math.floor(DateUtil.serverNow() / 1000);
  gd.layeggs.setLayEggsInfo([
    { queue: [red, green, red], reward: [], completionTime: now + 1840 },
    { queue: [green], reward: [{ itemId: item('灵羽'), count: 3 }], completionTime: now + 45 },
    { queue: [], reward: [], completionTime: 0 },
  ]);
  // Stopped after the platforms are filled in, so the pending timer cannot fire into the sample.
  clock.cancel(gd.layeggs.timerId);
}
samples[556] = () => {
  hatch();
};
/** The cards of the first kind; the last of them is still missing. */
scenes['illustrations of beasts'] = () => {
  const names = ['青岚灵狐', '断崖白虎', '月下玉兔', '松间熊猫', '千年九尾赤炎灵狐', '寒潭水蛟'];
  const cards = names.map((banner, at) => ({ banner, show: ['fox', 'tiger', 'rabbit', 'panda', 'fox', 'sea-dragon'][at]! }));
  // Five cards are of type 1 and the sixth of type 2; the fifth has level 0, which makes it the
  // missing one.
  gd.layeggs.initIllustration(
    cards.map((card, at) => ({ ...card, id: at + 1, level: [10, 3, 1, 2, 0, 0][at]!, type: at < 5 ? 1 : 2, cost: `${item('灵羽')}#6` })),
  );
  uim.show(556, hubPage.tell(undefined, 1));
};
samples[563] = () => {
  hatch();
  moreEggs.open(1);
};
samples[575] = () => eggWays.open(4598, 3);
