/*
 * Decides whether worn pieces, their upgrades and the player's skills meet a condition row. Each
 * entry reads live state from `gd` when called and compares it with the numbers of its need, so
 * nothing is cached here. The slot tests share `step`, which keeps an empty slot apart from a
 * piece of step 0. Where a test turns the empty slot into NaN, every comparison with it is false;
 * where it goes through `stepOr0`, the slot simply counts as 0.
 */
import { entriesOf, type Table } from '../../config/cm';
import { Item } from '../../config/item';
import { thunderParts } from '../../config/sharedSettings';
import { splitNum } from '../../config/split';
import { cm, gd } from '../../core/live';
import { between, partWithin, type Test, type Tests } from './need';

declare module '../../config/cm' {
  interface Cm {
    shengxiaoSuit: Table<ItemSuitRow>;
    shenqisuit: Table<ItemSuitRow>;
    star: Table<StarRow>;
    shenZhu: Table<Table<ShenZhuRow>>;
  }
}

/** A suit that is named by its items. */
export interface ItemSuitRow {
  equipid: string;
}

export interface StarRow {
  starlv: number;
}

export interface ShenZhuRow {
  type: number;
}

/** The step of the piece in a slot; none for an empty slot. */
const step = (slot: number): number | undefined => {
  // Undefined means nothing is worn here, while a worn item without a row or step gives 0. Callers
  // depend on that difference.
  const worn = gd.player.equipInfo[slot];
  return worn && (cm.item[worn.itemId]?.[Item.step] ?? 0);
};
const stepOr0 = (slot: number): number => step(slot) ?? 0;

const range = (first: number, last: number): number[] => Array.from({ length: last - first + 1 }, (_, i) => first + i);
const BASIC = range(1, 10);
const ZODIAC = range(3001, 3012);
const SPECIAL_RINGS = range(408, 413);

/**
 * NaN keeps an empty slot from passing even when the asked value is 0.
 */
const someFrom =
  (slots: readonly number[]): Test =>
  ({ value }) =>
    slots.some(slot => (step(slot) ?? Number.NaN) >= value);

/** "suitId#count": so many pieces of the suit are worn with a step of at least the suit's number. */
const suitWorn =
  (suits: () => Table<ItemSuitRow>): Test =>
  ({ parts: [suit, count] }) => {
    // The suit's items serve only to find the slots; what counts afterwards is the step of
    // whatever is worn there.
    const slots = splitNum(suits()[suit!]?.equipid).map(item => cm.item[item]?.[Item.slot] ?? 0);
    // The suit's id doubles as the least step: "5#3" needs three of its slots at step 5 or more.
    // The length check makes a suit without items fail even for a count of 0.
    return slots.length > 0 && slots.filter(slot => stepOr0(slot) >= suit!).length >= count!;
  };

/** "group#level": every one of the ten thunder-god parts has the level, for the role (1) or the hero (2). */
const thorParts =
  (owner: number): Test =>
  ({ parts: [group, level] }) => {
    const parts = thunderParts();
    // `every` is true for an empty list, so the length is tested first.
    return parts.length > 0 && parts.every(part => (gd.thor.getThorEquipByPart(owner, group!, part)?.level ?? 0) >= level!);
  };

function starLevel(slot: number): number {
  const worn = gd.player.equipInfo[slot];
  if (!worn || !gd.forge.isStarDisassemble(worn)) return 0;
  // A missing star row gives NaN, which fails both bounds of `partWithin`; 0 would pass a range
  // that starts at 0.
  return cm.star[Number(gd.bag.getStarArmId(worn.extraType, worn.extraValue))]?.starlv ?? Number.NaN;
}

/** The levels of all worn divine pearls; not a number when one has no first level. */
function pearlLevels(): number {
  let sum = 0;
  // One worn pearl without a first level turns the whole sum into NaN, so test 129 then fails for
  // any value.
  for (const [id, levels] of entriesOf(cm.shenZhu))
    if (gd.forge.isWear(Number(id))) sum += levels[1] ? (gd.forge.shenZhuData[levels[1].type]?.level ?? 0) : Number.NaN;
  return sum;
}

const equipScore = (): number => gd.player.getTotalZzEquipScore();
const pearlLevel = (): number => Number(gd.forge.getShenZhuLv(2));
const skills = () => Object.values(gd.skill.roleSkillObject.skillDic);

/** Worn pieces, what improves them, and skills. */
export const equipmentTests: Tests = {
  47: suitWorn(() => cm.shengxiaoSuit),
  49: ({ value }) => equipScore() >= value,
  52: ({ value }) => equipScore() <= value,
  71: ({ text, parts: [id, level] }) => !text || (gd.forge.zhuHunData[id!]?.level ?? 0) >= level!,
  // Also holds when the skill isn't learned at all.
  79: ({ parts: [id, level] }) => !skills().some(skill => skill.skillId === id && skill.level >= level!),
  100: ({ parts: [slot, min] }) => (step(slot!) ?? Number.NaN) >= min!,
  101: suitWorn(() => cm.shenqisuit),
  103: ({ value }) => pearlLevel() >= value,
  // Fails only for a skill that is learned but too low: with "12#3", level 2 fails, while level 3
  // and an unlearned skill pass.
  107: ({ parts: [id, level] }) => !skills().some(skill => skill.skillId === id && skill.level < level!),
  108: thorParts(1),
  109: ({ parts: [min, count] }) => SPECIAL_RINGS.filter(slot => (step(slot) ?? Number.NaN) >= min!).length >= count!,
  // An empty slot equals step 0 here, so "4#0" holds for an empty slot 4 as well as for a piece
  // without a step.
  110({ parts: [slot, exact] }) {
    const worn = gd.player.getEquipByPos(slot!);
    return worn ? (worn.config?.[Item.step] ?? 0) === exact : exact === 0;
  },
  116: thorParts(2),
  118: ({ value }) => pearlLevel() >= value,
  129: ({ value }) => pearlLevels() >= value,
  // The negated `>=` is not the same as `<`: for an empty slot NaN makes the inner comparison
  // false, so the test holds. A row without a parameter fails.
  232: ({ text, parts: [slot, min] }) => !!text && !((step(slot!) ?? Number.NaN) >= min!),
  236: ({ value }) => !!gd.forge.shenQiAllLevel && Object.values(gd.forge.shenQiAllLevel).reduce((sum, level) => sum + level, 0) >= value,
  // "2#3#5#1#2#4" asks for two of slots 1, 2 and 4 with a step from 3 to 5; steps 3, 6 and 5 give
  // two and pass.
  240: ({ parts: [count, min, max, ...slots] }) => slots.filter(slot => between(stepOr0(slot), min!, max!)).length >= count!,
  257: partWithin(starLevel),
  288: someFrom(BASIC),
  // "20#1#2#3" adds the steps of slots 1 to 3: 8 + 7 + 5 just passes.
  317: ({ parts: [sum, ...slots] }) => slots.reduce((all, slot) => all + stepOr0(slot), 0) >= sum!,
  333: partWithin(step),
  345: someFrom(ZODIAC),
  // Holds as soon as one listed slot is not above the minimum: "4#1#2" with steps 5 and 4 passes.
  // An empty slot counts as 0.
  346: ({ parts: [min, ...slots] }) => !slots.every(slot => stepOr0(slot) > min!),
};
