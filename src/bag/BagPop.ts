import { BigType, Item } from '../config/item';
import { condition, number, numbers, setting, texts } from '../config/setting';
import { Answer, agreed, question } from '../core/Answer';
import {
  bagWindow,
  compoundHub,
  inscriptionRecycling,
  platformReward,
  recyclingWindow,
  secondPassword,
  sponsors,
  tradeWindow,
} from '../core/doors';
import { GameEvent } from '../core/GameEventCenter';
import { cm, gd, ncm } from '../core/live';
import { js_gameVars, Vars } from '../core/settings';
import { TaskState } from '../core/tasks';
import { type RadioButton, RadioGroup } from '../engine/Button';
import type { ItemRenderer } from '../engine/List';
import { tile } from '../engine/layouts';
import { skin, withSkin } from '../engine/skin';
import { BagModel } from '../net/modules/BagModel';
import { EquipModel } from '../net/modules/EquipModel';
import { type DragEventData, DragManager, QUICK_BAR } from '../ui/DragManager';
import { ItemTaps } from '../ui/ItemTaps';
import { followWorn } from '../ui/item/wornPieces';
import { PopCommon } from '../ui/PopCommon';
import { isQuickGame } from '../ui/PopUpBase';
import { tabbedParts } from '../ui/tabbedParts';
import { Html } from '../util/Html';
import { Logic } from '../util/Logic';
import type { ItemEntry } from './BagData';
import { equipmentPouch, warehouse } from './doors';
import { type BagRecord, RealBagEquipRender, stackRecord } from './RealBagEquipRender';

const PAGE = 48;
const PAGES = 7;

/** The bag and what opens beside it share the width of a phone. */
export const HALF = { w: 568, h: 544 };
/** A page of cells: eight in a row. */
export const bagCells = {
  at: [0, 0],
  cell: RealBagEquipRender,
  layout: tile({ columns: 8, gap: 2, columnWidth: 60, rowHeight: 60 }),
} as const;
export const CELLS_WIDTH = 494;

const BagPopSkin = skin('BagPopSkin', {
  frame: 'tabbed',
  title: '背包',
  ...HALF,
  parts: {
    ...tabbedParts({ left: 15, right: 59, top: 58, bottom: 12 }),
    list_items: { in: 'group_page', ...bagCells },
    group_side: { in: 'group_page', at: [0, 380], w: CELLS_WIDTH, h: 36, rows: 'btn_suo page0 page1 page2 ~ btn_mingwen btn_equip' },
    btn_suo: { look: 'bare', icon: 'set_suo', w: 36, h: 36 },
    txt_how: { in: 'group_page', at: [48, 380], w: 240, h: 36, valign: 'middle', style: 'dim', text: '双击使用或穿戴' },
    page0: { kind: 'radio', look: 'row', text: '一', value: 1, w: 52, h: 36 },
    page1: { kind: 'radio', look: 'row', text: '二', value: 2, w: 52, h: 36 },
    page2: { kind: 'radio', look: 'row', text: '三', value: 3, w: 52, h: 36 },
    btn_mingwen: { text: '铭文', look: 'quiet', w: 84, h: 36 },
    btn_equip: { text: '装备袋', look: 'quiet', w: 92, h: 36 },
    img_rule: { in: 'group_page', at: [0, 421], source: 'ui:rule', w: CELLS_WIDTH, h: 2 },
    group_buttons: {
      in: 'group_page',
      at: [0, 428],
      w: CELLS_WIDTH,
      rows: 'img_coin txt_coin ~ img_warehouse btn_fenjie btn_recy btn_oneKey',
    },
    img_coin: { source: 'c_mifashi1', w: 26, h: 26 },
    txt_coin: { style: 'strong', w: 88, h: 44, valign: 'middle' },
    img_warehouse: { kind: 'button', text: '仓库', look: 'quiet', w: 84 },
    btn_fenjie: { text: '分解', look: 'quiet', w: 84 },
    btn_recy: { text: '回收', look: 'next', w: 84 },
    btn_oneKey: { text: '整理', look: 'main', w: 84 },
  },
});

const Bag = { items: 0, inscriptions: 1 } as const;
/** What a double tap does. */
const Action = { wear: 1, use: 2, store: 3, trade: 4, recycleInscription: 5 } as const;
/** Where a dragged thing comes from. */
const From = { bag: 1, warehouse: 2, offer: 3, quickBar: QUICK_BAR, worn: 7, cabinet: 37, awakening: 43 } as const;
/** Where it stands alone. */
const TOP = 50;
const FROM_RIGHT = 680;
const TITLE_SLOT = 403;
const INGOT = 20;
const REMOTE_WAREHOUSE = 237;
const TAKEN = '快捷栏已占用!';

