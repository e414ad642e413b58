import { FromBean } from '../beans';
import { defineModel } from '../defineModel';
import { arr, list, opt, rec } from '../schema';

/** A fragment of a divine weapon. */
const ShenBingFragmentBean = rec({
  index: 'v',
  itemId: 'v',
  equipId: 'L',
  fromBean: opt(FromBean),
  shenBingIndex: 'v',
  experienceValue: 'v',
  lv: 'v',
});

/** Divine weapons and their fragments. The requests 2 to 8 are ours. */
export const ShenbingModel = defineModel('ShenbingModel', 89, {
  in: {
    89001: { shenBingList: list({ index: 'v', isUse: 'b', power: 'L', fragmentList: list(ShenBingFragmentBean) }), powerHistory: 'L' },
    89004: { index: 'v', isUse: 'b', powerHistory: 'L', powerCurrent: 'L' },
    89007: { index: 'v', power: 'L', fragmentInfo: opt(ShenBingFragmentBean) },
    89009: { shenBingId: 'v', fragmentInfo: opt(ShenBingFragmentBean) },
    89010: 'v',
    89011: list({ equipId: 'L', experienceValue: 'v', lv: 'v' }),
    89014: { index: 'v', power: 'L', fragmentInfo: list(ShenBingFragmentBean) },
  },
  out: {
    2: ['v'], // weapon id
    3: ['v'], // weapon id
    5: ['v', 'v', 'v', 'L'], // weapon id, slot, item id, lid
    6: ['v', 'v'], // takes a part off, into the bag: weapon id, slot
    8: [arr('L'), 'v', 'v', 'L'], // feeds a part, which uses the materials up as whole stacks: their lids, weapon id, slot, lid of the part
    12: ['v'], // weapon row id
    13: ['v'], // weapon row id
  },
});
