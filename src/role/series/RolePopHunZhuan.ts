import { condition, setting } from '../../config/setting';
import { dragonBones } from '../../core/doors';
import { gd } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { OWN_WORN } from '../../ui/item/EquipItemRender';
import { Logic } from '../../util/Logic';
import { canTakePill } from '../../util/pills';
import { rootPieces, warSouls } from '../doors';
import { fullFigure } from '../figures';
import { BONE_PILL, rootsOpen, takesBonePills } from '../gates';
import { SeriesPage, type WayIn } from './SeriesPage';
import { column, feet, PAGE, pairs, slots, stageParts, strip, wayIn } from './seriesSkins';

/** Who sees the way to the war souls. */
const warSoulsOpen = setting(370009, condition);
const RolePopHunZhuanSkin = skin('RolePopHunZhuanSkin', {
  ...PAGE,
  parts: {
    ...stageParts,
    list_equip: { ...slots, layout: pairs(10) },
    list_equip0: { ...slots, layout: feet(3) },
    equipItems_L: { ...slots, layout: column(2, 'left', 0, 1) },
    equipItems_R: { ...slots, layout: column(2, 'right', 0, 1) },
    group_strip: { ...strip, rows: '~ btn_zhanHun btn_genQi btn_lg' },
    btn_zhanHun: { ...wayIn, text: '战魂' },
    btn_genQi: { ...wayIn, text: '根器' },
    btn_lg: { ...wayIn, text: '龙骨' },
    up_hint: { kind: 'image', source: 'h_hint', at: [616, 428], w: 12, h: 12, visible: false },
  },
});

/** The soul armour. */
export class RolePopHunZhuan extends withSkin(SeriesPage, RolePopHunZhuanSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.bag, { pills: this.checkUpHint, items: this.checkUpHint });
  }

  protected override shown() {
    return [
      [this.list_equip, gd.player.hunZhuangIndex],
      [this.list_equip0, [679, 678, 680]],
      [this.equipItems_L, [432, 433]],
      [this.equipItems_R, [434, 435]],
    ] as const;
  }
  protected override wearing() {
    return [this.list_equip];
  }
  protected override waysIn(): WayIn[] {
    return [
      { button: this.btn_lg, window: dragonBones.type },
      { button: this.btn_zhanHun, window: warSouls.type, isOpen: () => Logic.checkCondition(warSoulsOpen()) },
      { button: this.btn_genQi, window: rootPieces.type, isOpen: () => Logic.checkCondition(rootsOpen()) },
    ];
  }
  protected override createFigure() {
    return fullFigure(this.roleGro, this.ringGro, this.wearer, true);
  }

  override refr(): void {
    super.refr();
    this.checkUpHint();
  }
  private checkUpHint(): void {
    this.up_hint.visible = this.wearer === OWN_WORN && takesBonePills() && canTakePill(BONE_PILL);
  }
}
