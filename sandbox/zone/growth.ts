import type { Cell } from '../../src/config/cm';
import { splitNum } from '../../src/config/split';
import type { Content } from '../content/Content';
import type { Character } from './Character';
import { type Gains, gainsOf, pieceGains, suitRows, times } from './gains';
import { groupsInUse } from './gear';
import { stageOf } from './roads';
import { vaultLevel } from './treasury';

type Tables = Content['tables'];
type Row = (Gains & Record<string, Cell>) | undefined;

/** A row of a table that is kept by several keys. */
const at = (rows: unknown, ...keys: (string | number)[]): Row =>
  keys.reduce((found, key) => (found as Record<string, unknown> | undefined)?.[key], rows) as Row;
const entries = <Value>(values: Record<number, Value> = {}) => Object.entries(values) as unknown as [number, Value][];
/** The last row that some count has reached. */
const reached = (rows: unknown, key: string, count: number): Row =>
  Object.values((rows ?? {}) as Record<number, NonNullable<Row>>).findLast(row => Number(row[key]) <= count);

/** What each system adds for how far the role has come in it, as its page promises. */
const SYSTEMS: readonly ((tables: Tables, character: Character) => (Gains | false | undefined)[])[] = [
  ({ binghun }, { souls }) => entries(souls).flatMap(([type, slots]) => slots.map(slot => at(binghun, type, slot))),
  ({ hunqi, hqsuits }, { vessels = [] }) =>
    entries(hunqi as Record<number, object>).flatMap(([type, pieces]) => {
      const active = Object.values(pieces).filter(({ id }) => vessels.includes(id));
      const suits = Object.values(at(hqsuits, type) ?? {}) as unknown as (Gains & { suitnum: number })[];
      return [...active, ...suits.filter(({ suitnum }) => suitnum <= active.length)];
    }),
  ({ shenbao }, { swordSoul = 0 }) => [at(shenbao, swordSoul)],
  ({ shenyin }, { seal }) => [at(shenyin, seal?.lv ?? 0)],
  ({ huashen }, { aura }) => [at(huashen, aura?.level ?? 0)],
  ({ fashengm }, { trackRanks }) =>
    entries(trackRanks).map(([type, rank]) => {
      const row = at(fashengm, type, rank);
      return row && { ...row, attribute: row.syattribute };
    }),
  ({ ring, zuji }, character) => [at(ring, character.ring?.id ?? 0), at(zuji, character.prints?.id ?? 0)],
  ({ ringzengfu }, { ringBoost = 0 }) => [at(ringzengfu, ringBoost)],
  ({ jubao }, character) => [at(jubao, vaultLevel(character))],
  ({ killVip }, { purchases = [] }) =>
    Object.values((killVip ?? {}) as Record<number, Gains & { store: number }>).filter(({ store }) =>
      purchases.some(([id]) => id === store),
    ),
  ({ sj }, { donated = 0 }) => (Object.values(sj!) as (Gains & { gifts: number })[]).filter(({ gifts }) => gifts <= donated),
  ({ sponsorVip }, { deeds }) =>
    Object.values(sponsorVip as Record<number, Gains & { money: number }>).filter(({ money }) => money <= (deeds?.yuan ?? 0)),
  ({ feisheng }, character) => (stageOf({ character }) > 1 ? [at(feisheng, stageOf({ character }))] : []),
  ({ tujianIds }, { collected = {} }) => {
    const pages = new Map<string, NonNullable<Row>[]>();
    for (const entry of Object.values(tujianIds!) as NonNullable<Row>[]) {
      const page = [entry.page1, entry.page2, entry.page3].join();
      pages.set(page, [...(pages.get(page) ?? []), entry]);
    }
    const levelOf = ({ id }: NonNullable<Row>) => collected[Number(id)] ?? 0;
    return [...pages.values()].flatMap(page => {
      const suit = { attribute: page[0]!.suitAttribute, percentage: page[0]!.suitPercentage };
      return [...page.map(entry => times(entry, levelOf(entry))), times(suit, Math.min(...page.map(levelOf)))];
    });
  },
  ({ faBao_new, newfbsuit }, { magic = {} }) =>
    entries(faBao_new as Record<number, object>).flatMap(([group, treasures]) => {
      const owned = Object.keys(treasures).map(type => [type, magic[Number(type)]?.lv ?? 0] as const);
      const levels = owned.map(([, lv]) => lv);
      return [...owned.map(([type, lv]) => at(treasures, type, lv)), ...suitRows(at(newfbsuit, group), levels)];
    }),
  ({ faqi }, { artefactTiers }) => entries(artefactTiers).map(([type, { level }]) => at(faqi, type, level)),
  ({ pintu }, { puzzles }) =>
    entries(puzzles).flatMap(([group, pieces]) => entries(pieces).map(([piece, level]) => at(pintu, group, piece, level))),
  ({ tuluLv }, { heroes }) => entries(heroes).map(([hero, level]) => at(tuluLv, hero, level)),
  ({ tuluEquip }, { heroPieces }) =>
    entries(heroPieces).flatMap(([hero, levels]) => levels.map((level, slot) => at(tuluEquip, hero, slot + 1, level))),
  ({ talentLevel, talentIds }, { career, genius }) => [
    at(talentLevel, genius?.level ?? 0),
    ...entries(genius?.nodes).map(([node, level]) =>
      (Object.values(talentIds!) as (Gains & { cls: number; group: number; level: number })[]).find(
        row => row.cls === career && row.group === Number(node) && row.level === level,
      ),
    ),
  ],
  ({ feijian_skill, feijian_genre }, { genre, raised }) => {
    const swordLevel = raised?.sword?.[0] ?? 0;
    const row = (Object.values(feijian_skill!) as NonNullable<Row>[]).find(
      ({ genreId, level }) => genreId === genre?.id && level === swordLevel,
    );
    // The row of the genre itself tells from which level on it has each skill.
    const locks = splitNum(at(feijian_skill, Number(at(feijian_genre, genre?.id ?? 0)?.buffs))?.showLock);
    return [row, ...splitNum(row?.buffs).flatMap((buff, skill) => (locks[skill]! <= swordLevel ? { buff } : []))];
  },
  ({ tianf }, { talents }) =>
    entries(talents?.pages[talents.inEffect]).map(([node, level]) =>
      Object.values(at(tianf, talents!.inEffect) ?? {})
        .map(panel => at(panel, node, level))
        .find(Boolean),
    ),
  ({ mingge }, { fate }) => {
    const chosen = entries(fate?.chosen).map(([, { id }]) => id);
    const fates = Object.values(mingge as Record<number, object>).flatMap(kind => Object.values(kind) as NonNullable<Row>[]);
    return fates.filter(({ id }) => chosen.includes(Number(id)));
  },
  ({ jx_rank }, { reputation }) => [at(jx_rank, reputation?.rank ?? 0)],
  ({ yushoupu }, { hasBeastBook }) => (hasBeastBook ? (Object.values(yushoupu!) as Gains[]) : []),
  ({ gossip }, { positions }) => entries(positions).map(([, { itemId, level }]) => at(gossip, itemId, level)),
  ({ strengthengujian }, { swords, worn }) => entries(swords).map(([slot, { level }]) => worn[slot] && at(strengthengujian, slot, level)),
  ({ fuwensuit }, { runeSuits = {} }) =>
    Object.entries(runeSuits).map(([suit, level]) => ({ attribute: at(fuwensuit, ...suit.split('#'), level)?.attribute3 })),
  ({ mingwen, mwjuexing, mingwensuit }, { inscriptions, worn }) => {
    const active = entries(inscriptions).flatMap(([slot, holes]) => (worn[slot] ? Object.values(holes) : []));
    const sum = active.reduce((levels, { itemId }) => levels + Number(at(mingwen, itemId)?.level ?? 0), 0);
    // Each star of an awakened one is worth a tenth.
    const worth = (awake: number) => 1 + Number(at(mwjuexing, awake)?.starlv ?? 0) / 10;
    return [...active.map(({ itemId, awake }) => times(at(mingwen, itemId), worth(awake))), reached(mingwensuit, 'level', sum)];
  },
  ({ mibaoSuit, mibaoUpgrade, mibaoAttr }, { ancient }) =>
    entries(ancient).flatMap(([kept, { itemIds, level }]) => {
      const set = Object.values(mibaoUpgrade!).find(row => splitNum((row as { suitid: Cell }).suitid).includes(Number(kept)));
      const suits = splitNum((set as { suitid: Cell } | undefined)?.suitid).map(id => at(mibaoSuit, id));
      const layers = Object.values((mibaoAttr as Record<number, object>)[Number(at(mibaoSuit, kept)?.grow)] ?? {}) as NonNullable<Row>[];
      const layer = layers.findLast(row => (splitNum(row.level)[0] ?? 0) < Math.max(1, level));
      return [...suits.map(suit => (Number(suit?.param) <= itemIds.length ? suit : undefined)), times(layer, level)];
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
  ...SYSTEMS.flatMap(system => system(content.tables, character)).map(row => gainsOf(row)),
  ...piecesOf(character).map(itemId => pieceGains(content, itemId)),
];
