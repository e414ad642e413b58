import type { Monster } from './Monster';
import type { Player } from './Player';
import type { World } from './World';
import type { Zone } from './Zone';

/** What the zone tells the files of this folder. They take part with what they export as `…Moments`. */
interface Happening {
  /** Somebody logs in, also after a lost connection: he hears what he has before the world shows. */
  logsIn(player: Player): void;
  /** The same once his client knows who he is. */
  isIn(player: Player): void;
  /** Somebody comes into the game, not only back to it. */
  enters(player: Player): void;
  /** Somebody's connection is lost, or another one takes its place. */
  breaksOff(player: Player): void;
  /** He hasn't come back for so long that he stands on no map any more. */
  vanishes(player: Player): void;
  /** Somebody stands on a map, or stands there again after a lost connection: he hears what goes on. */
  arrives(player: Player): void;
  /** Time goes on for a map and who is there. */
  passes(world: World, now: number): void;
  /** A minute has passed for the zone, whether anybody is there or not. */
  goesOn(zone: Zone): void;
  /** Somebody has hurt a boss. */
  hurts(player: Player, boss: Monster, hurt: number): void;
  /** Somebody has struck the last blow, or gathered what grew there. */
  slays(player: Player, monster: Monster): void;
  /** One whom the zone plays has struck down another one. */
  fells(one: Monster, other: Monster): void;
  /** Somebody was beaten, or the time of his instance is over: whoever takes it for the end of a match has him stand up again. */
  loses(player: Player): void;
  /** Somebody has reached a new level. */
  rises(player: Player): void;
  /** Somebody has hired an assistant, and has more attempts from now on. */
  hires(player: Player): void;
}
export type Moments = Partial<Happening>;

const parts: Moments[] = [];
export const takePart = (moments: Moments): void => void parts.push(moments);

export function happens<Moment extends keyof Happening>(moment: Moment, ...told: Parameters<Happening[Moment]>): void {
  for (const part of parts) (part[moment] as ((...told: unknown[]) => void) | undefined)?.(...told);
}
