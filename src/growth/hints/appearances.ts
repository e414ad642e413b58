import { rowsOf, type Table } from '../../config/cm';
import type { FashionlevelRow, FashionsuitRow, TitleStrengRow } from '../../config/rows';
import { feature } from '../../core/features';
import { cm, gd, hm } from '../../core/live';
import type { AnglerData } from '../../ui/AnglerData';
import { entered, hints, reset } from '../../ui/hints/hint';
import { covered, nextOpen, type Step } from '../../ui/hints/steps';
import { Logic } from '../../util/Logic';

declare module '../../config/rows' {
  interface FashionlevelRow extends Step {
    fashiontype: number;
    level: number;
  }
  interface FashionsuitRow {
    fashiontype: number;
    level: number;
    xianlinglevel: number;
  }
  interface TitleStrengRow extends Step {}
  interface TitleRow {
    /** Set on appearances that share the devouring state. */
    devour?: number;
  }
}

declare module '../../config/cm' {
  interface Cm {
    fashionlevel: Table<Table<FashionlevelRow>>;
    fashionsuit: Table<FashionsuitRow>;
    titleStreng: Table<Table<Table<TitleStrengRow>>>;
  }
}

/** Appearances of these title types have dots of their own. */
const ICE_DRAGON = 11;
const FIRE_DRAGON = 23;

const appearanceLevel = (titleId: number): number => gd.fame.fashionInfo.find(one => one.titleId === titleId)?.level ?? 0;

/** The level that the suit of ice-dragon appearances allows. */
function suitLimit(sum: number): number {
  let best: { level: number; xianlinglevel: number } | undefined;
  for (const row of rowsOf(cm.fashionsuit))
    if (row.fashiontype === ICE_DRAGON && row.level <= sum && row.level > (best?.level ?? Number.NEGATIVE_INFINITY)) best = row;
  return best?.xianlinglevel ?? 0;
}

const rows = hints({
  checkBZSChint: {
    flag: 'bzscHint',
    on: [545],
    gates: [entered, reset],
    when: () =>
      Object.values(gd.fame.titleDic).some(title => (title.attrFloor?.hasFloor ?? 0) > 0 && gd.fame.getTitleSpecial(title.titleId, 1)),
  },
});

const checks = {
  /** Titles with a hint, by title type: to level up, to devour, to claim from. */
  cosPlayRedHit: {} as Record<number, number[]>,
  cosPlayDevourRedHit: {} as Record<number, number[]>,
  cosPlayRewardRedHit: {} as Record<number, number[]>,
  isCosPlayUpHit: false,
  isblCosPlayUpHit: false,
  ishlsCosPlayUpHit: false,
  checkCosPlay(): void {
    this.cosPlayRedHit = {};
    this.cosPlayDevourRedHit = {};
    this.cosPlayRewardRedHit = {};
    this.isCosPlayUpHit = this.isblCosPlayUpHit = this.ishlsCosPlayUpHit = false;
    for (const id of Object.keys(gd.fame.titleDic).map(Number)) {
      const title = cm.title[id];
      const level = appearanceLevel(id);
      if (!title || (level >= 40 && gd.fame.getSpecChiBangLvMaxShow(id))) continue;
      const { type } = title;
      if (covered(cm.fashionlevel[id]?.[level + 1]?.cost)) {
        (this.cosPlayRedHit[type] ??= []).push(id);
        if (type === ICE_DRAGON) this.isblCosPlayUpHit = true;
        else if (type === FIRE_DRAGON) this.ishlsCosPlayUpHit = true;
        else this.isCosPlayUpHit = true;
      }
      if (title.devour && (gd.fame.TunShiGrowUp.count ?? 0) > 0) (this.cosPlayDevourRedHit[type] ??= []).push(id);
      if ((gd.fame.titleRewards[id] ?? 0) > 0) (this.cosPlayRewardRedHit[type] ??= []).push(id);
    }
    this.tell('hints');
  },

  xianling_hint: false,
  /** The sum of the levels of all ice-dragon appearances. */
  xianlingLevel: 0,
  checkXianLing(): boolean {
    this.xianling_hint = false;
    if (!Logic.checkOpenLevel(674, 2)) return false;
    const ofSuit = gd.fame.fashionInfo.filter(one => rowsOf(cm.fashionlevel[one.titleId])[0]?.fashiontype === ICE_DRAGON);
    this.xianlingLevel = ofSuit.reduce((sum, { level }) => sum + level, 0);
    const limit = suitLimit(this.xianlingLevel);
    this.xianling_hint = gd.fame.fashionInfo.some(({ titleId, level }) => {
      const next = cm.fashionlevel[titleId]?.[level + 1];
      return next?.fashiontype === ICE_DRAGON && covered(next.cost) && limit >= next.level;
    });
    return this.xianling_hint;
  },

  huijiHint: false,
  huijiHeroHint: false,
  /** Title emblems, of the role and of the hero. */
  checkHuijiHint(notify = true): void {
    this.huijiHint = this.huijiHeroHint = false;
    if (!entered() || !Logic.checkOpenLevel(545, 9)) return;
    const emblems = Object.keys(cm.titleStreng[1] ?? {}).map(Number);
    this.huijiHint = emblems.some(id => this.checkOneHuiji(id, 1));
    this.huijiHeroHint = emblems.some(id => this.checkOneHuiji(id, 2));
    if (notify) this.tell('hints');
  },
  checkOneHuiji(titleId: number, body: number): boolean {
    const emblems = body === 1 ? gd.fame.huijiArr : gd.fame.heroHuijiArr;
    const level = emblems.find(one => one.titleId === titleId)?.level ?? 0;
    return covered(nextOpen(cm.titleStreng[1]?.[titleId], level)?.cost);
  },

  wingLvlUp: 0,
  wingZengFu: 0,
  wingHeroZengFu: 0,
  /** The ring. While its page is closed the dots stay as they are. */
  checkWingLvlUp(notify = true): void {
    if (!entered()) return;
    if (Logic.checkOpenLevel(560, 9)) {
      this.wingLvlUp = Number(hm.checkLevelUpWing());
      this.wingZengFu = Number(!!gd.wing.checkWingCanZengFu(1));
      this.wingHeroZengFu = Number(!!gd.wing.checkWingCanZengFu(2));
    }
    if (notify) this.tell('hints');
  },
  footLvlUp: 0,
  checkFootLvlUp(notify = true): void {
    if (!entered()) return;
    if (Logic.checkOpenLevel(515, 2)) this.footLvlUp = Number(hm.checkLevelUpFoot());
    if (notify) this.tell('hints');
  },
} satisfies ThisType<AnglerData>;

type Rows = typeof rows;
type Checks = typeof checks;
declare module '../../ui/AnglerData' {
  interface Hints extends Rows, Checks {}
}

for (const each of [rows, checks]) feature({ hints: each });
