import { defineControl, notif, notifWith } from '../../control/defineControl';
import { gd } from '../../core/live';
import type { In } from '../../net/records';

/** The stores. */
export const StoreControl = defineControl('StoreControl', {
  16003: r => gd.store.updateStore(r),
  16004: r => gd.store.changeStore(r),
  16006: r => gd.store.changeStore2(r),
  16010: [
    (bargain: In<16010>) => bargain && (gd.store.storeBargain[bargain.storeId] = bargain.price),
    notifWith('store', 'bargain'),
    notif('angler', 'hints'),
  ],
  16012: r => gd.store.updataStoreBargain(r),
  16014: r => gd.store.updaterefreshCount(r),
});
