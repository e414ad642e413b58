import { rowsOf } from '../../config/cm';
import { Item } from '../../config/item';
import type { MibaoUpgradeRow } from '../../config/rows';
import { splitNum } from '../../config/split';
import { hubPage } from '../../core/doors';
import { cm, gd, ncm } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { horizontal, ring } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { Long } from '../../net/Long';
import { AncienttreasureModel } from '../../net/modules/AncienttreasureModel';
import { BagModel } from '../../net/modules/BagModel';
import { TitleModel } from '../../net/modules/TitleModel';
import { ShownEffect } from '../../ui/figures/ShownEffect';
import { COST, costLine, PAGE, slots } from '../../ui/growthSlots';
import { iconOf } from '../../ui/item/itemTip';
import { repeatWhileHeld } from '../../ui/repeatWhileHeld';
import { SideTab } from '../../ui/SideTab';
import { UIBase } from '../../ui/UIBase';
import { met } from '../../ui/words';
import { CommonUtils } from '../../util/CommonUtils';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';
import { GrowPanel } from '../looks/GrowPanel';
import { type MiBaoSuit, recordId } from './MiBaoData';

const PIECE = { w: 76, h: 84 };

const PieceSkin = skin('RareTreasureItemSkin', {
  ...PIECE,
  parts: {
    img_disc: { at: [9, 0], source: 'ui:disc', w: 58, h: 58 },
    img_sel: { at: [7, -2], source: 'ui:key.on', w: 62, h: 62, visible: false },
    img_icon: { at: [18, 9], w: 40, h: 40 },
    img_state: { at: [8, 60], source: 'ui:plate', w: 60, h: 22 },
    txt_state: { at: [0, 62], w: PIECE.w, align: 'center', size: 14, stroke: 1.5 },
    img_red: { at: [56, 2], source: 'h_hint', w: 12, h: 12, visible: false },
  },
});

interface Piece {
  itemId: number;
  isActive: boolean;
}

/** A piece of a set: grey until it is activated. */
class RareTreasureItemPanel extends withSkin(ItemRenderer<Piece>, PieceSkin) {
  protected override dataChanged(): void {
    const { itemId = 0, isActive = false } = this.data ?? {};
    this.img_icon.source = iconOf(cm.item[itemId] ?? {});
    this.img_icon.filter = isActive ? null : 'grey';
    this.txt_state.style({ color: isActive ? ink.good : ink.bad }).text = isActive ? '已激活' : '未激活';
    this.img_red.visible = !isActive && gd.bag.getCount(itemId, true) >= 1;
  }
  protected override selectedChanged(): void {
    this.img_sel.visible = this.selected;
  }
}

const TOP = 56;
const STAGE = { w: 350, h: 400 - TOP };

const RareTreasureSkin = skin('RareTreasureSkin', {
  ...PAGE,
  parts: {
    list_sets: { w: PAGE.w, h: 50, scroll: 'sideways', cell: SideTab, layout: horizontal({ gap: 6 }) },
    img_stage: { ...slots.stage, source: 'ui:stage.temple.far', at: [0, TOP], ...STAGE },
    img_set: { at: [130, TOP + 96], w: 90, h: 90, touch: false },
    grp_eff: { at: [0, TOP], ...STAGE, touch: false },
    list_pieces: { at: [0, TOP + 4], w: STAGE.w, h: 330, cell: RareTreasureItemPanel, layout: ring(122) },
    btn_huanhua: { at: [128, TOP + 198], look: 'quiet', w: 94, h: 36 },
    img_side: { ...slots.side, at: [362, TOP], h: STAGE.h },
    txt_main: { ...slots.now, at: [376, TOP + 14], w: 214, h: 258 },
    txt_count: { at: [376, TOP + 286], w: 214, pitch: 22 },
    img_rule: slots.rule,
    btn_total: { at: [352, 432], look: 'next', text: '累 计', w: 120 },
    btn_up: { ...slots.button, text: '激 活' },
  },
});

const SUIT = 6;
const [GREEN, GREY, BLUE] = [0x28ef01, 0x7c6e53, 0x0172ef];
/** Between the layers that a held button adds. */
const PAUSES = [420, 340, 260, 180, 100];

/** Sets of six ancient treasures. A whole set takes layer upon layer. */
export class RareTreasurePanel extends withSkin(UIBase, RareTreasureSkin) {
  readonly layers = new GrowPanel();
  private shown!: ShownEffect;

  protected override myCreated(): void {
    this.shown = new ShownEffect(this.grp_eff, STAGE.w / 2, STAGE.h / 2);
    this.addChild(this.layers).visible = false;
    this.listen(this.list_sets, 'change', () => {
      this.showSet();
      this.showLayers(this.layers.visible);
    });
    this.listen(this.list_pieces, 'change', () => this.showPiece());
    this.addAutoEventListener(() => BagModel.ins().send4(1, this.piece?.itemId ?? 0, Long.Zero, 0), this.btn_up);
    this.addAutoEventListener(() => this.showLayers(true), this.btn_total);
    this.addAutoEventListener(() => this.showLayers(false), this.layers.btn_shut);
    this.addAutoEventListener(() => this.changeLook(), this.btn_huanhua);
    repeatWhileHeld(this, this.layers.btn_put_take0, { act: () => this.addLayer(), pauses: PAUSES });

    this.hear(gd.miBao, {
      changed: () => {
        this.fillSets(this.list_sets.selectedIndex);
        this.showSet(this.list_pieces.selectedIndex);
        this.showLayers(this.layers.visible);
      },
    });
    this.hear(gd.bag, {
      items: () => {
        this.fillSets(this.list_sets.selectedIndex);
        this.list_pieces.redraw();
        this.showPiece();
      },
    });
    this.hear(gd.fame, { titleWorn: this.showLook, titleTakenOff: this.showLook });
  }
  override refr(): void {
    const [, , set = 1, piece = 0] = hubPage.toldTo(this);
    this.fillSets(Math.max(0, set - 1));
    this.showSet(Math.max(0, piece - 1));
  }

