import { entriesOf, rowsOf } from '../../config/cm';
import { Item } from '../../config/item';
import { splitCosts } from '../../config/split';
import { agreed } from '../../core/Answer';
import { CallBack3 } from '../../core/callbacks';
import { batchCompound, hubPage } from '../../core/doors';
import { alerts, cm, gd } from '../../core/live';
import type { CompoundRow } from '../../data/player/prompts';
import { clock } from '../../engine/clock';
import type { CellClass } from '../../engine/List';
import { horizontal, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { offerHelp } from '../../ui/help';
import { SIDE_TABS, SideTab } from '../../ui/SideTab';
import { Html } from '../../util/Html';
import { OTHER_WINDOWS, Recipe } from '../store/recipes';
import { GREEN, isCurrency, type Materials, PAGE, productOf, RecipePage, recipeParts } from './RecipePage';
import { type RecipeTab, RecipeTree, TREE_WIDTH } from './RecipeTree';

/** A page of recipes, and its tabs. */
interface Chapter {
  title: string;
  tabs: RecipeTab[];
  red: boolean;
}

const CompoundSkin = skin('BagPopCompoundSkin', {
  ...PAGE,
  parts: {
    ...recipeParts(SIDE_TABS + TREE_WIDTH + 20),
    list_select: {
      at: [0, 0],
      w: SIDE_TABS,
      h: PAGE.h,
      scroll: 'down',
      cell: SideTab as unknown as CellClass<Chapter>,
      layout: vertical({ gap: 6 }),
    },
    fast_check: { kind: 'check', at: [SIDE_TABS + TREE_WIDTH + 20, 394], text: '快速合成' },
    txt_fast: { at: [SIDE_TABS + TREE_WIDTH + 130, 396], color: '#7FC8F0', size: 14, text: '说明 ›' },
  },
});

/** Pages of other windows. */
const FORGED = [202, 309, 488];
const SUIT_COIN = 63;
const FAST_RULES = 2120;
const FAST_TAPS = 600;
const REFRESH_PAUSE = 500;
const WAIT = 5;

/** All that is made of other things, but for the forge. */
export class BagPopCompound extends withSkin(RecipePage, CompoundSkin) {
  /** The quick compound has its switch below the stage. */
  protected override readonly spare = 76;
  private tree!: RecipeTree;
  private lastTap = Number.NEGATIVE_INFINITY;
  private refreshing = 0;
  /** Runs after a success, as long as its recipe is shown. */
  private waiting = 0;
  /** What was asked for last; a batch asks by itself. */
  private making: CompoundRow | null = null;

  protected override myCreated(): void {
    super.myCreated();
    this.tree = new RecipeTree(this.sc_ser, this.list_detailed, recipe => this.showRecipe(recipe));
    this.list_select.on('change', chapter => this.openChapter(chapter));
    this.listen(this.fast_check, 'change', on => {
      gd.bag.fastComPound = Boolean(on);
    });
    offerHelp(this, this.txt_fast, FAST_RULES);

    this.hear(gd.bag, {
      made: (data: unknown) => this.made(Number(data)),
      newItem: () => this.refreshTree(true),
      runes: () => this.showRecipe(this.recipe),
      items: this.refreshSoon,
      madeMany: this.refreshSoon,
    });
    this.hear(gd.compoundData, { rates: () => this.showRecipe(this.recipe) });
    this.hear(gd.player, { worn: this.refreshSoon, swords: this.refreshSoon });
  }

  override refr(): void {
    this.fast_check.selected = gd.bag.fastComPound;
    const [, , , recipe = 0] = hubPage.toldTo(this);
    this.rebuild(recipe);
  }

  private chapters(): Chapter[] {
    const pages = entriesOf(cm.compound).filter(([page]) => Number(page) < OTHER_WINDOWS && !FORGED.includes(Number(page)));
    return pages.flatMap(([, groups]) => {
      const tabs = rowsOf(groups).flatMap((rows): RecipeTab[] => {
        const recipes = rows.filter(row => Number(row.hero) === this.heroType && gd.bag.isListed(row));
        const title = rows[0]?.name || rows[0]?.pageName || '';
        return recipes.length > 0 ? [{ title, recipes, red: recipes.some(row => gd.bag.checkCompoundInGroup(row)) }] : [];
      });
      const title = tabs[0]?.recipes[0]?.name2 || tabs[0]?.title || '';
      return tabs.length > 0 ? [{ title, tabs, red: tabs.some(({ red }) => red) }] : [];
    });
  }

  /** Opens at the wanted recipe, else at the first that can be made, else at the first. */
  private rebuild(wanted: number): void {
    const chapters = this.chapters();
    const all = chapters.flatMap(({ tabs }) => tabs.flatMap(({ recipes }) => recipes));
    const recipe = all.find(({ id }) => id === wanted) ?? all.find(one => gd.bag.checkCompoundInGroup(one)) ?? all[0];
    this.list_select.data = chapters;
    this.list_select.selectedIndex = chapters.findIndex(({ tabs }) => tabs.some(({ recipes }) => recipes.includes(recipe!)));
    this.tree.fill(this.list_select.selectedItem?.tabs ?? [], recipe);
  }
  private openChapter({ tabs }: Chapter): void {
    const recipes = tabs.flatMap(tab => tab.recipes);
    this.tree.fill(
      tabs,
      recipes.find(recipe => gd.bag.checkCompoundInGroup(recipe)),
    );
  }

  /** Several changes of the bag in a row are looked at once. */
  private refreshSoon(): void {
    if (this.refreshing) return;
    this.refreshing = this.after(REFRESH_PAUSE, () => {
      this.refreshing = 0;
      this.refreshTree();
    });
  }
  /** Page and tab stay, and the recipe as well, unless the first one is wanted. */
  private refreshTree(fromFirst = false): void {
    const open = this.list_select.selectedItem?.tabs[0]?.recipes[0]?.page1;
    const chapters = this.chapters();
    this.list_select.data = chapters;
    this.list_select.selectedIndex = Math.max(
      0,
      chapters.findIndex(({ tabs }) => tabs[0]?.recipes[0]?.page1 === open),
    );
    this.tree.refresh(this.list_select.selectedItem?.tabs ?? [], fromFirst);
  }

  /** Equal materials are summed. Currencies behind the first material make the cost line, the last one first. */
  protected override materialsOf(recipe: CompoundRow): Materials {
    const sums = new Map<number, number>();
    for (const [itemId, count] of splitCosts(recipe.itemid1)) sums.set(itemId, (sums.get(itemId) ?? 0) + count);
    const [first, ...others] = sums;
    const isPaid = ([itemId]: [number, number]) => isCurrency(itemId) || itemId === SUIT_COIN;
    const cells = [...(first ? [first] : []), ...others.filter(part => !isPaid(part))];
    this.list_cost.layout = horizontal({ gap: cells.length > 5 ? 10 : 26, align: 'center' });
    return { cells, cost: others.filter(isPaid).reverse() };
  }

  protected override consolation({ type, probability4 }: CompoundRow): string {
    if (!probability4) return '';
    return Html.str(type === Recipe.keepsOne ? '合成失败保留一件装备' : '合成失败主材料不消失', GREEN);
  }

  protected override showRecipe(recipe: CompoundRow | null): void {
    if (recipe !== this.recipe) this.endWait();
    super.showRecipe(recipe);
    this.fast_check.visible = this.txt_fast.visible = !!recipe?.quickCost;
    if (this.waiting) this.btn1.enabled = false;
  }

  private made(count: number): void {
    this.playResult(count);
    const recipe = this.making ?? this.recipe;
    this.making = null;
    if (count <= 0 || recipe !== this.recipe) return;
    if (recipe?.group) this.rebuild(0);
    if (this.recipe !== recipe) return;
    this.endWait();
    let left = WAIT;
    const show = () => {
      this.btn1.label = `打造(${left})`;
    };
    this.btn1.enabled = false;
    this.waiting = this.every(1000, () => (--left > 0 ? show() : this.endWait()));
    show();
  }
  private endWait(): void {
    clock.cancel(this.waiting);
    this.waiting = 0;
    this.btn1.label = '打造';
    this.btn1.enabled = true;
  }

  protected override press(): void {
    if (clock.now - this.lastTap < FAST_TAPS) return;
    this.lastTap = clock.now;
    super.press();
  }
  protected override send(recipe: CompoundRow, quick?: boolean): void {
    this.making = recipe;
    super.send(recipe, quick);
  }
  protected override make(recipe: CompoundRow): void {
    const name = cm.item[productOf(recipe)]?.[Item.name] ?? '';
    if (gd.bag.fastComPound && recipe.quickCost) return this.makeFast(recipe, name);
    if (recipe.prompt2) return void batchCompound.open(recipe);
    if (!gd.bag.comPound || recipe.prompt1 !== 1) return this.sendWarned(recipe);
    gd.bag.askToMake(() => this.send(recipe), name);
  }
  /** Missing materials are paid for. */
  private makeFast(recipe: CompoundRow, name: string): void {
    const cost = splitCosts(recipe.quickCost).map(([itemId, count]) => `${cm.item[itemId]?.[Item.name]}*${count}`);
    const answer = new CallBack3(choice => void (agreed(choice) && this.send(recipe, true)));
    alerts.showAlert(`确定消耗以下材料合成${name}？\n${cost.join('  ')}`, '', ['取 消', '确 定'], answer);
  }
}
