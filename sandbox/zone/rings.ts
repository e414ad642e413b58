import type { Cell } from '../../src/config/cm';
import { MISSING } from '../content/features/rings';
import { pay } from './bag';
import type { Moments } from './moments';
import type { Player } from './Player';
import type { Handlers } from './Session';

interface Blessed {
  id: number;
  shown: number;
  count: number;
}
declare module './Character' {
  interface Character {
    /** The ring of light with its amplification, and the footprints. */
    ring?: Blessed;
    ringBoost?: number;
    prints?: Blessed;
  }
}
interface Level {
  group: number;
  cost?: Cell;
  costValue?: number;
}

const BLESSING = 20;
const FIRST = { ring: 8001, prints: 1 } as const;
const TABLES = { ring: 'ring', prints: 'zuji' } as const;
type Kind = keyof typeof FIRST;

const levelsOf = ({ zone }: Player, kind: Kind) => zone.content.tables[TABLES[kind]] as Record<number, Level>;
/** Other looks can be chosen from the second stage on. */
const canChoose = (player: Player, kind: Kind, id: number): boolean => (levelsOf(player, kind)[id]?.group ?? 0) > 1;

function tell(player: Player, kind: Kind, atLogin = false): void {
  const { id = 0, shown = 0, count = 0 } = player.character[kind] ?? {};
  const common = { illusionId: shown, blessingValue: count, canActivity: canChoose(player, kind, id) };
  const ring = { fightValue: 0, wingBean: { wingId: id, danNum: 0, ...common } };
  const prints = { fightValue: 0, footmarkBean: { footmarkId: id, ...common } };
  if (kind === 'ring') player.send(...((atLogin ? [18001, ring] : [18005, { ...ring, from: 1 }]) as [18001, never]));
  else player.send(...((atLogin ? [198001, prints] : [198004, { ...prints, from: 1 }]) as [198001, never]));
}

function sendRings(player: Player): void {
  for (const kind of ['ring', 'prints'] as const) tell(player, kind, true);
  player.send(18014, { probability: 0, level: player.character.ringBoost ?? 0 });
}

/** Adds some blessing; a full measure of it is a level. */
function bless(player: Player, kind: Kind, buys: boolean): void {
  const state = (player.character[kind] ??= { id: FIRST[kind], shown: FIRST[kind], count: 0 });
  const row = levelsOf(player, kind)[state.id];
  if (!row?.costValue) return;
  if (!pay(player, row.cost) && !(buys && pay(player, `${MISSING.itemId}#${MISSING.price}`))) return;
  state.count += BLESSING;
  if (state.count >= row.costValue) Object.assign(state, { id: state.id + 1, shown: state.id + 1, count: 0 });
  tell(player, kind);
}
function choose(player: Player, kind: Kind, id: number): void {
  const state = player.character[kind];
  if (!state || id > state.id || !canChoose(player, kind, state.id)) return;
  state.shown = id;
  tell(player, kind);
}

export const ringHandlers: Handlers = {
  18004: (player, [buys]: [boolean]) => bless(player, 'ring', buys),
  18013: (player, [id]: [number]) => choose(player, 'ring', id),
  18015(player) {
    const level = (player.character.ringBoost ?? 0) + 1;
    const next = (player.zone.content.tables.ringzengfu as Record<number, { cost: Cell; probability1: number }>)[level];
    if (!next || !pay(player, next.cost)) return;
    if (Math.random() * 10_000 < next.probability1) player.character.ringBoost = level;
    player.send(18014, { probability: 0, level: player.character.ringBoost ?? 0 });
  },
  198003: (player, [buys]: [number]) => bless(player, 'prints', buys > 0),
  198005: (player, [id]: [number]) => choose(player, 'prints', id),
};

export const ringsMoments: Moments = { logsIn: sendRings };
