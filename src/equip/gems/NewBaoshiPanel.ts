import { Item } from '../../config/item';
import { splitCosts } from '../../config/split';
import { agreed } from '../../core/Answer';
import { Capability } from '../../core/Capability';
import { CallBack3 } from '../../core/callbacks';
import { alerts, cm, gd, tips } from '../../core/live';
import { clock } from '../../engine/clock';
import { horizontal, tile, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { JewelryinlayModel } from '../../net/modules/JewelryinlayModel';
import { DoubleTap } from '../../ui/DoubleTap';
import { helpKey, offerHelp } from '../../ui/help';
import type { CellRecord } from '../../ui/item/CellRecord';
import { explains } from '../../ui/item/itemTip';
import { UIBase } from '../../ui/UIBase';
import { Logic } from '../../util/Logic';
import { type Kind, KindCell } from '../forge/KindCell';
import { wornRecord } from '../wornRecord';
import { BaoShiEquipRender, BaoshiRender, type GrooveRecord, SqEquipRender } from './cells';

const X = 216;
const W = 388;

const NewBaoshiPanelSkin = skin('NewBaoshiPanelSkin', {
  w: 604,
  h: 484,
  parts: {
    group_ground: { w: 604, h: 484 },
    list_kinds: { at: [0, 0], cell: KindCell, layout: horizontal({ gap: 6 }) },
    list_equip: { at: [0, 48], w: 204, h: 436, scroll: 'down', cell: SqEquipRender, layout: vertical({ gap: 6 }) },
    img_stage: { at: [X, 48], source: 'ui:stage', w: W, h: 244, touch: false },
    btn_question: { ...helpKey, at: [X + W - 46, 52] },
    btn_suit: { at: [X + 10, 58], look: 'quiet', text: '套装', w: 76, h: 36 },
    item: { kind: 'item', at: [X + 149, 66] },
    list_grooves: { at: [X + 70, 196], cell: BaoshiRender, layout: horizontal({ gap: 34 }) },
    txt_gems: { at: [X, 304], style: 'heading', text: '背包宝石' },
    txt_how: { at: [X + 90, 307], w: 290, style: 'small', text: '双击镶嵌，双击孔位取下' },
    btn_left: { at: [X, 382], look: 'bare', icon: 'ui:arrow.left', iconSize: 22, w: 28, h: 40 },
    btn_right: { at: [X + W - 28, 382], look: 'bare', icon: 'ui:arrow.right', iconSize: 22, w: 28, h: 40 },
    scro_gems: { at: [X + 32, 334], sideways: true, w: 325, h: 130 },
    list_gems: { in: 'scro_gems', cell: BaoShiEquipRender, layout: tile({ rows: 2, gap: 5 }) },
  },
});

const NOTHING = -1;
const levelOf = (gem: number): number => cm.item[gem]?.[Item.step] ?? 0;
const SHOWN_GROOVES = [0, 1, 2];
const KINDS: readonly Kind[] = [
  { type: 1, name: '宝石' },
  { type: 2, name: '灵石' },
  { type: 3, name: '神石' },
];
const KIND_GATE = 70805;
const CELLS = 50;
const STEP = 325;
const GLIDE = 300;
const ACTED_ON = 9;
const SUIT_TIP = 40;

/** Sets gems into the grooves of worn pieces. */
export class NewBaoshiPanel extends withSkin(UIBase, NewBaoshiPanelSkin) {
  private kind = 1;
  private slot = NOTHING;
  private groove = NOTHING;
  private glide = { to: 0, until: 0 };
  private readonly taps = new DoubleTap(this);

  protected override myCreated(): void {
    this.item.scale = 1.5;
    this.group_ground.touchArea = true;
    this.list_gems.selectable = this.list_grooves.selectable = false;
    this.list_kinds.data = KINDS.filter((_, i) => Logic.checkOpenLevel(KIND_GATE, i));
    this.listen(this.list_kinds, 'change', kind => this.choose(kind.type));
    this.listen(this.list_equip, 'change', piece => this.chooseSlot(piece.index));
    this.listen(this.list_gems, 'itemTap', ({ item, cell }) => this.tapGem(item, cell.localToGlobal()));
    this.listen(this.list_grooves, 'itemTap', ({ item, cell }) => this.tapGroove(item as GrooveRecord, cell.localToGlobal()));
    this.addAutoEventListener(() => this.chooseGroove(NOTHING), this.group_ground);
    this.addAutoEventListener(() => this.scrollGems(-STEP), this.btn_left);
    this.addAutoEventListener(() => this.scrollGems(STEP), this.btn_right);
    this.listen(this.scro_gems, 'scrollEnd', () => this.showEnds());
    offerHelp(this, this.btn_question, () => (this.kind === 3 ? 6050 : 6045));
    explains(this.btn_suit, () => {
      const { x, y } = this.btn_suit.localToGlobal();
      tips.showTips(SUIT_TIP, this.kind, 3, x, y);
    });

    const changed = () => {
      this.showGrooves();
      this.showDots();
    };
    this.hear(gd.baoshi, { worn: changed, opened: changed });
    this.hear(gd.bag, {
      items: () => {
        this.showGems();
        this.showDots();
      },
    });
    this.hear(gd.angler, { hints: this.showDots });
    this.listen(this.list_gems, 'drawn', () => this.showGemDots());
  }

  override refr(): void {
    this.choose(1);
  }

  private choose(kind: number): void {
    this.kind = kind;
    this.list_kinds.selectedIndex = (this.list_kinds.data.items as Kind[]).findIndex(({ type }) => type === kind);
    const { subTypes, subType2Type } = gd.baoshi;
    const pieces = subTypes.flatMap(slot => (subType2Type[slot] === kind ? (gd.player.equipInfo[slot] ?? []) : []));
    this.list_equip.data = pieces;
    this.list_equip.selectedIndex = 0;
    this.chooseSlot(pieces[0]?.index ?? NOTHING);
  }
  private chooseSlot(slot: number): void {
    this.slot = slot;
    const piece = gd.player.equipInfo[slot];
    this.item.data = piece && wornRecord(slot, { from: Capability.mobileUI ? 0 : 7, hideNiePan: true });
    this.chooseGroove(NOTHING);
  }
  private chooseGroove(groove: number): void {
    this.groove = groove;
    this.showGrooves();
    this.showGems();
    this.showDots();
  }

  private isOpen(groove: number): boolean {
    const { openIngData, wearedObj } = gd.baoshi;
    return !!openIngData[this.slot]?.includes(groove) || !!wearedObj[this.slot]?.[groove];
  }
  private showGrooves(): void {
    this.list_grooves.data = SHOWN_GROOVES.map((groove): GrooveRecord => {
      const itemId = gd.baoshi.wearedObj[this.slot]?.[groove]?.jewelryId ?? 0;
      return {
        itemId,
        config: cm.item[itemId],
        count: 1,
        groove,
        isOpen: this.isOpen(groove),
        from: ACTED_ON,
        selected: groove === this.groove,
      };
    });
  }

  /** The gems of the kind, or only those for the chosen groove. */
  private showGems(): void {
    const gems = gd.bag.itemList.filter(({ itemId }) => {
      const subType = cm.item[itemId]?.[Item.kind] ?? 0;
      return Logic.isBaoshi(subType, this.kind) && (this.groove === NOTHING || gd.baoshi.gemSetIndex(subType) === this.groove);
    });
    const cells = gems.map(({ itemId, lid, count }): CellRecord => ({ itemId, lid, count, config: cm.item[itemId], from: ACTED_ON }));
    cells.sort((a, b) => (a.config?.[Item.kind] ?? 0) - (b.config?.[Item.kind] ?? 0));
    while (cells.length < CELLS) cells.push({ isNull: true, showgird: true });
    this.list_gems.data = cells;
    this.showEnds();
  }
  /** A press of an arrow counts from where the one before it still leads. */
  private scrollGems(by: number): void {
    const from = clock.now < this.glide.until ? this.glide.to : this.scro_gems.scrollH;
    const to = Math.max(0, Math.min(this.scro_gems.maxH, from + by));
    this.glide = { to, until: clock.now + GLIDE };
    this.scro_gems.glideTo({ h: to }, GLIDE);
    this.showEnds(to);
  }
  private showEnds(at = this.scro_gems.scrollH): void {
    this.btn_left.enabled = at > 0;
    this.btn_right.enabled = at < this.scro_gems.maxH;
    for (const button of [this.btn_left, this.btn_right]) button.filter = button.enabled ? null : 'grey';
  }

  private tapGem({ itemId = 0, lid, config, ...cell }: CellRecord, { x, y }: { x: number; y: number }): void {
    if (!lid || !config) return;
    const groove = this.groove === NOTHING ? gd.baoshi.gemSetIndex(config[Item.kind] ?? 0) : this.groove;
    this.taps.tap(
      String(lid),
      () => JewelryinlayModel.ins().send1(lid, itemId, groove, this.slot),
      () => gd.bag.clickHandler({ itemId, lid, config, ...cell }, x, y),
    );
  }
  private tapGroove(record: GrooveRecord, { x, y }: { x: number; y: number }): void {
    const { groove, itemId, isOpen } = record;
    this.chooseGroove(groove);
    if (!isOpen) return this.askToOpen(groove);
    if (!itemId) return;
    this.taps.tap(
      `groove ${groove}`,
      () => JewelryinlayModel.ins().send2(groove, this.slot),
      () => gd.bag.clickHandler(record, x, y),
    );
  }

  private askToOpen(groove: number): void {
    const { slot } = this;
    const [cost] = splitCosts(cm.gemSet[slot]?.[groove]?.cost);
    if (slot === NOTHING || !cost) return;
    const question = `是否消耗${cm.item[cost[0]]?.[Item.name] ?? ''}*${cost[1]}解锁此孔位？`;
    const answer = new CallBack3(reply => void (agreed(reply) && JewelryinlayModel.ins().send5(slot, groove)));
    alerts.showAlert(question, '', ['取 消', '确 定'], answer);
  }

  // Red dots

  /** A long list uses its cells again as it scrolls. */
  private showGemDots(): void {
    const worn = gd.baoshi.wearedObj[this.slot] ?? {};
    for (const cell of this.list_gems.cells as readonly BaoShiEquipRender[]) {
      const { config, itemId = 0 } = cell.data ?? {};
      const gem = config && worn[gd.baoshi.gemSetIndex(config[Item.kind] ?? 0)]?.jewelryId;
      cell.showDot(!!config && (!gem || levelOf(gem) < levelOf(itemId)));
    }
  }
  private showDots(): void {
    const [improvable, best] = gd.baoshi.getHintSubtype(this.kind);
    const { openIngData, wearedObj } = gd.baoshi;
    for (const cell of this.list_equip.cells as readonly SqEquipRender[]) {
      const slot = cell.data?.index ?? 0;
      cell.showDot(improvable.includes(String(slot)) || gd.baoshi.canOpen(slot));
    }
    const worn = wearedObj[this.slot] ?? {};
    const subTypes = (openIngData[this.slot] ?? []).map(groove => cm.item[worn[groove]?.jewelryId ?? 0]?.[Item.kind]);
    for (const cell of this.list_grooves.cells as readonly BaoshiRender[]) {
      const { groove, isOpen, itemId = 0, config } = cell.data as GrooveRecord;
      const fitting = Object.keys(best)
        .map(Number)
        .filter(subType => best[subType]! > -1 && gd.baoshi.gemSetIndex(subType) === groove);
      const isBetter = itemId
        ? (best[config?.[Item.kind] ?? 0] ?? -1) > levelOf(itemId)
        : fitting.some(subType => !subTypes.includes(subType));
      cell.showDot(
        isOpen ? improvable.includes(String(this.slot)) && isBetter : this.slot !== NOTHING && gd.baoshi.paysFor(this.slot, groove),
      );
    }
    this.showGemDots();
    (this.list_kinds.data.items as Kind[]).forEach(({ type }, i) => {
      this.updateHint(this.list_kinds.cells[i]!, gd.angler[`baoshiHint${type}` as 'baoshiHint1']);
    });
  }
}
