import type { Cell } from '../../config/cm';
import { Item } from '../../config/item';
import { question } from '../../core/Answer';
import { cm, gd, ncm } from '../../core/live';
import { horizontal, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import type { Long } from '../../net/Long';
import { NewmingwenModel } from '../../net/modules/NewmingwenModel';
import { RoleModel } from '../../net/modules/RoleModel';
import { COST, costLine, PAGE, slots } from '../../ui/growthSlots';
import { helpKey, offerHelp } from '../../ui/help';
import { EquipItemRender, OWN_WORN, type SlotRecord } from '../../ui/item/EquipItemRender';
import { slotRecord } from '../../ui/item/wornPieces';
import { type Tab, TabbedPop } from '../../ui/TabbedPop';
import { UIBase } from '../../ui/UIBase';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';
import {
  awakenedInscription,
  betterChance,
  betterInscription,
  inscriptionBook,
  inscriptionCutting,
  inscriptionSuits,
  pieceInscriptions,
} from '../doors';
import { EpigraphListItem } from './EpigraphListItem';
import { inscriptionText } from './inscriptionText';
import type { MingWenHole } from './MingWenData';
import { ICON, MingWenIcon } from './MingWenIcon';
import { HOLES, INSCRIPTION, SLOT_BOUND } from './rows';

const X = 202;
const W = PAGE.w - X;
/** Six have room side by side. */
const PITCH = 58;
/** Where the description stands: lower while inscriptions are listed above it. */
const TEXT_Y = { alone: 260, below: 322 };
const small = { look: 'quiet', w: 72, h: 32 } as const;
/** The room beside a hole. */
const GAP = 60;
const way = { look: 'next', w: GAP - 4, h: 30, visible: false } as const;

const NewMingWenSkin = skin('NewMingWenSkin', {
  ...PAGE,
  parts: {
    list_slots: { w: 192, h: PAGE.h, scroll: 'down', cell: EpigraphListItem, layout: vertical({ gap: 6 }) },
    img_stage: { at: [X, 0], source: 'ui:stage', w: W, h: 206, touch: false },
    item: { kind: 'item', cell: EquipItemRender, at: [X + W / 2 - 36, 16] },
    list_holes: { at: [X + 62, 118], cell: MingWenIcon, layout: horizontal({ gap: GAP }) },
    btn_pieces: { at: [X + 8, 8], w: 96, h: 34, text: '随身铭文', look: 'quiet' },
    btn_question: { ...helpKey, at: [X + W - 46, 6] },
    btn_mwsuit: { at: [X, 216], text: '套装', ...small },
    btn_book: { at: [X + 80, 216], text: '图鉴', ...small },
    btn_cut: { at: [X + 160, 216], text: '切割', ...small },
    mwcheck: { kind: 'check', at: [X + 248, 220], text: '屏蔽铭文特效' },
    scro_items: { at: [X + 26, 258], sideways: true, w: W - 52, h: ICON + 4 },
    list_items: { in: 'scro_items', cell: MingWenIcon, layout: horizontal({ gap: PITCH - ICON, padding: 2 }) },
    btn_left: { at: [X - 10, 262], look: 'bare', icon: 'ui:arrow.left', iconSize: 22, w: 34, h: 44 },
    btn_right: { at: [X + W - 24, 262], look: 'bare', icon: 'ui:arrow.right', iconSize: 22, w: 34, h: 44 },
    img_text: { at: [X, TEXT_Y.alone - 4], source: 'ui:inset', w: W, h: 146 },
    txt_desc: { kind: 'longText', at: [X + 14, TEXT_Y.alone + 6], w: W - 28, h: 124, pitch: 22 },
    btn_add: { at: [356, 442], w: 102, h: 36, text: '提高成功率', look: 'quiet', visible: false },
    img_rule: slots.rule,
    upBtn: { ...slots.button, at: [464, 432], w: 140 },
    btn_upgrade: { text: '升级', ...way },
    btn_juexing: { text: '觉醒', ...way },
  },
});

const DEEDS = { open: '解锁孔位', inlay: '铭文镶嵌', takeOut: '拆卸铭文' } as const;
const RULES = 2053;
/** An inscription that can be set in. */
export interface Held {
  lid: Long;
  itemId: number;
}

const ROLE = 1;
const HIDES_SKILLS = 2037;
const KEPT = -1;
/** Before an inscription is inlaid that has no effect, since enough of its group are worn. */
const askToInlay = question<[most: number]>(187);
const SHOWN = 6;

/** Sets inscriptions into the holes of equipment slots. */
export class EpigraphPanel extends withSkin(UIBase, NewMingWenSkin) {
  /** The chosen hole, from 0. */
  protected oldIndex = 0;
  /** The hole beside which the ways to better it were placed last. */
  private lastIndex = -1;

  protected override myCreated(): void {
    this.item.scale = 1.2;
    (this.item as EquipItemRender).TPShowTipsFlag = true;
    this.list_holes.selectable = false;
    this.listen(this.list_slots, 'change', () => this.chooseSlot());
    this.listen(this.list_items, 'change', item => this.tell((item as { bag: number }).bag));
    this.listen(this.scro_items, 'scroll', () => this.showArrows());
    this.addAutoEventListener(() => this.scroll(-PITCH), this.btn_left);
    this.addAutoEventListener(() => this.scroll(PITCH), this.btn_right);
    this.addAutoEventListener(this.act, this.upBtn);
    this.addAutoEventListener(() => this.better(betterInscription), this.btn_upgrade);
    this.addAutoEventListener(() => this.better(awakenedInscription), this.btn_juexing);
    this.addAutoEventListener(() => inscriptionSuits.open(), this.btn_mwsuit);
    this.addAutoEventListener(() => inscriptionBook.open(), this.btn_book);
    this.addAutoEventListener(() => this.buyChance(), this.btn_add);
    this.addAutoEventListener(() => pieceInscriptions.open(), this.btn_pieces);
    this.addAutoEventListener(() => inscriptionCutting.open(), this.btn_cut);
    offerHelp(this, this.btn_question, RULES);
    this.addAutoEventListener(
      () => RoleModel.ins().send23(HIDES_SKILLS, !gd.player.getSetState(HIDES_SKILLS), undefined, KEPT, KEPT),
      this.mwcheck,
    );

    this.hear(gd.bag, {
      items: () => {
        for (const cell of this.list_slots.cells as EpigraphListItem[]) cell.showHint();
        this.showHole();
      },
    });
    this.hear(gd.mingwen, {
      holes: () => {
        this.list_items.selectedIndex = -1; // the first one again
        this.showPlaces();
        this.showHoles();
      },
      tapped: (data: unknown) => this.chooseHole(Number(data)),
    });
    this.hear(gd.player, { setting: this.showSetting });
    this.hear(gd.angler, { hints: () => this.updateHint(this.btn_cut, gd.mingwen.checMingwenQieGe(), this.btn_cut.width - 8) });
  }

  override refr(): void {
    this.list_slots.data = this.placesFor();
    this.list_slots.selectedIndex = 0;
    this.btn_pieces.visible = !this.ofPiece && Logic.checkOpenLevel(pieceInscriptions.type, 0, 0, false);
    this.showSetting();
    this.chooseSlot();
  }

  /** The same place stays chosen. What was set into a piece has become a part of it. */
  private showPlaces(): void {
    const { slot } = this;
    const places = this.placesFor();
    const at = places.findIndex(({ index }) => index === slot);
    this.list_slots.data = places;
    this.list_slots.selectedIndex = Math.max(0, at);
    this.item.data = this.list_slots.selectedItem;
  }

  private showSetting(): void {
    this.mwcheck.selected = !!gd.player.getSetState(HIDES_SKILLS);
  }
  protected placesFor(): SlotRecord[] {
    return gd.mingwen.slots.map(slot => slotRecord(slot, OWN_WORN));
  }
  protected get slot(): number {
    return this.list_slots.selectedItem?.index ?? 0;
  }
  /** The holes of the chosen place by their number; a locked one may be missing. */
  protected get holes(): Readonly<Record<number, MingWenHole>> {
    return gd.mingwen.epigraphData[this.slot] ?? {};
  }
  private get hole(): MingWenHole | undefined {
    return this.holes[this.oldIndex + 1];
  }

  private chooseSlot(): void {
    gd.mingwen.clearChance();
    this.oldIndex = 0;
    this.lastIndex = -1;
    this.item.data = this.list_slots.selectedItem;
    this.showHoles();
    this.updateHint(this.btn_cut, gd.mingwen.checMingwenQieGe(), this.btn_cut.width - 8);
  }
  private showHoles(): void {
    this.list_holes.data = HOLES.map(hole => ({ hole, record: this.holes[hole] }));
    this.chooseHole(this.oldIndex);
  }
  private chooseHole(hole: number): void {
    this.oldIndex = hole;
    this.list_holes.selectedIndex = hole;
    this.showWays();
    this.showHole();
  }

  /** What can be done with the chosen hole. */
  protected showHole(): void {
    const { hole, slot, oldIndex } = this;
    const isLocked = !hole || hole.isLock;
    const isEmpty = !isLocked && !hole.itemId;
    for (const part of [this.scro_items, this.btn_left, this.btn_right]) part.visible = isEmpty;
    const y = isEmpty ? TEXT_Y.below : TEXT_Y.alone;
    this.img_text.y = y - 4;
    this.txt_desc.y = y + 6;
    this.img_text.height = TEXT_Y.alone + 142 - y;
    this.txt_desc.height = this.img_text.height - 20;
    this.upBtn.label = DEEDS[this.deed];
    this.btn_add.visible = !!hole?.itemId && !isLocked && !!cm.mingwen[hole.itemId]?.probabilityCost;
    const cost = isLocked ? gd.mingwen.holeCosts[oldIndex] : this.removalCost(hole.itemId);
    this.addUseConsumption(costLine(cost), X, COST.y);
    if (isLocked) this.txt_desc.html = Html.str('当前铭文孔位未解锁', ink.bad);
    else if (isEmpty) this.listInscriptions();
    else this.tell(hole.itemId, cm.mwjuexing[hole.awake]?.txt);
    this.showDots(slot);
  }

  private listInscriptions(): void {
    const held = this.inscriptions();
    // Whatever comes into the bag meanwhile moves the others.
    const chosen = this.entries[this.list_items.selectedIndex]?.lid;
    const at = held.findIndex(({ lid }) => chosen?.equals(lid));
    this.list_items.data = held.map(({ itemId }) => ({ bag: itemId }));
    this.list_items.selectedIndex = Math.min(Math.max(0, at), held.length - 1);
    this.entries = held;
    this.tell(held[this.list_items.selectedIndex]?.itemId ?? 0);
    this.showArrows();
  }
  /** The bag entries of the list. */
  private entries: Held[] = [];
  protected inscriptions(): Held[] {
    return gd.bag.itemList.filter(({ itemId }) => cm.item[itemId]?.[Item.useType] === INSCRIPTION && isForSlots(itemId));
  }
  /** What it costs to take an inscription out. */
  protected removalCost(_itemId: number): Cell {
    return undefined;
  }
  protected textOf(itemId: number): string {
    return inscriptionText(itemId);
  }

  private tell(itemId: number, awakening = ''): void {
    const words = itemId ? [this.textOf(itemId), awakening].filter(Boolean).join('\n') : '背包里没有可镶嵌的铭文';
    this.txt_desc.html = words;
  }

  protected showDots(slot: number): void {
    const { mingwen } = gd;
    const first = this.firstInscription;
    for (const [i, cell] of (this.list_holes.cells as MingWenIcon[]).entries()) {
      const hole = mingwen.epigraphData[slot]?.[i + 1];
      const isEmpty = !!hole && !hole.itemId;
      const fits = isEmpty && first !== undefined && mingwen.fitsSlot(first, slot);
      const rises = !!hole && (mingwen.checkMingWenUp(hole.itemId) || mingwen.checkMingWenJueXing(hole));
      cell.showHint(fits || rises || mingwen.canOpen(slot, HOLES[i]!));
    }
  }
  private get firstInscription(): number | undefined {
    return gd.bag.itemList.find(({ itemId }) => cm.item[itemId]?.[Item.useType] === INSCRIPTION && isForSlots(itemId))?.itemId;
  }

  private scroll(by: number): void {
    this.scro_items.glideTo({ h: this.scro_items.scrollH + by }, 200);
  }
  private showArrows(): void {
    const isLong = this.scro_items.visible && this.list_items.data.length > SHOWN;
    this.btn_left.visible = isLong && this.scro_items.scrollH > 0;
    this.btn_right.visible = isLong && this.scro_items.scrollH < this.scro_items.maxH;
  }

  // Better inscriptions

  /** Puts the ways to better an inscription beside its hole; a second tap on the hole hides them. */
  protected showWays(): void {
    const { hole, oldIndex, btn_upgrade: upgrade, btn_juexing: awaken } = this;
    const isAgain = upgrade.visible && this.lastIndex === oldIndex;
    if (isAgain || !hole?.itemId) {
      upgrade.visible = awaken.visible = false;
      return;
    }
    const recipe = cm.upgrade[hole.itemId];
    upgrade.visible = !!recipe && (!recipe.condition || Logic.checkCondition(recipe.condition));
    const next = gd.mingwen.nextStar(hole);
    const isOpen = !next?.condition || Logic.checkCondition(next.condition);
    awaken.visible = gd.mingwen.canAwaken && cm.mingwen[hole.itemId]?.juexing === 1 && isOpen;
    const x = this.list_holes.x + oldIndex * (ICON + GAP) + ICON + 2;
    upgrade.setPosition(x, this.list_holes.y + 26);
    awaken.setPosition(x, this.list_holes.y - 14);
    this.lastIndex = oldIndex;
  }
  private better(window: typeof betterInscription): void {
    window.toggle(ROLE, this.hole?.itemId ?? -1, this.slot, this.oldIndex + 1);
  }

  private buyChance(): void {
    const { hole } = this;
    const row = cm.mingwen[hole?.itemId ?? 0];
    if (row) betterChance.open(row, { slot: this.slot, hole: this.oldIndex + 1, ofPiece: this.ofPiece });
  }
  /** The holes belong to the piece, not to its slot. */
  protected readonly ofPiece: boolean = false;
  protected override closed(): void {
    gd.mingwen.clearChance();
    super.closed();
  }

  // The button

  private get deed(): keyof typeof DEEDS {
    const { hole } = this;
    return !hole || hole.isLock ? 'open' : hole.itemId ? 'takeOut' : 'inlay';
  }
  private act(): void {
    const place = this.oldIndex + 1;
    if (this.deed === 'open') this.open(place);
    else if (this.deed === 'takeOut') this.takeOut(place);
    else {
      const chosen = this.entries[this.list_items.selectedIndex];
      if (chosen) this.inlay(place, chosen);
      else ncm.err('当前没有选中要镶嵌的铭文');
    }
  }
  protected open(place: number): void {
    NewmingwenModel.ins().send5(ROLE, this.slot, place);
  }
  protected takeOut(place: number): void {
    NewmingwenModel.ins().send2(ROLE, place, this.slot);
  }
  protected inlay(place: number, chosen: Held): void {
    const { slot } = this;
    if (!gd.mingwen.fitsSlot(chosen.itemId, slot)) return ncm.err('该道具只能镶嵌在武器上');
    const send = () => NewmingwenModel.ins().send1(ROLE, chosen.lid, chosen.itemId, place, slot);
    const limit = gd.mingwen.checkActiveEffect1(chosen.itemId, place);
    if (limit > 0) askToInlay(send, limit);
    else send();
  }
}

const isForSlots = (itemId: number): boolean => cm.mingwen[itemId]?.type1 === SLOT_BOUND;

/** The page in a window of its own. */
export class EpigraphPop extends TabbedPop {
  protected override readonly tabs: Readonly<Record<number, Tab>> = {
    0: { name: '铭文', title: '铭文镶嵌', page: 'EpigraphPanel' },
  };
}
