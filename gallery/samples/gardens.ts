/*
 * Stages the garden, asura and trial windows on one state. The function gather builds on descend
 * from the boss samples and adds the cross-server, weekend and pass data; the sample and the
 * scenes run it first and then change or open what they need. The wrapped send3 answers requests
 * for the group of the pass.
 */
import { asuraRewards } from '../../src/boss/doors';
import { rowsOf } from '../../src/config/cm';
import { trialsHub, worldGarden } from '../../src/core/doors';
import { cm, gd } from '../../src/core/live';
import { letTell } from '../../src/data/letTell';
import { clock } from '../../src/engine/clock';
import { ActivityModel } from '../../src/net/modules/ActivityModel';
import { samples, scenes } from '../game';
import { descend } from './bosses';

const PASS = 900_519;
const SATURDAY = 6;

/** Bosses on floors and at the weekend, some of them on their way back, and the pass of those who fight them. */
export function gather(): void {
  descend();
  gd.kuafu.iskuafu = true;
  gd.kuafu.bossList = Array.from({ length: 12 }, (_, at) => ({ sid: at + 12 }));
  Object.assign(gd.serv, { curWeekDay: SATURDAY, openDay: 30 });
  gd.player.SYFYInfo[100] = 260;
  // Covers both cases of the count: an odd param gives 0, an even one 2.
  for (const { id, duplicateType, param } of rowsOf(cm.duplicate))
    if (duplicateType === 95) gd.boss.dupCountData[id] = Number(param) % 2 ? 0 : 2;
  // One state per level of the pass, by position, so it must be as long as the list of levels. The
  // paid states become 2, 1, 1, 1, 0, 0, 0: the first is fixed at 2 and the others are capped at
  // 1.
  const states = [2, 1, 2, 1, 0, 0, 0];
  const levels = rowsOf(cm.milin).filter(({ activityid }) => activityid === PASS);
  gd.activity.KaoshangdDic = {
    [PASS]: Object.fromEntries(
      levels.map(({ id }, at) => [id, { freeRewardState: states[at]!, payRewardState: at ? Math.min(1, states[at]!) : 2, process: 46 }]),
    ),
  };
  gd.activity.buyKaoshangDic = { [PASS]: false };
  gd.angler.xiuLuoRewardHint = true;
}

/** The zone answers by telling how the levels of the pass are. */
const ask = ActivityModel.ins().send3;
ActivityModel.ins().send3 = function (group) {
  ask.call(this, group);
  if (group === cm.activitys[PASS]?.group) clock.after(10, () => gd.activity.tellPass());
};
samples[3024] = () => {
  gather();
};
scenes['rewards of the asura with the pass'] = () => {
  gather();
  // After gather, which sets the pass to not bought.
  gd.activity.buyKaoshangDic = { [PASS]: true };
  asuraRewards.open();
};

/** The pages of the villa. */
for (const [name, tab] of Object.entries({ information: 13, 'ancient city': 5 }))
  scenes[`${name} of the villa`] = () => {
    gather();
    worldGarden.open(null, tab);
  };

scenes['weekend of the holy beasts'] = () => {
  gather();
  trialsHub.open(null, 1);
  // Tells the numbers once more after the window is open.
  clock.after(300, () => letTell(gd.xuanShang, 'numbers'));
};
