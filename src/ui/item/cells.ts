import { Item } from '../../config/item';
import { splitNum } from '../../config/split';
import { cm } from '../../core/live';
import { EquipGridData } from '../../data/EquipGridData';
import type { Touch } from '../../engine/events';
import { Image } from '../../engine/Image';
import { Label } from '../../engine/Label';
import { CommonUtils } from '../../util/CommonUtils';
import { Html } from '../../util/Html';
import { ink } from '../../util/logic/colours';
import { NameMovieClip, NameMovieClipResManager } from '../../util/NameMovieClip';
import { Ticker } from '../Ticker';
import { BagEquipRender, SIZE } from './BagEquipRender';
import { iconOf } from './itemTip';

interface Shape {
  /** Of the cell. */
  size: number;
  height?: number;
  /** Of what is in it; it fills the cell when nothing is said. */
  scale?: number;
  /** A ground of its own. */
  ground?: string;
  /** Without its count. */
  plain?: boolean;
  /** A moving frame, whatever the item is. */
  effect?: number;
}

/** The frame of the best items. */
export const BEST = 213;

/** An item cell of another size or with another ground. */
export const cellOf = ({ size, height = size, scale = size / SIZE, ground, plain, effect }: Shape): (new () => BagEquipRender) =>
  class extends BagEquipRender {
    protected override createChildren(): void {
      super.createChildren();
      this.setSize(size, height);
      const [x, y] = [(size - SIZE * scale) / 2, (height - SIZE * scale) / 2];
      for (const part of [this.mainGroup, this.touchGroup]) part.setPosition(x, y).scale = scale;
      const font = Math.max(11, Math.round(13 * scale));
      this.count.size = font;
      this.count.setSize(SIZE * scale - 4, font + 3).setPosition(x, y + SIZE * scale - font - 6 * scale);
      this.count.visible = !plain;
    }
    protected override dataChanged(): void {
      super.dataChanged();
      if (ground) this.bgImg.source = ground;
      if (effect && this.data) this.addEff(effect);
    }
  };

export class BagEquipRender50 extends cellOf({ size: 50, plain: true }) {}
export class BagEquipRender50_2 extends cellOf({ size: 50 }) {}
export class BagEquipRender48 extends cellOf({ size: 48 }) {}
export class BagEquipRender48bg1 extends cellOf({ size: 48, ground: 'equip_grid1' }) {}
export class BagEquipRender42 extends cellOf({ size: 42 }) {}
export class BagEquipRender40 extends cellOf({ size: 40 }) {}
export class BagEquipRender35 extends cellOf({ size: 35, ground: 'equip_grid1' }) {}
export class BagEquipRender30 extends cellOf({ size: 30, ground: 'equip_grid1' }) {}
export class BagEquipRender30_Alter extends cellOf({ size: 30 }) {}
/** A prize that was won is marked by its record. */
export class SmeltBagEquipRender extends BagEquipRender {}
/** The cost of a draw. */
export class ChouKaCostItemRender extends cellOf({ size: 20, plain: true }) {}
export class BagEquipRenderBgGrid1 extends cellOf({ size: SIZE, ground: 'equip_grid1' }) {}
export class BagEquipRenderBgGrid2 extends cellOf({ size: 67, height: 68, scale: 1, ground: 'role_icon' }) {}
export class BagFirstCharDialog extends cellOf({ size: 67, height: 68, scale: 1, ground: 'bg_zhigou_04' }) {}
export class BagEquipRenderWarrior extends cellOf({ size: 67, height: 68, scale: 1, ground: 'equip_grid1' }) {}

/** What an exchange takes or gives. Counts that may be as long as "2162/30" stand below it. */
export class BagEquipRenderExchange extends BagEquipRender {
  isReward = false;
  /** A rich text. */
  inBagNumStr = '';

  protected override createChildren(): void {
    super.createChildren();
    this.setSize(SIZE, SIZE + 22);
    this.count.setSize(SIZE + 20, 20).setPosition(-10, SIZE + 2);
    this.count.style({ align: 'center', size: 15 });
  }

