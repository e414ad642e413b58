import { type Cell, entriesOf, rowsOf, type Table } from '../config/cm';
import { Item } from '../config/item';
import type {
  HuaxingRow,
  NewhuashenRow,
  XiuluohuanhuaRow,
  ZhanchongRow,
  ZhanhunqiheRow,
  ZhanhunRow,
  ZhanhuntupoRow,
  ZhanlinghuanhuaRow,
  ZhanlingupRow,
} from '../config/rows';
import { splitCosts } from '../config/split';
import { feature } from '../core/features';
import { cm, gd } from '../core/live';
import type { AnglerData } from '../ui/AnglerData';
import { entered, hints, open, reset, shine } from '../ui/hints/hint';
import { covered, nextOpen, type Step, type Steps, someKey } from '../ui/hints/steps';
import { Logic } from '../util/Logic';
import { productOf } from './compound/recipes';
import type { SpiritRecipe } from './ZhanlingData';

declare module '../config/rows' {
  interface ZhanlingupRow extends Step {
    title?: number;
  }
  interface ZhanlinghuanhuaRow extends Step {}
  interface ZhanhunRow extends Step {}
  interface ZhanhunqiheRow extends Step {}
  interface ZhanhuntupoRow extends Step {}
  interface XiuluohuanhuaRow extends Step {}
  interface NewhuashenRow extends Step {}
  interface ZhanchongRow extends Step {}
  interface HuaxingRow {
    type: number;
  }
}

declare module '../config/cm' {
  interface Cm {
    zhanlingup: Table<ZhanlingupRow>;
    zhanlinghuanhua: Table<Table<ZhanlinghuanhuaRow>>;
    zhanhun: Table<Table<ZhanhunRow>>;
    /** Fusion levels of war-spirit titles. */
    zhanhunqihe: Table<Table<ZhanhunqiheRow>>;
    zhanhuntupo: Table<Table<ZhanhuntupoRow>>;
    xiuluohuanhua: Table<Table<XiuluohuanhuaRow>>;
    newhuashen: Table<Table<NewhuashenRow>>;
    zhanchong: Table<Table<ZhanchongRow>>;
    huaxing: Table<HuaxingRow>;
  }
}

declare module '../config/rows' {
  interface TitleRow {
    /** What the title costs where it can be bought. */
    cost?: Cell;
  }
}

/** War spirits are titles of this type. */
const WAR_SPIRIT = 13;
const EQUIP_SLOTS = [220, 221, 222, 223, 224, 225, 226, 227];
const EQUIP_SLOTS2 = [3101, 3102, 3103, 3104];

const owned = (titleId: number): boolean => titleId in gd.fame.titleDic;
const have = ([itemId, count]: [number, number]): boolean => gd.bag.getCount(itemId) >= count;

/** What a recipe takes, and what comes out of it. */
interface Making {
  base: [number, number];
  material: [number, number];
  product: number;
}
const makings = new WeakMap<object, readonly (Making | undefined)[]>();
/** The recipes of a series, each read once; nothing for one without a cost. */
function makingsOf(recipes: Record<number, SpiritRecipe>): readonly (Making | undefined)[] {
  const known = makings.get(recipes);
  if (known) return known;
  const read = rowsOf(recipes).map(recipe => {
    const [base, material = [0, 0]] = splitCosts(recipe.cost);
    return base && { base, material, product: productOf(recipe) };
  });
  makings.set(recipes, read);
  return read;
}

/** The forms of a line: what a form gives at its first level, and whether it can be had now. */
const canActivate = (forms: Steps | undefined, active: Record<number, number>, type: number): boolean =>
  !(type in active) && covered(forms?.[0]?.cost);

/** Whether a step can be paid where its own row and the next one must be open. */
function canFuse(steps: Steps | undefined, level: number): boolean {
  const row = steps?.[level];
  return !!row && Logic.checkCondition(row.condition) && covered(row.cost) && !!nextOpen(steps, level);
}

const forms2 = (type: number): boolean => gd.angler.checkHhActByType2(type) || gd.angler.checkHhRongheByType2(type);
const asuraForms = (type: number): boolean => gd.angler.checkXiuLuoHhActByType2(type) || gd.angler.checkXiuLuoHhRongheByType2(type);

