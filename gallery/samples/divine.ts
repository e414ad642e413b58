/*
 * Stages ShenbingPanel and the divine windows on one made-up state. The function raise fills
 * gd.shenbing and gd.bag; a sample or scene either calls it before opening its window or hands it
 * to pageScene as the setup. The pieces are then looked up with partsOf, so a lookup made before
 * raise would not find this state.
 */
import { gd } from '../../src/core/live';
import { partsOf } from '../../src/equip/divine/pieces';
import { ShenbingPanel } from '../../src/equip/divine/ShenbingPanel';
import { divineExchange, divineSkillTip, divineStrengthening, divineTip } from '../../src/equip/doors';
import { Long } from '../../src/net/Long';
import { samples, scenes } from '../game';
import { pageScene } from '../props';

const SLOTS = [71, 72, 73, 74, 75];
/**
 * Ids are derived from slot and step: slot 71 at step 5 gives itemId 71005 and equipId 715. Steps
 * must stay below 10, or the equipIds of neighbouring slots would collide.
 */
const part = (index: number, step: number, lv = 0) => ({
  index,
  itemId: index * 1000 + step,
  equipId: new Long(index * 10 + step, 0),
  fromBean: null,
  shenBingIndex: 0,
  experienceValue: lv ? 45 : 6,
  lv,
});

/** Two whole beasts, of which one is deployed, and one that lacks parts; the bag holds some more. */
function raise(): void {
  // The step differs from weapon to weapon, which keeps the equipIds apart: slot 71 is 715 in the
  // first, 713 in the second and 712 in the third.
  const whole = (step: number, lv: number) => SLOTS.map(slot => part(slot, step, lv));
  const power = Long.Zero;
  gd.shenbing.sbLimitFunc(3);
  gd.shenbing.setInfo({
    powerHistory: power,
    shenBingList: [
      { index: 1, isUse: true, power, fragmentList: whole(5, 2) },
      { index: 2, isUse: false, power, fragmentList: whole(3, 0) },
      { index: 3, isUse: false, power, fragmentList: [part(71, 2), part(73, 4)] },
    ],
  });
  // Repeats the level and experience of the first weapon's pieces under the same equipIds, so both
  // tellings have to be changed together.
  gd.shenbing.sbStrengInfoFunc(SLOTS.map(slot => ({ equipId: part(slot, 5).equipId, experienceValue: 45, lv: 2 })));
  // Slot 73 is left out on purpose of the scene in which nothing fits. Slots 71 and 72 come twice
  // with different itemIds, as 71001 and 71006 for 71.
  const held = [71, 72, 72, 74, 75, 71].map((slot, i) => ({
    itemId: slot * 1000 + 1 + i,
    lid: new Long(900 + i, 0),
    count: 1,
    gridIndex: i,
  }));
  gd.bag.equipList = held;
  gd.bag.itemList = [{ itemId: 4_003_018, lid: new Long(890, 0), count: 12, gridIndex: 9 }, ...held];
}

scenes['divine weapons'] = pageScene(ShenbingPanel, undefined, raise);
/** One that rests and lacks parts: what fits is told in its slots. */
scenes['divine weapon with empty slots'] = pageScene(ShenbingPanel, undefined, () => {
  raise();
  // Has to follow raise, which writes the entry this replaces. The zbDic is the very object of
  // weapon 3, with pieces in slots 71 and 73 only.
  gd.shenbing.allSBInfo[1] = { isUse: false, zbDic: gd.shenbing.allSBInfo[3]!.zbDic };
});

samples[440] = () => {
  raise();
  divineStrengthening.open(partsOf(1)[0]!);
};
samples[441] = () => {
  raise();
  divineTip.open(partsOf(1)[0]!);
};
samples[442] = () => {
  raise();
  divineSkillTip.open({ skillid: 2, sbId: 1 });
};
samples[496] = () => {
  raise();
  const [, claw] = partsOf(1);
  divineExchange.open({ sbid: 1, index: claw!.pos });
};

/** The same windows in other states. */
const states = {
  'divine suit of a weapon at rest': () => divineSkillTip.open({ skillid: 1, sbId: 2 }),
  'divine suit in percent': () => divineSkillTip.open({ skillid: 3, sbId: 1 }),
  'divine piece of an incomplete weapon': () => divineTip.open(partsOf(3)[0]!),
  'divine slot that nothing fits': () => divineExchange.open({ sbid: 6, index: 73 }),
  'divine piece at its highest level': () =>
    divineStrengthening.open({ ...partsOf(2)[0]!, bean: Object.assign(partsOf(2)[0]!.bean!, { lv: 10 }) }),
};
// The state is raised inside the scene, before open runs; partsOf is called within those
// functions, so it reads fresh pieces each time.
for (const [name, open] of Object.entries(states))
  scenes[name] = () => {
    raise();
    open();
  };
