import { FromBean } from '../beans';
import { defineModel } from '../defineModel';
import { arr, list, opt, rec } from '../schema';

const EquipItemBean = rec({
  index: 'v',
  lid: 'L',
  itemId: 'v',
  time: 'v',
  bind: 'y',
  extraType: arr('y'),
  extraValue: arr('v'),
  fromBean: opt(FromBean),
});

/** God-slaying equipment. */
export const KillgodModel = defineModel('KillgodModel', 187, {
  in: {
    187001: opt({ equipIndex: 'v', changeEquip: opt(EquipItemBean) }),
    187002: list(EquipItemBean),
  },
  out: {},
});
