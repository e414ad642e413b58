import type { ShenghunRow } from '../../config/ConfigManager';
import { Item } from '../../config/item';
import { numbers, setting } from '../../config/setting';
import { compoundHub } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { ResUrl } from '../../core/ResUrl';
import type { DisplayObject } from '../../engine/DisplayObject';
import type { Group } from '../../engine/Group';
import { ItemRenderer } from '../../engine/List';
import { places, tile, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { BagModel } from '../../net/modules/BagModel';
import { EquipModel } from '../../net/modules/EquipModel';
import { DoubleTap, IN_BAG, TIP } from '../../ui/DoubleTap';
import { ShownEffect } from '../../ui/figures/ShownEffect';
import { helpKey, offerHelp } from '../../ui/help';
import type { CellRecord } from '../../ui/item/CellRecord';
import { EquipItemRender, type SlotRecord } from '../../ui/item/EquipItemRender';
import { tellOfWorn } from '../../ui/item/WornTaps';
import { UIBase } from '../../ui/UIBase';
import { CommonUtils } from '../../util/CommonUtils';
import { betterCell } from '../betterCell';
import { soulStrengthening } from '../doors';
import { wornRecord } from '../wornRecord';
import { isOpen, listedTiers, rankOf, slotsOf, sortedFor, specialSlot } from './realms';

const TIER_HEIGHT = 84;

const TierSkin = skin('ShengHunEquipItemSkin', {
  frame: 'row',
  w: 132,
  h: TIER_HEIGHT,
  parts: {
    img_icon: { at: [8, 12], w: 40, h: 40 },
    img_lock: { at: [20, 22], source: 'ui:icon:padlock:F4EAD3', w: 18, h: 18 },
    txt_name: { at: [54, 12], w: 72, style: 'strong' },
    img_star: { at: [54, 36], source: 'ui:star.on', w: 16, h: 16 },
    txt_rank: { at: [74, 35], w: 52 },
    txt_tip: { at: [6, 60], w: 120, align: 'center', size: 12, color: '#9AA7A3' },
  },
});

/** A tier: what its pieces are worth, or what opens it. */
class ShengHunEquipItem extends withSkin(ItemRenderer<ShenghunRow>, TierSkin) {
  protected override dataChanged(): void {
    const { data } = this;
    const open = isOpen(data.id);
    this.img_icon.source = ResUrl.url(String(data.icon ?? ''), 8);
    this.img_icon.filter = open ? null : 'grey';
    this.img_lock.visible = !open;
    this.img_star.visible = open;
    this.txt_name.text = data.name;
    this.txt_rank.text = open ? String(rankOf(data.id)) : '';
    const isNext = !open && (!cm.shenghun[data.id - 1] || isOpen(data.id - 1));
    this.txt_tip.html = isNext ? (data.tips1 ?? '') : '';
  }
}

/** A slot that can be the chosen one. */
class ChosenSlot extends EquipItemRender {
  protected override selectedChanged(): void {
    this.mark('chosen', this.selected ? 'ui:select' : null, 0, 0, 60, 60);
  }
  protected override dataChanged(): void {
    super.dataChanged();
    this.selectedChanged();
  }
}

const BagCell = betterCell(({ itemId = 0 }) => CommonUtils.compareShengHunRank(itemId));

const SIDES = Array.from({ length: 10 }, (_, i) => [i < 5 ? 0 : 190, (i % 5) * 68] as const);
const X = 140;
const BAG = 414;

const ShengHunEquipSkin = skin('ShengHunEquipPanelSkin', {
  w: 604,
  h: 484,
  parts: {
    s1: { kind: 'scroller', w: 132, h: 484 },
    itemList: { kind: 'list', in: 's1', cell: ShengHunEquipItem, layout: vertical({ gap: 6 }) },
    img_stage: { at: [X, 0], source: 'ui:stage', w: 266, h: 412, touch: false },
    img_realm: { at: [X + 88, 110], source: 'ui:icon:portal:7FDCC0', w: 90, h: 90, touch: false },
    grp_eff: { at: [X, 0], w: 266, h: 412, touch: false },
    btn_question: { ...helpKey, at: [X + 114, 2] },
    equipList: { kind: 'list', at: [X + 8, 12], cell: ChosenSlot, layout: places(SIDES) },
    list_special: { at: [X + 103, 262], cell: ChosenSlot },
    lab_tips: { at: [X + 8, 356], w: 250, align: 'center', wrap: true, pitch: 20, size: 14, stroke: 1 },
    img_bag: { at: [BAG, 0], source: 'ui:inset', w: 190, h: 412 },
    bagList: {
      kind: 'list',
      at: [BAG + 3, 8],
      w: 186,
      h: 396,
      scroll: 'down',
      cell: BagCell,
      layout: tile({ columns: 3, gap: 1, rowGap: 4 }),
    },
    txt_empty: {
      at: [BAG, 180],
      w: 190,
      align: 'center',
      wrap: true,
      stroke: 1.5,
      style: 'strong',
      text: '还没有境界装备\n可通过合成获得',
      touch: false,
    },
    btn_compound: { at: [X, 436], look: 'quiet', text: '合成', w: 92, h: 36 },
    btn_sort: { at: [X + 100, 436], look: 'quiet', text: '整理', w: 92, h: 36 },
    btn_strengthen: { at: [484, 432], look: 'main', text: '淬 炼', w: 120 },
  },
});

const BAG_GROUP = 2001;
const FROM_REALM_BAG = 51;
/** Cells that stand there before the size of the bag has come. */
const FEWEST = 18;
const RECIPES = 530;
/** The recipe that the compound button of a realm's page opens for each slot: rows of `compound` for 6000, 6001 … */
const recipes = setting(500201, numbers());
const HELP = 9700;
const FIRST = 6000;

/** Realm equipment: tiers of ten slots, with a bag of their own. */
export class ShengHunEquipPanel extends withSkin(UIBase, ShengHunEquipSkin) {
  private readonly taps = new DoubleTap(this);
  private slot = 0;
  private tappedSlot = 0;
  private figure!: ShownEffect;

  protected override myCreated(): void {
    this.bagList.selectable = false;
    this.figure = new ShownEffect(this.grp_eff as Group, 133, 170);
    this.listen(this.itemList, 'change', () => this.showTier());
    this.listen(this.equipList, 'itemTap', ({ item, cell }) => this.tapSlot(item, cell));
    this.listen(this.list_special, 'itemTap', ({ item, cell }) => this.tapSlot(item, cell));
    this.listen(this.bagList, 'itemTap', ({ item, cell }) => this.tapBag(item, cell));
    this.addAutoEventListener(this.openCompound, this.btn_compound);
    this.addAutoEventListener(() => BagModel.ins().send86(BAG_GROUP), this.btn_sort);
    this.addAutoEventListener(() => soulStrengthening.open(), this.btn_strengthen);
    offerHelp(this, this.btn_question, HELP);

    this.hear(gd.player, {
      worn: () => this.fill(this.itemList.selectedIndex),
      spiritWorn: () => this.fill(this.itemList.selectedIndex),
      spiritLevels: () => this.fill(this.itemList.selectedIndex),
    });
    this.hear(gd.bag, { special: () => this.fill(this.itemList.selectedIndex), items: this.showCompoundHint });
    this.hear(gd.angler, { hints: this.showStrengthenHint });
  }
  override refr(): void {
    const open = listedTiers().findLastIndex(({ id }) => isOpen(id));
    this.fill(open);
    this.s1.glideTo({ v: Math.max(0, Math.min(open * (TIER_HEIGHT + 6), this.s1.maxV)) }, 400);
  }

  private get tier(): ShenghunRow | undefined {
    return this.itemList.selectedItem;
  }
  private fill(index: number): void {
    this.itemList.data = listedTiers();
    this.itemList.selectedIndex = index;
    this.showTier();
  }

  private showTier(): void {
    const { tier } = this;
    const at = this.itemList.selectedIndex;
    const slots = tier ? slotsOf(tier.id) : [];
    this.equipList.data = slots.map(slot => wornRecord(slot));
    this.list_special.data = tier ? [wornRecord(specialSlot(at))] : [];
    const before = listedTiers()[at - 1];
    const isLocked = !!tier && !!before && !isOpen(tier.id);
    this.lab_tips.text = isLocked ? (tier.tips ?? '').replaceAll('{0}', String(rankOf(before.id))) : '';
    this.img_realm.visible = !this.figure.show(tier?.effect ?? 0);
    this.showStrengthenHint();
    this.chooseSlot([...slots, specialSlot(at)].includes(this.slot) ? this.slot : (slots[0] ?? 0));
  }

  private chooseSlot(slot: number): void {
    this.slot = slot;
    this.equipList.selectedIndex = this.tier ? slotsOf(this.tier.id).indexOf(slot) : -1;
    this.list_special.selectedIndex = this.equipList.selectedIndex < 0 ? 0 : -1;
    const cells = Array.from({ length: Math.max(FEWEST, gd.bag.SpecMaxCnt[BAG_GROUP] ?? 0) }, (_, at): CellRecord => {
      const entry = gd.bag.SpecBagList[BAG_GROUP]?.[at];
      if (!entry) return { isNull: true, showgird: true };
      const { itemId, count, lid } = entry;
      return { itemId, count, lid, config: cm.item[itemId], gridIndex: at, from: FROM_REALM_BAG, notip: true };
    });
    this.bagList.data = sortedFor(cells, slot);
    this.txt_empty.visible = cells.every(({ isNull }) => isNull);
    this.showCompoundHint();
  }

  private showStrengthenHint(): void {
    this.updateHint(this.btn_strengthen, gd.angler.shengHunQiangHuaHint);
  }
  private showCompoundHint(): void {
    this.updateHint(this.btn_compound, gd.bag.checkCompound(cm.compound[RECIPES]));
  }

  /** The first single tap on a slot only chooses it, the next one tells about its piece. */
  private tapSlot(record: SlotRecord, cell: DisplayObject): void {
    const { index: slot = 0, lid } = record;
    this.chooseSlot(slot);
    if (!lid) return;
    const tell = () => {
      if (this.tappedSlot === slot) tellOfWorn(record, cell.localToGlobal(cell.width, 0));
      this.tappedSlot = slot;
    };
    this.taps.tap(String(lid), () => EquipModel.ins().send3(slot), tell);
  }
  private tapBag(record: CellRecord, cell: DisplayObject): void {
    const { lid, config } = record;
    if (!lid) return;
    const wear = () => EquipModel.ins().send17(config?.[Item.slot] ?? 0, lid, false);
    this.taps.piece(record, cell, wear, TIP.piece, IN_BAG);
  }

  /** Opens the recipe that can be made now, else that for the chosen slot. */
  private openCompound(): void {
    if (!this.slot) return;
    const recipe = gd.bag.firstToMake(cm.compound[RECIPES])?.id ?? recipes()[this.slot - FIRST] ?? 0;
    compoundHub.open(null, 0, 1, recipe);
  }
}