  private get sets(): MibaoUpgradeRow[] {
    return rowsOf(cm.mibaoUpgrade).filter(({ condition }) => Logic.checkCondition(condition));
  }
  private get set(): MibaoUpgradeRow | undefined {
    return this.sets[this.list_sets.selectedIndex];
  }
  private get suit(): MiBaoSuit | undefined {
    return gd.miBao.suitOf(this.set);
  }
  private get piece(): Piece | undefined {
    return this.list_pieces.selectedItem;
  }

  private fillSets(chosen: number): void {
    const canRise = (row: MibaoUpgradeRow) =>
      splitNum(row.equipid).some((id, index) => gd.angler.updateRedDot({ index, itemId: String(id), row }));
    this.list_sets.data = this.sets.map(row => ({ title: row.typename, red: canRise(row) }));
    this.list_sets.selectedIndex = chosen;
  }

  /** A set that has begun shows its first piece that is still missing. */
  private showSet(wanted = 0): void {
    const active = this.suit?.itemIds ?? [];
    const pieces = splitNum(this.set?.equipid).map((itemId): Piece => ({ itemId, isActive: active.includes(itemId) }));
    const missing = this.suit ? pieces.findIndex(({ isActive }) => !isActive) : -1;
    this.list_pieces.data = pieces;
    this.list_pieces.selectedIndex = missing >= 0 ? missing : wanted;
    this.img_set.source = iconOf(cm.item[pieces[0]?.itemId ?? 0] ?? {});
    this.img_set.visible = !this.shown.show(this.set?.effect ?? 0);
    this.showPiece();
    this.showLook();
  }

  private showPiece(): void {
    const { piece, suit } = this;
    const isMissing = !!piece && !piece.isActive;
    const isWhole = (suit?.itemIds.length ?? 0) >= SUIT;
    this.btn_up.visible = isMissing;
    this.btn_total.visible = isWhole;
    this.addUseConsumption(costLine(isMissing ? `${piece.itemId}#1` : null), COST.x, COST.y);
    this.updateHint(this.btn_up, isMissing && gd.bag.getCount(piece.itemId, true) >= 1);
    this.updateHint(this.btn_total, isWhole && !!suit && suit.count >= 1 && suit.level < suit.maxLevel);
    this.txt_main.html = this.words(isMissing ? GREY : GREEN);
    this.showCounters();
  }

  /** What the piece gives, then the suits of the set, then its layers. */
  private words(color: number): string {
    const { suit, piece } = this;
    const gains = (attributes: unknown, tint: number) => CommonUtils.getAttr(String(attributes ?? ''), true, tint, tint);
    const suits = splitNum(this.set?.suitid).flatMap(id => {
      const row = cm.mibaoSuit[id];
      if (!row) return [];
      const tint = (suit?.itemIds.length ?? 0) >= row.param ? GREEN : GREY;
      const text = row.txt && Html.inOneColor(row.txt, tint);
      return [Html.str(`${row.param}件套`, BLUE), row.attribute && gains(row.attribute, tint), text];
    });
    const note = cm.mibaoSuit[splitNum(this.set?.suitid)[0] ?? 0]?.txt2;
    const layers = suit?.level
      ? [Html.str(`当前累计：(${suit.level}层)`, BLUE), gains(gd.miBao.layerGains(suit.suitId, suit.level), color)]
      : [];
    return [gains(cm.item[piece?.itemId ?? 0]?.[Item.attributes], color), ...suits, note && Html.str(note, color), ...layers]
      .filter(Boolean)
      .join('\n');
  }

  private showCounters(): void {
    const { suit } = this;
    const most = suit?.maxLevel || cm.mibaoSuit[recordId(this.set)]?.times || 0;
    const taken = Html.str(`${suit?.level ?? 0}/${most}`, suit && suit.level >= most ? ink.bad : ink.good);
    this.txt_count.html = `已领次数：${taken}\n可领次数：${Html.str(suit?.count ?? 0, ink.good)}`;
  }

  private showLayers(isOpen: boolean): void {
    const { suit } = this;
    this.layers.visible = isOpen && !!suit;
    if (!suit) return;
    const { suitId, level, count, maxLevel } = suit;
    const gains = (layers: number) => CommonUtils.getAttr(gd.miBao.layerGains(suitId, level, layers), true, ink.plain, ink.good);
    this.layers.show({
      title: `累计属性（累计上限：${maxLevel}层）`,
      action: '累 计',
      level,
      now: gains(level),
      next: level < maxLevel ? gains(level + 1) : '',
      cost: `消耗：${met(`${count} 层`, count >= 1)} / 1 层`,
    });
  }
  /** Answers whether there was one to add. */
  private addLayer(): boolean {
    const row = cm.mibaoSuit[recordId(this.set)];
    if (!row || !this.suit || this.suit.count < 1) {
      ncm.err('消耗不足');
      return false;
    }
    AncienttreasureModel.ins().send3(row.id);
    return true;
  }

  private get isWorn(): boolean {
    return !!this.set?.title && this.set.title === gd.player.fashionId;
  }
  private showLook(): void {
    this.btn_huanhua.visible = !!this.set?.title;
    this.btn_huanhua.label = this.isWorn ? '卸 下' : '幻 化';
  }
  private changeLook(): void {
    const id = cm.title[this.set?.title ?? 0]?.id;
    if (id === undefined) return;
    if (this.isWorn) TitleModel.ins().send8(id);
    else TitleModel.ins().send6(id);
  }
}
