import type { StoreRow } from '../../../../config/rows';
import { cm, gd } from '../../../../core/live';
import { skin, withSkin } from '../../../../engine/skin';
import { ActivityTimeUtil } from '../../../ActivityTimeUtil';
import { Countdown, limitedTime } from '../../Countdown';
import { PAGE } from '../../head';
import { CARD, cardParts } from '../PackCell';
import { PackPage, packPageParts } from '../PackPage';
import { offersOf, ShopOfferRender } from '../shopOffers';

declare module '../../../../config/rows' {
  interface StoreRow {
    /** Place among the offers of a page. */
    index?: number;
  }
}
const DESCRIBED = 1;

const ActivityPreGiftsRenderSkin = skin('ActivityPreGiftsRenderSkin', {
  frame: 'row',
  ...CARD,
  parts: { ...cardParts, img_ysq: { source: 'ui:seal', at: [46, 322], w: 104, h: 50, touch: false } },
});

/** A gift of the shop; a stamp takes the place of the button once it is sold out. */
class ActivityPreGiftsRender extends withSkin(ShopOfferRender, ActivityPreGiftsRenderSkin) {
  protected override createChildren(): void {
    super.createChildren();
    this.img_ysq.caption = '已售罄';
  }

  protected override dataChanged(): void {
    super.dataChanged();
    this.img_ysq.visible = gd.store.getLimitCount(this.data) <= 0;
    this.btn_get.visible = !this.img_ysq.visible;
  }
}

const ActivityPreferenceGiftsSkin = skin('ActivityPreferenceGiftsSkin', {
  ...PAGE,
  parts: { ...packPageParts, list: { ...packPageParts.list, cell: ActivityPreGiftsRender } },
});

/** Gifts that the shop sells for a while. */
export class ActivityPreferenceGifts extends withSkin(PackPage, ActivityPreferenceGiftsSkin) {
  protected override readonly callsOnce = true;
  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.store, { row: this.updateInfo, list: this.updateInfo });
    this.followBag(this.list);
  }

  protected override showPage(): void {
    if (this.actMsg.showType !== DESCRIBED) this.txt_desc.text = '';
  }

  protected getShowStore(): readonly number[] {
    return offersOf(this.actMsg.id, this.actMsg.param);
  }

  /** What is left in the order of the table, then what is sold out. */
  protected override rows(): readonly StoreRow[] {
    const isSoldOut = (row: StoreRow) => Number(gd.store.getLimitCount(row) === 0);
    return this.getShowStore()
      .flatMap(id => cm.store[id] ?? [])
      .sort((one, other) => isSoldOut(one) - isSoldOut(other) || (one.index ?? 0) - (other.index ?? 0));
  }

  protected override showTime(): void {
    const time = limitedTime(this.actMsg);
    if (time) new Countdown(this, this.txt_time, this.actMsg, { rule: 'long' }).start(time);
    else this.txt_time.text = ActivityTimeUtil.checkActivityLastTime(this.actMsg) ? '【礼包每日重置】' : '';
  }
}

const NARROW = 432;
const { img_bg, txt_desc, img_desc, scro_list, more_tag } = packPageParts;
const KuafuGiftsSkin = skin('KuafuGiftsSkin', {
  ...PAGE,
  w: NARROW,
  parts: {
    ...packPageParts,
    img_bg: { ...img_bg, w: NARROW },
    txt_time: { ...packPageParts.txt_time, w: NARROW - 192 },
    txt_desc: { ...txt_desc, w: NARROW - 70 },
    img_desc: { ...img_desc, at: [NARROW - 48, 46] },
    scro_list: { ...scro_list, w: NARROW },
    more_tag: { ...more_tag, at: [NARROW - 32, 208] },
    list: { ...packPageParts.list, cell: ActivityPreGiftsRender },
  },
});

/** The same beside the contests between servers, where there is less room. */
export class KuafuGifts extends withSkin(ActivityPreferenceGifts, KuafuGiftsSkin) {
  protected override readonly seen = 2;
}

/** The same with the goods that the server names. */
export class ActivityPreferenceGifts50 extends ActivityPreferenceGifts {
  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.activity, { recycleGifts: this.updateInfo });
  }

  protected override getShowStore(): readonly number[] {
    return gd.activity.recycleGifts?.[this.actMsg.id] ?? [];
  }

  protected override showTime(): void {
    this.txt_time.visible = false;
  }
}
