import { rules } from '../../../core/doors';
import { horizontal, tile } from '../../../engine/layouts';
import { skin, withSkin } from '../../../engine/skin';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import { UISceneEffectAnimation } from '../../../scene/preview/UISceneEffectAnimation';
import { endHelpWith, helpKey } from '../../../ui/help';
import { BagEquipRender } from '../../../ui/item/BagEquipRender';
import type { CellRecord } from '../../../ui/item/CellRecord';
import { BagEquipRender50, cellOf } from '../../../ui/item/cells';
import { ALWAYS, showTimeLeft } from '../Countdown';
import { boardParts, fillCell, oval } from '../draws/board';
import { HUNT, HuntPage, huntParts } from './HuntPage';

/** Places of the board that stay free: the great prizes lie there. */
const FREE = [7, 8, 9, 10, 13, 14, 15, 16];
const BOARD = 24;

class GreatPrize extends cellOf({ size: 90 }) {}

const LimitXunBaoPageSkin = skin('LimitXunBaoPageSkin', {
  ...HUNT,
  parts: {
    ...huntParts,
    itemlist: { kind: 'list', at: [107, 36], cell: BagEquipRender, layout: tile({ columns: 6, gap: 6 }) },
    itemlist0: { kind: 'list', at: [200, 120], cell: GreatPrize, layout: horizontal({ gap: 24 }) },
  },
});

/** Two great prizes, and sixteen others in a ring around them. */
export class LimitXunBaoPage extends withSkin(HuntPage, LimitXunBaoPageSkin) {
  protected override rewardshow(prizes: readonly CellRecord[]): void {
    this.itemlist0.data = prizes.slice(0, 2);
    const ring = prizes.slice(2);
    this.itemlist.data = Array.from({ length: BOARD }, (_, at) => (FREE.includes(at) ? undefined : ring.shift()) ?? { isNull: true });
  }
}

const LimitXunBaoPageSkin1 = skin('LimitXunBaoPageSkin1', {
  ...HUNT,
  parts: {
    ...huntParts,
    tips: { kind: 'label', at: [16, 12], w: 572, h: 44, wrap: true, stroke: 1.2 },
    eff_gro: { at: [0, 0], touch: false },
    item_0: { kind: 'item', cell: GreatPrize, at: [257, 70] },
    item_1: { kind: 'item', cell: GreatPrize, at: [137, 84] },
    item_2: { kind: 'item', cell: GreatPrize, at: [377, 84] },
    itemlist: { kind: 'list', at: [66, 196], w: 472, cell: BagEquipRender50, layout: tile({ columns: 8, gap: 10, centered: true }) },
    itemlist0: { kind: 'list', at: [66, 262], w: 472, h: 60, scroll: 'sideways', cell: BagEquipRender50, layout: horizontal({ gap: 10 }) },
  },
});
const LIGHT = { effect: 588, scale: 80, x: 60, y: 140 };

/** Three great prizes above the others. */
export class LimitXunBaoPage1 extends withSkin(HuntPage, LimitXunBaoPageSkin1) {
  protected override readonly calls = false;
  private readonly light = new UISceneEffectAnimation();

  protected override rewardshow(prizes: readonly CellRecord[]): void {
    this.tips.html = this.row?.description;
    for (const [at, cell] of [this.item_0, this.item_1, this.item_2].entries())
      cell.data = prizes[at] && { ...prizes[at], iconBg: 'equip_item' };
    this.itemlist.data = prizes.slice(3, 11);
    this.itemlist0.data = prizes.slice(11);
    if (!this.light.animal) this.light.setPosition(LIGHT.x, LIGHT.y).init(this.eff_gro, LIGHT.effect, LIGHT.scale);
  }
}

/** Hunts of the activity module, which also sell a hundred draws. */
const FULL = 25_000;
const PRIZES = 12;

const LimitXunBaoPageSkin2 = skin('LimitXunBaoPageSkin2', {
  ...HUNT,
  parts: {
    ...huntParts,
    ...boardParts(oval(PRIZES, 302, 186, 222, 122)),
    img_chest: { source: 'ui:icon:open-treasure-chest:FFF0C4:D08F32', at: [242, 122], w: 120, h: 120, touch: false },
    txt_time: { at: [16, 14], w: 260, h: 24, stroke: 1.2, valign: 'middle' },
    img_desc: { ...helpKey, at: [552, 8] },
  },
});

/** Twelve prizes around the moon. */
export class LimitXunBaoPage2 extends withSkin(HuntPage, LimitXunBaoPageSkin2) {
  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => {
      if (this.row?.param) rules.toggle(Number(this.row.param));
    }, this.img_desc);
    endHelpWith(this);
  }

  private get isFull(): boolean {
    return this.row?.activityType === FULL;
  }

  protected override rewardshow(prizes: readonly CellRecord[]): void {
    for (let at = 0; at < PRIZES; at++) fillCell(this, at, prizes[at]);
    const { isFull, row } = this;
    for (const part of [this.img_desc, this.txt_time, this.btn_wsc]) part.visible = isFull;
    if (isFull && row) showTimeLeft(this, row, { ...ALWAYS, caption: '剩余时间：' });
  }

  protected override updatecost(): void {
    super.updatecost();
    if (!this.isFull) this.img_icon3.visible = this.price3.visible = this.hint3.visible = false;
  }

  protected override draw(count: number): void {
    if (this.isFull) ActivityModel.ins().send288(this.activityId, count);
    else super.draw(count);
  }
}
