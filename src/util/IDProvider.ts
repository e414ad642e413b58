import { Long } from '../net/Long';

let last = 0;

export const IDProvider = {
  /** An id for an entity that only this client knows. The server's ids are above 0, so these are below. */
  getEntityInsID: (): Long => Long.createLongFromNumber(--last),
};
