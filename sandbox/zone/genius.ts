import { splitNum } from '../../src/config/split';
import { pay } from './bag';
import type { Moments } from './moments';
import type { Player } from './Player';
import type { Handlers } from './Session';

declare module './Character' {
  interface Character {
    /** The sixteen talents: their level, the free points, and the level of each node. */
    genius?: { level: number; points: number; nodes: Record<number, number> };
  }
}

const EXPERIENCE = 8001;
const ENDLESS = 16;
const POINTS = 2;

interface Row {
  group: number;
  level: number;
  cls: number;
  cost?: number;
  condition?: string;
}

const geniusOf = ({ character }: Player) => (character.genius ??= { level: 0, points: 0, nodes: {} });
const tellLevel = (player: Player): void => {
  const { level, points } = geniusOf(player);
  player.send(230002, { geniusCount: points, geniusLevel: level, geniusExp: 0 });
};

function sendGenius(player: Player): void {
  tellLevel(player);
  player.send(
    230004,
    Object.entries(geniusOf(player).nodes).map(([group, level]) => ({ sId: 0, group: Number(group), level })),
  );
}

export const geniusHandlers: Handlers = {
  230001(player) {
    const genius = geniusOf(player);
    const { upgrade } = player.zone.content.tables.talentLevel[genius.level] as { upgrade?: number };
    if (!upgrade || !pay(player, `${EXPERIENCE}#${upgrade}`)) return;
    genius.level++;
    genius.points += POINTS;
    tellLevel(player);
  },
  /** Learns a node or raises it, behind what it needs. */
  230003(player, [node]: [number]) {
    const genius = geniusOf(player);
    const ids = player.zone.content.tables.talentIds as Record<number, Row>;
    const rows = Object.values(ids).filter(({ cls, group }) => cls === player.character.career && group === node);
    const level = genius.nodes[node] ?? 0;
    const [now, next] = [0, 1].map(step => rows.find(row => row.level === (node === ENDLESS ? step : level + step)));
    const isOpen = splitNum(next?.condition, '&').every(id => (genius.nodes[ids[id]!.group] ?? 0) >= ids[id]!.level);
    if (!now || !next || !isOpen || genius.points < (now.cost ?? 0)) return;
    genius.points -= now.cost ?? 0;
    genius.nodes[node] = level + 1;
    player.send(230005, { sId: 0, group: node, level: level + 1 });
    tellLevel(player);
  },
};

export const geniusMoments: Moments = { logsIn: sendGenius };
