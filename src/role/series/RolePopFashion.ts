import { condition, setting } from '../../config/setting';
import { gd } from '../../core/live';
import { present } from '../../core/present';
import { skin, withSkin } from '../../engine/skin';
import { OWN_WORN } from '../../ui/item/EquipItemRender';
import { slotRecord } from '../../ui/item/wornPieces';
import { Logic } from '../../util/Logic';
import { breakerPieces, othersBreakerPieces, othersSlayerPieces, othersZodiac, slayerPieces, zodiac } from '../doors';
import { PlainFigure } from '../figures';
import { WINGS } from './RolePopShengZhuan';
import { SeriesPage, type WayIn } from './SeriesPage';
import { feet, PAGE, pairs, slots, stageParts, strip, wayIn } from './seriesSkins';

const RolePopFashionSkin = skin('RolePopFashionSkin', {
  ...PAGE,
  parts: {
    ...stageParts,
    grp_main: { w: PAGE.w, h: 400 },
    roleGro: { in: 'grp_main', at: [-7, -130], touch: false },
    limit_rect: { kind: 'rect', in: 'grp_main', at: [184, 0], w: 260, h: 400, visible: false },
    grp_wing: { at: [214, 60], w: 200, h: 240 },
    list_equip: { ...slots, layout: pairs(6, 1) },
    zq_equip: { ...slots, layout: feet(3) },
    group_strip: { ...strip, rows: '~ btn_pm btn_zq btn_ss' },
    btn_pm: { ...wayIn, text: '破魔' },
    btn_zq: { ...wayIn, text: '黄道' },
    btn_ss: { ...wayIn, text: '弑神' },
  },
});

const SERIES = [453, 454, 455, 456, 457, 458];
/** Who sees the three single slots below the magic treasures: 449, 450 and 451. */
const SINGLE = [
  [449, setting(42801, condition)],
  [450, setting(42802, condition)],
  [451, setting(42803, condition)],
] as const;
/** Windows that stand beside this page and close with it. */
const BESIDE = [slayerPieces, zodiac, othersSlayerPieces, othersZodiac];

/** The magic treasures. */
export class RolePopFashion extends withSkin(SeriesPage, RolePopFashionSkin) {
  protected override shown() {
    const open = SINGLE.map(([slot, opens]) => (Logic.checkCondition(opens()) ? slot : 0));
    return [
      [this.list_equip, SERIES],
      [this.zq_equip, open],
    ] as const;
  }
  protected override waysIn(): WayIn[] {
    return [
      { button: this.btn_ss, window: slayerPieces.type, others: othersSlayerPieces.type },
      { button: this.btn_pm, window: breakerPieces.type, others: othersBreakerPieces.type },
      { button: this.btn_zq, window: zodiac.type, others: othersZodiac.type },
    ];
  }
  protected override createFigure() {
    return new PlainFigure(this.roleGro, this.wearer, 1.25);
  }

  protected override myCreated(): void {
    super.myCreated();
    this.alsoCloses(...BESIDE);
    this.taps.onPlace(this.grp_wing, () => slotRecord(WINGS, this.wearer), true);
  }

  /** The six slots of another player come with his zodiac; the later entry counts. */
  protected override pieceAt(slot: number) {
    if (this.wearer === OWN_WORN || !SERIES.includes(slot)) return super.pieceAt(slot);
    return present(gd.player.otherPlayer?.shengxiaoList).findLast(({ index }) => index === slot) ?? {};
  }

  /** In a group display the figure stays within its frame. */
  override refr(): void {
    super.refr();
    // It shows pieces of this page, and may have stayed open from another one.
    (this.wearer === OWN_WORN ? slayerPieces : othersSlayerPieces).close();
    const inGroup = this.wearer === OWN_WORN && gd.setting.showInGroup;
    this.limit_rect.visible = inGroup;
    this.grp_main.mask = inGroup ? this.limit_rect : null;
  }
}
