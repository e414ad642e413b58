import { activities } from '../../core/doors';
import { gd } from '../../core/live';
import { places } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { EquipItemRender, OWN_WORN } from '../../ui/item/EquipItemRender';
import { WornTaps } from '../../ui/item/WornTaps';
import { rowAt, slotRecord, wornChanged } from '../../ui/item/wornPieces';
import { UIBase } from '../../ui/UIBase';

/** Each symbol has a main slot and three more. */
const SYMBOLS = [
  { name: '青龙', slots: [843, 831, 832, 833] },
  { name: '白虎', slots: [844, 834, 835, 836] },
  { name: '朱雀', slots: [845, 837, 838, 839] },
  { name: '玄武', slots: [846, 840, 841, 842] },
] as const;
const SLOTS = SYMBOLS.flatMap(({ slots }) => [...slots]);

const CARD = { w: 296, h: 236 };
const PICTURE = { w: CARD.w, h: 166 };
const GAP = 12;
const corner = (symbol: number): [x: number, y: number] => [(symbol % 2) * (CARD.w + GAP), Math.floor(symbol / 2) * (CARD.h + GAP)];
const cellAt = (i: number): [x: number, y: number] => {
  const [x, y] = corner(Math.floor(i / 4));
  return [x + 16 + (i % 4) * 68, y + 172];
};

const stage = (symbol: number) => ({ source: `ui:home:${SYMBOLS[symbol]!.name}`, at: corner(symbol), ...PICTURE, touch: false }) as const;
const title = (symbol: number) => {
  const [x, y] = corner(symbol);
  return { at: [x + 16, y + 12], style: 'heading', text: SYMBOLS[symbol]!.name, stroke: 1.5 } as const;
};
const add = (symbol: number) => {
  const [x, y] = cellAt(4 * symbol);
  return { kind: 'button', look: 'plus', at: [x + 13, y + 13] } as const;
};

const RoleSiXiangPopSkin = skin('RoleSiXiangPopSkin', {
  w: 604,
  h: 484,
  parts: {
    img_stage0: stage(0),
    img_stage1: stage(1),
    img_stage2: stage(2),
    img_stage3: stage(3),
    txt_name0: title(0),
    txt_name1: title(1),
    txt_name2: title(2),
    txt_name3: title(3),
    list_equip: { cell: EquipItemRender, layout: places(SLOTS.map((_, i) => cellAt(i))) },
    add0: add(0),
    add1: add(1),
    add2: add(2),
    add3: add(3),
  },
});

/** The activity that sells main pieces, in its group. */
const SALE = { group: 103, activity: 550036 };

/** The pieces of the four symbols. */
export class SiXiangPanel extends withSkin(UIBase, RoleSiXiangPopSkin) {
  private readonly taps = new WornTaps(this);

  private get buttons() {
    return [this.add0, this.add1, this.add2, this.add3];
  }

  protected override myCreated(): void {
    this.taps.onLists(this.list_equip);
    this.addAutoEventListener(() => activities.open(null, SALE.group, SALE.activity), ...this.buttons);

    this.hear(gd.player, wornChanged(this.refr));
  }

  override refr(): void {
    this.list_equip.data = SLOTS.map((slot, i) => ({ ...slotRecord(slot, OWN_WORN), iconBg: i % 4 === 0 ? 'equip_grid2' : undefined }));
    for (const [symbol, button] of this.buttons.entries()) button.visible = !rowAt(SYMBOLS[symbol]!.slots[0], OWN_WORN);
  }
}
