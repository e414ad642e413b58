import { BigType, Item } from '../../config/item';
import { splitCosts, splitNum } from '../../config/split';
import { question } from '../../core/Answer';
import { cm, gd, ncm, sounds } from '../../core/live';
import type { CompoundRow } from '../../data/player/prompts';
import type { Part } from '../../engine/skin';
import { skin, withSkin } from '../../engine/skin';
import { CompoundModel } from '../../net/modules/CompoundModel';
import { cellRecord } from '../../ui/item/CellRecord';
import { UseConsumptionOb } from '../../ui/item/UseConsumptionOb';
import { UIEffect } from '../../ui/marks';
import { UIBase } from '../../ui/UIBase';
import { CommonUtils } from '../../util/CommonUtils';
import { Html } from '../../util/Html';
import { reduced, WHOLE } from '../store/recipes';
import { CompoundItemRenger, type Material } from './CompoundItemRenger';
import { TREE_WIDTH } from './RecipeTree';

export const PAGE = { w: 744, h: 480 };
/** The height of the stage, and where product and materials stand on it, when there are words on the chance below. */
const STAGE = { h: 306, product: 52, materials: 150 };
/** What a recipe takes and gives, `x` from the left: the pages put their lists beside it. */
export const recipeParts = (x: number) => {
  const w = PAGE.w - x;
  const line = { at: [x, 0], w, align: 'center', size: 15 } as const;
  return {
    sc_ser: { kind: 'scroller', at: [x - TREE_WIDTH - 10, 0], w: TREE_WIDTH, h: PAGE.h },
    list_detailed: { in: 'sc_ser' },
    img_stage: { source: 'ui:stage', at: [x, 0], w, h: STAGE.h, touch: false },
    txt_name: { ...line, at: [x, 14], style: 'heading', size: 20 },
    c0: { kind: 'item', at: [x + w / 2 - 42, STAGE.product] },
    list_cost: { at: [x, STAGE.materials], w, h: 150, cell: CompoundItemRenger },
    txt_con: { ...line, at: [x, 318] },
    txt_con0: { ...line, at: [x, 342] },
    txt_con1: { ...line, at: [x, 366] },
    img_rule: { source: 'ui:rule', at: [x, 426], w, h: 2 },
    btn1: { kind: 'button', look: 'main', text: '打造', at: [PAGE.w - 150, 436], w: 150 },
  } as const satisfies Record<string, Part>;
};

const RecipePageSkin = skin('RecipePageSkin', { ...PAGE, parts: recipeParts(TREE_WIDTH + 10) });

export const GREEN = 0x07ff07;
const percent = (rate: number): string => Html.str(`${rate / 100}%`, GREEN);
/** Before something is made that the player can only use after a further rebirth. */
const askToMakeEarly = question(300);
const SUCCESS = 2000;

export const productOf = ({ product }: CompoundRow): number => splitNum(product)[0] ?? 0;
export const isCurrency = (itemId: number): boolean => cm.item[itemId]?.[Item.bigType] === BigType.currency;

/** What a recipe takes: items in cells, and the currencies of the cost line. */
export interface Materials {
  cells: [itemId: number, count: number][];
  cost: [itemId: number, count: number][];
}

/** Shows one recipe and makes it. The pages derived from it bring the recipes and sort their materials. */
export class RecipePage extends withSkin(UIBase, RecipePageSkin) {
  /** The shown recipe. */
  protected recipe: CompoundRow | null = null;

  protected override myCreated(): void {
    this.c0.scale = 1.4;
    this.list_cost.selectable = false;
    this.addAutoEventListener(this.press, this.btn1);
  }

  /** Splits the materials: cells, and the currencies of the cost line. */
  protected materialsOf(recipe: CompoundRow): Materials {
    return { cells: splitCosts(recipe.itemid1), cost: [] };
  }
  /** Asks what has to be asked, and makes the recipe. */
  protected make(recipe: CompoundRow): void {
    this.sendWarned(recipe);
  }

