import type { ItemEntry } from '../../../bag/BagData';
import { type Cell, rowsOf, type Table } from '../../../config/cm';
import { Item } from '../../../config/item';
import type { JinglianRow, RefinesRow, StrengthenRow } from '../../../config/rows';
import { least, setting } from '../../../config/setting';
import { starSlots } from '../../../config/sharedSettings';
import { splitText } from '../../../config/split';
import { cm, gd } from '../../../core/live';
import { EquipGridData } from '../../../data/EquipGridData';
import { covered, type Step } from '../../../ui/hints/steps';
import type { SlotRecord } from '../../../ui/item/EquipItemRender';
import type { StarRow } from '../../../util/conditions/equipment';
import { Logic } from '../../../util/Logic';
import type { ForgeData } from '../../ForgeData';

declare module '../../../config/rows' {
  /** A refine level of a slot. Columns with a 1 are those of the hero. */
  interface RefinesRow {
    condition?: Cell;
    condition1?: Cell;
    /** The text that tells why the level is closed. */
    showCondition?: string;
    showCondition1?: string;
    cost?: Cell;
    cost1?: Cell;
    /** Keeps the level from dropping. */
    choiceCost?: Cell;
    choiceCost1?: Cell;
    attribute?: Cell;
    attribute1?: Cell;
    /** In hundredths of a percent. */
    chance: number;
  }
}

declare module '../../../config/cm' {
  interface Cm {
    refines: Table<Table<RefinesRow>>;
  }
}

const ROLE = 1;
const STAR_ARM = 999;
const FIRST_ARMOUR_SLOT = 3081;
const SPIRIT_TREASURES = { from: 41, to: 44 };
const SPECIAL_RINGS = { from: 408, to: 413 };
/** From which step on a piece can take in a star-arm. */
const lowestStarStep = setting(20701, least);

type Piece = Pick<ItemEntry, 'itemId' | 'extraType' | 'extraValue'>;
const within = (slot: number, { from, to }: { from: number; to: number }): boolean => slot >= from && slot <= to;
const stepOf = (piece: Piece): number => cm.item[piece.itemId]?.[Item.step] ?? 0;
const levelSum = (levels: readonly { level: number }[]): number => levels.reduce((sum, { level }) => sum + level, 0);

