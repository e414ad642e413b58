import type { Cell } from '../../src/config/cm';
import { Item } from '../../src/config/item';
import { splitNum, splitText } from '../../src/config/split';
import type { Content } from '../content/Content';
import type { Character } from './Character';
import { type Gains, gainsOf, pieceRow, times } from './gains';
import { groupsInUse } from './gear';

type Row = Gains & Record<string, Cell>;
type Rule = (content: Content, character: Character) => (Gains | undefined)[];

const rowsIn = (table: unknown): Row[] => Object.values((table ?? {}) as Record<string, Row>);
const entries = <Value>(values: Record<number, Value> = {}) =>
  Object.entries(values).map(([key, value]): [number, Value] => [Number(key), value]);
const sumOf = (levels: Record<number, number> = {}): number => Object.values(levels).reduce((sum, level) => sum + level, 0);
const isReached =
  (level: number) =>
  (row: Row): boolean =>
    Number(row.level) <= level;

const WHOLE = 10_000;
/** What a skill of divine weapons counts: the parts of its own weapon, those of all deployed ones, or none. */
const Skill = { weapon: 1, plain: 3 } as const;
const ORNAMENTS = [3101, 3102, 3103, 3104];
/** Groups of star relics are numbered by their series. */
const SERIES = 10;

const cellOf = ({ tables }: Content, itemId: number, cell: number): Cell =>
  (tables.item[itemId] as unknown as Record<number, Cell> | undefined)?.[cell];

/** The realms' shares of single slots stand in one list, realm after realm. */
function realmShare({ tables }: Content, slot: number, level: number): number {
  const [levels] = rowsIn(tables.shenghun_strengthen) as unknown as Record<number, Row>[];
  const row = levels?.[level];
  const slots = splitNum(row?.equipSlot).flatMap(realm => splitNum((tables.shenghun as Record<number, Row>)[realm]?.subtype));
  return (splitNum(row?.percentage2)[slots.indexOf(slot)] ?? 0) / WHOLE;
}

/** How many whole sets of star relics the groups of a series hold, and the parts that are in use. */
function starSets(content: Content, character: Character, series: number) {
  const rows = rowsIn((content.tables.xgsuit as Record<number, object>)[series + 1]);
  const { subType, rank = 0 } = rows[0] ?? {};
  const groups = entries(character.starGear).filter(([group]) => Math.floor(group / SERIES) === series);
  const holds = (parts: Record<number, { itemId: number }>, set: number): boolean =>
    splitNum(subType).every(slot => {
      const itemId = parts[slot]?.itemId ?? 0;
      return Number(cellOf(content, itemId, Item.useParam)) === set && Number(cellOf(content, itemId, Item.step)) >= Number(rank);
    });
  const whole = [1, 2, 3].filter(set => groups.some(([, parts]) => holds(parts, set))).length;
  const inUse = groups.filter(([group]) => groupsInUse(character).includes(group)).flatMap(([, parts]) => Object.values(parts));
  return { reached: rows.findLast(({ num }) => Number(num) <= whole), inUse };
}

