import { Item } from '../../config/item';
import { cm, gd } from '../../core/live';
import type { EquipGridData } from '../../data/EquipGridData';
import type { Group } from '../../engine/Group';
import { ItemRenderer } from '../../engine/List';
import { horizontal, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { helpKey, offerHelp } from '../../ui/help';
import { CostComponent } from '../../ui/item/CostComponent';
import { EquipItemRender, type SlotRecord } from '../../ui/item/EquipItemRender';
import { UIBase } from '../../ui/UIBase';
import { GlobelUtil } from '../../util/GlobelUtil';
import { Html } from '../../util/Html';
import { type Kind, KindCell } from '../forge/KindCell';
import { ROW_HEIGHT, rowCaption, rowParts } from '../forge/SlotRow';
import { wornPiece, wornRecord } from '../wornRecord';

declare module '../../util/conditions/equipment' {
  interface StarRow {
    id: number;
  }
}

/** A piece that can be fused or split. */
export interface Target extends SlotRecord {
  /** Its star-arm and its enchantment. */
  starArm: number;
  mohun: number;
}

const TargetSkin = skin('ForgeXiLianTargetSkin', { frame: 'row', w: 204, h: ROW_HEIGHT, parts: { ...rowParts, txt_caption: rowCaption } });

/** A piece in the list, with the prefix that its god-cast level gives. */
class ForgeXiLianTargetRender extends withSkin(ItemRenderer<Target>, TargetSkin) {
  protected override dataChanged(): void {
    const { data } = this;
    const row = data?.config;
    if (!data || !row) return;
    const slot = row[Item.slot] ?? 0;
    const prefix = cm.shenZhu[slot]?.[gd.forge.shenZhuData[slot]?.level ?? 0]?.prefix ?? '';
    this.item.data = { ...data, showRed: false };
    this.txt_name.color = Html.getItemColor(row[Item.quality] ?? 0);
    this.txt_name.text = prefix + row[Item.name];
    this.txt_caption.text = row[Item.typeName] || GlobelUtil.getPosName(slot);
    this.img_hint.visible = !!data.showRed;
  }
}

const X = 216;
const W = 528;
const caption = { w: 150, align: 'center', size: 15, stroke: 1 } as const;

const StarArmSkin = skin('StarArmSkin', {
  w: 744,
  h: 480,
  parts: {
    list_menus: { cell: KindCell, layout: horizontal({ gap: 6 }) },
    scro_targets: { at: [0, 48], w: 204, h: 432 },
    list_targets: { in: 'scro_targets', cell: ForgeXiLianTargetRender, layout: vertical({ gap: 6 }) },
    txt_empty: { at: [0, 64], w: 204, align: 'center', style: 'dim', text: '没有合适的装备' },
    img_stage: { at: [X, 0], source: 'ui:stage', w: W, h: 360, touch: false },
    btn_question: { ...helpKey, at: [X + W - 46, 6] },
    /** The piece with its star-arm above, what it consists of below. */
    whole: { kind: 'item', cell: EquipItemRender, at: [X + 219, 44] },
    txt_whole: { at: [X + 189, 142], ...caption },
    img_arrow: { at: [X + 249, 178], source: 'ui:arrow.up', w: 30, h: 30, touch: false },
    base: { kind: 'item', cell: EquipItemRender, at: [X + 114, 220] },
    txt_base: { at: [X + 69, 288], ...caption },
    special: { kind: 'item', cell: EquipItemRender, at: [X + 354, 220] },
    txt_special: { at: [X + 309, 288], ...caption },
    txt_step: { at: [X, 328], w: W, align: 'center', style: 'strong', stroke: 1 },
    img_rule: { at: [X, 412], source: 'ui:rule', w: W, h: 2 },
    grp_cost: { at: [X, 440], w: 380, h: 30 },
    btn_act: { at: [624, 430], look: 'main', w: 120 },
  },
});

export const Menu = { worn: 1, bag: 2 } as const;
const MENUS: readonly Kind[] = [
  { type: Menu.worn, name: '已穿戴' },
  { type: Menu.bag, name: '背包' },
];
const HELP = 1155;

/** What fusing and splitting have in common: pieces on the left, three cells, the cost. */
export abstract class StarArmPage extends withSkin(UIBase, StarArmSkin) {
  protected menu: number = Menu.worn;
  protected cost!: CostComponent;

  protected abstract targets(): Target[];
  protected abstract choose(target: Target): void;

  protected override myCreated(): void {
    this.whole.scale = 1.5;
    this.cost = new CostComponent(this.grp_cost as Group);
    this.list_menus.data = MENUS;
    this.listen(this.list_menus, 'change', menu => this.openMenu(menu.type));
    this.listen(this.list_targets, 'itemTap', ({ item }) => this.choose(item));
    offerHelp(this, this.btn_question, HELP);

    this.hear(gd.player, { worn: this.fill });
    this.hear(gd.bag, {
      items: () => {
        this.fill();
        this.cost.update();
      },
    });
  }

  protected openMenu(menu: number): void {
    this.menu = menu;
    this.list_menus.selectedIndex = MENUS.findIndex(({ type }) => type === menu);
    this.fill();
    this.scro_targets.scrollV = 0;
  }
  /** Pieces that can be acted on come first. */
  protected fill(): void {
    const targets = this.targets();
    this.list_targets.data = [...targets.filter(one => one.showRed), ...targets.filter(one => !one.showRed)];
    this.list_targets.selectedIndex = -1;
    this.txt_empty.visible = targets.length === 0;
  }

  protected put(name: 'whole' | 'base' | 'special', record: SlotRecord | undefined): void {
    const row = record?.config;
    const label = this[`txt_${name}`];
    this[name].data = record ?? { isNull: true, showgird: true };
    label.color = Html.getItemColor(row?.[Item.quality] ?? 0);
    label.text = row?.[Item.name];
  }
}

type Piece = Parameters<typeof gd.forge.isStarBuildBase>[0];

/** The worn pieces of some slots that pass a test. */
export const wornTargets = (slots: readonly number[], test: (piece: EquipGridData) => boolean): Target[] =>
  slots.flatMap(slot => {
    const piece = wornPiece(slot);
    return piece && test(piece) ? [wornRecord(slot) as Target] : [];
  });

/** The pieces of the bag that pass a test. */
export const bagTargets = (test: (piece: NonNullable<Piece>, slot: number) => boolean): Target[] =>
  gd.bag.equipList
    .filter(piece => test(piece, cm.item[piece.itemId]?.[Item.slot] ?? 0))
    .map(
      (piece): Target => ({
        ...gd.forge.cloneEquip(piece),
        starArm: gd.bag.getStarArmId(piece.extraType, piece.extraValue),
        mohun: gd.bag.getMohunId(piece.extraType, piece.extraValue),
      }),
    );
