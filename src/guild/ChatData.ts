import { splitNum } from '../config/split';
import { Capability } from '../core/Capability';
import { cm, gd, ncm, reminders } from '../core/live';
import { present } from '../core/present';
import { DataBase } from '../data/DataBase';
import { clock } from '../engine/clock';
import type { Long } from '../net/Long';
import { ChatModel } from '../net/modules/ChatModel';
import type { In } from '../net/records';
import { ALLIANCES } from '../util/alliances';
import { ChatAnnounce } from '../util/chat/ChatAnnounce';
import { type ChatMessage, ChatMessageParser } from '../util/chat/ChatMessageParser';
import { DateUtil } from '../util/DateUtil';
import { Html } from '../util/Html';
import { Logic } from '../util/Logic';
import { getCol } from '../util/logic/colours';

declare module '../data/gd' {
  interface Gd {
    chat: ChatData;
  }
}

/** The flag of unread lines, by channel. */
const UNREAD = {
  1: 'noticeWorld',
  2: 'noticeUnion',
  4: 'noticeNormal',
  5: 'noticeTeam',
  8: 'noticeKUAFU',
  100: 'noticeSiliao',
} as const;
export type UnreadChannel = keyof typeof UNREAD;
const SYSTEM = 3;
const PRIVATE = 100;
const MIXED = 0;
/** A line is dead for so many milliseconds at most before the client knows. */
const DEAD = 20_000;
/** Each list keeps so many lines. */
const KEPT = 60;

/** Announcements with something of their own. */
const DROPS = 6151;
const NAMES_PLAYER = 6309;
const ACTIVITY_BEGUN = [10_226, 10_351];
const DRAGON_COMES = [10_551, 10_552];
const DRAGON_REMINDER = 4004;
/** A code that stands for the channel named last in the announcement. */
const NAMED_CHANNEL = 99;

/** Where the codes of an announcement show it; all others are chat channels. */
const BARS: Readonly<Record<number, (text: string) => void>> = {
  4: text => ncm.showAnnouce(text),
  5: text => ncm.showAnnounce3(text),
  6: text => ncm.showSpecialAnnouce(text),
  7: text => ncm.showAnnouce4(text),
  8: text => ncm.showNotice10(text),
  ...Object.fromEntries([21, 22, 23, 24].map(type => [type, (ret: string) => ncm.showAnnouce6({ ret, type })])),
};

/** Chat lines by channel, what of them is unread, and what the chat windows remember. */
export class ChatData extends DataBase {
  override readonly news = [
    'message',
    'partner',
    'partners',
    'mode',
    'announcement',
    'unreadPrivate',
    'unreadOthers',
    'obeyed',
    'kept',
    'nextMsgTime',
  ] as const;
  declare readonly told: {
    message: ChatMessage;
  };

  /** Server seconds from which on the player may speak again. */
  nextMsgTime = 0;
  private nextPhrase = 0; // moment of `clock.now` from which a ready phrase can be sent again
  /** Seconds until the next quick phrase. */
  get qkMsgTime(): number {
    return Math.max(0, Math.ceil((this.nextPhrase - clock.now) / 1000));
  }
  set qkMsgTime(seconds: number) {
    this.nextPhrase = clock.now + seconds * 1000;
  }
  /** What the player has said last, until the zone tells it. */
  private said?: { text: string; to: string; at: number; isLost?: boolean; isBack?: boolean };
  lastEnterChannel = 0; // list that showed last
  lastSendMsgChannel = 1;
  sendMsgHistory: string[] = [];
  /** Lines by channel, the oldest first; 0 holds those of all. */
  chatMsgDic: Record<number, ChatMessage[]> = {};
  chatHeighterBool = false; // the box is tall
  noticeSiliao = false; // unread private messages
  noticeWorld = false;
  noticeNormal = false; // unread messages from nearby
  noticeUnion = false;
  noticeTeam = false;
  noticeKUAFU = false; // unread messages from other zones
  /** What is typed goes out with a horn. */
  isKufu2 = false;
  specAnnouceOpen = false; // the platform's notice is shown again and again
  specAnnouceInterval = 99_999_999; // seconds between notices of the platform
  specPlatAnnouceTime = 0; // second of the next one, 0 none yet
  sysHeight = 100; // height of the news of the zone above the chat
  /** Whom private lines go to, and whom they went to before. */
  talkToId?: Long;
  talkToName?: string;
  partners: In<6010> = [];
  otherPlayerUid?: Long; // who is looked at
  from?: number; // who has asked for that, one of `E_LookOtherPlayer_From`

