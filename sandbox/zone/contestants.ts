import { SPOILS } from '../content/features/showdowns';
import { unpack } from './bag';
import { type Match, sumOf } from './matches';

/** Whom the zone plays in the battles between servers. */
export const HEROES = ['一剑霜寒', '月下听蝉', '山中人', '不系舟', '陆听澜'];
/** What a rival who has fallen brings. */
export const POINTS = 20;

export const scoreOf = (match: Match): number => POINTS * sumOf(match, 'kills');
/** Whoever strikes the hero down has reached the full score. */
export const theirScore = (match: Match): number => POINTS * HEROES.length * sumOf(match, 'falls');

/** Pays the spoils of a victory. */
export function payFor(match: Match, won: boolean): void {
  for (const player of match.fighters.keys()) if (won) unpack(player, SPOILS);
}
