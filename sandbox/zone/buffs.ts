import type { Body } from './Body';
import type { Player } from './Player';
import type { World } from './World';

/** What skills leave behind, by the rows of `buff`. */
export const Buff = { guarded: 502, slowed: 503, rooted: 504 } as const;

/** Until when each buff lasts, in milliseconds since 1970. */
export type Buffs = Map<number, number>;

type Bearer = Body & { readonly world: World; readonly buffs: Buffs };

/** Gives a fighter a buff; who sees it sees its effect until it ends. */
export function give(bearer: Bearer, [buffId, seconds]: readonly [number, number], now: number): void {
  const end = now + seconds * 1000;
  bearer.buffs.set(buffId, end);
  const record = { lid: bearer.lid, bid: buffId, buffId, endTime: Math.round(end / 1000), buffCdEndTime: 0, param: '' };
  bearer.world.tellAll(bearer as Bearer | Player, 70002, record);
}

export const has = ({ buffs }: Bearer, buffId: number, now: number): boolean => (buffs.get(buffId) ?? 0) > now;
