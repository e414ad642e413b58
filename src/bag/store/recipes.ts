import { type Cell, rowsOf, type Table } from '../../config/cm';
import { BigType, Item } from '../../config/item';
import { splitCosts, splitNum } from '../../config/split';
import { question } from '../../core/Answer';
import { cm, gd } from '../../core/live';
import type { CompoundRow } from '../../data/player/prompts';
import { DateUtil } from '../../util/DateUtil';
import { Logic } from '../../util/Logic';
import { PARTNERS } from '../../util/logic/power';
import type { BagData, ItemEntry } from '../BagData';
import { hasInscription } from './changes';

declare module '../../data/player/prompts' {
  interface CompoundRow {
    page1?: number;
    /** 1: of the player's character. */
    hero?: number;
    page2?: number;
    /** Of the recipes of a group, only the best that can be made is marked. */
    group?: number;
    name?: string;
    pageName?: string;
    name2?: string;
    name3?: string;
    desc1?: string;
    /** "item#count". */
    product: string;
    /** The recipe is listed while these hold, and marked only while these hold as well. */
    condition?: Cell;
    condition4?: Cell;
    condition2?: Cell;
    hongdian?: Cell;
    /** How often it can be made. */
    limit?: number;
    /** 10: can be made cheaper; 201: a failure leaves one piece; 202: a failure spares the main piece. */
    type?: number;
    /** Worn pieces are materials, too. */
    type2?: number;
    type3?: Cell;
    /** The product may be no better than the worn piece. */
    tab?: number;
    /** Never marked. */
    prompt?: number;
    /** Asks first; asks how many; warns of a rebirth that the player lacks. */
    prompt1?: number;
    prompt2?: number;
    prompt3?: number;
    /** Chances in ten-thousandths: the true one, the one that is shown, and what each failure adds. */
    probability?: number;
    probability2?: number;
    probability4?: number;
    quickCost?: Cell;
    index?: number;
  }
}

/** From this page on recipes belong to other windows than the compound. */
export const OTHER_WINDOWS = 997;

declare module '../../config/cm' {
  interface Cm {
    compound_id: Table<CompoundRow>;
    compound_group: Table<CompoundRow[]>;
  }
}

export const Recipe = { cheaper: 10, keepsOne: 201, fusion: 202 } as const;
export const FUSION_PAGE = 309;
/** Pages on which only one named material may be a worn piece. */
const NAMED_PAGES = [400, 401, 402];
const FASHION = '时装合成';
const CLOTHING = 0;
const INGOTS = [20, 41];
const REDUCTION = 4103;
export const WHOLE = 10_000;

/** The materials of a recipe, kept on its row once they are taken apart: red dots go through thousands of recipes. */
const COSTS = Symbol('costs');
const costsOf = (recipe: CompoundRow & { [COSTS]?: [itemId: number, count: number][] }) => (recipe[COSTS] ??= splitCosts(recipe.itemid1));

/** Whether the conditions of a recipe hold, used up or not. */
export const isOpen = ({ condition, condition4 }: CompoundRow): boolean =>
  Logic.checkCondition(condition) && Logic.checkCondition(condition4);

const productOf = (recipe: CompoundRow): number => splitNum(recipe.product)[0] ?? 0;
const rankOf = (itemId = 0): number => cm.item[itemId]?.[Item.step] ?? 0;
const isEquipment = (itemId: number): boolean => cm.item[itemId]?.[Item.bigType] === BigType.equipment;

/** Whether the product is worth making for what the player wears. */
function improves(recipe: CompoundRow): boolean {
  const product = productOf(recipe);
  const row = cm.item[product];
  if (recipe.tab || !row || !isEquipment(product)) return true;
  const isWornAlready = !recipe.hongdian && !!gd.player.getEquipByPos(row[Item.slot] ?? 0) && wornRank(row[Item.slot]) >= rankOf(product);
  return !isWornAlready && (row[Item.rebirth] ?? 0) <= gd.player.reinId;
}
const wornRank = (slot = 0): number => rankOf(gd.player.getEquipByPos(slot)?.itemId);

/** Clothes that the player has for good, or whose time is over, need no second making. */
function isOwnedFashion(recipe: CompoundRow): boolean {
  if (recipe.name !== FASHION) return false;
  const titleId = splitNum(cm.item[productOf(recipe)]?.[Item.useParam])[0] ?? 0;
  const title = gd.fame.titleDic[titleId] as { timeout?: number } | undefined;
  return !!title && cm.title[titleId]?.type === CLOTHING && Math.ceil((title.timeout ?? 0) - DateUtil.serverNow() / 1000) < 0;
}

/** What is left of a count, less some ten-thousandths: whole numbers as long as the division allows it. */
export const reduced = (count: number, reduction: number): number => (count * (WHOLE - reduction)) / WHOLE;

/** Before something is made whose recipe asks for it (`prompt1`). Who ticks the box isn't asked again. */
const making = question<[product: string]>(184);

