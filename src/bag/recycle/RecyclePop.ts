import { rowsOf } from '../../config/cm';
import { Item } from '../../config/item';
import { sponsorWindow } from '../../core/doors';
import { cm, gd, sounds } from '../../core/live';
import { TaskState } from '../../core/tasks';
import { tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { BagModel } from '../../net/modules/BagModel';
import { cellRecord } from '../../ui/item/CellRecord';
import { BagEquipRender50 } from '../../ui/item/cells';
import { wornChanged } from '../../ui/item/wornPieces';
import { PopCommon } from '../../ui/PopCommon';
import { tabbedParts } from '../../ui/tabbedParts';
import { Logic } from '../../util/Logic';
import { Recycled } from '../store/recycle';
import { GroupSwitch } from './GroupSwitch';

const CLICK = 100;
const ROW = 64;
const ROWS = 5;
const COLUMNS = 2;
const CELL = { w: 234, h: ROW - 6 };

const SwitchRowSkin = skin('RecycleSwitchRowSkin', {
  frame: 'row',
  ...CELL,
  parts: {
    check_on: { at: [10, (CELL.h - 24) / 2] },
    item: { kind: 'item', at: [42, 4], cell: BagEquipRender50, touch: false },
    btn_name: { look: 'bare', at: [96, 0], w: CELL.w - 100, h: 36 },
    txt_held: { at: [96, 32], w: CELL.w - 100, align: 'center', style: 'small', touch: false },
  },
});

/** A group with a typical piece of it, and how many the player has. */
class RecycleSwitch extends withSkin(GroupSwitch, SwitchRowSkin) {
  protected override dataChanged(): void {
    super.dataChanged();
    const items = gd.bag.recycleCfg[this.data ?? 0] ?? new Set();
    const counts = ({ itemId }: { itemId: number }) => items.has(itemId) || items.has(cm.item[itemId]?.[Item.base] ?? 0);
    const [first = 0] = items;
    this.item.data = cellRecord(first);
    this.txt_held.text = `背包 ${Object.values(gd.bag.bagDic).filter(counts).length} 件`;
  }
  protected override change(): void {
    sounds?.playSound(CLICK);
    super.change();
  }
}

const RecycleSkin = skin('RecyclePopSkin', {
  frame: 'tabbed',
  title: '回收',
  w: 548,
  h: 544,
  parts: {
    ...tabbedParts({ left: 15, right: 59, top: 58, bottom: 12 }),
    txt_desc: { in: 'group_page', at: [0, -2], w: 474, text: '选中已开启的类别，点名称可逐件挑选' },
    scro_list: { in: 'group_page', at: [0, 30], w: 474, h: ROWS * ROW },
    list_groups: { in: 'scro_list', cell: RecycleSwitch, layout: tile({ columns: COLUMNS, gap: 6 }) },
    btn_left: { in: 'group_page', look: 'bare', icon: 'ui:arrow.up', iconSize: 16, at: [400, 356], w: 36, h: 36 },
    btn_right: { in: 'group_page', look: 'bare', icon: 'ui:arrow.down', iconSize: 16, at: [438, 356], w: 36, h: 36 },
    txt_count: { in: 'group_page', at: [194, 424], style: 'strong', w: 128, h: 44, align: 'right', valign: 'middle' },
    img_rule: { in: 'group_page', at: [0, 410], source: 'ui:rule', w: 474, h: 2 },
    check_auto: { in: 'group_page', look: 'switch', at: [0, 430], text: '自动回收' },
    txt_tip: { in: 'group_page', at: [0, 366], w: 300, color: '#7FC8F0', size: 14, text: '特权可自动回收 ›' },
    btn_oneKey: { in: 'group_page', at: [334, 424], text: '一键回收', look: 'main', w: 140 },
  },
});

const AUTOMATIC = -1;
const PRIVILEGE = 1001;
/** Steps of the tutorial that end when this window has opened. */
const LESSONS = [10, 13, 22];

/** Says what may be recycled. The bag beside it marks what is chosen now. */
export class RecyclePop extends withSkin(PopCommon, RecycleSkin) {
  protected override myCreated(): void {
    super.myCreated();
    for (const { group, groupName } of this.groups) if (group) this.radioName[group - 1] ||= groupName ?? '';
    this.list_groups.selectable = false;
    this.addAutoEventListener(this.recycle, this.btn_oneKey);
    this.addAutoEventListener(() => sponsorWindow.open(), this.txt_tip);
    this.addAutoEventListener(() => this.scrollBy(-ROWS), this.btn_left);
    this.addAutoEventListener(() => this.scrollBy(ROWS), this.btn_right);
    this.listen(this.check_auto, 'change', () => this.switchAutomatic());
    this.hear(gd.bag, {
      items: () => {
        this.list_groups.redraw();
        this.select();
      },
      selection: this.showCount,
      switches: () => {
        this.list_groups.redraw();
        this.select(true);
      },
    });
    this.hear(
      gd.player,
      wornChanged(() => this.select()),
    );
  }

  /** What the player may recycle, in its order. */
  private get groups() {
    const rows = rowsOf(cm.huishou).filter(({ condition }) => Logic.checkCondition(condition));
    return rows.sort((a, b) => (a.index ?? 0) - (b.index ?? 0));
  }

  override refr(): void {
    super.refr();
    this.select();
  }

  protected override onRadioSelected(tab: number): void {
    this.list_groups.data = this.groups.filter(({ group }) => group === tab + 1).map(({ id }) => id);
    this.scro_list.scrollV = 0;
    this.btn_left.visible = this.btn_right.visible = this.list_groups.data.length > ROWS * COLUMNS;
    const task = gd.task.currentMainTask;
    if (task?.state === TaskState.Accepted && LESSONS.includes(task.id)) gd.task.pointOut(task);
  }

  /** Chooses all that the switches give away. */
  private select(switched = false): void {
    this.check_auto.selected = gd.bag.autoRecycleBoo;
    this.check_auto.enabled = (gd.player.attribute[PRIVILEGE] ?? 0) > 0;
    gd.bag.chooseToRecycle(switched);
  }
  private showCount(): void {
    const { length } = gd.bag.toRecycle();
    this.txt_count.text = `已选 ${length} 件`;
    this.btn_oneKey.enabled = length > 0;
  }

  private recycle(): void {
    BagModel.ins().send7(gd.bag.toRecycle(), Recycled.byHand);
  }
  private switchAutomatic(): void {
    const isOn = gd.bag.autoRecycleBoo;
    this.check_auto.selected = isOn;
    sounds?.playSound(CLICK);
    BagModel.ins().send36(AUTOMATIC, 0, !isOn);
  }
  private scrollBy(rows: number): void {
    this.scro_list.scrollV += rows * ROW;
  }

  override dispose(): void {
    gd.bag.endRecycling();
    super.dispose();
  }
}
