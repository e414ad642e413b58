import type { Zone } from './Zone';

/** Tells everybody something, in the words that the content has for it. */
export function announce(zone: Zone, id: number, ...values: (string | number)[]): void {
  for (const player of zone.online) player.send(6002, [id, ...values].map(String));
}
