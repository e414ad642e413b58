import { lists, numbers, setting } from '../../../../config/setting';
import { gd } from '../../../../core/live';
import { ItemRenderer } from '../../../../engine/List';
import { tile, vertical } from '../../../../engine/layouts';
import { skin, withSkin } from '../../../../engine/skin';
import { BagEquipRender } from '../../../../ui/item/BagEquipRender';
import { cellRecord } from '../../../../ui/item/CellRecord';
import { PopUpBase } from '../../../../ui/PopUpBase';
import { cardStage } from '../../draws/cardStage';
import { showWords } from '../../packs/showWords';

const cards = lists('|', numbers());
/** The items that the book of cards lists, stage by stage (135327): a setting for each of its rows, from the top (金仙) to the last (灵仙). */
const ROWS = [
  [setting(135332, cards), '金仙图鉴'],
  [setting(135331, cards), '玄仙图鉴'],
  [setting(135330, cards), '真仙图鉴'],
  [setting(135329, cards), '天仙图鉴'],
  [setting(135328, cards), '灵仙图鉴'],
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
  const begun = cardStage(day) + 1;
  return ROWS.map(([stages, name], at) => ({ name, picture: `card_name${at}`, cards: stages().slice(0, begun).flat() }));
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
