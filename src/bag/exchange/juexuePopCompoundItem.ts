import { BigType, Item } from '../../config/item';
import { splitCosts, splitNum } from '../../config/split';
import { batchCompound } from '../../core/doors';
import { cm, gd } from '../../core/live';
import type { CompoundRow } from '../../data/player/prompts';
import { ItemRenderer } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import { CompoundModel } from '../../net/modules/CompoundModel';
import { BoxUtil } from '../../util/BoxUtil';
import { CommonUtils } from '../../util/CommonUtils';
import { Html } from '../../util/Html';
import { getCol } from '../../util/logic/colours';

export const CARD = { w: 604, h: 92 };

const CardSkin = skin('juexuePopCompoundItemSkin', {
  frame: 'row',
  ...CARD,
  parts: {
    item: { kind: 'item', at: [14, 16] },
    title: { kind: 'label', at: [88, 12], w: 190, style: 'strong' },
    txt: { kind: 'label', at: [88, 38], w: 230, size: 14, pitch: 21 },
    group0: { at: [336, 30], w: 110, h: 32 },
    icon_money: { kind: 'image', in: 'group0', w: 28, h: 28 },
    txt_cost: { in: 'group0', at: [34, 0], h: 30, valign: 'middle', size: 15 },
    btn1: { kind: 'button', look: 'main', text: '合 成', at: [CARD.w - 134, 24], w: 118 },
    img_hint: { at: [CARD.w - 28, 16], source: 'h_hint', touch: false },
  },
});

const Colour = { short: 49, enough: 50 } as const;

/** What a recipe gives: an item, or the first one that a box holds. */
export const productOf = ({ product }: CompoundRow): number | undefined => BoxUtil.getItemOrBox(product)[0]?.itemId ?? splitNum(product)[0];

/** A recipe on a card of its own: its materials in words, its price, and its button. */
export class juexuePopCompoundItem extends withSkin(ItemRenderer<CompoundRow>, CardSkin) {
  protected override createChildren(): void {
    this.btn1.on('tap', this.make, this);
  }

  protected override dataChanged(): void {
    const { data } = this;
    const parts = splitCosts(data.itemid1)
      .slice(0, 3)
      .map(([itemId, needed], at) => ({ itemId, needed, held: this.held(itemId, at) }));
    const [first, second, price] = parts;
    const colour = (isEnough: boolean) => getCol(isEnough ? Colour.enough : Colour.short);
    const lines = [first, second].flatMap(part => {
      if (!part) return [];
      const count = Html.str(`${Html.numToWan(part.held)}/${Html.costToWan(part.needed)}`, colour(part.held >= part.needed));
      return [`${cm.item[part.itemId]?.[Item.name]}(${count})`];
    });
    this.txt.html = lines.join('<br>');
    this.group0.visible = !!price;
    if (price) {
      this.icon_money.source = CommonUtils.getMoneyIcon(price.itemId);
      this.txt_cost.text = price.needed;
      this.txt_cost.color = colour(price.held >= price.needed);
    }
    this.img_hint.visible = parts.every(({ held, needed }) => held >= needed);
    const [product] = BoxUtil.getItemOrBox(data.product);
    this.item.data = product;
    const row = cm.item[product?.itemId ?? splitNum(data.product)[0]!];
    this.title.text = row?.[Item.name];
    this.title.color = Html.getItemColor(row?.[Item.quality] ?? 0);
  }

  /** The first material may be the worn piece. */
  private held(itemId: number, at: number): number {
    const row = cm.item[itemId];
    const isWorn = at === 0 && row?.[Item.bigType] === BigType.equipment && gd.player.getEquipByPos(row[Item.slot] ?? 0)?.itemId === itemId;
    return gd.bag.getCount(itemId, true) + Number(isWorn);
  }

  private make(): void {
    const recipe = this.data!;
    if (recipe.prompt2) batchCompound.open(recipe);
    else CompoundModel.ins().send3(recipe.id, 1, false);
  }
}
