import { rowsOf } from '../../../config/cm';
import { BigType, Item } from '../../../config/item';
import { numbers, setting } from '../../../config/setting';
import { recyclingWindow } from '../../../core/doors';
import type { ItemGridData } from '../../../core/GridData';
import { cm, gd, ncm } from '../../../core/live';
import { tile, vertical } from '../../../engine/layouts';
import { skin, withSkin } from '../../../engine/skin';
import { HuntModel } from '../../../net/modules/HuntModel';
import { RoleModel } from '../../../net/modules/RoleModel';
import { DropDown, type Option } from '../../../ui/DropDown';
import { WareHouseBagEquipRender } from '../../../ui/item/cells';
import { UIEffect } from '../../../ui/marks';
import { PopUpBase } from '../../../ui/PopUpBase';
import { UIBase } from '../../../ui/UIBase';
import { luckyHuntLog } from '../../doors';
import { pageWindow } from '../pageWindow';
import { HUNT, huntPage } from './HuntPage';
import { Warehouse } from './Warehouse';
import { XunBaoLogItem } from './XunBaoLogItem';

const warehouseParts = {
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
} as const;
const XunBaoWarehouseSkin = skin('XunBaoWarehouseSkin', { ...HUNT, parts: warehouseParts });

/** The finds of hunts that wait to be taken into the bag. */
class WarehousePage extends withSkin(UIBase, XunBaoWarehouseSkin) {
  protected warehouse!: Warehouse;

  protected override myCreated(): void {
    this.warehouse = new Warehouse(this, this.list_items, this.txt_num, this.btn_recovery);

    this.hear(gd.xunbao, { warehouse: () => this.warehouse.show() });
  }
  override refr(): void {
    this.warehouse.open();
  }
}

/** Use types of items that can be used at once in the warehouse of the hunts. */
const usedAtOnce = setting(27, numbers());

const isUsable = ({ config }: ItemGridData): boolean => usedAtOnce().includes(config?.[Item.useType] ?? Number.NaN);

/** The role's setting of what is recycled. It counts steps of equipment from the first one on, which comes some rebirths later. */
const RECYCLES = 1175;
const BEFORE_FIRST = 12;
const KEEP = -1;
/** What the player can choose: nothing at first. */
function recyclingLevels(): Option[] {
  const highest = Math.max(0, ...rowsOf(cm.rein).map(({ reinLevel }) => reinLevel)) - 2;
  const steps = Array.from({ length: Math.max(1, highest) }, (_, at) => at + 1);
  return [['不回收', 0], ...steps.map((step): Option => [`${step}阶及以下`, step + BEFORE_FIRST])];
}

/** Equipment for the usual slots, up to the level that the player has set. */
function isRecyclable({ config }: ItemGridData): boolean {
  const { [Item.slot]: slot = 0, [Item.rebirth]: rebirth = 0 } = config ?? {};
  const level = cm.rein[rebirth]?.reinLevel ?? Number.POSITIVE_INFINITY;
  return config?.[Item.bigType] === BigType.equipment && slot >= 1 && slot <= 8 && level <= gd.setting.xunbaoCKLv - 10;
}

const TabSkin = skin('XunBaoPopNewWarehouseGXSkin', {
  ...HUNT,
  parts: {
    ...warehouseParts,
    txt_num: { ...warehouseParts.txt_num, w: 140 },
    btn_lv: { at: [150, 394], w: 136, h: 44, look: 'quiet' },
    btn_huishou: { at: [292, 394], w: 84, h: 44, look: 'next', text: '回收' },
    btn_use: { at: [382, 394], w: 84, h: 44, look: 'next', text: '使用' },
  },
});

/** The same on a tab, where finds can also be used and recycled. */
export class XunBaoPopNewWarehouseGX extends withSkin(WarehousePage, TabSkin) {
  /** How many of each item were taken out to be used, and how many of it the bag holds without them. */
  private toUse = new Map<number, { left: number; held: number }>();
  private levels!: DropDown;

  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => {
      const finds = gd.xunbao.warehouses.filter(isUsable);
      if (!finds.length) return ncm.err('没有可以使用的物品');
      if (!this.warehouse.take(finds)) return;
      this.toUse.clear();
      for (const { itemId = 0, count = 0 } of finds) {
        const { left } = this.toUse.get(itemId) ?? { left: 0 };
        this.toUse.set(itemId, { left: left + count, held: gd.bag.getCount(itemId) });
      }
    }, this.btn_use);
    this.addAutoEventListener(() => {
      if (this.warehouse.take(gd.xunbao.warehouses.filter(isRecyclable))) recyclingWindow.open();
    }, this.btn_huishou);
    this.levels = new DropDown(this, this.btn_lv, recyclingLevels(), level =>
      RoleModel.ins().send23(RECYCLES, undefined, undefined, level, KEEP),
    );

    this.hear(gd.bag, { items: this.useTaken });
    this.hear(gd.player, {
      setting: () => {
        this.showLevel();
        this.showLights();
      },
    });
    this.hear(gd.xunbao, { warehouse: this.showLights });
  }

  override refr(): void {
    super.refr();
    this.showLevel();
  }

  private showLevel(): void {
    const { xunbaoCKLv: level } = gd.setting;
    this.levels.show(level > BEFORE_FIRST ? level : 0);
  }

  /** The buttons glow while something waits for them. */
  private showLights(): void {
    const light = (isMeant: typeof isUsable) => (gd.xunbao.warehouses.some(isMeant) ? UIEffect.BUTTON_EFF_RED : null);
    this.updateUIEff(this.btn_use, light(isUsable));
    this.updateUIEff(this.btn_huishou, light(isRecyclable));
  }

  /** Uses what has come to the bag: finds come one by one, and lie with what the player had. */
  private useTaken(): void {
    for (const [itemId, taken] of this.toUse) {
      const count = gd.bag.getCount(itemId);
      let come = Math.min(taken.left, count - taken.held);
      taken.left -= Math.max(0, come);
      taken.held = count;
      for (const stack of gd.bag.itemList.filter(one => one.itemId === itemId).reverse()) {
        if (come <= 0) break;
        gd.bag.sendReqUseItem(Math.min(come, stack.count), itemId, 0, stack.lid);
        come -= stack.count;
      }
    }
  }
}

/** The finds alone, as a window. */
export const NewXYXunBaoWarehouse = pageWindow('NewXYXunBaoWarehouseSkin', WarehousePage, { ...HUNT, title: '寻宝仓库' });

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
  protected override myCreated(): void {
    this.hear(gd.xunbao, { records: this.showRecords, log: this.showRecords });
  }

  override refr(): void {
    HuntModel.ins().send18(Number(huntPage.toldTo(this)[0]));
    this.showRecords();
  }
  private showRecords(): void {
    this.list_total.data = logLines(gd.xunbao.records);
    this.list_own.data = logLines(gd.xunbao.myRecords);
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
  protected override myCreated(): void {
    this.hear(gd.xunbao, {
      records: () => (this.list_total.data = logLines(gd.xunbao.records)),
      log: () => (this.list_total.data = logLines(gd.xunbao.records)),
    });
  }

  override refr(): void {
    const [activity] = luckyHuntLog.toldTo(this);
    if (activity) HuntModel.ins().send18(activity);
  }
}