/** Whether some piece of the first spirit, or of an owned one, can be made. */
function somePiece(): boolean {
  const first = cm.zhanlingup[1]?.title ?? 0;
  const spirits = Object.keys(gd.fame.titleDic).filter(id => cm.title[id]?.type === WAR_SPIRIT);
  return [first, ...spirits.map(Number)].some(id => gd.angler.checkZLCompoundByType(id));
}
const somePiece2 = (): boolean =>
  [0, ...Object.keys(gd.zhanling.huanhuaDic).map(Number)].some(form => gd.angler.checkZLCompoundByType2(form));

const rows = hints({
  checkZhanlingHit: {
    flag: 'zhanlingHit',
    on: [596, 'ZlEquipPanel'],
    gates: [entered, reset, open(596)],
    when: () => gd.zhanling.checkZhanlingUp(),
  },
  checkZhanlingHuanhuaHit: {
    flag: 'zhanlingHuanhuaHit',
    gates: [entered, reset, open(596)],
    when: () => someKey(cm.zhanlinghuanhua, form => gd.zhanling.checkZhanlingHuanhuaUp(form)),
  },
  // The observers hear of a piece that can be made even when the queue asked, and of none never.
  checkZLComPoundPanelHit: {
    flag: 'ZLComPoundPanelHint',
    on: [596, 'ZLEquipCompoundPanel'],
    gates: [entered, open(596, 2), reset, somePiece],
    when: () => true,
    raise: 'always',
  },
  checkZLComPoundPanelHit2: {
    flag: 'ZLComPoundPanelHint2',
    on: [3005, 'ZLEquipCompoundPanel2'],
    gates: [entered, open(3005, 3), reset, somePiece2],
    when: () => true,
    raise: 'always',
  },
  checkzhanlingHunhuaHint2: {
    flag: 'zhanlingHunhuaHint2',
    on: [3005, 'ZhanlingHuanhuaPanel2'],
    gates: [entered, open(3005, 1), reset],
    when: () => someKey(cm.zhanlinghuanhua, forms2),
  },
  checkXiuLuoHunhuaHint2: {
    flag: 'xiuLuoHunhuaHint2',
    on: ['XiuLuoHuanhuaPanel', 435],
    gates: [entered, open(435, 4), reset],
    when: () => someKey(cm.xiuluohuanhua, asuraForms),
  },
  checkZhanlingHit2: {
    flag: 'zhanlingHit2',
    on: [3005, 'ZlEquipPanel2'],
    gates: [entered, reset, open(3005)],
    when: () => gd.zhanling.checkZhanlingUp2(),
  },
  checkZhanHunTuPoHint: {
    flag: 'zlTuPoHint',
    on: [596, 'ZhanlingTuPoPanel'],
    gates: [reset, open(596)],
    when: (): boolean => someKey(gd.fame.titleDic, id => gd.angler.checkTuPoByTitleId(id)),
    raise: 'always',
  },
  checkZhanChongUpHint: {
    flag: 'zcUpHint',
    on: [674, 'ZhanChongPanel'],
    gates: [reset, entered, open(674, 4)],
    when: () => entriesOf(cm.zhanchong).some(([group, stars]) => covered(stars[(gd.zhanchong.battlePets[Number(group)] ?? 0) + 1]?.cost)),
  },
  checkSoulPetHint: {
    flag: 'soulPetHint',
    full: true,
    on: [587],
    gates: [entered, reset, open(587)],
    when: () => rowsOf(cm.huaxing).some(row => gd.soulPet.checkHintByType(row.type)),
  },
});

