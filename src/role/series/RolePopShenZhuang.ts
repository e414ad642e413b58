import { gd } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { OWN_WORN } from '../../ui/item/EquipItemRender';
import { Logic } from '../../util/Logic';
import { artefacts, othersArtefacts } from '../doors';
import { fullFigure } from '../figures';
import { SeriesPage, type WayIn } from './SeriesPage';
import { column, feet, PAGE, pairs, slots, stageParts, strip, wayIn } from './seriesSkins';

const RolePopShenZhuangSkin = skin('RolePopShenZhuangSkin', {
  ...PAGE,
  parts: {
    ...stageParts,
    list_equip: { ...slots, layout: pairs(10) },
    list_equip1: { ...slots, layout: feet(3) },
    equipItems_L: { ...slots, layout: column(2, 'left', 0, 1) },
    equipItems_R: { ...slots, layout: column(2, 'right', 0, 1) },
    group_strip: { ...strip, rows: 'huaShenLevel ~ btn_lg' },
    huaShenLevel: { kind: 'label', style: 'heading', h: 44, valign: 'middle' },
    btn_lg: { ...wayIn, text: '神器' },
  },
});

const AVATAR = 157;
/** Places that no piece is made for yet. */
const BLANK = [-1, -1];

/** The divine armour. */
export class RolePopShenZhuang extends withSkin(SeriesPage, RolePopShenZhuangSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.alsoCloses(artefacts);
    this.hear(gd.player, { attributes: this.showLevel });
  }

  protected override shown() {
    return [
      [this.list_equip, [569, 570, 561, 562, 563, 564, 565, 566, 567, 568]],
      [this.list_equip1, [110, 580, 111]],
      [this.equipItems_L, BLANK],
      [this.equipItems_R, BLANK],
    ] as const;
  }
  protected override wearing() {
    return [this.list_equip, this.list_equip1];
  }
  protected override waysIn(): WayIn[] {
    return [
      { button: this.btn_lg, window: artefacts.type, others: othersArtefacts.type, isOpen: () => Logic.checkOpenLevel(artefacts.type) },
    ];
  }
  protected override createFigure() {
    return fullFigure(this.roleGro, this.ringGro, this.wearer, true);
  }
  protected override fill(): void {
    super.fill();
    this.showLevel();
  }
  private showLevel(): void {
    const level = this.wearer === OWN_WORN ? (gd.player.attribute[AVATAR] ?? 0) : gd.player.otherHuaShenLevel;
    this.huaShenLevel.text = `化神等级：${level}`;
  }
}
