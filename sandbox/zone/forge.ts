import type { Cell } from '../../src/config/cm';
import type { Content } from '../content/Content';
import { pay } from './bag';
import type { Character } from './Character';
import { gainsOf } from './gains';
import type { Moments } from './moments';
import type { Player } from './Player';
import { refuse } from './refuse';
import type { Handlers } from './Session';

declare module './Character' {
  interface Character {
    forged?: Forged;
  }
}

/** The systems that raise a slot level by level, and their tables by slot and level. */
const TABLES = { strengthen: 'strengthen', refine: 'refines', nirvana: 'niepan', infusion: 'ringlv', awakening: 'awakeStrong' } as const;
type System = keyof typeof TABLES;

/** How far each slot of a role was raised. */
export type Forged = Partial<Record<System, Record<number, number>>>;

interface Step {
  cost?: Cell;
  itemid?: Cell;
  condition?: Cell;
  attribute?: Cell;
  /** In hundredths of a percent; steps without one always succeed. */
  probability?: number;
  chance?: number;
}

const rowOf = ({ tables }: Content, system: System, slot: number, level: number): Step | undefined =>
  system === 'awakening'
    ? (tables.awakeStrong as Record<number, Step>)[level]
    : (tables[TABLES[system]] as Record<number, Record<number, Step>> | undefined)?.[slot]?.[level];

const castRow = ({ tables }: Content, stage: number, itemId: number): Step | undefined =>
  (tables.equipshenzhu[stage] as Record<number, Step> | undefined)?.[itemId];

const pillRow = ({ tables }: Content, pill: number) => (tables.itemdanyao as Record<number, { num: number; attribute: string }>)[pill];

/** What a role's upgrades add: attribute texts for its career. A slot that wears nothing adds nothing. */
export function forgedAttributes(content: Content, { forged = {}, pills = {}, worn, career }: Character): string[] {
  const texts: string[] = [];
  for (const [system, levels] of Object.entries(forged) as [System, Record<number, number>][]) {
    for (const [slot, level] of Object.entries(levels)) {
      const row = rowOf(content, system, Number(slot), level);
      if (worn[Number(slot)] || system === 'infusion') texts.push(gainsOf(row, career));
    }
  }
  for (const { itemId, cast = 0 } of Object.values(worn)) texts.push(gainsOf(castRow(content, cast, itemId), career));
  for (const [pill, count] of Object.entries(pills))
    for (let i = 0; i < count; i++) texts.push(String(pillRow(content, Number(pill))?.attribute ?? ''));
  return texts;
}

/** The level that a condition asks for and that the role hasn't reached; the sample content gates upgrades by nothing else. */
function missingLevel({ character, zone }: Player, condition: Cell): number {
  const row = zone.content.tables.conditions[String(condition)] as { conditionType: number; conditionParam: number } | undefined;
  return row?.conditionType === 1 && character.level < row.conditionParam ? row.conditionParam : 0;
}
export const meets = (player: Player, condition: Cell): boolean => !missingLevel(player, condition);
/** The same for what the player has asked for: he hears what is missing. */
export function allows(player: Player, condition: Cell): boolean {
  const level = missingLevel(player, condition);
  player.unmet = level ? `需要达到${level}级` : '';
  return !level;
}

const levelsOf = ({ character }: Player, system: System) => ((character.forged ??= {})[system] ??= {});

/** Pays for the next level of a slot and answers whether it rose; nothing when it can't be tried. */
function raise(player: Player, system: System, slot: number): boolean | undefined {
  const levels = levelsOf(player, system);
  const next = rowOf(player.zone.content, system, slot, (levels[slot] ?? 0) + 1);
  const isThere = system === 'infusion' || player.character.worn[slot];
  if (next && !isThere) refuse(player, '请先穿戴这个部位的装备');
  if (!next || !isThere || !allows(player, next.condition) || !pay(player, next.cost ?? next.itemid)) return undefined;
  if (Math.random() * 10_000 >= (next.probability ?? next.chance ?? 10_000)) return false;
  levels[slot] = (levels[slot] ?? 0) + 1;
  return true;
}

