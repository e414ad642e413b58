import { storePage } from '../../core/doors';
import { gd } from '../../core/live';
import type { UIData } from '../../core/UIData';
import type { List } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import { PopCommon } from '../../ui/PopCommon';
import { tabbedParts } from '../../ui/tabbedParts';
import { RadioBtnTop, type TabRecord } from '../../ui/tabs';
import { StoreType } from '../storeTypes';
import { Store } from './Store';
import { ZMStore } from './ZMStore';

const StoreWindowSkin = skin('StoreWindowSkin', {
  frame: 'tabbed',
  w: 680,
  h: 516,
  parts: {
    ...tabbedParts({ left: 16, right: 60, top: 60, bottom: 20 }),
  },
});

/** A window with the page of one store. */
class OneStorePop extends withSkin(PopCommon, StoreWindowSkin) {
  protected store = 0;

  protected override onRadioSelected(value: number): void {
    this.changePage(new Store(), this.radioName[value]);
    super.onRadioSelected(value);
  }
  protected override toPage(): UIData {
    return storePage.tell(this.store);
  }
}

/** Materials that are to be had a limited number of times. */
export class StoreCailiaoPop extends OneStorePop {
  protected override store = StoreType.Store_Limit;
  override radioName = ['材料'];
}

/** What guild members get for their contribution. */
export class UnionStore extends OneStorePop {
  protected override store = StoreType.Store_Hanghui;
  override radioName = ['行会'];
}

const ZMStorePopSkin = skin('ZMStorePopSkin', {
  frame: 'window',
  w: 636,
  h: 560,
  parts: {
    ...tabbedParts({ at: [16, 62], w: 604, h: 482 }),
  },
});

/** The store of the alliance. Its rows say which tabs there are. */
export class ZMStorePop extends withSkin(PopCommon, ZMStorePopSkin) {
  private subtabs: number[] = [];

  protected override myCreated(): void {
    super.myCreated();
    this.radioDire = 2;
    this.tabButtonRender = RadioBtnTop;
    const tabs = gd.store.subtabsOf(gd.store.getStroeListById(StoreType.Store_ZhanMeng));
    this.radioName = tabs.map(({ name }) => name);
    this.subtabs = tabs.map(({ subtab }) => subtab);
  }

  override createRadio(records: TabRecord[], mode: number): List<TabRecord> {
    const list = super.createRadio(records, mode);
    this.scro!.setPosition(30, 56).setSize(590, 42);
    return list;
  }

  protected override onRadioSelected(value: number): void {
    this.changePage(Object.assign(new ZMStore(), { y: 42 }), this.radioName[value]);
    super.onRadioSelected(value);
  }
  protected override toPage(tab: number): UIData | null {
    return storePage.tell(this.subtabs[tab]);
  }
}
