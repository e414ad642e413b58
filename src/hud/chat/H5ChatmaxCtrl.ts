import { chatBox } from '../../core/doors';
import { gd, ncm } from '../../core/live';
import { RadioGroup } from '../../engine/Button';
import { vertical } from '../../engine/layouts';
import { type Part, skin, withSkin } from '../../engine/skin';
import { stopTweens, tween } from '../../engine/tween';
import type { Long } from '../../net/Long';
import { homePlaces } from '../../ui/homePlaces';
import type { ChatMessage } from '../../util/chat/ChatMessageParser';
import { ComposedWindow } from '../ComposedWindow';
import '../looks';
import { ChannelList, channelParts, crossOpen } from './ChannelList';
import { ChatLines } from './ChatLines';
import { ChatSwitches, switchParts } from './ChatSwitches';
import { Channel } from './channels';
import { PrivateChat, privateParts } from './PrivateChat';
import { FIELD, QuickPhrases, quickParts } from './QuickPhrases';
import { pick, Sending } from './Sending';

const WIDTH = 636;
/** The box ends above the strip of the bottom bar. */
const STRIP = 29;
/** At the end of the field. */
const ARROW = 34;
const tab = { kind: 'radio', look: 'row', w: 88, h: 44, in: 'grp_tabs' } as const;
const key = { look: 'hudKey', w: 36, h: 36, iconSize: 22, bottom: 20 } as const;
const ink = ':F4EAD3:E9CF95';

const H5ChatmaxCtrlSkin = skin('H5ChatmaxCtrlSkin', {
  frame: 'window',
  title: '聊天',
  w: WIDTH,
  parts: {
    bg: { kind: 'image' },
    btn_close: {},
    scro_tabs: { left: 14, top: 66, w: 88, bottom: 74 },
    grp_tabs: { w: 88, in: 'scro_tabs', layout: vertical({ gap: 3 }) },
    radio_all: { ...tab, text: '综合', value: Channel.mixed },
    radio_world: { ...tab, text: '世界', value: Channel.world },
    radio_union: { ...tab, text: '行会', value: Channel.guild },
    radio_team: { ...tab, text: '队伍', value: Channel.team },
    radio_normal: { ...tab, text: '附近', value: Channel.nearby },
    radio_private: { ...tab, text: '私聊', value: Channel.private },
    radio_system: { ...tab, text: '系统', value: Channel.system },
    radio_kuafu: { ...tab, text: '跨服', value: Channel.cross },
    radio_tongmeng: { ...tab, text: '同盟', value: Channel.alliance },
    radio_kuameng: { ...tab, text: '跨盟', value: Channel.crossAlliance },
    ground: { kind: 'image', source: 'ui:inset', left: 112, top: 62, w: 512, bottom: 72 },
    grp_sys: { at: [118, 66], w: 500 },
    grp_msg: { at: [118, 66], w: 500 },
    img_point: { source: 'ui:rule', w: 500, h: 2, at: [118, 166], touch: false },
    /** A line is too thin for a finger. */
    grip: { kind: 'rect', w: 500, h: 30, opacity: 0, at: [118, 152] },
    btn_newTips: { look: 'next', w: 128, h: 30, at: [304, 0], bottom: 80, visible: false },
    txt_tip: { size: 12, text: '点名字可私聊', at: [44, 18], color: '#9AA7A3' },
    ...channelParts,
    ...quickParts,
    txt_input: {
      kind: 'input',
      at: [FIELD.from, 0],
      w: FIELD.to - FIELD.from,
      h: 44,
      bottom: 16,
      maxChars: 60,
      spare: ARROW,
      prompt: '说点什么…',
    },
    btn_history: { look: 'bare', icon: 'ui:icon:return-arrow:9AA7A3', iconSize: 18, w: 30, h: 30, at: [FIELD.to - ARROW, 0], bottom: 23 },
    btn_at: { ...key, text: '@', at: [388, 0] },
    btn_emoji: { ...key, icon: `ui:icon:chat-bubble${ink}`, at: [428, 0] },
    btn_bag: { ...key, icon: `ui:icon:knapsack${ink}`, at: [468, 0] },
    btn_pos: { ...key, icon: `ui:icon:treasure-map${ink}`, at: [508, 0] },
    btn_send: { look: 'main', text: '发送', w: 78, h: 44, at: [550, 0], bottom: 16 },
    ...privateParts,
    ...switchParts,
  } satisfies Record<string, Part>,
});

