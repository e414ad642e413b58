import type { ItemEntry } from '../../bag/BagData';
import type { Cell, Table } from '../../config/cm';
import { Item } from '../../config/item';
import { lists, named, number, numbers, setting, texts } from '../../config/setting';
import { splitCosts } from '../../config/split';
import { Answer, question } from '../../core/Answer';
import { Capability } from '../../core/Capability';
import { CallBack3 } from '../../core/callbacks';
import { suitShown } from '../../core/doors';
import { alerts, cm, gd, homeScreen, ncm } from '../../core/live';
import { present } from '../../core/present';
import type { DisplayObject } from '../../engine/DisplayObject';
import type { Long } from '../../net/Long';
import { ActivityModel } from '../../net/modules/ActivityModel';
import { EquipModel } from '../../net/modules/EquipModel';
import type { In } from '../../net/records';
import { CommonUtils } from '../../util/CommonUtils';
import { Logic } from '../../util/Logic';
import { SuitUtil } from '../../util/SuitUtil';
import { EquipGridData } from '../EquipGridData';
import type { PlayerNews } from './news';
import { type PlayerData, ZZEquipsAllVo } from './PlayerData';

declare module '../../config/cm' {
  interface Cm {
    /** Nirvana levels of each slot. */
    niepan: Table<Table<NiepanRow>>;
    niepanopen: Table<NiepanopenRow>;
    /** Stars of each slot. */
    upStar: Table<Table<UpStarRow>>;
  }
}

/** Which slots can rise in nirvana, and the kind they are listed under. */
export interface NiepanopenRow {
  showType: number;
}

export interface NiepanRow {
  /** A level without one can't be reached. */
  condition?: number;
  itemid?: Cell;
  effect?: number;
}

export interface UpStarRow {
  condition?: Cell;
  cost?: Cell;
}

/** A worn item as the server sends it. The series differ in the details and in the spelling of one field. */
type WornItem = Partial<Omit<EquipGridData, 'config'>> & { extraVlaue?: number[]; uniqueId?: Long };
type Worn = Record<number, EquipGridData>;
/** A slot with its new item, or with none when it was emptied. */
export type Change = { equipIndex: number; changeEquip: WornItem | null };
type Field = keyof WornItem & keyof EquipGridData;

/** What each series copies besides the fields that all have. */
const MAIN: Field[] = [
  'improveLevel',
  'bestAttBean',
  'itemStarBean',
  'healStoneBean',
  'jingLianLevel',
  'refineSoulLevel',
  'mingWenListBean',
  'groupList',
];
const BEST: Field[] = ['bestAttBean'];
const IMPROVED: Field[] = ['improveLevel'];
export const IMPROVED_BEST: Field[] = ['improveLevel', 'bestAttBean'];
const RUNES: Field[] = ['bestAttBean', 'fuwenList'];
const SWORD: Field[] = ['bestAttBean', 'fuwenList', 'zhuLingLevel'];
const NOTHING: Field[] = [];

const WEAPON = 1;
const CLOTHES = 5;
const WINGS = 404;
const RING_SLOTS = [45, 46, 47, 48];
/** The star palace: three ranges of ten slots, each with a group in use. */
const PALACE = 620;
const isPalace = (slot: number): boolean => slot >= PALACE && slot < PALACE + 30;

/** Copies a worn item into an entry. */
function fill(entry: EquipGridData, slot: number, item: WornItem, fields: Field[]): EquipGridData {
  entry.index = slot;
  entry.clientIndex = EquipGridData.getClientIndexByServerIndex(slot);
  entry.lid = item.lid ?? item.uniqueId;
  entry.itemId = item.itemId ?? 0;
  entry.time = item.time ?? 0;
  entry.bind = item.bind ?? 0;
  entry.extraType = item.extraType;
  entry.extraValue = item.extraVlaue ?? item.extraValue;
  entry.jiPinBean = item.jiPinBean;
  entry.fromBean = item.fromBean;
  entry.config = cm.item[entry.itemId];
  for (const field of fields) Object.assign(entry, { [field]: item[field] });
  return entry;
}

/** Keeps an item's improvements that the message doesn't name. */
function update(worn: Worn, item: WornItem, fields: Field[], slot = item.index ?? 0): void {
  worn[slot] = fill(worn[slot] ?? new EquipGridData(), slot, item, fields);
}