/** What pieces and levels give together, as their pages tell. */
const SUITS: readonly Rule[] = [
  // Worn pieces name their suits themselves.
  ({ tables }, { worn }) => {
    const suits = Object.values(worn).flatMap(({ itemId }) => splitNum(cellOf({ tables } as Content, itemId, Item.suits)));
    return entries(tables.equipsuit2 as Record<number, Row>)
      .filter(([id, { num }]) => suits.filter(suit => suit === id).length >= Number(num))
      .map(([, { att, ...row }]) => ({ ...row, attribute: att }));
  },
  // The skills of deployed divine weapons.
  (content, { divine }) => {
    const deployed = entries(divine?.weapons).filter(([, { isUse }]) => isUse);
    const partsOf = (weapons: typeof deployed) => weapons.flatMap(([, { parts }]) => Object.values(parts));
    return deployed.flatMap(([weapon]) =>
      splitNum((content.tables.shenbing as Record<number, Row>)[weapon]?.skill).flatMap((id): (Gains | undefined)[] => {
        const { type, attribute } = (content.tables.sbtaozhang as Record<number, Row>)[id]!;
        if (type === Skill.plain) return [{ percentage: attribute }];
        const counted = partsOf(type === Skill.weapon ? deployed.filter(([one]) => one === weapon) : deployed);
        const shares = new Map(splitText(attribute, '|').map(part => splitNum(part) as [number, number]));
        return counted.map(({ itemId }) => shareOf(pieceRow(content, itemId), shares));
      }),
    );
  },
  ({ tables }, { forged }) => [
    rowsIn(tables.refineSuit).findLast(({ equipSlot, level }) =>
      splitNum(equipSlot).every(slot => (forged?.refine?.[slot] ?? 0) >= Number(level)),
    ),
    rowsIn(tables.strengthensuit).findLast(isReached(sumOf(forged?.strengthen))),
  ],
  (content, { gems, worn }) => {
    const set = entries(gems).flatMap(([slot, grooves]) => (worn[slot] ? Object.values(grooves) : []));
    const sum = set.reduce((levels, gem) => levels + Number(cellOf(content, gem, Item.step) ?? 0), 0);
    return [rowsIn(content.tables.baoshiSuit).findLast(isReached(sum))];
  },
  ({ tables }, { ring, prints }) => {
    const stages = [(tables.ring as Record<number, Row>)[ring?.id ?? 0], (tables.zuji as Record<number, Row>)[prints?.id ?? 0]];
    return [
      rowsIn(tables.zujiSuit).findLast(({ number }) => splitNum(number).every((need, at) => Number(stages[at]?.group ?? -1) >= need)),
    ];
  },
  ({ tables }, { eyes = {} }) => [
    entries(tables.zhenyanupsuit as Record<number, Row>).findLast(([level, { pos }]) =>
      splitNum(pos).every(slot => (eyes[slot] ?? 0) >= level),
    )?.[1],
  ],
  // Pieces with fused star-arms: only the highest suit counts.
  ({ tables }, { worn }) => {
    const stars = (slot: number) => Number((tables.star as Record<number, Row>)[worn[slot]?.star ?? 0]?.starlv ?? 0);
    const suit = rowsIn(tables.mergesuit).findLast(
      ({ subType, group, num }) => splitNum(subType).filter(slot => stars(slot) >= Number(group)).length >= Number(num),
    );
    return [suit && { ...suit, attribute: suit.att }];
  },
  // How well the mounts fit: 0 is the level of them all.
  ({ tables }, { raised = {} }) =>
    entries({ ...raised.fits, 0: raised.mounts?.[0] ?? 0 }).flatMap(([mount, fit]) =>
      entries((tables.qihesuit as Record<number, Record<number, Row>>)[mount])
        .filter(([percent]) => percent <= fit)
        .map(([, row]) => row),
    ),
  ({ tables }, { raised = {} }) =>
    entries(raised.asura).map(([form]) => (tables.xiuluohuanhua as Record<number, Record<number, Row>>)[form]?.[0]),
  (content, { worn }) => {
    const steps = ORNAMENTS.map(slot => Number(cellOf(content, worn[slot]?.itemId ?? 0, Item.step) ?? 0));
    const tier = Math.min(...steps);
    return [{ attribute: (content.tables.zhanlingSuit1 as Record<number, Record<number, Row>>)[tier]?.[tier]?.attribute1 }];
  },
  ({ tables }, { artefacts }) => {
    const tier = rowsIn(tables.shenqiupsuit).findLast(isReached(sumOf(artefacts)));
    return [tier && { ...tier, attribute: tier.attr }];
  },
  ({ tables }, { talents }) => [rowsIn(tables.tfSuit).findLast(isReached(sumOf(talents?.pages[talents.inEffect])))],
  // Whole puzzles: the grades of the last one count together, of the others the highest level.
  ({ tables }, { puzzles = {} }) =>
    entries(tables.pintusuit as Record<number, Record<number, Record<number, Row>>>).flatMap(([puzzle, suits]) =>
      entries(suits).flatMap(([pieces, tiers]) => {
        const levels = Object.values(puzzles[puzzle] ?? {});
        const reached = entries(tiers).filter(([level]) => levels.filter(one => one >= level).length >= pieces);
        return reached.slice(reached[0]?.[1].showtype === 2 ? 0 : -1).map(([, row]) => row);
      }),
    ),
  ({ tables }, { souls = {} }) =>
    entries(souls)
      .filter(([type, slots]) => slots.length >= rowsIn((tables.binghun as Record<number, object>)[type]).length)
      .map(([type]) => (tables.binghunsuit as Record<number, Row>)[type]),
  (content, { raised = {}, worn }) =>
    entries(raised.realms).map(([slot, level]) => {
      const piece = worn[slot] && pieceRow(content, worn[slot].itemId);
      return piece && times(piece, realmShare(content, slot, level));
    }),
  (content, character) =>
    [0, 1, 2].flatMap(series => {
      const { reached, inUse } = starSets(content, character, series);
      const share = Number(reached?.addattr ?? 0) / WHOLE;
      return reached ? [reached, ...inUse.map(({ itemId }) => times(pieceRow(content, itemId), share))] : [];
    }),
];

/** Shares of what a piece gives, attribute by attribute. */
function shareOf(piece: Gains | undefined, shares: ReadonlyMap<number, number>): Gains {
  const parts = splitText(piece?.attribute, '|').map(part => splitNum(part) as [number, number]);
  return { attribute: parts.map(([id, value]) => `${id}#${Math.floor((value * (shares.get(id) ?? 0)) / WHOLE)}`).join('|') };
}

export const suitAttributes = (content: Content, character: Character): string[] =>
  SUITS.flatMap(rule => rule(content, character)).map(row => gainsOf(row, character.career));