/** Who sees the inscriptions beside the bag. */
const inscriptionsOpen = setting(41701, condition);
/** The main tasks during which the bag tidies itself when it opens. */
const tidyTasks = setting(240008, numbers());
/** The way to who buys old pieces: a row of `deliver`. In review builds the bag leads there. */
const recycler = setting(10801, number());
/** The way to who keeps the warehouse: a row of `deliver`. */
const storekeeper = setting(10802, number());
/** The platforms on which the bag has no lock. */
const lockless = setting(30301, texts());
/** When a player without a monthly card wants to recycle pieces from the bag. Yes opens the offer of the card. */
const askForCard = question(73);
/** When a player without the privilege opens the warehouse from the bag. Yes opens the sponsors, no leads to who keeps it. */
const askForWarehouse = question(81);

/** The bag: pages of 48 cells, or the inscriptions. What a tap does depends on the window that is open beside it. */
export class BagPop extends withSkin(PopCommon, BagPopSkin) {
  BagType: number = Bag.items;
  lastSelectIndex = 0;
  private group = 1;
  private taps!: ItemTaps;
  private in_guide = false;
  private readonly groups = new RadioGroup();

  protected override myCreated(): void {
    super.myCreated();
    this.alsoCloses(tradeWindow, recyclingWindow, inscriptionRecycling);
    this.comVerticalGap = -26;
    this.radioName = ['壹', '貳', '叁', '肆', '伍', '陆', '柒'];
    gd.bag.initUnlockLibraryData();
    this.list_items.selectable = false;
    this.listen(this.list_items, 'itemTap', ({ item }) => this.onChangeHandler(item));
    this.taps = new ItemTaps(this, this.list_items);
    for (const button of [this.page0, this.page1, this.page2]) button.group = this.groups;
    this.groups.on('change', button => this.showGroup(Number(button.value)));
    this.addAutoEventListener(this.openRecycle, this.btn_recy);
    this.addAutoEventListener(this.tidy, this.btn_oneKey);
    this.addAutoEventListener(() => secondPassword.open(), this.btn_suo);
    this.addAutoEventListener(this.changeBagType, this.btn_mingwen);
    this.addAutoEventListener(() => compoundHub.open(null, 5), this.btn_fenjie);
    this.addAutoEventListener(this.openWarehouse, this.img_warehouse);
    this.addAutoEventListener(() => equipmentPouch.open(), this.btn_equip);
    this.hearEvent(GameEvent.DRAG_END, this.drop);

    const changed = () => {
      if (this.BagType === Bag.items) this.updateBagList();
    };
    this.hear(gd.bag, {
      items: (data: unknown) => {
        if (data && this.BagType === Bag.items) this.updateBagList();
        if (data && this.in_guide) gd.task.pointOut(gd.task.currentMainTask);
        if (data) this.in_guide = false;
        this.showCoin();
      },
      size: this.showBag,
      warehouse: changed,
      selection: changed,
      offers: changed,
      switches: changed,
      inscriptions: this.updateMingwenList,
      states: changed,
    });
    this.hear(gd.player, { buffTime: changed });
    followWorn(this, this.list_items);
    this.hear(gd.mingwen, { recycling: this.updateMingwenList });
    this.hear(gd.secondaryCode, { state: this.updateBagsuo });
  }

  override refr(): void {
    super.refr();
    this.BagType = bagWindow.toldTo(this)[0] ? Bag.inscriptions : Bag.items;
    this.btn_equip.visible = Logic.checkOpenLevel(equipmentPouch.type);
    this.btn_mingwen.visible = Logic.checkCondition(inscriptionsOpen());
    this.groups.selectedValue = 1;
    this.showGroup(1, this.currSelectRadioIndex);
    this.updateBagsuo();
    this.showCoin();
    this.tidyForTask();
    BagModel.ins().send202();
  }
  /** Pages aren't gated: one beyond the bag shows locked cells. */
  protected override radioChangeHandler(event: unknown): void {
    this.showPage(Number((event as RadioButton).value));
  }
  private showPage(tab: number): void {
    this.currSelectRadioIndex = tab;
    if (this.occupation) this.occupation.selectedValue = tab;
    this.lastSelectIndex = tab + PAGES * (this.group - 1);
    this.showBag();
  }
  private showGroup(group: number, tab = 0): void {
    this.group = group;
    this.showPage(tab);
  }

