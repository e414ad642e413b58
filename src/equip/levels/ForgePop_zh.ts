import type { ZhuhunRow } from '../../config/rows';
import { JueXingEquipPanel } from './JueXingEquipPanel';

/** Soul casting of six fixed parts, worn or not. */
export class ForgePop_zh extends JueXingEquipPanel {
  protected override readonly keepsButton = true;
  protected override readonly slots = [402, 401, 403, 404, 405, 406];
  protected override readonly unlocks = (row: ZhuhunRow): boolean => !!row.skillCondition;

  protected override listed(): number[] {
    return [...this.slots];
  }
}
