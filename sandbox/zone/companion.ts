import type { Moments } from './moments';
import { outfitFor } from './outfits';
import type { Player } from './Player';
import { attributesRecord, expOf, powerOf } from './rules';
import type { Handlers } from './Session';

declare module './Character' {
  interface Character {
    /** The hero who goes along: it grows with its role. Its pieces by slot, and the anger of its weapon. */
    companion?: { career: number; sex: number; fights?: boolean; wears?: Record<number, number>; anger?: number };
  }
}

/** So much of the role's strength its companion has, and so long it rests before it is called again. */
const SHARE = 0.5;
const REST = 30_000;

const WEAPON = 1;
/** The extra code of a piece that tells its anger; a weapon that is full of it begins anew. */
const ANGER = 9;
const FULL = 100;
const Mode = { fights: 1, rests: 2 };

const strengthOf = ({ attributes }: Player) =>
  Object.fromEntries(Object.entries(attributes).map(([id, value]) => [id, Math.round(value * SHARE)])) as typeof attributes;

const rebirthOf = ({ character }: Player): number => character.raised?.rebirth?.[0] ?? 1;

const outfitOf = ({ zone, character: { level, companion } }: Player) => outfitFor(zone.content, level, companion?.career);
const piece = ({ character: { companion } }: Player, index: number, itemId: number) => ({
  index,
  itemId,
  lid: index,
  ...(index === WEAPON && { extraType: [ANGER], extraVlaue: [companion?.anger ?? 0] }),
});

function sendCompanion(player: Player): void {
  const { companion, id, name, level } = player.character;
  if (!companion) return;
  companion.wears = outfitOf(player);
  const attributes = strengthOf(player);
  player.send(22001, {
    heroId: id,
    name: `${name}的伙伴`,
    level,
    reinLevel: rebirthOf(player),
    exp: 0,
    career: companion.career,
    sex: companion.sex,
    power: powerOf(attributes),
    attr: attributesRecord(attributes),
    hp: attributes[1],
    mp: attributes[36],
    innerPower: 0,
    titleId: 0,
    fashionId: 0,
    fashionWingId: 0,
    fashionFootMark: 0,
    huanwu: 0,
    huiji: 0,
  });
  player.send(
    22013,
    Object.entries(companion.wears).map(([slot, itemId]) => piece(player, Number(slot), itemId)),
  );
  player.send(22009, powerOf(attributes));
  player.send(22004, { fight: !!companion.fights, nextCanCallToFightTime: 0 });
  accompany(player);
}

/** What makes the role stronger strengthens its companion. */
export function strengthenCompanion(player: Player): void {
  const attributes = strengthOf(player);
  if (player.character.companion) player.send(22010, { attr: attributesRecord(attributes), power: powerOf(attributes) });
}

/** A new level or rebirth of the role is one of its companion, too. It finds better pieces by itself. */
export function raiseCompanion(player: Player): void {
  const { companion, level } = player.character;
  if (!companion) return;
  player.send(22011, { levelPower: powerOf(strengthOf(player)), curExp: expOf(player.zone.content, level) ?? 0, curLevel: level });
  player.send(22012, { cfgId: rebirthOf(player), reinNum: 0, fightValue: 0 });
  const before = companion.wears ?? {};
  companion.wears = outfitOf(player);
  const better = Object.entries(companion.wears).filter(([slot, itemId]) => before[Number(slot)] !== itemId);
  const equipChange = better.map(([slot, itemId]) => ({ equipIndex: Number(slot), changeEquip: piece(player, Number(slot), itemId) }));
  if (equipChange.length) player.send(22014, { equipChange, type: 0 });
}

/** On safe ground the companion rests. */
export function accompany(player: Player): void {
  if (player.character.companion) player.send(22007, player.safe ? Mode.rests : Mode.fights);
}

/** What falls beside it makes the companion's weapon angrier. */
function angerCompanion(player: Player): void {
  const { companion } = player.character;
  if (!companion?.fights) return;
  companion.anger = ((companion.anger ?? 0) + 1) % FULL;
  player.send(22015, { index: WEAPON, curAnger: companion.anger });
}

export const companionHandlers: Handlers = {
  22002(player, [career, sex]: [number, number]) {
    player.character.companion ??= { career, sex, fights: true };
    sendCompanion(player);
  },
  22003(player, [fights]: [boolean]) {
    const { companion } = player.character;
    if (!companion) return;
    companion.fights = fights;
    player.send(22004, { fight: fights, nextCanCallToFightTime: Math.floor((player.zone.now + (fights ? 0 : REST)) / 1000) });
  },
  22005(player, [career]: [number]) {
    const { companion } = player.character;
    if (companion) companion.career = career;
    sendCompanion(player);
  },
};

export const companionMoments: Moments = { rises: raiseCompanion, slays: angerCompanion, logsIn: sendCompanion };
