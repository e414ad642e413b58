import { rowsOf } from '../../config/cm';
import { Item } from '../../config/item';
import { splitCosts, splitNum, splitText } from '../../config/split';
import { cm } from '../../core/live';
import type { SpiritRecipe } from '../ZhanlingData';

type Cost = readonly [itemId: number, count: number];
type Recipes = Readonly<Record<number, SpiritRecipe>>;

/** What can become of a slot. */
export interface Step {
  /** 0: it isn't made here. */
  recipe: number;
  /** The item that comes out of it. */
  product: number;
  material?: Cost;
}

/** The item that comes out of a recipe: "item#count". */
export const productOf = ({ product }: SpiritRecipe): number => splitNum(product)[0] ?? 0;

/** One entry makes a piece; two better the one that the first names, though the second may be empty. */
const entries = ({ cost }: SpiritRecipe): number => splitText(cost || '', '&').length;

/** The next step of a worn piece: its recipe names the piece, then the material. */
export function nextStep(recipes: Recipes, worn: number): Step | undefined {
  for (const row of rowsOf(recipes)) {
    const [base, material] = splitCosts(row.cost);
    if (base?.[0] === worn && entries(row) > 1) return { recipe: row.id ?? 0, product: productOf(row), material };
  }
  return undefined;
}

/** The first piece of an empty slot. Some series are only begun elsewhere: their first recipe costs nothing. */
export function firstStep(recipes: Recipes, slot: number, isMadeHere: boolean): Step | undefined {
  for (const row of rowsOf(recipes)) {
    const product = productOf(row);
    if (entries(row) !== Number(isMadeHere) || cm.item[product]?.[Item.slot] !== slot) continue;
    return { recipe: isMadeHere ? (row.id ?? 0) : 0, product, material: splitCosts(row.cost)[0] };
  }
  return undefined;
}
