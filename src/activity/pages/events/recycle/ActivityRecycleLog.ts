import { rowsOf } from '../../../../config/cm';
import { Item } from '../../../../config/item';
import type { ActivityRow } from '../../../../config/rows';
import { splitNum } from '../../../../config/split';
import { cm, gd } from '../../../../core/live';
import { present } from '../../../../core/present';
import { ItemRenderer } from '../../../../engine/List';
import { vertical } from '../../../../engine/layouts';
import { skin, withSkin } from '../../../../engine/skin';
import type { In } from '../../../../net/records';
import { cellRecord } from '../../../../ui/item/CellRecord';
import { BagEquipRender48 } from '../../../../ui/item/cells';
import { DateUtil } from '../../../../util/DateUtil';
import { Html } from '../../../../util/Html';
import { ActivityPage } from '../../ActivityPage';
import { headParts, LIST, PAGE } from '../../head';

type Entry = In<4072>[number] & object;
const KIND = 426;

const ROW = { w: 604, h: 64 } as const;
const ActivityRecycleLogItemSkin = skin('ActivityRecycleLogItemSkin', {
  frame: 'row',
  ...ROW,
  parts: {
    txt_time: { at: [16, 0], w: 150, h: ROW.h, style: 'dim', valign: 'middle' },
    txt_name: { at: [172, 0], w: 116, h: ROW.h, valign: 'middle' },
    item0: { kind: 'item', cell: BagEquipRender48, at: [296, 8] },
    txt_item: { at: [352, 0], w: 150, h: ROW.h, valign: 'middle' },
    img_arrow: { source: 'ui:arrow.right', at: [508, 22], w: 20, h: 20 },
    item1: { kind: 'item', cell: BagEquipRender48, at: [540, 8] },
  },
});

/** Who gave what for which reward. */
class ActivityRecycleLogItem extends withSkin(ItemRenderer<Entry>, ActivityRecycleLogItemSkin) {
  protected override dataChanged(): void {
    const { name, cfgId, time } = this.data;
    const row = cm.huishouQuanFu[cfgId];
    const [piece = 0] = splitNum(row?.showId);
    const [reward = 0, count = 1] = splitNum(row?.reward);
    this.txt_time.text = DateUtil.getTimeStrYMDHM(time.toNumber());
    this.txt_name.text = name;
    this.item0.data = cellRecord(piece);
    this.txt_item.text = cm.item[piece]?.[Item.name];
    this.txt_item.color = Html.getItemColor(cm.item[piece]?.[Item.quality] ?? 0);
    this.item1.data = cellRecord(reward, count);
  }
}

const ActivityRecycleLogSkin = skin('ActivityRecycleLogSkin', {
  ...PAGE,
  parts: {
    ...headParts,
    list: { kind: 'list', ...LIST, scroll: 'down', cell: ActivityRecycleLogItem, layout: vertical({ gap: 6 }), empty: '还没有人领过奖励' },
  },
});

/** The rewards that the server has paid for pieces. */
export class ActivityRecycleLog extends withSkin(ActivityPage, ActivityRecycleLogSkin) {
  /** Links open its window without the activity. */
  protected override get activity(): ActivityRow | undefined {
    return super.activity ?? rowsOf(cm.activitys).find(({ showType }) => showType === KIND);
  }

  protected override myCreated(): void {
    this.hear(gd.activity, { recycleLog: this.updateInfo });
  }

  protected override updateInfo(): void {
    const entries = present(gd.activity.recycleLog ?? []);
    this.list.data = entries;
  }
}
