import { gd } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import { skin, withSkin } from '../../engine/skin';
import { OWN_WORN } from '../../ui/item/EquipItemRender';
import { slotRecord } from '../../ui/item/wornPieces';
import { Logic } from '../../util/Logic';
import { SeriesPage } from './SeriesPage';
import { column, feet, PAGE, pairs, slots, stageParts, strip } from './seriesSkins';

const RolePop_pmzbSkin = skin('RolePop_pmzbSkin', {
  ...PAGE,
  parts: {
    ...stageParts,
    clothGro: { at: [252, 150], w: 124, h: 150 },
    weaponGro: { at: [188, 150], w: 60, h: 150 },
    equipItems: { ...slots, layout: pairs(6) },
    equipItems_L: { ...slots, layout: column(2, 'left', 3) },
    equipItems_R: { ...slots, layout: column(2, 'right', 3) },
    equipItems0: { ...slots, layout: feet(2) },
    group_strip: { ...strip, rows: 'pm_title pm_level ~' },
    pm_title: { kind: 'label', style: 'heading', text: '破魔值', h: 44, valign: 'middle' },
    pm_level: { kind: 'label', style: 'number', size: 24, h: 44, valign: 'middle' },
  },
});

const BREAKS_DEMONS = 281;
const WEAPON = 801;
const CLOTHES = 802;

/** The equipment that breaks demons. */
export class RolePop_pmzb extends withSkin(SeriesPage, RolePop_pmzbSkin) {
  protected override shown() {
    const [first, second, third, fourth] = gd.player.pm_equipIndex_1 as [number, number, number, number];
    return [
      [this.equipItems, gd.player.pm_equipIndex_0],
      [this.equipItems_L, [first, second]],
      [this.equipItems_R, [third, fourth]],
      [this.equipItems0, [851, 852]],
    ] as const;
  }

  protected override myCreated(): void {
    super.myCreated();
    this.taps.onPlace(this.weaponGro, () => slotRecord(WEAPON, this.wearer));
    this.taps.onPlace(this.clothGro, () => slotRecord(CLOTHES, this.wearer));

    this.hear(gd.player, { attributes: this.showPower });
  }
  protected override showWorn(changes: unknown): void {
    this.showSeen(changes);
  }

  override refr(): void {
    super.refr();
    this.clothGro.touchArea = !js_gameVars.WXGS;
  }
  protected override fill(): void {
    super.fill();
    this.group_strip.visible = this.wearer === OWN_WORN;
    this.showPower();
  }
  private showPower(): void {
    this.pm_level.text = Logic.attBigNumShow(gd.player.attribute[BREAKS_DEMONS] ?? 0);
  }
}
