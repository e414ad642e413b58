import { pay } from './bag';
import type { Moments } from './moments';
import type { Player } from './Player';
import type { Handlers } from './Session';

declare module './Character' {
  interface Character {
    /** The level of fate, and the fate that was chosen for each kind with the day of the choice. */
    fate?: { level: number; chosen: Record<number, { id: number; day: number }> };
  }
}

const LEVELS = 422_013;
const KINDS = [1, 2, 3];

const fateOf = ({ character }: Player) => (character.fate ??= { level: 0, chosen: {} });

function tell(player: Player): void {
  const { level, chosen } = fateOf(player);
  const today = player.zone.midnight;
  const beanList = KINDS.map(type => ({ type, count: Number(chosen[type]?.day === today), cfgId: chosen[type]?.id ?? 0 }));
  player.send(8093, { level, beanList });
}

export const fateHandlers: Handlers = {
  8094: tell,
  8095(player) {
    const fate = fateOf(player);
    const [highest, cost] = String((player.zone.content.tables.global[LEVELS] as { value: string }).value).split('|');
    if (fate.level >= Number(highest) || !pay(player, cost)) return;
    fate.level++;
    tell(player);
  },
  /** Chooses a fate for its kind: once a day. */
  8096(player, [id]: [number]) {
    const { chosen } = fateOf(player);
    const kinds = player.zone.content.tables.mingge as Record<number, Record<number, { id: number }>>;
    const kind = KINDS.find(one => Object.values(kinds[one] ?? {}).some(fate => fate.id === id));
    if (!kind || chosen[kind]?.day === player.zone.midnight) return;
    chosen[kind] = { id, day: player.zone.midnight };
    tell(player);
  },
};

export const fateMoments: Moments = { logsIn: tell };