/** What the box is opened for: a text for a channel, a partner, or a channel. */
const OPEN_TEXT = 1;
const OPEN_PARTNER = 2;
const OPEN_CHANNEL = 3;

const SLIDE = 180;
const BLINK = 2000;
const FADE = 500;
/** The hint comes back in these colours in turn. */
const HINT_COLORS = [0xffff00, 0x01f801];

/** Where the strip of news begins, and how high a finger may make it. */
const NEWS_TOP = 66;
const LEAST_NEWS = 40;
const MOST_NEWS = 240;

/** The chat of phones: it slides in at the left edge, and the world beside it stays in use. */
export class H5ChatmaxCtrl extends withSkin(ComposedWindow, H5ChatmaxCtrlSkin) {
  /** What was typed and not sent when the box closed last. */
  private static lastMsg = '';

  curShowType: number = -1;
  curSendType: number = Channel.world;
  private readonly occupation = new RadioGroup();
  private readonly lines = new ChatLines();
  private readonly news = new ChatLines(false);
  private unseen = 0;
  private leaves = false;
  private channelList!: ChannelList;
  private sending!: Sending;
  private phrases!: QuickPhrases;
  private partner!: PrivateChat;

  protected override myCreated(): void {
    this.x = -WIDTH;
    this.bg.left = -14;
    this.btn_close.top = 0; // the box fills the height of the screen
    this.grp_msg.addChild(this.lines);
    this.grp_sys.addChild(this.news);
    for (const button of this.tabs) button.group = this.occupation;
    const cross = crossOpen();
    this.radio_kuafu.visible = cross.servers;
    this.radio_tongmeng.visible = this.radio_kuameng.visible = cross.alliances;
    this.occupation.on('change', () => this.onRadioSelected(Number(this.occupation.selectedValue)));
    this.lines.on('scroll', () => this.unseen > 0 && !this.lines.isLookingMsg && this.updateMsg());

    this.channelList = new ChannelList(this);
    this.sending = new Sending(this);
    this.phrases = new QuickPhrases(this);
    this.partner = new PrivateChat(this);
    this.hear(gd.chat, {
      message: this.receive,
      announcement: () => this.lines.toEnd(),
      unreadPrivate: this.showUnread,
      unreadOthers: this.showUnread,
      kept: this.updateMsg,
    });
    this.take(this.sending, this.partner, new ChatSwitches(this));
    const tap = this.addAutoEventListener.bind(this);
    tap(() => this.changeShowOrHide(true), this.btn_close);
    tap(() => this.updateMsg(), this.btn_newTips);
    this.closeWithTap(() => this.changeShowOrHide(true));
    this.every(BLINK, () => this.blink());
    this.listen(this.grip, 'move', ({ stageY }) => this.dragNews(stageY));
    ncm.setNoticeVisible(false);
  }

  private get tabs() {
    const { radio_all, radio_world, radio_union, radio_team, radio_normal, radio_private, radio_system } = this;
    const plain = [radio_all, radio_world, radio_union, radio_team, radio_normal, radio_private, radio_system];
    return [...plain, this.radio_kuafu, this.radio_tongmeng, this.radio_kuameng];
  }

  override refr(): void {
    this.txt_input.text ||= H5ChatmaxCtrl.lastMsg;
    H5ChatmaxCtrl.lastMsg = '';
    this.open();
    this.changeShowOrHide(false);
    this.showUnread();
    super.refr();
  }

  /** The player may be writing. */
  override newDay(): void {}

  /** Goes to the channel that the box was opened for, else to the one of the last time. */
  private open(): void {
    const [, wish, first, second] = chatBox.toldTo(this);
    if (wish === OPEN_TEXT) {
      this.onRadioSelected(first ?? Channel.world);
      this.sending.offer(second);
    } else if (wish === OPEN_PARTNER) {
      gd.chat.setPartner({ uid: first!, name: second ?? '' });
      this.onRadioSelected(Channel.private);
    } else if (wish === OPEN_CHANNEL) this.onRadioSelected(first ?? Channel.world);
    else this.onRadioSelected(gd.chat.lastEnterChannel === Channel.nation ? Channel.world : gd.chat.lastEnterChannel);
  }

  /** Shows a channel, and lets what is typed go there. */
  private onRadioSelected(channel: number): void {
    this.occupation.selectedValue = channel;
    if (channel !== this.curShowType) {
      this.curShowType = gd.chat.lastEnterChannel = channel;
      this.updateMsg();
    }
    this.changeSelectSendType(channel);
  }