/** Starts afresh, so that nothing of the item before is left. */
function replace(worn: Worn, item: WornItem, fields: Field[], slot = item.index ?? 0): void {
  worn[slot] = fill(new EquipGridData(), slot, item, fields);
}

/** Takes over every field as it came. */
function copy(worn: Worn, item: WornItem, _fields: Field[], slot = item.index ?? 0): void {
  worn[slot] = Object.assign(new EquipGridData(), item, { config: cm.item[item.itemId ?? 0] });
}

function putAll(worn: Worn, list: readonly (WornItem | null)[], fields: Field[], put = update): void {
  for (const item of present(list)) put(worn, item, fields);
}

/** The same, where an entry without an item empties its slot. */
export function putOrTakeOff(worn: Worn, list: readonly (WornItem | null)[], fields: Field[]): void {
  for (const item of present(list)) {
    if (item.itemId) update(worn, item, fields);
    else delete worn[item.index ?? 0];
  }
}

export function change(worn: Worn, changes: readonly (Change | null)[], fields: Field[], put = update): void {
  for (const one of changes) {
    if (one?.changeEquip) put(worn, one.changeEquip, fields, one.equipIndex);
    else if (one) delete worn[one.equipIndex];
  }
}

/** The same, with the suit effect for each item that completes a suit. */
function changeSuits(worn: Worn, changes: readonly (Change | null)[], fields: Field[], complete: typeof SuitUtil.ifSuit): void {
  for (const one of changes) {
    const before = worn[one?.equipIndex ?? 0];
    const had = !!before && complete(before.index, before.lid);
    change(worn, [one], fields);
    const now = one?.changeEquip && worn[one.equipIndex];
    if (now && !had && complete(now.index, now.lid)) Logic.showSuitEff();
  }
}

/** The own role's items of a series that is kept for each role. */
function ofRole(all: Record<string, ZZEquipsAllVo>, role: Long | undefined): ZZEquipsAllVo {
  return (all[String(role)] ??= new ZZEquipsAllVo());
}

type SlotTable = Record<number, Record<string, number>>;

/** Where the mounts of 71102 wear their eight pieces: for each piece its slot on the first mount, on the second … */
const mountSlots = setting(71101, lists('&', named('slot#slot…', numbers())));
/** The mounts (`title`) with pieces of their own, in the order of the slots in 71101. */
const mounts = setting(71102, texts());
/** Where the forms of 71302 wear their four pieces: for each piece its slot on the first form, on the second … */
const bodySlots = setting(71301, lists('&', named('slot#slot…', numbers())));
/** The forms of the war spirit (`zhanlinghuanhua`; 0 is the spirit itself) with pieces of their own, in the order of the slots in 71301. */
const bodies = setting(71302, texts());

/** Rows of slots that count as the same, by their first slot, with the names of their columns. */
const slotTable = (rows: readonly (readonly number[])[], names: readonly string[]): SlotTable =>
  Object.fromEntries(rows.map(slots => [slots[0], Object.fromEntries(names.map((name, at) => [name, slots[at]!]))]));

let sameSlots: SlotTable | undefined;
let sameSlots1: SlotTable | undefined;

/** Wings (items) with which players are asked whether to look at the gifts of activity 4611. */
const giftWings = setting(50501, numbers());
/** With new wings that setting 50501 lists: whether to look at the gifts of activity 4611. */
const askForWings = question(210);
/** How much of their power the pieces of 主宰 count for conditions 49 and 52, in hundredths of a percent. */
const supremeShare = setting(22102, number());

