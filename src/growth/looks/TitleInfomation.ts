import { rowsOf } from '../../config/cm';
import { Item } from '../../config/item';
import { titleDetail } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { PopUpBase } from '../../ui/PopUpBase';
import { CommonUtils } from '../../util/CommonUtils';
import { refineSuits } from '../../util/common/refineSuits';
import { gainText } from '../../util/gains';
import { Html } from '../../util/Html';
import { ink } from '../../util/logic/colours';
import { titleSlots } from './lookState';

const WIDTH = 352;
const COLUMN = 176;

const TitleInfomationSkin = skin('TitleInfomationSkin', {
  frame: 'dialog',
  title: '外观总属性',
  w: 400,
  h: 300,
  parts: {
    txt_title: {},
    txt_att: { at: [24, 70], w: WIDTH, pitch: 24, size: 15, wrap: true },
    txt_right: { at: [208, 70], w: 168, pitch: 24, size: 15 },
    lab_none: { at: [24, 70], style: 'dim', text: '暂无属性' },
  },
});
const CYAN = 0x00ffff;
const BELOW = 20;
/** The item that opens a special title slot, and its use type. */
const SLOT_ITEM = 4601;
const SPECIAL_SLOT = 111;

/** All appearances together, and the special slot. */
function looksTotal(body: number): string {
  const slot = cm.item[SLOT_ITEM];
  const hasSlot = titleSlots(body).special > 0 && slot?.[Item.useType] === SPECIAL_SLOT;
  const owned = Object.keys(gd.fame.titleDic).map(id => cm.title[Number(id)]?.attribute);
  const sum = CommonUtils.getNewAttr([...owned, hasSlot ? slot[Item.attributes] : null]);
  return CommonUtils.attrText(sum, { nameColor: ink.plain, valueColor: ink.plain });
}

function refineTotal(): string {
  return refineSuits(1)
    .flatMap(suit => {
      if (!suit) return [];
      const state = suit.isWhole ? Html.str('已激活', ink.good) : Html.str('未激活', ink.bad);
      return [`${suit.title}${state}\n${suit.attributes}`];
    })
    .join('\n\n');
}

/** All star souls together. */
function starSoulTotal(): string {
  const levels = rowsOf(gd.tuluData.tuluData).map(({ tid, level }) => cm.tuluLv[tid]?.[level]);
  type Column = 'attribute' | 'percentage' | 'playAttribute' | 'playPercentage';
  const sum = (column: Column) => CommonUtils.getNewAttr(levels.map(row => row?.[column]));
  const played = sum('playAttribute');
  return [
    gainText({ attribute: sum('attribute'), percentage: sum('percentage') }, true),
    played && Html.str('\n[圣域属性]', CYAN),
    gainText({ attribute: played, percentage: sum('playPercentage') }, true),
  ]
    .filter(Boolean)
    .join('\n');
}

const KINDS: Readonly<Record<number, { title: string; text(body: number): string; inColumns?: boolean }>> = {
  1: { title: '外观总属性', text: looksTotal, inColumns: true },
  2: { title: '精炼套装属性', text: refineTotal },
  3: { title: '图鉴总属性', text: () => '' },
  4: { title: '星魂总属性', text: starSoulTotal },
};

/** What all things of a kind add together. The window is as high as its text. */
export class TitleInfomation extends withSkin(PopUpBase, TitleInfomationSkin) {
  override refr(): void {
    const [{ type = 1, selectBoby = 1 } = {}] = titleDetail.toldTo(this);
    const { title, text, inColumns } = KINDS[type] ?? KINDS[1]!;
    const gains = text(selectBoby);
    const lines = gains.split('\n');
    const column = (side: number) => lines.filter((_, i) => !inColumns || i % 2 === side).join('\n');
    this.txt_title.text = title;
    this.txt_att.style({ wrap: !inColumns }).setSize(inColumns ? COLUMN : WIDTH, Number.NaN).html = column(0);
    this.txt_right.html = inColumns ? column(1) : '';
    this.lab_none.visible = !gains;
    this.height = this.txt_att.y + Math.max(this.lab_none.height, this.txt_att.textHeight) + BELOW;
    this.takePlace();
  }
}
