import { type Cell, rowsOf } from '../../config/cm';
import { BigType, Item, type ItemRow } from '../../config/item';
import { numbers, setting } from '../../config/setting';
import { splitNum } from '../../config/split';
import { Answer, agreed, question } from '../../core/Answer';
import {
  areaMap,
  careerCard,
  companionChoice,
  companionLooks,
  crossChatTip,
  dragonBones,
  forgeHub,
  fourSymbols,
  immortalLooks,
  immortalPets,
  luxuryPack,
  randomBox,
  scratchCard,
  sponsors,
  titlePlaces,
  wardrobe,
  waysToGet,
} from '../../core/doors';
import { cm, gd, mStage, ncm, tips, uim } from '../../core/live';
import { present } from '../../core/present';
import { js_gameVars } from '../../core/settings';
import { clock } from '../../engine/clock';
import { Long } from '../../net/Long';
import { BagModel } from '../../net/modules/BagModel';
import { HunhuanModel } from '../../net/modules/HunhuanModel';
import { SkillModel } from '../../net/modules/SkillModel';
import type { In } from '../../net/records';
import { gameHeight } from '../../ui/gameHeight';
import { cellEdges } from '../../ui/item/BagEquipRender';
import type { CellRecord } from '../../ui/item/CellRecord';
import { DateUtil } from '../../util/DateUtil';
import { Lang } from '../../util/Lang';
import { Logic } from '../../util/Logic';
import { usableTypes } from '../../util/logic/items';
import type { BagData, ItemEntry } from '../BagData';
import { batchUse, blindBox, giftBag, wealthGod } from '../doors';

export type LimitedItem = In<10070>[number] & object;

/** One use of an item as the server is asked for it. */
interface Use {
  count: number;
  itemId: number;
  lid: Long;
}

/** Most cells that a bag can have. */
export const MOST_CELLS = 1008;
export const EXPANSION = 410;
export const APPEARANCE = 4;
/** Items that grow: their tooltip says how far, once the zone has told it. */
const GROWS = 416;
const GROWTH_COMES = 50;
const GUILD_ITEMS = [1075, 1076];
/** Items of which only so many are used at once. */
const MOST_AT_ONCE: Record<number, number> = { 3000992: 10, 3000579: 200 };
const ANY_CAREER = 4;
const SCRATCH_CARD = 415;
const PICTURE_OF_USE = [211, 230];
/** Items that can be used some times a day. */
export const LIMITED = 275;
/** Kind of boxes that open in a window of their own, which their link names. */
export const BLIND_BOX = 37;
/** Use type of packs: the player says how many. */
export const PACK = 12;
/** Boxes that show what they could have held. */
const RANDOM_BOX = 206;

const nameOf = (itemId: number): string => cm.item[itemId]?.[Item.name] ?? '';
const levelOf = (skill: number): number => gd.skill.roleSkillObject.skillDic[skill]?.level ?? 0;
const wornAt = (slot: number) => gd.player.getEquipByPos(slot);
/** Before a money card is used. */
const askToCash = question<[amount: number | string, money: string]>(103);
/** Before a thing changes the piece that is worn. */
const askToChange = question<[piece: string]>(155);
/** Before the soul that was fused into the worn piece is taken out. */
const askToRelease = question<[piece: string]>(198);
/** Whom a thing is for: yes takes the character, no the hero. */
const askForWhom = question<[thing: string]>(199);
/** Before the star-arm is taken out of the worn piece. */
const askToSplit = question<[piece: string]>(203);
/** When money of the game is lacking. Yes opens the sponsors. */
const askForMoney = question(80);
/** The things of use type 78 that can't be used from the bag, by their parameter. */
const idleCards = setting(370016, numbers());
/** The things that are used at once, all of them, although they have a link. */
const usedWhole = setting(29501, numbers());

