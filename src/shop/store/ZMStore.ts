import { purchase, storePage } from '../../core/doors';
import { js_gameVars } from '../../core/settings';
import { StoreType } from '../storeTypes';
import { Store } from './Store';
import type { Offer } from './StoreItemRender';

declare module '../../config/rows' {
  interface StoreRow {
    /** Number and title of the row's tab in the alliance store. */
    subtab?: number;
    subtabname?: string;
  }
}

const ALLIANCE_COIN = 222;

/** One tab of the alliance store, which has one currency. */
export class ZMStore extends Store {
  private subtab = 1;

  protected override myCreated(): void {
    super.myCreated();
  }

  override refr(): void {
    this.subtab = storePage.toldTo(this)[0] || 1;
    super.refr();
    this.btn_cz.visible = !js_gameVars.banshu;
  }
  protected override get asked(): number {
    return StoreType.Store_ZhanMeng;
  }

  protected override askSpent(): void {}
  /** Only the purse does. */
  protected override followPrices(): void {}
  protected override currencies(): number[] {
    return [ALLIANCE_COIN, 0, 0, 0, 0];
  }
  protected override offers(): Offer[] {
    return super.offers().filter(({ cfg }) => cfg.subtab === this.subtab);
  }

  override dispose(): void {
    purchase.close();
    super.dispose();
  }
}
