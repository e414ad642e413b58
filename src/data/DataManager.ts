import { featured } from '../core/features';
import { goLive } from '../core/live';
import type { Gd } from './gd';
import { pendingStore } from './pendingStore';
import { storeTable } from './storeTable';

/** Creates every data store, once a run. */
export class DataManager {
  static readonly Instance = new DataManager();

  /** Fills `gd`. A store's constructor sets its own defaults only: nothing else stands yet. */
  init(): void {
    const classes = featured('stores');
    const stores = storeTable.map(([field, className]) => [field, new (classes[field] ?? pendingStore(className))()]);
    goLive({ gd: Object.fromEntries(stores) as Gd });
  }
}
