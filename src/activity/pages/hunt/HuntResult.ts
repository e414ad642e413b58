import { Item } from '../../../config/item';
import type { Door } from '../../../core/door';
import { cm, gd } from '../../../core/live';
import { present } from '../../../core/present';
import { Image } from '../../../engine/Image';
import { horizontal, tile } from '../../../engine/layouts';
import { skin, withSkin } from '../../../engine/skin';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import { HuntModel } from '../../../net/modules/HuntModel';
import type { In } from '../../../net/records';
import { BagEquipRender, SIZE } from '../../../ui/item/BagEquipRender';
import { HasNameBagEquipRender } from '../../../ui/item/cells';
import { PopUpBase } from '../../../ui/PopUpBase';
import { dragonBallPrizes, huntPrizes, newHuntReward } from '../../doors';
import { huntCosts } from '../../huntCosts';
import { XunBaoActivityType } from '../../XunBaoData';
import { cellOfGain } from '../draws/prizes';
import { drawParts, priceOf, showPrice } from './costLines';

/** A result. Whoever opens the window can say what happens instead of another draw. */
export type HuntResult = In<11012> & { goonCallback?: (count: number) => void };
/** Hunts of the activity module. */
const FULL = 25_000;

const isLucky = ({ activityId }: HuntResult): boolean => cm.activitys[activityId]?.activityType === XunBaoActivityType.XY_XB;
/** What a lucky hunt brought besides. */
const othersOf = (record: HuntResult) => (isLucky(record) ? present(record.otherItem) : []);
const isOne = ({ item }: HuntResult): boolean => present(item).length === 1;

/** One find and several have a window each; those of lucky hunts take each other's place. */
export function showFinds(record: HuntResult): void {
  if (!isOne(record)) newHuntReward.close();
  else if (isLucky(record)) huntPrizes.close();
  (isOne(record) ? newHuntReward : huntPrizes).open(record);
}

/** Draws again, the way the activity does. */
function drawAgain({ activityId, goonCallback }: HuntResult, count: number): void {
  const type = cm.activitys[activityId]?.activityType;
  if (goonCallback) goonCallback(count);
  else if (type === XunBaoActivityType.GX_XB) HuntModel.ins().send11(activityId, count);
  else if (!activityId) HuntModel.ins().send2(1, count);
  else if (type === FULL) ActivityModel.ins().send288(activityId, count);
  else ActivityModel.ins().send281(activityId, count);
}

class NamedPrize extends HasNameBagEquipRender {
  protected override dataChanged(): void {
    super.dataChanged();
    this.showName();
  }
}

/** The height of the window, where its buttons stand, and by how much extra finds push them down. */
const ALONE = 304;
const FOOT = 210;
const OTHERS = 100;
const [once, tenTimes] = [drawParts(70, FOOT, 'next', '再寻一次'), drawParts(220, FOOT, 'main', '再寻十次')];
const oneParts = {
  img_light: { source: 'ui:lampGlow', horizontalCenter: 0, top: 50, w: 400, h: 150, touch: false },
  item: { kind: 'item', cell: NamedPrize, at: [180, 84] },
  img_icon1: once.icon,
  price1: once.price,
  btn_yc: once.button,
  img_icon2: tenTimes.icon,
  price2: tenTimes.price,
  btn_sc: tenTimes.button,
  lab_other: { at: [20, FOOT - 6], w: 380, text: '幸运额外获得', style: 'heading', align: 'center' },
  scro_other: { at: [20, FOOT + 24], w: 380, h: 62, sideways: true },
  list_other: { in: 'scro_other', w: 380, cell: BagEquipRender, layout: horizontal({ gap: 10, align: 'center' }) },
} as const;
const oneLook = { frame: 'dialog', title: '寻宝所得', w: 420, h: ALONE, parts: oneParts } as const;

/** One find, with the offer to draw once or ten times more. It can outlive the page of its hunt, so it hears what came of that. */
export class NewXunBaoReward extends withSkin(PopUpBase, skin('NewXunBaoRewardSkin', oneLook)) {
  protected readonly door: Door<[result: HuntResult]> = newHuntReward;

  protected override myCreated(): void {
    this.addAutoEventListener(() => this.again(1), this.btn_yc);
    this.addAutoEventListener(() => this.again(10), this.btn_sc);

    this.hear(gd.xunbao, { state: this.updatecost, result: this.showNext });
    this.hear(gd.bag, { items: this.updatecost, money: this.updatecost });
  }

  private get record(): HuntResult {
    return this.door.neededBy(this);
  }
  private showNext(record: HuntResult): void {
    if (isOne(record)) return void this.door.open(record);
    this.closeUI();
    huntPrizes.open(record);
  }
  private again(count: number): void {
    if (cm.activitys[this.record.activityId]) drawAgain(this.record, count);
  }

  override refr(): void {
    const [find] = present(this.record.item);
    this.item.data = find && cellOfGain(find);
    const others = othersOf(this.record);
    this.list_other.data = others.map(cellOfGain);
    this.lab_other.visible = this.scro_other.visible = others.length > 0;
    const below = others.length > 0 ? OTHERS : 0;
    for (const part of [this.img_icon1, this.price1, this.img_icon2, this.price2]) part.y = FOOT + below;
    for (const button of [this.btn_yc, this.btn_sc]) button.y = once.button.at[1] + below;
    this.height = ALONE + below;
    this.takePlace();
    this.updatecost();
  }

