import type { ItemRow } from '../../src/config/item';
import type { Content, SkillFacts } from '../content/Content';
import { atlasAttributes } from './atlas';
import { skillAttributes } from './awakening';
import type { Character } from './Character';
import { divineAttributes } from './divine';
import { fameAttributes } from './fame';
import { forgedAttributes } from './forge';
import { buffGains, pieceGains } from './gains';
import { awakenedAttributes, eyeAttributes } from './gear';
import { gemAttributes } from './gems';
import { growthAttributes } from './growth';
import { markAttributes } from './lasting';
import { lookAttributes } from './looks';
import { raisedAttributes } from './raising';
import { starAttributes } from './stars';
import { suitAttributes } from './suits';

/** The zone's few rules of strength. Attributes: 1 life, 36 mana, 4 and 5 attack, 6 and 7 defence, 92 to 95 magic and Taoist attack. */
export type Attributes = Record<number, number>;

/** Attacks and defences reach from a lower to an upper end: a share of the upper one raises both. */
const SPANS = [
  [4, 5],
  [6, 7],
  [20, 21],
  [92, 93],
  [94, 95],
];
const ATTACK = { 1: 4, 2: 92, 3: 94 } as Record<number, number>;

export const itemRow = (content: Content, id: number) => content.tables.item[id] as ItemRow;

const ownAttributes = ({ level, career }: Character): Attributes => ({
  1: 120 + level * 42,
  36: 60 + level * 16,
  6: level,
  7: level * 2,
  [ATTACK[career]]: 4 + level * 2,
  [ATTACK[career] + 1]: 9 + level * 3,
});

/** What a role's level and worn pieces add up to. */
export function attributesOf(content: Content, character: Character): Attributes {
  const { career, worn } = character;
  const low = ATTACK[career];
  const sum = ownAttributes(character);
  const ofPieces = Object.values(worn).map(({ itemId }) => pieceGains(content, itemId));
  const shares: Attributes = {};
  const parts = [
    ...ofPieces,
    ...forgedAttributes(content, character),
    ...gemAttributes(content, character),
    ...starAttributes(content, character),
    ...eyeAttributes(content, character),
    ...awakenedAttributes(content, character),
    ...raisedAttributes(content, character),
    ...divineAttributes(content, character),
    ...lookAttributes(content, character),
    ...atlasAttributes(content, character),
    ...markAttributes(content, character),
    ...skillAttributes(content, character),
    ...growthAttributes(content, character),
    ...suitAttributes(content, character),
    fameAttributes(content, character),
  ].flatMap(text => text.split('|'));
  for (const part of [...parts, ...buffGains(content, parts)]) {
    const [id, value = ''] = part.split('#');
    const into = value.endsWith('%') ? shares : sum;
    if (Number(id)) into[Number(id)] = (into[Number(id)] ?? 0) + Number.parseInt(value, 10);
  }
  // What raises everybody's attack raises that of each career.
  if (career > 1) {
    for (const end of [0, 1]) sum[low + end] += sum[ATTACK[1] + end] ?? 0;
    shares[low + 1] = (shares[low + 1] ?? 0) + (shares[ATTACK[1] + 1] ?? 0);
  }
  for (const [id, share] of Object.entries(shares))
    for (const end of SPANS.find(span => span[1] === Number(id)) ?? [Number(id)])
      if (sum[end]) sum[end] += Math.round((sum[end] * share) / 10_000);
  return sum;
}

/** How often a red name may be cleaned, and the seconds in between: told as attributes, though they make nobody stronger. */
export const Cleaning = { often: 1, pause: 3600 } as const;

export const attributesRecord = (strength: Attributes) => {
  const attributes = { ...strength, 1040: Cleaning.often, 1041: Cleaning.pause };
  return { attributeType: Object.keys(attributes).map(Number), attributeValue: Object.values(attributes) };
};

export const powerOf = (attributes: Attributes): number =>
  Object.entries(attributes).reduce((sum, [id, value]) => sum + value * (Number(id) === 1 || Number(id) === 36 ? 1 : 8), 0);

/** What the level of a role gives it, and what its worn pieces do, without shares and whatever was done to them. */
export const levelPowerOf = (character: Character): number => powerOf(ownAttributes(character));
export function gearPowerOf(content: Content, { worn }: Character): number {
  const gains = Object.values(worn).flatMap(({ itemId }) => pieceGains(content, itemId).split('|'));
  const powers = gains.map(gain => gain.split('#').map(Number)).map(([id, value]) => (id && value ? powerOf({ [id]: value }) : 0));
  return powers.reduce((sum, power) => sum + power, 0);
}

const between = ([low, high]: readonly [number, number]): number => low + Math.floor(Math.random() * (high - low + 1));

/** An attack roll, of which a defence as great as itself takes half; at least 1. */
export function damageOf(attack: readonly [number, number], defence: number, percent = 100): number {
  const roll = between(attack);
  return Math.max(1, Math.round((((roll * percent) / 100) * roll) / (roll + defence)));
}

export const attackOf = (career: number, attributes: Attributes): [number, number] => [
  attributes[ATTACK[career]],
  attributes[ATTACK[career] + 1],
];

/** Experience that a level needs; nothing above the last one. */
export const expOf = ({ tables }: Content, level: number): number | undefined =>
  level + 1 in tables.level ? (tables.level[level] as { upgrade: number }).upgrade : undefined;

/** The skills of a role: a skill grows by one level every ten levels after it is learned. */
export function skillsOf(content: Content, { career, level }: Character): { skillId: number; level: number; facts: SkillFacts }[] {
  return [...content.skills]
    .filter(([, facts]) => facts.career === career && facts.level <= level)
    .map(([skillId, facts]) => ({ skillId, level: Math.min(5, 1 + Math.floor((level - facts.level) / 10)), facts }));
}
