import { lists, number, setting, texts } from '../../config/setting';
import { gd } from '../../core/live';
import type { DisplayObject } from '../../engine/DisplayObject';
import type { Group } from '../../engine/Group';
import { Label } from '../../engine/Label';
import { horizontal, places } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { EquipModel } from '../../net/modules/EquipModel';
import { TitleModel } from '../../net/modules/TitleModel';
import { DoubleTap } from '../../ui/DoubleTap';
import { StandingFigure } from '../../ui/figures/StandingFigure';
import { EquipItemRender, type SlotRecord } from '../../ui/item/EquipItemRender';
import { UIBase } from '../../ui/UIBase';
import { KindCell } from '../forge/KindCell';
import { wornRecord } from '../wornRecord';
import { offeredSeries } from './stars';

/** A worn piece with its name below. */
class NamedPiece extends EquipItemRender {
  private readonly title = new Label({ size: 12, stroke: 1, align: 'center' });

  protected override createChildren(): void {
    super.createChildren();
    this.title.setPosition(-12, 62).setSize(84, 16);
    this.mainGroup.addChild(this.title);
  }
  protected override dataChanged(): void {
    super.dataChanged();
    this.title.text = this.data?.config?.[2] as string | undefined;
  }
}

const SIDES = Array.from({ length: 10 }, (_, i) => [i < 5 ? 0 : 480, (i % 5) * 82] as const);

const StarSkin = skin('XingZhuangSkin', {
  w: 604,
  h: 484,
  parts: {
    list_series: { cell: KindCell, layout: horizontal({ gap: 6 }) },
    img_stage: { at: [0, 48], source: 'ui:stage', w: 604, h: 436, touch: false },
    group_figure: { at: [0, 48], w: 604, h: 436, touch: false },
    list_pieces: { at: [32, 64], cell: NamedPiece, layout: places(SIDES) },
    txt_hint: { at: [152, 446], w: 300, align: 'center', stroke: 1 },
    check_look: { at: [242, 444], text: '显示套装外观' },
  },
});

/** The look that each series of the star armour gives once it is whole: rows of `title`. */
const looks = setting(43001, lists('|', number()));
/** What the page says below each series as long as it isn't whole. */
const hints = setting(43004, texts());
const FIRST_SLOT = 171;
const ONE_TAP = 2;

/** The sets of the divine selection as a whole: who wears all ten pieces of one can show its look. */
export class XingZhuangPanel extends withSkin(UIBase, StarSkin) {
  private readonly taps = new DoubleTap(this);
  private figure!: StandingFigure;

  protected override myCreated(): void {
    this.figure = new StandingFigure(this.group_figure as Group, 302, 350, 1.3);
    this.list_series.data = offeredSeries();
    this.list_series.selectedIndex = 0;
    this.list_pieces.selectable = false;
    this.listen(this.list_series, 'change', () => this.refr());
    this.listen(this.list_pieces, 'itemTap', ({ item, cell }) => this.tapPiece(item, cell));
    this.listen(this.check_look, 'change', () => this.switchLook());

    this.hear(gd.player, { mysticWorn: this.showPieces });
    this.hear(gd.fame, { titleWorn: this.showLook, titleTakenOff: this.showLook, titleOnRole: this.showLook });
  }

  private get series(): number {
    return this.list_series.selectedItem?.type ?? 0;
  }
  private get look(): number {
    return looks()[this.series] ?? 0;
  }
  override refr(): void {
    this.showPieces();
    this.figure.showLook(this.look);
  }
  private showPieces(): void {
    const slots = SIDES.map((_, i) => FIRST_SLOT + 10 * this.series + i);
    const isWhole = slots.every(slot => gd.player.equipInfo[slot]?.itemId);
    this.list_pieces.data = slots.map(slot => wornRecord(slot));
    this.txt_hint.text = isWhole ? '' : (hints()[this.series] ?? '');
    this.check_look.visible = isWhole;
    this.showLook();
  }
  private showLook(): void {
    this.check_look.selected = this.look !== 0 && gd.player.fashionId === this.look;
  }

  /** The tick follows the zone's answer. */
  private switchLook(): void {
    const { look } = this;
    const isWorn = gd.player.fashionId === look;
    this.showLook();
    if (!isWorn && look) TitleModel.ins().send6(look);
    else TitleModel.ins().send8(look);
  }

  private tapPiece(record: SlotRecord, cell: DisplayObject): void {
    const takeOff = () => EquipModel.ins().send3(record.index ?? 0);
    if (record.config && gd.arpgInst.clickType === ONE_TAP) takeOff();
    else this.taps.piece(record, cell, takeOff);
  }
}
