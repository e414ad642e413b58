import { pay } from './bag';
import type { Monster } from './Monster';
import type { Player } from './Player';
import { refuse } from './refuse';
import type { Handlers } from './Session';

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

/** Each inspiration adds so many percent to the blows of its buyer while he stays there. Each currency buys only so many. */
const INSPIRATION = { strength: 10, most: 5 } as const;
const inspired = new WeakMap<Player, { world: Player['world']; bought: [gold: number, diamond: number] }>();
const boughtBy = (player: Player): [number, number] => {
  const known = inspired.get(player);
  return known?.world === player.world ? known.bought : [0, 0];
};
export const spiritOf = (player: Player): number => 100 + INSPIRATION.strength * boughtBy(player).reduce((sum, count) => sum + count);

export const lordHandlers: Handlers = {
  /** Buys an inspiration in one of two currencies. */
  73039(player, [currency]: [number]) {
    const row = (player.zone.content.tables.guwu as Record<number, { gold: string; diamond: string }>)[player.world.id];
    const bought = boughtBy(player);
    if (!row || ![1, 2].includes(currency)) return refuse(player, '这里不能鼓舞');
    if (bought[currency - 1]! >= INSPIRATION.most) return refuse(player, '鼓舞次数已用完');
    if (!pay(player, currency === 1 ? row.gold : row.diamond)) return;
    bought[currency - 1]!++;
    inspired.set(player, { world: player.world, bought });
    player.send(73041, { goldCount: bought[0], yuanBaoCount: bought[1] });
    player.send(7001, `士气高涨，伤害提升${spiritOf(player) - 100}%`);
  },
};