/** A suit of refined slots counts them all, so the client knows of each. */
const REFINED = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10];

const listed = (player: Player, system: System) =>
  Object.entries(levelsOf(player, system)).map(([slot, level]) => ({ index: Number(slot), level }));

/** The god-casting stages of all pieces that the role has. */
export function sendCast(player: Player): void {
  const { bag, worn } = player.character;
  const cast = [...bag, ...Object.values(worn)].flatMap(({ lid, cast: type }) => (type ? [{ lid, type }] : []));
  player.send(13100, cast);
}

const sendPills = (player: Player): void =>
  player.send(
    10074,
    Object.entries(player.character.pills ?? {}).map(([itemId, count]) => ({ itemId: Number(itemId), count })),
  );

function sendForge(player: Player): void {
  sendPills(player);
  player.send(341001, { slotBeanList: listed(player, 'awakening'), equipBeanList: [] });
  sendCast(player);
  const strengthenList = listed(player, 'strengthen').map(({ index, level }) => ({ index, configId: level, blessingValue: 0 }));
  player.send(12002, { strengthenList, fightValue: 0 });
  const refined = levelsOf(player, 'refine');
  const refineInfoList = REFINED.map(equipSlot => ({ equipSlot, refileLevel: refined[equipSlot] ?? 0 }));
  player.send(55001, { roleType: 1, fightValue: 0, refineInfoList });
  player.send(
    95002,
    listed(player, 'nirvana').map(one => ({ ...one, subType: one.index })),
  );
  player.send(
    13045,
    listed(player, 'infusion').map(({ index, level }) => ({ type: index, level })),
  );
}

export const forgeHandlers: Handlers = {
  12003(player, [slot]: [number]) {
    const rose = raise(player, 'strengthen', slot);
    if (rose === undefined) return;
    const strengthenBean = { index: slot, configId: levelsOf(player, 'strengthen')[slot] ?? 0, blessingValue: 0 };
    player.send(12004, { fightValue: 0, strengthenBean, result: rose ? 1 : 2, type: 1 });
  },
  55002(player, [roleType, slot]: [number, number]) {
    if (roleType !== 1 || raise(player, 'refine', slot) === undefined) return;
    const refineInfo = { equipSlot: slot, refileLevel: levelsOf(player, 'refine')[slot] ?? 0 };
    player.send(55003, { roleType, fightValue: 0, refineInfo });
  },
  95001(player, [slot]: [number]) {
    if (raise(player, 'nirvana', slot)) player.send(95003, { index: slot, subType: slot, level: levelsOf(player, 'nirvana')[slot] });
  },
  /** God-casting: a piece passes the stages in their order. */
  13101(player, [slot, lid]: [number, number]) {
    const piece = player.character.worn[slot];
    if (piece?.lid !== lid) return;
    const stage = (piece.cast ?? 0) + 1;
    const row = castRow(player.zone.content, stage, piece.itemId);
    if (!row || !pay(player, row.cost)) return;
    piece.cast = stage;
    sendCast(player);
  },
  341004(player, [slot]: [number]) {
    if (raise(player, 'awakening', slot)) player.send(341003, { index: slot, level: levelsOf(player, 'awakening')[slot] });
  },
  /** Takes a pill, up to its limit. */
  10073(player, [pill]: [number]) {
    const pills = (player.character.pills ??= {});
    const row = pillRow(player.zone.content, pill);
    if (!row || (pills[pill] ?? 0) >= row.num || !pay(player, `${pill}#1`)) return;
    pills[pill] = (pills[pill] ?? 0) + 1;
    sendPills(player);
  },
  13044(player, [type]: [number]) {
    if (raise(player, 'infusion', type)) player.send(13046, { index: type, level: levelsOf(player, 'infusion')[type] });
  },
};

export const forgeMoments: Moments = { logsIn: sendForge };