/** What items of a use type do instead of being used as they are: most open a window. */
const instead: Record<number, (cell: CellRecord, row: ItemRow) => void> = {
  34({ itemId = 0, lid = Long.Zero, count = 0 }, row) {
    const [need = 0, ...gives] = splitNum(row[Item.useParam]);
    if (gives.length !== 1) return;
    const times = Math.floor(count / need);
    if (times > 0) gd.bag.sendReqUseItem(times, itemId, 0, lid);
    else ncm.err(Lang.get('材料数量不足'));
  },
  38: cell => (js_gameVars.banshu ? ncm.err('暂未开放') : luxuryPack.open(cell)),
  217: () => {},
  222: cell => ([58808, 58809].includes(cell.itemId!) ? companionChoice : giftBag).open(cell),
  406: ({ itemId }) => (itemId === 115 ? dragonBones.toggle(itemId) : forgeHub.open(itemId, 15)),
  [LIMITED]: (cell, row) => {
    const { lid, itemId: itemid } = cell;
    const endtime = (cell as { time?: number }).time;
    wealthGod.open({ useParam: row[Item.useParam], lid: lid!, endtime, itemid: itemid!, surplusCount: null });
  },
};

/** Questions and refusals that stand before the request, by use type. True: nothing more is to be done. */
const before: Record<number, (bag: BagData, use: Use, row: ItemRow, clientParam: number) => boolean> = {
  67(bag, use, row) {
    const [item = 0, amount = ''] = splitNum(row[Item.useParam]);
    askToCash(() => bag.send(1, use.itemId), amount, nameOf(item));
    return true;
  },
  201(bag, use, row) {
    const worn = wornAt(splitNum(row[Item.useParam])[0] ?? 0);
    if (worn) askToChange(() => bag.send(use.count, use.itemId, 0, use.lid), nameOf(worn.itemId));
    else bag.send(use.count, use.itemId, 0, use.lid);
    return true;
  },
  243(bag, use, row) {
    const worn = wornAt(Number(row[Item.useParam]));
    if (!worn) ncm.err('当前部位未穿戴装备');
    else if (!bag.getMohunId(worn.extraType, worn.extraValue)) ncm.err('当前部位穿戴装备未附魔');
    else askToRelease(() => bag.send(use.count, use.itemId, 0, use.lid), nameOf(worn.itemId));
    return true;
  },
  249(bag, use, row) {
    askForWhom.answered(answer => {
      if (answer === Answer.CANCEL || answer === Answer.CLOSE_SELECT) return;
      const worn = wornAt(Number(row[Item.useParam]));
      if (!worn) ncm.err('当前部位未穿戴装备');
      else if (!bag.getStarArmId(worn.extraType, worn.extraValue)) ncm.err('当前部位穿戴装备未融合强散');
      else askToSplit(() => bag.send(use.count, use.itemId, 1, use.lid), nameOf(worn.itemId));
    }, nameOf(use.itemId));
    return true;
  },
  [APPEARANCE](bag, use, row) {
    bag.send(use.count, use.itemId, 1, use.lid);
    Object.assign(gd.fame, { putOnRoleOrHero: row[Item.role] });
    if (Logic.checkCondition(row[Item.wearCondition])) showAppearance(row);
    return true;
  },
  111: chooseRole,
  112: chooseRole,
  252: chooseRole,
  254: chooseRole,
  253() {
    areaMap.open(true);
    return true;
  },
  269(_bag, { itemId }) {
    for (const [type, uses] of Object.entries(cm.starupgrade)) {
      for (const [useType, levels] of Object.entries(uses ?? {})) {
        if (!rowsOf(levels ?? {}).some(level => splitNum(level.cost)[0] === itemId)) continue;
        fourSymbols.open(null, 1, Number(type), Number(useType));
        return true;
      }
    }
    return true;
  },
  280(bag, use, row) {
    const [slot = 0, group = 0] = splitNum(row[Item.useParam]);
    const { isSend, counts } = bag.getJueXingData(group, slot, use.count);
    if (isSend) bag.send(counts, use.itemId, 0, use.lid);
    return true;
  },
};

