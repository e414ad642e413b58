import { type Cell, entriesOf, rowsOf, type Table } from '../../config/cm';
import type { FaBaoNewRow, FabaoJlRow, FaqiRow, MibaoUpgradeRow } from '../../config/rows';
import { splitCosts, splitNum, splitText } from '../../config/split';
import { feature } from '../../core/features';
import { cm, gd } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import type { AnglerData } from '../../ui/AnglerData';
import { entered, hints, open, reset } from '../../ui/hints/hint';
import { covered, nextOpen, type Step, someKey } from '../../ui/hints/steps';
import { Logic } from '../../util/Logic';

/** A piece of a set of ancient treasures, by its place. */
export interface MibaoPiece {
  index: number;
  itemId: string;
  row: MibaoUpgradeRow;
}

declare module '../../config/rows' {
  interface FabaoJlRow extends Step {}
  interface FaBaoNewRow extends Step {
    upWay?: number;
    cost2?: Cell;
  }
  interface FaqiRow {
    item1?: Cell;
    item2?: Cell;
  }
  /** A set of ancient treasures and the items it is made of. */
  interface MibaoUpgradeRow {
    equipid: Cell;
    suitid: Cell;
  }
}

declare module '../../config/cm' {
  interface Cm {
    fabao_jl: Table<Table<FabaoJlRow>>;
    faBao_new: Table<Table<Table<FaBaoNewRow>>>;
    faqi: Table<Table<FaqiRow>>;
    mibaoUpgrade: Table<MibaoUpgradeRow>;
  }
}

declare module '../../util/conditions/growth' {
  interface AtlasRow {
    condition?: Cell;
    /** The level up to which an active entry can be raised. */
    upgrada?: number;
  }
}
const SUIT_SIZE = 6;

/** Whether a piece can be put into its set, or the full set raised. */
function mibaoPieceHint({ itemId, row }: MibaoPiece): boolean {
  const suitId = splitNum(row.suitid)[1];
  const suit = gd.miBao.mibaoDate?.find(one => one.suitId === suitId);
  if (suit && suit.itemIds.length >= SUIT_SIZE && suit.count >= 1 && suit.level < suit.maxLevel) return true;
  return gd.bag.getCount(Number(itemId), true) >= 1 && !suit?.itemIds.includes(Number(itemId));
}

/** Artefact items that are counted without their bound form. */
const PLAIN_ITEMS = [2, 20];
/** Role settings of the four artefact types: whether the player wants the dot. */
const FAQI_SETTING = 2029;
const FAQI_FLAGS = { 1: 'qz', 2: 'js', 3: 'jl', 4: 'jn' } as const;
type FaqiType = keyof typeof FAQI_FLAGS;

/** For each part of a cost whether the bag covers it. */
const partsCovered = (cost: Cell): boolean[] =>
  splitCosts(cost).map(([itemId, count]) => gd.bag.getCount(itemId, !PLAIN_ITEMS.includes(itemId)) >= count);

const rows = hints({
  checkMiBaoAnger: {
    flag: 'mibaoHint',
    on: ['RareTreasurePanel', 560],
    gates: [open(560, 16), reset],
    when: () => rowsOf(cm.mibaoUpgrade).some(row => splitText(row.equipid).some((itemId, index) => mibaoPieceHint({ index, itemId, row }))),
  },
  checkPinTuHint: {
    flag: 'pintuHint',
    on: [436, 'FeiJianPinTuPanel'],
    gates: [reset, open(436, 1)],
    when: () => someKey(cm.pintu, key => gd.pintu.getPinTuHintByGroup(key)),
    raise: 'always',
  },
  checkTuluHint: {
    flag: 'tuluHint',
    on: ['QunXiongTuLuPanel'],
    gates: [reset, entered, open(419, 1)],
    when: () => someKey(cm.tulu, key => gd.tuluData.checkTuLuLevelHint(key)),
  },
  checkTuluEquipHint: {
    flag: 'tuluEquipHint',
    on: ['QunXiongTuLuEquip'],
    gates: [reset, entered, open(419, 2)],
    when: () => someKey(cm.tulu, key => gd.tuluData.checkTuLuEquipHint(key)),
  },
});