  protected override dataChanged(): void {
    super.dataChanged();
    if (!this.isReward) this.count.html = this.inBagNumStr;
  }
}

/** A reward that carries a stamp once it was claimed. */
export class BagEquipRenderYLQ extends BagEquipRender {
  private _ylq = false;

  get ylq(): boolean {
    return this._ylq;
  }
  set ylq(claimed: boolean) {
    this._ylq = claimed;
    this.stamp();
  }

  protected override dataChanged(): void {
    super.dataChanged();
    this.stamp();
  }
  private stamp(): void {
    this.mark('ylq', this._ylq && this.data ? 'com_txt_ylq2' : null, 5, 18, 50, 24);
  }
}

/** A find that waits outside of the bag: an arrow tells of a piece that is better than the worn one. */
export class WareHouseBagEquipRender extends BagEquipRender {
  protected override dataChanged(): void {
    super.dataChanged();
    this.powerChange.source = this.data && CommonUtils.gainNow(this.data) ? 'c_bg17' : null;
  }
}

/** An item in the chat: worn pieces are marked. */
export class ChatBagEquipRender extends BagEquipRender {
  protected override dataChanged(): void {
    super.dataChanged();
    this.tab('worn', this.data instanceof EquipGridData ? 'y_com_txt_cdz' : null, 3);
  }
}

/** A cell with a light running round it, always or for records that want it. */
export class ExtraEffBagEquipRender extends BagEquipRender {
  private light: NameMovieClip | null = null;

  protected get lit(): boolean {
    return Boolean((this.data as { extraEff?: boolean } | undefined)?.extraEff);
  }

  protected override dataChanged(): void {
    super.dataChanged();
    this.light?.dispose();
    this.light = null;
    if (!this.lit) return;
    this.light = this.addChildAt(new NameMovieClip(), this.getChildIndex(this.touchGroup));
    NameMovieClipResManager.Instance.getMcByRes('qiandaoSelEff1', this.light);
    this.light.setPosition(SIZE / 2, SIZE / 2).gotoAndPlay(6);
  }
}
export class TouziitemRender extends ExtraEffBagEquipRender {
  protected override get lit(): boolean {
    return this.data !== undefined;
  }
}

/** A fish, and below it what its catch brings. */
export class FishBagEquipRender extends cellOf({ size: 51 }) {
  private readonly yieldIcon = new Image(null, 22, 22);
  private readonly yieldCount = new Label({ size: 14, stroke: 1 });

  protected override createChildren(): void {
    super.createChildren();
    this.addChild(this.yieldIcon).setPosition(-2, 54);
    this.addChild(this.yieldCount).setPosition(22, 56);
  }

  protected override dataChanged(): void {
    super.dataChanged();
    const [itemId, count] = splitNum(this.data?.config?.[Item.recycle]);
    const row = cm.item[itemId ?? 0];
    this.yieldIcon.source = row ? iconOf(row) : null;
    this.yieldCount.style({ color: ink.plain }).text = row ? `x${count}` : '';
  }
}

const NAME_WIDTH = 98;

/** A cell with the item's name below it. A touch tells about the item at once. */
export class HasNameBagEquipRender extends BagEquipRender {
  private nameLine: Ticker | null = null;

  protected override dataChanged(): void {
    super.dataChanged();
    if (this.nameLine) this.nameLine.visible = false;
  }

  /** Windows call it after each redraw. */
  showName(color?: number): void {
    const row = this.data?.config;
    if (!row) {
      if (this.nameLine) this.nameLine.visible = false;
      return;
    }
    if (!this.nameLine) {
      this.nameLine = this.addChild(new Ticker({ size: 16, stroke: 1, align: 'center' }));
      this.nameLine.includeInLayout = false;
      this.nameLine.setSize(NAME_WIDTH, 24).setPosition((this.width - NAME_WIDTH) / 2, 66);
    }
    this.nameLine.visible = true;
    this.nameLine.color = color ?? Html.getItemColor(row[Item.quality] ?? 0);
    this.nameLine.text = row[Item.name];
  }

  protected override touchDown(touch: Touch): void {
    this.overs(touch);
  }
}
