import { desktopChat } from '../../core/doors';
import { keyboard } from '../../core/keyboard';
import { gd } from '../../core/live';
import { RadioGroup } from '../../engine/Button';
import { vertical } from '../../engine/layouts';
import { type Part, skin, withSkin } from '../../engine/skin';
import type { Long } from '../../net/Long';
import { gameHeight } from '../../ui/gameHeight';
import { homePlaces } from '../../ui/homePlaces';
import { folders } from '../../ui/onePress';
import { tellOnHover } from '../../ui/tellOnHover';
import type { ChatMessage } from '../../util/chat/ChatMessageParser';
import { Html } from '../../util/Html';
import { getCol } from '../../util/logic/colours';
import { ComposedWindow } from '../ComposedWindow';
import '../looks';
import { ChatLines } from './ChatLines';
import { ChatMsgRender } from './ChatMsgRender';
import { Channel } from './channels';
import { Sending } from './Sending';

const WIDTH = 392;
const LOW = 95;
const TALL = 560;
/** The strip of the bottom bar. */
const STRIP = 32;
/** The money at the upper edge. */
const MONEY = 52;
const INPUT = 32;
const TOOLS = 26;
/** The field and its button at rest, and what the collapse button takes of them. */
const grpInputX = 63;
const grpInputW = WIDTH - grpInputX;
const btnChatW = 30;
const choice = { kind: 'radio', look: 'hudTab', in: 'grp_channel', w: 56, h: 25 } as const;
const tool = (at: number, icon: string) =>
  ({
    kind: 'button',
    look: 'bare',
    in: 'grp_tools',
    icon: `ui:icon:${icon}:F4EAD3:E9CF95`,
    iconSize: 18,
    w: 28,
    h: TOOLS,
    at: [at * 30, 0],
  }) as const;

const TOOL_NAMES = {
  btn_history: '上一句',
  btn_at: '提到玩家',
  btn_emoji: '表情',
  btn_bag: '展示物品',
  btn_pos: '发送所在位置',
  btn_size: '展开聊天',
  btn_chat: '收起聊天',
} as const;

const ChatMaxCtrlSkin = skin('ChatMaxCtrlSkin', {
  w: WIDTH,
  h: LOW + TOOLS,
  parts: {
    img_big: { source: 'ui:frame.plain', w: WIDTH, visible: false },
    img_ground: { source: 'ui:glass', w: WIDTH },
    grp_tools: { h: TOOLS, w: 150, at: [WIDTH - 180, 0] },
    btn_history: tool(0, 'return-arrow'),
    btn_at: tool(1, 'person'),
    btn_emoji: tool(2, 'chat-bubble'),
    btn_bag: tool(3, 'knapsack'),
    btn_pos: tool(4, 'treasure-map'),
    btn_size: { look: 'bare', icon: 'ui:arrow.up', iconSize: 16, w: 28, h: TOOLS, at: [WIDTH - 30, 0] },
    grp_lines: { at: [8, TOOLS], w: WIDTH - 16 },
    btn_newTips: { look: 'next', w: 112, h: 26, at: [140, 0], visible: false },
    btn_channel: { look: 'quiet', w: 58, h: INPUT },
    grp_input: { at: [grpInputX, 0], w: grpInputW, h: INPUT },
    txt_input: { kind: 'input', in: 'grp_input', h: INPUT, maxChars: 60, size: 14, prompt: '说点什么…' },
    btn_send: { in: 'grp_input', right: 0, w: 58, h: INPUT, look: 'main', text: '发送' },
    txt_private: { at: [grpInputX, 0], w: 144, h: INPUT, size: 16, valign: 'middle', visible: false },
    btn_chat: { look: 'bare', icon: 'ui:arrow.down', iconSize: 16, w: btnChatW, h: INPUT, at: [WIDTH - btnChatW, 0], visible: false },
    grp_channel: { w: 60, h: 179, visible: false, layout: vertical({ gap: 0, padding: 2 }) },
    img_channel: { source: 'ui:glass', w: 60, h: 179, visible: false },
    radio_all: { ...choice, text: '综合', value: Channel.mixed },
    radio_world: { ...choice, text: '世界', value: Channel.world },
    radio_union: { ...choice, text: '行会', value: Channel.guild },
    radio_normal: { ...choice, text: '附近', value: Channel.nearby },
    radio_team: { ...choice, text: '队伍', value: Channel.team },
    radio_private: { ...choice, text: '私聊', value: Channel.private },
    radio_kuafu: { ...choice, text: '跨服', value: Channel.cross },
  } satisfies Record<string, Part>,
});

const LINK = 57;

/** The chat of desktops, at the left of the bottom bar: low, or tall for who reads. */
export class ChatMaxCtrl extends withSkin(ComposedWindow, ChatMaxCtrlSkin) {
  private readonly channels = new RadioGroup();
  private readonly lines = new ChatLines(false, ChatMsgRender, vertical({ gap: 0 }));
  private sending!: Sending;
  private _curSelect: number = Channel.mixed;
  private unseen = 0;

