import { Capability } from '../../core/Capability';
import { chatPicker } from '../../core/doors';
import { emIns, gd, ncm, platform } from '../../core/live';
import type { Button } from '../../engine/Button';
import type { Input } from '../../engine/Input';
import { Long } from '../../net/Long';
import { ChatModel } from '../../net/modules/ChatModel';
import { folders } from '../../ui/onePress';
import type { UIBase } from '../../ui/UIBase';
import { DateUtil } from '../../util/DateUtil';
import { from, type WindowPart } from '../WindowPart';
import { Channel } from './channels';
import { obey } from './commands';

/** Seconds until the next line may be sent, unless the zone says another time. */
const sendMsgCD = 10;
const MOST_RECALLED = 10;
/** Others add texts to the field while it holds no more than this. */
const ROOM_FOR_MORE = 32;

/** A chat box, as far as something is written and sent in it. */
export interface SendingBox extends UIBase {
  readonly txt_input: Input;
  readonly btn_send: Button;
  readonly btn_pos: Button;
  readonly btn_history: Button;
  readonly btn_at: Button;
  readonly btn_emoji: Button;
  readonly btn_bag: Button;
  /** The channel that is written in. */
  readonly curSendType: number;
}

/** Opens a page of the picker beside the chat; without one it closes. */
export function pick(page?: number): void {
  (chatPicker.window as { showOrHideGrpPage?(page?: number): void } | undefined)?.showOrHideGrpPage?.(page);
}

/** The second line of notices stands beside the chat of phones; a desktop has none. */
const refuse = (why: string): void => (Capability.mobileUI ? ncm.err2(why) : ncm.err(why));

const warAlliance = { needs: '请先加入战盟！', isThere: () => gd.fightLeague.myGroup > 0 };
/** Whom the player has to find first, so that anybody hears him in a channel. */
const COMPANY: Readonly<Record<number, { needs: string; isThere(): unknown }>> = {
  [Channel.guild]: { needs: '请先加入行会！', isThere: () => gd.union.haveUnion },
  [Channel.team]: { needs: '请先加入队伍！', isThere: () => gd.group.teamMember },
  [Channel.alliance]: { needs: '请先加入同盟！', isThere: () => !['', '0', '0_0'].includes(gd.player.asuramid?.toString() ?? '') },
  [Channel.crossAlliance]: warAlliance,
  [Channel.league]: warAlliance,
  [Channel.private]: { needs: '请先选择私聊的玩家', isThere: () => gd.chat.talkToId },
};
/** Whether anybody hears a channel; else the player reads why not. */
export function isHeard(channel: number): boolean {
  const company = COMPANY[channel];
  const why = gd.serv.isLost ? '您已断开连接' : company && !company.isThere() ? company.needs : '';
  if (why) refuse(why);
  return !why;
}

/** What is typed, and whether and where it may be sent. */
export class Sending implements WindowPart {
  readonly hears = [from(gd.chat, { nextMsgTime: () => this.count() })];
  private recalled = 0;

  constructor(private readonly box: SendingBox) {
    const tap = box.addAutoEventListener.bind(box);
    tap(() => this.send(), box.btn_send);
    tap(() => this.sendPlace(), box.btn_pos);
    tap(() => this.recall(), box.btn_history);
    for (const [page, button] of [box.btn_at, box.btn_emoji, box.btn_bag].entries()) {
      folders.add(button);
      tap(() => pick(page), button);
    }
    box.listen(box.txt_input, 'complete', () => this.send());
    box.eachSecond(() => this.count());
  }

  refr(): void {
    this.count();
  }

  /** Sends what is typed, unless it is a command or may not be sent. */
  private send(): void {
    const { txt_input, btn_send, curSendType: channel } = this.box;
    txt_input.leave();
    if (txt_input.text) this.takeBack(); // it may be for somebody else
    const { text } = txt_input;
    if (!btn_send.enabled) return;
    if (!text.trim()) return refuse('发言内容不能为空');
    if (obey(text)) return this.clear();
    const go = () => {
      if (!this.continueSendMsg(text)) return;
      gd.chat.hasSaid(text, channel || Channel.world);
      this.clear();
    };
    if (channel === Channel.world || channel === Channel.mixed) platform.msgCheck(text, go);
    else go();
  }

  private continueSendMsg(text: string): boolean {
    if (!this.doSend(text)) return false;
    const { chat } = gd;
    chat.sendMsgHistory = [text, ...chat.sendMsgHistory.filter(one => one !== text)].slice(0, MOST_RECALLED);
    chat.nextMsgTime = Math.floor(DateUtil.serverNow() / 1000) + sendMsgCD;
    this.count();
    return true;
  }

  private clear(): void {
    this.box.txt_input.text = '';
    this.recalled = 0;
  }

  /** Sends a text with items of the bag and worn pieces that it shows. Answers whether anybody hears it. */
  doSend(text: string, items: Long[] = [], slots: number[] = []): boolean {
    const { talkToId } = gd.chat;
    const channel = this.box.curSendType || Channel.world;
    if (!isHeard(channel)) return false;
    const target = channel === Channel.private && talkToId ? talkToId : Long.Zero;
    ChatModel.ins().send3(target, channel, text, items, slots);
    return true;
  }

  /** Puts one of the texts into the field that `|` divides. */
  offer(text = ''): void {
    const texts = text.split('|');
    this.box.txt_input.text = texts[Math.floor(Math.random() * texts.length)]!;
  }

  /** Adds a text to what is typed. */
  setInputTxt(text: string): void {
    const { txt_input } = this.box;
    if (txt_input.text.length <= ROOM_FOR_MORE) txt_input.text += text;
  }

  private count(): void {
    const left = Math.ceil(gd.chat.nextMsgTime - DateUtil.serverNow() / 1000);
    this.box.btn_send.enabled = left <= 0;
    this.box.btn_send.label = left > 0 ? String(left) : '发送';
    this.box.btn_history.enabled = gd.chat.sendMsgHistory.length > 0;
    this.takeBack();
  }
  private takeBack(): void {
    const { txt_input, curSendType } = this.box;
    const text = gd.chat.takeBack(curSendType || Channel.world, txt_input.text);
    if (text !== txt_input.text) txt_input.text = text;
  }

  private sendPlace(): void {
    const { firstPlayer: own } = emIns;
    if (own && this.box.btn_send.enabled) this.continueSendMsg(`[${gd.map.config?.name} ${own.gridX},${own.gridY}]`);
  }

  /** Puts the texts that were sent before back into the field, one after the other. */
  private recall(): void {
    const { sendMsgHistory } = gd.chat;
    this.box.txt_input.text = sendMsgHistory[this.recalled++ % sendMsgHistory.length]!;
  }
}
