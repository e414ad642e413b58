import { Item } from '../../config/item';
import { Capability } from '../../core/Capability';
import { gd } from '../../core/live';
import { clock } from '../../engine/clock';
import type { Touch } from '../../engine/events';
import { EquipModel } from '../../net/modules/EquipModel';
import { EquipItemRender, type SlotRecord } from '../../ui/item/EquipItemRender';
import { wornRecord } from '../wornRecord';

/** Where these cells' pieces are dragged from. */
export const AWAKENING = 43;
const DOUBLE_TAP = 400;
const TAKES_OFF = 2;
/** The last tap on any of these cells. */
const last = { time: Number.NEGATIVE_INFINITY, slot: 0 };

/** The cell of an awakening slot. A second tap takes the piece off; a single one shows it. */
export class AwakeRender extends EquipItemRender {
  private tipTimer = 0;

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
    const isSoon = clock.now - last.time < DOUBLE_TAP;
    const takesOff = gd.arpgInst.clickType === TAKES_OFF ? !Capability.mobileUI || isSoon : isSoon && last.slot === slot;
    Object.assign(last, { time: clock.now, slot });
    clock.cancel(this.tipTimer);
    if (!itemId) return;
    if (takesOff) EquipModel.ins().send3(slot);
    else if (Capability.mobileUI) this.tipTimer = clock.after(DOUBLE_TAP, () => this.showTips());
  }

  override dispose(): void {
    clock.cancel(this.tipTimer);
    super.dispose();
  }
}

/** The first slots of the second suit, which show the role while they are empty. */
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