  private showBag(): void {
    const isItems = this.BagType === Bag.items;
    this.btn_mingwen.label = isItems ? '铭文背包' : '道具背包';
    this.setLabelTitle(isItems ? '背包' : '铭文背包');
    this.showTabs();
    const pages = Math.ceil(gd.bag.maxItemGridCount / PAGE);
    this.page0.visible = this.page1.visible = isItems && pages >= PAGES;
    this.page2.visible = isItems && pages >= 2 * PAGES;
    this.txt_how.visible = false;
    if (isItems) this.updateBagList();
    else this.updateMingwenList();
  }

  /** The inscriptions have one page. The tabs are made anew when the player rises. */
  private showTabs(): void {
    if (this.scro) this.scro.visible = this.BagType === Bag.items;
  }
  protected override onRadioRender(): void {
    super.onRadioRender();
    this.showTabs();
  }

  private changeBagType(): void {
    for (const door of [recyclingWindow, inscriptionRecycling]) if (door.window) door.close();
    this.BagType = this.BagType === Bag.items ? Bag.inscriptions : Bag.items;
    this.showBag();
  }

  /** The last cells belong to the quick bar. */
  private get quickStart(): number {
    return gd.bag.maxItemGridCount - Object.keys(gd.bag.handItems).length;
  }

  updateBagList(): void {
    const { bagDic, maxItemGridCount } = gd.bag;
    // Windows beside the bag say themselves what a tap does.
    this.txt_how.visible = !this.page0.visible && ![tradeWindow, warehouse, recyclingWindow].some(({ window }) => window);
    const byCell: BagRecord[] = [];
    for (const entry of Object.values(bagDic)) {
      const record = this.recordOf(entry);
      if (record) byCell[entry.gridIndex] = record;
    }
    const start = this.lastSelectIndex * PAGE;
    const cells: BagRecord[] = [];
    for (let place = start; place < start + PAGE; place++) {
      const item = byCell[place];
      if (place >= this.quickStart && place < maxItemGridCount) {
        if (item && this.moveAway(item, byCell)) break;
        if (!item) cells.push({ handItem: true });
      } else cells.push(item ?? (place < maxItemGridCount ? { isNull: true, showgird: true } : { bagSuo: true }));
    }
    this.list_items.data = cells;
  }

  /** An item in the quick bar's cells goes to the last free one before them. The next change draws the page again. */
  private moveAway(item: BagRecord, byCell: readonly BagRecord[]): boolean {
    for (let free = this.quickStart - 1; free >= 0; free--) {
      if (byCell[free]) continue;
      BagModel.ins().send33(item.lid, free);
      return true;
    }
    return false;
  }

  /** A stack as the bag shows it: less what is offered in a trade. */
  private recordOf(entry: ItemEntry): BagRecord | null {
    const lid = entry.lid.toString();
    const count = entry.count - (gd.bag.myTradeItemByLid[lid]?.count ?? 0);
    if (count <= 0 || gd.mingwen.recycled.has(lid)) return null;
    return { ...stackRecord(entry, From.bag), count, selected: gd.bag.recycling.has(lid) };
  }

  updateMingwenList(): void {
    if (this.BagType !== Bag.inscriptions) return;
    const cells: BagRecord[] = Array.from({ length: PAGE }, () => ({ isNull: true, showgird: true }));
    for (const entry of gd.bag.MingwenList) {
      const selected = gd.mingwen.recycled.has(entry.lid);
      if (entry.gridIndex < PAGE) cells[entry.gridIndex] = { ...stackRecord({ ...entry, itemId: entry.mingWenId }, From.bag), selected };
    }
    this.list_items.data = cells;
  }

  private onChangeHandler(record: BagRecord): void {
    const row = record.config;
    if (!row) return;
    if (tradeWindow.window) return this.doubleClick(record, Action.trade);
    if (inscriptionRecycling.window) return this.doubleClick(record, Action.recycleInscription, true);
    if (warehouse.window) return this.doubleClick(record, Action.store, gd.bag.storageFast);
    if (recyclingWindow.window) {
      if (gd.bag.toggleToRecycle(record)) return DragManager.instance.stopEvent();
      ncm.err(gd.bag.getStarArmId(record.extraType, record.extraValue) ? '融合装备不能被回收' : '该物品不能被回收');
      return this.doubleClick(record, Action.use);
    }
    this.doubleClick(record, row[Item.bigType] === BigType.equipment ? Action.wear : Action.use);
  }

  private doubleClick(record: BagRecord, action: number, atOnce = false): void {
    this.taps.tap(record, () => this.handlerItem(record, action), atOnce);
  }

