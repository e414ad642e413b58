import { Item } from '../../config/item';
import { Capability } from '../../core/Capability';
import { gd } from '../../core/live';
import type { Touch } from '../../engine/events';
import { EquipModel } from '../../net/modules/EquipModel';
import { actsAtOnce, DoubleTap } from '../../ui/DoubleTap';
import { EquipItemRender, type SlotRecord } from '../../ui/item/EquipItemRender';
import { wornRecord } from '../wornRecord';

/** Where these cells' pieces are dragged from. */
export const AWAKENING = 43;
/** One for all of these cells. */
const taps = new DoubleTap();

/** The cell of an awakening slot. A second tap takes the piece off; a single one shows it. */
export class AwakeRender extends EquipItemRender {
  protected override dataChanged(): void {
    super.dataChanged();
    const slot = this.slotData?.index ?? 0;
    const level = gd.awake.awakeLevels[slot] ?? 0;
    if (level > 0) this.text('awake', `+${level}`, 4, 43, '#62E06A');
    this.mark('hint', this.data?.itemId && gd.awake.checkQh(slot) ? 'bagHint' : null, 47, 0, 12, 12);
    this.selectedChanged();
  }
  protected override selectedChanged(): void {
    this.mark('chosen', this.selected ? 'ui:select' : null, 0, 0, 60, 60);
  }

  protected override formRole(): boolean {
    return this.data?.from === AWAKENING;
  }

  protected override doTouch(touch: Touch): void {
    super.doTouch(touch);
    const { index: slot = 0, itemId } = this.slotData ?? {};
    if (!itemId) return;
    // Who has chosen that one tap acts still taps twice on a phone, on whichever cells.
    const any = actsAtOnce();
    const tell = () => Capability.mobileUI && this.stage && this.showTips();
    taps.either(any ? 'any' : String(slot), () => EquipModel.ins().send3(slot), tell, any && !Capability.mobileUI);
  }
}

/** Slots of the second suit, which show the role while they are empty. */
const ROLE_SLOTS = [537, 538];

/** What an awakening slot shows. */
export function awakeningRecord(slot: number, heroType: number): SlotRecord {
  const isEmpty = !gd.player.equipInfo[slot]?.itemId;
  return wornRecord(slot, { from: AWAKENING, heroType, ...(isEmpty && ROLE_SLOTS.includes(slot) && { iconBg: 'role_icon' }) });
}

/** The piece of a suit with the lowest step speaks for it. */
export function lowestPiece(slots: readonly number[]): SlotRecord['config'] {
  const rows = slots.map(slot => gd.player.equipInfo[slot]?.config).filter(row => row !== undefined);
  return rows.sort((a, b) => (a[Item.step] ?? 0) - (b[Item.step] ?? 0))[0];
}