/** What the character wears. Each series has a full list at login and changes afterwards. */
export const equipment = {
  get zhSSD(): SlotTable {
    return (sameSlots ??= slotTable(mountSlots(), mounts()));
  },
  get zhSSD1(): SlotTable {
    return (sameSlots1 ??= slotTable(bodySlots(), bodies()));
  },

  /** The worn item of a slot; in the star palace that of the group in use. */
  getEquipByPos(slot: number): EquipGridData | undefined {
    return isPalace(slot) ? this.xgEquipInfo[this.palaceGroup(slot) ?? -1]?.[slot] : this.equipInfo[slot];
  },

  /** Keeps in mind what leaves its slot; with a test for suits, one that becomes complete is celebrated. */
  changeWorn(changes: readonly (Change | null)[], fields: Field[], suit?: typeof SuitUtil.ifSuit, put = update): void {
    for (const one of changes) {
      const { lid } = this.equipInfo[one?.equipIndex ?? 0] ?? {};
      if (lid) this.wornBefore.add(lid.toString());
    }
    if (suit) changeSuits(this.equipInfo, changes, fields, suit);
    else change(this.equipInfo, changes, fields, put);
  },
  /** Whether the player wears a piece, as far as the zone has told: the bag may hold again what he has just taken off. */
  wears(lid: Long): boolean {
    return [this.equipInfo, ...Object.values(this.xgEquipInfo)].some(worn => Object.values(worn).some(piece => !!piece.lid?.equals(lid)));
  },
  /** Whether the player wears or wore a piece. The zone may tell of it before the bag does, or after. */
  hasWorn(lid: Long): boolean {
    return this.wornBefore.has(lid.toString()) || this.wears(lid);
  },

  palaceGroup(slot: number): number | undefined {
    return this.xgActiveGroup[Math.floor((slot - PALACE) / 10)];
  },

  /** The whole main equipment: what the zone put on before and leaves out now was taken off while the line was lost. */
  setMainEquip(list: readonly (WornItem | null)[]): void {
    const slots = new Set(present(list).map(({ index = 0 }) => index));
    const gone = [...this.mainSlots].filter(slot => !slots.has(slot));
    this.changeWorn(
      gone.map(equipIndex => ({ equipIndex, changeEquip: null })),
      MAIN,
    );
    this.mainSlots = slots;
    this.setEquipInfo(list);
  },
  /** A part of the main equipment. */
  setEquipInfo(list: readonly (WornItem | null)[]): void {
    putAll(this.equipInfo, list, MAIN);
    this.tell('worn', list);
    this.showWorn();
  },
  /** All pieces that hang on the light ring: slots that aren't named are empty. */
  setRingPieces(list: readonly (WornItem | null)[]): void {
    for (const slot of RING_SLOTS) delete this.equipInfo[slot];
    this.setEquipInfo(list);
  },
  changeEquip(changes: readonly (Change | null)[]): void {
    this.changeWorn(changes, MAIN, SuitUtil.ifSuit);
    for (const one of changes) if (one?.changeEquip) this.mainSlots.add(one.equipIndex);
    const wings = changes.find(one => one?.equipIndex === WINGS && one.changeEquip);
    if (wings) this.newWings(wings.changeEquip!.itemId ?? 0);
    gd.angler.checklhzgAngler(true);
    this.tell('worn', changes);
    gd.bag.checkHuiShouChangeSet();
    gd.bag.makeRoom(); // what was replaced may go now
    this.showWorn();
  },

  newWings(itemId: number): void {
    const step = cm.item[itemId]?.[Item.step] ?? 0;
    if (step) this.checkGiftPop('chiBang', step);
    this.tell('newWings');
    ActivityModel.ins().send3(1);
    if (giftWings().includes(itemId)) this.offerGift(4611, askForWings);
  },

  /** Tells the scene and the previews what the own character looks like. */
  showWorn(): void {
    const itemAt = (slot: number): number => this.equipInfo[slot]?.itemId ?? 0;
    this.tell('othersWorn', { lid: this.uid, weaponId: itemAt(WEAPON), clothId: itemAt(CLOTHES) });
  },

  setGodXuanEquipInfo(list: readonly (WornItem | null)[]): void {
    putOrTakeOff(this.equipInfo, list, IMPROVED_BEST);
    this.tell('mysticWorn', list);
  },
  changeGodXuanEquip(record: { equipChange: readonly (Change | null)[] }): void {
    this.changeWorn(record.equipChange, IMPROVED_BEST, SuitUtil.ifSuit);
    this.tell('mysticWorn', record);
    this.showWorn();
  },

  setZhuxianEquipInfo({ equipList, fightPower }: { equipList: readonly (WornItem | null)[]; fightPower: number }): void {
    putAll(this.equipInfo, equipList, IMPROVED);
    this.zxPower = fightPower;
    this.tell('ancientWorn');
  },
  changeZhuxianEquip({ equipChange }: { equipChange: readonly (Change | null)[] }): void {
    this.changeWorn(equipChange, IMPROVED);
    this.tell('ancientWorn');
  },

  setZhuZaiEquipInfo({ equipList }: { equipList: readonly (WornItem | null)[] }): void {
    putAll(this.equipInfo, equipList, IMPROVED);
    this.tell('masterWorn');
  },
  updateZhuZaiEquipInfo({ equipChange }: { equipChange: readonly (Change | null)[] }): void {
    this.changeWorn(equipChange, IMPROVED, () => SuitUtil.ifZhuZaiSuit());
    this.tell('masterWorn');
  },

  setShenQiEquip({ equipList, fightPower }: { equipList: readonly (WornItem | null)[]; fightPower: number }): void {
    putAll(this.equipInfo, equipList, NOTHING, copy);
    this.shenqiEquipPower = fightPower;
    this.tell('artifacts');
  },
  changeShenQiEquip({ equipChange, fightPower }: { equipChange: readonly (Change | null)[]; fightPower: number }): void {
    this.changeWorn(equipChange, NOTHING, undefined, copy);
    this.shenqiEquipPower = fightPower;
    this.tell('artifacts');
  },

  setPomoEquip({ equipList, fightPower }: { equipList: readonly (WornItem | null)[]; fightPower: number }): void {
    putAll(this.equipInfo, equipList, NOTHING, copy);
    this.pomoEquipPower = fightPower;
    this.tell('breakers');
  },
  changePomoEquip({ equipChange, fightPower }: { equipChange: readonly (Change | null)[]; fightPower: number }): void {
    this.changeWorn(equipChange, NOTHING, undefined, copy);
    this.pomoEquipPower = fightPower;
    this.tell('breakers');
  },

  setShenQiEquip2({ equipList }: { equipList: readonly (WornItem | null)[] }): void {
    putAll(this.equipInfo, equipList, BEST, replace);
    this.tell('artifactsBeside');
  },
  changeShenQiEquip2({ equipChange }: { equipChange: readonly (Change | null)[] }): void {
    this.changeWorn(equipChange, BEST);
    this.tell('artifactsBeside');
  },

  setKeYinEquip({ equipList }: { equipList: readonly (WornItem | null)[] }): void {
    putAll(this.equipInfo, equipList, BEST, replace);
    this.tell('engravedWorn');
  },
  changeKeYinEquip({ equipChange }: { equipChange: readonly (Change | null)[] }): void {
    this.changeWorn(equipChange, BEST);
    this.tell('engravedWorn');
  },

  setBeautyEquip({ equipList }: { equipList: readonly (WornItem | null)[] }): void {
    putAll(this.equipInfo, equipList, BEST, replace);
    this.tell('beautyWorn');
  },
  changeBeautyEquip({ equipChange }: { equipChange: readonly (Change | null)[] }): void {
    this.changeWorn(equipChange, BEST);
    this.tell('beautyWorn');
  },

  /** The ancient swords, whose runes form suits. */
  setGuJianEquip({ equipList }: { equipList: readonly (WornItem | null)[] }): void {
    putAll(this.equipInfo, equipList, SWORD, replace);
    this.swordsChanged();
  },
  changeGuJianEquip({ gujianChange }: { gujianChange: readonly (Change | null)[] }): void {
    this.changeWorn(gujianChange, SWORD);
    this.swordsChanged();
  },
  swordsChanged(): void {
    this.getFuwenSuit();
    gd.angler.checkGuJianEquipUp();
    this.tell('swords');
  },

  setShengHunEquipInfo(list: readonly (WornItem | null)[]): void {
    putOrTakeOff(this.equipInfo, list, IMPROVED_BEST);
    gd.angler.checkShengHunHint();
    this.tell('spiritWorn', list);
  },
  changeShengHunEquip(record: { equipChange: readonly (Change | null)[]; fightPower: number }): void {
    this.changeWorn(record.equipChange, IMPROVED_BEST);
    this.equipBasePower = record.fightPower;
    gd.angler.checkShengHunHint();
    this.tell('spiritWorn', record);
  },

  /** The star palace: whole groups at login, single slots of a group afterwards. */
  setXingGongEquip(list: readonly ({ group: number; equips: readonly (WornItem | null)[] } | null)[]): void {
    for (const { group, equips } of present(list)) putAll((this.xgEquipInfo[group] = {}), equips, RUNES);
    this.tell('starsWorn');
  },
  changeXingGongEquip({ group, xingChange }: { group: number; xingChange: readonly (Change | null)[] }): void {
    change((this.xgEquipInfo[group] ??= {}), xingChange, RUNES);
    this.tell('starsWorn');
  },
  setXingGongActiveGroup({ group, canUse }: { group: number[]; canUse: number[] }): void {
    Object.assign(this.xgActiveGroup, group);
    for (const open of canUse) this.xgOpenList[open] = true;
    this.tell('starGroups');
  },

  // Series that are kept for the role, and among all worn items too

  getLWEquip(equips: readonly (WornItem | null)[]): void {
    putAll(ofRole(this.lwEquipsAll, this.uid).equips, equips, NOTHING);
    this.seriesChanged(this.lwEquipsAll, 'dragonWorn');
  },
  changeLWEquip(one: Change): void {
    this.changeSeries(this.lwEquipsAll, one, NOTHING, 'dragonWorn');
  },
  getZZEquip(equips: readonly (WornItem | null)[]): void {
    putAll(ofRole(this.zzEquipsAll, this.uid).equips, equips, BEST);
    this.seriesChanged(this.zzEquipsAll, 'supremeWorn');
  },
  changeZZEquip(one: Change): void {
    this.changeSeries(this.zzEquipsAll, one, BEST, 'supremeWorn');
  },
  setShiShenEquip(equips: readonly (WornItem | null)[]): void {
    putAll(ofRole(this.shiShenEquipsAll, this.uid).equips, equips, NOTHING);
    this.seriesChanged(this.shiShenEquipsAll, 'patronWorn');
  },
  changeShiShenEquip(one: Change): void {
    this.changeSeries(this.shiShenEquipsAll, one, NOTHING, 'patronWorn');
  },
  changeSeries(all: Record<string, ZZEquipsAllVo>, one: Change, fields: Field[], changed: PlayerNews): void {
    change(ofRole(all, this.uid).equips, [one], fields);
    if (!one.changeEquip) delete this.equipInfo[one.equipIndex];
    this.seriesChanged(all, changed);
  },
  seriesChanged(all: Record<string, ZZEquipsAllVo>, changed: PlayerNews): void {
    const own = ofRole(all, this.uid);
    Object.assign(this.equipInfo, own.equips);
    own.fightValue = Object.values(own.equips).reduce((sum, item) => sum + Logic.getAllPower(item.config), 0);
    this.tell(changed);
  },

  /**
   * Asks the server to wear an item of the bag. The career is checked here; level, rebirth and sex are the bag's business.
   * Where the new item could take over what improves the old one, the player is asked first.
   */
  wearEquip(_changeType: number, _ownerId: Long | undefined, slot: number, lid: Long): void {
    const item = gd.bag.bagDic[lid.toString()];
    if (!item) return;
    if (!this.sameCareer(cm.item[item.itemId]?.[Item.career])) {
      if (Capability.mobileUI) ncm.err('职业不符合！');
      else ncm.mouseErr('职业不符合！');
      return;
    }
    const wear = (inherit: boolean): void => {
      gd.bag.updatecck(lid);
      // While no group of a series is in use, its first one takes the piece.
      if (isPalace(slot)) EquipModel.ins().send62(slot, lid, this.palaceGroup(slot) || 10 * Math.floor((slot - PALACE) / 10) + 1);
      else EquipModel.ins().send17(slot, lid, inherit);
    };
    if (!this.checkEquipIschuancheng(slot, item)) {
      wear(false);
      return;
    }
    const answer = new CallBack3(choice => wear(choice === Answer.AGREE));
    alerts.showAlert('是否快速传承神器装备和自然装备 ', '', ['取 消', '确 定'], answer);
  },

  /** Asks the server to take off a piece; one of the star palace comes out of the group that holds it. */
  takeOff(slot: number, lid: Long | undefined): void {
    const group = Object.entries(this.xgEquipInfo).find(([, worn]) => !!lid && worn[slot]?.lid?.equals(lid))?.[0];
    if (isPalace(slot) && group) EquipModel.ins().send63(slot, Number(group));
    else EquipModel.ins().send3(slot);
  },

  sameCareer(career: number | undefined): boolean {
    return !career || career === this.career;
  },

  /** Whether a bag item could inherit from the worn one: that has a star-arm, and the new one is a stronger base for it. */
  checkEquipIschuancheng(slot: number, item: ItemEntry): boolean {
    const worn = this.getEquipByPos(slot);
    if (!worn?.itemId || gd.bag.getStarArmId(worn.extraType, worn.extraValue) <= 0) return false;
    return gd.forge.isStarBuildBase(item) && CommonUtils.judge7(item)[0] !== null;
  },

  updateTejieJuexing({ subType, groupList }: In<13055>): void {
    const worn = this.getEquipByPos(subType);
    const groups = present(groupList);
    if (worn) worn.groupList = groups;
    this.allRingGroupList[subType] = groups;
    this.tell('specialRings');
    gd.angler.checkAwakeEquipHint();
  },
  updateAllTejieJuexing(list: In<13059>): void {
    for (const { subType, beanList } of present(list)) this.allRingGroupList[subType] = present(beanList);
    this.tell('specialRings');
    gd.angler.checkAwakeEquipHint();
  },

  setTuJIanData(list: In<13053>): void {
    this.tuJianData = Object.fromEntries(present(list).map(({ cfgId, equipId, hasReward }) => [cfgId, { equipId, hasReward }]));
    gd.angler.checkTuJianHint();
    this.tell('illustrations');
  },

  setShenZhuInfo(list: In<13100>): void {
    this.shenZhuInfoLid = Object.fromEntries(present(list).map(one => [one.lid.toString(), one]));
    gd.angler.checkShenZhuEquipHint();
    this.tell('castings');
  },

  setMhActState(state: In<13019>): void {
    this.mhIsAct = state;
    this.tell('mhActivity');
  },

  setShengHunUpList(list: In<13072>): void {
    for (const { key, value } of present(list)) this.shengHunUpList[key] = value;
    gd.angler.checkShengHunQiangHuaHint();
    this.tell('spiritLevels', list);
  },

  updateEquipGrowInfo(list: In<8105>): void {
    for (const one of present(list)) this.equipGrowInfo[one.pos] = one;
  },

  /** Whether a worn item can rise to the next nirvana level now. */
  checkArmNiepanUp({ index }: EquipGridData): boolean {
    const next = cm.niepan[index]?.[(gd.niepan.NiePanDic[index]?.level ?? 0) + 1];
    if (!next?.condition || !Logic.checkCondition(next.condition)) return false;
    return splitCosts(next.itemid).every(([itemId, count]) => gd.bag.getCount(itemId, true) >= count);
  },

  /** Whether a worn item can get its next star now. */
  checkArmQstarUp({ index, itemStarBean }: EquipGridData): boolean {
    const next = cm.upStar[index]?.[(itemStarBean?.level ?? 0) + 1];
    if (!next?.cost || !Logic.checkCondition(next.condition)) return false;
    return splitCosts(next.cost).every(([itemId, count]) => gd.bag.getCount(itemId, true) >= count);
  },

  checkNiePanType(showType: number): boolean {
    return Object.values(this.equipInfo).some(
      item => item.itemId > 0 && cm.niepanopen[item.index]?.showType === showType && this.checkArmNiepanUp(item),
    );
  },

  getZzEquipScoreByItemId(itemId: number, bestAttBean?: object | null, jiPinBean?: object | null): number {
    const row = cm.item[itemId];
    if (!row || !Logic.isZhuZaiEquip(row[Item.slot])) return 0;
    return Math.floor((Logic.getAllPower(row, bestAttBean, jiPinBean) * supremeShare()) / 10000);
  },

  getTotalZzEquipScore(): number {
    let score = 0;
    for (let slot = 121; slot <= 132; slot++) {
      const item = this.equipInfo[slot];
      if (item) score += this.getZzEquipScoreByItemId(item.itemId, item.bestAttBean, item.jiPinBean);
    }
    return score;
  },

  /** Opens the list of suit pieces and flies the new item's icon to its place there. */
  equipFlyToUI(itemId: number): void {
    const row = cm.item[itemId];
    const slot = row?.[Item.slot] ?? 0;
    const notice = suitShown.open(slot) as { itemList: DisplayObject } | undefined;
    const start = this.equipPoint;
    if (!notice || !start) return;
    const place = Math.max(0, Logic.suitSlots().indexOf(slot));
    const { x, y } = notice.itemList.localToGlobal(0, 0);
    homeScreen?.addEquipFly({ x: start.x, y: start.y, icon: row?.[Item.icon], endPoint: { x: x + 63 * place + 30, y } });
  },
} satisfies ThisType<PlayerData>;
