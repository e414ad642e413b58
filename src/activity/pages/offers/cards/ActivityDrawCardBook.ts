import { splitNum, splitText } from '../../../../config/split';
import { cm, gd } from '../../../../core/live';
import { ItemRenderer } from '../../../../engine/List';
import { tile, vertical } from '../../../../engine/layouts';
import { skin, withSkin } from '../../../../engine/skin';
import { BagEquipRender } from '../../../../ui/item/BagEquipRender';
import { cellRecord } from '../../../../ui/item/CellRecord';
import { PopUpBase } from '../../../../ui/PopUpBase';
import { showWords } from '../../packs/showWords';

const DAYS = 135_327;
/** The cards of each row of the book, stage by stage. */
const ROWS = [
  [135_332, '金仙图鉴'],
  [135_331, '玄仙图鉴'],
  [135_330, '真仙图鉴'],
  [135_329, '天仙图鉴'],
  [135_328, '灵仙图鉴'],
] as const;
const COLUMNS = 4;
const PITCH = 76;
const HEAD = 50;
const WIDTH = PITCH * COLUMNS;

interface Page {
  name: string;
  picture: string;
  cards: number[];
}

/** What the book shows on the server's day: the stages that have begun, and always the first. */
export function bookPages(day: number): Page[] {
  const stage = Math.max(
    0,
    splitNum(cm.global[DAYS]?.value, '|').findLastIndex(first => first <= day),
  );
  return ROWS.map(([row, name], at) => ({
    name,
    picture: `card_name${at}`,
    cards: splitText(cm.global[row]?.value, '|')
      .slice(0, stage + 1)
      .flatMap(ids => splitNum(ids)),
  }));
}

const CardBookItemSkin = skin('CardBookItemSkin', {
  w: WIDTH,
  parts: {
    img_title: { at: [8, 6], w: 118, h: 36, touch: false },
    list_cards: { at: [8, HEAD], cell: BagEquipRender, layout: tile({ columns: COLUMNS, gap: PITCH - 60 }) },
  },
});

class CardBookItem extends withSkin(ItemRenderer<Page>, CardBookItemSkin) {
  protected override dataChanged(): void {
    const { name, picture, cards } = this.data;
    showWords(this.img_title, picture, name);
    this.list_cards.data = cards.map(card => cellRecord(card));
    this.height = HEAD + PITCH * Math.ceil(cards.length / COLUMNS);
  }
}

const ActivityDrawCardBookSkin = skin('ActivityDrawCardBookSkin', {
  frame: 'window',
  title: '卡牌图鉴',
  w: WIDTH + 48,
  h: 560,
  parts: {
    img_ground: { source: 'ui:inset', at: [16, 60], w: WIDTH + 16, h: 484 },
    list: { kind: 'list', at: [24, 66], w: WIDTH, h: 472, scroll: 'down', cell: CardBookItem, layout: vertical({ gap: 4 }) },
  },
});

/** The cards that can be drawn by now, by their kind. */
export class ActivityDrawCardBook extends withSkin(PopUpBase, ActivityDrawCardBookSkin) {
  override refr(): void {
    this.list.data = bookPages(gd.serv.openDay);
  }
}
