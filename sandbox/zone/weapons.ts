import type { Cell } from '../../src/config/cm';
import { pay, refit } from './bag';
import { allows } from './forge';
import { sendLogin } from './login';
import type { Moments } from './moments';
import type { Player } from './Player';
import { refuse } from './refuse';
import type { Handlers } from './Session';
import { forgetSkills } from './settings';

declare module './Character' {
  interface Character {
    /** Active slots of weapon souls and pieces of soul vessels; the sword soul, the aura and whether it is hidden, ranks of tracks. */
    souls?: Record<number, number[]>;
    vessels?: number[];
    swordSoul?: number;
    aura?: { level: number; state: number };
    trackRanks?: Record<number, number>;
    /** The divine seal. */
    seal?: { lv: number; point: number };
    /** Changes of career that are left. */
    careerChanges?: number;
  }
}

interface Step {
  id?: number;
  cost?: Cell;
  condition?: Cell;
}
type Steps = Record<number, Step | undefined>;

const CHANGES = 3;
const stepsOf = (player: Player, table: string): Record<number, Steps> => player.zone.content.tables[table] as Record<number, Steps>;
const paid = (player: Player, step: Step | undefined): boolean => !!step && allows(player, step.condition) && pay(player, step.cost ?? '');

function sendSouls(player: Player): void {
  const souls = Object.entries(player.character.souls ?? {});
  player.send(
    207007,
    souls.map(([type, activeList]) => ({ type: Number(type), activeList })),
  );
}
const auraOf = ({ character }: Player) => (character.aura ??= { level: 0, state: 0 });
const sendRanks = (player: Player) =>
  player.send(
    207009,
    Object.entries(player.character.trackRanks ?? {}).map(([type, lv]) => ({ type: Number(type), lv })),
  );
const sendCareer = (player: Player) => player.send(8054, { leftConvertCount: player.character.careerChanges ?? CHANGES, cdEndTime: 0 });

const sealOf = ({ character }: Player) => (character.seal ??= { lv: 0, point: 0 });
/** Points for the divine seal, from an item. */
export function gainSeal(player: Player, points: number): void {
  sealOf(player).point += points;
  player.send(328002, sealOf(player));
}

function sendWeapons(player: Player): void {
  const { vessels = [], swordSoul = 0 } = player.character;
  sendSouls(player);
  sendRanks(player);
  player.send(200002, swordSoul);
  player.send(13043, vessels);
  player.send(214002, auraOf(player));
  player.send(328002, sealOf(player));
}

export const weaponHandlers: Handlers = {
  207008(player, [slot, soul]: [number, number]) {
    const active = ((player.character.souls ??= {})[soul] ??= []);
    if (active.includes(slot) || !paid(player, stepsOf(player, 'binghun')[soul]?.[slot])) return;
    active.push(slot);
    sendSouls(player);
  },
  207010(player, [type]: [number]) {
    const ranks = (player.character.trackRanks ??= {});
    const next = stepsOf(player, 'fashengm')[type]?.[(ranks[type] ?? 0) + 1];
    if (!next || !allows(player, next.condition)) return;
    ranks[type] = (ranks[type] ?? 0) + 1;
    sendRanks(player);
  },
  200001(player) {
    const { character } = player;
    const level = (character.swordSoul ?? 0) + 1;
    if (!paid(player, (player.zone.content.tables.shenbao as Steps)[level])) return;
    character.swordSoul = level;
    player.send(200002, level);
    player.world.tellAll(player, 200003, { lid: player.lid, level });
  },
  328001(player) {
    const seal = sealOf(player);
    const next = (player.zone.content.tables.shenyin as Record<number, { number: number; showcondition: Cell; cost: Cell }>)[seal.lv + 1];
    if (next && seal.point < next.number) return refuse(player, '神印点数不足');
    if (!next || !paid(player, { cost: next.cost, condition: next.showcondition })) return;
    Object.assign(seal, { lv: seal.lv + 1, point: seal.point - next.number });
    player.send(328002, seal);
  },
  214001(player) {
    const aura = auraOf(player);
    if (!paid(player, (player.zone.content.tables.huashen as Steps)[aura.level + 1])) return;
    Object.assign(aura, { level: aura.level + 1, state: 1 });
    player.send(214002, aura);
  },
  214003(player, [state]: [number]) {
    auraOf(player).state = state;
    player.send(214002, auraOf(player));
  },
  13042(player, [id]: [number]) {
    const vessels = (player.character.vessels ??= []);
    const piece = Object.values(stepsOf(player, 'hunqi'))
      .flatMap(pieces => Object.values(pieces))
      .find(one => one?.id === id);
    if (vessels.includes(id) || !paid(player, piece)) return;
    vessels.push(id);
    player.send(13043, vessels);
  },
  8053: sendCareer,
  8052(player, [career]: [number]) {
    const { character } = player;
    const left = character.careerChanges ?? CHANGES;
    if (left <= 0 || career === character.career || ![1, 2, 3].includes(career)) return;
    Object.assign(character, { career, careerChanges: left - 1 });
    forgetSkills(player.zone.content, character);
    refit(player);
    player.refresh();
    // What a role can do, wear and be called hangs on its career: it is told anew, as after a lost line.
    sendLogin(player);
    player.world.look(player, true);
    sendCareer(player);
  },
};

export const weaponsMoments: Moments = { logsIn: sendWeapons };
