import type { Cell } from '../../src/config/cm';
import { pay } from './bag';
import { allows } from './forge';
import type { Moments } from './moments';
import type { Player } from './Player';
import type { Handlers } from './Session';

interface Level {
  cost?: Cell;
  cost2?: Cell;
  limit2?: number;
  condition?: Cell;
}
interface Tier {
  item1?: Cell;
  item2?: Cell;
  probability1: number;
  probability2: number;
}
type Levels = Record<number, Record<number, Level>>;

declare module './Character' {
  interface Character {
    /** Magic treasures with their stars and the progress to the next one. */
    magic?: Record<number, { lv: number; exp: number }>;
    /** Artefacts with their tiers and the failures since the last success. */
    artefactTiers?: Record<number, { level: number; failCount: number }>;
  }
}

/** What an attempt adds to the progress of a treasure. */
const PROGRESS = 40;

const levelsOf = ({ zone }: Player, type: number) =>
  Object.values(zone.content.tables.faBao_new as Record<number, Levels>).find(group => type in group)?.[type];

function sendMagic(player: Player): void {
  const treasures = Object.entries(player.character.magic ?? {});
  player.send(
    57004,
    treasures.map(([type, treasure]) => ({ type: Number(type), ...treasure })),
  );
}
const tiersOf = ({ character }: Player) => (character.artefactTiers ??= {});
function sendArtefacts(player: Player): void {
  player.send(
    123001,
    Object.entries(tiersOf(player)).map(([type, tier]) => ({ type: Number(type), ...tier })),
  );
}

export const treasureHandlers: Handlers = {
  57005: sendMagic,
  57003(player, [type]: [number]) {
    const treasure = ((player.character.magic ??= {})[type] ??= { lv: 0, exp: 0 });
    const levels = levelsOf(player, type);
    const [now, next] = [levels?.[treasure.lv], levels?.[treasure.lv + 1]];
    if (!now || !next || !allows(player, next.condition) || !pay(player, now.limit2 ? now.cost2 : now.cost)) return;
    treasure.exp += now.limit2 ? PROGRESS : 0;
    if (treasure.exp >= (now.limit2 ?? 0)) Object.assign(treasure, { lv: treasure.lv + 1, exp: 0 });
    sendMagic(player);
  },
  123002(player, [way, type]: [number, number]) {
    const tier = (tiersOf(player)[type] ??= { level: 0, failCount: 0 });
    const tiers = (player.zone.content.tables.faqi as Record<number, Record<number, Tier>>)[type];
    const now = tiers?.[tier.level];
    if (!now || !tiers[tier.level + 1] || !pay(player, way === 1 ? now.item1 : now.item2)) return;
    const result = Math.random() * 10_000 < now.probability1 + now.probability2 * tier.failCount;
    if (result) Object.assign(tier, { level: tier.level + 1, failCount: 0 });
    else tier.failCount++;
    player.send(123003, { faqiBean: { type, ...tier }, result });
  },
};

export const treasuresMoments: Moments = { logsIn: sendArtefacts };
