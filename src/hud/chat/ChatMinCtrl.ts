import { chatBox } from '../../core/doors';
import { gd } from '../../core/live';
import { Label } from '../../engine/Label';
import { skin, withSkin } from '../../engine/skin';
import { homePlaces } from '../../ui/homePlaces';
import { UIBase } from '../../ui/UIBase';
import { wordsOf } from '../../util/chat/words';
import { Channel, channelTag } from './channels';

const WIDTH = 240;
const HEIGHT = 72;
const LINES = 3;
const TOP = 3;
/** The lower edge lies so far above that of the stage; the left one beside the joystick. */
const BOTTOM = 32;
const LEFT = 232;

const ChatMinSkin = skin('ChatMinSkin', {
  w: WIDTH,
  h: HEIGHT,
  parts: {
    bg: { kind: 'image', source: 'ui:glass', w: WIDTH, h: HEIGHT },
    grp_lines: { at: [8, TOP], w: WIDTH - 16, touch: false },
    img_hint: { source: 'h_hint', w: 12, h: 12, at: [WIDTH - 10, -4], visible: false, touch: false },
  },
});

const LINE = 22;
const LOOK = { size: 13, color: '#F4EAD3', pitch: LINE } as const;
/** As long as nobody has spoken the strip says what it is for. */
const SILENCE = { text: '说点什么…', color: '#9AA7A3' } as const;
const TAG = 48;
const WORDS = WIDTH - 16 - TAG;

/** The last lines of the chat, beside the joystick. A tap opens the chat. */
export class ChatMinCtrl extends withSkin(UIBase, ChatMinSkin) {
  protected override myCreated(): void {
    this.addAutoEventListener(() => chatBox.toggle(), this.bg);

    this.hear(gd.chat, { message: this.showLines, kept: this.showLines, unreadPrivate: this.showHint, unreadOthers: this.showHint });
  }

  override refr(): void {
    this.showLines();
    this.showHint();
  }

  private showLines(): void {
    const messages = (gd.chat.chatMsgDic[Channel.mixed] ?? []).slice(-LINES);
    this.grp_lines.disposeChildren();
    // From the last one upwards: a long sentence goes on in the next line, as far as there is room.
    let room = LINES;
    for (const message of messages.toReversed()) {
      if (!room) break;
      const words = new Label({
        ...LOOK,
        text: wordsOf(message)
          .replace(/\s*\n\s*/g, ' ')
          .trim(),
        wrap: true,
      }).setSize(WORDS, Number.NaN);
      // What keeps together leaves room at the ends of lines.
      for (let length = room * WORDS; length > 0 && words.lines.length > room; length -= LOOK.size) words.cutTo(length);
      room -= Math.min(room, words.lines.length);
      this.grp_lines.addChild(words).setPosition(TAG, LINE * room);
      const tag = this.grp_lines.addChild(new Label(LOOK).setSize(TAG - 2, LINE));
      tag.html = channelTag(message.type);
      tag.y = LINE * room;
    }
    if (!messages.length) this.grp_lines.addChild(new Label({ ...LOOK, ...SILENCE }));
    this.grp_lines.y = messages.length ? TOP - LINE * room : TOP;
  }

  /** Somebody has spoken to the player alone, or to his group or guild. */
  private showHint(): void {
    this.img_hint.visible = [Channel.private, Channel.guild, Channel.team].some(channel => gd.chat.isUnread(channel));
  }

  override onResize(_width: number, height: number): void {
    const inset = homePlaces.left;
    this.setPosition(inset + LEFT, height - BOTTOM - HEIGHT);
  }
}
