import type { Cell } from '../../config/cm';
import { Item } from '../../config/item';
import { splitNum, splitText } from '../../config/split';
import { cm, gd, ncm } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import { cellRecord } from '../../ui/item/CellRecord';
import { Html } from '../../util/Html';

/** A reward of a box from which the player chooses: what one box gives. */
export interface Reward {
  itemId: number;
  count: number;
}
/** With the number of boxes that the player opens for it, and how many no reward has yet. */
export interface RewardChoice extends Reward {
  boxes: number;
  free(): number;
}

/** "item#count;item#count" */
export const rewardsOf = (param: Cell): Reward[] =>
  splitText(param, ';').map(entry => {
    const [itemId = 0, count = 1] = splitNum(entry);
    return { itemId, count };
  });

const shown = {
  item: { kind: 'item', at: [32, 12] },
  txt_name: { kind: 'ticker', align: 'center', at: [4, 78], w: 116, h: 20, size: 14 },
} as const;

const PreviewSkin = skin('GiftBagItemRender1Skin', { frame: 'row', w: 124, h: 106, parts: shown });

/** A reward as the preview shows it. */
export class GiftBagItemRender1 extends withSkin(ItemRenderer<Reward>, PreviewSkin) {
  protected override dataChanged(): void {
    const { data } = this;
    const row = cm.item[data.itemId];
    this.item.data = cellRecord(data.itemId, data.count);
    this.txt_name.text = row?.[Item.name];
    this.txt_name.color = Html.getItemColor(row?.[Item.quality] ?? 0);
  }
}

const ChoiceSkin = skin('GiftBagItemRenderSkin', {
  frame: 'row',
  w: 124,
  h: 194,
  parts: {
    ...shown,
    grp_input: { at: [8, 106], w: 108, h: 80 },
    btn_sub: { in: 'grp_input', look: 'minus', at: [0, 2], w: 30, h: 30 },
    txt_input: { kind: 'input', in: 'grp_input', at: [32, 0], align: 'center', maxChars: 5, w: 44, h: 34 },
    btn_add: { in: 'grp_input', look: 'plus', at: [78, 2], w: 30, h: 30 },
    btn_max: { in: 'grp_input', at: [0, 42], text: '最大', look: 'quiet', w: 108, h: 34 },
  },
});

/** Items of these use types raise a skill. */
const RAISES_SKILL = [64, 216];

/** Books can be chosen for others, too: only those whose skill the player has brought to its end can't. */
function canBeTaken(itemId: number): boolean {
  const row = cm.item[itemId];
  const [skill] = splitNum(row?.[Item.useParam]);
  return !RAISES_SKILL.includes(row?.[Item.useType] ?? 0) || !skill || gd.bag.canBeRaised(skill);
}

/** A reward, and how many of the boxes are opened for it. */
export class GiftBagItemRender extends withSkin(GiftBagItemRender1, ChoiceSkin) {
  protected override createChildren(): void {
    const step = (by: () => number) => () => this.choose((Number.parseInt(this.txt_input.text, 10) || 0) + by());
    this.btn_add.on(
      'tap',
      step(() => 1),
    );
    this.btn_sub.on(
      'tap',
      step(() => -1),
    );
    this.btn_max.on(
      'tap',
      step(() => this.data!.free()),
    );
    this.txt_input.on('blur', this.typed, this);
  }

  override get data(): RewardChoice {
    return super.data as RewardChoice;
  }
  override set data(data: RewardChoice | undefined) {
    super.data = data;
  }

  protected override dataChanged(): void {
    super.dataChanged();
    this.txt_input.text = this.data.boxes || '';
    this.btn_sub.enabled = this.data.boxes > 0;
    this.grp_input.visible = canBeTaken(this.data.itemId);
  }

  private typed(): void {
    const count = Number.parseInt(this.txt_input.text, 10);
    if (this.txt_input.text !== '' && Number.isNaN(count)) ncm.err('请输入数字！');
    if (count < 0) ncm.err('数量不合理！');
    this.choose(count < 0 ? this.data!.boxes : count || 0);
  }

  /** All rewards together can't get more boxes than there are. */
  private choose(count: number): void {
    const choice = this.data!;
    const most = choice.boxes + choice.free();
    if (count > most) ncm.err('超过最大数量！');
    choice.boxes = Math.min(most, Math.max(0, count));
    this.txt_input.text = choice.boxes;
    this.btn_sub.enabled = choice.boxes > 0;
  }
}