/** What red dots, conditions and the upgrade windows ask of the forge. */
export const checks = {
  getRefineAllLevel(): number {
    return levelSum(rowsOf(this.mineRefine?.list));
  },
  /** Whether the slot at a position of the screen can be refined now. Only the first item of the cost counts. */
  checkRefineHint(position: number, roleType = ROLE): boolean {
    const slot = EquipGridData.getServerIndexByClientIndex(position, 1);
    const list = roleType === ROLE ? this.mineRefine?.list : this.mineRefine?.herolist;
    const next = cm.refines[slot]?.[(list?.[slot]?.level ?? 0) + 1];
    if (!next || !Logic.checkCondition(roleType === ROLE ? next.condition : next.condition1)) return false;
    const [itemId = 0, count = 0] = splitText(roleType === ROLE ? next.cost : next.cost1).map(part => Number.parseInt(part, 10));
    return (gd.bag.itemCount[itemId] ?? 0) >= count;
  },

  /** A copy of an item for a cell, which may put wishes of its own on it. */
  cloneEquip(item: object & { itemId?: number; mingWenId?: number }): SlotRecord {
    const fields = Object.entries(item).map(([name, value]) => [name, Array.isArray(value) ? [...value] : value]);
    const copy: SlotRecord = Object.fromEntries(fields);
    copy.config ??= cm.item[item.itemId ?? 0] ?? cm.item[item.mingWenId ?? 0];
    return copy;
  },

  /** The sum of all god-casting levels. The argument has no effect. */
  getShenZhuLv(_kind?: number): number {
    return levelSum(rowsOf(this.shenZhuData));
  },
  /** The effect that a god-cast slot shows in place of its icon; 0 for none. Modes 0 and 4 are those of another player. */
  isShenZhuAndNeedShowEff(from: number, slot: number): number {
    const casts = from === 2 || from === 7 ? this.shenZhuData : from === 4 || from === 0 ? this.othershenzhuData : {};
    const level = casts[slot]?.level ?? 0;
    return level > 0 ? Number.parseInt(String(cm.shenZhu[slot]?.[level]?.evolution), 10) || 0 : 0;
  },

  /** Whether something is worn in a slot, wherever its series is kept. */
  isWear(slot: number, orOther = false): boolean {
    if (within(slot, SPECIAL_RINGS)) return !!gd.lianhunEq.roleData?.equips[slot];
    if (within(slot, SPIRIT_TREASURES)) return !!gd.lingbao.mineLingbao[String(gd.player.uid)]?.[slot];
    if (!Logic.isZhanZhuang(slot)) return false;
    return !!gd.player.equipInfo[slot] || (orOther && !!gd.player.otherPlayerEquip?.[slot]);
  },

  checkZhuHunUp(slot: number): boolean {
    const next = cm.zhuhun[slot]?.[(this.zhuHunData[slot]?.level ?? 0) + 1];
    return !!next && Logic.checkCondition(next.condition) && Logic.checkCondition(next.showCondition) && canPay(next);
  },
  checkShenZhuUp(slot: number): boolean {
    const next = this.isWear(slot) ? cm.shenZhu[slot]?.[(this.shenZhuData[slot]?.level ?? 0) + 1] : undefined;
    return !!next && Logic.checkCondition(next.condition) && canPay(next);
  },

  /** Whether a strengthen level is open and can be paid. */
  checkArmQhUp(row: StrengthenRow | undefined): boolean {
    return !!row && Logic.checkCondition(row.condition) && (!row.cost || covered(row.cost, true));
  },
  /** War-soul armour has a condition for each of its slots. */
  getDouKaiQhCondition: (slot: number, row: StrengthenRow): string | undefined => splitText(row.condition)[slot - FIRST_ARMOUR_SLOT],
  /** The sum of the strengthen levels of all slots of a kind. */
  getAllEquipQhLevel(kind: number): number {
    return levelSum(rowsOf(this.mineStrength?.list).filter(({ index }) => cm.strengthen[index]?.[1]?.type === kind));
  },

  /** What the next fine-refining step costs: "cost|bound;cost|bound" has a cost for each band of levels, and none above. */
  getJingLianCost(level: number, spec: Cell): Cell {
    const bands = splitText(spec, ';').map(band => band.split('|'));
    return bands.find(([, bound]) => bound === undefined || level < Number(bound))?.[0];
  },
  /** Whether a slot can be fine-refined now. An empty last level is none. */
  checkJingLianUp({ subtype, levelMax, condition, cost }: JinglianRow): boolean {
    const level = this.jinglianData[subtype] ?? 0;
    return level < (levelMax || Number.POSITIVE_INFINITY) && Logic.checkCondition(condition) && covered(this.getJingLianCost(level, cost));
  },

  /** Whether a piece can take in a star-arm. */
  isStarBuildBase(piece: Piece | undefined): boolean {
    if (!piece || gd.bag.getStarArmId(piece.extraType, piece.extraValue)) return false;
    return cm.item[piece.itemId]?.[Item.kind] !== STAR_ARM && stepOf(piece) >= lowestStarStep();
  },
  getStarSubType(): readonly number[] {
    return starSlots();
  },
  /** Whether a piece holds a star-arm that can be taken out. */
  isStarDisassemble: (piece: Piece | undefined): boolean => !!piece && gd.bag.getStarArmId(piece.extraType, piece.extraValue) > 0,
  /** The star-arm that an item stands for. */
  getStarConfBySpec: (itemId: number): StarRow | undefined => rowsOf(cm.star).find(row => row.itemid === itemId),
} satisfies ThisType<ForgeData>;

/** Whether the bag holds the cost of a step, with the equivalents of its items. */
const canPay = ({ cost }: Step): boolean => !cost || covered(cost, true);