  changeSelectSendType(channel: number): void {
    this.curSendType = this.channelList.choose(channel);
    this.markRead();
    this.phrases.fit();
    this.partner.showPrivateChatInfo();
  }

  /** Draws the lines of the channel. News of the system, and horns between servers, stand in a strip of their own. */
  private updateMsg(): void {
    this.showNewTips(0);
    const all = gd.chat.chatMsgDic[this.curShowType] ?? [];
    const isNews = ({ type, otherMsgBean }: ChatMessage): boolean =>
      this.curShowType === Channel.cross ? !!otherMsgBean?.costHorn : this.curShowType === Channel.mixed && type === Channel.system;
    const shown = this.curShowType === Channel.cross ? all.filter(({ type }) => type === Channel.cross) : all;
    const news = shown.filter(isNews);
    this.grp_sys.visible = this.img_point.visible = this.grip.visible = news.length > 0;
    this.news.show(news);
    this.placeLines();
    this.lines.empty = this.curShowType === Channel.private && !gd.chat.talkToId ? '选择一位玩家开始私聊' : '还没有人说话';
    this.lines.show(shown.filter(line => !isNews(line)));
  }

  private placeLines(): void {
    const room = this.height - 142;
    const strip = this.grp_sys.visible ? Math.min(gd.chat.sysHeight, Math.floor(room / 2), this.news.viewport!.height) : 0;
    this.news.setSize(500, strip);
    this.news.toEnd();
    this.img_point.y = NEWS_TOP + strip;
    this.grip.y = NEWS_TOP + strip - this.grip.height / 2;
    this.grp_msg.y = NEWS_TOP + strip + (strip ? 4 : 0);
    this.lines.setSize(500, room - strip - (strip ? 4 : 0));
  }

  /** The strip of news ends where the finger is. */
  private dragNews(stageY: number): void {
    const height = this.globalToLocal(0, stageY).y - NEWS_TOP;
    gd.chat.sysHeight = Math.round(Math.max(LEAST_NEWS, Math.min(MOST_NEWS, height)));
    this.placeLines();
  }

  /** A line has come: it is shown, or only counted while the player reads further up. */
  private receive({ type }: ChatMessage): void {
    if (type === this.curSendType) this.markRead();
    if (type !== this.curShowType && this.curShowType !== Channel.mixed) return;
    if (this.lines.isLookingMsg) this.showNewTips(this.unseen + 1);
    else this.updateMsg();
  }
  private showNewTips(count: number): void {
    this.unseen = count;
    this.btn_newTips.visible = count > 0;
    this.btn_newTips.label = `${count} 条新消息`;
  }

  /** The channel that the player writes in counts as read. */
  private markRead(): void {
    if (gd.chat.isUnread(this.curSendType)) gd.chat.setUnread(this.curSendType, false);
  }
  private showUnread(): void {
    for (const one of this.tabs) this.updateHint(one, Number(one.value) !== this.curShowType && gd.chat.isUnread(Number(one.value)));
  }

  /** Sends a text with items of the bag and worn pieces that it shows. */
  doSend(text: string, items?: Long[], slots?: number[]): void {
    this.sending.doSend(text, items, slots);
  }
  /** Adds a text to what is typed. */
  setInputTxt(text: string): void {
    this.sending.setInputTxt(text);
  }

  private blink(): void {
    stopTweens(this.txt_tip);
    const cycle = tween(this.txt_tip);
    for (const color of HINT_COLORS) cycle.to({ alpha: 0 }, FADE).set({ color }).to({ alpha: 1 }, FADE);
  }

  /** True slides the box out and closes it, false slides it in. */
  changeShowOrHide(away: boolean): void {
    const inside = homePlaces.left;
    this.leaves = away;
    stopTweens(this);
    if (away) {
      tween<H5ChatmaxCtrl>(this)
        .to({ x: -WIDTH }, SLIDE)
        .call(() => this.closeUI());
    } else tween<H5ChatmaxCtrl>(this).to({ x: inside }, SLIDE);
  }

  override onResize(width: number, height: number): void {
    this.height = height - STRIP;
    this.placeLines();
    super.onResize(width, height);
    if (!this.leaves) this.changeShowOrHide(false); // the edge may have moved
  }

  override dispose(): void {
    pick();
    if (this.isInit()) H5ChatmaxCtrl.lastMsg = this.txt_input.text;
    ncm.setNoticeVisible(true);
    super.dispose();
  }
}
