import type { Cell, Table } from '../../config/cm';
import { BigType, Item } from '../../config/item';
import { Capability } from '../../core/Capability';
import { chatBox } from '../../core/doors';
import { cm, gd, tips } from '../../core/live';
import { Long } from '../../net/Long';
import { Html } from '../Html';

declare module '../../config/cm' {
  interface Cm {
    announce: Table<AnnounceRow>;
  }
}

export interface AnnounceRow {
  /** The words, with "{0}", "{1}" … for the parameters and "{1:item}" for the name of an item that they number. */
  content: string;
  /** Where it is shown on a desktop and on a phone: codes of notice lines, else chat channels. */
  channel?: Cell;
  sychannel?: Cell;
}
const WITH_PARTNER = 2;

/** An item by its number, in the colour of its quality, as a link that tells about it. */
function itemLink(id: string): string {
  const row = cm.item[Number(id)];
  if (!row) return '';
  const name = Html.str(`[${row[Item.name]}]`, Html.getItemColor(row[Item.quality] ?? 0));
  return `<a href="event:item|${row[Item.bigType]}|${id}">${name}</a>`;
}

/** Opens the chat for a private talk. On desktops its box stands open already. */
export function talkTo(uid: Long, name: string): void {
  if (Capability.mobileUI) chatBox.open(null, WITH_PARTNER, uid, name);
  else gd.chat.setPartner({ uid, name });
}

/** What the zone announces, and the links within texts. */
export const ChatAnnounce = {
  /** The words of an announcement: its number, then what fills its gaps. They come from players, too, and are never markup. */
  getContent: ([id, ...values]: readonly string[]): string =>
    (cm.announce[id!]?.content ?? '').replace(/\{(\d+)(:item)?\}/g, (_, at: string, isItem?: string) => {
      const value = values[Number(at)] ?? '';
      return isItem ? itemLink(value) : Html.esc(value);
    }),

  /** Follows a link: a player to talk to, or an item to look at. */
  onLink(link: string, point: { x: number; y: number } = { x: 0, y: 0 }): void {
    const [kind, first = '', ...rest] = link.replace(/^event:/, '').split('|');
    const second = rest.join('|'); // names may hold the sign
    if (kind === 'user') talkTo(Long.fromString(first), second);
    if (kind !== 'item') return;
    const config = cm.item[Number(second)];
    if (config) tips.showTips(Number(first) === BigType.equipment ? 0 : 1, { itemId: Number(second), config, xx: point.x, yy: point.y }, 3);
  },
};
