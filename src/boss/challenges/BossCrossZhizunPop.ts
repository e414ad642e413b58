import type { BossTiaoZhanRow } from '../../config/rows';
import { setting } from '../../config/setting';
import { splitNum } from '../../config/split';
import { hubPage } from '../../core/doors';
import { XuanshangModel } from '../../net/modules/XuanshangModel';
import { cellRecord } from '../../ui/item/CellRecord';
import { names, openGroups, whenOpen } from '../parts/groups';
import { BossZhizunPop, type Family } from './BossZhizunPop';
import { pinnedFirst } from './order';

const PIN = 1;
/** The groups on the page of the supreme bosses between servers (`type2` of `bossTiaoZhan`), and when each can be chosen. */
const groups = setting(37104, whenOpen);
/** What these groups are called, in the order of 37104. */
const groupNames = setting(37103, names);

/** The greatest bosses of all servers: several may be pinned, and what they give is named item by item. */
export class BossCrossZhizunPop extends BossZhizunPop {
  protected override readonly family: Family = { kind: 12, groups: () => openGroups(groups(), groupNames()), first: 7 };

  protected override opening(): [group: number, challenge: number] {
    const [, , group = 0, wanted = 0] = hubPage.toldTo(this);
    return [group, wanted];
  }
  protected override order(rows: readonly BossTiaoZhanRow[]): BossTiaoZhanRow[] {
    return pinnedFirst(rows);
  }
  protected override first(): number {
    return 0;
  }
  protected override rewardsOf({ showReward, mark }: BossTiaoZhanRow): object[] {
    return splitNum(showReward).map(itemId => ({ ...cellRecord(itemId, 0), times: mark }));
  }
  protected override pin(challenge: number, on: boolean): void {
    XuanshangModel.ins().send8(PIN, challenge, on);
  }
  /** The first boss is chosen in every group, and wherever the pinned ones now stand. */
  protected override showList(wanted = 0): void {
    this.place = undefined;
    super.showList(wanted);
  }
  protected override leadTo(): void {}
  /** The player is guided to the bosses of the own server. */
  protected override guide(): void {}
}