  protected override myCreated(): void {
    this.grp_lines.addChild(this.lines).width = WIDTH - 16;
    homePlaces.spare(this.lines, this.img_ground, this.img_big);
    this.addChildAt(this.img_channel, this.getChildIndex(this.grp_channel));
    for (const radio of this.radios) radio.group = this.channels;
    this.channels.on('change', () => this.select(Number(this.channels.selectedValue)));
    this.sending = new Sending(this);
    this.hear(gd.chat, {
      message: this.receive,
      partner: () => {
        this.channels.selectedValue = Channel.private;
        this.select(Channel.private);
        this.txt_input.setFocus(); // or what is typed now would press the keys of windows and skills
      },
      announcement: this.updateMsg,
      kept: this.updateMsg,
    });
    keyboard.take(this, ({ key, repeat }) => {
      return key === 'Enter' && !repeat && keyboard.tap(this.txt_input, () => this.txt_input.setFocus());
    });
    for (const [part, name] of Object.entries(TOOL_NAMES)) tellOnHover(this[part as keyof typeof TOOL_NAMES], name);
    this.take(this.sending);
    folders.add(this.btn_channel);
    this.addAutoEventListener(() => this.showChannels(!this.grp_channel.visible), this.btn_channel);
    this.addAutoEventListener(() => this.updateMsg(), this.btn_newTips);
    this.addAutoEventListener(() => this.changeHeight(), this.btn_size, this.btn_chat);
    this.listen(this.lines, 'scroll', () => this.unseen > 0 && !this.lines.isLookingMsg && this.updateMsg());
  }

  private get radios() {
    const { radio_all, radio_world, radio_union, radio_normal, radio_team, radio_private, radio_kuafu } = this;
    return [radio_all, radio_world, radio_union, radio_normal, radio_team, radio_private, radio_kuafu];
  }

  override refr(): void {
    this.place();
    const [, wish, channel, text] = desktopChat.toldTo(this);
    this.channels.selectedValue = this.radios.find(({ value }) => wish && value === channel)?.value ?? this._curSelect;
    this.select(Number(this.channels.selectedValue));
    if (wish) this.sending.offer(text);
    super.refr();
  }

  /** Where a line goes that is typed here. */
  get curSendType(): number {
    return this._curSelect || Channel.world;
  }

  private select(channel: number): void {
    this._curSelect = channel;
    gd.chat.lastSendMsgChannel = this.curSendType;
    gd.chat.setUnread(this.curSendType, false);
    this.btn_channel.label = this.radios.find(({ value }) => value === channel)?.label ?? '';
    this.showChannels(false);
    this.showPrivateChatInfo();
    this.updateMsg();
  }
  private showChannels(on: boolean): void {
    this.grp_channel.visible = this.img_channel.visible = on;
  }

  private updateMsg(): void {
    this.showNewTips(0);
    this.lines.show(gd.chat.chatMsgDic[this._curSelect] ?? []);
    this.standLow();
    this.lines.toEnd();
  }
  private showNewTips(count: number): void {
    this.unseen = count;
    this.btn_newTips.visible = count > 0;
    this.btn_newTips.label = `${count} 条新消息`;
  }
  private receive({ type }: ChatMessage): void {
    if (type === this.curSendType && gd.chat.isUnread(type)) gd.chat.setUnread(type, false);
    if (type !== this._curSelect && this._curSelect !== Channel.mixed) return;
    if (this.lines.isLookingMsg) this.showNewTips(this.unseen + 1);
    else this.updateMsg();
  }

  changeHeight(): void {
    gd.chat.chatHeighterBool = !gd.chat.chatHeighterBool;
    this.place();
    this.showPrivateChatInfo();
    this.updateMsg();
  }

  /** Low it leaves the world in view; tall it fills the left side as far as the stage is high. */
  private place(): void {
    const tall = gd.chat.chatHeighterBool;
    const height = tall ? Math.min(TALL - TOOLS, this.room) : LOW;
    const foot = TOOLS + height - INPUT;
    this.height = TOOLS + height;
    this.img_big.visible = this.btn_chat.visible = tall;
    this.img_ground.visible = !tall;
    if (tall) this.parent?.addChild(this); // the tasks and buttons that it covers would show through
    this.btn_size.visible = !tall;
    for (const ground of [this.img_big, this.img_ground]) ground.height = this.height;
    this.listRoom = height - INPUT - 8;
    this.standLow();
    for (const part of [this.btn_channel, this.grp_input, this.txt_private, this.btn_chat]) part.y = foot;
    this.btn_newTips.y = foot - 34;
    this.grp_channel.y = this.img_channel.y = foot - 177;
    if (this.stage) this.y = gameHeight() - STRIP - this.height;
  }
  private listRoom = 0;
  /** Few lines stand above the field. */
  private standLow(): void {
    const high = Math.max(24, Math.min(this.listRoom, this.lines.viewport!.height));
    this.lines.height = high;
    this.lines.y = this.listRoom - high;
  }
  private get room(): number {
    return (this.stage ? gameHeight() : TALL) - STRIP - TOOLS - MONEY;
  }

  /** In private the partner stands before the field, which makes room for him. */
  showPrivateChatInfo(): void {
    const { talkToName } = gd.chat;
    const shown = this._curSelect === Channel.private && !!talkToName;
    this.txt_private.visible = shown;
    if (shown) this.txt_private.html = Html.str(`对${Html.esc(talkToName)}说:`, getCol(LINK));
    const moved = shown ? this.txt_private.textWidth + 6 : 0;
    this.grp_input.x = grpInputX + moved;
    this.grp_input.width = grpInputW - moved - (gd.chat.chatHeighterBool ? btnChatW : 0);
    this.txt_input.width = this.grp_input.width - 62;
  }

  /** The picker sends and writes here. */
  doSend(text: string, items?: Long[], slots?: number[]): void {
    this.sending.doSend(text, items, slots);
  }
  setInputTxt(text: string): void {
    this.sending.setInputTxt(text);
  }

  override onResize(width: number, height: number): void {
    this.setPosition(8, height - STRIP - this.height);
    this.place();
    super.onResize(width, height);
  }
}
