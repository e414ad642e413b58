import { addMembers, featured } from '../core/features';
import { goLive } from '../core/live';
import type { Gd } from './gd';

/** Creates every data store, once a run. */
export class DataManager {
  static readonly Instance = new DataManager();

  /** Fills `gd`. A store's constructor sets its own defaults only: nothing else stands yet. */
  init(): void {
    const stores = Object.entries(featured('stores')).map(([field, Store]) => [field, new Store()] as const);
    for (const [field, store] of stores) addMembers(store, field as keyof Gd);
    goLive({ gd: Object.fromEntries(stores) as unknown as Gd });
  }
}
