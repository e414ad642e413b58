import { Item } from '../../config/item';
import { splitNum } from '../../config/split';
import { cm, gd } from '../../core/live';
import type { CompoundRow } from '../../data/player/prompts';
import { ItemRenderer, type List } from '../../engine/List';
import type { Scroller } from '../../engine/Scroller';
import { skin, withSkin } from '../../engine/skin';
import { rowInk } from '../../engine/theme';

/** Some recipes under one title. */
export interface RecipeTab {
  title: string;
  recipes: readonly CompoundRow[];
  red?: boolean;
  yellow?: boolean;
}

/** Which branch it is, whatever it shows now: titles repeat. */
const branchOf = (tab: RecipeTab | undefined): string => {
  const { page1, page2, type } = tab?.recipes[0] ?? {};
  return page1 === undefined ? `${type}` : `${page1},${page2}`;
};

type Mark = 'h_hint' | 'h_yellow' | null;
interface Row {
  text: string;
  mark: Mark;
  on: boolean;
  /** Headers open and close; the others are recipes. */
  tab?: number;
  recipe?: CompoundRow;
}

export const TREE_WIDTH = 172;
const HEADER = 44;
const markOf = (red: unknown, yellow: unknown): Mark => (red ? 'h_hint' : yellow ? 'h_yellow' : null);

const HeaderSkin = skin('CompoundBtnDetailedRenderSkin', {
  w: TREE_WIDTH,
  h: HEADER,
  parts: {
    img_ground: { left: 0, right: 0, top: 1, bottom: 1 },
    img_arrow: { at: [12, 15], w: 14, h: 14 },
    txt_name: { at: [32, 0], w: TREE_WIDTH - 50, h: HEADER, style: 'heading', valign: 'middle', align: 'center' },
    hintImg: { kind: 'image', at: [TREE_WIDTH - 18, 2], touch: false },
  },
});

class HeaderCell extends withSkin(ItemRenderer<Row>, HeaderSkin) {
  protected override dataChanged(): void {
    const { data } = this;
    this.img_ground.source = data.on ? 'ui:row.on' : 'ui:row.off';
    this.img_arrow.source = data.on ? 'ui:arrow.down' : 'ui:arrow.right';
    this.txt_name.text = data.text;
    this.txt_name.color = rowInk(data.on);
    this.hintImg.source = data.mark;
  }
}

const RecipeSkin = skin('CompoundBtnDetailedRender2Skin', {
  w: TREE_WIDTH,
  h: 38,
  parts: {
    img_sel: { left: 6, right: 6, top: 1, bottom: 1 },
    lab_name: { kind: 'ticker', at: [16, 9], w: TREE_WIDTH - 32, h: 22, align: 'center', size: 15 },
    hintImg: { kind: 'image', at: [TREE_WIDTH - 20, 1], touch: false },
  },
});

class RecipeCell extends withSkin(ItemRenderer<Row>, RecipeSkin) {
  protected override dataChanged(): void {
    const { data } = this;
    this.img_sel.source = data.on ? 'ui:plate.lit' : 'ui:plate';
    this.lab_name.text = data.text;
    this.lab_name.color = data.on ? '#FFF0C4' : '#E1DAC0';
    this.hintImg.source = data.mark;
  }
}

/** Recipes as a tree of two levels, of which one branch is open. Its page hears what is chosen, and that nothing is any longer. */
export class RecipeTree {
  /** The open branch; -1 when all are closed. */
  open = 0;
  chosen: CompoundRow | null = null;
  private tabs: readonly RecipeTab[] = [];
  /** What was chosen in each branch. */
  private readonly places: Record<number, number> = {};

  constructor(
    private readonly scroller: Scroller,
    private readonly list: List<Row>,
    private readonly show: (recipe: CompoundRow | null) => void,
    private readonly isReady: (recipe: CompoundRow) => boolean = recipe => gd.bag.checkCompoundInGroup(recipe),
  ) {
    list.selectable = false;
    list.rendererOf = row => (row.recipe ? RecipeCell : HeaderCell);
    list.on('itemTap', ({ item }) => this.tapped(item));
  }

  /** Shows other recipes: opens the branch of `wanted`, or the first that has any left. */
  fill(tabs: readonly RecipeTab[], wanted?: CompoundRow | null): void {
    for (const place of Object.keys(this.places)) delete this.places[Number(place)];
    this.tabs = tabs;
    this.chosen = null;
    const isWanted = ({ recipes }: RecipeTab, tab: number) => (wanted ? recipes.includes(wanted) : this.leaves(tab).length > 0);
    this.open = Math.max(0, tabs.findIndex(isWanted));
    this.choose(wanted ?? this.leaves(this.open)[0]);
    this.showOpen();
  }

  /** The same recipes with new marks: branch and choice stay, as long as they are there. `fromFirst`: only the branch. */
  refresh(tabs: readonly RecipeTab[], fromFirst = false): void {
    const branch = branchOf(this.tabs[this.open]);
    this.tabs = tabs;
    if (this.open >= 0)
      this.open = Math.max(
        0,
        tabs.findIndex(tab => branchOf(tab) === branch),
      );
    const { chosen } = this;
    const stays = chosen && (this.open < 0 ? gd.bag.isListed(chosen) : !fromFirst && this.leaves(this.open).includes(chosen));
    if (!stays) return this.choose(this.leaves(this.open)[0]);
    this.draw();
    this.show(chosen);
  }

  /** The recipes of a branch that can still be made, in their order. */
  private leaves(tab: number): CompoundRow[] {
    const recipes = (this.tabs[tab]?.recipes ?? []).filter(recipe => gd.bag.isListed(recipe));
    return recipes.some(({ index }) => index) ? recipes.sort((a, b) => (a.index ?? 0) - (b.index ?? 0)) : recipes;
  }

  private tapped({ tab, recipe }: Row): void {
    if (recipe) return this.choose(recipe);
    if (tab === this.open) {
      this.open = -1;
      return this.draw();
    }
    this.open = tab!;
    const leaves = this.leaves(this.open);
    this.choose(leaves.find(this.isReady) ?? leaves[this.places[this.open] ?? 0] ?? leaves[0]);
    this.showOpen();
  }

  private choose(recipe: CompoundRow | undefined): void {
    this.chosen = recipe ?? null;
    this.places[this.open] = recipe ? this.leaves(this.open).indexOf(recipe) : 0;
    this.draw();
    this.show(this.chosen);
    if (recipe) gd.bag.chooseRecipe(recipe);
  }

  private draw(): void {
    this.list.data = this.tabs.flatMap(({ title, red, yellow }, tab): Row[] => [
      { text: title, mark: markOf(red, yellow), on: tab === this.open, tab },
      ...(tab === this.open ? this.leaves(tab).map(recipe => this.leaf(recipe)) : []),
    ]);
  }
  private leaf(recipe: CompoundRow): Row {
    const text = recipe.name3 || recipe.desc1 || cm.item[splitNum(recipe.product)[0] ?? 0]?.[Item.name] || '';
    return { text, mark: markOf(this.isReady(recipe), gd.bag.checkCompoundYellow(recipe)), on: recipe === this.chosen, recipe };
  }

  /** The open branch stands third from the top. */
  private showOpen(): void {
    this.scroller.scrollV = Math.max(0, HEADER * (this.open - 2));
  }
}
