import { Item } from '../../config/item';
import { cm, gd, ncm } from '../../core/live';
import type { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { Label } from '../../engine/Label';
import { ItemRenderer } from '../../engine/List';
import { horizontal, places, tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { EquipModel } from '../../net/modules/EquipModel';
import { DoubleTap, OWN, TIP } from '../../ui/DoubleTap';
import { StandingFigure } from '../../ui/figures/StandingFigure';
import { helpKey, offerHelp } from '../../ui/help';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import type { CellRecord } from '../../ui/item/CellRecord';
import { EquipItemRender, OWN_WORN, type SlotRecord } from '../../ui/item/EquipItemRender';
import { TextPanel } from '../../ui/TextPanel';
import { UIBase } from '../../ui/UIBase';
import { Logic } from '../../util/Logic';
import { type Kind, KindCell } from '../forge/KindCell';
import { wornRecord } from '../wornRecord';
import { activeGroup, firstShown, groupsOf, offeredSeries, SERIES, starSlots, starSuitText } from './stars';

const GROUP = 56;

/** A group of a series: chosen, in use, or still locked. */
class XZGroupBtnRender extends ItemRenderer<number> {
  private readonly ground = this.addChild(new Image(null, GROUP, GROUP));
  private readonly number = this.addChild(new Label({ size: 24, font: 'title', color: '#9AA7A3', align: 'center', valign: 'middle' }));
  private readonly lock = this.addChild(new Image('ui:icon:padlock:9AA7A3', 22, 22)).setPosition(17, 17);
  private readonly active = this.addChild(new Image('ui:star.on', 18, 18)).setPosition(2, 2);
  private readonly frame = this.addChild(new Image('ui:select', GROUP, GROUP));

  constructor() {
    super();
    this.setSize(GROUP, GROUP);
    this.number.setSize(GROUP, GROUP);
  }
  protected override dataChanged(): void {
    const group = this.data ?? 0;
    this.ground.source = `sx_equip_type${group % 10}`;
    const isOpen = !!gd.player.xgOpenList[group];
    this.lock.visible = !isOpen;
    this.number.text = isOpen ? Logic.SectionToChinese(group % 10) : '';
    this.active.visible = activeGroup(Math.floor(group / 10)) === group;
    this.selectedChanged();
  }
  protected override selectedChanged(): void {
    this.frame.visible = this.selected;
  }
}

class SetTab extends KindCell {
  constructor() {
    super(88);
  }
}

const SIDES = Array.from({ length: 10 }, (_, i) => [i < 5 ? 0 : 270, (i % 5) * 70] as const);
const X = 362;

const XingZhuangSkin = skin('XingZhuangSkin2', {
  w: 744,
  h: 480,
  parts: {
    list_series: { cell: KindCell, layout: horizontal({ gap: 6 }) },
    img_stage: { at: [0, 48], source: 'ui:stage', w: 350, h: 364, touch: false },
    group_figure: { at: [0, 48], w: 350, h: 364, touch: false },
    list_groups: { at: [84, 58], cell: XZGroupBtnRender, layout: horizontal({ gap: 7 }) },
    list_stars: { at: [10, 58], cell: EquipItemRender, layout: places(SIDES) },
    list_accessories: { at: [109, 340], cell: EquipItemRender, layout: horizontal({ gap: 12 }) },
    img_bag: { at: [X, 0], source: 'ui:inset', w: 382, h: 412 },
    list_sets: { at: [X + 9, 6], cell: SetTab, layout: horizontal({ gap: 4 }) },
    list_bag: { at: [X + 11, 54], w: 364, h: 350, scroll: 'down', cell: BagEquipRender, layout: tile({ columns: 5, gap: 15, rowGap: 8 }) },
    btn_question: { ...helpKey, at: [0, 434] },
    btn_suit: { at: [42, 436], look: 'quiet', text: '套装', w: 100, h: 36 },
    btn_switch: { at: [624, 432], look: 'main', text: '切 换', w: 120 },
  },
});

const LEAST_CELLS = 90;
const FROM_BAG = 1;

/** Star equipment: each series has three groups of pieces, of which one is in use. */
export class XingZhuangPanel2 extends withSkin(UIBase, XingZhuangSkin) {
  private readonly taps = new DoubleTap(this);
  private readonly suit = new TextPanel(340, 350);
  private figure!: StandingFigure;
  private series = 0;
  private group = 1;

  protected override myCreated(): void {
    this.addChild(this.suit).setPosition(5, 54);
    this.figure = new StandingFigure(this.group_figure as Group, 175, 262);
    this.list_series.data = offeredSeries();
    this.list_series.selectedIndex = this.list_series.data.length - 1;
    this.listen(this.list_series, 'change', () => this.openSeries());
    this.listen(this.list_sets, 'change', () => this.showBag());
    this.list_groups.selectable = false;
    this.listen(this.list_groups, 'itemTap', ({ item }) => {
      if (gd.player.xgOpenList[item]) this.openGroup(item);
      else ncm.err('未开启');
    });
    const worn = (record: SlotRecord) => () => EquipModel.ins().send3(record.index ?? 0);
    this.onTap(this.list_accessories, worn);
    this.onTap(this.list_stars, record => () => EquipModel.ins().send63(record.index ?? 0, this.group));
    this.onTap(
      this.list_bag,
      ({ config, lid }) =>
        () =>
          EquipModel.ins().send62(config?.[Item.slot] ?? 0, lid!, this.group),
    );
    this.addAutoEventListener(() => EquipModel.ins().send64(this.group), this.btn_switch);
    this.addAutoEventListener(() => this.suit.show('套装属性', starSuitText(this.series)), this.btn_suit);
    offerHelp(this, this.btn_question, () => SERIES[this.series]!.help);

    this.hear(gd.player, {
      starsWorn: () => {
        this.showPieces();
        this.showBag();
      },
      worn: this.showPieces,
      starGroups: this.showPieces,
    });
    this.hear(gd.bag, { items: this.showBag });
  }
  /** Two taps on a piece act; a single one tells about it. */
  private onTap(list: typeof this.list_bag, act: (record: SlotRecord) => () => void): void {
    list.selectable = false;
    this.listen(list, 'itemTap', ({ item, cell }) => {
      const record = item;
      this.taps.piece(record, cell, act(record), TIP.piece, record.from === FROM_BAG ? FROM_BAG : OWN);
    });
  }

  override refr(): void {
    this.openSeries();
    this.figure.showWorn();
  }

  private openSeries(): void {
    this.series = this.list_series.selectedItem?.type ?? 0;
    const sets = ['全部', ...SERIES[this.series]!.sets];
    this.list_sets.data = sets.map((name, type): Kind => ({ name, type }));
    this.list_sets.selectedIndex = 0;
    this.btn_suit.visible = !!cm.xgsuit[this.series + 1];
    this.suit.visible = false;
    this.openGroup(firstShown(this.series));
    this.showBag();
  }
  private openGroup(group: number): void {
    this.group = group;
    this.showPieces();
  }

  private showPieces(): void {
    const { series, group } = this;
    this.list_groups.data = groupsOf(series);
    this.list_groups.selectedIndex = groupsOf(series).indexOf(group);
    this.list_stars.data = starSlots(series).map((slot): SlotRecord => {
      const piece = gd.player.xgEquipInfo[group]?.[slot];
      return { ...(piece && gd.forge.cloneEquip(piece)), index: slot, from: OWN_WORN };
    });
    this.list_accessories.data = SERIES[series]!.accessories[(group % 10) - 1]!.map(slot => wornRecord(slot));
    this.btn_switch.visible = group !== activeGroup(series);
  }

  private showBag(): void {
    const slots = starSlots(this.series);
    const set = this.list_sets.selectedItem?.type ?? 0;
    const pieces = gd.bag.equipList.filter(({ itemId }) => {
      const row = cm.item[itemId];
      return slots.includes(row?.[Item.slot] ?? 0) && (set === 0 || Number(row?.[Item.useParam]) === set);
    });
    const cells = pieces.map(
      ({ itemId, lid, count }): CellRecord => ({ itemId, lid, count, config: cm.item[itemId], iconBg: 'equip_grid', from: FROM_BAG }),
    );
    while (cells.length < LEAST_CELLS) cells.push({ isNull: true, showgird: true });
    this.list_bag.data = cells;
  }
}
