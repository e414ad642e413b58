import { rowsOf, type Table } from '../../config/cm';
import { cm, gd } from '../../core/live';
import { Vars } from '../../core/settings';
import type { TextRun } from '../../engine/text';
import type { In } from '../../net/records';
import { Html } from '../Html';

declare module '../../config/cm' {
  interface Cm {
    /** Emoji: the picture's name, and the code that stands in a text. */
    emoji: Table<{ old: string; new: string }>;
  }
}

/** One line of the chat. Only lines of players have a sender; those of the game may hold markup. */
export type ChatMessage = Partial<In<6001>> & Pick<In<6001>, 'type' | 'content'> & { /** When it came. */ time?: number };

/** A piece of a line; some keep room for a picture. */
export interface ChatRun extends TextRun {
  /** Three digits of an emoji. */
  dataEmoji?: string;
  /** Here stands the cell of the first shown item. */
  item?: true;
  /** Here stands the badge of a platform's member. */
  member?: true;
}

export interface ParserOptions {
  /** 0 leaves out who speaks to all. */
  origin?: 0 | 1 | 2 | 3;
  /** Keeps room for the icon of a horn or a rank before the line. */
  icon?: boolean;
  /** Lines between servers keep their own colour. */
  keepCross?: boolean;
}

const SIZE = 15;
const SPACE = '\u3000';
const VIP_COLOR = 0xfe3344;

/** Text, ground and icon of the lines by their type. */
const CHANNEL_CONTENT_COLOR: Readonly<Record<number, number>> = {
  2: 0x078b07,
  3: 0xffffff,
  5: 0x5e6526,
  8: 0xfca729,
  10: 0xdc0000,
  11: 0x078b07,
  100: 0x6586e7,
};
const CHANNEL_BG_COLOR: Readonly<Record<number, number>> = { 1: 0xf7e700, 3: 0xdc0000, 13: 0xf7e700, 14: 0xf7e700 };
const CHANNEL_COLOR: Readonly<Record<number, number>> = { 8: 0xfcd123 };
const ICON_COLOR = 0xe1dac0;
const PREFIXES: Readonly<Record<number, string>> = { 8: '[跨服] ', 13: '[跨盟] ', 14: '[战盟] ' };
const TEAM_OF_CASTLE: Readonly<Record<number, string>> = { 16: '（云州副城主）', 21: '（云州城主）' };
const WORLD = 1;
const SYSTEM = 3;
const CROSS = 8;
const PRIVATE = 100;

/** Codes "[x]" of four signs; those of the table are emoji. */
const CODE = /(\[..\])/;

const isOwn = (id: { toString(): string } | undefined): boolean => !!id && id.toString() === gd.player.uid?.toString();
const userLink = (id: unknown, name: string): string => `event:user|${id}|${name}`;

/** Room for the badges of a platform's members. */
function badges({ bean, extraBean }: ChatMessage): string {
  const record = Vars.$channel === 155 ? extraBean : bean;
  if (!record) return '';
  if (Vars.$channel === 6) return record.level > 0 ? `${SPACE}${SPACE} ` : '';
  if (record.yearPay) return `${SPACE}${SPACE}${SPACE} `;
  return record.isMember || record.luxury ? SPACE + SPACE : '';
}

/** Who speaks to whom in private. */
function privateRuns(message: ChatMessage, look: Partial<TextRun>): ChatRun[] {
  const { sendUid, sendName, receivedUid, receivedName: name } = message.otherMsgBean!;
  const own = isOwn(receivedUid);
  const from: ChatRun[] = isOwn(sendUid)
    ? [{ ...look, text: '你对' }]
    : [
        { ...look, text: sendName, underline: true, href: userLink(sendUid, sendName) },
        { ...look, text: '对' },
      ];
  const to: ChatRun = own
    ? { ...look, text: '你说：' }
    : { ...look, text: `${name}说：`, underline: true, href: userLink(receivedUid, name) };
  return [...from, to];
}

