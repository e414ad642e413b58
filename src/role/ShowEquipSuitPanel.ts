import { suitShown } from '../core/doors';
import { gd } from '../core/live';
import { horizontal } from '../engine/layouts';
import { skin, withSkin } from '../engine/skin';
import { EquipItemRender, OWN_WORN } from '../ui/item/EquipItemRender';
import { slotRecord } from '../ui/item/wornPieces';
import { UIBase } from '../ui/UIBase';
import { Logic } from '../util/Logic';

const ShowEquipSuitSkin = skin('ShowEquipSuitSkin', {
  h: 76,
  parts: {
    img_ground: { source: 'ui:glass', left: 0, right: 0, h: 76 },
    itemList: { kind: 'list', at: [8, 8], cell: EquipItemRender, layout: horizontal({ gap: 3 }) },
  },
});

const SECONDS = 3;
/** The cells of the list are this far apart. */
const STEP = 63;

/** The pieces of the suit, for the few seconds in which the icon of a new one flies to its place among them. */
export class ShowEquipSuitPanel extends withSkin(UIBase, ShowEquipSuitSkin) {
  private closeTime = SECONDS;

  protected override myCreated(): void {
    this.itemList.selectable = false;
    this.width = Logic.suitSlots().length * STEP + 13;
    this.every(1000, () => {
      this.closeTime--;
      if (this.closeTime <= 0) this.closeUI();
    });

    this.hear(gd.player, { worn: () => this.showInfo() });
  }

  override refr(): void {
    this.closeTime = SECONDS; // the next piece flies as long as the one before
    this.showInfo(suitShown.toldTo(this)[0]);
  }

  /** The slot to which the icon flies stays empty until it is there. */
  private showInfo(flownTo = 0): void {
    this.itemList.data = Logic.suitSlots().map(slot => slotRecord(slot, OWN_WORN, slot === flownTo ? {} : undefined));
  }

  override onResize(width: number, height: number): void {
    this.setPosition((width - this.width) / 2, height - 87);
  }
}
