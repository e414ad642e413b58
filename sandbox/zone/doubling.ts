import type { Moments } from './moments';
import type { Player } from './Player';
import { refuse } from './refuse';
import type { Handlers } from './Session';

declare module './Character' {
  interface Character {
    /** Groups of bosses and of maps where a fight takes two attempts and pays twice. */
    doubled?: number[];
    doubledMaps?: number[];
  }
}

type Kind = 'doubled' | 'doubledMaps';
/** What is no group of the tables. Everybody may merge his attempts on the bosses of the world. */
export const Group = { personal: 0, demons: -2, world: -3 } as const;
/** Each page looks at an attribute of its own; the tier of the sponsors that allows it brings them all. */
const PRIVILEGE = 1017;

const mayDouble = ({ attributes }: Player, group: number | undefined): boolean => group === Group.world || !!attributes[PRIVILEGE];

/** How many of the attempts that are left a fight takes: so often it pays. */
export function attemptsFor(player: Player, kind: Kind, group: number | undefined, left: number): number {
  const isDoubled = mayDouble(player, group) && player.character[kind]?.some(one => one === group);
  return Math.min(left, isDoubled ? 2 : 1);
}

export function switchDouble(player: Player, kind: Kind, group: number): void {
  const { [kind]: groups = [] } = player.character;
  if (!mayDouble(player, group)) return refuse(player, '激活第三档赞助后可双倍挑战');
  player.character[kind] = groups.includes(group) ? groups.filter(one => one !== group) : [...groups, group];
  sendDoubled(player);
}

function sendDoubled(player: Player): void {
  const { doubled = [], doubledMaps = [] } = player.character;
  player.send(162011, doubled);
  player.send(73052, doubledMaps);
}

export const doublingHandlers: Handlers = {
  73051: (player, [group]: [number]) => switchDouble(player, 'doubledMaps', group),
  162012: (player, [group]: [number]) => switchDouble(player, 'doubled', group),
};

export const doublingMoments: Moments = { logsIn: sendDoubled };