const checks = {
  /** Whether some piece of a war spirit can be made; each spirit wears its own in further slots. */
  checkZLCompoundByType(titleId: number): boolean {
    return EQUIP_SLOTS.some(slot => {
      const place = gd.player.zhSSD[slot]?.[titleId];
      return !!place && this.checkZLCompoundBySubtype(titleId, place, slot);
    });
  },
  checkZLCompoundBySubtype(titleId: number, place: number, slot: number): boolean {
    if (!owned(titleId)) return false;
    const worn = gd.player.getEquipByPos(place)?.itemId;
    for (const making of makingsOf(gd.zhanling.upgrade)) {
      if (!making) return false;
      const { base, material, product } = making;
      if (worn ? worn === base[0] && have(material) : cm.item[product]?.[Item.slot] === slot && have(base)) return true;
    }
    return false;
  },
  /** The same for a form of the second line. An empty place has no dot there. */
  checkZLCompoundByType2(form: number): boolean {
    return EQUIP_SLOTS2.some(slot => {
      const place = gd.player.zhSSD1[slot]?.[form];
      return !!place && this.checkZLCompoundBySubtype2(form, place, slot);
    });
  },
  checkZLCompoundBySubtype2(form: number, place: number, _slot: number): boolean {
    const worn = gd.player.getEquipByPos(place)?.itemId;
    if (!worn || (form !== 0 && !(form in gd.zhanling.huanhuaDic))) return false;
    return makingsOf(gd.zhanling.upgrade1).some(making => worn === making?.base[0] && have(making.material));
  },

  /** Whether a war spirit can be fused further, or bought. */
  checkHhRongheByTitleid(titleId: number): boolean {
    if (!Logic.checkOpenLevel(596, 1)) return false;
    if (!owned(titleId)) return covered(cm.title[titleId]?.cost);
    const row = cm.zhanhunqihe[titleId]?.[gd.zhanling.newHuanhuaZLDic[titleId] ?? 0];
    return !!row && Logic.checkCondition(row.condition) && covered(row.cost);
  },
  zhanHunUpHint: false,
  zlJueXingHint: false,
  checkZhanHunUpHint(): void {
    this.zhanHunUpHint = this.zlJueXingHint = false;
    if (!Logic.checkOpenLevel(596, 1)) return;
    const spirits = rowsOf(cm.title).filter(title => title.type === WAR_SPIRIT);
    this.zhanHunUpHint = spirits.some(({ id }) => cm.zhanhunqihe[id] && this.checkHhRongheByTitleid(id));
    this.zlJueXingHint = spirits.some(({ id }) => this.checkJueXingByTitleId(id));
    this.tell('hints');
  },
  checkJueXingByTitleId(titleId: number): boolean {
    return owned(titleId) && covered(nextOpen(cm.fashionlevel[titleId], gd.fame.getFashionLevel(titleId) ?? 0)?.cost);
  },
  checkTuPoByTitleId(titleId: number): boolean {
    return owned(titleId) && covered(cm.zhanhuntupo[titleId]?.[gd.fame.fashionTuPo[titleId] ?? 0]?.cost);
  },

  /** Forms of the second line: to activate and to fuse. */
  checkHhActByType2(type: number): boolean {
    return Logic.checkOpenLevel(3005, 1) && canActivate(cm.zhanlinghuanhua[type], gd.zhanling.huanhuaDic, type);
  },
  checkHhRongheByType2(type: number): boolean {
    if (!Logic.checkOpenLevel(3005, 1) || !(type in gd.zhanling.huanhuaDic)) return false;
    return canFuse(cm.zhanhun[type], gd.zhanling.huanhuaZLDic[type] ?? 0);
  },
  /** The same for asura forms. */
  checkXiuLuoHhActByType2(type: number): boolean {
    return Logic.checkOpenLevel(435, 4) && canActivate(cm.xiuluohuanhua[type], gd.zhanling.xiuLuoHuanHua, type);
  },
  checkXiuLuoHhRongheByType2(type: number): boolean {
    const level = gd.zhanling.xiuLuoHuanHua[type];
    return Logic.checkOpenLevel(435, 4) && level !== undefined && canFuse(cm.newhuashen[type], level);
  },
} satisfies ThisType<AnglerData>;

type Rows = typeof rows;
type Checks = typeof checks;
declare module '../ui/AnglerData' {
  interface Hints extends Rows, Checks {}
}

shine({ zhanHunUpHint: [596], zlJueXingHint: [596] });
for (const each of [rows, checks]) feature({ hints: each });