  private updatecost(): void {
    const costs = huntCosts(cm.activitys[this.record.activityId]);
    showPrice(priceOf(costs, 0), this.img_icon1, this.price1);
    showPrice(priceOf(costs, 1), this.img_icon2, this.price2);
  }
}
/** One find of the hunt that fills balls, with the offer to draw once or ten times more. */
export class XunBaoReward extends withSkin(NewXunBaoReward, skin('XunBaoRewardSkin', oneLook)) {
  protected override readonly door = dragonBallPrizes;
}

/** Words of the button, and the price that counts, by the number of draws. */
const AGAIN: Readonly<Record<number, [words: string, size: number]>> = {
  1: ['再寻一次', 0],
  10: ['再寻十次', 1],
  50: ['再寻五十', 2],
  100: ['再寻百次', 2],
};
/** The list of finds: its place, and how high it can be with and without extra finds below it. */
const TOP = 66;
const LOW = 135;
const HIGH = 280;
const ROW = 70;
const COLUMNS = 5;
/** From this quality on a find lies in its light, which needs room around the cells. */
const RARE = 5;
const LIGHT = 26;

class Find extends BagEquipRender {
  private readonly light = new Image('ui:lampGlow', SIZE + 2 * LIGHT, SIZE + 2 * LIGHT);

  protected override createChildren(): void {
    super.createChildren();
    this.light.touchEnabled = false;
    this.addChildAt(this.light.setPosition(-LIGHT, -LIGHT), 0);
  }
  protected override dataChanged(): void {
    super.dataChanged();
    this.light.visible = (this.data?.config?.[Item.quality] ?? 0) >= RARE;
  }
}

const again = drawParts(195, 352, 'main', '再寻十次');
const ActDragonRewardSkin = skin('ActDragonRewardSkin', {
  frame: 'dialog',
  title: '寻宝所得',
  w: 520,
  h: 450,
  parts: {
    scro_item: { at: [90 - LIGHT, TOP - LIGHT], w: 344 + 2 * LIGHT, h: HIGH },
    list_item: {
      in: 'scro_item',
      w: 344 + 2 * LIGHT,
      cell: Find,
      layout: tile({ columns: COLUMNS, gap: ROW - SIZE, padding: LIGHT, centered: true }),
    },
    grp_other: { at: [20, 212], w: 480, h: 130 },
    img_other: { in: 'grp_other', source: 'ui:inset', w: 480, h: 126 },
    lab_other: { in: 'grp_other', at: [14, 8], h: 24, text: '幸运额外获得', style: 'heading' },
    scro_other: { in: 'grp_other', at: [14, 42], w: 452, h: 66, sideways: true },
    list_other: { in: 'scro_other', cell: BagEquipRender, layout: tile({ rows: 1, gap: 10 }) },
    img_icon: again.icon,
    price: again.price,
    btn_again: again.button,
  },
});

/** Several finds, with the offer to draw as often again. It can outlive the page of its hunt, too. */
export class ActDragonBallRewardShow extends withSkin(PopUpBase, ActDragonRewardSkin) {
  protected override myCreated(): void {
    this.addAutoEventListener(() => drawAgain(this.record, this.record.count), this.btn_again);

    this.hear(gd.xunbao, {
      state: this.refr,
      result: record => (!isOne(record) || isLucky(record)) && showFinds(record),
    });
    this.hear(gd.bag, { items: this.updatecost, money: this.updatecost });
  }

  private get record(): HuntResult {
    return huntPrizes.neededBy(this);
  }

  override refr(): void {
    const { activityId, count, item } = this.record;
    const row = cm.activitys[activityId];
    if (!row) return;
    const others = othersOf(this.record);
    this.grp_other.visible = others.length > 0;
    this.fit(present(item).length, others.length > 0);
    this.list_other.data = others.map(cellOfGain);
    this.list_item.data = present(item).map(cellOfGain);
    this.btn_again.label = (AGAIN[count] ?? AGAIN[1]!)[0];
    this.updatecost();
  }
  private updatecost(): void {
    const { activityId, count } = this.record;
    const [, size] = AGAIN[count] ?? AGAIN[1]!;
    showPrice(priceOf(huntCosts(cm.activitys[activityId]), size), this.img_icon, this.price);
  }

  /** The window is as high as what it shows. */
  private fit(finds: number, hasOthers: boolean): void {
    const high = Math.min(hasOthers ? LOW : HIGH, Math.ceil(finds / COLUMNS) * ROW);
    const below = TOP + high + 8;
    this.scro_item.height = high + 2 * LIGHT;
    this.grp_other.y = below;
    const foot = below + (hasOthers ? this.grp_other.height + 10 : 0);
    this.img_icon.y = this.price.y = foot;
    this.btn_again.y = foot + 30;
    this.height = foot + 94;
    this.takePlace();
  }
}
