import type { Cell } from '../../src/config/cm';
import { Item } from '../../src/config/item';
import { splitNum } from '../../src/config/split';
import type { Content } from '../content/Content';
import type { Character } from './Character';
import { groupsInUse } from './gear';
import { stageOf } from './roads';
import { itemRow } from './rules';
import { vaultLevel } from './treasury';

type Tables = Content['tables'];
type Row = Record<string, Cell> | undefined;

/** A row of a table that is kept by several keys. */
const at = (rows: unknown, ...keys: (string | number)[]): Row =>
  keys.reduce((found, key) => (found as Record<string, unknown> | undefined)?.[key], rows) as Row;
const entries = <Value>(values: Record<number, Value> = {}) => Object.entries(values) as unknown as [number, Value][];
const times = (attributes: Cell, count: number) =>
  String(attributes ?? '').replace(/#(\d+)/g, (_, value) => `#${Math.round(value * count)}`);
/** The last row that some count has reached. */
const reached = (rows: unknown, key: string, count: number): Row =>
  Object.values((rows ?? {}) as Record<number, NonNullable<Row>>).findLast(row => Number(row[key]) <= count);

/** What each system adds for how far the role has come in it, as its page promises. */
const SYSTEMS: readonly ((tables: Tables, character: Character) => (Cell | undefined)[])[] = [
  ({ binghun }, { souls }) => entries(souls).flatMap(([type, slots]) => slots.map(slot => at(binghun, type, slot)?.attribute)),
  ({ hunqi, hqsuits }, { vessels = [] }) =>
    entries(hunqi as Record<number, object>).flatMap(([type, pieces]) => {
      const active = Object.values(pieces).filter(({ id }) => vessels.includes(id));
      const suits = Object.values(at(hqsuits, type) ?? {}) as unknown as { suitnum: number; attribute: Cell }[];
      return [...active, ...suits.filter(({ suitnum }) => suitnum <= active.length)].map(({ attribute }) => attribute);
    }),
  ({ shenbao }, { swordSoul = 0 }) => [at(shenbao, swordSoul)?.attribute],
  ({ huashen }, { aura }) => [at(huashen, aura?.level ?? 0)?.attribute],
  ({ fashengm }, { trackRanks }) => entries(trackRanks).map(([type, rank]) => at(fashengm, type, rank)?.syattribute),
  ({ ring, zuji }, character) => [at(ring, character.ring?.id ?? 0)?.attribute, at(zuji, character.prints?.id ?? 0)?.attribute],
  ({ ringzengfu }, { ringBoost = 0 }) => [at(ringzengfu, ringBoost)?.attribute],
  ({ jubao }, character) => [at(jubao, vaultLevel(character))?.attribute],
  ({ feisheng }, character) => (stageOf({ character }) > 1 ? [at(feisheng, stageOf({ character }))?.attribute] : []),
  ({ tujianIds }, { collected }) => entries(collected).map(([entry, level]) => times(at(tujianIds, entry)?.attribute, level)),
  ({ faBao_new }, { magic }) =>
    entries(magic).map(([type, { lv }]) =>
      Object.values(faBao_new!)
        .map(group => at(group, type, lv)?.attribute)
        .find(Boolean),
    ),
  ({ faqi }, { artefactTiers }) => entries(artefactTiers).map(([type, { level }]) => at(faqi, type, level)?.attribute),
  ({ pintu }, { puzzles }) =>
    entries(puzzles).flatMap(([group, pieces]) => entries(pieces).map(([piece, level]) => at(pintu, group, piece, level)?.attribute)),
  ({ tuluLv }, { heroes }) => entries(heroes).map(([hero, level]) => at(tuluLv, hero, level)?.attribute),
  ({ tuluEquip }, { heroPieces }) =>
    entries(heroPieces).flatMap(([hero, levels]) => levels.map((level, slot) => at(tuluEquip, hero, slot + 1, level)?.attribute)),
  ({ talentLevel, talentIds }, { career, genius }) => [
    at(talentLevel, genius?.level ?? 0)?.attribute,
    ...entries(genius?.nodes).map(
      ([node, level]) =>
        (Object.values(talentIds!) as { cls: number; group: number; level: number; attribute?: Cell }[]).find(
          row => row.cls === career && row.group === Number(node) && row.level === level,
        )?.attribute,
    ),
  ],
  ({ jx_rank }, { reputation }) => [at(jx_rank, reputation?.rank ?? 0)?.attribute],
  ({ yushoupu }, { hasBeastBook }) => (hasBeastBook ? Object.values(yushoupu!).map(page => (page as NonNullable<Row>).attribute) : []),
  ({ gossip }, { positions }) => entries(positions).map(([, { itemId, level }]) => at(gossip, itemId, level)?.attribute),
  ({ strengthengujian }, { swords, worn }) =>
    entries(swords).map(([slot, { level }]) => worn[slot] && at(strengthengujian, slot, level)?.attribute),
  ({ fuwensuit }, { runeSuits = {} }) =>
    Object.entries(runeSuits).map(([suit, level]) => at(fuwensuit, ...suit.split('#'), level)?.attribute3),
  ({ mingwen, mwjuexing, mingwensuit }, { inscriptions, worn }) => {
    const active = entries(inscriptions).flatMap(([slot, holes]) => (worn[slot] ? Object.values(holes) : []));
    const sum = active.reduce((levels, { itemId }) => levels + Number(at(mingwen, itemId)?.level ?? 0), 0);
    // Each star of an awakened one is worth a tenth.
    const worth = (awake: number) => 1 + Number(at(mwjuexing, awake)?.starlv ?? 0) / 10;
    return [
      ...active.map(({ itemId, awake }) => times(at(mingwen, itemId)?.attribute, worth(awake))),
      reached(mingwensuit, 'level', sum)?.attribute,
    ];
  },
  ({ mibaoSuit, mibaoUpgrade, mibaoAttr }, { ancient }) =>
    entries(ancient).flatMap(([kept, { itemIds, level }]) => {
      const set = Object.values(mibaoUpgrade!).find(row => splitNum((row as { suitid: Cell }).suitid).includes(Number(kept)));
      const suits = splitNum((set as { suitid: Cell } | undefined)?.suitid).map(id => at(mibaoSuit, id));
      const layers = Object.values((mibaoAttr as Record<number, object>)[Number(at(mibaoSuit, kept)?.grow)] ?? {}) as NonNullable<Row>[];
      const layer = layers.findLast(row => (splitNum(row.level)[0] ?? 0) < Math.max(1, level));
      return [...suits.map(suit => (Number(suit?.param) <= itemIds.length ? suit?.attribute : undefined)), times(layer?.attribute, level)];
    }),
];

/** Pieces that count though they lie in places of their own. */
const piecesOf = (character: Character): number[] => [
  ...entries(character.ancient).flatMap(([, { itemIds }]) => itemIds),
  ...Object.values(character.antiques ?? {}),
  ...Object.values(character.positions ?? {}).map(({ itemId }) => itemId),
  ...entries(character.swords).flatMap(([slot, { runes }]) => (character.worn[slot] ? Object.values(runes) : [])),
  ...groupsInUse(character).flatMap(group => Object.values(character.starGear?.[group] ?? {}).map(({ itemId }) => itemId)),
];

/** What a role has grown into, besides its level and its gear. */
export const growthAttributes = (content: Content, character: Character): string[] => [
  ...SYSTEMS.flatMap(system => system(content.tables, character)).map(attributes => String(attributes ?? '')),
  ...piecesOf(character).map(itemId => String(itemRow(content, itemId)[Item.attributes] ?? '')),
];
