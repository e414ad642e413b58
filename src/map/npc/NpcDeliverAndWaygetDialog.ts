import type { DeliverRow } from '../../config/rows';
import { splitNum, splitText } from '../../config/split';
import { waysToGet } from '../../core/doors';
import { cm } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import type { NpcRow } from '../../scene/rows';
import { Logic } from '../../util/Logic';
import { Answer, NpcDialogItem } from './NpcDialogItem';
import { HEIGHT, NpcPanel, placeName, placesOf, speaker, WIDTH } from './NpcPanel';

/** "way getter, item", or "0, caption, text"; the last way out has nothing. */
export type WayRow = readonly (number | string)[] | null;

/** A place that one can be sent to. It is grey while its need isn't met, and tells the need when it is tapped. */
export class NpcDlvAndWgItem extends NpcDialogItem<DeliverRow> {
  protected override dataChanged(): void {
    const { row } = this;
    if (!row) return;
    this.say(placeName(row));
    this.filter = Logic.checkCondition(row.condition) ? null : 'grey';
  }
  protected override touchevt(): void {
    if (this.row) Logic.deliverToFindNpc(this.row.id, true);
  }
}

/** A way to get an item, a further question, or the way out. */
class NpcDlvAndWgItem1 extends NpcDialogItem<WayRow | undefined> {
  protected override dataChanged(): void {
    const row = this.row ?? null;
    // Review builds of phones may not speak of payment.
    const barred = js_gameVars.WXGS && js_gameVars.isIOS && /充值|首充/.test(String(row?.[2] ?? ''));
    const way = row?.[0] ? cm.wayGeter[row[0]]?.name : undefined;
    const caption = row ? (way ?? String(row[1] ?? '')) : '退出';
    this.say(barred ? '' : caption, !!row && !barred);
    this.rowPlate!.visible = !barred;
    this.touchChildren = !barred;
  }
}

/** The ways that an NPC's row names, its further questions behind them, and the way out first. */
export function waysOf({ wayGet, button, depiction }: NpcRow): WayRow[] {
  const captions = splitText(button, '&').slice(1);
  const texts = splitText(depiction, '&').slice(1);
  return [null, ...splitText(wayGet || '', '&').map(way => splitNum(way)), ...captions.map((caption, i) => [0, caption, texts[i] ?? ''])];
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
  grp_return: { in: 'grp_lists', w: WIDTH },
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
    const back = this.grp_return.addChild(new Answer(true));
    back.data = '返回';
    back.on('tap', () => this.showPage());
    this.list_deliver.selectable = false;
    this.list_wayget.selectable = false;
    this.list_wayget.on('itemTap', ({ item }) => this.onTouchChange(item as WayRow));
  }

  protected override offer(npc: NpcRow): void {
    this.showPage();
    this.txt_num.visible = false;
    this.txt_desc.html = mainWords(npc);
    this.list_deliver.data = placesOf(npc.deliver);
    this.list_wayget.data = waysOf(npc);
  }

  /** The main page, or the answer to a question. */
  private showPage(answer?: string): void {
    const isMain = answer === undefined;
    for (const part of [this.txt_name, this.txt_desc, this.list_wayget]) part.visible = isMain;
    for (const part of [this.txt_desc1, this.grp_return]) part.visible = !isMain;
    this.txt_desc1.html = answer;
  }

  protected onTouchChange(row: WayRow): void {
    if (!row) this.closeUI();
    else if (row[0]) waysToGet.toggle(null, row[1]);
    else this.showPage(String(row[2]));
  }
}
