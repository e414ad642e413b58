import { defineControl, notif } from '../../control/defineControl';
import { gd } from '../../core/live';

/** The stores. */
export const StoreControl = defineControl('StoreControl', {
  16003: r => gd.store.updateStore(r),
  16004: r => gd.store.changeStore(r),
  16006: r => gd.store.changeStore2(r),
  16010: [r => gd.store.setBargain(r), notif('angler', 'hints')],
  16012: r => gd.store.updataStoreBargain(r),
  16014: r => gd.store.updaterefreshCount(r),
});
