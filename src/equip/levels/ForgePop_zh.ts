import type { ZhuhunRow } from '../../config/rows';
import { CAST_SLOTS } from '../wornRecord';
import { JueXingEquipPanel } from './JueXingEquipPanel';

/** Soul casting of six fixed parts, worn or not. */
export class ForgePop_zh extends JueXingEquipPanel {
  protected override readonly keepsButton = true;
  protected override readonly slots = CAST_SLOTS;
  protected override readonly unlocks = (row: ZhuhunRow): boolean => !!row.skillCondition;

  protected override listed(): number[] {
    return [...this.slots];
  }
}