  /** A line has come. Lines of others are unread until somebody has looked at their channel. */
  onRecivedMsg(message?: ChatMessage | null): void {
    if (!message) return;
    message.time = DateUtil.serverNow();
    message.itemInfoBeans = present(message.itemInfoBeans);
    ChatMessageParser.nameReceiver(message);
    for (const channel of [message.type, MIXED]) {
      const lines = (this.chatMsgDic[channel] ??= []);
      lines.push(message);
      if (lines.length > KEPT) lines.shift();
    }
    const sender = message.otherMsgBean?.sendUid;
    if (sender?.equals(gd.player.uid!)) this.said = undefined;
    else if (sender) this.setUnread(message.type, true);
    this.tell('message', message);
  }

  /** Something that the player has typed was sent. */
  hasSaid(text: string, channel: number): void {
    this.said = { text, to: this.hearersOn(channel), at: clock.ran };
  }
  /** The line was lost. */
  lineLost(): void {
    if (this.said && clock.ran - this.said.at < DEAD) this.said.isLost = true;
  }
  /** Puts what went down with the line back into an empty field, once. It leaves the field again when the player turns to other hearers. */
  takeBack(channel: number, typed: string): string {
    const { said } = this;
    const isMeant = said?.to === this.hearersOn(channel);
    if (!said?.isLost || !!said.isBack === isMeant || typed !== (isMeant ? '' : said.text)) return typed;
    said.isBack = isMeant;
    return isMeant ? said.text : '';
  }
  private hearersOn(channel: number): string {
    return channel === PRIVATE ? `${channel} ${this.talkToId}` : String(channel);
  }

  isUnread(channel: number): boolean {
    return channel in UNREAD && this[UNREAD[channel as UnreadChannel]];
  }
  setUnread(channel: number, unread: boolean): void {
    if (!(channel in UNREAD)) return;
    this[UNREAD[channel as UnreadChannel]] = unread;
    this.tell(channel === PRIVATE ? 'unreadPrivate' : 'unreadOthers');
  }

  /** Shows an announcement of the zone where its row says. */
  onRecivedAnnouce(received: readonly string[]): void {
    const params = present(received);
    const id = Number(params[0]);
    const row = cm.announce[id];
    if (!row) return ncm.err(`公告id ${params[0]} 不存在`);
    if (id === NAMES_PLAYER && params[1] === gd.player.uid?.toString()) this.tell('announcement');
    if (ACTIVITY_BEGUN.includes(id)) reminders?.correctAdvance(String(params[1]));
    if (DRAGON_COMES.includes(id) && Logic.checkOpenLevel(3072, 4) && gd.player.getSetState(DRAGON_REMINDER))
      reminders?.showDragonAdvance();
    let text = ChatAnnounce.getContent(params);
    for (const [camp, style] of ALLIANCES) text = text.replaceAll(camp, Html.str(camp, getCol(style)));
    for (const code of splitNum(Capability.mobileUI ? row.sychannel : row.channel)) {
      if (!code) continue;
      if (BARS[code]) BARS[code](text);
      else if (id !== DROPS) {
        const type = code === NAMED_CHANNEL ? Number(params.pop()) : code;
        this.onRecivedMsg({ type, content: id === NAMES_PLAYER ? Html.str(text, ChatMessageParser.textColor(type)) : text });
      }
    }
    if (id === DROPS) ncm.showItemDropAnnouce(text);
  }

  /** A line of the client itself. */
  onRecivedAnnouce2({ type, content, color = -1, textColor }: Pick<ChatMessage, 'type' | 'content' | 'color' | 'textColor'>): void {
    if (type === 4) ncm.showAnnouce(content);
    else this.onRecivedMsg({ type, content, color, textColor });
  }

  setPartner({ uid, name }: In<6009>): void {
    this.talkToId = uid;
    this.talkToName = name;
    this.tell('partner');
  }

  /** Asks for the view of a player. Of all who hear the answer only the one acts who has asked. */
  sendGetPlayerInfo(uid: Long, from: number): void {
    this.otherPlayerUid = uid;
    this.from = from;
    ChatModel.ins().send6(uid);
  }

  removeMsg(content: string): void {
    this.keep(line => line.content !== content);
  }
  removeMsgByUid(uid: Long): void {
    this.keep(line => !line.otherMsgBean?.sendUid?.equals(uid));
  }
  private keep(stays: (line: ChatMessage) => boolean): void {
    for (const [channel, lines] of Object.entries(this.chatMsgDic)) this.chatMsgDic[Number(channel)] = lines.filter(stays);
    this.tell('kept');
  }

  /** The notice of the platform, as a line of the system: it praises something that can be bought here. */
  showSpecPlatAnnouce(): void {
    const names = gd.recharge.getRechargeList().flatMap(({ name }) => name || []);
    const name = names[Math.floor(Math.random() * names.length)];
    this.onRecivedMsg({ type: SYSTEM, content: name ? `充值商城热卖：${name}` : '充值商城好礼不断，欢迎选购' });
  }

  /** The map asks for a channel of its own. */
  setMode(mode: number): void {
    this.tell('mode', mode);
  }
  /** The typed word shows the button of the game masters. */
  allowCommands(): void {
    this.tell('obeyed');
  }
}
