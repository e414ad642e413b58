import { Item } from '../../config/item';
import { cm, gd, tips } from '../../core/live';
import { present } from '../../core/present';
import type { Touch } from '../../engine/events';
import { ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { DropModel } from '../../net/modules/DropModel';
import type { In } from '../../net/records';
import { nameOf } from '../../ui/figures/BossFigure';
import { cellRecord } from '../../ui/item/CellRecord';
import { UIBase } from '../../ui/UIBase';
import { met } from '../../ui/words';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import { getCol } from '../../util/logic/colours';
import { shownName } from '../../util/logic/names';
import { PAGE } from '../parts/board';

const PLAYER = 71;
const Kind = { equipment: 2, item: 3 } as const;
const SHOWN = 3;
const ROW = { w: PAGE.w, h: 46 } as const;

type Record = In<114002>[number] & object;

/** Who got what from which boss. A tap on the item tells more of it. */
export class BossDropLogItem extends withSkin(
  ItemRenderer<{ data: Record }>,
  skin('BossDropLogItemSkin', {
    frame: 'row',
    ...ROW,
    parts: {
      txt_time: { style: 'dim', at: [18, 15], w: 150 },
      txt_desc: { size: 14, at: [176, 15] },
      txt_arm: { size: 14, at: [176, 15], touch: true },
    },
  }),
) {
  protected override createChildren(): void {
    this.explainItem(touch => this.showItem(touch));
  }
  protected explainItem(tell: (touch: Touch) => void): void {
    this.txt_arm.on('tap', tell);
  }
  protected override dataChanged(): void {
    const { time, rName, mapId, monsterId, itemId } = this.data.data;
    const item = cm.item[itemId];
    this.txt_time.text = DateUtil.getTimeStrYMDHM(time.toNumber());
    const [place, boss] = [shownName(cm.map[mapId]), nameOf(monsterId)].map(name => met(name, true));
    this.txt_desc.html = `${Html.str(Html.esc(rName), getCol(PLAYER))}在${place}挑战${boss}, 爆出`;
    this.txt_arm.html = Html.str(String(item?.[Item.name] ?? ''), Html.getItemColor(item?.[Item.quality] ?? 0), true);
    this.txt_arm.x = this.txt_desc.x + this.txt_desc.textWidth + 6;
  }
  /** The tooltip of a kind of item: 0 that of equipment, 1 that of things; some have none. */
  protected tipOf(kind = 0): 0 | 1 | undefined {
    return kind === Kind.equipment ? 0 : kind === Kind.item ? 1 : undefined;
  }
  private showItem(touch: Touch): void {
    touch.stop();
    const record = cellRecord(this.data?.data.itemId ?? 0);
    const tip = this.tipOf(record.config?.[Item.bigType]);
    const at = { xx: touch.stageX, yy: touch.stageY };
    if (tip !== undefined) tips.showTips(tip, { ...record, ...at }, SHOWN);
  }
}

const BossDropLogSkin = skin('BossDropLogSkin', {
  ...PAGE,
  parts: {
    list_log: { at: [0, 0], ...PAGE, scroll: 'down', cell: BossDropLogItem, layout: vertical({ gap: 5 }), empty: '还没有人得到珍稀掉落' },
  },
});

/** The best things that bosses dropped lately. */
export class BossDropLog extends withSkin(UIBase, BossDropLogSkin) {
  /** Which log of the zone. */
  protected readonly log: number = 1;

  protected override myCreated(): void {
    this.list_log.selectable = false;

    this.hear(gd.dropData, { records: this.showLog });
  }
  override refr(): void {
    DropModel.ins().send1(this.log);
    this.showLog();
  }
  private showLog(): void {
    const pinnedFirst = (one: Record, other: Record) => Number(other.top === 1) - Number(one.top === 1);
    const records = [...present(gd.dropData.dropRecords)].sort(pinnedFirst).map(data => ({ data }));
    this.list_log.data = records;
  }
}