const checks = {
  updateRedDot: mibaoPieceHint,

  faqiHint_qz: false,
  faqiHint_js: false,
  faqiHint_jl: false,
  faqiHint_jn: false,
  /** Artefacts: one covered part of a cost is enough. */
  checkFaqiHint(notify = true): void {
    if (!entered()) return;
    for (const name of Object.values(FAQI_FLAGS)) this[`faqiHint_${name}`] = false;
    for (const { type, level } of gd.faqi.faqiData) {
      const row = cm.faqi[type]?.[level];
      this[`faqiHint_${FAQI_FLAGS[type as FaqiType]}`] = [...partsCovered(row?.item1), ...partsCovered(row?.item2)].includes(true);
    }
    if (notify) this.tell('hints');
  },
  faqiUpHint_qz: false,
  faqiUpHint_js: false,
  faqiUpHint_jl: false,
  faqiUpHint_jn: false,
  /** The same for the first cost alone, of which the last part decides; the player can switch each dot off. */
  checkFaqiUpHint(notify = true): void {
    if (!entered()) return;
    for (const name of Object.values(FAQI_FLAGS)) this[`faqiUpHint_${name}`] = false;
    for (const { type, level } of gd.faqi.faqiData) {
      const wanted = !!gd.player.settingDic[FAQI_SETTING + type]?.state;
      this[`faqiUpHint_${FAQI_FLAGS[type as FaqiType]}`] = wanted && !!partsCovered(cm.faqi[type]?.[level]?.item1).at(-1);
    }
    if (notify) this.tell('hints');
  },

  fabaoJlred: false,
  fabaoJlreds: {} as Record<number, boolean>,
  /** Refining of magic treasures: each type has a dot of its own. */
  updateFaBaoJlred(): void {
    this.fabaoJlred = false;
    if (!entered() || !Logic.checkOpenLevel(507, 11)) return;
    for (const [type, levels] of entriesOf(cm.fabao_jl)) {
      const paid = covered(levels[gd.fashen.fabaoData[Number(type)]?.lv ?? 0]?.cost, true);
      this.fabaoJlreds[Number(type)] = paid;
      if (paid) this.fabaoJlred = true;
    }
    this.tell('hints');
  },
  fabaoHint: false,
  fabaoHintAll: {} as Record<number, boolean>,
  /** Levels of magic treasures. A level without a cost leaves its dot as it is. */
  updateFaBaoHint(): void {
    this.fabaoHint = false;
    if (Logic.checkOpenLevel(423)) {
      for (const [key, levels] of rowsOf(cm.faBao_new).flatMap(entriesOf)) {
        const id = Number(key);
        const level = gd.fabao.fabaoData[id]?.lv ?? 0;
        const row = levels[level];
        const cost = row?.upWay === 2 ? row.cost2 : row?.cost;
        if (!nextOpen(levels, level)) this.fabaoHintAll[id] = false;
        else if (cost) this.fabaoHintAll[id] = covered(cost, true);
        else continue;
        if (this.fabaoHintAll[id]) this.fabaoHint = true;
      }
    }
    this.tell('hints');
  },

  treasureMoAnger: false,
  _treasureMoAnger: false,
  treasureShenAnger: false,
  _treasureShenAnger: false,
  checkTreasureAnger(notify = true): void {
    if (!entered()) return;
    this.treasureMoAnger = this._treasureMoAnger = !!gd.trea.checkAngerByType(1);
    this.treasureShenAnger = this._treasureShenAnger = !!gd.trea.checkAngerByType(2);
    if (notify) this.tell('hints');
  },

  xiangYaoPuRedHint: false,
  /** The collection book: offers to activate the first entry that can be. */
  checkXiangYangPuHint(notify = true): void {
    this.xiangYaoPuRedHint = false;
    if (js_gameVars.WXGS || !entered() || !Logic.checkOpenLevel(507, 12)) return;
    const entry = rowsOf(cm.tujian1id[1]).find(
      row =>
        Logic.checkCondition(row.condition) && (row.upgrada || !gd.tujian.checkTuJianState(row)) && gd.tujian.checkSingleCfgRedState(row),
    );
    this.xiangYaoPuRedHint = !!entry;
    if (entry) gd.bag.checkMoWuJiActive(entry);
    else gd.bag.noEntryWaits();
    if (notify) this.tell('hints');
  },
} satisfies ThisType<AnglerData>;

type Rows = typeof rows;
type Checks = typeof checks;
declare module '../../ui/AnglerData' {
  interface Hints extends Rows, Checks {}
}

for (const each of [rows, checks]) feature({ hints: each });