function publicRuns(message: ChatMessage, look: Partial<TextRun>): ChatRun[] {
  const { sendUid, sendName, sendSid, sbkPos } = message.otherMsgBean!;
  const prefix = message.type === CROSS && sendSid ? `[跨服] S.${sendSid}` : (PREFIXES[message.type] ?? '');
  const title = sbkPos ? (TEAM_OF_CASTLE[sbkPos] ?? '（云州）') : '';
  const gap = badges(message);
  const name: ChatRun = { ...look, text: `${prefix}${sendName}${title}：` };
  if (!isOwn(sendUid)) name.href = userLink(sendUid, sendName);
  return gap ? [{ text: gap, color: VIP_COLOR, size: SIZE, member: true }, name] : [name];
}

/** What is said: markup of the game, the place of a shown item, or plain words with emoji. */
function contentRuns({ content, itemInfoBeans, otherMsgBean }: ChatMessage, look: Partial<TextRun>): ChatRun[] {
  if (!otherMsgBean && Html.isHtml(content)) return Html.toEle(content).map(run => ({ ...look, ...run }));
  if (itemInfoBeans?.length) return [{ ...look, text: SPACE.repeat(4), item: true }];
  return content
    .split(CODE)
    .filter(Boolean)
    .map(text => {
      const emoji = CODE.test(text) ? ChatMessageParser.getEmojiShow(text) : '';
      return emoji ? { text: `${SPACE}${SPACE} `, size: SIZE, dataEmoji: emoji.slice(1) } : { ...look, text };
    });
}

/** Turns the records of the chat into runs for a label, and knows the colours of the channels. */
export const ChatMessageParser = {
  SIZE,
  /** Pickers offer the emoji below this number. */
  EmojiCount: 92,
  EmojiWH: 34,
  ItemWH: 64,

  parser(message: ChatMessage, { origin = 1, icon = false, keepCross = false }: ParserOptions = {}): ChatRun[] {
    const { type, textColor } = message;
    const color = textColor && textColor > 0 ? textColor : this.textColor(type === CROSS && !keepCross ? WORLD : type);
    const look = { color, size: SIZE };
    const runs: ChatRun[] = [];
    if (icon && origin !== 0 && ((type >= 1 && type <= 8) || type === PRIVATE))
      runs.push({ text: SPACE.repeat(3), color: CHANNEL_COLOR[type] ?? ICON_COLOR, size: SIZE });
    return [...runs, ...this.speaker(message, look, origin !== 0), ...contentRuns(message, look)];
  },

  /** Who speaks, and in private to whom; nobody in lines of the system. */
  speaker(message: ChatMessage, look: Partial<TextRun>, toAll = true): ChatRun[] {
    this.nameReceiver(message);
    const { type, otherMsgBean: sender } = message;
    if (type === SYSTEM || !sender?.sendName) return [];
    if (sender.receivedName) return privateRuns(message, look);
    return toAll ? publicRuns(message, look) : [];
  },
  /** What is said, without the speaker. */
  words: contentRuns,

  /** Private lines may come without the name of who gets them. It is kept, since the partner may be another one later. */
  nameReceiver({ type, otherMsgBean: sender }: ChatMessage): void {
    if (type !== PRIVATE || !sender?.receivedUid || sender.receivedName) return;
    const { talkToId, talkToName } = gd.chat;
    if (isOwn(sender.receivedUid)) sender.receivedName = gd.player.roleName;
    else if (sender.receivedUid.toString() === talkToId?.toString()) sender.receivedName = talkToName ?? '';
  },

  textColor: (type: number): number => CHANNEL_CONTENT_COLOR[type] ?? 0,
  groundColor: (type: number): number => CHANNEL_BG_COLOR[type] ?? 0xffffff,

  /** The picture of a code: "#" and three digits; empty for a code that is none. */
  getEmojiShow: (code: string): string => rowsOf(cm.emoji).find(row => row.new === code)?.old ?? '',
};