  private handlerItem(record: BagRecord, action: number): void {
    const { itemId = 0, lid, count = 1, config } = record;
    if (!lid || !config) return;
    if (action === Action.use) gd.bag.useItem(record);
    else if (action === Action.store) gd.bag.storageIn(itemId, lid, -1, count);
    else if (action === Action.wear) {
      const cell = this.list_items.cells.find((one: ItemRenderer<BagRecord>) => one.data?.itemId === itemId);
      gd.player.equipPoint = cell?.localToGlobal(0, 0) ?? null;
      gd.bag.wearEquip(config, lid, record, record.addHero);
    } else if (action === Action.trade) gd.bag.offerInTrade(lid, itemId, count);
    else if (action === Action.recycleInscription) {
      if (gd.mingwen.recycled.has(lid)) gd.mingwen.recycleOut(record);
      else gd.mingwen.recycleIn(record);
    }
  }

  /** Something was let go, over the bag or elsewhere. */
  private drop(drag: DragEventData): void {
    const { targetData, targetObj, from, stopP } = drag;
    const { id, lid, count = 1, index: slot } = targetData;
    const isItems = this.BagType === Bag.items;
    if (from === From.bag && isItems && drag.isOverMap && lid) return gd.bag.throwAway(id, lid, count);
    if (!stopP || !drag.isOver(this.list_items)) return;
    if (from === From.worn) return void (slot && slot !== TITLE_SLOT && gd.player.takeOff(slot, lid));
    if (from === From.awakening) return void (cm.item[id] && EquipModel.ins().send3(cm.item[id][Item.slot]));
    if (!lid) return;
    if (from === From.offer) return gd.bag.sendReqTradeItem(lid, id, 0);
    const index = this.list_items.indexAt(stopP.x, stopP.y);
    const target = index < 0 ? -1 : index + (isItems ? PAGE * this.lastSelectIndex : 0);
    const isTaken = isItems && target >= this.quickStart && target < gd.bag.maxItemGridCount;
    if (from === From.warehouse) return isTaken ? ncm.err(TAKEN) : gd.bag.storageOut(id, lid, target, count);
    if (index < 0) return;
    if (from === From.quickBar || from === From.cabinet) return BagModel.ins().send33(lid, isTaken ? this.quickStart : target);
    if (from !== From.bag || (targetObj as ItemRenderer).itemIndex === index) return;
    if (!isItems) BagModel.ins().send53(lid, target);
    else if (isTaken) ncm.err(TAKEN);
    else BagModel.ins().send33(lid, target);
  }

  private tidy(): void {
    if (this.BagType === Bag.items) BagModel.ins().send34();
    else BagModel.ins().send52();
  }
  /** One task of the tutorial is to tidy the bag. */
  private tidyForTask(): void {
    const task = gd.task.currentMainTask;
    if (task?.state !== TaskState.Accepted || !tidyTasks().includes(task.id)) return;
    BagModel.ins().send34();
    this.in_guide = true;
  }

  private openRecycle(): void {
    const isItems = this.BagType === Bag.items;
    if (!isItems) {
      this.closeUI();
      if (!inscriptionRecycling.window) inscriptionRecycling.open();
    } else if (Object.keys(gd.player.TQData).some(card => cm.monthCard[Number(card)]?.recovery)) {
      if (!recyclingWindow.window) recyclingWindow.open();
    } else if (js_gameVars.WXGS) Logic.deliverToFindNpc(recycler());
    else askForCard(() => void platformReward.open());
  }

  private openWarehouse(): void {
    const walk = () => Logic.deliverToFindNpc(storekeeper());
    if ((gd.player.attribute[REMOTE_WAREHOUSE] ?? 0) > 0) {
      if (!warehouse.window) warehouse.open();
    } else if (js_gameVars.WXGS) walk();
    else
      askForWarehouse.answered(answer => {
        if (agreed(answer)) sponsors.open();
        else if (answer !== Answer.CLOSE_SELECT) walk();
      });
  }

  private updateBagsuo(): void {
    this.btn_suo.visible = !lockless().includes(String(Vars.platform));
    const { isSet, state } = gd.secondaryCode;
    this.btn_suo.setIcon(isSet === 1 && state === 1 ? 'set_suo1' : 'set_suo', 40);
  }
  private showCoin(): void {
    this.txt_coin.text = Html.amount(gd.bag.getCount(INGOT, true));
  }

  override onResize(width: number, height: number): void {
    const { isWX, isTT, menuBtnBottom = 0 } = js_gameVars;
    const y = isQuickGame() ? 110 : isTT ? 120 : isWX && menuBtnBottom >= TOP ? menuBtnBottom + 10 : TOP;
    this.setPosition(Math.max(0, width - FROM_RIGHT), Math.max(0, Math.min(y, height - this.height)));
  }
}
