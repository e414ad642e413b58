import type { DataBase } from './DataBase';

/** For tests and samples that have no zone: a store tells what a message of the zone would let it tell. */
export function letTell<Store extends DataBase>(store: Store, name: Store['news'][number], data?: unknown): void {
  store.sendNotif(name, data);
}
