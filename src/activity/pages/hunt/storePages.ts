import { gd } from '../../../core/live';
import { tile, vertical } from '../../../engine/layouts';
import { skin, withSkin } from '../../../engine/skin';
import { HuntModel } from '../../../net/modules/HuntModel';
import { WareHouseBagEquipRender } from '../../../ui/item/cells';
import { PopUpBase } from '../../../ui/PopUpBase';
import { UIBase } from '../../../ui/UIBase';
import { pageWindow } from '../pageWindow';
import { HUNT } from './HuntPage';
import { STORED, Warehouse } from './Warehouse';
import { XunBaoLogItem } from './XunBaoLogItem';

const RECORDS = [130, 134];

const XunBaoWarehouseSkin = skin('XunBaoWarehouseSkin', {
  ...HUNT,
  parts: {
    img_list: { source: 'ui:inset', w: HUNT.w, h: 382 },
    scro_list: { at: [10, 10], w: 588, h: 362 },
    list_items: {
      in: 'scro_list',
      cell: WareHouseBagEquipRender,
      empty: '仓库是空的，寻得的宝物会放在这里',
      layout: tile({ columns: 8, gap: 14, rowGap: 8 }),
    },
    txt_num: { at: [4, 394], w: 240, h: 44, valign: 'middle' },
    btn_recovery: { at: [474, 394], w: 130, h: 44, look: 'main', text: '一键取出' },
  },
});

/** The finds of hunts that wait to be taken into the bag. */
export class XunBaoPopNewWarehouseGX extends withSkin(UIBase, XunBaoWarehouseSkin) {
  private warehouse!: Warehouse;

  protected override myCreated(): void {
    super.myCreated();
    this.warehouse = new Warehouse(this, this.list_items, this.txt_num, this.btn_recovery);
  }
  override refr(): void {
    super.refr();
    this.bindSubject(gd.xunbao);
    this.warehouse.open();
  }
  override update(id: number): void {
    if (id === STORED) this.warehouse.show();
  }
}

/** The same as a window. */
export const NewXYXunBaoWarehouse = pageWindow('NewXYXunBaoWarehouseSkin', XunBaoPopNewWarehouseGX, { ...HUNT, title: '寻宝仓库' });

const logLines = (records: readonly { desc: string }[]) => records.map(({ desc }) => ({ txt: desc }));
const logList = { kind: 'list', cell: XunBaoLogItem, empty: '还没有记录', layout: vertical({ gap: 6 }) } as const;

const XunBaoLogGXSkin = skin('XunBaoLogGXSkin', {
  ...HUNT,
  parts: {
    lab_all: { at: [8, 4], h: 26, text: '全服记录', style: 'heading' },
    img_all: { source: 'ui:inset', at: [0, 34], w: 296, h: 404 },
    scro_all: { at: [12, 44], w: 276, h: 384 },
    list_total: { ...logList, in: 'scro_all' },
    lab_own: { at: [316, 4], h: 26, text: '我的记录', style: 'heading' },
    img_own: { source: 'ui:inset', at: [308, 34], w: 296, h: 404 },
    scro_own: { at: [320, 44], w: 276, h: 384 },
    list_own: { ...logList, in: 'scro_own' },
  },
});

/** Who found what: everybody, and the player. */
export class XunBaoLogGX extends withSkin(UIBase, XunBaoLogGXSkin) {
  override refr(): void {
    super.refr();
    this.bindSubject(gd.xunbao);
    HuntModel.ins().send18(Number(this.opd?.data));
    this.showRecords();
  }
  private showRecords(): void {
    this.list_total.data = logLines(gd.xunbao.records);
    this.list_own.data = logLines(gd.xunbao.myRecords);
  }
  override update(id: number): void {
    if (RECORDS.includes(id)) this.showRecords();
  }
}

const NewXYXunBaoLogSkin = skin('NewXYXunBaoLogSkin', {
  frame: 'window',
  title: '寻宝记录',
  w: 320,
  h: 460,
  parts: {
    img_list: { source: 'ui:inset', at: [16, 60], w: 288, h: 384 },
    scro_list: { at: [28, 70], w: 268, h: 364 },
    list_total: { ...logList, in: 'scro_list' },
  },
});

/** What everybody found, as a window. */
export class NewXYXunBaoLog extends withSkin(PopUpBase, NewXYXunBaoLogSkin) {
  override refr(): void {
    super.refr();
    this.bindSubject(gd.xunbao);
    const activity = Number(this.opd?.data);
    if (activity) HuntModel.ins().send18(activity);
  }
  override update(id: number): void {
    if (RECORDS.includes(id)) this.list_total.data = logLines(gd.xunbao.records);
  }
}
