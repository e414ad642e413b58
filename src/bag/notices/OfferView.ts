import { Item, type ItemRow } from '../../config/item';
import { Capability } from '../../core/Capability';
import { Brief } from '../../core/door';
import { cm, gd, uim } from '../../core/live';
import { clock } from '../../engine/clock';
import { skin, withSkin } from '../../engine/skin';
import { ease, tween } from '../../engine/tween';
import type { Long } from '../../net/Long';
import { homePlaces } from '../../ui/homePlaces';
import type { CellRecord } from '../../ui/item/CellRecord';
import { UIBase } from '../../ui/UIBase';
import { Html } from '../../util/Html';
import type { Gained, OfferNotice } from '../store/offers';

/** It stands between the figure and the skill buttons, so it is narrow. */
const OfferSkin = skin('OfferViewSkin', {
  frame: 'tip',
  parts: {
    bg: { kind: 'image' },
    btn_close: { look: 'close', right: -10, top: -10, w: 32, h: 32 },
    txt_title: { style: 'small', color: '#E1DAC0' },
    txt_time: { style: 'small', color: '#F4C566', w: 24 },
    item: { kind: 'item' },
    txt_name: { kind: 'ticker', align: 'center', w: 116, h: 20, size: 14 },
    btn_sure: { look: 'main', w: 116, h: 36 },
    txt_link: { size: 13, wrap: true, align: 'center', w: 128, horizontalCenter: 0, bottom: -24, visible: false },
  },
  rows: `txt_title ~ txt_time
         ~ item ~
         txt_name
         btn_sure`,
});

/** The notices lie on the layer of this window type. */
const LAYER = 803;
/** From the right and lower edge of a phone, and from the right edge of a desktop, where it stands in the middle. */
const PLACE = { right: 381, bottom: 190, besideWindows: 84 };
export const Kind = { rune: 12, antique: 1200, soul: 2001 } as const;

type Offered = [item: Gained, count?: number | null, owner?: Long | null];
export const offered = new Brief<Offered>();

/** A small notice at the side of the screen: an item, and one button that does what the item is for. */
export abstract class OfferView extends withSkin(UIBase, OfferSkin) implements OfferNotice {
  get entry(): Gained {
    return offered.neededBy(this);
  }
  protected get row(): ItemRow {
    return cm.item[this.entry.itemId]!;
  }

  private accepting = 0;
  private isOffered = true;
  get hasTurn(): boolean {
    return this.isOffered;
  }
  /** While it waits it isn't on the screen, where it would look for a place. */
  set hasTurn(on: boolean) {
    if (on === this.isOffered) return;
    this.isOffered = on;
    if (on) {
      uim.getLayerByUIType(LAYER).addChild(this);
      this.takePlace(); // the one before it has left it
    } else this.parent?.removeChild(this);
  }

  /** Puts the notice on the screen. */
  open(...told: Offered): this {
    this.show(offered.tell(...told));
    uim.getLayerByUIType(LAYER).addChild(this); // where it may find no room, and wait unseen
    return this;
  }

  /** Does what the notice offers. */
  protected abstract accept(): void;
  /** The item left the bag by other means. */
  protected abstract lost(): void;

  protected override myCreated(): void {
    this.bg.touchEnabled = true;
    this.addAutoEventListener(() => homePlaces.isSeen(this) && this.accept(), this.btn_sure, this.bg);
    this.addAutoEventListener(() => this.dispose(), this.btn_close);
    this.eachSecond(() => this.isDue || this.lost());
  }

  override refr(): void {
    const quality = this.row[Item.quality] ?? 0;
    this.bg.source = `ui:tip.${Math.min(9, quality)}`;
    this.showItem(this.entry);
    this.txt_name.text = this.fullName;
    this.txt_name.color = Html.getItemColor(quality);
  }

  protected showItem(entry: Gained): void {
    this.item.data = { ...(entry as CellRecord), config: this.row, from: 0 };
  }

  /** The item's name, between those of its enchantment and of what is fused into it. */
  private get fullName(): string {
    const { extraType, extraValue } = this.entry as CellRecord;
    const enchantment = cm.mohun[gd.bag.getMohunId(extraType, extraValue)]?.name ?? '';
    const star = cm.star[gd.bag.getStarArmId(extraType, extraValue)]?.name ?? '';
    return enchantment + this.row[Item.name] + star;
  }

  /** The stack as it is now. */
  protected get held(): { count: number } | undefined {
    const { bagDic, fuwenDic, SpecBagDic } = gd.bag;
    const kind = this.row[Item.kind];
    const bag = kind === Kind.rune ? fuwenDic : kind === Kind.antique || kind === Kind.soul ? SpecBagDic[kind] : bagDic;
    return bag?.[this.entry.lid.toString()];
  }
  /** Whether there is still something to offer. */
  protected get isDue(): boolean {
    return !!this.held;
  }

  /** Counts down to 0 while the notice can be seen and the zone would hear of it, and then accepts for the player. */
  protected acceptIn(seconds: number): void {
    let left = seconds;
    const show = (): void => {
      this.txt_time.text = `(${left})`;
    };
    show();
    clock.cancel(this.accepting);
    this.accepting = this.every(1000, () => {
      if (!this.visible || !this.hasTurn || gd.serv.isLost) return;
      left--;
      show();
      if (left > 0) return;
      clock.cancel(this.accepting);
      this.accept();
    });
  }

  override onResize(width: number, height: number): void {
    const phone = () => ({ x: width - PLACE.right, y: height - this.height - PLACE.bottom });
    const desktop = () => ({ x: width - this.width - PLACE.besideWindows, y: (height - this.height) >> 1 });
    homePlaces.stand(this, { wish: Capability.mobileUI ? phone : desktop, above: true });
  }

  /** It stands in its place at once, and only looks as if it grew into it: its neighbours would give way to what moves. */
  protected override $createAction(): void {
    this.alpha = 0;
    this.zoom = 0.9;
    tween<UIBase>(this).to({ alpha: 1 }, 80, ease.quad.out);
    tween<UIBase>(this).to({ zoom: 1 }, 180, ease.back.out);
  }
}
