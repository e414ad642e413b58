import { defineModel } from '../defineModel';
import { arr, list, opt } from '../schema';

/** God-slaying equipment. */
export const KillgodModel = defineModel('KillgodModel', 187, {
  in: {
    187001: opt({
      equipIndex: 'v',
      changeEquip: opt({
        index: 'v',
        lid: 'L',
        itemId: 'v',
        time: 'v',
        bind: 'y',
        extraType: arr('y'),
        extraValue: arr('v'),
        fromBean: opt({ type: 'v', params: arr('s') }),
      }),
    }),
    187002: list({
      index: 'v',
      lid: 'L',
      itemId: 'v',
      time: 'v',
      bind: 'y',
      extraType: arr('y'),
      extraValue: arr('v'),
      fromBean: opt({ type: 'v', params: arr('s') }),
    }),
  },
  out: {},
});
