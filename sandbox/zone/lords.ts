import type { Monster } from './Monster';

/** The lord of the guilds can't be hurt for some seconds whenever it has lost a quarter of its life. */
const FIELD = 1312;
const SECONDS = 8;
const guarded = new WeakMap<object, number>();

export const isGuarded = (one: object, now: number): boolean => now < (guarded.get(one) ?? 0);

/** A monster has been hurt; `before` is the life that it had. */
export function guardLord(lord: Monster, before: number, now: number): void {
  const quarter = (hp: number): number => Math.ceil((4 * hp) / lord.facts.hp);
  if (lord.world.id !== FIELD || lord.hp <= 0 || quarter(before) === quarter(lord.hp)) return;
  guarded.set(lord, now + 1000 * SECONDS);
  for (const player of lord.world.players) player.send(157004, SECONDS);
}