  protected showRecipe(recipe: CompoundRow | null): void {
    this.recipe = recipe;
    this.btn1.enabled = recipe !== null;
    for (const part of [this.txt_name, this.c0, this.list_cost, this.txt_con, this.txt_con0, this.txt_con1]) part.visible = recipe !== null;
    this.showMark(recipe);
    if (!recipe) return this.addUseConsumption(null);
    const [itemId = 0, count] = splitNum(recipe.product);
    const row = cm.item[itemId];
    this.c0.data = cellRecord(itemId, count);
    this.txt_name.text = row?.[Item.name];
    this.txt_name.color = Html.getItemColor(row?.[Item.quality] ?? 0);
    const { cells, cost } = this.materialsOf(recipe);
    this.list_cost.data = cells.map(([item, needed], at) => this.material(recipe, item, needed, at));
    this.showCost(recipe, cost);
    this.showRates(recipe);
  }

  protected material(recipe: CompoundRow, itemId: number, needed: number, _at: number): Material {
    return { ...cellRecord(itemId), held: gd.bag.heldFor(recipe, itemId), needed: reduced(needed, gd.bag.reductionOf(recipe, itemId)) };
  }

  private showCost(recipe: CompoundRow, cost: readonly [number, number][]): void {
    const text = cost.map(([itemId, count]) => `${itemId}#${reduced(count, gd.bag.reductionOf(recipe, itemId))}`).join('&');
    const line = text ? new UseConsumptionOb(text, null, '287', false, true, false) : null;
    this.addUseConsumption(line, this.img_stage.x, 442);
  }

  /** What failed makes have added to the chance. */
  protected bonusOf(recipe: CompoundRow): number {
    const bonus = gd.compoundData.getAddRateById(recipe.id) as { addRate: number; failCount: number } | null | undefined;
    return bonus && bonus.addRate > 0 ? Math.min(WHOLE, bonus.failCount * (recipe.probability4 ?? 0)) : 0;
  }
  private showRates(recipe: CompoundRow): void {
    const rate = recipe.probability2 || recipe.probability || 0;
    this.txt_con.html = this.showsRate(recipe) ? this.rateText(rate, this.bonusOf(recipe)) : '';
    this.txt_con0.html = recipe.probability4 ? this.bonusText(recipe.probability4) : '';
    this.txt_con1.html = this.consolation(recipe);
    const hasWords = this.showsRate(recipe) || !!recipe.probability4 || !!this.txt_con1.text;
    this.growStage(hasWords ? 0 : this.spare);
  }
  /** So much higher the stage is without words below it. */
  protected readonly spare: number = 108;
  private growStage(more: number): void {
    this.img_stage.height = STAGE.h + more;
    this.c0.y = STAGE.product + Math.round(more * 0.3);
    this.list_cost.y = STAGE.materials + Math.round(more * 0.8);
  }
  protected showsRate({ probability, probability2, probability4 }: CompoundRow): boolean {
    return !!probability2 || !!probability || !!probability4;
  }
  protected bonusText(each: number): string {
    return `每失败一次成功率增加${percent(each)}`;
  }
  protected rateText(rate: number, bonus: number): string {
    const shown = Html.str(`${Math.floor(rate / 100)}%`, GREEN);
    return `合成成功率：${shown}${bonus ? Html.str(`(+${bonus / 100}%)`, GREEN) : ''}`;
  }
  /** What a failure leaves, as a rich text. */
  protected consolation(_recipe: CompoundRow): string {
    return '';
  }

  protected showMark(recipe: CompoundRow | null): void {
    this.updateUIEff(this.btn1, gd.bag.checkCompoundInGroup(recipe) ? UIEffect.BUTTON_EFF_RED : null);
  }

  protected press(): void {
    if (gd.bag.emptyItemGridCount <= 0) ncm.err('背包空间不足');
    else if (this.recipe) this.make(this.recipe);
  }
  protected send({ id }: CompoundRow, quick = false): void {
    CompoundModel.ins().send3(id, 1, quick);
  }
  /** Asks first when the player can't use the product yet. */
  protected sendWarned(recipe: CompoundRow): void {
    const isTooHigh =
      recipe.prompt3 === 1 && gd.player.reinLevel < (cm.rein[cm.item[productOf(recipe)]?.[Item.rebirth] ?? 0]?.reinLevel ?? 0);
    if (isTooHigh) askToMakeEarly(() => this.send(recipe));
    else this.send(recipe);
  }

  protected playResult(made: number): void {
    const { x, y } = this.c0;
    CommonUtils.showonceEffect(made > 0 ? 'succEff' : 'failureEff', this, x + 42, y + 42);
    if (made > 0) sounds?.playSound(SUCCESS);
  }
}
