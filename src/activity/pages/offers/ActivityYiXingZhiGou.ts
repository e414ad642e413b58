import { rowsOf } from '../../../config/cm';
import type { ActivityRow } from '../../../config/rows';
import type { GridData } from '../../../core/GridData';
import { cm, gd } from '../../../core/live';
import { skin, withSkin } from '../../../engine/skin';
import { activityOf } from '../../../ui/activityOf';
import { showClosed } from '../../../ui/yuanButton';
import type { PurchaseRow } from '../../../util/conditions/purchase';
import { Logic } from '../../../util/Logic';
import { ALWAYS, showTimeLeft } from '../Countdown';
import { PackCell } from '../packs/PackCell';
import { nameRow, packRowParts, ROW } from '../packs/PackRow';
import { isSoldOut, realLimit } from '../packs/packRows';
import { ROWS, RowsWindow, rowsWindowParts } from './RowsWindow';

declare module '../../../util/conditions/purchase' {
  interface PurchaseRow {
    /** Packs that take each other's place. */
    group2?: number;
  }
}

/** Of each group the first pack that is for sale; groups that are sold out come last, with their last pack. */
export function nextPacks({ id }: Pick<ActivityRow, 'id'>): PurchaseRow[] {
  const groups: Record<number, PurchaseRow[]> = {};
  for (const pack of rowsOf(cm.purchase[id])) (groups[pack.group2 ?? 0] ??= []).push(pack);
  const chosen = rowsOf(groups).flatMap(group => {
    group.sort((one, other) => (one.index ?? 0) - (other.index ?? 0));
    const offered = group.filter(({ show }) => Logic.checkCondition(show));
    return offered.length ? (offered.find(pack => !isSoldOut(pack)) ?? group.at(-1)!) : [];
  });
  return chosen.sort((one, other) => Number(isSoldOut(one)) - Number(isSoldOut(other)));
}

const ActivityYiXingZhiGouRenderSkin = skin('ActivityYiXingZhiGouRenderSkin', {
  frame: 'row',
  ...ROW,
  parts: { ...packRowParts, img_sale: { at: [128, 43], w: 54, h: 20, touch: false } },
});

class ActivityYiXingZhiGouRender extends withSkin(PackCell, ActivityYiXingZhiGouRenderSkin) {
  protected override showPack(pack: PurchaseRow, items: readonly GridData[]): void {
    super.showPack(pack, items);
    nameRow(this, pack.desc, realLimit(pack));
    this.img_sale.source = pack.discount ? `discount${pack.discount}_2` : null;
  }

  protected override showSoldOut(): void {
    showClosed(this.btn_get, '售 罄');
  }
}

const parts = { ...rowsWindowParts, list: { ...rowsWindowParts.list, cell: ActivityYiXingZhiGouRender } } as const;

/** Packs in rows: where one is sold out, the next of its group takes its place. */
export class ActivityYiXingZhiGou extends withSkin(RowsWindow, skin('ActivityYiXingZhiGouSkin', { ...ROWS, parts })) {
  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.recharge, {
      purchases: () => {
        if (this.activity) this.list.data = nextPacks(this.activity);
      },
    });
  }

  private get activity(): ActivityRow | undefined {
    return activityOf(this);
  }

  override refr(): void {
    const { activity } = this;
    if (!activity) return;
    this.txt_title.text = activity.name;
    this.list.data = nextPacks(activity);
    showTimeLeft(this, activity, ALWAYS);
  }
}

export class ActivityYiXingZhiGou1 extends withSkin(ActivityYiXingZhiGou, skin('ActivityYiXingZhiGou1Skin', { ...ROWS, parts })) {}