/** The role (agreed) or the hero gets it. A window that strengthens one of them says whom it is for. */
function chooseRole(bag: BagData, use: Use, row: ItemRow, whose: number): boolean {
  if (whose) return false;
  askForWhom.answered(answer => {
    if (answer === Answer.CLOSE_SELECT) return; // closed with its box ticked
    const who = agreed(answer) ? 1 : 2;
    bag.send(use.count, use.itemId, who, use.lid);
    if (row[Item.useType] === 112) titlePlaces.open({ selectBoby: who });
  }, nameOf(use.itemId));
  return true;
}

/** The window that shows an appearance that was just put on. From a notice, `quickly`, only one opens. */
export function showAppearance(row: ItemRow, quickly = false): void {
  const titleId = splitNum(row[Item.useParam])[0] ?? 0;
  const type = cm.title[titleId]?.type;
  if (!titleId || titleId === 9500 || type === 16) return;
  if (type === 23) {
    if (!quickly) immortalPets.open(null, 4);
    clock.after(100, () => companionLooks.toggle());
  } else if (type === 11) immortalLooks.open();
  else if (row[Item.useMode] !== 1) wardrobe.open(titleId, type === 2 ? 6 : type);
}

/** Packs that count as a recharge: its store tells what they brought. */
export function noteRecharge(row: ItemRow, count: number): void {
  const [, , recharge] = splitNum(row[Item.useParam]);
  if (row[Item.useType] !== PACK || !recharge) return;
  Object.assign(gd.recharge, { freeMoney: `${cm.recharge[recharge]?.rechargePoint}#${count}`, freeMsgCnt: count });
}

/** Learns the skill of a book. False where it isn't for the player's career, or no book. */
export function learnFrom(row: ItemRow): boolean {
  const [skill = 0, career] = splitNum(row[Item.skillBook]);
  if (!skill || (career !== gd.player.career && career !== ANY_CAREER)) return false;
  SkillModel.ins().send12(skill);
  return true;
}

