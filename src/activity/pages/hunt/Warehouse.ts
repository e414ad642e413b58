import { Item } from '../../../config/item';
import { numbers, setting } from '../../../config/setting';
import type { ItemGridData } from '../../../core/GridData';
import { gd, ncm } from '../../../core/live';
import type { Button } from '../../../engine/Button';
import type { Label } from '../../../engine/Label';
import type { List } from '../../../engine/List';
import { ItemEffects } from '../../../hud/small/ItemEffects';
import { Long } from '../../../net/Long';
import { HuntModel } from '../../../net/modules/HuntModel';
import { ItemTaps } from '../../../ui/ItemTaps';
import type { CellRecord } from '../../../ui/item/CellRecord';
import { followWorn } from '../../../ui/item/wornPieces';
import { UIEffect } from '../../../ui/marks';
import type { UIBase } from '../../../ui/UIBase';

/** The second number: how many finds the warehouse of the hunts has room for. */
const rooms = setting(1, numbers());
const HUNTED = 1;
/** The list of the warehouse, as cells know it. */
const ORIGIN = 30;
/** More icons than these don't fly, and they need as much room. */
const MOST = 5;

/** By kind (others first, then money, things and equipment), the best first. */
const KINDS = '132';
const byWorth = ({ config: one }: ItemGridData, { config: other }: ItemGridData): number => {
  const kind = (row: typeof one) => KINDS.indexOf(String(row?.[Item.bigType]));
  return (
    kind(one) - kind(other) ||
    (other?.[Item.quality] ?? 0) - (one?.[Item.quality] ?? 0) ||
    (Number(one?.[35]) || 0) - (Number(other?.[35]) || 0)
  );
};

/** The finds that wait outside of the bag: a list in whichever window, two taps take one of them out. */
export class Warehouse {
  constructor(
    private readonly window: UIBase,
    private readonly list: List,
    private readonly count: Label,
    private readonly takeAll: Button,
  ) {
    const taps = new ItemTaps(window, list);
    window.listen(list, 'itemTap', ({ item }) => {
      const find = item;
      if (!find.isNull) taps.tap(find, () => HuntModel.ins().send6(HUNTED, find.lid!, find.itemId!, find.count!, 0));
    });
    window.addAutoEventListener(() => this.emptyIt(), takeAll);
    followWorn(window, list);
  }

  /** Asks for what is in it. */
  open(): void {
    HuntModel.ins().send4(HUNTED);
    gd.xunbao.openWarehouse();
  }

  show(): void {
    const finds = gd.xunbao.warehouses.sort(byWorth);
    const [, room = 0] = rooms();
    const empty = Array.from({ length: Math.max(0, room - finds.length) }, () => ({ isNull: true, showgird: true }));
    this.list.data = [...finds.map((find): CellRecord => Object.assign(find, { from: ORIGIN })), ...empty];
    this.count.text = `仓库容量：${finds.length}/${room}`;
    this.window.updateUIEff(this.takeAll, finds.length > 0 ? UIEffect.BUTTON_EFF_RED : null);
  }

  /** Takes some of the finds into the bag. False when there is no room for them. */
  take(finds: readonly ItemGridData[]): boolean {
    const hasRoom = finds.length === 0 || gd.bag.emptyItemGridCount > 0;
    if (!hasRoom) ncm.err('背包容量不足');
    else for (const { lid, itemId, count } of finds) HuntModel.ins().send6(HUNTED, lid!, itemId!, count!, 0);
    return hasRoom;
  }

  private emptyIt(): void {
    HuntModel.ins().send6(HUNTED, Long.createLongFromNumber(0), 0, 0, 1);
    const finds = gd.xunbao.warehouses.slice(0, MOST);
    const { emptyItemGridCount: free } = gd.bag;
    if (free === 0) return ncm.err('背包容量不足');
    if (free < MOST) return;
    const from = this.takeAll.localToGlobal(0, 0);
    ItemEffects.Instance.add(finds.map(({ config }) => ({ ...from, icon: config?.[Item.icon] })));
  }
}
