import { cm, gd } from '../../core/live';
import { EquipItemRender } from '../../ui/item/EquipItemRender';

const levelOf = (slot: number): number => gd.forge.mineStrength?.list[slot]?.level ?? 0;

/** The strengthen level of a slot, with its row and the one after it. */
export function strengthOf(slot: number) {
  const level = levelOf(slot);
  return { level, now: cm.strengthen[slot]?.[level], next: cm.strengthen[slot]?.[level + 1] };
}

/** A slot of the demon pieces: its strengthen level, and a red dot while it can be better. */
export class GuJianEquipRender extends EquipItemRender {
  protected override dataChanged(): void {
    super.dataChanged();
    const { index: slot = 0, config } = this.slotData ?? {};
    const { level, next } = strengthOf(slot);
    const canImprove = !!config && (gd.forge.checkArmQhUp(next) || gd.player.hasBetterGuJian(config));
    this.text('level', config && level ? `+${level}` : '', 4, 43, '#62E06A');
    this.mark('dot', canImprove ? 'bagHint' : null, 47, 0, 12, 12);
    this.selectedChanged();
  }
  protected override selectedChanged(): void {
    this.mark('chosen', this.selected ? 'ui:select' : null, 0, 0, 60, 60);
  }
}
