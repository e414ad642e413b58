import { rowsOf } from '../../config/cm';
import { Item } from '../../config/item';
import { cm, gd } from '../../core/live';
import { places } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { StandingFigure } from '../../ui/figures/StandingFigure';
import { PAGE, slots } from '../../ui/growthSlots';
import { EquipItemRender, OWN_WORN, type SlotRecord } from '../../ui/item/EquipItemRender';
import { WornTaps } from '../../ui/item/WornTaps';
import { rowAt, slotRecord, wornChanged } from '../../ui/item/wornPieces';
import { UIBase } from '../../ui/UIBase';
import { Logic } from '../../util/Logic';

const SLOTS = Array.from({ length: 14 }, (_, i) => 381 + i);
/** Two columns on each side of the character, the inner ones lower. */
const PLACES = SLOTS.map((_, i): [number, number] => {
  const [side, at] = [i % 2, Math.floor(i / 2)];
  const [column, row] = at < 4 ? [0, at] : [1, at - 4];
  const x = 16 + column * 76;
  return [side ? PAGE.w - 60 - x : x, 44 + row * 84 + column * 42];
});
const FRAME = 'equip_gridBg4';

const XiuLuoEquipPanelSkin = skin('XiuLuoEquipPanelSkin', {
  ...PAGE,
  parts: {
    img_stage: { ...slots.stage, ...PAGE },
    grp_model: { ...PAGE, touch: false },
    equips: { kind: 'list', ...PAGE, cell: EquipItemRender, layout: places(PLACES) },
    lab_level: { at: [152, 436], w: 300, align: 'center', size: 21, font: 'title', color: '#FFF0C4', stroke: 1.5 },
  },
});

/** A slot with its piece; each of its hidden attributes that is awake shows a star. */
function armour(slot: number): SlotRecord {
  const record = { ...slotRecord(slot, OWN_WORN), iconBg: FRAME };
  if (!record.config) return record;
  return {
    ...record,
    hideGridEff: true,
    xlActive: rowsOf(cm.xlsub[slot]).filter(({ condition2 }) => Logic.checkCondition(condition2)).length,
  };
}

/** The fourteen pieces of the asura's armour around the one who wears them. */
export class XiuLuoEquipPanel extends withSkin(UIBase, XiuLuoEquipPanelSkin) {
  private figure!: StandingFigure;

  protected override myCreated(): void {
    new WornTaps(this).onLists(this.equips);
    this.figure = new StandingFigure(this.grp_model, PAGE.w / 2, 350, 1.2);

    this.hear(gd.player, wornChanged(this.refr));
  }

  override refr(): void {
    this.equips.data = SLOTS.map(armour);
    const steps = SLOTS.reduce((sum, slot) => sum + (rowAt(slot, OWN_WORN)?.[Item.step] ?? 0), 0);
    this.lab_level.text = `魔装总阶数：${steps}阶`;
    this.figure.showAdorned();
  }
}