/** Recipes: whether they can be made, and whether that is worth a mark. The server decides every make. */
export const recipes = {
  getCompoundCount(id: number): number {
    return this.compoundCountList[id] ?? 0;
  },
  /** Whether a recipe may still be made: its conditions hold, and it isn't used up. */
  isListed(recipe: CompoundRow): boolean {
    const { id, limit } = recipe;
    return isOpen(recipe) && (!limit || this.getCompoundCount(id) < limit);
  },

  /** Red and yellow marks of a page: some recipe of its tabs has one. */
  checkCompound(tabs: Table<readonly CompoundRow[]> | undefined): boolean {
    return !!this.firstToMake(tabs);
  },
  /** The first recipe of a page that is marked. */
  firstToMake(tabs: Table<readonly CompoundRow[]> | undefined): CompoundRow | undefined {
    for (const rows of rowsOf(tabs)) for (const row of rows) if (this.checkCompoundInGroup(row)) return row;
    return undefined;
  },

  /** The red mark: the recipe can be made now, and is worth it. */
  checkCompoundInGroup(recipe: CompoundRow | null | undefined, bestOfGroup = true): boolean {
    if (!recipe || recipe.prompt || !this.hasFirst(recipe) || !improves(recipe) || isOwnedFashion(recipe)) return false;
    if (!Logic.checkCondition(recipe.hongdian) || !Logic.checkCondition(recipe.condition2) || !this.isListed(recipe)) return false;
    if (bestOfGroup && recipe.group && !this.isBestGroup(recipe.group, recipe.id)) return false;
    return this.timesMakeable(recipe) > 0;
  },
  /** Whether the first material is there: most recipes end here. */
  hasFirst(recipe: CompoundRow): boolean {
    const [first] = costsOf(recipe);
    if (!first) return true;
    const [itemId, count] = first;
    return this.heldFor(recipe, itemId) >= reduced(count, this.reductionOf(recipe, itemId));
  },
  /** Whether a recipe is the best of its group that can be made; among equals the first. */
  isBestGroup(group: number, id: number): boolean {
    const makeable = (cm.compound_group[group] ?? []).filter(one => this.checkCompoundInGroup(one, false));
    const best = Math.max(...makeable.map(one => rankOf(productOf(one))));
    return makeable.find(one => rankOf(productOf(one)) === best)?.id === id;
  },
  /** The yellow mark: all pieces for a fusion are there, whatever else is missing. */
  checkCompoundYellow(recipe: CompoundRow | null | undefined): boolean {
    if (recipe?.type !== Recipe.fusion || recipe.page1 !== FUSION_PAGE || !improves(recipe)) return false;
    if (!Logic.checkCondition(recipe.condition2) || !this.isListed(recipe)) return false;
    const pieces = [...this.needsOf(recipe)].filter(([itemId]) => isEquipment(itemId));
    return pieces.every(([itemId, count]) => this.freeCount(itemId) + (recipe.type2 ? this.wornCount(itemId) : 0) >= count);
  },

  /** What a recipe takes of each item, less the player's reduction. */
  needsOf(recipe: CompoundRow): Map<number, number> {
    const needs = new Map<number, number>();
    for (const [itemId, count] of costsOf(recipe))
      needs.set(itemId, (needs.get(itemId) ?? 0) + reduced(count, this.reductionOf(recipe, itemId)));
    return needs;
  },
  /** By how much the player gets a material cheaper, in ten-thousandths. */
  reductionOf({ type }: CompoundRow, itemId: number): number {
    const isReduced = (type === Recipe.cheaper || type === Recipe.fusion) && INGOTS.includes(itemId);
    return isReduced ? (gd.player.attribute[REDUCTION] ?? 0) : 0;
  },
  /** How often the held materials allow a recipe; never more than its limit. */
  timesMakeable(recipe: CompoundRow): number {
    const left = recipe.limit ? recipe.limit - this.getCompoundCount(recipe.id) : Number.POSITIVE_INFINITY;
    const times = [...this.needsOf(recipe)].map(([itemId, count]) => Math.floor(this.heldFor(recipe, itemId) / count));
    return Math.max(0, Math.min(left, ...times));
  },
  /** What counts as held of a material: free pieces of the bag, and for some recipes what is worn. */
  heldFor(recipe: CompoundRow, itemId: number): number {
    return this.freeCount(itemId) + (this.takesWorn(recipe, itemId) ? this.wornCount(itemId) : 0);
  },
  takesWorn(recipe: CompoundRow, itemId: number): boolean {
    if (!recipe.type2) return false;
    const main = costsOf(recipe)[0]?.[0] ?? 0;
    const page = recipe.page1 ?? 0;
    if (recipe.type === Recipe.fusion) return itemId === main || (page === FUSION_PAGE && itemId > main && this.freeCount(main) > 0);
    if (recipe.type === Recipe.cheaper && NAMED_PAGES.includes(page)) return itemId === splitNum(recipe.type3)[0];
    return true;
  },
  /** Pieces that carry no upgrade, with those of the item that this one counts as. */
  freeCount(itemId: number): number {
    return this.getCount(itemId, true, false, false, false);
  },
  /** Pieces of a kind in the pouch, and the worn one. An enchanted piece is never used up. */
  wornCount(itemId: number): number {
    const row = cm.item[itemId];
    const slot = row?.[Item.slot] ?? 0;
    const worn = gd.player.getEquipByPos(slot);
    if (!row || !isEquipment(itemId) || (worn && this.getMohunId(worn.extraType, worn.extraValue))) return 0;
    const pouch = this.equipBag[itemId] ?? 0;
    const base = row[Item.base] || itemId;
    if (worn && (worn.itemId === itemId || worn.itemId === base) && !hasInscription(worn as unknown as ItemEntry)) return pouch + 1;
    const other = gd.player.getEquipByPos(PARTNERS[slot] ?? -1)?.itemId;
    return pouch + Number(other !== undefined && (other === itemId || (slot <= 3 && other === base)));
  },

  /** Asks before something is made, until the player ticks that he doesn't want to be asked again. */
  askToMake(make: () => void, product: string): void {
    making.untilTicked(() => (this.comPound = false), make, product);
  },
} satisfies ThisType<BagData>;
