import { defineModel } from '../defineModel';
import { arr, list, opt } from '../schema';

/** Divine weapons and their fragments. The requests 2 to 8 are ours. */
export const ShenbingModel = defineModel('ShenbingModel', 89, {
  in: {
    89001: {
      shenBingList: list({
        index: 'v',
        isUse: 'b',
        power: 'L',
        fragmentList: list({
          index: 'v',
          itemId: 'v',
          equipId: 'L',
          fromBean: opt({ type: 'v', params: arr('s') }),
          shenBingIndex: 'v',
          experienceValue: 'v',
          lv: 'v',
        }),
      }),
      powerHistory: 'L',
    },
    89004: { index: 'v', isUse: 'b', powerHistory: 'L', powerCurrent: 'L' },
    89007: {
      index: 'v',
      power: 'L',
      fragmentInfo: opt({
        index: 'v',
        itemId: 'v',
        equipId: 'L',
        fromBean: opt({ type: 'v', params: arr('s') }),
        shenBingIndex: 'v',
        experienceValue: 'v',
        lv: 'v',
      }),
    },
    89009: {
      shenBingId: 'v',
      fragmentInfo: opt({
        index: 'v',
        itemId: 'v',
        equipId: 'L',
        fromBean: opt({ type: 'v', params: arr('s') }),
        shenBingIndex: 'v',
        experienceValue: 'v',
        lv: 'v',
      }),
    },
    89010: 'v',
    89011: list({ equipId: 'L', experienceValue: 'v', lv: 'v' }),
    89014: {
      index: 'v',
      power: 'L',
      fragmentInfo: list({
        index: 'v',
        itemId: 'v',
        equipId: 'L',
        fromBean: opt({ type: 'v', params: arr('s') }),
        shenBingIndex: 'v',
        experienceValue: 'v',
        lv: 'v',
      }),
    },
  },
  out: {
    2: ['v'], // weapon id
    3: ['v'], // weapon id
    5: ['v', 'v', 'v', 'L'], // weapon id, slot, item id, lid
    6: ['v', 'v'], // weapon id, slot
    8: [arr('L'), 'v', 'v', 'L'], // lids of the materials, weapon id, slot, lid of the part
    12: ['v'], // weapon row id
    13: ['v'], // weapon row id
  },
});
