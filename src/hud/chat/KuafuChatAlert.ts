import { gd, ncm } from '../../core/live';
import { tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { Long } from '../../net/Long';
import { ChatModel } from '../../net/modules/ChatModel';
import { folders } from '../../ui/onePress';
import { PopUpBase } from '../../ui/PopUpBase';
import { quickGetItem } from '../../util/quickGetItem';
import { Channel } from './channels';
import { allEmoji, ChatEmojiItemRender, codeOf, type Emoji } from './EmojiList';
import { isHeard } from './Sending';

const KuafuChatAlertSkin = skin('KuafuChatAlertSkin', {
  frame: 'dialog',
  title: '跨服喇叭',
  w: 460,
  h: 200,
  parts: {
    txt_input: { kind: 'input', at: [20, 66], w: 370, h: 44, prompt: '让所有人都听见…', maxChars: 40 },
    btn_emoji: { look: 'hudKey', icon: 'ui:icon:chat-bubble:F4EAD3:E9CF95', iconSize: 26, w: 44, h: 44, at: [396, 66] },
    btn_enter: { text: '发送', look: 'main', w: 140, h: 44, at: [160, 134] },
    emojiGroup: { at: [20, 204], w: 420, h: 220, visible: false },
    emojiGround: { kind: 'image', source: 'ui:tip.0', w: 420, h: 220, in: 'emojiGroup' },
    list_emoji: {
      at: [12, 10],
      w: 396,
      h: 200,
      in: 'emojiGroup',
      scroll: 'down',
      cell: ChatEmojiItemRender,
      layout: tile({ columns: 9, gap: 2 }),
    },
  },
});

const HORN = 403;
const FULL = 35;

/** What is typed here is heard on all servers, and costs a horn. */
export class KuafuChatAlert extends withSkin(PopUpBase, KuafuChatAlertSkin) {
  protected override myCreated(): void {
    folders.add(this.btn_emoji);
    this.addAutoEventListener(() => this.showEmoji(!this.emojiGroup.visible), this.btn_emoji);
    this.addAutoEventListener(() => this.send(), this.btn_enter);
    this.listen(this.txt_input, 'complete', () => this.send());
    this.listen(this.list_emoji, 'itemTap', ({ item }) => this.append(item));
  }

  override refr(): void {
    this.txt_input.text = gd.chat.takeBack(Channel.horn, this.txt_input.text);
  }

  private showEmoji(on: boolean): void {
    this.emojiGroup.visible = on;
    if (on && !this.list_emoji.data.length) this.list_emoji.data = allEmoji();
  }

  private append(emoji: Emoji): void {
    this.showEmoji(false);
    if (this.txt_input.text.length >= FULL) ncm.err('字符已达上限！');
    else this.txt_input.text += codeOf(emoji);
  }

  private send(): void {
    this.txt_input.leave();
    const text = this.txt_input.text.trim();
    if (!text) return ncm.err2('发言内容不能为空');
    if (gd.bag.getCount(HORN) <= 0) return quickGetItem(HORN);
    if (!isHeard(Channel.horn)) return;
    ChatModel.ins().send3(Long.Zero, Channel.horn, text, [], []);
    gd.chat.hasSaid(text, Channel.horn);
    this.closeUI();
  }
}
