import { gd } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { slotRecord } from '../../ui/item/wornPieces';
import { divineBeasts, swordArray } from '../doors';
import { SeriesPage, type WayIn } from './SeriesPage';
import { feet, PAGE, pairs, slots, stageParts, strip, wayIn } from './seriesSkins';

const RolePopShengZhuanSkin = skin('RolePopShengZhuanSkin', {
  ...PAGE,
  parts: {
    ...stageParts,
    grp_wing: { at: [214, 90], w: 200, h: 210 },
    list_equip: { ...slots, layout: pairs(6, 1) },
    equipItems0: { ...slots, layout: feet(4) },
    group_strip: { ...strip, rows: '~ btn_jz btn_ss' },
    btn_jz: { ...wayIn, text: '剑阵' },
    btn_ss: { ...wayIn, text: '神兽' },
  },
});

/** On the first days of a server nobody has pieces for the windows behind the buttons. */
const FROM_DAY = 8;
/** The wings have no cell: the figure wears them. */
export const WINGS = 431;

/** The equipment of the holy spirits. */
export class RolePopShengZhuan extends withSkin(SeriesPage, RolePopShengZhuanSkin) {
  protected override shown() {
    return [
      [this.list_equip, [491, 492, 493, 494, 495, 496]],
      [this.equipItems0, [610, 611, 612, 613]],
    ] as const;
  }
  protected override wearing() {
    return [this.list_equip];
  }
  protected override waysIn(): WayIn[] {
    const isOpen = () => gd.serv.openDay >= FROM_DAY;
    return [
      { button: this.btn_ss, window: divineBeasts.type, isOpen },
      { button: this.btn_jz, window: swordArray.type, isOpen },
    ];
  }

  protected override myCreated(): void {
    super.myCreated();
    this.taps.onPlace(this.grp_wing, () => slotRecord(WINGS, this.wearer), true);
  }
}