/** Uses items: what opens a window, what asks first, and what goes straight to the server. */
export const use = {
  /** A double tap on a bag cell, or its "use" button. */
  useItem(cell: (CellRecord & { time?: number }) | null | undefined): void {
    if (!cell) return;
    if (cell.time && cell.time < DateUtil.serverNow() / 1000) return ncm.err('该物品已过期无法使用');
    const itemId = cell.itemId ?? 0;
    const row = cm.item[itemId];
    if (!row) return;
    const { lid = Long.Zero, count = 0 } = cell;
    const useN = (n: number) => this.sendReqUseItem(n, itemId, 0, lid);
    if (row[Item.skillBook]) return void (learnFrom(row) || ncm.err('职业不满足'));
    const useType = row[Item.useType] ?? 0;
    if (usableTypes().includes(useType)) this.bagUseItem = itemId;
    if (GUILD_ITEMS.includes(itemId)) return this.useUnionZHL(itemId, lid);
    if (row[Item.useMode] === 2 && count > 1) return void batchUse.open(cell);
    if (useType === 78 && idleCards().includes(Number(row[Item.useParam]))) return;
    if (useType === SCRATCH_CARD) return void scratchCard.open(cell);
    if (MOST_AT_ONCE[itemId]) return useN(Math.min(count, MOST_AT_ONCE[itemId]));
    if (row[Item.useMode] === 1) return useN(1);
    const act = instead[useType];
    if (act) return act(cell, row);
    if (useType === 10 || useType === 11 || count === 0) return useN(count);
    if (row[Item.link]) return this.followLink(cell, row, useN);
    const [titleId = 0] = splitNum(row[Item.useParam]);
    if (useType === APPEARANCE && titleId in gd.fame.titleDic) return ncm.err(`已激活${cm.title[titleId]?.name ?? ''}`);
    if (useType === 409) this.useZhanChongItem = titleId;
    useN(count);
  },

  /** An item with a link leads somewhere; some are used up with it. */
  followLink(cell: CellRecord, row: ItemRow, useN: (count: number) => void): void {
    const { itemId = 0, count = 0 } = cell;
    const useType = row[Item.useType];
    const follow = () => Logic.checkLinkOpen2(row[Item.link]);
    if (usedWhole().includes(itemId)) return useN(count);
    if (itemId === 20445514) {
      if (!gd.player.unionid?.toNumber()) follow();
      return useN(count);
    }
    if (useType === APPEARANCE) {
      if (cm.title[splitNum(row[Item.useParam])[0] ?? 0]?.type !== 4) return;
      follow();
      return useN(count);
    }
    if (row[Item.kind] !== BLIND_BOX) return follow();
    if (!Logic.checkCondition(row[Item.wearCondition])) return useN(count);
    const [, uiType = 0, tab] = splitNum(row[Item.link]);
    if (!(uim.getUI(uiType) as { acting?: boolean } | undefined)?.acting)
      uim.showOrHide(uiType, blindBox.tell(cell as ItemEntry, tab ?? 0));
  },

  /** Uses a call to the guild: one at a time. */
  useUnionZHL(itemId: number, lid: Long): void {
    this.sendReqUseItem(1, itemId, 0, lid);
  },
  /** Whether a book has something to teach: a skill that isn't learned yet and fits the career, or a further level of one. */
  checkSkillBookCanUse(itemId: number): boolean {
    const row = cm.item[itemId];
    const [taught, career] = splitNum(row?.[Item.skillBook]);
    if (taught) return (career === gd.player.career || career === ANY_CAREER) && !levelOf(taught);
    return this.canBeRaised(splitNum(row?.[Item.useParam])[0]);
  },
  canBeRaised: (skill = 0): boolean => !!cm.skills_condition[skill]?.[levelOf(skill) + 1],
  /** The one road to the request: what must be asked or refused comes first, and a count that can't be is cut. */
  sendReqUseItem(count: number, itemId: number, clientParam = 0, lid: Long = Long.Zero, fromBoxWindow = false): void {
    const row = cm.item[itemId];
    if (!row) return;
    if (itemId === 403) return void crossChatTip.open();
    if (itemId === EXPANSION && this.maxItemGridCount >= MOST_CELLS) return ncm.err('背包上限已满！');
    if (itemId === 4611) return void careerCard.open(1);
    if (itemId === 4732) return ncm.err('当前未激活英雄');
    const useType = row[Item.useType] ?? 0;
    if (before[useType]?.(this, { count, itemId, lid }, row, clientParam)) return;
    if (useType === RANDOM_BOX && randomBox.window && !fromBoxWindow) return;
    noteRecharge(row, count);
    this.showUseItemEff(itemId);
    this.send(itemId === EXPANSION ? Math.min(count, MOST_CELLS - this.maxItemGridCount) : count, itemId, clientParam, lid);
  },
  send(count: number, itemId: number, clientParam = 0, lid: Long = Long.Zero): void {
    if (cm.item[itemId]?.[Item.useType] === RANDOM_BOX) this.lastBox = itemId;
    BagModel.ins().send4(count, itemId, lid, clientParam);
  },

  /** How many further levels of an awakening a number of stones gives. */
  getJueXingData(group: number, slot: number, count: number): { isSend: boolean; counts: number } {
    const groups = wornAt(slot)?.groupList as { group: number; level: number }[] | undefined;
    const level = groups?.find(one => one.group === group)?.level ?? 0;
    const counts = this.getJueXingCount(slot, group, level, count);
    if (level > 0 && counts === 0) {
      ncm.err('该装备已满级！');
      return { isSend: false, counts };
    }
    return { isSend: true, counts };
  },
  getJueXingCount(slot: number, group: number, level: number, count: number): number {
    const levels = cm.juexing[slot]?.[group] ?? {};
    let more = 0;
    while (more < count && levels[level + more + 1]) more++;
    return more;
  },

  /** Some items play an effect over the game when they are used. */
  showUseItemEff(itemId: number): void {
    const row = cm.item[itemId];
    if (row?.[Item.bigType] !== BigType.item || !PICTURE_OF_USE.includes(row[Item.useType] ?? 0) || !row[Item.effectModel]) return;
    Logic.showFontEffect(String(row[Item.effectModel]), mStage.stageWidth / 2, gameHeight() / 2 - 100);
  },

  /** Wears a piece of the bag, when the player may. */
  wearEquip(row: ItemRow, lid: Long, cell: CellRecord, isHero = false): void {
    const slot = row[Item.slot] ?? 0;
    const target = Logic.checkSubType(slot, cell);
    const closed = Logic.conditionShenEquip(slot);
    if (closed) return ncm.mouseErr(closed);
    const who = isHero ? '英雄' : '主角';
    const level = (row[Item.level] ?? 0) - (slot >= 1 && slot <= 10 ? gd.player.xisuisubnum : 0);
    const rebirth = row[Item.rebirth] ?? 0;
    const hasLevel = !row[Item.level] || gd.player.level >= level;
    const hasRebirth = !rebirth || gd.player.reinId >= rebirth;
    const either = !!row[Item.level] && !!rebirth;
    if (either ? !hasLevel && !hasRebirth : !hasLevel) return ncm.mouseErr(`${who}等级不足`);
    if (!either && !hasRebirth) return ncm.mouseErr(`${who}转生等级不足`);
    if (!Logic.sameSexByHeroType(row[Item.sex], 1)) return ncm.mouseErr(`${who}性别不符`);
    gd.player.wearEquip(1, gd.player.uid, target, lid);
    if (!row[Item.link]) return;
    const [kind, uiType, , tab = 0] = splitNum(row[Item.link]);
    if (kind === 1 && uiType === 501) gd.player.openWornPage(tab);
    else Logic.checkLinkOpen2(row[Item.link]);
  },

  /** A single tap on a phone shows what the cell holds. */
  clickHandler(cell: CellRecord, x: number, y: number, mode = 1): void {
    const row = cm.item[cell.itemId ?? 0];
    const record = Object.assign(Logic.getEquipCopy(cell, x, y), { edges: cellEdges(x, y) });
    const show = () => tips.showTips(row?.[Item.bigType] === BigType.equipment ? 0 : 1, record, mode);
    if (row?.[Item.useType] !== GROWS) return show();
    HunhuanModel.ins().send2();
    clock.after(GROWTH_COMES, show);
  },

  /** What an item that is missing can be had by. */
  showLack(itemId: number): void {
    if (js_gameVars.WXGS) return ncm.err('条件未满足！');
    if (itemId === 2 || itemId === 6) askForMoney(() => void sponsors.open());
    else waysToGet.toggle(null, itemId);
    this.tell('short');
  },

  /** Items that can be used a number of times: the first one opens its dialog. */
  getItemUseNumLid(list: In<10070>, keep = false): void {
    const items = present(list).filter(({ itemId }) => cm.item[itemId]?.[Item.useType] === LIMITED);
    const first = items.find(one => one.surplusCount > 0);
    if (first && this.firstUpdate) {
      this.firstUpdate = false;
      wealthGod.open(limitedRecord(first));
    }
    if (keep) for (const one of items) this.ItemLidData[one.itemLid.toString()] = one;
    this.tell('uses', list);
  },
  /** The next of them whose dialog hasn't been opened yet. */
  CheckItemUseNumLid(): LimitedRecord | null {
    const next = Object.entries(this.ItemLidData).find(([lid, one]) => one.surplusCount > 0 && !this.isOpenData.includes(lid));
    if (next) return limitedRecord(next[1]);
    this.isOpenData = [];
    this.firstUpdate = true;
    return null;
  },
} satisfies ThisType<BagData>;

/** What the dialog of such an item is opened with. */
export interface LimitedRecord {
  useParam: Cell;
  lid: Long;
  /** In seconds; 0: it stays. */
  endtime?: number;
  itemid: number;
  /** Unknown for an item that was used from the bag. */
  surplusCount: number | null;
}
const limitedRecord = ({ itemId, itemLid, time, surplusCount }: LimitedItem): LimitedRecord => ({
  useParam: cm.item[itemId]?.[Item.useParam],
  lid: itemLid,
  endtime: time,
  itemid: itemId,
  surplusCount,
});
