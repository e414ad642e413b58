import type { Player } from './Player';
import { attributesRecord, expOf, powerOf } from './rules';
import type { Handlers } from './Session';

declare module './Character' {
  interface Character {
    /** The hero who goes along: it grows with its role. */
    companion?: { career: number; sex: number; fights?: boolean };
  }
}

/** So much of the role's strength its companion has, and so long it rests before it is called again. */
const SHARE = 0.5;
const REST = 30_000;

const strengthOf = ({ attributes }: Player) =>
  Object.fromEntries(Object.entries(attributes).map(([id, value]) => [id, Math.round(value * SHARE)])) as typeof attributes;

export function sendCompanion(player: Player): void {
  const { companion, id, name, level } = player.character;
  if (!companion) return;
  const attributes = strengthOf(player);
  player.send(22001, {
    ...{ heroId: id, name: `${name}的伙伴`, level, reinLevel: 0, exp: 0, career: companion.career, sex: companion.sex },
    ...{ power: powerOf(attributes), attr: attributesRecord(attributes), hp: attributes[1], mp: attributes[36], innerPower: 0 },
    ...{ titleId: 0, fashionId: 0, fashionWingId: 0, fashionFootMark: 0, huanwu: 0, huiji: 0 },
  });
  player.send(22013, []);
  player.send(22009, powerOf(attributes));
}

/** A new level of the role is one of its companion, too. */
export function raiseCompanion(player: Player): void {
  const { companion, level } = player.character;
  if (!companion) return;
  const attributes = strengthOf(player);
  player.send(22010, { attr: attributesRecord(attributes), power: powerOf(attributes) });
  player.send(22011, { levelPower: powerOf(attributes), curExp: expOf(player.zone.content, level) ?? 0, curLevel: level });
}

export const companionHandlers: Handlers = {
  22002(player, [career, sex]: [number, number]) {
    player.character.companion ??= { career, sex };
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
