import { storePage } from '../../core/doors';
import { platform } from '../../core/live';
import type { UIData } from '../../core/UIData';
import type { List } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import { PopCommon } from '../../ui/PopCommon';
import { RadioBtnTop, type TabRecord } from '../../ui/tabs';
import { StoreType } from '../storeTypes';
import { Store } from './Store';

/** Title and store of each tab; some show no store. */
const TABS: Record<number, readonly [title: string, store?: number]> = {
  0: ['元宝', StoreType.Store_Prop],
  1: ['灵符', StoreType.Store_Gem],
  2: ['限购'],
  3: ['声望', StoreType.Store_RYZC],
  4: ['荣誉'],
  5: ['福利', StoreType.Store_ShiGuang],
  6: ['声望', StoreType.Store_TianMo],
  8: ['威望', StoreType.Store_JunGong],
  10: ['竞技', StoreType.Store_JingJi],
  11: ['荣誉', StoreType.Store_BingHun],
  12: ['至尊', StoreType.Store_ShiGuang],
  13: ['猎魂', StoreType.Store_XiangMo],
  15: ['服战', StoreType.Store_FuZhan],
  16: ['群星', StoreType.Store_QunXing],
  17: ['魔神', StoreType.Store_MoShen],
  18: ['预言', StoreType.Store_YiJi],
  19: ['历练', StoreType.Store_LiLian],
  20: ['失落', StoreType.Store_ShiLuo],
  21: ['时光', StoreType.Store_SGYJ],
};
const SUPREME = 12;

const StorePop2Skin = skin('StorePop2Skin', {
  w: 630,
  h: 534,
  parts: {
    topBg: { kind: 'image', visible: false },
    txt_title: { visible: false },
    btn_close: { visible: false },
    group_page: { at: [26, 98], w: 604, h: 436 },
  },
});

/** The stores of the shop window, with a tab each above the goods. */
export class StorePop2 extends withSkin(PopCommon, StorePop2Skin) {
  protected override myCreated(): void {
    super.myCreated();
    this.radioDire = 2;
    this.tabButtonRender = RadioBtnTop;
    for (const [tab, [title]] of Object.entries(TABS)) this.radioName[Number(tab)] = title;
  }

  override createRadio(records: TabRecord[], mode: number): List<TabRecord> {
    const list = super.createRadio(records, mode);
    this.scro!.setPosition(30, 50).setSize(600, 42);
    return list;
  }

  /** The window around it has the frame, the place and the motion. */
  override onResize(): void {
    this.setPosition(-26, -50);
  }
  protected override $createAction(): void {
    this.onResize();
  }

  protected override onRadioSelected(value: number): void {
    this.changePage(TABS[value]?.[1] ? new Store() : null);
    if (value === SUPREME) platform.onSpecialTrigler({ index: 6 });
    super.onRadioSelected(value);
  }
  protected override toPage(tab: number): UIData | null {
    return storePage.tell(TABS[tab]?.[1]);
  }
}
