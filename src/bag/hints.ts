import { type Cell, entriesOf, rowsOf, type Table } from '../config/cm';
import type { ShieldCompoundRow } from '../config/rows';
import { resolvesUnasked } from '../config/sharedSettings';
import { feature } from '../core/features';
import { cm, gd, hm } from '../core/live';
import type { CompoundRow } from '../data/player/prompts';
import type { AnglerData } from '../ui/AnglerData';
import { entered, hints, open, reset } from '../ui/hints/hint';
import { DateUtil } from '../util/DateUtil';
import { Logic } from '../util/Logic';
import { OTHER_WINDOWS } from './store/recipes';

declare module '../config/rows' {
  interface ShieldCompoundRow {
    showCondition?: Cell;
  }
}

declare module '../config/cm' {
  interface Cm {
    shieldCompound: Table<ShieldCompoundRow>;
  }
}

type Recipes = Table<CompoundRow[]>;

/** Pages of recipes with a dot of their own. */
const OWN_DOTS: Record<number, 'duanzao' | 'duanzao2' | 'duanzao3' | 'forgeCompound998'> = {
  202: 'duanzao',
  309: 'duanzao2',
  488: 'duanzao3',
  998: 'forgeCompound998',
};
const YELLOW_PAGE = 309;

/** Whether a recipe before that one could make a yellow piece. */
function yellowBefore(groups: Recipes, made: CompoundRow | undefined): boolean {
  const recipes = rowsOf(groups).flat();
  return recipes.slice(0, made && recipes.indexOf(made)).some(recipe => gd.bag.checkCompoundYellow(recipe));
}

/** Resolving goes on by itself, or isn't marked for this player. */
function resolvesByItself(): boolean {
  const hidden = resolvesUnasked();
  return (!!hidden && Logic.checkCondition(hidden)) || gd.bag.autoRevole > DateUtil.serverNow() / 1000;
}

const rows = hints({
  checkHasItemCanBeUse: {
    flag: 'bag_hasItemCanBeUse',
    off: 0,
    gates: [entered, reset],
    when: () => hm.check_pack_has_item_can_be_use(),
  },
  checkResolveAngler: {
    flag: 'resolveRed',
    full: true,
    on: [518],
    off: 0,
    gates: [entered, reset, open(518, 5), () => !resolvesByItself()],
    when: () =>
      rowsOf(gd.bag.bagDic).some(({ itemId }) => {
        const condition = gd.bag.resolveRedCon?.[itemId];
        return !!condition && Logic.checkCondition(condition);
      }),
    raise: 'changed',
  },
  checkShengXiaoAngler: {
    flag: 'shengxiao',
    on: [518],
    off: 0,
    gates: [reset],
    when: () => rowsOf(cm.shieldCompound).some(row => Logic.checkCondition(row.showCondition) && gd.bag.checkCompoundInGroup2(row)),
    raise: 'never',
  },
});

const checks = {
  forgeCompound: 0,
  forgeCompound998: 0,
  forgeCompoundYellow: 0,
  duanzao: 0,
  duanzao2: 0,
  duanzao3: 0,
  /** Whose recipes can be made. */
  forgeCompoundHeroType: { player: false, hero: false },
  /** Recipes. Three pages have a dot of their own, all others share one. */
  checkForgeCompoundAngler(notify = true): void {
    if (!entered()) return;
    this.forgeCompound = this.forgeCompound998 = this.forgeCompoundYellow = this.duanzao = this.duanzao2 = this.duanzao3 = 0;
    if (!Logic.checkOpenLevel(518)) return;
    this.forgeCompoundHeroType = { player: false, hero: false };
    for (const [key, groups] of entriesOf(cm.compound)) {
      const page = Number(key);
      if (page >= OTHER_WINDOWS && !OWN_DOTS[page]) continue;
      const made = gd.bag.firstToMake(groups);
      if (page === YELLOW_PAGE) this.forgeCompoundYellow = Number(yellowBefore(groups, made));
      if (!made) continue;
      this[OWN_DOTS[page] ?? 'forgeCompound'] = 1;
      if (!OWN_DOTS[page]) this.forgeCompoundHeroType[made.hero === 1 ? 'player' : 'hero'] = true;
    }
    this.checkShengXiaoAngler();
    if (notify) this.tell('hints');
  },
} satisfies ThisType<AnglerData>;

type Rows = typeof rows;
type Checks = typeof checks;
declare module '../ui/AnglerData' {
  interface Hints extends Rows, Checks {}
}

for (const each of [rows, checks]) feature({ hints: each });
