import type { DeliverRow } from '../../config/rows';
import { splitNum, splitText } from '../../config/split';
import { waysToGet } from '../../core/doors';
import { cm } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import { ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import type { NpcRow } from '../../scene/rows';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { HEIGHT, NpcPanel, placeName, placesOf, speaker, WIDTH } from './NpcPanel';

/** "way getter, item", or "0, caption, text"; the last way out has nothing. */
export type WayRow = readonly (number | string)[] | null;

const NpcDlvAndWgItemSkin = skin('NpcDlvAndWgItemSkin', {
  w: WIDTH,
  h: 44,
  parts: { btn_deliver: { look: 'next', w: WIDTH } },
});

/** A place that one can be sent to. It is grey while its need isn't met, and tells the need when it is tapped. */
export class NpcDlvAndWgItem extends withSkin(ItemRenderer<DeliverRow>, NpcDlvAndWgItemSkin) {
  protected override createChildren(): void {
    super.createChildren();
    this.btn_deliver.on('tap', () => this.go());
  }
  protected override dataChanged(): void {
    const { data } = this;
    if (!data) return;
    this.btn_deliver.label = placeName(data);
    this.btn_deliver.filter = Logic.checkCondition(data.condition) ? null : 'grey';
  }
  protected go(): void {
    if (this.data) Logic.deliverToFindNpc(this.data.id, true);
  }
}

const NpcDlvAndWgItem1Skin = skin('NpcDlvAndWgItem1Skin', {
  frame: 'row',
  w: WIDTH,
  h: 40,
  parts: {
    txt_wayget: { size: 15, w: WIDTH, h: 40, align: 'center', valign: 'middle' },
  },
});

/** A way to get an item, a further question, or the way out. */
class NpcDlvAndWgItem1 extends withSkin(ItemRenderer<WayRow>, NpcDlvAndWgItem1Skin) {
  protected override dataChanged(): void {
    const row = this.data ?? null;
    // Review builds of phones may not speak of payment.
    const barred = js_gameVars.WXGS && js_gameVars.isIOS && /充值|首充/.test(String(row?.[2] ?? ''));
    const way = row?.[0] ? cm.wayGeter[row[0]]?.name : undefined;
    const caption = row ? (way ?? String(row[1] ?? '')) : '退出';
    this.txt_wayget.runs = barred ? [] : Html.getHTML(caption, Html.New105, true);
    this.rowPlate!.visible = !barred;
    this.touchChildren = !barred;
  }
}

/** The ways that an NPC's row names, its further questions behind them, and the way out first. */
export function waysOf({ wayGet, button, depiction }: NpcRow): WayRow[] {
  const captions = splitText(button, '&').slice(1);
  const texts = splitText(depiction, '&').slice(1);
  return [null, ...splitText(wayGet, '&').map(way => splitNum(way)), ...captions.map((caption, i) => [0, caption, texts[i] ?? ''])];
}

/** The words of the first page: questions have their answers behind them. */
export const mainWords = ({ button, depiction = '' }: NpcRow): string =>
  String(button ?? '').includes('&') ? (splitText(depiction, '&')[0] ?? '') : depiction;

export const teleporterParts = {
  ...speaker,
  grp_words: { layout: vertical({ gap: 8 }) },
  txt_name: { ...speaker.txt_name, in: 'grp_words' },
  txt_num: { in: 'grp_words', w: WIDTH, align: 'center' },
  txt_desc: { ...speaker.txt_desc, in: 'grp_words' },
  txt_desc1: { ...speaker.txt_desc, in: 'grp_words' },
  scro_lists: {},
  grp_lists: { in: 'scro_lists', layout: vertical({ gap: 14 }) },
  list_deliver: { in: 'grp_lists', cell: NpcDlvAndWgItem },
  list_wayget: { in: 'grp_lists', cell: NpcDlvAndWgItem1 },
  grp_return: { in: 'grp_lists', w: WIDTH, h: 40, touch: true },
  txt_return: { in: 'grp_return', size: 16, w: WIDTH, h: 40, align: 'center', valign: 'middle' },
} as const;
export const teleporterRows = `grp_npc
                               grp_words
                               scro_lists`;

const NpcDeliverAndWaygetSkin = skin('NpcDeliverAndWaygetSkin', {
  frame: 'drawer',
  w: WIDTH + 32,
  h: HEIGHT,
  parts: teleporterParts,
  rows: teleporterRows,
});

/** Sends the player to places, tells where items are found, and answers questions on a second page. */
export class NpcDeliverAndWaygetDialog extends withSkin(NpcPanel, NpcDeliverAndWaygetSkin) {
  protected override readonly hasLeave = true;
  protected override initBase(): void {
    super.initBase();
    this.txt_return.runs = Html.getHTML('返回', Html.New105, true);
    this.grp_return.touchArea = true;
    this.grp_return.on('tap', () => this.showPage());
    this.list_wayget.selectable = false;
    this.list_wayget.on('itemTap', ({ item }) => this.onTouchChange(item as WayRow));
  }

  override refresh(): void {
    super.refresh();
    if (!this.npcCfg) return;
    this.showPage();
    this.txt_num.visible = false;
    this.txt_desc.runs = Html.toEle(mainWords(this.npcCfg));
    this.list_deliver.data = placesOf(this.npcCfg.deliver);
    this.list_wayget.data = waysOf(this.npcCfg);
  }

  /** The main page, or the answer to a question. */
  private showPage(answer?: string): void {
    const isMain = answer === undefined;
    for (const part of [this.txt_name, this.txt_desc, this.list_wayget]) part.visible = isMain;
    for (const part of [this.txt_desc1, this.grp_return]) part.visible = !isMain;
    this.txt_desc1.runs = Html.toEle(answer);
  }

  protected onTouchChange(row: WayRow): void {
    if (!row) this.closeUI();
    else if (row[0]) waysToGet.toggle(null, row[1]);
    else this.showPage(String(row[2]));
  }
}
