import { rowsOf } from '../../config/cm';
import { BigType, Item } from '../../config/item';
import { splitCosts } from '../../config/split';
import { agreed } from '../../core/Answer';
import { CallBack3 } from '../../core/callbacks';
import { hubPage } from '../../core/doors';
import { alerts, cm, gd } from '../../core/live';
import type { CompoundRow } from '../../data/player/prompts';
import { horizontal } from '../../engine/layouts';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { OTHER_PLACE } from '../../util/logic/power';
import { FUSION_PAGE, isOpen, WHOLE } from '../store/recipes';
import type { Material } from './CompoundItemRenger';
import { isCurrency, type Materials, productOf, RecipePage } from './RecipePage';
import { type RecipeTab, RecipeTree } from './RecipeTree';

const ASCENSION = 488;
const FORGE = 202;
const BOUND_INGOT = 41;

const wears = (itemId: number): boolean => {
  const slot = cm.item[itemId]?.[Item.slot] ?? 0;
  return [slot, OTHER_PLACE[slot] ?? -1].some(place => gd.player.getEquipByPos(place)?.itemId === itemId);
};

/** The forge: the recipes of one page. Those of the fusion page may take worn pieces. */
export class NewCompound extends RecipePage {
  private tree!: RecipeTree;

  protected override myCreated(): void {
    super.myCreated();
    this.tree = new RecipeTree(this.sc_ser, this.list_detailed, recipe => this.showRecipe(recipe));
    this.list_cost.layout = horizontal({ gap: 38, align: 'center' });

    const changed = () => this.tree.refresh(this.tabs());
    this.hear(gd.bag, {
      made: (data: unknown) => {
        this.playResult(Number(data));
        if (Number(data) > 0 && !gd.bag.checkCompoundInGroup(this.recipe)) this.openRed();
      },
      items: changed,
      madeMany: changed,
    });
    this.hear(gd.player, { worn: changed });
    this.hear(gd.compoundData, { rates: changed });
  }

  private get currType(): number {
    return hubPage.toldTo(this)[1] ?? 0;
  }

  override refr(): void {
    if (!this.openRed()) this.tree.fill(this.tabs());
  }

  private tabs(): RecipeTab[] {
    return rowsOf(cm.compound[this.currType]).flatMap((recipes): RecipeTab[] => {
      const red = recipes.some(recipe => gd.bag.checkCompoundInGroup(recipe));
      const yellow = recipes.some(recipe => gd.bag.checkCompoundYellow(recipe));
      return recipes.some(isOpen) ? [{ title: recipes[0]!.name || recipes[0]!.pageName || '', recipes, red, yellow }] : [];
    });
  }
  /** Goes to the first recipe that can be made, if there is one. */
  private openRed(): boolean {
    const tabs = this.tabs();
    const red = tabs.flatMap(({ recipes }) => recipes).find(recipe => gd.bag.checkCompoundInGroup(recipe));
    if (red) this.tree.fill(tabs, red);
    return red !== undefined;
  }

  /** Materials as they are written. A fusion is paid with its currency. */
  protected override materialsOf(recipe: CompoundRow): Materials {
    const parts = splitCosts(recipe.itemid1);
    const isPaid = ([itemId]: [number, number]) =>
      this.currType === FUSION_PAGE && parts.length > 3 && (isCurrency(itemId) || itemId === BOUND_INGOT);
    return { cells: parts.filter(part => !isPaid(part)), cost: parts.filter(isPaid).slice(-1) };
  }

  /** A material that is the main one again counts what the main one leaves. */
  protected override material(recipe: CompoundRow, itemId: number, needed: number, at: number): Material {
    const material = super.material(recipe, itemId, needed, at);
    const [[main = 0] = [], ...others] = splitCosts(recipe.itemid1);
    const isWorn = (item: number) =>
      this.currType === FUSION_PAGE && !!recipe.type2 && cm.item[item]?.[Item.bigType] === BigType.equipment && wears(item);
    const worn = isWorn(itemId) && (at === 0 || (gd.bag.freeCount(main) > 0 && (itemId === main || !isWorn(main))));
    const { held } = material;
    const repeats = itemId === main && held > 0 && others.some(([item]) => item === main);
    if (!repeats) return { ...material, worn };
    if (at === 0) return { ...material, held: 1, needed: 1, worn };
    return { ...material, held: at === 1 ? Math.min(1, held - 1) : Math.max(0, held - (at === 2 ? 2 : 1)), worn };
  }

  protected override rateText(rate: number, bonus: number): string {
    return `合成成功率：${Html.str(`${Math.floor(Math.min(WHOLE, rate + bonus) / 100)}%`, Html.New161)}`;
  }
  protected override showsRate(recipe: CompoundRow): boolean {
    const { probability, probability2, probability4 } = recipe;
    return !!probability2 || !!probability4 || (!!probability && probability < WHOLE);
  }
  protected override bonusText(each: number): string {
    return `每失败一次成功率+${Html.str(`${each / 100}%`, Html.New161)}`;
  }
  protected override consolation(recipe: CompoundRow): string {
    const rate = (recipe.probability2 || recipe.probability || WHOLE) + this.bonusOf(recipe);
    if (this.currType === FORGE) return '合成失败主材料不消失';
    return this.currType === ASCENSION && rate < WHOLE ? '合成失败保留主装备' : '';
  }

  protected override showMark(recipe: CompoundRow | null): void {
    const red = gd.bag.checkCompoundInGroup(recipe);
    this.updateHint(
      this.btn1,
      red || (Logic.checkCondition(recipe?.hongdian) && gd.bag.checkCompoundYellow(recipe)),
      140,
      -2,
      red ? 'h_hint' : 'h_yellow',
    );
  }

  protected override make(recipe: CompoundRow): void {
    if (recipe.prompt1 !== 1) return this.sendWarned(recipe);
    const row = cm.item[productOf(recipe)];
    const name = Html.str(row?.[Item.name] ?? '', Html.getItemColor(row?.[Item.quality] ?? 0));
    const answer = new CallBack3(choice => void (agreed(choice) && this.send(recipe)));
    alerts.showAlert(`是否合成${name}`, '', ['取消', '确定'], answer);
  }
}
